/** Keeps what lists of chats show: the last line of each scene, and when it came. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../platform/events';
import { FeedLastEntry, lastLineKey, lastLineOf } from './last-lines';
import { ECHOES, isOfStoryboard, REGISTRY_WRITE_AFTER_MS, Story, storyboardKey, STORYBOARDS } from './story';
import { ECHO, Message, Scene, Storyboard } from './story-format';

interface Note {
  /** Part of a change, behind that of the lines: answers what it changed. */
  change(): string[];
  announce(): void;
}

@Injectable({ providedIn: 'root' })
export class ChatLists {
  private readonly story = inject(Story);
  private readonly events = inject(EventsService);

  /** For lines that come into the scene together. */
  async note(scene: Scene, messages: readonly Message[], byPlayer: boolean): Promise<Note> {
    const { i } = scene.info;
    const storyboard = await this.story.storyboardOf(scene.info);
    let entry: FeedLastEntry | null = null;
    return {
      change: () => {
        const now = Date.now();
        entry = messages.map(message => lastLineOf(message, byPlayer, now)).findLast(line => line) ?? null;
        return [...this.touch(scene, storyboard, now), ...(entry ? [this.remember(i, entry)] : [])];
      },
      announce: () => {
        if (entry) this.events.publish('feedLastMessageChanged', { sceneId: i, entry });
        if (isOfStoryboard(scene.info)) this.events.publish('updateStoryboardsOverview');
      },
    };
  }

  /** Part of a change; null for a scene in which nothing has been said. */
  remember(sceneId: string, line: FeedLastEntry | null): string {
    const key = lastLineKey(sceneId);
    if (line) this.story.records.put(key, line);
    else this.story.records.drop(key);
    return key;
  }

  private touch({ info }: Scene, storyboard: Storyboard | null, now: number): string[] {
    const [registry, id] = info.stb === ECHO ? [ECHOES, info.i] : [STORYBOARDS, info.stb];
    const listed = this.story.records.get<{ i: string; touched: number }[]>(registry)?.find(({ i }) => i === id);
    if (listed) {
      listed.touched = now;
      // The registries are long and this mark only orders them: it is written when the chat is quiet.
      this.story.records.writeLater(registry, REGISTRY_WRITE_AFTER_MS);
    }
    if (!storyboard) return [];
    storyboard.touched = now;
    const { scenes = [] } = storyboard;
    // The others may have been read with a clock that was ahead.
    const others = scenes.filter(({ i }) => i !== info.i).map(({ touched = 0 }) => touched);
    const latest = Math.max(0, ...others);
    for (const scene of scenes) if (scene.i === info.i) scene.touched = latest > now ? latest + 1 : now;
    return [storyboardKey(info.stb)];
  }
}
