/** Which variables belong to the whole app, and which a scene may therefore set, depending on who wrote it. */
import { FEATURES } from '../shell/features';
import { VarAssignment } from './story-format';

/** "official": the catalogue and its feeds. "player": community stories and contest entries. */
export type SceneSource = 'official' | 'player';

/** Writing one of these starts something, such as another story or a question to the player. */
const ACTION_KEYS = [
  'ending',
  'contact',
  'scene',
  'notifications',
  'goToSocials',
  'goToRadio',
  'rating',
  'nutrition',
  'tickets',
  'shards',
  'startEpisode',
  'startEcho',
  'restartEcho',
  'modal',
  'share',
  'mail',
  'tracking',
  'usergender',
  'username',
  'echo',
  'image',
  'audio',
  'immerch',
  'event',
];

const GLOBAL_PREFIXES = [
  'sys_',
  'usr_',
  'stt_',
  'plat_',
  'cnt_',
  'end_',
  'img_',
  'snip_',
  'lnk_',
  'ach_',
  'topic_',
  'scn_',
  'ech_',
  'gls_',
  'arr_',
  'image_',
  'audio_',
  'immerch_',
];

/** Developer modes, switches, rewards, posts, the way to start and the player's looks: the app's own. */
const APP_PREFIXES = [
  'dev_',
  'conf_',
  'rew_',
  'me_',
  'post_',
  'homescreen_',
  FEATURES.triggeredPostPrefix,
  'thm_',
  'hero_',
  'avatar_',
  'wp_',
];

/** Marks of started and completed episodes, which rewards count. */
const PROGRESS_MARK = /_(std|cmp)$/;

/** Variables with one value for all stories, also inside a run that two players share. */
export function isGlobalVariable(key: string): boolean {
  return ACTION_KEYS.includes(key) || GLOBAL_PREFIXES.some(prefix => key.startsWith(prefix));
}

/** What players write may change its own story, and nothing else of the player who reads it. */
export function allowedAssignments(
  assignments: readonly VarAssignment[] | undefined,
  source: SceneSource,
): readonly VarAssignment[] {
  if (!assignments) return [];
  return source === 'official' ? assignments : assignments.filter(({ key }) => isStoryVariable(key));
}

function isStoryVariable(key: string): boolean {
  return (
    typeof key === 'string' &&
    !isGlobalVariable(key) &&
    !APP_PREFIXES.some(prefix => key.startsWith(prefix)) &&
    !PROGRESS_MARK.test(key)
  );
}
