/*
 * Fixes how an outline is cut into beats, first with no earlier beats and then with some whose
 * ticks may carry over.
 */
import { expect, it } from 'vitest';
import { beatsOf, withLineBreaks } from './beats';

const beat = (t: string, s = '', a = false) => ({ t, s, a });

// In the row with two sentences, the split at ` ("` gives three parts; the third, `Me.")`, is
// dropped, and the rest of the second stays in `s`.
it.each([
  ['Rain\n  \nA knock', [beat('Rain'), beat('A knock')]],
  ['Rain$$$A knock', [beat('Rain'), beat('A knock')]],
  ['  She opens ("Who is there?")', [beat('  She opens', 'Who is there?')]],
  ['She opens ("Who?") and waits ("Me.")', [beat('She opens', 'Who? and waits')]],
  ['She opens ("Who is there?', [beat('She opens ("Who is there?')]],
  ['', []],
])('reads the beats of %j', (outline, beats) => {
  expect(beatsOf(withLineBreaks(outline), [])).toEqual(beats);
});

it('keeps the ticks of all beats that are still called so', () => {
  // The lookup takes the first earlier beat with the same text. For Night that is the unticked
  // one, so both new Nights come out unticked.
  const before = [beat('Rain', '', true), beat('A knock', '', true), beat('Night'), beat('Night', '', true)];
  expect(beatsOf('A knock ("Hello?")\nNight\nNight\nSnow\nRain', before)).toEqual([
    beat('A knock', 'Hello?', true),
    beat('Night'),
    beat('Night'),
    beat('Snow'),
    beat('Rain', '', true),
  ]);
});
