/** The levels that stories play in their waits. `content/levels/level-index.ts` lists them. */
export interface MinigameLevelEntry {
  ty: string;
  id: string;
  /** The title of the series. */
  story: string;
  scene: string;
}
