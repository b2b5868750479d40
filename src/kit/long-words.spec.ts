import { divisible } from './long-words';

it.each([
  ['EN', 'Lark-moor Oc-to-ber boat-house good-night Con-di-tions Neigh-bour'],
  ['DE', 'Da-ten-schutz Leucht-turm Ein-stel-lun-gen Ge-schich-ten'],
  ['ES', 'his-to-rias con-ver-sa-ción'],
  ['FR', 'pa-ra-mè-tres mes-sa-ges'],
  ['IT', 'im-pos-ta-zioni'],
])('divides long words between their syllables (%s)', (_, words) => {
  for (const word of words.split(' ')) expect(divisible(word.replaceAll('-', '')).replaceAll('\u00AD', '-')).toBe(word);
});
