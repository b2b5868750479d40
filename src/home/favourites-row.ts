/**
 * The favourites at the foot of the screen. A held one is dragged to its new place, or put down by a tap on another;
 * on a keyboard, shift and the arrows move it.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { VibrationService } from '../shell/vibration';
import { AppletTile } from './applet-tile';
import { Applet } from './applets';

const HOLD_MS = 450;
const MOVED_PX = 10;
const COLUMNS = 5;

interface Press {
  pointer: number;
  x: number;
  y: number;
  timer: ReturnType<typeof setTimeout>;
  isHeld: boolean;
}

@Component({
  selector: 'app-favourites-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AppletTile],
  templateUrl: './favourites-row.html',
  styleUrl: './favourites-row.scss',
  host: {
    role: 'group',
    '[class.reordering]': 'draggedFavoriteId()',
    '(document:pointerdown)': 'putDownOutside($event)',
    '(document:keydown.escape)': 'draggedFavoriteId.set(null)',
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
  private press: Press | null = null;
  private suppressFavoriteClick = false;
  private moved: string | null = null;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.press?.timer));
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

  protected onTopAppletClick(applet: Applet): void {
    if (this.suppressFavoriteClick) return;
    const dragged = this.draggedFavoriteId();
    this.draggedFavoriteId.set(null);
    if (!dragged || dragged === applet.id || applet.isToggleIcon) this.opened.emit(applet);
    else this.move(dragged, this.order().indexOf(applet.id));
  }

  protected hold(event: PointerEvent, applet: Applet): void {
    if (this.press || event.button !== 0) return;
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
    const timer = setTimeout(() => this.startReordering(applet), HOLD_MS);
    this.press = { pointer: event.pointerId, x: event.clientX, y: event.clientY, timer, isHeld: false };
  }

  protected drag(event: PointerEvent): void {
    const press = this.press;
    if (event.pointerId !== press?.pointer) return;
    if (!press.isHeld) {
      if (Math.hypot(event.clientX - press.x, event.clientY - press.y) > MOVED_PX) clearTimeout(press.timer);
      return;
    }
    event.preventDefault();
    const place = this.placeAt(event);
    if (place !== null) this.put(this.draggedFavoriteId()!, place);
  }

  protected release(event: PointerEvent): void {
    const press = this.press;
    if (event.pointerId !== press?.pointer) return;
    clearTimeout(press.timer);
    this.press = null;
    if (!press.isHeld) return;
    // The click that the release brings about opens nothing.
    setTimeout(() => (this.suppressFavoriteClick = false));
    const isMoved = this.favourites().some(({ id }, place) => this.shift(id, place) !== 0);
    if (isMoved || event.type === 'pointercancel') this.draggedFavoriteId.set(null);
    this.reordered.emit(this.order());
  }

  protected moveByKey(event: Event, { id }: Applet, by: number): void {
    event.preventDefault();
    const place = this.order().indexOf(id) + by;
    if (place >= 0 && place < this.order().length) this.move(id, place);
  }

  protected putDownOutside(event: Event): void {
    if (!this.element.contains(event.target as Node)) this.draggedFavoriteId.set(null);
  }

  private startReordering({ id, title }: Applet): void {
    this.press!.isHeld = true;
    this.suppressFavoriteClick = true;
    this.draggedFavoriteId.set(id);
    this.announcement.set(this.texts.homescreen_pickedUp.replace('[applet]', () => title));
    void this.vibration.vibrate(15);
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
