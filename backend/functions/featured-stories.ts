/**
 * What stands first in the community's showcase, by language: the makers' picks from `editor/picks`, then the newest
 * stories. Where the makers read first what players write, the picks stand alone.
 */
import type { CommunityFeatured, CommunityStoryEntry } from '../../src/community/records.ts';
import type { FunctionCall, WrittenJob } from './index.ts';
import { keepUpToDate } from './keep-up-to-date.ts';

/** They fill the showcase's pattern of blocks four times. */
const SLOTS = 64;
/** What stands over the newest stories, where the makers have put theirs into sections. */
const HEADINGS = { EN: 'New', DE: 'Neu' };

export const featureStories =
  (takesNewest: boolean): WrittenJob =>
  async ({ data }) => {
    for (const language of ['EN', 'DE'] as const) {
      const path = ['cugc', 'feeds', 'featured', language];
      // It is laid over the shipped one.
      if (await data.get(path)) await keepUpToDate(path, data, () => choose(language, takesNewest, data));
    }
  };

async function choose(
  language: keyof typeof HEADINGS,
  takesNewest: boolean,
  data: FunctionCall['data'],
): Promise<CommunityFeatured> {
  const picks = (await data.get<Record<string, CommunityFeatured>>(['editor', 'picks'])) ?? {};
  const cards = await data.list<CommunityStoryEntry>(['cugc', 'feeds', 'catalogue']);
  const open = cards.filter(({ data: card }) => card.l === true && card.priv === false);
  const known = new Set(open.map(({ id }) => id));
  const { hero = '', slots = [], sections = [] } = picks[language] ?? {};
  const picked = [...new Set([hero, ...slots])].filter(id => known.has(id));
  const speaks = ({ lang = '', langs = [] }: CommunityStoryEntry) => [lang, ...langs].includes(language);
  const newest = open
    .filter(({ id, data: card }) => takesNewest && speaks(card) && !picked.includes(id))
    .toSorted((one, other) => (other.data.crat ?? 0) - (one.data.crat ?? 0))
    .map(({ id }) => id);
  const shown = [...picked, ...newest].slice(0, SLOTS);
  const inSections = new Set(sections.flatMap(({ ids = [] }) => ids));
  // A showcase of sections has no places.
  const others = sections.length ? shown.slice(1).filter(id => !inSections.has(id)) : [];
  return {
    hero: shown.at(0) ?? '',
    slots: shown,
    sections: others.length ? [...sections, { g: HEADINGS[language], ids: others }] : sections,
  };
}
