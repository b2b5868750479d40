/*
 * Supplies the Japanese introduction, the request to allow analytics and the notices for missing
 * stories or spin-offs. Its keys are bound to the English table at compile time, and index.ts adds
 * them to the Japanese dictionary.
 */
import type { onboardingTexts } from '../english/onboarding.ts';

/**
 * Titles and instructions invite with forms like "選ぼう", while explanations stay in です・ます. The
 * first footer states that the work is fiction and contains AI-generated material, so its meaning
 * has to survive rewording.
 */
export const onboardingTextsJapanese: Record<keyof typeof onboardingTexts, string> = {
  onboarding_slide1_title: '最初の物語を選ぼう',
  onboarding_slide1_subtitle:
    'たくさんの物語が眠る町、Larkmoor Hillsへようこそ。気になるものをひとつ選べば、もう始まりです。ほかの物語も、いつでも始められます。',
  onboarding_slide1_footer:
    'Larkmoor Hillsはフィクションです。登場する人物・団体・出来事はすべて架空のものであり、実在の人物（存命・故人を問わず）や出来事とは一切関係ありません。本作には、AIで生成した画像・動画・音声・音楽が含まれます。',
  onboarding_slide2_title: 'スマホが鳴っている',
  onboarding_slide2_subtitle: '届いたメッセージを読んで、返事を選んで、誰を信じていいのか見きわめよう。',
  onboarding_slide2_footer: '返事ひとつで、次に起こることが変わります。',
  onboarding_slide3_title: 'まだまだあります',
  onboarding_slide3_subtitle: '物語は、ほんの入り口。Larkmoor Hillsには、見つけてほしいものがまだたくさんあります。',
  onboarding_button_continue: '次へ',
  onboarding_button_start: 'はじめる',
  onboarding_privacy_title: 'アプリの改善に力を貸してください',
  onboarding_privacy_subtitle: 'プライバシーを大切にしています',
  onboarding_privacy_text:
    '私たちは小さなインディーチームです。Larkmoor Hillsで過ごす時間を少しでもいいものにしたくて、毎日手を動かしています。分析を許可してもらえると、どの機能がよく使われているか、どこを直せばいいかがわかります。みなさんの好きなところに、もっと力を注げるようになります。',
  spinoffs_showMore: 'もっと見る',
  stories_unreachable: '物語は霧の中です。接続を確かめて、もう一度試してみてください。',
  placeholder_viewMode_spinoffs: 'スピンオフはまだありません。またあとでのぞいてみてください。',
};
