/** The one connection that documents, sign-in, files and functions share. */
import { DocumentError, DocumentErrorCode } from '../documents';
import { Answer, Question, Reply, Session } from './protocol';

const FIRST_PAUSE_MS = 500;
const LONGEST_PAUSE_MS = 30_000;
/** Who has not answered a waking phone by then gets a second line beside it. */
const DOUBT_AFTER_MS = 400;
/** Who hears nothing for so long after a question gets a second line, too. */
const FIRST_PATIENCE_MS = 1_000;
/** So often a second line is tried with the same pause. */
const TRIES_IN_A_ROW = 4;
/** So long nobody may stay silent, whoever asks: new lines can seem to open for ever. */
const GIVES_UP_AFTER_MS = 10_000;
/** A question of that length may still be on its way. */
const LONG_QUESTION = 20_000;
/** The backend ends connections that send more than this at once. */
const LONGEST_TEXT = 10_000_000;

/** Opens a way to the backend: a socket, or in tests the backend itself. It tells nothing before it has returned. */
export type Dial = (line: { opened(): void; heard(text: string): void; lost(): void }) => Line;

export interface Line {
  send(text: string): void;
  /** Finds out whether the other side still answers. */
  check(): void;
  /** Ends the line, which then tells nothing more. */
  close(): void;
}

/** Where the session is kept while the app is closed. */
export interface SessionStore {
  read(): Session | null;
  write(session: Session | null): void;
  /** Tells when another window has signed in or out. */
  changedElsewhere(tell: () => void): void;
}

interface Asked {
  text: string;
  /** Whether it may have arrived, or was promised to. */
  sent: boolean;
  /** When it was asked last. */
  at: number;
  /** How often patience has ended since somebody spoke. */
  silences: number;
  /**
   * What to do when the connection is lost: watches go on, and so does a write that may have arrived. Who reads waits if
   * another line is at hand.
   */
  again: 'always' | 'if sent' | 'on another line' | 'never';
  answered(answer: Answer): void;
}

export class Connection {
  /** Hear each reply before those who asked get their answers. */
  readonly listeners: ((reply: Reply) => void)[] = [];
  readonly sessions: SessionStore;
  private readonly opened = new Set<() => void>();
  private readonly dial: Dial;
  private readonly page = crypto.getRandomValues(new Uint32Array(4)).join('-');
  private readonly asked = new Map<number, Asked>();
  private lastId = 0;
  /** The line in use. Others may be opening. */
  private line: Line | null = null;
  private readonly opening = new Set<Line>();
  private failedAt = -Infinity;
  private pause = FIRST_PAUSE_MS;
  private retry: ReturnType<typeof setTimeout> | undefined;
  private doubt: ReturnType<typeof setTimeout> | undefined;
  private silence: ReturnType<typeof setTimeout> | undefined;
  private patience = FIRST_PATIENCE_MS;
  private hasSpoken = false;
  /** Somebody was told that nobody answers. */
  private isMissed = false;

  constructor(dial: Dial, sessions: SessionStore) {
    this.dial = dial;
    this.sessions = sessions;
  }

  ask<T>(question: Question): Promise<T> {
    return new Promise((resolve, reject) => {
      this.post(question, answer => (answer.code ? reject(refusal(answer)) : resolve(answer.value as T)));
    });
  }

  /** Asks and returns the id by which replies name the question. */
  post(question: Question, answered: (answer: Answer) => void): number {
    const id = ++this.lastId;
    const text = JSON.stringify({ id, ...question });
    if (text.length > LONGEST_TEXT) throw new DocumentError('invalid-argument', 'Too large to send');
    this.asked.set(id, { text, sent: !!this.line, at: Date.now(), silences: 0, again: againOf(question), answered });
    this.silence ??= setTimeout(() => this.outOfPatience(), this.patience);
    if (this.line) this.line.send(`[${text}]`);
    else if (this.opening.size) return id;
    // Many questions in a row ask no more often than the pause allows.
    else if (Date.now() - this.failedAt < FIRST_PAUSE_MS) queueMicrotask(() => this.interrupt());
    else this.connect();
    return id;
  }

  /** Tells of each line that comes into use, and of the old one if it speaks again after somebody has missed it. */
  whenOpened(tell: () => void): () => void {
    this.opened.add(tell);
    return () => this.opened.delete(tell);
  }

  unwatch(watch: number): void {
    if (this.asked.delete(watch) && this.line) this.post({ ask: 'unwatch', watch }, () => {});
  }

  /** Neither sends this question again nor waits for its answer. */
  forget(id: number): void {
    this.asked.delete(id);
    this.isMissed = true;
  }

  /** Goes on asking this on new lines, even if no line was open for it so far. */
  persist(id: number): void {
    const asked = this.asked.get(id);
    if (asked) asked.sent = true;
    this.isMissed = true;
  }

  /** Tells the backend anew who plays. */
  greet(): void {
    this.line?.send(`[${this.hello()}]`);
  }

  /** The phone woke or found a network: the connection may be lost, or seem to be there and carry nothing. */
  wake(): void {
    this.pause = FIRST_PAUSE_MS;
    if (!this.line && !this.opening.size) return this.connect();
    this.doubtLine();
  }

  close(): void {
    clearTimeout(this.retry);
    clearTimeout(this.doubt);
    clearTimeout(this.silence);
    for (const line of [this.line, ...this.opening]) line?.close();
    this.line = null;
    this.opening.clear();
  }

  private doubtLine(): void {
    this.line?.check();
    this.doubt ??= setTimeout(() => {
      this.doubt = undefined;
      this.connect();
    }, DOUBT_AFTER_MS);
  }

  /** A line that was dead for a moment may carry nothing for many seconds more, though a new one would. */
  private outOfPatience(): void {
    this.silence = undefined;
    const waiting = this.waiting();
    if (!waiting.length) return;
    this.silence = setTimeout(() => this.outOfPatience(), this.patience);
    if (waiting.some(({ text }) => text.length > LONG_QUESTION)) return;
    for (const asked of waiting) asked.silences = this.hasSpoken ? 1 : asked.silences + 1;
    this.hasSpoken = false;
    // Who asks anew may have left the tunnel, whatever has been waiting since then.
    const silences = Math.min(...waiting.map(asked => asked.silences));
    // Most tunnels are short. After that the pauses grow: whoever is only slow must not be pushed.
    const isTimeToTry = silences <= TRIES_IN_A_ROW || Number.isInteger(Math.log2(silences));
    if (isTimeToTry && (this.line || this.opening.size)) this.doubtLine();
    this.giveUp();
  }

  /** Writes that may have arrived go on waiting. */
  private giveUp(): void {
    const isLate = ({ again, silences }: Asked) =>
      again !== 'if sent' && silences > 1 && silences * this.patience >= GIVES_UP_AFTER_MS;
    const late = [...this.asked].filter(([, asked]) => isLate(asked));
    if (!late.length) return;
    this.isMissed = true;
    this.hear({ answers: late.map(([id]) => unanswered(id)) });
  }

  private waiting(): Asked[] {
    return [...this.asked.values()].filter(({ again }) => again !== 'always');
  }

  /** Of two lines, the first that speaks is kept: the backend may only be slow, and all that is asked again makes it slower. */
  private connect(): void {
    clearTimeout(this.retry);
    const use = () => {
      this.keep(line);
      this.greetAndAskAgain(line);
    };
    const line = this.dial({
      opened: () => (this.line ? line.check() : use()),
      heard: text => {
        if (this.opening.has(line)) use();
        if (line !== this.line) return;
        this.keep(line);
        this.pause = FIRST_PAUSE_MS;
        this.hear(JSON.parse(text));
        if (this.isMissed) this.tellOpened();
      },
      lost: () => this.lost(line),
    });
    this.opening.add(line);
  }

  private keep(line: Line): void {
    this.hasSpoken = true;
    clearTimeout(this.doubt);
    this.doubt = undefined;
    // The old one is slow, or was busy with a long answer, which begins anew.
    if (this.line && this.opening.size) this.patience *= 2;
    this.opening.delete(line);
    for (const other of this.opening) other.close();
    this.opening.clear();
    if (this.line === line) return;
    const old = this.line;
    this.line = null;
    old?.close();
    if (old) this.interrupt(true);
    this.line = line;
  }

  private greetAndAskAgain(line: Line): void {
    const texts = [...this.asked.values()].map(asked => {
      asked.sent = true;
      asked.at = Date.now();
      return asked.text;
    });
    // In one message, so that unconfirmed writes and the watches that show them are answered together.
    line.send(`[${[this.hello(), ...texts]}]`);
    this.tellOpened();
  }

  private tellOpened(): void {
    this.isMissed = false;
    for (const tell of this.opened) tell();
  }

  private hello(): string {
    const token = this.sessions.read()?.token ?? null;
    return JSON.stringify({ id: ++this.lastId, ask: 'hello', page: this.page, token });
  }

  private lost(line: Line): void {
    const wasInUse = line === this.line;
    if (!this.opening.delete(line) && !wasInUse) return;
    if (wasInUse) this.line = null;
    else this.failedAt = Date.now();
    if (!this.line && !this.opening.size) {
      this.retry = setTimeout(() => this.connect(), this.pause);
      this.pause = Math.min(this.pause * 2, LONGEST_PAUSE_MS);
    } else if (!wasInUse) return;
    // Another line that is opening must not ask again for what may have been done already.
    this.interrupt();
  }

  /** Tells those whose questions are not asked again. */
  private interrupt(hasOtherLine = this.opening.size > 0): void {
    if (this.line) return;
    const answers: Answer[] = [];
    for (const [id, { again, sent }] of this.asked) {
      const waits =
        again === 'always' || (again === 'if sent' && sent) || (again === 'on another line' && hasOtherLine);
      if (!waits) answers.push(unanswered(id));
    }
    this.hear({ answers });
  }

  private hear(reply: Reply): void {
    for (const listener of this.listeners) listener(reply);
    let isQuick = false;
    for (const answer of reply.answers ?? []) {
      const asked = this.asked.get(answer.id);
      this.asked.delete(answer.id);
      if (asked && Date.now() - asked.at < FIRST_PATIENCE_MS) isQuick = true;
      asked?.answered(answer);
    }
    clearTimeout(this.silence);
    this.silence = undefined;
    if (this.waiting().length) this.silence = setTimeout(() => this.outOfPatience(), this.patience);
    else if (isQuick) this.patience = FIRST_PATIENCE_MS;
  }
}

/** The backend does a write only once, however often it is asked. A transaction is sent now or never. */
function againOf(question: Question): Asked['again'] {
  switch (question.ask) {
    case 'watch':
      return 'always';
    case 'write':
      return question.read ? 'never' : 'if sent';
    case 'get':
    case 'list':
      return 'on another line';
    default:
      return 'never';
  }
}

function unanswered(id: number): Answer {
  return { id, code: 'unavailable', text: 'No connection' };
}

export function refusal({ code, text, retryInMs }: Answer): DocumentError {
  return new DocumentError(code as DocumentErrorCode, text, retryInMs);
}
