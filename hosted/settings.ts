/** How the makers' functions run in the hosted project. `npm run deploy` brings a change there. */
export const SETTINGS = {
  /** The data centre, best near the database. */
  region: 'europe-west1',
  memory: '512MiB',
  /**
   * So many machines work at once for each function, and what comes meanwhile waits: a job that sets itself going again and again
   * costs no more than they do. Each answers 80 players at a time.
   */
  maxInstances: 10,
  /** Hides what players comment until `npm run comments` has approved it. */
  checksComments: false,
} as const;
