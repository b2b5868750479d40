/** Who has made a community story, and how it goes into the scrapbook. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import type { Texts } from '../localization/english';
import { onDemand } from '../platform/later';
import { coverUrl } from './looks';
import type { CommunityStoryEntry } from './records';

/**
 * Finds the name under which a story is credited and passes the story to the scrapbook with its
 * cover. The keeper uses the same credit as its author, but without the role, and loads the
 * scrapbook's code only when a story with a cover is kept.
 */
export interface CreditLine {
  name: string;
  role: string;
}

/**
 * The first credit with a name wins. Otherwise the authors are joined and nameless ones dropped:
 * Ada, one without a name and Bo give "Ada, Bo". With no name at all the result is null, not an
 * empty line.
 */
export function creditLine({ crd = [], athrs = [] }: CommunityStoryEntry, texts: Texts): CreditLine | null {
  const credit = crd.find(({ n }) => n);
  if (credit) return { name: credit.n!, role: credit.cr || texts.ugc_credit };
  const name = athrs.flatMap(({ n }) => n || []).join(', ');
  return name ? { name, role: texts.ugc_written_by } : null;
}

@Injectable({ providedIn: 'root' })
export class StoryKeeper {
  private readonly texts = inject(LocalizationService).texts;
  private readonly scrapbook = onDemand(() => import('../profile/scrapbook/scrapbook').then(m => m.ScrapbookService));

  /** A story without a cover leaves nothing to stick in. */
  async keepStory(story: CommunityStoryEntry): Promise<void> {
    const cover = coverUrl(story);
    if (!cover) return;
    const scrapbook = await this.scrapbook();
    const author = creditLine(story, this.texts)?.name ?? '';
    await scrapbook.keep(scrapbook.communityStory(cover, story.t || this.texts.ugc_untitled, author, story.tf));
  }
}
