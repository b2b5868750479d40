/** Takes the player's answers. */
import { inject, Injectable } from '@angular/core';
import { HifiService, isMusicChannel } from '../sound/hifi';
import { TelemetryService } from '../shell/telemetry';
import { ChatLists } from './chat-lists';
import { StoryEffects } from './effects';
import { FeedRuns } from './feed-runs';
import { answer, asAuthored, nextNumber, rewrite } from './played-messages';
import { ScenePlans } from './scene-plans';
import { SceneVariables } from './scene-variables';
import { ECHOES, sceneKey, Story } from './story';
import { DecisionOption, Message, Scene } from './story-format';
import { VariasService } from '../shell/variables/varias';

/**
 * Filters the options of a decision and turns the decision into the line that the player has
 * chosen. Whatever has to be awaited is worked out first on copies; the stored scene, the queue
 * and the registries then change together in one step, and sound, announcements and telemetry
 * follow only after it.
 */
@Injectable({ providedIn: 'root' })
export class Answers {
  private readonly story = inject(Story);
  private readonly plans = inject(ScenePlans);
  private readonly lists = inject(ChatLists);
  private readonly effects = inject(StoryEffects);
  private readonly variables = inject(SceneVariables);
  private readonly feedRuns = inject(FeedRuns);
  private readonly varias = inject(VariasService);
  private readonly hifi = inject(HifiService);
  private readonly telemetry = inject(TelemetryService);

  /**
   * The options whose conditions hold, each with its place in the full list. Of an official story the storyboard is
   * enough.
   */
  async possible(
    options: readonly DecisionOption[],
    storyboardId: string | null,
    sceneId?: string,
  ): Promise<DecisionOption[]> {
    const scene = sceneId ? await this.story.scene(sceneId) : null;
    // Numbered before filtering, so gaps remain: if the first of three options fails its
    // conditions, the others keep 1 and 2. A place that is already set stays.
    const all = options.map((option, index) => ({ ...option, posI: option.posI ?? index }));
    const possible: DecisionOption[] = [];
    for (const option of all) {
      if (await this.variables.holds(scene ?? storyboardId, option.conds)) possible.push(option);
    }
    // In a run that is over, the choice depends on what was given before, which needs the full
    // list as well.
    if (scene && (await this.feedRuns.isOver(scene))) return this.variables.givenBefore(scene, all, possible);
    return this.variables.stillOpen(storyboardId, possible);
  }

  /** Answers a copy of the line that the decision has become, or nothing when it is not open. */
  send(
    sceneId: string,
    decisionId: string,
    option: DecisionOption,
    position: number,
    vanish = false,
  ): Promise<Message | undefined> {
    // The check that the decision is open and the change that closes it share one turn, so a
    // second tap finds it used.
    return this.story.inTurn(async () => {
      const scene = await this.story.scene(sceneId);
      const decision = scene?.messages.find(({ i, d }) => i === decisionId && d);
      const answered =
        scene && decision && isOpen(decision, scene)
          ? await this.take(scene, decision, option, position, vanish)
          : undefined;
      // Not awaited, so telemetry does not hold up the answer; it is sent even when nothing was
      // answered.
      void this.report(scene);
      return answered;
    });
  }

  private async take(
    scene: Scene,
    decision: Message,
    option: DecisionOption,
    position: number,
    vanish: boolean,
  ): Promise<Message> {
    const answered = asAuthored(decision);
    // The option's own place wins, even when it is 0; `position` may count in the filtered list.
    answer(answered, option, option.posI ?? position, Date.now());
    answered.nr = answered.since = nextNumber(scene.messages);
    const { used, earlier = [], posI = 0, at = 0 } = decision;
    // Read from the decision, as `answered` already holds the new choice. If place 1 was chosen
    // first and 2 now, `earlier` gains an entry with posI 1.
    if (used) answered.earlier = [...earlier, { posI, at }];
    if (vanish) rewrite(answered, { e_va: true });

    const isOver = await this.feedRuns.isOver(scene);
    const begun = isOver ? undefined : this.story.echoes.find(({ i, takesBack }) => i === scene.info.i && takesBack);
    const variables = [
      ...this.variables.unsaid(scene, begun?.takesBack ?? []),
      ...this.variables.chosenWith(scene, option, isOver),
    ];
    // These variables are written only in the change below, so the plan has to be made with the
    // values they will have.
    const ahead = await this.varias.foresee(variables);
    if (await this.plans.endsBehind(scene, answered, ahead)) answered.ended = true;
    // A new scene object: until the change runs, the stored scene still shows the decision
    // unanswered.
    const next = { ...scene, messages: scene.messages.map(message => movedOn(message, decision, answered)) };
    // What follows is queued in the same step: the story goes on even if the app ends now.
    // Lines behind an earlier answer to the same question come whatever is said now.
    const waiting = this.story.queue
      .of(scene.info.i)
      .map(line => (line.from === decision.i ? { ...line, from: undefined } : line));
    const plan = await this.plans.lookAhead(next, waiting, undefined, ahead);
    const note = await this.lists.note(scene, [answered], true);
    const effects = await this.effects.of(scene, option);

    await this.story.change(variables, () => {
      scene.messages = next.messages;
      // Taken back once only: without this the next answer would unsay the same variables again.
      delete begun?.takesBack;
      this.plans.enqueue(scene, plan);
      // Names the records to write; the registry of echoes is among them only if its entry was
      // altered above.
      return [sceneKey(scene.info.i), ...(begun ? [ECHOES] : []), ...note.change(), ...effects.change()];
    });

    this.variables.noteForSimulation(variables);
    this.playSong(scene, option);
    note.announce();
    effects.announce();
    this.telemetry.logEvent('message_sent', { messageId: decision.i });
    // The caller may alter its copy without touching the line in the scene.
    return structuredClone(answered);
  }

  private playSong({ source }: Scene, { song, songCh, snipId }: DecisionOption): void {
    if (!song || !snipId) return;
    // A song on a music channel loops and persists; on any other it does neither, and no choice is
    // stored.
    const isChoice = isMusicChannel(songCh);
    // The channels belong to all stories.
    if (isChoice && source === 'official') void this.hifi.ambient_setChoice(snipId, songCh);
    void this.hifi.ambient_switch(snipId, { loop: isChoice, persist: isChoice });
  }

  private async report(scene: Scene | null): Promise<void> {
    const now = new Date();
    const weekday = now.getDay();
    const day = await this.varias.getVariable('usr_day');
    this.telemetry.logEvent(`activity_sendMessage_${weekday}`, {
      day,
      weekday,
      hour: now.getHours(),
      ep: scene?.info.stb,
    });
  }
}

/** Answered once, a decision is closed until the story has come back to it. */
function isOpen({ used, offered }: Message, scene: Scene): boolean {
  // A used decision opens again only when the message named by `offered` is in the scene and sent.
  return !used || scene.messages.some(({ i, sent }) => i === offered && sent);
}

function movedOn(message: Message, decision: Message, answered: Message): Message {
  // Compared by identity, so `decision` must be the very object from the scene's messages, not a
  // copy.
  if (message === decision) return answered;
  return message.i === decision.offered ? { ...message, passed: true } : message;
}
