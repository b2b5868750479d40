/*
 * Checks how a pack turns into variable writes and how stored art is read back. Packs are built
 * through readPack, so the tests see only what it lets through. The chance function gives one
 * fixed number, so each draw can be worked out beforehand.
 */
import { clearLook, drawLook, readArt, readPack, ThemePack } from './looks';

const art = (src: string) => ({ src, pal: 'aa#bb' });
const contact = (i: string, ...pics: string[]) => ({ i, n: i, pics: pics.map(src => ({ src })) });

function aPack(parts: Partial<ThemePack>): ThemePack {
  return readPack({ i: 'fog', n: 'Fog', con: 'lkh', hrs: [art('pier'), art('ridge')], ...parts });
}

function variables(pack: ThemePack, chance: number): Record<string, unknown> {
  return Object.fromEntries(drawLook(pack, pack.hrs[0], () => chance).map(({ key, val }) => [key, val]));
}

describe('drawLook', () => {
  it('gives the contacts the wallpapers in turn, and a portrait to those who have one', () => {
    const pack = aPack({
      wps: [art('w0'), art('w1'), art('w2')],
      avs: [contact('a', 'a1', 'a2'), contact('b'), contact('c', 'c1'), contact('d'), contact('e')],
    });
    // With 0.99 each draw takes the last of its list. The first wallpaper is floor(0.99 * 3) = 2,
    // so a gets w2, b gets (2 + 1) % 3 = 0, and d is back at 2. Contacts without pictures get no
    // avatar key at all.
    expect(variables(pack, 0.99)).toEqual({
      ach_theme: true,
      hero_lkh: 'pier#aa#bb',
      hero_kst: 'pier#aa#bb',
      hero_shb: 'ridge#aa#bb',
      wp_a: 'w2#aa#bb',
      wp_b: 'w0#aa#bb',
      wp_c: 'w1#aa#bb',
      wp_d: 'w2#aa#bb',
      wp_e: 'w0#aa#bb',
      avatar_a: 'a2',
      avatar_c: 'c1',
    });
  });

  it('keeps portraits and wallpapers when the pack has no wallpaper, and shows its only hero everywhere', () => {
    const pack = aPack({ hrs: [art('pier')], avs: [contact('a', 'a1')] });
    expect(variables(pack, 0)).toEqual({
      ach_theme: true,
      hero_lkh: 'pier#aa#bb',
      hero_kst: 'pier#aa#bb',
      hero_shb: 'pier#aa#bb',
    });
  });
});

it('clears what any pack could have set, and nothing in the cloud', () => {
  // Contact b is in both packs, yet its keys may come out only once.
  const packs = [aPack({ avs: [contact('a'), contact('b')] }), aPack({ avs: [contact('b')] })];
  const writes = clearLook(packs);
  expect(writes.map(({ key }) => key)).toEqual([
    'wp_a',
    'avatar_a',
    'wp_b',
    'avatar_b',
    'hero_kst',
    'hero_lkh',
    'hero_shb',
  ]);
  expect(writes.every(({ val, noSync }) => val === undefined && noSync)).toBe(true);
});

// Only a missing choice reads as null; "#aa" still counts as art, with an empty file name.
it.each([
  ['lake.jpg#aa#bb', { src: 'lake.jpg', palette: ['aa', 'bb'] }],
  ['#aa', { src: '', palette: ['aa'] }],
  [1234, { src: '1234', palette: [] }],
  ['none', null],
  [null, null],
])('reads %s', (value, read) => {
  expect(readArt(value)).toEqual(read);
});
