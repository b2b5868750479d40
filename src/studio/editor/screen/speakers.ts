/** How the speakers of a scene look: name, picture and colour. */
import { computed, inject, Injectable, signal } from '@angular/core';
import { mediaUrl } from '../../../platform/media';
import type { StudioContact } from '../../records';
import { EditorDesk } from '../desk';

const COLORS = [
  '#FF859C',
  '#8EAECE',
  '#00C9AF',
  '#C34F69',
  '#5A7A98',
  '#4B8078',
  '#FFE3EA',
  '#D4F4FF',
  '#C3FCF2',
] as const;

export interface Speaker {
  name: string;
  /** An address, or nothing. */
  picture: string;
  /** Later contacts of a large cast have none. */
  color: string | null;
}

@Injectable()
export class Speakers {
  private readonly desk = inject(EditorDesk);

  /** By contact. */
  readonly contactColors = computed((): Readonly<Record<string, string>> => {
    const contacts = this.desk.mirror()?.contacts ?? [];
    return Object.fromEntries(contacts.slice(0, COLORS.length).map(({ id }, place) => [id, COLORS[place]]));
  });

  private readonly missing = signal<ReadonlySet<string>>(new Set());

  private readonly byId = computed((): ReadonlyMap<string, Speaker> => {
    const colors = this.contactColors();
    const contacts = Object.values(this.desk.mirror()?.contactsById ?? {});
    return new Map(
      contacts.map(contact => [
        contact.id,
        { name: contact.n ?? '', picture: this.pictureOf(contact), color: colors[contact.id] ?? null },
      ]),
    );
  });

  /** Nothing for a contact that the project does not know. */
  of(contactId: string | undefined): Speaker | null {
    return this.byId().get(contactId ?? '') ?? null;
  }

  /** Nothing lies at the picture's address. */
  miss(picture: string): void {
    this.missing.update(missing => new Set(missing).add(picture));
  }

  private pictureOf({ im }: StudioContact): string {
    const picture = im ? mediaUrl('contacts', im) : '';
    return this.missing().has(picture) ? '' : picture;
  }
}
