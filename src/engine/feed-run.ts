/** Tells what the player has done in a feed since its story was begun, begun anew, or begun to be read once more. */
import { VarValue } from './story-format';
import { EchoRegistryEntry, RunMarks } from './story';
import { replayKey, runKey } from './story-variables';
import { countOf } from '../shell/variables/variable-values';

export interface PlayedScenes {
  /** Null for a variable that was never set. */
  variable(key: string): VarValue;
  /** What this device keeps of a scene that was started here. */
  echo(sceneId: string): EchoRegistryEntry | undefined;
}

export class FeedRun {
  /** Each restart begins the next one. */
  private readonly run: number;
  /** Its marks carry when the player began to read the feed once more; 0 while they don't. */
  private readonly replay: number;
  private readonly played: PlayedScenes;

  constructor(feedId: string, played: PlayedScenes) {
    this.played = played;
    this.run = countOf(played.variable(runKey(feedId)));
    this.replay = countOf(played.variable(replayKey(feedId)));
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
    const echo = this.run ? this.played.echo(sceneId) : undefined;
    return !echo || (isOfRun(echo, this.run) && !(hasEnded && echo.running));
  }
}

export function isOfRun({ run = 0 }: Pick<RunMarks, 'run'>, current: number): boolean {
  return run === current;
}
