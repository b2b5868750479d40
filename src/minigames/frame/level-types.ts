/**
 * Every type of level that stories know: which game it opens, in which look, and how the chat shows it.
 *
 * A game joins with the `page` of its rows. Without a page a type is known, but cannot be played yet.
 */
import type { Injector, Type } from '@angular/core';
import type { TextKey } from '../../localization/english';
import type { MinigamePage } from './minigame-page';

export interface LevelType {
  /** How the chat draws the wait; several types may share one. */
  skin: string;
  title: TextKey;
  page?: () => Promise<Type<MinigamePage>>;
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
} satisfies Partial<LevelType>;

const hiddenObject = {
  page: () => import('../hidden-object/game-page').then(m => m.HiddenObjectGamePage),
  hasLevel: async (injector: Injector, id: string) => {
    const { HiddenObjectScenesService } = await import('../hidden-object/scenes');
    return injector.get(HiddenObjectScenesService).canPlay(id);
  },
} satisfies Partial<LevelType>;

const merge = () => import('../merge/game-page').then(m => m.MergeGamePage);

const memory = () => import('../memory/game-page').then(m => m.MemoryGamePage);

const sequence = () => import('../sequence/game-page').then(m => m.SequenceGamePage);

const secondLook = {
  page: () => import('../second-look/game-page').then(m => m.SecondLookGamePage),
  hasLevel: async (_: Injector, id: string) => (await import('../second-look/pictures')).hasPhoto(id),
} satisfies Partial<LevelType>;

const decrypt = {
  page: () => import('../decrypt/game-page').then(m => m.DecryptGamePage),
  hasLevel: async (injector: Injector, id: string) => {
    const { DecryptLevelsService } = await import('../decrypt/levels');
    return !!(await injector.get(DecryptLevelsService).find(id));
  },
} satisfies Partial<LevelType>;

const DECRYPT = { skin: 'hacking', title: 'chat_skip_game_hacking', theme: 'hack', ...decrypt } satisfies LevelType;
const HIDDEN_OBJECT = {
  skin: 'hidden_object',
  title: 'chat_skip_game_hidden',
  levelInput: 'modalSceneId',
  ...hiddenObject,
} satisfies LevelType;
const MERGE = { skin: 'merge', title: 'chat_skip_game_merge', page: merge } satisfies LevelType;
const BROADCAST = {
  skin: 'broadcast',
  title: 'chat_skip_game_broadcast',
  theme: 'radio',
  ...signalFlow,
} satisfies LevelType;

export const LEVEL_TYPES = {
  hacking: DECRYPT,
  decode: DECRYPT,
  frequency: { skin: 'frequency', title: 'chat_skip_game_frequency', theme: 'radio', ...decrypt },

  hidden_object: HIDDEN_OBJECT,

  merge: MERGE,
  detective: MERGE,
  investigation: MERGE,
  detective_board: MERGE,

  memory: { skin: 'memory', title: 'chat_skip_game_memory', page: memory, theme: 'memory' },
  keepsakes: { skin: 'keepsakes', title: 'chat_skip_game_keepsakes', page: memory, theme: 'keepsakes' },

  interrogation: {
    skin: 'interrogation',
    title: 'chat_skip_game_interrogation',
    page: sequence,
    theme: 'interrogation',
  },
  chain: { skin: 'chain', title: 'chat_skip_game_chain', page: sequence, theme: 'chain' },
  recall: { skin: 'recall', title: 'chat_skip_game_recall', page: sequence, theme: 'recall' },

  flicker: { skin: 'flicker', title: 'chat_skip_game_flicker', page: flicker },

  reset_hack: { skin: 'reset_hack', title: 'chat_skip_game_reset_hack', page: gridReset, theme: 'hack' },
  reset_radio: { skin: 'reset_radio', title: 'chat_skip_game_reset_radio', page: gridReset, theme: 'radio' },
  reset_cam: { skin: 'reset_cam', title: 'chat_skip_game_reset_cam', page: gridReset, theme: 'cam' },
  reset_occult: { skin: 'reset_occult', title: 'chat_skip_game_reset_occult', page: gridReset, theme: 'occult' },

  lockon_hack: { skin: 'lockon_hack', title: 'chat_skip_game_lockon_hack', page: lockOn, theme: 'hack' },
  lockon_safe: { skin: 'lockon_safe', title: 'chat_skip_game_lockon_safe', page: lockOn, theme: 'safe' },
  lockon_occult: { skin: 'lockon_occult', title: 'chat_skip_game_lockon_occult', page: lockOn, theme: 'occult' },

  secondlook: { skin: 'secondlook', title: 'chat_skip_game_secondlook', ...secondLook },

  broadcast: BROADCAST,
  signal_flow: BROADCAST,
  'signal-flow': BROADCAST,
  signalflow: BROADCAST,
  intercept: { skin: 'intercept', title: 'chat_skip_game_intercept', theme: 'hack', ...signalFlow },
} satisfies Record<string, LevelType>;

/** Nothing for a type that no game has. */
export function levelType(type: string): LevelType | undefined {
  return Object.hasOwn(LEVEL_TYPES, type) ? LEVEL_TYPES[type as keyof typeof LEVEL_TYPES] : undefined;
}

/** What the chat shows of a type that it does not know, too. */
export function levelLook(type: string): Pick<LevelType, 'skin' | 'title'> {
  return levelType(type) ?? HIDDEN_OBJECT;
}
