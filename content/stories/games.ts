/** The games that can stand in a story's wait, and what their levels are made of. */
import { DIFFICULTIES } from '../../src/minigames/frame/level-id.ts';
import { levelType, type LevelType } from '../../src/minigames/frame/level-types.ts';
import { SYMBOLS } from '../../src/minigames/flicker/symbols.ts';
import { PHOTOS } from '../../src/minigames/second-look/photos.ts';
import { compileDecrypt } from '../levels/decrypt.ts';
import { compileHiddenObject } from '../levels/hidden-object.ts';
import { compileSignalFlow } from '../levels/signal-flow.ts';
import { ScriptError, type Place } from './script.ts';

interface Parameters {
  readonly words: readonly string[];
  /** Written with a whole number behind, or with two: "time40", "grid3x4". */
  readonly numbers: readonly string[];
}

/** Levels that are documents: the line names one. */
interface Stored {
  readonly levels: () => Readonly<Record<string, object>>;
}

const DECRYPT = { levels: () => compileDecrypt()['decrypt.json'] };
const SIGNAL_FLOW = { levels: () => compileSignalFlow()['signal-flow.json'] };
const RESET = { words: DIFFICULTIES, numbers: ['size', 'taps', 'moves', 'hints'] };
const LOCK_ON = { words: DIFFICULTIES, numbers: ['rings', 'misses'] };
const SEQUENCE = { words: [], numbers: ['grid', 'rounds', 'start', 'step', 'time', 'miss', 'tempo'] };
const MEMORY = {
  words: ['drinks', 'food', 'clues', 'research', 'forensics', 'investigation'],
  numbers: ['tier', 'time', 'grid', 'goal', 'pins', 'open', 'pool'],
};

const GAMES: Readonly<Record<LevelType, Parameters | Stored>> = {
  hacking: DECRYPT,
  frequency: DECRYPT,
  broadcast: SIGNAL_FLOW,
  intercept: SIGNAL_FLOW,
  hidden_object: { levels: () => compileHiddenObject()['hidden-object.json'] },
  reset_hack: RESET,
  reset_radio: RESET,
  reset_cam: RESET,
  reset_occult: RESET,
  lockon_hack: LOCK_ON,
  lockon_safe: LOCK_ON,
  lockon_occult: LOCK_ON,
  flicker: { words: [...DIFFICULTIES, 'blind', ...Object.keys(SYMBOLS)], numbers: ['time', 'pass', 'flashes'] },
  interrogation: SEQUENCE,
  chain: SEQUENCE,
  recall: SEQUENCE,
  memory: MEMORY,
  keepsakes: MEMORY,
  merge: { words: [], numbers: [] },
  secondlook: { words: [...DIFFICULTIES, ...Object.keys(PHOTOS)], numbers: ['flips', 'misses'] },
};

export interface Level {
  readonly id: string;
  readonly ty: string;
}

/** "reset_cam easy size4" in the wait before a line; the line's id makes the level's id its own. */
export function readGame(at: Place, value: string, scene: string, line: string): Level {
  const [ty, ...words] = value.split(' ');
  const type = levelType(ty);
  if (!type) throw new ScriptError(at, `there is no game "${ty}"`);
  const known = GAMES[type];
  if ('levels' in known) {
    const isThere = Object.keys(known.levels()).some(path => path.endsWith(`/${words[0]}`));
    if (!isThere || words.length > 1) throw new ScriptError(at, `"${ty}" has no level "${words.join(' ')}"`);
    return { id: words[0], ty };
  }
  const isKnown = (word: string) =>
    known.words.includes(word) || known.numbers.includes(word.replace(/\d+(x\d+)?$/, ''));
  const unknown = words.find(word => !isKnown(word));
  if (unknown) throw new ScriptError(at, `"${ty}" knows no "${unknown}"`);
  // The last word counts, and a scene or a line may be called "mirror", too.
  return { id: [scene, line, ty, ...words].join('_'), ty };
}
