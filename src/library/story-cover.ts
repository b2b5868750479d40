/** A story's cover with its logo; the title stands in where there is none. */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { mediaUrl } from '../platform/media';
import { artVersionQuery } from './series-art';
import { SpinoffInfo } from './spinoff-info';

@Component({
  selector: 'app-story-cover',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (cover()) {
      <img #picture class="cover" alt="" draggable="false" [src]="cover()" (load)="picture.classList.add('here')" />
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

  protected readonly cover = computed(() => this.story().cov && mediaUrl('images', this.story().cov!));
  protected readonly logo = computed(() => {
    const { id } = this.story();
    return mediaUrl('logos', `logo_alt_${id}.png`) + artVersionQuery(id);
  });
  protected readonly hasLogo = linkedSignal({ source: this.logo, computation: () => true });
}
