/** Stands under the conversation: tells what it is doing, and holds the large button. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { DeviceService } from '../../shell/device';
import { ButtonIcon } from '../button-icon';
import { Conversation } from '../conversation';
import { Decisions } from '../decisions';
import { Games } from '../games';
import { Partner } from '../partner';
import { ChatSkipping } from '../chat-skipping';
import { Look } from '../look';
import { MainButton } from './main-button';
import { SendFuse } from './send-fuse';
import { SkipSheet } from './skip-sheet';
import { StateLine, stateLineKind } from './state-line';

/**
 * Keeps no state of its own: it reads the signals of the chat's services and hands them to its
 * parts. A tap on the main button is only passed on through `tapped`, while taps in the skip sheet
 * go straight to `games` and `skipping`. The countdown stands in the main button unless
 * `games.isGate()` holds; the sheet gets it in either case.
 */
@Component({
  selector: 'app-chat-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MainButton, SendFuse, SkipSheet, StateLine],
  host: { '[class.android]': "device.operatingSystem === 'android'" },
  template: `
    <app-send-fuse [lit]="decisions.fuse.lit()" />
    <app-state-line
      [kind]="stateLine()"
      [speaker]="conversation.typing_contactName()"
      [partner]="partner.coopStateText()"
      [nudge]="partner.offersNudge() ? partner.coopNudgeText() : ''"
      (nudged)="partner.coopNudge()"
    />
    <app-main-button
      [icon]="sendButtonIconState()"
      [alarm]="isAlarming()"
      [important]="importantChoiceOpen()"
      [countdown]="games.isGate() ? '' : countdown()"
      (tapped)="tapped.emit()"
    />
    @if (games.showSkipSheet()) {
      <app-skip-sheet
        [minigame]="games.minigame()"
        [stageSkin]="games.stageSkin()"
        [stageName]="games.stageName()"
        [countdown]="countdown()"
        [leaving]="games.skipSheetLeaving()"
        (levelTapped)="games.playSpecificLevel($event)"
        (stageTapped)="games.playNext()"
        (skipTapped)="skipping.onSkipNowTap()"
        (dismissed)="games.dismissSkipSheet()"
      />
    }
  `,
  styleUrl: './chat-footer.scss',
})
export class ChatFooter {
  protected readonly conversation = inject(Conversation);
  protected readonly decisions = inject(Decisions);
  protected readonly skipping = inject(ChatSkipping);
  protected readonly games = inject(Games);
  protected readonly partner = inject(Partner);
  protected readonly sendButtonIconState = inject(ButtonIcon).sendButtonIconState;
  protected readonly device = inject(DeviceService);

  readonly look = input.required<Look>();
  readonly tapped = output();

  /**
   * Gives the element of the button, not its component. Being required, it throws when read before
   * the view exists.
   */
  readonly footerButton = viewChild.required(MainButton, { read: ElementRef<HTMLElement> });

  /**
   * Destructuring takes the signals themselves; they are read by the calls below, which is what
   * makes the line follow them.
   */
  protected readonly stateLine = computed(() => {
    const { state, typingIsTextMessage } = this.conversation;
    return stateLineKind(state(), this.look(), typingIsTextMessage(), this.decisions.instruction_chooseMessage());
  });

  /**
   * Empty when no countdown is to be shown. The parts are joined as they come, without adding
   * zeros: 4 and 05 give 4:05.
   */
  protected readonly countdown = computed(() => {
    const { showNextMessageIn, nextMessageInMinutes, nextMessageInSeconds } = this.conversation;
    return showNextMessageIn() ? `${nextMessageInMinutes()}:${nextMessageInSeconds()}` : '';
  });

  /**
   * The state `partner` alarms in any case, `waiting` only as long as the wait cannot be skipped.
   */
  protected readonly isAlarming = computed(() => {
    const state = this.conversation.state();
    return state === 'partner' || (state === 'waiting' && !this.skipping.skippable());
  });

  /**
   * False without an open decision, and also when the decision has no `imp`.
   */
  protected readonly importantChoiceOpen = computed(() => this.decisions.isOpen && !!this.conversation.decision()?.imp);
}
