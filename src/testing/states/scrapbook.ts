/** A book that somebody has filled: every kind of item, and every paper. */
import type { State } from './index';

/**
 * Only `kind` is checked by the compiler. A misspelled or forgotten field of an item goes
 * unnoticed, which is why the helpers below build most of them.
 */
type Item = Record<string, unknown> & { kind: string };

/**
 * Takes the bare name of a file and adds folder and ending. Pictures that are not `.jpg` have to
 * be given with their full path, as the stickers are.
 */
const image = (id: string) => `/media/images/${id}.jpg`;
const face = (id: string) => `/media/contacts/${id}.jpg`;

/**
 * Without a caption the item has neither `caption` nor `captionFont`, since spreading `undefined`
 * or an empty string adds nothing. So `photo('kst_boat', 'Unsinkable Two')` is written in `pen`,
 * while `photo('kst_roofs')` names no font at all.
 */
const photo = (id: string, caption?: string, captionFont = 'pen'): Item => ({
  kind: 'photo',
  photo: id,
  src: image(id),
  ...(caption && { caption, captionFont }),
});
/**
 * `from` is the name as it is shown, `id` only picks the picture.
 */
const said = (from: string, id: string, text: string): Item => ({ kind: 'message', text, from, avatar: face(id) });
/**
 * Has no avatar, but `mine`. The name is the same as `usr_name` of the state at the end and has to
 * change with it.
 */
const answered = (text: string): Item => ({ kind: 'message', text, from: 'Robin', mine: true });
const written = (font: string, text: string): Item => ({ kind: 'text', font, text });
/**
 * Takes the id first and the name second, the other way round from `said`. Both are strings, so
 * the compiler does not notice when they are swapped.
 */
const portrait = (id: string, from: string): Item => ({ kind: 'face', src: face(id), from });
/**
 * `src` is a finished path, so callers wrap an id in `image()`. `more` is spread last and can add
 * fields or replace the ones before it.
 */
const story = (src: string, title: string, more = {}): Item => ({ kind: 'story', src, title, ...more });
const sticker = (src: string, title: string): Item => ({ kind: 'badge', src, title });

/**
 * This and some of the items below lie on several pages. That is possible because `book` makes a
 * copy of each with a key of its own and leaves the shared object unchanged.
 */
const song: Item = {
  kind: 'song',
  title: 'Low Water',
  from: 'Hesper Quill',
  album: 'Low Water',
  src: image('kst_low_larkmoor'),
  albumId: 'kst_low_water',
  track: 1,
};
const link: Item = {
  kind: 'link',
  text: "Shop's closed. The robot is in charge.",
  from: 'Ilka',
  avatar: face('ilka'),
  url: 'https://www.larkmoorhills.example/repairs-and-clocks/',
};
const post: Item = {
  kind: 'post',
  text: 'Fog again. I have lit the lamp anyway.',
  from: 'Hesper Quill',
  avatar: face('hesper'),
  src: image('kst_lamp_lit'),
  date: '3 November',
  react: { h: 24, t: 3, c: 0, s: 1, g: ['h'] },
};
/**
 * Unlike `post`, this one has neither a picture nor a date.
 */
const plainPost: Item = {
  kind: 'post',
  text: 'Who rings a bell under water?',
  from: 'Sergeant Brandt',
  avatar: face('brandt'),
  react: { h: 0, t: 7, c: 0, s: 112, g: ['s'] },
};
const person: Item = { kind: 'person', person: 'tobin', text: 'counts everything. even the soups' };
/**
 * Goes through `more` to carry an author line and `tf`, which the other stories in this book lack.
 */
const community = story(image('kst_wheel'), 'The Third Lock Keeper', { from: 'by Wren & the Tuesday Club', tf: 'rye' });

/**
 * The order of the first three strings matters, as the compiler cannot tell them apart. The last
 * page has an empty title and 24 items, which take turns by `n % 4`: the first is a photo, the
 * second the note "No. 2", the third a portrait, the fourth the answer "4", and the fifth a photo
 * again.
 */
const PAGES: readonly [title: string, titleStyle: string, paper: string, items: Item[]][] = [
  [
    'The wrong number',
    'marker',
    'cream',
    [
      photo('kst_boat', 'Unsinkable Two'),
      said('Tobin', 'tobin', 'the whole point of this number is that it never answers'),
      answered('Sorry, who is this?'),
      sticker('/media/images/icon_homescreen_achievements_v3.png', 'First answer'),
      written('pen', '334 nights.\nI only read one of them.'),
      portrait('tobin', 'Tobin'),
    ],
  ],
  [
    'Heard & seen in town',
    'poster',
    'kraft',
    [song, post, written('tape', 'keep this!'), story(image('icon_homescreen_lkh_v12'), 'Kestrine')],
  ],
  [
    'Repairs and clocks',
    'type',
    'graph',
    [
      link,
      photo('kst_drawer', 'Some of them still ring', 'type'),
      written('type', 'RECEIPT No. 12\nOne alarm clock.\nIt rings for somebody else.'),
      portrait('ilka', 'Ilka'),
    ],
  ],
  [
    'Things they said',
    'pen',
    'lined',
    [
      said('Ilka', 'ilka', "Advice is free until it's good."),
      answered('Then I owe you a lot.'),
      said('Corvin Thale', 'corvin', 'Shall we say yes?'),
      written('script', 'Four minutes, not three.\nI change the tea every day.'),
      written('sticky', 'ask Hesper about the kettle'),
    ],
  ],
  [
    'for Mara',
    'ink',
    'blush',
    [
      photo('kst_logbook', '343 nights, one pencil', 'script'),
      portrait('mara', 'Mara'),
      person,
      written('pen', 'Trying is 40 per cent.'),
    ],
  ],
  [
    'Low water',
    'boldserif',
    'pitch',
    [
      photo('kst_low_water'),
      said('Hesper Quill', 'hesper', 'Please stay where you are.'),
      written('marker', 'she did not stay'),
      song,
    ],
  ],
  [
    'Ash Wednesday',
    'masking',
    'soot',
    [photo('kst_kettle', 'Four minutes', 'marker'), plainPost, written('sticky', 'not three!')],
  ],
  [
    'Album of 1962',
    'italic',
    'album',
    [
      photo('kst_low_larkmoor', 'Home, when it was still dry'),
      photo('kst_dog', 'Police dog, retired', 'type'),
      photo('kst_roofs'),
      written('script', 'Everyone on the steps, nobody looking at the camera.'),
    ],
  ],
  [
    'Tuesday, 22:41',
    'oldprint',
    'midnight',
    [
      said('Tobin', 'tobin', 'goodnight mara'),
      answered('Goodnight.'),
      photo('kst_telescope', 'Better than television'),
      portrait('hesper', 'Hesper Quill'),
      written('marker', 'who is awake?'),
    ],
  ],
  [
    'Murmurwell',
    'western',
    'bookcloth',
    [
      photo('shb_office', 'Room with a well'),
      said('The Well', 'thewell', 'You may ask one thing. You have asked it.'),
      community,
      written('type', 'The festival is closed until the well is in a better mood.'),
    ],
  ],
  [
    'Boat shed',
    'stamp',
    'cedar',
    [photo('kst_wheel'), link, story(image('icon_homescreen_ha1'), 'Hall'), written('pen', 'smells of tar and apples')],
  ],
  [
    'Lake Kestrine',
    'label',
    'lake',
    [
      photo('kst_gauge', 'Never updated. Never wrong'),
      song,
      written('sticky', 'Depth at the bell: 41 m'),
      said('Sergeant Brandt', 'brandt', 'I always say that it sticks. It does not stick.'),
    ],
  ],
  [
    'Homework',
    'pen',
    'slate',
    [written('marker', 'page 412 in the atlas is Belgium'), photo('kst_letter'), person, answered('I checked. It is.')],
  ],
  [
    'Odds & ends that would not go anywhere',
    'marker',
    'chipboard',
    [
      post,
      sticker('/media/images/icon_homescreen_photos_v3.png', 'Photos'),
      written('tape', 'do not throw away'),
      portrait('corvin', 'Corvin Thale'),
    ],
  ],
  [
    'The guest book',
    'italic',
    'oxblood',
    [
      photo('hu1_guestbook', 'Room 12 signs twice', 'script'),
      said('Mrs Aldous', 'aldous', 'Breakfast is at seven. It has always been at seven.'),
      written('script', 'With thanks for the quiet, and for the key that fits nothing.'),
    ],
  ],
  [
    'Pellingham',
    'oldprint',
    'plum',
    [
      photo('hu1_corridor'),
      plainPost,
      portrait('room12', 'Room 12'),
      written('pen', 'The ferns are real on Thursdays.'),
    ],
  ],
  [
    '',
    'marker',
    'flannel',
    Array.from(
      { length: 24 },
      (_, n) =>
        [photo('kst_lanterns'), written('sticky', `No. ${n + 1}`), portrait('bram', 'Bram'), answered(`${n + 1}`)][
          n % 4
        ],
    ),
  ],
];

/**
 * `marker` and `cream` are left out instead of written down, so the first page has neither
 * `titleStyle` nor `paper`, while an empty title stays in. Keys come from the positions: the third
 * item of the first page is `page0item02`. Two digits keep up to a hundred items of a page in
 * order when sorted as text; the page number is not padded. Moving a page or an item therefore
 * changes its key.
 */
const book = PAGES.map(([title, titleStyle, paper, items], page) => ({
  key: `page${page}`,
  title,
  ...(titleStyle !== 'marker' && { titleStyle }),
  ...(paper !== 'cream' && { paper }),
  entries: items.map((item, n) => ({ ...item, key: `page${page}item${String(n).padStart(2, '0')}` })),
}));

/**
 * The whole book is a single story variable, as percent-encoded JSON. `encodeURIComponent` leaves
 * apostrophes alone, so they are replaced afterwards: "Shop's" becomes `Shop%27s`, and
 * `decodeURIComponent` brings both kinds back. The replacement has to come after the encoding, or
 * its percent sign would be encoded again.
 */
export const scrapbook = {
  scrapbook: {
    variables: {
      usr_name: 'Robin',
      scrapbook: encodeURIComponent(JSON.stringify({ v: 1, pages: book })).replaceAll("'", '%27'),
    },
  },
} satisfies Record<string, State>;
