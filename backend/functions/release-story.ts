/**
 * Brings what authors publish into the community's showcase: from an episode it writes the story that readers find there,
 * under the same id. Long ones are written in portions, so that nobody else waits. Readers find the chats by the beats: these
 * change together with the card, once all chats are there.
 */
import type { CommunityStoryEntry } from '../../src/community/records.ts';
import type { StoredBeat } from '../../src/engine/beats.ts';
import type { Scene } from '../../src/engine/story-format.ts';
import { isPathSegment, type Transaction } from '../../src/platform/documents.ts';
import type { CatalogueEntry } from '../../src/studio/records.ts';
import type { FunctionCall, WrittenJob } from './index.ts';
import { isSame } from './keep-up-to-date.ts';
import { chatsOf, type Chat } from './published-story.ts';
import { cardOf, castOf, toBeats, type Episode } from './showcase-card.ts';
import { isTooMuch } from './too-much.ts';

const PORTION_BYTES = 1_000_000;
/** Each may be as large as a document can be. */
const DELETED_AT_ONCE = 10;

interface Release {
  id: string;
  data: FunctionCall['data'];
  episode: Episode;
  lang: string;
  beats: StoredBeat[];
  write: Write;
}

/** Answers whether the episode is still the same. Who has published another one has set its own release going. */
type Write = (work: (transaction: Transaction) => unknown) => Promise<boolean>;

const feedOf = (id: string, ...below: string[]) => ['cugc', 'feeds', 'feeds', id, ...below];
const cardPlace = (id: string) => ['cugc', 'feeds', 'catalogue', id];

export const releaseStory: WrittenJob = async ({ at: { project: id }, data }) => {
  const place = ['cugc', 'episodes', 'episodes', id];
  const episode = await data.get<Episode>(place);
  const write: Write = work =>
    data.transaction(async transaction => {
      const isStill = isSame(await transaction.get(place), episode);
      if (isStill) await work(transaction);
      return isStill;
    });
  const keep = () => write(transaction => keepLast(id, episode, transaction));
  const chats = episode && (await chatsOf(id, episode, data));
  if (!chats) return void (await keep());

  const lang = isPathSegment(episode.lang) ? episode.lang.toUpperCase() : 'DE';
  const release = { id, data, episode, lang, beats: toBeats(chats.map(({ opening }) => opening)), write };
  try {
    const isShown = (await tidy(release)) && (await bring(chats, release)) && (await show(release));
    if (isShown) await tidy(release);
  } catch (error) {
    // With its cast, the first chat can be too large after all.
    if (!isTooMuch(error)) throw error;
    await keep();
  }
};

/** Readers keep the version that they had, if its author lets them. */
async function keepLast(id: string, episode: Episode | null, { get, merge }: Transaction): Promise<void> {
  if (!(await get(cardPlace(id)))) return;
  const l = !!episode && episode.l !== false;
  merge(cardPlace(id), { l, ...(episode && { priv: !!episode.priv }) });
  merge(feedOf(id), { l });
}

/** Deletes the chats that no reader finds any more, and notes all that lie there or will: a release can end at any moment. */
async function tidy({ id, data, lang, beats, write }: Release): Promise<boolean> {
  const noted = ['trove', 'showcase', 'stories', id];
  const { chats = [] } = (await data.get<{ chats?: string[] }>(noted)) ?? {};
  const shownIn = (await data.get<CommunityStoryEntry>(cardPlace(id)))?.lang ?? lang;
  const shown = await data.list<StoredBeat>(feedOf(id, 'beats'));
  const needed = new Set([...shown.map(beat => chatIn(shownIn, beat.data)), ...beats.map(beat => chatIn(lang, beat))]);
  const old = chats.filter(chat => !needed.has(chat));
  for (let first = 0; first < old.length; first += DELETED_AT_ONCE) {
    const some = old.slice(first, first + DELETED_AT_ONCE);
    const goesOn = await write(transaction => {
      for (const chat of some) transaction.delete(feedOf(id, 'scenes', ...chat.split('/')));
    });
    if (!goesOn) return false;
  }
  return write(transaction => transaction.set(noted, { chats: [...needed] }));
}

const chatIn = (lang: string, { scn }: StoredBeat) => `${scn}/langs/${lang}`;

async function bring(chats: readonly Chat[], { id, episode, lang, beats, write }: Release): Promise<boolean> {
  for (const portion of inPortions(chats)) {
    const scenes = await Promise.all(portion.map(chat => chat.read()));
    const goesOn = await write(({ set }) => {
      for (const scene of scenes) if (scene) set(feedOf(id, 'scenes', scene.info.i, 'langs', lang), toChat(scene));
    });
    if (!goesOn) return false;
  }
  return true;

  /** The story's page shows the cast of the first one. */
  function toChat({ info, ...scene }: Scene): Scene {
    return { ...scene, info: { ...info, lang, ...(info.i === beats[0].scn && { cnts: castOf(episode) }) } };
  }
}

function* inPortions(chats: readonly Chat[]): Iterable<Chat[]> {
  let portion: Chat[] = [];
  let bytes = 0;
  for (const chat of chats) {
    bytes += chat.bytes;
    if (portion.length && bytes > PORTION_BYTES) {
      yield portion;
      portion = [];
      bytes = chat.bytes;
    }
    portion.push(chat);
  }
  yield portion;
}

async function show({ id, data, episode, lang, beats, write }: Release): Promise<boolean> {
  const ids = new Set(beats.map(beat => beat.i));
  const old = (await data.list(feedOf(id, 'beats'))).filter(beat => !ids.has(beat.id));
  return write(async ({ get, set, delete: forget }) => {
    const before = await get<CommunityStoryEntry & { v?: unknown }>(cardPlace(id));
    const entry = await get<CatalogueEntry>(['cugc', 'catalogue', 'catalogue', id]);
    const now = Date.now();
    const isNewVersion = before?.v !== episode.v;
    const times = { crat: before?.crat ?? now, uat: isNewVersion ? now : (before?.uat ?? now) };
    const shown = { l: episode.l !== false, lang, ...times };
    for (const beat of old) forget(feedOf(id, 'beats', beat.id));
    for (const beat of beats) set(feedOf(id, 'beats', beat.i), beat);
    const card = cardOf(id, episode, entry, beats);
    set(feedOf(id), { ty: 'feed', ugc: true, im: card.im, ...shown });
    set(cardPlace(id), { ...card, ...shown, v: episode.v });
  });
}
