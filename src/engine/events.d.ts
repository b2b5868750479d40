/** What the stories tell over the event bus, and ask for. */
import type { FeedLastEntry } from './last-lines';
import type { ContinueResult } from './looking-ahead';
import type { QueuedMessage } from './message-queue';
import type { SpinoffInfo } from './spinoffs/spinoff-info';
import type { Message, Scene, SceneInfo } from './story-format';

declare module '../platform/events' {
  interface Channels {
    askForNotifications: undefined;
    subscribeTopic: { topic: string };
    unsubscribeTopic: { topic: string };
    goToSocials: undefined;
    goToRadio: undefined;
    socialsPostTriggered: { postId: string; at: number };
    STB_start: { episodeId: string };
    ECH_downloadAndStart: { sceneId: string };
    ECH_downloadAndStartTutoring: { sceneId: string; forceRestart?: boolean; openOnStart?: boolean };
    STB_unlocked: string;
    SYNC_findRunningStoryboards: undefined;
    updateStoryboardsOverview: undefined;
    /** Lines, decisions and ends of a scene that wait from now on, with all that waits beside them. */
    linesPlanned: { info: SceneInfo; plan: ContinueResult; waiting: ReadonlyMap<string, QueuedMessage> };
    /** A line no longer waits. */
    lineWithdrawn: { sceneId: string; messageId: string };
    /** A variable holds what the account has told of another phone, or what is for this one alone. */
    variableHeard: { key: string };
    /** A line has come into a chat that is not open. */
    lineArrived: { scene: Scene; message: Message };
    /** The partner in a run has done something, or the run is left. */
    coopChanged: { run: string; stb: string };
    /** Waiting lines of one scene that now come earlier. */
    executedSkip: { messagesToAdjustInCurrentScene: QueuedMessage[] };
    feedLastMessageChanged: { sceneId: string; entry: FeedLastEntry };
    feedDataChanged: undefined;
    minigameLevelWon: { mngId: string; levelId: string; type: string | null; firstTry: boolean; tickets: number };
    /** Something was done that reputation can grow from. */
    reputation: { source: string; id?: string; turns?: number };
    spinoffsLoaded: readonly SpinoffInfo[];
  }
}
