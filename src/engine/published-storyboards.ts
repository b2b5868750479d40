/** Reads storyboards as they are published in the player's language. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { Documents } from '../platform/documents';
import { StoryboardInfo } from './story-format';

@Injectable({ providedIn: 'root' })
export class PublishedStoryboards {
  private readonly documents = inject(Documents);
  private readonly localization = inject(LocalizationService);

  header(storyboardId: string): Promise<StoryboardInfo | null> {
    return this.documents.get([this.localization.episodesFor(storyboardId), storyboardId]);
  }
}
