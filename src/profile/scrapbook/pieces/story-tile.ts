/** The cover of a story as it stands on the home screen. One that a player has written carries its title and author. */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { CommunityTitle } from '../../../studio/lettering/title';
import { PieceKind } from './piece-kind';

@Component({
  selector: 'app-story-tile-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CommunityTitle],
  template: `
    <div class="tile">
      <img [src]="src()" alt="" draggable="false" />
      @if (entry().from) {
        <b><app-community-title [story]="story()" [lines]="3" /></b>
      }
    </div>
    @if (entry().from) {
      <p data-hand="pen">{{ entry().from }}</p>
    }
  `,
  styleUrl: './story-tile.scss',
})
export class StoryTile extends PieceKind {
  protected readonly story = computed(() => ({ t: this.entry().title, tf: this.entry().tf }));
}
