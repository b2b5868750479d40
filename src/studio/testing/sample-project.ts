/** A small story by two authors, with forks, an archived scene and all that a scene can hold. */
import { authorPlace, projectPlace, publicInfoOf } from '../places.ts';
import type { BranchMarker, ProjectMeta, StudioContact, StudioItem, StudioScene } from '../records.ts';
import { ask, choose, say, set, write } from './write-items.ts';

/**
 * Builds a whole project as a flat map from document path to document, ready to be put into a
 * store. The constants hold the contacts, the scenes with the marker between them, and the lines
 * of each scene; `sampleProject` gives them their paths and adds the people, credits, notes and
 * chat around the given player. Scenes and lines are joined only by the scene's id, which must be
 * the same in `NODES` and `ITEMS`.
 */
export const SAMPLE = 'umbrella7';
export const CO_AUTHOR = 'junewren';
/**
 * Stands under `fellows` and as an author of the scene `thanks`, and has no part in the other
 * scenes.
 */
const FELLOW = 'tobyfinch';

/**
 * The ids are what `say` takes as its speaker. `user` must be among them, since `choose` gives
 * that id to its answers.
 */
const CONTACTS: readonly StudioContact[] = [
  { id: 'office', n: 'Fundbüro', im: 'pym.jpg', d: 'Bewahrt auf, was niemand vermisst.' },
  { id: 'hat', n: 'Jemand mit Hut', im: 'hat.jpg', d: 'Verliert Dinge mit Absicht.' },
  { id: 'user', n: 'Du', im: 'user.jpg', d: '' },
];

/**
 * `more` is spread last and so wins over the defaults. A scene with another contact has to replace
 * `c` and `cim` together, as `rain` does with "hat" and "hat.jpg".
 */
const scene = (id: string, t: string, n: string, more: Partial<StudioScene> = {}): StudioScene => ({
  id,
  t,
  n,
  s: false,
  sce: true,
  que: false,
  c: 'office',
  cim: 'pym.jpg',
  ...more,
});

/**
 * `n` names the node that follows: `call` leads to `claimed`, which goes to `rain` on "true" and
 * to `thanks` on "false", and both meet in `collect`. No node leads to `letter` or `opening`. The
 * lengths and the `has…` flags are written by hand; nothing here derives them from `ITEMS`.
 */
const NODES: readonly (StudioScene | BranchMarker)[] = [
  scene('call', 'Schirm Nr. 7', 'claimed', { s: true, ready: true, maxLength: 5, hasVaria: true, hasImp: true }),
  {
    id: 'claimed',
    sce: false,
    que: true,
    k: 'umbrella_claimed',
    s: false,
    chs: '1000',
    o: [
      { i: '1000', v: 'true', n: 'rain' },
      { i: '2000', v: 'false', n: 'thanks' },
    ],
  },
  scene('rain', 'Es regnet nur darunter', 'collect', {
    c: 'hat',
    cim: 'hat.jpg',
    mu: { i: 'kst_ambient_0', t: 'Fog' },
    ready: true,
    maxLength: 9,
    hasImg: true,
    hasSong: true,
    hasClip: true,
    hasTime: true,
    hasPau: true,
    hasTodo: true,
    hasVaria: true,
    hasAch: true,
    hasImp: true,
  }),
  scene('thanks', 'Finderlohn', 'collect', { d: 'todo: Was ist in dem Umschlag?', todo: true, maxLength: 4 }),
  scene('collect', 'Abholung bis 18 Uhr', 'end', { maxLength: 4 }),
  scene('letter', 'Brief an den Schirm', '', { trsh: true, maxLength: 1 }),
  scene('opening', 'Alter Anfang', '', { maxLength: 2, mu: { i: 'kst_ambient_0', t: 'Fog' } }),
];

/**
 * Each `write` counts its ids from 1001 anew, so the same id occurs in several scenes and is
 * unique only together with its scene. In `call` the four outer steps take 1001 to 1004; the first
 * answer is 1005 and its two steps 1006 and 1007. The keys link the scenes: `umbrella_claimed`,
 * set in `call`, is what the marker `claimed` reads, and `umbrella_kept`, set by one answer in
 * `rain`, is asked for in `collect`. `letter` has no entry and so gets no items.
 */
const ITEMS: Readonly<Record<string, readonly StudioItem[]>> = {
  call: write(
    say('office', 'Good morning. Your umbrella has been handed in.', 'Guten Morgen. Ihr Schirm wurde abgegeben.'),
    say('office', 'No. 7, black, slightly offended.', 'Nr. 7, schwarz, leicht beleidigt.'),
    choose(
      [
        'That is mine.',
        'Das ist meiner.',
        set('umbrella_claimed'),
        say('office', 'It says so, too.', 'Das sagt er auch.'),
      ],
      [
        'I have never owned an umbrella.',
        'Ich hatte nie einen Schirm.',
        set('umbrella_claimed', 'false'),
        say('office', 'Then somebody has lost you.', 'Dann hat jemand Sie verloren.'),
      ],
    ),
    say('office', 'Please do not open it indoors.', 'Bitte nicht in Räumen öffnen.', { imp: true }),
  ),
  rain: write(
    say('hat', 'TIME: 14:07', 'TIME: 14:07', { sys: true }),
    say('hat', 'You have opened it.', 'Sie haben ihn geöffnet.'),
    say('hat', 'IMG: kst_boat', 'IMG: kst_boat'),
    say('hat', 'It only ever rains underneath.', 'Es regnet immer nur darunter.', { pau: true, minu: 1 }),
    choose(
      ['Then why carry it?', 'Wozu trägt man ihn dann?', say('hat', 'For the company.', 'Wegen der Gesellschaft.')],
      [
        'I like rain.',
        'Ich mag Regen.',
        set('umbrella_kept'),
        say('hat', 'Ah. He said you would.', 'Ah. Das hat er gesagt.'),
      ],
    ),
    say('hat', 'SONG: kst_low_water||Low Water||Long Water', 'SONG: kst_low_water||Niedrigwasser||Long Water'),
    say('hat', 'CLIP: kst_under||Under it||Rain, and a bell', 'CLIP: kst_under||Darunter||Regen und eine Glocke'),
    set('ach_umbrella'),
    say('hat', 'Bring him back by six.', 'Bringen Sie ihn bis sechs zurück.', { todo: true }),
  ),
  thanks: write(
    say('office', 'There is a reward for you.', 'Für Sie liegt ein Finderlohn bereit.'),
    choose(
      ['But I have found nothing.', 'Aber ich habe nichts gefunden.'],
      ['How much?', 'Wie viel?', say('office', 'An envelope. It hums.', 'Ein Umschlag. Er summt.')],
    ),
    say(
      'office',
      'Come by six. We close when it stops raining.',
      'Kommen Sie bis sechs. Wir schließen, wenn der Regen aufhört.',
    ),
  ),
  collect: write(
    say('office', 'You are on time.', 'Sie sind pünktlich.'),
    ask(
      'umbrella_kept',
      [say('office', 'He would like to stay with you.', 'Er möchte bei Ihnen bleiben.')],
      [say('office', 'Put him with the others, please.', 'Stellen Sie ihn bitte zu den anderen.')],
    ),
    say('office', 'Number 8 is asking for you.', 'Nummer 8 fragt nach Ihnen.'),
  ),
  opening: write(say('office', 'Dear Sir or Madam,', 'Sehr geehrte Damen und Herren,')),
};

const META: ProjectMeta = {
  cos: ['lkh'],
  tgs: ['funny', 'weird', 'small town'],
  spo: [],
  ind: 'Ein Schirm kommt vor.',
};

/** All documents by their path, with the player as admin. */
export function sampleProject(player: string, now: number, projectId = SAMPLE): Record<string, object> {
  // Without arguments this is the path of the project itself, otherwise that of a document below
  // it.
  const at = (...below: string[]) => projectPlace(projectId, ...below).join('/');
  // The player's id must differ from the fixed ones. With the co-author's id, for example, both
  // credits would have the same path and the later one would replace the earlier. The chat times
  // count back from `now`: one hour for the first message, fifty minutes for the second.
  const documents: Record<string, object> = {
    [at()]: {
      id: projectId,
      n: 'Schirm Nr. 7',
      d: 'Das Fundbüro hat etwas, das dich vermisst.',
      lang: 'DE',
      im: '_cugc_cov4.jpg',
      meta: META,
    },
    [at('admins', player)]: { id: player, n: 'Wren', crt: true },
    [at('collabs', CO_AUTHOR)]: { id: CO_AUTHOR, n: 'June' },
    [at('fellows', FELLOW)]: { id: FELLOW, n: 'Toby' },
    [at('scenes', 'thanks', 'authors', FELLOW)]: { id: FELLOW },
    [at('credits', CO_AUTHOR)]: { id: CO_AUTHOR, n: 'June', cr: 'Idee und Regen' },
    [at('credits', player)]: { id: player, n: 'Wren', cr: 'Text' },
    [at('credits', 'edie')]: { id: 'edie', n: 'Edie', cr: 'Hat den Schirm zuerst verloren' },
    [at('draftings', 'board')]: { t: 'Moodboard: Regen', l: 'boards.example/schirm-7', uid: CO_AUTHOR },
    [at('draftings', 'plan')]: { t: 'Wer gibt was ab?', l: 'https://notes.example/fundbuero', uid: player },
    [at('chat', 'a')]: { t: 'Der Schirm braucht einen Namen.', uid: CO_AUTHOR, at: now - 3_600_000 },
    [at('chat', 'b')]: { t: 'Er heißt doch Nr. 7.', uid: player, at: now - 3_000_000 },
    [authorPlace(player, 'projects', projectId).join('/')]: { id: projectId },
    [authorPlace(player).join('/')]: { n: 'Wren', d: 'Schreibt im Zug.' },
    [publicInfoOf(player).join('/')]: { id: player, n: 'Wren', d: 'Schreibt im Zug.' },
    [publicInfoOf(CO_AUTHOR).join('/')]: { id: CO_AUTHOR, n: 'June', d: 'Streicht am liebsten.' },
    [publicInfoOf(FELLOW).join('/')]: { id: FELLOW, n: 'Toby', d: 'Liest laut vor.' },
  };
  // Contacts and nodes go in as they are, not as copies, so whoever changes one in the result
  // changes it for later calls, too.
  for (const contact of CONTACTS) documents[at('contacts', contact.id)] = contact;
  for (const node of NODES) documents[at('scenes', node.id)] = node;
  for (const [sceneId, items] of Object.entries(ITEMS)) {
    items.forEach((item, place) => {
      // Replaces the null that `write` leaves in `ath`. The authors take turns by place in the
      // sorted list, not along the story: in `call`, 1001 is the player's and 1002 the
      // co-author's, while the replies 1007 and 1010 inside the two ways are both the co-author's.
      documents[at('scenes', sceneId, 'items', item.i)] = { ...item, ath: place % 2 ? CO_AUTHOR : player };
    });
  }
  return documents;
}
