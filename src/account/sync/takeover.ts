/**
 * Makes this device a player's, at a sign-in or when they ask for it. `arrival.ts` tells what becomes of the variables that
 * others have left here.
 */
import { inject, Injectable } from '@angular/core';
import { Changes, KeyValueStore } from '../../platform/key-value-store';
import { CloudVariables } from '../../shell/variables/cloud-variables';
import { KnownCopy } from '../../shell/variables/known-copy';
import { Ledger } from '../../shell/variables/ledger';
import { VarValue } from '../../shell/variables/variable-values';
import { VariableWrite } from '../../shell/variables/variable-writes';
import { VariasService } from '../../shell/variables/varias';
import { UserService } from '../user';
import { arrive, Outcome } from './arrival';
import { Known, LastPlayer, LeftHere, Values } from './left-here';

/** The player's picture, which lies beside the variables and never leaves the device. */
const PICTURE = 'userPic';
/** What players comment under who have no author's profile: whoever comes next chooses a name of their own. */
const NO_COMMENT_NAME: Changes = { ugc_comment_name: undefined };

type Decide = (now: Values, known: Known) => Outcome & { changes?: Changes };

@Injectable({ providedIn: 'root' })
export class Takeover {
  private readonly store = inject(KeyValueStore);
  private readonly cloud = inject(CloudVariables);
  private readonly ledger = inject(Ledger);
  private readonly known = inject(KnownCopy);
  private readonly left = inject(LeftHere);
  private readonly varias = inject(VariasService);
  private readonly user = inject(UserService);

  /** Whether the player and this device have met. A guest's account that gets a name still has what somebody else has left. */
  async isTogether(uid: string, hasName = this.user.authenticated): Promise<boolean> {
    if ((await this.ledger.ownerOfDevice()) !== uid) return false;
    const last = await this.left.lastBefore(uid);
    return !hasName || !last || last.uid === uid;
  }

  /** `found` is the account's copy. */
  async take(uid: string, found: Values, isTogether: boolean): Promise<void> {
    if (isTogether) return this.refresh(uid, found);
    const isGuest = !this.user.authenticated && !found.size;
    return isGuest ? this.goOn(uid) : this.arrive(uid, found);
  }

  /** Whoever plays here next is told apart from the player who signs out now. */
  async noteLeaving(uid: string): Promise<void> {
    if ((await this.ledger.ownerOfDevice()) !== uid) return;
    const known = await this.known.held();
    const now = await this.readAll();
    await this.varias.writeTogether([], () => this.leave({ uid, hasSignedOut: true }, now(), known));
  }

  /** For a player who is here: the note of who was here last may be missing, or not be true any more. */
  async note(uid: string): Promise<void> {
    const last = await this.left.last();
    if (!last) return;
    const isNoted = !!(await this.left.by(last.uid));
    const isGuest = !this.user.authenticated && last.uid !== uid;
    if (isGuest ? isNoted : !isNoted && last.uid === uid) return;
    const known = await this.known.held();
    const now = await this.readAll();
    await this.varias.writeTogether([], () => {
      // Somebody else may be signing in by now.
      if (!this.ledger.isOwner(uid) || this.user.currentUser?.uid !== uid) return null;
      return isGuest ? this.leave(last, now(), known) : this.left.arrived(uid);
    });
  }

  private leave(last: LastPlayer, now: Values, known: Known): Changes {
    const left = this.left.leaving(last, now, known);
    return { ...this.left.note(last, left), ...this.ledger.beginGuest(), ...NO_COMMENT_NAME };
  }

  /** They have come together before. */
  private async refresh(uid: string, found: Values): Promise<void> {
    const isNamed = this.user.authenticated;
    const isNew = (await this.left.last())?.uid !== uid;
    await this.commit(uid, found, (now, known) => {
      const isAlone = (key: string) => this.left.isHereAlone(key, now.get(key) ?? null, known);
      const isNews = ([key, value]: readonly [string, VarValue]) =>
        !this.ledger.isShared(key) && !this.ledger.isUnsent(key) && !(isAlone(key) && value === known?.get(key));
      const onlyHere = [...now.keys()].filter(key => !found.has(key) && (isNew || !isAlone(key)));
      return {
        values: new Map([...found].filter(isNews)),
        unsent: new Map(onlyHere.map(key => [key, true])),
        changes: isNamed ? this.left.arrived(uid) : {},
      };
    });
  }

  /** A guest goes on with what is here. */
  async goOn(uid: string): Promise<void> {
    const last = await this.left.last();
    const isNoted = !last || !!(await this.left.by(last.uid));
    await this.commit(uid, new Map(), (now, known) => ({
      values: new Map(),
      unsent: new Map([...now.keys()].map(key => [key, true])),
      changes: {
        ...(!isNoted && this.leave(last, now, known)),
        ...this.ledger.moveGuest(undefined, this.ledger.wonOnceByGuest()),
      },
    }));
  }

  private async arrive(uid: string, found: Values): Promise<void> {
    const last = await (found.size ? this.left.last() : this.left.lastBefore(uid));
    const noted = last && (await this.left.by(last.uid));
    const own = await this.left.by(uid);
    const isNamed = this.user.authenticated;
    await this.commit(uid, found, (now, known) => {
      const lasts = noted ?? (last && this.left.leaving(last, now, known));
      const isBack = last?.uid === uid;
      const outcome = arrive({
        found,
        now,
        before: lasts && new Map(Object.entries(lasts.held)),
        mine: isBack ? lasts : own,
        isBack,
        won: noted ? this.ledger.wonOnceByGuest() : [],
        isHereAlone: key => found.size > 0 && this.left.isHereAlone(key, now.get(key) ?? null, known),
      });
      const changes = {
        ...(lasts && this.left.note(last!, lasts)),
        // A guest who signs up keeps theirs.
        ...(last && (noted ? found.size : !isBack) && NO_COMMENT_NAME),
        ...(isNamed ? this.left.arrived(uid) : this.left.forget(uid)),
        ...this.ledger.moveGuest(uid, outcome.gains),
      };
      return { ...outcome, changes };
    });
  }

  /**
   * All lies in the store at once, together with the mark of all that the account is still to be told: whatever breaks off
   * later goes on from there.
   */
  private async commit(uid: string, found: Values, decide: Decide): Promise<void> {
    const known = await this.known.held();
    const copy = await this.known.whenRead([...found].filter(([key]) => !this.ledger.isShared(key)));
    const read = await this.readAll();
    const writes: VariableWrite[] = [];
    await this.varias.writeTogether(writes, () => {
      // What is played until this very moment counts.
      const now = read();
      const { values, unsent, changes } = decide(now, known);
      const news = [...values].filter(([key, value]) => value !== now.get(key));
      writes.push(
        ...news.filter(([key]) => key !== PICTURE).map(([key, val]) => ({ key, val, noSync: true, silent: true })),
      );
      unsent.delete(PICTURE);
      return {
        ...copy,
        ...changes,
        ...Object.fromEntries(news.filter(([key]) => key === PICTURE)),
        ...this.ledger.agreement([...values.keys()].map(key => [key, null])),
        ...this.ledger.takeover(uid, unsent.keys(), key => unsent.get(key) ?? null),
      };
    });
  }

  /** Answers how to look at all variables of this device, which are in memory then. */
  private async readAll(): Promise<() => Values> {
    const keys = [...(await this.cloud.everything()).keys()];
    await this.varias.getVariables(keys);
    const picture = [PICTURE, await this.store.get<string>(PICTURE)] as const;
    const held = () => keys.map(key => [key, (this.varias.vars[key] ?? null) as VarValue] as const);
    return () => new Map([...held(), picture].filter(([, value]) => value !== null));
  }
}
