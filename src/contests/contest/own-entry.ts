/** One of the player's entries, with all that can be done with it. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import type { ContestContribution } from '../records';

/**
 * Purely presentational: the buttons emit the outputs below, and nothing here reads or writes a
 * document. Whoever binds `entry` has to act on the events and hand in the changed entry as a new
 * object, because with OnPush an object changed in place does not by itself refresh the view.
 */
@Component({
  selector: 'app-own-entry',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @let it = entry();
    <button type="button" class="head" (click)="opened.emit()">
      <span class="words">
        @if (it.pub) {
          <span class="pill">{{ texts.submitted }}</span>
        }
        <strong>{{ it.t || texts.contribution }}</strong>
        @if (it.d) {
          <span class="about">{{ it.d }}</span>
        }
      </span>
      <blm-icon name="chevron-right" />
    </button>
    <button type="button" class="editor" (click)="edited.emit()">{{ texts.editor }}</button>
    <div class="tools">
      <button type="button" (click)="played.emit()"><blm-icon name="play" />{{ texts.playtest }}</button>
      <button type="button" [attr.aria-pressed]="!!it.pub" (click)="published.emit()">
        <blm-icon [name]="it.pub ? 'circle-check' : 'cloud-arrow-up'" />{{ it.pub ? texts.published : texts.publish }}
      </button>
      <button type="button" (click)="shared.emit()"><blm-icon name="share-nodes" />{{ texts.share }}</button>
      <button type="button" [attr.aria-label]="texts.cloneContribution" (click)="copied.emit()">
        <blm-icon name="copy" />
      </button>
      <button type="button" class="--DANGER" [attr.aria-label]="texts.deleteContribution" (click)="deleted.emit()">
        <blm-icon name="trash" />
      </button>
    </div>
  `,
  styleUrl: './own-entry.scss',
})
export class OwnEntry {
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * An empty `t` falls back to the general word for a contribution, and an empty `d` drops its
   * line, so neither has to be filled in. `pub` switches the pill, the pressed state, and the icon
   * with its label together.
   */
  readonly entry = input.required<ContestContribution>();
  readonly opened = output();
  readonly edited = output();
  readonly played = output();
  /** Or withdrawn. */
  readonly published = output();
  readonly shared = output();
  readonly copied = output();
  /**
   * Emitted by the click itself, without a question first; asking for confirmation is up to the
   * listener.
   */
  readonly deleted = output();
}
