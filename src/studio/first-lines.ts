/** The dialogue with which a new scene begins. It waits here until the editor has opened that scene. */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class FirstLines {
  private readonly waiting = new Map<string, string>();

  leave(sceneId: string, dialogue: string): void {
    this.waiting.set(sceneId, dialogue);
  }

  /** Each can be taken once. */
  take(sceneId: string): string | undefined {
    const dialogue = this.waiting.get(sceneId);
    this.waiting.delete(sceneId);
    return dialogue;
  }
}
