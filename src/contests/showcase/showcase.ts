/**
 * The writing contests of one story world, and the way to those of the others. A page that holds it asks for `refresh`
 * whenever it is entered, and scrolls to its top when `scrollTop` asks.
 */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import type { ContextInfo } from '../../engine/contexts';
import { VariasService } from '../../shell/variables/varias';
import { ContextBarComponent } from '../../home/context-bar';
import { loading, LoadingComponent } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { DocumentError } from '../../platform/documents';
import { NoFinds } from '../../profile/finds/no-finds';
import { findWorlds } from '../../profile/finds/worlds';
import { NavigationService } from '../../shell/navigation';
import { PreviewLanguage } from '../../shell/preview-language';
import { VibrationService } from '../../shell/vibration';
import { ContestsService } from '../contests';
import type { ContestListing } from '../records';
import { ContestCard } from './contest-card';

/**
 * `worlds` decides whose contests are shown and `listed` loads them through the shared
 * ContestsService. PreviewLanguage is provided here, so each showcase has an instance of its own
 * and stepping through languages stays within it.
 */
@Component({
  selector: 'app-contests-showcase',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ContestCard, ContextBarComponent, LoadingComponent, NoFinds],
  providers: [PreviewLanguage],
  templateUrl: './showcase.html',
  styleUrl: './showcase.scss',
  host: { '(document:keydown)': 'previewScreenshotLanguage($event)' },
})
export class ContestsShowcaseComponent {
  private readonly contests = inject(ContestsService);
  private readonly varias = inject(VariasService);
  private readonly navigation = inject(NavigationService);
  private readonly vibration = inject(VibrationService);
  private readonly preview = inject(PreviewLanguage);
  protected readonly texts = inject(LocalizationService).texts;

  readonly scrollTop = output();

  protected readonly worlds = findWorlds('con');
  /**
   * The second function is the key of the list: a change of world or of preview language loads it
   * again. Joining makes it a string, which compares by value, while a fresh array would count as
   * a change each time.
   */
  protected readonly listed = loading(
    () => this.worlds.read(world => this.loadCurrentContests(world)),
    () => [this.worlds.shown(), this.preview.language()].join(),
  );

  /**
   * Neither call is awaited, so the showcase is built without waiting for storage.
   */
  constructor() {
    void this.varias.keepHere('ach_contests', true);
    void this.preview.readModes();
  }

  refresh(): void {
    this.listed.refresh();
  }

  /**
   * The scroll waits until the world is open, so that the page does not jump while the old list is
   * still being replaced.
   */
  protected async switchContext(world: ContextInfo): Promise<void> {
    await this.worlds.open(world);
    this.scrollTop.emit();
  }

  /** The worlds stand at the top. */
  protected openContextSwitcher(): void {
    void this.vibration.click();
    this.scrollTop.emit();
  }

  protected pushContest({ id }: ContestListing): void {
    void this.vibration.click();
    this.navigation.pushCUGC_contest(id);
  }

  protected async previewScreenshotLanguage(event: KeyboardEvent): Promise<void> {
    // As long as there is no current world, the key does nothing.
    if (this.worlds.current() && this.preview.isAskedFor(event)) await this.preview.showNext();
  }

  /** Pictures of the game show all of them, the oldest first. */
  private async loadCurrentContests({ id }: ContextInfo): Promise<ContestListing[]> {
    // Turned into a plain boolean, as the variable need not have been set.
    const isPicture = !!(await this.varias.getVariable('dev_screenshotMode'));
    // The one flag fills two parameters: which contests are let through and how they are sorted.
    // Outside of pictures both are false, and the progress of the player counts.
    const isRead = await this.contests.getContests(id, false, this.preview.language(), isPicture, isPicture);
    // `getContests` tells a failure by its result. Without this throw the failure would pass for a
    // list, and the player would read that there are no contests instead of being offered another
    // try.
    if (!isRead) throw new DocumentError('unavailable');
    // A copy gives each load an array of its own, apart from the one that the service holds.
    return [...this.contests.contests];
  }
}
