/** The card of decrypt's tutorial that points at a chip, and which chip that is. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { drawnAt } from '../../kit/on-its-side';
import { canPickPiece, DataCore, DecryptGameState, lowestCells } from './rules';

/** From the frame's edges. */
const MARGIN = 8;
/** Between the card and its chip, for the pointer. */
const DISTANCE = 14;
/** The board may still be settling. */
const PLACED_AGAIN_AFTER_MS = [300, 800];

@Component({
  selector: 'app-pointed-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <p class="kicker">{{ texts.decrypt_tutorial_eyebrow }}</p>
    <h2>{{ texts.decrypt_tutorial_title }}</h2>
    <p>{{ texts.decrypt_tutorial_body }}</p>
    <p class="action">{{ texts.decrypt_tutorial_action }}</p>
  `,
  styleUrl: './pointed-card.scss',
  host: {
    role: 'status',
    '(window:resize)': 'positionTutorial()',
    '[class.placed]': 'tutorialPosition()',
    '[class.above]': 'tutorialPosition()?.isAbove',
    '[style.left.px]': 'tutorialPosition()?.left',
    '[style.top.px]': 'tutorialPosition()?.top',
    '[style.--pointer.px]': 'tutorialPosition()?.pointerLeft',
  },
})
export class PointedCardComponent {
  private readonly card = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly texts = inject(LocalizationService).texts;

  /** What the card stays in. It holds the chip, too. */
  readonly frame = input.required<HTMLElement>();

  protected readonly tutorialPosition = signal<ReturnType<typeof placeBeside> | null>(null);

  constructor() {
    afterNextRender(() => this.positionTutorial());
    const timers = PLACED_AGAIN_AFTER_MS.map(ms => setTimeout(() => this.positionTutorial(), ms));
    inject(DestroyRef).onDestroy(() => timers.forEach(clearTimeout));
  }

  protected positionTutorial(): void {
    const chip = this.frame().querySelector('app-data-core.target');
    if (!chip) return;
    const { offsetWidth: width, offsetHeight: height } = this.card;
    const scale = drawnAt(this.frame());
    const [place, frame] = [chip, this.frame()].map(element => {
      const box = element.getBoundingClientRect();
      return new DOMRect(box.x / scale, box.y / scale, box.width / scale, box.height / scale);
    });
    this.tutorialPosition.set(placeBeside(place, frame, { width, height }));
  }
}

/** Below the chip, or above it where there is no room; never over the frame's edges. `left` is the card's middle. */
export function placeBeside(chip: DOMRect, frame: DOMRect, card: { width: number; height: number }) {
  const center = chip.left + chip.width / 2 - frame.left;
  const least = card.width / 2 + MARGIN;
  const left = Math.max(least, Math.min(center, frame.width - least));
  const below = chip.bottom - frame.top + DISTANCE;
  const above = chip.top - frame.top - card.height - DISTANCE;
  const isAbove = below + card.height > frame.height - MARGIN && above >= MARGIN;
  return { left, top: isAbove ? above : below, pointerLeft: center - left, isAbove };
}

/** Of the chips that would decrypt something at once, the one nearest to the middle. */
export function findTutorialTarget(state: DecryptGameState): DataCore | null {
  const wanted = new Set(lowestCells(state.codeWall).map(({ targetColor }) => targetColor));
  const middle = (state.dataGrid[0]?.length || 1) / 2;
  const distance = ({ gridCol }: DataCore) => Math.abs(gridCol - middle);
  const [nearest] = state.dataGrid
    .flatMap(row => row.filter(core => core !== null))
    .filter(core => wanted.has(core.color) && canPickPiece(state, core))
    .sort((one, other) => distance(one) - distance(other));
  return nearest ?? null;
}
