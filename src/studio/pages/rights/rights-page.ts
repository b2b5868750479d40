/** The role of one member of a team, and what a fellow may write in and as whom. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import type { ViewWillEnter } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Ask } from '../../../kit/ask';
import { NoticeComponent } from '../../../kit/notice';
import { PageComponent } from '../../../kit/page';
import { LocalizationService } from '../../../localization/localization';
import { addToList, DocumentPath, Documents, removeFromList, Write } from '../../../platform/documents';
import { DataService } from '../../../shell/data';
import { SignalService } from '../../../shell/signal';
import { writeAll } from '../../model/batches';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import { isScene, ROLE_FOLDERS, type Fellow, type MemberRole } from '../../records';
import { WORDS } from '../../words';
import { openProject } from '../open-project';
import { ROLES } from '../team/roles';
import { ChoiceRow } from './choice-row';
import { FellowRight } from './fellow-right';

/**
 * Also defines `Kind`: a further entry here widens the type, and paths built from it use the new
 * folder.
 */
const FOLDERS = { scene: 'scenes', contact: 'contacts' } as const;
type Kind = keyof typeof FOLDERS;

/**
 * The template tells three cases apart: a member was found, the project is ready without such a
 * member, or it is still loading. Boxes for scenes and characters appear for a fellow only, and
 * each of them watches its own stored right.
 */
@Component({
  selector: 'app-rights',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, NoticeComponent, IonSpinner, ChoiceRow, FellowRight],
  template: `
    @let coAuthor = member();
    <blm-page [title]="coAuthor?.n || coAuthor?.id || ''">
      @if (coAuthor) {
        <h2>Rolle</h2>
        @for (role of roles; track role) {
          <app-choice-row
            [color]="words[role].color"
            [text]="words[role].title"
            [subtext]="words[role].does"
            [checked]="role === coAuthor.role"
            (click)="changeRole(role)"
          />
        }
        @if (coAuthor.role === 'fellow') {
          <h2>Szenen</h2>
          @for (scene of scenes(); track scene.id) {
            <app-fellow-right
              subtext="Kann in dieser Szene schreiben."
              [text]="scene.t"
              [place]="rightPlace('scene', scene.id).join('/')"
              (toggled)="toggleFellowRights(scene, 'scene', $event)"
            />
          }
          <h2>Charaktere</h2>
          @for (contact of project.mirror()?.contacts; track contact.id) {
            <app-fellow-right
              subtext="Kann diesen Charakter verwenden."
              [text]="contact.n ?? ''"
              [place]="rightPlace('contact', contact.id).join('/')"
              (toggled)="toggleFellowRights(contact, 'contact', $event)"
            />
          }
        }
      } @else if (project.isReady()) {
        <blm-notice icon="feather" text="Diese Person gehört nicht zum Team." />
      } @else {
        <p role="status"><ion-spinner /> {{ signal.connected ? texts.loading : texts.unreachable }}</p>
      }
    </blm-page>
  `,
  styles: `
    @use '../../desk';

    h2 {
      @include desk.section;
      margin-inline: 20px;
    }
    app-choice-row,
    app-fellow-right {
      margin: 0 16px 0.625rem;
    }
    p {
      @include desk.waiting;
    }
  `,
})
export class RightsPage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly data = inject(DataService);
  private readonly ask = inject(Ask);
  protected readonly signal = inject(SignalService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly address = toSignal(inject(ActivatedRoute).queryParamMap);

  /**
   * Names the lists the page needs; the member, the scenes and the characters below are all read
   * from this mirror.
   */
  protected readonly project = openProject(['authors', 'scenes', 'contacts']);
  protected readonly words = ROLES;
  /**
   * The rows appear in the order of the keys in `ROLES`.
   */
  protected readonly roles = Object.keys(ROLES) as MemberRole[];

  /**
   * Falls back to an empty id when the address names nobody; the notice then appears once the
   * project is ready, provided no member has an empty id.
   */
  private readonly coAuthorId = computed(() => this.address()?.get('coAuthorId') ?? '');
  /**
   * Undefined both while the mirror is missing and when nobody has this id; the template separates
   * the two with `isReady`.
   */
  protected readonly member = computed(() => this.project.mirror()?.authors.find(({ id }) => id === this.coAuthorId()));
  /**
   * The mirror's list also holds storyboard nodes that are not scenes, and those get no box.
   */
  protected readonly scenes = computed(() => this.project.mirror()?.scenes.filter(isScene));

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  /** The new role and the end of the old one are stored together: nobody is left with none. */
  protected async changeRole(role: MemberRole): Promise<void> {
    // A member is certain here, because the role boxes are drawn only once one is found.
    const { id, n, role: held } = this.member()!;
    // Comes before the check of the user's own rights, so everybody who taps here learns that an
    // admin stays one, even on a tap on "Admin" itself.
    if (held === 'admin') return this.ask.tell(WORDS.team.adminForGood);
    if (!this.project.isAdmin()) return this.promptMissingRights();
    // Only this step is confirmed, since the check above makes it final.
    if (role === 'admin' && !(await this.ask.confirm(WORDS.team.appoint))) return;
    const place = (of: MemberRole) => projectPlace(this.project.id(), ROLE_FOLDERS[of], id);
    // The admin folder needs no deletion, because a present admin has already been turned away.
    // Choosing `fellow` deletes the collab entry; choosing `admin` deletes both of the others.
    const left = (['collab', 'fellow'] as const).filter(other => other !== role);
    // An empty or missing name adds no `n` key, so a member without a pseudonym is stored as `{ id
    // }`.
    await this.write([
      { type: 'set', path: place(role), data: { id, ...(n && { n }) } },
      ...left.map((other): Write => ({ type: 'delete', path: place(other) })),
    ]);
  }

  /**
   * Gives or takes a right in up to three places: the right's own document, the `flw` list of the
   * scene or character and, for a character, an entry below each storyboard node. Giving Mara to
   * Toby with the two scenes `shore` and `lake` makes 1 + 1 + 2 = 4 writes.
   */
  protected toggleFellowRights({ id, flw }: { id: string; flw?: Fellow[] }, kind: Kind, isGiven: boolean): void {
    if (!this.project.isAdmin()) return void this.promptMissingRights();
    const fellow = this.coAuthorId();
    const entry = { aid: fellow };
    // Turns one place into a set or a delete, so giving and taking visit the same paths. `of` is
    // the fellow's id for a right, but the character's id for the entries below the nodes.
    const right = (path: DocumentPath, of: string): Write =>
      isGiven ? { type: 'set', path, data: { id: of } } : { type: 'delete', path };

    const writes = [right(this.rightPlace(kind, id), fellow)];
    // Taking a right from something without a list skips this update, as there is no entry to
    // remove. `addToList` and `removeFromList` name the single entry instead of sending back the
    // list the page has read, so the entries of other fellows stay.
    if (isGiven || flw) {
      const path = projectPlace(this.project.id(), FOLDERS[kind], id);
      writes.push({ type: 'update', path, data: { flw: isGiven ? addToList(entry) : removeFromList(entry) } });
    }
    // The editor asks each scene as whom its authors write.
    const nodes = kind === 'contact' ? this.project.mirror()!.scenes : [];
    // Runs over the unfiltered nodes, not over `scenes()`, and whether or not the fellow may write
    // in them.
    for (const node of nodes) writes.push(right([...this.rightPlace('scene', node.id), 'contacts', id], id));
    // Not awaited: each box watches its stored document and follows when that changes.
    void this.write(writes);
  }

  protected promptMissingRights = () => this.ask.tell(WORDS.rights);

  /**
   * For the scene `shore` and the member `toby` the path ends in `scenes/shore/authors/toby`. The
   * template joins it with slashes for the box, which splits it again, so the box watches the very
   * document that is written here.
   */
  protected rightPlace = (kind: Kind, id: string) =>
    projectPlace(this.project.id(), FOLDERS[kind], id, 'authors', this.coAuthorId());

  /**
   * A character's right adds one write per node, so the number grows with the storyboard. The
   * whole list goes to `writeAll`, inside the callback of `store`.
   */
  private write = (writes: readonly Write[]) => this.storing.store(() => writeAll(this.documents, writes));
}
