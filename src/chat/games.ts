/** The games that fill a wait, and the sheet that offers them: by itself once for each gate, and at the large button. */
import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { MinigamesService } from '../engine/minigames';
import { MinigameLevelRef, Scene } from '../engine/story-format';
import { oneAtATime } from '../kit/one-at-a-time';
import { LocalizationService } from '../localization/localization';
import { LEVEL_TYPES } from '../minigames/frame/level-types';
import { MinigameOpener } from '../minigames/frame/opener';
import { DataService } from '../shell/data';
import { TelemetryService } from '../shell/telemetry';
import { VibrationService } from '../shell/vibration';
import { Conversation } from './conversation';
import { LevelView, nearestWait, reductionOf, sessionIdOf, viewOf, Wait } from './footer/minigame-view';

const SLIDES_OUT_MS = 240;

/**
 * State comes in from the conversation through computed values, and two effects act on it: one
 * registers the nearest wait, the other raises the sheet at a gate. Both do nothing until the
 * earlier results are loaded.
 */
@Injectable()
export class Games {
  private readonly conversation = inject(Conversation);
  private readonly minigames = inject(MinigamesService);
  private readonly opener = inject(MinigameOpener);
  private readonly data = inject(DataService);
  private readonly telemetry = inject(TelemetryService);
  private readonly vibration = inject(VibrationService);
  private readonly texts = inject(LocalizationService).texts;

  /** What was won before is known. */
  private readonly isReady = signal(false);
  private readonly wait = computed(() => nearestWait(this.conversation.ahead(), this.conversation.now()));
  /** None while nothing can be won. */
  readonly minigame = computed(() => {
    const wait = this.isReady() ? this.wait() : undefined;
    if (!wait) return undefined;
    const session = sessionIdOf(wait);
    const results = {
      completed: this.minigames.getCompletedLevels(session),
      failed: this.minigames.getFailedLevels(session),
      // Handed on as a function, so that attempts are looked up by level when the view asks for
      // them.
      attempts: (levelId: string) => this.minigames.getAttempts(session, levelId),
    };
    return viewOf(wait, results, this.data.config_pauseFactor, this.conversation.now());
  });
  /** The wait ends with the last game, or with a skip: its time says nothing to the player. */
  readonly isGate = computed(() => !!this.minigame()?.gate);
  /**
   * With `||` an empty skin falls back as well, not just a missing one.
   */
  readonly stageSkin = computed(() => this.minigame()?.nextSkin || 'hidden_object');
  readonly stageName = computed(() => this.texts[LEVEL_TYPES[this.stageSkin()].title]);

  readonly showSkipSheet = signal(false);
  /**
   * True together with `showSkipSheet` while the sheet slides out. It stays true afterwards, until
   * the next opening or launch resets it.
   */
  readonly skipSheetLeaving = signal(false);
  private timeout_skipSheet: ReturnType<typeof setTimeout> | undefined;
  private gateSheetShownFor: string | undefined;
  private registeredMngId: string | undefined;

  constructor() {
    // When loading fails, `isReady` stays false: no game is offered and no session is registered.
    void this.minigames.load().then(
      () => this.isReady.set(true),
      () => {},
    );
    effect(() => {
      const wait = this.wait();
      // Untracked, so that what `register` reads, such as the scene id, does not become a reason
      // to run this effect again.
      if (wait && this.isReady()) untracked(() => this.register(wait));
    });
    effect(() => {
      const isShown = this.conversation.isActive() && this.conversation.loaded();
      if (!isShown || !this.isGate() || this.conversation.state() !== 'waiting') return;
      const { mngId } = this.minigame()!;
      if (this.gateSheetShownFor === mngId) return;
      // Noted before the sheet opens. The effect can run again for the same gate, and without this
      // note a sheet that the player has closed would come back.
      this.gateSheetShownFor = mngId;
      untracked(() => this.openSkipSheet());
    });
  }

  /** The stage card and the sheet's play button. */
  playNext(): void {
    const next = this.minigame()?.next;
    if (next) void this.launchLevel(next);
  }

  /**
   * Taps on levels in any state but `next` do nothing.
   */
  playSpecificLevel(level: LevelView): void {
    if (level.state === 'next') void this.launchLevel(level);
  }

  readonly launchLevel = oneAtATime(async ({ id, ty }: MinigameLevelRef) => {
    if (!id) return;
    void this.vibration.click();
    // Read before the game opens, since the wait can be over by the time the game closes.
    const mngId = this.minigame()?.mngId ?? null;
    this.telemetry.logEvent('minigame_launch', { mngId, levelId: id, type: ty });
    // The opener gets this as a callback instead of the sheet being closed here. It takes the
    // sheet away at once, without the slide, and stops a slide that is already under way.
    const opens = () => {
      clearTimeout(this.timeout_skipSheet);
      this.showSkipSheet.set(false);
      this.skipSheetLeaving.set(false);
    };
    await this.opener.open({ id, ty }, { mngId, opens });
    // Asks anew after the game: the sheet returns if the view still has a wait to show and the
    // story is still waiting.
    if (this.minigame() && this.conversation.state() === 'waiting') this.openSkipSheet();
  });

  /** Everything in the scene can be won again. */
  async resetMinigamesForScene({ messages }: Scene): Promise<void> {
    // Otherwise a wait with the same id would count as registered and be passed over after the
    // reset.
    this.registeredMngId = undefined;
    for (const message of messages) if (message.mng) await this.minigames.resetPause(sessionIdOf(message));
  }

  openSkipSheet(): void {
    // A sheet closed at 0 ms and opened again at 100 ms would vanish at 240 ms if the old timer
    // were left running.
    clearTimeout(this.timeout_skipSheet);
    this.skipSheetLeaving.set(false);
    this.showSkipSheet.set(true);
  }

  closeSkipSheet(): void {
    // Closing twice is harmless only while the sheet is shown; once it is gone, no leaving state
    // or timer may start.
    if (!this.showSkipSheet()) return;
    this.skipSheetLeaving.set(true);
    clearTimeout(this.timeout_skipSheet);
    this.timeout_skipSheet = setTimeout(() => this.showSkipSheet.set(false), SLIDES_OUT_MS);
  }

  dismissSkipSheet(): void {
    void this.vibration.click();
    this.closeSkipSheet();
  }

  private register(wait: Wait): void {
    const mngId = sessionIdOf(wait);
    // The nearest wait can be computed again with the same id; it is registered once until another
    // id or a reset comes between.
    if (this.registeredMngId === mngId) return;
    this.registeredMngId = mngId;
    const levels = wait.mngLev;
    // Not awaited, so the effect goes on at once. Levels `a` of type `x` and `b` of type `y` are
    // passed as the ids `[a, b]` and the types `{ a: x, b: y }`.
    void this.minigames.registerSession({
      mngId,
      sceneId: this.conversation.sceneId(),
      messageId: wait.i,
      reductionMs: reductionOf(wait, this.data.config_pauseFactor),
      total: levels.length,
      levelIds: levels.map(({ id }) => id),
      levelTypes: Object.fromEntries(levels.map(({ id, ty }) => [id, ty])),
      gate: !!wait.gate,
    });
  }
}
