/** Takes the player out of a project, once they are sure. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../kit/ask';
import { Documents } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { WORDS } from '../words';
import { AuthorService } from './author';
import { withoutMember } from './membership-traces';
import { ProjectService } from './project';
import { Storing } from './storing';

@Injectable({ providedIn: 'root' })
export class LeavingProject {
  private readonly documents = inject(Documents);
  private readonly project = inject(ProjectService);
  private readonly author = inject(AuthorService);
  private readonly navigation = inject(NavigationService);
  private readonly ask = inject(Ask);
  private readonly storing = inject(Storing);

  /**
   * The order matters: ask, leave the page, close the project, and only then delete. This way the
   * project is no longer open here when the rights to it go.
   */
  async leave(projectId: string): Promise<void> {
    if (!(await this.ask.confirm({ ...WORDS.project.leave, danger: true }))) return;
    const { uid } = this.author;
    await this.navigation.pop();
    // Whoever leaves knows that the project is closed to them.
    this.project.closeProject(projectId);
    // Finding the traces needs a read, which happens inside the stored work together with the
    // batch. No roles are passed, so the player's entry is deleted from the folder of each role,
    // whichever they had.
    await this.storing.store(async () => this.documents.batch(await withoutMember(this.documents, projectId, uid)));
  }
}
