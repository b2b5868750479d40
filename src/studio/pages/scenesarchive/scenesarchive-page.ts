/** The scenes of a project that no way through the storyboard reaches: to open one again, or to bring it back. */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal, viewChild } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { NgTemplateOutlet } from '@angular/common';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IconComponent } from '../../../kit/icon';
import { NoticeComponent } from '../../../kit/notice';
import { PageComponent } from '../../../kit/page';
import { SheetComponent } from '../../../kit/sheet';
import { DataService } from '../../../shell/data';
import { NavigationService } from '../../../shell/navigation';
import { Graph, idOf } from '../../item-graph';
import { Storing } from '../../model/storing';
import { Documents } from '../../../platform/documents';
import { projectPlace } from '../../places';
import { isScene, type StoryboardNode, type StudioScene } from '../../records';
import { openProject } from '../open-project';
import { SlidingRow } from '../sliding-row';

/**
 * The lists are written once, in a template, and put into either a sheet or a page depending on
 * `asModal`. Sliding a scene away marks it as trash and a tap in the trash takes the mark off; the
 * trash stays hidden until it is asked for.
 */
@Component({
  selector: 'app-scenesarchive',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, PageComponent, SheetComponent, NoticeComponent, IconComponent, IonSpinner, SlidingRow],
  template: `
    @if (asModal()) {
      <blm-sheet title="Archiv"><ng-container [ngTemplateOutlet]="lists" /></blm-sheet>
    } @else {
      <blm-page title="Archiv"><ng-container [ngTemplateOutlet]="lists" /></blm-page>
    }
    <ng-template #lists>
      @if (!project.isReady()) {
        <p class="waiting" role="status"><ion-spinner /> Archiv wird geladen...</p>
      } @else {
        @for (scene of archivedScenes(); track scene.id) {
          <app-sliding-row action="Löschen" [to]="scene.t || 'Ohne Titel'" (acted)="mark(scene, true)">
            <button type="button" class="scene" (click)="chooseScene(scene)">
              {{ scene.t || 'Ohne Titel' }}
              @if (scene.d) {
                <small>{{ scene.d }}</small>
              }
            </button>
          </app-sliding-row>
        } @empty {
          <blm-notice icon="box-archive" text="Es wurden keine archivierten Szenen gefunden." />
        }
        @if (!showingTrashed()) {
          <button type="button" class="more" (click)="showingTrashed.set(true)">
            <blm-icon name="trash" /> Papierkorb anzeigen
          </button>
        } @else {
          <h2>Papierkorb</h2>
          @for (scene of trashedScenes(); track scene.id) {
            <button type="button" class="scene" (click)="mark(scene, false)">
              {{ scene.t || 'Ohne Titel' }} <blm-icon name="rotate-left" />
            </button>
          }
        }
      }
    </ng-template>
  `,
  styles: `
    @use '../../desk';

    app-sliding-row,
    .scene {
      margin: 0 0 0.625rem;
    }
    app-sliding-row .scene {
      margin: 0;
    }
    app-sliding-row,
    .more,
    h2,
    .scene:not(app-sliding-row .scene) {
      margin-inline: 16px;
    }
    .scene {
      @include desk.row;
    }
    app-sliding-row .scene {
      width: 100%;
    }
    .scene:not(app-sliding-row .scene) {
      width: calc(100% - 32px);
    }
    .scene blm-icon {
      margin-inline-start: auto;
    }
    small {
      @include desk.note;
      flex-basis: 100%;
    }
    h2 {
      @include desk.section;
    }
    .more {
      @include desk.quiet-action;
    }
    .waiting {
      @include desk.waiting;
    }
  `,
})
export class ScenesarchivePage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly navigation = inject(NavigationService);
  private readonly data = inject(DataService);
  /**
   * Exists only while `asModal` is true; as a page the component has no sheet and this is
   * undefined.
   */
  private readonly sheet = viewChild(SheetComponent);

  readonly asModal = input(false);
  /**
   * Needed where the component is opened without an address of its own; empty by default.
   */
  readonly projectId = input('');

  /**
   * Handed over as a signal and not as a value: inputs are not bound yet when fields are
   * initialised, so reading it here would give the empty default.
   */
  protected readonly project = openProject(['scenes'], this.projectId);
  protected readonly showingTrashed = signal(false);

  /**
   * Finds the scenes that cannot be reached from the nodes marked `s`. If such a node leads to B
   * and nothing leads to C, then B is left out and C is listed. A scene that only C leads to is
   * listed too, because C itself is not reached.
   */
  private readonly unused = computed(() => {
    // Until the mirror has arrived the list is empty, and so is the archive.
    const nodes = this.project.mirror()?.scenes ?? [];
    // The graph takes all nodes, since a way to a scene may lead through a node that is none.
    // Filtering with `isScene` before this step would cut such ways and show scenes in use as
    // archived.
    const used = new Graph<StoryboardNode>(nodes).reachedFrom(nodes.filter(({ s }) => s));
    // Reached nodes are compared by id, so the filter below does not depend on getting the same
    // objects back from the graph.
    const ids = new Set([...used].map(idOf));
    return nodes.filter(isScene).filter(({ id }) => !ids.has(id));
  });
  /**
   * A scene without the mark counts as not trashed. With the opposite test below, each unreached
   * scene is in exactly one of the two lists.
   */
  protected readonly archivedScenes = computed(() => this.unused().filter(({ trsh }) => trsh !== true));
  /**
   * Starts from the unreached scenes as well, so a trashed scene that the storyboard reaches again
   * leaves this list, even with its mark still set.
   */
  protected readonly trashedScenes = computed(() => this.unused().filter(({ trsh }) => trsh === true));

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  /**
   * In a sheet the chosen scene is the result, and whoever opened the sheet decides what to do
   * with it; as a page, the tap opens the editor.
   */
  protected chooseScene(scene: StudioScene): void {
    // The sheet is certain here, because the template draws it under the same condition.
    if (this.asModal()) this.sheet()!.close(scene);
    else this.navigation.pushCUGC_editor(this.project.id(), scene.id);
  }

  /** Nothing is lost: the trash is a mark. */
  protected mark(scene: StudioScene, trsh: boolean): void {
    // The update names `trsh` alone and leaves the text and links of the scene as they are.
    // Neither list is changed by hand: the scene moves over when the project's mirror brings the
    // new mark.
    const place = projectPlace(this.project.id(), 'scenes', scene.id);
    void this.storing.store(() => this.documents.update(place, { trsh }));
  }
}
