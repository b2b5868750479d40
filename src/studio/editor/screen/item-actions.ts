/** What the controls of a line can ask for. The page has an operation of each name. */
export type ItemAction =
  | 'contextMenu'
  | 'tapMessage'
  | 'switchContact'
  | 'openComments'
  | 'editCard'
  | 'editKey'
  | 'tapTrash'
  | 'changeVariaToggle'
  | 'editPauseMinutes'
  | 'removePause'
  | 'switchEffect'
  | 'removeEffect'
  | 'stopInserting'
  | 'link_startNewDelayed'
  | 'link_break';
