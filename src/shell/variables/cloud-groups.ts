/** Where the copies of the story variables lie in the player's tree. */
import { VarValue } from './variable-values';

export interface CloudVariable {
  v: VarValue;
}

/** The player's other devices listen to this group. */
export const LIVE_GROUP = 'vars_s';
export const OTHER_GROUP = 'vars_a';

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

/** Scene flags lie with their storyboard, whose id their own begins with. */
export function cloudGroup(key: string, instance: string): string {
  if (key.includes('scn_')) return key.replace('scn_', '').replace('_std', '').replace('_cmp', '').split('_')[0];
  const isLive =
    key.includes('_cmp') || key.includes('_std') || LIVE_KEYS.includes(key) || key === `sys_${instance}_prog`;
  return isLive ? LIVE_GROUP : OTHER_GROUP;
}
