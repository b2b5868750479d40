/** What this room tells over the event bus, and asks for. */
import type { WrittenVariable } from './variables/variable-writes';

declare module '../platform/events' {
  interface Channels {
    askForRating: undefined;
    /** The chat that stands there already, and may have begun anew. */
    chatOpenedAgain: undefined;
    /** Before the stories are there that start what it asks for. */
    variableWritten: WrittenVariable;
    /** The player has withdrawn the consent that an anonymous account rests on. */
    signOut: undefined;
    screenshotMockFeed: { feedId: string };
    screenshotMockChat: undefined;
    screenshotMockRuvevoBoathouseChat: undefined;
    screenshotMockSocials: undefined;
    screenshotMockSocialsUnknown: undefined;
  }
}
