/** The games of the stories, as makers look through them. A game joins with a row, and each of its types with one. */
import type { Injector } from '@angular/core';
import type { LevelType } from '../../minigames/frame/level-types';
import { TutorialMarks } from '../../minigames/frame/tutorial-mark';
import {
  type BrowserLevel,
  decryptLevels,
  flickerLevels,
  gridResetLevels,
  hiddenObjectLevels,
  lockOnLevels,
  MEMORY_LEVELS,
  MERGE_LEVELS,
  secondLookLevels,
  SEQUENCE_LEVELS,
  signalFlowLevels,
} from './test-levels';

export interface LevelBrowserLook {
  /** The type of level with which the game is opened. */
  ty: LevelType;
  label: string;
}

export interface LevelBrowserGame {
  id: string;
  name: string;
  icon: string;
  note: string;
  /** The first one is shown at first. */
  looks: readonly LevelBrowserLook[];
  testLevels: (injector: Injector) => Promise<readonly BrowserLevel[]>;
  /** The test levels are all that the game has. */
  fromBackend?: boolean;
  /** The test levels are shown by their difficulty. */
  difficulties?: boolean;
  /** It tells how a run ended. */
  reportsOutcome?: boolean;
  /** Lets the tutorial come again. */
  tutorial?: (injector: Injector) => Promise<void>;
  /** Further inputs of the game's page. */
  inputs?: Readonly<Record<string, unknown>>;
}

/** As in a story, and nothing is reported. */
const IN_A_WAIT = { debugPauseMode: true };
/** After a win the same level comes again. */
const AGAIN = { debugPauseMode: true, testMode: true };

const GAMES = {
  decrypt: {
    name: 'Decrypt',
    icon: 'terminal',
    note: 'Hacking and frequency',
    testLevels: decryptLevels,
    fromBackend: true,
  },
  'signal-flow': {
    name: 'Signal Flow',
    icon: 'wave-square',
    note: 'Intercept and broadcast',
    testLevels: signalFlowLevels,
    fromBackend: true,
  },
  'hidden-object': {
    name: 'Hidden Object',
    icon: 'camera',
    note: 'Find the objects in the picture',
    testLevels: hiddenObjectLevels,
    fromBackend: true,
  },
  memory: {
    name: 'Detective Memory',
    icon: 'clone',
    note: 'Memory, and Keepsakes for Blightmoor',
    testLevels: async () => MEMORY_LEVELS,
    tutorial: async injector => {
      const { MemoryService } = await import('../../minigames/memory/tutorials');
      await injector.get(MemoryService).resetAllData();
    },
    inputs: IN_A_WAIT,
  },
  sequence: {
    name: 'Sequence',
    icon: 'microphone-lines',
    note: 'Interrogation and chain, and Recall for Blightmoor and Sallowreach',
    testLevels: async () => SEQUENCE_LEVELS,
    tutorial: async injector => {
      const { SequenceService } = await import('../../minigames/sequence/tutorials');
      await injector.get(SequenceService).resetAllData();
    },
    inputs: IN_A_WAIT,
  },
  merge: {
    name: 'Detective Merge',
    icon: 'magnifying-glass',
    note: 'Merge',
    testLevels: async () => MERGE_LEVELS,
    inputs: IN_A_WAIT,
  },
  flicker: {
    name: 'Flicker',
    icon: 'bolt',
    note: 'Trace the symbol',
    testLevels: flickerLevels,
    difficulties: true,
    reportsOutcome: true,
    tutorial: injector => injector.get(TutorialMarks).reset('flicker'),
    inputs: IN_A_WAIT,
  },
  gridreset: {
    name: 'Grid Reset',
    icon: 'table-cells',
    note: 'Lights out, four looks',
    testLevels: gridResetLevels,
    reportsOutcome: true,
    tutorial: injector => injector.get(TutorialMarks).reset('gridreset'),
    inputs: IN_A_WAIT,
  },
  lockon: {
    name: 'Lock-On',
    icon: 'crosshairs',
    note: 'Timing, three looks',
    testLevels: lockOnLevels,
    reportsOutcome: true,
    tutorial: injector => injector.get(TutorialMarks).reset('lockon'),
    inputs: AGAIN,
  },
  secondlook: {
    name: 'Second Look',
    icon: 'image',
    note: 'Spot the difference on a photo',
    testLevels: secondLookLevels,
    reportsOutcome: true,
    inputs: AGAIN,
  },
} satisfies Record<string, Omit<LevelBrowserGame, 'id' | 'looks'>>;

/** The game that plays each type of level, and what its look is called there. */
const LOOKS = {
  hacking: ['decrypt', 'Hacking'],
  frequency: ['decrypt', 'Frequency'],
  intercept: ['signal-flow', 'Intercept'],
  broadcast: ['signal-flow', 'Broadcast'],
  hidden_object: ['hidden-object', 'Hidden Object'],
  memory: ['memory', 'Memory'],
  keepsakes: ['memory', 'Keepsakes (Blightmoor)'],
  interrogation: ['sequence', 'Interrogation'],
  chain: ['sequence', 'Chain'],
  recall: ['sequence', 'Recall (Blightmoor, Sallowreach)'],
  merge: ['merge', 'Merge'],
  flicker: ['flicker', 'Flicker'],
  reset_hack: ['gridreset', 'Hack'],
  reset_radio: ['gridreset', 'Radio'],
  reset_cam: ['gridreset', 'Camera'],
  reset_occult: ['gridreset', 'Occult'],
  lockon_hack: ['lockon', 'Breach'],
  lockon_safe: ['lockon', 'Safecracker'],
  lockon_occult: ['lockon', 'Séance'],
  secondlook: ['secondlook', 'Second Look'],
} satisfies Record<LevelType, readonly [game: keyof typeof GAMES, label: string]>;

export const LEVEL_GAMES: readonly LevelBrowserGame[] = Object.entries(GAMES).map(([id, game]) => ({
  id,
  ...game,
  looks: Object.entries(LOOKS).flatMap(([ty, [of, label]]) => (of === id ? { ty: ty as LevelType, label } : [])),
}));
