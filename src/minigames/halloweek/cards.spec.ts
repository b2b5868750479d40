/*
 * Runs the card service against a backend filled with a few small documents. The tests cover which
 * packs reach the pool and in what order, quick changes of the choice, missing languages, and the
 * draw that avoids recent cards.
 */
import { TestBed } from '@angular/core/testing';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { testBackend } from '../../testing/backend';
import { CardsService } from './cards';

const cards = (...ids: string[]) => ({ cards: ids.map(id => ({ id, text: id, options: [] })) });
/**
 * Out of order on purpose. Base has no place of its own, which counts as 0 and puts it first.
 */
const PACKS = [
  { id: 'late', name: 'Late', o: 2 },
  { id: 'base', name: 'Base', isBase: true },
  { id: 'tutorial', name: 'Tutorial', isTutorial: true, o: 1 },
];

/**
 * Documents given here are added to the English ones, or replace those at the same path. turn()
 * sets the switch that the pool reads for a pack.
 */
function setUp(documents: Record<string, object> = {}) {
  const backend = testBackend({
    documents: {
      'halloweek/packs/packs/EN': { packs: PACKS },
      'halloweek/cards/EN/base': cards('a', 'b'),
      'halloweek/cards/EN/late': cards('c'),
      'halloweek/cards/EN/tutorial': cards('t1', 't2'),
      ...documents,
    },
  });
  TestBed.configureTestingModule(backend);
  return {
    service: TestBed.inject(CardsService),
    turn: (pack: string, isOn: boolean) => TestBed.inject(VariasService).keepHere(`hw_pack_${pack}_enabled`, isOn),
  };
}

it('puts the packs in play into the pool, each card once, in the order of the packs', async () => {
  const { service } = setUp();
  // Both calls must share one build. The pool then holds a, b and c, without the tutorial's cards.
  await Promise.all([service.loadCards(), service.loadCards()]);
  expect((await service.getAllPacks()).map(({ id }) => id)).toEqual(['base', 'tutorial', 'late']);
  expect(service.getTotalCardCount()).toBe(3);
  expect(await service.getCardById('c')).toMatchObject({ id: 'c', pack: 'late' });
  // Not in the pool, but found among the tutorial's cards.
  expect(await service.getCardById('t2')).toMatchObject({ pack: 'tutorial' });
});

it('follows the last choice of packs, however fast it comes', async () => {
  const { service, turn } = setUp();
  await service.loadCards();
  await turn('late', false);
  const first = service.reloadCards();
  await turn('late', true);
  const second = service.reloadCards();
  await turn('late', false);
  // The last choice leaves "late" off, so only a and b may remain.
  await Promise.all([first, second, service.reloadCards()]);
  expect(service.getTotalCardCount()).toBe(2);
});

it('reads in English what a language lacks, pack by pack', async () => {
  const { service } = setUp({ 'halloweek/cards/DE/base': cards('deutsch') });
  vi.spyOn(TestBed.inject(LocalizationService), 'lang', 'get').mockReturnValue('DE');
  expect((await service.loadCardPack('base')).map(({ id }) => id)).toEqual(['deutsch']);
  // There is no German document for this pack, so the English one is read.
  expect((await service.loadCardPack('late')).map(({ id }) => id)).toEqual(['c']);
});

it('deals no card again that was played lately, as long as there is another', async () => {
  const { service } = setUp();
  expect(service.getRandomCard()).toBeNull();
  await service.loadCards();
  expect(service.getRandomCard(['a', 'c'])?.id).toBe('b');
  // All three were played lately, so the whole pool is open again.
  expect(service.getRandomCard(['a', 'b', 'c'])).not.toBeNull();
});
