/** What readers get otherwise than its author has written it: those who prepare a story fill it, and its author hears of it. */
export class Doubts {
  /** Titles of the scenes that have no line yet. The story leads past them. */
  readonly empty: string[] = [];
  /** Variables that hold on all sides of a question, though not all of them set them so. */
  readonly spread = new Set<string>();

  /** Titles of the scenes in which an answer still waits for its text. */
  readonly unwritten = new Set<string>();

  get areAny(): boolean {
    return this.empty.length > 0 || this.spread.size > 0 || this.unwritten.size > 0;
  }
}
