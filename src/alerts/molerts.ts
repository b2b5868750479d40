/** Raises every alert and toast of the game, one after the other. */
import { ErrorHandler, inject, Injectable, Type } from '@angular/core';
import { ModalController } from '../platform/modal-controller';
import { VariasService } from '../shell/variables/varias';
import { LocalizationService } from '../localization/localization';
import { nameOfTickets } from '../localization/tickets';
import type { ReputationMoment } from './reputation-page';
import { EventsService } from '../platform/events';
import { InstanceService } from '../shell/instance';
import { isMissingCode } from '../shell/missing-code';
import { ALERT, keepFocus, MUSIC_TOAST, TICKETS_TOAST } from './card-modals';
import { ChatInSight } from './chat-in-sight';
import type { NewPost } from './new-post-card';
import type { SupportReply } from './reply-page';

/**
 * The values double as CSS class names: the music toast and the post card carry --WARNING as a
 * class, so renaming one means changing templates and styles too.
 */
export type Tone = '--POSITIVE' | '--WARNING' | '--DANGER';

/** One choice on an alert card. */
export interface MolertButton {
  text: string;
  color: Tone;
  /** "--LESS" draws a less prominent button. */
  class?: string;
  role?: 'cancel';
  /** Icon and second line show where four or more choices stand in a list. */
  icon?: string;
  iconAnimation?: string;
  subtext?: string;
  handler?: () => unknown;
}

/** A card with words, an icon and choices. */
export interface AlertCard {
  title: string;
  subtitle?: string;
  text?: string;
  /** Names the drawing of a reward, which stands in the place of the icon. */
  premadeAnimation?: string;
  icon?: string;
  iconAnimation?: string;
  /** A warning's when it is left out. */
  iconColor?: Tone | '';
  /**
   * Left out, it reaches the page as an empty list.
   */
  buttons?: readonly MolertButton[];
}

/** What follows on each way to sign in, and on none. */
export interface SignInSuggestion {
  byPassword: () => void;
  byGoogle: () => void;
  byApple: () => void;
  denied: () => void;
  /**
   * Both buttons show unless they are switched off with an explicit false, because undefined takes
   * the default true in suggestSignIn.
   */
  showGoogle?: boolean;
  showApple?: boolean;
}

/**
 * What raise() and create() need to make one card. The public methods differ only in how they fill
 * this in.
 */
interface Molert {
  /**
   * A function and not a promise, so that the page's code is fetched only when create() calls it,
   * inside its try block.
   */
  page: () => Promise<Type<unknown>>;
  inputs: Record<string, unknown>;
  look?: typeof ALERT;
  /** What a screen reader calls it. */
  label: string;
  /** The player has tapped for it. All others come by themselves, and are left out when their page does not come. */
  isAsked?: boolean;
  /** Only news has this, which waits while the player is in a chat. Asked right before the card shows. */
  isStillNew?: () => Promise<boolean>;
}

/**
 * A card in the queue has its element already, created but not yet presented. Whoever drops it
 * from the queue must remove that element.
 */
interface Waiting extends Pick<Molert, 'isStillNew'> {
  modal: HTMLIonModalElement;
}

/** The hosted backend's client signs its messages. */
const CLIENT_NAME = 'Firebase: ';

const nothing = () => {};

@Injectable({ providedIn: 'root' })
export class MolertsService {
  private readonly modals = inject(ModalController);
  private readonly varias = inject(VariasService);
  private readonly instance = inject(InstanceService);
  private readonly errors = inject(ErrorHandler);
  private readonly chat = inject(ChatInSight);
  private readonly texts = inject(LocalizationService).texts;

  /** Those that wait, the oldest first. */
  private readonly queue: Waiting[] = [];
  /**
   * True from the moment workQueue() takes a card until that card has closed, failed or been
   * passed over. Meanwhile queueUp() only adds to the queue.
   */
  private showing = false;
  /**
   * Tells apart the ids of cards that are made within the same millisecond.
   */
  private molertSequence = 0;

  /**
   * Nothing unsubscribes, since a service provided in root lives as long as the app. Something has
   * to inject the service before these two events can raise a card.
   */
  constructor() {
    const events = inject(EventsService);
    events.subscribe('STB_unlocked', id => this.alert_episodeUnlocked(id, this.texts.episode));
    events.subscribe('minigameLevelWon', ({ tickets }) => this.toast_ticketsGained(tickets));
  }

  show(card: AlertCard): Promise<void> {
    // The defaults step in for undefined, and so also for the arguments that alert_basic passes on
    // without a value. An explicit null would get through.
    const { title, subtitle = '', text = '', premadeAnimation = '' } = card;
    const { icon = '', iconAnimation = '', iconColor = '--WARNING', buttons = [] } = card;
    return this.raise({
      page: () => import('./alerts-page').then(m => m.AlertsPage),
      inputs: { title, subtitle, text, premadeAnimation, icon, iconAnimation, iconColor, buttons },
      label: title || subtitle || text,
      isAsked: true,
    });
  }

  alert_basic(
    title: string,
    subtitle: string,
    text: string,
    premadeAnimation?: string,
    icon?: string,
    iconAnimation?: string,
    iconColor?: Tone | '',
    buttons?: readonly MolertButton[],
  ): Promise<void> {
    // Same card as show(), with positional arguments.
    return this.show({ title, subtitle, text, premadeAnimation, icon, iconAnimation, iconColor, buttons });
  }

  /**
   * Code 0 stands for no code and is not shown, while 42 adds " [42]" to the text. Null and the
   * empty string both fall back to the standard title and text.
   */
  alert_error(code = 0, title?: string | null, text?: string | null): Promise<void> {
    return this.show({
      title: title || this.texts.error,
      text: (text || this.texts.unknownError) + (code === 0 ? '' : ` [${code}]`),
      icon: 'triangle-exclamation',
      iconAnimation: 'shake',
      buttons: [{ text: this.texts.ok, color: '--WARNING', handler: nothing }],
    });
  }

  /**
   * Keeps what stands before the first bracket, without the client's name: "Firebase: Wrong
   * password (auth/x)." becomes "Wrong password ". An error that is null or has no string as its
   * message gives an empty text.
   */
  alert_errorBackend(error: unknown): Promise<void> {
    const message = (error as { message?: unknown } | null)?.message;
    const text = typeof message === 'string' ? message.split('(')[0].replace(CLIENT_NAME, '') : '';
    // When only blanks are left, as from "Firebase: (auth/x)", this passes an empty string, for
    // which alert_error puts its standard text.
    return this.alert_error(0, '', text.trim() && text);
  }

  /**
   * Exactly 1 has a sentence of its own, which is used as it stands. Every other amount, 0
   * included, is filled into the plural one.
   */
  alert_ticketsGained(amount: number): Promise<void> {
    const { molerts_ticketGained: one, molerts_ticketsGained: many } = this.texts;
    const text = amount === 1 ? one : fill(many, '[x]', amount);
    const title = `${amount} ${nameOfTickets(amount, this.texts)}`;
    return this.show({ title, text, premadeAnimation: 'ticketsGained', iconColor: '' });
  }

  alert_nutritionGained(amount: number): Promise<void> {
    const name = this.instance.feed ? 'Jack-O' : 'Nutrition';
    let text = this.texts.molerts_nutritionGained;
    // Two calls because fill() replaces one placeholder at a time and the text may name the amount
    // twice. If it has a single [x], the second call changes nothing. For an amount of 5, [x]
    // becomes 5 and [y] becomes 10.
    text = fill(fill(text, '[x]', amount), '[x]', amount);
    text = fill(text, '[y]', 2 * amount);
    return this.show({ title: `${amount} ${name}`, text, premadeAnimation: 'nutritionGained', iconColor: '' });
  }

  async toast_ticketsGained(amount: number): Promise<void> {
    // Read when the toast is raised and then fixed in its text, however long the toast waits in
    // the queue.
    const balance = await this.varias.getCount('sys_tickets');
    const heading = `${amount} ${this.texts.molerts_ticketsGained1}`;
    await this.raise({
      page: () => import('./toasts-page').then(m => m.ToastsPage),
      inputs: {
        mode: 'simple',
        animation: 'ticketsGained',
        heading,
        text: `${this.texts.molerts_ticketsGained2} ${balance} ${nameOfTickets(balance, this.texts)}`,
      },
      look: TICKETS_TOAST,
      label: heading,
    });
  }

  /**
   * Shares its page with alert_reputationRankUp; the mode tells the page which of the two it is.
   * This one has the look of a toast, the other that of an alert.
   */
  toast_reputationGained(moment: ReputationMoment): Promise<void> {
    return this.raise({
      page: loadReputationPage,
      inputs: { mode: 'gain', moment },
      look: TICKETS_TOAST,
      label: moment.label,
    });
  }

  alert_reputationRankUp(moment: ReputationMoment): Promise<void> {
    return this.raise({ page: loadReputationPage, inputs: { mode: 'rankUp', moment }, label: moment.rankName });
  }

  /**
   * Passing isStillNew, even the default that always agrees, is what marks the card as news: it
   * then waits until the player has left the chat. A post without pictures gives an empty image.
   */
  alert_newPost(post: NewPost, callback: () => void, isStillNew = async () => true): Promise<void> {
    return this.raise({
      page: () => import('./new-post-card').then(m => m.PostPage),
      inputs: { post, image: post.imgs?.[0] ?? '', callback },
      label: this.texts.post_newPost,
      isStillNew,
    });
  }

  alert_supportReply(message: SupportReply, callback: () => void, isStillNew = async () => true): Promise<void> {
    return this.raise({
      page: () => import('./reply-page').then(m => m.ReplyPage),
      inputs: { message, callback },
      label: this.texts.support_inbox_push_title,
      isStillNew,
    });
  }

  alert_episodeUnlocked(contentId: string, title: string): Promise<void> {
    return this.raise({
      page: () => import('./episode-page').then(m => m.EpisodePage),
      inputs: { contentId, title },
      label: title,
    });
  }

  alert_achievement(
    achievementId: string,
    heading: string,
    description: string,
    link: string,
    claimRewardCallback: () => void,
  ): Promise<void> {
    return this.raise({
      page: () => import('./achievement-page').then(m => m.AchievementPage),
      inputs: { achievementId, heading, description, link, claimRewardCallback },
      label: heading,
    });
  }

  /** `onDismiss` runs when the card has closed, whatever closed it. */
  alert_waitOptions(
    minutes: number,
    seconds: number,
    previousItemName: string,
    prevConCallback: () => void,
    onDismiss: () => void = nothing,
  ): Promise<void> {
    // The callback goes to raise() and not into the inputs, because it hangs on the closing of the
    // modal and not on anything the page does.
    return this.raise(
      {
        page: () => import('./wait-page').then(m => m.WaitPage),
        inputs: { minutes, seconds, previousItemName, prevConCallback },
        label: this.texts.previousConversation,
        isAsked: true,
      },
      onDismiss,
    );
  }

  alert_feedOptions(prevConCallback: () => void): Promise<void> {
    return this.raise({
      page: () => import('./unfinished-chapter-card').then(m => m.FeedPage),
      inputs: { prevConCallback },
      label: this.texts.previousConversation,
      isAsked: true,
    });
  }

  alert_suggestAuthentication(
    byPassword: () => void,
    byGoogle: () => void,
    byApple: () => void,
    denied: () => void,
    showApple?: boolean,
  ): Promise<void> {
    // Leaves showGoogle out, so that button shows in any case.
    return this.suggestSignIn({ byPassword, byGoogle, byApple, denied, showApple });
  }

  suggestSignIn(suggestion: SignInSuggestion): Promise<void> {
    const { byPassword, byGoogle, byApple, denied, showGoogle = true, showApple = true } = suggestion;
    const callbacks = { callbackPassword: byPassword, callbackGoogle: byGoogle, callbackApple: byApple };
    // Not marked as asked for, so it is left out without a report when its page's code is missing.
    return this.raise({
      page: () => import('./authentication-page').then(m => m.AuthenticationPage),
      inputs: { ...callbacks, callbackDenied: denied, showGoogle, showApple },
      label: this.texts.account_wannaSignIn,
    });
  }

  /** Shows at once, whatever waits in the queue. */
  async toast_music(duration: number, permitFunction: () => void, dismissFunction: () => void): Promise<void> {
    // Goes straight from create() to present() and leaves the queue and its showing flag alone, so
    // it can appear together with another card. The dismissFunction runs through the second
    // argument, on closing; the input of that name merely hands it to the page.
    const modal = await this.create(
      {
        page: () => import('./music-page').then(m => m.MusicPage),
        inputs: { permitFunction, dismissFunction },
        look: MUSIC_TOAST,
        label: this.texts.bestWithMusic,
      },
      dismissFunction,
    );
    // The time counts from when the toast has opened. One that could not be made or opened gets no
    // timer.
    if (modal && (await this.present(modal))) setTimeout(() => void modal.dismiss(), duration);
  }

  /**
   * The promise does not wait for the card to close. It settles once the card is shown, lined up
   * behind another or left out. Cards line up when their page has loaded, so one that loads slowly
   * can end up behind one raised later.
   */
  private async raise(molert: Molert, onDismiss?: () => void): Promise<void> {
    const modal = await this.create(molert, onDismiss);
    if (modal) await this.queueUp({ modal, isStillNew: molert.isStillNew });
  }

  /** Makes the card, still hidden. There is none when its page cannot be loaded. */
  private async create(
    { page, inputs, look = ALERT, label, isAsked }: Molert,
    onDismiss = nothing,
  ): Promise<HTMLIonModalElement | null> {
    try {
      // Loaded before the modal is made, so that a failed download leaves no empty element behind.
      const component = await page();
      // The element and the page get the same id, the page as its input modalId.
      const id = this.nextMolertId();
      const modal = await this.modals.create({
        ...look,
        id,
        component,
        componentProps: { ...inputs, modalId: id },
        htmlAttributes: { 'aria-label': label },
      });
      // Attached before the card can open, so that no closing is missed. It is not awaited, as it
      // resolves only when the player is done with the card.
      void modal.onDidDismiss().then(() => onDismiss());
      return modal;
    } catch (error) {
      // Missing code is kept quiet only for cards that come by themselves. After a tap the player
      // expects something, so there it is reported, and any other error is reported in both cases.
      if (isAsked || !isMissingCode(error)) this.errors.handleError(error);
      return null;
    }
  }

  private nextMolertId(): string {
    return `molert-${Date.now()}-${++this.molertSequence}`;
  }

  private async queueUp(card: Waiting): Promise<void> {
    // Here it holds up no other card.
    if (card.isStillNew) await this.chat.left();
    this.queue.push(card);
    // If a card is showing, its closing calls workQueue() again, which then finds this one.
    if (!this.showing) await this.workQueue();
  }

  /**
   * Takes the oldest card and shows it, and goes on by itself through next() until the queue is
   * empty. With A open and B waiting, the closing of A clears the flag and B is taken in the same
   * step, so no third card can slip in between.
   */
  private async workQueue(): Promise<void> {
    const card = this.queue.shift();
    if (!card) return;
    const { modal, isStillNew } = card;
    // Set before the first await. Otherwise a card raised while isStillNew() is being answered
    // would open at the same time.
    this.showing = true;
    const next = () => {
      this.showing = false;
      return this.workQueue();
    };
    // The player may have entered a chat again while this card stood behind others. It then goes
    // back to waiting, and lines up at the end once the chat is left. That is not awaited, because
    // it would hold up the cards behind it.
    if (isStillNew && this.chat.isOpen) {
      void this.queueUp(card);
      return next();
    }
    if (isStillNew && !(await isStillNew())) {
      // It was not presented, so no dismissal will clear the element away.
      modal.remove();
      return next();
    }
    // Attached before presenting, so that even a card closed at once moves the queue on. If
    // opening fails, the next line does so instead.
    void modal.onDidDismiss().then(next);
    if (!(await this.present(modal))) await next();
  }

  /** Says whether it worked: a card that fails to open makes way for the next. */
  private async present(modal: HTMLIonModalElement): Promise<boolean> {
    try {
      // On top of all that was opened while it waited.
      modal.parentElement?.append(modal);
      // Only an explicit false counts; a look that says nothing about the focus trap is left
      // alone.
      if (modal.focusTrap === false) keepFocus(modal);
      await modal.present();
      return true;
    } catch (error) {
      // The error ends here. The false tells workQueue() to go on, and toast_music() to set no
      // timer.
      this.errors.handleError(error);
      modal.remove();
      return false;
    }
  }
}

/**
 * Used by methods of the class above. That works because they read it only when called, after the
 * whole module has been evaluated.
 */
const loadReputationPage = () => import('./reputation-page').then(m => m.ReputationPage);

/** Fills one placeholder, once. */
function fill(text: string, placeholder: string, value: number): string {
  // A string as the pattern is taken literally, so the square brackets have no special meaning,
  // and only its first occurrence is replaced. A text without the placeholder comes back
  // unchanged.
  return text.replace(placeholder, () => String(value));
}
