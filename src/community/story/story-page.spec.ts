/*
 * Opens the page over a backend held in memory and checks its text as documents change beneath it.
 * The open helper fills the backend, replaces the sheets and the navigation, and hands back what a
 * test needs to ship changes and wait for their effect. Documents reach the page asynchronously,
 * so expectations on new content are polled instead of read once.
 */
import { TestBed } from '@angular/core/testing';
import { Sheets } from '../../kit/open-sheet';
import { NavigationService } from '../../shell/navigation';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { UgcStoryPage } from './story-page';

const CARD = 'cugc/feeds/catalogue/fog';
/**
 * Has authors but no credits of its own, which the test of the project's credits relies on.
 */
const fog = { t: 'Fog', l: true, priv: true, lang: 'EN', cat: ['crime', 'noir'], athrs: [{ n: 'Ada' }, { n: 'June' }] };

describe('the page of a community story', () => {
  const navigateRoot = vi.fn();

  // What is passed as more is spread last, so a test can add documents or replace the usual ones.
  // Beat 200 stands before beat 100 on purpose: the cast has to come from the scene with the lower
  // prog, whatever the order of the documents.
  async function open(storyId = 'fog', more: Record<string, object> = {}) {
    const backend = testBackend({
      documents: {
        [CARD]: fog,
        'editor/categories': { categories: [{ i: 'crime', t: 'Crime' }, { i: 'noir' }] },
        'cugc/feeds/feeds/fog/beats/200': { prog: 200, scn: 'other' },
        'cugc/feeds/feeds/fog/beats/100': { prog: 100, scn: 'fog_a' },
        'cugc/feeds/feeds/fog/scenes/fog_a/langs/EN': { info: { cnts: [{ n: 'The keeper' }, { im: 'x.jpg' }] } },
        ...more,
      },
    });
    TestBed.configureTestingModule({ providers: [...backend.providers, { provide: Sheets, useValue: {} }] });
    vi.spyOn(TestBed.inject(NavigationService), 'navigateRoot').mockImplementation(navigateRoot);
    const screen = await openScreen(UgcStoryPage, { sheetStoryId: storyId });
    const shows = (text: string) => vi.waitFor(() => expect(screen.text()).toContain(text));
    return { backend, screen, shows };
  }

  it('follows the story: what was taken away goes, and so does the story', async () => {
    const { backend, screen, shows } = await open();
    await shows('Written byAda, June');
    await shows('The keeper');
    await shows('Crimenoir');
    // Two badge fields are set, but one laurel is expected: bdg_pop holds 1 and not true.
    backend.ship({ [CARD]: { ...fog, wrn: 'Spiders', bdg_edt: true, bdg_pop: 1 } });
    await shows('Spiders');
    expect(screen.all('app-laurel')).toHaveLength(1);
    backend.ship({ [CARD]: fog });
    await vi.waitFor(() => expect(screen.text()).not.toContain('Spiders'));
    expect(screen.all('app-laurel')).toHaveLength(0);

    // Has to come before the story goes offline, since play does nothing unless l is true.
    await screen.tap('Start story');
    expect(navigateRoot).toHaveBeenLastCalledWith('/applets/feed/fog');
    backend.ship({ [CARD]: { ...fog, l: false } });
    await shows('Currently offline');
    backend.ship({ [CARD]: null });
    await shows('Story unavailable');
  });

  it('counts its comments without reading them', async () => {
    const { backend, screen, shows } = await open();
    // Spied on after opening, so that the listing of comments can be ruled out at the end while
    // the pill still shows their number.
    const sent = vi.spyOn(backend.player.documents, 'list');
    // The id serves as author and time too, so it has to be numeric. The pending comment 5 must
    // not raise the count of 3, whereas the approved 4 does.
    const say = (id: string, st = 'approved') =>
      backend.write(`cugc/comments/comments/${id}`, { prj: 'fog', uid: id, n: id, m: 'Hm.', at: Number(id), st });
    await Promise.all(['1', '2', '3'].map(id => say(id)));
    await say('5', 'pending');
    const pill = () => screen.all('.comments span').map(({ textContent }) => textContent);
    await shows('The keeper');
    await vi.waitFor(() => expect(pill()).toEqual(['3']));
    await say('4');
    await vi.waitFor(() => expect(pill()).toEqual(['4']));
    expect(sent.mock.calls.filter(([path]) => path.includes('comments'))).toEqual([]);
  });

  it('names those who are credited in the project where the card names nobody', async () => {
    const { screen, shows } = await open('fog', {
      'cugc/projects/projects/fog/credits/a': { n: ' Edie ', cr: 'Jokes' },
      'cugc/projects/projects/fog/credits/b': { n: ' ' },
    });
    // The role stands directly before the trimmed name because the text is read without the gaps
    // of the layout. The credit with a blank name must not leave a row.
    await shows('JokesEdie');
    expect(screen.all('.credits div')).toHaveLength(1);
  });

  // The first id has no document; the second has a slash in it and so is not one segment of a
  // path.
  it.each(['nowhere', '../fog'])('says that there is no story "%s"', async id => {
    const { shows } = await open(id);
    await shows('Story unavailable');
  });
});
