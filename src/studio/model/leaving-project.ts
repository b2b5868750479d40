/** Takes the player out of a project, once they are sure. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../kit/ask';
import { Documents, Write } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { authorPlace, projectPlace } from '../places';
import { ROLE_FOLDERS } from '../records';
import { WORDS } from '../words';
import { AuthorService } from './author';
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

  async leave(projectId: string): Promise<void> {
    if (!(await this.ask.confirm({ ...WORDS.project.leave, danger: true }))) return;
    const { uid } = this.author;
    const places = [
      authorPlace(uid, 'projects', projectId),
      authorPlace(uid, 'invites', projectId),
      ...Object.values(ROLE_FOLDERS).map(folder => projectPlace(projectId, folder, uid)),
    ];
    await this.navigation.pop();
    // Whoever leaves knows that the project is closed to them.
    this.project.closeProject(projectId);
    await this.storing.store(() => this.documents.batch(places.map((path): Write => ({ type: 'delete', path }))));
  }
}
