/** What a line holds in place of text: a picture, a film, a link, a clip, a song, a voice message or a card. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MEDIA_KINDS, MediaKind } from '../../../engine/message-kinds';
import { Film } from '../../film/film';
import { chosenOption, Line } from '../../lines';
import { ClipSnippet } from './clip-snippet';
import { ContentCardBody } from './content-card';
import { LinePicture } from './line-picture';
import { LinkCard } from './link-card';
import { SongCard } from './song-card';
import { VoiceMessage } from './voice-message';

/** Whose lines can hold it. Of several things in one line the first one here is shown. */
const SENT_BY: Readonly<Record<MediaKind, 'others' | 'all'>> = {
  card: 'others',
  picture: 'others',
  film: 'others',
  link: 'others',
  song: 'all',
  clip: 'all',
  voice: 'others',
};

/** Null for a line of text. */
export function mediaOf(line: Line): MediaKind | null {
  const isOthers = line.in && !line.d;
  const kinds = Object.keys(SENT_BY) as MediaKind[];
  const kind = kinds.find(name => (isOthers || SENT_BY[name] === 'all') && MEDIA_KINDS[name](line));
  if (kind) return kind === 'song' && !line.snipId ? 'clip' : kind;
  return line.d && chosenOption(line)?.img ? 'picture' : null;
}

@Component({
  selector: 'app-line-media',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ClipSnippet, ContentCardBody, Film, LinePicture, LinkCard, SongCard, VoiceMessage],
  template: `
    @let shown = kind();
    @switch (shown) {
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
      @default never;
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
