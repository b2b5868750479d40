/**
 * Makes this device a player's, at a sign-in or when they ask for it: the account's copy holds, and gets what it lacks. Who
 * comes back goes on with what was written here meanwhile. Who comes after somebody else takes over nothing of theirs.
 */
import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../../platform/key-value-store';
import { CloudVariables } from '../../shell/variables/cloud-variables';
import { KnownCopy } from '../../shell/variables/known-copy';
import { Ledger } from '../../shell/variables/ledger';
import { isRecord, RECORD_KEYS, RecordKey } from '../../shell/variables/player-records';
import { PROGRESS, storyOf } from '../../shell/variables/story-places';
import { VarValue } from '../../shell/variables/variable-values';
import { VariableWrite } from '../../shell/variables/variable-writes';
import { VariasService } from '../../shell/variables/varias';
import { UserService } from '../user';

/** Under which the store keeps who signed in here last by a name of their own. */
export const LAST_PLAYER = 'sync_player';

interface LastPlayer {
  uid: string;
  /** What this device and the account had in common when they left. */
  records?: Partial<Record<RecordKey, VarValue>>;
}

@Injectable({ providedIn: 'root' })
export class Takeover {
  private readonly store = inject(KeyValueStore);
  private readonly cloud = inject(CloudVariables);
  private readonly ledger = inject(Ledger);
  private readonly known = inject(KnownCopy);
  private readonly varias = inject(VariasService);
  private readonly user = inject(UserService);

  /**
   * `found` is the account's copy. All of it lies in the store at once, together with the mark of all that the account is
   * still to be told: whatever breaks off later goes on from there.
   */
  async take(uid: string, found: ReadonlyMap<string, VarValue>): Promise<void> {
    const owner = await this.ledger.ownerOfDevice();
    const last = await this.store.get<LastPlayer>(LAST_PLAYER);
    const isTogether = owner === uid;
    const isBack = last?.uid === uid;
    // Guests and new accounts go on with what is here.
    const isNewHere = !isTogether && !isBack && this.user.authenticated && found.size > 0;
    const isAfterOther = isNewHere && !!last;

    // Both sides may have balances, places in stories and pages that the other one lacks: sending them brings them together.
    const isMerged = (key: string) => this.ledger.isShared(key) && !(isRecord(key) ? isNewHere : isAfterOther);
    const merged = isTogether ? [] : [...found.keys()].filter(isMerged).map(markOf);
    const theirs = [...found].filter(([key]) => !isMerged(key));
    const onlyHere = [...(await this.cloud.everything()).keys()].filter(key => !found.has(key));
    const isForeign = (key: string) => isAfterOther && !key.startsWith('stt_');
    const ours = onlyHere.filter(key => !isForeign(key));
    // What the account does not have yet is nowhere else.
    const isUnsent = (key: string) => isTogether && this.ledger.isUnsent(key);
    const writes: VariableWrite[] = [
      ...theirs.map(([key, value]) => ({ key, change: (held: VarValue) => (isUnsent(key) ? held : value) })),
      ...onlyHere.filter(isForeign).map(key => ({ key, val: undefined })),
    ];

    const known = await this.known.whenRead(theirs.filter(([key]) => !this.ledger.isShared(key)));
    await this.varias.getVariables(RECORD_KEYS);
    await this.varias.writeTogether(
      writes.map(write => ({ ...write, noSync: true, silent: true })),
      () => ({
        ...known,
        ...(!isTogether && last?.uid === owner && { [LAST_PLAYER]: this.leaving(last.uid) }),
        ...this.ledger.agreement(theirs.filter(([key]) => !isUnsent(key)).map(([key]) => [key, null])),
        ...this.ledger.takeover(uid, [...ours, ...merged], key => (isBack && last.records?.[key as RecordKey]) || null),
      }),
    );
  }

  private leaving(uid: string): LastPlayer {
    const held = (key: RecordKey) => (this.varias.vars[key] ?? null) as VarValue;
    return { uid, records: Object.fromEntries(RECORD_KEYS.map(key => [key, this.ledger.agreedOn(key, held(key))])) };
  }

  /** For a player who has come together with this device. */
  async note(uid: string): Promise<void> {
    // Somebody else may be signing in by now.
    if (!this.user.authenticated || this.user.currentUser?.uid !== uid) return;
    const last = await this.store.get<LastPlayer>(LAST_PLAYER);
    if (last?.uid !== uid) await this.store.set(LAST_PLAYER, { uid } satisfies LastPlayer);
  }
}

/** A place in a story is sent as a whole, whichever of its variables is marked. */
function markOf(key: string): string {
  const story = storyOf(key);
  return story === null ? key : PROGRESS + story;
}
