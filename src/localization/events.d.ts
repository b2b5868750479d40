/** What this room tells over the event bus. */
declare module '../platform/events' {
  interface Channels {
    languageChanged: undefined;
  }
}
export {};
