/*
 * Runs the library page against a test backend with a small catalogue and a short composition.
 * `open` prepares the backend, the address and the screen, while the opening of sheets is replaced
 * by a mock whose calls tell which story would be shown. The cases cover a failed start, links to
 * a story, where a tap leads, how late news changes the shelf, and which tab comes up. Several of
 * them play the finger of the player by sending `pointerdown` to the shelf, since that decides
 * whether it may be laid out anew.
 */
import { TestBed } from '@angular/core/testing';
import { Params, Router } from '@angular/router';
import { VariasService } from '../../shell/variables/varias';
import { Sheets } from '../../kit/open-sheet';
import { NavigationService } from '../../shell/navigation';
import { goTo } from '../../testing/address';
import { testBackend } from '../../testing/backend';
import { openScreen, OpenScreen } from '../../testing/screen';
import { StoriesComposition } from '../../engine/spinoffs/composition';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { SpinoffsAppletPage } from './stories-page';
import type { StoryDetail } from './story-sheet';

const COMPOSITION = 'serials/storiesScreen/langs/composition';
/**
 * `soon` has no `live` at all. Only `live: false` keeps a story off the shelf, so it stands there
 * with a release date ahead.
 */
const SPINOFFS: SpinoffInfo[] = [
  { id: 'kst', ty: 'feed', t: 'Kestrine', live: true },
  { id: 'tale', t: 'A tale', live: true },
  { id: 'duo', ty: 'coop', t: 'For two', live: true },
  { id: 'glass', ty: 'series', t: 'Glass', bli: 'gl', epts: ['One', 'Two'], live: true },
  { id: 'soon', t: 'Later', rel: '2999-1-1' },
];
/**
 * The rows above name every other story, so `*` comes down to `soon`.
 */
const SECTIONS: StoriesComposition['sections'] = [
  { type: 'hero', stories: ['kst', 'tale', 'duo'] },
  { type: 'keepPlaying' },
  { type: 'episodes', story: 'glass' },
  { type: 'heading', label: { EN: 'All of them' } },
  { type: 'stories', stories: ['*'] },
];

describe('the library', () => {
  let screen: OpenScreen<SpinoffsAppletPage>;
  // Resolves at once, as if the sheet were closed again immediately. The page then forgets its
  // detail, and the next story gets a call of its own.
  const sheet = vi.fn((..._opened: unknown[]): Promise<void> => Promise.resolve());

  async function open({ params = {}, isCut = false }: { params?: Params; isCut?: boolean } = {}) {
    const backend = testBackend({
      documents: { 'serials/stories/langs/EN': { spinoffs: SPINOFFS }, [COMPOSITION]: { sections: SECTIONS } },
    });
    TestBed.configureTestingModule({
      providers: [...backend.providers, { provide: Sheets, useValue: { open: sheet } }],
    });
    await goTo(params);
    // The connection is cut before the page exists, so that its first load already fails.
    if (isCut) backend.cut();
    screen = await openScreen(SpinoffsAppletPage);
    return backend;
  }
  // Reads the signals when asked, not as they were when the sheet opened. A sheet whose story was
  // replaced shows up once, with the latest story.
  const opened = () =>
    sheet.mock.calls.map(([, options]) => (options as { inputs: { detail(): StoryDetail } }).inputs.detail());
  const shown = (name: string) => vi.waitFor(() => expect(screen.text()).toContain(name));

  // The page keeps its tab in the session storage, which would otherwise carry over from case to
  // case.
  beforeEach(() => {
    sheet.mockClear();
    sessionStorage.clear();
    localStorage.clear();
  });
  afterEach(() => screen.leave());

  it('says that the stories cannot be reached, and shows them when the player tries again', async () => {
    const backend = await open({ isCut: true });
    await shown('The stories are lost in the fog.');
    backend.restore();
    // Whoever taps touches the shelf, and its plan may come before its stories.
    screen.all('.shelf')[0].dispatchEvent(new Event('pointerdown'));
    // A plan without stories must not be laid out. The touch before it would freeze the bare
    // headings, and the stories would not appear after the retry.
    TestBed.inject(SpinoffsService).onCompositionChange!({ sections: SECTIONS });
    await screen.tap('Try again');
    await shown('1. One');
    expect(screen.text()).not.toContain('lost in the fog');
  });

  it('opens the story of a link once, and another one in its place', async () => {
    // A promise that never resolves keeps this sheet open, so the later link has to reuse it.
    sheet.mockImplementationOnce(() => new Promise(() => {}));
    await open({ params: { details: 'duo', code: 'LAMP2345' } });
    await vi.waitFor(() => expect(opened()).toEqual([expect.objectContaining({ code: 'LAMP2345' })]));
    // The query is gone once the sheet is open, so the same link does not open it a second time.
    expect(TestBed.inject(Router).url).toBe('/');
    for (const details of ['nowhere', 'tale']) {
      await goTo({ details });
      await screen.settle();
    }
    // `nowhere` matches no story and changes nothing. `tale` takes the place of `duo` in the same
    // sheet, and the code of the first link does not stay with it.
    expect(opened().map(({ story, code }) => [story.id, code])).toEqual([['tale', '']]);
  });

  it('leads a tap to the story, or to its sheet where there is something to choose first', async () => {
    await open();
    const navigation = TestBed.inject(NavigationService);
    // The mocks keep the page from really being left, so that several taps can follow each other.
    const [root, forward] = (['navigateRoot', 'navigateForward'] as const).map(way =>
      vi.spyOn(navigation, way).mockReturnValue(),
    );
    await shown('1. One');
    const play = (id: string) => screen.page.play(SPINOFFS.find(story => story.id === id)!);
    await play('tale');
    await play('kst');
    expect(root.mock.calls.flat()).toEqual(['/applets/spinoff/tale', '/applets/feed/kst']);

    // A story for two, a series not yet begun and one still to come each ask for their sheet
    // first.
    for (const id of ['duo', 'glass', 'soon']) await play(id);
    expect(opened()).toEqual(
      ['duo', 'glass', 'soon'].map(id =>
        expect.objectContaining({ story: { ...SPINOFFS.find(story => story.id === id) } }),
      ),
    );
    // With an episode stored as last used and the series touched, the same tap skips the sheet and
    // goes on with that episode.
    await TestBed.inject(VariasService).keepHere('spinoff_glass_lastUsed', 'gl2');
    await screen.page.play({ ...SPINOFFS[3], touched: 1 });
    expect(forward).toHaveBeenCalledWith('/applets/spinoff/glass/gl2');
  });

  it('lays a newer shelf out at once, but not under the finger of a player', async () => {
    await open();
    await shown('1. One');
    const spinoffs = TestBed.inject(SpinoffsService);
    const arrives = async (text: string) => {
      // The page ignores the argument of the callback when it builds, so the service must hold the
      // new plan before the call.
      spinoffs.composition = { sections: [{ type: 'heading', label: { EN: text } }] };
      spinoffs.onCompositionChange!(spinoffs.composition);
      await screen.settle();
    };
    await arrives('Winter');
    expect(screen.text()).toContain('Winter');
    screen.all('.shelf')[0].dispatchEvent(new Event('pointerdown'));
    await arrives('Spring');
    expect(screen.text()).toContain('Winter');
    // Entering the page lifts the hold of the finger, and the plan that came meanwhile is laid
    // out.
    screen.page.ionViewWillEnter();
    await shown('Spring');
  });

  it('remembers the tab, unless the address names one', async () => {
    await open();
    await screen.tap('Contests');
    await screen.leave();
    // Gives a fresh page within the same case. The storage is not cleared in between, so the
    // chosen tab survives.
    TestBed.resetTestingModule();
    await open({ params: { tab: 'community' } });
    expect(screen.page.tab()).toBe('community');
    await goTo({});
    screen.page.ionViewWillEnter();
    // The tab from the address was shown but not stored, so without it the earlier choice is back.
    expect(screen.page.tab()).toBe('contests');
  });
});
