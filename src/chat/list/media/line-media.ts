/** What a line holds in place of text: a picture, a film, a link, a clip, a song, a voice message or a card. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Film } from '../../film/film';
import { chosenOption, Line } from '../../lines';
import { ClipSnippet } from './clip-snippet';
import { ContentCardBody } from './content-card';
import { LinePicture } from './line-picture';
import { LinkCard } from './link-card';
import { SongCard } from './song-card';
import { VoiceMessage } from './voice-message';

export type MediaKind = 'picture' | 'film' | 'link' | 'clip' | 'song' | 'voice' | 'card';

/** Null for a line of text. The player's own lines hold only songs and clips, and answers also pictures. */
export function mediaOf(line: Line): MediaKind | null {
  const { in: isIncoming, d, img, crd, vid, lnk, song, snip, snipId, aud } = line;
  if (isIncoming && !d) {
    if (crd) return 'card';
    if (img) return 'picture';
    if (vid) return 'film';
    if (lnk) return 'link';
  }
  if (song && snipId) return 'song';
  if (snip) return 'clip';
  if (d) return chosenOption(line)?.img ? 'picture' : null;
  return isIncoming && aud ? 'voice' : null;
}

@Component({
  selector: 'app-line-media',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ClipSnippet, ContentCardBody, Film, LinePicture, LinkCard, SongCard, VoiceMessage],
  template: `
    @switch (kind()) {
      @case ('picture') {
        <app-line-picture [line]="line()" />
      }
      @case ('film') {
        <app-film [message]="line()" />
      }
      @case ('link') {
        <app-link-card [line]="line()" />
      }
      @case ('clip') {
        <app-clip-snippet [line]="line()" />
      }
      @case ('song') {
        <app-song-card [line]="line()" />
      }
      @case ('voice') {
        <app-voice-message [line]="line()" />
      }
      @case ('card') {
        <app-content-card [line]="line()" />
      }
    }
  `,
  styles: `
    @use '../../../styles/card';

    :host {
      display: block;
      // Pictures, films and cards are as wide as the row lets them; the others know their own width.
      min-width: 0;
      text-align: start;
      @include card.long-words;
    }
  `,
})
export class LineMedia {
  readonly line = input.required<Line>();
  readonly kind = input.required<MediaKind>();
}
