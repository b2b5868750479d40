/** How the makers' functions run in the hosted project. `npm run deploy` brings a change there. */
export const SETTINGS = {
  /** The data centre, best near the database. */
  region: 'europe-west1',
  memory: '512MiB',
  /**
   * So many machines work at once for each function, and others wait for them. What runs wild then costs some euros an hour and
   * not thousands. One answers 80 players at a time, far more than play at once.
   */
  maxInstances: 10,
  /** Hides what players comment until `npm run comments` has approved it. */
  checksComments: false,
} as const;
