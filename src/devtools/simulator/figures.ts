/** What a run through an episode has counted, and what that says of the episode. */
import type { Scene } from '../../engine/story-format';

export interface Counts {
  incoming: number;
  decisions: number;
  pauses: number;
  /** Of the whole episode; a decision counts as many messages as it has answers. */
  allMessages: number;
  allIncoming: number;
  allDecisions: number;
}

export const NOTHING: Counts = {
  incoming: 0,
  decisions: 0,
  pauses: 0,
  allMessages: 0,
  allIncoming: 0,
  allDecisions: 0,
};

export function countAll(scenes: readonly Scene[]): Counts {
  const messages = scenes.flatMap(scene => scene.messages);
  const decisions = messages.filter(({ d }) => d);
  const answers = decisions.reduce((sum, { p }) => sum + (Array.isArray(p) ? p.length : 0), 0);
  const allIncoming = messages.length - decisions.length;
  return { ...NOTHING, allMessages: allIncoming + answers, allIncoming, allDecisions: decisions.length };
}

export interface Figures {
  messagesPerDelay: number;
  incomingMessagesPerOutgoingMessage: number;
  percentageRead: number;
}

export function figuresOf({ incoming, decisions, pauses, allIncoming, allDecisions }: Counts): Figures {
  const toHundredths = (value: number) => Math.round(value * 100) / 100;
  // Of what an episode does not have, nothing was missed and nothing seen.
  const percentage = (seen: number, all: number) => (all ? Math.round((seen / all) * 100) : 0);
  const seen = decisions * percentage(decisions, allDecisions) + incoming * percentage(incoming, allIncoming);
  return {
    messagesPerDelay: toHundredths((decisions + incoming) / pauses),
    incomingMessagesPerOutgoingMessage: toHundredths(incoming / decisions),
    percentageRead: Math.round(seen / (decisions + incoming || 1)),
  };
}

/** Nothing for what cannot be told. */
export function shownRatio(ratio: number): string {
  if (Number.isNaN(ratio)) return '';
  return ratio < 10_000 ? String(ratio) : '∞';
}
