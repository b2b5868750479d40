/** The favourites at the foot of the screen. A held one is dragged to its new place; shift and the arrow keys move it, too. */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { Drag } from '../kit/drag';
import { LocalizationService } from '../localization/localization';
import { VibrationService } from '../shell/vibration';
import { AppletTile } from './applet-tile';
import { Applet } from './applets';

const COLUMNS = 5;

@Component({
  selector: 'app-favourites-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AppletTile, Drag],
  templateUrl: './favourites-row.html',
  styleUrl: './favourites-row.scss',
  host: {
    role: 'group',
    '[class.reordering]': 'draggedFavoriteId()',
  },
})
export class FavouritesRow {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly vibration = inject(VibrationService);
  private readonly texts = inject(LocalizationService).texts;

  /** The favourites, and behind them the applet that unfolds the rest. */
  readonly applets = input.required<readonly Applet[]>();
  readonly badges = input<readonly string[]>([]);
  readonly opened = output<Applet>();
  readonly reordered = output<readonly string[]>();

  protected readonly favourites = computed(() => this.applets().filter(applet => !applet.isToggleIcon));
  protected readonly more = computed(() => this.applets().find(applet => applet.isToggleIcon));
  /** Ids, as the player moves them about. */
  private readonly order = linkedSignal(() => this.favourites().map(({ id }) => id));

  protected readonly draggedFavoriteId = signal<string | null>(null);
  protected readonly announcement = signal('');
  private moved: string | null = null;

  constructor() {
    afterRenderEffect(() => {
      this.applets();
      // Its button was taken out of the row and put in again, which lets go of the focus.
      if (this.moved) this.element.querySelector<HTMLElement>(`[data-applet="${this.moved}"]`)?.focus();
      this.moved = null;
    });
  }

  /** How many columns the applet stands away from where it is drawn. */
  protected shift(id: string, place: number): number {
    return this.order().indexOf(id) - place;
  }

  protected startReordering({ id, title }: Applet): void {
    this.draggedFavoriteId.set(id);
    this.announcement.set(this.texts.homescreen_pickedUp.replace('[applet]', () => title));
    void this.vibration.vibrate(15);
  }

  protected drag(event: PointerEvent): void {
    const place = this.placeAt(event);
    if (place !== null) this.put(this.draggedFavoriteId()!, place);
  }

  protected drop(): void {
    this.draggedFavoriteId.set(null);
    this.reordered.emit(this.order());
  }

  protected step({ id }: Applet, by: number): void {
    const place = this.order().indexOf(id) + by;
    if (place >= 0 && place < this.order().length) this.move(id, place);
  }

  private move(id: string, place: number): void {
    this.put(id, place);
    this.moved = id;
    const { title } = this.favourites().find(applet => applet.id === id)!;
    const text = this.texts.homescreen_moved.replace('[place]', String(place + 1));
    this.announcement.set(text.replace('[applet]', () => title));
    this.reordered.emit(this.order());
  }

  private put(id: string, place: number): void {
    if (this.order()[place] !== id) {
      this.order.update(order => order.filter(other => other !== id).toSpliced(place, 0, id));
    }
  }

  /** Null outside the favourites. */
  private placeAt({ clientX, clientY }: PointerEvent): number | null {
    const { left, top, width, bottom } = this.element.getBoundingClientRect();
    const place = Math.floor(((clientX - left) / width) * COLUMNS);
    const isInRow = clientY >= top && clientY <= bottom;
    return isInRow && place >= 0 && place < this.order().length ? place : null;
  }
}
