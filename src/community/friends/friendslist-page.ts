/** An author's friends: to visit them, to ask them into a project, or to thank them in its credits. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ViewWillEnter } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Ask } from '../../kit/ask';
import { CardButton } from '../../kit/card-button';
import { IconComponent } from '../../kit/icon';
import { NoticeComponent } from '../../kit/notice';
import { oneAtATime } from '../../kit/one-at-a-time';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Documents } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { SignalService } from '../../shell/signal';
import { AuthorService } from '../../studio/model/author';
import { Storing } from '../../studio/model/storing';
import { openProject } from '../../studio/pages/open-project';
import { SlidingRow } from '../../studio/pages/sliding-row';
import { authorPlace, projectPlace } from '../../studio/places';
import type { FriendLink, ProjectCredit, ProjectRole } from '../../studio/records';
import { WORDS } from '../../studio/words';
import { Monogram } from '../author/monogram';

/** What a tap promises where the list was opened for a project. */
const SIGNS = new Map([
  ['invite', 'plus'],
  ['credit', ''],
]);

/**
 * One list serves three uses, chosen by `mode` in the address: a tap invites, credits or, for
 * anything else, opens the friend's page. Rows wait for the friends and, where there is one, for
 * the project.
 */
@Component({
  selector: 'app-friendslist',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, NoticeComponent, CardButton, SlidingRow, IconComponent, IonSpinner, Monogram],
  template: `
    <blm-page title="Friends">
      @if (isLoaded()) {
        @for (friend of author.friends; track friend.id) {
          <app-sliding-row
            action="Entfernen"
            [to]="nameOf(friend)"
            icon="user-minus"
            (acted)="author.removeFriend(friend)"
          >
            <button type="button" (click)="tapFriend(friend)">
              <app-monogram [author]="friend" />
              <span>{{ nameOf(friend) }}</span>
              @if (sign) {
                <blm-icon [name]="sign" />
              }
            </button>
          </app-sliding-row>
        } @empty {
          <blm-notice icon="users" text="Du hast noch keine Freunde.">
            <blm-card-button color="--POSITIVE" (click)="pushFriends()">Neue Anfrage</blm-card-button>
          </blm-notice>
        }
      } @else {
        <p role="status"><ion-spinner /> {{ signal.connected ? texts.loading : texts.unreachable }}</p>
      }
    </blm-page>
  `,
  styles: `
    @use '../../studio/desk';

    app-sliding-row {
      margin: 0 16px 0.625rem;
    }
    button {
      @include desk.row;
      flex-wrap: nowrap;
      width: 100%;
    }
    span {
      flex: 1;
      min-width: 0;
      font-size: min(1.0625rem, 6vw);
    }
    blm-icon {
      opacity: 0.6;
    }
    p {
      @include desk.waiting;
    }
  `,
})
export class FriendslistPage implements ViewWillEnter {
  protected readonly author = inject(AuthorService);
  protected readonly signal = inject(SignalService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly navigation = inject(NavigationService);
  private readonly ask = inject(Ask);

  /**
   * Read once from the snapshot, so a page keeps its mode for as long as it lives. A missing one
   * becomes an empty string, which is no key of `SIGNS`.
   */
  private readonly mode = inject(ActivatedRoute).snapshot.queryParamMap.get('mode') ?? '';
  /**
   * Set exactly for the modes in `SIGNS`. `invite` and `credit` are reached by those same modes,
   * which is why they may use it without a null check.
   */
  private readonly project = SIGNS.has(this.mode) ? openProject(['authors']) : null;
  /**
   * `??` and not `||`: the empty sign of `credit` has to survive, so that the template draws no
   * icon. An unknown mode gets the chevron.
   */
  protected readonly sign = SIGNS.get(this.mode) ?? 'chevron-right';
  /**
   * `invite` reads the project's mirror without a null check and relies on rows being tappable
   * only after this is true.
   */
  protected readonly isLoaded = computed(() => this.author.friendsLoaded && (!this.project || this.project.isReady()));

  /**
   * Naming is not awaited: the list may show before the names are there, and `nameOf` covers the
   * time between.
   */
  ionViewWillEnter(): void {
    void this.author.namingFriends();
    this.author.syncFriends();
  }

  /**
   * An undefined name leaves the row blank, so the raw id does not flash up before the name. An
   * empty name gives the id: `{ id: 'x', n: '' }` is shown as x.
   */
  protected nameOf = ({ id, n }: FriendLink) => (n === undefined ? '' : n || id);
  protected pushFriends = () => this.navigation.pushCUGC_friends();

  /**
   * Wrapped as one action for the whole list, not one for each row, so that taps do not start
   * several writes side by side.
   */
  protected readonly tapFriend = oneAtATime(async (friend: FriendLink) => {
    if (this.mode === 'invite') await this.invite(friend);
    else if (this.mode === 'credit') await this.credit(friend);
    else this.navigation.pushCUGC_author(friend.id);
  });

  private async invite(friend: FriendLink): Promise<void> {
    const project = this.project!;
    if (!project.isAdmin()) return this.ask.tell(WORDS.rights);
    // The mirror's list of authors decides. A friend who is already a collab may be invited again,
    // while one with another role is turned away before anything is written.
    const member = project.mirror()!.authors.find(({ id }) => id === friend.id);
    // Who declines an invitation gives up every role.
    if (member && member.role !== 'collab') return this.ask.tell(WORDS.friends.isMember(this.nameOf(friend)));
    const projectId = project.id();
    // Role and invitation go out in one batch, since either would be of no use without the other.
    // The friend is reported as invited only if the storing succeeded.
    const isStored = await this.storing.store(() =>
      this.documents.batch([
        { type: 'set', path: projectPlace(projectId, 'collabs', friend.id), data: entryOf(friend) },
        { type: 'set', path: authorPlace(friend.id, 'invites', projectId), data: { id: projectId } },
      ]),
    );
    if (isStored) await this.ask.tell(WORDS.friends.invited);
  }

  /**
   * The friend's id is the key, so thanking twice leaves one credit. `set` writes the whole entry
   * and drops what an earlier one held besides id and name.
   */
  private async credit(friend: FriendLink): Promise<void> {
    const place = projectPlace(this.project!.id(), 'credits', friend.id);
    const isStored = await this.storing.store(() => this.documents.set(place, entryOf(friend)));
    if (isStored) await this.ask.tell(WORDS.friends.credited(this.nameOf(friend)));
  }
}

/**
 * Leaves `n` out when it is undefined or empty, because spreading either adds no key. `{ id: 'x',
 * n: '' }` becomes `{ id: 'x' }`.
 */
const entryOf = ({ id, n }: FriendLink): ProjectRole & ProjectCredit => ({ id, ...(n && { n }) });
