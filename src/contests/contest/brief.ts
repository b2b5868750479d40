/** What a contest is about: its cover, the people one writes with, the two ways in, and the brief. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { CommunityTitle } from '../../studio/lettering/title';
import { CardRow } from '../../kit/card-row';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { ContestCover } from '../cover';
import type { ContestInfoBlock, ContestPreset } from '../records';

/**
 * Derives from the preset what the head of a contest shows: title, faces and names follow by
 * themselves when `preset` changes. Reading and writing are left to the parent through `plays` and
 * `writes`, while links and guidelines are opened from here.
 */
@Component({
  selector: 'app-contest-brief',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardRow, CommunityTitle, ContestCover, IconComponent],
  templateUrl: './brief.html',
  styleUrl: './brief.scss',
})
export class Brief {
  private readonly iab = inject(IabService);
  private readonly navigation = inject(NavigationService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly preset = input.required<ContestPreset>();
  readonly infos = input.required<readonly ContestInfoBlock[]>();
  /** The player wants to read what others have written, or to write. */
  readonly plays = output();
  readonly writes = output();

  /** As in the list of contests. */
  protected readonly title = computed(() => ({ t: this.preset().t, tf: 'gothic' }));
  /**
   * A preset without `cnts` gives an empty list, so that faces and names come out empty instead of
   * failing.
   */
  protected readonly cast = computed(() => this.preset().cnts ?? []);
  /**
   * An empty array drops those without a picture. There can be fewer faces than names, so the two
   * must not be matched by index.
   */
  protected readonly faces = computed(() => this.cast().flatMap(({ im }) => (im ? mediaUrl('contacts', im) : [])));
  /**
   * The one marked `driv` is shown as the player, whatever `n` says. Empty names go before
   * joining, so that no lone separator is left: Mara and the player give "Mara · You".
   */
  protected readonly names = computed(() =>
    this.cast()
      .map(({ driv, n }) => (driv ? this.texts.feed_you : n))
      .filter(name => !!name)
      .join(' · '),
  );

  /**
   * The extension is added here, so `file` has to come without one.
   */
  protected readonly pictureOf = (file: string) => mediaUrl('images', `${file}.jpg`);

  protected clickInfo({ src = '' }: ContestInfoBlock): void {
    this.iab.create(src);
  }

  protected pushGuidelines(): void {
    this.navigation.pushCUGC_guidelines();
  }
}
