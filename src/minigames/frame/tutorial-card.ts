/** How a game is played, over everything else of its page. A look gives the colours and faces of `panel.scss`. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';

@Component({
  selector: 'app-tutorial-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <section class="card" role="dialog" aria-modal="true" [attr.aria-label]="heading()">
      @if (kicker()) {
        <p class="kicker">{{ kicker() }}</p>
      }
      <h2 class="badge">{{ heading() }}</h2>
      <p>{{ body() }}</p>
      <button #play type="button" class="key main" (click)="finished.emit()">{{ button() }}</button>
    </section>
  `,
  styleUrl: './panel.scss',
  host: { class: 'veil' },
})
export class TutorialCard {
  /** A line above the heading. */
  readonly kicker = input('');
  readonly heading = input.required<string>();
  readonly body = input.required<string>();
  readonly button = input.required<string>();
  readonly finished = output<void>();

  private readonly play = viewChild.required<ElementRef<HTMLElement>>('play');

  constructor() {
    afterNextRender(() => this.play().nativeElement.focus({ preventScroll: true }));
  }
}
