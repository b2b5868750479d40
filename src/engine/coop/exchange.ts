/**
 * Tells the partner what was answered here, and hears what was answered there.
 *
 * What both share is created in the backend and never overwritten: of two answers the first one holds, on both phones.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { Auth } from '../../platform/auth';
import { Documents, Found, isOffline, Stop } from '../../platform/documents';
import { SharedClock } from '../../platform/shared-clock';
import { oneAfterAnother } from '../../kit/one-after-another';
import { EventsService } from '../../platform/events';
import { Story } from '../story';
import { VarValue } from '../story-format';
import { VariasService } from '../../shell/variables/varias';
import { Calls } from './calls';
import { CoopPlayer, CoopRun, isForeign, isPlain, isShared, otherSeat, RunDocument, scopeKey } from './run';
import { CoopRuns } from './runs';

export interface SharedVariable {
  v: unknown;
  /** The seat that wrote it. */
  by: string;
  at: number;
}

const SENT_AGAIN_AFTER_MS = 10_000;
const LONGEST_NAME = 40;
const LONGEST_PICTURE = 60_000;

@Injectable({ providedIn: 'root' })
export class CoopExchange {
  private readonly runs = inject(CoopRuns);
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly auth = inject(Auth);
  private readonly events = inject(EventsService);
  private readonly story = inject(Story);
  private readonly varias = inject(VariasService);
  private readonly calls = inject(Calls);

  private readonly listening = new Map<string, readonly Stop[]>();
  private readonly sendingAgain = new Map<string, ReturnType<typeof setTimeout>>();
  private readonly inOrder = oneAfterAnother();

  constructor() {
    const stop = this.documents.whenConnected(() => {
      for (const run of this.runs.all) if (Object.keys(run.unsent).length) void this.send(run);
    });
    inject(DestroyRef).onDestroy(() => {
      stop();
      for (const code of this.listening.keys()) this.stopListening(code);
      for (const timer of this.sendingAgain.values()) clearTimeout(timer);
    });
  }

  listenAll(): void {
    for (const run of this.runs.all) this.listen(run);
  }

  listen(run: CoopRun): void {
    if (!this.holdsSeat(run) || this.listening.has(run.run)) return;
    // Whoever listens again hears everything again.
    const failed = () => this.stopListening(run.run);
    const place = ['coop', run.run];
    this.listening.set(run.run, [
      this.documents.watchList<SharedVariable>(
        [...place, 'vars'],
        {},
        found => void this.inOrder(() => this.hear(run, found)).then(() => this.send(run)),
        failed,
      ),
      this.documents.watch<RunDocument>(place, document => void this.inOrder(() => this.meet(run, document)), failed),
    ]);
  }

  /** All that was answered so far. */
  answersIn(code: string): Promise<Found<SharedVariable>[]> {
    return this.documents.list(['coop', code, 'vars']);
  }

  stopListening(code: string): void {
    for (const stop of this.listening.get(code) ?? []) stop();
    this.listening.delete(code);
  }

  /** Sets a variable of the run outside its scenes. */
  async setVariable(run: CoopRun, key: string, val: VarValue): Promise<void> {
    await this.runs.ready;
    const scoped = scopeKey(run, key);
    await this.story.change([{ key: scoped, val, noSync: scoped !== key }], () => []);
  }

  /** Sends what the partner has yet to hear, now or as soon as there is a connection. */
  send(run: CoopRun): Promise<void> {
    clearTimeout(this.sendingAgain.get(run.run));
    return this.inOrder(async () => {
      // It is sent once the account that holds the seat listens again.
      if (!this.holdsSeat(run)) return;
      try {
        for (const key of Object.keys(run.unsent)) await this.share(run, key, run.unsent[key]);
      } catch (error) {
        if (!isOffline(error)) throw error;
        this.sendingAgain.set(
          run.run,
          setTimeout(() => void this.send(run), SENT_AGAIN_AFTER_MS),
        );
      }
    });
  }

  private holdsSeat(run: CoopRun): boolean {
    const player = this.auth.user();
    return !!player && !isForeign(run, player);
  }

  private async share(run: CoopRun, key: string, v: VarValue): Promise<void> {
    const path = ['coop', run.run, 'vars', key];
    const isThere = () => this.documents.get<SharedVariable>(path);
    let there = await isThere();
    if (!there) {
      try {
        await this.documents.create(path, { v, by: run.seat, at: await this.clock.now() });
      } catch (error) {
        if (isOffline(error)) throw error;
        // The partner was quicker. Of a seat that is somebody else's nothing can be told.
        there = await isThere().catch(() => null);
        if (!there) return;
      }
    }
    const changed = there ? await this.takeOver(run, [{ id: key, data: there }]) : false;
    if (run.unsent[key] === v) delete run.unsent[key];
    await this.runs.store();
    if (changed) this.tell(run);
  }

  private async hear(run: CoopRun, found: readonly Found<SharedVariable>[]): Promise<void> {
    const partner = otherSeat(run.seat);
    const theirs = found.filter(({ data }) => data?.by === partner);
    // The player's own answers, too: they may have been given on another phone.
    const changed = await this.takeOver(run, found);
    const hasLeft = theirs.some(({ id, data }) => id === `_left_${partner}` && data.v === true);
    const moved = this.setLeft(run, hasLeft || run.partner?.u === '');
    const call = theirs.find(({ id }) => id === `_nudge_${partner}`);
    if (call) await this.calls.hear(run, call.data.at);
    if (moved) await this.runs.store();
    if (changed || moved) this.tell(run);
  }

  /** Takes over what was answered first. Answers whether that was news. */
  async takeOver(run: CoopRun, found: readonly Found<SharedVariable>[]): Promise<boolean> {
    const shared = found.filter(({ id, data }) => isShared(id) && isPlain(data.v));
    return this.story.inTurn(async () => {
      const news: { key: string; val: unknown; noSync: true }[] = [];
      for (const { id, data } of shared) {
        const key = scopeKey(run, id);
        const held = await this.varias.getVariable(key);
        if (String(held) !== String(data.v)) news.push({ key, val: data.v, noSync: true });
      }
      if (news.length) await this.varias.writeTogether(news);
      return news.length > 0;
    });
  }

  private async meet(run: CoopRun, document: RunDocument | null): Promise<void> {
    if (!document) return;
    const partner = readPlayer(document[otherSeat(run.seat)]);
    if (JSON.stringify(partner) === JSON.stringify(run.partner)) return;
    run.partner = partner;
    // Of a deleted account nothing is left but the seat.
    if (partner?.u === '') this.setLeft(run, true);
    await this.runs.store();
    this.tell(run);
  }

  private setLeft(run: CoopRun, hasLeft: boolean): boolean {
    const isNews = run.partnerLeft !== hasLeft;
    run.partnerLeft = hasLeft;
    return isNews;
  }

  private tell({ run, stb }: CoopRun): void {
    this.events.publish('coopChanged', { run, stb });
  }
}

/** What another phone wrote: only what is known, and in its form. */
export function readPlayer(player: Partial<Record<keyof CoopPlayer, unknown>> | null | undefined): CoopPlayer | null {
  if (!player || typeof player !== 'object') return null;
  const text = (value: unknown, otherwise = '') => (typeof value === 'string' && value ? value : otherwise);
  const { u, n, g, l, p } = player;
  const hasPicture = typeof p === 'string' && p.length <= LONGEST_PICTURE && /^[A-Za-z\d+/]+={0,2}$/.test(p);
  return {
    u: text(u),
    n: text(n).slice(0, LONGEST_NAME),
    g: text(g, 'unknown'),
    l: text(l),
    ...(hasPicture && { p }),
  };
}
