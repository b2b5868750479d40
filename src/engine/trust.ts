/** Which variables belong to the whole app, and which a story has to itself, depending on who wrote it. */
import { ECHO, SceneInfo, TRANSIENT } from './story-format';

/** "official": the catalogue and its feeds. "player": community stories and contest entries. */
export type SceneSource = 'official' | 'player';

/** What tells who wrote a scene, and for which project. What says nothing counts as a player's. */
export interface Written {
  source?: SceneSource;
  info: Pick<SceneInfo, 'i' | 'stb' | 'prj'>;
}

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

/** Variables with one value for all stories, also inside a run that two players share. */
export function isGlobalVariable(key: string): boolean {
  return ACTION_KEYS.includes(key) || GLOBAL_PREFIXES.some(prefix => key.startsWith(prefix));
}

/** Of all that is not their own, stories of players read these. */
const READABLE = ['usr_name', 'usr_gender'];

/** The name under which the phone keeps a variable that the scene sets. Stories of players have theirs to themselves. */
export function writtenName(scene: Written, key: string): string {
  return scene.source === 'official' ? key : ownName(projectOf(scene.info), key);
}

/** The variable that a condition of the scene asks for. */
export function readName(scene: Written, key: string): string {
  return scene.source === 'official' ? key : readNameIn(projectOf(scene.info), key);
}

/** The variable that a condition in a project of players asks for. */
export function readNameIn(project: string, key: string): string {
  return READABLE.includes(key) ? key : ownName(project, key);
}

/** Ids of projects hold no "_". */
export function projectOfId(sceneId: string): string {
  return sceneId.split('_')[0];
}

/** The project to which a player's scene belongs. */
export function projectOf({ i, stb, prj }: Written['info']): string {
  return stb === ECHO || stb === TRANSIENT ? (prj ?? projectOfId(i)) : stb;
}

function ownName(project: string, key: string): string {
  return `prj_${project}_${key}`;
}
