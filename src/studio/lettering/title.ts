/**
 * The title of a community story in its own lettering:
 *
 *     <h2><app-community-title [story]="story" /></h2>
 *
 * `--title-size` says how large it is in its place. It stands in a size container; where the title is narrower than that,
 * `--title-room` tells its width. Long words and long titles become smaller until they fit.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { languageTag } from './language-tag';
import { titleFontClass } from './look-keys';

@Component({
  selector: 'app-community-title',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<span [class]="font()" [style.--title-letters]="letters()" [style.--lines]="lines()">{{ title() }}</span>`,
  styles: `
    @use '../../styles/card';
    @use 'title-fonts';
    @include title-fonts.faces;

    :host {
      display: block;
      min-width: 0;
    }
    span {
      @include card.lines(var(--lines));

      // Room for what stands over the letters.
      padding-top: 0.12em;
      line-height: 1.06;
      text-wrap: balance;
      @include card.long-words;
    }
    @include title-fonts.titles;
  `,
  host: { '[lang]': 'languageTag(story().lang)' },
})
export class CommunityTitle {
  private readonly texts = inject(LocalizationService).texts;

  readonly story = input.required<{ t?: string; tf?: string; lang?: string }>();
  /** It ends with an ellipsis where it would need more. */
  readonly lines = input(2);

  protected readonly languageTag = languageTag;

  /** Authors can have written anything there. */
  protected readonly title = computed(() => String(this.story().t || this.texts.ugc_untitled));
  protected readonly font = computed(() => titleFontClass(this.story().tf));
  /** That have to stand beside each other. */
  protected readonly letters = computed(() => {
    const longestWord = Math.max(
      ...this.title()
        .split(/[\s-]+/)
        .map(word => word.length),
    );
    // No line is full to its end.
    return Math.max(longestWord, this.title().length / this.lines() + longestWord / 2);
  });
}
