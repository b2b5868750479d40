/** The stories on which an author works: their own, those that ask them in, and those they have put away. */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { UserService } from '../../../account/user';
import { NewProject } from '../../model/new-project';
import { Ask } from '../../../kit/ask';
import { CardRow } from '../../../kit/card-row';
import { IconComponent } from '../../../kit/icon';
import { PageComponent } from '../../../kit/page';
import { LocalizationService } from '../../../localization/localization';
import { Documents, Write } from '../../../platform/documents';
import { DataService } from '../../../shell/data';
import { NavigationService } from '../../../shell/navigation';
import { SignalService } from '../../../shell/signal';
import { AuthorService } from '../../model/author';
import type { WithId } from '../../model/live-list';
import { withoutMember } from '../../model/membership-traces';
import { Storing } from '../../model/storing';
import { authorPlace } from '../../places';
import type { StudioProject } from '../../records';
import { WORDS } from '../../words';
import { Book } from '../project/book';
import { SlidingRow } from '../sliding-row';

type Project = WithId<StudioProject>;

@Component({
  selector: 'app-projects',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, CardRow, SlidingRow, IconComponent, IonSpinner, Book],
  templateUrl: 'projects-page.html',
  styleUrl: 'projects-page.scss',
})
export class ProjectsPage implements ViewWillEnter {
  protected readonly author = inject(AuthorService);
  protected readonly user = inject(UserService);
  private readonly newProject = inject(NewProject);
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly navigation = inject(NavigationService);
  private readonly data = inject(DataService);
  private readonly ask = inject(Ask);
  protected readonly signal = inject(SignalService);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Nothing in this class sets it back, so once asked for, the archive stays expected as long as
   * the page lives.
   */
  protected readonly archiveExpected = signal(false);

  /**
   * Projects and invitations are requested as soon as the page is built; the archive waits for
   * `syncArchive`.
   */
  constructor() {
    this.author.syncProjects();
    this.author.syncInvites();
  }

  /**
   * Ionic calls this at each entry, also when it brings back a page it has kept, for which the
   * constructor does not run again.
   */
  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  protected createProject = () => this.newProject.create();
  protected pushProject = ({ id }: Project) => this.navigation.pushCUGC_project(id);

  /**
   * The flag is set before the request, so the page can already show that the archive is on its
   * way.
   */
  protected syncArchive(): void {
    this.archiveExpected.set(true);
    this.author.syncArchive();
  }

  /**
   * Any answer other than the two named ones, such as a closed dialog, writes nothing and leaves
   * the invitation open. A project without name or description is asked about with empty texts.
   */
  protected async decideInvite({ id, n = '', d = '' }: Project): Promise<void> {
    const { header, answers } = WORDS.invitation;
    const answer = await this.ask.choose({ header, subHeader: n, message: d }, answers);
    const { uid } = this.author;
    if (answer === 'accept') {
      // Link and invitation change in the same batch. The link holds the id alone, with no copy of
      // the name or description.
      await this.write(
        { type: 'set', path: authorPlace(uid, 'projects', id), data: { id } },
        { type: 'delete', path: authorPlace(uid, 'invites', id) },
      );
    } else if (answer === 'decline') {
      // `withoutMember` has to finish gathering its writes before there is a batch to send.
      // Awaiting it inside the callback puts that step under `store` as well, so a failure there
      // is handled like a failed write.
      await this.storing.store(async () => this.documents.batch(await withoutMember(this.documents, id, uid)));
    }
  }

  /**
   * Putting away and taking back are the same move with the two folders exchanged.
   */
  protected archiveProject = (project: Project) => this.move(project, 'projects', 'archive');
  protected restoreProject = (project: Project) => this.move(project, 'archive', 'projects');

  /**
   * Copies the whole listed record to the other folder and deletes the old entry in the same
   * batch. Archiving `fog` sets `archive/fog` and deletes `projects/fog`, both below this author's
   * own place, so the lists of the other members are not touched.
   */
  private async move(project: Project, from: string, to: string): Promise<void> {
    const { uid } = this.author;
    // Without an authenticated user the move ends quietly, with no write and no message.
    if (!this.user.authenticated) return;
    await this.write(
      { type: 'set', path: authorPlace(uid, to, project.id), data: project },
      { type: 'delete', path: authorPlace(uid, from, project.id) },
    );
  }

  /**
   * The batch is built inside a callback, so `store` decides when it runs and sees its outcome.
   */
  private write(...writes: Write[]): Promise<boolean> {
    return this.storing.store(() => this.documents.batch(writes));
  }
}
