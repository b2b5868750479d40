/**
 * What all games share: how one is opened, what it reports, and how it closes. A game's page extends this one, calls
 * `won` or `lost` when its run ends, and closes through `dismiss`.
 */
import { computed, DestroyRef, Directive, effect, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { ModalController } from '../../platform/modal-controller';
import { MinigamesService } from '../../engine/minigames';
import { puzzlesTexts } from '../../localization/english/puzzles';
import { Ask } from '../../kit/ask';
import { onBack } from '../../kit/back';
import { fitOnItsSide } from '../../kit/on-its-side';
import { oneAtATime } from '../../kit/one-at-a-time';
import { Timers } from '../../kit/timers';
import { LocalizationService } from '../../localization/localization';
import { NavigationService } from '../../shell/navigation';
import { TelemetryService } from '../../shell/telemetry';
import { VibrationService } from '../../shell/vibration';
import { MinigameAttempt } from './attempt';
import { holdKeys } from './held-keys';

/** With what a game's modal closes. */
export interface MinigameOutcome {
  outcome: 'won' | 'lost';
}

@Directive()
export abstract class MinigamePage {
  private readonly modals = inject(ModalController);
  protected readonly navigation = inject(NavigationService);
  private readonly ask = inject(Ask);
  private readonly destroyed = inject(DestroyRef);
  private readonly telemetry = inject(TelemetryService);
  protected readonly minigames = inject(MinigamesService);
  protected readonly vibration = inject(VibrationService);
  protected readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;

  // What the opener sets.
  readonly asModal = input(false);
  readonly modalId = input<string | null>(null);
  readonly modalLevelId = input<string | null>(null);
  /** The wait that the level stands in; none when nothing waits for it. */
  readonly modalMngId = input<string | null>(null);
  readonly modalTheme = input<string | null>(null);
  /** Plays as in a story, and reports nothing. */
  readonly debugPauseMode = input(false);
  /** After a win the same level comes again, not a harder one. */
  readonly testMode = input(false);

  /** The wait that an address has named. */
  private readonly addressed = signal<string | null>(null);
  protected readonly minigameMngId = computed(() => (this.asModal() ? this.modalMngId() : this.addressed()));
  protected readonly fromChat = computed(() => this.asModal() || !!this.addressed());
  /** The level stands in a story's wait, or is played as if it did. */
  protected readonly isPauseLevel = computed(
    () => this.debugPauseMode() || (this.fromChat() && !!this.minigameMngId() && !!this.modalLevelId()),
  );
  protected readonly showDebugActions = computed(() => this.debugPauseMode() || !this.fromChat());
  /** What happens here counts for the story. */
  protected readonly isStoryLevel = computed(() => this.fromChat() && !!this.minigameMngId() && !this.debugPauseMode());

  protected readonly attempt = new MinigameAttempt(id => this.telemetry.verify(id));
  /** Of the last run that came to its end on this page. */
  private lastOutcome: MinigameOutcome['outcome'] | undefined;
  private isOver = false;

  /** The key that goes on, on whatever card covers the game. It takes the focus. */
  private readonly mainKey = viewChild<ElementRef<HTMLElement>>('main');

  private readonly timers = new Timers();
  /** It is closing, or has gone. */
  protected isClosed = false;

  constructor() {
    fitOnItsSide();
    holdKeys();
    this.destroyed.onDestroy(() => {
      this.isClosed = true;
      this.attempt.abandon();
    });
    effect(() => this.mainKey()?.nativeElement.focus({ preventScroll: true }));
    onBack(
      () => !this.isClosed,
      () => this.goBack(),
    );
  }

  /** In the player's language, or in the words that the games are born with. */
  protected text(key: string): string {
    return this.localization.find(key) || (puzzlesTexts as Partial<Record<string, string>>)[key] || '';
  }

  /** The close control, the phone's back button and Escape. */
  protected goBack(): void {
    this.dismiss(this.lastOutcome);
  }

  /** Asks first while leaving costs something. */
  protected readonly leave = oneAtATime(async (levelId: string | null) => {
    const isRunning = this.isStoryLevel() && !!levelId && !this.isOver;
    const { texts } = this;
    const isGate = this.minigames.isGate(this.minigameMngId());
    const leaves =
      !isRunning ||
      (await this.ask.confirm({
        asker: this.destroyed,
        subHeader: texts.minigame_leaveLevel_title,
        message: isGate ? texts.minigame_leaveLevel_gate : texts.minigame_leaveLevel_message,
        no: texts.minigame_keepPlaying,
        yes: texts.minigame_leave,
      }));
    if (leaves) this.dismiss();
  });

  /** Closes this game and no other modal. */
  protected dismiss(outcome?: MinigameOutcome['outcome']): void {
    if (this.isClosed) return;
    this.isClosed = true;
    if (!this.asModal()) return void this.navigation.pop();
    // Its opener may have closed it already.
    this.modals.dismiss(outcome && { outcome }, undefined, this.modalId() ?? undefined).catch(() => {});
  }

  /** Ends the run, and reports it where a story waits for it. Nothing that fails here holds up the game. */
  protected async won(levelId = this.modalLevelId()): Promise<void> {
    this.lastOutcome = 'won';
    this.isOver = true;
    this.attempt.finish('success');
    await this.report(() => this.minigames.reportLevelComplete(this.minigameMngId(), levelId));
  }

  protected async lost(levelId = this.modalLevelId()): Promise<void> {
    this.lastOutcome = 'lost';
    this.isOver = true;
    this.attempt.finish('failure');
    await this.report(() => this.minigames.reportLevelFailed(this.minigameMngId(), levelId));
  }

  /** The run begins anew on the same page. */
  protected again(): void {
    this.isOver = false;
    this.clearTimers();
  }

  /** For games with an address: a wait named there counts only if it is known and holds the level. */
  protected async readWait(address: { pmg?: string; mngId?: string }, levelId: string): Promise<void> {
    const mngId = address.pmg === '1' ? address.mngId : null;
    const holdsLevel = mngId && (await this.minigames.holds(mngId, levelId).catch(() => false));
    this.addressed.set(holdsLevel ? mngId! : null);
  }

  /** Runs later, unless the page has gone by then. */
  protected later(work: () => void, ms: number): void {
    if (!this.isClosed) this.timers.later(work, ms);
  }

  protected clearTimers(): void {
    this.timers.clear();
  }

  private async report(send: () => Promise<void>): Promise<void> {
    // A clock that runs out while the game closes counts for nothing.
    if (this.isClosed || !this.isStoryLevel()) return;
    await send().catch(error => console.error('[minigame] report', error));
  }
}
