/** The head of a page about a story or a series: the poster from its shelf. What kind of thing it is goes inside. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CommunityCover } from '../cover';
import { CommunityTitle } from '../../studio/lettering/title';
import { posterOf } from './poster';

@Component({
  selector: 'app-poster-head',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CommunityCover, CommunityTitle],
  template: `
    <app-community-cover eager [story]="story()">
      <app-community-title aria-hidden="true" [story]="story()" [lines]="3" />
      <span><ng-content /></span>
    </app-community-cover>
  `,
  styles: `
    app-community-cover {
      --title-size: 4rem;
      --title-room: calc(100cqi - 40px);
      min-height: min(300px, 56vh);
      padding: 20px;
    }
    span {
      margin-top: 0.25rem;
      font-weight: 600;
      opacity: 0.9;
    }
  `,
})
export class PosterHead {
  readonly id = input.required<string>();
  readonly title = input<string>();
  readonly cover = input<string>();

  protected readonly story = computed(() => posterOf(this.id(), this.title(), this.cover()));
}
