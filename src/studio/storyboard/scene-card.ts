/** A scene on the storyboard: closed it tells what it holds, open it is where it gets its title, notes, voice and music. */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { SavedField } from '../../kit/saved-field';
import type { DocumentPath } from '../../platform/documents';
import { ContactFace } from '../contact-face';
import type { SceneContents, StudioScene } from '../records';

/** What a tap asks for. */
export type SceneAction =
  | 'contact'
  | 'restore'
  | 'removeSuggestions'
  | 'upload'
  | 'playtest'
  | 'clone'
  | 'download'
  | 'delete'
  | 'music'
  | 'song'
  | 'open'
  | 'link'
  | 'linkHere'
  | 'export';

const SIGNS = [
  ['hasPau', 'pause', 'Pause', 'red'],
  ['hasImg', 'image', 'Bild', 'green'],
  ['hasSong', 'music', 'Song', 'blue'],
  ['hasClip', 'microphone', 'Clip', 'blue'],
  ['hasTime', 'clock', 'Zeit', 'tan'],
  ['hasTodo', 'square-check', 'To-do', 'orange'],
  ['hasVaria', 'key', 'Variable', 'purple'],
  ['hasAch', 'trophy', 'Achievement', 'purple'],
  ['hasImp', 'triangle-exclamation', 'Wichtig', 'red'],
] as const satisfies readonly (readonly [keyof SceneContents, icon: string, name: string, tone: string])[];

@Component({
  selector: 'app-scene-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, SavedField, ContactFace],
  templateUrl: 'scene-card.html',
  styleUrl: 'scene-card.scss',
})
export class SceneCard {
  readonly scene = input.required<StudioScene>();
  /** The same, without what was typed here and waits to be stored. */
  readonly beneathFields = input.required<StudioScene>();
  /** Its document. */
  readonly place = input.required<DocumentPath>();
  readonly picture = input('');
  /** The player may work on this scene. */
  readonly acc = input(false);
  /** The player may change the storyboard. */
  readonly isMember = input(false);
  readonly isMaker = input(false);
  readonly isOpen = input(false);
  readonly isLinking = input(false);
  /** The shown way ends here, and could lead on to another branch. */
  readonly canLink = input(false);
  /** Whether readers have it in the story's feed; nothing while nobody has asked. */
  readonly isPublished = input<boolean | null>(null);

  /** Answers whether it was stored. */
  readonly save =
    input.required<(scene: StudioScene, change: { t: string } | { d: string }, read: string) => Promise<boolean>>();

  readonly toggled = output();
  readonly readyChanged = output();
  readonly act = output<SceneAction>();

  protected readonly saveTitle = (t: string, read: string) => this.save()(this.scene(), { t }, read);
  protected readonly saveNotes = (d: string, read: string) => this.save()(this.scene(), { d }, read);

  protected readonly portrait = computed(() => this.picture() || this.scene().cim);
  protected readonly signs = computed(() => SIGNS.filter(([field]) => this.scene()[field]));
}
