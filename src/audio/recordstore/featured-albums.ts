/** The records in the window, one after the other. */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, model, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { MsCover } from './ms-cover';
import type { AlbumSummary } from './musicstore';
import { RecordPlayer } from './record-player';

const NEXT_AFTER_MS = 5_000;
/**
 * A swipe of 60 px across may stray 40 px up or down, as 1.5 times 40 is 60; with 41 px it counts
 * as scrolling. Below 40 px across it is a tap.
 */
const SWIPE_PX = 40;
/** A swipe is that much wider than high. */
const SWIPE_SLOPE = 1.5;

@Component({
  selector: 'app-featured-albums',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, MsCover],
  template: `
    @for (album of [feat()]; track album.id) {
      <div class="card" (pointerdown)="onHeroDown($event)" (pointerup)="onHeroUp($event)">
        <button type="button" class="open" (click)="openFeatured()">
          <ms-cover [album]="album" [size]="120" />
          <span class="words">
            <small>{{ texts.musicstore_featured }}</small>
            <strong>{{ album.title }}</strong>
            {{ album.artist }}
          </span>
        </button>
        <button type="button" class="play" (click)="playFeatured(); click()">
          <blm-icon [name]="player.isAlbumPlaying(album) ? 'pause' : 'play'" /> {{ texts.musicstore_play }}
        </button>
      </div>
    }
    <div class="dots">
      @for (album of featured(); track album.id) {
        <button
          type="button"
          [attr.aria-label]="'Featured ' + ($index + 1)"
          [attr.aria-current]="$index === featIndex() || null"
          (click)="setFeat($index); click()"
        ></button>
      }
    </div>
  `,
  styleUrl: './featured-albums.scss',
})
export class FeaturedAlbums {
  protected readonly player = inject(RecordPlayer);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly vibration = inject(VibrationService);

  /** One or more. */
  readonly featured = input.required<readonly AlbumSummary[]>();
  /**
   * A two-way model: the component moves it by timer, swipe and dot, and whoever holds it can keep
   * the place or set it.
   */
  readonly featIndex = model(0);
  /** They move on by themselves while the player can see them. */
  readonly inSight = input(true);
  readonly opened = output<AlbumSummary>();

  /**
   * Falls back to the first record when the index points past the end, such as after the list
   * became shorter. An empty list would leave it undefined, hence the rule of one or more.
   */
  protected readonly feat = computed(() => this.featured()[this.featIndex()] ?? this.featured()[0]);
  private heroDownX = 0;
  private heroDownY = 0;
  /** A mouse clicks where its swipe ends. */
  private isSwiped = false;

  constructor() {
    // Each record stays as long, however it came.
    effect(onCleanup => {
      // Read only so that the effect depends on it. Each change of record clears the old timer and
      // starts a new one; without this line the window would move on once and then stand still.
      this.featIndex();
      if (!this.inSight() || this.featured().length < 2) return;
      const timer = setTimeout(() => this.move(1), NEXT_AFTER_MS);
      // Also runs when the component goes away, so that no timer outlives it.
      onCleanup(() => clearTimeout(timer));
    });
  }

  setFeat(index: number): void {
    this.featIndex.set(index);
  }

  protected onHeroDown({ clientX, clientY }: PointerEvent): void {
    [this.heroDownX, this.heroDownY] = [clientX, clientY];
    // Cleared with each new press, or one swipe would swallow the taps that follow it.
    this.isSwiped = false;
  }

  protected onHeroUp({ clientX, clientY }: PointerEvent): void {
    const [dx, dy] = [clientX - this.heroDownX, clientY - this.heroDownY];
    const isSwipe = Math.abs(dx) >= SWIPE_PX && Math.abs(dx) >= SWIPE_SLOPE * Math.abs(dy);
    if (!isSwipe || this.featured().length < 2) return;
    this.isSwiped = true;
    // A finger that moves left pulls the next record in; to the right brings back the one before.
    this.move(dx < 0 ? 1 : -1);
    this.click();
  }

  protected openFeatured(): void {
    // The click comes after the pointer is up, so the flag already tells whether this press was a
    // swipe.
    if (this.isSwiped) return;
    this.opened.emit(this.feat());
    this.click();
  }

  protected playFeatured(): void {
    void this.player.playAlbum(this.feat());
  }

  protected click(): void {
    void this.vibration.click();
  }

  /**
   * Goes round at both ends. The added count keeps the remainder from turning negative: with three
   * records, back from 0 gives (0 - 1 + 3) % 3 = 2, and on from 2 gives (2 + 1 + 3) % 3 = 0.
   */
  private move(by: 1 | -1): void {
    const count = this.featured().length;
    this.setFeat((this.featIndex() + by + count) % count);
  }
}
