/*
 * Runs the real service against a test backend whose theme document each test fills through
 * `start`. The tests follow the packs from reading and ordering, through the lists of assets, to
 * putting a look on and taking it off again. Results are read back from the stored variables and
 * the theme service, while the message to the player is replaced by a spy.
 */
import { TestBed } from '@angular/core/testing';
import { VariasService } from '../shell/variables/varias';
import { Ask } from '../kit/ask';
import { testBackend } from '../testing/backend';
import { CustomizeService } from './customize';
import { ThemeService } from './theme';

/**
 * Fourteen different colours, from '000010' to '000023', so that a lost or swapped entry shows.
 */
const PALETTE = Array.from({ length: 14 }, (_, index) => `0000${10 + index}`);
/**
 * Joins the colours with '#', the form that `putOn` splits again.
 */
const art = (src: string) => ({ src, pal: PALETTE.join('#') });
/**
 * `parts` is spread last, so a test can replace the default hero by passing its own `hrs`.
 */
const pack = (i: string, con: string, parts = {}) => ({ i, n: `Pack ${i}`, con, hrs: [art(`${i}.jpg`)], ...parts });
const tobin = (...pics: string[]) => ({ i: 'tobin', n: 'Tobin', pics: pics.map(src => ({ src })) });

/**
 * Providers must be set before the first inject. Without packs the document is missing altogether,
 * which is not the same as a document with an empty list.
 */
function start(...themes: object[]) {
  const backend = testBackend({ documents: themes.length ? { 'themes/themes2': { themes } } : {} });
  TestBed.configureTestingModule({ providers: backend.providers });
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  return { backend, customize: TestBed.inject(CustomizeService), tell };
}

const ids = (list: readonly { i: string }[]) => list.map(({ i }) => i);

describe('CustomizeService', () => {
  it('puts the packs of a story world first, and keeps each pack once', async () => {
    // Pack '2' comes twice. The first one wins, so it belongs to 'x' and moves to the front below;
    // had the second won, it would count under 'a'.
    const { customize } = start(pack('1', 'a'), pack('2', 'x'), pack('3', 'b'), pack('2', 'a'), pack('4', 'x'));
    // No pack has null as its world, so the catalogue order stands.
    expect(ids(await customize.getThemes(null))).toEqual(['1', '2', '3', '4']);
    expect(ids(await customize.getThemes('x'))).toEqual(['2', '4', '1', '3']);
    // The list is sorted in place, so a second call works on sorted packs and must leave them as
    // they are.
    expect(ids(await customize.getThemes('x'))).toEqual(['2', '4', '1', '3']);
  });

  it('offers what can be put on, by contact and by pack', async () => {
    const { customize } = start(
      pack('1', 'a', { avs: [tobin('tobin_1.jpg', 'tobin_2.jpg')], wps: [art('w.jpg')] }),
      pack('2', 'a', { hrs: [{ src: 'colourless.jpg' }], avs: [tobin('tobin_3.jpg')] }),
    );
    // Portraits need no palette, and they are gathered across packs in pack order.
    expect((await customize.getAvatars('tobin')).map(({ src }) => src)).toEqual([
      'tobin_1.jpg',
      'tobin_2.jpg',
      'tobin_3.jpg',
    ]);
    expect(await customize.getAvatars('ilka')).toEqual([]);
    expect(await customize.getAvatarsByTheme('2')).toEqual([
      { themeId: '2', src: 'tobin_3.jpg', contactId: 'tobin', name: 'Tobin' },
    ]);
    expect(await customize.getWallpapersByTheme('1')).toEqual([{ themeId: '1', ...art('w.jpg') }]);
    // The hero of pack '2' has no palette and is missing from the list.
    expect(await customize.getHeros()).toEqual([{ themeId: '1', ...art('1.jpg') }]);
  });

  it('asks again as long as there is nothing, and tells of a failure', async () => {
    const { backend, customize } = start();
    // This empty answer is also remembered by the service, so the later read has to clear it for
    // the hero to appear.
    expect(await customize.getHeros()).toEqual([]);
    backend.cut();
    await expect(customize.getHeros()).rejects.toThrow();
    backend.ship({ 'themes/themes2': { themes: [pack('1', 'a')] } });
    backend.restore();
    // Retried until the restored backend delivers; each failed attempt leaves the service ready to
    // read again.
    await vi.waitFor(async () => expect(await customize.getHeros()).toHaveLength(1));
  });

  it('puts a pack on, with the same hero for the run of the app', async () => {
    // `$&` in a replacement string would insert the matched text, so this name shows that it
    // reaches the message unaltered. Four heroes give the draw something to vary.
    const { customize, tell } = start(pack('$&', 'a', { hrs: ['a', 'b', 'c', 'd'].map(art), avs: [tobin('t')] }));
    const vars = TestBed.inject(VariasService);
    await customize.applyTheme('$&');
    const hero = await vars.getVariable('hero_kst');
    // A hero drawn anew on each call could differ from the one noted before the loop.
    for (let time = 0; time < 5; time++) await customize.applyTheme('$&');
    expect(await vars.getVariable('hero_lkh')).toBe(hero);
    expect(await vars.getVariable('hero_shb')).not.toBe(hero);
    expect(TestBed.inject(ThemeService).customPalette).toEqual(PALETTE);
    expect(tell.mock.lastCall![0].message).toContain("'Pack $&'");

    await customize.resetThemes();
    expect(await vars.getVariable('hero_kst')).toBeNull();
    expect(TestBed.inject(ThemeService)).toMatchObject({ customPalette: [], feedPageNeedsRefresh: true });
  });

  // The two calls stop at different points: pack '1' is found but has no usable hero, while
  // 'unknown' is not found at all. Neither may write a variable or open a message.
  it('changes nothing and says nothing where there is no hero to show', async () => {
    const { customize, tell } = start(pack('1', 'a', { hrs: [{ src: 'colourless.jpg' }] }));
    await customize.applyTheme('1');
    await customize.applyTheme('unknown');
    expect(await TestBed.inject(VariasService).getVariable('ach_theme')).toBeNull();
    expect(tell).not.toHaveBeenCalled();
  });
});
