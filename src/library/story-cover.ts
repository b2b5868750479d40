/** A story's cover with its logo; the title stands in where there is none. What stands on it goes inside. */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { mediaUrl } from '../platform/media';
import { SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { logoUrl } from './story-pictures';
import { SoftPicture } from '../kit/soft-picture';

@Component({
  selector: 'app-story-cover',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SoftPicture],
  template: `
    @for (address of pictures(); track address) {
      <img
        appSoftPicture
        class="cover"
        alt=""
        [loading]="eager() ? 'eager' : 'lazy'"
        decoding="async"
        draggable="false"
        [src]="address"
        [style.object-position]="position()"
      />
    }
    @if (hasLogo()) {
      <img class="logo" draggable="false" [src]="logo()" [alt]="story().t" (error)="hasLogo.set(false)" />
    } @else {
      <span class="title">{{ story().t }}</span>
    }
    <ng-content />
  `,
  styleUrl: './story-cover.scss',
})
export class StoryCover {
  readonly story = input.required<SpinoffInfo>();
  /** Another picture than the cover that the catalogue names. */
  readonly picture = input<string>();
  /** Where the picture has its centre, in percent from the left and from the top. */
  readonly focus = input(50);
  readonly focusDown = input(50);
  /** Fetches the picture before it comes into sight. */
  readonly eager = input(false, { transform: booleanAttribute });

  protected readonly position = computed(() => `${this.focus()}% ${this.focusDown()}%`);
  private readonly cover = computed(
    () => this.picture() ?? (this.story().cov && mediaUrl('images', this.story().cov!)),
  );
  /** A new picture fades in over the one before. */
  protected readonly pictures = linkedSignal<string | undefined, string[]>({
    source: this.cover,
    computation: (cover, before) =>
      cover ? [...(before?.value ?? []).filter(address => address !== cover).slice(-1), cover] : [],
  });
  protected readonly logo = computed(() => logoUrl(this.story().id));
  protected readonly hasLogo = linkedSignal({ source: this.logo, computation: () => true });
}
