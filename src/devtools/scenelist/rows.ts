/** What a list of scenes tells of each: where it stands, and what it holds. */
import type { StoredBeat } from '../../engine/beats';
import { type MediaKind, rowsOfMedia } from '../../engine/message-kinds';
import type { Scene, Storyboard } from '../../engine/story-format';

export interface SceneListRow {
  scn: string;
  /** The project that holds it. */
  prj?: string;
  prog?: number;
  title: string;
  contact: string;
  draft: boolean;
  /** Opens a contest, or nothing. */
  contest: boolean;
  played: boolean;
  /** The episode begins here. */
  start: boolean;
  loaded: boolean;
  missing: boolean;
  pauses: number;
  /** "2× flicker", for each wait with games. */
  minigames: readonly string[];
  images: number;
  videos: number;
  audios: number;
  music: number;
  /** The waits to forget before it is played again. */
  mngIds: readonly string[];
}

/** Under which number it counts. */
const COUNTED: Readonly<Record<MediaKind, 'images' | 'videos' | 'audios' | 'music' | null>> = {
  picture: 'images',
  film: 'videos',
  voice: 'audios',
  song: 'music',
  clip: 'music',
  link: null,
  card: null,
};

const UNKNOWN: SceneListRow = {
  scn: '',
  title: '',
  contact: '',
  draft: false,
  contest: false,
  played: false,
  start: false,
  loaded: false,
  missing: false,
  pauses: 0,
  minigames: [],
  images: 0,
  videos: 0,
  audios: 0,
  music: 0,
  mngIds: [],
};

/** A draft stands in for the released beat with its id. */
export function rowsOfFeed(
  released: readonly StoredBeat[],
  drafts: readonly StoredBeat[],
  progress: number,
): SceneListRow[] {
  const drafted = new Set(drafts.map(({ i }) => i));
  const row = ({ i, scn, prj, prog, t, n, contest }: StoredBeat, draft: boolean): SceneListRow => ({
    ...UNKNOWN,
    scn: scn || i,
    prj,
    prog,
    title: t ?? '',
    contact: n ?? '',
    draft,
    contest: !!contest || !scn,
    played: (prog ?? 0) <= progress,
  });
  return [
    ...released.filter(({ i }) => !drafted.has(i)).map(beat => row(beat, false)),
    ...drafts.map(beat => row(beat, true)),
  ].sort((one, other) => (one.prog ?? 0) - (other.prog ?? 0) || one.scn.localeCompare(other.scn));
}

export function rowsOfEpisode({ scenes = [] }: Storyboard): SceneListRow[] {
  return scenes.map(({ i, t, completed, s }) => ({
    ...UNKNOWN,
    scn: i,
    title: t ?? '',
    played: !!completed,
    start: !!s,
  }));
}

/** The row with what is found in its scene. */
export function withScene(row: SceneListRow, scene: Scene | null): SceneListRow {
  const messages = (scene?.messages ?? []).filter(message => message);
  if (!messages.length) return { ...row, loaded: true, missing: true };
  const media = messages.flatMap(message => rowsOfMedia(COUNTED, message));
  const count = (name: (typeof media)[number]) => media.filter(counted => counted === name).length;
  const games = messages.map(message => (Array.isArray(message.mngLev) ? message.mngLev : []));
  return {
    ...row,
    loaded: true,
    pauses: messages.filter(({ d, p }, n) => !games[n].length && !d && typeof p === 'number' && p > 0).length,
    minigames: games
      .filter(levels => levels.length)
      .map(levels => `${levels.length}× ${[...new Set(levels.map(({ ty }) => ty || '?'))].join(', ')}`),
    mngIds: messages.filter(({ mng }, n) => games[n].length || mng).map(({ mngId, i }) => mngId || i),
    images: count('images'),
    videos: count('videos'),
    audios: count('audios'),
    music: count('music'),
  };
}

export type SceneFilter = 'all' | 'pause' | 'media';

export const FILTERS: Readonly<Record<SceneFilter, (row: SceneListRow) => boolean>> = {
  all: () => true,
  pause: ({ pauses, minigames }) => pauses > 0 || minigames.length > 0,
  media: ({ images, videos, audios, music }) => images + videos + audios + music > 0,
};
