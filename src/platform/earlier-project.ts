/** The backend project of the earlier app, where its players' accounts and progress still lie. */
import { Injectable } from '@angular/core';
import { Auth, AuthError } from './auth';
import { Documents } from './documents';
import { SETTINGS } from './settings';

export interface EarlierConnection {
  auth: Pick<Auth, 'ready' | 'signIn'>;
  documents: Pick<Documents, 'get' | 'list' | 'merge'>;
}

@Injectable({ providedIn: 'root' })
export class EarlierProject {
  /** Opens a connection beside the app's own. */
  async open(): Promise<EarlierConnection> {
    if (!SETTINGS.earlierProject.projectId) throw new AuthError('auth/operation-not-allowed');
    const { openProject } = await import('./hosted/project');
    return openProject(SETTINGS.earlierProject, 'earlier');
  }
}
