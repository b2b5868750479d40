/** The worlds that the town's long stories play in. Whatever depends on one of them reads its row here. */
export interface StoryWorld {
  /** Under this id lie its looks, posts, photos and achievements. */
  readonly context: string;
  /** The feed in which its story is read. */
  readonly feed: string;
  /** Documents with the beats of its feeds, where they have other names. */
  readonly segments: Readonly<Record<string, string>>;
  /** The feed's earlier form: who read far in it may go on there. */
  readonly legacyFeed?: string;
  readonly cover: string;
  readonly logo: string;
  readonly icon: string;
}

export const KESTRINE = {
  context: 'lkh',
  feed: 'kst',
  segments: { lkh: 'lkh_1X' },
  legacyFeed: 'lkh',
  cover: 'lkh',
  logo: 'lkh2',
  icon: 'icon_homescreen_lkh_v12.jpg',
} satisfies StoryWorld;

export const MURMURWELL = {
  context: 'shb',
  feed: 'shb',
  segments: { shb: 'shb2' },
  cover: 'shb',
  logo: 'shb',
  icon: 'icon_shb_notitle.jpg',
} satisfies StoryWorld;

const WORLDS: readonly StoryWorld[] = [KESTRINE, MURMURWELL];

/** All feeds of the long stories. */
export const MAIN_FEEDS: readonly string[] = WORLDS.flatMap(({ feed, legacyFeed }) =>
  legacyFeed ? [feed, legacyFeed] : [feed],
);

/** By a feed or by a context. */
export function worldOf(id: string): StoryWorld | undefined {
  return WORLDS.find(({ context, feed, legacyFeed }) => id === feed || id === context || id === legacyFeed);
}

/** The document under "feed/" that leads to the beats of a feed. */
export function segmentOf(feedId: string): string {
  const segments = worldOf(feedId)?.segments ?? {};
  return Object.hasOwn(segments, feedId) ? segments[feedId] : feedId;
}
