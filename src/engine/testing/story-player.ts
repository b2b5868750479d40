/**
 * Plays stories without a screen: the real services on a clock of its own, and a reader who watches the chat, answers,
 * puts the phone away and takes it up again.
 *
 *   const player = new StoryPlayer({ scenes: [aScene(says('Hi'), asks({ Hello: 'end' }))] });
 *   const { said, variables } = await player.play('tale', ['Hello']);
 */
import { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { vi } from 'vitest';
import { MolertsService } from '../../alerts/molerts';
import { NotificationsService } from '../../alerts/notifications';
import { HifiService } from '../../sound/hifi';
import { LocalizationService } from '../../localization/localization';
import { Changes, KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { NavigationService } from '../../shell/navigation';
import { TelemetryService } from '../../shell/telemetry';
import { EngineService } from '../engine';
import { ContinueResult, isEnd, PlannedMessage } from '../looking-ahead';
import { Story } from '../story';
import { DecisionOption, ECHO, Message, Scene, Storyboard, VarValue } from '../story-format';
import { VariasService } from '../../shell/variables/varias';

export interface Said {
  /** Seconds since the phone was taken up first. */
  at: number;
  by: string;
  text: string;
}

export interface Played {
  said: Said[];
  variables: Record<string, VarValue>;
}

/** The text of an option, or its place among those that are offered. */
export type Choice = string | number;
export type Chooser = (options: readonly DecisionOption[]) => Choice;

export interface Shelf {
  scenes: readonly Scene[];
  storyboards?: readonly Storyboard[];
  variables?: Record<string, VarValue>;
  /** Such as a backend. */
  providers?: readonly Provider[];
}

interface AlertButton {
  text: string;
  handler?: (entered?: unknown) => unknown;
}

interface Alert {
  buttons: (AlertButton | string)[];
}

const BEGIN = Date.UTC(2030, 0, 1, 12);
const SETTLES_MS = 1_000;

export class StoryPlayer {
  /** What the engine asked of alerts, notifications, sound, navigation and telemetry: "hifi.sound_play", … */
  readonly calls: [name: string, ...args: unknown[]][] = [];
  readonly said: Said[] = [];
  /** The button that is pressed in each alert, and what was entered or chosen before. */
  alertButton = 'OK';
  alertEntry: unknown;

  private store: PhoneStore;
  private readonly providers: readonly Provider[];
  private answers = 0;

  constructor({ scenes, storyboards = [], variables = {}, providers = [] }: Shelf) {
    vi.useFakeTimers({ now: BEGIN });
    this.providers = providers;
    this.store = new PhoneStore([
      ...scenes.map(scene => [`scn_${scene.info.i}`, JSON.stringify({ source: 'official', ...scene })] as const),
      ...storyboards.map(storyboard => [`stb_${storyboard.info.i}`, JSON.stringify(storyboard)] as const),
      ...Object.entries(variables).map(([key, value]) => [`var_${key}`, String(value)] as const),
    ]);
    this.startApp();
  }

  get engine(): EngineService {
    return TestBed.inject(EngineService);
  }

  get varias(): VariasService {
    return TestBed.inject(VariasService);
  }

  /** The lines of a scene that are on their way. */
  waiting(sceneId: string): readonly { i: string }[] {
    return TestBed.inject(Story).queue.of(sceneId);
  }

  /** What would be left if the app ended now. */
  get stored(): Map<string, unknown> {
    return this.store.values;
  }

  /** How often the app has written to the store. */
  get writes(): number {
    return this.store.writes;
  }

  /** How much text that was. */
  get bytes(): number {
    return this.store.bytes;
  }

  /** Starts a scene and reads on to the end, or to a decision for which there is no choice. */
  async play(sceneId: string, choices: readonly Choice[] = []): Promise<Played> {
    this.answers = 0;
    for (let next: string | null = sceneId; next;) {
      await this.engine.startScene(next);
      const following = await this.read(next, choices);
      // Whoever finds the phone off takes it up again where it was.
      if (this.store.isOff) await this.takeUpAgain();
      else next = following;
    }
    return this.played();
  }

  /** Starts a scene and leaves the phone alone for this long. */
  async playUnread(sceneId: string, ms: number): Promise<Played> {
    do {
      if (this.store.isOff) await this.takeUpAgain();
      await this.engine.startScene(sceneId);
      await this.wait(ms);
    } while (this.store.isOff);
    return this.played();
  }

  /** Puts the phone away for this long, and takes it up again if it went off. */
  async leaveAlone(ms: number): Promise<void> {
    await this.wait(ms);
    if (!this.store.isOff) return;
    await this.takeUpAgain();
    await this.wait(ms);
  }

  /** Opens a scene's chat and reads what comes, up to a decision for which there is no choice. Answers the next scene. */
  async read(sceneId: string, choices: readonly Choice[] | Chooser = []): Promise<string | null> {
    const scene = (await this.engine.getCachedScene(sceneId))!;
    let plan = await this.engine.SCN_continue(scene);
    while (plan.length && !this.store.isOff) {
      const entry = takeNext(plan);
      await this.wait(entry.at - Date.now());
      if (isEnd(entry)) return this.complete(scene);
      if (entry.d) {
        const choice = typeof choices === 'function' ? choices : choices[this.answers];
        if (choice === undefined) return null;
        await this.answer(scene, entry, choice);
        plan = await this.engine.SCN_continue(scene);
      } else if (!entry.sent) {
        await this.engine.MSG_receive(sceneId, entry.i, Date.now(), true);
        // As the chat does where nothing new is ahead.
        if (plan.every(next => !isEnd(next) && next.sent)) plan = await this.engine.SCN_continue(scene);
      }
    }
    return null;
  }

  /** Time passes; what nobody reads arrives in the background. */
  async wait(ms: number): Promise<void> {
    const until = Date.now() + ms;
    await vi.advanceTimersByTimeAsync(Math.min(Math.max(0, ms), SETTLES_MS));
    if (Date.now() >= until) return;
    // Nothing may depend on timers that fire while the phone sleeps.
    vi.setSystemTime(Math.max(Date.now(), until - SETTLES_MS));
    await vi.advanceTimersByTimeAsync(until - Date.now());
  }

  /** What was said so far, and the variables as they are. */
  async played(): Promise<Played> {
    await this.wait(SETTLES_MS);
    const keys = (await this.store.keys()).filter(key => key.startsWith('var_')).map(key => key.slice('var_'.length));
    const values = await Promise.all(keys.map(async key => [key, await this.varias.getVariable(key)] as const));
    return { said: this.said, variables: Object.fromEntries(values) };
  }

  /** The app ends as soon as it has written this often more: whatever is in memory then is lost. */
  endAppAfter(writes: number): void {
    this.store.lastWrite = this.store.writes + writes;
  }

  /** On this phone, or on another one that holds all this. */
  restartApp(held = this.store.values): void {
    const now = Date.now();
    vi.clearAllTimers();
    vi.setSystemTime(now);
    this.store = new PhoneStore(held);
    this.startApp();
  }

  private async takeUpAgain(): Promise<void> {
    // The code of rare services comes on demand, which takes real time.
    await vi.dynamicImportSettled();
    this.restartApp();
  }

  private async answer({ info }: Scene, decision: PlannedMessage, chosen: Choice | Chooser): Promise<void> {
    const options = await this.engine.VAR_checkPossibles(decision.p as DecisionOption[], info.stb, info.i);
    const choice = typeof chosen === 'function' ? chosen(options) : chosen;
    const option = typeof choice === 'number' ? options[choice] : options.find(({ t }) => t === choice);
    if (!option) throw new Error(`"${choice}" is not offered, but ${options.map(({ t }) => `"${t}"`).join(', ')}`);
    const answered = await this.engine.MSG_send(info.i, decision.i, option, option.posI!);
    if (answered) this.hear(answered);
    if (answered && !this.store.isOff) this.answers++;
  }

  private async complete({ info }: Scene): Promise<string | null> {
    if (info.stb !== ECHO) return (await this.engine.SCN_complete(info.i)).followingScenes[0]?.info.i ?? null;
    await this.engine.ECH_complete(info.i);
    return null;
  }

  /** What the store has not kept was not said. */
  private hear({ at, c, t }: Message): void {
    if (!this.store.isOff) this.said.push({ at: (at! - BEGIN) / 1000, by: c?.n ?? '', text: t ?? '' });
  }

  private recorder(service: string): object {
    const record =
      (name: string) =>
      async (...args: unknown[]) => {
        this.calls.push([`${service}.${name}`, ...args]);
        if (args[0] === 'message_received') this.hear((args[1] as { message: Message }).message);
      };
    return new Proxy(
      {},
      { get: (_, name) => (typeof name === 'string' && name !== 'ngOnDestroy' ? record(name) : undefined) },
    );
  }

  private startApp(): void {
    const alerts = {
      getTop: async () => undefined,
      create: async (alert: Alert) => {
        this.calls.push(['alert', alert]);
        const buttons = alert.buttons.map((button): AlertButton =>
          typeof button === 'string' ? { text: button } : button,
        );
        const pressed = () => buttons.find(({ text }) => text === this.alertButton);
        return {
          present: async () => pressed()?.handler?.(this.alertEntry),
          querySelector: () => null,
          onDidDismiss: () => (pressed() ? Promise.resolve() : new Promise(() => {})),
        };
      },
    };
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [
        { provide: KeyValueStore, useValue: this.store },
        { provide: AlertController, useValue: alerts },
        { provide: MolertsService, useValue: this.recorder('molerts') },
        { provide: NotificationsService, useValue: this.recorder('notifications') },
        { provide: HifiService, useValue: this.recorder('hifi') },
        { provide: NavigationService, useValue: this.recorder('navigation') },
        { provide: TelemetryService, useValue: this.recorder('telemetry') },
        ...this.providers,
      ],
    });
    const language = this.store.values.get('var_stt_lang');
    if (language) void TestBed.inject(LocalizationService).setLanguage(String(language), false);
    TestBed.inject(EngineService).takeUpStarts();
  }
}

class PhoneStore extends MemoryStore {
  writes = 0;
  bytes = 0;
  lastWrite = Infinity;
  /** A write has been lost. */
  isOff = false;

  override async write(changes: Changes): Promise<void> {
    this.isOff ||= this.writes >= this.lastWrite;
    if (this.isOff) return;
    this.writes++;
    for (const value of Object.values(changes)) this.bytes += String(value ?? '').length;
    await super.write(changes);
  }
}

function takeNext(plan: ContinueResult): ContinueResult[number] {
  const next = plan.reduce((earliest, entry) => (entry.at < earliest.at ? entry : earliest));
  plan.splice(plan.indexOf(next), 1);
  return next;
}
