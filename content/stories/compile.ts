/** Makes the documents of all stories from their scripts. */
import { readdirSync, readFileSync } from 'node:fs';
import { communityStories } from '../catalogue/community.ts';
import { contests } from '../catalogue/contests.ts';
import { episodes, feeds } from '../catalogue/feeds.ts';
import { writeCatalogues } from '../catalogue/index.ts';
import { pairs } from '../catalogue/pairs.ts';
import { series } from '../catalogue/series.ts';
import { inLanguage, LANGUAGES, type AnyLanguage, type Language, type Text } from '../catalogue/text.ts';
import type { Documents } from '../compile.ts';
import { translations } from '../translations/read.ts';
import { beatOf, isDraft, type Scene } from './beats.ts';
import { writeCommunityStory } from './community.ts';
import { announce, writeContest } from './contests.ts';
import { writeEdition } from './edition.ts';
import { writeMessages } from './flow.ts';
import { contact, type Message } from './lines.ts';
import { forget, whatScenesForget, type Story } from './memory.ts';
import { joinLeads, leadOf, refuseSharedVariables } from './pairs.ts';
import {
  ScriptError,
  readScript,
  readTests,
  readText,
  type Property,
  type SceneScript,
  type Script,
} from './script.ts';

/** The scripts lie beside this file. All that compiles content runs in the project's folder. */
const FOLDER = 'content/stories';

/**
 * The names are sorted, so the scripts compile in the same order however the folder lists them; if
 * a scene id is written twice, that order decides which script gets the blame.
 */
export function compileStories(): Record<string, Documents> {
  const names = readdirSync(FOLDER).filter(file => file.endsWith('.story'));
  const files = compile(names.sort().map(file => readScript(file, readFileSync(`${FOLDER}/${file}`, 'utf8'))));
  // Made from finished documents and not from a script, so it has to come after `compile`. The key
  // is a script's name with its ending changed: without a `driftglass-1.story` there would be
  // nothing to read here.
  return { ...files, 'sequencer.json': writeEdition(files['driftglass-1.json']) };
}

/** The documents of each file that is written, by the file's name. */
export function compile(written: readonly Script[]): Record<string, Documents> {
  const scripts = written.map(script => {
    const { kind, id } = readStory(script);
    if (kind === 'pair') return joinLeads(id, script);
    refuseSharedVariables(script);
    return script;
  });
  const scenes = new Set<string>();
  const stories = new Set<string>();
  const ends: Record<string, number> = {};
  const files: Record<string, Documents> = {};
  const recaps = new Map<string, readonly SceneScript[]>();
  // Worked out over all scripts before the first scene is written, since `write` looks up its
  // scene here and counts on finding it.
  const forgotten = whatScenesForget(storiesOf(scripts));
  for (const script of scripts) {
    const documents: Documents = {};
    const { kind, id: story, episode, languages } = readStory(script);
    // The one way to a written scene for all kinds of story. It is handed to the community and
    // contest writers too, so that what a scene forgets is applied there as well; `forget` changes
    // the messages in place.
    const write = (scene: SceneScript, language: AnyLanguage) => {
      const written = writeScene(scene, language);
      forget(written.messages, forgotten.get(scene.id)!);
      return written;
    };
    stories.add(story);
    for (const scene of script.scenes) {
      if (scenes.has(scene.id)) throw new ScriptError(scene.at, `"${scene.id}" is written twice`);
      scenes.add(scene.id);
    }
    files[script.file.replace(/\.story$/, '.json')] = documents;
    if (kind === 'community') {
      Object.assign(documents, writeCommunityStory(story, languages, script.scenes, write));
      continue;
    }
    if (kind === 'contest') {
      Object.assign(documents, writeContest(story, script.scenes, write));
      continue;
    }
    for (const scene of script.scenes) {
      for (const language of languagesOf(scene)) {
        const written = write(scene, language);
        // Asked before the kind of story: in a feed such a scene gets no beat and does not move
        // the end, and in an episode it does not enter the episode's record.
        if (scene.header.some(({ name }) => name === 'alone')) {
          writeEcho(documents, written, language);
        } else if (kind === 'feed') {
          // A feed can be spread over several scripts and a scene comes in several languages, so
          // the highest place so far is kept. After beats at 300 and 200 the end is still 300.
          ends[story] = Math.max(ends[story] ?? 0, writeBeat(documents, story, scene, written, language));
        } else {
          const storyboard = storyboardOf(script, scene);
          writeEpisodeScene(documents, storyboard, scene, written, language);
        }
      }
    }
    // A pair holds two episodes, one for each lead, and each needs a start of its own: for `far`
    // the scenes beginning with `fara_` and those beginning with `farb_` are checked apart. A feed
    // is exempt.
    if (kind === 'pair') ['a', 'b'].forEach(lead => refuseLostScenes(script, `${story}${lead}_`));
    else if (kind !== 'feed') refuseLostScenes(script);
    // Only a series has an episode number. `writeSeries` builds the same key from prefix and
    // number, and leaves out an episode whose key is missing, so it has to wait until this loop is
    // done.
    if (episode) recaps.set(`${series[story].prefix}${episode}`, script.scenes);
  }

  const library = writeCatalogues(stories);
  for (const [feed, end] of Object.entries(ends)) {
    const { segment, version, chapter, complete } = feeds[feed];
    // One above the last beat: any lower, and the end note comes before the last beat is read.
    library[`feed/${segment}`] = { v: version, cliff: end + 1, chp: chapter, ...(complete && { cmp: true }) };
  }
  for (const id of Object.keys(series).filter(id => stories.has(id))) {
    for (const language of [...LANGUAGES, ...translations.keys()]) {
      library[`serials/${id}/langs/${language}`] = writeSeries(id, recaps, language);
    }
  }
  files['library.json'] = library;
  return files;
}

/**
 * A scene comes in the catalogue's own languages in any case, and in a translation only where that
 * translation has this scene's id. A half-finished translation thus adds the scenes it has and no
 * others.
 */
function languagesOf({ id }: SceneScript): readonly AnyLanguage[] {
  return [...LANGUAGES, ...[...translations].filter(([, scenes]) => scenes.has(id)).map(([language]) => language)];
}

function writeScene(scene: SceneScript, language: AnyLanguage): Scene {
  const info: Message = { i: scene.id, lang: language, l: true, v: 1 };
  for (const { at, name, value } of scene.header) {
    if (name === 'with') info.sc = contact(at, value, language);
    else if (name === 'title') info.t = readText(at, value)[language];
    else if (name === 'about') info.d = readText(at, value)[language];
    else if (name === 'music') info.mu = value;
    else if (name === 'start') info.s = true;
    else if (name === 'look') info[lookKey(scene, value)] = true;
    else if (/^ending!?$/.test(name)) writeEnding(info, at, name, value, language);
    else if (!['beat', 'when', 'group', 'draft', 'alone', 'next', 'recap', 'contest'].includes(name)) {
      // Reached by names that neither fill `info` nor stand in the list. The listed ones are read
      // elsewhere, such as `next` in `writeEpisodeScene` and `recap` in `writeSeries`; a new one
      // must be added to the list, or the scenes that use it are refused.
      throw new ScriptError(at, `a scene has no "${name}"`);
    }
  }
  for (const [key, name] of [
    ['sc', 'with'],
    ['t', 'title'],
    ['d', 'about'],
  ]) {
    if (!info[key]) throw new ScriptError(scene.at, `"${name}" is missing`);
  }
  const messages = writeMessages(scene, language);
  // If no other line stands before or between the early ones, the index of the last is one below
  // their count. Early lines at 0, 1 and 2 give 2 against 3 and pass; at 0, 1 and 3 they give 3
  // against 3 and are refused.
  const early = messages.filter(message => message.pres).length;
  if (early) {
    info.pres = true;
    // The story goes on from the last of them, which still takes its time.
    if (messages.findLastIndex(message => message.pres) >= early) {
      throw new ScriptError(scene.at, 'lines that are "early" must stand at the beginning');
    }
  }
  return { info, messages };
}

/**
 * The value is an id and then the text, parted by the first space. Several endings add up in
 * header order, and `e` and `r` grow together, joined by the id; a name written `ending!` sets
 * `mte` on its entry.
 */
function writeEnding(info: Message, at: Property['at'], name: string, value: string, language: AnyLanguage): void {
  const [id] = value.split(' ');
  info.e = [...((info.e as Message[]) ?? []), { i: id, mte: name.endsWith('!') }];
  info.r = [...((info.r as Message[]) ?? []), { v: id, t: readText(at, value.slice(id.length))[language] }];
}

function lookKey(scene: SceneScript, look: string): string {
  const keys: Record<string, string> = { hacking: 'hck', transcript: 'stt', surveillance: 'srv' };
  if (!keys[look]) throw new ScriptError(scene.at, `there is no look "${look}"`);
  return keys[look];
}

/** A scene that no feed opens: only such a one counts its endings. */
function writeEcho(documents: Documents, { info, messages }: Scene, language: AnyLanguage): void {
  const collection = language === 'DE' ? 'echoes' : `echoes_${language}`;
  documents[`${collection}/${info.i}`] = { info: { ...info, stb: 'echo' }, messages };
}

/** A scene of a feed, and the beat that opens it. Answers where that stands. */
function writeBeat(
  documents: Documents,
  feed: string,
  scene: SceneScript,
  written: Scene,
  language: AnyLanguage,
): number {
  const { segment } = feeds[feed];
  Object.assign(written.info, { stb: 'echo', feed, prj: feed });
  documents[`cugc/echoes/echoes/${feed}/echoes/${scene.id}/langs/${language}`] = written;
  const beat = beatOf(scene, written, language, feed, segment);
  const beats = `feed/${segment}/beats/${isDraft(scene) ? 'drafts' : 'public'}/${language}`;
  documents[`${beats}/${scene.id}`] = beat;
  for (const contest of scene.header.filter(({ name }) => name === 'contest')) {
    const announcement = announce(contest, beat, language);
    documents[`${beats}/${announcement.i}`] = announcement;
  }
  return beat.prog;
}

/** What stands in an episode's own record. */
interface Storyboard {
  readonly id: string;
  readonly version: number;
  readonly title: Text<AnyLanguage>;
  readonly about: Text<AnyLanguage>;
  readonly cover: string;
}

function storyboardOf(script: Script, scene: SceneScript): Storyboard {
  const { kind, id, episode } = readStory(script);
  if (kind === 'episode') return { id, ...episodes[id] };
  if (kind === 'pair') return { id: id + leadOf(id, scene), ...pairs[id] };
  const { prefix, version, cover, episodes: all } = series[id];
  return { id: `${prefix}${episode}`, version, cover, ...all[episode! - 1] };
}

/** The episodes of a series, each with what the player will remember of it. */
function writeSeries(id: string, scenes: ReadonlyMap<string, readonly SceneScript[]>, language: AnyLanguage): object {
  const { prefix, episodes: all } = series[id];
  const recapsOf = (episode: string) =>
    (scenes.get(episode) ?? [])
      .flatMap(({ header }) => header.filter(({ name }) => name === 'recap'))
      .map(({ at, value }) => {
        // Splits off a leading condition: `if met: You know her.` gives the tests `met` and the
        // words `You know her.` Without an `if` and a colon with a space, the whole value is
        // words, and the recap gets no `conds`.
        const [, tests, words] = /^(?:if ([^:]*): )?(.*)$/.exec(value)!;
        return { t: inLanguage(readText(at, words), language), ...(tests ? { conds: readTests(at, tests) } : {}) };
      });
  // Numbers are given before the episodes without a script are dropped, so a gap does not shift
  // them: with scripts for 1 and 3, the third keeps `n: 3` and its id.
  return {
    episodes: all
      .map(({ title, about }, n) => ({ id: `${prefix}${n + 1}`, n: n + 1, t: title[language], tsr: about[language] }))
      .filter(episode => scenes.has(episode.id))
      .map(episode => ({ ...episode, r: recapsOf(episode.id) })),
  };
}

/** A scene of an episode, and the episode's own record. */
function writeEpisodeScene(
  documents: Documents,
  { id, version, title, about, cover }: Storyboard,
  scene: SceneScript,
  { info, messages }: Scene,
  language: AnyLanguage,
): void {
  // The "_" belongs to the test, or scenes of `hu10` would pass for `hu1`. `hu1_bar` has two parts
  // and passes, `hu1_bar_late` has three and is refused.
  if (!scene.id.startsWith(`${id}_`) || scene.id.split('_').length !== 2) {
    throw new ScriptError(scene.at, `a scene of this episode is called "${id}_" and one word`);
  }
  const root = `${language === 'DE' ? 'episodes' : `episodes_${language}`}/${id}`;
  const next = scene.header.filter(property => property.name === 'next');
  Object.assign(info, {
    stb: id,
    n: next.map(({ at, value }) => {
      const [target, tests] = value.split(' if ');
      return { conds: tests ? readTests(at, tests) : [], n: target };
    }),
  });
  // `writeEdition` finds the scenes by this same path, so the two must change together.
  documents[`${root}/versions/40/scenes/${scene.id}`] = { info, messages };

  // The episode's record is written anew with each of its scenes, the same but for the contacts,
  // which are carried over from the time before. A contact that comes again is not added twice and
  // keeps the name it had first.
  const known = documents[root] as { c: Message[] } | undefined;
  const { i, n } = info.sc as Message;
  const contacts = known?.c ?? [];
  documents[root] = {
    i: id,
    n: title[language],
    d: about[language],
    v: version,
    im: cover,
    l: true,
    epi: true,
    lang: language,
    c: contacts.some(person => person.i === i) ? contacts : [...contacts, { i, n }],
  };
}

/** An episode has one start, and its scenes lead to scenes that it has. */
function refuseLostScenes({ file, scenes: all }: Script, prefix = ''): void {
  const scenes = all.filter(({ id }) => id.startsWith(prefix));
  const headers = scenes.flatMap(scene => scene.header);
  const starts = headers.filter(({ name }) => name === 'start');
  if (starts.length !== 1) throw new ScriptError({ file, line: 1 }, 'exactly one scene must be the "start"');
  for (const { at, name, value } of headers) {
    const target = value.split(' ')[0];
    // Looks among the scenes left by the prefix, so one lead of a pair cannot go on into the
    // other's episode. `end` is no scene and is let through.
    if (name === 'next' && target !== 'end' && !scenes.some(scene => scene.id === target)) {
      throw new ScriptError(at, `there is no scene "${target}" in this episode`);
    }
  }
}

/** A feed may be written in several files. */
function storiesOf(scripts: readonly Script[]): Story[] {
  const scenes = new Map<string, SceneScript[]>();
  for (const script of scripts) {
    const { id: story, episode } = readStory(script);
    const id = episode ? `${series[story].prefix}${episode}` : story;
    scenes.set(id, [...(scenes.get(id) ?? []), ...script.scenes]);
  }
  // A scene without a beat counts as 0. The sort keeps equals in their order, so scenes without
  // beats stay as written, while those of a feed follow their beats, whichever file they come
  // from.
  const progOf = ({ header }: SceneScript) => Number(header.find(({ name }) => name === 'beat')?.value ?? 0);
  return [...scenes].map(([id, all]) => ({ id, scenes: all.toSorted((one, other) => progOf(one) - progOf(other)) }));
}

type StoryKind = 'feed' | 'episode' | 'series' | 'pair' | 'community' | 'contest';

/**
 * Typed by `StoryKind`, so a new kind does not compile until its catalogue is named here.
 * `readStory` takes both the legal first words and the known ids from it.
 */
const STORIES: Readonly<Record<StoryKind, Readonly<Record<string, object>>>> = {
  feed: feeds,
  episode: episodes,
  series,
  pair: pairs,
  community: communityStories,
  contest: contests,
};

interface StoryHead {
  readonly kind: StoryKind;
  readonly id: string;
  readonly episode?: number;
  readonly languages: readonly Language[];
}

/** "feed kst", "episode hu1", "series drfgl 2", "pair far", "community yeti EN DE", "contest waving". */
function readStory({ file, header }: Script): StoryHead {
  const [first] = header;
  const { name, value, at } = first ?? { name: '', value: '', at: { file, line: 1 } };
  const [id, ...more] = value.split(' ');
  const kind = name as StoryKind;
  if (!Object.hasOwn(STORIES, name) || !Object.hasOwn(STORIES[kind], id)) {
    const kinds = Object.keys(STORIES).map(kind => `"${kind}"`);
    throw new ScriptError(at, `a script begins with ${kinds.join(', ')} and an id that the catalogue knows`);
  }
  if (kind === 'community') {
    const languages = more.filter(language => LANGUAGES.some(known => known === language)) as Language[];
    if (!languages.length) throw new ScriptError(at, 'name the languages in which the story is written');
    return { kind, id, languages };
  }
  if (kind !== 'series') return { kind, id, languages: LANGUAGES };
  const episode = Number(more[0]);
  // Catches a missing number as well: `Number(undefined)` is NaN, and no entry stands at NaN. The
  // same goes for 0, which looks at index -1.
  if (!series[id].episodes[episode - 1]) throw new ScriptError(at, `"${id}" has no episode "${more[0] ?? ''}"`);
  return { kind, id, episode, languages: LANGUAGES };
}
