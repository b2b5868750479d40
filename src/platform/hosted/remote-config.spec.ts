/*
 * Asks the real Firebase client for remote texts, with its network replaced by a stub and its
 * storage by an IndexedDB in memory. The stub first answers and then fails, which shows what is
 * kept.
 */
import 'fake-indexeddb/auto';
import { initializeApp } from 'firebase/app';
import { afterEach, expect, it, vi } from 'vitest';
import { HostedRemoteConfig } from './remote-config';

const KEYS = { apiKey: 'any', projectId: 'demo-larkmoor', appId: '1:2:web:3' };

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('answers what the makers have set, also when they cannot be asked again', async () => {
  const phone = (name: string) => new HostedRemoteConfig(initializeApp(KEYS, name));
  // The client registers the installation before it fetches the texts, so the stub tells the two
  // requests apart by address.
  vi.stubGlobal('fetch', async (address: string) =>
    address.includes('installations')
      ? Response.json({ fid: 'phone', refreshToken: 'any', authToken: { token: 'any', expiresIn: '604800s' } })
      : Response.json({ entries: { lkh_feedVariant: 'fog' }, templateVersion: '1' }, { headers: { ETag: '1' } }),
  );
  const texts = phone('texts');
  expect(await texts.text('lkh_feedVariant')).toBe('fog');
  expect(await texts.text('other')).toBe('');

  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('No connection')));
  expect(await texts.text('lkh_feedVariant')).toBe('fog');
  // Another app name has its own storage, so nothing fetched for `texts` helps here.
  expect(await phone('new').text('lkh_feedVariant')).toBe('');
});
