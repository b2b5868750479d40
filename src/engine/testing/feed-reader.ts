/** Reads feeds as their screen lets players do it: opens the chat that comes next, reads it to its end, comes back. */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { Restarting } from '../app-restart';
import { FeedBeat } from '../beats';
import { FeedService } from '../feed';
import { Chooser, StoryPlayer } from './story-player';

export const feedService = () => TestBed.inject(FeedService);

/** The rows of the list, the newest first. */
export function rowsOf(feedId: string): FeedBeat[] {
  return feedService().feeds[feedId].feed.filter(({ show }) => show);
}

/** Answers the scenes that were read. `prefers` decides between beats from which the player picks. */
export async function readFeed(
  player: StoryPlayer,
  feedId: string,
  choose: Chooser,
  prefers: (beat: FeedBeat) => boolean = () => true,
): Promise<string[]> {
  const read: string[] = [];
  await feedService().getFeed(feedId, true);
  for (;;) {
    const next = rowsOf(feedId).filter(({ upcoming }) => upcoming);
    const beat = next.find(prefers) ?? next[0];
    if (!beat) return read;
    await readBeat(player, feedId, beat, choose);
    read.push(beat.scn!);
  }
}

export async function readBeat(player: StoryPlayer, feedId: string, beat: FeedBeat, choose: Chooser): Promise<void> {
  const sceneId = await openBeat(player, feedId, beat);
  await player.read(sceneId, choose);
  await feedService().sceneDone(feedId, sceneId);
  await feedService().updateFeed(feedId);
}

/** Answers the id under which the phone keeps the scene. */
export async function openBeat(player: StoryPlayer, feedId: string, beat: FeedBeat): Promise<string> {
  await player.engine.openEcho({ feedId, projectId: beat.prj!, sceneId: beat.scn! });
  await feedService().updateProgress(feedId, beat.prog);
  return player.calls.findLast(([name]) => name === 'navigation.openChat')![1] as string;
}

/** The player taps "Restart" above a story, and the app starts again. */
export async function restartFeed(player: StoryPlayer, feedId: string): Promise<void> {
  vi.spyOn(TestBed.inject(Restarting), 'reload').mockReturnValue();
  player.alertButton = 'Restart';
  void feedService().restartFeed(feedId, null);
  await vi.dynamicImportSettled();
  await player.wait(5_000);
  player.restartApp();
}
