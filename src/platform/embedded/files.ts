/** Uploaded files in the embedded backend. */
import { Files } from '../files';
import { Connection } from './connection';

/**
 * Every call is one question on the connection it was given, and its promise is handed on as it
 * is. Nothing is kept here, so an address is asked for anew each time.
 */
export class EmbeddedFiles extends Files {
  private readonly connection: Connection;

  constructor(connection: Connection) {
    super();
    this.connection = connection;
  }

  upload(path: readonly string[], base64: string, contentType: string): Promise<string> {
    return this.connection.ask({ ask: 'upload', path, base64, contentType });
  }

  address(path: readonly string[]): Promise<string> {
    return this.connection.ask({ ask: 'address', path });
  }

  /**
   * The question is called `discard` here, while `delete` is a kind of write to documents.
   */
  delete(path: readonly string[]): Promise<void> {
    return this.connection.ask({ ask: 'discard', path });
  }
}
