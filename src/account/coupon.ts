/** Turns the codes that players type into what they promise. Which codes there are, only the backend knows. */
import { inject, Injectable } from '@angular/core';
import { EngineService } from '../engine/engine';
import { gain, VariableWrite } from '../shell/variables/variable-writes';
import { VariasService } from '../shell/variables/varias';
import { LocalizationService } from '../localization/localization';
import { Functions } from '../platform/functions';
import { Overlays } from '../platform/overlays';
import { SignalService } from '../shell/signal';
import { TelemetryService } from '../shell/telemetry';
import { UserService } from './user';

/**
 * `m` picks an entry of VARIABLES or of `actions`; a kind found in neither gives nothing.
 */
interface CouponBenefit {
  m: string;
  v: number | string;
}

interface CouponReply {
  /** The code is valid and may be redeemed now. */
  v: boolean;
  /** Once for each player. */
  d?: boolean;
  /** It was valid, but is used up. */
  u?: boolean;
  b?: CouponBenefit[];
}

/**
 * Each is also the key of the text that `redeem` shows for it.
 */
type Outcome = 'coupon_success' | 'coupon_error' | 'coupon_usedUser' | 'coupon_usedGlobal';

/**
 * How long the loading overlay may stay. The early returns in `redeem`, as for an empty code or a
 * failed call, leave it to this limit, while a 429 or a settled outcome dismisses it before the
 * alert.
 */
const OVERLAY_MS = 5_000;
const TOO_OFTEN = 429;

/** What a benefit changes in the player's variables. */
const VARIABLES: Record<string, (value: string) => VariableWrite[]> = {
  nutrition: amount => [gain('nutrition', amount)],
  tickets: amount => [gain('tickets', amount)],
  shards: amount => [gain('shards', amount)],
  echo: stem => [{ key: `${stem}_std`, val: true }],
  'echo completed': stem => [{ key: `${stem}_cmp`, val: true }],
  // "door:3" writes the text "3" to `door`, and "door:" an empty text; without a colon or a name
  // nothing is written. What follows a second colon is dropped.
  var: assignment => {
    const [key, val] = assignment.split(':');
    return key && val !== undefined ? [{ key, val }] : [];
  },
  inflation: () => ['sys_tickets', 'sys_nutrition', 'sys_shards'].map(key => ({ key, val: 0 })),
  consent: () => [{ key: 'stt_consent', val: true, noSync: true }],
};

@Injectable({ providedIn: 'root' })
export class CouponService {
  private readonly functions = inject(Functions);
  private readonly varias = inject(VariasService);
  private readonly engine = inject(EngineService);
  private readonly user = inject(UserService);
  private readonly network = inject(SignalService);
  private readonly telemetry = inject(TelemetryService);
  private readonly overlays = inject(Overlays);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  /** What a benefit sets going. */
  private readonly actions: Record<string, (value: string) => Promise<unknown>> = {
    migrate: () => this.user.resetMigrationLimits(),
    zerur: sceneId => this.engine.ECH_downloadAndStartTutoring(sceneId),
    scene: sceneId => this.engine.ECH_download(sceneId, true),
  };

  async redeem(typed: string): Promise<void> {
    await this.localization.complete();
    // " ABC " and "abc" thus ask for the same code and share the mark "cou_abc".
    const code = typed.trim().toLowerCase();
    const message = this.texts.oneMomentPlease;
    const overlay = await this.overlays.createLoading({ spinner: 'bubbles', message, duration: OVERLAY_MS });
    await overlay.present();
    if (!code) return;
    if (!this.network.connected) return this.network.alertNoConnection(this.texts.signal_blank);
    let reply: CouponReply | null;
    try {
      const { status, data } = await this.functions.get<CouponReply>('redeem', { code });
      if (status === TOO_OFTEN) {
        await overlay.dismiss();
        await this.overlays.showAlert({ message: this.texts.refused_tooMuch, buttons: [this.texts.ok] });
        return;
      }
      if (status >= 400) return;
      reply = data;
    } catch {
      return;
    }
    const outcome = await this.settle(code, reply);
    await overlay.dismiss();
    await this.overlays.showAlert({
      subHeader: outcome === 'coupon_success' ? this.texts.success : this.texts.coupon_invalidCode,
      message: this.texts[outcome],
      buttons: [this.texts.ok],
    });
  }

  /**
   * Credits one benefit without a code: no mark is passed, so calling it again credits again.
   */
  async creditBenefit(kind: string, value: number | string): Promise<void> {
    await this.credit([{ m: kind, v: value }]);
  }

  private async settle(code: string, reply: CouponReply | null): Promise<Outcome> {
    // A null reply ends as 'coupon_error', as does an invalid code without `u`.
    if (!reply?.v) return reply?.u ? 'coupon_usedGlobal' : 'coupon_error';
    const marker = `cou_${code}`;
    // Only a code with `d` is checked against its mark and leaves one; any other is credited as
    // often as the backend answers `v`.
    if (reply.d && (await this.varias.getVariable(marker)) === true) return 'coupon_usedUser';
    await this.credit(reply.b ?? [], reply.d ? marker : undefined);
    this.telemetry.logEvent('coupon', { code });
    return 'coupon_success';
  }

  /** The code's mark and what it gives are stored in one step, and reach the account in one: whoever loses one loses both. */
  private async credit(benefits: readonly CouponBenefit[], once?: string): Promise<void> {
    const known = benefits.map(({ m, v }) => [m, String(v)] as const);
    // The kinds of a code come from the reply: `hasOwn` keeps a name such as "constructor" from
    // finding what every plain object inherits.
    const writes = known.flatMap(([kind, value]) => (Object.hasOwn(VARIABLES, kind) ? VARIABLES[kind](value) : []));
    if (once) writes.push({ key: once, val: true, once });
    // A code with `d` that only sets actions going still gets here, as its mark is a write, too.
    if (writes.length) await this.varias.writeTogether(writes);
    for (const [kind, value] of known) {
      // Actions start once the variables and the mark are stored, one after the other. A failure
      // is swallowed, so the next ones still run and `redeem` still reports success.
      if (Object.hasOwn(this.actions, kind)) await this.actions[kind](value).catch(() => {});
    }
  }
}
