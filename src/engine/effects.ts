/** What a line does to the story for good: it rewrites or hides earlier lines, and hides scenes from the overview. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../platform/events';
import { rewrite, rewriteText } from './played-messages';
import { Story, storyboardKey } from './story';
import { Effects, Scene, Storyboard } from './story-format';

export interface LastingEffects {
  /** Part of a change, behind that of the line: answers what it changed besides the scene. */
  change(): string[];
  announce(): void;
}

@Injectable({ providedIn: 'root' })
export class StoryEffects {
  private readonly story = inject(Story);
  private readonly events = inject(EventsService);

  /** Of a line that comes into the scene, or of the option that the player chose in it. */
  async of(scene: Scene, line: Effects): Promise<LastingEffects> {
    const storyboard = await this.storyboardOf(scene, line);
    return {
      change: () => {
        if (!line.eff) return [];
        for (const message of scene.messages) {
          if (line.e_mm && line.e_mm_t && message.i === line.e_mm_i) rewriteText(message, line.e_mm_t);
          if (line.e_hm && message.i === line.e_hm_i) rewrite(message, { e_va: true });
        }
        for (const listed of storyboard?.scenes ?? []) if (listed.i === line.e_hs_i) listed.hidden = true;
        return storyboard ? [storyboardKey(storyboard.info.i)] : [];
      },
      announce: () => {
        if (storyboard) this.events.publish('updateStoryboardsOverview');
      },
    };
  }

  /** What players write hides nothing in the stories of others. */
  private async storyboardOf({ info, source }: Scene, line: Effects): Promise<Storyboard | null> {
    if (!line.eff || !line.e_hs || !line.e_hs_stb) return null;
    return source === 'official' || info.stb === line.e_hs_stb ? this.story.storyboard(line.e_hs_stb) : null;
  }
}
