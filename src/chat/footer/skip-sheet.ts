/** The sheet that rises while the story waits for games to be won: play the next one, skip the wait, or wait. */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { RepIcon } from '../../alerts/rep-icon';
import type { LevelType } from '../../minigames/frame/level-types';
import { EmblemComponent } from './emblem';
import { LevelView, MinigameView } from './minigame-view';
import { PosterComponent } from './poster';

const CLOSES_AFTER_PX = 80;

@Component({
  selector: 'app-skip-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EmblemComponent, IconComponent, PosterComponent, RepIcon],
  templateUrl: './skip-sheet.html',
  styleUrl: './skip-sheet.scss',
})
export class SkipSheet {
  protected readonly texts = inject(LocalizationService).texts;
  private readonly sheet = viewChild.required<ElementRef<HTMLElement>>('sheet');

  /** None once the line that waited has been delivered. */
  readonly minigame = input<MinigameView>();
  readonly stageSkin = input<LevelType>('hidden_object');
  readonly stageName = input('');
  /** Until the next line, such as "04:30". */
  readonly countdown = input('');
  readonly leaving = input(false);

  readonly levelTapped = output<LevelView>();
  readonly stageTapped = output();
  readonly skipTapped = output();
  readonly dismissed = output();

  /** How far the sheet has been pulled down; none while nobody holds it. */
  protected readonly pulled = signal<number | null>(null);
  private heldAt = 0;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const before = document.activeElement;
    let page: Element | null = null;
    let isOpen = false;
    afterRenderEffect(() => {
      // The focus is lost when what held it goes.
      this.minigame();
      if (!isOpen || document.activeElement === document.body)
        this.sheet().nativeElement.focus({ preventScroll: true });
      isOpen = true;
      page ??= host.closest('.ion-page');
    });
    inject(DestroyRef).onDestroy(() => {
      // With the sheet its focus has gone, and a game that was played meanwhile took along where it came from.
      const focused = document.activeElement;
      if (focused && focused !== document.body && !host.contains(focused)) return;
      const isThere = before?.isConnected && before !== document.body;
      const place = isThere ? before : page?.querySelector('[role=log]');
      if (place instanceof HTMLElement) place.focus({ preventScroll: true });
    });
  }

  protected grab(event: PointerEvent): void {
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
    this.heldAt = event.clientY;
    this.pulled.set(0);
  }

  protected pull(event: PointerEvent): void {
    if (this.pulled() !== null) this.pulled.set(Math.max(0, event.clientY - this.heldAt));
  }

  protected letGo(): void {
    const distance = this.pulled() ?? 0;
    this.pulled.set(null);
    if (distance > CLOSES_AFTER_PX) this.dismissed.emit();
  }

  /** The keyboard stays in the sheet while it is open. */
  protected keepInside(event: Event): void {
    const sheet = this.sheet().nativeElement;
    const buttons = sheet.querySelectorAll('button');
    const isBackwards = (event as KeyboardEvent).shiftKey;
    const last = isBackwards ? buttons[0] : buttons[buttons.length - 1];
    if (document.activeElement !== last && !(isBackwards && document.activeElement === sheet)) return;
    event.preventDefault();
    buttons[isBackwards ? buttons.length - 1 : 0].focus();
  }
}
