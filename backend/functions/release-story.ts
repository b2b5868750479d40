/**
 * Brings what authors publish into the community's showcase: from an episode it writes the story that readers find there,
 * under the same id. Scenes in a row become chats in a row; a story that forks between its scenes becomes one chat.
 */
import { looksOf } from '../../src/studio/lettering/look-keys.ts';
import type { CommunityStoryEntry } from '../../src/community/records.ts';
import type { StoredBeat } from '../../src/engine/beats.ts';
import type { Scene, SceneInfo, StoryboardInfo } from '../../src/engine/story-format.ts';
import type { DocumentPath, Transaction } from '../../src/platform/documents.ts';
import type { CatalogueEntry, ProjectMeta } from '../../src/studio/records.ts';
import { compressToEcho } from '../../src/studio/model/storyboard-assembly.ts';
import { teaserOf } from '../../src/studio/model/teaser.ts';
import type { FunctionCall, WrittenJob } from './index.ts';

type Data = FunctionCall['data'];

const FEEDS = ['cugc', 'feeds', 'feeds'];
const CARDS = ['cugc', 'feeds', 'catalogue'];
const BEAT_STEP = 100;
const BADGES = ['edt', 'can', 'fav', 'pop', 'fin', 'ptu', 'cmt'];

type Episode = StoryboardInfo & { priv?: boolean; msgc?: number };

export const releaseStory: WrittenJob = ({ at, data }) =>
  data.transaction(transaction => release(at['project'], transaction, data));

async function release(id: string, transaction: Transaction, data: Data): Promise<void> {
  const card = [...CARDS, id];
  const episode = await transaction.get<Episode>(['cugc', 'episodes', 'episodes', id]);
  const before = await transaction.get<CommunityStoryEntry>(card);
  if (!episode) {
    if (before) for (const path of [card, [...FEEDS, id]]) transaction.merge(path, { l: false });
    return;
  }
  const folder = ['cugc', 'episodes', 'episodes', id, 'versions', String(episode.v), 'scenes'];
  const found = await data.list<Scene>(folder);
  const scenes = inOrder(found.map(scene => scene.data));
  // The scenes come before the episode that names them: whatever is missing leaves readers what they had.
  if (!scenes.length) return;

  const chats = followEachOther(scenes)
    ? scenes
    : [compressToEcho({ storyboard: { info: episode, scenes: scenes.map(({ info }) => info) }, fullScenes: scenes })];
  const lang = (episode.lang ?? 'DE').toUpperCase();
  const beats = chats.map((scene, place) => toBeat(id, scene, place, place === chats.length - 1));
  const entry = await transaction.get<CatalogueEntry>(['cugc', 'catalogue', 'catalogue', id]);
  const now = Date.now();
  const isNewVersion = (before as { v?: unknown } | null)?.v !== episode.v;
  const times = { crat: before?.crat ?? now, uat: isNewVersion ? now : (before?.uat ?? now) };
  const isLive = episode.l !== false;

  for (const path of await leftovers(data, id, beats, lang, before?.lang)) transaction.delete(path);
  for (const [place, scene] of chats.entries()) {
    const path = sceneOf(id, beats[place], lang);
    transaction.set(path, { ...scene, info: { ...scene.info, lang, cnts: castOf(episode) } });
  }
  for (const beat of beats) transaction.set([...FEEDS, id, 'beats', beat.i], beat);
  transaction.set([...FEEDS, id], { ty: 'feed', ugc: true, l: isLive, im: episode.im ?? '', lang, ...times });
  transaction.set(card, { ...cardOf(id, episode, entry, beats, lang), ...times, l: isLive, v: episode.v });
}

/** Each scene leads to the next one, whatever was chosen. */
function followEachOther(scenes: readonly Scene[]): boolean {
  return scenes.every(({ info: { n = [] } }, place) => {
    const next = scenes[place + 1]?.info.i ?? 'end';
    return n.length <= 1 && (n[0]?.n ?? 'end') === next && !n[0]?.conds?.length;
  });
}

/** From the start on, each before those that follow it. */
function inOrder(scenes: readonly Scene[]): Scene[] {
  const byId = new Map(scenes.map(scene => [scene.info.i, scene]));
  const ordered = new Set<Scene>();
  const add = (scene: Scene | undefined) => {
    if (!scene || ordered.has(scene)) return;
    ordered.add(scene);
    for (const { n } of scene.info.n ?? []) add(byId.get(n));
  };
  for (const scene of scenes) if (scene.info.s) add(scene);
  return [...ordered];
}

function toBeat(feed: string, { info, messages }: Scene, place: number, isLast: boolean): StoredBeat {
  const prog = (place + 1) * BEAT_STEP;
  const { i: cid = '', n = '', im: pic = '' } = info.sc ?? {};
  return {
    i: String(prog),
    prog,
    nr: place + 1,
    t: info.t ?? '',
    prj: feed,
    scn: info.i,
    cid,
    n,
    pic,
    feed,
    time: '---',
    ...(teaserOf(messages) ?? { txt: '', msgs: 0 }),
    ...(isLast && { end: true }),
  };
}

/** Everybody's showcase shows it, so nothing gets in that authors could have written by other means than the studio. */
function cardOf(
  id: string,
  episode: StoryboardInfo & { priv?: boolean; msgc?: unknown; meta?: unknown; athrs?: unknown },
  entry: CatalogueEntry | null,
  beats: readonly StoredBeat[],
  lang: string,
): CommunityStoryEntry {
  const meta = (episode.meta ?? {}) as Partial<Record<keyof ProjectMeta, unknown>>;
  const warning = textOf(meta.ind);
  const badges = BADGES.map(badge => [`bdg_${badge}`, !!(entry?.[`bdg_${badge}`] || entry?.[`a_bdg_${badge}`])]);
  return {
    t: textOf(episode.n),
    d: textOf(episode.d),
    im: textOf(episode.im),
    lang,
    msgc: Number(episode.msgc) || 0,
    ...looksOf(id),
    priv: !!episode.priv,
    pmax: beats.at(-1)!.prog,
    athrs: listOf<{ n?: unknown }>(episode.athrs).map(({ n }) => ({ n: textOf(n) })),
    tgs: listOf(meta.tgs).map(textOf).filter(Boolean),
    spo: listOf<{ t?: unknown }>(meta.spo)
      .map(({ t }) => textOf(t))
      .filter(Boolean),
    ...(warning && { wrn: warning }),
    ...Object.fromEntries(badges.filter(([, holds]) => holds)),
  };
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');
const listOf = <T>(value: unknown): T[] => (Array.isArray(value) ? value.filter(entry => entry != null) : []);

const castOf = (episode: object) => (episode as SceneInfo).cnts ?? [];

const sceneOf = (feed: string, { scn }: StoredBeat, lang: string) => [...FEEDS, feed, 'scenes', scn!, 'langs', lang];

/** What the last release had more, or in another language. */
async function leftovers(
  data: Data,
  id: string,
  beats: readonly StoredBeat[],
  lang: string,
  lastLang = lang,
): Promise<DocumentPath[]> {
  const kept = new Set(beats.flatMap(beat => [beat.i, sceneOf(id, beat, lang).join()]));
  const stored = await data.list<StoredBeat>([...FEEDS, id, 'beats']);
  return [
    ...stored.filter(beat => !kept.has(beat.id)).map(beat => [...FEEDS, id, 'beats', beat.id]),
    ...stored.map(beat => sceneOf(id, beat.data, lastLang)).filter(path => !kept.has(path.join())),
  ];
}
