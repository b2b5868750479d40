/** Somebody from a story, with an arrow and a word on them. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { angleOf } from '../leaves';
import { PiecePeople } from '../piece-people';
import { PieceKind } from './piece-kind';
import { Tape } from './tape';

/**
 * Nothing is drawn until the person is known. The tapes are drawn here, inside the print, and
 * `Piece` leaves them out for this kind. The name is turned back by six tenths of the piece's
 * angle: on a piece turned by 10 degrees it gets -6 and stands at 4 on the page.
 */
@Component({
  selector: 'app-person-print-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Tape],
  template: `
    @if (person(); as person) {
      <div class="print">
        <img [src]="person.portrait" alt="" draggable="false" />
        <b data-hand="marker" [style.rotate.deg]="-0.6 * angle()">{{ person.name }}</b>
        @for (strip of piece().look.tapes; track $index) {
          <app-tape [strip]="strip" />
        }
      </div>
      <div class="said">
        <svg viewBox="0 0 60 40" aria-hidden="true">
          <path d="M57 8C44 2 22 6 8 27M8 27l2.5-12M8 27l11.5-4.5" />
        </svg>
        <p data-hand="pen">{{ entry().text }}</p>
      </div>
    }
  `,
  styleUrl: './person-print.scss',
  host: { '[class.flip]': 'piece().look.flip' },
})
export class PersonPrint extends PieceKind {
  private readonly people = inject(PiecePeople);

  /**
   * Reads the `known` signal, so the print appears by itself once the people are loaded. An id
   * that is not among them gives undefined.
   */
  protected readonly person = computed(() => this.people.known().get(this.entry().person ?? ''));
  protected readonly angle = computed(() => angleOf(this.piece()));
}
