/** Sends the player's letters to the support, and takes the gifts that came back. */
import { inject, Injectable } from '@angular/core';
import { gain } from '../../shell/variables/variable-writes';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Documents, isOffline } from '../../platform/documents';
import { Files } from '../../platform/files';
import { KeyValueStore } from '../../platform/key-value-store';
import { SharedClock } from '../../platform/shared-clock';
import { DeviceService } from '../../shell/device';
import { VERSION } from '../../shell/version';
import {
  messagesOf,
  MOST_IMAGES,
  MOST_LETTERS,
  SupportGift,
  SupportMessage,
  SupportThread,
  Taking,
  TAKING,
  threadOf,
} from './thread';

const CURRENCIES = ['tickets', 'nutrition'];

@Injectable({ providedIn: 'root' })
export class Correspondence {
  private readonly auth = inject(Auth);
  private readonly device = inject(DeviceService);
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly files = inject(Files);
  private readonly localization = inject(LocalizationService);
  private readonly store = inject(KeyValueStore);
  private readonly varias = inject(VariasService);

  /** It may have arrived although no answer came. Sent again, it is the same letter. */
  private unanswered: { letter: string; at: number } | null = null;

  /** `images` are JPEG pictures in base64. Where there is nothing to say, nothing is sent. */
  async send(text: string, images: readonly string[] = []): Promise<void> {
    const m = text.trim().slice(0, MOST_LETTERS);
    const pictures = images.filter(Boolean).slice(0, MOST_IMAGES);
    if (!m && !pictures.length) return;
    const uid = (await this.auth.ready())?.uid;
    if (!uid) throw new Error('not signed in');

    const os = await this.device.getPlatform();
    const letter = JSON.stringify([uid, m, pictures]);
    const now = this.unanswered?.letter === letter ? this.unanswered.at : await this.timeOfNext(uid);
    this.unanswered = { letter, at: now };
    const lang = this.localization.lang.toLowerCase() || 'en';
    const message: SupportMessage = { d: 'in', m, at: now, v: VERSION };
    if (pictures.length)
      message.imgs = await Promise.all(pictures.map((picture, n) => this.upload(uid, `${now}_${n}.jpg`, picture)));

    const latest = { up: now, lastIn: now, st: 'open', unread: false, lang, v: VERSION, os };
    await this.documents.transaction(async transaction => {
      const thread = await transaction.get<SupportThread>(threadOf(uid));
      const before = messagesOf(thread);
      if (before.some(({ d, at }) => d === 'in' && at === now)) return;
      if (thread) transaction.update(threadOf(uid), { ...latest, msgs: [...before, message] });
      else transaction.set(threadOf(uid), { ...latest, uid, at: now, msgs: [message] });
    });
    this.unanswered = null;
  }

  /** Behind all that stands there, whatever the clocks were when it was written. */
  private async timeOfNext(uid: string): Promise<number> {
    const thread = await this.documents.get<SupportThread>(threadOf(uid));
    return Math.max(await this.clock.now(), ...messagesOf(thread).map(({ at }) => at + 1 || 0));
  }

  /** Answers the address under which the picture can be seen. */
  upload(uid: string, name: string, base64: string): Promise<string> {
    return this.files.upload(['support', uid, name], base64, 'image/jpeg');
  }

  /** Answers whether the gift was there to be taken. Two phones that reach for it at once take it once. */
  async redeem(message: SupportMessage, gift: SupportGift): Promise<boolean> {
    const uid = this.auth.user()?.uid;
    const amount = Math.floor(Number(gift?.n));
    if (!uid || !gift?.id || gift.rd || !(amount >= 1) || !CURRENCIES.includes(gift.c)) return false;

    const taking: Taking = { uid, id: gift.id, c: gift.c, amount, at: await this.clock.now() };
    await this.store.set(TAKING, taking);
    try {
      if (!(await this.take(uid, message, gift, taking.at))) return false;
    } catch (error) {
      // It may have been taken all the same, and only the answer was lost.
      if (isOffline(error)) this.whenTaken(taking);
      throw error;
    }
    await this.credit(taking);
    return true;
  }

  /** Ends what the last run of the app could not. */
  async takeUp(taking: Taking): Promise<void> {
    if ((await this.auth.ready())?.uid === taking.uid) this.whenTaken(taking);
  }

  /** Once it is credited, it is being taken no more: both are stored in one step. */
  private credit({ c, amount }: Taking): Promise<boolean> {
    return this.varias.writeTogether([gain(c, amount)], () => ({ [TAKING]: undefined }));
  }

  private take(uid: string, message: SupportMessage, gift: SupportGift, now: number): Promise<boolean> {
    return this.documents.transaction(async transaction => {
      const msgs = messagesOf(await transaction.get<SupportThread>(threadOf(uid)));
      const isWanted = (stored: SupportGift) => stored.id === gift.id && !stored.rd;
      const isThere = msgs.some(stored => giftsIn(stored, message).some(isWanted));
      if (!isThere) return false;
      const marked = msgs.map(stored => {
        const gifts = giftsIn(stored, message);
        return gifts.length
          ? { ...stored, gifts: gifts.map(one => (isWanted(one) ? { ...one, rd: now } : one)) }
          : stored;
      });
      transaction.update(threadOf(uid), { msgs: marked, up: now });
      return true;
    });
  }

  private whenTaken(taking: Taking): void {
    const stop = this.documents.watch<SupportThread>(
      threadOf(taking.uid),
      thread => {
        const gifts = messagesOf(thread).flatMap(({ gifts: given }) => (Array.isArray(given) ? given : []));
        const at = gifts.find(({ id }) => id === taking.id)?.rd;
        if (!at) return;
        stop();
        // Another phone may have been quicker.
        if (at === taking.at) void this.credit(taking);
      },
      // Nobody is signed in any more.
      () => {},
    );
  }
}

/** The gifts of the stored message, if it is this one. */
function giftsIn(stored: SupportMessage, { d, at }: SupportMessage): SupportGift[] {
  return stored.d === d && stored.at === at && Array.isArray(stored.gifts) ? stored.gifts : [];
}
