/** The games that fill a wait, and the sheet that offers them: by itself once for each gate, and at the large button. */
import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { VibrationService } from '../shell/vibration';
import { Conversation } from './conversation';
import { MinigameView } from './footer/minigame-view';

const SLIDES_OUT_MS = 240;

@Injectable()
export class Games {
  private readonly conversation = inject(Conversation);
  private readonly vibration = inject(VibrationService);
  private readonly texts = inject(LocalizationService).texts;

  /** None while nothing can be won. */
  readonly minigame = signal<MinigameView | undefined>(undefined);
  /** The wait ends with the last game, or with a skip: its time says nothing to the player. */
  readonly isGate = computed(() => !!this.minigame()?.gate);
  readonly stageSkin = computed(() => this.minigame()?.nextSkin || 'hidden_object');
  readonly stageName = computed(() => {
    const skin = this.stageSkin();
    const key = `chat_skip_game_${skin === 'hidden_object' ? 'hidden' : skin}`;
    return (this.texts as Record<string, string>)[key] ?? this.texts.chat_skip_game_hidden;
  });

  readonly showSkipSheet = signal(false);
  readonly skipSheetLeaving = signal(false);
  private timeout_skipSheet: ReturnType<typeof setTimeout> | undefined;
  private gateSheetShownFor: string | undefined;

  constructor() {
    effect(() => {
      const isShown = this.conversation.isActive() && this.conversation.loaded();
      if (!isShown || !this.isGate() || this.conversation.state() !== 'waiting') return;
      const { mngId } = this.minigame()!;
      if (this.gateSheetShownFor === mngId) return;
      this.gateSheetShownFor = mngId;
      untracked(() => this.openSkipSheet());
    });
  }

  openSkipSheet(): void {
    clearTimeout(this.timeout_skipSheet);
    this.skipSheetLeaving.set(false);
    this.showSkipSheet.set(true);
  }

  closeSkipSheet(): void {
    if (!this.showSkipSheet()) return;
    this.skipSheetLeaving.set(true);
    clearTimeout(this.timeout_skipSheet);
    this.timeout_skipSheet = setTimeout(() => this.showSkipSheet.set(false), SLIDES_OUT_MS);
  }

  dismissSkipSheet(): void {
    void this.vibration.click();
    this.closeSkipSheet();
  }
}
