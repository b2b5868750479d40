/**
 * Phones of different players, side by side on one backend. Each is an app of its own, which can end at any moment and
 * start again from what its store has kept.
 */
import { ApplicationRef, Provider, Type } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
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
import { Player, TestBackend } from '../../../testing/backend';
import testProviders from '../../../testing/providers';
import { CoopService } from '../../coop';
import { EngineService } from '../../engine';
import { isEnd } from '../../looking-ahead';
import { DecisionOption, Scene } from '../../story-format';
import { VariasService } from '../../../shell/variables/varias';

export class PartnerPhone {
  readonly player: Player;
  /** What the app has told the player in passing. */
  readonly toasts: string[] = [];
  private store: PhoneStore;
  private app!: ApplicationRef;

  constructor(backend: TestBackend, variables: Record<string, unknown> = {}) {
    this.player = backend.newPlayer();
    this.store = new PhoneStore(Object.entries(variables).map(([key, value]) => [`var_${key}`, value]));
  }

  static async of(backend: TestBackend, name: string, more: Record<string, unknown> = {}): Promise<PartnerPhone> {
    const phone = new PartnerPhone(backend, { usr_name: name, ...more });
    await phone.player.auth.signInAnonymously();
    return phone.start();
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
    return this.app.injector.get(service);
  }

  /** The app ends, if it runs, and starts again. */
  async start(): Promise<this> {
    this.app?.destroy();
    // What the old app still wants to write comes too late.
    this.store = new PhoneStore(this.store.end());
    const { documents, auth, files, functions } = this.player;
    const createToast = async ({ header, message }: { header?: string; message?: unknown }) => {
      this.toasts.push(`${header}: ${message}`);
      return { present: async () => {} };
    };
    const providers: Provider[] = [
      { provide: KeyValueStore, useValue: this.store },
      { provide: Documents, useValue: documents },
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
    return this;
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
      const options = await engine.VAR_checkPossibles(next.p as DecisionOption[], scene.info.stb);
      const option = options.find(({ t }) => t === answer);
      if (!option) throw new Error(`"${answer}" is not offered`);
      await engine.MSG_send(sceneId, next.i, option, option.posI!);
    }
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

  override async write(changes: Changes): Promise<void> {
    this.isOff ||= this.writes >= this.lastWrite;
    if (this.isOff) return;
    this.writes++;
    await super.write(changes);
  }

  end(): Map<string, unknown> {
    this.isOff = true;
    return this.values;
  }
}
