/*
 * Opens the menu page with packs and cards from a test backend and taps it by its visible labels.
 * Navigation is spied on, so a started run shows as a call to the game's route, and the handover
 * to the game is read from `CardsService`. Stored switches and the saved run are checked directly
 * in their services.
 */
import { TestBed } from '@angular/core/testing';
import { HifiService } from '../../sound/hifi';
import { VariasService } from '../../shell/variables/varias';
import { KeyValueStore } from '../../platform/key-value-store';
import { NavigationService } from '../../shell/navigation';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { CardsService } from './cards';
import { HalloweekMenuPage } from './menu-page';

/**
 * Cards without options are enough here, since the menu only counts them and passes on ids.
 */
const cards = (...ids: string[]) => ({ cards: ids.map(id => ({ id, text: id, options: [] })) });

async function open(documents: Record<string, object> = {}) {
  TestBed.configureTestingModule(testBackend({ documents }));
  vi.spyOn(TestBed.inject(HifiService), 'ambient_switch').mockResolvedValue();
  const forward = vi.spyOn(TestBed.inject(NavigationService), 'navigateForward').mockReturnValue();
  const screen = await openScreen(HalloweekMenuPage);
  return { ...screen, forward, cards: TestBed.inject(CardsService) };
}

/**
 * Three playable cards, two in the core and one in `Late`. The tutorial's two are left out of the
 * total.
 */
const DOCUMENTS = {
  'halloweek/packs/packs/EN': {
    packs: [
      { id: 'tutorial', name: 'Tutorial', isTutorial: true },
      { id: 'base', name: 'Core', isBase: true },
      { id: 'late', name: 'Late' },
    ],
  },
  'halloweek/cards/EN/base': cards('a', 'b'),
  'halloweek/cards/EN/late': cards('c'),
  'halloweek/cards/EN/tutorial': cards('t1', 't2'),
};

it('begins a first run with the tutorial, and no other', async () => {
  const menu = await open(DOCUMENTS);
  const store = TestBed.inject(KeyValueStore);
  // The same menu starts twice: the first start hands over the tutorial, the second must hand over
  // null.
  for (const tutorial of [['t1', 't2'], null]) {
    // Something has to be stored each time, or the check that starting clears it would prove
    // nothing.
    await store.set('hw_saved_game_state', { left: 'behind' });
    await menu.tap('Start');
    await vi.waitFor(() => expect(menu.forward).toHaveBeenCalledWith('/halloweek/game'));
    // Without this the wait in the second round would be satisfied by the first round's call.
    menu.forward.mockClear();
    expect(menu.cards.getTutorialCardsForNewGame()).toEqual(tutorial);
    expect(await store.get('hw_saved_game_state')).toBeNull();
  }
});

it('begins a run also on a phone that is full', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const menu = await open(DOCUMENTS);
  const full = new DOMException('', 'QuotaExceededError');
  // Every write through the store now fails, both clearing the old run and marking the game as
  // started, yet the game must open.
  vi.spyOn(TestBed.inject(KeyValueStore), 'write').mockRejectedValue(full);
  await menu.tap('Start');
  await vi.waitFor(() => expect(menu.forward).toHaveBeenCalledWith('/halloweek/game'));
});

it('takes packs out of play and back, but never the core', async () => {
  const menu = await open(DOCUMENTS);
  expect(menu.text()).not.toContain('Tutorial');
  await menu.tap('Core');
  await menu.tap('Late');
  // The tap on `Core` did nothing and the one on `Late` took its card away: 3 - 1 = 2.
  expect(menu.cards.getTotalCardCount()).toBe(2);
  expect(await TestBed.inject(VariasService).getVariable('hw_pack_late_enabled')).toBe(false);
  await menu.tap('Late');
  expect(menu.cards.getTotalCardCount()).toBe(3);
});

it('offers another try when the packs cannot be read', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const menu = await open();
  // With no documents there are no packs or cards, so the single start button is disabled.
  expect(menu.all<HTMLButtonElement>('.start button').map(({ disabled }) => disabled)).toEqual([true]);
  expect(menu.text()).toContain('Try Again');
});
