import { divisible } from './long-words';

it.each([
  ['EN', 'Lark-moor Octo-ber boat-house good-night Con-di-tions Neigh-bour'],
  ['DE', 'Daten-schutz Leucht-turm Ein-stel-lun-gen Geschich-ten'],
  ['ES', 'his-to-rias con-ver-sa-ción'],
  ['FR', 'para-mè-tres mes-sa-ges'],
  ['IT', 'impos-ta-zioni'],
])('divides long words between their syllables (%s)', (_, words) => {
  for (const word of words.split(' ')) expect(divisible(word.replaceAll('-', '')).replaceAll('\u00AD', '-')).toBe(word);
});
