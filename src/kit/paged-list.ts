/**
 * A list from a collection that goes on as the player scrolls:
 *
 *     protected readonly comments = pagedList<Comment>(() => ({
 *       path: ['comments', this.postId(), 'comments'],
 *       orderBy: 'at',
 *       descending: true,
 *       limit: 20,
 *       isLive: true,
 *     }));
 *
 *     <blm-loading [of]="comments" [empty]="texts.comments_none" />
 *     <blm-paged-list [of]="comments">
 *       @for (comment of comments.value(); track comment.id) {
 *         <app-comment [comment]="comment.data" />
 *       }
 *     </blm-paged-list>
 */
import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  EnvironmentInjector,
  inject,
  input,
  Signal,
  signal,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LocalizationService } from '../localization/localization';
import { CollectionPath, Documents, Found, Query, Stop } from '../platform/documents';
import { CardButton } from './card-button';
import { Loading, watching } from './loading';
import { Near } from './near';
import { placeIn, putBack, ReadingPlace, scrollAreaOf } from './reading-place';

export interface PagedQuery extends Omit<Query, 'startAfter'> {
  path: CollectionPath;
  /** How many entries come at a time. */
  limit: number;
  /** How many come first, where that is another number. */
  first?: number;
  /** Follows what changes. */
  isLive?: boolean;
}

type End = 'nothing' | 'more' | 'loading' | 'failed';

export interface PagedList<T> extends Loading<readonly Found<T>[]> {
  /** What comes behind the last entry: nothing, or more, which may be on its way or have failed to come. */
  readonly end: Signal<End>;
  more(): void;
}

/** While there is no query yet, it waits. */
export function pagedList<T>(query: () => PagedQuery | null): PagedList<T> {
  const documents = inject(Documents);
  const end = signal<End>('nothing');
  let next = () => {};

  const list = watching<readonly Found<T>[], PagedQuery>(({ isLive, first, ...asked }, changed, failed) => {
    // One that is read anew keeps its length.
    const length = Math.max(first ?? asked.limit, list.value()?.length ?? 0);
    end.set('nothing');
    const show = (found: readonly Found<T>[], isEnd: boolean) => {
      end.set(isEnd ? 'nothing' : 'more');
      changed(found);
    };
    const reading = (isLive ? follow : turnPages)(documents, asked, length, show, error => {
      if (end() === 'loading') end.set('failed');
      else failed(error);
    });
    next = reading.next;
    return reading.stop;
  }, query);

  const more = () => {
    end.set('loading');
    next();
  };
  return { ...list, end, more };
}

interface Reading {
  next(): void;
  stop: Stop;
}

type Asked = Omit<PagedQuery, 'isLive' | 'first'>;
type Show<T> = (found: readonly Found<T>[], isEnd: boolean) => void;
type Fail = (error: unknown) => void;

/** Reads behind the last entry. */
function turnPages<T>(documents: Documents, asked: Asked, length: number, show: Show<T>, failed: Fail): Reading {
  const { path, limit, ...query } = asked;
  let isWanted = true;
  let found: readonly Found<T>[] = [];
  const read = async (count: number) => {
    try {
      const page = await documents.list<T>(path, { ...query, limit: count, startAfter: found.at(-1) });
      if (!isWanted) return;
      const ids = new Set(found.map(({ id }) => id));
      // One that has moved on meanwhile comes a second time.
      found = [...found, ...page.filter(({ id }) => !ids.has(id))];
      show(found, page.length < count);
    } catch (error) {
      if (isWanted) failed(error);
    }
  };
  void read(length);
  return { next: () => void read(limit), stop: () => (isWanted = false) };
}

/** Watches so much more of the list. */
function follow<T>(documents: Documents, asked: Asked, length: number, show: Show<T>, failed: Fail): Reading {
  const { path, limit, ...query } = asked;
  const watch = () => {
    const count = length;
    return documents.watchList<T>(path, { ...query, limit: count }, found => show(found, found.length < count), failed);
  };
  let stop = watch();
  const next = () => {
    stop();
    length += limit;
    stop = watch();
  };
  return { next, stop: () => stop() };
}

/** The rows stand directly in it. What is there in their place, <blm-loading> tells. */
@Component({
  selector: 'blm-paged-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonSpinner, CardButton, Near],
  template: `
    <ng-content />
    @if (of().state() === 'ready') {
      @switch (of().end()) {
        @case ('more') {
          <div class="near" (appNear)="of().more()"></div>
        }
        @case ('loading') {
          <ion-spinner [attr.aria-label]="texts.loading" />
        }
        @case ('failed') {
          <p role="status">{{ texts.unreachable }}</p>
          <blm-card-button color="--POSITIVE" look="--LESS" (click)="of().more()">{{ texts.tryAgain }}</blm-card-button>
        }
      }
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    // The next rows are there before the player is.
    .near {
      position: absolute;
      bottom: 0;
      width: 1px;
      height: 150vh;
      max-height: 100%;
      pointer-events: none;
    }
    ion-spinner {
      display: block;
      width: 2rem;
      height: 2rem;
      margin: 1.5rem auto;
    }
    p {
      max-width: 20rem;
      margin: 1.5rem auto 1rem;
      line-height: 1.5;
      text-align: center;
      text-wrap: balance;
    }
  `,
})
export class PagedListComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly texts = inject(LocalizationService).texts;

  readonly of = input.required<PagedList<unknown>>();

  /** Where the player was before the list changed, or before they left. */
  private place: ReadingPlace | null = null;
  private isAway = false;

  constructor() {
    // An effect of the component's own would run only once the rows have changed.
    const injector = inject(EnvironmentInjector);
    const changing = effect(() => void (this.of().value() && this.remember()), { injector });
    afterRenderEffect({ mixedReadWrite: () => void (this.of().value() && this.restore()) });

    const leave = () => {
      this.remember();
      this.isAway = true;
    };
    const enter = () => {
      this.isAway = false;
      this.restore();
    };
    let page: Element | null = null;
    afterNextRender(() => {
      page = this.host.closest('.ion-page');
      page?.addEventListener('ionViewWillLeave', leave);
      page?.addEventListener('ionViewWillEnter', enter);
    });
    inject(DestroyRef).onDestroy(() => {
      changing.destroy();
      page?.removeEventListener('ionViewWillLeave', leave);
      page?.removeEventListener('ionViewWillEnter', enter);
    });
  }

  private remember(): void {
    if (this.isAway) return;
    const area = scrollAreaOf(this.host);
    // At the top of the page the player sees what is new.
    this.place = area.scrollTop > 0 ? placeIn(area, [...this.host.children], 0) : null;
  }

  private restore(): void {
    if (this.isAway || !this.place) return;
    const { row, ...rest } = this.place;
    putBack(scrollAreaOf(this.host), { row: this.host.contains(row) ? row : null, ...rest });
    this.place = null;
  }
}
