/*
 * Drives the service against a test backend and looks at both sides of it: the run in memory, and
 * what the store, the variables and the events have received. The texts are loaded before the
 * service is asked for, since a lost run takes its reason from them.
 */
import { TestBed } from '@angular/core/testing';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { KeyValueStore } from '../../platform/key-value-store';
import { EventsService } from '../../platform/events';
import { testBackend } from '../../testing/backend';
import { HalloweekCardOption } from './rules';
import { HalloweekService } from './run';

const SAVED = 'hw_saved_game_state';
const fall = (value: number): HalloweekCardOption => ({
  text: '',
  faction_changes: { locals: { value } },
  result: { text: '', speaker: '' },
});

async function setUp() {
  TestBed.configureTestingModule(testBackend());
  await TestBed.inject(LocalizationService).complete();
  return { service: TestBed.inject(HalloweekService), store: TestBed.inject(KeyValueStore) };
}

it('goes on where it was left, after the end of the app', async () => {
  const { service, store } = await setUp();
  service.initializeGame();
  // Six answers, one more than are remembered, so the oldest, a, drops out.
  for (const id of ['a', 'b', 'c', 'd', 'e', 'f']) service.advanceTurn(id);
  await service.setCurrentCard('next');
  const saved = await store.get(SAVED);
  // A new tutorial run replaces the one in memory and saves nothing, so what is loaded next can
  // only come from the store.
  service.initializeGame(['t1']);
  expect(await service.loadGameState()).toMatchObject({
    turnCount: 6,
    currentCardId: 'next',
    recentCardIds: ['b', 'c', 'd', 'e', 'f'],
    isTutorialMode: false,
  });
  expect(saved).toMatchObject({ isGameOver: false, showingResult: false });
});

it('keeps the scores of a run that has ended, and not the run', async () => {
  const { service, store } = await setUp();
  const heard: unknown[] = [];
  TestBed.inject(EventsService).subscribe('reputation', told => heard.push(told));
  const varias = TestBed.inject(VariasService);
  // The longer run comes first, so the second must change the latest score and leave the highest
  // alone.
  for (const days of [2, 1]) {
    service.initializeGame();
    for (let day = 0; day < days; day++) service.advanceTurn('a');
    await service.saveGameState();
    // 7.5 less 8 is held at 0, the lower end.
    service.applyFactionChanges(fall(-8));
    expect(service.gameState()).toMatchObject({
      isGameOver: true,
      gameOverReason: 'Locals have had enough and boycotted the festival!',
    });
    await service.saveGameStats();
    // The run is over, so this writes nothing and the save that was just cleared stays away.
    await service.saveGameState();
  }
  expect(await varias.getVariables(['hw_latest_score', 'hw_highscore'])).toEqual([1, 2]);
  expect(heard).toEqual([
    { source: 'halloweek', turns: 2 },
    { source: 'halloweek', turns: 1 },
  ]);
  expect(await store.get(SAVED)).toBeNull();
});

it('drops a saved run that is broken, and keeps one that cannot be read just now', async () => {
  const { service, store } = await setUp();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  const whole = { resources: { tourists: 1, locals: 2, businesses: 3, officials: 4 }, turnCount: 0 };
  await store.set(SAVED, whole);
  // Just the first read fails; the save is left in place, and the second read finds it.
  vi.spyOn(store, 'get').mockRejectedValueOnce(new Error('locked'));
  expect(await service.hasSavedGame()).toBe(false);
  expect(await service.hasSavedGame()).toBe(true);
  // Without resources the run is not whole, so loading removes it.
  await store.set(SAVED, { turnCount: 3 });
  expect(await service.loadGameState()).toBeNull();
  expect(await store.get(SAVED)).toBeNull();
});
