/** The form for a content card: a picture, a text and a button below a message. */
import { ChangeDetectionStrategy, Component, effect, inject, input, signal, viewChild } from '@angular/core';
import { Ask } from '../../../kit/ask';
import type { StudioCard, StudioItem } from '../../records';
import { WORDS } from '../../words';
import { PageOrSheet } from '../page-or-sheet';

/**
 * Each field is a plain string here, so that an input can show it and '' can stand for a missing
 * one.
 */
type CardTexts = Record<'id' | 'h' | 'm' | 's' | 'im' | 'lo' | 'li' | 't', string>;

/**
 * `t` has a value from the start because its field is read-only; the others stay '' until the step
 * or the author fills them.
 */
const EMPTY: CardTexts = { id: '', h: '', m: '', s: '', im: '', lo: '', li: '', t: 'routeLink' };

/** In their order; `name` is what a missing one is called. */
const FIELDS: readonly { key: keyof CardTexts; label: string; name: string; placeholder: string }[] = [
  { key: 'id', label: 'ID:', name: 'ID', placeholder: 'ID eingeben...' },
  { key: 'h', label: 'Heading:', name: 'Heading', placeholder: '...' },
  { key: 'm', label: 'Text:', name: 'Text', placeholder: '...' },
  { key: 's', label: 'Call-to-Action:', name: 'Action', placeholder: 'Jetzt öffnen!' },
  { key: 'im', label: 'Image:', name: 'Image', placeholder: 'cover/square/glz1.jpg' },
  { key: 'lo', label: 'Logo:', name: 'Logo', placeholder: 'logos_n/glz1.png' },
  { key: 'li', label: 'Link:', name: 'Link', placeholder: '/start?episode=glz1' },
  { key: 't', label: 'Type:', name: 'Type', placeholder: 'routeLink' },
];

/**
 * The texts are edited in the `card` signal and not in the step. The step given as input stays as
 * it was, and the changed one leaves through `close`.
 */
@Component({
  selector: 'app-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageOrSheet],
  template: `
    <app-page-or-sheet title="Card" [asModal]="asModal()" [finish]="close">
      <form (submit)="$event.preventDefault()">
        @for (field of fields; track field.key) {
          <label [for]="'card-' + field.key">{{ field.label }}</label>
          @if (field.key === 'm') {
            <textarea
              id="card-m"
              rows="2"
              [placeholder]="field.placeholder"
              [value]="card().m"
              (input)="type('m', $event)"
            ></textarea>
          } @else {
            <input
              type="text"
              [id]="'card-' + field.key"
              autocomplete="off"
              [placeholder]="field.placeholder"
              [readOnly]="field.key === 't'"
              [value]="card()[field.key]"
              (input)="type(field.key, $event)"
            />
          }
        }
      </form>
    </app-page-or-sheet>
  `,
  styles: `
    @use '../../desk';

    form {
      display: grid;
      margin: 0 20px;
    }
    label {
      @include desk.label;
      margin-top: 1rem;
    }
    input,
    textarea {
      @include desk.field;
    }
  `,
})
export class CardPage {
  private readonly ask = inject(Ask);
  private readonly page = viewChild.required(PageOrSheet);
  readonly asModal = input(false);
  readonly step = input<StudioItem | null>(null);

  protected readonly fields = FIELDS;
  protected readonly card = signal<CardTexts>(EMPTY);

  constructor() {
    // The step's own texts lie over the empty ones: a `cdi` of { h: 'Hi' } gives `h` 'Hi', `t`
    // 'routeLink' and '' for the rest. With no step, the card is just the empty one. Another step
    // coming in replaces what was typed so far.
    effect(() => this.card.set({ ...EMPTY, ...(this.step()?.cdi as Partial<CardTexts>) }));
  }

  protected type(key: keyof CardTexts, { target }: Event): void {
    // The cast also covers the textarea of `m`, as `value` is all that is read.
    const { value } = target as HTMLInputElement;
    this.card.update(card => ({ ...card, [key]: value }));
  }

  /**
   * An arrow function, because the template hands it over as a value and `this` must still be the
   * page when it is called.
   */
  protected readonly close = async (): Promise<void> => {
    const card = this.card();
    // With an empty heading and link, the question reads 'Heading, Link', in the order of FIELDS.
    const missing = FIELDS.filter(({ key }) => card[key] === '').map(({ name }) => name);
    // Saying no ends here, before anything is closed, so the author's texts are still in the form.
    if (missing.length && !(await this.ask.confirm({ ...WORDS.card.missing, message: missing.join(', ') }))) return;
    const cdi: StudioCard = { ...card };
    // Only `cdi` is replaced; the other fields of the step go back as they came. Spreading null
    // adds nothing, so without a step the result holds `cdi` alone.
    this.page().close({ step: { ...this.step(), cdi } });
  };
}
