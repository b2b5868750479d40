/** Players who write for contests and challenges. */
import { SAMPLE_CHALLENGE, sampleChallenge } from '../../contests/testing/sample-challenge.ts';
import { sampleContest } from '../../contests/testing/sample-contest.ts';
import type { State } from './index.ts';

/**
 * `completed` is derived from `running`, so a chat is either under way or over, never both.
 * `touched` is a time in milliseconds.
 */
const chat = (i: string, t: string, by: string, running: boolean, touched: number) => ({
  i,
  t,
  by,
  running,
  touched,
  stb: 'echo',
  challId: SAMPLE_CHALLENGE,
  started: true,
  completed: !running,
});

/**
 * The samples are handed over as functions, so they get the player and the time only when the
 * state is used.
 */
export const contests: Record<string, State> = {
  /** Has an entry in each state at `/contest?presetId=lamp1`: `ownbegun`, `ownwritten`, `ownchecked`, ... */
  contestant: { email: 'wren@example.com', documents: sampleContest },
  challenger: {
    email: 'wren@example.com',
    documents: sampleChallenge,
    stored: {
      // The finished chat is touched now, the running one a minute earlier.
      echReg: () =>
        JSON.stringify([
          chat('other0_scene', 'Is this the bakery?', 'Edie', false, Date.now()),
          chat('other1_scene', 'You have reached the lake', 'Toby, June', true, Date.now() - 60_000),
        ]),
    },
  },
};
