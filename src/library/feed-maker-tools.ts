/** For the makers: a button over the feed that tells the progress and unfolds what can be done with it. */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { MolertsService } from '../alerts/molerts';
import { FeedService } from '../engine/feed';
import { progressKey, restartedKey } from '../engine/story-variables';
import { VariasService } from '../shell/variables/varias';
import { Ask } from '../kit/ask';
import { IconComponent } from '../kit/icon';

/**
 * The round button shows the current progress and folds the two tools in and out. The component
 * keeps only `isOpen` itself; the progress comes from the parent, so a new value appears on the
 * button once the parent passes it in.
 */
@Component({
  selector: 'app-feed-maker-tools',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (isOpen()) {
      <button type="button" (click)="debugSetProgress()">Set progress <blm-icon name="forward" /></button>
      <button type="button" (click)="debugShowAuth()">Sign-in overlay <blm-icon name="cloud" /></button>
    }
    <button type="button" class="progress" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      <span class="visually-hidden">Progress </span>{{ progress() }}
    </button>
  `,
  styles: `
    :host {
      position: fixed;
      right: calc(var(--inset-right) + 1rem);
      // Clear of the dock.
      bottom: calc(var(--dock-room) + 1rem);
      z-index: 2;
      display: grid;
      justify-items: end;
      gap: 0.5rem;
    }
    button {
      display: flex;
      align-items: center;
      gap: 0.75rem;
      min-height: 44px;
      padding: 0 1rem;
      border-radius: 1.5rem;
      background: var(--blm-bg-less);
      box-shadow: 0 2px 10px rgb(0 0 0 / 35%);
      color: var(--blm-contrast-text);
    }
    .progress {
      justify-content: center;
      min-width: 56px;
      min-height: 56px;
      border-radius: 28px;
      font-variant-numeric: tabular-nums;
      font-weight: 700;
    }
  `,
})
export class FeedMakerTools {
  private readonly feeds = inject(FeedService);
  private readonly varias = inject(VariasService);
  private readonly ask = inject(Ask);
  private readonly molerts = inject(MolertsService);

  readonly feedId = input.required<string>();
  readonly progress = input.required<number>();

  protected readonly isOpen = signal(false);

  protected async debugSetProgress(): Promise<void> {
    // The field starts with the present progress, turned into text.
    const entered = await this.ask.askText({
      subHeader: 'Set progress',
      type: 'number',
      value: String(this.progress()),
      ok: 'Set',
    });
    // An empty or cancelled answer changes nothing, but '0' is a text that is not empty, so the
    // story can be set back to 0. Decimals are cut off: '12.7' becomes 12.
    if (entered) await this.setProgress(Number.parseInt(entered, 10));
  }

  protected debugShowAuth(): void {
    // The outer call only fixes the label; the function it returns does the logging, and so
    // nothing is logged before a choice is made.
    const log = (choice: string) => () => console.log(`debug auth: ${choice}`);
    // Shows the overlay with handlers that merely log, so a choice here starts no sign-in through
    // them.
    void this.molerts.suggestSignIn({
      byPassword: log('email & password'),
      byGoogle: log('google'),
      byApple: log('apple'),
      denied: log('dismissed'),
    });
  }

  /** Also back, unlike a beat that is opened. */
  private async setProgress(progress: number): Promise<void> {
    // `parseInt` gives NaN for text that does not start with a number; this keeps it out of the
    // saved progress.
    if (Number.isNaN(progress)) return;
    // Both values go in one call, since a lower progress needs its restart mark beside it.
    await this.varias.writeTogether([
      { key: progressKey(this.feedId()), val: progress },
      // Other phones fall back only with a story that was begun anew.
      { key: restartedKey(this.feedId()), val: Date.now() },
    ]);
    // Has to wait for the write, or the feed could still be fetched with the old progress.
    await this.feeds.getFeed(this.feedId(), true);
  }
}
