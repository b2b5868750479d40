/** What a challenge asks for: its cover, its words and its links. */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { CardRow } from '../../kit/card-row';
import { IconComponent } from '../../kit/icon';
import { NightTown } from '../../kit/night-town';
import { mediaHere, mediaUrl } from '../../platform/media';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import type { Challenge } from '../records';

/**
 * All that is drawn comes from the one challenge handed in. An absent or empty `dsc` falls back to
 * the plain text `d`. A block whose `ty` is none of the three cases draws nothing, yet it still
 * counts as a block, so `d` does not appear in its stead.
 */
@Component({
  selector: 'app-challenge-brief',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardRow, IconComponent, NightTown],
  template: `
    @let it = challenge();
    <div class="cover --WARNING">
      @if (cover()) {
        <img alt="" [src]="cover()" (error)="cover.set('')" />
      } @else {
        <blm-night-town />
        <blm-icon [name]="it.ic || 'trophy'" />
      }
    </div>
    <h2>{{ it.t }}</h2>
    @if (it.cos) {
      <p class="occasion">{{ it.cos }}</p>
    }
    @for (block of it.dsc; track $index) {
      @switch (block.ty) {
        @case ('txt') {
          <p>{{ block.d }}</p>
        }
        @case ('lnk') {
          <button type="button" class="link" (click)="openLink(block.src)">{{ block.t }}</button>
        }
        @case ('img') {
          <img alt="" loading="lazy" class="picture" [src]="pictureOf(block.img)" />
        }
      }
    } @empty {
      <p>{{ it.d }}</p>
    }
    @if (it.status) {
      <p class="status" [class]="it.open ? '--WARNING' : '--DANGER'">{{ it.status }}</p>
    }
    @for (link of it.lnks; track $index) {
      <blm-card-row [text]="link.t" (click)="navigation.pushLink(link.r)" />
    }
  `,
  styleUrl: './challenge-brief.scss',
})
export class ChallengeBrief {
  /**
   * Links inside the description go through this service, while the `lnks` rows beneath go through
   * the navigation.
   */
  private readonly iab = inject(IabService);
  protected readonly navigation = inject(NavigationService);

  /**
   * Each new record set here derives the cover afresh, so one that was emptied after a failed load
   * is tried again. The parent must bind it, since reading a required input before it is set
   * throws.
   */
  readonly challenge = input.required<Challenge>();
  /** One that cannot be shown gives way to the icon. */
  protected readonly cover = linkedSignal(() => mediaHere(this.challenge().cov ?? ''));

  /**
   * A block without a picture name asks for the address of an empty one instead of passing on
   * undefined.
   */
  protected pictureOf = (name = '') => mediaUrl('images', name);
  protected openLink = (address = '') => this.iab.create(address);
}
