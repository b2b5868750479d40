/** Writes an episode that has come out into text files. */
import { inject, Injectable } from '@angular/core';
import type { Scene, StoryboardInfo } from '../../engine/story-format';
import { Documents } from '../../platform/documents';
import { Storing } from '../model/storing';
import { offerFile } from '../offer-file';
import { sceneFile, test_createStoryboardDoc, writeScene, writeSummary } from './episode-texts';

const EPISODE = 'glz1';
/** The edition whose storyboard is written anew. */
const STORYBOARD_VERSION = '20';
/** Browsers lose files that come all at once. */
const FILE_EVERY_MS = 300;

@Injectable({ providedIn: 'root' })
export class EpisodeFiles {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);

  /** A summary, and a file for each scene. */
  async downloadFile(): Promise<void> {
    await this.storing.store(async () => {
      const episode = await this.documents.get<StoryboardInfo>(['episodes', EPISODE]);
      const scenes = await this.read(String(episode?.v ?? ''));
      offerFile(`episode__${EPISODE}__DE.txt`, writeSummary(scenes));
      scenes.forEach((scene, place) => {
        setTimeout(() => offerFile(sceneFile(scene.info.i), writeScene(scene)), (place + 1) * FILE_EVERY_MS);
      });
    });
  }

  /** The storyboard alone, to be filled anew. */
  async test_createSceneDocs(): Promise<void> {
    await this.storing.store(async () => {
      const scenes = await this.read(STORYBOARD_VERSION);
      const storyboard = test_createStoryboardDoc(scenes.map(({ info }) => info));
      if (storyboard) offerFile(`${EPISODE}_STORYBOARD.txt`, storyboard);
    });
  }

  private async read(version: string): Promise<Scene[]> {
    const found = await this.documents.list<Scene>(['episodes', EPISODE, 'versions', version, 'scenes']);
    return found.map(({ data }) => data).filter(({ info }) => info);
  }
}
