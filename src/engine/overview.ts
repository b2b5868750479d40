/** Shows an episode as the chats that the player has in it, one for each contact. */
import { inject, Injectable } from '@angular/core';
import { Story, StoryboardRegistryEntry } from './story';
import { ContactRef, Message, Scene, SceneInfo } from './story-format';

export interface ChatOverview extends ContactRef {
  /** The chat opens on this scene. */
  lastScene: SceneInfo;
  lastCompletedScene: SceneInfo;
  touched: number;
  /** Its last line; only a time of 0 where nothing was said. */
  latestMessage: Partial<Message>;
  unreadMessages: number;
  /** Who said it, where that was not the contact of the chat. */
  secondaryContactName: string;
}

export interface StoryboardOverview extends StoryboardRegistryEntry {
  chats: ChatOverview[];
}

type Chat = Pick<ChatOverview, 'lastScene' | 'lastCompletedScene'>;

@Injectable({ providedIn: 'root' })
export class StoryboardOverviews {
  private readonly story = inject(Story);

  /** The overview of one episode, or nothing. The one in focus is also shown when it is completed or archived. */
  async of(storyboardId: string, focusId: string): Promise<StoryboardOverview[]> {
    await this.story.ready;
    const registry = this.story.storyboards;
    const entry = registry.find(({ i, epi }) => i === storyboardId && epi);
    if (!entry || (storyboardId !== focusId && !isCurrent(entry, registry))) return [];
    const storyboard = await this.story.storyboard(storyboardId);
    const open = (storyboard?.scenes ?? []).filter(({ started, hidden }) => started && !hidden);
    const chats = await Promise.all(chatsOf(open).map(chat => this.describe(chat)));
    chats.sort((one, other) => other.touched - one.touched);
    return [{ ...entry, touched: chats.at(0)?.touched ?? 0, chats }];
  }

  private async describe({ lastScene, lastCompletedScene }: Chat): Promise<ChatOverview> {
    const contact = lastScene.sc ?? { i: '' };
    const lines = await this.linesOf(lastScene);
    let latest = latestOf(lines);
    // A picture says nothing in a list.
    if (!latest.t) latest = latestOf(await this.linesOf(lastCompletedScene));
    return {
      ...contact,
      lastScene,
      lastCompletedScene,
      touched: touchedAt(lastScene),
      latestMessage: latest,
      unreadMessages: lines.filter(({ read, d }) => !read && !d).length,
      secondaryContactName: latest.c && latest.c.i !== contact.i ? (latest.c.n ?? '') : '',
    };
  }

  private async linesOf({ i }: SceneInfo): Promise<Message[]> {
    const scene: Scene | null = await this.story.scene(i);
    return scene?.messages.filter(({ sent }) => sent) ?? [];
  }
}

/** What is completed makes way for newer episodes, what is archived for all others. */
function isCurrent(entry: StoryboardRegistryEntry, registry: readonly StoryboardRegistryEntry[]): boolean {
  const isLatest = registry.every(({ touched }) => touched <= entry.touched);
  if (entry.archived) return isLatest && registry.every(({ archived }) => archived);
  return isLatest || !entry.completed;
}

function chatsOf(scenes: readonly SceneInfo[]): Chat[] {
  const chats = new Map<string | undefined, Chat>();
  for (const scene of scenes) {
    const chat = chats.get(scene.sc?.i) ?? { lastScene: scene, lastCompletedScene: scene };
    chats.set(scene.sc?.i, chat);
    if (goesBefore(scene, chat.lastScene)) chat.lastScene = scene;
    if (scene.completed && touchedAt(scene) > touchedAt(chat.lastCompletedScene)) chat.lastCompletedScene = scene;
  }
  return [...chats.values()];
}

/** Where a chat is read on. Its times may be those of a clock that was set ahead, and back. */
function goesBefore(one: SceneInfo, other: SceneInfo): boolean {
  return !!one.running === !!other.running ? touchedAt(one) > touchedAt(other) : !!one.running;
}

function latestOf(lines: readonly Message[]): Partial<Message> {
  const isLater = (one: Partial<Message>, other: Partial<Message>) =>
    (one.nr ?? 0) - (other.nr ?? 0) || one.at! - other.at!;
  return lines.reduce<Partial<Message>>((latest, line) => (isLater(line, latest) > 0 ? line : latest), { at: 0 });
}

function touchedAt({ touched = 0 }: SceneInfo): number {
  return touched;
}
