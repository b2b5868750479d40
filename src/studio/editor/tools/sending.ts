/** Sends what stands in the field. Makers can lock corrections to it, of which there are none yet. */
import { inject, Injectable, signal } from '@angular/core';
import { DeviceService } from '../../../shell/device';
import { Composing } from '../composing';
import { EditorDesk } from '../desk';
import { InputField } from '../screen/input-field';
import { ListScroll } from '../screen/list-scroll';

/**
 * Sends the text of the input field and keeps the lock that decides which way `autoSendMessage`
 * takes. While locked, new lines go through `sendAndAutoCorrect`, otherwise straight to
 * `sendMessage`. The lock has no button of its own: repeated presses with an empty field switch
 * it.
 */
const PRESSES_TO_LOCK = 3;

@Injectable()
export class Sending {
  private readonly desk = inject(EditorDesk);
  private readonly composing = inject(Composing);
  private readonly field = inject(InputField);
  private readonly list = inject(ListScroll);

  private readonly device = inject(DeviceService);
  private readonly isPhone = () => ['ios', 'android'].includes(this.device.operatingSystem);

  readonly autoCorrectLocked = signal(false);
  /**
   * Presses with an empty field since the last text or the last switch.
   */
  private lockAutoCorrectCounter = 0;

  async sendMessage(): Promise<void> {
    const mode = this.desk.inputMode();
    // Blank text is not sent; the author gets the field back instead.
    if (!this.desk.inputText().trim()) return this.field.focus();
    if (mode === 'creating') this.list.scrollToBottom(true);
    // What follows is done to the line, by keys, while the next ones are written at once.
    else if (mode === 'editing' || !this.isPhone()) this.field.blur();
    await this.composing.sendMessage();
  }

  autoSendMessage(): Promise<void> {
    // An edited line is sent without corrections even while locked.
    const corrects = this.autoCorrectLocked() && this.desk.inputMode() !== 'editing';
    return corrects ? this.sendAndAutoCorrect() : this.sendMessage();
  }

  async sendAndAutoCorrect(): Promise<void> {
    if (this.desk.inputText()) {
      this.lockAutoCorrectCounter = 0;
      await this.sendMessage();
      return this.autoCorrect();
    }
    this.lockAutoCorrectCounter++;
    // The first two presses just count; the third switches the lock and starts again from zero, so
    // three more undo it.
    if (this.lockAutoCorrectCounter < PRESSES_TO_LOCK) return;
    this.lockAutoCorrectCounter = 0;
    this.autoCorrectLocked.update(isLocked => !isLocked);
  }

  autoCorrect(): void {
    console.warn('Auto-correction is disabled.');
  }
}
