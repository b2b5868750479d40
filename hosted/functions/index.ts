/**
 * What runs in the hosted project by itself: the makers' functions, the jobs that a written document sets going, and the end
 * of an account. All of it does what the embedded backend does, with the same code.
 */
import { onDocumentWritten } from 'firebase-functions/firestore';
import { onRequest } from 'firebase-functions/https';
import { onUserDeleted } from 'firebase-functions/identity';
import { setGlobalOptions } from 'firebase-functions/options';
import { APPROVING, WHEN_WRITTEN, type WrittenJob } from '../../backend/functions/index.ts';
import { toData } from '../game-data.ts';
import { openProject } from '../project.ts';
import { SETTINGS } from '../settings.ts';
import { answer } from './answer.ts';
import { forgetPlayer } from './forget-player.ts';

/** What fails is tried again for so long. An event that comes later than that still has its one try. */
const TRIES_FOR_MS = 10 * 60_000;
const LONGEST_EVENT_SECONDS = 540;

const { region, memory, maxInstances, checksComments } = SETTINGS;
setGlobalOptions({ region, memory, maxInstances });

const project = openProject();

/** Answers under `/functions/NAME`. The phones' apps ask from pages of their own. */
export const functions = onRequest({ cors: true }, async (request, response) => {
  const { status, data } = await answer(request, project);
  response.status(status).set('Cache-Control', 'no-store').json(data);
});

/** Named after the folders in their paths. */
export const written = Object.fromEntries(
  Object.entries(checksComments ? WHEN_WRITTEN : { ...WHEN_WRITTEN, ...APPROVING }).map(([path, job]) => [
    path.replaceAll(/\/\{\w+\}/g, '').replaceAll('/', '_'),
    whenWritten(path, job),
  ]),
);

export const forget = onUserDeleted({ retry: true, timeoutSeconds: LONGEST_EVENT_SECONDS }, ({ data }) =>
  forgetPlayer(data.uid, project),
);

function whenWritten(document: string, job: WrittenJob) {
  return onDocumentWritten({ document, retry: true }, async ({ params, time, data }) => {
    try {
      const before = data ? toData(data.before) : null;
      await job({ at: params, before, when: Date.parse(time), data: project.data });
    } catch (error) {
      if (Date.now() - Date.parse(time) < TRIES_FOR_MS) throw error;
      console.error(error);
    }
  });
}
