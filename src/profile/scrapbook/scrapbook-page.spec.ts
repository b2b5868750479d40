/*
 * Drives the whole scrapbook page in jsdom with pointer events, keys and taps, and checks both the
 * screen and the book in `ScrapbookService`. All tests but the first start with `openBook`, which
 * fills the book, opens the page and returns helpers for gestures, time and the count of saves.
 * The page it returns, with its entries, is the very one the screen changes, so results are read
 * straight from them. Sizes are made up and timeouts run on a fake clock, so nothing is measured
 * and no delay passes unless a test lets it.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { vi } from 'vitest';
import { HifiService } from '../../sound/hifi';
import { AudioState, SILENCE } from '../../sound/plugin/advanced-audio';
import { VariasService } from '../../shell/variables/varias';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { EventsService } from '../../platform/events';
import { openScreen } from '../../testing/screen';
import { NewEntry, ScrapbookEntry } from './entries';
import { Keeping } from './keep/keeping';
import { LeafPicture } from './leaf-picture';
import { ScrapbookService } from './scrapbook';
import { ScrapbookPage } from './scrapbook-page';

/**
 * On this canvas 4 pixels across or 6 pixels down are one percent, the unit of an entry's `x` and
 * `y`.
 */
const CANVAS = { width: 400, height: 600 };
const PIECE = { width: 100, height: 200 };

/** jsdom lays nothing out: the canvas and each piece have a size of their own here. */
let isLaidOut = true;
beforeEach(() => {
  isLaidOut = true;
  const sizes = {
    clientWidth: CANVAS.width,
    clientHeight: CANVAS.height,
    offsetWidth: PIECE.width,
    offsetHeight: PIECE.height,
  };
  for (const [name, size] of Object.entries(sizes)) {
    // `isLaidOut` is read at each access, so a test can switch the layout on halfway.
    vi.spyOn(HTMLElement.prototype, name as 'clientWidth', 'get').mockImplementation(() => (isLaidOut ? size : 0));
  }
  // The same box for every element, wherever it was moved: its middle stays at 50, 100, which the
  // sums for sizing and turning rest on.
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 100, 200));
});
afterEach(() => vi.restoreAllMocks());

/**
 * It has a place already; the test of unplaced pieces takes `x` and `y` away.
 */
const PHOTO: NewEntry & Partial<ScrapbookEntry> = { kind: 'photo', src: '/media/images/kst_boat.jpg', x: 50, y: 50 };

async function openBook(pages: readonly (typeof PHOTO)[][]) {
  // Just these are faked. Promises still resolve by themselves, so the awaits below do not hang.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  const scrapbook = TestBed.inject(ScrapbookService);
  for (const entries of pages) {
    const page = await scrapbook.addPage('');
    for (const entry of entries) await scrapbook.addEntry(page, entry);
  }
  const [page] = await scrapbook.book();
  const screen = await openScreen(ScrapbookPage);
  let saves = 0;
  // Subscribed after the book is filled and opened, so the count starts at 0 and holds what the
  // test itself causes.
  TestBed.inject(EventsService).subscribe('scrapbookChanged', () => saves++);
  const wait = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    await screen.settle();
  };
  /** A finger goes down on an element, moves by so much, and lifts. */
  const drag = async (selector: string, dx: number, dy: number, from = { x: 50, y: 100 }, isCancelled = false) => {
    const [element] = screen.all(selector);
    const send = (type: string, x: number, y: number, pointerId = 1) =>
      element.dispatchEvent(new PointerEvent(type, { pointerId, clientX: x, clientY: y, bubbles: true }));
    // Without a distance no move is sent at all, which makes the gesture a plain tap.
    send('pointerdown', from.x, from.y);
    if (dx || dy) {
      // Another finger has no say.
      send('pointermove', 999, 999, 2);
      send('pointermove', from.x + dx, from.y + dy);
    }
    // The cancel carries 0, 0 on purpose: a piece has to stay where the last move left it and not
    // follow these numbers.
    if (isCancelled) send('pointercancel', 0, 0);
    else send('pointerup', from.x + dx, from.y + dy);
    await screen.settle();
  };
  return {
    scrapbook,
    page,
    screen,
    // A function, as a plain number would be copied once and stay 0.
    saves: () => saves,
    wait,
    drag,
    isPicked: () => !!screen.all('app-tool-frame').length,
  };
}

it('lays a first page into an empty book, and says when the book cannot be read', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const store = TestBed.inject(KeyValueStore) as MemoryStore;
  // The store fails until `mockRestore` gives the real method back, so the tap on `Try again`
  // finds an empty book that can be read.
  const read = vi.spyOn(store, 'getMany').mockRejectedValue(new Error('locked'));
  const screen = await openScreen(ScrapbookPage);
  expect(screen.all('.leaf')).toEqual([]);
  read.mockRestore();
  await screen.tap('Try again');
  expect(screen.text()).toContain('1 / 1');
  expect(screen.text()).toContain('Hold a photo');
  expect(await TestBed.inject(ScrapbookService).book()).toHaveLength(1);
});

it('picks with a tap, moves with a drag, and stores a piece once, on top and within reach', async () => {
  const { page, drag, isPicked, saves } = await openBook([[PHOTO, { ...PHOTO, x: 10 }]]);
  const [first, second] = page.entries;
  const element = `[data-key="${first.key}"]`;
  // Four pixels each way still count as a tap: the piece is picked, and nothing is stored.
  await drag(element, 4, 4);
  expect([isPicked(), saves()]).toEqual([true, 0]);
  await drag(element, 0, 0);
  expect(isPicked()).toBe(false);

  // -40 of 400 pixels are -10 percent and 30 of 600 are 5, so 50, 50 becomes 40, 55. A cancelled
  // drag is stored like a finished one, and the piece moves to the end of the list, which is the
  // top.
  await drag(element, -40, 30, undefined, true);
  expect([first.x, first.y, saves()]).toEqual([40, 55, 1]);
  expect(page.entries).toEqual([second, first]);
  // Far outside, the piece is held back: `x` stops at -20 / 400, which is -5 percent, and `y` at
  // 460 / 600, rounded to 76.7.
  await drag(element, -900, 900);
  // A fifth hangs over the side, three tenths over the foot.
  expect([first.x, first.y]).toEqual([(-20 / 400) * 100, Number((((600 - 140) / 600) * 100).toFixed(1))]);
});

it('sizes and turns a picked piece, and takes both back with a tap', async () => {
  const { page, drag, saves } = await openBook([[PHOTO]]);
  const [entry] = page.entries;
  await drag('app-piece', 0, 0);

  // The piece's middle lies at 50, 100: the finger begins 200 pixels beside it.
  const beside = { x: 250, y: 100 };
  // The size is the finger's new distance from the middle over the old one: 300 / 200 gives 1.5.
  // 50 / 200 is held at 0.45 and 1100 / 200 at 2.55. 192 / 200 is so near to 1 that no size is
  // kept.
  const sizes = { 100: 1.5, [-150]: 0.45, 900: 2.55, [-8]: undefined };
  for (const [dx, s] of Object.entries(sizes)) {
    await drag('.size', Number(dx), 0, beside);
    expect([dx, entry.s]).toEqual([dx, s]);
    // The tap takes the size away, so each round starts from the natural one and the order of the
    // keys does not matter.
    await drag('.size', 4, 0, beside);
    expect(entry.s).toBeUndefined();
  }

  const handle = '.bar .handle';
  const before = saves();
  // A tap on this handle sets the angle to 0 and stores it, whereas a tap on the other one removes
  // `s`.
  await drag(handle, 4, 0, beside);
  expect([entry.r, saves()]).toEqual([0, before + 1]);
  // The finger starts level with the middle, at 0 degrees. Ending straight below it adds 90.
  // Ending opposite adds 180, and 270 is kept as -90. Another 90 leads back to 0, and the last
  // turn, of about 2 degrees, snaps to 0.
  const turns: [dx: number, dy: number, r: number][] = [
    [-200, 200, 90],
    [-400, 0, -90],
    [-200, 200, 0],
    [0, 8, 0],
  ];
  for (const [dx, dy, r] of turns) {
    await drag(handle, dx, dy, beside);
    expect(entry.r).toBe(r);
  }
});

it('does by keys what a finger does, and stores it once they rest', async () => {
  const { page, screen, wait, saves } = await openBook([[PHOTO]]);
  const [entry] = page.entries;
  const press = async (...keys: string[]) => {
    for (const key of keys) {
      screen.all('app-piece')[0].dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
      await screen.settle();
    }
  };
  // Arrows do nothing before `Enter` has picked the piece.
  await press('ArrowLeft');
  expect(entry.x).toBe(50);
  // An arrow moves by one percent, and each `+` adds 0.05 to the size. Nothing is stored yet; the
  // pause of 600ms then gives one save for all four changes.
  await press('Enter', 'ArrowLeft', 'ArrowDown', '+', '+');
  expect([entry.x, entry.y, entry.s, saves()]).toEqual([49, 51, 1.1, 0]);
  await wait(600);
  expect(saves()).toBe(1);
  await press('Delete');
  expect(page.entries).toEqual([]);
});

it('finds new pieces their place in one go, once the page can be seen', async () => {
  isLaidOut = false;
  const { x: _x, y: _y, ...unplaced } = PHOTO;
  const { page, screen, wait, saves } = await openBook([[unplaced, unplaced]]);
  await wait(100);
  // Without a layout there is nothing to measure, so the pieces stay hidden and without a place,
  // and nothing is stored.
  expect([page.entries[0].x, saves()]).toEqual([undefined, 0]);
  expect(screen.all('.unplaced')).toHaveLength(2);
  isLaidOut = true;
  // Called by hand in place of Ionic. Entering again makes the page look for places once more, and
  // both pieces are stored in a single save.
  screen.page.ionViewWillEnter();
  await wait(100);
  expect(page.entries.every(({ x, y }) => x !== undefined && y !== undefined)).toBe(true);
  expect([screen.all('.unplaced').length, saves()]).toEqual([0, 1]);
});

it('turns with a swipe, and hides its buttons until somebody looks for them', async () => {
  const { screen, wait, drag } = await openBook([[], [], []]);
  const number = () => screen.all('.count')[0].textContent;
  // Neither a slanting swipe nor a cancelled one turns the page.
  await drag('.canvas', -60, 50);
  await drag('.canvas', -60, 20, undefined, true);
  expect(number()).toBe('1 / 3');
  // Three swipes for two turns: the one on the last page changes nothing.
  await drag('.canvas', -60, 20);
  await drag('.canvas', -60, 20);
  await drag('.canvas', -60, 20);
  expect(number()).toBe('3 / 3');

  await wait(4_000);
  expect(screen.all('.resting')).toHaveLength(1);
  const previous = screen.all('footer button').find(button => button.getAttribute('aria-label') === 'Previous page')!;
  const touch = async () => {
    // `click()` sends no pointer events, so the press that wakes the buttons is sent separately.
    previous.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
    previous.click();
    await screen.settle();
  };
  // The first touch just brings the resting buttons back; the second one turns the page.
  await touch();
  expect([number(), screen.all('.resting').length]).toEqual(['3 / 3', 0]);
  await touch();
  expect(number()).toBe('2 / 3');
});

it('lets go of a piece when its page is turned', async () => {
  const { page, screen, drag, isPicked } = await openBook([[PHOTO], []]);
  await drag(`[data-key="${page.entries[0].key}"]`, 0, 0);
  await screen.tap('Move, size and turn');
  expect(screen.all('app-step-bar')).toHaveLength(1);
  await drag('.canvas', -60, 20);
  expect(screen.all('app-step-bar')).toHaveLength(0);
  // Back on the page of the piece, it must not be picked any more.
  await drag('.canvas', 60, 20);
  expect(isPicked()).toBe(false);
});

it('keeps a typed title however its sheet is left, and always leaves a page', async () => {
  const { page, scrapbook, screen, wait } = await openBook([[PHOTO]]);
  await screen.tap('Give the page a title');
  await screen.enter('Give the page a title', 'Night one');
  // Leaves the screen without `Done`; the typed title has to be kept all the same.
  screen.page.ionViewWillLeave();
  expect(page.title).toBe('Night one');
  await screen.settle();

  await screen.tap('Tear out the page');
  expect(screen.text()).toContain('This page and its 1 item will be deleted permanently.');
  await screen.tap('Delete');
  await wait(300);
  // The only page was torn out, so an empty one without a title takes its place.
  expect((await scrapbook.book()).map(({ title, entries }) => [title, entries.length])).toEqual([['', 0]]);
  expect(screen.text()).toContain('1 / 1');
});

it('writes words, and a caption that an empty field takes away', async () => {
  const { page, screen, drag } = await openBook([[PHOTO]]);
  await screen.tap('Write something');
  // Blank words make no entry and leave the sheet open, which is why the next words are entered
  // without opening it again.
  await screen.enter('Write it down', '   ');
  await screen.tap('Done');
  expect(page.entries).toHaveLength(1);
  await screen.enter('Write it down', ' who is awake? ');
  await screen.tap('Tape');
  await screen.tap('Done');
  expect(page.entries[1]).toMatchObject({ kind: 'text', text: 'who is awake?', font: 'tape' });

  // The second round empties the field, which removes the caption and its font together.
  for (const caption of ['Unsinkable Two', '']) {
    await drag('app-piece', 0, 0);
    await screen.tap('Change the words');
    await screen.enter('Write on the white strip', caption);
    await screen.tap('Done');
    expect([page.entries[0].caption, page.entries[0].captionFont]).toEqual(
      caption ? [caption, 'pen'] : [undefined, undefined],
    );
  }
});

describe('while another phone changes the book', () => {
  // Plays the other phone: puts a whole book into the variables in its stored form, as JSON that
  // is encoded for a URI.
  const arrive = async (pages: readonly object[]) => {
    const copy = encodeURIComponent(JSON.stringify({ v: 1, pages }));
    await TestBed.inject(VariasService).keepHere('scrapbook', copy);
  };

  it('keeps what is being written, also for a page that is gone or full', async () => {
    const { page, scrapbook, screen, wait } = await openBook([[PHOTO]]);
    const theirs = (entries: number) => ({
      key: 'a',
      title: 'Theirs',
      entries: Array.from({ length: entries }, (_, n) => ({ ...PHOTO, key: `k${n}` })),
    });
    // The other book arrives between typing and `Done`, while the sheet is open.
    const write = async (words: string, meanwhile: readonly object[]) => {
      await screen.tap('Write something');
      await screen.enter('Write it down', words);
      await arrive(meanwhile);
      await screen.settle();
      await screen.tap('Done');
      await wait(100);
    };
    // The page still exists under its key, so the words land on it although it was renamed.
    await write('a long letter', [{ ...page, title: 'Renamed' }, theirs(0)]);
    expect(screen.text()).toContain('Renamed');
    expect(page.entries[1]).toMatchObject({ text: 'a long letter' });

    // Now the page is gone, and the words go onto the one that is left. When that one comes back
    // with 24 entries it is full, and the words get a new page behind it.
    await write('another one', [theirs(1)]);
    expect(screen.text()).toContain('Theirs');
    expect(screen.text()).toContain('another one');
    await write('and one more', [theirs(24)]);
    expect(screen.text()).toContain('2 / 2');
    expect((await scrapbook.book())[1].entries).toMatchObject([{ text: 'and one more' }]);
  });

  it('writes a title back only where one was typed', async () => {
    const { page, scrapbook, screen } = await openBook([[PHOTO]]);
    const titles = async () => (await scrapbook.book()).map(({ title }) => title);
    await screen.tap('Give the page a title');
    await arrive([{ ...page, title: 'Theirs' }]);
    await screen.settle();
    // The sheet was opened but nothing typed, so `Done` must not write the old title over theirs.
    await screen.tap('Done');
    expect(await titles()).toEqual(['Theirs']);

    await screen.tap('Theirs');
    await screen.enter('Give the page a title', 'Mine');
    // The titled page is missing from this book. The sheet closes, and the typed title survives on
    // a page of its own.
    await arrive([{ key: 'a', title: 'Another', entries: [] }]);
    await screen.settle();
    expect(screen.all('app-title-sheet')).toEqual([]);
    expect(await titles()).toEqual(['Another', 'Mine']);
  });

  it('leaves a piece under the finger', async () => {
    const { page, screen } = await openBook([[PHOTO]]);
    const [entry] = page.entries;
    const [element] = screen.all('app-piece');
    const send = (type: string, clientX: number) =>
      element.dispatchEvent(new PointerEvent(type, { pointerId: 1, clientX, clientY: 100, bubbles: true }));
    send('pointerdown', 50);
    send('pointermove', 90);
    // Arrives in the middle of a drag with another `x` and a caption. The place under the finger
    // wins, 50 + 40 / 400 * 100 = 60, while the caption and the page's title are taken over.
    await arrive([{ ...page, title: 'Theirs', entries: [{ ...entry, x: 10, caption: 'Boat' }] }]);
    await screen.settle();
    expect(entry.x).toBe(50);
    send('pointerup', 90);
    await screen.settle();
    expect(entry).toMatchObject({ x: 60, caption: 'Boat' });
    expect(screen.text()).toContain('Theirs');
  });
});

it('plays a song until another screen takes the channel', async () => {
  const states = new BehaviorSubject<AudioState>(SILENCE);
  const report = async (audioId: string, status: 'idle' | 'playing' | 'paused') => {
    const currentTrack = { audioId } as AudioState['album']['currentTrack'];
    states.next({ ...SILENCE, album: { ...SILENCE.album, currentTrack, status } });
    await screen.settle();
  };
  const hifi = { state$: states, album_load: vi.fn(), album_togglePlayPause: vi.fn(), album_stop: vi.fn() };
  // Has to come before `openBook`, since TestBed refuses overrides once something was injected.
  TestBed.overrideProvider(HifiService, { useValue: hifi });
  const song = { ...PHOTO, kind: 'song', title: 'Low Water', albumId: 'kst_low_water', track: 1 };
  // The second song has no album or track, so just one of the two records gets a button.
  const { screen } = await openBook([[song, { ...PHOTO, kind: 'song', title: 'No record' }]]);
  const isPlaying = () => screen.all('.playing').length > 0;

  expect(screen.all('.sleeve button')).toHaveLength(1);
  await screen.tap('Play');
  // Another track still reports after the tap. That must not end the song, as its own track has
  // not been heard from yet.
  await report('ms::other::1', 'playing');
  expect(isPlaying()).toBe(true);
  expect(hifi.album_load.mock.calls[0][0][0]).toMatchObject({
    audioId: 'sb::kst_low_water::1',
    url: '/media/recordstore/kst_low_water/kst_low_water_1.mp3',
  });
  await report('sb::kst_low_water::1', 'playing');
  await report('sb::kst_low_water::1', 'paused');
  expect(isPlaying()).toBe(true);
  // Once its own track was reported, even as paused, another one on the channel ends it.
  await report('ms::other::1', 'playing');
  expect(isPlaying()).toBe(false);

  // A record that fails to load must not be left turning.
  hifi.album_load.mockRejectedValueOnce(new Error('no connection'));
  await screen.tap('Play');
  expect(isPlaying()).toBe(false);
});

it('hands on one picture, as a file where the browser will not share it', async () => {
  const { screen } = await openBook([[PHOTO]]);
  const tell = vi.spyOn(TestBed.inject(Keeping), 'tell').mockResolvedValue();
  const draw = vi.spyOn(TestBed.inject(LeafPicture), 'snapshotLeaf').mockResolvedValue(new Blob(['png']));
  const saved: string[] = [];
  // Catches the download, noting the file name instead of following the link.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    saved.push(this.download);
  });
  // jsdom has no object URLs, so both functions are put in by hand.
  Object.assign(URL, { createObjectURL: () => 'blob:picture', revokeObjectURL: () => {} });
  const share = vi.fn();
  // Inherits from the real navigator and replaces just the two sharing methods.
  vi.stubGlobal('navigator', Object.assign(Object.create(navigator), { canShare: () => true, share }));
  const sharing = screen.page['sharing'];

  const refuse = (name: string) => share.mockRejectedValueOnce(Object.assign(new Error(), { name }));
  refuse('AbortError');
  // Two calls at once draw one picture. `AbortError` means that sharing was called off, so no file
  // is saved either.
  await Promise.all([sharing.share(), sharing.share()]);
  expect([draw.mock.calls.length, saved]).toEqual([1, []]);
  // Here the browser refuses, and the picture is saved as a file without a message. A message
  // comes when no picture could be drawn.
  refuse('NotAllowedError');
  await sharing.share();
  expect([saved, tell.mock.calls]).toEqual([['larkmoor-hills-scrapbook.png'], []]);
  draw.mockResolvedValueOnce(null);
  await sharing.share();
  expect(tell).toHaveBeenCalledOnce();
  expect(sharing.sharing()).toBe(false);
  // `restoreAllMocks` does not undo stubbed globals.
  vi.unstubAllGlobals();
});
