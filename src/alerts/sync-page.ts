/** Asks for patience while the account's progress is synchronised. Who opened it closes it. */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, OnInit, signal } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';
import { Card } from '../kit/card';

/**
 * In the order they are shown; after the last the first comes again.
 */
const GLYPHS = ['hourglass-start', 'hourglass-half', 'hourglass-end'];
const FIRST_STEP_MS = 500;
const STEP_MS = 1_000;

@Component({
  selector: 'app-sync',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Card, IconComponent],
  host: { class: 'molert', role: 'status' },
  template: `
    <blm-card class="--WARNING" night [title]="texts.oneMomentPlease" [text]="texts.account_syncInProgress">
      <blm-icon night animation="flip" [name]="glyph()" />
    </blm-card>
  `,
  styles: `
    blm-icon {
      position: relative;
      font-size: 100px;
      --icon-run: 2s;
    }
  `,
})
export class SyncPage implements OnInit {
  private readonly destroyed = inject(DestroyRef);
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly glyph = signal(GLYPHS[0]);

  /**
   * The glyph turns at 500 ms, 1,500 ms, 2,500 ms and so on. `step` is raised before it is used,
   * so the first turn shows index 1, and the third, 3 % 3, is back at index 0. A chain of timeouts
   * allows the shorter first step.
   */
  ngOnInit(): void {
    let step = 0;
    const turn = () => {
      this.glyph.set(GLYPHS[++step % GLYPHS.length]);
      timer = setTimeout(turn, STEP_MS);
    };
    let timer = setTimeout(turn, FIRST_STEP_MS);
    // `timer` is read only when the page is destroyed, so this stops the latest link of the chain
    // and not just the first.
    this.destroyed.onDestroy(() => clearTimeout(timer));
  }
}
