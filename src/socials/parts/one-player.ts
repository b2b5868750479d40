/** One film or sound of the feed plays at a time. */

export interface PostPlayer {
  pause(): void;
}

let current: PostPlayer | null = null;

/** Before it plays. Another one that plays makes way. */
export function claimPostPlayback(player: PostPlayer): void {
  if (current !== player) current?.pause();
  current = player;
}

/** When it goes. */
export function releasePostPlayback(player: PostPlayer): void {
  if (current === player) current = null;
}

export function pauseCurrentPostPlayer(): void {
  current?.pause();
}
