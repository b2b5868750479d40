/** Follows what stands first in the showcase, in the player's language or else in English, and reads its stories. */
import { DocumentError, Documents, isPathSegment, Stop } from '../../platform/documents';
import { featuredPlace, storyCardPlace } from '../places';
import type { CommunityFeatured, CommunityStoryEntry } from '../records';
import { buildShowcase, featuredIds, hasPicks, ShowcaseBlock } from './layout';

const ENGLISH = 'EN';

export function watchShowcase(
  documents: Documents,
  language: string,
  changed: (blocks: ShowcaseBlock[]) => void,
  failed: (error: unknown) => void,
): Stop {
  let newest: CommunityFeatured | null = null;
  const build = async (featured: CommunityFeatured) => {
    newest = featured;
    try {
      const blocks = buildShowcase(featured, await readCards(documents, featuredIds(featured)));
      // An earlier one may come later.
      if (newest === featured) changed(blocks);
    } catch (error) {
      if (newest === featured) failed(error);
    }
  };
  let stop = documents.watch<CommunityFeatured>(
    featuredPlace(language),
    featured => {
      if (language === ENGLISH || (featured && hasPicks(featured))) return void build(featured ?? {});
      stop();
      newest = null;
      stop = watchShowcase(documents, ENGLISH, changed, failed);
    },
    failed,
  );
  return () => {
    newest = null;
    stop();
  };
}

/** A story that cannot be read is left out, unless that holds for all of them. */
async function readCards(documents: Documents, ids: readonly string[]): Promise<Map<string, CommunityStoryEntry>> {
  const failures: unknown[] = [];
  const cards = await Promise.all(
    ids.filter(isPathSegment).map(async id => {
      const card = await documents.get<CommunityStoryEntry>(storyCardPlace(id)).catch(error => {
        if (!(error instanceof DocumentError)) throw error;
        failures.push(error);
        return null;
      });
      return card ? ([[id, card]] as const) : [];
    }),
  );
  if (failures.length && failures.length === cards.length) throw failures[0];
  return new Map(cards.flat());
}
