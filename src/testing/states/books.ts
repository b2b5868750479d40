/** A player with a shelf: one book begun, one at its end, one hardly opened. */
import type { State } from './index.ts';

const DAY_MS = 86_400_000;

const heard = {
  lakeback: { n: 2, pos: 7, t: Date.now() - DAY_MS },
  doors: { n: 3, pos: 0, fin: true, t: Date.now() - 9 * DAY_MS },
  leiselicht: { n: 1, pos: 4, t: Date.now() - 2 * DAY_MS },
};

export const books = {
  books: {
    email: 'mara@example.org',
    variables: { usr_name: 'Mara', audiobooks_listened: 8_400 },
    stored: {
      var_audiobooks_owned: () => JSON.stringify(Object.keys(heard)),
      var_audiobooks_progress: () => JSON.stringify(heard),
    },
  },
} satisfies Record<string, State>;
