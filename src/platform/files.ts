/** Files that players upload, such as pictures for the support. */
export abstract class Files {
  /** Stores base64 data and answers the address under which the file can be read. */
  abstract upload(path: readonly string[], base64: string, contentType: string): Promise<string>;
  abstract address(path: readonly string[]): Promise<string>;
  abstract delete(path: readonly string[]): Promise<void>;
}
