/** What the player has written: with a pen on a torn note, with a marker straight on the page, and so on. */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { PieceKind } from './piece-kind';

@Component({
  selector: 'app-words-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<div class="paper"></div>
    <p [attr.data-hand]="font()">{{ entry().text }}</p>`,
  styleUrl: './words.scss',
  host: { '[attr.data-note]': 'font()' },
})
export class Words extends PieceKind {
  protected readonly font = computed(() => this.entry().font ?? 'pen');
}
