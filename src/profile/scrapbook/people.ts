/** The people of the stories, whom pieces show by their id. */
import { inject, Injectable, signal } from '@angular/core';
import { Cast, CastMember } from '../me/cast';

@Injectable()
export class People {
  private readonly cast = inject(Cast);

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
