/** Reads storyboards as they are published in the player's language. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { Documents } from '../platform/documents';
import { readScene } from './scene-mending';
import { Scene, StoryboardInfo, versionFolder } from './story-format';

const ENGLISH_EPISODES = 'episodes_EN';

@Injectable({ providedIn: 'root' })
export class PublishedStoryboards {
  private readonly documents = inject(Documents);
  private readonly localization = inject(LocalizationService);

  /**
   * Unlike the scenes, the header has no second try in English: null stands when the player's
   * language has none.
   */
  header(storyboardId: string): Promise<StoryboardInfo | null> {
    return this.documents.get([this.localization.episodesFor(storyboardId), storyboardId]);
  }

  /** In English when there is none in the player's language. */
  async scenes(storyboardId: string): Promise<Scene[]> {
    // The set keeps its order, so the player's language is tried first, and English is not listed
    // twice when it is that language.
    for (const episodes of new Set([this.localization.episodesFor(storyboardId), ENGLISH_EPISODES])) {
      const place = [episodes, storyboardId, 'versions', versionFolder(storyboardId), 'scenes'];
      const found = await this.documents.list(place);
      // Unreadable scenes drop out before the count, so a folder that holds nothing else also
      // falls through to English.
      const scenes = found.map(({ data }) => readScene(data)).filter(scene => scene !== null);
      if (scenes.length) return scenes;
    }
    return [];
  }
}
