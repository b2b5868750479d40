/** Who works on a project, in which role, and what the published story thanks them for. */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Ask } from '../../../kit/ask';
import { CardRow } from '../../../kit/card-row';
import { IconComponent } from '../../../kit/icon';
import { PageComponent } from '../../../kit/page';
import { SavedField } from '../../../kit/saved-field';
import { LocalizationService } from '../../../localization/localization';
import { DocumentPath, Documents, Write } from '../../../platform/documents';
import { DataService } from '../../../shell/data';
import { NavigationService } from '../../../shell/navigation';
import { SignalService } from '../../../shell/signal';
import { AuthorService } from '../../model/author';
import { withoutMember } from '../../model/membership-traces';
import type { ProjectMember } from '../../model/project-mirror';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import type { ProjectCredit } from '../../records';
import { WORDS } from '../../words';
import { openProject } from '../open-project';
import { SlidingRow } from '../sliding-row';
import { ROLES } from './roles';

/**
 * The keys are what the page switches by, the values are the labels. `Tab` is derived from the
 * keys, so a new entry here widens the type and the list of tabs together.
 */
const TABS = { rights: 'Berechtigungen', credits: 'Credits' } as const;
type Tab = keyof typeof TABS;

const FIRST_CREDIT = 'AutorIn';

/**
 * Shows the team and the credits from one live mirror of the project. Nothing is changed in the
 * page itself: each action writes to the documents, and the lists follow when the mirror does.
 * Removing a member and removing a credit are separate, so somebody who has left can still be
 * thanked.
 */
@Component({
  selector: 'app-collabs',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, SavedField, CardRow, IconComponent, IonSpinner, SlidingRow],
  templateUrl: 'collabs-page.html',
  styleUrl: 'collabs-page.scss',
})
export class CollabsPage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly navigation = inject(NavigationService);
  private readonly data = inject(DataService);
  private readonly ask = inject(Ask);
  protected readonly author = inject(AuthorService);
  /**
   * Shares its name with Angular's `signal()`. Inside the class the bare name still means the
   * function, `this.signal` the service.
   */
  protected readonly signal = inject(SignalService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly page = viewChild.required(PageComponent);

  // A member's rights, one tap away, show the scenes.
  protected readonly project = openProject(['authors', 'scenes', 'credits']);
  protected readonly roles = ROLES;
  protected readonly tabs = Object.entries(TABS) as [Tab, string][];
  protected readonly category = signal<Tab>('rights');

  /**
   * Empty until the mirror is there. Each credit carries its own `save`, bound to its place, so
   * the field needs to know neither project nor id. `placeOf` is assigned further down, which
   * works because a computed runs only when it is first read.
   */
  protected readonly credits = computed(() =>
    (this.project.mirror()?.credits ?? []).map(credit => {
      const place = this.placeOf(credit);
      return {
        ...credit,
        // `place` ends in the key `cr` and names the single text, whereas `save` gets the path of
        // the whole record.
        save: (cr: string, read: string) => this.updateCredit(place, cr, read),
        place: [...place, 'cr'],
      };
    }),
  );

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  protected segmentChanged(tab: Tab): void {
    this.category.set(tab);
    this.page().scrollToTop();
  }

  protected pushAuthorProfile = ({ id }: ProjectMember) => this.navigation.pushCUGC_author(id);
  protected manageRights = ({ id }: ProjectMember) => this.navigation.pushCUGC_rights(this.project.id(), id);
  protected addPerson = (mode: 'invite' | 'credit') => this.navigation.pushCUGC_friendslist(this.project.id(), mode);

  /**
   * The role is checked first, so an admin's row gives the same answer whoever taps it. The
   * project's id is taken before the asynchronous part, so the removal stays with the project that
   * was open at the tap. `withoutMember` gathers the writes, and they go out as one batch.
   */
  protected removeAuthor({ id, role }: ProjectMember): void {
    if (role === 'admin') return void this.ask.tell(WORDS.team.adminStays);
    if (!this.project.isAdmin()) return void this.ask.tell(WORDS.rights);
    const projectId = this.project.id();
    void this.storing.store(async () =>
      this.documents.batch(await withoutMember(this.documents, projectId, id, ['collab', 'fellow'])),
    );
  }

  /**
   * Needs a loaded mirror, hence the `!`. Each credit is set whole, so one that already exists
   * under the same id would be replaced.
   */
  protected initCredits(): void {
    const members = this.project.mirror()!.authors;
    // A missing or empty name adds no key at all: `{ id: 'nameless' }` becomes `{ id: 'nameless',
    // cr: 'AutorIn' }`.
    const credits = members.map(({ id, n }): ProjectCredit => ({ id, ...(n && { n }), cr: FIRST_CREDIT }));
    void this.write(credits.map(data => ({ type: 'set', path: this.placeOf(data), data })));
  }

  protected removeCredit(credit: ProjectCredit): void {
    void this.write([{ type: 'delete', path: this.placeOf(credit) }]);
  }

  /** What a co-author has deleted meanwhile does not come back. */
  private async updateCredit(place: DocumentPath, cr: string, read: string): Promise<boolean> {
    // `placeOf` puts the id last, so `place.at(-1)` is "june" for June's credit. Without a mirror
    // nothing counts as there, and the answer is false.
    const isThere = this.project.mirror()?.credits.some(({ id }) => id === place.at(-1));
    // Only `cr` is sent, along with the text it was based on, so a name that was changed meanwhile
    // stays as it is.
    return !!isThere && this.storing.storeTexts(place, { cr }, { cr: read });
  }

  private placeOf = ({ id }: ProjectCredit) => projectPlace(this.project.id(), 'credits', id);

  private write(writes: readonly Write[]): Promise<boolean> {
    return this.storing.storeNowOrLater(() => this.documents.batch(writes));
  }
}
