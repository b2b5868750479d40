/** The stories that the player is in the middle of, the latest first. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { LkhHoldDirective } from '../../kit/hold';
import { LocalizationService } from '../../localization/localization';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { StoryFaces } from '../story-faces';
import { RunningStory } from '../../engine/spinoffs/spinoff-progress';
import { StoryProgressBar } from '../../kit/story-progress-bar';
import { SoftPicture } from '../../kit/soft-picture';

/**
 * Tapping an entry emits its story, while holding it passes the story to `faces.keepStory`. The
 * hold is switched off where `iconFor` gives nothing, and the poster then takes the place of the
 * icon. An entry at 0 percent has no bar, only its name and state. The name falls back with `||`,
 * so an empty `sho` gives way to `t` just as a missing one does. Rows are tracked by story id, so
 * an id must not occur twice in the list.
 */
@Component({
  selector: 'app-keep-playing',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LkhHoldDirective, StoryProgressBar, SoftPicture],
  template: `
    <h2>{{ texts.stories_running }}</h2>
    <div class="rail">
      @for (entry of running(); track entry.spinoff.id) {
        <button
          type="button"
          [lkhHoldOff]="!faces.iconFor(entry.spinoff)"
          (lkhHold)="faces.keepStory(entry.spinoff)"
          (click)="played.emit(entry.spinoff)"
        >
          <img
            appSoftPicture
            alt=""
            loading="lazy"
            draggable="false"
            [src]="faces.iconFor(entry.spinoff) ?? faces.posterUrlFor(entry.spinoff)"
          />
          <span class="words">
            <span class="name">{{ entry.spinoff.sho || entry.spinoff.t }}</span>
            <span class="state">{{ faces.infoTop(entry.spinoff) }}</span>
            @if (entry.percent > 0) {
              <app-story-progress-bar [percent]="entry.percent" />
            }
          </span>
        </button>
      }
    </div>
  `,
  styleUrl: './running.scss',
  styles: `
    @use '../../styles/card';

    :host {
      --bar-ground: var(--blm-item-active);
    }
    img {
      flex: none;
      width: 3.5rem;
      height: 3.5rem;
      border-radius: 30%;
      background: #16201f;
      object-fit: cover;
      @include card.soft-picture;
    }
    app-story-progress-bar {
      margin-top: 0.25rem;
    }
  `,
})
export class KeepPlaying {
  protected readonly faces = inject(StoryFaces);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Drawn in the order given, because nothing is sorted here. The heading stands even above an
   * empty list, so whoever places this component decides whether it shows.
   */
  readonly running = input.required<readonly RunningStory[]>();
  /**
   * Carries the bare story without its percent. Starting it is left to the parent.
   */
  readonly played = output<SpinoffInfo>();
}
