/*
 * Checks that values keep their types on the way through an address and that unparsable text stays
 * text.
 */
import { decodeQuery, encodeQuery } from './page-query';

describe('page query', () => {
  it('brings every value back as it was given', () => {
    const query = {
      a: false,
      b: null,
      c: 7,
      d: 'kst_1',
      e: 'false',
      f: '7',
      g: '007',
      h: { i: 'x', n: [1] },
      j: '',
      k: '"q"',
    };
    // The text '7' would read as a number, so it travels in quotes; '007' is no valid JSON and
    // travels bare.
    expect(decodeQuery(encodeQuery(query))).toEqual(query);
  });

  it('reads what others wrote', () => {
    expect(decodeQuery({ sceneId: 'kst_1', progNext: 'true', odd: '{broken}' })).toEqual({
      sceneId: 'kst_1',
      progNext: true,
      odd: '{broken}',
    });
  });
});
