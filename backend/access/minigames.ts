/** What players and content editors write about the minigames. */
import { LETTERS } from '../limits.ts';
import { all, any, anyone, becomes, changesOnly, isNew, signedIn } from './conditions.ts';
import { holds, number, orNull, record, text } from './fields.ts';
import type { Access } from './index.ts';
import { has } from './roles.ts';

/**
 * `changesOnly('status')` stands beside this in the table, so an editor's write can set one of
 * these two states and touch nothing else of the scene.
 */
const isReadyOrDraft = any(becomes('status', 'ready'), becomes('status', 'draft'));

const mark = text(LETTERS.mark);

/** How the game stood. */
const resources = record('Resources', { tourists: number, locals: number, businesses: number, officials: number });

/**
 * A report may lack any of these fields but add no other; `resources` may also be null, which
 * plain `record` would refuse.
 */
const isReport = holds({
  ...{ cardId: mark, pack: mark, cardText: text(LETTERS.description), comment: text(LETTERS.report) },
  ...{ timestamp: mark, turnCount: number, resources: orNull(resources) },
});

/**
 * Card reports have no `read`, so `allows` falls back to false and nobody reads them through this
 * table.
 */
export const minigames: Access = {
  documents: {
    'hiddenObject/{scene}': { read: anyone, write: all(has('editor'), changesOnly('status'), isReadyOrDraft) },
    'halloweek/beta_reports/card_reports/{report}': {
      write: all(signedIn, isNew, isReport),
    },
  },
  laidOver: { hiddenObject: ['status'] },
};
