/** Finds the captions of a film: a list with one text for each second of it. */
import { inject, Injectable } from '@angular/core';
import { LanguageDocuments } from './language-document';

export interface CaptionsResult {
  /** In capitals. */
  language: string;
  /**
   * The index is the second, counted from 0; an empty text means that nothing is shown.
   */
  captions: string[];
}

@Injectable({ providedIn: 'root' })
export class CaptionsService {
  private readonly spoken = inject(LanguageDocuments);

  /**
   * Gives null both when there are no usable captions and when reading fails, so a film can go on
   * without them.
   */
  async load(videoId: string, languageCode: string): Promise<CaptionsResult | null> {
    const wanted = languageCode.toUpperCase() || 'EN';
    try {
      const path = (language: string) => ['captions', 'langs', language, videoId];
      const found = await this.spoken.read<{ captions?: unknown }>(path, wanted);
      if (!Array.isArray(found?.data.captions)) return null;
      // Entries are replaced, not left out, or all later texts would come too early: ["one", 2,
      // null] becomes ["one", "", ""].
      const captions = found.data.captions.map(text => (typeof text === 'string' ? text : ''));
      // Names the language that was found, which need not be taken for the wanted one.
      return { language: found.language, captions };
    } catch (error) {
      console.warn('[VideoCaptions] Could not load captions for', videoId, wanted, error);
      return null;
    }
  }
}
