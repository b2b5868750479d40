/** The functions of the embedded backend. */
import { FunctionAnswer, Functions } from '../functions';
import { Connection } from './connection';

/**
 * Both ways to call a function become the same question. They differ in the body: null for `get`,
 * an object for `call`, even an empty one, while the query of a `call` is empty.
 */
export class EmbeddedFunctions extends Functions {
  private readonly connection: Connection;

  constructor(connection: Connection) {
    super();
    this.connection = connection;
  }

  get<T>(name: string, query: Record<string, string> = {}): Promise<FunctionAnswer<T>> {
    return this.connection.ask({ ask: 'function', name, query, body: null });
  }

  call<T>(name: string, body: object = {}): Promise<FunctionAnswer<T>> {
    return this.connection.ask({ ask: 'function', name, query: {}, body });
  }
}
