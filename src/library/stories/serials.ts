/** Knows the episodes of each series: their titles, teasers and recaps in the player's language. */
import { inject, Injectable } from '@angular/core';
import { Condition } from '../../engine/story-format';
import { LocalizationService } from '../../localization/localization';
import { LanguageDocuments } from '../../platform/language-document';

/** `serials/<seriesId>/langs/<LANG>` */
export interface SeriesEpisodeData {
  episodes?: SeriesEpisode[];
}

export interface SeriesEpisode {
  /** Of its storyboard. */
  id: string;
  /** Its number. */
  n: number;
  /** Title. */
  t: string;
  /** Teaser. */
  tsr?: string;
  /** What happened in it. */
  r?: RecapEntry[];
}

/** A line that is told where all its conditions hold. */
export interface RecapEntry {
  t: string;
  conds?: Condition[];
}

@Injectable({ providedIn: 'root' })
export class SerialsService {
  private readonly spoken = inject(LanguageDocuments);
  private readonly localization = inject(LocalizationService);

  async load(seriesId: string): Promise<SeriesEpisodeData | null> {
    try {
      const path = (language: string) => ['serials', seriesId, 'langs', language];
      return (await this.spoken.read<SeriesEpisodeData>(path, this.localization.lang))?.data ?? null;
    } catch (error) {
      console.error('[SerialsService] Error loading serials data for', seriesId, error);
      return null;
    }
  }
}
