/** All entries of a contest: winners, the podium, and as many of the others as the player has come to. */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal } from '@angular/core';
import { inOrderOfArrival } from '../../community/arrival';
import { calm, scrolling } from '../../kit/calm';
import { LoadingComponent, watching } from '../../kit/loading';
import { Near } from '../../kit/near';
import { LocalizationService } from '../../localization/localization';
import { Documents, Found } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { presetPlace } from '../places';
import type { ContestCatalogueEntry } from '../records';
import { EntryPoster } from './entry-poster';
import { Card, rank } from './ranking';

const PODIUM = 3;
/** So many posters are drawn at first. */
const FIRST = 24;
/** So many more in one frame, for as many frames as it takes. */
const STEP = 2;
/** So many are drawn ahead while nobody scrolls: then few have to be drawn under the finger. */
const AHEAD = 120;
/** The browser leaves out blocks that are far away. So many fill their last row, whether it has two, three or four. */
const BLOCK = 12;

@Component({
  selector: 'app-entry-catalogue',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EntryPoster, LoadingComponent, Near],
  templateUrl: './entry-catalogue.html',
  styleUrl: './entry-catalogue.scss',
})
export class EntryCatalogue {
  private readonly documents = inject(Documents);
  private readonly navigation = inject(NavigationService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly presetId = input.required<string>();
  readonly winners = input.required<readonly ContestCatalogueEntry[]>();
  readonly language = input.required<string>();

  protected readonly listed = watching<readonly Found<Card>[], string>(
    (id, ...heard) => this.documents.watchList<Card>(presetPlace(id, 'catalogue'), {}, ...heard),
    () => this.presetId() || null,
  );
  private readonly isScrolled = scrolling();
  private readonly catalogue = inOrderOfArrival(calm(this.listed.value, this.isScrolled));
  private readonly ranked = computed(() => rank(this.catalogue()));
  protected readonly podium = computed(() => this.ranked().top.slice(0, PODIUM));
  protected readonly runnersUp = computed(() => this.ranked().top.slice(PODIUM));
  protected readonly rest = computed(() => this.ranked().rest);
  protected readonly firstRunnerUp = PODIUM + 1;

  protected readonly drawn = signal(FIRST);
  /** Of those drawn, so many were near the player. */
  private readonly reached = signal(FIRST);
  protected readonly blocks = computed(() => {
    const entries = this.rest().slice(0, this.drawn());
    return Array.from({ length: Math.ceil(entries.length / BLOCK) }, (_, n) =>
      entries.slice(n * BLOCK, (n + 1) * BLOCK),
    );
  });

  constructor() {
    effect(onCleanup => {
      const isEnough = this.drawn() >= Math.min(this.rest().length, this.reached() + AHEAD);
      if (isEnough || this.isScrolled()) return;
      const frame = requestAnimationFrame(() => this.drawn.update(count => count + STEP));
      onCleanup(() => cancelAnimationFrame(frame));
    });
  }

  protected drawMore(): void {
    this.drawn.update(count => count + STEP);
    this.reached.set(this.drawn());
  }

  protected pushSubmission(id: string, { pre, uid }: Card): void {
    this.navigation.pushCUGC_submission(pre, uid, id);
  }
}
