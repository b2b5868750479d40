/** What players have said about community stories: a few words of every kind, or very many. */
import type { CommunityComment } from '../comments/story-comments.ts';

const MINUTE_MS = 60_000;
const DAY_MS = 1_440 * MINUTE_MS;

const SAID = [
  'I read it on the bus and missed my stop. Twice.',
  'The umbrella is right.',
  'Who is No. 8? WHO IS NO. 8?',
  'Ich habe danach meinen Schirm um Entschuldigung gebeten.\n\nEr hat noch nicht geantwortet.',
  'ok but the hum',
  'My grandmother worked in a lost property office for thirty years. She says it is all true, apart from the opening hours.',
];
const NAMES = ['Mara K.', 'Otis', 'nightporter', 'Wilhelmina', 'June', 'Maximiliane von Hollerbusch'];

/**
 * The id is left out of the record because it is the last segment of the path.
 */
type Stored = Record<string, Omit<CommunityComment, 'id'>>;

/**
 * Name and text are picked by the time, which therefore has to be a whole number of at least 0.
 * Both lists hold six, so a name goes with the same text unless more replaces one of them.
 */
const said = (prj: string, id: string, at: number, more: Partial<CommunityComment> = {}): Stored => ({
  [`cugc/comments/comments/${prj}_${id}`]: {
    prj,
    pt: 'Schirm Nr. 7',
    uid: 'somebody',
    n: NAMES[at % NAMES.length],
    m: SAID[at % SAID.length],
    at,
    st: 'approved',
    ...more,
  },
});

/**
 * Approved comments, an answer, and the player's own in the other states. The answer's re has to
 * repeat the full id of the question, with the prefix of the project. The moved comment is a
 * millisecond younger than the refused one, so that sorting by time has no tie.
 */
export function commentsOfEveryKind(prj: string, player: string, now: number): Stored {
  return {
    ...said(prj, 'first', now - 400 * DAY_MS, { n: 'Mara K.', m: SAID[0] }),
    ...said(prj, 'asks', now - 9 * DAY_MS, { n: 'nightporter', m: SAID[2] }),
    ...said(prj, 'answer', now - 8 * DAY_MS, { n: 'June', m: 'He would rather not say.', re: `${prj}_asks`, au: true }),
    ...said(prj, 'long', now - 3 * DAY_MS, { n: NAMES[5], m: SAID[5] }),
    ...said(prj, `${player}_own`, now - 2 * DAY_MS, {
      uid: player,
      n: 'Wren',
      m: 'I wrote this at two in the morning.',
      au: true,
    }),
    ...said(prj, `${player}_refused`, now - DAY_MS, {
      uid: player,
      n: 'Wren',
      m: 'Read mine instead!!!',
      st: 'rejected',
    }),
    ...said(prj, `${player}_moved`, now - DAY_MS + 1, {
      uid: player,
      n: 'Wren',
      m: 'The second chat does not load.',
      st: 'support',
    }),
    ...said(prj, `${player}_pending`, now - 2 * MINUTE_MS, {
      uid: player,
      n: 'Wren',
      m: 'It hums at night, too.',
      st: 'pending',
    }),
  };
}

export function manyComments(prj: string, count: number, now: number): Stored {
  // 61 minutes in milliseconds divide by six without a rest, so the distance alone would give the
  // whole list one name and one text. Taking off nr as well moves the choice on by one: if now
  // divides by six, the first three comments use entries 0, 5 and 4.
  const all = Array.from({ length: count }, (_, nr) => said(prj, `many${nr}`, now - nr * 61 * MINUTE_MS - nr));
  return Object.assign({}, ...all);
}
