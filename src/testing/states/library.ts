/** A reader in the middle of several stories. */
import type { State } from './index.ts';

const HOUR_MS = 3_600_000;

/** An episode as the phone keeps it. */
const storyboard = (id: string, completed: number, scenes: number, hoursAgo: number) => () =>
  JSON.stringify({
    info: { i: id, n: id, completed: completed === scenes },
    scenes: Array.from({ length: scenes }, (_, at) => ({ i: `${id}_${at}`, stb: id, completed: at < completed })),
    touched: Date.now() - hoursAgo * HOUR_MS,
  });

/**
 * `sys_played_kst` is fixed when this module loads, while the functions in `stored` take the time
 * of their call.
 */
export const library = {
  reader: {
    variables: {
      usr_name: 'Mara',
      sys_prog_kst: 700,
      sys_played_kst: Date.now() - HOUR_MS,
      spinoff_drfgl_lastUsed: 'glz2',
    },
    stored: {
      // Each id listed here needs its `stb_` entry below. "glz1" has four of four scenes and so
      // counts as completed; "glz2", with one of three, was touched last.
      stbReg: () => JSON.stringify(['hu1', 'glz1', 'glz2'].map(i => ({ i, n: i, started: true }))),
      stb_hu1: storyboard('hu1', 2, 4, 5),
      stb_glz1: storyboard('glz1', 4, 4, 30),
      stb_glz2: storyboard('glz2', 1, 3, 3),
    },
  },
} satisfies Record<string, State>;
