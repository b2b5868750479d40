/** What a level of memory is made of, as its id says, and the things that its cards can show. */
import { ICON_VERSION, MERGE_CHAINS, MERGE_ITEMS, TOP_TIER } from '../merge/catalogue';
import { LevelId } from '../frame/level-id';

export type MemoryLook = 'detective' | 'keepsakes';

export interface MemoryLevelParams {
  theme: MemoryLook;
  /** Detectives look for things of these chains, or of all. */
  chains: readonly string[];
  /** The highest tier of such a thing. */
  tier: number;
  /** Seconds. */
  timeLimit: number;
  cols: number;
  rows: number;
  /** Pinned pairs that have to be filed. */
  goal: number;
  /** Things that are pinned at once. */
  pins: number;
  /** Cards that may lie open at once. */
  open: number;
  /** Different things on the board. */
  pool: number;
}

export interface MemoryItem {
  id: number;
  chain: string;
  name: string;
  tier: number;
  icon: string;
  /** Stands where the picture is missing. */
  emoji: string;
}

const CHAINS = MERGE_CHAINS.map(({ key }) => key as string);

const DETECTIVE_ITEMS = MERGE_CHAINS.flatMap(({ key, base }) =>
  Array.from({ length: TOP_TIER }, (_, n): MemoryItem => {
    const { level, name, icon, emoji } = MERGE_ITEMS.get(base + n)!;
    return { id: level, chain: key, name, tier: n + 1, icon: icon + ICON_VERSION, emoji };
  }),
);

const FIRST_KEEPSAKE = 101;
const KEEPSAKES = Object.entries({
  toothbrush: '🪥',
  shampoo: '🧴',
  scarf: '🧣',
  hoodie: '🧥',
  hairbrush: '🪮',
  chip311: '🎲',
  keys: '🔑',
  phone: '📱',
  handbag: '👜',
  ticket: '🎫',
  emptyframe: '🖼️',
  vinyl: '💿',
  flyer: '📄',
  plushapple: '🍎',
}).map(([name, emoji], n): MemoryItem => ({
  id: FIRST_KEEPSAKE + n,
  chain: 'keepsakes',
  name,
  tier: 1,
  icon: `assets/img/minigames/blightmoor/keepsakes/${name}.webp`,
  emoji,
}));

export const MEMORY_ITEMS: ReadonlyMap<number, MemoryItem> = new Map(
  [...DETECTIVE_ITEMS, ...KEEPSAKES].map(item => [item.id, item]),
);

/** Such as "blightmoor_22_memory_clues_forensics_time100_grid4x5_goal5_pins4_pool8_2". */
export function parseMemoryLevelId(levelId: string | null | undefined, themeOverride?: 'keepsakes'): MemoryLevelParams {
  const id = new LevelId(levelId);
  const { columns: cols, rows } = id.grid(2, 8) ?? { columns: 5, rows: 6 };
  return {
    theme: themeOverride ?? id.word(['keepsakes']) ?? 'detective',
    chains: CHAINS.filter(chain => id.has(chain)),
    tier: id.number('tier', 1, TOP_TIER) ?? TOP_TIER,
    timeLimit: id.number('time', 1, 3_600) ?? 90,
    cols,
    rows,
    goal: id.number('goal', 1, 99) ?? 7,
    pins: id.number('pins', 1, 8) ?? 5,
    open: id.number('open', 2, cols * rows) ?? 5,
    // One card more than things: so there is a pair.
    pool: Math.min(cols * rows - 1, id.number('pool', 1, Infinity) ?? 10),
  };
}

/** What may lie on the board of such a level. */
export function memoryItemsFor({ theme, chains, tier }: MemoryLevelParams): readonly MemoryItem[] {
  if (theme === 'keepsakes') return KEEPSAKES;
  const ofChains = DETECTIVE_ITEMS.filter(({ chain }) => !chains.length || chains.includes(chain));
  const simple = ofChains.filter(item => item.tier <= tier);
  return simple.length < 2 ? ofChains : simple;
}
