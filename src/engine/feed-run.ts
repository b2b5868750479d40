/**
 * Tells what the player has done in a feed since its story was begun, begun anew, or begun to be read once more.
 *
 * The marks of a scene ("std": begun, "cmp": read to its end) outlast all that. So each reading has marks of its own beside
 * them, which carry when it began; the first one has none but for scenes that were begun anew. They are the account's, and
 * tell each phone what was read on another one.
 */
import { EchoRegistryEntry, RunMarks } from './story';
import { Scene, VarAssignment, VarValue } from './story-format';
import { replayKey, restartedKey, runKey } from './story-variables';
import { countOf } from '../shell/variables/variable-values';

export interface PlayedScenes {
  /** Null for a variable that was never set. */
  variable(key: string): VarValue;
  /** What this device keeps of a scene that was started here. */
  echo(sceneId: string): EchoRegistryEntry | undefined;
}

export type SceneMark = 'std' | 'cmp';

/** `id` is that of a scene, or of the feed: a run that has its mark has those of all its scenes. */
export function markOf(id: string, mark: SceneMark, reading?: number): string {
  return reading === undefined ? `ech_${id}_${mark}` : `ech_rpl_${reading}_${id}_${mark}`;
}

export class FeedRun {
  /** Each restart begins the next one. */
  private readonly run: number;
  /** When that was; 0 in the first run. */
  private readonly restarted: number;
  /** When the player began to read the feed once more; 0 while they don't. */
  private readonly replay: number;
  private readonly feedId: string;
  private readonly played: PlayedScenes;

  constructor(feedId: string, played: PlayedScenes) {
    this.feedId = feedId;
    this.played = played;
    this.run = countOf(played.variable(runKey(feedId)));
    this.restarted = this.run && countOf(played.variable(restartedKey(feedId)));
    this.replay = countOf(played.variable(replayKey(feedId)));
  }

  /** What the scenes that begin now carry. */
  get reading(): Pick<RunMarks, 'run' | 'replay'> {
    return { run: this.run, replay: this.replay };
  }

  /** Also counts what was read before it is read once more. */
  hasRead(sceneId: string): boolean {
    return this.isMarked(sceneId, 'std', this.restarted) ?? (this.isSet(sceneId, 'std') && this.isOfThisRun(sceneId));
  }

  hasStarted(sceneId: string): boolean {
    return this.replay ? !!this.isMarked(sceneId, 'std') : this.hasRead(sceneId);
  }

  hasEnded(sceneId: string): boolean {
    if (this.isOpenAgain(sceneId)) return false;
    return this.isMarked(sceneId, 'cmp') ?? (this.isSet(sceneId, 'cmp') && this.isOfThisRun(sceneId));
  }

  /** Whether it may have been begun in this reading, on whichever phone. */
  mayBeBegun(sceneId: string): boolean {
    return this.isMarked(sceneId, 'std') ?? this.isSet(sceneId, 'std');
  }

  /** Whether it is known to have been read to its end, and was not begun anew since: what it has decided holds. */
  isDecided(sceneId: string): boolean {
    return !!this.isMarked(sceneId, 'cmp') && !this.isOpenAgain(sceneId);
  }

  /** Whether this device's copy of a scene belongs to this reading, and no other phone has begun it anew since its end. */
  holds({ info, completed }: Scene): boolean {
    if (!isOfRun(info, this.run) || (this.replay && (info.replay ?? this.replay) !== this.replay)) return false;
    return this.isMarked(info.i, 'std') !== false && !(completed && this.isMarked(info.i, 'cmp') === false);
  }

  /** What a scene marks that begins. Unless it is only looked at, what it has decided is open again. */
  marksOfStart(sceneId: string, isLook: boolean): VarAssignment[] {
    return this.readings.flatMap(reading => [
      ...(reading ? [{ key: markOf(sceneId, 'std', reading), val: true }] : []),
      ...(!isLook && this.isMarked(sceneId, 'cmp', reading)
        ? [{ key: markOf(sceneId, 'cmp', reading), val: false }]
        : []),
    ]);
  }

  marksOfEnd(sceneId: string): VarAssignment[] {
    const hasOwn = (reading: number) => reading || this.played.variable(markOf(sceneId, 'cmp', reading)) !== null;
    return this.readings.filter(hasOwn).map(reading => ({ key: markOf(sceneId, 'cmp', reading), val: true }));
  }

  /** The run, and the second reading within it. */
  private get readings(): number[] {
    return this.replay ? [this.restarted, this.replay] : [this.restarted];
  }

  /** Null where nobody knows: an earlier release has begun the run, and its scenes have the marks of all runs alone. */
  private isMarked(sceneId: string, mark: SceneMark, reading = this.replay || this.restarted): boolean | null {
    // In the first one every scene has begun whose old mark says so.
    if (!reading && mark === 'std') return this.run ? null : this.isSet(sceneId, mark);
    const own = this.played.variable(markOf(sceneId, mark, reading));
    if (own !== null) return !!own;
    const isKept = (id: string) => !!this.played.variable(markOf(id, 'std', reading));
    if (reading && (reading === this.replay || isKept(this.feedId) || isKept(sceneId))) return false;
    return this.run ? null : this.isSet(sceneId, mark);
  }

  private isSet(sceneId: string, mark: SceneMark): boolean {
    return !!this.played.variable(markOf(sceneId, mark));
  }

  /** Those of a scene that was played on another phone have to do. */
  private isOfThisRun(sceneId: string): boolean {
    const echo = this.run ? this.played.echo(sceneId) : undefined;
    return !echo || isOfRun(echo, this.run);
  }

  /** Earlier releases have begun scenes anew without taking back the mark of their end. */
  private isOpenAgain(sceneId: string): boolean {
    const echo = this.played.echo(sceneId);
    return !!echo?.running && echo.replay === undefined && isOfRun(echo, this.run);
  }
}

export function isOfRun({ run = 0 }: Pick<RunMarks, 'run'>, current: number): boolean {
  return run === current;
}
