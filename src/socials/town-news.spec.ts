/*
 * Tests how TownNews announces released posts, first through tellMissed, then through the event.
 * SocialsService is a stub whose `trigger` finds a post for each id, and alerts are written down
 * in `raised` instead of shown, so that their callbacks can be called by hand.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { MolertsService } from '../alerts/molerts';
import type { NewPost } from '../alerts/new-post-card';
import { EventsService } from '../platform/events';
import { NavigationService } from '../shell/navigation';
import { VariasService } from '../shell/variables/varias';
import { testBackend } from '../testing/backend';
import { SocialsService } from './socials';
import { TownNews } from './town-news';

const HOUR_MS = 3_600_000;

it('tells once of each post that a story on this phone has released, if need be after the next start', async () => {
  const raised: { id: string; open: () => void; isStillNew: () => Promise<boolean> }[] = [];
  const alert_newPost = async ({ id }: NewPost, open: () => void, isStillNew: () => Promise<boolean>) =>
    void raised.push({ id, open, isStillNew });
  const socials = { trigger: async (id: string) => ({ id }), filter: { kind: 'thr' }, closeFilter: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      ...testBackend().providers,
      { provide: MolertsService, useValue: { alert_newPost } },
      { provide: SocialsService, useValue: socials },
    ],
  });
  const varias = TestBed.inject(VariasService);
  // The releases have come with the account, the marks are this phone's.
  const releases = { told: 1, missed: 1, old: 25, elsewhere: 1 };
  for (const [id, hours] of Object.entries(releases))
    await varias.setVariable(`trgpost_${id}`, Date.now() - hours * HOUR_MS, true, true);
  // Only `missed` gets past tellMissed: `told` is marked as known, `old` is an hour past the limit
  // of 24, and `elsewhere` has no mark here at all.
  for (const [id, isKnown] of Object.entries({ told: true, missed: false, old: false }))
    await varias.keepHere(`post_${id}`, isKnown);

  await TestBed.inject(TownNews).tellMissed();
  await vi.waitFor(() => expect(raised.map(({ id }) => id)).toEqual(['missed']));
  // The event sets the mark back to false, so even a known post is told again.
  TestBed.inject(EventsService).publish('socialsPostTriggered', { postId: 'told', at: Date.now() });
  await vi.waitFor(() => expect(raised.map(({ id }) => id)).toEqual(['missed', 'told']));
  // Asking marks the post as known, hence false the second time.
  for (const { isStillNew } of raised) expect([await isStillNew(), await isStillNew()]).toEqual([true, false]);

  const leads = vi.spyOn(TestBed.inject(NavigationService), 'navigateRoot').mockReturnValue(undefined);
  // The stub has a thread open; it must be closed before the screen is shown.
  raised[0].open();
  expect(socials.closeFilter).toHaveBeenCalledBefore(leads);
});
