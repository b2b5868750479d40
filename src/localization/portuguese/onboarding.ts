/*
 * Portuguese wording for a player's first steps: the three opening slides, the request to allow
 * usage analysis, and the notes for a story list that is empty or out of reach.
 */
import type { onboardingTexts } from '../english/onboarding.ts';

/**
 * The capitals of the slide titles are part of the texts, so they have to be kept when a title
 * changes. The first footer carries the notice that the town is fiction and that images, videos,
 * voices and music are made by AI; shortening it must not lose either. "Se você permitir" keeps
 * the analysis a choice that the player has yet to make.
 */
export const onboardingTextsPortuguese: Record<keyof typeof onboardingTexts, string> = {
  onboarding_slide1_title: 'SUA PRIMEIRA HISTÓRIA',
  onboarding_slide1_subtitle:
    'Boas-vindas a Larkmoor Hills, uma cidade cheia de histórias. Escolha uma e a viagem começa. Dá para começar outra quando você quiser.',
  onboarding_slide1_footer:
    'Larkmoor Hills é uma obra de ficção. Seus personagens, organizações e acontecimentos são fictícios, e qualquer semelhança com pessoas vivas ou mortas ou com fatos reais é mera coincidência. O jogo contém imagens, vídeos, vozes e músicas gerados por IA.',
  onboarding_slide2_title: 'SEU CELULAR ESTÁ TOCANDO',
  onboarding_slide2_subtitle: 'Leia o que escrevem para você, escolha suas respostas e descubra em quem confiar.',
  onboarding_slide2_footer: 'Cada resposta muda o que acontece depois.',
  onboarding_slide3_title: 'E TEM MAIS',
  onboarding_slide3_subtitle: 'As histórias são só o começo. Larkmoor Hills tem muito mais para explorar.',
  onboarding_button_continue: 'Continuar',
  onboarding_button_start: 'Começar',
  onboarding_privacy_title: 'Ajude a melhorar o app',
  onboarding_privacy_subtitle: 'Sua privacidade é importante para nós',
  onboarding_privacy_text:
    'Somos uma equipe pequena e independente, e damos o nosso melhor para que você se divirta em Larkmoor Hills. Se você permitir a análise de uso, ficamos sabendo o que importa para você e o que podemos melhorar. Assim, nosso trabalho vai para o que você mais curte.',
  spinoffs_showMore: 'Mais',
  stories_unreachable: 'As histórias se perderam na neblina. Confira sua conexão e tente de novo.',
  placeholder_viewMode_spinoffs: 'Ainda não há spin-offs. Volte mais tarde.',
};
