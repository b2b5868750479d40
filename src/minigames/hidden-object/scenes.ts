/** The scenes of hidden object, with the addresses of their pictures. */
import { Injectable } from '@angular/core';
import { mediaUrl } from '../../platform/media';
import { LevelDocuments } from '../frame/level-documents';
import { loadImage } from '../frame/load-image';
import { HiddenObjectAngle, HiddenObjectScene, StoredScene } from './scene';

@Injectable({ providedIn: 'root' })
export class HiddenObjectScenesService extends LevelDocuments<HiddenObjectScene> {
  protected readonly collection = 'hiddenObject';
  protected override readonly query = {};
  /** Makers draw pictures anew under the same name: each run of the app fetches them once. */
  private readonly cacheVersion = Date.now();

  loadScenes(): Promise<void> {
    return this.loadLevels();
  }

  getAllScenes(): readonly HiddenObjectScene[] {
    return this.getAllLevels();
  }

  getTotalObjectCount({ images }: HiddenObjectScene): number {
    return images.reduce((sum, { objects }) => sum + objects.length, 0);
  }

  /** For content editors; the backend refuses it to everybody else. */
  async updateSceneStatus(id: string, status: string): Promise<void> {
    await this.documents.update([this.collection, id], { status });
    const scene = this.getLevelById(id);
    if (scene) scene.status = status;
  }

  /** Whether a scene can be had with all its pictures; then they are there when the game opens. */
  async canPlay(id: string): Promise<boolean> {
    const scene = await this.find(id);
    await Promise.all(scene?.images.map(({ image }) => loadImage(image)) ?? []);
    return !!scene;
  }

  protected read(id: string, stored: Record<string, unknown>): HiddenObjectScene {
    const { name, status, startingTime, maxTime, timeBonus, images } = stored as Partial<StoredScene>;
    const usable = Array.isArray(images) ? (images as readonly Partial<HiddenObjectAngle>[]).filter(isUsable) : [];
    if (!usable.length) throw new Error('it has no picture on which something can be found');
    return {
      id,
      name: name ?? '',
      status,
      startingTime,
      maxTime,
      timeBonus,
      images: usable.map(angle => ({
        ...angle,
        image: this.toUrl(angle.image, 'scenes'),
        objects: angle.objects.map(object => ({ ...object, icon: object.icon && this.toUrl(object.icon, 'icons') })),
      })),
    };
  }

  private toUrl(file: string, folder: string): string {
    const address = /^https?:\/\//.test(file) ? file : mediaUrl('hidden-object', folder, file);
    return `${address}${address.includes('?') ? '&' : '?'}v=${this.cacheVersion}`;
  }
}

function isUsable(angle: Partial<HiddenObjectAngle>): angle is HiddenObjectAngle {
  return (
    typeof angle.image === 'string' && !!angle.image.trim() && Array.isArray(angle.objects) && !!angle.objects.length
  );
}
