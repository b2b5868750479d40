/*
 * Supplies the Italian words for three introductory slides, the request for usage data and the
 * notices around the story list. The English table serves purely as the type of the keys, so both
 * languages must gain or lose a key together. The entries reach the game's dictionary through the
 * spread in index.ts.
 */
import type { onboardingTexts } from '../english/onboarding.ts';

/**
 * "Ti diamo il benvenuto" avoids choosing between "benvenuto" and "benvenuta", which would tell
 * the player's gender. The first footer carries the notice about fiction and AI-generated content,
 * so shortening it changes more than style. The third slide has a title and a subtitle but no
 * footer key.
 */
export const onboardingTextsItalian: Record<keyof typeof onboardingTexts, string> = {
  onboarding_slide1_title: 'LA TUA PRIMA STORIA',
  onboarding_slide1_subtitle:
    'Ti diamo il benvenuto a Larkmoor Hills, un paese pieno di storie. Scegline una e si parte. Le altre ti aspettano.',
  onboarding_slide1_footer:
    'Larkmoor Hills è un’opera di fantasia. Personaggi, organizzazioni ed eventi sono inventati, e ogni somiglianza con persone reali, vive o scomparse, o con fatti realmente accaduti è puramente casuale. Il gioco contiene immagini, video, voci e musica generati con l’IA.',
  onboarding_slide2_title: 'TI SQUILLA IL TELEFONO',
  onboarding_slide2_subtitle:
    'Leggi quello che ti scrivono, scegli che cosa rispondere e scopri di chi ti puoi fidare.',
  onboarding_slide2_footer: 'Ogni risposta cambia quello che succede dopo.',
  onboarding_slide3_title: 'E NON È TUTTO',
  onboarding_slide3_subtitle: 'Le storie sono solo l’inizio. A Larkmoor Hills c’è molto altro da scoprire.',
  onboarding_button_continue: 'Continua',
  onboarding_button_start: 'Si parte',
  onboarding_privacy_title: 'Aiutaci a migliorare l’app',
  onboarding_privacy_subtitle: 'La tua privacy ci sta a cuore',
  onboarding_privacy_text:
    'Siamo un piccolo team indipendente e ce la mettiamo tutta perché a Larkmoor Hills tu stia bene. Se ci permetti di raccogliere dati di utilizzo, capiamo che cosa conta di più per te e che cosa possiamo migliorare. Così lavoriamo su quello che ti piace davvero.',
  spinoffs_showMore: 'Altro',
  stories_unreachable: 'Le storie si sono perse nella nebbia. Controlla la connessione e riprova.',
  placeholder_viewMode_spinoffs: 'Non ci sono ancora spin-off. Ripassa più tardi.',
};
