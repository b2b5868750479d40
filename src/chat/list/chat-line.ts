/** One line of the conversation. What is drawn follows from its keys; every look gives it its own colours. */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { MediaKind } from '../../engine/message-kinds';
import { ContactRef, DecisionOption, USER_CONTACT } from '../../engine/story-format';
import { LkhHoldDirective } from '../../kit/hold';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { DataService } from '../../shell/data';
import { VibrationService } from '../../shell/vibration';
import { ContactLooks } from '../contacts/contact-looks';
import { Conversation, PARTNER_PICTURE } from '../conversation';
import { Endings } from '../endings';
import { Keepsakes } from '../keepsakes';
import { Line } from '../lines';
import { ImageComponent } from '../pictures/image';
import { Choice, DecisionOptions } from './decision-options';
import { LineMedia, mediaOf } from './media/line-media';
import { rowsOf, shownSpeaker } from './rows';

/** Those that stand alone, without a bubble around them. */
const IS_BARE: Readonly<Record<MediaKind, boolean>> = {
  picture: true,
  film: true,
  song: true,
  clip: false,
  voice: false,
  link: false,
  card: false,
};

/**
 * What is drawn here is derived from the line input through computed signals, so a changed line
 * has to arrive as a new object to be noticed. The host's tabindex of -1 keeps the row out of the
 * tab order but lets choose() focus it, and inert takes lines of stale history out of reach of
 * clicks and focus.
 */
@Component({
  selector: 'app-chat-line',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, DecisionOptions, IconComponent, ImageComponent, LineMedia, LkhHoldDirective],
  templateUrl: './chat-line.html',
  styleUrls: ['./chat-line.scss', './chat-line-arrival.scss'],
  host: {
    '[id]': 'line().i',
    '[class.animated]': 'line().animated',
    '[class.vanished]': 'line().e_va',
    '[class.written]': "line().stt === 'text'",
    tabindex: '-1',
    '[attr.inert]': "line().staleHistory ? '' : null",
  },
})
export class ChatLine {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly conversation = inject(Conversation);
  private readonly endings = inject(Endings);
  protected readonly keepsakes = inject(Keepsakes);
  protected readonly looks = inject(ContactLooks);
  private readonly data = inject(DataService);
  private readonly vibration = inject(VibrationService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  readonly line = input.required<Line>();
  /** What is said to a player who has lost. */
  readonly quip = input('');
  readonly chosen = output<Choice>();
  readonly contactTapped = output<ContactRef>();

  protected readonly rows = computed(() => rowsOf(this.line()));
  protected readonly text = computed(() => this.conversation.textOf(this.line()));
  /** What nobody says is the same for everybody. */
  protected readonly plainText = computed(() => this.conversation.textOf({ t: this.line().t, usn: this.line().usn }));
  protected readonly media = computed(() => mediaOf(this.line()));
  /**
   * A line of text has no media and so counts as not bare: it gets its bubble.
   */
  protected readonly isBare = computed(() => {
    const kind = this.media();
    return !!kind && IS_BARE[kind];
  });
  protected readonly isOpen = computed(() => !!this.line().choice && !this.line().choiceMade);
  protected readonly showsGameOver = computed(
    () => this.rows().gameOver && !this.endings.hideEndings() && !this.endings.isSample(),
  );

  /** The answer is a song or a clip. */
  private readonly isTrack = computed(() => {
    const line = this.line();
    // While the decision is open its options are in p, and the first one speaks for the rest;
    // afterwards the line itself carries the snipId. An open decision needs p, though p may be
    // empty.
    return !!(this.isOpen() ? (line.p as DecisionOption[])[0] : line)?.snipId;
  });

  protected readonly speaker = computed(() => shownSpeaker(this.line()));
  protected readonly isPlayer = computed(() => this.speaker()?.i === USER_CONTACT);
  protected readonly speakerName = computed(() => {
    const { c, d, sta, stg, frw } = this.line();
    // Bare lines go without a name, and so do decisions that the player answers or that offer a
    // track.
    if (this.isBare() || (d && (c?.i === USER_CONTACT || this.isTrack()))) return '';
    const isOther = this.rows().speech === 'other';
    // With sta the name comes from c and not from the shown speaker, and neither the forwarding
    // note nor stg is added.
    if (sta && isOther) return `${c?.n ?? ''} ${sta}`;
    const name = this.speaker()?.n ?? '';
    // Parts that do not apply are falsy and drop out before joining. A forwarded line of another
    // speaker called Mara with the stg "Captain" becomes "Mara", the note in brackets, then
    // "Captain", with single spaces between them.
    return [name, frw && `(${this.texts.chat_redirected})`, isOther && stg].filter(Boolean).join(' ');
  });

  /** Answers from earlier scenes, and what stands across the list, have no picture beside them. */
  protected readonly hasPortrait = computed(() => {
    const { cro, staleHistory, choice } = this.line();
    const { speech } = this.rows();
    // Lines of others have a portrait in any case. An own line loses it in a chronicle, while its
    // decision is open, or when it is a choice from stale history.
    return speech === 'other' || (speech === 'own' && !cro && !this.isOpen() && !(staleHistory && choice));
  });
  /**
   * The order matters: the player's own picture goes before the partner's, and both before what
   * the looks provide. A forwarded speaker without a portrait there falls back to a file named
   * after the contact, such as "mara.jpg" for the id "mara".
   */
  private readonly portraitAddress = computed(() => {
    const { frw } = this.line();
    const speaker = this.speaker();
    if (!speaker) return null;
    // userPic has to be bare base64, since the prefix is added here.
    if (this.isPlayer() && this.data.userPic) return `data:image/png;base64,${this.data.userPic}`;
    if (speaker.im === PARTNER_PICTURE) return this.conversation.partnerPicture;
    const file = this.looks.portraitOf(speaker) ?? (frw ? `${speaker.i}.jpg` : null);
    // A data address is used as it is, a file name is turned into a media address, and null stays
    // null.
    return file?.startsWith('data:') ? file : file && mediaUrl('contacts', file);
  });
  /** Null where there is none, or it could not be loaded. */
  protected readonly portrait = linkedSignal(() => this.portraitAddress());

  /** Lines of text; pictures are kept by themselves. */
  protected readonly canBeKept = computed(() => !this.media() && !this.line().lnk && !!this.text());

  /** The keyboard reaches the newest line first, and the others from there. */
  protected stepTo(event: Event, by: number): void {
    const bubble = event.currentTarget as HTMLElement;
    const bubbles = [...bubble.closest('[role=log]')!.querySelectorAll<HTMLElement>('.bubble[tabindex]')];
    // Past either end this is undefined: from the first bubble, -1 leads to index -1. The method
    // then returns before preventDefault, so the key keeps its usual effect.
    const next = bubbles[bubbles.indexOf(bubble) + by];
    if (!next) return;
    event.preventDefault();
    next.focus();
  }

  protected tapPortrait(): void {
    void this.vibration.click();
    // The tap can be felt in any case, but without a contact there is nobody to report.
    if (this.line().c) this.contactTapped.emit(this.line().c!);
  }

  protected choose(choice: Choice): void {
    // Who answers with the keyboard goes on from the answer.
    const hasFocus = this.host.nativeElement.contains(document.activeElement);
    // Listeners run during this call and may take the option buttons away, and the focus with
    // them. That is why the focus is looked up before and set again after.
    this.chosen.emit(choice);
    if (hasFocus) this.host.nativeElement.focus({ preventScroll: true });
  }
}
