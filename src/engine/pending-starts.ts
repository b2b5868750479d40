/** Starts what stories ask for, and takes up again what the end of the app or a missing connection has held up. */
import { effect, ErrorHandler, inject, Injectable, signal, untracked } from '@angular/core';
import { KeyValueStore } from '../platform/key-value-store';
import { onDemand } from '../platform/later';
import { SignalService } from '../shell/signal';
import { Echoes } from './echoes';
import { EndedScenes } from './ended-scenes';
import { PENDING } from '../shell/variables/pending';
import { Sharing } from '../kit/sharing';
import { SentAnswer } from './sent-answer';
import { SceneStarts } from './starting';
import { VariableActions } from './variable-actions';

/** By kind. */
type Starts = Record<string, (id: string) => Promise<unknown>>;

@Injectable({ providedIn: 'root' })
export class PendingStarts {
  private readonly store = inject(KeyValueStore);
  private readonly signal = inject(SignalService);
  private readonly echoes = inject(Echoes);
  private readonly scenes = inject(SceneStarts);
  private readonly sent = inject(SentAnswer);
  private readonly ended = inject(EndedScenes);
  private readonly actions = inject(VariableActions);
  private readonly errors = inject(ErrorHandler);
  private readonly storyboards = onDemand(() => import('./storyboards').then(m => m.Storyboards));
  private readonly languageSwitch = onDemand(() => import('./language-switch').then(m => m.LanguageSwitch));
  private readonly starting = new Sharing();
  private readonly isTakingUp = signal(false);

  constructor() {
    const fetched: Starts = {
      [PENDING.tutoring]: id => this.echoes.startTutoring(id),
      [PENDING.echo]: id => this.echoes.downloadAndStart(id),
      [PENDING.language]: async () => (await this.languageSwitch()).goOn(),
      [PENDING.episode]: async id => (await this.storyboards()).start(id, false),
    };
    effect(() => {
      if (this.isTakingUp() && this.signal.connected) untracked(() => void this.takeUpAll(fetched));
    });
  }

  /** From now on nothing is left pending that could be done. */
  takeUp(): void {
    this.isTakingUp.set(true);
    void this.takeUpAll({
      [PENDING.scene]: id => this.scenes.startPending(id),
      [PENDING.question]: key => this.actions.askAgain(key),
    });
    void this.endScenes().catch(error => this.errors.handleError(error));
  }

  startEcho(echoId: string): Promise<unknown> {
    return this.starting.run(PENDING.echo + echoId, () => this.echoes.downloadAndStart(echoId));
  }

  async startEpisode(episodeId: string): Promise<unknown> {
    // The story asks for it, not the player. It starts with the connection.
    if (!this.signal.connected) return;
    return this.starting.run(PENDING.episode + episodeId, async () =>
      (await this.storyboards()).start(episodeId, false),
    );
  }

  /** A simulated story starts nothing. */
  async forget(kind: keyof typeof PENDING, id: string): Promise<void> {
    await this.store.remove(PENDING[kind] + id);
  }

  /** The player's last answer may have ended one. */
  private async endScenes(): Promise<void> {
    await this.sent.catchUp();
    await this.ended.complete();
  }

  private async takeUpAll(starts: Starts): Promise<void> {
    for (const key of await this.store.keys()) {
      const kind = Object.keys(starts).find(prefix => key.startsWith(prefix));
      if (!kind) continue;
      // Somebody may be about to start it, or just have done so.
      const startOnce = async () =>
        (await this.store.get(key)) !== null && (await starts[kind](key.slice(kind.length)));
      await this.starting.run(key, startOnce).catch(error => this.errors.handleError(error));
    }
  }
}
