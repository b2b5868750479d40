/** Keeps what a line's effects change for good. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../shell/events';
import { rewrite, rewriteText } from './played-messages';
import { sceneKey, Story, storyboardKey } from './story';
import { Message } from './story-format';

@Injectable({ providedIn: 'root' })
export class Effects {
  private readonly story = inject(Story);
  private readonly events = inject(EventsService);

  modifyMessage(sceneId: string, messageId: string, text: string): Promise<void> {
    return this.changeMessage(sceneId, messageId, message => rewriteText(message, text));
  }

  hideMessage(sceneId: string, messageId: string): Promise<void> {
    return this.changeMessage(sceneId, messageId, message => rewrite(message, { e_va: true }));
  }

  /** Takes a scene out of the overview of its storyboard. */
  hideScene(storyboardId: string, sceneId: string): Promise<void> {
    return this.story.inTurn(async () => {
      const storyboard = await this.story.storyboard(storyboardId);
      const hidden = storyboard?.scenes?.filter(({ i }) => i === sceneId) ?? [];
      if (!hidden.length) return;
      await this.story.change([], () => {
        for (const scene of hidden) scene.hidden = true;
        return [storyboardKey(storyboardId)];
      });
      this.events.publish('updateStoryboardsOverview');
    });
  }

  private changeMessage(sceneId: string, messageId: string, change: (message: Message) => void): Promise<void> {
    return this.story.inTurn(async () => {
      const scene = await this.story.scene(sceneId);
      if (!scene) return;
      await this.story.change([], () => {
        scene.messages.filter(({ i }) => i === messageId).forEach(change);
        return [sceneKey(sceneId)];
      });
    });
  }
}
