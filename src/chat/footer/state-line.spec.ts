/*
 * Checks as a table which kind of state line follows from the chat state, the look and the two
 * flags.
 */
import { ChatState } from '../ahead';
import { Look } from '../look';
import { stateLineKind, StateLineKind } from './state-line';

// Each row gives the four arguments in order and then the expected kind, and the title prints them
// in that same order. Surveillance appears twice, as a written line turns "speaks" into "types".
it.each<[ChatState, Look, isWritten: boolean, asksToChoose: boolean, StateLineKind | null]>([
  ['typing', 'plain', false, false, 'types'],
  ['typing', 'hacking', false, false, 'types'],
  ['typing', 'surveillance', false, false, 'speaks'],
  ['typing', 'surveillance', true, false, 'types'],
  ['typing', 'transcript', false, false, 'speaks'],
  ['decision', 'plain', false, false, null],
  ['decision', 'transcript', false, true, 'choose'],
  // The hint belongs to a decision that has been answered meanwhile.
  ['waiting', 'plain', false, true, null],
  ['partner', 'themed', false, false, 'partner'],
])('%s in the %s look, written: %s, asks to choose: %s: %s', (state, look, isWritten, asksToChoose, kind) => {
  expect(stateLineKind(state, look, isWritten, asksToChoose)).toBe(kind);
});
