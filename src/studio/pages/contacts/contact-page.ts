/**
 * The form for one character: name, description and face. Whoever opens it stores what it closes with; until then the phone
 * keeps it.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';
import { IconComponent } from '../../../kit/icon';
import { loading, LoadingComponent } from '../../../kit/loading';
import { SavedField } from '../../../kit/saved-field';
import { UnsentWords } from '../../../kit/unsent-words';
import { type DocumentPath, Documents } from '../../../platform/documents';
import { mediaUrl } from '../../../platform/media';
import { ContactFace } from '../../contact-face';
import { MakersRight } from '../../makers-right';
import type { StudioContact } from '../../records';
import { PageOrSheet } from '../page-or-sheet';
import { PictureGrid } from '../picture-grid';

/**
 * Everything is optional, since a new character has none of it yet. `fixID` is added on closing,
 * and only if something was entered.
 */
export interface EditedContact extends Partial<StudioContact> {
  /** The id under which makers want to have it. */
  fixID?: string;
}

/**
 * Two lists of picture numbers; either may be absent and then counts as empty.
 */
interface PictureNumbers {
  contactpics?: number[];
  memberpics?: number[];
}

/** What makers tell about a character, each in a panel of its own. */
const CONTEXTS = [
  { key: 'c_c', label: 'Character', icon: 'address-card' },
  { key: 'c_s', label: 'Style', icon: 'signature' },
] as const;
/**
 * The entries of CONTEXTS themselves serve as values and are compared by identity, so `expanded`
 * must hold one of those objects and not a copy.
 */
type Context = (typeof CONTEXTS)[number];

/** In the order of their fields. */
const TEXTS = ['n', 'd', 'c_c', 'c_s'] as const;

/**
 * Number 7 gives the id `_cugc_cont7.jpg` and the label 'Bild 7'. The id is what a tap in the grid
 * puts into `im`.
 */
const toPicture = (number: number) => {
  const id = `_cugc_cont${number}.jpg`;
  return { id, src: mediaUrl('contacts', id), label: `Bild ${number}` };
};

/**
 * The form's state lies in two places: the saved fields hold the typed texts themselves, while
 * face and `fixID` are signals of the page. `close` brings them together over the contact that was
 * given. Enter in the name field and submitting the form lead there too.
 */
@Component({
  selector: 'app-contact',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageOrSheet, PictureGrid, SavedField, IconComponent, LoadingComponent, ContactFace],
  template: `
    <app-page-or-sheet title="Charakter" asModal [finish]="close">
      <form (submit)="$event.preventDefault(); close()">
        <img alt="" [appContactFace]="im()" />
        <span aria-hidden="true">Name</span>
        <blm-saved-field
          label="Name"
          placeholder="Name..."
          [value]="contact().n ?? ''"
          [place]="placeOf('n')"
          (keydown.enter)="close()"
        />
        <span aria-hidden="true">Beschreibung</span>
        <blm-saved-field
          lines
          label="Beschreibung"
          placeholder="Beschreibung eingeben..."
          [value]="contact().d ?? ''"
          [place]="placeOf('d')"
        />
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
          @for (context of contexts; track context.key) {
            <blm-saved-field
              lines
              class="context"
              [hidden]="context !== expanded()"
              [label]="context.label"
              [placeholder]="context.label + '...'"
              [value]="contact()[context.key] ?? ''"
              [place]="placeOf(context.key)"
            />
          }
          <label for="contact-id">ID</label>
          <input
            id="contact-id"
            type="text"
            autocomplete="off"
            placeholder="ID..."
            [value]="fixID()"
            (input)="fixID.set($any($event.target).value)"
          />
          <label for="contact-image">Image</label>
          <input
            id="contact-image"
            type="text"
            autocomplete="off"
            placeholder="Image..."
            [value]="im()"
            (input)="selectPic($any($event.target).value)"
          />
        }
      </form>
      <blm-loading [of]="pictures" />
      @if (pictures.value(); as groups) {
        @if (groups[0].length) {
          <h2>Profilbild</h2>
        }
        @for (group of groups; track $index) {
          <app-picture-grid round [pictures]="group" [chosen]="im() || null" (picked)="selectPic($event.id)" />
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
    span,
    label {
      @include desk.label;
      margin-top: 1rem;
    }
    blm-saved-field {
      --blm-bg: var(--blm-bg-more);
      --blm-separation-line: var(--card-line);
      margin-top: 0.375rem;

      &[hidden] {
        display: none;
      }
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
      --least-height: 100px;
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
  private readonly unsent = inject(UnsentWords);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly page = viewChild.required(PageOrSheet);
  /**
   * They come in the order of the template, and `close` pairs them with TEXTS by position, so a
   * field moved or added there needs the same change in TEXTS. Without the maker's right there are
   * just the first two.
   */
  private readonly fields = viewChildren(SavedField);
  protected readonly isMaker = inject(MakersRight).isMaker;

  /**
   * The transform turns undefined into an empty contact, so the code below can read its fields
   * without asking first.
   */
  readonly contact = input({}, { transform: (given?: EditedContact): EditedContact => given ?? {} });
  /** Its document. */
  readonly place = input<DocumentPath>([]);
  /**
   * Can be set by a choice, yet falls back to the contact's own face whenever the contact's `im`
   * changes.
   */
  protected readonly im = linkedSignal(() => this.contact().im ?? '');
  protected readonly fixID = signal('');

  protected readonly contexts = CONTEXTS;
  /**
   * One panel at most is open. The fields of closed ones are hidden but still exist, so `close`
   * reads their texts as well.
   */
  protected readonly expanded = signal<Context | null>(null);

  protected readonly pictures = loading(async () => {
    const { contactpics = [], memberpics = [] } =
      (await this.documents.get<PictureNumbers>(['meta', 'contactpics'])) ?? {};
    // The order matters to the template, which puts the heading above the grids only if the first
    // group has pictures. Without the document both groups are empty.
    return [contactpics.map(toPicture), memberpics.map(toPicture)];
  });

  constructor() {
    // Runs again when the place changes. Recalling is kept untracked, so that signals read on the
    // way do not start it anew.
    effect(() => {
      const place = this.placeOf('im').join('/');
      untracked(() => void this.recallFace(place));
    });
    // The input must be in the page before it can be focused. A character that has a name already
    // gets no focus, and outside a modal nothing happens either.
    afterNextRender(() => {
      if (this.contact().n) return;
      const { nativeElement } = this.host;
      // Until it has risen, a sheet takes no focus.
      const focus = () => nativeElement.querySelector('input')?.focus();
      // `once` drops the listener after the first time, so the focus is not pulled back later.
      nativeElement.closest('ion-modal')?.addEventListener('ionModalDidPresent', focus, { once: true });
    });
  }

  /**
   * Adds the field's key to the document's path: ['a', 'b'] with 'n' gives ['a', 'b', 'n'].
   * Without a document the path stays empty and is not made of the key alone.
   */
  protected placeOf = (key: keyof StudioContact): DocumentPath => (this.place().length ? [...this.place(), key] : []);

  /**
   * A tap on the open panel's button closes it; a tap on the other one switches over.
   */
  protected toggleContext(context: Context): void {
    this.expanded.update(expanded => (expanded === context ? null : context));
  }

  /**
   * Serves both the grids and the makers' image field, so there it runs with every input.
   */
  protected selectPic(im: string): void {
    this.im.set(im);
    // `before` records the face that the contact had when this one was chosen. `recallFace` needs
    // it to tell whether the contact has changed in the meantime.
    void this.unsent.keep(this.placeOf('im').join('/'), { text: im, before: this.contact().im ?? '' });
  }

  protected readonly close = (): void => {
    // `n` is the position of the field here, not the key of the name.
    const texts = this.fields().map((field, n) => [TEXTS[n], field.given()] as const);
    // An undefined text is left out, so the contact's own one stays; '' is kept and does replace
    // it. From 'Ada' and undefined comes { n: 'Ada' }, and `d` remains as given.
    const typed = Object.fromEntries(texts.filter(([, text]) => text !== undefined));
    const fixID = this.fixID();
    // Later parts win: typed texts and the face lie over the contact. Spreading an empty `fixID`
    // adds nothing, so the key is then not set at all.
    this.page().close({ ...this.contact(), ...typed, im: this.im(), ...(fixID && { fixID }) });
  };

  /** One that others have chosen since stays. */
  private async recallFace(place: string): Promise<void> {
    // Recalling takes a while, so the contact is read after it, as it is by then.
    const chosen = await this.unsent.recall(place);
    // Kept as 'b.jpg' over 'a.jpg', the choice returns if the contact still has 'a.jpg', but not
    // if it now has 'c.jpg'. It sets `im` directly, as `selectPic` would keep the same words once
    // more.
    if (chosen && chosen.before === (this.contact().im ?? '')) this.im.set(chosen.text);
  }
}
