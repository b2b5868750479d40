/** The hosted project, with the rights of those who run the game. */
import { deleteApp, initializeApp } from 'firebase-admin/app';
import { getAuth } from 'firebase-admin/auth';
import { getFirestore } from 'firebase-admin/firestore';
import { getStorage } from 'firebase-admin/storage';
import { HostedData } from './game-data.ts';

export type HostedProject = ReturnType<typeof openProject>;

/** What runs there finds its project without an id. */
export function openProject(projectId?: string) {
  const app = initializeApp(projectId ? { projectId } : undefined);
  const database = getFirestore(app);
  return {
    database,
    data: new HostedData(database),
    /** The signed-in player of a token; nobody when it is not one of ours, or too old. */
    playerOf: async (token: string): Promise<string | null> => {
      const player = await getAuth(app)
        .verifyIdToken(token)
        .catch(() => null);
      return player?.uid ?? null;
    },
    deleteFiles: async (folder: string): Promise<void> => {
      await getStorage(app)
        .bucket()
        .deleteFiles({ prefix: `${folder}/` });
    },
    close: () => deleteApp(app),
  };
}
