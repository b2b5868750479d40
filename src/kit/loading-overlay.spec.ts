/*
 * Runs four pieces of work at once against a stubbed LoadingController, whose set holds the
 * messages on display, and looks at it every 300 ms.
 */
import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';
import { vi } from 'vitest';
import { LoadingOverlay } from './loading-overlay';

it('covers the screen only for work that lasts, and each work closes its own cover', async () => {
  vi.useFakeTimers();
  const open = new Set<string>();
  const create = async ({ message }: { message: string }) => ({
    present: async () => open.add(message),
    dismiss: async () => open.delete(message),
  });
  TestBed.configureTestingModule({ providers: [{ provide: LoadingController, useValue: { create } }] });
  const loading = TestBed.inject(LoadingOverlay);
  // All of them end by rejecting, so a cover that goes away shows that failure closes it, too.
  const lasting = (ms: number) => () => new Promise<void>((_, reject) => setTimeout(reject, ms));
  const all = Promise.allSettled([
    loading.during(true, 'quick', lasting(50)),
    loading.during(true, 'long', lasting(500)),
    loading.during(true, 'longer', lasting(900)),
    loading.during(false, 'unseen', lasting(900)),
  ]);
  const seen = [];
  for (const ms of [300, 300, 300, 300]) {
    await vi.advanceTimersByTimeAsync(ms);
    seen.push([...open]);
  }
  // Covers open after 100 ms: the work of 50 is over by then, that of 500 is gone at the second
  // look, that of 900 at the third.
  expect(seen).toEqual([['long', 'longer'], ['longer'], [], []]);
  await all;
});
