/*
 * Supplies the Korean introduction, the request to allow analytics and the notices for missing
 * stories or spin-offs. The English table fixes the keys by type, and index.ts merges the entries
 * into the Korean dictionary.
 */
import type { onboardingTexts } from '../english/onboarding.ts';

/**
 * The first footer speaks formal 합니다체 because it is the legal notice on fiction and AI-generated
 * content, while the texts around it keep the friendlier 해요체. Levelling the two would lose that
 * distinction.
 */
export const onboardingTextsKorean: Record<keyof typeof onboardingTexts, string> = {
  onboarding_slide1_title: '첫 이야기를 골라 보세요',
  onboarding_slide1_subtitle:
    '이야기가 많은 마을, Larkmoor Hills에 잘 왔어요. 어디서부터 시작할지 하나만 골라 보세요. 다른 이야기는 언제든 시작할 수 있어요.',
  onboarding_slide1_footer:
    'Larkmoor Hills는 허구의 작품입니다. 등장하는 인물, 단체, 사건은 모두 지어낸 것이며 실존하거나 실존했던 인물, 실제 사건과 닮은 점이 있더라도 순전히 우연입니다. AI로 만든 이미지, 영상, 목소리, 음악이 포함되어 있습니다.',
  onboarding_slide2_title: '휴대폰이 울려요',
  onboarding_slide2_subtitle: '사람들이 보낸 글을 읽고, 답장을 고르고, 누구를 믿을지 알아내세요.',
  onboarding_slide2_footer: '답장 하나하나가 다음 일을 바꿔요.',
  onboarding_slide3_title: '아직 더 있어요',
  onboarding_slide3_subtitle: '이야기는 시작일 뿐이에요. Larkmoor Hills 구석구석을 둘러보세요.',
  onboarding_button_continue: '계속',
  onboarding_button_start: '시작',
  onboarding_privacy_title: '더 좋은 앱을 만들게 도와주세요',
  onboarding_privacy_subtitle: '개인정보는 소중히 다룰게요',
  onboarding_privacy_text:
    '저희는 Larkmoor Hills에서 보내는 시간이 더 즐거워지도록 애쓰는 작은 인디 팀이에요. 분석을 허용해 주면 어떤 기능이 사랑받고 무엇을 고쳐야 할지 알 수 있어요. 그러면 정말 좋아하는 것에 힘을 쏟을 수 있고요.',
  spinoffs_showMore: '더 보기',
  stories_unreachable: '이야기들이 안개에 가려 보이지 않아요. 인터넷 연결을 확인하고 다시 시도해 주세요.',
  placeholder_viewMode_spinoffs: '아직 외전이 없어요. 나중에 다시 들러 주세요.',
};
