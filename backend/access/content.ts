/*
 * Lets everybody, signed in or not, read a fixed set of folders, by turning each folder name into
 * a pattern with a read condition and no write.
 */
import { anyone } from './conditions.ts';
import type { Access } from './index.ts';

const FOLDERS = [
  'achievements2',
  'bookstore',
  'captions',
  'contacts*',
  'contexts',
  'cugc/echoes',
  'cugc/episodes',
  'cugc/feeds',
  'decrypt',
  'echoes*',
  'episodes*',
  'feed',
  'halloweek/cards',
  'halloweek/packs',
  'hiddenObject',
  'library',
  'meta*',
  'photos',
  'profiles2',
  'radio-schedule',
  'radio',
  'recordstore',
  'serials',
  'signal-flow',
  'socials',
  'themes',
];

/** What the makers ship: stories, catalogues and what the applets show. */
export const content: Access = {
  documents: Object.fromEntries(FOLDERS.map(folder => [`${folder}/**`, { read: anyone }])),
};
