/** What screens say of a run and its partner. */
import type { Texts } from '../../localization/english';
import type { NudgeResult } from './calls';
import { CoopRun } from './run';
import type { CoopStatus } from './run-stories';

type Partnered = Pick<CoopRun, 'partner'> | null;

const MINUTE_MS = 60_000;

/**
 * The satisfies clause makes a status without a text, or a text key that does not exist, a compile
 * error.
 */
const STATUS_TEXTS = {
  open: 'coop_status_open',
  waiting: 'coop_status_waiting',
  playing: 'coop_status_playing',
  done: 'coop_status_done',
  left: 'coop_status_left',
  foreign: 'coop_status_foreign',
} satisfies Record<CoopStatus, keyof Texts>;

export function partnerNameOf(run: Partnered, texts: Texts): string {
  // With || rather than ??, the empty name of a partner who deleted the account also becomes the
  // general word.
  return run?.partner?.n || texts.coop_friend;
}

/** With the partner's name in its place. */
export function withPartner(text: string, run: Partnered, texts: Texts): string {
  // The name comes from a function because replaceAll would otherwise read signs such as $& in it
  // as patterns.
  return text.replaceAll('[name]', () => partnerNameOf(run, texts));
}

export function statusText(status: CoopStatus, run: Partnered, texts: Texts): string {
  return withPartner(texts[STATUS_TEXTS[status]], run, texts);
}

/** What came of a call to the partner. */
export function calledNote({ status, retryInMs }: NudgeResult, run: Partnered, texts: Texts): string {
  if (status === 'failed') return texts.coop_error_generic;
  // Rounds up and never says 0: 500,001 ms become 9 minutes, 0 ms become 1.
  const minutes = Math.max(1, Math.ceil(retryInMs / MINUTE_MS));
  const text = status === 'sent' ? texts.coop_nudge_sent : texts.coop_nudge_wait.replace('[n]', String(minutes));
  return withPartner(text, run, texts);
}
