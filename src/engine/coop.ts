/**
 * Stories that two players share, each with a half of their own. Everybody calls the runs by the names below; the work
 * is done in `coop/`, most of whose code comes with the first run.
 */
import { effect, inject, Injectable, untracked } from '@angular/core';
import { Auth } from '../platform/auth';
import { methodsOnDemand } from '../platform/later';
import { unlessMissingCode } from '../shell/missing-code';
import { partnerAvatar, pictureOf } from './coop/faces';
import { personalize } from './coop/personalize';
import { asksPartner, CoopRun, isShared, scopeConds, scopeKey } from './coop/run';
import { CoopRuns } from './coop/runs';

/** Nobody waits longer for a lost line. */
const LEAVES_WITHIN_MS = 3_000;

@Injectable({ providedIn: 'root' })
export class CoopService {
  private readonly runs = inject(CoopRuns);
  private readonly auth = inject(Auth);

  private readonly seats = methodsOnDemand(() => import('./coop/run-seats').then(m => m.RunSeats));
  private readonly exchange = methodsOnDemand(() => import('./coop/exchange').then(m => m.CoopExchange));
  private readonly farewells = methodsOnDemand(() => import('./coop/farewells').then(m => m.Farewells));
  private readonly calls = methodsOnDemand(() => import('./coop/calls').then(m => m.Calls));
  private readonly presence = methodsOnDemand(() => import('./coop/run-presence').then(m => m.RunPresence));
  private readonly picture = methodsOnDemand(() => import('./coop/my-picture').then(m => m.MyPicture));

  /** Completes once the runs of this phone are read. */
  readonly ready = this.runs.ready;

  /** `lead` is the character that the player takes. */
  create = this.seats('create');
  join = this.seats('join');
  leave = this.seats('leave');
  me = this.seats('me');
  syncMe = this.seats('syncMe');

  listen = this.exchange('listen');
  listenAll = this.exchange('listenAll');
  stopListening = this.exchange('stopListening');
  setVariable = this.exchange('setVariable');
  private readonly send = this.exchange('send');
  private readonly sayFarewell = this.farewells('send');

  nudge = this.calls('nudge');
  setPresent = this.presence('set');
  myPicture = this.picture('read');
  myPictureUrl = this.picture('readUrl');
  pictureOf = pictureOf;
  partnerAvatar = partnerAvatar;

  scopeKey = scopeKey;
  scopeConds = scopeConds;
  isShared = isShared;
  /** Whether one of the links asks for what the partner may set. */
  waitsForPartner = (_run: CoopRun, links: Parameters<typeof asksPartner>[0]) => asksPartner(links);
  personalize = personalize;

  constructor() {
    this.runs.unheard = run => void this.send(run).catch(unlessMissingCode);
    this.auth.beforeLeaving = () => this.takeLeave();
    effect(() => {
      if (this.auth.user()) untracked(() => void this.hearPartners().catch(unlessMissingCode));
    });
  }

  /** The newest first. */
  async list(story: string | null = null): Promise<CoopRun[]> {
    await this.ready;
    const runs = this.runs.all.filter(run => !story || run.story === story);
    return runs.sort((one, other) => other.createdAt - one.createdAt);
  }

  async runFor(storyboardId: string): Promise<CoopRun | null> {
    await this.ready;
    return this.runs.of(storyboardId);
  }

  /** The same at once. Screens that read it follow its changes. */
  runOf(storyboardId: string): CoopRun | null {
    return this.runs.all.find(({ stb }) => stb === storyboardId) ?? null;
  }

  async markStarted(run: CoopRun): Promise<void> {
    run.started = true;
    await this.runs.store();
  }

  private async hearPartners(): Promise<void> {
    await this.ready;
    if (this.runs.farewells.length) void this.sayFarewell().catch(unlessMissingCode);
    if (this.runs.all.length) await this.listenAll();
  }

  /** Another account could not tell it any more. */
  private async takeLeave(): Promise<void> {
    await this.ready;
    if (!this.runs.farewells.length) return;
    await Promise.race([this.sayFarewell(), new Promise(resolve => setTimeout(resolve, LEAVES_WITHIN_MS))]);
  }
}
