/**
 * The list of all levels that stories play in their waits, for those who test them. First come the levels that scenes
 * carry, then those planned for chapters and series to come, until each story has its number.
 */
import type { MinigameLevelEntry } from '../../src/devtools/levels/story-levels.ts';
import { SYMBOL_TIERS } from '../../src/minigames/flicker/symbols.ts';
import { DIFFICULTIES } from '../../src/minigames/frame/level-id.ts';
import { PHOTOS } from '../../src/minigames/second-look/photos.ts';
import type { Documents } from '../compile.ts';
import type { Scene } from '../stories/beats.ts';
import { readGame, type Level } from '../stories/games.ts';

/** `planned` begins the names of the scenes to come. */
const STORIES = [
  { id: 'kst', story: 'Kestrine', planned: 'kst3' },
  { id: 'ha4', story: 'Sallowreach', planned: 'ha4' },
  { id: 'hu1', story: 'Pellingham', planned: 'hu2' },
  { id: 'ha3', story: 'Fennick', planned: 'ha3' },
  { id: 'ha1', story: 'Mirefall', planned: 'ha1' },
  { id: 'ha2', story: 'Blightmoor', planned: 'ha2' },
];
/** So many scenes has a chapter that is planned, and the later ones are harder. */
const PLANNED_SCENES = 24;

/** How many levels of a type each story has, in the order of the stories. */
const NUMBERS: Readonly<Record<string, readonly number[]>> = {
  flicker: [12, 18, 13, 15, 18, 15],
  hacking: [18, 0, 15, 10, 0, 0],
  hidden_object: [9, 0, 0, 6, 3, 0],
  intercept: [18, 10, 10, 8, 8, 0],
  interrogation: [5, 0, 3, 0, 0, 0],
  keepsakes: [2, 0, 0, 0, 0, 11],
  lockon_occult: [1, 7, 0, 0, 7, 5],
  memory: [8, 0, 6, 3, 0, 0],
  merge: [1, 0, 0, 0, 0, 0],
  recall: [2, 22, 0, 0, 0, 13],
  reset_cam: [8, 16, 24, 14, 16, 0],
  reset_occult: [1, 9, 0, 4, 8, 4],
  reset_radio: [5, 0, 0, 0, 0, 0],
  secondlook: [12, 10, 12, 10, 9, 5],
};

/** Where the levels lie that are documents. */
const COLLECTIONS: Readonly<Record<string, string>> = {
  hacking: 'decrypt/',
  hidden_object: 'hiddenObject/',
  intercept: 'signal-flow/',
};

const SEQUENCES = [
  'grid3x3 rounds3 start2 time90 miss3',
  'grid3x3 rounds4 start3 time75 miss2',
  'grid3x4 rounds4 start3 time75 miss2',
  'grid3x4 rounds5 start3 time75 miss2',
  'grid4x4 rounds5 start4 time75 miss1',
];
const BOARDS = [
  'grid4x4 time100 goal4 pins3 pool8',
  'grid4x5 time100 goal5 pins4 pool8',
  'grid4x5 time90 goal6 pins4 pool9',
  'grid5x5 time90 goal6 pins4 pool10',
  'grid5x6 time90 goal7 pins5 pool10',
];
const { simple, medium, detailed } = SYMBOL_TIERS;
const SYMBOLS = [simple, simple, medium, medium, detailed];

/** How a planned level is set: `step` is its place among the difficulties, and `turn` brings variety. */
const SETTINGS: Readonly<Record<string, (step: number, turn: number) => string>> = {
  flicker: (step, turn) => `${inTurn(SYMBOLS[step], turn)} ${DIFFICULTIES[step]}`,
  interrogation: step => SEQUENCES[step],
  keepsakes: step => BOARDS[step],
  lockon_occult: step => DIFFICULTIES[step],
  memory: (step, turn) => `${inTurn(['clues research', 'food drinks', 'clues forensics'], turn)} ${BOARDS[step]}`,
  recall: step => SEQUENCES[step],
  reset_cam: step => DIFFICULTIES[step],
  reset_occult: step => DIFFICULTIES[step],
  reset_radio: step => DIFFICULTIES[step],
  secondlook: (step, turn) => `${inTurn(Object.keys(PHOTOS), turn)} ${DIFFICULTIES[step]}`,
};

/** `documents` are all that the game ships, by their path. */
export function levelIndex(documents: Documents): MinigameLevelEntry[] {
  const carried = levelsOfScenes(documents);
  return Object.entries(NUMBERS).flatMap(([ty, numbers]) => {
    const written = STORIES.map(({ story }, n) =>
      carried.filter(level => level.ty === ty && level.story === story).slice(0, numbers[n]),
    );
    const taken = new Set(written.flat().map(({ id }) => id));
    const free = Object.keys(documents)
      .filter(path => path.startsWith(COLLECTIONS[ty]))
      .map(path => path.split('/')[1])
      .filter(id => !taken.has(id));
    let turn = 0;
    return STORIES.flatMap(({ story, planned }, n) => {
      const missing = numbers[n] - written[n].length;
      const further = Array.from({ length: missing }, (_, nth): MinigameLevelEntry => {
        const scene = `${planned}_${1 + Math.floor((nth * PLANNED_SCENES) / missing)}`;
        const step = Math.floor((nth * DIFFICULTIES.length) / missing);
        const setting = SETTINGS[ty]?.(step, turn++) ?? free.shift();
        const { id } = readGame({ file: 'planned levels', line: nth + 1 }, `${ty} ${setting}`, scene, `${nth + 1}`);
        return { ty, id, story, scene };
      });
      return [...written[n], ...further];
    });
  });
}

/** Each level once, though several scenes may play it, and each in several languages. */
function levelsOfScenes(documents: Documents): MinigameLevelEntry[] {
  const found = new Map<string, MinigameLevelEntry>();
  for (const [path, document] of Object.entries(documents)) {
    const [, owner] = /^(?:cugc\/echoes\/echoes|episodes)\/(\w+)\//.exec(path) ?? [];
    const story = STORIES.find(({ id }) => id === owner)?.story;
    const { info, messages } = document as Partial<Scene>;
    if (!story || !info || !messages) continue;
    for (const { id, ty } of messages.flatMap(({ mngLev }) => (mngLev ?? []) as Level[])) {
      found.set(`${ty} ${id}`, { ty, id, story, scene: info.i as string });
    }
  }
  return [...found.values()];
}

function inTurn<T>(things: readonly T[], turn: number): T {
  return things[turn % things.length];
}
