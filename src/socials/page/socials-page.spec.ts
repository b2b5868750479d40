/*
 * Tests the socials page, the choice of categories and the ways that lead out of a post, against a
 * backend that holds a few given documents. The page tests open a screen, tap by visible text and
 * compare the authors in the order in which they stand. The tests of the ways out call the service
 * directly, with navigation replaced by spies, and look at the address, the reward and whether the
 * player can come back. The choice of categories goes through local storage, so a test can leave
 * the page, open it again and find the choice kept.
 */
import { TestBed } from '@angular/core/testing';
import { Sheets } from '../../kit/open-sheet';
import { ScrapbookService } from '../../profile/scrapbook/scrapbook';
import { EventsService } from '../../platform/events';
import { DeviceService } from '../../shell/device';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { testBackend } from '../../testing/backend';
import { Doors } from '../../start/doors';
import { openScreen } from '../../testing/screen';
import { categoryKey, PostDocument, SocialPost, SocialsCategory } from '../posts';
import { restoreCategories, toggled } from './categories';
import { PostWays } from './post-ways';
import { SocialsPage } from './socials-page';

/**
 * `cata` is made from the category and the time, so it follows a `cat` given in `more`. What
 * `more` holds is spread last and wins over the defaults.
 */
const post = (at: number, n: string, more: Partial<PostDocument> = {}): PostDocument => {
  const cat: SocialsCategory = more.cat ?? 'news';
  return { act: true, at, n, t: `${n} speaks`, cat, cata: categoryKey(cat, at), ...more };
};

/**
 * Newest first, the posts read One, Two, Three, and none of them is in the category residents. One
 * and Two share a thread but not a category, which lets a thread be told from a filtered feed.
 */
const DOCUMENTS = {
  'contexts/lkh': { ord: 1, t: 'Kestrine', soc: true },
  'contexts/shb': { ord: 2, t: 'Murmurwell', soc: true },
  'socials/posts/EN/one': post(3000, 'One', { thr: 'goose', thrn: 'The goose', coms: [{ n: 'Tobin', t: 'hm' }] }),
  'socials/posts/EN/two': post(2000, 'Two', { cat: 'meta', thr: 'goose', thrn: 'The goose' }),
  'socials/posts/EN/three': post(1000, 'Three', { cat: 'business', imgs: ['a.jpg', 'b.jpg'] }),
};

async function open(documents: Record<string, object> = DOCUMENTS) {
  const backend = testBackend({ documents });
  TestBed.configureTestingModule({ providers: backend.providers });
  const screen = await openScreen(SocialsPage);
  // A function and not a list, so that each call reads the screen as it stands after the last tap.
  const authors = () => screen.all('article header strong').map(({ textContent }) => textContent);
  return { ...screen, backend, authors };
}

it('shows the feed, one of its categories, and a thread as it was told', async () => {
  const { authors, tap, text } = await open();
  expect(authors()).toEqual(['One', 'Two', 'Three']);
  await tap('Show posts from');
  await tap('News');
  // All four categories were on, so the tap on News turned it off, and One, the sole news post, is
  // gone.
  expect(authors()).toEqual(['Two', 'Three']);
  expect(restoreCategories()).toEqual(['meta', 'residents', 'business']);
  await tap('Thread The goose');
  // Oldest first, 2000 before 3000. One is back although its category is off: a thread takes no
  // heed of the choice.
  expect(authors()).toEqual(['Two', 'One']);
  expect(text()).toContain('Part 2 of 2');
  await tap('Back to the feed');
  // Closing the thread brings back the feed without news, not the whole feed.
  expect(authors()).toEqual(['Two', 'Three']);
});

it('shows what it can of posts that were written wrongly', async () => {
  // `more` is a plain object here, so that fields of the wrong type get past the compiler.
  const broken = (at: number, n: string, more: object) => ({ ...post(at, n), ...more });
  const { authors, text } = await open({
    ...DOCUMENTS,
    'socials/posts/EN/a': broken(9000, 'A', { coms: [null], imgs: [null], respics: {}, resp: 'waves' }),
    'socials/posts/EN/b': broken(8000, 'B', { wx: { from: 20250101, days: [{}] }, poll: 'Yes?', coms: 'Hm' }),
  });
  expect(authors()).toEqual(['A', 'B', 'One', 'Two', 'Three']);
  expect(text()).toContain('waves');
});

it('offers to ring the player on phones alone', async () => {
  const documents = {
    ...DOCUMENTS,
    'socials/posts/EN/bell': post(4000, 'Moorwren', { cta: 'Ring me', deep: 'notifications' }),
    'socials/posts/EN/gone': post(5000, 'Moorwren', { cta: 'Once more', deep: 'replay' }),
  };
  const { text, settle } = await open(documents);
  expect(text()).not.toMatch(/Ring me|Once more/);
  // Set after the page has been drawn: the button has to appear without the page being opened
  // again.
  TestBed.inject(DeviceService).native = true;
  await settle();
  expect(text()).toContain('Ring me');
  expect(text()).not.toContain('Once more');
});

it('reads its categories anew each time it is opened', async () => {
  const { backend, tap, leave } = await open();
  await tap('Show posts from');
  await tap('News');
  await leave();
  backend.ship({ 'socials/posts/EN/four': post(4000, 'Four', { cat: 'residents' }) });
  const again = await openScreen(SocialsPage);
  // Four was shipped while the page was closed and is there now. One is still missing, because
  // News stays off in storage.
  expect(again.all('article header strong').map(({ textContent }) => textContent)).toEqual(['Four', 'Two', 'Three']);
});

it('has a feed for each story world, and says where there is none yet', async () => {
  const { authors, tap, text, all } = await open();
  await tap('Murmurwell');
  expect(authors()).toEqual([]);
  expect(text()).toContain("You haven't discovered any social posts in the context of “Murmurwell” yet.");
  expect(all('.filter')).toHaveLength(0);
});

it('opens the comments of a post, and keeps a post that is held', async () => {
  const { tap, all } = await open();
  // The spy never calls the import it is given, so the test sees the inputs without loading the
  // sheet.
  const sheet = vi.spyOn(TestBed.inject(Sheets), 'open').mockResolvedValue(undefined);
  await tap('Comments');
  expect(sheet.mock.calls[0][1].inputs).toMatchObject({
    postId: 'one',
    ctx: 'lkh',
    characterComments: [{ n: 'Tobin' }],
  });
  const keep = vi.spyOn(TestBed.inject(ScrapbookService), 'keep').mockResolvedValue();
  all('article')[2].dispatchEvent(new KeyboardEvent('keydown', { key: 'ContextMenu' }));
  expect(keep.mock.calls[0][0]).toMatchObject({ kind: 'post', from: 'Three' });
});

it('is a plain picture for the makers', async () => {
  const { all, settle, authors } = await open();
  TestBed.inject(EventsService).publish('screenshotMockSocials');
  await settle();
  // Ilka is in none of the documents: the mocked post has taken the place of the feed.
  expect(authors()).toEqual(['Ilka']);
  expect(all('.filter, .thread, .bubble, .motif')).toHaveLength(0);
});

it('never leaves the player without any category', () => {
  // Turning off the last category turns all four on. The result keeps one fixed order, so meta
  // comes before news although it was added later.
  expect(toggled(['news'], 'news')).toEqual(['meta', 'residents', 'business', 'news']);
  expect(toggled(['news'], 'meta')).toEqual(['meta', 'news']);
  // No JSON, a list that turns off all four, and JSON that is no list: each falls back to all four
  // categories.
  for (const broken of ['no list', '["meta","residents","business","news"]', '5']) {
    localStorage.setItem('socials_categories_off', broken);
    expect(restoreCategories()).toHaveLength(4);
  }
});

describe('a post leads', () => {
  const lead = (more: Partial<SocialPost>) => {
    TestBed.configureTestingModule({ providers: testBackend().providers });
    const navigation = TestBed.inject(NavigationService);
    const applet = vi.spyOn(navigation, 'navigateRoot').mockReturnValue();
    const over = vi.spyOn(navigation, 'navigateForward').mockReturnValue();
    const outside = vi.spyOn(TestBed.inject(IabService), 'create').mockReturnValue();
    const earned = vi.fn();
    TestBed.inject(EventsService).subscribe('reputation', earned);
    TestBed.inject(PostWays).openPost({ id: 'p', at: 1, ...more });
    // The first address that one of the three spies was given, or undefined if none was called. In
    // that case `comesBack` is true as well, since it says no more than that `navigateRoot` was
    // not used.
    const to = [applet, over, outside].flatMap(({ mock }) => mock.calls.map(([address]) => address))[0];
    return { to, isRewarded: earned.mock.calls.length > 0, comesBack: !applet.mock.calls.length };
  };

  // Paths end up with one leading slash and without blanks, while a web address keeps its
  // capitals. `/appletsmith` merely begins like `/applets` and counts as an ordinary page. The
  // last two open nothing, yet the reward is given.
  it.each([
    ['./news', '/news'],
    ['news', '/news'],
    [' /news ', '/news'],
    ['/appletsmith', '/appletsmith'],
    ['HTTPS://example.org', 'HTTPS://example.org'],
    ['mailto:a@b.c', undefined],
    ['javascript:alert(1)', undefined],
  ])('by the link %j to %j, and back to the post', (lnk, to) => {
    expect(lead({ lnk })).toEqual({ to, isRewarded: true, comesBack: true });
  });

  it.each(['/applets', '/applets/radio', '/applets?a=1'])('by the link %j to an applet, which begins anew', lnk => {
    expect(lead({ lnk })).toEqual({ to: lnk, isRewarded: true, comesBack: false });
  });

  // `constructor` is a name that plain objects inherit, so a bare lookup in a table would find
  // something for it. `/news` is not used even where the deep link leads nowhere.
  it.each([
    ['radio', '/applets/radio'],
    ['replay', undefined],
    ['constructor', undefined],
  ])('by its deep link %j to %j, whatever its other link says', (deep, to) => {
    expect(lead({ deep, lnk: '/news' })).toMatchObject({ to, isRewarded: false });
  });

  it('to a contest of its story world, if the player has come so far', async () => {
    const listing = (id: string, prog: number) => ({ [`contests/lkh/EN/${id}`]: { id, t: id, prog } });
    const documents = { ...listing('waving', 0), ...listing('later', 900) };
    TestBed.configureTestingModule({ providers: testBackend({ documents }).providers });
    const push = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_contest').mockReturnValue();
    TestBed.inject(Doors);
    const ways = TestBed.inject(PostWays);
    // The contest at 900 is asked for first and must not be pushed. `did` holds the world and the
    // id of the contest, parted by a dot.
    ways.openPost({ id: 'p', at: 1, deep: 'contest', did: 'lkh.later' });
    ways.openPost({ id: 'p', at: 1, deep: 'contest', did: 'lkh.waving' });
    // The push may come after `openPost` has returned, so the calls are polled.
    await expect.poll(() => push.mock.calls).toEqual([['waving']]);
  });
});
