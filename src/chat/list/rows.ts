/** How a line is drawn: by whom it is said, and what stands in the middle of the list. */
import { isTold } from '../../engine/message-kinds';
import { ContactRef, LOG_CONTACT } from '../../engine/story-format';
import { Line } from '../lines';

export interface Rows {
  /** Said on the left or on the right, or a card or a log across the list. */
  speech: 'other' | 'own' | 'card' | 'log' | null;
  /** "time" stands off from what was said before. */
  note: 'time' | 'system' | null;
  narrator: boolean;
  gameOver: boolean;
}

/** What the narrator, the system and the end say is said by nobody. The player's own words stay theirs. */
export function rowsOf(line: Line): Rows {
  const { d, in: isIncoming, sys, tmp, nar, gmo, crd, cdi, c } = line;
  const isSaid = !isTold(line);
  let speech: Rows['speech'] = null;
  if (d || !isIncoming) speech = 'own';
  else if (isSaid && c?.i === LOG_CONTACT) speech = 'log';
  else if (isSaid && !crd) speech = 'other';
  // Some cards only serve other screens.
  else if (isSaid && cdi && !cdi.rol) speech = 'card';
  return { speech, note: tmp ? 'time' : sys ? 'system' : null, narrator: !d && !!nar, gameOver: !!gmo };
}

/** Whose name and picture stand beside the line. A redirected one is by who wrote it first. */
export function shownSpeaker({ frw, frwc, c }: Line): ContactRef | undefined {
  return frw ? frwc : c;
}
