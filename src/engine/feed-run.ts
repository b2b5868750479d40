/** Tells what the player has done in a feed since its story was begun, begun anew, or begun to be read once more. */
import { VarValue } from './story-format';
import { EchoRegistryEntry } from './story';
import { countOf } from './variable-values';

export interface PlayedScenes {
  /** Null for a variable that was never set. */
  variable(key: string): VarValue;
  /** What this device keeps of a scene that was started here. */
  echo(sceneId: string): EchoRegistryEntry | undefined;
}

export class FeedRun {
  /** When the feed was restarted (ms). */
  private readonly restart: number;
  /** When the player began to read it once more; 0 while they don't. */
  private readonly replay: number;
  private readonly played: PlayedScenes;

  constructor(feedId: string, played: PlayedScenes) {
    this.played = played;
    this.restart = countOf(played.variable(`sys_restarted_${feedId}`));
    this.replay = countOf(played.variable(`sys_replay_${feedId}`));
  }

  /** What was said before belongs to another run. */
  get since(): number {
    return Math.max(this.restart, this.replay);
  }

  /** Also counts what was read before it is read once more. */
  hasRead(sceneId: string): boolean {
    return this.isMarked(`ech_${sceneId}_std`) && this.isOfThisRun(sceneId);
  }

  hasStarted(sceneId: string): boolean {
    return this.replay ? this.isMarked(`ech_rpl_${this.replay}_${sceneId}_std`) : this.hasRead(sceneId);
  }

  hasEnded(sceneId: string): boolean {
    if (this.replay) return this.isMarked(`ech_rpl_${this.replay}_${sceneId}_cmp`);
    return this.isMarked(`ech_${sceneId}_cmp`) && this.isOfThisRun(sceneId, true);
  }

  private isMarked(key: string): boolean {
    return !!this.played.variable(key);
  }

  /** The marks of scenes outlast a restart. Those of a scene that was played on another phone have to do. */
  private isOfThisRun(sceneId: string, hasEnded = false): boolean {
    const echo = this.restart ? this.played.echo(sceneId) : undefined;
    return !echo || (echo.startedAt > this.restart && !(hasEnded && echo.running));
  }
}
