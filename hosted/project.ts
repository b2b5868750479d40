/** The hosted project, with the rights of those who run the game. */
import { deleteApp, initializeApp } from 'firebase-admin/app';
import { getFirestore } from 'firebase-admin/firestore';
import { HostedData } from './game-data.ts';

export function openProject(projectId?: string) {
  const app = initializeApp({ projectId });
  const database = getFirestore(app);
  return { database, data: new HostedData(database), close: () => deleteApp(app) };
}
