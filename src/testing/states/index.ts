/**
 * What screens want to be seen with. Each feature has a file here; `npm run look -- /support --state letters` draws a
 * screen with it, and a journey begins from it: `await open({ state: STATES.letters })`.
 */
import { account } from './account.ts';
import { books } from './books.ts';
import { community } from './community.ts';
import { contests } from './contests.ts';
import { coop } from './coop.ts';
import { library } from './library.ts';
import { profile } from './profile.ts';
import { records } from './records.ts';
import { rewards } from './rewards.ts';
import { scrapbook } from './scrapbook.ts';
import { socials } from './socials.ts';
import { studio } from './studio.ts';
import { support } from './support.ts';

export interface State {
  /** Story variables of the player. */
  variables?: Record<string, string | number | boolean>;
  /** What else lies in the phone's store. */
  stored?: Record<string, () => unknown>;
  /** Signs the player in with this address; else they play as everybody does at first. */
  email?: string;
  /** What lies in the backend beside the shipped content, by path. */
  documents?(player: string, now: number): Record<string, object>;
}

export const STATES: Record<string, State> = {
  ...account,
  ...community,
  ...contests,
  ...coop,
  ...library,
  ...books,
  ...records,
  ...rewards,
  ...profile,
  ...scrapbook,
  ...socials,
  ...studio,
  ...support,
};
