import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { LocalizationService } from '../localization/localization';
import { KeyValueStore } from '../platform/key-value-store';
import { MolertsService } from '../alerts/molerts';
import type { NewPost } from '../alerts/new-post-card';
import { EventsService } from '../platform/events';
import { VariasService } from '../shell/variables/varias';
import { NavigationService } from '../shell/navigation';
import { SocialsService } from '../socials/socials';
import { testBackend } from '../testing/backend';
import { BootService } from './boot';

it('takes nobody for new whose store does not answer yet', async () => {
  TestBed.configureTestingModule({ providers: testBackend().providers });
  vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
  const store = TestBed.inject(KeyValueStore);
  const kept = { var_usr_init: 1_700_000_000_000, var_stt_lang: 'DE' };
  await store.write(kept);
  const read = vi.spyOn(store, 'getMany').mockRejectedValue(new DOMException('Connection lost', 'UnknownError'));
  TestBed.inject(BootService);
  await TestBed.inject(LocalizationService).ready;
  await new Promise(resolve => setTimeout(resolve, 50));
  read.mockRestore();
  expect(await store.getMany(Object.keys(kept))).toEqual(Object.values(kept));
});

it('tells once of each post that a story has released, if need be after the next start', async () => {
  const raised: { id: string; open: () => void; isStillNew: () => Promise<boolean> }[] = [];
  const alert_newPost = async ({ id }: NewPost, open: () => void, isStillNew: () => Promise<boolean>) =>
    void raised.push({ id, open, isStillNew });
  const socials = {
    trigger: async (id: string) => ({ id }),
    newestPost: async () => null,
    filter: { kind: 'thr' },
    closeFilter: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [
      ...testBackend().providers,
      { provide: MolertsService, useValue: { alert_newPost } },
      { provide: SocialsService, useValue: socials },
    ],
  });
  const varias = TestBed.inject(VariasService);
  const hour = 3_600_000;
  const releases = { told: Date.now() - hour, missed: Date.now() - hour, old: Date.now() - 25 * hour };
  for (const [id, at] of Object.entries(releases)) await varias.setVariable(`trgpost_${id}`, at, true, true);
  await varias.keepHere('post_told', true);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  TestBed.inject(BootService);
  await vi.waitFor(async () => {
    await vi.advanceTimersByTimeAsync(10_000);
    expect(raised.map(({ id }) => id)).toEqual(['missed']);
  });
  TestBed.inject(EventsService).publish('socialsPostTriggered', { postId: 'told', at: Date.now() });
  await vi.waitFor(() => expect(raised.map(({ id }) => id)).toEqual(['missed', 'told']));
  for (const { isStillNew } of raised) expect([await isStillNew(), await isStillNew()]).toEqual([true, false]);
  const leads = vi.spyOn(TestBed.inject(NavigationService), 'navigateRoot').mockReturnValue(undefined);
  raised[0].open();
  expect(socials.closeFilter).toHaveBeenCalledBefore(leads);
  vi.useRealTimers();
});
