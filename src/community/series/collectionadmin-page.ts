/** Where authors put a series together: its name, its stories and their order, and whether readers see it. */
import { afterNextRender, ChangeDetectionStrategy, Component, computed, inject, Injector } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NewProject } from '../../studio/model/new-project';
import { Ask } from '../../kit/ask';
import { CardRow } from '../../kit/card-row';
import { IconComponent } from '../../kit/icon';
import { LoadingComponent, watching } from '../../kit/loading';
import { oneAtATime } from '../../kit/one-at-a-time';
import { Sheets } from '../../kit/open-sheet';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Documents, Found, isPathSegment, Write } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { AuthorService } from '../../studio/model/author';
import type { WithId } from '../../studio/model/live-list';
import { Storing } from '../../studio/model/storing';
import { StoryRow } from '../../studio/pages/project/story-row';
import { TitleCard } from '../../studio/pages/project/title-card';
import { SlidingRow } from '../../studio/pages/sliding-row';
import { cataloguePlace, collectionExportOf, collectionPlace, projectPlace } from '../../studio/places';
import type { StudioProject } from '../../studio/records';
import { WORDS } from '../../studio/words';
import type { AuthorCollectionExport } from '../records';
import { type Member, type Series, watchSeries } from './watch-series';

/**
 * Handed on as the cover of a story created from this page. It reaches the series only if that
 * story is its first.
 */
const COVER_OF_NEW_PROJECT = '_cugc_cov14.jpg';

@Component({
  selector: 'app-collectionadmin',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, LoadingComponent, CardRow, IconComponent, TitleCard, SlidingRow, StoryRow],
  templateUrl: './collectionadmin-page.html',
  styleUrl: './collectionadmin-page.scss',
})
export class CollectionadminPage {
  private readonly documents = inject(Documents);
  private readonly author = inject(AuthorService);
  private readonly newProject = inject(NewProject);
  private readonly storing = inject(Storing);
  private readonly navigation = inject(NavigationService);
  private readonly sheets = inject(Sheets);
  private readonly ask = inject(Ask);
  private readonly localization = inject(LocalizationService);
  private readonly injector = inject(Injector);
  private readonly address = toSignal(inject(ActivatedRoute).queryParamMap);

  private readonly collectionId = computed(() => this.address()?.get('collectionId') ?? '');
  protected readonly place = computed(() => collectionPlace(this.collectionId()));
  /**
   * `watchSeries` still tells of remaining stories after the series itself is gone, with `info`
   * null. Readers may see those, but here nothing is left to edit, so that case is turned into
   * null.
   */
  protected readonly series = watching<Series | null, string>(
    (id, changed, failed) => watchSeries(this.documents, id, series => changed(series?.info ? series : null), failed),
    this.collectionId,
  );
  protected readonly collectionInfo = computed(() => this.series.value()?.info);
  protected readonly projects = computed(() => this.series.value()?.projects ?? []);
  /**
   * The key is null for an id that cannot be part of a path, so no admins path is built from it.
   * `watchSeries` makes the same check itself.
   */
  private readonly admins = watching<readonly Found<object>[], string>(
    (id, ...heard) => this.documents.watchList(collectionPlace(id, 'admins'), {}, ...heard),
    () => (isPathSegment(this.collectionId()) ? this.collectionId() : null),
  );
  /**
   * False until the list of admins has arrived, and false again as soon as the author is taken off
   * it.
   */
  protected readonly isAdmin = computed(() => !!this.admins.value()?.some(({ id }) => id === this.author.uid));

  constructor() {
    this.author.syncProjects();
  }

  protected pushProject = (id: string) => this.navigation.pushCUGC_project(id);

  /** What waits still belongs to its own series. */
  protected readonly updateCollection = computed(() => {
    const place = this.place();
    // `change` carries just one of the two texts, so `read` is given under both keys and the one
    // that matches the change is there.
    return (change: { n: string } | { d: string }, read: string) =>
      this.storing.storeTexts(place, change, { n: read, d: read });
  });

  /** Its admins' profiles show the series as it is now. */
  protected readonly togglePub = oneAtATime(async () => {
    // Both the series and its admins must have arrived before this runs, as the `!` here and below
    // take for granted. Missing texts are exported as empty strings.
    const { n: t = '', d = '', pub } = this.collectionInfo()!;
    const shown: AuthorCollectionExport = { ty: 'collection', t, d, lang: this.localization.lang };
    // `pub` is still the state before the switch: a published series has its exports deleted, an
    // unpublished one has them set. With two admins the batch holds three writes, the flag and one
    // export for each.
    const exports = this.admins.value()!.map(({ id }): Write => {
      const path = collectionExportOf(id, this.collectionId());
      return pub ? { type: 'delete', path } : { type: 'set', path, data: shown };
    });
    // The flag shares a batch with the exports, so that the series and its admins' profiles do not
    // disagree about whether it is published.
    await this.write({ type: 'update', path: this.place(), data: { pub: !pub } }, ...exports);
  });

  protected async promptAddProject(): Promise<void> {
    const project = await this.sheets.open<WithId<StudioProject>>(
      () => import('../../studio/pages/picker/selectproject-page').then(m => m.SelectprojectPage),
      { label: 'Projekte' },
    );
    // Closing the picker without a choice yields nothing, and the series stays as it is. Otherwise
    // the story's own image is offered as the cover.
    if (project) await this.addProject(project.id, project.im);
  }

  protected createProject = () => this.newProject.create(true, id => this.addProject(id, COVER_OF_NEW_PROJECT));

  /** The first story gives the series its cover. */
  private async addProject(projectId: string, cover?: string): Promise<void> {
    const collectionId = this.collectionId();
    await this.storing.store(async () => {
      // The two lookups do not depend on each other, so they run together: is the author an admin
      // of the story, and does the story have a catalogue entry?
      const [right, entry] = await Promise.all([
        this.documents.get(projectPlace(projectId, 'admins', this.author.uid)),
        this.documents.get(cataloguePlace(projectId)),
      ]);
      // Ends before anything is written. `void` lets go of the message's promise, so storing does
      // not wait for it to be closed.
      if (!right) return void this.ask.tell(WORDS.rights);
      const last = this.projects().at(-1);
      // A story without a catalogue entry gets no link there, as that would leave a link below an
      // entry that does not exist.
      const places = [projectPlace(projectId), ...(entry ? [cataloguePlace(projectId)] : [])];
      // The list is sorted by `o`, so its last member has the highest number: after 0, 1 and 4 the
      // new story gets 5, and in an empty series 0. The story's id is the key of its document, so
      // adding it again makes no second row but moves it to the end. The cover is set only while
      // the series is empty.
      await this.documents.batch([
        {
          type: 'set',
          path: [...this.place(), 'projects', projectId],
          data: { id: projectId, o: last ? last.o + 1 : 0 },
        },
        ...places.map((place): Write => {
          return { type: 'set', path: [...place, 'collections', collectionId], data: { id: collectionId } };
        }),
        ...(cover && !last ? [{ type: 'update', path: this.place(), data: { im: cover } } as const] : []),
      ]);
    });
  }

  /**
   * Undoes the membership and both links in one batch. The link in the catalogue is deleted
   * without asking whether there is an entry, and the cover of the series is left alone.
   */
  protected removeProject(projectId: string): Promise<boolean> {
    const links = [projectPlace, cataloguePlace].map(place => place(projectId, 'collections', this.collectionId()));
    const paths = [[...this.place(), 'projects', projectId], ...links];
    return this.write(...paths.map((path): Write => ({ type: 'delete', path })));
  }

  protected moveUp = (project: Member, index: number) => this.move(project, index - 1);
  protected moveDown = (project: Member, index: number) => this.move(project, index + 1);

  private async move(project: Member, to: number): Promise<void> {
    // The first story cannot go up nor the last one down: index -1 or one past the end finds no
    // story, and nothing is written.
    if (!this.projects()[to]) return;
    // The story is taken out before it is put back, so `to` counts in the shortened list. Moving a
    // in [a, b, c] to 1 gives [b, c], then [b, a, c].
    const order = this.projects().filter(({ id }) => id !== project.id);
    order.splice(to, 0, project);
    // Remembered before the write, while the pressed button still has the focus.
    const button = document.activeElement as HTMLElement | null;
    // All are numbered anew, as two of them can have the same number.
    const moved = this.write(
      ...order.map(({ id }, o): Write => ({ type: 'update', path: [...this.place(), 'projects', id], data: { o } })),
    );
    // Rows that change places lose the focus. They move as soon as the database's client tells of it, or with the answer.
    const keepFocus = () => document.activeElement === document.body && button?.focus();
    // Registered before the write is awaited, as the rows may be drawn anew before the answer
    // comes. `keepFocus` acts only when the focus has fallen back to the body, so it does not pull
    // it away from something chosen meanwhile. The injector is passed because no injection context
    // exists in an event handler.
    afterNextRender(keepFocus, { injector: this.injector });
    await moved;
    afterNextRender(keepFocus, { injector: this.injector });
  }

  /**
   * Several writes go out as one batch, and `store` answers with a boolean that `removeProject`
   * passes on.
   */
  private write = (...writes: Write[]) => this.storing.store(() => this.documents.batch(writes));
}
