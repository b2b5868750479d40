/**
 * What a visitor may cost: every size, number and pace that the backend takes from outside, and why so much. All lie far
 * above what an honest player meets. Who meets one is told so: see `refusal.ts`.
 */

const KB = 1024;
const MB = 1024 * KB;
const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

/** Its letters, and what it costs to read. The app sends ten at most: a picture for the support, or a large scene. */
export const LARGEST_MESSAGE_BYTES = 16 * MB;
/** Who has not signed in has nothing larger to say. */
export const LARGEST_FIRST_BYTES = MB;
/** The body of a request over HTTP, with what its pieces take: what those who run the game answer. Functions and forms take a few lines. */
export const LARGEST_BODY_BYTES = 100_000;
/** A phone that comes back asks at once for all that it had open. */
export const MOST_REQUESTS_AT_ONCE = 20_000;
/** What one connection may have waiting. It is read no further until that is done. */
export const MOST_WAITING_BYTES = 4 * MB;
/** What a message costs in memory beside its text: millions of empty ones would fill it. */
export const BYTES_BESIDE_MESSAGE = 1_000;
/** Who takes up less than is sent gets nothing more until this much is left. */
export const MOST_UNSENT_BYTES = 8 * MB;
/** A school or a whole mobile network may come from one address, and each of its players has a phone or two. */
export const MOST_CONNECTIONS_FROM_ADDRESS = 300;
/** What lies in memory for all of them: messages that never end, answers that nobody takes up, and what they watch. Thirty can send a photo at once. */
export const MOST_BYTES_HELD_FOR_ADDRESS = 256 * MB;
/** The same for all addresses together. */
export const MOST_BYTES_HELD = 1024 * MB;
/** In which a message comes: browsers cut the largest into a thousand at most. */
export const MOST_PIECES_OF_MESSAGE = 2_000;
/** In which such a piece comes over a poor line: a kilobyte and a half at a time. */
export const MOST_PACKETS_OF_PIECE = 16_000;
/** What a piece or a packet takes in memory beside its letters. */
export const BYTES_BESIDE_PIECE = 150;
/** What an answer over HTTP takes beside what waits to be sent: so much of a file is read ahead. */
export const BYTES_BESIDE_ANSWER = 64 * KB;
/** Of one request over HTTP: browsers and proxies send twenty or thirty, and each takes time to read. */
export const MOST_HEADERS = 100;
/** Browsers open six more for files, for each page. The system has some ten thousand for all. */
export const MOST_LINES_FROM_ADDRESS = 3_000;

/** Nobody keeps the others waiting for longer than this, unless one piece of work takes longer. */
export const TURN_MS = 20;
/** Of what begins behind the turn, such as a look at an account: each takes up to a tenth of a millisecond there. */
export const MOST_BEGUN_IN_TURN = 50;

/** Jobs that written documents set going, each for another address: what one reads may take fifty MB of memory. */
export const MOST_JOBS_AT_ONCE = 5;
/** What one address has written and no job has looked at yet. Whoever still writes there waits for the jobs. */
export const MOST_BYTES_BEFORE_JOBS = 64 * MB;

/** As many as the hosted database takes. */
export const MOST_WRITES_AT_ONCE = 500;
/** What all documents cost that are read, compared and written for one request: a thick scrapbook is brought together with half of it. */
export const MOST_COST_OF_REQUEST = 32 * MB;
/** Screens ask for three. */
export const MOST_CONDITIONS = 10;
/** Names, searched values, the place behind which a list goes on, and what functions and forms are sent. */
export const LONGEST_TEXT = 10_000;
/** Under which a page of the app says what it has written: it is kept for a month. */
export const LONGEST_PAGE_ID = 100;
/** As mail servers take none longer. */
export const LONGEST_EMAIL = 254;
/** Of a document or a file: the longest of ours has two hundred letters. */
export const LONGEST_PATH = 1_000;
/** Where it stands in an address, as other alphabets take several letters there for one. */
export const LONGEST_ADDRESS = 3 * LONGEST_PATH;
/** Ours have ten at most. */
export const MOST_SEGMENTS_OF_PATH = 30;

/** One for each post that somebody scrolls past, and a few dozen for all else. */
export const MOST_WATCHES = 2_000;
/** Of all connections from one address: each takes more than a kilobyte. Three hundred phones have as many each. */
export const MOST_WATCHES_FROM_ADDRESS = 100_000;
/** What each of them takes in memory, and each document that it was told of. */
export const BYTES_BESIDE_WATCH = 1_000;
export const BYTES_OF_ID = 50;
/** Of what they ask for: two hundred letters each is much. */
export const MOST_WATCH_BYTES = MB;
/** Of all that one connection watches; a player has a few thousand variables. */
export const MOST_WATCHED_DOCUMENTS = 200_000;
/** Of all connections from one address: their ids lie in memory. */
export const MOST_WATCHED_FROM_ADDRESS = 2_000_000;

/** As in the hosted database. */
export const LARGEST_DOCUMENT_BYTES = MB;
/** What a document costs beside its text: a list of 50,000 tiny ones takes a tenth of a second to search. */
export const BYTES_BESIDE_DOCUMENT = 1_000;
/** For each different name of its fields, as the engine keeps something for each. Most documents have no more than the ordinary ones. */
export const BYTES_BESIDE_NAME = 200;
export const ORDINARY_NAMES = 10;
/** No hosted database takes a longer one. The engine tells long names of one length apart by comparing all their letters. */
export const LONGEST_NAME = 1_500;
export const BYTES_FOR_LETTER_OF_LONG_NAME = 20;
/** For each comma and bracket in it: what lies between them takes so much memory. Two thirds of what a scene costs. */
export const BYTES_BESIDE_PART = 30;
/** What the documents cost that a list looks through: a quarter of a second. A story of two hundred long scenes costs half of it. */
export const MOST_COST_OF_LIST = 48 * MB;
/** Where everybody writes, nobody's document is larger, and a list that is longer shows only its beginning: ten thousand comments. */
export const MOST_COST_WHERE_ALL_WRITE = { document: 200_000, list: 16 * MB } as const;
/** What all players fill is read in portions of so much: a hundredth of a second each. */
export const COST_OF_PORTION = 4 * MB;
/** All documents that a player has written last. Such a story, released ten times in two languages, costs half of it. */
export const MOST_COST_OF_PLAYER = 1024 * MB;

/** What an open page costs on the disk, as the backend remembers which of its writes were refused. */
export const BYTES_FOR_PAGE = 10_000;

/** A photo from a good phone. */
export const LARGEST_FILE_BYTES = 5 * MB;
/** What a file costs beside what is in it: each upload looks through all that its player has. */
export const BYTES_BESIDE_FILE = 10_000;
/** All files of a player. */
export const MOST_FILE_BYTES = 100 * MB;

/** Comments of one player under one post: more than a long evening's talk. */
export const MOST_COMMENTS_UNDER_ONE = 100;

/** How often something may happen, and within which time. */
export interface PaceLimit {
  readonly most: number;
  readonly withinMs: number;
}

/** A school opens the game for the first time. Each of its players may do all that players may. */
export const NEW_ACCOUNTS_FROM_ADDRESS: PaceLimit = { most: 300, withinMs: HOUR_MS };
/** What they add to the disk, in bytes: a class that puts its photos in. */
export const ADDED_FROM_ADDRESS: PaceLimit = { most: 1024 * MB, withinMs: HOUR_MS };
/** The same without an account: a new phone asks for its name, and has nothing else to write. */
export const ADDED_WITHOUT_ACCOUNT: PaceLimit = { most: 10 * MB, withinMs: HOUR_MS };
/**
 * What one address fills of the disk in a day, as a part of the room that is free: alone it could else leave none to all
 * others. With the least of it an author releases a long story ten times. Photos end there, all else once it is filled twice.
 */
export const FILLED_FROM_ADDRESS = { part: 1 / 20, least: 100 * MB, withinMs: 24 * HOUR_MS } as const;
/** For one account, from one address. */
export const PASSWORD_ATTEMPTS: PaceLimit = { most: 10, withinMs: 10 * MINUTE_MS };
/** Each takes a third of a second and 128 MB to work out, one after the other. Two classes may wait at one address. */
export const MOST_PASSWORDS_WAITING = 60;
/** To one mailbox, asked for from one address: a stranger's do not count for the owner. */
export const MAILS_ASKED_FROM_ADDRESS: PaceLimit = { most: 5, withinMs: HOUR_MS };
/** To one mailbox, whoever asks: strangers together cannot fill it. */
export const MAILS_TO_ADDRESS: PaceLimit = { most: 30, withinMs: HOUR_MS };
/** Each is a file of its own on the disk. */
export const BYTES_OF_MAIL = 5_000;
/** The makers' functions count starts, ends and votes of stories: a few a minute for each player. */
export const FUNCTION_CALLS: PaceLimit = { most: 3_000, withinMs: MINUTE_MS };
/** Nobody types more codes, and whoever guesses them needs millions. */
export const COUPON_ATTEMPTS: PaceLimit = { most: 30, withinMs: 10 * MINUTE_MS };

/** What the log takes: some hundred kilobytes a minute, and whoever reads it sees what is wrong. */
export const ERRORS_TOLD: PaceLimit = { most: 100, withinMs: MINUTE_MS };

/** With less room on the disk those who run the game are told. */
export const LEAST_FREE_BYTES = 1024 * MB;

/** What players write and others see, in letters; the screens cut most of it much earlier. */
export const LETTERS = {
  /** Ids, languages, versions, addresses of pictures. */
  mark: 500,
  /** Under which name somebody comments; there it stands in one line. */
  commenter: 32,
  /** Pseudonyms, people in stories, a row of authors. */
  name: 500,
  title: 1_000,
  comment: 1_000,
  /** What a story's only comment by a reader says: its field has no end. */
  review: 10_000,
  report: 2_000,
  /** Descriptions and notes. */
  description: 20_000,
  /** One message of a story. */
  message: 50_000,
  /** A player's small portrait, in base64. */
  picture: 100_000,
} as const;

/** Entries of a list, such as the tags, the cast or the authors of a story. */
export const LONGEST_LIST = 1_000;

/** Phones' clocks go wrong, by a time zone or by half a day; what is dated later than that would stay first for ever. */
export const CLOCK_AHEAD_MS = 86_400_000;
/** Those of a hosted project differ by no more. */
export const CLOCKS_DIFFER_MS = 5_000;

/**
 * Votes for one entry, of which all but the first cost a ticket. Tickets lie on the phone: a hundred make a player rich there,
 * and nobody earns one a minute for long.
 */
export const VOTES = { atOnce: 100, oneMoreAfterMs: 60_000 } as const;

/** Reactions and votes in polls: a finger that taps as fast as it can, and what a poor line has held back. */
export const TAPS: PaceLimit = { most: 30, withinMs: 10_000 };
