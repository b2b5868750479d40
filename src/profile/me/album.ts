/** What the player tells of themselves: a favourite story and song, a few answers, a motto. */
import { computed, inject, Injectable, signal } from '@angular/core';
import { imageUrl } from '../../audio/recordstore/links';
import { MusicstoreService, RecordAlbum } from '../../audio/recordstore/musicstore';
import { MURMURWELL } from '../../engine/story-worlds';
import { VariasService } from '../../shell/variables/varias';
import { HomescreenService } from '../../home/homescreen';
import { seriesPosterUrl } from '../../engine/spinoffs/series-art';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { LocalizationService } from '../../localization/localization';
import { mediaHere, mediaUrl } from '../../platform/media';
import { STORY_SONGS } from './story-songs';
import { cutText, decodeJson, encodeUserText } from './user-text';

const text = (key: string, icon: string, optional = true) => ({ key, icon, kind: 'text' as const, optional });

/**
 * The order here is that of `albumRows` and `albumAddable`. A key also names the stored answer and
 * its texts, so answers given before are not found under a renamed key.
 */
export const ALBUM_ROWS = [
  { key: 'story', icon: 'book-open', kind: 'story' as const, optional: false },
  text('food', 'utensils', false),
  text('drink', 'mug-hot', false),
  text('season', 'leaf', false),
  { key: 'song', icon: 'record-vinyl', kind: 'song' as const, optional: false },
  text('motto', 'quote-left', false),
  text('animal', 'paw'),
  text('colour', 'palette'),
  text('hobbies', 'gamepad'),
  text('films', 'film'),
  text('shows', 'tv'),
  text('books', 'book'),
  text('hate', 'ban'),
  text('job', 'briefcase'),
  text('trip', 'plane'),
  text('sign', 'star'),
];
export type AlbumRow = (typeof ALBUM_ROWS)[number];

const VARIABLE = 'me_album';
/** These have a place of their own on the page. */
const NOT_LISTED = ['story', 'song', 'motto'];
export const ANSWER_MAX = 60;
const SONG_CHOICES = 19;
/** One for each record, by its name. */
const LABEL_COLOURS = ['#d9a441', '#c0503a', '#e6d5b7', '#5fb3a3', '#8f6b7a', '#4a7fb8'];

/**
 * `t` is the title, `a` the artist and `c` the cover.
 */
interface FavouriteSong {
  t: string;
  a: string;
  c: string;
  /** The record that it was chosen from. */
  al?: string;
}

/** Answers by the key of their question, and what the player likes best. */
export type ProfileAlbum = Record<string, unknown>;

export interface StoryPoster {
  id: string;
  title: string;
  cover: string;
}

export type ShelfTrack = Pick<FavouriteSong, 't' | 'a' | 'c'>;

export interface ShelfRecord {
  id: string;
  title: string;
  artist: string;
  cover: string;
  tracks: ShelfTrack[];
}

/**
 * It must be provided by somebody, and those who share that provider share which question is open.
 */
@Injectable()
export class Album {
  private readonly varias = inject(VariasService);
  private readonly localization = inject(LocalizationService);
  private readonly homescreen = inject(HomescreenService);
  private readonly catalogue = inject(SpinoffsService);
  private readonly musicstore = inject(MusicstoreService);

  /** As it is by now: another phone may change it at any moment. */
  readonly album = computed(() => albumIn(this.varias.vars[VARIABLE]));
  readonly albumStories = signal<readonly StoryPoster[]>([]);
  readonly albumRecords = signal<readonly ShelfRecord[]>([]);
  readonly albumRecordsLoading = signal(false);

  /** The question that is being answered, the record that is open on the shelf, and whether a question is added. */
  readonly albumOpen = signal<AlbumRow | null>(null);
  readonly albumRecord = signal<ShelfRecord | null>(null);
  readonly albumAdding = signal(false);
  readonly isOpen = computed(() => this.albumAdding() || this.albumOpen() !== null);

  /**
   * A question that is not optional is listed even without an answer; an optional one, such as
   * `animal`, moves here from `albumAddable` once it has one.
   */
  readonly albumRows = computed(() =>
    ALBUM_ROWS.filter(({ key, optional }) => !NOT_LISTED.includes(key) && (!optional || this.albumText(key))),
  );
  readonly albumAddable = computed(() => ALBUM_ROWS.filter(({ key, optional }) => optional && !this.albumText(key)));

  readonly albumSong = computed(() => {
    const song = this.album()['song'] as FavouriteSong | undefined;
    return song?.t ? { ...song, c: mediaHere(imageUrl(song.c)) } : null;
  });
  /**
   * The loaded list goes before the title and cover saved with the answer. Those serve until it is
   * there, and for a story that it does not have.
   */
  readonly albumStory = computed((): StoryPoster | null => {
    const { story, storyT, storyC } = this.album();
    const known = this.albumStories().find(({ id }) => id === story);
    if (known || !storyT) return known ?? null;
    return { id: String(story), title: String(storyT), cover: mediaHere(String(storyC ?? '')) };
  });
  /** All songs of one record have the same label. */
  readonly songLabel = computed(() => {
    const song = this.albumSong();
    let hash = 0;
    // The hash runs over the record's id, or over the title for a song without one. `>>> 0` keeps
    // it from being negative, as a negative index would find no colour. For "mrw" it goes 109,
    // 3493, 108402; that divides by 6 without rest and gives the first colour, as does having no
    // song.
    for (const letter of song?.al || song?.t || '') hash = (Math.imul(31, hash) + letter.charCodeAt(0)) >>> 0;
    return LABEL_COLOURS[hash % LABEL_COLOURS.length];
  });

  async loadAlbum(): Promise<void> {
    // `album` reads what `vars` holds, so the variable is fetched before the story is looked for.
    // Without a favourite story the list is not needed yet.
    await this.varias.getVariable(VARIABLE);
    if (this.album()['story']) await this.loadStories();
  }

  albumText(key: string): string {
    const answer = this.album()[key];
    return typeof answer === 'string' ? answer : '';
  }

  albumLabel(key: string): string {
    return this.localization.find(`me_album_${key}`) ?? key;
  }

  /**
   * Counts from 1 until a text is missing, so the numbers must have no gaps: with 1, 2 and 4 there
   * are two presets.
   */
  albumPresets({ key }: AlbumRow): string[] {
    const presets: string[] = [];
    for (let n = 1; ; n++) {
      const preset = this.localization.find(`me_albumP_${key}_${n}`);
      if (!preset) return presets;
      presets.push(preset);
    }
  }

  openAlbum(row: AlbumRow): void {
    this.albumAdding.set(false);
    this.albumOpen.set(row);
    if (row.kind === 'story') void this.loadStories();
    if (row.kind === 'song') void this.loadRecords();
  }

  openAlbumAdd(): void {
    this.albumAdding.set(true);
  }

  closeAlbum(): void {
    this.albumAdding.set(false);
    this.albumOpen.set(null);
  }

  /**
   * Needs an open question, whose key is taken before saving closes it. An empty text deletes the
   * answer.
   */
  saveAlbumText(typed: string): void {
    this.setAlbum(this.albumOpen()!.key, cutText(typed, ANSWER_MAX));
  }

  /** Nothing deletes the answer. */
  setAlbum(key: string, value?: unknown): void {
    // With the story go its saved title and cover, or `albumStory` would go on showing them.
    this.save({ [key]: value, ...(key === 'story' && !value && { storyT: null, storyC: null }) });
  }

  pickStory({ id, title, cover }: StoryPoster): void {
    this.save({ story: id, storyT: title, storyC: cover });
  }

  pickSong({ id }: ShelfRecord, { t, a, c }: ShelfTrack): void {
    this.setAlbum('song', { t, a, c, al: id } satisfies FavouriteSong);
  }

  openRecord(record: ShelfRecord | null): void {
    this.albumRecord.set(record);
  }

  async loadStories(): Promise<void> {
    // Once filled, the list is kept; an empty one is tried again at the next call.
    if (this.albumStories().length) return;
    await this.catalogue.getSpinoffs().catch(() => {});
    const posters = new Map<string, StoryPoster>();
    for (const { id, t: title, cov } of this.catalogue.spinoffs) {
      if (!id || !title || posters.has(id)) continue;
      const tile = this.homescreen.applets.find(
        applet => applet.id === tileOf(id) || applet.route === `/applets/spinoff/${id}`,
      );
      // The tile's icon goes first, then the series poster, then `cov`; without any of them the
      // cover is empty.
      const poster = seriesPosterUrl(id) ?? (cov && `images/${cov}`);
      const cover = tile?.icon || (poster ? mediaUrl(poster) : '');
      posters.set(id, { id, title, cover });
    }
    this.albumStories.set([...posters.values()]);
  }

  async loadRecords(): Promise<void> {
    this.albumRecord.set(null);
    // Records from an earlier call stay in the list while they are read anew, so only a load that
    // starts without any counts as loading.
    this.albumRecordsLoading.set(!this.albumRecords().length);
    const [library, choices] = await Promise.all([this.library(), this.songChoices()]);
    this.albumRecords.set(choices ? [...library, choices] : library);
    this.albumRecordsLoading.set(false);
  }

  /** All other answers stay as they are by then. */
  private save(changes: ProfileAlbum): void {
    // Merges into the value that the write hands over, not into `album()`. What is empty, null or
    // undefined falls out: {food: "Pie", drink: "Tea"} changed by {food: ""} leaves only the
    // drink. When no answer is left, the result is null instead of an empty object.
    const change = (held: unknown) => {
      const answers = Object.entries({ ...albumIn(held), ...changes }).filter(([, answer]) => answer);
      return answers.length ? encodeUserText(JSON.stringify(Object.fromEntries(answers))) : null;
    };
    void this.varias.writeTogether([{ key: VARIABLE, change }]);
    this.closeAlbum();
  }

  private async library(): Promise<ShelfRecord[]> {
    const owned = new Set(await this.varias.getArray<string>('musicstore_owned'));
    const albums = await Promise.all([...owned].map(id => this.musicstore.getAlbum(id)));
    return albums.flatMap(album => (album?.tracks?.length ? [toRecord(album)] : []));
  }

  /** The songs that the player chose in Murmurwell, as a record of their own. */
  private async songChoices(): Promise<ShelfRecord | null> {
    const keys = Array.from({ length: SONG_CHOICES }, (_, n) => `songchoice_${MURMURWELL.context}_${n + 1}`);
    const songs = new Map<string, ShelfTrack>();
    for (const id of await this.varias.getVariables(keys)) {
      // `hasOwn` also keeps out names that objects inherit, such as "toString".
      if (typeof id !== 'string' || !Object.hasOwn(STORY_SONGS, id)) continue;
      const { t, a } = STORY_SONGS[id];
      // Two ids with the same title and artist give one track, with the cover of the first.
      if (!songs.has(`${t}\n${a}`)) songs.set(`${t}\n${a}`, { t, a, c: mediaUrl('images', `${id}.jpg`) });
    }
    if (!songs.size) return null;
    // `pickSong` saves this id with the song, so it also decides the label's colour.
    return {
      id: 'mrw',
      title: this.homescreen.applets.find(({ id }) => id === 'feed')?.title ?? 'Murmurwell',
      artist: this.localization.texts.me_album_mmw,
      cover: mediaUrl('images', MURMURWELL.icon),
      tracks: [...songs.values()],
    };
  }
}

/**
 * Anything but a plain object, such as null or a list, counts as no answers, so that callers can
 * read keys and spread the result without a check.
 */
function albumIn(stored: unknown): ProfileAlbum {
  const album = decodeJson(stored);
  return typeof album === 'object' && album !== null && !Array.isArray(album) ? (album as ProfileAlbum) : {};
}

/** The tiles of the long stories have names of their own. */
function tileOf(storyId: string): string | undefined {
  // Other stories get undefined here, and `loadStories` looks for their tiles by the route
  // instead.
  return { shb: 'feed', kst: 'kst' }[storyId];
}

function toRecord({ id, title, artist, cover, tracks }: RecordAlbum): ShelfRecord {
  const c = imageUrl(cover);
  return { id, title, artist, cover: c, tracks: tracks.map(track => ({ t: track.title, a: artist, c })) };
}
