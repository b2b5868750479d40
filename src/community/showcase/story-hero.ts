/** The story at the top: it fills the width, and can be begun at once. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { LkhHoldDirective } from '../../kit/hold';
import { HeroButtons } from '../../kit/hero-buttons';
import { LocalizationService } from '../../localization/localization';
import { CommunityCover } from '../cover';
import { StoryKeeper } from '../credits';
import { CommunityTitle } from '../../studio/lettering/title';
import { cornerLabel, infoBottom, infoTop } from './card-words';
import type { Story } from './layout';

/**
 * The empty button `whole` catches taps on the cover. It is kept from the keyboard and from screen
 * readers because `app-hero-buttons` offers the same `opened`, which would otherwise be met twice.
 */
@Component({
  selector: 'app-community-hero',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CommunityCover, CommunityTitle, HeroButtons, LkhHoldDirective],
  template: `
    <app-community-cover eager [story]="story()" [lkhHoldOff]="!story().im" (lkhHold)="keeper.keepStory(story())">
      <button type="button" class="whole" tabindex="-1" aria-hidden="true" (click)="opened.emit()"></button>
      @if (label(); as label) {
        <p class="eyebrow">{{ label }}</p>
      }
      <h2><app-community-title [story]="story()" [lines]="3" /></h2>
      <p class="info">{{ info() }}</p>
      <app-hero-buttons [title]="story().t" [play]="texts.start" (played)="played.emit()" (opened)="opened.emit()" />
    </app-community-cover>
  `,
  styleUrl: './story-hero.scss',
})
export class CommunityHero {
  protected readonly keeper = inject(StoryKeeper);
  protected readonly texts = inject(LocalizationService).texts;

  readonly story = input.required<Story>();
  /**
   * Comes from the cover as well as from the buttons, whereas `played` comes from the buttons
   * alone.
   */
  readonly opened = output();
  readonly played = output();

  /**
   * Worked out as on the small cards, so a story has the same label wherever it stands.
   */
  protected readonly label = computed(() => cornerLabel(this.story(), this.texts, Date.now()));
  /**
   * Empty parts are taken out before joining, so that a story without an author shows just its
   * length and no dot in front of it.
   */
  protected readonly info = computed(() =>
    [infoTop(this.story(), this.texts), infoBottom(this.story(), this.texts)].filter(Boolean).join(' · '),
  );
}
