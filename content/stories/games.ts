/** The games that can stand in a story's wait, and what their levels are made of. */
import { DIFFICULTIES } from '../../src/minigames/frame/level-id.ts';
import { LEVEL_TYPES } from '../../src/minigames/frame/level-types.ts';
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

const SEQUENCE = { words: [], numbers: ['grid', 'rounds', 'start', 'step', 'time', 'miss', 'tempo'] };
const MEMORY = {
  words: ['drinks', 'food', 'clues', 'research', 'forensics', 'investigation'],
  numbers: ['tier', 'time', 'grid', 'goal', 'pins', 'open', 'pool'],
};

/** By the beginning of a level's type. A game joins when it can be played. */
const GAMES: Readonly<Record<string, Parameters>> = {
  reset_: { words: DIFFICULTIES, numbers: ['size', 'taps', 'moves', 'hints'] },
  lockon_: { words: DIFFICULTIES, numbers: ['rings', 'misses'] },
  flicker: { words: [...DIFFICULTIES, 'blind', ...Object.keys(SYMBOLS)], numbers: ['time', 'pass', 'flashes'] },
  interrogation: SEQUENCE,
  chain: SEQUENCE,
  recall: SEQUENCE,
  memory: MEMORY,
  keepsakes: MEMORY,
  merge: { words: [], numbers: [] },
  secondlook: { words: [...DIFFICULTIES, ...Object.keys(PHOTOS)], numbers: ['flips', 'misses'] },
};

/** Levels that are documents: the line names one. */
const WITH_DOCUMENTS: Readonly<Record<string, () => Record<string, object>>> = {
  hacking: () => compileDecrypt()['decrypt.json'],
  decode: () => compileDecrypt()['decrypt.json'],
  frequency: () => compileDecrypt()['decrypt.json'],
  hidden_object: () => compileHiddenObject()['hidden-object.json'],
  broadcast: () => compileSignalFlow()['signal-flow.json'],
  intercept: () => compileSignalFlow()['signal-flow.json'],
};

export interface Level {
  readonly id: string;
  readonly ty: string;
}

/** "reset_cam easy size4" in the wait before a line; the line's id makes the level's id its own. */
export function readGame(at: Place, value: string, scene: string, line: string): Level {
  const [ty, ...words] = value.split(' ');
  if (Object.hasOwn(WITH_DOCUMENTS, ty)) {
    const isThere = Object.keys(WITH_DOCUMENTS[ty]()).some(path => path.endsWith(`/${words[0]}`));
    if (!isThere || words.length > 1) throw new ScriptError(at, `"${ty}" has no level "${words.join(' ')}"`);
    return { id: words[0], ty };
  }
  const game = Object.keys(GAMES).find(name => ty.startsWith(name));
  if (!game || !(ty in LEVEL_TYPES)) throw new ScriptError(at, `there is no game "${ty}"`);
  const known = GAMES[game];
  const isKnown = (word: string) =>
    known.words.includes(word) || known.numbers.includes(word.replace(/\d+(x\d+)?$/, ''));
  const unknown = words.find(word => !isKnown(word));
  if (unknown) throw new ScriptError(at, `"${ty}" knows no "${unknown}"`);
  // The last word counts, and a scene or a line may be called "mirror", too.
  return { id: [scene, line, ty, ...words].join('_'), ty };
}
