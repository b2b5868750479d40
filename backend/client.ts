/** One connection of the app, and what it is to be told. */
import type { AuthUser } from '../src/platform/auth.ts';
import type { Answer, News } from '../src/platform/embedded/protocol.ts';
import { textsOf } from './documents.ts';
import { BYTES_BESIDE_WATCH, BYTES_OF_ID, MOST_UNSENT_BYTES, MOST_WAITING_BYTES } from './limits.ts';
import type { Page } from './pages.ts';
import type { Asker, Line, Turns } from './turns.ts';
import type { Watch } from './watches.ts';

/** What is longer goes out in pieces. */
const PIECE_LENGTH = 1_000_000;

/** The wire to the app. Only the first is there in all cases. */
export interface Wire {
  /** One message, in pieces. */
  send(texts: readonly string[]): void;
  /** How much of what was sent is still on its way. */
  unsent?(): number;
  /** Takes up nothing more, until it may go on. */
  pause?(): void;
  resume?(): void;
  /** Ends a connection that makes no sense. */
  end?(): void;
}

/** The pieces of one text. */
type Texts = readonly string[];

export class Client implements Asker {
  readonly from: string;
  readonly line: Line;
  /** Whether somebody is there must be heard beside long work. */
  readonly pulse: Line;
  readonly watches = new Map<number, Watch>();
  /** Those that have something to hear. */
  readonly pending = new Set<Watch>();
  /** What its watches ask for, and how many documents they have been told of. */
  watchBytes = 0;
  watchedDocuments = 0;
  page: Page | null = null;
  token: string | null = null;
  uid: string | null = null;
  /** Whether who is signed in has changed, and it has not heard of that yet. */
  isUserOld = false;
  readonly wire: Wire;
  /** What it has said and nobody has done yet. */
  waitingBytes = 0;
  private answers: Texts[] = [];
  private news: Texts[] = [];
  private others: Texts[] = [];
  private length = 0;

  constructor(from: string, wire: Wire, turns: Turns, mustWait: (asker: Asker) => boolean) {
    this.from = from;
    this.wire = wire;
    this.line = turns.newLine(this, () => this.isBehind() || mustWait(this));
    this.pulse = turns.newLine(this, () => this.isBehind());
  }

  isBehind(): boolean {
    return (this.wire.unsent?.() ?? 0) > MOST_UNSENT_BYTES;
  }

  /** Counts what it has said and nobody has read yet, or what was read of it. */
  waits(bytes: number): void {
    const before = this.waitingBytes;
    this.waitingBytes += bytes;
    if (this.waitingBytes > MOST_WAITING_BYTES) this.wire.pause?.();
    else if (before > MOST_WAITING_BYTES) this.wire.resume?.();
  }

  /** What lies in memory for it, beside what is on its way. */
  heldBytes(): number {
    const watched = this.watches.size * BYTES_BESIDE_WATCH + this.watchBytes + this.watchedDocuments * BYTES_OF_ID;
    return this.waitingBytes + this.length + watched;
  }

  /** Whether there is something left to do for it or to tell it. */
  hasMore(): boolean {
    return this.line.tasks.length > 0 || this.hasNews();
  }

  hasNews(): boolean {
    return this.pending.size > 0 || this.length > 0 || this.isUserOld;
  }

  tell(answer: Answer): void {
    this.add(this.answers, toTexts(answer));
  }

  tellNews(news: News): void {
    const { found, ...rest } = news;
    this.add(this.news, [`${JSON.stringify(rest).slice(0, -1)},"found":`, ...listed(found.map(textsOf)), '}']);
  }

  tellUser(user: AuthUser): void {
    this.add(this.others, [`"user":${JSON.stringify(user)}`]);
  }

  tellEnded(token: string): void {
    this.add(this.others, [`"ended":${JSON.stringify(token)}`]);
  }

  /** At once, so that it is right, and who asks whether somebody is there need not wait for news. */
  tellTime(): void {
    this.wire.send([`{"time":${Date.now()}}`]);
  }

  /** Sends what was told, in one message: the app takes it up as one. */
  flush(): void {
    if (!this.length) return;
    const { answers, news, others } = this;
    this.answers = [];
    this.news = [];
    this.others = [];
    this.length = 0;
    const parts = [...others];
    if (answers.length) parts.push(['"answers":', ...listed(answers)]);
    if (news.length) parts.push(['"news":', ...listed(news)]);
    this.wire.send(['{', ...inRow(parts), '}']);
  }

  private add(list: Texts[], texts: Texts): void {
    list.push(texts);
    for (const { length } of texts) this.length += length;
    if (this.length > PIECE_LENGTH) this.flush();
  }
}

function toTexts(answer: Answer): Texts {
  const { id, value } = answer;
  return Array.isArray(value) ? [`{"id":${id},"value":`, ...listed(value.map(textsOf)), '}'] : [JSON.stringify(answer)];
}

const listed = (parts: readonly Texts[]): Texts => ['[', ...inRow(parts), ']'];

const inRow = (parts: readonly Texts[]): Texts => parts.flatMap((texts, n) => (n ? [',', ...texts] : texts));
