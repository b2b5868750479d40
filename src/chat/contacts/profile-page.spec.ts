/*
 * Runs the profile page against a test backend and checks what a player would see, and the
 * variables and links the page leaves behind. `profile` lays out a header and entries under
 * document paths, and `open` stores the progress, creates the page and hands back readers and
 * actions bound to it. The actions that touch the page wait until it has settled, so a test can
 * check the screen right after them. Readers query the DOM afresh at each call.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { ContactRef } from '../../engine/story-format';
import { VariasService } from '../../shell/variables/varias';
import { CustomizeService } from '../../home/customize';
import { AssetChoice } from '../../home/looks';
import { KeyValueStore } from '../../platform/key-value-store';
import { IabService } from '../../shell/iab';
import { DocumentsByPath, testBackend } from '../../testing/backend';
import { ContactProfilePage } from './profile-page';

const ILKA = { i: 'ilka', n: 'Ilka', im: 'ilka.jpg' };

// With the progress at 12, the entry at 13 is left out. The second lake is dropped because its
// `pic` is already shown, though its caption differs. That leaves two quotes and one picture,
// three of the five that `infc` announces, so the page still counts as growing.
it('tells what the story has reached, the latest first', async () => {
  const { quotes, pictures, text } = await open({
    documents: profile({ infc: 5 }, [
      { prog: 5, t: 'early' },
      { prog: 12, t: 'now', lnk: 'https://ilka.example' },
      { prog: 12, t: 'A lake', pic: 'lake' },
      { prog: 11, t: 'The same lake', pic: 'lake' },
      { prog: 13, t: 'later' },
    ]),
    progress: 12,
  });
  expect(quotes()).toEqual(['now', 'early']);
  expect(pictures()).toEqual(['A lake']);
  expect(text()).toContain('The further the story goes');
});

// The first reading stops at nine pictures, and the tenth only sets `hasMoreInfos`. The second
// reading finds all ten again, skips the nine that are shown and adds the last one.
it('offers the rest in steps', async () => {
  const pics = Array.from({ length: 10 }, (_, n) => ({ prog: n, t: `picture ${n}`, pic: `p${n}` }));
  const { pictures, tap, text } = await open({ documents: profile({ infc: 10 }, pics), progress: 100 });
  expect(pictures()).toHaveLength(9);
  await tap('Load more');
  expect(pictures()).toHaveLength(10);
  expect(text()).not.toContain('Load more');
});

// The name comes from the `contact` input and needs no document, so it is there even when the
// reading fails.
it('says when the rest cannot be reached, and tries again', async () => {
  const { backend, tap, text, quotes } = await open({
    documents: profile({ infc: 1 }, [{ prog: 0, t: 'hello' }]),
    isCut: true,
  });
  expect(text()).toContain('Ilka');
  expect(text()).toContain('Check your connection');
  backend.restore();
  await tap('Try again');
  expect(quotes()).toEqual(['hello']);
});

// `isSuper` is needed here, as the wallpaper button is otherwise missing.
it('wears what the player chooses, on this device only', async () => {
  const { choose, face, hero, stored, varias } = await open({ isSuper: true });
  const pal = 'aabbcc#ddeeff';
  expect(face()).toContain('/contacts/ilka');

  await choose('Profile Picture', {
    type: 'avatar',
    asset: { src: 'fog.jpg', themeId: 'fog', contactId: 'ilka', name: '' },
  });
  await choose('Wallpaper', { type: 'wallpaper', asset: { src: 'reeds.jpg', themeId: 'fog', pal } });
  expect([face(), hero()]).toEqual([
    expect.stringContaining('/contacts/fog'),
    expect.stringContaining('/wallpapers/reeds'),
  ]);
  // The wallpaper is kept together with its palette, joined by `#`, which gives
  // `reeds.jpg#aabbcc#ddeeff`.
  expect(await stored('avatar_ilka', 'wp_ilka', 'ach_theme')).toEqual(['fog.jpg', `reeds.jpg#${pal}`, 'true']);
  expect(varias.syncVars).toEqual({});

  await choose('Profile Picture', { type: 'avatars', action: 'remove' });
  // An undefined choice changes nothing: the reeds must still hang there afterwards.
  await choose('Wallpaper', undefined);
  expect([face(), hero()]).toEqual([
    expect.stringContaining('/contacts/ilka'),
    expect.stringContaining('/wallpapers/reeds'),
  ]);
  await choose('Wallpaper', { type: 'wallpapers', action: 'remove' });
  expect(hero()).toBeUndefined();
});

// The story's wallpaper stays in its variable throughout. Removing the wallpaper must still leave
// the hero empty, so the player's choice outranks the story's.
it('wears what the story has hung up, until the player chooses', async () => {
  const { choose, hero, varias } = await open({ isSuper: true });
  await varias.setVariable('wallpaper_ilka', 'ridge.jpg#aabbcc');
  await choose('Wallpaper', undefined);
  expect(hero()).toContain('/wallpapers/ridge');
  await choose('Wallpaper', { type: 'wallpapers', action: 'remove' });
  expect(hero()).toBeUndefined();
});

// Entries are added to those already shown, so without a reset `hello` would still stand beside
// `hi`.
it('begins anew when a link leads to somebody else', async () => {
  const documents = {
    ...profile({ infc: 1 }, [{ prog: 0, t: 'hello' }]),
    'profiles2/tobin/EN/0': { prog: 0, t: 'hi' },
  };
  const { goTo, quotes, text } = await open({ documents });
  expect(quotes()).toEqual(['hello']);
  await goTo({ i: 'tobin', n: 'Tobin' });
  expect(quotes()).toEqual(['hi']);
  expect(text()).toContain('Tobin');
});

it('offers a wallpaper only for the main contact of the chat, and opens the contact’s accounts', async () => {
  const socials = ['Photos', 'Photos', 'Films'].map(t => ({ ic: 'instagram', t, lnk: `https://${t}.example` }));
  const { text, tap, opened } = await open({ documents: profile({ socials }, []) });
  expect(text()).not.toContain('Wallpaper');
  // Two accounts share the label Photos, and only the first of them may appear.
  expect(text().match(/Photos/g)).toHaveLength(1);
  await tap('Films');
  expect(opened).toHaveBeenCalledWith('https://Films.example');
});

// The key is tried without debug mode, then from a text field, and only then where it should work.
// The capital `L` shows that case does not matter.
it('shows developers the next language with l, unless it is typed', async () => {
  const { press, quotes, varias } = await open({
    documents: { ...profile({}, [{ prog: 0, t: 'hello' }]), 'profiles2/ilka/ES/0': { prog: 0, t: 'hola' } },
  });
  await press('l');
  expect(quotes()).toEqual(['hello']);
  await varias.keepHere('dev_debugMode', true);
  await press('l', document.createElement('input'));
  expect(quotes()).toEqual(['hello']);
  await press('L');
  expect(quotes()).toEqual(['hola']);
});

/**
 * The place in the array becomes the document's id, so the second entry lies at
 * `profiles2/ilka/EN/1`. The header lies one level above the languages.
 */
function profile(header: object, entries: readonly object[]): DocumentsByPath {
  const documents = entries.map((entry, n) => [`profiles2/ilka/EN/${n}`, entry]);
  return { 'profiles2/ilka': header, ...Object.fromEntries(documents) };
}

async function open({ documents = {}, progress = 0, isSuper = false, isCut = false }: Partial<Opening> = {}) {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  const backend = testBackend({ documents });
  const opened = vi.fn();
  TestBed.configureTestingModule({
    providers: [...backend.providers, { provide: IabService, useValue: { create: opened } }],
  });
  const varias = TestBed.inject(VariasService);
  // The last part of the name matches the `feedId` given to the page below.
  await varias.keepHere('sys_prog_kst', progress);
  // The cut comes after the progress is stored and before the page exists, so the page's own first
  // reading is what fails.
  if (isCut) backend.cut();
  const fixture = TestBed.createComponent(ContactProfilePage);
  // Inputs are set before the first tick, so the page's effect finds a contact on its first run.
  for (const [name, value] of Object.entries({ contact: ILKA, isSuper, feedId: 'kst' })) {
    fixture.componentRef.setInput(name, value);
  }
  const page: HTMLElement = fixture.nativeElement;
  // The first tick runs the effects that start loading, and the second draws what the backend has
  // answered.
  const settle = async () => {
    TestBed.tick();
    await backend.quiet();
    TestBed.tick();
  };
  await settle();
  // No router outlet calls this hook here. Until it has run, the page ignores the keyboard.
  fixture.componentInstance.ionViewDidEnter();

  const texts = (selector: string) => [...page.querySelectorAll(selector)].map(element => element.textContent!.trim());
  const address = (selector: string) => page.querySelector<HTMLImageElement>(`${selector} img`)?.src;
  const tap = async (label: string) => {
    [...page.querySelectorAll('button')].find(button => button.textContent!.includes(label))!.click();
    await settle();
  };
  const choose = async (label: string, choice: AssetChoice | undefined) => {
    const customize = TestBed.inject(CustomizeService) as { pickAsset: unknown };
    customize.pickAsset = async () => choice;
    await tap(label);
  };
  const press = async (key: string, target: HTMLElement = document.body) => {
    // The target must be in the document for its event to bubble up to the page's listener. The
    // body cannot be appended to itself, so an empty text goes in instead.
    document.body.append(target === document.body ? '' : target);
    target.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
    await settle();
  };
  const goTo = async (contact: ContactRef) => {
    fixture.componentRef.setInput('contact', contact);
    await settle();
  };
  const stored = (...keys: string[]) => TestBed.inject(KeyValueStore).getMany(keys.map(key => `var_${key}`));
  return {
    backend,
    varias,
    opened,
    tap,
    choose,
    press,
    goTo,
    stored,
    text: () => page.textContent!,
    quotes: () => texts('.quote'),
    pictures: () => [...page.querySelectorAll('.pictures button')].map(button => button.getAttribute('aria-label')),
    face: () => address('.face'),
    hero: () => address('.hero'),
  };
}

interface Opening {
  documents: DocumentsByPath;
  progress: number;
  isSuper: boolean;
  isCut: boolean;
}
