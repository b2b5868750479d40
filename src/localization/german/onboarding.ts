/*
 * Gives the German words for the three opening slides, the question about analytics and a few
 * notices around the stories. It holds plain strings and no logic; a slide text becomes part of
 * GERMAN when the index spreads this table.
 */
import type { onboardingTexts } from '../english/onboarding.ts';

/**
 * A new slide or footer starts in the English table, since a key found only here is a compile
 * error; once it is there, this table fails to compile until it has the key too. An empty string
 * would still pass, so the compiler proves that a text exists, not that it says something.
 * onboarding_button_start has the same words as letsgo in the alerts, but they are separate keys
 * and change separately.
 */
export const onboardingTextsGerman: Record<keyof typeof onboardingTexts, string> = {
  onboarding_slide1_title: 'DEINE ERSTE GESCHICHTE',
  onboarding_slide1_subtitle:
    'Willkommen in Larkmoor Hills, einer Stadt voller Geschichten. Such dir eine aus, und schon geht es los. Eine andere kannst du jederzeit anfangen.',
  onboarding_slide1_footer:
    'Larkmoor Hills ist frei erfunden, ebenso seine Figuren, Organisationen und Ereignisse. Ähnlichkeiten mit lebenden oder verstorbenen Personen oder mit tatsächlichen Ereignissen sind rein zufällig. Das Spiel enthält KI-generierte Bilder, Videos, Stimmen und Musik.',
  onboarding_slide2_title: 'DEIN HANDY KLINGELT',
  onboarding_slide2_subtitle:
    'Lies, was man dir schreibt, wähle deine Antworten und finde heraus, wem du trauen kannst.',
  onboarding_slide2_footer: 'Jede Antwort verändert, was als Nächstes passiert.',
  onboarding_slide3_title: 'ES GIBT NOCH MEHR',
  onboarding_slide3_subtitle:
    'Die Geschichten sind erst der Anfang. In Larkmoor Hills gibt es noch viel mehr zu entdecken.',
  onboarding_button_continue: 'Weiter',
  onboarding_button_start: 'Los geht’s',
  onboarding_privacy_title: 'Hilf uns, die App besser zu machen',
  onboarding_privacy_subtitle: 'Deine Privatsphäre ist uns wichtig',
  onboarding_privacy_text:
    'Wir sind ein kleines, unabhängiges Team und geben alles, damit du in Larkmoor Hills eine gute Zeit hast. Wenn du Analysen erlaubst, sehen wir, welche Funktionen dir wichtig sind und was wir besser machen können. So stecken wir unsere Arbeit in das, was du magst.',
  spinoffs_showMore: 'Mehr',
  stories_unreachable: 'Die Geschichten stecken im Nebel fest. Prüfe deine Verbindung und versuche es noch einmal.',
  placeholder_viewMode_spinoffs: 'Hier gibt es noch keine Spin-offs. Schau später noch einmal vorbei.',
};
