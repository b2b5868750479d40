/** Gives a browser context a player, with all that a state says. */
import type { BrowserContext } from '@playwright/test';
import type { RunningBackend } from '../backend/server.ts';
import type { State } from '../src/testing/states/index.ts';
import { newPlayer } from './player.ts';
import { fillStore } from './set-variables.ts';

/** Makes a player; answers what the app keeps of who is signed in. */
export type SignIn = (email?: string) => Promise<{ uid: string; kept: Record<string, string> }>;

export async function enterState(
  context: BrowserContext,
  backend: RunningBackend,
  state: State,
  signIn: SignIn = email => signUp(backend, email),
): Promise<void> {
  const { email, variables = {}, stored: more = {}, documents } = state;
  // Several phones may begin from one state.
  const address = email && `${crypto.randomUUID().slice(0, 8)}.${email}`;
  const { uid, kept } = await signIn(address);
  const entries = Object.entries(documents?.(uid, Date.now()) ?? {});
  await backend.data.write(...entries.map(([path, data]) => ({ type: 'set' as const, path: path.split('/'), data })));
  // This phone and the account belong together already.
  const stored: Record<string, unknown> = { sync_owner: uid };
  for (const [key, value] of Object.entries(variables)) stored[`var_${key}`] = String(value);
  for (const [key, value] of Object.entries(more)) stored[key] = value();
  await fillStore(context, backend.address, stored, kept);
}

async function signUp(backend: RunningBackend, email?: string): ReturnType<SignIn> {
  const { uid, session, close } = await newPlayer(backend.address, email);
  close();
  return { uid, kept: { larkmoorhills_session: JSON.stringify(session) } };
}
