/** Players call each other when it is the other's turn. */
import { inject, Injectable } from '@angular/core';
import { iconFile } from '../../kit/icon-names';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Functions } from '../../platform/functions';
import { Overlays } from '../../platform/overlays';
import { NavigationService } from '../../shell/navigation';
import { CoopRun } from './run';
import { CoopRuns } from './runs';

export interface NudgeResult {
  /**
   * Only 'wait' can come with a `retryInMs` above 0.
   */
  status: 'sent' | 'wait' | 'failed';
  /** Until the partner can be called again. */
  retryInMs: number;
}

const SHOWN_MS = 6_000;
const TOO_OFTEN = 429;

@Injectable({ providedIn: 'root' })
export class Calls {
  private readonly runs = inject(CoopRuns);
  private readonly auth = inject(Auth);
  private readonly functions = inject(Functions);
  private readonly overlays = inject(Overlays);
  private readonly navigation = inject(NavigationService);
  private readonly texts = inject(LocalizationService).texts;

  /**
   * Never rejects: a missing sign-in, a failed call and an unexpected status all end as 'failed',
   * so callers need only look at the status.
   */
  async nudge({ run }: CoopRun): Promise<NudgeResult> {
    try {
      if (!(await this.auth.ready())) return { status: 'failed', retryInMs: 0 };
      const { status, data } = await this.functions.call<{ retryInMs?: unknown }>('coopNudge', { run });
      // Has to come before the check for 200 to 299, which would report 429 as 'failed' and lose
      // the waiting time. A time that is missing or not a number becomes 0.
      if (status === TOO_OFTEN) return { status: 'wait', retryInMs: Number(data?.retryInMs) || 0 };
      return { status: status >= 200 && status < 300 ? 'sent' : 'failed', retryInMs: 0 };
    } catch {
      return { status: 'failed', retryInMs: 0 };
    }
  }

  /** The partner has called, now or while this phone was away. */
  async hear(run: CoopRun, at: number): Promise<void> {
    // The same call is heard again whenever listening starts anew, so only a later one counts.
    // With `nudgedAt` at 500, a call at 500 is dropped and one at 501 is shown. A run without any
    // call so far counts from 0.
    if (at <= (run.nudgedAt ?? 0)) return;
    run.nudgedAt = at;
    // Stored before the toast appears, so that a call already shown is not shown again after the
    // app restarts.
    await this.runs.store();
    const toast = await this.overlays.createToast({
      cssClass: 'BLM__TOAST',
      position: 'top',
      duration: SHOWN_MS,
      header: run.partner?.n || this.texts.coop_friend,
      message: this.texts.coop_status_playing,
      buttons: [
        { icon: iconFile('xmark'), side: 'start', role: 'cancel', htmlAttributes: { 'aria-label': this.texts.close } },
        { text: this.texts.open, side: 'end', handler: () => this.open(run) },
      ],
    });
    await toast.present();
  }

  private open({ story, stb }: CoopRun): void {
    // Encoded so that a slash in either id can't add a segment to the path.
    this.navigation.navigateRoot(`/applets/spinoff/${encodeURIComponent(story)}/${encodeURIComponent(stb)}`);
  }
}
