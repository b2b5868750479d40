/** What the studio says. It speaks German in all languages, and its makers' tools English. */
export const WORDS = {
  ok: 'Ok',
  cancel: 'Abbrechen',
  close: 'Schließen',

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
  },
} as const;
