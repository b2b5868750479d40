/** What others have written wrongly, or with an old app, takes its own place at most: the rest of the screen is there. */
import { Type } from '@angular/core';
import { expect, it } from 'vitest';
import { CatalogueComment } from '../community/comments/catalogue-comments';
import { CommentsPage } from '../community/comments/comments-page';
import { CataloguePage } from '../community/catalogue/catalogue-page';
import { ContentPage } from '../community/catalogue/content-page';
import { FriendsPage } from '../community/friends/friends-page';
import { CollectionPage } from '../community/series/collection-page';
import {
  authorPlace,
  cataloguePlace,
  challengePlace,
  collectionPlace,
  episodePlace,
  projectPlace,
} from '../studio/places';
import { aStudioAt } from '../studio/testing/a-studio-at';
import { openScreen } from '../testing/screen';
import { ChallengePage } from './challenges/challenge-page';
import { EntryCatalogue } from './contest/entry-catalogue';
import { presetPlace } from './places';

// Gives elements an empty `scrollTo` where the test's DOM has none; an existing one stays.
Element.prototype.scrollTo ??= () => {};

const FIELDS = 't d n m im lang tgs cos spo msgc by cr uid ty prj athrn cov tloc dloc awards meta v'.split(' ');
/**
 * Puts one value into all the fields: `odd(5)` gives `{ t: 5, d: 5, n: 5, … }`.
 */
const odd = (value: unknown) => Object.fromEntries(FIELDS.map(name => [name, value]));

/**
 * `EntryCatalogue` is told its contest here, since its row has an empty address. `lamp` must match
 * the preset that the test writes.
 */
const ENTRIES = { presetId: 'lamp', winners: [], language: 'EN' };

const comment: CatalogueComment = { uid: 'bea', n: 'Bea', m: 'Foggy.', at: 1 };

it.each<[string, Type<unknown>, Record<string, string>, readonly string[], object, string]>([
  ['a shelf', CataloguePage, { mode: 'new' }, cataloguePlace('x'), { t: 'Fog', l: true, crat: 1 }, 'Fog'],
  ['the comments', CommentsPage, { contentId: 'fog' }, cataloguePlace('fog', 'comments', 'x'), comment, 'Foggy.'],
  ["a story's comments", ContentPage, { contentId: 'fog' }, cataloguePlace('fog', 'comments', 'x'), comment, 'Foggy.'],
  [
    'its credits',
    ContentPage,
    { contentId: 'fog' },
    projectPlace('fog', 'credits', 'x'),
    { n: 'June', cr: 'Jokes' },
    'June',
  ],
  ['a series', CollectionPage, { collectionId: 'lost' }, projectPlace('x'), { n: 'Fog' }, 'Fog'],
  [
    'a challenge',
    ChallengePage,
    { challengeId: 'fog' },
    challengePlace('fog', 'challenges', 'submissions', 'x'),
    { n: 'Fog', rtn: 1 },
    'Fog',
  ],
  [
    'a contest',
    EntryCatalogue,
    {},
    presetPlace('lamp', 'catalogue', 'x'),
    { t: 'Fog', vts: 1, pre: 'lamp', uid: 'june' },
    'Fog',
  ],
  [
    'the requests',
    FriendsPage,
    {},
    authorPlace('ME', 'friendrequests', 'x'),
    { in: true, acc: false, dec: false, n: 'June', m: '' },
    'June',
  ],
])('shows the rest of %s', async (_, page, address, place, good, text) => {
  const { backend, uid } = await aStudioAt(address);
  // The user's id is known only once the studio is up, so rows write `ME` for it.
  const put = (path: readonly string[], data: object) => backend.write(path.join('/').replace('ME', uid), data);
  // These four are written for every row, so that each page finds the story, series, challenge or
  // contest that its records belong to.
  await put(episodePlace('fog'), { i: 'fog', n: 'Fog', l: true, epi: true, v: '1' });
  await put(collectionPlace('lost'), { id: 'lost', n: 'Lost', d: 'Things', pub: true });
  await put(challengePlace('fog'), { t: 'Call', open: true });
  await put(presetPlace('lamp'), { t: 'Lamp' });
  const folder = place.slice(0, -1);
  // Two spoilt neighbours for the good record. The odd values are spread last and win, while
  // fields outside the list, such as `l` or `rtn`, stay good.
  for (const [id, value] of Object.entries({ number: 5, record: { a: 1 } })) {
    await put([...folder, id], { ...good, ...odd(value) });
    // Only the series needs these links: its projects lie elsewhere and are listed by id.
    await put(collectionPlace('lost', 'projects', id), { id, o: 1 });
  }
  await put([...folder, 'y'], good);
  await put(collectionPlace('lost', 'projects', 'y'), { id: 'y', o: 2 });
  const screen = await openScreen(page, page === EntryCatalogue ? ENTRIES : undefined);
  // Polled, as the page may still be loading. The spoilt records have lost their `t`, `n` and `m`,
  // so they cannot supply the text.
  await expect.poll(screen.text).toContain(text);
});
