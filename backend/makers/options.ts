/** What each command can be told beside its words: `--refuse`. */
import type { ParseArgsOptionsConfig } from 'node:util';

const flag = { type: 'boolean' } as const;
const text = { type: 'string' } as const;
/** Behind which a long list goes on. */
const after = text;

export const OPTIONS = {
  comments: { after, refuse: flag },
  entries: { after, problem: text, fine: flag, winner: flag },
  letters: { after, tickets: text, nutrition: text },
  reports: { after, remove: flag, fine: flag },
  roles: { take: flag },
} satisfies Record<string, ParseArgsOptionsConfig>;
