/** A series as its readers see it: what it is about, and its stories in their order. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { LoadingComponent, watching } from '../../kit/loading';
import { PageComponent } from '../../kit/page';
import { Documents } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { StoryRow } from '../../studio/pages/project/story-row';
import { inOrderOfArrival } from '../arrival';
import { PosterHead } from '../catalogue/poster-head';
import { type Series, watchSeries } from './watch-series';

@Component({
  selector: 'app-collection',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, LoadingComponent, PosterHead, StoryRow],
  templateUrl: './collection-page.html',
  styles: `
    p,
    ol {
      margin: 1.25rem 16px 0;
    }
    p {
      padding-inline: 4px;
      line-height: 1.5;
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
    ol {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 0.625rem;
      padding: 0;
      list-style: none;
    }
  `,
})
export class CollectionPage {
  private readonly documents = inject(Documents);
  private readonly navigation = inject(NavigationService);
  private readonly address = toSignal(inject(ActivatedRoute).queryParamMap);

  /**
   * Derived from the live query, so another id in the address switches the page to that series
   * without building it anew.
   */
  protected readonly collectionId = computed(() => this.address()?.get('collectionId') ?? '');
  /**
   * `heard` is the pair of callbacks for news and for failure, handed on to `watchSeries` as they
   * are. A null value means neither series nor stories, unlike a value whose `info` is null, which
   * still brings stories to show.
   */
  protected readonly series = watching<Series | null, string>(
    (id, ...heard) => watchSeries(this.documents, id, ...heard),
    this.collectionId,
  );
  /**
   * Readers keep the order they first saw: if the first of three stories is renumbered from 0 to 9
   * meanwhile, it stays on top, while changes to its name still come through.
   */
  protected readonly projects = inOrderOfArrival(() => this.series.value()?.projects);

  protected pushContent = (projectId: string) => this.navigation.pushCUGC_content(projectId, projectId, 'episode');
}
