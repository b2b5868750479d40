/** Two reports for those who plan a story's feed, written to the browser's console. */
import { inject, Injectable } from '@angular/core';
import { Documents } from '../../../platform/documents';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import {
  isScene,
  isSetting,
  type StoryboardNode,
  type StudioContact,
  type StudioItem,
  type StudioOption,
  type StudioScene,
} from '../../records';
import { numberedScenes, type Range } from './numbered-scenes';

/**
 * Minutes reported for a pause that has no minu of its own; a minu of 0 is kept as 0.
 */
const DEFAULT_PAUSE_MINUTES = 30;
const LINE = '#'.repeat(27);
/**
 * Compared with the contact's name in upper case, so "Du" also prints as PLAYER.
 */
const PLAYER = ['YOU', 'DU', 'USER'];

@Injectable({ providedIn: 'root' })
export class Reports {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  /**
   * Gathers the script across calls: printDialogs appends to it and logs the whole text.
   */
  printedDialog = '';

  async analyzeScenes(projectId: string, nodes: readonly StoryboardNode[], range: Range): Promise<void> {
    await this.storing.store(async () => {
      const scenes = numberedScenes(nodes, range);
      // Promise.all keeps the order of its input, so the items at a place belong to the scene at
      // that place, however the reads finish.
      const items = await Promise.all(scenes.map(({ id }) => this.itemsOf(projectId, id)));
      console.log(reportOf(scenes.map((scene, place) => ({ scene, items: items[place] }))));
    });
  }

  /** The shown way through the story, as a script. */
  async printDialogs(projectId: string, path: readonly StoryboardNode[]): Promise<void> {
    await this.storing.store(async () => {
      const scenes = path.filter(isScene);
      // The contacts come first and are split off, which leaves items lined up with scenes by
      // index for the loop below.
      const [found, ...items] = await Promise.all([
        this.documents.list<StudioContact>(projectPlace(projectId, 'contacts')),
        ...scenes.map(({ id }) => this.itemsOf(projectId, id)),
      ]);
      const names = new Map(found.map(({ id, data }) => [id, data.n ?? '']));
      scenes.forEach((scene, place) => {
        this.printedDialog += `SCENE: ${scene.t}\n${dialogOf(items[place], names)}\n`;
      });
      console.log('PRINTED DIALOG\n', this.printedDialog);
    });
  }

  /**
   * Sets i to the document's id, over any i in the data, because dialogOf resolves the links in n
   * through i.
   */
  private async itemsOf(projectId: string, sceneId: string): Promise<StudioItem[]> {
    const found = await this.documents.list<StudioItem>(projectPlace(projectId, 'scenes', sceneId, 'items'));
    return found.map(({ id, data }) => ({ ...data, i: id }));
  }
}

/** Of each decision the first answer, and where it leads. */
export function dialogOf(items: readonly StudioItem[], names: ReadonlyMap<string, string>): string {
  const byId = new Map(items.map(item => [item.i, item]));
  const passed = new Set<StudioItem>();
  let text = '';
  // Without an item marked frs the script of the scene is empty.
  let item = items.find(({ frs }) => frs);
  // Ends when n names no item of this scene, such as "end", or when an item comes round again,
  // which would otherwise loop for good.
  while (item && !passed.has(item)) {
    passed.add(item);
    // The first option stands in for its item with speaker, text and next link alike. An item with
    // an empty option list speaks for itself.
    const said: StudioItem | StudioOption = (item.spl && item.o?.[0]) || item;
    const name = names.get(said.c ?? '') ?? '';
    text += `${PLAYER.includes(name.toUpperCase()) ? 'PLAYER' : name}: ${said.m ?? ''}\n`;
    item = byId.get(said.n ?? '');
  }
  return text;
}

interface Entry {
  text: string;
  scene: string;
}

/**
 * Flattens the scenes into texts, which include the answers, and steps, which count items only;
 * each section then filters one of these lists. Songs and music stay in the order of the scenes,
 * the other listed entries are sorted by scene title.
 */
export function reportOf(scenes: readonly { scene: StudioScene; items: readonly StudioItem[] }[]): string {
  const texts = scenes.flatMap(({ scene, items }) =>
    items.flatMap(({ m, o = [] }) => [
      { text: m ?? '', scene: scene.t, isAnswer: false },
      ...o.map(option => ({ text: option.m ?? '', scene: scene.t, isAnswer: true })),
    ]),
  );
  const steps = scenes.flatMap(({ scene, items }) => items.map(item => ({ item, scene: scene.t })));
  const settings = steps.filter(({ item }) => isSetting(item));
  const set = ({ item, scene }: (typeof settings)[number]) => ({ text: `${item.k} => ${item.v}`, scene });
  // Lists texts that open with the given form and cuts it off: "IMG: shore.jpg" becomes
  // "shore.jpg". Answers are left out here, though songs may come from them.
  const behind = (form: string) =>
    texts
      .filter(({ text, isAnswer }) => !isAnswer && text.startsWith(form))
      .map(({ text, scene }) => ({ text: text.slice(form.length), scene }));
  const pauses = steps
    .filter(({ item }) => item.pau)
    .map(({ item, scene }) => ({ text: `${item.minu ?? DEFAULT_PAUSE_MINUTES} minutes`, scene }));
  const songs = texts.filter(({ text }) => text.startsWith('SONG: '));
  const music = scenes.flatMap(({ scene }) => (scene.mu ? [{ text: scene.mu.i, scene: scene.t }] : []));
  // "SONG: low||Low||Water" loses its prefix, is split at the bars and leaves "low".
  const songIds = songs.map(({ text }) => text.slice('SONG: '.length).split('||')[0].trim());
  // May hold undefined for items without a contact; the Boolean filter in the output removes it.
  const contacts = new Set(
    scenes.flatMap(({ items }) => items.flatMap(({ c, o = [] }) => [c, ...o.map(({ c }) => c)])),
  );
  // Every id is followed by a comma and a space, the last one too.
  const unique = (ids: readonly string[]) => [...new Set(ids)].map(id => `${id}, `).join('');

  return [
    section('VARIABLES', sorted(settings.map(set)), 'variables'),
    section('ACHIEVEMENTS', sorted(settings.filter(({ item }) => item.k?.startsWith('ach_')).map(set)), 'achievements'),
    section('IMAGES', sorted(behind('IMG: ')), 'images'),
    section('PAUSES', sorted(pauses), 'pauses'),
    section('SONGS', songs, 'songs'),
    `UNIQUE SONGS: ${unique(songIds)}`,
    section('MUSIC', music, 'music tracks'),
    `UNIQUE MUSIC: ${unique(music.map(({ text }) => text))}`,
    section('CLIPS', sorted(behind('CLIP: ')), 'clips'),
    `${LINE}\nCONTACT IDs:\n${LINE}\n${[...contacts].filter(Boolean).join(', ')}`,
    `${LINE}\nMESSAGES COUNT:\n${LINE}\n ===> ${steps.length} messages`,
  ].join('\n');
}

/**
 * Works on a copy and compares titles as text, so "#1000" comes before "#900". The sort is stable:
 * entries of the same scene keep their order.
 */
const sorted = (entries: readonly Entry[]) => entries.toSorted((one, other) => one.scene.localeCompare(other.scene));

function section(title: string, entries: readonly Entry[], unit: string): string {
  const lines = entries.map(({ text, scene }) => `${text} => ${scene}`);
  return [LINE, `${title}:`, LINE, ...lines, ` ===> ${entries.length} ${unit}`].join('\n');
}
