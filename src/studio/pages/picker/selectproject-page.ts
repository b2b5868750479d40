/** Lets an author choose one of their projects, for a series or a challenge. */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ModalController } from '../../../platform/modal-controller';
import { CardRow } from '../../../kit/card-row';
import { SheetComponent } from '../../../kit/sheet';
import { LocalizationService } from '../../../localization/localization';
import { NavigationService } from '../../../shell/navigation';
import { SignalService } from '../../../shell/signal';
import { AuthorService } from '../../model/author';
import type { StudioProject } from '../../records';
import { Book } from '../project/book';

/**
 * The spinner waits for a known uid and goes once the projects are loaded; projects that are
 * already there can be chosen above it meanwhile. The fallback title stands in the label as well
 * as in the text, so an untitled project can still be named by a screen reader.
 */
@Component({
  selector: 'app-selectproject',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SheetComponent, CardRow, Book, IonSpinner],
  template: `
    <blm-sheet title="Projekte" [finish]="close">
      @for (project of author.projects; track project.id) {
        <button
          type="button"
          class="project"
          [attr.aria-label]="project.n || 'Ohne Titel'"
          (click)="selectProject(project)"
        >
          <app-book [project]="project" />
          <span>{{ project.n || 'Ohne Titel' }}</span>
        </button>
      }
      @if (author.uid && !author.projectsLoaded) {
        <p role="status"><ion-spinner /> {{ signal.connected ? 'Projekte werden geladen...' : texts.unreachable }}</p>
      }
      <blm-card-row color="--WARNING" icon="plus" text="Neues Projekt" (click)="pushDesk()" />
    </blm-sheet>
  `,
  styles: `
    @use '../../desk';

    .project,
    blm-card-row {
      width: calc(100% - 32px);
      margin: 0 16px 0.625rem;
    }
    .project {
      @include desk.row;
      flex-wrap: nowrap;
      gap: 1rem;
    }
    app-book {
      flex: none;
      width: 2.5rem;
      height: 3.4375rem;
    }
    span {
      flex: 1;
      min-width: 0;
    }
    p {
      @include desk.waiting;
    }
  `,
})
export class SelectprojectPage {
  protected readonly author = inject(AuthorService);
  private readonly navigation = inject(NavigationService);
  private readonly modals = inject(ModalController);
  protected readonly signal = inject(SignalService);
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * A required query throws when it is read before the view exists. Here it is read inside the
   * handlers, which run after rendering.
   */
  private readonly sheet = viewChild.required(SheetComponent);

  constructor() {
    // The list is requested as soon as the screen is built; the template follows it, so projects
    // that arrive later still appear.
    this.author.syncProjects();
  }

  /**
   * The whole project record is the answer, not just its id, so the asker need not look it up
   * again.
   */
  protected selectProject = (project: StudioProject) => this.sheet().close(project);
  /**
   * An arrow function, because the template hands it to the sheet uncalled and `this` must survive
   * that. The explicit null is the answer "no project".
   */
  protected close = () => this.sheet().close(null);

  /** Whoever asked for a project stays beneath the hub, and gets none. */
  protected async pushDesk(): Promise<void> {
    // Without a modal on top, the optional call below does nothing and the hub is pushed all the
    // same.
    const modal = await this.modals.getTop();
    // Awaited, so that the modal is dismissed before the hub is pushed. It goes without an
    // argument and past the sheet's own close, which is how the asker gets no project.
    await modal?.dismiss();
    this.navigation.pushCUGC_overview();
  }
}
