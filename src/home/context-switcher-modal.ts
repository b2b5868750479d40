/** A card on which the player chooses between story worlds. */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ModalController } from '../platform/modal-controller';
import { ContextInfo } from '../engine/contexts';
import { VibrationService } from '../shell/vibration';
import { contextIconUrl } from './context-bar';

/**
 * The click listener sits on the host and so also receives clicks that bubble up from the buttons;
 * `closeBeside` sorts those out.
 */
@Component({
  selector: 'app-context-switcher-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="worlds">
      @for (context of availableContexts(); track context.id) {
        <button type="button" [attr.aria-pressed]="context.id === currentContextId()" (click)="choose(context)">
          <img [src]="icon(context.id)" alt="" />
          <span>{{ context.t }}</span>
        </button>
      }
    </div>
  `,
  styleUrl: './context-switcher-modal.scss',
  host: { class: 'molert', '(click)': 'closeBeside($event)' },
})
export class ContextSwitcherModal {
  private readonly modals = inject(ModalController);
  private readonly vibration = inject(VibrationService);
  protected readonly icon = contextIconUrl;

  readonly availableContexts = input.required<readonly ContextInfo[]>();
  readonly currentContextId = input('');
  /**
   * Handed to `dismiss` so that it names this very card; the opener must pass the id it opened the
   * card with.
   */
  readonly modalId = input.required<string>();

  /**
   * The current world can be chosen as well, unlike in the bar, and closes the card with that
   * world as the answer.
   */
  protected choose(selectedContext: ContextInfo): void {
    void this.vibration.click();
    this.close({ selectedContext });
  }

  protected closeBeside(event: Event): void {
    // The two are equal only when the host itself was hit. A click on a button or inside the list
    // has a deeper target and does not count as beside.
    if (event.target === event.currentTarget) this.close();
  }

  /**
   * Without a choice the data is undefined, which lets the opener tell a cancelled card from a
   * chosen world.
   */
  private close(choice?: { selectedContext: ContextInfo }): void {
    void this.modals.dismiss(choice, undefined, this.modalId());
  }
}
