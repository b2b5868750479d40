/** What alerts, toasts and notifications say. */
export const alertsTexts = {
  notification_newMessage: 'New Message',
  notification_zerur1:
    "Hey, someone is waiting for an answer from you. You know, people are entirely lost if you don't tell them what to do...",
  notification_zerur3: 'Zerur here. Long time no see. I think there is still a message unanswered ...',
  notification_sentImage: '[name] sent a photo',
  notification_sentVideo: '[name] sent a video',
  notification_sentAudio: '[name] sent a voice message',
  notification_sentSong: '[name] sent a song',
  notification_sentLink: '[name] sent a link',
  notification_name_zerur: 'Help-Bot:',
  notification_lkh_name_zerur: 'Master Vuv:',
  notification_lkh_zerur1: 'I think you should take a look at this',
  notification_lkh_zerur2: 'How are your friends in LARKMOOR HILLS doing?',
  notification_lkh_zerur3: 'There are still plenty of mysteries to unravel. What are you waiting for?',

  molerts_ticketsGained2: 'You have',
  molerts_nutritionGained:
    'You have received [x] Jack-O / Nutrition. With it, you can skip [x] pauses and collect [y] Tickets along the way.',
  molerts_circuitsGained: 'You have received [x] Circuits.',
  molerts_ticketGained: 'A Ticket has found its way into your pocket.',
  molerts_ticketsGained: '[x] Tickets have found their way into your pocket.',
  molerts_ticketsGained1: 'Tickets collected',

  notifications_header: 'Notifications',
  notifications_ask: 'Would you like to be notified when you receive a message?',
  notifications_changeInSettings:
    "Notifications are currently disabled. You can enable them in your device's settings.",
  notifications_info: 'Receive notifications when the app is closed or in the background.',

  bestWithMusic: 'Best with Music...',
  yesPlease: 'Yes please',
  notifcation_zerur2: "How's it going?",
  letsgo: "Let's go",
  chapterUnlocked: 'Chapter unlocked',
  dontRushIt:
    "Don't rush it! Looks like you haven't interacted in the previous conversation with '[name]' all that much. You can now go back and find out more about the story.",
  rushIt: 'Move on anyway',
  previousConversation: 'previous conversation',
  previewAutoReset: 'Auto-reset in [x] seconds.',
  newFeatureDiscovered: 'Feature discovered',
  post_newPost: 'New Post',
  post_readNow: 'Read now',
};
