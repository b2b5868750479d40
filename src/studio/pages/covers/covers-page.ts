/** The covers that a story can have: a tap puts one on. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { loading, LoadingComponent } from '../../../kit/loading';
import { PageComponent } from '../../../kit/page';
import { Documents } from '../../../platform/documents';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import { openProject } from '../open-project';
import { Book } from '../project/book';

/**
 * Only counts are stored, not names; a count that is missing is taken as 0.
 */
interface CoverSet {
  covers?: number;
  /** Numbered after the first ones. */
  membercovers?: number;
}

/**
 * Builds file names from consecutive numbers: `files(2, 1)` gives just `_cugc_cov2.jpg`, and a
 * count of 0 gives an empty list.
 */
const files = (from: number, count: number) => Array.from({ length: count }, (_, i) => `_cugc_cov${from + i}.jpg`);

@Component({
  selector: 'app-covers',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, LoadingComponent, Book],
  template: `
    <blm-page title="Cover">
      <blm-loading [of]="covers" empty="Es gibt noch keine Cover." />
      @if (project.isReady() && project.mirror(); as mirror) {
        @for (grid of grids(); track $index) {
          <div>
            @for (file of grid; track file) {
              <button
                type="button"
                [attr.aria-label]="'Cover ' + (numberOf(file) + 1)"
                [attr.aria-pressed]="file === mirror.doc.im"
                (click)="selectCover(file)"
              >
                <app-book [project]="{ id: file, im: file }" />
              </button>
            }
          </div>
        }
      }
    </blm-page>
  `,
  styles: `
    div {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 1fr));
      gap: 18px;
      margin: 1rem 20px 2rem;
    }
    button {
      aspect-ratio: 4 / 5;
      opacity: 0.7;
      filter: grayscale(0.7);
      transition: 0.4s;
      transition-property: opacity, filter, scale;

      &[aria-pressed='true'] {
        z-index: 1;
        opacity: 1;
        filter: none;
        scale: 1.2;
      }
    }
    app-book {
      height: 100%;
    }
    @media (prefers-reduced-motion: reduce) {
      button {
        transition: none;
      }
    }
  `,
})
export class CoversPage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);

  protected readonly project = openProject();
  protected readonly covers = loading(() => this.documents.get<CoverSet>(['meta', 'covers']));
  /**
   * The second grid starts counting where the first one ends: 2 covers and 1 member cover give
   * numbers 0 and 1, then 2. Grids without covers are dropped, so no empty div is drawn, and
   * before the counts are loaded there are no grids.
   */
  protected readonly grids = computed(() => {
    const { covers = 0, membercovers = 0 } = this.covers.value() ?? {};
    return [files(0, covers), files(covers, membercovers)].filter(({ length }) => length);
  });

  /**
   * Ionic keeps a page alive while others lie on top of it, so the counts are fetched on each
   * entry and not just once at construction.
   */
  ionViewWillEnter(): void {
    this.covers.refresh();
  }

  /**
   * The match is an array with one string, which `Number` turns into its number: `_cugc_cov2.jpg`
   * gives 2. A name without digits gives 0, as `Number(null)` does.
   */
  protected numberOf = (file: string) => Number(/\d+/.exec(file));

  /**
   * Writes only `im` and leaves the other fields of the project alone. The pressed state is not
   * set here: it comes from `mirror.doc.im`.
   */
  protected selectCover(im: string): void {
    void this.storing.store(() => this.documents.update(projectPlace(this.project.id()), { im }));
  }
}
