/** All ways in which a scene ends: who says the last line, and what it is. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { StudioContact, StudioItem } from '../../records';
import { givenList, PageOrSheet } from '../page-or-sheet';

/**
 * `contact` is the name to show, not the id.
 */
export interface Ending {
  contact: string;
  message: string;
}

/**
 * With a contact `{ id: 'a', n: 'Mia' }`, an item `{ n: 'end', c: 'a', m: 'Bye' }` becomes `{
 * contact: 'Mia', message: 'Bye' }`. An end whose `c` fits no contact is left out.
 */
export function endingsOf(pathway: readonly StudioItem[], contacts: readonly StudioContact[]): Ending[] {
  // A contact without a name is still entered, with an empty one, so its endings are kept.
  const names = new Map(contacts.map(({ id, n = '' }) => [id, n]));
  // An item with `spl` is replaced by its options in `o`, one level deep, and does not count
  // itself. The filter lets only known contacts through, which is why the `!` in the last step
  // hold.
  return pathway
    .flatMap(item => (item.spl ? (item.o ?? []) : [item]))
    .filter(({ n, c }) => n === 'end' && names.has(c ?? ''))
    .map(({ c, m = '' }) => ({ contact: names.get(c!)!, message: m }));
}

@Component({
  selector: 'app-digest',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageOrSheet],
  template: `
    <app-page-or-sheet title="Enden" [asModal]="asModal()">
      <ul>
        @for (ending of endings(); track $index) {
          <li>
            {{ ending.contact }} <small>{{ ending.message }}</small>
          </li>
        }
      </ul>
    </app-page-or-sheet>
  `,
  styles: `
    @use '../../desk';

    ul {
      display: grid;
      gap: 0.625rem;
      margin: 0 16px;
      padding: 0;
      list-style: none;
    }
    li {
      @include desk.row;
      border-inline-start: 4px solid var(--blm-color-warning-1);
    }
    small {
      @include desk.note;
      flex-basis: 100%;
    }
  `,
})
export class DigestPage {
  readonly asModal = input(false);
  readonly pathway = input([], { transform: givenList<StudioItem> });
  readonly contacts = input([], { transform: givenList<StudioContact> });
  protected readonly endings = computed(() => endingsOf(this.pathway(), this.contacts()));
}
