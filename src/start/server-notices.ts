/** Shows what the makers have to say to everybody when the player comes back to the app, until it is answered once. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { ServerNotice } from '../engine/catalogue';
import { MetaService } from '../engine/meta';
import { Ask } from '../kit/ask';
import { LocalizationService } from '../localization/localization';
import { KeyValueStore } from '../platform/key-value-store';
import { DeviceService } from '../shell/device';
import { IabService } from '../shell/iab';
import { InstanceService } from '../shell/instance';
import { ModalsService } from '../profile/rewards/modals';

/**
 * Compared letter for letter with a notice's heading; another spelling or case is not held back.
 */
const NOT_FOR_LIBERTY = 'The Driftglass';
/**
 * For these, `d` must be a non-empty text. A notice with another action passes without it.
 */
const ACTIONS_WITH_TARGET: readonly unknown[] = ['link', 'echo', 'episode'];

@Injectable({ providedIn: 'root' })
export class PushService {
  private readonly meta = inject(MetaService);
  private readonly device = inject(DeviceService);
  private readonly instance = inject(InstanceService);
  private readonly store = inject(KeyValueStore);
  private readonly iab = inject(IabService);
  private readonly modals = inject(ModalsService);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  /** By id, in the order in which they were found. */
  private readonly pending = new Map<string, ServerNotice>();
  /**
   * Ids whose alert is open now. A return in the meantime would otherwise open the same alert
   * twice.
   */
  private readonly onScreen = new Set<string>();

  constructor() {
    const resumes = App.addListener('resume', () => void this.check());
    // The listener arrives as a promise, so its removal is chained to it and also works when the
    // service ends before the registration is done.
    inject(DestroyRef).onDestroy(() => void resumes.then(listener => listener.remove()));
  }

  private async check(): Promise<void> {
    if (this.instance.instance === 'mossapp') return;
    const { ios, android, general } = await this.meta.getNotifications();
    const platform = await this.device.getPlatform();
    for (const notice of [platform === 'ios' ? ios : platform === 'android' ? android : null, general]) {
      // The time is checked when a notice is found. Once pending, it is offered until it is
      // answered, even past its end, for as long as this service lives.
      if (isComplete(notice) && isOpen(notice, Date.now()) && !this.pending.has(notice.i)) {
        this.pending.set(notice.i, notice);
      }
    }
    // Walks a copy, because the loop waits for the store and an answer may delete from the map
    // meanwhile.
    for (const notice of [...this.pending.values()]) {
      const isAnswered = String(await this.store.get(answerKey(notice))) === 'true';
      const isHidden = this.instance.liberty && notice.h === NOT_FOR_LIBERTY;
      // Not awaited: `present` lasts until its alert is gone, and the next notice would have to
      // wait for that.
      if (!isAnswered && !isHidden && !this.onScreen.has(notice.i)) void this.present(notice);
    }
  }

  private async present(notice: ServerNotice): Promise<void> {
    // Set before the first await, so no other check can slip in between the test of this set and
    // the entry.
    this.onScreen.add(notice.i);
    try {
      const { notNow: later, show } = this.texts;
      const choice = await this.ask.choose({ subHeader: notice.h, message: notice.m }, { later, show });
      if (choice === 'show') void this.act(notice);
      // Without a choice nothing is stored and the notice stays pending. `act` above is not
      // awaited, so the answer is recorded without waiting for an echo or episode to load.
      if (choice) await this.answer(notice);
    } finally {
      // Also after an alert that failed to open: the next return tries again.
      this.onScreen.delete(notice.i);
    }
  }

  private async act({ a: action, d: target = '' }: ServerNotice): Promise<void> {
    if (action === 'link') this.iab.create(target);
    if (action === 'echo') await this.modals.pushEcho(await this.meta.getEchoInfo(target));
    if (action === 'episode') await this.modals.pushEpisodeById(target, 'season');
  }

  private async answer(notice: ServerNotice): Promise<void> {
    this.pending.delete(notice.i);
    await this.store.set(answerKey(notice), 'true');
  }
}

const answerKey = (notice: ServerNotice) => `noti_${notice.i}`;

/** Notices are written by hand. One that lacks something would show empty, or lead nowhere. */
function isComplete(notice: Partial<ServerNotice> | null | undefined): notice is ServerNotice {
  if (!notice?.f || !notice.t) return false;
  const texts = [notice.i, notice.h, notice.m, ...(ACTIONS_WITH_TARGET.includes(notice.a) ? [notice.d] : [])];
  return texts.every(text => typeof text === 'string' && text !== '');
}

/**
 * Both ends are exclusive. A start at 1_800_000_000 seconds becomes 1_800_000_000_000 ms, and at
 * that very millisecond the notice is still closed.
 */
function isOpen({ f: from, t: until }: ServerNotice, now: number): boolean {
  return now > from.seconds * 1_000 && now < until.seconds * 1_000;
}
