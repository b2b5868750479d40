/** Why the backend does not do what was asked: told to the one who asked, as a code. */
export class Refusal extends Error {
  readonly code: string;

  constructor(code: string, message: string = code) {
    super(message);
    this.code = code;
  }
}
