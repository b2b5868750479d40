/** What players and content editors write about the minigames. */
import { all, anyone, changesOnly, hasOnly, isNew, signedIn, type Condition } from './conditions.ts';
import type { Access } from './index.ts';
import { has } from './roles.ts';

const isReadyOrDraft: Condition = ({ next }) => ['ready', 'draft'].includes(next?.['status'] as string);

const LONGEST_TEXTS = { cardId: 200, cardText: 2000, pack: 200, comment: 2000, timestamp: 30 };

const hasReportsTexts: Condition = ({ next }) =>
  Object.entries(LONGEST_TEXTS).every(([field, most]) => {
    const value = next?.[field];
    return typeof value === 'string' && value.length <= most;
  });

const RESOURCES = ['tourists', 'locals', 'businesses', 'officials'];

const hasReportsNumbers: Condition = ({ next }) => {
  const { turnCount, resources } = next ?? {};
  const isRun = (values: object) =>
    Object.keys(values).length === RESOURCES.length &&
    RESOURCES.every(name => typeof (values as Record<string, unknown>)[name] === 'number');
  return typeof turnCount === 'number' && (resources === null || (typeof resources === 'object' && isRun(resources!)));
};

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
