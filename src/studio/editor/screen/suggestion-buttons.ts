/** For makers: asks for suggestions, accepts or discards those around the focused line, and opens the assistant. */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IconComponent } from '../../../kit/icon';

/**
 * The order here is the order on screen, from top to bottom. Each tone doubles as the button's CSS
 * class, and danger and success also bring a margin that sets them apart from what stands above.
 * Each act must be unique, as the template tracks the buttons by it.
 */
const BUTTONS = [
  { act: 'fab_button1', icon: 'clone', tone: 'primary', label: 'Suggest another line' },
  { act: 'fab_button2', icon: 'layer-group', tone: 'secondary', label: 'Suggest several lines' },
  { act: 'fab_button5', icon: 'timeline', tone: 'secondary', label: 'Suggest another line for each' },
  { act: 'fab_button4', icon: 'ban', tone: 'danger', label: 'Discard suggestions' },
  { act: 'fab_button3', icon: 'check-double', tone: 'success', label: 'Accept suggestions' },
] as const;

/**
 * Taken from the list, so a new entry there widens the type by itself. The assistant's button
 * stands apart in the template, so its action is added by hand.
 */
export type SuggestionAction = (typeof BUTTONS)[number]['act'] | 'editorialAssistant_toggleChat';

/**
 * While the assistant is open, only its own button is left and the host moves to the top right
 * corner. The icon's colour follows the lightness of the tone: at 0.5 the clamp gives 1, and 0.16
 * + 0.84 = 1 is white or nearly so; at 0.7 it gives 0, which leaves a dark 0.16.
 */
@Component({
  selector: 'app-suggestion-buttons',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.closes]': 'isAssistantOpen()' },
  imports: [IconComponent],
  template: `
    @if (!isAssistantOpen()) {
      @for (button of buttons; track button.act) {
        <button
          type="button"
          [class]="button.tone"
          [attr.aria-label]="button.label"
          [title]="button.label"
          (click)="act.emit(button.act)"
        >
          <blm-icon [name]="button.icon" />
        </button>
      }
    }
    <button
      type="button"
      class="assistant"
      aria-label="Editorial Assistant"
      title="Editorial Assistant"
      [attr.aria-expanded]="isAssistantOpen()"
      (click)="act.emit('editorialAssistant_toggleChat')"
    >
      <blm-icon [name]="isAssistantOpen() ? 'xmark' : 'robot'" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      flex-direction: column;
      gap: 6px;
      align-self: flex-end;
      max-height: 100%;
      padding: 6px calc(var(--inset-right) + 6px) 6px 6px;
      box-sizing: border-box;
      overflow-y: auto;
      scrollbar-width: none;
    }
    button {
      display: grid;
      flex: none;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: 50%;
      background: var(--tone);
      color: oklch(from var(--tone) calc(0.16 + clamp(0, (0.57 - l) * 1000, 1) * 0.84) 0.01 h);
    }
    .primary {
      --tone: var(--blm-color-positive-1);
    }
    .secondary {
      --tone: var(--blm-color-neutral-2);
    }
    .danger {
      --tone: var(--blm-color-danger-1);
    }
    .success {
      --tone: #3f9a63;
    }
    .assistant {
      background: var(--blm-item-active);
      color: var(--blm-contrast-text);
    }
    /* The cross in the corner of the assistant's panel. */
    :host(.closes) {
      position: absolute;
      inset: 0 0 auto auto;
      z-index: 1;
      padding-block: 0;

      .assistant {
        margin: 0;
        background: none;
      }
    }
    .danger,
    .success,
    .assistant {
      margin-top: 6px;
    }
  `,
})
export class SuggestionButtons {
  /**
   * Not switched here: a click only emits the toggle, and the parent has to pass the new state
   * back in.
   */
  readonly isAssistantOpen = input(false);
  readonly act = output<SuggestionAction>();
  protected readonly buttons = BUTTONS;
}
