/** The functions that the makers' side offers. Each has a file of its own and a line here. */
import type { FunctionAnswer } from '../../src/platform/functions.ts';
import type { Data } from '../../src/platform/embedded/values.ts';
import type { Backend } from '../backend.ts';
import { countCommunityStory, voteForStory } from './community-counters.ts';
import { verify } from './verify.ts';

export interface FunctionCall {
  query: Record<string, string>;
  /** Nothing when the function is asked by GET. */
  body: Data | null;
  /** The signed-in player. */
  uid: string | null;
  backend: Pick<Backend, 'get' | 'write'>;
}

export type BackendFunction = (call: FunctionCall) => Promise<FunctionAnswer>;

export const FUNCTIONS: Record<string, BackendFunction> = {
  verify,
  cugc_start: countCommunityStory('start'),
  cugc_complete: countCommunityStory('complete'),
  cugc_skip: countCommunityStory('skip'),
  cugc_upvote: voteForStory(true),
  cugc_downvote: voteForStory(false),
};
