/** Functions that the maker's side of the backend offers over HTTP. */
export interface FunctionAnswer<T = unknown> {
  /** The HTTP status. */
  status: number;
  data: T | null;
}

export abstract class Functions {
  /** Asks a function by GET; every value of the query is encoded. */
  abstract get<T = unknown>(name: string, query?: Record<string, string>): Promise<FunctionAnswer<T>>;
  /** Calls a function by POST, as the signed-in player. */
  abstract call<T = unknown>(name: string, body?: object): Promise<FunctionAnswer<T>>;
}
