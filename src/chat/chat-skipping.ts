/** What the large button does, and how waits are skipped. */
import { inject, Injectable, signal } from '@angular/core';
import { EngineService } from '../engine/engine';
import { QueuedMessage } from '../engine/message-queue';
import { oneAtATime } from '../kit/one-at-a-time';
import { NavigationService } from '../shell/navigation';
import { VariasService } from '../shell/variables/varias';
import { TelemetryService } from '../shell/telemetry';
import { VibrationService } from '../shell/vibration';
import { broughtForward } from './ahead';
import { Conversation } from './conversation';
import { Decisions } from './decisions';
import { Endings } from './endings';
import { Games } from './games';
import { NotificationPrompt } from './notification-prompt';
import { Playback } from './playback';
import { Scrolling } from './scrolling';

/**
 * The state of the conversation decides what a tap on the button does. In a wait it leads to
 * `requestSkip`, which opens the sheet of games or goes on to `executeSkip`. That one only asks
 * the engine; the lines on the screen move in `processSkip`, which the page calls on the event
 * `executedSkip`.
 */
@Injectable()
export class ChatSkipping {
  private readonly conversation = inject(Conversation);
  private readonly playback = inject(Playback);
  private readonly decisions = inject(Decisions);
  private readonly endings = inject(Endings);
  private readonly scrolling = inject(Scrolling);
  private readonly prompt = inject(NotificationPrompt);
  private readonly games = inject(Games);
  private readonly engine = inject(EngineService);
  private readonly navigation = inject(NavigationService);
  private readonly varias = inject(VariasService);
  private readonly telemetry = inject(TelemetryService);
  private readonly vibration = inject(VibrationService);

  /** The scene is read again: its waits need not be waited for. */
  readonly skippable = signal(false);

  /** `leave` closes the chat. */
  useButton(leave: () => void): void {
    void this.vibration.click();
    switch (this.conversation.state()) {
      case 'decision':
        // The hint to choose is for somebody who already sees the end of the list. Further up, the
        // first tap only scrolls down, and a second one shows the hint.
        if (this.scrolling.isAtBottom()) this.decisions.instruction_chooseMessage.set(true);
        else this.scrolling.scrollToBottom({ force: true, cap: true });
        return;
      case 'incoming':
      case 'typing':
        return this.scrolling.scrollToBottom({ cap: true });
      case 'waiting':
        return void this.requestSkip();
      case 'completed':
        return this.endings.nextChat() ? void this.openNext() : leave();
    }
  }

  /**
   * `useButton` checks `nextChat()` right before calling this, which the `!` relies on.
   */
  private readonly openNext = oneAtATime(() => this.navigation.openChat(this.endings.nextChat()!, { progNext: true }));

  async requestSkip(): Promise<void> {
    this.scrolling.scrollToBottom({ force: true });
    this.prompt.drop();
    if (this.games.isGate()) this.games.openSkipSheet();
    else await this.executeSkip();
  }

  /** The sheet offers it where games stand in the wait. */
  async onSkipNowTap(): Promise<void> {
    // Goes to `executeSkip` directly: by way of `requestSkip`, a gate would open the sheet again.
    this.games.dismissSkipSheet();
    await this.executeSkip();
  }

  async executeSkip(): Promise<void> {
    const info = this.conversation.info();
    if (!info) return;
    await this.engine.skip(info);
    // Kept only after the engine has skipped; if that fails, nothing is written.
    await this.varias.keepHere('ach_skip', true);
  }

  /** The lines of a scene come earlier: skipped here, or shortened by a game that was won. */
  processSkip(moved: readonly QueuedMessage[]): void {
    const info = this.conversation.info();
    // The event may be about other scenes. One moved line of this scene is enough to go on; an
    // empty list does nothing.
    if (!info || !moved.some(({ sceneId }) => sceneId === info.i)) return;
    this.conversation.ahead.update(ahead => broughtForward(ahead, moved));
    // Comes after the update of `ahead`, so that the check already sees the earlier times.
    this.playback.checkState();
    this.telemetry.logEvent('skip');
    if (!info.prj) return;
    if (info.feed) this.telemetry.cugcFeedSkip(info.prj);
    else this.telemetry.cugc_skip(info.prj);
  }
}
