/**
 * Every type of level that stories know: which game it opens, in which look, and what the chat calls it.
 *
 * A game joins with its rows. The compiler then names all other tables that want one, such as its emblem.
 */
import type { Injector, Type } from '@angular/core';
import type { TextKey } from '../../localization/english';
import type { MinigamePage } from './minigame-page';

export interface LevelGame {
  title: TextKey;
  page: () => Promise<Type<MinigamePage>>;
  /** The look of the game. */
  theme?: string;
  /** Under which input the page takes the level's id, where it is not `modalLevelId`. */
  levelInput?: string;
  /** For levels that have to be fetched first: whether this one can be had. */
  hasLevel?: (injector: Injector, id: string) => Promise<boolean>;
}

const gridReset = () => import('../grid-reset/grid-reset-page').then(m => m.GridResetGamePage);

const lockOn = () => import('../lock-on/lock-on-page').then(m => m.LockOnGamePage);

const flicker = () => import('../flicker/flicker-page').then(m => m.FlickerGamePage);

const signalFlow = {
  page: () => import('../signal-flow/game-page').then(m => m.SignalFlowGamePage),
  hasLevel: async (injector: Injector, id: string) => {
    const { SignalFlowLevelsService } = await import('../signal-flow/levels');
    return !!(await injector.get(SignalFlowLevelsService).find(id));
  },
} satisfies Partial<LevelGame>;

const hiddenObject = {
  page: () => import('../hidden-object/game-page').then(m => m.HiddenObjectGamePage),
  hasLevel: async (injector: Injector, id: string) => {
    const { HiddenObjectScenesService } = await import('../hidden-object/scenes');
    return injector.get(HiddenObjectScenesService).canPlay(id);
  },
} satisfies Partial<LevelGame>;

const merge = () => import('../merge/game-page').then(m => m.MergeGamePage);

const memory = () => import('../memory/game-page').then(m => m.MemoryGamePage);

const sequence = () => import('../sequence/game-page').then(m => m.SequenceGamePage);

const secondLook = {
  page: () => import('../second-look/game-page').then(m => m.SecondLookGamePage),
  hasLevel: async (_: Injector, id: string) => (await import('../second-look/pictures')).hasPhoto(id),
} satisfies Partial<LevelGame>;

const decrypt = {
  page: () => import('../decrypt/game-page').then(m => m.DecryptGamePage),
  hasLevel: async (injector: Injector, id: string) => {
    const { DecryptLevelsService } = await import('../decrypt/levels');
    return !!(await injector.get(DecryptLevelsService).find(id));
  },
} satisfies Partial<LevelGame>;

export const LEVEL_TYPES = {
  hacking: { title: 'chat_skip_game_hacking', theme: 'hack', ...decrypt },
  frequency: { title: 'chat_skip_game_frequency', theme: 'radio', ...decrypt },

  hidden_object: { title: 'chat_skip_game_hidden', levelInput: 'modalSceneId', ...hiddenObject },

  merge: { title: 'chat_skip_game_merge', page: merge },

  memory: { title: 'chat_skip_game_memory', page: memory, theme: 'memory' },
  keepsakes: { title: 'chat_skip_game_keepsakes', page: memory, theme: 'keepsakes' },

  interrogation: { title: 'chat_skip_game_interrogation', page: sequence, theme: 'interrogation' },
  chain: { title: 'chat_skip_game_chain', page: sequence, theme: 'chain' },
  recall: { title: 'chat_skip_game_recall', page: sequence, theme: 'recall' },

  flicker: { title: 'chat_skip_game_flicker', page: flicker },

  reset_hack: { title: 'chat_skip_game_reset_hack', page: gridReset, theme: 'hack' },
  reset_radio: { title: 'chat_skip_game_reset_radio', page: gridReset, theme: 'radio' },
  reset_cam: { title: 'chat_skip_game_reset_cam', page: gridReset, theme: 'cam' },
  reset_occult: { title: 'chat_skip_game_reset_occult', page: gridReset, theme: 'occult' },

  lockon_hack: { title: 'chat_skip_game_lockon_hack', page: lockOn, theme: 'hack' },
  lockon_safe: { title: 'chat_skip_game_lockon_safe', page: lockOn, theme: 'safe' },
  lockon_occult: { title: 'chat_skip_game_lockon_occult', page: lockOn, theme: 'occult' },

  secondlook: { title: 'chat_skip_game_secondlook', ...secondLook },

  broadcast: { title: 'chat_skip_game_broadcast', theme: 'radio', ...signalFlow },
  intercept: { title: 'chat_skip_game_intercept', theme: 'hack', ...signalFlow },
} satisfies Record<string, LevelGame>;

export type LevelType = keyof typeof LEVEL_TYPES;

/** What stories call some types, too. */
const OTHER_NAMES: ReadonlyMap<string, LevelType> = new Map([
  ['decode', 'hacking'],
  ['detective', 'merge'],
  ['investigation', 'merge'],
  ['detective_board', 'merge'],
  ['signal_flow', 'broadcast'],
  ['signal-flow', 'broadcast'],
  ['signalflow', 'broadcast'],
]);

/** Nothing for a name that no game has. */
export function levelType(name: string): LevelType | undefined {
  return Object.hasOwn(LEVEL_TYPES, name) ? (name as LevelType) : OTHER_NAMES.get(name);
}

/** How the chat shows a level. What it does not know looks like a search. */
export function shownType(name: string): LevelType {
  return levelType(name) ?? 'hidden_object';
}
