/** The drawing on the large button. It follows the conversation, but never flickers. */
import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { ChatState } from './ahead';
import { Conversation } from './conversation';
import { Endings } from './endings';
import type { SendButtonIcon } from './footer/main-button';
import { Scrolling } from './scrolling';
import { ChatSkipping } from './chat-skipping';

/** So long each one stays. */
const STAYS_MS = 1_000;

/**
 * The wish and the shown icon are kept apart: the wish may change at any moment, the shown one
 * only through a timer.
 */
@Injectable()
export class ButtonIcon {
  private readonly conversation = inject(Conversation);
  private readonly scrolling = inject(Scrolling);
  private readonly skipping = inject(ChatSkipping);
  private readonly endings = inject(Endings);

  readonly sendButtonIconState = signal<SendButtonIcon>('ready');
  readonly desiredSendButtonIconState = computed(() => {
    const { conversation, scrolling, skipping, endings } = this;
    return iconFor(conversation.state(), scrolling.isAtBottom(), skipping.skippable(), !!endings.nextChat());
  });
  private changedAt = Date.now();
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    effect(() => {
      this.desiredSendButtonIconState();
      // Untracked, because the sync also reads the shown icon, and setting that would otherwise
      // run this effect again.
      untracked(() => this.syncSendButtonIconState());
    });
  }

  syncSendButtonIconState(): void {
    clearTimeout(this.timer);
    // Checked after the old timer is cleared, so an icon that changes and changes back within its
    // second leaves nothing pending.
    if (this.desiredSendButtonIconState() === this.sendButtonIconState()) return;
    // With the clock set back the age would be negative and the stay too long; 0 limits it to one
    // second. An icon shown for 300 ms stays 700 more.
    const since = Math.max(0, Date.now() - this.changedAt);
    this.timer = setTimeout(() => this.change(), Math.max(0, STAYS_MS - since));
  }

  private change(): void {
    this.changedAt = Date.now();
    // Reads the wish when the timer fires, so icons that were wanted only in between are passed
    // over.
    this.sendButtonIconState.set(this.desiredSendButtonIconState());
  }
}

function iconFor(state: ChatState, isAtBottom: boolean, isSkippable: boolean, leadsOn: boolean): SendButtonIcon {
  switch (state) {
    case 'decision':
      return isAtBottom ? 'compose' : 'scroll';
    case 'typing':
    case 'incoming':
      return 'incoming';
    case 'waiting':
      return isSkippable ? 'skip' : 'waiting';
    case 'partner':
      return 'waiting';
    case 'completed':
      return leadsOn ? 'skip' : 'back';
    case 'none':
      return 'ready';
  }
}
