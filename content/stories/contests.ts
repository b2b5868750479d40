/**
 * Writing contests, each made of one scene: its early lines are what all entries begin with, and the whole of it is the
 * entry of our own, which the backend submits (`backend/functions/own-entries.ts`).
 */
import type {
  ContestInfoBlock,
  ContestListing,
  ContestPreset,
  ContestPresetItems,
  ContestSubmission,
} from '../../src/contests/records.ts';
import type { StoredBeat } from '../../src/engine/beats.ts';
import { TRACKS } from '../../src/studio/pages/overview/offered.ts';
import type { StudioContact } from '../../src/studio/records.ts';
import { contests } from '../catalogue/contests.ts';
import { LANGUAGES, type AnyLanguage, type Language } from '../catalogue/text.ts';
import type { Documents } from '../compile.ts';
import { translations } from '../translations/read.ts';
import type { Scene } from './beats.ts';
import { contact, type Message } from './lines.ts';
import { ScriptError, type Property, type SceneScript } from './script.ts';
import { toStudioLines } from './studio-lines.ts';

/**
 * Stands as the author on the entry and in its scenes; the spec expects the same words.
 */
const OWN_NAME = 'Larkmoor Hills';
/** Between two chats. */
const HALF_A_STEP = 50;

export function writeContest(
  id: string,
  [scene, ...more]: readonly SceneScript[],
  write: (scene: SceneScript, language: Language) => Scene,
): Documents {
  // The first word becomes the project and names our own entry, the second the scene within it:
  // `coat_night` is entered under `coat`.
  const [project, name] = scene.id.split('_');
  if (more.length || !name) throw new ScriptError(scene.at, 'a contest has one scene, called by two words with a "_"');
  const { world, title, teaser, cover, brief, gallery, ownCover, written } = contests[id];
  const preset = `cugc/presets/presets/${id}`;
  const echo = `cugc/echoes/echoes/${project}/echoes/${scene.id}`;
  // Each language is written once and used for the preset, the entry and the echo alike, so that
  // the early lines agree in all of them.
  const scenes = { EN: write(scene, 'EN'), DE: write(scene, 'DE') };
  const inEach = (key: 't' | 'd') => ({ EN: scenes.EN.info[key] as string, DE: scenes.DE.info[key] as string });
  // Needs at least one early line in the scene; without one there is no last line to take.
  const lastLine = (language: Language) => beginningOf(scenes[language]).at(-1)!.t as string;

  const music = scenes.EN.info.mu as string;
  const track = TRACKS.tracks.flatMap(({ t }) => t).find(({ i }) => i === music);
  // A known id alone would not do: the track's title is copied into the preset, so a track without
  // one is refused like an unknown one.
  if (!track?.t) throw new ScriptError(scene.at, 'its music must be one of the tracks that the studio offers');
  const opener = toStudio(scenes.EN.info.sc as Message);
  const player: StudioContact = { ...toStudio(contact(scene.at, 'user', 'EN')), driv: true };
  const shared: Omit<ContestPreset, 'id'> = {
    t: title.EN, tloc: title, cov: cover,
    cnts: [opener, player], sc: opener, mu: { i: music, t: track.t },
    mim: opener.im, mcn: opener.n, msg: lastLine('EN'), mloc: { EN: lastLine('EN'), DE: lastLine('DE') },
    gal: gallery.map(picture => ({ src: `${picture}.jpg` })),
  };
  // Both times come from the date in the catalogue and not from the clock, so compiling again
  // gives the same entry.
  const entry: Omit<ContestSubmission, 'id' | 'athrs'> = {
    pre: id, prj: project, scn: name, cat: Date.parse(written), pat: Date.parse(written), athrn: OWN_NAME,
    t: inEach('t').EN, tloc: inEach('t'), d: inEach('d').EN, dloc: inEach('d'), cov: ownCover,
    trl: true, langs: [...LANGUAGES],
  };
  const documents: Documents = { [preset]: shared, [`contests/own/entries/${project}`]: entry };

  // The listing and the brief need just the catalogue's texts and so exist in the translated
  // languages as well. The items and the scene follow below for `LANGUAGES` alone, in which the
  // scene was written.
  for (const language of [...LANGUAGES, ...translations.keys()]) {
    const listing: ContestListing = { id, t: title[language], tsr: teaser[language], cov: cover, prog: 0, o: 1 };
    documents[`contests/${world}/${language}/${id}`] = listing;
    const infos = brief.map((block): ContestInfoBlock =>
      typeof block === 'string' ? { ty: 'img', src: block } : { ty: 'txt', txt: block[language] },
    );
    documents[`${preset}/infos/${language}`] = { infos };
  }
  for (const language of LANGUAGES) {
    const { info, messages } = scenes[language];
    // The order matters: `info.pres` is already true from the early lines, and the contest's id
    // must replace it.
    const entryInfo = { ...info, stb: 'echo', prj: project, pres: id, prs: true, cont: project, by: OWN_NAME };
    documents[`${preset}/items/${language}`] = itemsOf(scenes[language]);
    documents[`${echo}/langs/${language}`] = { info: entryInfo, messages };
    if (language === 'EN') documents[echo] = { info: entryInfo, messages };
  }
  return documents;
}

/** The beat that announces a contest, behind the chat whose header says "contest <id> <who opens it>". */
export function announce({ at, value }: Property, { prog, nr, feed }: StoredBeat, language: AnyLanguage): StoredBeat {
  const [id, person] = value.split(' ');
  if (!Object.hasOwn(contests, id)) throw new ScriptError(at, `there is no contest "${id}"`);
  const { title, teaser, cover } = contests[id];
  const { n, im: pic } = toStudio(contact(at, person, language));
  // A chat at 200 puts its announcement at 250; `nr` and `feed` stay those of the chat.
  return {
    i: `contest_${id}`, prog: prog + HALF_A_STEP, nr, feed, contest: true, contestId: id,
    t: title[language], txt: teaser[language], n, pic, cov: `${cover}.jpg`, conds: [],
  };
}

/**
 * `writeScene` has refused early lines that stand further down, so what is left here is an
 * unbroken beginning.
 */
const beginningOf = ({ messages }: Scene) => messages.filter(({ pres }) => pres);

const toStudio = ({ i, n, im }: Message): StudioContact => ({ id: String(i), n: String(n), im: String(im) });

function itemsOf(scene: Scene): ContestPresetItems {
  const lines = beginningOf(scene).map(({ t, c }) => ({ by: String((c as Message).i), text: String(t) }));
  // The `i` that a line has from `toStudioLines` serves as the item's id too.
  return { items: toStudioLines(lines).map(line => ({ ...line, id: line.i, pres: true })) };
}
