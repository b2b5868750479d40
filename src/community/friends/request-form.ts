/** A few words to an author with whom somebody would like to write. */
import { ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';

@Component({
  selector: 'app-request-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <textarea
      #field
      rows="2"
      maxlength="200"
      aria-label="Nachricht"
      placeholder="Nachricht eingeben..."
      [value]="message()"
      (input)="message.set(field.value)"
    ></textarea>
    <button type="button" [disabled]="!isReady()" (click)="sent.emit()">
      <blm-icon name="paper-plane" /> Anfrage abschicken
    </button>
  `,
  styles: `
    @use '../../studio/desk';

    :host {
      display: block;
    }
    textarea {
      @include desk.field;
    }
    button {
      @include desk.main-action;
      margin-top: 0.75rem;
    }
    blm-icon {
      margin-inline-end: 0.375rem;
    }
  `,
})
export class RequestForm {
  /**
   * Bound both ways: typing sets it, and a parent that empties it also empties the field.
   */
  readonly message = model.required<string>();
  /**
   * Holds back the button but not the field, so words can be written before sending is possible.
   * Without a binding the button is open.
   */
  readonly isReady = input(true);
  /**
   * Carries no words. The parent reads them from what it has bound to `message`.
   */
  readonly sent = output();
}
