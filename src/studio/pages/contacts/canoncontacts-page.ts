/** The people of the official stories, to take one into a story of one's own. */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { MetaService } from '../../../engine/meta';
import { loading, LoadingComponent } from '../../../kit/loading';
import { SearchbarComponent } from '../../../kit/search-bar';
import { LocalizationService } from '../../../localization/localization';
import { mediaUrl } from '../../../platform/media';
import { PageOrSheet } from '../page-or-sheet';

/** The one who helps with the app, as a character of a story. */
const HELPER = { helpBot: 'helpBot_alt' } as Readonly<Record<string, string>>;

/**
 * The contacts are loaded once, marked anew for each search term and drawn as a grid of buttons. A
 * tap closes the page with the chosen contact; taking it into a story is up to whoever opened the
 * page.
 */
@Component({
  selector: 'app-canoncontacts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageOrSheet, SearchbarComponent, LoadingComponent],
  template: `
    <app-page-or-sheet title="Kanon-Charaktere" [asModal]="asModal()">
      <blm-searchbar [placeholder]="texts.search" (changed)="searchTerm.set($event)" />
      <blm-loading [of]="contacts" />
      <div class="grid">
        @for (contact of shown(); track contact.i) {
          <button type="button" [disabled]="!contact.matchingSearch" (click)="selectContact(contact)">
            <img alt="" loading="lazy" [src]="contact.src" />
            {{ contact.n }}
          </button>
        }
      </div>
    </app-page-or-sheet>
  `,
  styles: `
    blm-searchbar,
    .grid {
      margin-inline: 16px;
    }
    .grid {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: 0.75rem;
      margin-top: 1rem;
    }
    button {
      font-size: 0.875rem;
      line-height: 1.3;
      text-align: center;
      overflow-wrap: anywhere;
      hyphens: auto;
      transition:
        opacity 0.2s,
        filter 0.2s;
    }
    :disabled {
      opacity: 0.2;
      filter: grayscale(1);
    }
    img {
      display: block;
      width: 100%;
      aspect-ratio: 1;
      margin-bottom: 0.375rem;
      border-radius: 1rem;
      background: var(--blm-item-active);
      object-fit: cover;
    }
  `,
})
export class CanoncontactsPage {
  private readonly meta = inject(MetaService);
  private readonly page = viewChild.required(PageOrSheet);
  protected readonly texts = inject(LocalizationService).texts;

  readonly asModal = input(true);
  protected readonly searchTerm = signal('');
  /**
   * The id is swapped before the picture's address is built, so both agree: `helpBot` becomes
   * `helpBot_alt` with `helpBot_alt.jpg`. An id that HELPER does not list stays as it is.
   */
  protected readonly contacts = loading(async () =>
    (await this.meta.getContacts()).map(contact => {
      const i = HELPER[contact.i] ?? contact.i;
      // `i` has to come after the spread, or the contact's old id would win.
      return { ...contact, i, src: mediaUrl('contacts', `${i}.jpg`) };
    }),
  );
  /**
   * Contacts that do not match stay in the list and are merely marked, so the grid keeps its order
   * and places while someone types; the template disables and fades them.
   */
  protected readonly shown = computed(() => {
    const term = this.searchTerm().toLowerCase();
    // Until the contacts are loaded there is no value, and the grid is empty.
    const all = this.contacts.value() ?? [];
    // Both sides are in lower case, so 'AD' finds 'Ada'. An empty term matches everyone; a contact
    // without a name matches nothing else.
    return all.map(contact => ({ ...contact, matchingSearch: (contact.n ?? '').toLowerCase().includes(term) }));
  });

  /**
   * What it passes on is the whole entry of the grid, so `src` and `matchingSearch` go along,
   * although the parameter's type names just `i` and `n`.
   */
  protected selectContact(contact: { i: string; n?: string }): void {
    this.page().close(contact);
  }
}
