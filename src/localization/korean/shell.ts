/*
 * Provides the Korean texts for connection, storage, sharing, mail, rating and privacy notices.
 * Its keys are checked against the English table, and the entries enter the Korean dictionary
 * through index.ts. The mail entries are parts of a draft, so their spaces and line breaks belong
 * to the wording.
 */
import type { shellTexts } from '../english/shell.ts';

/**
 * The feedback line puts its subject after a colon, which spares it a particle that would depend
 * on the subject's last sound: "의견을 보내고 싶은 곳: Scrapbook." The space after the colon is part of the
 * text. The share messages drop the polite ending, since the player sends them to a friend.
 */
export const shellTextsKorean: Record<keyof typeof shellTexts, string> = {
  fictionDisclaimer_header: '지어낸 이야기예요',
  fictionDisclaimer:
    'Larkmoor Hills의 사람과 장소, 사건은 모두 지어낸 거예요. 실제와 닮은 데가 있다면 순전히 우연이고요.',
  fictionDisclaimer_button: '알겠어요',

  rate_rateNow: '평가하기',
  rate_title2: '별점을 남겨 주세요',
  rate_message2: '즐겁게 플레이하고 있다면 잠깐 평가를 남겨 주시겠어요? 1분도 안 걸려요. 응원해 주셔서 고마워요!',

  signal_connection: '인터넷 연결',
  signal_blank: '인터넷에 연결해 주세요.',
  signal_onItsWay:
    '지금은 연결이 없어요. 방금 한 일은 전송을 기다리는 중이며, 다시 온라인이 되면 바로 전달돼요. 그때까지 게임을 닫지 말아 주세요.',
  signal_contact: '이 연락처를 불러오려면 인터넷에 연결해 주세요.',
  signal_contacts: '연락처 목록을 불러오려면 인터넷에 연결해 주세요.',
  signal_offline: '오프라인',

  share_select: '보낼 말 고르기',
  share_message_own: '직접 쓰기',
  share_message1: '비밀이 너무 많은 작은 마을을 하나 알아. 뭘 숨기고 있는지 같이 알아볼래?',
  share_message2: 'Larkmoor Hills에 사는 누군가가 자꾸 나한테 문자를 보내. 너도 이건 읽어 봐야 할 것 같아.',
  share_message3: '오늘 밤 Larkmoor Hills에서 모르는 사람이 문자를 보내면, 꼭 답장해.',

  mail_systemIosWeb: 'iOS 웹',
  mail_systemAndroidWeb: 'Android 웹',
  mail_greeting: '안녕하세요, Zerur.',
  mail_restoreBody:
    '진행 상황을 되찾을 수 있게 도와주세요.\n\n게임에서 쓰던 이름:\n\n마지막으로 플레이한 챕터나 에피소드:\n\n플레이하던 휴대폰:',
  mail_feedbackBody_a: '의견을 보내고 싶은 곳: ',
  mail_feedbackBody_b: '.',

  window_elsewhere: '휴대폰이 다른 탭에 놓여 있어요',
  window_elsewhere_b:
    '여기까지의 내용은 모두 저장돼 있어요. 답장이 하나도 사라지지 않도록 휴대폰은 한 대뿐이에요. 이쪽으로 가져올까요?',
  window_comeBack: '여기서 계속하기',
  storage_full: '저장 공간이 가득 찼어요',
  storage_full_b:
    '지금은 새로운 내용을 저장할 수 없어요. 지금 플레이한 내용이 다음에 앱을 켜면 사라질 수 있으니, 기기의 저장 공간을 비워 주세요.',

  privacyPolicy: '개인정보 처리방침',
  backButton_instruction: '한 번 더 뒤로 가면 앱이 종료돼요.',
  live_subheading: 'Larkmoor Hills에서 생중계',
  tracking_thanksForSupport: '도와줘서 고마워요!',
  tracking_enableInSettings: 'iOS 설정에서도 이 앱의 ‘추적 허용’을 켜 주세요.',
};
