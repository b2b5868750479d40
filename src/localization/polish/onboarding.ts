/*
 * Polish wording for the first steps in the game: three slides, the question about usage analysis,
 * and what the story list says when it is empty or cannot be reached.
 */
import type { onboardingTexts } from '../english/onboarding.ts';

/**
 * Slide titles are typed in capitals here, so a new one has to be as well. The third slide has no
 * footer among its keys. The privacy text must keep its "Jeśli zgodzisz się": it asks for consent,
 * and without the condition it would tell the player that the analysis happens anyway.
 */
export const onboardingTextsPolish: Record<keyof typeof onboardingTexts, string> = {
  onboarding_slide1_title: 'WYBIERZ PIERWSZĄ HISTORIĘ',
  onboarding_slide1_subtitle:
    'Witaj w Larkmoor Hills, mieście wielu historii. Wybierz jedną i ruszaj. Następną możesz zacząć, kiedy tylko zechcesz.',
  onboarding_slide1_footer:
    'Larkmoor Hills to fikcja. Postacie, organizacje i wydarzenia są zmyślone, a wszelkie podobieństwo do prawdziwych osób, żyjących lub zmarłych, i do prawdziwych zdarzeń jest czysto przypadkowe. W grze są obrazy, filmy, głosy i muzyka stworzone przez AI.',
  onboarding_slide2_title: 'TWÓJ TELEFON DZWONI',
  onboarding_slide2_subtitle: 'Czytaj, co piszą do ciebie ludzie, wybieraj odpowiedzi i sprawdź, komu można ufać.',
  onboarding_slide2_footer: 'Każda odpowiedź zmienia to, co będzie dalej.',
  onboarding_slide3_title: 'TO NIE WSZYSTKO',
  onboarding_slide3_subtitle: 'Historie to dopiero początek. Rozejrzyj się po Larkmoor Hills.',
  onboarding_button_continue: 'Dalej',
  onboarding_button_start: 'Start',
  onboarding_privacy_title: 'Pomóż nam ulepszać aplikację',
  onboarding_privacy_subtitle: 'Szanujemy twoją prywatność',
  onboarding_privacy_text:
    'Jesteśmy małym niezależnym zespołem i bardzo się staramy, żeby dobrze ci się mieszkało w Larkmoor Hills. Jeśli zgodzisz się na analizę danych, dowiemy się, co lubisz najbardziej i co możemy poprawić. Dzięki temu zajmiemy się tym, co naprawdę cieszy.',
  spinoffs_showMore: 'Pokaż więcej',
  stories_unreachable: 'Historie zaginęły we mgle. Sprawdź połączenie i spróbuj jeszcze raz.',
  placeholder_viewMode_spinoffs: 'Nie ma jeszcze spin-offów. Zajrzyj tu później.',
};
