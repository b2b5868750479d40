/** Asks the engine what comes next in the scene. */
import { inject, Injectable } from '@angular/core';
import { EngineService } from '../engine/engine';
import { isMessage } from '../engine/looking-ahead';
import { aheadOf } from './ahead';
import { Conversation } from './conversation';
import { Questions } from './questions';

@Injectable()
export class Planning {
  private readonly engine = inject(EngineService);
  private readonly conversation = inject(Conversation);
  private readonly questions = inject(Questions);

  async continueEcho(): Promise<void> {
    const { run } = this.conversation;
    const scene = this.conversation.scene();
    if (!scene) return;
    const plan = await this.engine.SCN_continue(scene);
    // The engine takes its time; a plan for a `run` that is no longer open is thrown away.
    if (this.conversation.run !== run) return;
    this.conversation.ahead.update(({ lines }) => {
      // Lines the engine has already sent but the screen has not shown are kept, in the order of
      // the scene: if 1, 2 and 3 are sent and 3 and 2 still wait, this gives 2, 3.
      const inTurn = scene.messages.filter(({ i, sent }) => sent && lines.has(i)).map(({ i }) => lines.get(i)!);
      return aheadOf(plan, inTurn);
    });
    this.conversation.now.set(Date.now());
    this.questions.askForGenderOf([...this.conversation.completeChat(), ...plan.filter(isMessage)]);
  }
}
