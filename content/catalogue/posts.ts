/**
 * What the town talks about. A post appears at its time and, if it has a `progress`, once the player has read so far in
 * Kestrine. Posts under `released` wait for a story that sets `trgpost_<id>`.
 */
import { categoryKey, type PostDocument, type PostWeather, type SocialsCategory } from '../../src/socials/posts.ts';
import type { Catalogue } from './index.ts';
import { text, type Language, type Text } from './text.ts';

interface Author {
  readonly name: Text;
  readonly portrait: string;
}

const AUTHORS = {
  town: { name: text('Larkmoor Hills'), portrait: 'bellwether' },
  radio: { name: text('LKHR 94.4'), portrait: 'av_70s_podcast' },
  signal: { name: text('Second Signal'), portrait: 'ilka' },
  tobin: { name: text('Tobin'), portrait: 'tobin' },
  hesper: { name: text('Hesper Quill'), portrait: 'hesper' },
} satisfies Record<string, Author>;

interface Thread {
  readonly id: string;
  readonly name: Text;
}

interface Post {
  readonly id: string;
  /** UTC: "2025-10-03T18:20". Its weekday stands in the date line. */
  readonly at: string;
  readonly place: Text;
  readonly by: keyof typeof AUTHORS;
  readonly category: SocialsCategory;
  readonly text: Text;
  readonly progress?: number;
  readonly pictures?: readonly string[];
  readonly film?: string;
  readonly sound?: string;
  readonly wave?: string;
  readonly weather?: PostWeather;
  readonly question?: Text;
  readonly options?: readonly Text[];
  /** Who answered, and what was said. */
  readonly comments?: readonly (readonly [name: string, text: Text])[];
  readonly response?: Text;
  readonly responders?: readonly string[];
  readonly call?: Text;
  /** Where it leads: a part of the game and what is meant there, or an address. */
  readonly leads?: Pick<PostDocument, 'deep' | 'did' | 'lnk'>;
  readonly thread?: Thread;
}

const POSTS: Readonly<Record<string, readonly Post[]>> = {
  posts: [
    {
      id: 'welcome',
      at: '2025-09-27T08:00',
      place: text('Town Hall', 'Rathaus'),
      by: 'town',
      category: 'meta',
      text: text(
        'Welcome to Moorwren, the network that knows everyone in town. All 611 of you. Yes, you too, above the bakery.',
        'Willkommen bei Moorwren, dem Netzwerk, das hier alle kennt. Alle 611. Ja, auch dich über der Bäckerei.',
      ),
      pictures: ['kst_pier_morning'],
      response: text('waved back', 'haben zurückgewinkt'),
      responders: ['tobin', 'hesper'],
      comments: [['Tobin', text('i counted 612', 'ich hab 612 gezählt')]],
      call: text('Make yourself at home', 'Mach es dir gemütlich'),
      leads: { deep: 'themes' },
    },
    {
      id: 'lampfilm',
      at: '2025-09-28T20:10',
      place: text('Attic', 'Dachboden'),
      by: 'tobin',
      category: 'residents',
      text: text('does anyone else see this. asking for a lake', 'sieht das sonst noch wer. ich frag für einen see'),
      film: 'kst_blink',
    },
    {
      id: 'sirentest',
      at: '2025-09-30T10:00',
      place: text('Everywhere', 'Überall'),
      by: 'radio',
      category: 'news',
      text: text(
        'Today at noon the town tests its siren. Last year it was shy. This is how it sounds when it is not.',
        'Heute Mittag wird die Sirene geprüft. Letztes Jahr war sie schüchtern. So klingt sie, wenn sie es nicht ist.',
      ),
      pictures: ['kst_telescope'],
      sound: 'kst_bellwether',
    },
    {
      id: 'robot',
      at: '2025-10-01T09:30',
      place: text('Ferry Lane', 'Fährgasse'),
      by: 'signal',
      category: 'business',
      text: text(
        'The robot in the window needs a name. It does not work. That is not a reason to be rude.',
        'Der Roboter im Schaufenster braucht einen Namen. Er funktioniert nicht. Das ist kein Grund, unhöflich zu sein.',
      ),
      question: text('What is he called?', 'Wie heißt er?'),
      options: [text('Gerald'), text('Receipt', 'Quittung'), text('Not For Sale', 'Unverkäuflich'), text('He', 'Er')],
    },
    {
      id: 'forecast',
      at: '2025-10-02T06:00',
      place: text('Weather mast', 'Wettermast'),
      by: 'town',
      category: 'news',
      text: text(
        'The week in fog. Visibility: enough to see the fog.',
        'Die Woche im Nebel. Sichtweite: reicht, um den Nebel zu sehen.',
      ),
      weather: {
        from: '2025-10-02',
        days: [
          { c: 'fog', p: 10, lo: 41, hi: 52 },
          { c: 'drizzle', p: 60, lo: 43, hi: 50 },
          { c: 'partly', p: 20, lo: 39, hi: 56 },
          { c: 'clear', p: 0, lo: 36, hi: 58 },
          { c: 'rain', p: 80, lo: 44, hi: 51 },
        ],
      },
    },
  ],
};

/** Their time is that of their release. */
const RELEASED: readonly Omit<Post, 'at' | 'place' | 'progress'>[] = [];

export const releasedPosts: readonly string[] = RELEASED.map(({ id }) => id);

export const writePosts: Catalogue = language => ({
  ...Object.fromEntries(
    Object.entries(POSTS).flatMap(([world, posts]) =>
      posts.map(post => [`socials/${world}/${language}/${post.id}`, write(post, language)]),
    ),
  ),
  ...Object.fromEntries(
    RELEASED.map(post => [
      `socials/triggered/${language}/${post.id}`,
      write({ ...post, at: '1961-10-05T00:00', place: text('') }, language),
    ]),
  ),
});

function write(post: Post, language: Language): PostDocument {
  const at = Date.parse(`${post.at}Z`);
  const { name, portrait }: Author = AUTHORS[post.by];
  const weekday = new Intl.DateTimeFormat(language, { weekday: 'long', timeZone: 'UTC' }).format(at);
  return {
    act: true,
    at,
    ...(post.progress && { prog: post.progress }),
    n: name[language],
    pic: `${portrait}.jpg`,
    date: `${weekday} · ${post.place[language]}`,
    t: post.text[language],
    ...(post.pictures && { imgs: post.pictures.map(picture => `${picture}.jpg`) }),
    ...(post.film && { vid: post.film }),
    ...(post.sound && { aud: post.sound }),
    ...(post.wave && { audw: post.wave }),
    ...(post.weather && { wx: post.weather }),
    ...(post.question &&
      post.options && { poll: { q: post.question[language], o: post.options.map(option => option[language]) } }),
    ...(post.comments && { coms: post.comments.map(([n, words]) => ({ n, t: words[language] })) }),
    ...(post.response && { resp: post.response[language] }),
    ...(post.responders && { respics: post.responders.map(one => `${one}.jpg`) }),
    ...(post.call && { cta: post.call[language] }),
    ...post.leads,
    ...(post.thread && { thr: post.thread.id, thrn: post.thread.name[language] }),
    cat: post.category,
    cata: categoryKey(post.category, at),
  };
}
