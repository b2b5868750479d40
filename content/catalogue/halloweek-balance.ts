/**
 * Plays the festival's cards and tells how many days it lasts.
 *
 *     node content/catalogue/halloweek-balance.ts
 */
import {
  afterAnswer,
  endOf,
  FACTIONS,
  START,
  type HalloweekCard,
  type HalloweekCardOption,
  type Resources,
} from '../../src/minigames/halloweek/rules.ts';
import { cardsOf, PACKS } from './halloweek.ts';

/**
 * RUNS times 0.1, 0.5 and 0.9 must come out whole, because the results index the sorted runs: here
 * 2000, 10000 and 18000.
 */
const RUNS = 20_000;
/**
 * A card stays out while it is among the last five answered, so a pool needs at least six. With
 * five or fewer it would run empty and pick would return undefined.
 */
const RECENT = 5;

type Player = (resources: Resources, card: HalloweekCard) => HalloweekCardOption;

const pick = <T>(list: readonly T[]) => list[Math.floor(Math.random() * list.length)];

const careless: Player = (_, { options }) => pick(options);

/** Reads out of an answer whom it pleases most and whom it hurts most, and spares who is worst off. */
const careful: Player = (resources, { options }) => {
  const worry = (option: HalloweekCardOption) => {
    const moves = FACTIONS.map(faction => option.faction_changes[faction]?.value ?? 0);
    const [worst, best] = [Math.min(...moves), Math.max(...moves)];
    // Sees the direction but not the size: -3, 2, -1, 1 becomes -2, 2, 0, 0. Ties all count, and a
    // best move below zero is still foreseen as a loss.
    const foreseen = moves.map(move => (move === worst || move === best ? 2 * Math.sign(move) : 0));
    // Cubing lets one faction far from its start outweigh several that are slightly off: a
    // distance of 3 costs 27, three distances of 1 cost 3 together.
    const strains = FACTIONS.map((faction, nth) => Math.abs(resources[faction] + foreseen[nth] - START[faction]) ** 3);
    return strains.reduce((sum, strain) => sum + strain);
  };
  const [left, right] = options.map(worry);
  return options[left < right ? 0 : 1];
};

function play(player: Player, cards: readonly HalloweekCard[]): { days: number; end: string } {
  let resources = START;
  const answered: HalloweekCard[] = [];
  for (;;) {
    const card = pick(cards.filter(other => !answered.slice(-RECENT).includes(other)));
    resources = afterAnswer(resources, player(resources, card));
    const end = endOf(resources);
    // The answer that ends the game is not counted, so whoever fails on the first card has lasted
    // 0 days.
    if (end) return { days: answered.length, end };
    answered.push(card);
  }
}

const inPlay = PACKS.filter(({ isTutorial }) => !isTutorial);
// First the packs mixed together, then each on its own.
for (const packs of [inPlay, ...inPlay.map(pack => [pack])]) {
  const cards = packs.flatMap(pack => cardsOf(pack, 'EN'));
  console.log(`\n${packs.map(({ id }) => id).join(' + ')}, ${cards.length} cards`);
  for (const [name, player] of Object.entries({ careless, careful })) {
    const runs = Array.from({ length: RUNS }, () => play(player, cards)).sort((one, other) => one.days - other.days);
    const mean = runs.reduce((sum, { days }) => sum + days, 0) / RUNS;
    const [low, middle, high] = [0.1, 0.5, 0.9].map(share => runs[RUNS * share].days);
    console.log(`  ${name} players last ${mean.toFixed(1)} days (a tenth ${low}, half ${middle}, nine tenths ${high})`);
    for (const [end, those] of Object.entries(Object.groupBy(runs, run => run.end))) {
      console.log(`    ${end} ${Math.round((100 * those!.length) / RUNS)} %`);
    }
  }
}
