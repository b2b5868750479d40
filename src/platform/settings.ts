/** Where things are: the addresses and ids of this deployment. */

const APP_ADDRESS = 'https://larkmoorhills.example';

/** A phone's app holds its own pages, so its build says where the game answers; "" means the usual address. */
declare const GAME_ADDRESS: string;
const gameAddress = typeof GAME_ADDRESS === 'undefined' ? '' : GAME_ADDRESS || APP_ADDRESS;

const NO_BACKEND = {
  apiKey: '',
  authDomain: '',
  databaseURL: '',
  projectId: '',
  storageBucket: '',
  messagingSenderId: '',
  appId: '',
  measurementId: '',
};

/** The record from which the connection to the hosted backend is made. */
export type BackendConfig = typeof NO_BACKEND;

/** A build for a hosted project is given its keys, from `hosted/keys.json`. */
declare const BACKEND_KEYS: BackendConfig;

export const SETTINGS = {
  /** Where the backend answers. Empty: at the address of the page. */
  gameAddress,
  /** The hosted project behind the game. Empty: the embedded backend answers. */
  backend: typeof BACKEND_KEYS === 'undefined' ? NO_BACKEND : BACKEND_KEYS,
  /** Where the hosted project's functions answer, such as "https://functions.example". Empty: where the game does. */
  functionsAddress: '',
  /** The project of the earlier app, from which players take their progress along. Empty: they cannot. */
  earlierProject: { ...NO_BACKEND },
  /** Contacts, images, covers, heroes, wallpapers, radio, music and clips. */
  mediaBase: `${gameAddress}/media/`,
  /** The maker's web site: card covers, episode logos and share links. */
  webBase: `${gameAddress}/media/`,
  /** What a link that has no web address is called. */
  linkLabel: 'larkmoorhills',
  /** Where links lead that players share from their phones. */
  appAddress: gameAddress || APP_ADDRESS,
  makerAddress: 'https://emberlace.example',
  creditsPage: 'https://emberlace.example/credits',
  /** How players of the earlier app take their progress along. */
  migrationManual: 'https://emberlace.example/moving-to-larkmoor-hills',
  supportMail: 'support@larkmoorhills.example',
  /** Where players meet, by build. */
  communityInvites: {
    drfglapp: 'https://chat.emberlace.example/driftglass',
    others: 'https://chat.emberlace.example/larkmoor-hills',
  },
  appStoreId: '0000000000',
  playStoreId: 'example.larkmoorhills.app',
  /**
   * Of the hosted project: Google's sign-in on phones. Android wants that of the web app, the iPhone its own, which its
   * Info.plist names, turned around, among the link schemes ("com.googleusercontent.apps.…"). Empty: there is no such way.
   */
  googleClientIds: { android: '', ios: '' },
  /** Puts sentences into a character's voice, for the studio's sequencer. Empty: there is none. */
  rewriteService: '',
  /** With which project and scene the makers try the studio's export. Empty: the address names the project. */
  developerProject: '',
  developerScene: '',
  /** Accounts that the app makes for a phone by itself have their addresses here. */
  deviceAccountDomain: 'device.larkmoorhills.example',
  consent: { siteId: 0, cookiePolicyIds: { DE: 0, EN: 0 } },
};
