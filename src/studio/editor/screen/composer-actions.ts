/** What the controls beside the field can ask for. The page has an operation of each name. */
export type ComposerAction =
  | 'addDecision'
  | 'switchOption'
  | 'openContacts'
  | 'connectToSameNext'
  | 'placeImage'
  | 'sendAndAutoCorrect'
  | 'autoSendMessage';
