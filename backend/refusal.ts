/** Why the backend does not do what was asked: told to the one who asked, as a code. */
export class Refusal extends Error {
  readonly code: string;
  /** When it can be tried again, where that is known. */
  readonly retryInMs?: number;

  constructor(code: string, message: string = code, retryInMs?: number) {
    super(message);
    this.code = code;
    this.retryInMs = retryInMs;
  }
}
