/** Players who write for each other. */
import type { AuthorExport } from '../../community/records.ts';
import { sampleCatalogue } from '../../community/testing/sample-catalogue.ts';
import { commentsOfEveryKind, manyComments } from '../../community/testing/sample-comments.ts';
import { sampleSeries } from '../../community/testing/sample-series.ts';
import { sampleShowcase } from '../../community/testing/sample-showcase.ts';
import { authorPlace, exportOf, publicInfoOf } from '../../studio/places.ts';
import type { FriendRequest } from '../../studio/records.ts';
import { CO_AUTHOR, sampleProject } from '../../studio/testing/sample-project.ts';
import type { State } from './index.ts';

/**
 * Keyed by player id; `circleOf` copies each entry into that friend's public info. `CO_AUTHOR` is
 * a key here because the same id also owns all of `STORIES`, so that this friend has something
 * published.
 */
const FRIENDS = {
  [CO_AUTHOR]: { n: 'June', d: 'Streicht am liebsten. Was übrig bleibt, hat es verdient.' },
  tobyfinch: { n: 'Toby', d: 'Liest laut vor.' },
  harbourclock: { n: 'Maximiliane von Hollerbusch', d: '' },
};

/**
 * `comesIn` is the direction as the player sees it; `circleOf` turns it round for the copy of the
 * other side. The id is not part of the value, because it is the key in `REQUESTS`.
 */
const request = (comesIn: boolean, n: string, m: string): Omit<FriendRequest, 'id'> => ({
  acc: false,
  dec: false,
  in: comesIn,
  n,
  m,
});

/**
 * Two come in, of which one has an empty message, and one goes out.
 */
const REQUESTS = {
  edie: request(true, 'Edie', 'Dein Schirm hat mich nass gemacht. Schreiben wir zusammen einen Regenmantel?'),
  nightporter: request(true, 'Der Nachtportier', ''),
  otisgray: request(false, 'Otis Gray', 'Ich suche jemanden, der Enden kann. Anfänge habe ich genug.'),
};

/**
 * `prj` of "umbrella7_hum" names another key of this record, so renaming "umbrella7" means
 * changing both.
 */
const STORIES: Readonly<Record<string, AuthorExport>> = {
  umbrella7: {
    ty: 'episode',
    t: 'Schirm Nr. 7',
    d: 'Das Fundbüro hat etwas, das dich vermisst.',
    im: '_cugc_cov4.jpg',
  },
  shelf0: {
    ty: 'episode',
    t: 'Der letzte Bus fährt zweimal',
    im: '_cugc_cov2.jpg',
    d: 'Wer einsteigt, kommt an. Wer sitzen bleibt, kommt noch einmal an, und beim zweiten Mal wartet jemand.',
  },
  umbrella7_hum: { ty: 'echo', t: 'Der Umschlag summt', d: 'Eine Szene, die im Fundbüro blieb.', prj: 'umbrella7' },
};

/** Friends, of whom June has published stories and a series, and requests in both directions. */
function circleOf(player: string): Record<string, object> {
  const documents: Record<string, object> = {};
  // Friendship is written down twice, once in the player's place and once in the friend's, so that
  // either side finds the other.
  for (const [id, info] of Object.entries(FRIENDS)) {
    documents[publicInfoOf(id).join('/')] = { ...info, id };
    documents[authorPlace(player, 'friends', id).join('/')] = { id };
    documents[authorPlace(id, 'friends', player).join('/')] = { id: player };
  }
  // This loop runs after that of the friends: an id in both lists would lose its fuller public
  // info to the one with only `id` and `n`.
  for (const [id, asked] of Object.entries(REQUESTS)) {
    documents[publicInfoOf(id).join('/')] = { id, n: asked.n };
    documents[authorPlace(player, 'friendrequests', id).join('/')] = asked;
    // The same request from the other side. Edie's has `in: true` with the player and `in: false`
    // in her own place, where it bears the player's name instead of hers.
    documents[authorPlace(id, 'friendrequests', player).join('/')] = { ...asked, in: !asked.in, n: 'Wren' };
  }
  // `l` and `priv` come after the spread, so they hold for each story whatever its entry says.
  for (const [id, story] of Object.entries(STORIES)) {
    documents[exportOf(CO_AUTHOR, id).join('/')] = { ...story, l: true, priv: false };
  }
  return documents;
}

/**
 * `STATES` in index.ts spreads the records of all features into one, so a name used here must not
 * occur in another of them: the later one would silently replace the earlier.
 */
export const community: Record<string, State> = {
  /** Three of sixty stories are begun. */
  showcase: {
    email: 'wren@example.com',
    variables: {
      sys_prog_shown0: 100,
      sys_prog_shown3: 200,
      sys_prog_shown5: 200,
      sys_prog_shown6: 300,
      sys_ugc_last_shown3: 3,
      sys_ugc_last_shown5: 2,
    },
    documents: (_player, now) => sampleShowcase(60, now),
  },
  friends: {
    email: 'wren@example.com',
    // Where two samples fill the same path, the later one replaces the whole document, as
    // spreading does not merge what is inside. `circleOf` stands last and therefore wins.
    documents: (player, now) => ({
      ...sampleProject(player, now),
      ...sampleCatalogue(player, now),
      ...sampleSeries(player),
      ...circleOf(player),
    }),
  },
  /** Comments of every kind on "umbrella7", and very many on "lastbus". */
  storyComments: {
    email: 'wren@example.com',
    // The ids in the two catalogue paths have to match those given to the comment helpers below.
    // If only one of them changes, the comments belong to a story that this state does not put
    // into the catalogue.
    documents: (player, now) => ({
      [authorPlace(player).join('/')]: { n: 'Wren' },
      'cugc/feeds/catalogue/umbrella7': { t: 'Schirm Nr. 7', tf: 'elite', col: 'storm', l: true, priv: false },
      'cugc/feeds/catalogue/lastbus': {
        t: 'Der letzte Bus fährt zweimal',
        tf: 'gothic',
        col: 'orange',
        l: true,
        priv: false,
      },
      ...commentsOfEveryKind('umbrella7', player, now),
      ...manyComments('lastbus', 200, now),
    }),
  },
  /** All shelves of the studio's catalogue. The player has read "umbrella7", on which they work. */
  catalogue: {
    email: 'wren@example.com',
    variables: { umbrella7_std: true, umbrella7_cmp: true },
    documents: (player, now) => ({ ...sampleProject(player, now), ...sampleCatalogue(player, now) }),
  },
  /** "lost" has four stories and two admins, "blank" nothing. */
  series: {
    email: 'wren@example.com',
    documents: (player, now) => ({ ...sampleProject(player, now), ...sampleSeries(player) }),
  },
};
