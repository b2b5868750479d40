/** A challenge of a story's feed with an invitation, drafts and what was submitted, and others for whole stories. */
import {
  authorPlace,
  cataloguePlace,
  challengePlace,
  echoPlace,
  projectPlace,
  publicInfoOf,
} from '../../studio/places.ts';
import { CO_AUTHOR } from '../../studio/testing/sample-project.ts';
import { choose, say, write } from '../../studio/testing/write-items.ts';
import type { Challenge, ChallengeInvite, ChallengePreset, ChallengeSubmission } from '../records.ts';

export const SAMPLE_CHALLENGE = 'wrongnumber';
/**
 * The player's own project. Its first scene is the one that gets submitted, and FRIENDS is the
 * co-author's project, which the invitation leads to.
 */
const DRAFTS = 'halfpast3';
const FRIENDS = 'bellrope5';

const hesper = { id: 'hesper', n: 'Hesper Quill', im: 'hesper.jpg', d: '' };
const you = { id: 'user', n: 'You', im: 'user.jpg', d: '' };

/**
 * This goes into the preset as the given beginning. The projects below write the same sentence
 * anew as their first line, so a change of wording has to be made in both places.
 */
const STARTER = write(say('hesper', 'You are late. The kettle has been on since 1961.'));

/**
 * The document holds no id of its own. SAMPLE_CHALLENGE goes into the path it is filed under,
 * which is why the type leaves the field out.
 */
const challenge: Omit<Challenge, 'id'> = {
  t: 'Wrong number, right person',
  cos: 'Until the first snow',
  s: 'One chat, one mistake',
  dsc: [
    { ty: 'txt', d: 'Somebody in town dials one digit too many. Nobody hangs up.' },
    { ty: 'txt', d: 'Write the chat that follows. It may be short. It may not be an apology.' },
  ],
  status: 'Open until the first snow',
  open: true,
  ic: 'phone',
  lnks: [{ t: 'How to write a chat', r: '/guidelines' }],
  o: 3,
};

/**
 * Each key goes into the path of its challenge. The submissions at the end of sampleChallenge name
 * 'fogbook' again, so renaming that key here would part them from their challenge.
 */
const wholeStories: Record<string, Omit<Challenge, 'id'>> = {
  fogbook: {
    t: 'A story without weather',
    s: 'In Larkmoor, of all places',
    d: 'No fog, no rain, no wind. Good luck.',
    ic: 'cloud-sun',
    status: 'Open until Sunday',
    open: true,
    o: 9,
    cov: '/media/images/kst_boat.jpg',
  },
  lastferry: {
    t: 'The last ferry',
    s: 'Everybody is on it but one',
    d: 'Who stays behind, and who has noticed?',
    ic: 'ferry',
    status: 'Closed. The jury is reading.',
    open: false,
    o: 5,
  },
};

/**
 * The id and rtn are missing because sampleChallenge derives them from the position: the first
 * becomes other0_scene with 5, the fourth other3_scene with 2. A seventh entry would get a
 * negative number.
 */
const others: readonly Omit<ChallengeSubmission, 'rtn' | 'id'>[] = [
  { n: 'Is this the bakery?', by: 'Edie', im: 'sample1.png' },
  { n: 'You have reached the lake', by: 'Toby, June', im: 'sample1.png' },
  { n: 'Seven rings', by: 'A. Orme', im: 'sample1.png' },
  { n: 'My own voice, but politer', by: 'Wick', im: 'sample1.png' },
];

/** All documents by their path. */
export function sampleChallenge(player: string): Record<string, object> {
  // Without arguments this is the path of the challenge itself, and with some it is a path below
  // it, as for the submissions.
  const place = (...below: string[]) => challengePlace(SAMPLE_CHALLENGE, 'lkh', ...below).join('/');
  // This gives halfpast3_ring. The submission, the player's export, the catalogue entry and the
  // echo are all filed under it, and its second half must stay the key of the first scene that
  // DRAFTS gets below.
  const sceneId = `${DRAFTS}_ring`;
  // Scenes are chained in the order of their keys: each names the next one in n, the last says
  // 'end', and only the first has s set. For { ring, pause }, ring gets n 'pause' and s true,
  // while pause gets n 'end' and s false. Keys that look like whole numbers would be sorted to the
  // front by JavaScript and change that chain. Every scene receives the same three written lines.
  const project = (id: string, author: string, name: string, scenes: Record<string, string>) => ({
    [projectPlace(id).join('/')]: { id, n: `${challenge.t} (Challenge)`, d: '', im: null, chall: SAMPLE_CHALLENGE },
    [projectPlace(id, 'admins', author).join('/')]: { id: author, n: name, crt: true },
    [projectPlace(id, 'contacts', 'hesper').join('/')]: hesper,
    [projectPlace(id, 'contacts', 'user').join('/')]: you,
    [authorPlace(author, 'projects', id).join('/')]: { id },
    ...Object.fromEntries(
      Object.entries(scenes).flatMap(([scene, t], at, all) => [
        [
          projectPlace(id, 'scenes', scene).join('/'),
          { t, n: all[at + 1]?.[0] ?? 'end', s: !at, sce: true, que: false, c: 'hesper', cim: 'hesper.jpg' },
        ],
        ...write(
          say('hesper', 'You are late. The kettle has been on since 1961.'),
          choose(['Who is this?', 'Wer ist da?'], ['I have brought biscuits.', 'Ich habe Kekse dabei.']),
          say('hesper', 'Good. Sit down, whoever you are.'),
        ).map(item => [projectPlace(id, 'scenes', scene, 'items', item.i).join('/'), item]),
      ]),
    ),
  });
  // The project and the scene must be ones that are built below: FRIENDS with its only scene,
  // rope, which belongs to CO_AUTHOR as uid says.
  const invite: ChallengeInvite = {
    ty: 'challenge',
    challId: SAMPLE_CHALLENGE,
    feed: 'lkh',
    prjId: FRIENDS,
    sceId: 'rope',
    uid: CO_AUTHOR,
    usn: 'June',
  };
  const preset: ChallengePreset = { contacts: [hesper, you], pathway: STARTER };
  // Spread into both the submission and the player's export, so that the two agree in id, name and
  // picture. The catalogue entry and the echo take their title from here as well.
  const own = { id: sceneId, n: 'It rang at half past three', d: '', im: 'sample1.png' };
  // All parts land in one flat record, so where two paths are equal the later document wins. The
  // player's submission has the highest rtn, 9, ahead of the others with 5 down to 2.
  return {
    [place()]: challenge,
    [`cugc/challenges/presets/${SAMPLE_CHALLENGE}`]: preset,
    ...Object.fromEntries(Object.entries(wholeStories).map(([id, it]) => [challengePlace(id).join('/'), it])),
    ...project(DRAFTS, player, 'Wren', { ring: 'It rang at half past three', pause: 'Draft 1' }),
    ...project(FRIENDS, CO_AUTHOR, 'June', { rope: 'Whoever pulls the rope' }),
    [authorPlace(player).join('/')]: { n: 'Wren' },
    [publicInfoOf(player).join('/')]: { id: player, n: 'Wren' },
    [publicInfoOf(CO_AUTHOR).join('/')]: { id: CO_AUTHOR, n: 'June' },
    ['cugc/invites/invites/sampleinvite']: invite,
    [projectPlace(DRAFTS, 'challenges', SAMPLE_CHALLENGE).join('/')]: { id: SAMPLE_CHALLENGE, lkh: true },
    [place('submissions', sceneId)]: { ...own, by: 'Wren', rtn: 9 },
    [authorPlace(player, 'public', 'exports', 'challenges', SAMPLE_CHALLENGE, 'submissions', sceneId).join('/')]: {
      ...own,
      cha: SAMPLE_CHALLENGE,
    },
    [cataloguePlace(sceneId).join('/')]: { t: own.n, ty: 'ech', prj: DRAFTS, l: true, priv: true },
    [echoPlace(DRAFTS, sceneId).join('/')]: { info: { i: sceneId, t: own.n, l: true }, messages: [] },
    ...Object.fromEntries(
      others.map((story, at) => [
        place('submissions', `other${at}_scene`),
        { ...story, id: `other${at}_scene`, rtn: 5 - at },
      ]),
    ),
    ...Object.fromEntries(
      ['Blue sky, no comment', 'Indoors'].map((n, at) => [
        challengePlace('fogbook', 'challenges', 'submissions', `dry${at}`).join('/'),
        { id: `dry${at}`, n, by: null, im: `_cugc_cov${at + 3}.jpg`, rtn: 1 },
      ]),
    ),
  };
}
