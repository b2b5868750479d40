/** Holds every interface text of the game by its key, in the player's language. */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { liveRecord } from '../platform/live-record';
import { EventsService } from '../platform/events';
import type { Texts } from './english';
import { FIRST_TEXTS } from './english/first';
import { collectionsOf, EXTRA_STORY_LANGS, isLanguage, LANGUAGES, MAJOR_LANG_CODES } from './languages';

/** Then the game goes on with the texts that it has. */
const WAITS_FOR_TEXTS_MS = 4_000;
const GIVES_UP_AFTER_MS = 30_000;
const ASKS_AGAIN_AFTER_MS = 15_000;

/** For screens that may come before all others. */
export type FirstTexts = Record<keyof typeof FIRST_TEXTS, string>;

@Injectable({ providedIn: 'root' })
export class LocalizationService {
  private readonly events = inject(EventsService);

  /** `texts.ok`; a screen that reads a text follows it when the language changes. */
  readonly texts = liveRecord({ ...FIRST_TEXTS } as Texts);

  readonly languages = LANGUAGES;
  readonly majorLangCodes = MAJOR_LANG_CODES;
  readonly extraStoryLangs = EXTRA_STORY_LANGS;

  private readonly code = signal('EN');
  private collections = collectionsOf('EN');
  /** The language that the texts are in. The app is born with the English ones. */
  private spoken = 'EN';
  private lastLoad = 0;
  private askingAgain: ReturnType<typeof setTimeout> | undefined;
  private furtherTexts: Promise<void> | null = null;
  private isReady!: () => void;
  /** Completes when the player's language is known and its texts are there, or long in coming. */
  readonly ready = new Promise<void>(resolve => (this.isReady = resolve));

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.askingAgain));
  }

  get lang(): string {
    return this.code();
  }
  get DB_contacts(): string {
    return this.collections.contacts;
  }
  get DB_echoes(): string {
    return this.collections.echoes;
  }
  get DB_echoesInfo(): string {
    return this.collections.echoesInfo;
  }
  get DB_episodes(): string {
    return this.collections.episodes;
  }
  get DB_meta(): string {
    return this.collections.meta;
  }

  /** A text whose key is put together at run time, such as `reputation_rank_local`; undefined when there is none. */
  find(key: string): string | undefined {
    return (this.texts as Partial<Record<string, string>>)[key];
  }

  /**
   * Completes when the texts of every screen are there. The first one does without most of them, so they come while the
   * player reads it.
   */
  complete(): Promise<void> {
    return (this.furtherTexts ??= import('./english/further').then(
      ({ FURTHER_TEXTS }) => {
        const texts = this.texts as Record<string, string>;
        for (const [key, text] of Object.entries(FURTHER_TEXTS)) texts[key] ??= text;
      },
      () => {
        this.furtherTexts = null;
      },
    ));
  }

  /** `announce` is for a change that the player asked for: stories are then read in the new language. */
  async setLanguage(code: string, announce: boolean): Promise<void> {
    const language = isLanguage(code) ? code : 'EN';
    this.collections = collectionsOf(language);
    this.code.set(language);
    await within(WAITS_FOR_TEXTS_MS, this.setDictionary(language));
    this.isReady();
    if (announce) this.events.publish('languageChanged');
  }

  setDictionary(code: string): Promise<void> {
    return this.fetchDictionary(code);
  }

  /** Shows another language's texts and changes nothing else, for screenshots. */
  loadPreviewDictionary(code: string): Promise<void> {
    return this.fetchDictionary(code);
  }

  /** The language of the shops and the radio. */
  storeLang(): string {
    const code = this.lang.toUpperCase();
    return isLanguage(code) ? code : 'EN';
  }

  /** A name within a sentence. The language knows its quotation marks, and whether spaces stand around them. */
  quoted(text: string): string {
    return this.texts.quoted.replace('[text]', () => text);
  }

  /** "37%", as the language writes it. */
  readonly percent = (value: number): string => this.texts.percent.replace('[n]', String(value));

  episodesFor(storyId: string | number): string {
    return EXTRA_STORY_LANGS[this.lang]?.includes(String(storyId)) ? `episodes_${this.lang}` : this.DB_episodes;
  }

  private async fetchDictionary(code: string): Promise<void> {
    const load = ++this.lastLoad;
    clearTimeout(this.askingAgain);
    if (code === this.spoken) return;
    const entries = await readDictionary(code);
    // The last language asked for wins, whichever file arrives last.
    if (load !== this.lastLoad) return;
    if (!entries) this.askingAgain = setTimeout(() => void this.fetchDictionary(code), ASKS_AGAIN_AFTER_MS);
    if (!entries?.length) return;
    this.spoken = code;
    // For screen readers, and for hyphens.
    document.documentElement.lang = code.toLowerCase();
    const texts = this.texts as Record<string, string>;
    for (const { key, value } of entries) texts[key] = value;
  }
}

/** Empty where there is none; null when it does not come. Then the texts stay as they are. */
async function readDictionary(code: string): Promise<{ key: string; value: string }[] | null> {
  try {
    const signal = AbortSignal.timeout(GIVES_UP_AFTER_MS);
    const response = await fetch(`assets/json/dictionary_${code}.json`, { signal });
    if (response.status === 404) return [];
    const entries: unknown = response.ok ? await response.json() : null;
    return Array.isArray(entries) ? entries.filter(isEntry) : null;
  } catch {
    return null;
  }
}

async function within(ms: number, work: Promise<void>): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  await Promise.race([work, new Promise(resolve => (timer = setTimeout(resolve, ms)))]);
  clearTimeout(timer);
}

function isEntry(entry: unknown): entry is { key: string; value: string } {
  const { key, value } = (entry ?? {}) as Record<string, unknown>;
  return typeof key === 'string' && typeof value === 'string';
}
