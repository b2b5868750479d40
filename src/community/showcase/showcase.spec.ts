/*
 * Runs the whole applet page against a backend made of documents by path, with only the sheets and
 * the navigation replaced. Each test opens the page through `open`, changes documents, variables
 * or the connection, and then waits for words on the screen. Between them they cover the picks,
 * the shelf of begun stories and a lost connection.
 */
import { TestBed } from '@angular/core/testing';
import { VariasService } from '../../shell/variables/varias';
import { Sheets } from '../../kit/open-sheet';
import { LocalizationService } from '../../localization/localization';
import { NavigationService } from '../../shell/navigation';
import { DocumentsByPath, testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { UgcAppletPage } from './applet-page';

const listed = { l: true, priv: false, pmax: 300 };
/**
 * Fog was made just now and so is labelled as new; goose is far older and shows its badge instead.
 */
const STORIES = {
  'cugc/feeds/catalogue/fog': { ...listed, t: 'Fog', athrs: [{ n: 'Ada' }, {}, { n: 'June' }], crat: Date.now() },
  'cugc/feeds/catalogue/goose': { ...listed, t: 'Goose', bdg_pop: true, crat: 1 },
  'cugc/feeds/catalogue/gone': { t: 'Gone', l: false },
};

describe('the showcase', () => {
  const navigateRoot = vi.fn();
  const openSheet = vi.fn();

  async function open(documents: DocumentsByPath, { lang = 'EN', isCut = false } = {}) {
    const backend = testBackend({ documents: { ...STORIES, ...documents } });
    TestBed.configureTestingModule({
      providers: [...backend.providers, { provide: Sheets, useValue: { open: openSheet } }],
    });
    // Has to come before the screen is opened, because the showcase reads the language once, when
    // it is created.
    await TestBed.inject(LocalizationService).setLanguage(lang, false);
    vi.spyOn(TestBed.inject(NavigationService), 'navigateRoot').mockImplementation(navigateRoot);
    // Cut only after the language is set, so that just the reading of the screen fails.
    if (isCut) backend.cut();
    const screen = await openScreen(UgcAppletPage);
    const shows = (text: string) => vi.waitFor(() => expect(screen.text()).toContain(text));
    return { backend, screen, shows };
  }

  it('shows the English picks where a language has none, and leads into a story', async () => {
    // The German document has sections but neither a hero nor slots, so `hasPicks` is false and
    // English takes its place. There "gone" is not listed and "../fog" is no path segment, which
    // leaves fog as hero and goose as a wide card.
    const { screen, shows } = await open(
      {
        'cugc/feeds/featured/DE': { sections: [{ g: 'crime', ids: ['goose'] }] },
        'cugc/feeds/featured/EN': { slots: ['fog', 'goose', 'gone', '../fog'] },
      },
      { lang: 'DE' },
    );
    await shows('Ada, June');
    expect(screen.text()).not.toContain('Gone');
    expect(screen.all('.label, .eyebrow')).toHaveLength(2);
    screen.all('.play')[0].click();
    expect(navigateRoot).toHaveBeenCalledWith('/applets/feed/fog');
    screen.all('app-community-card button')[0].click();
    expect(openSheet.mock.lastCall?.[1]).toMatchObject({ inputs: { sheetStoryId: 'goose' } });
  });

  it('keeps the stories that were begun, until they are finished', async () => {
    const chat = { prog: 300, scn: 'last' };
    const { screen, shows } = await open({ 'cugc/feeds/feeds/goose/beats/300': chat });
    await shows('Nothing in the catalogue yet');
    const varias = TestBed.inject(VariasService);
    await varias.setVariable('sys_prog_gone', 100);
    // 200 of 300 is 66.7, shown as 67%.
    await varias.setVariable('sys_prog_goose', 200);
    // Has no card in the catalogue, so it never reaches the shelf.
    await varias.setVariable('sys_prog_kst', 700);
    screen.page.ionViewWillEnter();
    await shows('67% read');
    // Goose and gone: the shelf does not ask whether a story is still listed.
    expect(screen.all('app-begun-stories button')).toHaveLength(2);
    await varias.setVariable('sys_prog_goose', 300);
    screen.page.ionViewWillEnter();
    await shows('98% read');
    // On this phone or another one.
    await varias.setVariable('ech_goose_last_cmp', true);
    await vi.waitFor(() => expect(screen.all('app-begun-stories button')).toHaveLength(1));
  });

  it('says that it cannot be reached, and not that it is empty', async () => {
    // Set before the page opens, so that its timers are fake ones, which the test can move on by
    // ten seconds.
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const { backend, screen, shows } = await open({ 'cugc/feeds/featured/EN': { slots: ['fog'] } }, { isCut: true });
    await vi.advanceTimersByTimeAsync(10_000);
    await shows('Try again');
    expect(screen.text()).not.toContain('Nothing in the catalogue yet');
    backend.restore();
    await screen.tap('Try again');
    await shows('Fog');
  });
});
