/** The pictures that the stories show, one world at a time, and which of them have reached the player. */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { Documents } from '../../platform/documents';
import { liveFields } from '../../platform/live-fields';

export interface StoryPhoto {
  id: string;
  /** Its own in the list. */
  i: number | string;
  /** It belongs to a chat that may be opened from here. */
  beat?: unknown;
  /** Project and scene of that chat. */
  prj?: string;
  scn?: string;
  /** The player has received it. */
  unl?: boolean;
}

@Injectable({ providedIn: 'root' })
export class PhotosService extends liveFields({ photos: [] as StoryPhoto[] }) {
  private readonly documents = inject(Documents);
  private readonly varias = inject(VariasService);
  private wanted = '';

  /** Fails when they cannot be read. */
  async loadPhotos(contextId: string): Promise<StoryPhoto[]> {
    this.photos = [];
    this.wanted = contextId;
    const found = await this.documents.get<{ photos?: StoryPhoto[] }>(['photos', contextId]);
    const listed = Array.isArray(found?.photos) ? found.photos : [];
    const received = await this.varias.getVariables(listed.map(({ id }) => `img_${id}`));
    const photos = listed.map((photo, place) => ({ ...photo, unl: photo.unl === true || !!received[place] }));
    // The player may have gone on to another world.
    if (this.wanted === contextId) this.photos = photos;
    return photos;
  }
}
