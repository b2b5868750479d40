/** The hosted project, on which some journeys run once more: those that are tagged `@hosted`. */
import type { RunningBackend } from '../backend/server.ts';
import { openProject } from '../hosted/project.ts';
import type { SignIn } from '../tools/enter-state.ts';
import { startRehearsal } from '../tools/rehearsal.js';

/**
 * Starts the rehearsal, opens the project on it and returns both in the shape of the local
 * backend, together with a signIn that creates an account at each call.
 */
export async function startHosted(): Promise<{ backend: RunningBackend; signIn: SignIn }> {
  const rehearsal = await startRehearsal({ isSilent: true });
  // Firestore's server libraries take the emulator's address from this variable, so it is set
  // before the project is opened.
  process.env['FIRESTORE_EMULATOR_HOST'] = rehearsal.database;
  const project = openProject(rehearsal.projectId);
  const close = async () => {
    // The project closes first, while the database that it is connected to still runs.
    await project.close();
    await rehearsal.close();
  };
  const backend = { address: rehearsal.address, data: project.data as unknown as RunningBackend['data'], close };
  return { backend, signIn: email => signUp(rehearsal.accounts, email) };
}

/** Answers what the project's client keeps of who is signed in. */
async function signUp(accounts: string, email?: string): ReturnType<SignIn> {
  // Without an email the body holds just returnSecureToken, which makes the account anonymous.
  const answer = await fetch(`http://${accounts}/identitytoolkit.googleapis.com/v1/accounts:signUp?key=any`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ returnSecureToken: true, ...(email && { email, password: 'lake+lantern' }) }),
  });
  const { localId: uid, idToken, refreshToken } = await answer.json();
  const user = {
    uid,
    email,
    emailVerified: false,
    isAnonymous: !email,
    providerData: email ? [{ providerId: 'password', uid: email, email }] : [],
    stsTokenManager: { accessToken: idToken, refreshToken, expirationTime: Date.now() + 3_600_000 },
  };
  // The client looks for its user under its API key and app name, so "any" has to be the key that
  // the client is set up with.
  return { uid, kept: { 'firebase:authUser:any:[DEFAULT]': JSON.stringify(user) } };
}
