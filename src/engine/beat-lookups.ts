/** Looks up what a feed's list depends on: variables, the scenes that were played, and the last lines of chats. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { BeatList, processFeed } from './reached-beats';
import { StoredBeat } from './beats';
import { communitySceneId } from './community-feeds';
import { FeedState } from './feed-state';
import { FeedLastEntry, lastLineKey } from './last-lines';
import { Story } from './story';
import { VarValue } from './story-format';
import { progressKey } from './story-variables';
import { readNameIn } from './trust';
import { VariasService } from '../shell/variables/varias';

@Injectable({ providedIn: 'root' })
export class BeatLists {
  private readonly story = inject(Story);
  private readonly varias = inject(VariasService);
  private readonly texts = inject(LocalizationService).texts;
  private readonly lookups = new Map<string, Lookups>();

  /** As the story stands once all that is under way in it has happened, such as the end of a scene. */
  async of(feedId: string, { source, stored, progress, showAllChats }: FeedState): Promise<BeatList> {
    const { variables, lines } = this.lookupsOf(feedId);
    const isCommunity = source === 'cugc';
    return this.story.inTurn(async () => {
      // It will ask for much the same as the last time.
      await Promise.all([variables.renew(), lines.renew()]);
      const echoes = new Map(this.story.echoes.map(echo => [echo.i, echo]));
      const work = () =>
        processFeed(stored, {
          feedId,
          progress,
          showAllChats,
          texts: this.texts,
          sceneOf: beat => sceneIdOf(beat, feedId, isCommunity),
          variable: variables.get,
          asked: key => variables.get(isCommunity ? readNameIn(feedId, key) : key),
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

  /** Whether the variable may change what the list of a feed shows. */
  dependsOn(feedId: string, key: string): boolean {
    return key === progressKey(feedId) || this.lookupsOf(feedId).variables.has(key);
  }

  private lookupsOf(feedId: string): Lookups {
    let lookups = this.lookups.get(feedId);
    if (!lookups) {
      const readLine = (id: string) => this.story.records.read<FeedLastEntry>(lastLineKey(id));
      lookups = {
        variables: new Lookup(keys => this.varias.getVariables(keys)),
        lines: new Lookup(ids => Promise.all(ids.map(readLine))),
      };
      this.lookups.set(feedId, lookups);
    }
    return lookups;
  }
}

/** The id under which this device keeps the scene of a beat. */
export function sceneIdOf({ scn, i }: StoredBeat, feedId: string, isCommunity: boolean): string {
  const id = scn ?? i;
  return isCommunity ? communitySceneId(feedId, id) : id;
}

interface Lookups {
  variables: Lookup<VarValue>;
  lines: Lookup<FeedLastEntry | null>;
}

/** Answers at once from what it has read, and remembers what it was asked for besides. */
class Lookup<T> {
  private readonly read: (keys: readonly string[]) => Promise<T[]>;
  private readonly found = new Map<string, T>();
  private readonly missing = new Set<string>();

  constructor(read: (keys: readonly string[]) => Promise<T[]>) {
    this.read = read;
  }

  has(key: string): boolean {
    return this.found.has(key);
  }

  get lacks(): boolean {
    return this.missing.size > 0;
  }

  readonly get = (key: string): T | null => {
    if (!this.found.has(key)) this.missing.add(key);
    return this.found.get(key) ?? null;
  };

  fill(): Promise<void> {
    const keys = [...this.missing];
    this.missing.clear();
    return this.lookUp(keys);
  }

  renew(): Promise<void> {
    return this.lookUp([...this.found.keys()]);
  }

  private async lookUp(keys: readonly string[]): Promise<void> {
    const values = await this.read(keys);
    keys.forEach((key, position) => this.found.set(key, values[position]));
  }
}
