/** What players and content editors write about the minigames. */
import {
  all,
  any,
  anyone,
  becomes,
  changesOnly,
  condition,
  hasOnly,
  isA,
  isNew,
  isText,
  signedIn,
} from './conditions.ts';
import type { Access } from './index.ts';
import { has } from './roles.ts';

const isReadyOrDraft = any(becomes('status', 'ready'), becomes('status', 'draft'));

const LONGEST_TEXTS = { cardId: 200, cardText: 2000, pack: 200, comment: 2000, timestamp: 30 };

const hasReportsTexts = all(...Object.entries(LONGEST_TEXTS).map(([field, most]) => isText(field, most, 0)));

const RESOURCES = ['tourists', 'locals', 'businesses', 'officials'];

const isRun = condition(
  ({ next }) => {
    const run = next?.['resources'];
    if (typeof run !== 'object' || run === null || Object.keys(run).length !== RESOURCES.length) return false;
    return RESOURCES.every(name => typeof (run as Record<string, unknown>)[name] === 'number');
  },
  ({ next }) => {
    const numbers = RESOURCES.map(name => `${next}.resources.${name} is number`);
    return [`${next}.resources.size() == ${RESOURCES.length}`, ...numbers].join(' && ');
  },
);

const hasReportsNumbers = all(isA('number', 'turnCount'), any(becomes('resources', null), isRun));

export const minigames: Access = {
  documents: {
    'hiddenObject/{scene}': { read: anyone, write: all(has('editor'), changesOnly('status'), isReadyOrDraft) },
    'halloweek/beta_reports/card_reports/{report}': {
      write: all(
        signedIn,
        isNew,
        hasOnly('cardId', 'cardText', 'pack', 'comment', 'turnCount', 'timestamp', 'resources'),
        hasReportsTexts,
        hasReportsNumbers,
      ),
    },
  },
  laidOver: { hiddenObject: ['status'] },
};
