/** For makers: lets an episode run by itself, and tells how much of it the run has seen. */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { Ask } from '../../kit/ask';
import { CardRow } from '../../kit/card-row';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { PageComponent } from '../../kit/page';
import { DataService } from '../../shell/data';
import { figuresOf, NOTHING, shownRatio } from './figures';
import { type Run, StorySimulator } from './simulator';

/**
 * Starts runs of the simulator for the episode in the address, and shows their numbers as tiles
 * and their scenes as a log. The finished run is kept in a signal from which all tiles are
 * computed, so they change together and only when a run has come back. While it runs, the
 * simulator asks the page whether it is still open. This constant marks the time before the first
 * result and is recognised by identity, so a copy with equal values would not do.
 */
const NO_RUN: Run = { counts: NOTHING, log: [] };

@Component({
  selector: 'app-simulation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, CardRow],
  template: `
    <blm-page title="Simulation">
      <dl lang="de">
        @for (tile of tiles(); track tile.label) {
          <div>
            <dt>{{ tile.label }}</dt>
            <dd>{{ tile.number }}</dd>
          </div>
        }
      </dl>
      <blm-card-row icon="play" text="Simulation starten" (click)="start(true, true)" />
      <p>Du solltest das Projekt mehrfach simulieren, um etwaige Fehler (z.B. lose Enden) zu finden.</p>
      <ol aria-live="polite">
        @for (line of stats_userlog(); track $index) {
          <li>{{ line }}</li>
        }
      </ol>
    </blm-page>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: repeat(6, minmax(0, 1fr));
      gap: 0.5rem;
      margin: 1rem 16px;
    }
    div {
      display: flex;
      flex-direction: column-reverse;
      justify-content: flex-end;
      grid-column: span 3;
      padding: 0.875rem;
      border-radius: 0.875rem;
      background: var(--blm-bg-more);
    }
    div:nth-child(n + 5) {
      grid-column: span 2;
    }
    dt {
      color: var(--card-text);
      font-size: 0.75rem;
      hyphens: auto;
      overflow-wrap: anywhere;
    }
    dd {
      min-height: 1.2em;
      margin: 0;
      font-size: 1.75rem;
      font-weight: 700;
      line-height: 1.2;
    }
    p {
      margin: 1rem 20px;
      color: var(--card-text);
      line-height: 1.5;
    }
    blm-card-row {
      margin-inline: 16px;
    }
    ol {
      margin: 0;
      padding: 0 20px;
      line-height: 1.6;
      text-align: end;
      list-style: none;
    }
  `,
})
export class SimulationPage implements ViewWillEnter, ViewWillLeave {
  private readonly simulator = inject(StorySimulator);
  private readonly loading = inject(LoadingOverlay);
  private readonly ask = inject(Ask);
  private readonly data = inject(DataService);
  private readonly asker = inject(DestroyRef);
  private readonly address = toSignal(inject(ActivatedRoute).queryParamMap);

  /**
   * Empty as long as the address has given no id; a start then does no more than clear the log.
   */
  protected readonly episodeId = computed(() => this.address()?.get('episodeId') ?? '');
  private readonly run = signal(NO_RUN);
  protected readonly stats_userlog = signal<readonly string[]>([]);
  protected readonly tiles = computed(() => {
    const { counts } = this.run();
    const { percentageRead, messagesPerDelay, incomingMessagesPerOutgoingMessage } = figuresOf(counts);
    // Before the first run both ratios would be 0 / 0 and show nothing, so a plain 0 is shown
    // instead. After a run, 3 messages without a pause give 3 / 0, which is shown as ∞.
    const ratio = (value: number) => (this.run() === NO_RUN ? '0' : shownRatio(value));
    return [
      { number: counts.allMessages, label: 'Nachrichten im Projekt' },
      { number: `${percentageRead}%`, label: 'In Durchlauf gesehen' },
      { number: counts.incoming, label: 'Eingehende Nachrichten' },
      { number: counts.decisions, label: 'Entscheidungen' },
      { number: counts.pauses, label: 'Pausen' },
      { number: ratio(messagesPerDelay), label: 'Nachrichten / Pause' },
      { number: ratio(incomingMessagesPerOutgoingMessage), label: 'Nachrichten / Entscheidung' },
    ];
  });
  /**
   * No signal is needed, as nothing on the screen depends on it; the simulator reads the current
   * value through the function that start hands over.
   */
  private isOpen = false;

  /**
   * Ionic can keep a page that was left and show it again, so the flag is set at each entry and
   * not once at construction.
   */
  ionViewWillEnter(): void {
    this.isOpen = true;
    this.data.showHomescreen = false;
  }

  /** A run would go on changing the story. */
  ionViewWillLeave(): void {
    // This does not break off a step under way: the run stops where it next asks, and then answers
    // null.
    this.isOpen = false;
  }

  /**
   * With clearsLog false, the lines of this run follow those of the runs before. The log is
   * cleared before anything can fail, so an aborted run leaves it empty, while the tiles keep
   * their last numbers.
   */
  async start(resetsVariables: boolean, clearsLog: boolean): Promise<void> {
    if (clearsLog) this.stats_userlog.set([]);
    const episodeId = this.episodeId();
    if (!episodeId) return;
    try {
      const run = await this.loading.during(true, 'Simulation läuft...', () =>
        this.simulator.run(episodeId, resetsVariables, () => this.isOpen),
      );
      // Null means that another run was under way or that the page was left; the earlier result
      // stays in both cases.
      if (!run) return;
      this.run.set(run);
      this.stats_userlog.update(log => [...log, ...run.log]);
    } catch (error) {
      console.error('[simulation]', error);
      // Anything can be thrown, so a value without a message gives an empty text.
      const message = (error as Partial<Error>).message ?? '';
      await this.ask.tell({ header: 'Simulation', subHeader: 'Abgebrochen', message, asker: this.asker });
    }
  }
}
