/** The run of a story for two that the page shows: whose turn it is, and the word between the players. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { nameOf } from '../engine/message-texts';
import { CoopService } from '../engine/coop';
import { initialOf, pictureOf } from '../engine/coop/faces';
import { CoopRun } from '../engine/coop/run';
import type { CoopStatus } from '../engine/coop/run-stories';
import { calledNote, partnerNameOf, statusText, withPartner } from '../engine/coop/words';
import { EngineService } from '../engine/engine';
import { VariasService } from '../shell/variables/varias';
import { LocalizationService } from '../localization/localization';
import { liveFields } from '../platform/live-fields';

/**
 * Milliseconds that a note stays before the status text shows again.
 */
const NOTE_MS = 4_000;

/**
 * Not provided in root: each page brings its own, so run, note and timer end with that page.
 */
@Injectable()
export class StoryRun extends liveFields({
  coopRun: null as CoopRun | null,
  coopStatus: '' as CoopStatus | '',
  /** What came of the last ping. */
  coopNudgeNote: '',
  coopMyPicture: '',
}) {
  private readonly coop = inject(CoopService);
  private readonly engine = inject(EngineService);
  private readonly vars = inject(VariasService).vars;
  private readonly texts = inject(LocalizationService).texts;
  private clearing?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    // Otherwise a pending timer would still write to the note after the page is gone.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.clearing));
  }

  get status(): CoopStatus {
    // The status is empty until the first refresh has answered, and counts as playing until then.
    return this.coopStatus || 'playing';
  }

  get partnerName(): string {
    return partnerNameOf(this.coopRun, this.texts);
  }

  get partnerPicture(): string {
    return pictureOf(this.coopRun?.partner ?? null);
  }

  get statusText(): string {
    return statusText(this.status, this.coopRun, this.texts);
  }

  get myInitial(): string {
    return initialOf(nameOf(this.vars['usr_name']) ?? '');
  }

  get partnerInitial(): string {
    return initialOf(this.coopRun?.partner?.n);
  }

  async refreshCoop(): Promise<void> {
    const run = this.coopRun;
    if (!run) return;
    // Both are asked at the same time, and if one fails neither field changes.
    const [picture, status] = await Promise.all([this.coop.myPictureUrl(), this.engine.COOP_status(run)]);
    // The page may have dropped or changed the run during the wait; an answer about the old one
    // must not be written over the new.
    if (run !== this.coopRun) return;
    this.coopMyPicture = picture;
    this.coopStatus = status;
  }

  async nudgeCoop(): Promise<void> {
    const run = this.coopRun;
    if (!run) return;
    this.coopNudgeNote = calledNote(await this.coop.nudge(run), run, this.texts);
    // Stops the timer of an earlier ping, which would cut the new note short. With notes at 0 and
    // 3 seconds, the second would vanish at 4 instead of 7.
    clearTimeout(this.clearing);
    this.clearing = setTimeout(() => (this.coopNudgeNote = ''), NOTE_MS);
  }

  coopText(text: string): string {
    return withPartner(text, this.coopRun, this.texts);
  }
}
