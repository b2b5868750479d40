/**
 * What a player has left on this device when they signed out. So it can be told what others have played here since, and who
 * comes back finds what only this device has of them, such as a high score.
 */
import { inject, Injectable } from '@angular/core';
import { Changes, KeyValueStore } from '../../platform/key-value-store';
import { InstanceService } from '../../shell/instance';
import { cloudGroup, OTHER_GROUP } from '../../shell/variables/cloud-groups';
import { Ledger } from '../../shell/variables/ledger';
import { isRecord, RecordKey } from '../../shell/variables/player-records';
import { VarValue } from '../../shell/variables/variable-values';

/** Under which the store keeps who signed in here last by a name of their own. */
const LAST_PLAYER = 'sync_player';
const LEFT = 'left_';

export type Values = ReadonlyMap<string, VarValue>;
/** What the account has, as far as this device was told; null if it never was. */
export type Known = ReadonlyMap<string, unknown> | null;

export interface LastPlayer {
  uid: string;
  /** Otherwise they may still be the one who plays, such as when their account was deleted elsewhere. */
  hasSignedOut?: boolean;
  /** Earlier releases noted only these. */
  records?: Partial<Record<RecordKey, VarValue>>;
}

export interface Left {
  held: Record<string, VarValue>;
  /** What the account had instead of what was held here alone; null for nothing. */
  inAccount: Record<string, VarValue>;
  /** What the account was still to hear; of records it says what both had last. */
  unsent: Record<string, VarValue>;
  /** It was noted after guests had been here, so the account may lack more than that. */
  isLate?: boolean;
}

@Injectable({ providedIn: 'root' })
export class LeftHere {
  private readonly store = inject(KeyValueStore);
  private readonly instance = inject(InstanceService);
  private readonly ledger = inject(Ledger);

  last(): Promise<LastPlayer | null> {
    return this.store.get<LastPlayer>(LAST_PLAYER);
  }

  /** The same for an account that is new: it gets all that is here, unless somebody else has signed out. */
  async lastBefore(uid: string): Promise<LastPlayer | null> {
    const last = await this.last();
    return last && (last.hasSignedOut || last.uid === uid) ? last : null;
  }

  by(uid: string): Promise<Left | null> {
    return this.store.get<Left>(LEFT + uid);
  }

  /** Entries of the store that note it. */
  note({ uid, hasSignedOut }: LastPlayer, left: Left): Changes {
    return { [LAST_PLAYER]: { uid, hasSignedOut } satisfies LastPlayer, [LEFT + uid]: left };
  }

  /** Of a player who is on their way, or has gone without signing out. */
  leaving(last: LastPlayer, now: Values, known: Known): Left {
    return this.ledger.isOwner(last.uid) ? this.whatIsLeft(now, known) : this.noteLate(last, now);
  }

  private whatIsLeft(now: Values, known: Known): Left {
    const left: Left = { held: Object.fromEntries(now), inAccount: {}, unsent: {} };
    for (const [key, value] of now) {
      if (this.ledger.isUnsent(key)) left.unsent[key] = isRecord(key) ? this.ledger.agreedOn(key, value) : true;
      else if (this.isHereAlone(key, value, known)) left.inAccount[key] = (known!.get(key) ?? null) as VarValue;
    }
    return left;
  }

  /** Guests have been here since, and nobody knows what is theirs: it is brought together as at a first sign-in. */
  private noteLate({ records = {} }: LastPlayer, now: Values): Left {
    const shared = [...now.keys()].filter(key => this.ledger.isShared(key));
    const unsent = shared.map(key => [key, isRecord(key) ? (records[key] ?? null) : true] as const);
    return {
      held: { ...Object.fromEntries(now), ...records },
      inAccount: {},
      unsent: Object.fromEntries(unsent),
      isLate: true,
    };
  }

  /** Entries that say: the player is here. */
  arrived(uid: string): Changes {
    return { ...this.forget(uid), [LAST_PLAYER]: { uid } satisfies LastPlayer };
  }

  /** Entries that say: nobody comes back for what is here. It goes into whichever account comes next. */
  forget(uid: string): Changes {
    return { [LAST_PLAYER]: undefined, [LEFT + uid]: undefined };
  }

  /** Whether the player has chosen the value for this device alone. A mark such as a badge is everybody's. */
  isHereAlone(key: string, value: VarValue, known: Known): boolean {
    const isCopied = cloudGroup(key, this.instance.instance) === OTHER_GROUP && !this.ledger.isShared(key);
    return !!known && value !== true && isCopied && !this.ledger.isUnsent(key) && known.get(key) !== value;
  }
}
