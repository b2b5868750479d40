/** The people of the stories, whom pieces show by their id. */
import { inject, Injectable, signal } from '@angular/core';
import { CastMember, StoryCast } from '../me/story-cast';

@Injectable()
export class PiecePeople {
  private readonly cast = inject(StoryCast);

  readonly known = signal<ReadonlyMap<string, CastMember>>(new Map());

  async loadPeople(): Promise<void> {
    try {
      const people = (await this.cast.load()).flatMap(group => group.people);
      this.known.set(new Map(people.map(person => [person.id, person])));
    } catch {
      // Their pieces stay empty until the page is entered again.
    }
  }
}
