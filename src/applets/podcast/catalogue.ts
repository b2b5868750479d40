/** The shows of the podcast, which nobody but the town has ever heard. The texts are English in every language. */
export interface PodcastShow {
  /**
   * What episodes and the list of followed shows refer to, so a change here has to be made there
   * as well. The cover also prints a short code made from it.
   */
  id: string;
  title: string;
  host: string;
  network: string;
  /** All its colours follow from it. */
  hue: number;
  tagline: string;
  /**
   * Ready to be shown, such as `84K`, and therefore no number to reckon with.
   */
  followers: string;
  /** As many as it claims. */
  episodes: number;
  /**
   * Written like the name of a `PodcastCategory`, with its capital, and not like its id.
   */
  category: string;
}

/**
 * A chapter holds no end, so its length has to come from what follows it.
 */
interface PodcastChapter {
  /** Where it starts, in seconds. */
  t: number;
  label: string;
}

export interface PodcastEpisode {
  id: string;
  /**
   * Has to be the id of a show in `SHOWS`. Otherwise `getShow` gives null, and `EpisodeView` draws
   * nothing for the episode.
   */
  showId: string;
  number: number;
  title: string;
  /**
   * Text without a year, so episodes cannot be sorted by it.
   */
  date: string;
  /**
   * The same length as `durationSec`, in words. The two are written separately and have to agree:
   * `1 hr 4 min` is 64 minutes, and 64 times 60 is 3840.
   */
  duration: string;
  durationSec: number;
  /** Where it starts whenever it is loaded, from 0 to 1. */
  progress: number;
  description: string;
  /**
   * In rising order, with no start used twice, because the views track chapters by `t`. An episode
   * may have none at all.
   */
  chapters?: readonly PodcastChapter[];
}

export interface PodcastCategory {
  id: string;
  name: string;
  /**
   * A figure of its own, independent of how many shows are listed.
   */
  count: number;
  hue: number;
}

/**
 * The order here is the order in which the browse view shows them.
 */
export const SHOWS: readonly PodcastShow[] = [
  {
    id: 'missing-minutes',
    title: 'Missing Minutes',
    host: 'Una Ardagh',
    network: 'Back Room Audio',
    hue: 18,
    tagline: 'Every case has a quarter of an hour that nobody remembers.',
    followers: '84K',
    episodes: 42,
    category: 'Investigation',
  },
  {
    id: 'the-long-hallway',
    title: 'The Long Hallway',
    host: 'Ines Corriveau',
    network: 'Lamplight',
    hue: 60,
    tagline: 'One house, one door a week.',
    followers: '31K',
    episodes: 27,
    category: 'Narrative',
  },
  {
    id: 'cold-harbour',
    title: 'Cold Harbour',
    host: 'Davit Mose',
    network: 'Tidewater Public',
    hue: 220,
    tagline: 'What the water gave back, and what it kept.',
    followers: '112K',
    episodes: 68,
    category: 'Investigation',
  },
  {
    id: 'reasonable-doubts',
    title: 'Reasonable Doubts',
    host: 'Judge Orla Finch',
    network: 'Second Bench',
    hue: 140,
    tagline: 'A retired judge rereads the cases that keep her awake.',
    followers: '57K',
    episodes: 19,
    category: 'Legal',
  },
  {
    id: 'the-other-chair',
    title: 'The Other Chair',
    host: 'Samir Vell',
    network: 'Back Room Audio',
    hue: 280,
    tagline: 'People who were there, and were never asked.',
    followers: '26K',
    episodes: 14,
    category: 'Interview',
  },
  {
    id: 'box-nineteen',
    title: 'Box Nineteen',
    host: 'Greta Holm',
    network: 'Lamplight',
    hue: 340,
    tagline: 'From an archive that was supposed to be empty.',
    followers: '18K',
    episodes: 22,
    category: 'Archival',
  },
];

/**
 * Grouped neither by show nor by date. The first is the one with chapters: its progress of 0.34 on
 * 3120 seconds is about 1061, which falls into the third chapter, from 780 to 1680. A progress of
 * 0 makes the episode view offer to play, and anything above it to resume.
 */
export const EPISODES: readonly PodcastEpisode[] = [
  {
    id: 'ep-mm-07',
    showId: 'missing-minutes',
    number: 7,
    title: 'The Clock at Weller Street',
    date: 'Apr 21',
    duration: '52 min',
    durationSec: 3120,
    progress: 0.34,
    description:
      'Four witnesses, one station clock, and a train that left at 9:14. All four are sure of the time. The clock had been stopped since noon.',
    chapters: [
      { t: 0, label: 'Nine fourteen' },
      { t: 240, label: 'Four people on a platform' },
      { t: 780, label: 'The man who wound the clock' },
      { t: 1680, label: 'A ticket, punched twice' },
      { t: 2340, label: 'What the widow kept' },
      { t: 2880, label: 'Noon' },
    ],
  },
  {
    id: 'ep-mm-06',
    showId: 'missing-minutes',
    number: 6,
    title: 'Two Cups on the Table',
    date: 'Apr 14',
    duration: '48 min',
    durationSec: 2880,
    progress: 1,
    description: 'He lived alone. The tea was still warm, in both of them.',
  },
  {
    id: 'ep-ch-22',
    showId: 'cold-harbour',
    number: 22,
    title: 'The Ferry List',
    date: 'Apr 19',
    duration: '1 hr 4 min',
    durationSec: 3840,
    progress: 0.08,
    description:
      'Sixty-one names went aboard. Sixty-two were read out on the pier. Davit has found the family of the last one.',
  },
  {
    id: 'ep-rd-08',
    showId: 'reasonable-doubts',
    number: 8,
    title: 'A Very Good Neighbour',
    date: 'Apr 17',
    duration: '41 min',
    durationSec: 2460,
    progress: 0,
    description: 'She watered the plants, fed the cat and forged the will. Or did she only do two of the three?',
  },
  {
    id: 'ep-lh-11',
    showId: 'the-long-hallway',
    number: 11,
    title: 'The Narrow Door',
    date: 'Apr 16',
    duration: '38 min',
    durationSec: 2280,
    progress: 0,
    description: 'It opens towards you, and only as far as it likes. Ines brings a tape measure and a friend.',
  },
  {
    id: 'ep-bn-03',
    showId: 'box-nineteen',
    number: 3,
    title: 'Letters to a Closed Address',
    date: 'Apr 12',
    duration: '55 min',
    durationSec: 3300,
    progress: 0,
    description: 'Three hundred letters, all returned, all opened. Somebody at the post office had been reading along.',
  },
  {
    id: 'ep-oc-05',
    showId: 'the-other-chair',
    number: 5,
    title: 'The Piano Tuner',
    date: 'Apr 9',
    duration: '47 min',
    durationSec: 2820,
    progress: 0,
    description:
      'He was in the house for the whole hour. Nobody took his statement, because nobody had heard him leave.',
  },
];

/**
 * Cold Case has no show in `SHOWS`; each of the other names is carried by at least one.
 */
export const CATEGORIES: readonly PodcastCategory[] = [
  { id: 'investigation', name: 'Investigation', count: 214, hue: 18 },
  { id: 'cold-case', name: 'Cold Case', count: 128, hue: 220 },
  { id: 'interview', name: 'Interview', count: 96, hue: 280 },
  { id: 'legal', name: 'Legal', count: 54, hue: 140 },
  { id: 'archival', name: 'Archival', count: 41, hue: 340 },
  { id: 'narrative', name: 'Narrative', count: 187, hue: 60 },
];

/**
 * The shows that are followed at the start. The desk copies them into a set of its own, so
 * following and unfollowing leave this list alone. `the-long-hallway` is the one show not in it.
 */
export const LIBRARY_SUBSCRIBED = [
  'missing-minutes',
  'cold-harbour',
  'reasonable-doubts',
  'box-nineteen',
  'the-other-chair',
];
/**
 * Ids of episodes, each of which also stands in `QUEUE`.
 */
export const DOWNLOADS = ['ep-mm-07', 'ep-ch-22', 'ep-rd-08'];
/**
 * Ids of episodes, to be looked up with `getEpisode`.
 */
export const QUEUE = ['ep-mm-07', 'ep-ch-22', 'ep-rd-08', 'ep-lh-11', 'ep-bn-03'];
/**
 * Words to search for, not ids: the title of a show, that of an episode, and free phrases.
 */
export const TRENDING = [
  'Missing Minutes',
  'stopped clocks',
  'A Very Good Neighbour',
  'who reads the post',
  'ferries at night',
];

/**
 * A missing id and an unknown one both give null, so a caller can pass on what it has without
 * checking first.
 */
export const getShow = (id: string | null | undefined) => SHOWS.find(show => show.id === id) ?? null;
/**
 * Together with `getShow` it leads from an episode to its colours: `ep-ch-22` names
 * `cold-harbour`, whose hue is 220.
 */
export const getEpisode = (id: string | null | undefined) => EPISODES.find(episode => episode.id === id) ?? null;
