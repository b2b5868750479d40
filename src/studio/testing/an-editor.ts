/** A scene that is open in the editor, with the real backend and without a screen. */
import { TestBed } from '@angular/core/testing';
import { expect } from 'vitest';
import { LocalizationService } from '../../localization/localization';
import { Composing } from '../editor/composing';
import { EditorDesk } from '../editor/desk';
import { BranchLinks } from '../editor/branch-links';
import { BranchGraph } from '../editor/graph/branch-graph';
import { LiveScene } from '../editor/live-scene';
import { ItemDetails } from '../editor/menus/item-details';
import { MakersTools } from '../editor/makers-tools';
import { EditorMenus } from '../editor/menus/editor-menus';
import { Languages } from '../editor/menus/languages';
import { Shortcuts } from '../editor/menus/shortcuts';
import { WritingPresence } from '../editor/writing-presence';
import { InputField } from '../editor/screen/input-field';
import { ListScroll } from '../editor/screen/list-scroll';
import { ChallengeTools } from '../editor/tools/challenge-tools';
import { Companions } from '../editor/tools/companions';
import { ContestMedia } from '../editor/tools/contest-media';
import { ItemClipboard } from '../editor/tools/item-clipboard';
import { SceneTools } from '../editor/tools/scene-tools';
import { Sending } from '../editor/tools/sending';
import type { StudioContact, StudioItem } from '../records';
import { aStudio } from './a-studio';

/**
 * Each contact is stored under its id, so items can refer to "mara" or "user" in c.
 */
const CAST: readonly StudioContact[] = [
  { id: 'mara', n: 'Mara' },
  { id: 'user', n: 'Du' },
];

/**
 * Stores the cast and the scene first, then starts the syncs, and opens the scene last. It
 * resolves once the desk has all it needs, so a test can act at once.
 */
export async function anEditor(items: readonly StudioItem[] = [], cast = CAST) {
  // Provided in the test's one injector, so the desk and the tools share a single instance of
  // each.
  const studio = await aStudio([
    ...[LiveScene, EditorDesk, WritingPresence, Composing, BranchLinks, InputField, ListScroll, BranchGraph],
    ...[
      EditorMenus,
      ItemDetails,
      Languages,
      Shortcuts,
      ChallengeTools,
      Companions,
      ContestMedia,
      ItemClipboard,
      MakersTools,
      SceneTools,
      Sending,
    ],
  ]);
  for (const contact of cast) await studio.put(`contacts/${contact.id}`, contact);
  // Items without an author become the signed-in user's; an item that names another ath keeps it.
  const own = items.map(item => ({ ...item, ath: item.ath ?? studio.uid }));
  await studio.putScene('shore', { s: true }, own);
  studio.project.syncProject(studio.projectId);
  studio.project.syncContacts(studio.projectId);
  studio.project.syncScenes(studio.projectId);
  // Awaited before the desk is created, so that it starts with the texts loaded.
  await TestBed.inject(LocalizationService).complete();
  const desk = TestBed.inject(EditorDesk);
  // It says as whom the author writes.
  TestBed.inject(WritingPresence);
  desk.live.open(studio.projectId, 'shore');
  // No screen drives change detection here, so effects run only when ticked: now for the opening,
  // and again after the wait for the data that came in.
  TestBed.tick();
  // The scene and the records behind the mirror arrive separately, so both are waited for.
  await expect.poll(() => desk.live.hasArrived() && !!desk.mirror()?.has('doc', 'contacts', 'role')).toBe(true);
  TestBed.tick();
  return {
    ...studio,
    desk,
    /** What the path says. */
    said: () => desk.path().map(({ m }) => m),
    // Reads what the backend holds, whereas said tells what the desk shows; comparing them reveals
    // whether a change was saved.
    stored: (item: StudioItem) => studio.read(`scenes/shore/items/${item.i}`),
  };
}
