/** How the showcase is laid out: in sections, or else place by place, from large stories to small ones. */
import type { CommunityFeatured, CommunityStoryEntry } from '../records';

export type Story = CommunityStoryEntry & { id: string };

export interface ShowcaseBlock {
  kind: 'hero' | 'wide' | 'row';
  stories: readonly Story[];
  /** Stands over the block. */
  genre?: string;
}

/** How many places each block takes; then it begins anew. */
const CYCLE = [
  { kind: 'hero', places: 1 },
  { kind: 'wide', places: 1 },
  { kind: 'row', places: 4 },
  { kind: 'wide', places: 1 },
  { kind: 'row', places: 4 },
  { kind: 'wide', places: 1 },
  { kind: 'row', places: 4 },
] as const;

export function hasPicks({ hero, slots = [] }: CommunityFeatured): boolean {
  return !!hero || slots.some(Boolean);
}

/** Every story that is named, once. */
export function featuredIds({ hero = '', slots = [], ...featured }: CommunityFeatured): string[] {
  const inSections = sectionsOf(featured).flatMap(({ ids }) => ids);
  return [...new Set([hero, ...slots, ...inSections])].filter(Boolean);
}

export function buildShowcase(
  featured: CommunityFeatured,
  cards: ReadonlyMap<string, CommunityStoryEntry>,
): ShowcaseBlock[] {
  const listed = (ids: readonly string[]): Story[] =>
    ids.flatMap(id => {
      const card = cards.get(id);
      return card?.l === true && card.priv === false ? { ...card, id } : [];
    });
  const sections = sectionsOf(featured);
  const blocks = sections.length
    ? [
        { kind: 'hero', stories: listed([featured.hero ?? '']) } as const,
        ...sections.flatMap(({ g, ids }): ShowcaseBlock[] => {
          const [first, ...others] = listed(ids);
          if (!first) return [];
          return [
            { kind: 'wide', stories: [first], genre: g },
            { kind: 'row', stories: others },
          ];
        }),
      ]
    : inPlaces(featured.slots ?? []).map(({ kind, ids }) => ({ kind, stories: listed(ids) }));
  return blocks.filter(({ stories }) => stories.length);
}

function sectionsOf({ sections = [] }: CommunityFeatured): { g: string; ids: string[] }[] {
  return sections.flatMap(({ g, ids = [] }) => (g && ids.some(Boolean) ? { g, ids } : []));
}

/** A story that is missing leaves its place empty: the later ones stay where they are. */
function inPlaces(slots: readonly string[]): { kind: ShowcaseBlock['kind']; ids: string[] }[] {
  const blocks = [];
  for (let place = 0, step = 0; place < slots.length; step++) {
    const { kind, places } = CYCLE[step % CYCLE.length];
    blocks.push({ kind, ids: slots.slice(place, place + places) });
    place += places;
  }
  return blocks;
}
