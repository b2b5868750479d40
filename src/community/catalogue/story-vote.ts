/** Asks whoever has read a story whether they liked it. */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { watching } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Documents } from '../../platform/documents';
import { TelemetryService } from '../../shell/telemetry';
import { cataloguePlace } from '../../studio/places';

/**
 * Marks the thumb that matches the reader's stored vote. A tap first sets the local signal, then
 * waits for the sign-in and hands the story and the user to a telemetry event. The component
 * writes no document itself: it watches the place of the vote, and a change of the value there
 * replaces what the tap has set.
 */
interface CatalogueVote {
  up: boolean;
}

@Component({
  selector: 'app-story-vote',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <p>{{ texts.didYouLikeTheStory }}</p>
    <div role="group" [attr.aria-label]="texts.didYouLikeTheStory">
      <button type="button" [attr.aria-label]="texts.yes" [attr.aria-pressed]="isUp() === true" (click)="vote(true)">
        <blm-icon name="thumbs-up" />
      </button>
      <button type="button" [attr.aria-label]="texts.no" [attr.aria-pressed]="isUp() === false" (click)="vote(false)">
        <blm-icon name="thumbs-down" />
      </button>
    </div>
  `,
  styles: `
    p {
      margin: 0 0 0.625rem;
      font-weight: 600;
      text-align: center;
    }
    div {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 0.625rem;
    }
    button {
      min-height: 3.5rem;
      border: 1px solid var(--card-edge);
      border-radius: 1rem;
      background: var(--blm-bg-more);
      font-size: 1.375rem;
      transition: transform 0.12s;
    }
    button:active {
      transform: scale(0.97);
    }
    [aria-pressed='true'] {
      --tone: var(--blm-color-warning-1, #e8b04a);
      border-color: transparent;
      background: var(--tone);
      color: oklch(from var(--tone) calc(0.16 + clamp(0, (0.57 - l) * 1000, 1) * 0.84) 0.01 h);
    }
  `,
})
export class StoryVote {
  private readonly documents = inject(Documents);
  private readonly auth = inject(Auth);
  private readonly telemetry = inject(TelemetryService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly contentId = input.required<string>();

  /**
   * An empty user id gives null instead of a path, so no vote is looked up before somebody is
   * signed in. Another story or user leads to another path.
   */
  private readonly stored = watching<CatalogueVote | null, readonly string[]>(
    (path, ...heard) => this.documents.watch(path, ...heard),
    () => (this.uid() ? cataloguePlace(this.contentId(), 'votes', this.uid()) : null),
  );
  /** Nothing before there is a vote. A tap shows at once. */
  protected readonly isUp = linkedSignal(() => this.stored.value()?.up);
  private readonly uid = computed(() => this.auth.user()?.uid ?? '');

  /**
   * If the stored vote is up, a tap on the other thumb turns isUp from true to false, and
   * aria-pressed moves with it before anything is sent. A tap can change a vote but does not clear
   * it.
   */
  protected async vote(up: boolean): Promise<void> {
    this.isUp.set(up);
    const user = await this.auth.ready();
    // Without a user there is nobody to name as the voter, so the tap then shows on the screen
    // alone.
    if (user) this.telemetry[up ? 'cugc_upvote' : 'cugc_downvote'](this.contentId(), user.uid);
  }
}
