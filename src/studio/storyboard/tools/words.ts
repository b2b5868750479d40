/** What the makers' tools of the storyboard say. */
export const PRESET_WORDS = {
  noItems: ['Items not found', 'The items could not be found.'],
  noScene: ['Scene not found', 'The scene could not be found.'],
  noMusic: ['Music not found', 'The music could not be found.'],
  noContacts: ['Contacts not found', 'The contacts could not be found.'],
  noMainContact: ['Super Contact not found', 'The super contact could not be found.'],
  noId: ['No ID entered', 'Please enter an ID for the preset.'],
  failed: ['Export failed', 'The preset could not be exported.'],
  itemsFailed: ['Export failed', 'The preset items could not be exported.'],
  done: ['Export successful', 'The preset has been exported.'],
} satisfies Record<string, readonly [string, string]>;

/**
 * In German, unlike the preset words. Only restore carries labels for two buttons, since it asks a
 * question; noCopy just informs.
 */
export const MAINTENANCE_WORDS = {
  noCopy: {
    header: 'Sicherung',
    subHeader: 'nicht gefunden',
    message: 'Von dieser Szene gibt es noch keine Sicherung.',
  },
  restore: {
    header: 'Sicherung',
    subHeader: 'wiederherstellen?',
    // Both values go into the sentence as they are, so at must already be a readable date: 12 and
    // "3. Mai" give "vom 3. Mai mit 12 Einträgen". The count is that of the copy, not of the
    // present scene.
    message: (count: number, at: string) =>
      `Die Szene wird durch ihre Sicherung vom ${at} mit ${count} Einträgen ersetzt. Alles, was seitdem geschrieben wurde, geht verloren.`,
    no: 'Abbrechen',
    yes: 'Wiederherstellen',
  },
};
