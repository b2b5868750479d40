/** What this room tells over the event bus, and asks for. */
declare module '../platform/events' {
  interface Channels {
    socialsDataChanged: undefined;
    socialsCommentsChanged: undefined;
    /** A contest of a story world, if the player has come far enough for it. */
    openContest: { world: string; contest: string };
  }
}
export {};
