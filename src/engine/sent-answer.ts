/**
 * The answer that the player has just given. It is noted in the instant of the tap: if the app ends before the engine has
 * kept the answer, the engine gets it at the next start.
 */
import { inject, Injectable } from '@angular/core';
import { Answers } from './answers';
import { parse } from './records';
import { Story } from './story';
import { DecisionOption, Message } from './story-format';

export interface Answer {
  sceneId: string;
  /** Of the scene: started anew, it does not know the answer. */
  startedAt?: number;
  decisionId: string;
  /** The number of the decision's last answer, if the story has come back to it. */
  lastNr?: number;
  option: DecisionOption;
  position: number;
}

const KEY = 'chat_sent_answer';
/** A window that closes may take a write along that seemed to have gone well. */
const WRITTEN_AFTER_MS = 2_000;

@Injectable({ providedIn: 'root' })
export class SentAnswer {
  private readonly story = inject(Story);
  private readonly answers = inject(Answers);
  private last: string | null = stored();

  note(answer: Answer): void {
    this.store(JSON.stringify(answer));
  }

  /** Answers what the decision has become, or nothing when it was answered before. */
  async keep({ sceneId, startedAt, decisionId, lastNr, option, position }: Answer): Promise<Message | undefined> {
    const noted = this.last;
    setTimeout(() => this.last === noted && this.store(null), WRITTEN_AFTER_MS);
    const scene = await this.story.scene(sceneId);
    if (scene?.info.startedAt !== startedAt) return undefined;
    // Once kept, it must not answer the same question again, should the story have come back to it.
    if (scene?.messages.find(({ i }) => i === decisionId)?.nr !== lastNr) return undefined;
    return this.answers.send(sceneId, decisionId, option, position, !!option.e_va);
  }

  /** At the start, and before a chat is looked at again. */
  async catchUp(): Promise<void> {
    const answer = parse(this.last) as Answer | null;
    if (answer) await this.keep(answer);
  }

  private store(answer: string | null): void {
    this.last = answer;
    try {
      if (answer) localStorage.setItem(KEY, answer);
      else localStorage.removeItem(KEY);
    } catch {
      // Where the browser refuses to store, the game lasts until the window closes.
    }
  }
}

function stored(): string | null {
  try {
    return localStorage.getItem(KEY);
  } catch {
    return null;
  }
}
