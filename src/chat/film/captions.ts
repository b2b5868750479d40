/** Finds the captions of a film: a list with one text for each second of it. */
import { inject, Injectable } from '@angular/core';
import { Documents } from '../../platform/documents';

export interface CaptionsResult {
  /** In capitals. */
  language: string;
  captions: string[];
}

/**
 * Asks for each film and language once, and hands the same promise to everyone who asks again.
 */
@Injectable({ providedIn: 'root' })
export class CaptionsService {
  private readonly documents = inject(Documents);

  /** Also remembers that there are none. */
  private readonly cache = new Map<string, Promise<CaptionsResult | null>>();

  /**
   * The promise is kept, not its result, so calls during a read share it. 'en' and 'EN' have one
   * key, and an empty code means EN.
   */
  load(videoId: string, languageCode: string): Promise<CaptionsResult | null> {
    const language = languageCode.toUpperCase() || 'EN';
    const key = `${language}::${videoId}`;
    const answer = this.cache.get(key) ?? this.read(videoId, language);
    this.cache.set(key, answer);
    return answer;
  }

  private async read(videoId: string, language: string): Promise<CaptionsResult | null> {
    try {
      const stored = await this.documents.get<{ captions?: unknown }>(['captions', 'langs', language, videoId]);
      if (!Array.isArray(stored?.captions)) return null;
      // An entry that is not text becomes empty instead of being dropped, because its index is the
      // second it belongs to.
      return { language, captions: stored.captions.map(text => (typeof text === 'string' ? text : '')) };
    } catch (error) {
      console.warn('[VideoCaptions] Could not load captions for', videoId, language, error);
      return null;
    }
  }
}
