/** The games of the stories, as makers look through them. A game joins with a row. */
import type { Injector } from '@angular/core';
import type { LEVEL_TYPES } from '../../minigames/frame/level-types';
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
  ty: keyof typeof LEVEL_TYPES;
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

export const LEVEL_GAMES: readonly LevelBrowserGame[] = [
  {
    id: 'decrypt',
    name: 'Decrypt',
    icon: 'terminal',
    note: 'Hacking and frequency',
    looks: [
      { ty: 'hacking', label: 'Hacking' },
      { ty: 'frequency', label: 'Frequency' },
    ],
    testLevels: decryptLevels,
    fromBackend: true,
  },
  {
    id: 'signal-flow',
    name: 'Signal Flow',
    icon: 'wave-square',
    note: 'Intercept and broadcast',
    looks: [
      { ty: 'intercept', label: 'Intercept' },
      { ty: 'broadcast', label: 'Broadcast' },
    ],
    testLevels: signalFlowLevels,
    fromBackend: true,
  },
  {
    id: 'hidden-object',
    name: 'Hidden Object',
    icon: 'camera',
    note: 'Find the objects in the picture',
    looks: [{ ty: 'hidden_object', label: 'Hidden Object' }],
    testLevels: hiddenObjectLevels,
    fromBackend: true,
  },
  {
    id: 'memory',
    name: 'Detective Memory',
    icon: 'clone',
    note: 'Memory, and Keepsakes for Blightmoor',
    looks: [
      { ty: 'memory', label: 'Memory' },
      { ty: 'keepsakes', label: 'Keepsakes (Blightmoor)' },
    ],
    testLevels: async () => MEMORY_LEVELS,
    tutorial: async injector => {
      const { MemoryService } = await import('../../minigames/memory/tutorials');
      await injector.get(MemoryService).resetAllData();
    },
    inputs: IN_A_WAIT,
  },
  {
    id: 'sequence',
    name: 'Sequence',
    icon: 'microphone-lines',
    note: 'Interrogation and chain, and Recall for Blightmoor and Sallowreach',
    looks: [
      { ty: 'interrogation', label: 'Interrogation' },
      { ty: 'chain', label: 'Chain' },
      { ty: 'recall', label: 'Recall (Blightmoor, Sallowreach)' },
    ],
    testLevels: async () => SEQUENCE_LEVELS,
    tutorial: async injector => {
      const { SequenceService } = await import('../../minigames/sequence/tutorials');
      await injector.get(SequenceService).resetAllData();
    },
    inputs: IN_A_WAIT,
  },
  {
    id: 'merge',
    name: 'Detective Merge',
    icon: 'magnifying-glass',
    note: 'Merge',
    looks: [{ ty: 'merge', label: 'Merge' }],
    testLevels: async () => MERGE_LEVELS,
    inputs: IN_A_WAIT,
  },
  {
    id: 'flicker',
    name: 'Flicker',
    icon: 'bolt',
    note: 'Trace the symbol',
    looks: [{ ty: 'flicker', label: 'Flicker' }],
    testLevels: flickerLevels,
    difficulties: true,
    reportsOutcome: true,
    tutorial: injector => injector.get(TutorialMarks).reset('flicker'),
    inputs: IN_A_WAIT,
  },
  {
    id: 'gridreset',
    name: 'Grid Reset',
    icon: 'table-cells',
    note: 'Lights out, four looks',
    looks: [
      { ty: 'reset_hack', label: 'Hack' },
      { ty: 'reset_radio', label: 'Radio' },
      { ty: 'reset_cam', label: 'Camera' },
      { ty: 'reset_occult', label: 'Occult' },
    ],
    testLevels: gridResetLevels,
    reportsOutcome: true,
    tutorial: injector => injector.get(TutorialMarks).reset('gridreset'),
    inputs: IN_A_WAIT,
  },
  {
    id: 'lockon',
    name: 'Lock-On',
    icon: 'crosshairs',
    note: 'Timing, three looks',
    looks: [
      { ty: 'lockon_hack', label: 'Breach' },
      { ty: 'lockon_safe', label: 'Safecracker' },
      { ty: 'lockon_occult', label: 'Séance' },
    ],
    testLevels: lockOnLevels,
    reportsOutcome: true,
    tutorial: injector => injector.get(TutorialMarks).reset('lockon'),
    inputs: AGAIN,
  },
  {
    id: 'secondlook',
    name: 'Second Look',
    icon: 'image',
    note: 'Spot the difference on a photo',
    looks: [{ ty: 'secondlook', label: 'Second Look' }],
    testLevels: secondLookLevels,
    reportsOutcome: true,
    inputs: AGAIN,
  },
];
