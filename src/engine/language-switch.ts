/** Brings the episodes on this device into the language that the player has chosen, and starts the app anew in it. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../kit/ask';
import { LocalizationService } from '../localization/localization';
import { DocumentError } from '../platform/documents';
import { KeyValueStore } from '../platform/key-value-store';
import { EventsService } from '../platform/events';
import { LoadingOverlay } from '../kit/loading-overlay';
import { PENDING } from '../shell/variables/pending';
import { PublishedStoryboards } from './published-storyboards';
import { Restarting } from './app-restart';
import { sceneKey, Story, StoryboardRegistryEntry, storyboardKey, STORYBOARDS } from './story';
import { Scene, StoryboardInfo } from './story-format';
import { StoryboardCopies } from './storyboard-copies';
import { take, translateScene } from './translating';
import { VariasService } from '../shell/variables/varias';

@Injectable({ providedIn: 'root' })
export class LanguageSwitch {
  private readonly store = inject(KeyValueStore);
  private readonly story = inject(Story);
  private readonly copies = inject(StoryboardCopies);
  private readonly published = inject(PublishedStoryboards);
  private readonly varias = inject(VariasService);
  private readonly restarting = inject(Restarting);
  private readonly loading = inject(LoadingOverlay);
  private readonly events = inject(EventsService);
  private readonly ask = inject(Ask);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  async run(): Promise<void> {
    const missing = await this.loading.during(true, this.texts.oneMomentPlease, () => this.translateAll());
    // Told before the restart and awaited, so that the message is closed before the app starts
    // anew. If translating throws, neither step happens.
    await this.tellMissing(missing);
    await this.restarting.restart();
  }

  /** With what the end of the app or a missing connection has cut short. */
  async goOn(): Promise<void> {
    // Works without overlay or restart. Episodes that already bear the chosen language are
    // skipped, so only the rest is fetched.
    await this.tellMissing(await this.translateAll());
  }

  /** Answers whether the episode exists in the player's language. */
  async translate({ i }: Pick<StoryboardRegistryEntry, 'i'>): Promise<boolean> {
    const header = await this.published.header(i);
    // A header that names no language counts as German.
    const { lang = 'DE' } = header ?? {};
    // Where there is none, the English one lies in its place.
    const scenes = header?.l && this.isWanted(lang) ? await this.published.scenes(i) : [];
    // False covers three cases: no header, a text in a language that is not wanted, and no scenes.
    // Nothing on the device has been changed by then.
    if (!header || !scenes.length) return false;
    // The language is written into the header, as exchange copies it from there and a default
    // would otherwise be lost.
    await this.exchange({ ...header, lang }, scenes);
    return true;
  }

  /** Who plays in Dutch reads most stories in English. */
  private isWanted(language: string): boolean {
    const { lang } = this.localization;
    // With NL chosen, EN and NL pass and DE does not; with EN chosen, only EN passes.
    return language === lang || (lang === 'NL' && language === 'EN');
  }

  private async tellMissing(missing: readonly StoryboardRegistryEntry[]): Promise<void> {
    // Published even if nothing is missing, because the titles in the overview may have changed.
    this.events.publish('updateStoryboardsOverview');
    if (!missing.length) return;
    await this.ask.tell({
      subHeader: this.texts.language,
      message: `${this.texts.localization_missingLocalizations_b} ${missing.map(({ n }) => `${n}, `).join('')}`,
    });
  }

  /** Answers the episodes that stay in their language. What cannot be read now is left for later. */
  private async translateAll(): Promise<StoryboardRegistryEntry[]> {
    await this.story.ready;
    const missing: StoryboardRegistryEntry[] = [];
    let isComplete = true;
    // Walks over a copy, so that a change to the list during the awaits cannot disturb the loop.
    for (const entry of [...this.story.storyboards]) {
      if (entry.lang === this.localization.lang || entry.coop) continue;
      try {
        if (!(await this.translate(entry))) missing.push(entry);
      } catch (error) {
        // Only a failed document is put off, and the loop goes on with the next episode. Any other
        // error breaks off here and leaves the pending mark in place.
        if (!(error instanceof DocumentError)) throw error;
        isComplete = false;
      }
    }
    // Of three episodes with one unreadable, two are dealt with and the mark stays for goOn. An
    // episode that merely lacks a translation does not keep the mark.
    if (isComplete) await this.store.remove(`${PENDING.language}stt_lang`);
    return missing;
  }

  private exchange(header: StoryboardInfo, translated: readonly Scene[]): Promise<void> {
    const others = new Map(translated.map(scene => [scene.info.i, scene]));
    // Reading the copies and changing them happen in one turn of the story. All that needs waiting
    // is fetched first, since the callback given to change runs without awaits.
    return this.story.inTurn(async () => {
      const storyboard = await this.story.storyboard(header.i);
      const scenes = await this.copies.scenesOf(storyboard);
      const tickets = await this.varias.getCount('sys_tickets');
      await this.story.change([], () => {
        for (const scene of scenes) {
          const other = others.get(scene.info.i);
          // Scenes are matched by id; one without a counterpart keeps its old text.
          if (other) translateScene(scene, other, tickets);
        }
        for (const info of storyboard?.scenes ?? []) {
          const other = others.get(info.i);
          if (other) take(info, other.info, ['t', 'd']);
        }
        // The header exists in the list and, where the storyboard is found, again inside it; both
        // must get the same fields or they would disagree about the language.
        const headers = this.story.storyboards.filter(({ i }) => i === header.i);
        for (const info of [...headers, ...(storyboard ? [storyboard.info] : [])]) {
          take<StoryboardInfo>(info, header, ['d', 'r', 'lang']);
        }
        // Names the store entries of everything that was altered above: the list, the storyboard
        // if there is one, and its scenes. Whatever is newly altered in this callback needs its
        // key here too.
        return [
          STORYBOARDS,
          ...(storyboard ? [storyboardKey(header.i)] : []),
          ...scenes.map(({ info }) => sceneKey(info.i)),
        ];
      });
    });
  }
}
