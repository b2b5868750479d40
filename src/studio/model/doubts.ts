/** What readers get otherwise than its author has written it: those who prepare a story fill it, and its author hears of it. */
export class Doubts {
  /** Titles of the scenes that have no line yet. The story leads past them. */
  readonly empty: string[] = [];
  /** Variables that are set behind a question, and hold before it is asked. */
  readonly early = new Set<string>();
  /** Titles of the scenes in which somebody speaks who is not in the cast any more. */
  readonly uncast = new Set<string>();
  /** Titles of the scenes in which an answer still waits for its text. */
  readonly unwritten = new Set<string>();

  get areAny(): boolean {
    return [this.empty.length, this.early.size, this.uncast.size, this.unwritten.size].some(count => count > 0);
  }
}
