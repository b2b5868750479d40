/** Makes of a scene the beginning that all entries of a contest share. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { Documents } from '../../../platform/documents';
import { withId } from '../../model/live-list';
import { projectPlace } from '../../places';
import type { StudioContact, StudioItem, StudioScene } from '../../records';
import { PRESET_WORDS } from './words';

/**
 * Names the document below the preset's items that receives the lines.
 */
const LANGUAGE = 'DE';

@Injectable({ providedIn: 'root' })
export class PresetExport {
  private readonly documents = inject(Documents);
  private readonly ask = inject(Ask);

  /**
   * Reads and checks everything before it asks for an ID, so nothing is written for a scene that
   * lacks a part. Each way out shows a dialog, except when the question for the ID is cancelled.
   */
  async exportAsPreset(projectId: string, sceneId: string): Promise<void> {
    const say = ([subHeader, message]: readonly [string, string], header = 'Error') =>
      this.ask.choose({ header, subHeader, message }, { cancel: 'Close' });
    const place = projectPlace(projectId, 'scenes', sceneId);
    // One failed read empties all three results, so a failure ends in the noItems message instead
    // of a rejected promise.
    const [items, scene, contacts] = await Promise.all([
      this.documents.list<StudioItem>([...place, 'items']),
      this.documents.get<StudioScene>(place),
      this.documents.list<StudioContact>(projectPlace(projectId, 'contacts')),
    ]).catch(() => [[], null, []] as const);
    if (!items.length) return void say(PRESET_WORDS.noItems);
    if (!scene) return void say(PRESET_WORDS.noScene);
    if (!scene.mu) return void say(PRESET_WORDS.noMusic);

    const lines = items.map(({ id, data }) => ({ ...data, id, pres: true }));
    // Keeps the contacts that speak at least one line. With lines by "mara", one of them with spl,
    // mara is copied with driv set; a contact without lines yields an empty list and drops out.
    const cnts = contacts.map(withId).flatMap(contact => {
      const own = lines.filter(({ c }) => c === contact.id);
      return own.length ? [own.some(({ spl }) => spl) ? { ...contact, driv: true } : contact] : [];
    });
    if (!cnts.length) return void say(PRESET_WORDS.noContacts);
    // Searched among the speaking contacts, so a scene.c without a line of its own counts as
    // missing.
    const sc = cnts.find(({ id }) => id === scene.c);
    if (!sc) return void say(PRESET_WORDS.noMainContact);

    const presetId = await this.ask.askText({
      header: 'Export as Preset',
      subHeader: 'Enter an ID for the preset',
      placeholder: 'Preset Name',
      ok: 'Export',
    });
    // Null ends quietly, while an empty answer gets a message.
    if (presetId === null) return;
    if (!presetId) return void say(PRESET_WORDS.noId);
    const preset = ['cugc', 'presets', 'presets', presetId];
    try {
      // The title t is written only for a new preset.
      const isThere = await this.documents.get(preset);
      const { mu, t } = scene;
      await (isThere
        ? this.documents.update(preset, { cnts, mu, sc })
        : this.documents.set(preset, { cnts, mu, sc, t }));
    } catch {
      return void say(PRESET_WORDS.failed);
    }
    try {
      await this.documents.set([...preset, 'items', LANGUAGE], { items: lines });
    } catch {
      return void say(PRESET_WORDS.itemsFailed);
    }
    void say(PRESET_WORDS.done, 'Success');
  }
}
