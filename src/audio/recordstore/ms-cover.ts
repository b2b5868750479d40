/** A record's cover; without a picture, its title and artist on a plain one. */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { imageUrl } from './links';
import type { AlbumSummary } from './musicstore';

@Component({
  selector: 'ms-cover',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    // What the shop sells may be in English, whose capitals are not those of a Turkish page.
    lang: '',
    '[class.fluid]': "size() === 'fluid'",
    '[style.--side]': "size() === 'fluid' ? null : size() + 'px'",
  },
  template: `
    <span class="face" [attr.aria-hidden]="hasPicture()">
      <strong>{{ album().title }}</strong>
      <small>{{ album().artist }}</small>
    </span>
    @if (hasPicture()) {
      <img
        loading="lazy"
        decoding="async"
        draggable="false"
        [class.there]="state() === 'there'"
        [src]="picture()"
        [alt]="album().title + ' — ' + album().artist"
        (load)="state.set('there')"
        (error)="state.set('failed')"
      />
    }
  `,
  styleUrl: './ms-cover.scss',
})
export class MsCover {
  readonly album = input.required<AlbumSummary>();
  /** In pixels, or as wide as its place. */
  readonly size = input<number | 'fluid'>(200);

  protected readonly picture = computed(() => imageUrl(this.album().cover));
  protected readonly state = linkedSignal<string, 'awaited' | 'there' | 'failed'>({
    source: this.picture,
    computation: () => 'awaited',
  });
  protected readonly hasPicture = computed(() => !!this.picture() && this.state() !== 'failed');
}
