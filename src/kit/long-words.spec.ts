/*
 * Checks where words are divided, with visible hyphens standing for the soft ones, and which parts
 * of a text stay whole.
 */
import { divisible, withoutBrokenWords } from './long-words';

it.each([
  ['EN', 'Lark-moor Oc-to-ber boat-house good-night Con-di-tions Neigh-bour'],
  ['DE', 'Da-ten-schutz Leucht-turm Ein-stel-lun-gen Ge-schich-ten'],
  ['ES', 'his-to-rias con-ver-sa-ción'],
  ['FR', 'pa-ra-mè-tres mes-sa-ges'],
  ['IT', 'im-pos-ta-zioni'],
])('divides long words between their syllables (%s)', (_, words) => {
  // In "boathouse" the t stays with "boat": by the sound "th" alone it would become "boa-thouse".
  for (const word of words.split(' ')) expect(divisible(word.replaceAll('-', '')).replaceAll('\u00AD', '-')).toBe(word);
});

it('leaves addresses whole, which would not lead there with a hyphen', () => {
  // Two tops make two lines of every range, so each long word counts as broken and addresses are
  // spared by their form alone.
  const lines = [0, 20].map(top => ({ top, width: 9 }));
  Range.prototype.getClientRects = () => lines as unknown as DOMRectList;
  const text = new Text('Questions/answers: https://larkmoor.example/questions, ottilie@larkmoor.example');
  document.createElement('p').append(text);
  expect(withoutBrokenWords(text).replaceAll('\u00AD', '-')).toBe(
    'Ques-tions/ans-wers: https://larkmoor.example/questions, ottilie@larkmoor.example',
  );
});
