/** The form for one character: name, description and face. Whoever opens it stores what it closes with. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { IconComponent } from '../../../kit/icon';
import { loading, LoadingComponent } from '../../../kit/loading';
import { Documents } from '../../../platform/documents';
import { mediaUrl } from '../../../platform/media';
import { ContactFace } from '../../contact-face';
import { MakersRight } from '../../makers-right';
import type { StudioContact } from '../../records';
import { PageOrSheet } from '../page-or-sheet';
import { PictureGrid } from '../picture-grid';

export interface EditedContact extends Partial<StudioContact> {
  /** The id under which makers want to have it. */
  fixID?: string;
}

interface PictureNumbers {
  contactpics?: number[];
  memberpics?: number[];
}

/** What makers tell about a character, each in a panel of its own. */
const CONTEXTS = [
  { key: 'c_c', label: 'Character', icon: 'address-card' },
  { key: 'c_s', label: 'Style', icon: 'signature' },
] as const;
type Context = (typeof CONTEXTS)[number];

type ContactText = 'n' | 'd' | 'c_c' | 'c_s' | 'fixID' | 'im';

const toPicture = (number: number) => {
  const id = `_cugc_cont${number}.jpg`;
  return { id, src: mediaUrl('contacts', id), label: `Bild ${number}` };
};

@Component({
  selector: 'app-contact',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageOrSheet, PictureGrid, IconComponent, LoadingComponent, ContactFace],
  template: `
    <app-page-or-sheet title="Charakter" asModal [finish]="close">
      <form (submit)="$event.preventDefault(); close()">
        <img alt="" [appContactFace]="edited().im" />
        <label for="contact-name">Name</label>
        <input
          id="contact-name"
          type="text"
          autocomplete="off"
          placeholder="Name..."
          [value]="edited().n ?? ''"
          (input)="type('n', $event)"
        />
        <label for="contact-text">Beschreibung</label>
        <textarea
          id="contact-text"
          rows="2"
          placeholder="Beschreibung eingeben..."
          [value]="edited().d ?? ''"
          (input)="type('d', $event)"
        ></textarea>
        @if (isMaker()) {
          <div class="contexts">
            @for (context of contexts; track context.key) {
              <button
                type="button"
                [attr.aria-label]="context.label"
                [attr.aria-expanded]="context === expanded()"
                (click)="toggleContext(context)"
              >
                <blm-icon [name]="context.icon" />
              </button>
            }
          </div>
          @if (expanded(); as context) {
            <textarea
              class="context"
              [attr.aria-label]="context.label"
              [placeholder]="context.label + '...'"
              [value]="edited()[context.key] ?? ''"
              (input)="type(context.key, $event)"
            ></textarea>
          }
          <label for="contact-id">ID</label>
          <input
            id="contact-id"
            type="text"
            autocomplete="off"
            placeholder="ID..."
            [value]="edited().fixID ?? ''"
            (input)="type('fixID', $event)"
          />
          <label for="contact-image">Image</label>
          <input
            id="contact-image"
            type="text"
            autocomplete="off"
            placeholder="Image..."
            [value]="edited().im ?? ''"
            (input)="type('im', $event)"
          />
        }
      </form>
      <blm-loading [of]="pictures" />
      @if (pictures.value(); as groups) {
        @if (groups[0].length) {
          <h2>Profilbild</h2>
        }
        @for (group of groups; track $index) {
          <app-picture-grid round [pictures]="group" [chosen]="edited().im ?? null" (picked)="selectPic($event.id)" />
        }
      }
    </app-page-or-sheet>
  `,
  styles: `
    @use '../../desk';

    form,
    h2,
    app-picture-grid {
      margin-inline: 20px;
    }
    form > img {
      width: 6rem;
      height: 6rem;
      margin: 0 auto;
      border-radius: 50%;
      background: var(--blm-item-active);
      object-fit: cover;
    }
    form {
      display: grid;
    }
    label {
      @include desk.label;
      margin-top: 1rem;
    }
    input,
    textarea {
      @include desk.field;
    }
    .contexts {
      display: flex;
      justify-content: center;
      gap: 0.5rem;
      margin-top: 1rem;

      button {
        width: 3.5rem;
        height: 44px;
        border-radius: 0.75rem;
        font-size: 1.25rem;
      }
      [aria-expanded='true'] {
        background: var(--blm-item-active);
      }
    }
    .context {
      min-height: 100px;
    }
    h2 {
      @include desk.section;
    }
    app-picture-grid + app-picture-grid {
      margin-top: 1.5rem;
    }
  `,
})
export class ContactPage {
  private readonly documents = inject(Documents);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly page = viewChild.required(PageOrSheet);
  protected readonly isMaker = inject(MakersRight).isMaker;

  readonly contact = input({}, { transform: (given?: EditedContact): EditedContact => given ?? {} });
  protected readonly edited = signal<EditedContact>({});

  protected readonly contexts = CONTEXTS;
  protected readonly expanded = signal<Context | null>(null);

  protected readonly pictures = loading(async () => {
    const { contactpics = [], memberpics = [] } =
      (await this.documents.get<PictureNumbers>(['meta', 'contactpics'])) ?? {};
    return [contactpics.map(toPicture), memberpics.map(toPicture)];
  });

  constructor() {
    effect(() => this.edited.set({ ...this.contact() }));
    afterNextRender(() => {
      if (this.contact().n) return;
      const { nativeElement } = this.host;
      // Until it has risen, a sheet takes no focus.
      const focus = () => nativeElement.querySelector('input')?.focus();
      nativeElement.closest('ion-modal')?.addEventListener('ionModalDidPresent', focus, { once: true });
    });
  }

  protected type(key: ContactText, { target }: Event): void {
    const { value } = target as HTMLInputElement;
    this.edited.update(contact => ({ ...contact, [key]: value }));
  }

  protected toggleContext(context: Context): void {
    const isOpen = this.expanded() === context;
    this.expanded.set(isOpen ? null : context);
    if (!isOpen) this.edited.update(contact => ({ ...contact, [context.key]: (contact[context.key] ?? '').trim() }));
  }

  protected selectPic(im: string): void {
    this.edited.update(contact => ({ ...contact, im }));
  }

  protected readonly close = (): void => {
    const { d = '', ...contact } = this.edited();
    this.page().close({ ...contact, d: d.trim() });
  };
}
