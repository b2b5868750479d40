/** What the game's makers have above the storyboard: reports, exports and maintenance of many scenes at once. */
import {
  ChangeDetectionStrategy,
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { defineCustomElement as defineRange } from '@ionic/core/components/ion-range.js';
import type { StoryboardNode } from '../../records';
import { FeedBeats } from './feed-beats';
import { Maintenance } from './maintenance';
import type { Range } from './numbered-scenes';
import { Reports } from './reports';

/**
 * Upper end of the slider, in the same unit as the numbers in the scene titles.
 */
const LARGEST = 20_000;

/**
 * The chosen range reaches only the analysis and the export of scenes. Counting messages and
 * branching options get the whole storyboard, and printing dialogs gets the path, so moving the
 * knobs changes nothing for them.
 */
@Component({
  selector: 'app-storyboard-tools',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The framework's own component for it brings all forms along, to the first screen.
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <details>
      <summary>Tools</summary>
      <h2>Scene Range Analyzer</h2>
      <p>Range: {{ rangeValues().lower }} - {{ rangeValues().upper }}</p>
      <ion-range
        dual-knobs
        aria-label="Range"
        [min]="0"
        [max]="largest"
        [value]="rangeValues()"
        (ionInput)="rangeValues.set($any($event).detail.value)"
      >
        <span slot="start">0</span>
        <span slot="end">{{ largest }}</span>
      </ion-range>
      <button type="button" class="main" (click)="reports.analyzeScenes(projectId(), storyboard(), rangeValues())">
        Analyze Scenes
      </button>
      <div class="links">
        <button type="button" (click)="reports.printDialogs(projectId(), path())">Print Dialogs</button>
        <button type="button" (click)="exportScenes()">Export Scenes</button>
        <button type="button" (click)="maintenance.countMessages(projectId(), storyboard())">Count Messages</button>
        <button type="button" (click)="maintenance.branchOptions(projectId(), storyboard())">Branch Options</button>
        @if (isMember()) {
          <button type="button" (click)="maintenance.restoreBannedScenes(projectId())">Restore Banned Scenes</button>
        }
      </div>
    </details>
  `,
  styles: `
    @use '../../desk';

    details {
      margin: 0 16px 1rem;
      padding: 0 1rem;
      border: 1px dashed var(--card-line);
      border-radius: 1rem;
    }
    details[open] {
      padding-bottom: 1rem;
    }
    summary {
      display: flex;
      align-items: center;
      min-height: 44px;
      color: var(--card-text);
      font-weight: 600;
      cursor: pointer;
    }
    h2 {
      margin: 0.5rem 0 0;
      font-size: 1.0625rem;
    }
    .main {
      @include desk.main-action;
    }
    .links {
      display: flex;
      flex-wrap: wrap;
      margin-top: 0.5rem;
    }
    .links button {
      @include desk.quiet-action;
      text-decoration: underline;
      text-underline-offset: 0.2em;
    }
  `,
})
export class ToolsPanel {
  /**
   * Protected rather than private, since the template calls the methods of these two directly.
   */
  protected readonly reports = inject(Reports);
  protected readonly maintenance = inject(Maintenance);
  private readonly beats = inject(FeedBeats);

  readonly projectId = input.required<string>();
  readonly storyboard = input.required<readonly StoryboardNode[]>();
  /**
   * The nodes of one way through the story, in order; printDialogs writes its script in this
   * order.
   */
  readonly path = input.required<readonly StoryboardNode[]>();
  /**
   * Decides whether the button for restoring banned scenes is drawn; a parent that leaves it out
   * gets no button.
   */
  readonly isMember = input(false);
  /** Which scenes the story's feed has. */
  readonly published = output<Record<string, boolean>>();

  /**
   * A template reaches members of its component but not constants of the module, hence this copy.
   */
  protected readonly largest = LARGEST;
  /**
   * Replaced as a whole by each ionInput of the slider, so the text above it follows the knobs.
   * The lower and upper keys must stay as they are, because ion-range uses the same ones for its
   * two knobs.
   */
  protected readonly rangeValues = signal<Range>({ lower: 0, upper: 8_000 });

  constructor() {
    // Registers the element itself. The schema only keeps Angular from rejecting the unknown tag,
    // so without this call the slider would stay an inert element and raise no error.
    defineRange();
  }

  /**
   * Reads its inputs and the range at the click, so knobs moved during the export don't affect it.
   * The parent hears of the result only once the export has finished; if it rejects, nothing is
   * emitted.
   */
  protected async exportScenes(): Promise<void> {
    this.published.emit(await this.beats.exportScenes(this.projectId(), this.storyboard(), this.rangeValues()));
  }
}
