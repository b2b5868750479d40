/** Leads the player out of a project that is closed to them, or that has gone, and says so once. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { Ask } from '../kit/ask';
import { oneAfterAnother } from '../kit/one-after-another';
import { NavigationService } from '../shell/navigation';
import type { ProjectMirror } from './model/project-mirror';
import { WORDS } from './words';

@Injectable({ providedIn: 'root' })
export class ClosedProjects {
  private readonly navigation = inject(NavigationService);
  private readonly ask = inject(Ask);
  /** Of pages that lie upon each other, each makes way when the one above it has gone. */
  private readonly inTurn = oneAfterAnother();
  private readonly told = new WeakSet<ProjectMirror>();

  /** From a page that can't be shown. */
  leave(
    page: DestroyRef,
    project?: ProjectMirror,
    words: typeof WORDS.closed | typeof WORDS.editor.gone = WORDS.closed,
  ): void {
    if (!project || !this.told.has(project)) void this.ask.tell(words);
    if (project) this.told.add(project);
    void this.inTurn(async () => {
      if (!page.destroyed) await this.navigation.pop();
    });
  }

  /** The player tries again: it may have been opened to them since. */
  forget(project: ProjectMirror): void {
    this.told.delete(project);
  }
}
