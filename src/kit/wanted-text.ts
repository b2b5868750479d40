/**
 * What a player wants to stand where others may write, too. They type it, leave it there, and then it goes up, also when its
 * field has gone with its screen:
 *
 *     stored   what stands there, as far as this phone has heard
 *     typed    what the player is typing: nobody takes it from them, and nobody else sees it
 *     left     what they have left there: it waits until it is stored
 *
 * A text replaces only what its player had before their eyes when they left it. Where others were quicker, both stand there
 * until the player types again, or takes what the others have written.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Auth } from '../platform/auth';
import { DocumentError, Documents } from '../platform/documents';
import { type TypedWords, UnsentWords } from './unsent-words';

/**
 * Answers whether it was stored. It replaces only what the player has `read`, or what they have saved there before. What is saved
 * while an earlier text is still on its way arrives behind it.
 */
export type Save = (text: string, read: string) => Promise<boolean>;

const ARRIVES_WITHIN_MS = 10_000;

@Injectable({ providedIn: 'root' })
export class WantedTexts {
  private readonly auth = inject(Auth);
  private readonly unsent = inject(UnsentWords);
  private readonly texts = new Map<string, WantedText>();

  constructor() {
    // What failed in a tunnel goes up behind it.
    const stop = inject(Documents).whenConnected(() => this.texts.forEach(text => text.tryAgain()));
    inject(DestroyRef).onDestroy(stop);
  }

  /**
   * Completes once all that was left in a field has arrived, and answers whether anything was on its way. Fails where that takes
   * too long: no old text goes on in its place.
   */
  async arrived(): Promise<boolean> {
    const texts = [...this.texts.values()];
    for (const text of texts) void text.store();
    const answers = texts.flatMap(({ answer }) => answer ?? []);
    if (!answers.length) return false;
    const { promise: isLate, reject } = Promise.withResolvers<never>();
    const timer = setTimeout(() => reject(new DocumentError('unavailable')), ARRIVES_WITHIN_MS);
    await Promise.race([Promise.allSettled(answers), isLate]).finally(() => clearTimeout(timer));
    return true;
  }

  /** All fields for one place share what was typed there, and what is on its way. */
  at(place: string): WantedText {
    const uid = this.auth.user()?.uid;
    const name = `${uid} ${place}`;
    if (!this.texts.has(name))
      this.texts.set(name, new WantedText(place, this.unsent, () => this.auth.user()?.uid === uid));
    return this.texts.get(name)!;
  }

  /** For a form that stores all its fields at once: it asks for what is `given`, and what it leaves over lies on the phone. */
  inForm(place: string): WantedText {
    return new WantedText(place, this.unsent);
  }
}

/** A text that was sent. */
interface Attempt {
  words: TypedWords;
  /** What stood there. */
  read: string;
  isAnswered?: true;
  /** There was a new connection since. */
  isWorthAnother?: true;
}

export class WantedText {
  private readonly place: string;
  private readonly unsent: UnsentWords;
  /** Another player may have taken the phone. */
  private readonly isOwn: () => boolean;
  save: Save | null = null;

  private readonly stored = signal('');
  private readonly typed = signal<TypedWords | null>(null);
  private readonly left = signal<TypedWords | null>(null);
  /** Others have written there since it was left. That stays so, also where they take it back. */
  private readonly isBeside = signal(false);
  /** What was sent from here: it may stand there, or still arrive, whatever the news say. */
  private readonly sent = signal<readonly string[]>([]);
  private last: Attempt | null = null;
  /** While a text is on its way. */
  answer: Promise<unknown> | null = null;
  /** What the screen has told last; null until it has. */
  private news: string | null = null;

  /** What is to stand in the field. */
  readonly text = computed(() => (this.typed() ?? this.left())?.text ?? this.stored());
  /** What others have written there meanwhile, or null. */
  readonly theirs = computed(() => {
    const [typed, left] = [this.typed(), this.left()];
    const isTheirs = typed ? this.isOvertaken(typed) : left && this.isUpToOthers(left);
    return isTheirs ? this.stored() : null;
  });

  constructor(place: string, unsent: UnsentWords, isOwn = () => true) {
    this.place = place;
    this.unsent = unsent;
    this.isOwn = isOwn;
    void this.recall();
  }

  /** There are news of what stands there. */
  hear(text: string): void {
    const left = this.left();
    const wasOvertaken = !!left && this.isOvertaken(left);
    if (text !== this.news) this.sent.update(sent => this.sentSince(text, sent));
    this.news = text;
    this.stored.set(text);
    if (left && !wasOvertaken && this.isOvertaken(left)) this.isBeside.set(true);
    this.forgetSent();
    // What has failed waits for a connection, for its player, or for another text that it may replace.
    if (this.last?.words !== left || this.hasOtherText(this.last)) void this.store();
  }

  type(text: string): void {
    const words = this.typed() ?? this.left();
    const before = words && words.text !== this.stored() ? words.before : this.stored();
    this.typed.set({ text, before });
    this.keep(this.typed());
  }

  /** The player has read what stands beside it, and has decided. */
  leave(): void {
    const typed = this.typed();
    if (typed) {
      this.left.set({ text: typed.text, before: this.stored() });
      this.isBeside.set(false);
      this.typed.set(null);
      this.keep(this.left());
    }
    void this.store();
  }

  /** The player takes back what they are typing, but not what they have left there before. */
  undo(): void {
    if (!this.typed()) return;
    this.typed.set(null);
    this.keep(this.left());
  }

  takeTheirs(): void {
    this.typed.set(null);
    this.left.set(null);
    this.keep(null);
  }

  /** What the player wants to stand there; nothing where that is up to others. */
  given(): string | undefined {
    const left = this.left();
    return this.typed()?.text ?? (left && !this.isUpToOthers(left) ? left.text : undefined);
  }

  /** The line is back. */
  tryAgain(): void {
    if (this.last && !this.last.isAnswered) this.last.isWorthAnother = true;
    else void this.store();
  }

  /** Sends what was left there, unless that is on its way, or up to others. */
  async store(): Promise<void> {
    const [left, read] = [this.left(), this.stored()];
    const isUnderWay = !!this.last && this.last.words === left && !this.last.isAnswered;
    if (!left || !this.save || isUnderWay || this.isUpToOthers(left) || !this.isOwn()) return;
    // While another text may still arrive, only the backend can tell what will stand there.
    if (left.text === read && !this.sent().length) {
      this.left.set(null);
      return this.keep(this.typed());
    }
    const attempt: Attempt = { words: left, read };
    const known = [this.news, ...(this.answer && this.last ? [this.last.words.text] : [])];
    this.last = attempt;
    this.sent.update(sent => [...sent, left.text]);
    const answer = this.save(left.text, read);
    this.answer = answer;
    const isStored = await answer;
    if (this.answer === answer) this.answer = null;
    attempt.isAnswered = true;
    // The news of it may come later, and later ones may have come before. Who empties a field may get its old text back.
    if (isStored && left.text && this.last === attempt && known.includes(this.news)) this.stored.set(left.text);
    // Where the player has left another one since, that one counts.
    if (this.left() !== left) return;
    if (isStored) this.end(left);
    else if (attempt.isWorthAnother || this.hasOtherText(attempt)) await this.store();
  }

  private end(left: TypedWords): void {
    this.left.set(null);
    this.forgetSent();
    void this.unsent.forgetOnceStored(this.place, left.text);
  }

  private hasOtherText({ read, words }: Attempt): boolean {
    return ![read, words.text].includes(this.stored());
  }

  /** What was sent before that text is past. Somebody else may write it again. */
  private sentSince(text: string, sent: readonly string[]): readonly string[] {
    if (sent.includes(text)) return sent.slice(sent.indexOf(text));
    return this.answer ? sent.slice(-1) : [];
  }

  private forgetSent(): void {
    if (!this.typed() && !this.left() && this.news === this.sent().at(-1)) this.sent.set([]);
  }

  private isUpToOthers(left: TypedWords): boolean {
    return left.text !== this.stored() && (this.isBeside() || this.isOvertaken(left));
  }

  private isOvertaken({ text, before }: TypedWords): boolean {
    return ![text, before, ...this.sent()].some(own => own.trim() === this.stored().trim());
  }

  private keep(words: TypedWords | null): void {
    const sent = this.sent();
    if (words) void this.unsent.keep(this.place, { ...words, ...(sent.length && { sent }) });
    else void this.unsent.forget(this.place);
  }

  /** Goes on with what the app was closed on. */
  private async recall(): Promise<void> {
    const words = await this.unsent.recall(this.place);
    if (!words || this.left()) return;
    const { sent = [], ...left } = words;
    this.sent.set(this.news === null ? sent : this.sentSince(this.news, sent));
    this.left.set(left);
    void this.store();
  }
}
