/** Where the player talks to the support: a chat with people, who answer when they have read it. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import type { ViewDidEnter, ViewWillLeave } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { MolertsService } from '../../alerts/molerts';
import { Ask } from '../../kit/ask';
import { onBack } from '../../kit/back';
import { wantsLessMotion } from '../../kit/canvas';
import { IconComponent } from '../../kit/icon';
import { coveredByKeyboard } from '../../kit/keyboard';
import { NightTown } from '../../kit/night-town';
import { PageComponent } from '../../kit/page';
import { scrollAreaOf } from '../../kit/reading-place';
import { UnsentWords } from '../../kit/unsent-words';
import { LocalizationService } from '../../localization/localization';
import { whyRefused } from '../../localization/refusals';
import { Auth } from '../../platform/auth';
import { PhotoLibrary } from '../../platform/phone/photo-library';
import { SETTINGS } from '../../platform/settings';
import { SharedClock } from '../../platform/shared-clock';
import { DataService } from '../../shell/data';
import { IabService } from '../../shell/iab';
import { InstanceService } from '../../shell/instance';
import { MailService } from '../../shell/mail';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { InboxService } from './inbox';
import { LetterBubble } from './letter-bubble';
import { Letter, toLetters } from './letters';
import type { SupportGift, SupportMessage } from './thread';

/** What is sent, and what the player sees of it. */
interface Image {
  /**
   * The part of the data URL after the comma, without the type in front of it.
   */
  data: string;
  preview: string;
}

/** Under which the phone keeps a letter that was begun. */
const LETTER = 'support';
const PICTURE = { quality: 82, width: 1_600 };
/** So far from its end the list counts as read to the end. */
const AT_END_PX = 40;
/**
 * Stands in for the composer's height until the real one has been measured.
 */
const COMPOSER_PX = 60;
const FIELD_PX = 46;
const MOST_FIELD_PX = 150;
const SCROLL_MS = 300;
const SCROLL_AFTER_MS = 80;
const SCROLL_TO_FIELD_MS = 200;
/** By then the keyboard is on its way. */
const SCROLL_TO_FIELD_AFTER_MS = 120;

/**
 * The page keeps no copy of the conversation. The inbox's thread is a signal from which the
 * letters are computed, and effects in the constructor react to it: they mark answers read, scroll
 * to what is new and drop a recalled letter that has arrived. The page owns only what is not sent
 * yet, which is the text, the pictures and the flags of a running task.
 */
@Component({
  selector: 'app-support',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, IonSpinner, LetterBubble, NightTown, PageComponent],
  templateUrl: './support-page.html',
  styleUrl: './support-page.scss',
  host: {
    '[class.chatting]': "mode() === 'chat'",
    '[class.typing]': 'typing()',
    '[style.--composer.px]': 'composerHeight()',
    '[style.--keyboard.px]': 'keyboard()',
    '(click)': 'feel($event)',
  },
})
export class SupportPage implements ViewDidEnter, ViewWillLeave {
  private readonly ask = inject(Ask);
  private readonly clock = inject(SharedClock);
  private readonly data = inject(DataService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly iab = inject(IabService);
  private readonly injector = inject(Injector);
  private readonly localization = inject(LocalizationService);
  private readonly mails = inject(MailService);
  private readonly molerts = inject(MolertsService);
  private readonly navigation = inject(NavigationService);
  private readonly photos = inject(PhotoLibrary);
  private readonly router = inject(Router);
  private readonly auth = inject(Auth);
  private readonly unsent = inject(UnsentWords);
  private readonly vibration = inject(VibrationService);
  protected readonly inbox = inject(InboxService);
  protected readonly instance = inject(InstanceService);
  protected readonly texts = this.localization.texts;
  protected readonly address = SETTINGS.supportMail;
  protected readonly maxText = this.inbox.maxText;

  private readonly list = viewChild<ElementRef<HTMLElement>>('list');
  private readonly composer = viewChild<ElementRef<HTMLElement>>('composer');
  private readonly field = viewChild<ElementRef<HTMLTextAreaElement>>('field');
  private readonly picture = viewChild.required<ElementRef<HTMLDialogElement>>('picture');

  readonly mode = signal<'chat' | 'mail'>('chat');
  /**
   * The day is judged by the phone's clock less what it is ahead. With ahead at 5,000 a phone that
   * shows three seconds past midnight is still two seconds before it, and a message of that
   * evening is called today's.
   */
  protected readonly letters = computed(() => {
    const { lang } = this.localization;
    const now = Date.now() - this.clock.ahead;
    return toLetters(this.inbox.thread$()?.msgs ?? [], lang.toLowerCase(), this.texts.support_inbox_today, now);
  });
  /**
   * Goes by the last letter alone; with no letters it is false.
   */
  protected readonly awaitingReply = computed(() => this.letters().at(-1)?.message.d === 'in');
  /** Stands there before anybody has written. */
  protected readonly greeting = computed((): Letter => {
    // The greeting takes the form of a letter from the support, so that the same bubble can draw
    // it. It is not part of the thread, and its empty day and time keep the zero in at from being
    // shown as a date.
    const { support_inbox_intro, support_inbox_empty_text, support_inbox_human } = this.texts;
    const m = [support_inbox_intro, support_inbox_empty_text, support_inbox_human].join('\n\n');
    return { message: { d: 'out', m, at: 0 }, day: '', time: '', isFirst: true };
  });

  readonly text = signal('');
  readonly images = signal<readonly Image[]>([]);
  readonly sending = signal(false);
  /**
   * A picture without words is enough for a letter.
   */
  readonly canSend = computed(() => !this.sending() && (!!this.text().trim() || !!this.images().length));
  readonly canAttach = computed(() => !this.sending() && this.images().length < this.inbox.maxImages);
  /** The gift that is being taken. */
  readonly redeeming = signal('');
  /** The picture over the whole screen. */
  readonly viewer = signal<string | null>(null);

  protected readonly typing = signal(false);
  protected readonly composerHeight = signal(COMPOSER_PX);
  protected readonly keyboard = coveredByKeyboard();
  /**
   * Ionic can keep a page alive beneath the next one, so being there does not mean being seen.
   * Only this flag tells whether an answer counts as read.
   */
  private readonly isInFront = signal(false);
  /** The letter that the last visit has left. */
  private readonly begun = signal('');
  /**
   * How many letters were there when the list last scrolled for them; 0 means that the next ones
   * open the conversation.
   */
  private shownMessages = 0;

  constructor() {
    // By the time a letter is written, there may be no connection to fetch what sends it.
    void import('./correspondence').catch(() => {});
    effect(() => {
      // The first connection may bring the player's account only now.
      this.auth.user();
      // Untracked, so that only the user starts this again and not whatever the recall happens to
      // read.
      untracked(() => void this.recallLetter());
    });
    effect(() => {
      // All three must hold. An answer that comes while the mail is shown or another page is in
      // front stays unread, and the effect runs again as soon as the player is back at the chat.
      if (this.isInFront() && this.mode() === 'chat' && this.inbox.unread) untracked(() => void this.inbox.markRead());
    });
    effect(() => this.showNewest(this.letters().length));
    effect(() => {
      const begun = this.begun().trim();
      const newest = this.letters().findLast(({ message }) => message.d === 'in');
      // While a letter is being sent its message may already be in the thread, but then send
      // itself clears the field. The text is compared trimmed, because send trims it too: a begun
      // 'Where is ' matches the stored 'Where is'.
      if (begun && newest?.message.m === begun && !this.sending()) untracked(() => this.dropArrived());
    });
    // The composer can come and go with the mode. The effect then runs again, and the cleanup lets
    // go of the observer of the old element first.
    effect(onCleanup => {
      const composer = this.composer()?.nativeElement;
      if (!composer) return;
      const size = new ResizeObserver(() => this.composerHeight.set(composer.offsetHeight));
      size.observe(composer);
      onCleanup(() => size.disconnect());
    });
    effect(() => {
      // Each of them changes what covers the end of the list.
      this.composerHeight();
      this.keyboard();
      this.typing();
      untracked(() => this.stayAtEnd());
    });
    onBack(this.viewer, () => this.closeViewer());
  }

  ionViewDidEnter(): void {
    this.navigation.setRoot(this.router.url.startsWith('/applets/support'));
    this.isInFront.set(true);
  }

  ionViewWillLeave(): void {
    this.isInFront.set(false);
    // The next screen has its own say about the dock.
    this.typing.set(false);
  }

  setMode(mode: 'chat' | 'mail'): void {
    if (mode === this.mode()) return;
    this.mode.set(mode);
    // The elements of the new mode exist only after the next drawing. The field must have its
    // height before the list is scrolled, because that height moves the end of the list.
    this.whenDrawn(() => {
      if (mode === 'mail') return void this.content()?.scrollToTop(0);
      this.grow();
      void this.scrollToEnd(0);
    });
  }

  protected write(text: string): void {
    this.text.set(text);
    this.grow();
    // Kept with every change and not just on leaving, as the game may be closed without the page
    // being told.
    void this.unsent.keep(LETTER, { text, before: '' });
  }

  async addImage(): Promise<void> {
    if (!this.canAttach()) return;
    try {
      if (await this.photos.mayOpen()) {
        const preview = await this.photos.choose(PICTURE);
        // 'data:image/jpeg;base64,abc' gives 'abc'. Without a comma there is no second part, and
        // no picture is added.
        const data = preview.split(',', 2)[1];
        // The limit is applied once more because the check at the top was made before the player
        // went to choose; another picture may have come in since.
        if (data) this.images.update(images => [...images, { data, preview }].slice(0, this.inbox.maxImages));
        return;
      }
    } catch {
      // The player has taken none.
      return;
    }
    // Reached only when access to the photos was denied; cancelling and success have both returned
    // before.
    const message = this.texts.enableCameraPhotoPermissions.replace('[appName]', this.instance.name);
    await this.ask.tell({ header: this.texts.error, message });
  }

  removeImage(index: number): void {
    this.images.update(images => images.filter((_, n) => n !== index));
  }

  /**
   * The flag is set before the first wait, so a second tap finds canSend false and does not send
   * twice. The text, the pictures and the kept words are cleared only after success; after a
   * failure the player can try again with everything in place.
   */
  async send(): Promise<void> {
    if (!this.canSend()) return;
    this.sending.set(true);
    try {
      await this.inbox.send(
        this.text().trim(),
        this.images().map(({ data }) => data),
      );
      this.clear();
      void this.vibration.notification('success');
    } catch (error) {
      console.error('support send failed', error);
      const { code, message } = error as { code?: string; message?: string };
      await this.tellFailure(code || message, whyRefused(error, this.texts));
    } finally {
      this.sending.set(false);
    }
  }

  /**
   * One gift at a time, for the whole conversation: the id in redeeming blocks the others as well,
   * until finally resets it even after a failure. A gain is announced only when the inbox confirms
   * that the gift was taken.
   */
  async redeem(message: SupportMessage, gift: SupportGift): Promise<void> {
    if (gift.rd || this.redeeming()) return;
    this.redeeming.set(gift.id);
    try {
      if (!(await this.inbox.redeem(message, gift))) return;
      void this.vibration.notification('success');
      if (gift.c === 'tickets') void this.molerts.alert_ticketsGained(gift.n);
      else void this.molerts.alert_nutritionGained(gift.n);
    } catch (error) {
      console.error('support redeem failed', error);
      await this.tellFailure();
    } finally {
      this.redeeming.set('');
    }
  }

  async promptMail(): Promise<void> {
    await this.mails.support();
  }

  openDiscord(): void {
    const { communityInvites } = SETTINGS;
    const invite = this.instance.instance === 'drfglapp' ? communityInvites.drfglapp : communityInvites.others;
    this.iab.create(invite, '_system', 'location=yes');
  }

  openViewer(address: string): void {
    this.viewer.set(address);
    this.picture().nativeElement.showModal();
  }

  closeViewer(): void {
    this.picture().nativeElement.close();
    this.viewer.set(null);
  }

  /** The field is as high as its text, up to a few lines. */
  private grow(): void {
    const field = this.field()?.nativeElement;
    if (!field) return;
    // A field's scrollHeight is never less than its present height. Without going back to the
    // lowest height first, the field could grow but not shrink when text is deleted. A text of 90
    // px then gives 90, one of 200 gives 150 and scrolls within the field.
    field.style.height = `${FIELD_PX}px`;
    field.style.height = `${Math.min(field.scrollHeight, MOST_FIELD_PX)}px`;
  }

  protected onFocus(): void {
    this.typing.set(true);
    this.data.showHomescreen = false;
    setTimeout(() => void this.scrollToEnd(SCROLL_TO_FIELD_MS), SCROLL_TO_FIELD_AFTER_MS);
  }

  protected onBlur(): void {
    // Leaving the page sets typing to false before the field loses the focus. This late blur must
    // then do nothing, or it would bring the dock back on a screen that may not want it.
    if (!this.typing()) return;
    this.typing.set(false);
    this.data.showHomescreen = true;
  }

  /** Every button is felt but those that only lead back. */
  protected feel({ target }: Event): void {
    const button = (target as Element).closest('button');
    if (button && !button.closest('ion-header, dialog')) void this.vibration.click();
  }

  /**
   * The order matters: the account must be known before words written without one can be taken
   * over, and that must be done before they are recalled. The field is looked at only after the
   * waits, so what the player has typed meanwhile is not overwritten.
   */
  private async recallLetter(): Promise<void> {
    await this.auth.ready();
    await this.unsent.takeOver(LETTER);
    const begun = await this.unsent.recall(LETTER);
    if (!begun || this.text()) return;
    this.text.set(begun.text);
    this.begun.set(begun.text);
    this.whenDrawn(() => this.grow());
  }

  /** The game was closed before it could hear so. */
  private dropArrived(): void {
    // Whoever has already gone on writing, or has added a picture, keeps it: 'Where is my' no
    // longer equals the recalled 'Where is'.
    if (this.text() === this.begun() && !this.images().length) this.clear();
  }

  private clear(): void {
    this.text.set('');
    this.begun.set('');
    void this.unsent.forget(LETTER);
    this.images.set([]);
    this.whenDrawn(() => this.grow());
  }

  /**
   * The first letters are shown at their end at once, later ones are scrolled to. A change of
   * account empties the thread, which sets the count back to 0, so the next conversation opens
   * with a jump again.
   */
  private showNewest(messages: number): void {
    if (messages === this.shownMessages) return;
    const isOpening = !this.shownMessages;
    this.shownMessages = messages;
    this.whenDrawn(() => {
      if (isOpening) void this.scrollToEnd(0);
      else setTimeout(() => void this.scrollToEnd(SCROLL_MS), SCROLL_AFTER_MS);
    });
  }

  private stayAtEnd(): void {
    const area = this.area();
    // Measured before the change is drawn, moved after it. With a height of 2,000, a view of 600
    // and a position of 1,370 the end is 30 px away, and the list follows; at 1,300 it is 100 px
    // away, and the player is left where they read.
    if (!area || area.scrollHeight - area.scrollTop - area.clientHeight > AT_END_PX) return;
    this.whenDrawn(() => (area.scrollTop = area.scrollHeight));
  }

  private async scrollToEnd(durationMs: number): Promise<void> {
    await this.content()?.scrollToBottom(wantsLessMotion() ? 0 : durationMs);
    // The end may have moved on meanwhile.
    const area = this.area();
    if (area) area.scrollTop = area.scrollHeight;
  }

  private content(): HTMLIonContentElement | null {
    return this.host.querySelector('ion-content');
  }

  private area(): Element | undefined {
    const list = this.list()?.nativeElement;
    return list && scrollAreaOf(list);
  }

  private whenDrawn(work: () => void): void {
    // The injector is handed over because this is called from events and timers too, where Angular
    // has no injection context of its own.
    afterNextRender(work, { injector: this.injector });
  }

  private async tellFailure(detail = '', refused = ''): Promise<void> {
    void this.vibration.notification('error');
    // A known reason for the refusal stands alone. Otherwise the general text comes first and the
    // detail below it after a blank line; an empty detail is filtered out, so no blank line is
    // left at the end.
    const message = refused || [this.texts.support_inbox_error, detail].filter(Boolean).join('\n\n');
    await this.ask.tell({ header: this.texts.error, message });
  }
}
