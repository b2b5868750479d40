/** The run of a story for two that the page shows: whose turn it is, and the word between the players. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { nameOf } from '../alerts/message-texts';
import { CoopService } from '../engine/coop';
import { initialOf, pictureOf } from '../engine/coop/faces';
import { CoopRun } from '../engine/coop/run';
import type { CoopStatus } from '../engine/coop/run-stories';
import { EngineService } from '../engine/engine';
import { VariasService } from '../engine/varias';
import { LocalizationService } from '../localization/localization';
import { liveFields } from '../platform/live-fields';

const NOTE_MS = 4_000;
const MINUTE_MS = 60_000;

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
    inject(DestroyRef).onDestroy(() => clearTimeout(this.clearing));
  }

  get status(): CoopStatus {
    return this.coopStatus || 'playing';
  }

  get partnerName(): string {
    return this.coopRun?.partner?.n || this.texts.coop_friend;
  }

  get partnerPicture(): string {
    return pictureOf(this.coopRun?.partner ?? null);
  }

  get statusText(): string {
    switch (this.status) {
      case 'left':
        return this.coopText(this.texts.coop_status_left);
      case 'waiting':
        return this.coopText(this.texts.coop_status_waiting);
      case 'done':
        return this.texts.coop_status_done;
      default:
        return this.texts.coop_status_playing;
    }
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
    const [picture, status] = await Promise.all([this.coop.myPictureUrl(), this.engine.COOP_status(run)]);
    if (run !== this.coopRun) return;
    this.coopMyPicture = picture;
    this.coopStatus = status;
  }

  async nudgeCoop(): Promise<void> {
    if (!this.coopRun) return;
    const { status, retryInMs } = await this.coop.nudge(this.coopRun);
    this.coopNudgeNote = this.coopText(this.noteOf(status, retryInMs));
    clearTimeout(this.clearing);
    this.clearing = setTimeout(() => (this.coopNudgeNote = ''), NOTE_MS);
  }

  coopText(text: string): string {
    return text.replaceAll('[name]', () => this.partnerName);
  }

  private noteOf(status: string, retryInMs = 0): string {
    const { coop_nudge_sent: sent, coop_nudge_wait: wait, coop_error_generic: failed } = this.texts;
    if (status === 'sent') return sent;
    return status === 'wait' ? wait.replace('[n]', String(Math.max(1, Math.ceil(retryInMs / MINUTE_MS)))) : failed;
  }
}
