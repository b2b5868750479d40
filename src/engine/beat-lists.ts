/** Looks up what a feed's list depends on: variables, the scenes that were played, and the last lines of chats. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { BeatList, listBeats } from './beat-list';
import { StoredBeat } from './beats';
import { communitySceneId } from './echo-requests';
import { FeedState } from './feed-state';
import { FeedLastEntry, lastLineKey } from './last-lines';
import { Story } from './story';
import { VarValue } from './story-format';
import { VariasService } from './varias';

@Injectable({ providedIn: 'root' })
export class BeatLists {
  private readonly story = inject(Story);
  private readonly varias = inject(VariasService);
  private readonly texts = inject(LocalizationService).texts;

  /** As the story stands once all that is under way in it has happened, such as the end of a scene. */
  async of(feedId: string, { source, stored, progress, showAllChats }: FeedState): Promise<BeatList> {
    const variables = new Lookup<VarValue>(keys => this.varias.getVariables(keys));
    const lines = new Lookup<FeedLastEntry | null>(ids =>
      Promise.all(ids.map(id => this.story.records.read<FeedLastEntry>(lastLineKey(id)))),
    );
    return this.story.inTurn(async () => {
      const echoes = new Map(this.story.echoes.map(echo => [echo.i, echo]));
      const work = () =>
        listBeats(stored, {
          feedId,
          progress,
          showAllChats,
          texts: this.texts,
          sceneOf: beat => sceneIdOf(beat, feedId, source === 'cugc'),
          variable: variables.get,
          echo: id => echoes.get(id),
          lastLine: lines.get,
        });
      let list = work();
      while (variables.lacks || lines.lacks) {
        await Promise.all([variables.fill(), lines.fill()]);
        list = work();
      }
      return list;
    });
  }
}

/** The id under which this device keeps the scene of a beat. */
export function sceneIdOf({ scn, i }: StoredBeat, feedId: string, isCommunity: boolean): string {
  const id = scn ?? i;
  return isCommunity ? communitySceneId(feedId, id) : id;
}

/** Answers at once from what it has read, and remembers what it was asked for besides. */
class Lookup<T> {
  private readonly read: (keys: readonly string[]) => Promise<T[]>;
  private readonly found = new Map<string, T>();
  private readonly missing = new Set<string>();

  constructor(read: (keys: readonly string[]) => Promise<T[]>) {
    this.read = read;
  }

  get lacks(): boolean {
    return this.missing.size > 0;
  }

  readonly get = (key: string): T | null => {
    if (!this.found.has(key)) this.missing.add(key);
    return this.found.get(key) ?? null;
  };

  async fill(): Promise<void> {
    const keys = [...this.missing];
    this.missing.clear();
    const values = await this.read(keys);
    keys.forEach((key, position) => this.found.set(key, values[position]));
  }
}
