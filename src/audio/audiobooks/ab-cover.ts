/** A book's cover, set in type alone. As wide as its place. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BookSummary, TONE } from './books';

@Component({
  selector: 'ab-cover',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    // What the shop sells may be in English, whose capitals are not those of a Turkish page.
    lang: '',
  },
  template: `
    <span class="sheet" [class]="'motif-' + (book().motif ?? 0)" [style.--tone]="book().tone || plain">
      <span class="title">{{ book().title }}</span>
      <span class="author">{{ book().author }}</span>
    </span>
  `,
  styleUrl: './ab-cover.scss',
})
export class AbCover {
  readonly book = input.required<BookSummary>();
  protected readonly plain = TONE;
}
