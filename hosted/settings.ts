/** How the makers' functions run in the hosted project. `npm run deploy` brings a change there. */
export const SETTINGS = {
  /** The data centre, best near the database. */
  region: 'europe-west1',
  memory: '512MiB',
  /** Hides what players comment until `npm run comments` has approved it. */
  checksComments: false,
} as const;
