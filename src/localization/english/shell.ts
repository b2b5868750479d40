/** What the phone itself says: connection, rating, sharing and mail. */
export const shellTexts = {
  fictionDisclaimer_header: 'A work of fiction',
  fictionDisclaimer:
    'The people, places and events of Larkmoor Hills are invented. Any resemblance to real ones is purely coincidental.',
  fictionDisclaimer_button: 'Understood',

  rate_rateNow: 'Rate now',
  rate_title2: 'Rate Us',
  rate_message2:
    "If you enjoy using this app, would you mind taking a moment to rate it? It won't take more than a minute. Thanks for your support!",

  signal_connection: 'Internet connection',
  signal_blank: 'Please connect to the Internet.',
  signal_onItsWay:
    'There is no connection at the moment. What you just did is on its way and arrives as soon as you are online again. Please leave the game open until then.',
  signal_contact: 'Please connect to the Internet to load this contact.',
  signal_contacts: 'Please connect to the Internet to load contact index.',
  signal_offline: 'Offline',

  share_select: 'Choose a message',
  share_message_own: 'Write your own',
  share_message1: 'I know a small town with far too many secrets. Will you help me find out what it is hiding?',
  share_message2: 'Somebody in Larkmoor Hills keeps writing to me. I think you should read this.',
  share_message3: 'If a stranger texts you from Larkmoor Hills tonight: answer.',

  mail_systemIosWeb: 'iOS Web',
  mail_systemAndroidWeb: 'Android Web',
  mail_greeting: 'Hello Zerur,',
  mail_restoreBody:
    'Please help me get my progress back.\n\nMy name in the game:\n\nThe last chapter or episode I played:\n\nThe phone I played on:',
  mail_feedbackBody_a: 'I would like to give you feedback about ',
  mail_feedbackBody_b: '.',

  window_elsewhere: 'Your phone lies in another tab',
  window_elsewhere_b:
    'Everything up to here is kept. There is only one phone, so that none of your answers gets lost. Would you like it back?',
  window_comeBack: 'Play on here',
  storage_full: 'Your phone is full',
  storage_full_b:
    'Nothing new can be kept at the moment: what you play now may be gone after the next start. Make some room on your phone.',

  privacyPolicy: 'Privacy Policy',
  backButton_instruction: 'Press back again to leave the app.',
  live_subheading: 'Live from Larkmoor Hills',
  tracking_thanksForSupport: 'Thank you for your support!',
  tracking_enableInSettings: 'Please also switch on “Allow Tracking” for this app in your iOS settings.',
};
