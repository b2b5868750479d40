/** Offers decisions and takes the player's answers. */
import { inject, Injectable, signal } from '@angular/core';
import { NotificationsService } from '../alerts/notifications';
import { EngineService } from '../engine/engine';
import { PlannedMessage } from '../engine/looking-ahead';
import { SentAnswer } from '../engine/sent-answer';
import { DecisionOption, Message } from '../engine/story-format';
import { oneAtATime } from '../kit/one-at-a-time';
import { VibrationService } from '../shell/vibration';
import { Ahead, dueDecision } from './ahead';
import { Arrivals } from './arrivals';
import { Conversation } from './conversation';
import { ChatEffects } from './effects';
import { SendAnimation } from './footer/send-animation';
import { Planning } from './planning';
import { Questions } from './questions';

const EXPANDS_AFTER_MS = 1_000;
const DRAWN_AFTER_MS = 50;

@Injectable()
export class Decisions {
  private readonly conversation = inject(Conversation);
  private readonly planning = inject(Planning);
  private readonly questions = inject(Questions);
  private readonly arrivals = inject(Arrivals);
  private readonly engine = inject(EngineService);
  private readonly sent = inject(SentAnswer);
  private readonly effects = inject(ChatEffects);
  private readonly notifications = inject(NotificationsService);
  private readonly vibration = inject(VibrationService);

  /** The footer tells the player to choose. */
  readonly instruction_chooseMessage = signal(false);
  readonly fuse = new SendAnimation();
  /** Elements that effects darken. */
  screen: () => readonly Element[] = () => [];
  counter_sentMessages = 0;

  /** Looks whether a decision has come up. */
  async offerDue(now: number): Promise<void> {
    const { decision, ahead, scene, run } = this.conversation;
    const due = dueDecision(ahead(), now);
    if (!due || decision()?.i === due.i) return;
    this.conversation.unmark(due.i);
    decision.set({ ...due, p: [] });
    const { info } = scene()!;
    const options = await this.engine.VAR_checkPossibles(due.p as DecisionOption[], info.stb, info.i);
    if (this.conversation.run !== run || decision()?.i !== due.i) return;
    if (!options.length) {
      // Another one takes its turn; this one may have an answer later.
      decision.set(null);
      return ahead.update(coming => ({ ...coming, decisions: [...withoutDecision(coming, due.i), due] }));
    }
    decision.set({ ...due, p: options });
    void this.notifications.remindDecision(info, this.conversation.lastLine);
    setTimeout(() => this.conversation.run === run && this.expandDecision(), EXPANDS_AFTER_MS);
  }

  /** The player sees it and has not answered. */
  get isOpen(): boolean {
    const decision = this.conversation.decision();
    return !!decision?.choice && !decision.choiceMade;
  }

  /** Puts the options into the list. */
  expandDecision(): void {
    const { decision, isActive } = this.conversation;
    const offered = decision();
    const options = (offered?.p ?? []) as DecisionOption[];
    if (!offered || offered.choice || !options.length || !isActive()) return;
    const expanded: Message = { ...offered, choice: true, c: options[0].c };
    this.arrivals.arrive(expanded, () => decision.set(expanded));
    void this.vibration.expandDecision();
  }

  /** Offers nothing any more that the player has not seen. */
  withdraw(): void {
    this.conversation.decision.update(decision => (decision?.choice ? decision : null));
  }

  /** `position`: the option's place among those on offer. */
  async sendMessage(message: Message, option: DecisionOption, position: number): Promise<void> {
    if (option.usn && !(await this.introduce(message))) return;
    const { decision, ahead, run, scene } = this.conversation;
    const open = decision();
    if (open?.i !== message.i || !this.isOpen) return;
    this.instruction_chooseMessage.set(false);
    this.fuse.start();
    if (message.imp) this.effects.vibrate();
    else void this.vibration.sendMessage();
    this.counter_sentMessages++;

    // The list shows the answer at once; the engine's record takes its place.
    const chosen = { choice: true, choiceMade: true };
    const show = () => decision.set({ ...answered(open, option), ...chosen, p: [option] });
    this.arrivals.move(message.i, show, true);
    ahead.update(coming => ({ ...coming, decisions: withoutDecision(coming, message.i) }));
    const { info, messages } = scene()!;
    const answer = {
      sceneId: info.i,
      startedAt: info.startedAt,
      decisionId: message.i,
      lastNr: messages.find(({ i }) => i === message.i)?.nr,
      option,
      position: option.posI ?? position,
    };
    this.sent.note(answer);
    // Lines that follow are announced anew.
    if (this.conversation.coopRun) void this.notifications.waitForFriend();
    // First the answer is drawn; then the engine keeps it.
    await new Promise(resolve => setTimeout(resolve, DRAWN_AFTER_MS));
    try {
      if (await this.sent.keep(answer)) this.conversation.mark(message.i, chosen);
    } finally {
      if (this.conversation.run === run) {
        decision.set(null);
        await this.planning.continueEcho();
      }
    }
    this.effects.play(option, this.screen());
  }

  /** Whoever would rather not say their name chooses another answer, if there is one. */
  private readonly introduce = oneAtATime(async ({ p }: Message) => {
    return (await this.questions.askForName()) || (p as DecisionOption[]).every(({ usn }) => usn);
  });
}

function withoutDecision({ decisions }: Ahead, id: string): readonly PlannedMessage[] {
  return decisions.filter(({ i }) => i !== id);
}

function answered(
  decision: Message,
  { t, t_f, t_m, t_t, usn, c, cro, nar, snip, snipId, snipH, snipT, song }: DecisionOption,
) {
  return { ...(decision as PlannedMessage), t, t_f, t_m, t_t, usn, c, cro, nar, snip, snipId, snipH, snipT, song };
}
