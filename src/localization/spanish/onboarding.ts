/*
 * Holds the Spanish wording of the three opening slides, the request to allow analysis, and the
 * notices for stories that are unreachable or not there yet. It is spread into SPANISH together
 * with the other groups, and the English record is used for its keys alone.
 */
import type { onboardingTexts } from '../english/onboarding.ts';

/**
 * Slides 1 and 2 have a footer, slide 3 has none, and a key added here alone is a compile error.
 * The footer of slide 1 says two separate things, that all is fiction and that media were made
 * with AI, so shortening it must keep both. Titles are in capitals in the text itself.
 */
export const onboardingTextsSpanish: Record<keyof typeof onboardingTexts, string> = {
  onboarding_slide1_title: 'ELIGE TU PRIMERA HISTORIA',
  onboarding_slide1_subtitle:
    'Esto es Larkmoor Hills, un pueblo con muchas historias. Elige una para empezar. Las demás te esperan cuando quieras.',
  onboarding_slide1_footer:
    'Larkmoor Hills es una obra de ficción. Sus personajes, organizaciones y sucesos son inventados, y cualquier parecido con personas reales, vivas o muertas, o con hechos reales es pura coincidencia. La experiencia incluye imágenes, vídeos, voces y música generados con IA.',
  onboarding_slide2_title: 'SUENA TU TELÉFONO',
  onboarding_slide2_subtitle: 'Lee lo que te escriben, elige tus respuestas y descubre de quién te puedes fiar.',
  onboarding_slide2_footer: 'Cada respuesta cambia lo que viene después.',
  onboarding_slide3_title: 'Y HAY MÁS',
  onboarding_slide3_subtitle: 'Las historias son solo el principio. Descubre todo lo que guarda Larkmoor Hills.',
  onboarding_button_continue: 'Continuar',
  onboarding_button_start: 'Empezar',
  onboarding_privacy_title: 'Ayúdanos a mejorar la app',
  onboarding_privacy_subtitle: 'Tu privacidad nos importa',
  onboarding_privacy_text:
    'Somos un equipo pequeño e independiente, y ponemos todo nuestro empeño en Larkmoor Hills. Si nos permites analizar cómo se usa la app, sabremos qué es lo que más te gusta y qué podemos hacer mejor. Con esos datos decidimos en qué trabajar.',
  spinoffs_showMore: 'Ver más',
  stories_unreachable: 'Las historias se han perdido en la niebla. Revisa tu conexión e inténtalo de nuevo.',
  placeholder_viewMode_spinoffs: 'Aún no hay spin-offs. Vuelve más tarde.',
};
