/** What this room tells over the event bus. */
declare module '../platform/events' {
  interface Channels {
    /** Somebody wanted to sign in with an address that has no account yet. */
    suggestSignUp: undefined;
  }
}
export {};
