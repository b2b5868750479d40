/**
 * What the chat shows. All areas of the chat share it. What follows from the engine's records and the clock is worked out
 * here and kept nowhere.
 */
import { computed, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import { genderedText, genderOf, nameOf, withPlayerName } from '../engine/message-texts';
import { CoopService } from '../engine/coop';
import type { CoopRun } from '../engine/coop/run';
import { EngineService } from '../engine/engine';
import { DecisionOption, ECHO, GenderedText, Message, Scene } from '../engine/story-format';
import { VariasService } from '../shell/variables/varias';
import { InstanceService } from '../shell/instance';
import { Ahead, ChatState, countdown, dueDecision, NOTHING_AHEAD, outlookOf } from './ahead';
import { Line, LineMarks, MarksById, saidLines, toLines } from './lines';

/** A scene whose lines stand above the one that is played. */
export interface EarlierScene {
  scene: Scene;
  /** How many of its last lines. */
  last: number;
}

/** Stands for the partner's picture in a contact. */
export const PARTNER_PICTURE = '[partnerpic]';

@Injectable()
export class Conversation {
  private readonly engine = inject(EngineService);
  private readonly coop = inject(CoopService);
  private readonly vars = inject(VariasService).vars;
  private readonly instance = inject(InstanceService);

  /** The engine's own record, which it changes in place. */
  readonly scene = signal<Scene | null>(null);
  /** Changes with every set-up: whoever waited for something looks whether it still concerns this one. */
  run = {};
  /** The chat is on the screen. */
  readonly isActive = signal(false);
  /** The scene is set up, and its lines are shown. */
  readonly loaded = signal(false);
  /** Goes on once a second, and with everything that happens. */
  readonly now = signal(Date.now());

  readonly ahead = signal<Ahead>(NOTHING_AHEAD);
  /** The story goes on with what the partner answers. */
  readonly coopWaiting = signal(false);
  /** The decision on offer, with the options that the player has. */
  readonly decision = signal<Message | null>(null);
  /** The same as it stands in the list, once it does. */
  private readonly listedDecision = computed(() => {
    const decision = this.decision();
    if (!decision?.choice) return null;
    const options = decision.p as DecisionOption[];
    return { ...decision, p: options.map(option => (option.usn ? this.named(option) : option)) };
  });
  readonly earlierScenes = signal<readonly EarlierScene[]>([]);
  readonly staleHistory = signal<readonly Message[]>([]);
  /** So many of the earliest lines are not in the list. */
  readonly unlisted = signal(0);
  private readonly marks = signal<MarksById>(new Map());

  /** The feed whose beat this is. */
  readonly feedId = signal<string | null>(null);
  readonly info = computed(() => this.scene()?.info);
  readonly sceneId = computed(() => this.info()?.i ?? '');
  readonly chatname = computed(() => this.info()?.sc?.n ?? '');
  readonly isEpisode = computed(() => !!this.info() && this.info()!.stb !== ECHO);
  /** A chat with the town's help. */
  readonly isZerur = computed(() => this.sceneId().includes('hlp_') || !!this.info()?.purr);
  readonly isCompleted = computed(() => {
    const scene = this.follow(this.scene());
    return !!scene?.completed && !scene.running;
  });

  readonly gender = computed(() => genderOf(this.vars['usr_gender']));

  /** Every line of this scene that has been shown. */
  readonly completeChat = computed(() => this.shown(this.scene()));
  /** With the scenes before it, and the decision on offer. */
  private readonly everything = computed(() => {
    const decision = this.listedDecision();
    const above = this.earlierScenes().flatMap(({ scene, last }) => this.shown(scene).slice(-last));
    const said = [...this.staleHistory(), ...above, ...this.completeChat()];
    return decision ? [...said.filter(({ i }) => i !== decision.i), decision] : said;
  });
  readonly displayChat = linkedSignal<{ messages: readonly Message[]; marks: MarksById }, readonly Line[]>({
    source: () => ({ messages: this.everything().slice(this.unlisted()), marks: this.marks() }),
    computation: ({ messages, marks }, previous) => toLines(messages, marks, previous?.value ?? []),
  });
  readonly lineCount = computed(() => this.everything().length);

  private readonly outlook = computed(() => outlookOf(this.ahead(), this.now()));
  readonly hasDecision = computed(() => !!dueDecision(this.ahead(), this.now()));
  readonly state = computed<ChatState>(() => {
    const coming = this.outlook().state;
    if (coming) return coming;
    if (this.hasDecision()) return 'decision';
    if (this.isCompleted()) return 'completed';
    return this.coopWaiting() ? 'partner' : 'none';
  });
  readonly typing_contactName = computed(() => this.outlook().typing_contactName);
  readonly typingIsTextMessage = computed(() => this.outlook().typingIsTextMessage);
  readonly showNextMessageIn = computed(() => this.outlook().waitMs !== null);
  private readonly untilNextMessage = computed(() => countdown(this.outlook().waitMs ?? 0));
  readonly nextMessageInMinutes = computed(() => this.untilNextMessage()[0]);
  readonly nextMessageInSeconds = computed(() => this.untilNextMessage()[1]);

  /** Another scene takes the place of the one that was played, or none. */
  begin(scene: Scene | null): object {
    this.run = {};
    this.scene.set(scene);
    this.ahead.set(NOTHING_AHEAD);
    this.decision.set(null);
    this.coopWaiting.set(false);
    if (scene?.info.feed) this.feedId.set(scene.info.feed);
    return this.run;
  }

  /** What is ahead in this scene, also once another one has taken its place. */
  followAhead(): () => Ahead {
    const { run } = this;
    let last = this.ahead();
    return () => (this.run === run ? (last = this.ahead()) : last);
  }

  /** The last line on the screen. */
  get lastLine(): Message | undefined {
    return untracked(() => this.everything().at(-1));
  }

  /** Adds to what the screen knows of a line; the line is drawn anew. */
  mark(id: string, marks: LineMarks): void {
    this.marks.update(all => new Map(all).set(id, { ...all.get(id), ...marks }));
  }

  unmark(id: string): void {
    this.marks.update(all => new Map([...all].filter(([marked]) => marked !== id)));
  }

  /** Of a story for two. Who reads it follows its changes. */
  get coopRun(): CoopRun | null {
    return this.coop.runOf(this.info()?.stb ?? '');
  }

  get partnerPicture(): string | null {
    return this.coopRun && this.coop.partnerAvatar(this.coopRun);
  }

  /** As this player reads it. */
  textOf(text: GenderedText & { usn?: boolean }): string {
    const written = genderedText(text, this.gender());
    return text.usn ? withPlayerName(written, this.vars['usr_name']) : written;
  }

  /** Until the player has a name, its place stays open. */
  named(option: DecisionOption): DecisionOption {
    if (!nameOf(this.vars['usr_name'])) return option;
    const named = { ...option };
    for (const key of ['t', 't_f', 't_m', 't_t'] as const) {
      if (named[key]) named[key] = withPlayerName(named[key], this.vars['usr_name']);
    }
    return named;
  }

  /** Without a feed of beats the list is kept short, and the player asks for more. */
  get isShort(): boolean {
    return !this.instance.feed;
  }

  private shown(scene: Scene | null): Message[] {
    const { lines } = this.ahead();
    return saidLines(this.follow(scene)?.messages ?? []).filter(({ i }) => !lines.has(i));
  }

  /** The record itself says nothing when the engine changes it. */
  private follow(scene: Scene | null): Scene | null {
    if (scene) this.engine.SCN_revision(scene.info.i);
    return scene;
  }
}
