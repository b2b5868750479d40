/*
 * Holds the Korean wording for notifications, rewards and short prompts. The type-only import ties
 * its keys to the English table without loading that table, and KOREAN in index.ts spreads the
 * result into one dictionary. Placeholders are ordinary characters to the type checker, so they
 * have to be compared by eye.
 */
import type { alertsTexts } from '../english/alerts.ts';

/**
 * "님" stands between [name] and its particle, so "이" and "과" stay right whether a name ends in a
 * vowel or a consonant. "장의 티켓을 모았어요" starts with a counter and needs a number before it, as in
 * "3장의 티켓을 모았어요".
 */
export const alertsTextsKorean: Record<keyof typeof alertsTexts, string> = {
  notification_newMessage: '새 메시지',
  notification_zerur1:
    '저기, 누가 답장을 기다리고 있어요. 사람들은 뭘 할지 말해 주지 않으면 정말 아무것도 못 하거든요…',
  notification_zerur3: 'Zerur예요. 오랜만이네요. 아직 답장 안 한 메시지가 하나 있는 것 같은데요…',
  notification_sentImage: '[name]님이 사진을 보냈어요',
  notification_sentVideo: '[name]님이 동영상을 보냈어요',
  notification_sentAudio: '[name]님이 음성 메시지를 보냈어요',
  notification_sentSong: '[name]님이 노래를 보냈어요',
  notification_sentLink: '[name]님이 링크를 보냈어요',
  notification_name_zerur: '도우미 봇:',
  notification_lkh_name_zerur: 'Vuv 사부:',
  notification_lkh_zerur1: '이건 한번 들여다보는 게 좋겠구나',
  notification_lkh_zerur2: 'LARKMOOR HILLS의 친구들은 잘 지내고 있느냐?',
  notification_lkh_zerur3: '풀리지 않은 수수께끼가 아직 많다. 무얼 기다리느냐?',

  // Read as one line: "보유: 12 티켓".
  molerts_ticketsGained2: '보유:',
  molerts_nutritionGained:
    'Jack-O / Nutrition [x]개를 받았어요. 기다림을 [x]번 건너뛸 수 있고, 그러면서 티켓도 [y]장 모을 수 있어요.',
  molerts_circuitsGained: 'Circuits [x]개를 받았어요.',
  molerts_ticketGained: '어느새 주머니에 티켓 한 장이 들어와 있어요.',
  molerts_ticketsGained: '어느새 주머니에 티켓 [x]장이 들어와 있어요.',
  molerts_ticketsGained1: '장의 티켓을 모았어요',

  notifications_header: '알림',
  notifications_ask: '메시지가 오면 알려 드릴까요?',
  notifications_changeInSettings: '지금은 알림이 꺼져 있어요. 기기 설정에서 켤 수 있어요.',
  notifications_info: '앱을 닫아 두었거나 다른 앱을 쓰는 동안에도 알림을 받아요.',

  bestWithMusic: '음악과 함께하면 더 좋아요…',
  yesPlease: '네, 좋아요',
  notifcation_zerur2: '어떻게 돼 가요?',
  letsgo: '가 볼까요',
  chapterUnlocked: '새 챕터가 열렸어요',
  dontRushIt:
    '서두르지 마세요! 앞선 대화에서 ‘[name]’님과 별로 이야기를 나누지 않은 것 같아요. 지금 돌아가면 이야기를 더 알아낼 수 있어요.',
  rushIt: '그래도 넘어가기',
  previousConversation: '앞선 대화',
  previewAutoReset: '[x]초 뒤 원래대로 돌아가요.',
  newFeatureDiscovered: '새 기능을 발견했어요',
  post_newPost: '새 게시물',
  post_readNow: '지금 읽기',
};
