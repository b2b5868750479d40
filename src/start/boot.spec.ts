import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { expect, it, vi } from 'vitest';
import { LocalizationService } from '../localization/localization';
import { KeyValueStore } from '../platform/key-value-store';
import { MolertsService } from '../alerts/molerts';
import { EventsService } from '../platform/events';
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

it('shows no card for a new post until the player has left the chat, also when another chat follows', async () => {
  const post = { id: 'bakery', at: 1 };
  const alerts = { alert_newPost: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      ...testBackend().providers,
      { provide: MolertsService, useValue: alerts },
      { provide: SocialsService, useValue: { trigger: async () => post } },
    ],
  });
  const router = TestBed.inject(Router);
  router.resetConfig([{ path: '**', children: [] }]);
  await router.navigateByUrl('/chat/?sceneId=kst1');
  TestBed.inject(BootService);
  vi.useFakeTimers();
  TestBed.inject(EventsService).publish('socialsPostTriggered', { postId: post.id, at: 1 });
  for (const address of ['/applets/kst', '/chat/?sceneId=kst2']) {
    await vi.advanceTimersByTimeAsync(500);
    await router.navigateByUrl(address);
  }
  await vi.advanceTimersByTimeAsync(60_000);
  expect(alerts.alert_newPost).not.toHaveBeenCalled();

  await router.navigateByUrl('/applets/kst');
  await vi.advanceTimersByTimeAsync(1_000);
  expect(alerts.alert_newPost).toHaveBeenCalledExactlyOnceWith(post, expect.any(Function));
  vi.useRealTimers();
});
