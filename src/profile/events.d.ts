/** What this room tells over the event bus. */
import type { ReputationStanding } from './rewards/reputation-rules';

declare module '../platform/events' {
  interface Channels {
    reputationChanged: { points: number; gained: number; standing: ReputationStanding; rankUp: boolean };
    scrapbookChanged: undefined;
    userPicChanged: undefined;
  }
}
