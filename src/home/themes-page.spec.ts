import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VariasService } from '../shell/variables/varias';
import { Ask } from '../kit/ask';
import { testBackend } from '../testing/backend';
import { AssetsPage } from './assets-page';
import { PageComponent } from '../kit/page';
import { ThemePage } from './theme-page';
import { ThemesPage } from './themes-page';

/**
 * Fourteen colours, a length that setPalette accepts.
 */
const PALETTE = Array(14).fill('aabbcc').join('#');
const art = (src: string) => ({ src, pal: PALETTE });
const set = (i: string, ...pics: string[]) => ({ i, n: i.toUpperCase(), pics: pics.map(src => ({ src })) });

/**
 * The two packs belong to different story worlds. In "fog" contact a has a set without pictures
 * and b to h have one each; b is also in "moss".
 */
const DOCUMENTS = {
  'contexts/lkh': { ord: 1, t: 'Kestrine', thm: true },
  'contexts/shb': { ord: 2, t: 'Murmurwell', thm: true },
  'themes/themes2': {
    themes: [
      {
        i: 'fog',
        n: 'Fog Lamp',
        con: 'lkh',
        hrs: [art('ridge.jpg')],
        wps: [art('lake.jpg')],
        avs: [set('a'), ...['b', 'c', 'd', 'e', 'f', 'g', 'h'].map(id => set(id, `${id}.jpg`))],
      },
      { i: 'moss', n: 'Moss', con: 'shb', hrs: [art('garden.jpg')], wps: [], avs: [set('b', 'b_moss.jpg')] },
    ],
  },
};

/** Shows a page as a modal, in which `dismiss` tells how it closes. */
async function open<T>(
  page: Type<T>,
  inputs: Record<string, unknown> = {},
  documents: Record<string, object> = DOCUMENTS,
) {
  const backend = testBackend({ documents });
  TestBed.configureTestingModule({ providers: backend.providers });
  // The message counts as read at once, unless a test puts its own promise here.
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const fixture = TestBed.createComponent(page);
  // Set before the page is entered, so that the first load already sees them.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const element: HTMLElement = fixture.nativeElement;
  const dismiss = vi.fn();
  Object.assign(document.createElement('ion-modal'), { dismiss }).append(element);
  const settle = async () => {
    // What the screen has just been given may ask the backend for more.
    await fixture.whenStable();
    await backend.quiet();
    await fixture.whenStable();
  };
  const enter = async () => {
    // No Ionic outlet runs here, so its hook is called by hand; calling enter again is like coming
    // back to the page.
    (fixture.componentInstance as { ionViewWillEnter(): void }).ionViewWillEnter();
    await settle();
  };
  await enter();
  // A string is matched as a pattern too, so part of the label is enough. The aria label comes
  // before the text, and the first hit in document order is taken.
  const button = (name: string | RegExp) =>
    [...element.querySelectorAll('button')].find(({ ariaLabel, textContent }) =>
      (ariaLabel ?? textContent).trim().match(name),
    )!;
  const tap = async (name: string | RegExp) => {
    button(name).click();
    await settle();
  };
  const names = (selector: string) =>
    [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
  return { backend, dismiss, element, enter, fixture, names, settle, tap, tell };
}

describe('AssetsPage', () => {
  // The picture numbers run on across the packs: contact b has the first portrait in Fog Lamp and
  // the second in Moss. Taking a choice off closes with the type of the picker, "avatars", while a
  // chosen picture has the singular, "avatar".
  it.each([
    ['avatars', /Moss 2/, { type: 'avatar', asset: { themeId: 'moss', src: 'b_moss.jpg', contactId: 'b', name: 'B' } }],
    ['avatars', 'Default Profile Picture', { type: 'avatars', action: 'remove' }],
    ['wallpapers', 'Fog Lamp 1', { type: 'wallpaper', asset: { themeId: 'fog', ...art('lake.jpg') } }],
    ['wallpapers', 'No wallpaper', { type: 'wallpapers', action: 'remove' }],
    ['heros', 'Moss 2', { type: 'hero', asset: { themeId: 'moss', ...art('garden.jpg') } }],
    ['heros', 'Reset to Default', { type: 'heros', action: 'remove' }],
    ['heros', 'Close', undefined],
  ])('closes with what was chosen of the %s: %s', async (type, name, choice) => {
    const { dismiss, tap } = await open(AssetsPage, { type, contactId: 'b' });
    await tap(name);
    expect(dismiss).toHaveBeenCalledExactlyOnceWith(choice);
  });

  // Contact a has a set but no picture in it, the second row names no contact, and the third does
  // not even say what to choose.
  it.each([
    [{ type: 'avatars', contactId: 'a' }, 'No alternative pictures available for this character.'],
    [{ type: 'avatars' }, 'No alternative pictures available for this character.'],
    [{}, 'There is nothing to choose from yet. Come back a little later.'],
  ])('says so when there is nothing to choose: %s', async (inputs, text) => {
    const { element, names } = await open(AssetsPage, inputs);
    expect(names('blm-notice')).toEqual([text]);
    // The one button left shows that nothing is offered beside the notice.
    expect(element.querySelectorAll('button')).toHaveLength(1);
  });
});

describe('ThemesPage', () => {
  it('shows the packs of the current story world first, and follows the player to another one', async () => {
    const scrollToTop = vi.spyOn(PageComponent.prototype, 'scrollToTop').mockReturnValue();
    const { element, names, tap } = await open(ThemesPage);
    // Fog Lamp belongs to "lkh" and Moss to "shb"; the packs of the other world come later in the
    // list but are not left out.
    expect(names('h2')).toEqual(['Fog Lamp', 'Moss']);
    // The card takes the first six sets, a to f, and a has no picture, which leaves five.
    expect(element.querySelectorAll('app-theme-card:first-of-type .portraits > *')).toHaveLength(5);
    await tap('Murmurwell');
    expect(names('h2')).toEqual(['Moss', 'Fog Lamp']);
    expect(await TestBed.inject(VariasService).getVariable('current_themes_context')).toBe('shb');
    expect(scrollToTop).toHaveBeenCalledOnce();
  });

  it('changes between light and dark for good', async () => {
    const { element, tap } = await open(ThemesPage);
    const vars = TestBed.inject(VariasService);
    // Starts from a mode that follows the clock, to show that the tap replaces it and does not
    // just change the colours.
    await vars.keepHere('stt_darkmode', 'range');
    await tap(/Light Mode/);
    expect(await vars.getVariable('stt_darkmode')).toBe('never');
    expect(element.querySelector('.modes [aria-pressed=true]')!.textContent).toContain('Light Mode');
  });

  it('puts a pack on once, however often it is tapped, and closes over the picker', async () => {
    const { dismiss, element, settle, tap, tell } = await open(ThemesPage, { asModal: true });
    // Keeps the message open, so that putting the pack on is still under way when the second tap
    // comes.
    const read = Promise.withResolvers<void>();
    tell.mockReturnValue(read.promise);
    expect(element.querySelector('app-context-bar, .modes')).toBeNull();
    // Not awaited: the click itself happens at once, and the next one falls into the same run.
    void tap('Apply Theme: Moss');
    await tap('Apply Theme: Moss');
    expect(tell).toHaveBeenCalledOnce();
    // The page may close only after the message has been read.
    expect(dismiss).not.toHaveBeenCalled();
    read.resolve();
    await settle();
    expect(dismiss).toHaveBeenCalledExactlyOnceWith({ action: 'apply', themeId: 'moss' });
    // Moss has a single hero, so the random draw for its card can give no other.
    expect(await TestBed.inject(VariasService).getVariable('hero_kst')).toBe(`garden.jpg#${PALETTE}`);
  });

  it('tells that the packs cannot be read, and tries again', async () => {
    // First a backend that answers but holds no packs, then one that cannot be reached: each has
    // its own notice.
    const { backend, enter, names, tap } = await open(ThemesPage, {}, {});
    expect(names('blm-notice p')).toEqual(['There is nothing to choose from yet. Come back a little later.']);
    backend.cut();
    await enter();
    expect(names('blm-notice p')).toEqual(['The themes are lost in the fog. Check your connection and try again.']);
    // The packs arrive while the connection is still cut, so only the retry can bring them onto
    // the page.
    backend.ship(DOCUMENTS);
    backend.restore();
    await tap('Try again');
    expect(names('h2')).toEqual(['Fog Lamp', 'Moss']);
  });
});

it('shows what a pack holds, and the next one when that is asked for', async () => {
  const { fixture, names, settle } = await open(ThemePage, { themeId: 'fog' });
  // The name, then the counts of portraits, wallpapers and heroes. Fog Lamp has eight sets, but
  // the empty one of contact a does not count.
  expect(names('h1, h2 span')).toEqual(['Fog Lamp', '7', '1', '1']);
  // The page stays open and is not entered again; the new id alone has to bring the other pack.
  fixture.componentRef.setInput('themeId', 'moss');
  await settle();
  expect(names('h1, h2 span')).toEqual(['Moss', '1', '0', '1']);
});
