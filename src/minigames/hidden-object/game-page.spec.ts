/*
 * Plays small made-up scenes through the real page, from opening to closing, with taps placed on
 * the picture and time moved on by hand. Each test opens its own game through one helper, which
 * marks the tutorial as seen unless told otherwise, because an open tutorial keeps the clock
 * still. What counts is what the player sees, what is reported as won or lost, and when the page
 * closes.
 */
import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../../platform/key-value-store';
import { testBackend } from '../../testing/backend';
import { openGame } from '../frame/testing/open-game';
import { HiddenObjectGamePage } from './game-page';
import { HoService } from './progress';

/** Things lie side by side. */
const angle = (id: string, ...names: string[]) => ({
  id,
  label: `The ${id}`,
  image: `${id}.jpg`,
  objects: names.map((name, n) => ({ name, x: 0.1 + 0.2 * n, y: 0.5, radius: 0.04 })),
});
const SCENES = {
  'hiddenObject/attic': {
    name: 'Attic',
    status: 'ready',
    images: [angle('floor', 'cup', 'pen'), angle('roof', 'nail')],
  },
  'hiddenObject/cellar': { name: 'Cellar', startingTime: 3, maxTime: 4, images: [angle('shelf', 'jam', 'mouse')] },
  'hiddenObject/empty': { name: 'Empty', images: [{ ...angle('wall'), objects: [] }] },
};

// One scene has nothing to find, and the console says so.
beforeEach(() => void vi.spyOn(console, 'warn').mockReturnValue());

async function open(modalSceneId: string, inputs: Record<string, unknown> = {}, isTaught = true) {
  TestBed.configureTestingModule(testBackend({ documents: SCENES }));
  if (isTaught) await TestBed.inject(KeyValueStore).set('ho_tutorial_seen', true);
  const game = await openGame(HiddenObjectGamePage, { modalSceneId, ...inputs });
  return {
    ...game,
    /** At a thing's place on the picture that is shown. */
    tap: async (nth: number) => {
      const picture = game.element.querySelector('app-crosshair')!;
      picture.getBoundingClientRect = () => new DOMRect(100, 100, 200, 400);
      // The picture is given a box 200 wide and 400 high at 100, 100. A thing at x 0.1 + 0.2 * n
      // lies at 100 + 200 * x, that is 120 + 40 * n, and y 0.5 lies at 300.
      picture.dispatchEvent(new MouseEvent('click', { clientX: 120 + 40 * nth, clientY: 300 }));
      await game.wait(0);
    },
    targets: () => [...game.element.querySelectorAll('.targets button > span')].map(name => name.textContent),
  };
}

it('is won when everything is found on all pictures, reports it and closes', async () => {
  const game = await open('attic');
  // Sorted, because the slots are filled at random.
  expect(game.targets().sort()).toEqual(['cup', 'nail', 'pen']);
  await game.tap(0);
  // The cup is already found, so the same place counts no second time.
  await game.tap(0);
  expect(game.text()).toContain('1 / 3');
  await game.tap(1);
  expect(game.text()).toContain('All found here');
  // The nail is the one target left and lies on the other picture; its button leads there.
  game.click('.targets button');
  await game.wait(0);
  await game.tap(0);
  expect(game.won).toHaveBeenCalledExactlyOnceWith('wait', 'attic');
  // The page waits 800 ms after the win, so one millisecond earlier it is still open.
  await game.wait(799);
  expect(game.closedWith()).toEqual([]);
  await game.wait(1);
  expect(game.closedWith()).toEqual([undefined]);
  expect(await TestBed.inject(HoService).getStats()).toEqual({ scenesCompleted: 1, totalObjectsFound: 3 });
});

it('gives time for each find, and is lost when it has run out', async () => {
  const game = await open('cellar');
  // One of three seconds is left. The find would add eight, but the scene's limit holds the clock
  // at four, so 3.5 seconds later it still runs and 0.7 more end it.
  await game.wait(2_000);
  await game.tap(1);
  // Never more than four seconds.
  await game.wait(3_500);
  expect(game.lost).not.toHaveBeenCalled();
  await game.wait(700);
  expect(game.lost).toHaveBeenCalledExactlyOnceWith('wait', 'cellar');
  expect(game.text()).toContain("TIME'S UP1 / 2 objects found");
  // The cup is still unfound, but a lost game takes no more taps.
  await game.tap(0);
  expect(game.text()).not.toContain('2 / 2');
  game.click('.card .main');
  expect(game.closedWith()).toEqual([undefined]);
});

it('lets newcomers read first, and stops the clock whenever they ask for help', async () => {
  const game = await open('cellar', {}, false);
  // Far longer than the scene's three seconds, which have not begun to run.
  await game.wait(10_000);
  expect(game.text()).toContain('Find the evidence');
  game.click('.card .main');
  await game.wait(1_000);
  game.click('[aria-label="How to play"]');
  await game.wait(10_000);
  expect(game.lost).not.toHaveBeenCalled();
  expect(await TestBed.inject(KeyValueStore).get('ho_tutorial_seen')).toBe(true);
});

// A scene without objects is not playable, so the modal is dismissed before anything starts.
it('closes at once where there is no scene to play', async () => {
  expect((await open('empty')).closedWith()).toEqual([undefined]);
});
