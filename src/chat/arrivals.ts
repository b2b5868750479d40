/** Brings a line into the list: it glides in, can be heard and felt, and is read out to who cannot see it. */
import { inject, Injectable, signal } from '@angular/core';
import { HifiService } from '../sound/hifi';
import { isTold } from '../engine/message-kinds';
import { mediaText } from '../engine/message-texts';
import { DecisionOption, Message } from '../engine/story-format';
import { LocalizationService } from '../localization/localization';
import { VibrationService } from '../shell/vibration';
import { Conversation } from './conversation';
import { ChatEffects } from './effects';
import { Line } from './lines';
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
  private readonly texts = inject(LocalizationService).texts;

  /** For screen readers. The same words said twice are two announcements. */
  readonly announcement = signal({ nr: 0, words: '' });
  private readonly moving = new Map<string, ReturnType<typeof setTimeout>>();

  /** `join` puts the line into the list. */
  arrive(line: Message, join: () => void): void {
    this.move(line.i, join);
    if (!line.e_va) this.announcement.update(({ nr }) => ({ nr: nr + 1, words: this.wordsOf(line) }));
    if (line.d) {
      if (line.imp) void this.vibration.impact('heavy');
      return;
    }
    void this.hifi.sound_play('receiveMessage');
    if (line.imp) this.effects.vibrate();
    else void this.vibration.vibrateIncomingMessage();
  }

  /** Changes a line at the end of the list, with a movement. `goToEnd`: wherever the player reads. */
  move(id: string, change: () => void, goToEnd = false): void {
    this.conversation.mark(id, { animated: true });
    this.scrolling.glide(change, goToEnd);
    clearTimeout(this.moving.get(id));
    // A movement that has ended must not run again when the list comes back to the screen.
    const settle = () => {
      this.moving.delete(id);
      this.conversation.mark(id, { animated: false });
      this.scrolling.doCapChat();
    };
    this.moving.set(id, setTimeout(settle, ARRIVED_AFTER_MS));
  }

  /** A line as it is read out. */
  wordsOf(line: Line): string {
    if (line.d && !line.choiceMade) {
      const options = (line.p as DecisionOption[]).map(option => {
        const text = this.conversation.textOf({ ...this.conversation.named(option), usn: false });
        return text.replaceAll('[username]', this.texts.settings_profile_name) || option.snipH;
      });
      return `${this.texts.decision}: ${options.filter(Boolean).join('; ')}`;
    }
    const key = mediaText(line);
    const name = isTold(line) || line.crd ? '' : line.c?.n;
    // "Tobin sent a photo" has the name in its sentence.
    const begins = key ? this.texts[key].replace('[name]', () => name || '…') : name;
    const text = (line.lnk ? '' : this.conversation.textOf(line)) || line.audH || line.snipH || line.cdi?.h;
    return [begins, text].filter(Boolean).join(': ');
  }
}
