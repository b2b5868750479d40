/** Texts that found no place in their scene. They wait here until their author has it open, and come back into the field. */
import { Injectable, signal, untracked } from '@angular/core';

export interface Returned {
  sceneId: string;
  text: string;
}

@Injectable({ providedIn: 'root' })
export class ReturnedTexts {
  private readonly waiting = signal<readonly Returned[]>([]);

  leave(returned: Returned): void {
    this.waiting.update(waiting => [...waiting, returned]);
  }

  /** Each can be taken once. Whoever asks in an effect hears of later ones, too. */
  take(sceneId: string): string[] {
    const texts = this.waiting().filter(one => one.sceneId === sceneId);
    if (texts.length) untracked(() => this.waiting.update(waiting => waiting.filter(one => !texts.includes(one))));
    return texts.map(({ text }) => text);
  }
}
