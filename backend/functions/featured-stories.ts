/**
 * What stands first in the community's showcase, by language: the makers' picks from `editor/picks`, then the newest
 * stories. Where the makers read first what players write, the picks stand alone.
 */
import type { CommunityFeatured, CommunityStoryEntry } from '../../src/community/records.ts';
import type { FunctionCall, WrittenJob } from './index.ts';
import { keepUpToDate } from './keep-up-to-date.ts';

const CARDS = ['cugc', 'feeds', 'catalogue'];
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
  const { hero = '', slots = [], sections = [] } = picks[language] ?? {};
  const picked: string[] = [];
  for (const id of new Set([hero, ...slots])) {
    const card = id ? await data.get<CommunityStoryEntry>([...CARDS, id]) : null;
    if (card?.l === true && card.priv === false) picked.push(id);
  }
  const newest = takesNewest ? await newestIn(language, picked, data) : [];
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

async function newestIn(language: string, picked: readonly string[], data: FunctionCall['data']): Promise<string[]> {
  let found: { id: string; crat: number }[] = [];
  const newest = () => found.sort((one, other) => other.crat - one.crat).slice(0, SLOTS);
  const isOpen = [
    ['l', '==', true],
    ['priv', '==', false],
  ] as const;
  for await (const { id, data: card } of data.listAll<CommunityStoryEntry>(CARDS, isOpen)) {
    const { lang = '', langs = [], crat = 0 } = card;
    if ([lang, ...langs].includes(language) && !picked.includes(id)) found.push({ id, crat });
    if (found.length > 2 * SLOTS) found = newest();
  }
  return newest().map(({ id }) => id);
}
