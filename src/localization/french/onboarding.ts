/*
 * Gives the French words for the three opening slides, the question about analytics and a few
 * notices around the stories. The English table decides which texts exist, through a type-only
 * import; this one decides only how they sound.
 */
import type { onboardingTexts } from '../english/onboarding.ts';

/**
 * None of these texts has a gap to fill, so what stands here must read complete. Slide 3 has no
 * footer because the English table has none, and adding one here alone would not compile. The
 * apostrophes are curly ones: a straight one would end the single-quoted string unless escaped.
 * The slide titles are typed in capitals, accents included.
 */
export const onboardingTextsFrench: Record<keyof typeof onboardingTexts, string> = {
  onboarding_slide1_title: 'TA PREMIÈRE HISTOIRE',
  onboarding_slide1_subtitle:
    'Bienvenue à Larkmoor Hills, une ville pleine d’histoires. Choisis-en une et laisse-toi embarquer. Tu pourras en commencer une autre quand tu voudras.',
  onboarding_slide1_footer:
    'Larkmoor Hills est une œuvre de fiction. Ses personnages, ses organisations et ses événements sont imaginaires, et toute ressemblance avec des personnes vivantes ou disparues, ou avec des faits réels, serait purement fortuite. Le jeu contient des images, des vidéos, des voix et de la musique générées par IA.',
  onboarding_slide2_title: 'TON TÉLÉPHONE SONNE',
  onboarding_slide2_subtitle: 'Lis ce qu’on t’écrit, choisis tes réponses et découvre à qui te fier.',
  onboarding_slide2_footer: 'Chaque réponse change la suite.',
  onboarding_slide3_title: 'ET CE N’EST PAS TOUT',
  onboarding_slide3_subtitle: 'Les histoires ne sont qu’un début. Larkmoor Hills a bien d’autres choses à te montrer.',
  onboarding_button_continue: 'Continuer',
  onboarding_button_start: 'C’est parti',
  onboarding_privacy_title: 'Aide-nous à améliorer l’appli',
  onboarding_privacy_subtitle: 'Ta vie privée compte pour nous',
  onboarding_privacy_text:
    'Nous sommes une petite équipe indépendante, et nous faisons tout pour que tu te plaises à Larkmoor Hills. Si tu autorises les statistiques, nous voyons ce qui compte pour toi et ce que nous pouvons améliorer. Et nous mettons notre énergie là où ça te fait plaisir.',
  spinoffs_showMore: 'Plus',
  stories_unreachable: 'Les histoires se sont perdues dans la brume. Vérifie ta connexion et réessaie.',
  placeholder_viewMode_spinoffs: 'Pas encore d’histoires dérivées. Repasse un peu plus tard.',
};
