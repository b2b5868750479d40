/** Where authors come in: who they are, their friends and their stories. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { UserService } from '../../../account/user';
import { VariasService } from '../../../shell/variables/varias';
import { CardRow } from '../../../kit/card-row';
import { IconComponent } from '../../../kit/icon';
import { loading, LoadingComponent } from '../../../kit/loading';
import { NoticeComponent } from '../../../kit/notice';
import { PageComponent } from '../../../kit/page';
import { SavedField } from '../../../kit/saved-field';
import { LocalizationService } from '../../../localization/localization';
import { Documents } from '../../../platform/documents';
import { InstanceService } from '../../../shell/instance';
import { NavigationService } from '../../../shell/navigation';
import { AuthorService } from '../../model/author';
import { Storing } from '../../model/storing';
import { authorPlace } from '../../places';
import type { AuthorProfile } from '../../records';
import { Book } from '../project/book';
import { CONTACT_PICTURES, TAGS, TRACKS } from './offered';

const WITH_COMMUNITY = ['cinderapp', 'drfglapp', 'tinselapp'];
const SHOWN_BOOKS = 4;

/**
 * The profile and the projects live in AuthorService, and the page shows and changes them there.
 * It keeps for itself only whether the studio is open, and the loading of the profile, which
 * starts once there is a uid.
 */
@Component({
  selector: 'app-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, NoticeComponent, LoadingComponent, SavedField, CardRow, IconComponent, Book],
  templateUrl: 'overview-page.html',
  styleUrl: 'overview-page.scss',
})
export class OverviewPage {
  private readonly varias = inject(VariasService);
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly navigation = inject(NavigationService);
  protected readonly author = inject(AuthorService);
  protected readonly user = inject(UserService);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Starts as true and is corrected by initSync, so until the variable has been read the studio
   * counts as open.
   */
  protected readonly hasCreateMode = signal(true);
  protected readonly hasCommunity = WITH_COMMUNITY.includes(inject(InstanceService).instance);
  /**
   * The first four in the order that the author's projects have; fewer if there are fewer.
   */
  protected readonly books = computed(() => this.author.projects.slice(0, SHOWN_BOOKS));

  /** A name that is saved before the profile has come would wipe the description that others read. */
  protected readonly arrival = loading(
    async uid => ({ profile: await this.documents.get(authorPlace(uid)) }),
    () => this.author.uid || null,
  );

  protected readonly place = computed(() => authorPlace(this.author.uid));

  /**
   * The variable is read without waiting, since a constructor cannot await it.
   */
  constructor() {
    this.author.syncProjects();
    void this.initSync();
  }

  async initSync(): Promise<void> {
    // A variable that is missing or empty closes the studio.
    this.hasCreateMode.set(!!(await this.varias.getVariable('conf_hasCreateMode')));
  }

  /**
   * The promise resolves to whether the text was kept. Name and description are saved apart, so
   * saving one sends nothing of the other.
   */
  protected saveName = (n: string) => this.updateProfile({ n });
  protected saveDescription = (d: string) => this.updateProfile({ d });

  /** What was refused is taken back from the profile, and stays in its field. */
  private async updateProfile(change: Pick<AuthorProfile, 'n' | 'd'>): Promise<boolean> {
    const { author } = this;
    // The change is put into the profile before the write, and the spread keeps the other fields.
    author.profile = { ...author.profile, ...change };
    await author.updateProfile(change);
    // Reads the profile anew after the write and compares only the fields just changed. If "Wren"
    // was saved and n is still "Wren", the result is true; if the write was refused and n is back
    // to the old name, it is false.
    return Object.entries(change).every(([key, text]) => author.profile[key as 'n' | 'd'] === text);
  }

  protected pushFriends = () => this.navigation.pushCUGC_friends();
  protected pushProjects = () => this.navigation.pushCUGC_projects();
  protected pushCatalogue = () => this.navigation.pushCUGC_catalogue();
  protected pushChallenges = () => this.navigation.pushCUGC_challenges(true);
  protected pushCollections = () => this.navigation.pushCUGC_collections();
  protected pushAccount = () => this.navigation.pushSignIn();

  /** For makers whose content does not ship these lists. No control calls them. */
  storeTracks = () => this.storeList('tracks', { tracks: TRACKS });
  storeTags = () => this.storeList('tags', { tags: TAGS });
  storePics = () => this.storeList('contactpics', CONTACT_PICTURES);

  /**
   * Writes the list to the document `name` under meta. Nothing is returned, so a caller does not
   * learn how it ended. As the spec shows, players who are not makers are refused, and so is a
   * list that the content ships.
   */
  private storeList(name: string, list: object): void {
    void this.storing.store(() => this.documents.set(['meta', name], list));
  }
}
