/** One row of the conversation: what is drawn follows from the keys of its line. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { ContactRef, LOG_CONTACT } from '../../engine/story-format';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { ContactLooks } from '../contact-looks';
import { Conversation } from '../conversation';
import { Choice, DecisionOptions } from '../footer/decision-options';
import { Line } from '../lines';
import { LineMedia, mediaOf } from './media/line-media';

@Component({
  selector: 'app-chat-line',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DecisionOptions, LineMedia],
  templateUrl: './chat-line.html',
  styleUrl: './chat-line.scss',
  host: {
    '[id]': 'line().i',
    '[class.own]': "side() === 'own'",
    '[class.animated]': 'line().animated',
    '[class.vanished]': 'line().e_va',
    '[class.important]': 'line().imp',
    '[class.chronicle]': 'line().cro',
  },
})
export class ChatLine {
  protected readonly texts = inject(LocalizationService).texts;
  private readonly looks = inject(ContactLooks);
  protected readonly conversation = inject(Conversation);

  readonly line = input.required<Line>();
  readonly chosen = output<Choice>();
  readonly contactTapped = output<ContactRef>();

  protected readonly text = computed(() => this.conversation.textOf(this.line()));
  protected readonly isOpen = computed(() => !!this.line().choice && !this.line().choiceMade);
  protected readonly side = computed(() => (this.line().d || !this.line().in ? 'own' : 'other'));

  /** Lines of nobody stand in the middle. */
  protected readonly note = computed(() => {
    const { sys, tmp, nar, gmo, crd, c, d, in: isIncoming } = this.line();
    if (d || !isIncoming) return null;
    if (tmp) return 'time';
    if (sys) return 'system';
    if (nar) return 'narrator';
    if (gmo) return 'game-over';
    if (c?.i === LOG_CONTACT) return 'log';
    return crd ? 'card' : null;
  });

  /** Who is shown as the speaker. */
  protected readonly speaker = computed(() => {
    const { frw, frwc, c } = this.line();
    return frw ? frwc : c;
  });
  protected readonly portrait = computed(() => {
    const speaker = this.speaker();
    const file = speaker && this.looks.portraitOf(speaker);
    return file ? mediaUrl('contacts', file) : null;
  });
  protected readonly media = computed(() => mediaOf(this.line()));
}
