/*
 * Opens the worksheet with and without a record, types and taps as an author would, and then looks
 * at both the screen and the record that was passed in. The record counts because the page writes
 * into that very object.
 */
import { expect, it } from 'vitest';
import { openScreen } from '../../../testing/screen';
import { BriefingPage, type BriefedScene } from './briefing-page';

async function aWorksheet(scene?: BriefedScene | string) {
  const screen = await openScreen(BriefingPage, { scene });
  const field = () => screen.all<HTMLTextAreaElement>('textarea')[0];
  const write = async (text: string) => {
    // Setting `value` from code fires no event, so the helper sends the input and the blur that a
    // browser would send for a person typing.
    field().value = text;
    field().dispatchEvent(new Event('input'));
    field().dispatchEvent(new Event('blur'));
    await screen.settle();
  };
  const beats = () => screen.all('.beat').map(beat => [beat.textContent!.trim(), beat.ariaPressed]);
  return { screen, field, write, beats };
}

it('plans a scene in its own record', async () => {
  const scene: BriefedScene = { c_o: '\n Rain$$$A knock ("Hello?") ', c_d: ' Ada trusts no one.\n' };
  const { screen, field, write, beats } = await aWorksheet(scene);
  // Entering the page trims the outer blanks only; the three dollar signs stay until the outline
  // is processed.
  expect(scene).toEqual({ c_o: 'Rain$$$A knock ("Hello?")', c_d: 'Ada trusts no one.' });

  await screen.tap('Process');
  await screen.tap('A knock Hello?');
  // The tick set just before must outlast the new outline, since the text `A knock` is still in
  // it, though its sentence is gone. Snow is new and starts unticked.
  await write('A knock\nSnow');
  expect(beats()).toEqual([
    ['A knock', 'true'],
    ['Snow', 'false'],
  ]);

  await screen.tap('Recap');
  await write('Nobody came.');
  await screen.tap('Dynamics');
  expect(field().value).toBe('Ada trusts no one.');
  expect(scene).toMatchObject({ c_r: 'Nobody came.', c_o: 'A knock\nSnow' });
});

// A string is no record, so the page falls back to an object of its own, as it does for undefined,
// and typing still yields a beat.
it.each([undefined, 'rain'])('begins empty at its address, whatever that says: %s', async scene => {
  const { field, write, beats } = await aWorksheet(scene);
  expect(field().value).toBe('');
  await write('Rain');
  expect(beats()).toEqual([['Rain', 'false']]);
});
