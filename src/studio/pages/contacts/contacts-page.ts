/** The cast of a project. Over the scene editor it tells as whom the author writes in that scene. */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { CardRow } from '../../../kit/card-row';
import { IconComponent } from '../../../kit/icon';
import { NoticeComponent } from '../../../kit/notice';
import { Documents, Write } from '../../../platform/documents';
import { DataService } from '../../../shell/data';
import { ContactFace } from '../../contact-face';
import { AuthorService } from '../../model/author';
import { ProjectService } from '../../model/project';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import type { StudioContact } from '../../records';
import { openProject } from '../open-project';
import { givenList, PageOrSheet } from '../page-or-sheet';
import { SlidingRow } from '../sliding-row';
import { ProjectCast } from './project-cast';

/** So many are offered in a scene in which nobody speaks yet. */
const FIRST_CONTACTS = 2;

/**
 * A tick has two meanings. In scene mode it marks whom the author writes as in that scene, and it
 * can be changed; otherwise it shows whom they have been given to write as.
 */
@Component({
  selector: 'app-contacts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageOrSheet, SlidingRow, CardRow, IconComponent, NoticeComponent, ContactFace],
  templateUrl: 'contacts-page.html',
  styleUrl: 'contacts-page.scss',
})
export class ContactsPage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly projects = inject(ProjectService);
  private readonly author = inject(AuthorService);
  private readonly cast = inject(ProjectCast);
  private readonly data = inject(DataService);

  readonly projectId = input('');
  readonly sceneId = input('');
  readonly asModal = input(false);
  readonly sceneMode = input(false);
  readonly elligibleContacts = input([], { transform: givenList<StudioContact> });
  /** The author has chosen nobody for this scene yet: what is offered becomes their choice with the first change. */
  readonly noOwnContacts = input(false);
  readonly accessAllContacts = input(false);

  protected readonly project = openProject(['contacts'], this.projectId);
  protected readonly canAdd = computed(() => this.project.isEditor() || this.accessAllContacts());
  private readonly isFellow = computed(() => this.project.mirror()?.role === 'fellow');
  protected readonly isChecklist = computed(() => this.sceneMode() || this.isFellow());
  /**
   * In a scene, a fellow without access to all contacts sees only their own characters; others get
   * the whole cast. It is empty while there is no mirror.
   */
  protected readonly shown = computed(() => {
    const all = this.project.mirror()?.contacts ?? [];
    return this.sceneMode() && this.isFellow() && !this.accessAllContacts() ? all.filter(c => this.isOwn(c)) : all;
  });

  /**
   * `null` means nothing has been offered yet; an empty set means the author has unticked
   * everybody.
   */
  private readonly checked = signal<ReadonlySet<string> | null>(null);
  /**
   * Whether the ticks are stored already. Until then `choose` has to write all of them, not just
   * the difference.
   */
  private hasChosen = false;

  constructor() {
    effect(() => {
      // Fills the ticks once. Later changes of the inputs or the cast must not replace what the
      // author ticked, and the untracked read keeps the effect from running again on its own
      // `set`.
      if (!this.sceneMode() || untracked(this.checked) || !this.project.isReady()) return;
      const offered = this.elligibleContacts();
      // Given contacts go first. Without them, a cast of five offers its first two.
      const first = offered.length ? offered : this.project.mirror()!.contacts.slice(0, FIRST_CONTACTS);
      // Who is made here first is in the scene at once.
      if (!first.length) return;
      this.checked.set(new Set(first.map(({ id }) => id)));
      this.hasChosen = !this.noOwnContacts();
    });
  }

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  /**
   * The default covers a missing `flw`, the `??` one that is `null`.
   */
  protected isOwn = ({ flw = [] }: StudioContact) => (flw ?? []).some(({ aid }) => aid === this.author.uid);
  protected isSelected = (contact: StudioContact) =>
    this.sceneMode() ? !!this.checked()?.has(contact.id) : this.isOwn(contact);
  protected mayEdit = (contact: StudioContact) => this.project.isEditor() || this.isOwn(contact);

  /**
   * Answers `false` for anyone but an editor, without opening a sheet.
   */
  protected addCanonContact = () =>
    this.project.isEditor() && this.joined(this.cast.addCanonContact(this.project.id()));
  protected createContact = () => this.project.isEditor() && this.joined(this.cast.edit(this.project.id()));
  protected importContacts = () =>
    this.project.isEditor() && this.projects.importContacts_chooseProject(this.project.id(), 0);
  protected deleteContact = (contact: StudioContact) =>
    this.project.isEditor() && this.cast.delete(this.project.id(), contact);

  protected editContact(contact: StudioContact): void {
    if (this.mayEdit(contact)) void this.cast.edit(this.project.id(), contact);
  }

  /**
   * Works on a copy, since `choose` needs the old set to go back to. `delete` answers `false` for
   * an id that was not ticked, which is then added.
   */
  protected async changeToggle({ id }: StudioContact): Promise<void> {
    const chosen = new Set(this.checked());
    if (!chosen.delete(id)) chosen.add(id);
    await this.choose(chosen);
  }

  /** Whom an author brings into the project from a scene, they want to write as there. */
  private async joined(arriving: Promise<readonly string[]>): Promise<void> {
    // The list is empty when the form was closed without a result or storing failed, and then the
    // ticks stay as they are.
    const ids = await arriving;
    if (this.sceneMode() && ids.length) await this.choose(new Set([...(this.checked() ?? []), ...ids]));
  }

  /** What could not be stored shows as it was. */
  private async choose(after: ReadonlySet<string>): Promise<void> {
    const { uid } = this.author;
    // The uid is part of each path, so without one nothing is ticked or written.
    if (!uid) return;
    const before = this.checked();
    // Shows the new ticks before the write is through.
    this.checked.set(after);
    const place = (contactId: string) =>
      projectPlace(this.project.id(), 'scenes', this.sceneId(), 'authors', uid, 'contacts', contactId);
    // With Mara and Toby merely offered, ticking Quill writes all three. Once the choice is
    // stored, the same tick writes Quill alone.
    const added = [...after].filter(id => !this.hasChosen || !before?.has(id));
    const removed = [...(before ?? [])].filter(id => !after.has(id));
    const writes: Write[] = [
      ...added.map((id): Write => ({ type: 'set', path: place(id), data: { id } })),
      ...removed.map((id): Write => ({ type: 'delete', path: place(id) })),
    ];
    // Ticks and unticks go in one batch. `hasChosen` turns true only after it was sent, so that
    // after a failed first attempt the next one again writes the full choice.
    const isSent = await this.storing.storeNowOrLater(() => this.documents.batch(writes));
    if (isSent) this.hasChosen = true;
    else this.checked.set(before);
  }
}
