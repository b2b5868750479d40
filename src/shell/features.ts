/** Feature switches that the code reads beside the build's record. */
export const FEATURES = {
  /** Story variables with this prefix release a social post. */
  triggeredPostPrefix: 'trgpost_',
  /** The social network and where its posts lie. */
  socials2: true,
  socialRoot: ['socials'],
  communityStoriesEnabled: true,
  /** Puzzles in story pauses. */
  minigameGate: true,
  /** Whether the studio is open; start-up writes it to `conf_hasCreateMode`. */
  hasCreateMode: true,
};
