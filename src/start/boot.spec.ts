/*
 * Starts BootService over a store whose reads fail and checks that what was kept before is still
 * there afterwards, so a failed read must not be taken for an empty store.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { LocalizationService } from '../localization/localization';
import { KeyValueStore } from '../platform/key-value-store';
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
  // The boot goes on by itself after the constructor, so its writes get time to arrive before the
  // check.
  await new Promise(resolve => setTimeout(resolve, 50));
  read.mockRestore();
  expect(await store.getMany(Object.keys(kept))).toEqual(Object.values(kept));
});
