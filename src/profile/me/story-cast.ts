/** Who matters in the stories: `contacts/majorCharacters`, the same in every language. */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { Documents } from '../../platform/documents';
import { mediaUrl } from '../../platform/media';

export interface MajorCharacters {
  stories?: { story: string; characters?: { id?: string; name?: string; avatar?: string }[] }[];
}

export interface CastMember {
  id: string;
  name: string;
  portrait: string;
}

export interface CastGroup {
  /** The heading over its people. */
  story: string;
  people: CastMember[];
}

@Injectable({ providedIn: 'root' })
export class StoryCast {
  private readonly documents = inject(Documents);
  private readonly varias = inject(VariasService);
  private read: MajorCharacters | null = null;

  /** In the portraits that the player has chosen. Fails when the list cannot be read, and asks again the next time. */
  async load(): Promise<CastGroup[]> {
    this.read ??= (await this.documents.get<MajorCharacters>(['contacts', 'majorCharacters'])) ?? {};
    const groups = (this.read.stories ?? []).map(async ({ story, characters = [] }) => {
      const people = characters.flatMap(({ id, name, avatar = '' }) => (id && name ? [{ id, name, avatar }] : []));
      const chosen = await this.varias.getVariables(people.map(({ id }) => `avatar_${id}`));
      const portrait = (n: number) => (chosen[n] && chosen[n] !== 'none' ? String(chosen[n]) : people[n].avatar);
      return {
        story,
        people: people.map(({ id, name }, n) => ({ id, name, portrait: mediaUrl('contacts', portrait(n)) })),
      };
    });
    return (await Promise.all(groups)).filter(({ people }) => people.length);
  }
}
