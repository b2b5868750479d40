/** Texts that found no place in their scene. They wait here until their author has it open. */
import { Injectable, signal, untracked } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class ReturnedTexts {
  private readonly waiting = signal<readonly { sceneId: string; text: string }[]>([]);

  leave(sceneId: string, text: string): void {
    this.waiting.update(waiting => [...waiting, { sceneId, text }]);
  }

  /** Each can be taken once. Whoever asks in an effect hears of later ones, too. */
  take(sceneId: string): string[] {
    const texts = this.waiting().filter(one => one.sceneId === sceneId);
    if (texts.length) untracked(() => this.waiting.update(waiting => waiting.filter(one => !texts.includes(one))));
    return texts.map(({ text }) => text);
  }
}
