/**
 * The small player over the dock, while something of the shop is on the channel. Its cover stands inside:
 *
 *     <app-player-bar slot="fixed" [title]="…" [subtitle]="…" [progress]="progress()" [isPlaying]="playing()" …>
 *       <ms-cover [album]="album" [size]="42" />
 *     </app-player-bar>
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';

@Component({
  selector: 'app-player-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { role: 'group', '[attr.aria-label]': 'title()' },
  template: `
    <div class="strip"><i [style.width.%]="progress() * 100"></i></div>
    <button type="button" class="open" [attr.aria-label]="openLabel()" (click)="opened.emit()">
      <ng-content />
      <span class="words">
        <strong>{{ title() }}</strong>
        <span>{{ subtitle() }}</span>
      </span>
    </button>
    @if (skips()) {
      <button type="button" class="skip" aria-label="Previous track" (click)="skipped.emit(-1)">
        <blm-icon name="backward-step" />
      </button>
    }
    <button type="button" class="play" [attr.aria-label]="playLabel()" (click)="toggled.emit()">
      <blm-icon [name]="isPlaying() ? 'pause' : 'play'" />
    </button>
    @if (skips()) {
      <button type="button" class="skip" aria-label="Next track" (click)="skipped.emit(1)">
        <blm-icon name="forward-step" />
      </button>
    }
    <button type="button" [attr.aria-label]="closeLabel()" (click)="closed.emit()"><blm-icon name="xmark" /></button>
  `,
  styleUrl: './player-bar.scss',
})
export class PlayerBar {
  readonly title = input.required<string>();
  readonly subtitle = input('');
  /** From 0 to 1. */
  readonly progress = input(0);
  readonly isPlaying = input(false);
  /** Whether it leads to the tracks beside this one. */
  readonly skips = input(false);
  readonly openLabel = input.required<string>();
  readonly playLabel = input('Play/Pause');
  readonly closeLabel = input('Close');

  readonly opened = output<void>();
  readonly toggled = output<void>();
  readonly skipped = output<-1 | 1>();
  readonly closed = output<void>();
}
