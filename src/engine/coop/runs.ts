/**
 * Keeps the runs of this phone. They are one record of the stories, so that an answer and what the partner has yet to
 * hear of it are stored in one step.
 */
import { inject, Injectable } from '@angular/core';
import { StoryRecords } from '../records';
import { VarValue } from '../story-format';
import { VariableWrite, workOut } from '../../shell/variables/variable-writes';
import { CoopRun, Farewell, isShared } from './run';

const COOP_RUNS = 'coop_runs';
const FAREWELLS = 'coop_left';

const ATTEMPTS = 30;
const ATTEMPT_EVERY_MS = 200;

type RunsByStoryboard = Record<string, CoopRun>;

@Injectable({ providedIn: 'root' })
export class CoopRuns {
  private readonly records = inject(StoryRecords);
  /** Nothing is written over runs that could not be read. */
  private isLoaded = false;
  readonly ready = this.load();

  private readonly untold = new Set<CoopRun>();
  /** There is something that the partner has yet to hear. */
  unheard: (run: CoopRun) => void = () => {};

  /** Screens that read them follow their changes. */
  get all(): readonly CoopRun[] {
    this.records.revision(COOP_RUNS);
    return Object.values(this.held);
  }

  /** Runs that were left, and whose partners do not know it yet. */
  get farewells(): readonly Farewell[] {
    return this.records.get(FAREWELLS) ?? [];
  }

  of(storyboardId: string | null): CoopRun | null {
    return (storyboardId && this.held[storyboardId]) || null;
  }

  async keep(run: CoopRun): Promise<void> {
    this.held[run.stb] = run;
    await this.store();
  }

  async store(): Promise<void> {
    if (this.isLoaded) await this.records.write(COOP_RUNS);
  }

  /** The partner is still to be told. Part of a change: answers what it changed. */
  forget({ stb, run, seat, uid }: CoopRun): string[] {
    delete this.held[stb];
    this.records.put(FAREWELLS, [...this.farewells, { run, seat, uid }]);
    return [...this.changed, FAREWELLS];
  }

  /** The partner knows that the player has left this run, or it is no longer so. */
  async told(code: string): Promise<void> {
    const others = this.farewells.filter(({ run }) => run !== code);
    if (others.length === this.farewells.length) return;
    this.records.put(FAREWELLS, others);
    await this.records.write(FAREWELLS);
  }

  /** Remembers what these writes set for both players. Part of a change: answers what it changed. */
  note(writes: readonly VariableWrite[], read: (key: string) => VarValue): string[] {
    const shared = writes.filter(({ key }) => isShared(key) && key.includes('~'));
    if (!shared.length) return [];
    for (const { key, value } of workOut(shared, read, Date.now())) {
      const [name, code] = key.split('~');
      const run = Object.values(this.held).find(held => held.run === code);
      if (!run) continue;
      run.unsent[name] = value;
      this.untold.add(run);
    }
    return this.changed;
  }

  /** What was noted is kept by now: partners only hear what this phone will remember. */
  tell(): void {
    for (const run of this.untold) this.unheard(run);
    this.untold.clear();
  }

  private get held(): RunsByStoryboard {
    return this.records.get(COOP_RUNS) ?? {};
  }

  private get changed(): string[] {
    return this.isLoaded ? [COOP_RUNS] : [];
  }

  private async load(): Promise<void> {
    for (let attempt = 0; attempt < ATTEMPTS && !this.isLoaded; attempt++) {
      if (attempt) await new Promise(resolve => setTimeout(resolve, ATTEMPT_EVERY_MS));
      try {
        const stored = await this.records.read<RunsByStoryboard>(COOP_RUNS);
        await this.records.read(FAREWELLS);
        const runs = Object.entries(stored ?? {}).filter(([, run]) => run?.base);
        this.records.put(COOP_RUNS, Object.fromEntries(runs));
        this.isLoaded = true;
      } catch {
        // The store may still be opening.
      }
    }
    if (!this.isLoaded) this.records.put(COOP_RUNS, {});
  }
}
