/*
 * Tests the town's feed, released posts, filters and reactions through SocialsService, on a test
 * backend filled with documents by path. `post`, `many` and `posts` build the documents; `open`
 * fixes the clock, makes the service and loads the first page of the feed. From there a test acts
 * on the service or ships changes from the backend, and compares the ids and numbers that come
 * out.
 */
import { TestBed } from '@angular/core/testing';
import { VariasService } from '../shell/variables/varias';
import { LocalizationService } from '../localization/localization';
import { DocumentError } from '../platform/documents';
import { testBackend } from '../testing/backend';
import { categoryKey, PostDocument, SocialsCategory } from './posts';
import { SocialsService } from './socials';

const NOW = new Date(2026, 0, 10, 12).getTime();
const HOUR_MS = 3_600_000;

/** Written so many hours ago. */
const post = (hours: number, more: Partial<PostDocument> = {}): PostDocument => {
  // Negative hours lie ahead: `post(-1)` is dated an hour after NOW and so is not due yet.
  const at = NOW - hours * HOUR_MS;
  // Settled before the spread, since `cata` is made from it: a key made from 'news' would
  // contradict a 'meta' post.
  const cat: SocialsCategory = more.cat ?? 'news';
  return { act: true, at, cat, cata: categoryKey(cat, at), ...more };
};
/**
 * Turns the id p1 into 'socials/posts/EN/p1'. The folder 'triggered' holds posts that stay out of
 * the feed until a story releases them.
 */
const posts = (all: Record<string, PostDocument>, folder = 'posts') =>
  Object.fromEntries(Object.entries(all).map(([id, data]) => [`socials/${folder}/EN/${id}`, data]));
/** "p1" is the newest. */
const many = (count: number, more: (place: number) => Partial<PostDocument> = () => ({})) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [`p${i + 1}`, post(i + 1, more(i + 1))]));

async function open(documents: Record<string, object>) {
  vi.useFakeTimers({ now: NOW });
  const backend = testBackend({ documents });
  TestBed.configureTestingModule({ providers: backend.providers });
  const socials = TestBed.inject(SocialsService);
  // The order matters: the feed's code must have arrived before it can ask the backend, and the
  // backend must have answered before the tick can pass anything on.
  const settle = async () => {
    await vi.dynamicImportSettled();
    await backend.quiet();
    TestBed.tick();
  };
  await socials.loadPosts();
  await settle();
  const ids = () => socials.posts.map(({ id }) => id);
  return { backend, socials, settle, ids, varias: TestBed.inject(VariasService) };
}

describe('the feed', () => {
  it('shows what is due, and what waits for progress once the player has come so far', async () => {
    const { ids, varias, settle } = await open(
      posts({
        now: post(1),
        later: post(-1),
        withdrawn: post(2, { act: false }),
        far: post(3, { prog: 300 }),
        near: post(4, { prog: 0 }),
      }),
    );
    expect(ids()).toEqual(['now', 'near']);
    // Exactly 300 is enough for a post that asks for 300. It then takes its place by date, three
    // hours back, between the other two.
    await varias.setVariable('sys_prog_kst', 300);
    await settle();
    expect(ids()).toEqual(['now', 'far', 'near']);
  });

  it('pages on behind what was read, and past pages on which hardly anything may be shown yet', async () => {
    // Places 5 to 14 ask for more progress than the player has. In pages of seven, the first shows
    // p1 to p4; the second, p8 to p14, would show nothing, so one call has to read on to p15 and
    // p16.
    const hidden = (place: number) => ({ prog: place > 4 && place <= 14 ? 900 : 0 });
    const { socials, ids } = await open(posts(many(16, hidden)));
    expect(ids()).toEqual(['p1', 'p2', 'p3', 'p4']);
    expect(socials.hasMoreBefore).toBe(true);
    await socials.loadPosts(true);
    expect(ids()).toEqual(['p1', 'p2', 'p3', 'p4', 'p15', 'p16']);
    expect(socials.hasMoreBefore).toBe(false);
  });

  it('tells the newest post that is due, whatever the story still holds back', async () => {
    const { socials } = await open(posts({ later: post(-1), far: post(1, { prog: 900 }), near: post(2) }));
    // Only the date decides: `later` is not due, `far` is. Comparing `prog` with the player's
    // progress is left to the caller, as checkLatestPost does.
    expect(await socials.newestPost()).toMatchObject({ id: 'far', prog: 900 });
  });

  it('reads on by itself when nothing of the first page may be shown', async () => {
    // The seven held back fill the whole first page; p8 and p9 must come without a further call of
    // loadPosts.
    const { ids } = await open(posts(many(9, place => ({ prog: place <= 7 ? 900 : 0 }))));
    expect(ids()).toEqual(['p8', 'p9']);
  });

  it('keeps a post that newer ones push out, drops one that is gone, and keeps the marks of one that changed', async () => {
    const { backend, socials, settle, ids } = await open(posts(many(7)));
    await socials.giveHeart(socials.posts[2]);
    // The newest seven are now p0 to p6. p7 falls out of them but still exists, so it stays; p3
    // comes as a new document without any mark, and its heart must be carried over.
    backend.ship(posts({ p0: post(0.5), p3: post(3, { t: 'Corrected.' }) }));
    await settle();
    expect(ids()).toEqual(['p0', 'p1', 'p2', 'p3', 'p4', 'p5', 'p6', 'p7']);
    expect(socials.posts[3]).toMatchObject({ t: 'Corrected.', hearted: true });
    backend.ship({ 'socials/posts/EN/p4': null });
    await settle();
    expect(ids()).not.toContain('p4');
  });

  it('greets the newest post, whose numbers then climb', async () => {
    const { socials, varias } = await open(posts({ only: post(1) }));
    const [newest] = socials.posts;
    expect(newest).toMatchObject({ hearts: 10, thumbs: 10, claps: 10, shocks: 10 });
    const shown = () => [newest.showHearts, newest.showThumbs, newest.showClaps, newest.showShocks];
    const before = shown();
    // Five seconds of scrolling with a touch every half second: the shown numbers must wait, while
    // the real ones stand at 10 already.
    for (let moves = 0; moves < 10; moves++) {
      document.dispatchEvent(new Event('touchmove'));
      await vi.advanceTimersByTimeAsync(500);
    }
    // Nobody looks at them while they scroll.
    expect(shown()).toEqual(before);
    await vi.advanceTimersByTimeAsync(200_000);
    expect(newest).toMatchObject({ showHearts: 10, showThumbs: 10, showClaps: 10, showShocks: 10 });
    // The mark that TownNews reads as known, so a post greeted in the feed is not announced as
    // new.
    expect(await varias.getVariable('post_only')).toBe(true);
  });

  it('greets nobody twice when the player comes back from another world', async () => {
    const { socials, settle, ids } = await open(posts(many(3)));
    const { hearts } = socials.posts[0];
    await socials.loadPosts(false, 'shb');
    await settle();
    await socials.loadPosts();
    await settle();
    expect(ids()).toEqual(['p1', 'p2', 'p3']);
    expect(socials.posts[0].hearts).toBe(hearts);
  });

  it('says when it cannot be read, and keeps what is there', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const { backend, socials, ids } = await open(posts(many(8)));
    backend.cut();
    // Not awaited at once: waits inside the call run on the fake clock, which stands still until
    // the next line moves it.
    const older = socials.loadPosts(true);
    await vi.advanceTimersByTimeAsync(60_000);
    await older;
    expect(socials.feedState).toBe('failed');
    expect(ids()).toHaveLength(7);
  });
});

describe('a post that a story releases', () => {
  const documents = { ...posts(many(8)), ...posts({ found: post(0, { t: 'Found!', cat: 'news' }) }, 'triggered') };

  it('stands at the top, and after a restart at the time of its release', async () => {
    const { socials, ids, settle, varias } = await open(documents);
    await varias.setVariable('trgpost_found', true);
    expect(await socials.trigger('found', NOW)).toMatchObject({ t: 'Found!', date: 'January 10', triggered: true });
    expect(ids()[0]).toBe('found');
    expect(await socials.trigger('nobody', NOW)).toBeNull();

    vi.setSystemTime(NOW + HOUR_MS);
    // Another world's feed stands in for the restart: it empties the list, so `found` must be
    // brought in anew. Released at NOW, it is an hour newer than p1 and comes first again.
    await socials.loadPosts(false, 'shb');
    await settle();
    expect(ids()).toEqual([]);
    await socials.loadPosts();
    await settle();
    expect(ids()[0]).toBe('found');
  });

  it('joins its category and its thread, also when they are open already', async () => {
    const { socials } = await open({
      ...posts(many(3, place => ({ cat: place === 2 ? 'meta' : 'news', thr: 'lamp' }))),
      ...posts({ found: post(0, { cat: 'news', thr: 'lamp' }) }, 'triggered'),
    });
    await socials.showCategories(['news']);
    // The time of release counts: 1.5 hours back puts `found` behind p1, whereas the document's
    // own date, NOW, would put it first. p2 is left out because it is in 'meta'.
    await socials.trigger('found', NOW - 1.5 * HOUR_MS);
    expect(socials.filtered.map(({ id }) => id)).toEqual(['p1', 'found', 'p3']);
    await socials.openThread('lamp', 'The lamp');
    // A thread runs from the oldest post on and takes in other categories, so p2 is here too.
    expect(socials.filtered.map(({ id }) => id)).toEqual(['p3', 'p2', 'found', 'p1']);
  });

  it('stands in its thread without a connection, but not alone in a category that could not be read', async () => {
    const { socials, backend } = await open(posts({ found: post(0, { cat: 'news', thr: 'lamp' }) }, 'triggered'));
    await socials.trigger('found', NOW);
    vi.spyOn(console, 'error').mockReturnValue();
    // From here on no list can be read, but `trigger` has already brought the post itself. One
    // post must not pass for the whole category.
    vi.spyOn(backend.player.documents, 'list').mockRejectedValue(new DocumentError('unavailable'));
    await socials.showCategories(['news']);
    expect([socials.filtered, socials.hasFilterFailed]).toEqual([[], true]);
    await socials.openThread('lamp', 'The lamp');
    expect(socials.filtered.map(({ id }) => id)).toEqual(['found']);
  });
});

describe('the categories', () => {
  it('come in pages, newest first and each post once, and share their posts with the feed', async () => {
    const cat = (place: number): SocialsCategory => (['news', 'meta', 'business'] as const)[place % 3];
    const { socials } = await open(posts(many(30, place => ({ cat: cat(place) }))));
    const ids = () => socials.filtered.map(({ id }) => Number(id.slice(1)));
    await socials.showCategories(['meta', 'news']);
    expect(ids()).toEqual([1, 3, 4, 6, 7, 9, 10]);
    // The very same object, not an equal one, so a reaction given in one list shows in the other.
    expect(socials.filtered[0]).toBe(socials.posts[0]);
    for (let page = 0; page < 3; page++) await socials.loadMoreFiltered();
    expect(ids()).toEqual(Array.from({ length: 30 }, (_, i) => i + 1).filter(place => place % 3 !== 2));
    expect(socials.filteredMore).toBe(false);
  });

  it('go on where the connection was lost', async () => {
    const { socials, backend } = await open(posts(many(30, place => ({ cat: place % 2 ? 'news' : 'meta' }))));
    vi.spyOn(console, 'error').mockReturnValue();
    const list = vi.spyOn(backend.player.documents, 'list');
    const lose = () => list.mockRejectedValueOnce(new DocumentError('unavailable'));
    lose();
    await socials.showCategories(['meta', 'news']);
    expect([socials.filtered, socials.hasFilterFailed]).toEqual([[], true]);
    await socials.showCategories(['meta', 'news']);
    for (let page = 0; page < 6; page++) {
      // One failure in the middle, after posts have come: the calls after it must leave no gap and
      // repeat nothing.
      if (page === 1) lose();
      await socials.loadMoreFiltered();
    }
    expect(socials.filtered.map(({ id }) => Number(id.slice(1)))).toEqual(Array.from({ length: 30 }, (_, i) => i + 1));
  });

  it('come, too, where an earlier filter fails meanwhile', async () => {
    const { socials, backend } = await open(posts(many(3)));
    vi.spyOn(console, 'error').mockReturnValue();
    const { documents } = backend.player;
    const list = documents.list.bind(documents);
    const { promise, reject } = Promise.withResolvers<never>();
    const earlier = vi.spyOn(documents, 'list').mockReturnValueOnce(promise);
    const reading = socials.showCategories(['meta']);
    // The first filter must have made its call by now, or the second would be handed the hanging
    // promise.
    await vi.waitFor(() => expect(earlier).toHaveBeenCalled());
    // Makes the earlier filter fail in the middle of the later one's read: it rejects the hanging
    // promise, waits until the 'meta' call has ended, and only then answers. A failure written
    // into the shared filter state would now hit 'news'.
    earlier.mockImplementationOnce(async (path, query) => {
      reject(new DocumentError('unavailable'));
      await reading;
      return list(path, query);
    });
    await socials.showCategories(['news']);
    expect(socials.filtered).toHaveLength(3);
  });

  it('are no filter when all are chosen, and what comes too late is dropped', async () => {
    const { socials } = await open(posts(many(3)));
    const reading = socials.showCategories(['news']);
    await vi.dynamicImportSettled();
    await socials.closeFilter();
    await reading;
    expect(socials.filtered).toEqual([]);
    await socials.openThread('lamp', '');
    // All four categories together are no filter, so the open thread stays in place.
    await socials.showCategories(['meta', 'residents', 'business', 'news']);
    expect(socials.filter?.kind).toBe('thr');
  });
});

it('counts each reaction that is given, and takes none back from the others', async () => {
  const { backend, socials, settle } = await open(posts({ one: post(1) }));
  await backend.player.auth.signInAnonymously();
  const [one] = socials.posts;
  const before = one.hearts!;
  await socials.giveHeart(one);
  await socials.giveHeart(one);
  expect(one).toMatchObject({ hearts: before, hearted: false });
  await socials.giveHeart(one);
  await socials.giveClap(one);
  await settle();
  // The second tap took the heart back for the player only. The backend counts what was given, the
  // first and the third heart, so 2.
  expect(backend.read('socials/posts/interactions/one')).toEqual({ h: 2, t: 0, c: 1, s: 0 });
  const cheat = backend.player.documents.set(['socials', 'posts', 'interactions', 'one'], { h: 9, t: 0, c: 1, s: 0 });
  await expect(cheat).rejects.toMatchObject({ code: 'permission-denied' });
});

it('reads English posts in a language that has none', async () => {
  await open({});
  await TestBed.inject(LocalizationService).setLanguage('NL', false);
  expect(TestBed.inject(SocialsService).resolveLanguage()).toBe('EN');
});
