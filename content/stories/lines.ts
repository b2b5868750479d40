/** What a line or an option can say, show, play, set and do. */
import { isTold, MEDIA_KINDS, type MediaKind } from '../../src/engine/message-kinds.ts';
import { FEATURES } from '../../src/shell/features.ts';
import { inLanguage, type AnyLanguage } from '../catalogue/text.ts';
import { communityCast } from '../catalogue/community.ts';
import { wallpaper } from '../catalogue/looks.ts';
import { PARTNER, people } from '../catalogue/people.ts';
import { releasedPosts } from '../catalogue/posts.ts';
import { readGame } from './games.ts';
import { ScriptError, readTests, readText, type Line, type Option, type Place, type Property } from './script.ts';

/** A stored message or option, under the short keys that the engine reads. */
export type Message = Record<string, unknown>;

const FORMS = ['t_f', 't_m', 't_t'];
const PARTNERS_FORMS = ['t_pf', 't_pm'];

type IdOf = (at: Place, label: string) => string;

interface Use {
  readonly message: Message;
  readonly at: Place;
  readonly language: AnyLanguage;
  /** What follows the property's name. */
  readonly value: string;
  /** The value as a text, in the language that is written. */
  readonly text: () => string;
  /** The first word of the value, and the text after it. */
  readonly id: string;
  readonly textAfterId: () => string;
  readonly idOf: IdOf;
  /** The choice that an option belongs to. */
  readonly choice: string | undefined;
}

/** Writes the speaker, the text and every property of a line or an option into its message. */
export function writeProperties(
  message: Message,
  from: Line | Option,
  language: AnyLanguage,
  idOf: IdOf,
  choice?: string,
): void {
  const speaker = 'speaker' in from ? from.speaker : 'me';
  Object.assign(message, writeSpeaker(from.at, speaker, language, choice !== undefined));
  message.t = readText(from.at, from.text)[language];
  if (choice === undefined) message.p = 0;
  for (const property of from.properties) {
    const write = PROPERTIES[property.name];
    if (!write) throw new ScriptError(property.at, `there is no property ".${property.name}"`);
    write(useOf(property, message, language, idOf, choice));
  }
  // A form may be needed in one language only.
  for (const key of [...FORMS, ...PARTNERS_FORMS]) if (!message[key]) delete message[key];
  const forms = FORMS.filter(key => message[key]);
  if (forms.length) message.gend = message.t_t ? 3 : 2;
  if (['t', ...forms].some(key => String(message[key]).includes('[username]'))) message.usn = true;
  if (String(message.t).includes('[tickets]')) message.plh = true;
  refuseUnseen(message, from.at, choice === undefined);
}

/** What the chat would not show is better said here than missed on the phone. */
function refuseUnseen(message: Message, at: Place, line: boolean): void {
  if (message.g && !message.img) throw new ScriptError(at, 'only a picture can have a glossary');
  if (line && message.conds) throw new ScriptError(at, 'only an option can have ".if"; write "if …" above the line');
  const media = (Object.keys(MEDIA_KINDS) as MediaKind[]).filter(kind => kind !== 'card' && MEDIA_KINDS[kind](message));
  if (isTold(message) && media.length) {
    throw new ScriptError(at, 'somebody must send this: a line that nobody says holds only text');
  }
  if (line && !message.in && media.some(kind => kind !== 'song' && kind !== 'clip')) {
    throw new ScriptError(at, "the player's own lines can only hold text, a song or a clip");
  }
}

export function isContact(speaker: string): boolean {
  return speaker in people || speaker in communityCast;
}

export function contact(at: Place, id: string, language: AnyLanguage): Message {
  if (!isContact(id)) throw new ScriptError(at, `nobody is called "${id}" (see catalogue/people.ts)`);
  if (!people[id]) return { i: id, n: inLanguage(communityCast[id].name, language), im: communityCast[id].portrait };
  return { i: id, n: people[id][language], im: id === PARTNER ? '[partnerpic]' : `${id}.jpg` };
}

function writeSpeaker(at: Place, speaker: string, language: AnyLanguage, option: boolean): Message {
  if (option) return { c: contact(at, 'user', language) };
  if (speaker === 'me') return { in: false, c: contact(at, 'user', language) };
  if (speaker in VOICES) return { in: true, ...VOICES[speaker] };
  return { in: true, c: contact(at, speaker, language) };
}

/** Lines that nobody says. */
const VOICES: Record<string, Message> = {
  narrator: { nar: true },
  system: { sys: true },
  time: { tmp: true },
  gameover: { gmo: true },
  card: {},
  log: { c: { i: 'mmorpg', n: 'Log', im: 'bellwether.jpg' } },
};

/** The properties that make a line hold it. The line's own text describes it or stands beside it. */
export const MEDIA_PROPERTIES = {
  picture: ['image'],
  film: ['film'],
  voice: ['voice'],
  clip: ['clip'],
  song: ['song'],
  link: ['link', 'route'],
  card: ['card'],
} satisfies Record<MediaKind, readonly string[]>;

const PROPERTIES: Record<string, (use: Use) => void> = {
  pause: ({ message, at, value }) => (message.p = readPause(at, value)),
  set: ({ message, at, value }) => add(message, 'vars', readAssignment(at, value)),
  wallpaper: ({ message, at, id, value }) => {
    const [, name] = value.split(' ');
    const val = wallpaper(name);
    if (!val) throw new ScriptError(at, `no theme pack has the wallpaper "${name}"`);
    // A key of its own: what the player has chosen stays.
    add(message, 'vars', { key: `wallpaper_${id}`, val });
  },
  /** From then on the town talks about it. */
  post: ({ message, at, value }) => {
    if (!releasedPosts.includes(value)) throw new ScriptError(at, `nobody has written the post "${value}"`);
    add(message, 'vars', { key: FEATURES.triggeredPostPrefix + value, val: 'true' });
  },

  // How it looks.
  important: ({ message }) => (message.imp = true),
  chronicle: ({ message }) => (message.cro = true),
  written: ({ message }) => (message.stt = 'text'),
  profile: ({ message }) => (message.inf = true),
  note: ({ message, text }) => (message.stg = text()),
  status: ({ message, text }) => (message.sta = text()),
  forwarded: ({ message, at, id, language }) => Object.assign(message, { frw: true, frwc: contact(at, id, language) }),
  glossary: ({ message, text, at }) => {
    const [k, t] = text().split(' = ');
    if (!t) throw new ScriptError(at, 'write "term = explanation", in both languages');
    add(message, 'g', { k, t });
  },

  // Who is spoken to.
  female: ({ message, text }) => (message.t_f = text()),
  male: ({ message, text }) => (message.t_m = text()),
  third: ({ message, text }) => (message.t_t = text()),
  // Who is spoken of: the partner.
  she: ({ message, text }) => (message.t_pf = text()),
  he: ({ message, text }) => (message.t_pm = text()),

  // Pictures, films and sounds.
  image: ({ message, id, value }) =>
    Object.assign(message, { img: true, imgId: id, imgDsp: value.split(' ')[1] ?? id }),
  film: ({ message, id }) => Object.assign(message, { vid: true, vidId: id }),
  voice: ({ message, id, textAfterId }) =>
    Object.assign(message, { aud: true, audId: id, audH: textAfterId(), audT: message.t }),
  clip: ({ message, id, textAfterId }) => snippet(message, id, textAfterId(), { clip: true }),
  song: ({ message, id, textAfterId }) => snippet(message, id, textAfterId(), { song: true }),
  channel: ({ message, id }) => (message.songCh = id),
  album: ({ message, id }) => (message.albId = id),

  // Ways out of the chat.
  link: ({ message }) => (message.lnk = true),
  route: ({ message, id }) => Object.assign(message, { lnk: true, rol: true, rou: id }),
  card: ({ message, value }) => {
    const [t, i = ''] = value.split(' ');
    Object.assign(message, { crd: true, cdi: { t, i, m: message.t } });
  },
  heading: use => onCard(use, { h: use.text() }),
  button: use => onCard(use, { s: use.text() }),
  disclaimer: use => onCard(use, { dis: use.text() }),
  cover: use => onCard(use, { co: use.id }),
  // A logo of words can have a German twin.
  logo: use => onCard(use, { lo: use.value.includes('|') ? use.text() : use.id }),
  picture: use => onCard(use, { im: use.id }),
  opens: use => onCard(use, { li: use.id }),
  advert: use => onCard(use, { ad: true, adt: use.id }),

  // Effects.
  flicker: ({ message }) => Object.assign(message, { eff: true, e_fl: true }),
  dark: ({ message }) => Object.assign(message, { eff: true, e_ff: true }),
  fade: ({ message }) => Object.assign(message, { eff: true, e_sf: true }),
  vibrate: ({ message }) => Object.assign(message, { eff: true, e_vb: true }),
  sound: ({ message }) => Object.assign(message, { eff: true, e_sn: true }),
  rewrite: ({ message, at, id, idOf, textAfterId }) =>
    Object.assign(message, { eff: true, e_mm: true, e_mm_i: idOf(at, id), e_mm_t: textAfterId() }),
  hide: ({ message, at, id, idOf }) => Object.assign(message, { eff: true, e_hm: true, e_hm_i: idOf(at, id) }),
  hidescene: ({ message, id }) =>
    Object.assign(message, { eff: true, e_hs: true, e_hs_stb: id.split('_')[0], e_hs_i: id }),
  vanish: ({ message }) => (message.e_va = true),

  /** One each; the wait before the line lasts until all are won. */
  game: ({ message, at, value }) => {
    const id = `${message.i}${(message.mngLev as unknown[] | undefined)?.length ?? ''}`;
    add(message, 'mngLev', readGame(at, value, message.scn as string, id));
    Object.assign(message, { mng: true, mngId: `${message.scn}_${message.i}` });
  },

  // Only on options.
  as: ({ message, at, id, language }) => (message.c = contact(at, id, language)),
  if: ({ message, at, value }) => add(message, 'conds', ...readTests(at, value)),
  becomes: ({ message, text, choice }) => add(message, 'mods', { i: choice, t: text(), h: false }),

  ending: ({ message, id }) => {
    message.enn = id;
    // By this the game remembers it.
    add(message, 'vars', { key: 'ending', val: id });
  },
  early: ({ message }) => (message.pres = true),
  raw: ({ message, at, id, value }) => {
    try {
      message[id] = JSON.parse(value.slice(id.length));
    } catch {
      throw new ScriptError(at, 'write ".raw key value", the value as JSON');
    }
  },
};

function useOf({ at, value }: Property, message: Message, language: AnyLanguage, idOf: IdOf, choice?: string): Use {
  const id = value.split(' ')[0];
  const text = () => readText(at, value)[language];
  const textAfterId = () => readText(at, value.slice(id.length))[language];
  return { message, at, language, value, text, id, textAfterId, idOf, choice };
}

function add(message: Message, key: string, ...entries: unknown[]): void {
  message[key] = [...((message[key] as unknown[] | undefined) ?? []), ...entries];
}

function snippet(message: Message, id: string, heading: string, kind: Message): void {
  Object.assign(message, { snip: true, snipId: id, snipH: heading, snipT: message.t, ...kind });
}

function onCard({ message, at }: Use, fields: Message): void {
  if (!message.cdi) throw new ScriptError(at, 'the ".card" must stand above this');
  Object.assign(message.cdi, fields);
}

/** Minutes, from "1h30m", "2m" or "10s". */
function readPause(at: Place, value: string): number {
  const match = /^(?=.)(?:(\d+)h)?(?:(\d+)m)?(?:(\d+)s)?$/.exec(value);
  if (!match) throw new ScriptError(at, `"${value}" is no pause; write 1h30m, 2m or 10s`);
  const [hours, minutes, seconds] = match.slice(1).map(part => Number(part ?? 0));
  return Math.round((hours * 60 + minutes + seconds / 60) * 10_000) / 10_000;
}

function readAssignment(at: Place, value: string): Message {
  const [key, ...rest] = value.split(' ');
  const val = rest.join(' ') || 'true';
  // The variables read a plus or minus anywhere in a value as counting up or down.
  if (/[+-]/.test(val) && !/^[+-]\d+$/.test(val)) {
    throw new ScriptError(at, `"${val}" would be read as a sum`);
  }
  return { key, val };
}
