/** The other player of a story for two: the story may wait for them, and they can be called. */
import { computed, DestroyRef, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { NotificationsService } from '../alerts/notifications';
import { CoopService } from '../engine/coop';
import { isForeign } from '../engine/coop/run';
import { calledNote, partnerNameOf, statusText, withPartner } from '../engine/coop/words';
import { EngineService } from '../engine/engine';
import { LocalizationService } from '../localization/localization';
import { Auth } from '../platform/auth';
import { EventsService } from '../platform/events';
import { unlessMissingCode } from '../shell/missing-code';
import { VibrationService } from '../shell/vibration';
import { Conversation } from './conversation';
import { Planning } from './planning';

const NOTE_MS = 4_000;

/**
 * Two effects watch the conversation: one reports whether this player is present, the other asks
 * whether the scene waits. A change in the run comes in by `coopChanged`, which plans anew and
 * then asks the same question.
 */
@Injectable()
export class Partner {
  private readonly conversation = inject(Conversation);
  private readonly planning = inject(Planning);
  private readonly coop = inject(CoopService);
  private readonly engine = inject(EngineService);
  private readonly auth = inject(Auth);
  private readonly notifications = inject(NotificationsService);
  private readonly vibration = inject(VibrationService);
  private readonly texts = inject(LocalizationService).texts;

  /** What came of a call, in place of the state. */
  readonly coopNote = signal('');
  private clearing: ReturnType<typeof setTimeout> | undefined;

  readonly coopPartnerName = computed(() => partnerNameOf(this.conversation.coopRun, this.texts));
  private readonly isForeign = computed(() => {
    const run = this.conversation.coopRun;
    return !!run && isForeign(run, this.auth.user());
  });
  /**
   * A note from a call goes before every state; among the states, `left` goes before `foreign`,
   * and `waiting` is what remains.
   */
  readonly coopStateText = computed(() => {
    const run = this.conversation.coopRun;
    const status = run?.partnerLeft ? 'left' : this.isForeign() ? 'foreign' : 'waiting';
    return this.coopNote() || statusText(status, run, this.texts);
  });
  readonly coopNudgeText = computed(() => withPartner(this.texts.coop_nudge, this.conversation.coopRun, this.texts));
  /**
   * The button is also away while a note stands, so it returns when the note is cleared.
   */
  readonly offersNudge = computed(() => {
    const run = this.conversation.coopRun;
    return !!run && !run.partnerLeft && !this.isForeign() && !this.coopNote();
  });

  constructor() {
    const changes = inject(EventsService).subscribe('coopChanged', event => this.coopChanged(event));
    inject(DestroyRef).onDestroy(() => {
      changes.unsubscribe();
      clearTimeout(this.clearing);
    });
    // Both an inactive chat and a chat without a run for two give null here, so the effect below
    // treats them alike.
    const present = computed(() => (this.conversation.isActive() ? this.conversation.coopRun : null));
    effect(onCleanup => {
      const run = present();
      if (!run) return;
      // Untracked, so that signals read inside `setPresent` do not make the effect run again.
      untracked(() => void this.coop.setPresent(run).catch(unlessMissingCode));
      // Runs before the effect's next pass and when the service is destroyed, so the old presence
      // is withdrawn before a new one is reported.
      onCleanup(() => void this.coop.setPresent(null).catch(unlessMissingCode));
    });
    effect(() => {
      // Read only to depend on it: a new plan makes the effect ask again, even if the state stays
      // `none`.
      this.conversation.ahead();
      if (this.conversation.state() === 'none') untracked(() => void this.coopProbe().catch(unlessMissingCode));
    });
  }

  /** Looks whether the scene waits for the partner. */
  async coopProbe(): Promise<void> {
    const { run, sceneId, coopWaiting } = this.conversation;
    if (!this.conversation.coopRun) return;
    const waits = await this.engine.COOP_sceneWaits(sceneId());
    // If `run` has changed during the wait, the answer belongs to what was open before and must
    // not mark the present scene as waiting.
    if (this.conversation.run !== run) return;
    coopWaiting.set(waits);
    if (waits) void this.notifications.waitForFriend();
  }

  async coopChanged(event: { run: string }): Promise<void> {
    // The answer may be there before the story has come to where it waits.
    if (this.conversation.coopRun?.run !== event.run || !this.conversation.isActive()) return;
    // The partner's answer may open new lines, so the plan is renewed before the probe asks
    // whether the scene still waits.
    await this.planning.continueEcho();
    await this.coopProbe();
  }

  async coopNudge(): Promise<void> {
    const run = this.conversation.coopRun;
    if (!run || run.partnerLeft || this.isForeign()) return;
    void this.vibration.click();
    const result = await this.coop.nudge(run);
    this.coopNote.set(calledNote(result, run, this.texts));
    // Without this, an earlier timer would cut a later note short: after calls at 0 and 3 seconds,
    // the second note would vanish at 4 instead of 7.
    clearTimeout(this.clearing);
    this.clearing = setTimeout(() => this.coopNote.set(''), NOTE_MS);
  }
}
