/** What the consent card says. It speaks before any dictionary is read. */
export const CONSENT_ENGLISH = {
  title: 'Your privacy',
  text: 'The game keeps your story on this phone. With your consent it also counts what is played, so that we learn which stories you like.',
  all: 'Agree to all',
  necessary: 'Only what is necessary',
  choose: 'Choose',
  save: 'Save',
  purposes: {
    1: ['Necessary', 'Your progress and your settings'],
    2: ['Functionality', 'Comfort such as links that open in place'],
    3: ['Experience', 'Pictures and videos from other sites'],
    4: ['Measurement', 'Which stories and scenes are played'],
    5: ['Marketing', 'How players find the game'],
  } as Record<number, [name: string, meaning: string]>,
};

/**
 * `typeof CONSENT_ENGLISH` makes the compiler ask for the same keys here, so a text that is added
 * in English has to be added in German too. That doesn't reach into `purposes`: it is a record by
 * number, and a missing entry compiles and then reads as undefined. Its numbers 1 to 5 are the ids
 * in `PURPOSES`, so a new purpose needs a pair of name and meaning in both languages.
 */
export const CONSENT_GERMAN: typeof CONSENT_ENGLISH = {
  title: 'Deine Privatsphäre',
  text: 'Das Spiel bewahrt deine Geschichte auf diesem Handy auf. Mit deiner Zustimmung zählt es außerdem, was gespielt wird, damit wir erfahren, welche Geschichten du magst.',
  all: 'Allem zustimmen',
  necessary: 'Nur das Nötige',
  choose: 'Auswählen',
  save: 'Speichern',
  purposes: {
    1: ['Notwendig', 'Dein Fortschritt und deine Einstellungen'],
    2: ['Funktion', 'Komfort, etwa Links, die gleich hier aufgehen'],
    3: ['Erlebnis', 'Bilder und Videos von anderen Seiten'],
    4: ['Messung', 'Welche Geschichten und Szenen gespielt werden'],
    5: ['Marketing', 'Wie Spieler zum Spiel finden'],
  },
};
