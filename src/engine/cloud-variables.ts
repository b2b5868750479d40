/** Copies the story variables into the player's own tree of the backend, one document each. */
import { inject, Injectable } from '@angular/core';
import { Auth } from '../platform/auth';
import { Documents } from '../platform/documents';
import { InstanceService } from '../shell/instance';
import { VarValue } from './story-format';

export interface CloudVariable {
  v: VarValue;
}

/** The player's other devices listen to this group. */
const LIVE_GROUP = 'vars_s';
const OTHER_GROUP = 'vars_a';

const LIVE_KEYS = [
  'stt_lang',
  'sys_shards',
  'sys_tickets',
  'sys_nutrition',
  'sys_reputation',
  'usr_init',
  'usr_mature',
  'sys_prog_lkh',
  'sys_prog_shb',
  'sys_prog_kst',
];

@Injectable({ providedIn: 'root' })
export class CloudVariables {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly instance = inject(InstanceService);

  /** What the backend confirmed, of the player who is signed in. */
  readonly syncVars: Record<string, VarValue> = Object.create(null);
  private owner = '';
  private readonly latest = new Map<string, object>();

  async copy(key: string, value: VarValue): Promise<void> {
    if (!key) {
      console.log('NO KEY');
      return;
    }
    // Until the backend confirms this copy nobody knows what it holds.
    delete this.syncVars[key];
    try {
      await this.auth.ready();
      const uid = this.auth.user()?.uid;
      if (uid) await this.write(uid, key, value);
    } catch (error) {
      console.error(`ERROR 1: ${key} -> ${value}`, error);
    }
  }

  private async write(uid: string, key: string, value: VarValue): Promise<void> {
    if (uid !== this.owner) {
      for (const copied of Object.keys(this.syncVars)) delete this.syncVars[copied];
      this.owner = uid;
    }
    const copy = {};
    this.latest.set(key, copy);
    await this.documents.set(['sync', uid, cloudGroup(key, this.instance.instance), key], {
      v: value,
    } satisfies CloudVariable);
    if (this.latest.get(key) === copy && uid === this.owner) this.syncVars[key] = value;
  }
}

/** Scene flags lie with their storyboard, whose id their own begins with. */
export function cloudGroup(key: string, instance: string): string {
  if (key.includes('scn_')) return key.replace('scn_', '').replace('_std', '').replace('_cmp', '').split('_')[0];
  const isLive =
    key.includes('_cmp') || key.includes('_std') || LIVE_KEYS.includes(key) || key === `sys_${instance}_prog`;
  return isLive ? LIVE_GROUP : OTHER_GROUP;
}
