/** Who matters in each story. Players give them seats in their profile, and lay them into their scrapbook. */
import type { Catalogue } from './index.ts';
import { people } from './people.ts';

/** One document serves all languages, so only names that read well in each of them stand here. */
const STORIES: readonly { story: string; characters: readonly string[] }[] = [
  { story: 'Kestrine', characters: ['tobin', 'ilka', 'hesper', 'brandt', 'corvin', 'mara', 'bellwether'] },
  { story: 'Murmurwell', characters: ['ottilie', 'bram', 'thewell'] },
];
const IN_ALL_LANGUAGES: Readonly<Record<string, string>> = { thewell: 'Murmur', brandt: 'Brandt' };

export const writeMajorCharacters: Catalogue = () => ({
  'contacts/majorCharacters': {
    stories: STORIES.map(({ story, characters }) => ({
      story,
      characters: characters.map(id => ({ id, name: IN_ALL_LANGUAGES[id] ?? people[id].EN, avatar: `${id}.jpg` })),
    })),
  },
});
