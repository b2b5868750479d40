/** What only a hosted project's documents meet. `../documents.spec.ts` holds what both backends do. */
import { Component, ComponentContainer } from '@firebase/component';
import { FirebaseError, initializeApp } from 'firebase/app';
import { getFirestore } from 'firebase/firestore';
import { expect, it } from 'vitest';
import { HostedDocuments } from './documents';

it.each([
  ['auth/network-request-failed', 'unavailable'],
  ['auth/user-token-expired', 'permission-denied'],
])('after %s of an account whose token has run out, a transaction is %s', async (trouble, code) => {
  const phone = initializeApp({ projectId: 'demo-larkmoor' }, trouble);
  const auth = {
    getUid: () => 'ada',
    getToken: () => Promise.reject(new FirebaseError(trouble, 'No new token')),
    addAuthTokenListener: (tell: (token: string) => void) => queueMicrotask(() => tell('old')),
  };
  const { container } = phone as unknown as { container: ComponentContainer };
  container.addOrOverwriteComponent(new Component('auth-internal' as never, () => auth as never, 'PRIVATE' as never));
  const documents = new HostedDocuments(getFirestore(phone));
  await expect(documents.create(['feed', 'kst'], {})).rejects.toMatchObject({ code });
});
