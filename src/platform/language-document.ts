/**
 * Reads what lies in the backend once for each language: in the player's, or else in English.
 *
 *     const found = await this.spoken.read<Book>(language => ['library', 'langs', language, id], this.localization.lang);
 *
 * Answers null when there is none. What was found, or was found missing, is kept for the run. A read that fails is
 * thrown, and tried anew by the next who asks.
 */
import { inject, Injectable } from '@angular/core';
import { DocumentPath, Documents } from './documents';

export interface LanguageDocument<T> {
  language: string;
  data: T;
}

const ENGLISH = 'EN';

@Injectable({ providedIn: 'root' })
export class LanguageDocuments {
  private readonly documents = inject(Documents);
  private readonly kept = new Map<string, Promise<unknown>>();

  async read<T>(path: (language: string) => DocumentPath, language: string): Promise<LanguageDocument<T> | null> {
    const data = await this.readOnce<T>(path(language));
    if (data) return { language, data };
    return language === ENGLISH ? null : this.read(path, ENGLISH);
  }

  private readOnce<T>(path: DocumentPath): Promise<T | null> {
    const key = path.join('/');
    const kept = this.kept.get(key) as Promise<T | null> | undefined;
    if (kept) return kept;
    const reading = this.documents.get<T>(path);
    this.kept.set(key, reading);
    reading.catch(() => this.kept.delete(key));
    return reading;
  }
}
