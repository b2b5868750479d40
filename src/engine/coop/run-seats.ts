/** Begins runs, joins those of others and leaves them. What goes wrong is thrown by its name, such as "full". */
import { inject, Injectable } from '@angular/core';
import { nameOf } from '../message-texts';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Documents, Found, Transaction } from '../../platform/documents';
import { KeyValueStore } from '../../platform/key-value-store';
import { EventsService } from '../../platform/events';
import { SharedClock } from '../../platform/shared-clock';
import { sceneKey, Story, storyboardKey, STORYBOARDS } from '../story';
import { VariasService } from '../../shell/variables/varias';
import { CoopExchange, readPlayer, SharedVariable } from './exchange';
import { Farewells } from './farewells';
import { MyPicture } from './my-picture';
import { CoopPlayer, CoopRun, otherSeat, Role, RunDocument } from './run';
import { drawCode, readCode } from './run-code';
import { CoopRuns } from './runs';

const DRAWS = 5;
const LONGEST_NAME = 40;
const STORED_VARIABLE = 'var_';

interface Place extends Pick<CoopRun, 'run' | 'story' | 'seat' | 'role' | 'partner' | 'createdAt'> {
  uid: string;
}

@Injectable({ providedIn: 'root' })
export class RunSeats {
  private readonly runs = inject(CoopRuns);
  private readonly exchange = inject(CoopExchange);
  private readonly farewells = inject(Farewells);
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly auth = inject(Auth);
  private readonly story = inject(Story);
  private readonly varias = inject(VariasService);
  private readonly store = inject(KeyValueStore);
  private readonly events = inject(EventsService);
  private readonly picture = inject(MyPicture);
  private readonly localization = inject(LocalizationService);

  /**
   * The creator always takes seat "a", whichever lead is chosen: with lead "b" they sit in "a" and
   * read the half of "b". Throws "signedOut" without an account, and "noCode" when each of the
   * draws hit a code in use.
   */
  async create(story: string, lead: Role = 'a'): Promise<CoopRun> {
    await this.runs.ready;
    const a = await this.signedIn();
    for (let draw = 0; draw < DRAWS; draw++) {
      const run = drawCode();
      const createdAt = await this.clock.now();
      // Looking and writing share one transaction, so that two phones that draw the same code
      // cannot both take it.
      const isFree = await this.documents.transaction(async transaction => {
        if (await transaction.get(['coop', run])) return false;
        transaction.set(['coop', run], { story, lead, createdAt, a, b: null } satisfies RunDocument);
        return true;
      });
      if (isFree) return this.remember({ run, story, seat: 'a', role: lead, partner: null, createdAt, uid: a.u });
    }
    throw new Error('noCode');
  }

  /**
   * With `story` given, the code must belong to that story. The seat follows from the account, so
   * joining again leads back to the same seat instead of taking a second one.
   */
  async join(typed: string, story: string | null = null): Promise<CoopRun> {
    await this.runs.ready;
    const run = readCode(typed);
    const player = await this.signedIn();
    if (!run) throw new Error('notFound');
    const uid = player.u;
    const sitDown = async (transaction: Transaction): Promise<Place> => {
      const path = ['coop', run];
      const found = await transaction.get<RunDocument>(path);
      if (!found) throw new Error('notFound');
      if (story && found.story !== story) throw new Error('otherStory');
      // Whatever else the document holds counts as "a".
      const lead: Role = found.lead === 'b' ? 'b' : 'a';
      // Whoever is not the creator is meant for "b"; the next line turns them away if another
      // account sits there.
      const seat = found.a.u === uid ? 'a' : 'b';
      if (seat === 'b' && found.b && found.b.u !== uid) throw new Error('full');

      if (seat === 'b' && !found.b) {
        transaction.update(path, { b: player });
      } else {
        // Who comes back has not left.
        const mark = [...path, 'vars', `_left_${seat}`];
        if (await transaction.get(mark)) transaction.delete(mark);
      }
      // The seat says who created the run, the role whose half is read: with lead "b", seat "a"
      // plays "b" and seat "b" plays "a".
      const role = seat === 'a' ? lead : otherSeat(lead);
      const partner = readPlayer(found[otherSeat(seat)]);
      return { run, story: found.story, seat, role, partner, createdAt: found.createdAt ?? Date.now(), uid };
    };
    // Handed over as a function, so the seat is taken when Farewells calls for it and not before.
    const place = await this.farewells.takeBack(run, () => this.documents.transaction(sitDown));
    return this.remember(place, await this.exchange.answersIn(run));
  }

  /** The partner reads it; here nothing is left of the run. */
  async leave(run: CoopRun): Promise<void> {
    await this.runs.ready;
    const { run: code, stb } = run;
    // Comes first, so that the run is no longer listened to while its records are taken away.
    this.exchange.stopListening(code);
    await this.story.inTurn(async () => {
      // The scene ids are gathered ahead, because the change below runs without waiting and drops
      // the storyboard that lists them.
      const scenes = (await this.story.storyboard(stb))?.scenes?.map(({ i }) => i) ?? [];
      // The copy, its waiting messages, its place in the list and the run itself go in one change,
      // which answers the keys it touched. `forget` also puts down the farewell there, so the
      // partner can still be told after a restart.
      await this.story.change([], () => {
        const copy = [storyboardKey(stb), ...scenes.map(sceneKey)];
        for (const key of copy) this.story.records.drop(key);
        this.story.dropWaiting(this.story.queue.of(...scenes));
        const others = this.story.storyboards.filter(({ i }) => i !== stb);
        this.story.records.put(STORYBOARDS, others);
        return [...copy, STORYBOARDS, ...this.runs.forget(run)];
      });
    });
    // Not waited for: the farewell is already noted, and leaving should not depend on the
    // connection.
    void this.farewells.send();
    this.events.publish('updateStoryboardsOverview');
    this.events.publish('coopChanged', { run: code, stb });
  }

  /**
   * What the partner gets to see of this player; null when nobody is signed in. A missing gender
   * becomes "unknown", for which `personalize` has no ending, and `p` is left out when there is no
   * picture.
   */
  async me(): Promise<CoopPlayer | null> {
    const user = await this.auth.ready();
    if (!user) return null;
    const [name, gender] = await this.varias.getVariables(['usr_name', 'usr_gender']);
    const p = await this.picture.read();
    return {
      u: user.uid,
      n: (nameOf(name) ?? '').slice(0, LONGEST_NAME),
      g: String(gender ?? 'unknown'),
      l: this.localization.lang,
      ...(p && { p }),
    };
  }

  /** Tells all partners who plays here now. */
  async syncMe(): Promise<void> {
    await this.runs.ready;
    const me = await this.me();
    if (!me) return;
    for (const { run, seat } of this.runs.all) {
      const path = ['coop', run];
      const there = (await this.documents.get<RunDocument>(path).catch(() => null))?.[seat];
      // Skips a run that could not be read, a seat that another account holds, and a record that
      // already says the same.
      if (there?.u !== me.u || isSame(there, me)) continue;
      // A failure here must not keep the other runs from being told.
      await this.documents.update(path, { [seat]: me }).catch(() => {});
    }
  }

  private async signedIn(): Promise<CoopPlayer> {
    const me = await this.me();
    if (!me) throw new Error('signedOut');
    return me;
  }

  /** `answers`: what was said in the run before. */
  private async remember(
    { partner, ...place }: Place,
    answers: readonly Found<SharedVariable>[] = [],
  ): Promise<CoopRun> {
    // Story "duo", role "a" and code "ABCD2345" give base "duoa" and stb "duoaABCD2345". The code
    // in it lets several runs of one story lie side by side.
    const base = place.story + place.role;
    const stb = base + place.run;
    const known = this.runs.of(stb);
    // A known run stays the same object, so `started` and `unsent` outlast joining again; only the
    // partner and the account are renewed.
    const run = known ?? { ...place, base, stb, partner, partnerLeft: false, started: false, unsent: {} };
    Object.assign(run, { partner, uid: place.uid });
    // Only for a run that is new here. Old variables go first, or the clearing would also take the
    // answers that are just being taken over.
    if (!known) {
      await this.forgetVariables(run);
      await this.exchange.takeOver(run, answers);
    }
    await this.runs.keep(run);
    this.exchange.listen(run);
    return run;
  }

  /** Who has left the run before begins anew. */
  private async forgetVariables({ run }: CoopRun): Promise<void> {
    // The stored keys carry the code at their end, as `scopeKey` makes them: "var_rowed~ABCD2345"
    // is written below as "rowed~ABCD2345". Variables without that ending, such as global ones,
    // stay.
    const keys = (await this.store.keys()).filter(key => key.startsWith(STORED_VARIABLE) && key.endsWith(`~${run}`));
    const writes = keys.map(key => ({ key: key.slice(STORED_VARIABLE.length), val: undefined, noSync: true }));
    if (writes.length) await this.varias.writeTogether(writes);
  }
}

function isSame(one: CoopPlayer, other: CoopPlayer): boolean {
  // A field that is missing equals an empty one. The user id is left out, as the caller has
  // compared it.
  return (['n', 'g', 'l', 'p'] as const).every(key => (one[key] ?? '') === (other[key] ?? ''));
}
