/** Brings a line into the list: it glides in, can be heard and felt, and is read out to who cannot see it. */
import { inject, Injectable, signal } from '@angular/core';
import { HifiService } from '../audio/hifi';
import { Message } from '../engine/story-format';
import { VibrationService } from '../shell/vibration';
import { Conversation } from './conversation';
import { ChatEffects } from './effects';
import { Scrolling } from './scrolling';

/** By then every movement is over. */
const ARRIVED_AFTER_MS = 1_500;

@Injectable()
export class Arrivals {
  private readonly conversation = inject(Conversation);
  private readonly scrolling = inject(Scrolling);
  private readonly effects = inject(ChatEffects);
  private readonly hifi = inject(HifiService);
  private readonly vibration = inject(VibrationService);

  /** For screen readers. */
  readonly announcement = signal('');

  /** `join` puts the line into the list. */
  arrive(line: Message, join: () => void): void {
    this.conversation.mark(line.i, { animated: true });
    this.scrolling.glide(join);
    // A movement that has ended must not run again when the list comes back to the screen.
    setTimeout(() => {
      this.conversation.mark(line.i, { animated: false });
      this.scrolling.doCapChat();
    }, ARRIVED_AFTER_MS);
    if (line.d) {
      if (line.imp) void this.vibration.impact('heavy');
      return;
    }
    const text = this.conversation.textOf(line);
    this.announcement.set(line.c?.n && !line.sys ? `${line.c.n}: ${text}` : text);
    void this.hifi.sound_play('receiveMessage');
    if (line.imp) this.effects.vibrate();
    else void this.vibration.vibrateIncomingMessage();
  }
}
