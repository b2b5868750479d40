/** Opens a hosted project: the game's own, or beside it, under a name, the earlier app's. */
import { initializeApp } from 'firebase/app';
import { getFirestore } from 'firebase/firestore';
import { BackendConfig } from '../settings';
import { HostedAuth } from './auth';
import { HostedDocuments } from './documents';

export function openProject(keys: BackendConfig, name?: string) {
  const project = initializeApp(keys, name);
  return { project, auth: new HostedAuth(project), documents: new HostedDocuments(getFirestore(project)) };
}
