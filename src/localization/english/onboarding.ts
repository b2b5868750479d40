/** What a newcomer reads first. */
export const onboardingTexts = {
  onboarding_slide1_title: 'CHOOSE YOUR FIRST STORY',
  onboarding_slide1_subtitle:
    "Welcome to Larkmoor Hills: a town of many stories. Pick one to start your journey. You can always begin another story whenever you'd like.",
  onboarding_slide1_footer:
    'Larkmoor Hills is a work of fiction. Its characters, organisations and events are fictional, and any resemblance to actual persons, living or dead, or actual events is purely coincidental. The experience includes AI-generated images, videos, voices and music.',
  onboarding_slide2_title: 'YOUR PHONE IS RINGING',
  onboarding_slide2_subtitle: 'Read what people write to you, choose your answers, and find out whom to trust.',
  onboarding_slide2_footer: 'Every answer changes what happens next.',
  onboarding_slide3_title: 'MORE FEATURES',
  onboarding_slide3_subtitle: 'Stories are just the beginning. Explore everything Larkmoor Hills has to offer',
  onboarding_button_continue: 'Continue',
  onboarding_button_start: 'Start',
  onboarding_privacy_title: 'Help us improve this app',
  onboarding_privacy_subtitle: 'Your privacy matters to us',
  onboarding_privacy_text:
    "We're a small indie team working hard to give you the best possible experience in Larkmoor Hills. By allowing analytics, you help us understand which features matter most to you and how we can improve. This data guides our development so we can focus on what you love.",

  spinoffs_showMore: 'Show More',
  stories_unreachable: 'The stories are lost in the fog. Check your connection and try again.',
  placeholder_viewMode_spinoffs: 'There are no spin-offs yet. Please check back later.',
};
