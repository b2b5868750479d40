/** Plays the scene on the screen: once a second it looks what the clock says, and shows one due line after the other. */
import { inject, Injectable } from '@angular/core';
import { NotificationsService } from '../alerts/notifications';
import { EngineService } from '../engine/engine';
import { PlannedMessage } from '../engine/looking-ahead';
import { Message, Scene } from '../engine/story-format';
import { dueAgain, dueLine, isEmpty, withoutLine } from './ahead';
import { Arrivals } from './arrivals';
import { Conversation } from './conversation';
import { Decisions } from './decisions';
import { ChatEffects } from './effects';
import { Endings } from './endings';
import { moveToEnd } from './lines';
import { Planning } from './planning';
import { Scrolling } from './scrolling';

const CHECK_MS = 1_000;
const FIRST_LINE_MS = 500;
const BETWEEN_LINES_MS = 1_000;
/** Who has received and sent so many lines may want to be told of the next ones. */
const RECEIVED_BEFORE_ASKING = 5;
const SENT_BEFORE_ASKING = 2;

@Injectable()
export class Playback {
  private readonly conversation = inject(Conversation);
  private readonly planning = inject(Planning);
  private readonly decisions = inject(Decisions);
  private readonly endings = inject(Endings);
  private readonly arrivals = inject(Arrivals);
  private readonly scrolling = inject(Scrolling);
  private readonly effects = inject(ChatEffects);
  private readonly engine = inject(EngineService);
  private readonly notifications = inject(NotificationsService);

  private interval_checkState: ReturnType<typeof setInterval> | undefined;
  private messageDeliveryTimer: ReturnType<typeof setTimeout> | undefined;
  private messageDeliveryInFlight = false;
  private lastDeliveryAt = 0;
  private counter_receivedMessages = 0;

  /** Sets a scene up in place of the one that has ended. */
  setUp: (scene: Scene) => unknown = () => {};

  start(): void {
    clearInterval(this.interval_checkState);
    this.interval_checkState = setInterval(() => this.checkState(), CHECK_MS);
    this.checkState();
  }

  stopChatMessageDelivery(): void {
    clearInterval(this.interval_checkState);
    this.cancelMessageDelivery();
    this.decisions.withdraw();
  }

  cancelMessageDelivery(): void {
    clearTimeout(this.messageDeliveryTimer);
    this.messageDeliveryTimer = undefined;
  }

  checkState(): void {
    if (!this.isPlaying) return;
    const now = Date.now();
    // Somebody has set the clock back: what was planned lies too far ahead.
    if (now < this.conversation.now()) void this.planning.continueEcho();
    this.conversation.now.set(now);
    this.scheduleMessageDelivery();
    this.comeBack(now);
    void this.decisions.offerDue(now);
    void this.endings.willProcessEnd(now);
    const next = this.endings.takeNext(now);
    if (next) this.setUp(next);
  }

  scheduleMessageDelivery(): void {
    if (!this.isPlaying || this.messageDeliveryTimer || this.messageDeliveryInFlight || !this.nextDueMessage()) return;
    // Somebody may have turned the clock.
    const sinceLast = Math.max(0, Date.now() - this.lastDeliveryAt);
    const wait = Math.max(FIRST_LINE_MS, BETWEEN_LINES_MS - sinceLast);
    this.messageDeliveryTimer = setTimeout(() => void this.deliverNext(), wait);
  }

  nextDueMessage(): PlannedMessage | null {
    return dueLine(this.conversation.ahead(), Date.now());
  }

  /** The story leads back to lines that were said before. */
  private comeBack(now: number): void {
    const { ahead, scene } = this.conversation;
    const due = dueAgain(ahead(), now);
    if (!due.length) return;
    ahead.update(coming => ({ ...coming, again: coming.again.filter(line => !due.includes(line)) }));
    const { info, messages } = scene()!;
    if (moveToEnd(messages, due)) this.scrolling.glide(() => this.engine.storeCachedScene(info.i));
  }

  private get isPlaying(): boolean {
    return this.conversation.isActive() && this.conversation.loaded();
  }

  private async deliverNext(): Promise<void> {
    this.messageDeliveryTimer = undefined;
    const line = this.nextDueMessage();
    if (!line || !this.isPlaying) return;
    this.lastDeliveryAt = Date.now();
    this.messageDeliveryInFlight = true;
    try {
      await this.receiveMessage(line);
      // Where it led to what another way had reached, that is open again only now.
      if (this.isPlaying && isEmpty(this.conversation.ahead())) await this.planning.continueEcho();
    } catch (error) {
      console.error('Chat message delivery failed', error);
    }
    this.messageDeliveryInFlight = false;
    this.checkState();
  }

  /** The engine keeps the line; then the screen shows it. */
  async receiveMessage(line: PlannedMessage): Promise<void> {
    const { run, sceneId } = this.conversation;
    const id = sceneId();
    const isSaid = () => this.recordOf(line)?.sent;
    // The engine may have been quicker, while the phone slept.
    if (isSaid()) await this.engine.SCN_markMessagesRead(id, [line.i]);
    else await this.engine.MSG_receive(id, line.i, Date.now(), true);
    // Whoever has left meanwhile sees the line when they come back.
    if (this.conversation.run !== run || !this.isPlaying) return;

    const show = () => this.conversation.ahead.update(ahead => withoutLine(ahead, line.i));
    const message = this.recordOf(line);
    if (!message?.sent) return show();
    this.arrivals.arrive(message, show);
    this.effects.play(message, this.decisions.screen());
    this.counter_receivedMessages++;
    const { counter_sentMessages } = this.decisions;
    if (this.counter_receivedMessages >= RECEIVED_BEFORE_ASKING && counter_sentMessages >= SENT_BEFORE_ASKING) {
      void this.notifications.askForNotifications(false);
    }
  }

  private recordOf({ i }: PlannedMessage): Message | undefined {
    return this.conversation.scene()?.messages.find(message => message.i === i);
  }
}
