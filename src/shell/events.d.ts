/** What this room tells over the event bus, and asks for. */
declare module '../platform/events' {
  interface Channels {
    askForRating: undefined;
    /** The player has withdrawn the consent that an anonymous account rests on. */
    signOut: undefined;
    screenshotMockFeed: { feedId: string };
    screenshotMockChat: undefined;
    screenshotMockRuvevoBoathouseChat: undefined;
    screenshotMockSocials: undefined;
    screenshotMockSocialsUnknown: undefined;
  }
}
export {};
