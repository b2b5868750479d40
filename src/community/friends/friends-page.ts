/** How authors find each other: by an id that they pass on, and by requests. */
import { ChangeDetectionStrategy, Component, ElementRef, inject, signal, viewChild } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IconComponent } from '../../kit/icon';
import { loading } from '../../kit/loading';
import { oneAtATime } from '../../kit/one-at-a-time';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { TextClipboard } from '../../platform/text-clipboard';
import { NavigationService } from '../../shell/navigation';
import { ShareService } from '../../kit/share';
import { SignalService } from '../../shell/signal';
import { AuthorService } from '../../studio/model/author';
import { SlidingRow } from '../../studio/pages/sliding-row';
import type { FriendRequest } from '../../studio/records';
import { WORDS } from '../../studio/words';
import { Monogram } from '../author/monogram';
import { RequestForm } from './request-form';

/**
 * The fields for a new request, the copied mark and the shareable id are signals, so under OnPush
 * a change to them is enough to draw the page again.
 */
@Component({
  selector: 'app-friends',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, IconComponent, SlidingRow, Monogram, RequestForm],
  templateUrl: 'friends-page.html',
  styleUrl: 'friends-page.scss',
})
export class FriendsPage implements ViewWillEnter {
  protected readonly author = inject(AuthorService);
  protected readonly signal = inject(SignalService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly navigation = inject(NavigationService);
  private readonly share = inject(ShareService);
  private readonly clipboard = inject(TextClipboard);
  /**
   * Required, so reading it throws while the template shows no such textarea. It is therefore read
   * only once an id is there.
   */
  private readonly ownId = viewChild.required<ElementRef<HTMLTextAreaElement>>('ownId');

  protected readonly newRequestUserId = signal('');
  protected readonly newRequestMessage = signal('');
  protected readonly isCopied = signal(false);
  /**
   * An empty uid becomes null, so that there is nothing to load yet. Sharing and copying read this
   * value and not `author.uid`, which keeps an id from being passed on before `makeKnown` has
   * answered.
   */
  protected readonly knownId = loading(
    uid => this.author.makeKnown(uid),
    () => this.author.uid || null,
  );

  /**
   * Ionic keeps a page alive beneath others, so this hook runs on each return, where a constructor
   * would not.
   */
  ionViewWillEnter(): void {
    this.author.syncFriends();
    this.author.syncFriendrequests();
  }

  protected readonly acceptFriendrequest = oneAtATime((request: FriendRequest) =>
    this.author.acceptFriendrequest(request),
  );
  protected pushFriendslist = () => this.navigation.pushCUGC_friendslist();

  protected async shareAuthorId(): Promise<void> {
    const id = this.knownId.value();
    if (id) await this.share.shareMessage(WORDS.friends.share(id));
  }

  protected async copyToClipboard(): Promise<void> {
    const id = this.knownId.value();
    if (!id) return;
    this.isCopied.set(await this.clipboard.write(id));
    // Where the phone gives no clipboard, the player copies it by hand.
    if (!this.isCopied()) this.ownId().nativeElement.select();
  }

  protected async createFriendRequest(): Promise<void> {
    // Both are read before they are cleared, so that a failed request can bring them back. The id
    // returns as it was typed, since trimming touches just the copy that is sent.
    const [userId, message] = [this.newRequestUserId(), this.newRequestMessage()];
    this.newRequestUserId.set('');
    this.newRequestMessage.set('');
    const hasEnded = await this.author.createFriendRequest(userId.trim(), message);
    // Words typed while the request was under way win over the old ones: a single filled field is
    // enough to leave both alone.
    if (hasEnded || this.newRequestUserId() || this.newRequestMessage()) return;
    this.newRequestUserId.set(userId);
    this.newRequestMessage.set(message);
  }
}
