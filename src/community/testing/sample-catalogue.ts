/** A catalogue with something on each of its shelves, as only players and makers together can fill it. */
import type { Scene } from '../../engine/story-format.ts';
import {
  authorPlace,
  cataloguePlace,
  collectionPlace,
  echoPlace,
  episodePlace,
  projectPlace,
} from '../../studio/places.ts';
import type { CatalogueEntry } from '../../studio/records.ts';
import type { CatalogueComment } from '../comments/catalogue-comments.ts';

const DAY_MS = 86_400_000;

/** Has all awards, comments and credits, and the player works on it. */
const OWN = 'umbrella7';

/**
 * Has to stay at ten titles as long as the numbering of the repeats divides by 10.
 */
const TITLES = [
  'Der letzte Bus fährt zweimal',
  'Nebel',
  'Was die Gans weiß',
  'The Kettle Remembers Everything You Said',
  'Donaudampfschifffahrtsgesellschaft',
  'Zwei Stühle',
  'Mitternachtsgemüse',
  'Ich bin dein Nachbar von unten',
  'Ohne Ton',
  'Der Mann, der seinen Schatten verlieh und ihn mit Zinsen zurückbekam',
];

/**
 * One document under its path, ready to be merged with others. What is given as more is spread
 * last and replaces the defaults, as the echo does with ty and prj.
 */
const entry = (id: string, t: string, crat: number, more: Partial<CatalogueEntry> = {}) => ({
  [cataloguePlace(id).join('/')]: {
    t,
    d: 'Niemand hat sie abgeholt.',
    ty: 'ep',
    prj: id,
    l: true,
    priv: false,
    v: 1,
    msgc: 800,
    crat,
    ...more,
  },
});

/**
 * The smallest scene that can be played through: one message, tied to its scene by scn, after
 * which both message and scene lead to "end".
 */
const scene = (i: string, t: string): Scene => ({
  info: { i, t, stb: 'echo', s: true, l: true, lang: '---', n: [{ conds: [], n: 'end' }], sc: { i: 'pym', n: 'Pym' } },
  messages: [{ i: 'm1', scn: i, s: true, in: true, t, c: { i: 'pym', n: 'Pym' }, p: 0, n: [{ conds: [], n: 'end' }] }],
});

/**
 * The author's id is the last segment of the path, so a person has one comment on a story. A
 * second call with the same uid would replace the first when the records are merged.
 */
const said = (id: string, uid: string, n: string, m: string, at: number): Record<string, CatalogueComment> => ({
  [cataloguePlace(id, 'comments', uid).join('/')]: { uid, n, m, at },
});

/**
 * Gives a flat record from path to document. Times are counted back from now, so the sample keeps
 * its order and its ages whenever it is made.
 */
export function sampleCatalogue(player: string, now: number): Record<string, object> {
  // Four rounds of the ten titles make forty entries, each a day older than the one before. The
  // first round keeps its titles bare; from then on the round is added, so entry 12 is "Was die
  // Gans weiß 2" and entry 39 ends in 4.
  const many = TITLES.concat(TITLES, TITLES, TITLES).map((title, nr) => {
    // Entries 0, 4, 8 and so on go without a cover. The others take the rest of 16 as their
    // number, so entry 18 has "_cugc_cov2.jpg".
    const im = nr % 4 ? `_cugc_cov${nr % 16}.jpg` : '';
    return entry(`shelf${nr}`, nr < TITLES.length ? title : `${title} ${1 + Math.floor(nr / 10)}`, now - nr * DAY_MS, {
      im,
    });
  });
  // The author's side of the same story whose catalogue entry is added below; title, cover and
  // msgc are repeated there and should be changed together. Its v is the text "1", which is also
  // the segment of the path under which the scene of this version is filed.
  const episode = {
    i: OWN,
    n: 'Schirm Nr. 7',
    im: '_cugc_cov4.jpg',
    l: true,
    epi: true,
    v: '1',
    lang: 'DE',
    msgc: 43,
    d: 'Das Fundbüro hat etwas, das dich vermisst.\n\nEs ist schwarz, leicht beleidigt und wartet seit Dienstag.',
    athrs: [{ id: player, n: 'Wren' }],
    meta: {
      cos: ['lkh'],
      tgs: ['funny', 'weird', 'small town'],
      ind: 'Ein Schirm kommt vor.',
      spo: [
        { i: 'hu1', t: 'Pellingham', ty: 'ep' },
        { i: 'kst_lantern_night', t: 'Laternennacht', ty: 'set' },
      ],
    },
  };
  // Gives pairs such as "bdg_edt" with true, which become fields of the player's own entry.
  const badges = ['edt', 'can', 'fav', 'pop', 'fin', 'ptu', 'cmt'].map(badge => [`bdg_${badge}`, true]);
  // Merged from left to right, so of two documents with the same path the later one would stay.
  // Some things need several documents that agree: the withdrawn "attic2" is listed under its
  // author, and has l false both as episode and in the catalogue; the echo has a scene under the
  // story and an entry of its own whose prj points back to it. "secret" differs from "attic2" in
  // being live but private.
  return Object.assign(
    {},
    ...many,
    entry(OWN, 'Schirm Nr. 7', now, { im: '_cugc_cov4.jpg', msgc: 43, ...Object.fromEntries(badges) }),
    {
      [episodePlace(OWN).join('/')]: episode,
      [episodePlace(OWN, 'versions', '1', 'scenes', `${OWN}_call`).join('/')]: {
        ...scene(`${OWN}_call`, 'Guten Morgen. Ihr Schirm wurde abgegeben.'),
      },
      [projectPlace(OWN, 'credits', player).join('/')]: { id: player, n: 'Wren', cr: 'AutorIn' },
      [projectPlace(OWN, 'credits', 'junewren').join('/')]: { id: 'junewren', n: 'June', cr: 'Lektorat, Schirmpflege' },
      [projectPlace(OWN, 'challenges', 'rain').join('/')]: { id: 'rain' },
      [authorPlace(player, 'projects', 'attic2').join('/')]: { id: 'attic2' },
      // Withdrawn: only its authors still see it.
      [episodePlace('attic2').join('/')]: { i: 'attic2', n: 'Auf dem Dachboden', epi: true, l: false, v: '1' },
      [echoPlace(OWN, `${OWN}_hum`).join('/')]: scene(`${OWN}_hum`, 'Der Umschlag summt'),
      'cugc/challenges/challenges/rain': {
        t: 'Regen',
        s: 'Eine Geschichte, in der niemand trocken bleibt',
        ic: 'cloud-rain',
        o: 2,
      },
      'cugc/challenges/challenges/phone': { t: 'Falsch verbunden', s: 'Nur zwei Stimmen', ic: 'phone', o: 3 },
      [collectionPlace('lost').join('/')]: { n: 'Liegen geblieben', im: '_cugc_cov3.jpg', pub: true },
      [collectionPlace('night').join('/')]: { n: 'Nachtschicht', pub: true },
    },
    entry('pick1', 'Der letzte Zug ist ein Mensch', now - 40 * DAY_MS, {
      ftd: true,
      o: 9,
      im: '_cugc_cov7.jpg',
      msgc: 3_400,
      ftc: 'Wir haben es in einer Nacht gelesen und am Morgen den Bahnhof gegrüßt.',
    }),
    entry('pick2', 'Brot', now - 30 * DAY_MS, { ftd: true, o: 5, im: '_cugc_cov12.jpg' }),
    entry('attic2', 'Auf dem Dachboden', now - DAY_MS, { l: false }),
    entry('secret', 'Geheimnis unter der Treppe', now - DAY_MS, { priv: true }),
    entry(`${OWN}_hum`, 'Der Umschlag summt', now - 2 * DAY_MS, { ty: 'ech', prj: OWN, msgc: 1 }),
    said(OWN, 'mara', 'Mara K.', 'Ich habe danach meinen Schirm um Entschuldigung gebeten.', now - 5 * DAY_MS),
    said(OWN, 'otis', 'Otis', 'Wer ist Nummer 8?', now - 2 * DAY_MS),
    said(
      OWN,
      'edie',
      'Anonym',
      'Meine Großmutter hat dreißig Jahre im Fundbüro gearbeitet. Sie sagt, es stimmt alles, bis auf die Öffnungszeiten.',
      now - DAY_MS,
    ),
    said(OWN, 'toby', 'Toby', 'ok aber das Summen', now - 3_600_000),
  );
}
