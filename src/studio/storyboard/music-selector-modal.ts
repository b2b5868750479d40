/** The music of a scene by its id: one that the project has already, or any other. */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, viewChild } from '@angular/core';
import { SheetComponent } from '../../kit/sheet';
import { ProjectService } from '../model/project';
import { isScene } from '../records';

/**
 * Asks for a song id and closes its sheet with it as { songId }. The id can be typed or taken from
 * the ids that scenes of the project already use. Both ways write to the musicId signal and end in
 * confirmSelection(), which trims the text and refuses an empty one. Storing the choice is left to
 * the caller.
 */
@Component({
  selector: 'app-music-selector-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SheetComponent],
  template: `
    <blm-sheet title="Music Selection">
      <form (submit)="$event.preventDefault(); confirmSelection()">
        <h2>Enter Song ID</h2>
        <label>
          Song ID
          <input
            type="text"
            autocomplete="off"
            autocapitalize="off"
            placeholder="Enter song ID..."
            [value]="musicId()"
            (input)="musicId.set($any($event.target).value)"
          />
        </label>
        <h2>Existing Song IDs in Project</h2>
        <div class="ids">
          @for (id of existingSongIds(); track id) {
            <button type="button" [attr.aria-pressed]="id === musicId()" (click)="selectSongId(id)">{{ id }}</button>
          } @empty {
            <p>No existing song IDs found in this project.</p>
          }
        </div>
        <button type="submit" class="main" [disabled]="!musicId().trim()">Select Music</button>
      </form>
    </blm-sheet>
  `,
  styles: `
    @use '../desk';

    .main {
      @include desk.main-action;
    }
    form {
      display: grid;
      gap: 1rem;
      margin-inline: 20px;
    }
    h2 {
      margin: 0.5rem 0 0;
      font-size: 1.0625rem;
    }
    label {
      font-size: 0.875rem;
    }
    input {
      display: block;
      box-sizing: border-box;
      width: 100%;
      min-height: 3rem;
      margin-top: 0.375rem;
      padding: 0.625rem 0.875rem;
      border: 1px solid var(--card-line);
      border-radius: 0.75rem;
      background: var(--blm-bg-more);
      color: inherit;
      font: inherit;
      font-size: 1rem;
    }
    .ids {
      display: flex;
      flex-wrap: wrap;
      gap: 0.5rem;
    }
    .ids button {
      min-height: 44px;
      padding: 0.375rem 1rem;
      border-radius: 2rem;
      background: var(--blm-item-active);
      overflow-wrap: anywhere;
    }
    [aria-pressed='true'] {
      box-shadow: inset 0 0 0 2px var(--blm-color-positive-1);
    }
    p {
      margin: 0;
      color: var(--card-text);
    }
  `,
})
export class MusicSelectorModal {
  private readonly projects = inject(ProjectService).projects;
  private readonly sheet = viewChild.required(SheetComponent);
  readonly projectId = input.required<string>();
  readonly currentMusicId = input('');

  /**
   * Starts with the scene's present id and can be overwritten by typing. Should the input change,
   * the linked signal starts over from the new id and what was typed is dropped.
   */
  protected readonly musicId = linkedSignal(() => this.currentMusicId());
  protected readonly existingSongIds = computed(() => {
    // A project that is not loaded counts as one without scenes, so the template shows its message
    // for the empty list and typing an id still works.
    const scenes = this.projects[this.projectId()]?.scenes ?? [];
    // Markers, scenes without music and scenes with an empty id give an empty array, which flatMap
    // drops. The Set removes repeats, which the template needs because it tracks the buttons by
    // id. Scenes with the ids b, a and b give a, b.
    return [...new Set(scenes.flatMap(node => (isScene(node) && node.mu?.i) || []))].sort();
  });

  protected selectSongId(id: string): void {
    // The signal must be set first, because confirmSelection() reads the id from there and not
    // from an argument.
    this.musicId.set(id);
    this.confirmSelection();
  }

  protected confirmSelection(): void {
    const songId = this.musicId().trim();
    // The submit button is disabled for blank text, but this check holds for each way in. Text of
    // nothing but spaces leaves the sheet open, and " s1 " closes it with "s1".
    if (songId) this.sheet().close({ songId });
  }
}
