/*
 * Gathers the wording of dialogs, labels and hints in one nested constant, so that callers reach a
 * text by its path, such as `WORDS.team.appoint.yes`. Wording that is fixed is a plain string;
 * where it depends on a name, a language or the doubts handed in, the entry is a function that
 * builds the text anew on each call. No state is kept, and nothing here shows a text or acts on an
 * answer. `as const` makes the entries read-only and gives fixed strings their literal types, but
 * for the compiler only: nothing is frozen at run time.
 */
import type { Doubts } from './model/doubts';

/**
 * Spreads the names into an array first, since an iterable in general has no `map`; so sets and
 * arrays both fit. The order is that of the iteration, and an array's duplicates stay. Names go in
 * as they are, without escaping: `['Hafen', 'Turm']` gives „Hafen“, „Turm“. No names give an empty
 * string, which would leave a hole in the sentence around it, so `about` checks for emptiness
 * before it calls this.
 */
const quoted = (names: Iterable<string>) => [...names].map(name => `„${name}“`).join(', ');

/** What the studio says. It speaks German in all languages, and its makers' tools English. */
export const WORDS = {
  untitled: 'Ohne Titel',
  ok: 'Ok',
  cancel: 'Abbrechen',
  close: 'Schließen',

  rights: {
    header: 'Fehlende',
    subHeader: 'Rechte',
    message: 'Du hast nicht die erforderlichen Adminrechte an diesem Projekt.',
  },
  closed: {
    header: 'Projekt',
    subHeader: 'nicht gefunden',
    message: 'Dieses Projekt gibt es nicht mehr, oder es ist für dich geschlossen.',
  },

  challenge: {
    unpublished: {
      header: 'Story',
      subHeader: 'Nicht veröffentlicht',
      message: 'Du kannst nur veröffentlichte Stories bei einer Challenge einreichen.',
      no: 'Abbrechen',
      yes: 'Jetzt veröffentlichen',
    },
    closed: {
      header: 'Challenge',
      subHeader: 'Geschlossen',
      message:
        'Diese Challenge ist bereits geschlossen. Wenn du deine Story nun zurückziehst, kannst du sie nicht erneut einreichen.',
      no: 'Abbrechen',
      yes: 'Zurückziehen',
    },
  },

  project: {
    leave: {
      header: 'Projekt',
      subHeader: 'verlassen?',
      message: 'Möchtest du das Projekt wirklich verlassen? Du verlierst damit jeden Zugriff darauf.',
      no: 'Abbrechen',
      yes: 'Ja, Projekt verlassen',
    },
    cloned: {
      header: 'Szene',
      subHeader: 'geklont',
      message: 'Eine Kopie der Szene wurde im Archiv abgelegt. Du kannst von dort aus in das Storyboard einfügen.',
    },
    imported: {
      header: 'importiert',
      subHeader: 'Szene',
      message:
        'Die importierte Szene wird im Archiv dieses Projekts abgelegt. Du kannst sie von dort aus in deine Story einbinden.',
    },
    projects: 'Projekte',
    scenes: 'Szenen',
  },

  export: {
    // The language is put between the brackets exactly as the caller hands it over: 'en' gives
    // "Die Übersetzung (en) ist unvollständig." The `as const` at the end does not reach into a
    // function's body, so these fields have the type `string` and not their literal types. The
    // dialog has `close` where others have `no` and `yes`: it offers no way to go on.
    untranslated: (language: string) => ({
      header: 'Error',
      subHeader: 'Unvollständige Übersetzung',
      message: `Die Übersetzung (${language}) ist unvollständig.`,
      close: 'Schließen',
    }),
    playtestFailed: 'Playtest failed',
    notPrepared: 'The scene could not be prepared for playtest.',
    noMessages: 'This scene contains no exportable messages.',
    noStart: 'This scene has no start message. Set the first message as the scene start before playtesting.',
    preparing: 'Projekt vorbereiten...',
    exporting: 'Exportieren...',
    echo: { header: 'Chat exportiert', subHeader: 'Glückwunsch!', message: 'Dein Chat wurde exportiert!' },
    noScenes: { header: 'Keine', subHeader: 'Szenen', message: 'Das Projekt hat noch keine Szenen.' },
    tooManyScenes: {
      header: 'Zu viele',
      subHeader: 'Szenen',
      message: 'Eine Episode kann höchstens 1.000 Szenen haben. Verteile die Story auf mehrere Projekte.',
    },
    noLines: {
      header: 'Noch',
      subHeader: 'keine Zeile',
      message: 'Hier gibt es noch nichts zu lesen. Schreib zuerst eine Zeile.',
    },
    doubts: {
      header: 'Noch nicht',
      subHeader: 'ganz fertig',
      // Builds one message out of up to four sentences, in this fixed order. An empty group yields
      // the number 0 from its `size` or `length`, and the filter has to drop it, or `join` would
      // write "0" into the message. With only `unwritten` holding 'Mara', the list is 0, the
      // sentence with „Mara“, 0, 0, and that sentence alone remains. Without any doubts the result
      // is an empty string. A new kind of doubt needs such a check of its own, as `quoted` does
      // not leave out the sentence around an empty list.
      about: ({ uncast, unwritten, empty, early }: Doubts) =>
        [
          uncast.size &&
            `In ${quoted(uncast)} spricht ein Charakter, den es nicht mehr gibt. Tippe dort auf das leere Bild und wähle einen anderen.`,
          unwritten.size && `Hier wartet noch eine Antwort auf ihren Text: ${quoted(unwritten)}.`,
          empty.length && `Noch ohne Zeile: ${quoted(empty)}. Wer das spielt, kommt daran vorbei.`,
          early.size &&
            `Wird erst hinter einer Abfrage gesetzt, gilt aber schon davor: ${quoted(early)}. Eine eigene Zeile gleich nach dem Setzen behebt das.`,
        ]
          .filter(text => !!text)
          .join(' '),
      no: 'Abbrechen',
      yes: 'Fortfahren',
    },
    asEpisode: {
      header: 'Export als',
      subHeader: 'Episode',
      message: 'Das Projekt wird als EPISODE exportiert.',
      no: 'Abbrechen',
      yes: 'Fortfahren',
    },
    privately: ' (Privat: Nur Personen, die den exakten Titel kennen, können es aufrufen.)',
    episode: {
      header: 'Episode exportiert',
      subHeader: 'Glückwunsch!',
      message: 'Deine Episode wurde erfolgreich exportiert!',
    },
    tooLong:
      'In der Community erscheint sie allerdings nicht: Weil sie sich zwischen den Szenen verzweigt, würde sie dort zu einem einzigen Chat, und der wäre zu lang. Wer sie dort schon liest, behält die bisherige Version.',
    then: { cancel: 'Schließen', catalogue: 'In Katalog öffnen', share: 'Teilen', play: 'Jetzt spielen' },
    comingSoon: 'Coming Soon',
  },

  storyboard: {
    archive: 'Archiv',
    noMarkerFirst: {
      header: 'Error',
      subHeader: 'Verzweigung',
      message: 'Das Storyboard darf nicht mit einer Verzweigung beginnen.',
    },
    newScene: {
      header: 'Archiv?',
      subHeader: 'Neue Szene',
      message: 'Möchtest du eine neue Szene erstellen oder eine Szene aus dem Archiv hinzufügen?',
    },
    sources: { cancel: 'Cancel', clipboard: 'Clipboard', archive: 'Archiv', fresh: 'Neue Szene' },
    newTitle: {
      header: 'Titel?',
      subHeader: 'Neue Szene',
      message: 'Bitte gib einen Titel (max. 30 Zeichen) für diese Szene ein.',
      placeholder: 'Titel eingeben...',
      most: 100,
    },
    newMarker: {
      header: 'Bezeichnung eingeben',
      subHeader: 'Marker',
      message:
        'Bitte gib eine knappe & eindeutige Bezeichnung für diesen Marker ein. (Max. 20 Zeichen, keine Leerzeichen.)',
      placeholder: 'eingeben...',
      most: 20,
    },
    markerWouldBeFirst: {
      header: 'Verzweigung',
      subHeader: 'Error',
      message: 'Das Storyboard darf nicht mit einer Verzweigung beginnen',
    },
    onlyScene: {
      header: 'Einzige Szene',
      subHeader: 'Error',
      message: 'Die einzige Szene im Storyboard kannst du nicht löschen.',
    },
    deleteMarker: {
      header: 'Löschen?',
      subHeader: 'Verzweigung',
      // Both parameters are strings, so the compiler does not notice when they are swapped, and
      // the player would then be told the opposite of what happens. `message('A', 'B')` says that
      // the scenes on the A-Pfad stay and those on the B-Pfad go to the archive. Pass the bare
      // names, as "-Pfad" is added here. Only the message depends on the choice, so header and
      // answers stay fixed beside it. The text merely announces the move; the caller has to carry
      // it out in the same sense.
      message: (kept: string, lost: string) =>
        `Alle Szenen auf dem ${kept}-Pfad bleiben im Storyboard, alle Szenen auf dem ${lost}-Pfad werden ins Archiv verschoben.`,
      no: 'Cancel',
      yes: 'Ok',
    },
    endlessLoop: {
      header: 'Error',
      subHeader: 'Verknüpfung',
      message: 'Diese Verknüpfung kann nicht gesetzt werden, da eine Endlosschleife entstehen würde.',
    },
  },

  editor: {
    gone: {
      header: 'Szene',
      subHeader: 'nicht gefunden',
      message: 'Diese Szene gibt es nicht mehr, oder sie ist für dich geschlossen.',
    },
    homeless: {
      deleted: {
        header: 'Kein Platz',
        subHeader: 'Zeile gelöscht',
        message: 'Die Stelle, an die du geschrieben hast, gibt es nicht mehr. Dein Text steht wieder im Eingabefeld.',
      },
      changed: {
        header: 'Zwei Texte',
        subHeader: 'Zeile geändert',
        message: 'Jemand aus deinem Team hat diese Zeile auch geändert. Dein Text steht wieder im Eingabefeld.',
      },
      changedBesideComments: {
        header: 'Zwei Texte',
        subHeader: 'Zeile geändert',
        message:
          'Jemand aus deinem Team hat diese Zeile auch geändert. Beide Texte stehen bei den Kommentaren zu dieser Zeile.',
      },
    },
    readOnly: 'Diese Szene kannst du lesen. Zum Schreiben muss ein Admin sie für dich öffnen.',
    noCharacter: 'Zum Schreiben brauchst du einen Charakter. Ein Admin kann dir einen freigeben.',
    empty: 'Hier beginnt die Szene mit ihrer ersten Zeile.',
    kickOff: {
      quote: 'Ein schlechter erster Satz kostet nichts. Keiner kostet den ganzen Abend.',
      author: 'Ilka Orme, Second Signal',
    },
  },

  chat: {
    title: 'Chat',
    comments: 'Kommentare',
    message: 'Nachricht eingeben...',
    write: 'Nachricht schreiben...',
    send: 'Senden',
    delete: 'Löschen',
    loading: 'Laden...',
    noLines: 'Chatte mit deinen Co-Autorinnen darüber, was ihr in dem Projekt vorhabt.',
    noComments: 'Gib einen Kommentar zu dieser Nachricht ab:',
  },

  metadata: {
    header: 'Metadaten',
    subHeader: 'Vollständig?',
    missing: {
      cos: 'Du hast keine Story-World ausgewählt. ',
      tgs: 'Es fehlen Tags. ',
      spo: 'Eine Spoilerwarnung ist nicht vorhanden. ',
    },
    answers: { close: 'Schließen', goOn: 'Fortsetzen' },
  },

  card: { missing: { subHeader: 'Fehlende Informationen', no: 'Abbrechen', yes: 'Fortfahren' } },

  team: {
    adminStays: {
      header: 'Löschen',
      subHeader: 'Nicht möglich',
      message: 'Admins können nicht entfernt werden. Sie können das Projekt nur selbst verlassen.',
    },
    adminForGood: {
      header: 'Administrator',
      subHeader: 'Nicht möglich',
      message: 'Du kannst einem anderen Admin nicht die Adminrechte entziehen.',
    },
    appoint: {
      header: 'Ernennen zum',
      subHeader: 'Administrator',
      message: 'Wenn du Adminrechte vergibst, kannst du das nicht rückgängig machen.',
      no: 'Abbrechen',
      yes: 'Fortfahren',
    },
    newLink: {
      header: 'Neuer',
      subHeader: 'Link',
      message: 'Du kannst einen Link zu einem externen Tool an deinen Co-AutorInnen weitergeben.',
      title: 'Bezeichnung',
      link: 'URL',
    },
  },

  invitation: { header: 'Einladung', answers: { decline: 'Ablehnen', cancel: 'Später', accept: 'Annehmen' } },

  friends: {
    sent: { header: 'Neue', subHeader: 'Freundschaftsanfrage', message: 'Eine Anfrage wurde verschickt.' },
    unknown: { header: 'Anfrage', subHeader: 'Fehlgeschlagen', message: 'Bitte gib eine korrekte Author-ID ein.' },
    accepted: { header: 'Neue', subHeader: 'Freundschaftsanfrage', message: 'Anfrage angenommen.' },
    end: {
      header: 'Entfernen?',
      message: 'Möchtest du die Freundschaft wirklich beenden?',
      no: 'Abbrechen',
      yes: 'Freundschaft beenden',
    },
    // Gives a single string and no dialog, as it is meant for somebody outside the studio. The id
    // stands at the very end with no full stop after it, so that nothing clings to it when it is
    // copied. The text holds spaces and quotation marks and is not encoded; a caller that puts it
    // into a URL has to encode it first.
    share: (authorId: string) =>
      `Wollen wir gemeinsam Abenteuer in "Emberlace Society" schreiben? Meine Author-ID ist: ${authorId}`,
    invited: { header: 'Neue/r', subHeader: 'Co-AutorIn', message: 'Eine Einladung wurde verschickt.' },
    // The name serves twice, as the header and as the start of the message, so an empty one would
    // leave the header blank and the sentence without its subject. The message promises that the
    // role stays as it was: whoever shows it must not have changed the role on the way. It only
    // informs, and so has no answers to choose from.
    isMember: (name: string) => ({
      header: name,
      subHeader: 'Schon im Team',
      message: `${name} gehört schon zu diesem Projekt und behält die bisherige Rolle.`,
    }),
    // Has the same fields as `isMember`, so the code that shows a dialog can take either result.
    // The wording reports the credit as done, which makes it fit only after the name has been
    // added. It speaks of the credits alone and promises neither a role nor access to the project.
    credited: (name: string) => ({
      header: name,
      subHeader: 'hinzugefügt',
      message: `${name} wird nun in den Credits dieses Projekts genannt.`,
    }),
  },

  sharing: 'Willst du eine spannende Chat-Story spielen?',

  comments: {
    nobody: 'Anonym',
    saved: { header: 'Kommentar', subHeader: 'gespeichert', message: 'Dein Kommentar wurde gespeichert.' },
    deleted: { header: 'Kommentar', subHeader: 'gelöscht', message: 'Dein Kommentar wurde gelöscht.' },
    reported: {
      header: 'Kommentar',
      subHeader: 'gemeldet',
      message:
        'Der Kommentar wird geprüft und entfernt, falls wir einen Verstoß gegen unsere Richtlinien feststellen können.',
    },
  },
} as const;
