/*
 * Plays the game page as a person would, with a test backend, fake timers and real DOM events.
 * `open` has to store a saved run or hand over the tutorial ids before the page is created, since
 * the page starts reading them in its constructor. The helpers it returns send pointer events,
 * move the clock and read the result. The tests then compare the text on screen, the stored run
 * and the calls to spied services.
 */
import { TestBed } from '@angular/core/testing';
import type { AlertButton } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { HifiService } from '../../sound/hifi';
import { Ask } from '../../kit/ask';
import { KeyValueStore } from '../../platform/key-value-store';
import { Overlays } from '../../platform/overlays';
import { NavigationService } from '../../shell/navigation';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { CardsService } from './cards';
import { HalloweekGamePage } from './game-page';

/**
 * The left option carries the negative value, so `told -1` or `told 1` reveals which side was
 * taken.
 */
const card = (id: string, left = -1, right = 1) => ({
  id,
  text: `situation ${id}`,
  options: [left, right].map(value => ({
    text: value < 0 ? 'no' : 'yes',
    faction_changes: { locals: { value } },
    result: { text: `told ${value}`, speaker: 'Tobin' },
  })),
});
/**
 * From the starting 7.5, the left answer of `fatal` takes 8 from the locals and so ends the run at
 * once.
 */
const DOCUMENTS = {
  'halloweek/packs/packs/EN': {
    packs: [
      { id: 'base', name: 'Base', isBase: true },
      { id: 'tutorial', name: 'First evening', isTutorial: true },
    ],
  },
  'halloweek/cards/EN/base': { cards: [card('a'), card('fatal', -8, 8)] },
  'halloweek/cards/EN/tutorial': { cards: [card('t1'), card('t2')] },
};

/**
 * With `saved` the page resumes on that card at turn 3; without it a new run begins with the two
 * tutorial cards.
 */
async function open(saved?: string, documents: Record<string, object> = DOCUMENTS) {
  const backend = testBackend({ documents });
  TestBed.configureTestingModule(backend);
  // Timers must be faked before the page exists, or its intervals and delays would run on the real
  // clock.
  vi.useFakeTimers();
  vi.spyOn(TestBed.inject(HifiService), 'ambient_switch').mockResolvedValue();
  const store = TestBed.inject(KeyValueStore);
  const resources = { tourists: 7.5, locals: 7.5, businesses: 7.5, officials: 7.5 };
  if (saved) await store.set('hw_saved_game_state', { resources, turnCount: 3, currentCardId: saved });
  else TestBed.inject(CardsService).setTutorialCardsForNewGame(['t1', 't2']);
  const screen = await openScreen(HalloweekGamePage);
  const wait = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    await screen.settle();
  };
  const point = (type: string, clientX: number) =>
    screen.element
      .querySelector('.decision')!
      .dispatchEvent(new PointerEvent(type, { clientX, isPrimary: true, bubbles: true }));
  const drag = async (dx: number) => {
    point('pointerdown', 100);
    point('pointermove', 100 + dx);
    await screen.settle();
    // Read before the pointer goes up, because the release ends the dragged pose and the class
    // goes with it.
    const leaning = screen.element.querySelector('.decision.left, .decision.right')?.className.match(/left|right/)?.[0];
    point('pointerup', 100 + dx);
    await screen.settle();
    return leaning;
  };
  const told = () => screen.element.querySelector('.result')?.textContent.match(/told -?\d/)?.[0];
  await wait(1);
  return { ...screen, backend, store, wait, drag, told };
}

// The rows sit on the limits. 95 falls one short of a swipe and springs back, while 96 commits. 11
// is too far for a tap and too short for a swipe. 7 and 6 are taps and still answer, but only 7 is
// past the 6 px at which the card leans.
it.each([
  [95, 'right', undefined],
  [96, 'right', 'told 1'],
  [-96, 'left', 'told -1'],
  [11, 'right', undefined],
  [7, 'right', 'told 1'],
  [6, undefined, 'told 1'],
])('takes a card that was dragged %i px', async (dx, leaning, result) => {
  const game = await open('a');
  expect(await game.drag(dx)).toBe(leaning);
  expect(game.told()).toBe(result);
});

it('follows the finger, however far the card is turned', async () => {
  const game = await open('a');
  const card = game.element.querySelector<HTMLElement>('.decision')!;
  // A turned card has a wider bounding box than its layout width, here 330 against 300. Scaling
  // the drag by that ratio would make 96 px into about 87 and miss the threshold.
  Object.defineProperty(card, 'offsetWidth', { value: 300 });
  vi.spyOn(card, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 330, 300));
  await game.drag(96);
  expect(game.told()).toBe('told 1');
});

it('is left by Escape', async () => {
  await open('a');
  const leave = vi.spyOn(TestBed.inject(NavigationService), 'pop').mockResolvedValue();
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
  expect(leave).toHaveBeenCalledOnce();
});

it('goes on by itself, later for who holds the result, and counts the days', async () => {
  const game = await open();
  expect(game.text()).toContain('First evening');
  await game.drag(120);
  // Ticks come every 30 ms and add 0.6 points, so 4 seconds give 133 of the 167 ticks needed.
  await game.wait(4_000);
  const result = game.element.querySelector<HTMLElement>('.result')!;
  result.dispatchEvent(new Event('pointerdown'));
  // Held this long, the countdown would have run out if the press did not pause it.
  await game.wait(9_000);
  result.dispatchEvent(new Event('pointerup'));
  // Browsers send a click after the pointer goes up. After a long hold it must not move the game
  // on.
  result.click();
  // 30 more ticks make 163, still short of the end. The last four and the 300 ms before dealing
  // fit into the next 500 ms.
  await game.wait(900);
  expect(game.told()).toBe('told 1');
  await game.wait(500);
  expect(game.text()).toContain('situation t2');
  expect(game.text()).toContain('day 1');
  expect(await game.store.get('hw_saved_game_state')).toMatchObject({ turnCount: 1, currentCardId: 't2' });
});

it('ends with the last answer, whatever is tapped after it', async () => {
  const game = await open('fatal');
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowLeft' }));
  await game.settle();
  // A tap normally skips the wait, but after the last answer it must leave the result standing.
  game.element.querySelector<HTMLElement>('.result')!.click();
  await game.wait(1);
  // Who leaves now cannot take the answer back.
  expect(await game.store.get('hw_saved_game_state')).toBeNull();
  await game.wait(2_000);
  // The turns come from the saved run, and the last answer adds none. Text content joins both
  // lines without a space.
  expect(game.text()).toContain('boycotted the festival!3 days survived');
  const back = vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);
  game.element.querySelector<HTMLElement>('.over')!.click();
  expect(back).toHaveBeenCalledWith('/applets/halloweek');
});

it('says so when there are no cards', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const game = await open('gone', {});
  expect(game.text()).toContain('No more cards available!3 days survived');
  // Running out of cards does not delete the saved run, unlike a lost game.
  expect(await game.store.get('hw_saved_game_state')).not.toBeNull();
});

it('sends what a tester says about the card and the town as they were when the form opened', async () => {
  const game = await open('a');
  await game.backend.player.auth.signInAnonymously();
  const flag = () => game.all('[aria-label="Report Card Issue"]');
  // The flag must be absent before each of the seven taps, so it may appear only after the last.
  for (let tap = 0; tap < 7; tap++) {
    expect(flag()).toHaveLength(0);
    game.element.querySelector<HTMLElement>('.day')!.click();
    await game.settle();
  }
  // The form is never really shown. Its submit handler is taken from the call and run by hand,
  // after the card has been answered.
  const alert = vi.spyOn(TestBed.inject(Overlays), 'showAlert').mockResolvedValue(null as never);
  vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  flag()[0].click();
  await game.settle();
  await game.drag(120);
  const submit = alert.mock.calls[0][0].buttons!.at(-1) as AlertButton;
  // A comment of blanks sends nothing, so only the second call leaves a report.
  submit.handler!({ comment: '  ' });
  submit.handler!({ comment: ' Too sad. ' });
  await game.wait(1);
  const sent = game.backend.database
    .prepare('SELECT * FROM documents')
    .all()
    .map(row => JSON.stringify(row));
  const reports = sent.filter(row => row.includes('card_reports'));
  expect(reports).toHaveLength(1);
  expect(reports[0]).toContain('Too sad.');
});
