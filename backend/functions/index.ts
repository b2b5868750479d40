/**
 * The functions that the makers' side offers, and the work that a written document sets going. Each has a file of its own
 * and a line here. They know nothing but what they are given.
 */
import type { FunctionAnswer } from '../../src/platform/functions.ts';
import type { Data } from '../../src/platform/documents/values.ts';
import type { GameData } from '../game-data.ts';
import { acceptInvite } from './accept-invite.ts';
import { approveComment, showCatalogueComment } from './approve-comments.ts';
import { countCommunityStory, voteForStory } from './community-counters.ts';
import { checkEntry, countVotes, rankEntries } from './contest-entries.ts';
import { coopNudge } from './coop-nudge.ts';
import { copyScene } from './copy-scenes.ts';
import { createCollection } from './create-collection.ts';
import { createProject } from './create-project.ts';
import { dateEntry } from './date-entry.ts';
import { featureStories } from './featured-stories.ts';
import { react } from './react.ts';
import { redeem } from './redeem.ts';
import { releaseStory } from './release-story.ts';
import { verify } from './verify.ts';

export interface FunctionCall {
  query: Record<string, string>;
  /** Nothing when the function is asked by GET. */
  body: Data | null;
  /** The signed-in player. */
  uid: string | null;
  data: Pick<GameData, 'get' | 'list' | 'listAll' | 'write' | 'transaction'>;
}

export type BackendFunction = (call: FunctionCall) => Promise<FunctionAnswer>;

export const FUNCTIONS: Record<string, BackendFunction> = {
  verify,
  coopNudge,
  react,
  redeem,
  cugc_start: countCommunityStory('start'),
  cugc_complete: countCommunityStory('complete'),
  cugc_skip: countCommunityStory('skip'),
  cugc_upvote: voteForStory(true),
  cugc_downvote: voteForStory(false),
  cugc_createProject: createProject,
  cugc_createCollection: createCollection,
  cugc_acceptInvite: acceptInvite,
};

interface WrittenDocument extends Pick<FunctionCall, 'data'> {
  /** What the names of the pattern stand for. */
  at: Record<string, string>;
  /** The document as it was; null where there was none. */
  before?: Data | null;
  /** When it was written. */
  when?: number;
}

/**
 * It may be started twice, late or beside itself. So it works out its result from the documents as they now are, the
 * written one included, and never adds one per start.
 */
export type WrittenJob = (written: WrittenDocument) => Promise<void>;

/** By the pattern of the path: `csupport/threads/threads/{uid}`. */
export const WHEN_WRITTEN: Record<string, WrittenJob> = {
  'cugc/projects/projects/{project}/scenes/{scene}/items/{item}': copyScene,
  'cugc/episodes/episodes/{project}': releaseStory,
  'cugc/catalogue/catalogue/{entry}': dateEntry,
  'cugc/feeds/catalogue/{story}': featureStories(false),
  'cugc/submissions/{preset}/{uid}/submissions/{entry}': checkEntry,
  'cugc/presets/presets/{preset}/catalogue/{entry}': rankEntries,
  'cugc/votes/votes/{entry}/votes/{uid}': countVotes,
};

/** Where players' comments are not read before others see them. */
export const APPROVING: Record<string, WrittenJob> = {
  'cugc/feeds/catalogue/{story}': featureStories(true),
  'socials2_comments/{comment}': approveComment('socials2_comments'),
  'cugc/comments/comments/{comment}': approveComment('cugc', 'comments', 'comments'),
  'cugc/comments/catalogue/{comment}': showCatalogueComment,
};
