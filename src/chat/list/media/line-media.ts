/** What a line holds in place of text: a picture, a film, a link, a clip, a song, a voice message or a card. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { mediaUrl } from '../../../platform/media';
import { Conversation } from '../../conversation';
import { Line } from '../../lines';

export type MediaKind = 'picture' | 'film' | 'link' | 'clip' | 'song' | 'voice' | 'card';

/** Null for a line of text. The player's own lines hold only songs and clips. */
export function mediaOf({ in: isIncoming, d, img, crd, vid, lnk, song, snip, snipId, aud }: Line): MediaKind | null {
  if (isIncoming && !d) {
    if (crd) return 'card';
    if (img) return 'picture';
    if (vid) return 'film';
    if (lnk) return 'link';
  }
  if (song && snipId) return 'song';
  if (snip) return 'clip';
  return isIncoming && !d && aud ? 'voice' : null;
}

@Component({
  selector: 'app-line-media',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @switch (kind()) {
      @case ('picture') {
        <img draggable="false" style="display: block; width: 100%" [alt]="text()" [src]="picture()" />
      }
      @default {
        {{ text() || line().snipH || line().audH }}
      }
    }
  `,
})
export class LineMedia {
  private readonly conversation = inject(Conversation);

  readonly line = input.required<Line>();
  readonly kind = input.required<MediaKind>();

  protected readonly text = computed(() => this.conversation.textOf(this.line()));
  protected readonly picture = computed(() => mediaUrl('images', `${this.line().imgId}.jpg`));
}
