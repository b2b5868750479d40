/** The backend project of the earlier app, where its players' accounts and progress still lie. */
import { Injectable } from '@angular/core';
import { Auth, AuthError } from './auth';
import { Documents } from './documents';

export interface EarlierConnection {
  auth: Pick<Auth, 'ready' | 'signIn'>;
  documents: Pick<Documents, 'get' | 'list' | 'merge'>;
}

@Injectable({ providedIn: 'root' })
export class EarlierProject {
  /** Opens a connection beside the app's own. It needs the hosted backend's client, which this build does not have. */
  async open(): Promise<EarlierConnection> {
    throw new AuthError('auth/operation-not-allowed');
  }
}
