/** Tells what the conversation is doing: who types or speaks, that an answer is due, or that the partner is awaited. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { ChatState } from '../ahead';
import { Look } from '../look';

export type StateLineKind = 'choose' | 'types' | 'speaks' | 'partner';

/** `isWritten`: the line on its way is a written one. `asksToChoose`: the player has tapped before choosing. */
export function stateLineKind(
  state: ChatState,
  look: Look,
  isWritten: boolean,
  asksToChoose: boolean,
): StateLineKind | null {
  if (state === 'partner') return 'partner';
  if (state === 'decision') return asksToChoose ? 'choose' : null;
  if (state !== 'typing') return null;
  const isHeard = look === 'surveillance' || look === 'transcript';
  return isHeard && !isWritten ? 'speaks' : 'types';
}

@Component({
  selector: 'app-state-line',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  // Always there, so that screen readers notice what appears in it.
  host: { role: 'status' },
  template: `
    @switch (kind()) {
      @case ('choose') {
        <p animate.enter="enter" animate.leave="leave">{{ texts.chat_state_chooseMessage }}</p>
      }
      @case ('types') {
        <p animate.enter="enter" animate.leave="leave">
          {{ speaker() }} {{ texts.isTyping }}<span class="writing">&nbsp;<blm-icon name="pen" /></span>
        </p>
      }
      @case ('speaks') {
        <p animate.enter="enter" animate.leave="leave">
          <span class="levels" aria-hidden="true"><i></i><i></i><i></i><i></i></span>
          {{ speaker() }} {{ texts.isSpeaking }}
        </p>
      }
      @case ('partner') {
        <p animate.enter="enter" animate.leave="leave">
          <button type="button" (click)="nudged.emit()">
            {{ partner() }}
            @if (nudge()) {
              <u>{{ nudge() }}</u>
            }
          </button>
        </p>
      }
    }
  `,
  styleUrl: './state-line.scss',
})
export class StateLine {
  protected readonly texts = inject(LocalizationService).texts;

  readonly kind = input<StateLineKind | null>(null);
  readonly speaker = input('');
  /** What the partner is doing, and the offer to ping. */
  readonly partner = input('');
  readonly nudge = input('');

  readonly nudged = output();
}
