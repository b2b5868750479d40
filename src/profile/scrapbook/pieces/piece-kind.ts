/** What the drawings of all kinds share. */
import { computed, Directive, input } from '@angular/core';
import { mediaHere } from '../../../platform/media';
import { ScrapbookPiece } from '../leaves';

@Directive()
export abstract class PieceKind {
  readonly piece = input.required<ScrapbookPiece>();

  /**
   * A fresh copy counts as a change, so what is computed from it is worked out anew even where the
   * entry was changed in place.
   */
  protected readonly entry = computed(() => ({ ...this.piece().entry }));
  protected readonly src = computed(() => mediaHere(this.entry().src ?? ''));
  protected readonly avatar = computed(() => mediaHere(this.entry().avatar ?? ''));
}
