/** What one sees on entering the record shop. */
import { ChangeDetectionStrategy, Component, computed, inject, input, model, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { ownPage } from '../../platform/own-page';
import { IabService } from '../../shell/iab';
import { VibrationService } from '../../shell/vibration';
import { ShopLamp } from '../shop/shop-lamp';
import { CounterNoteComponent } from './counter-note';
import { FeaturedAlbums } from './featured-albums';
import { MsCover } from './ms-cover';
import { AlbumSummary, MusicstoreMeta, MusicstoreService } from './musicstore';
import { RecordPlayer } from './record-player';
import { shopStatusAt, signStaff } from './shop-sign';

const SHOP_PAGE = 'town/rezid-erizo';

@Component({
  selector: 'app-store-front',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CounterNoteComponent, FeaturedAlbums, IconComponent, MsCover, ShopLamp],
  templateUrl: './store-front.html',
  styleUrl: './store-front.scss',
})
export class StoreFront {
  private readonly catalog = inject(MusicstoreService);
  private readonly localization = inject(LocalizationService);
  private readonly browser = inject(IabService);
  private readonly vibration = inject(VibrationService);
  protected readonly player = inject(RecordPlayer);
  protected readonly texts = this.localization.texts;
  protected readonly logo = `${mediaUrl('images', 'icon_homescreen_vinyl.png')}?v=2`;

  readonly meta = input.required<MusicstoreMeta>();
  /**
   * Handed in from outside, so the sign moves on only when a new Date arrives; changing the old
   * one in place would not be noticed.
   */
  readonly now = input.required<Date>();
  readonly inSight = input(true);
  /** "3 records" */
  readonly count = input.required<string>();
  readonly featIndex = model(0);

  readonly opened = output<AlbumSummary>();
  /** With the cursor in its field, or without. */
  readonly searchOpened = output<boolean>();
  readonly libraryOpened = output<void>();

  protected readonly storefront = computed(() => {
    // Lists the document leaves out become empty ones, so the code below can call `at(0)` without
    // checking.
    const { featured = [], racks = [], staffPicks = [], chart = [] } = this.meta().storefront ?? {};
    return { featured, racks, staffPicks, chart };
  });
  protected readonly shopStatus = computed(() => shopStatusAt(this.meta(), this.now()));
  /**
   * Works without a sign too: `signStaff` then finds no such person and falls back to the default
   * card.
   */
  protected readonly staff = computed(() => signStaff(this.meta().shopSign, this.shopStatus()?.who ?? ''));

  /** The player's last record; a new player gets what the shop would put on. */
  protected readonly resumeAlbum = computed((): AlbumSummary | null => {
    const last = this.catalog.albumSync(this.player.lastPlayed()?.albumId ?? '');
    const { staffPicks, featured } = this.storefront();
    // The first staff pick goes before the first featured record; with neither, there may be
    // nothing to resume.
    const offered = staffPicks.at(0) ?? featured.at(0);
    // An offered record is swapped for the catalog's own copy if that is already known, and
    // otherwise shown as the store document has it.
    return last ?? (offered ? (this.catalog.albumSync(offered.id) ?? offered) : null);
  });
  protected readonly hasHistory = computed(() => this.resumeAlbum()?.id === this.player.lastPlayed()?.albumId);
  protected readonly resumeTrack = computed(() => {
    const album = this.resumeAlbum();
    return album ? trackToResume(album, this.player.lastPlayed()) : null;
  });
  protected readonly isResumePlaying = computed(() => {
    // Both are read before the `&&` chain, so they stay dependencies even when the chain stops
    // early.
    const [album, track] = [this.resumeAlbum(), this.resumeTrack()];
    return !!album && !!track && this.player.playing() && this.player.isActiveTrack(album, track);
  });

  protected async playResume(): Promise<void> {
    // The record on show may be a mere summary without tracks, so the album is fetched before a
    // track is chosen. If none comes back, nothing plays.
    const album = await this.catalog.getAlbum(this.resumeAlbum()?.id ?? '');
    // Chosen anew from the fetched tracks, since `resumeTrack` may have been worked out from a
    // summary.
    const track = album && trackToResume(album, this.player.lastPlayed());
    if (track) await this.player.playTrack(album, track);
  }

  protected openShopSite(): void {
    void this.browser.openSystem(ownPage(SHOP_PAGE, this.localization.lang));
  }

  protected click(): void {
    void this.vibration.click();
  }
}

/**
 * Matches by track number, not by place in the list. With `last` at n 3 of this album, track 3 is
 * taken; if it is gone, or `last` belongs to another album, the first track is. Null only when
 * there are no tracks.
 */
function trackToResume({ id, tracks = [] }: AlbumSummary, last: { albumId: string; n: number } | null) {
  return (last?.albumId === id && tracks.find(({ n }) => n === last.n)) || tracks.at(0) || null;
}
