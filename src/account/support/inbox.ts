/**
 * Follows the player's conversation with the support, and tells of answers.
 *
 * It is there from the start of the app on; what writes to the conversation is loaded with the first letter or gift.
 */
import { effect, inject, Injectable, Injector, signal, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { HomescreenService } from '../../home/homescreen';
import { MolertsService } from '../../alerts/molerts';
import { Auth } from '../../platform/auth';
import { Documents, Stop } from '../../platform/documents';
import { KeyValueStore } from '../../platform/key-value-store';
import { methodsOnDemand } from '../../platform/later';
import { NavigationService } from '../../shell/navigation';
import { MOST_IMAGES, MOST_LETTERS, readThread, SupportThread, Taking, TAKING, threadOf } from './thread';

@Injectable({ providedIn: 'root' })
export class InboxService {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly injector = inject(Injector);
  private readonly molerts = inject(MolertsService);
  private readonly navigation = inject(NavigationService);
  private readonly router = inject(Router);

  readonly maxText = MOST_LETTERS;
  readonly maxImages = MOST_IMAGES;

  readonly thread$ = signal<SupportThread | null>(null);
  readonly unread$ = signal(false);
  /** The first answer came, whatever it was; also while nobody is signed in. */
  readonly loaded$ = signal(false);

  private uid = '';
  private stop: Stop | null = null;
  private isAnnouncing = false;
  /** When the latest reply was written that the player was told of. */
  private announcedAt = 0;

  private readonly correspondence = methodsOnDemand(() => import('./correspondence').then(m => m.Correspondence));
  send = this.correspondence('send');
  upload = this.correspondence('upload');
  redeem = this.correspondence('redeem');
  private readonly takeUp = this.correspondence('takeUp');

  constructor() {
    // The last run may have ended while a gift was being taken.
    inject(KeyValueStore)
      .get<Taking>(TAKING)
      .then(taking => taking && this.takeUp(taking))
      .catch(() => {});
    const { news } = inject(HomescreenService);
    effect(() => {
      news['support'] = this.unread;
    });
    effect(() => {
      const user = this.auth.user();
      if (user !== undefined) untracked(() => this.watch(user?.uid ?? ''));
    });
  }

  get unread(): boolean {
    return this.unread$();
  }

  ref(uid: string): readonly string[] {
    return threadOf(uid);
  }

  watch(uid: string): void {
    if (uid === this.uid && this.stop) return;
    this.stop?.();
    this.stop = null;
    this.uid = uid;
    this.announcedAt = 0;
    this.thread$.set(null);
    this.unread$.set(false);
    this.loaded$.set(!uid);
    if (!uid) return;
    this.stop = this.documents.watch<SupportThread>(
      this.ref(uid),
      stored => {
        this.thread$.set(readThread(stored));
        this.unread$.set(stored?.unread === true);
        this.loaded$.set(true);
      },
      () => this.loaded$.set(true),
    );
  }

  async markRead(): Promise<void> {
    if (!this.uid || !this.thread$()?.unread) return;
    this.unread$.set(false);
    // What could not be marked is unread again with the next news.
    await this.documents.update(this.ref(this.uid), { unread: false }).catch(() => {});
  }

  announceReplies(): void {
    if (this.isAnnouncing) return;
    this.isAnnouncing = true;
    effect(
      () => {
        const thread = this.thread$();
        untracked(() => this.announce(thread));
      },
      { injector: this.injector },
    );
  }

  announce(thread: SupportThread | null): void {
    if (!thread?.unread || this.router.url.split('?')[0].endsWith('/support')) return;
    const replies = thread.msgs.filter(({ d }) => d === 'out');
    const at = Math.max(...replies.map(reply => reply.at));
    const newest = replies.find(reply => reply.at === at);
    if (!newest || at <= this.announcedAt) return;
    this.announcedAt = at;
    const isUnread = async () => !!this.thread$()?.unread;
    void this.molerts.alert_supportReply(newest, () => this.navigation.pushSupport(), isUnread);
  }
}
