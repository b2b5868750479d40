/**
 * Phones of different players, side by side on one backend. Each is an app of its own, which can end at any moment and
 * start again from what its store has kept.
 */
import { ApplicationRef, Provider, Type } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { onTestFinished } from 'vitest';
import { MolertsService } from '../../../alerts/molerts';
import { NotificationsService } from '../../../alerts/notifications';
import { HifiService } from '../../../sound/hifi';
import { Auth } from '../../../platform/auth';
import { Documents } from '../../../platform/documents';
import { Files } from '../../../platform/files';
import { Functions } from '../../../platform/functions';
import { Changes, KeyValueStore, MemoryStore } from '../../../platform/key-value-store';
import { Overlays } from '../../../platform/overlays';
import { NavigationService } from '../../../shell/navigation';
import { TelemetryService } from '../../../shell/telemetry';
import { UtilService } from '../../../shell/util';
import { Player, TestBackend } from '../../../testing/backend';
import testProviders from '../../../testing/providers';
import { SlowLine } from '../../../testing/slow-line';
import { CoopService } from '../../coop';
import { EngineService } from '../../engine';
import { isEnd, PlannedMessage } from '../../looking-ahead';
import { DecisionOption, Scene } from '../../story-format';
import { VariasService } from '../../../shell/variables/varias';

export class PartnerPhone {
  readonly player: Player;
  private readonly backend: TestBackend;
  /** Between this phone and the documents. */
  readonly line: SlowLine;
  /** What the app has told the player in passing. */
  readonly toasts: string[] = [];
  private store: PhoneStore;
  private app?: ApplicationRef;

  private constructor(backend: TestBackend, player: Player, variables: Record<string, unknown> = {}) {
    this.backend = backend;
    this.player = player;
    this.line = new SlowLine(player.documents, 0);
    this.store = new PhoneStore(Object.entries(variables).map(([key, value]) => [`var_${key}`, value]));
    onTestFinished(async () => {
      this.end();
      // What is under way arrives.
      await backend.quiet();
    });
  }

  static async of(backend: TestBackend, name: string, more: Record<string, unknown> = {}): Promise<PartnerPhone> {
    const phone = new PartnerPhone(backend, backend.newPlayer(), { usr_name: name, ...more });
    await phone.player.auth.signInAnonymously();
    return phone.start();
  }

  /** The same player takes a new phone, and puts this one away. */
  another(): Promise<PartnerPhone> {
    this.end();
    return new PartnerPhone(this.backend, this.player).start();
  }

  get coop(): CoopService {
    return this.get(CoopService);
  }

  get engine(): EngineService {
    return this.get(EngineService);
  }

  get varias(): VariasService {
    return this.get(VariasService);
  }

  get<T>(service: Type<T>): T {
    return this.app!.injector.get(service);
  }

  /** The app ends, if it runs, and starts again. */
  async start(): Promise<this> {
    this.end();
    // What the old app still wants to write comes too late.
    if (this.store.isOff) this.line.restore();
    this.store = new PhoneStore(this.store.end());
    this.store.wentOff = () => this.line.cut();
    const { auth, files, functions } = this.player;
    const createToast = async ({ header, message }: { header?: string; message?: unknown }) => {
      this.toasts.push(`${header}: ${message}`);
      return { present: async () => {} };
    };
    const providers: Provider[] = [
      { provide: KeyValueStore, useValue: this.store },
      { provide: Documents, useValue: this.line },
      { provide: Auth, useValue: auth },
      { provide: Files, useValue: files },
      { provide: Functions, useValue: functions },
      { provide: Overlays, useValue: { createToast } },
      ...[MolertsService, NotificationsService, HifiService, NavigationService, TelemetryService].map(provide => ({
        provide,
        useFactory: silent,
      })),
    ];
    this.app = await createApplication({ providers: [...testProviders, ...providers] });
    this.get(CoopService);
    this.get(EngineService);
    this.get(UtilService).sleep = async () => {};
    return this;
  }

  private end(): void {
    this.app?.destroy();
    this.app = undefined;
  }

  /** The app ends as soon as it has written this often more: whatever is in memory then is lost. */
  endAppAfter(writes: number): void {
    this.store.lastWrite = this.store.writes + writes;
  }

  get isOff(): boolean {
    return this.store.isOff;
  }

  /** Reads on without waiting for anybody, and gives these answers. Answers what was said. */
  async read(sceneId: string, ...answers: string[]): Promise<string[]> {
    const { engine } = this;
    const scene = (await engine.getCachedScene(sceneId))!;
    for (;;) {
      const plan = await engine.SCN_continue(scene);
      const next = plan.toSorted((one, other) => one.at - other.at).find(entry => isEnd(entry) || !entry.sent);
      if (!next || this.isOff) return saidIn(scene);
      if (isEnd(next)) {
        await engine.SCN_complete(sceneId);
        return saidIn(scene);
      }
      if (!next.d) {
        await engine.MSG_receive(sceneId, next.i, Date.now(), true);
        continue;
      }
      const answer = answers.shift();
      if (!answer) return saidIn(scene);
      const options = await this.optionsOf(next, scene);
      const option = options.find(({ t }) => t === answer);
      if (!option) throw new Error(`"${answer}" is not offered`);
      await engine.MSG_send(sceneId, next.i, option, option.posI!);
    }
  }

  /** Reads on to the next question, and answers what can be said to it. */
  async offers(sceneId: string): Promise<string[]> {
    await this.read(sceneId);
    const scene = (await this.engine.getCachedScene(sceneId))!;
    const question = (await this.engine.SCN_continue(scene)).find(entry => !isEnd(entry) && entry.d);
    return question ? (await this.optionsOf(question as PlannedMessage, scene)).map(({ t }) => t!) : [];
  }

  private optionsOf({ p }: PlannedMessage, { info }: Scene): Promise<DecisionOption[]> {
    return this.engine.VAR_checkPossibles(p as DecisionOption[], info.stb);
  }
}

function saidIn({ messages }: Scene): string[] {
  return messages
    .filter(({ sent }) => sent)
    .sort((one, other) => one.nr! - other.nr!)
    .map(({ t }) => t!);
}

/** Whatever it is asked, it does nothing. */
function silent(): object {
  const nothing = async () => {};
  return new Proxy(
    {},
    { get: (_, name) => (typeof name === 'string' && name !== 'ngOnDestroy' ? nothing : undefined) },
  );
}

class PhoneStore extends MemoryStore {
  writes = 0;
  lastWrite = Infinity;
  /** A write has been lost. */
  isOff = false;
  /** An app that has ended says nothing more either. */
  wentOff = () => {};

  override async write(changes: Changes): Promise<void> {
    this.isOff ||= this.writes >= this.lastWrite;
    if (this.isOff) return this.wentOff();
    this.writes++;
    await super.write(changes);
  }

  end(): Map<string, unknown> {
    this.wentOff = () => {};
    this.isOff = true;
    return this.values;
  }
}
