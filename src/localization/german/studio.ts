/*
 * Holds the German for writing one's own stories: the announcement of the editor, its commands,
 * and the warnings before something is deleted. Most entries are short labels, but the longer ones
 * carry named marks in square brackets, such as [max] or [message], which have to match the
 * English names. The type-only import checks the keys, not those marks, so a changed mark shows up
 * only on the screen.
 */
import type { studioTexts } from '../english/studio.ts';

/**
 * The two decision warnings are mirror images, and swapping their marks would announce the wrong
 * loss. Take "Ja" as chosen and "Nein" as not chosen: deleteDecision_info keeps the path behind
 * "Ja" and deletes the one behind "Nein", while deleteDecision2_info keeps "Nein" and deletes
 * "Ja", except for messages that another path still reaches. deleteQuery_info follows the first
 * pattern with [chosenValue] and [notChosenValue]. The message limit is filled in through [max],
 * but the 20 characters in enterVariableKey_info are typed into the text and need changing by
 * hand. areTyping is a plural verb that needs names before it; multipleTyping stands alone.
 */
export const studioTextsGerman: Record<keyof typeof studioTexts, string> = {
  createModeComingSoon_1_b:
    'Bald wirst du eigene Geschichten schreiben können. Wir haben einen praktischen Editor für dich vorbereitet, mit dem du deine eigenen Echos erstellen kannst.',
  createModeComingSoon_2_b:
    'Anschließend kannst du deine Geschichten mit Freunden teilen oder diejenigen von anderen spielen und bewerten.',
  createModeComingSoon_3_b:
    'Wir arbeiten hart daran, dass du bald deine eigenen Stories verfassen kannst. Wir halten dich auf dem Laufenden.',

  authForCreateMode: 'Bitte logge dich ein oder erstelle einen Account, um den Create-Mode benutzen zu können.',
  placeholderProfileDescription:
    'Erzähl der Welt etwas über dich, wenn du willst. Oder bleib anonym, wenn du es vorziehst.',
  invalidContact: 'Ungültiger Kontakt',
  chronicle: 'Chronik',
  sendAMessage: 'Nachricht senden …',
  connection: 'Verbindung',
  writeAMessage: 'Nachricht schreiben …',
  areTyping: 'schreiben …',
  multipleTyping: 'Mehrere schreiben …',
  connectionFrom: 'Verbindung von [message] zu …',
  deleteDecision_info:
    'Wenn du diese Entscheidung löschst, bleiben alle Nachrichten auf dem Pfad hinter „[truncChosenMessage]“ erhalten. Alle Nachrichten auf dem Pfad hinter „[truncNotChosenMessage]“ werden GELÖSCHT.',
  deleteDecision: 'Entscheidung löschen',
  deleteDecision2_info:
    'Alle Nachrichten auf dem Pfad hinter „[truncNotChosenMessage]“ bleiben erhalten. Alle Nachrichten auf dem Pfad hinter „[truncChosenMessage]“ werden GELÖSCHT, sofern kein anderer Pfad zu ihnen führt.',
  longMessageChain: 'Lange Nachrichtenkette',
  longMessageChain_info:
    'Lass nicht zu viele Nachrichten hintereinander eintreffen. Das Spielen macht mehr Spaß, wenn es regelmäßig etwas zu entscheiden gibt.',
  maxMessageCount: 'Höchstzahl an Nachrichten',
  maxMessageCount_info: 'Eine Szene kann höchstens [max] Nachrichten enthalten.',
  variable: 'Variable',
  enterVariableKey: 'Gib der Variable einen Namen',
  enterVariableKey_info: 'Wähl einen kurzen Namen, den es noch nicht gibt. (Höchstens 20 Zeichen, keine Leerzeichen.)',
  systemMessage: 'Systemnachricht',
  narrativePassage: 'Erzählpassage',
  gameOverText: 'Game-over-Text',
  importantDecision: 'Wichtige Entscheidung',
  specialFormatting: 'Besondere Formatierung',
  vibrate: 'Vibrieren',
  noEffect: 'Kein Effekt',
  effect: 'Effekt',
  replaceImage: 'Bild ersetzen',
  editMessage: 'Nachricht bearbeiten',
  pauseBefore: 'Pause vor dieser Nachricht',
  noSystemMessage: 'Keine Systemnachricht',
  insertMessageBefore: 'Nachricht DAVOR einfügen',
  insertMessageAfter: 'Nachricht DANACH einfügen',
  askVariableBefore: 'Variable DAVOR abfragen',
  setVariableAfter: 'Variable DANACH setzen',
  branch: 'Verzweigen',
  createConnection: 'Verbindung erstellen',
  backgroundMusic: 'Hintergrundmusik',
  deletePath: 'Pfad löschen',
  deleteMessage: 'Nachricht löschen',
  showEndings: 'Enden anzeigen',
  presetForChallenge: 'Vorlage für Challenge',
  inviteFriend: 'Freunde einladen',
  deleteQuery_info:
    'Alle Nachrichten auf dem Pfad [chosenValue] bleiben erhalten. Alle Nachrichten auf dem Pfad [notChosenValue] werden GELÖSCHT.',
  query: 'Abfrage',
};
