/** The cover of a story as it stands on the home screen. One that a player has written carries its title and author. */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { PieceKind } from './piece-kind';

const TITLE_FONTS = [
  'gothic',
  'cinzel',
  'playfair',
  'josefin',
  'dancing',
  'elite',
  'creepster',
  'orbitron',
  'rye',
  'bangers',
  'marker',
  'abril',
];

@Component({
  selector: 'app-story-tile-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="tile">
      <img [src]="src()" alt="" draggable="false" />
      @if (entry().from) {
        <b [attr.data-title-font]="font()">{{ entry().title }}</b>
      }
    </div>
    @if (entry().from) {
      <p data-hand="pen">{{ entry().from }}</p>
    }
  `,
  styleUrl: './story-tile.scss',
})
export class StoryTile extends PieceKind {
  protected readonly font = computed(() => TITLE_FONTS.find(font => font === this.entry().tf) ?? 'gothic');
}
