/*
 * Runs one player through a refusal, a first record, a step back and a step forward against a test
 * backend. The steps build on each other: each finds the documents that the one before has left,
 * so their order matters.
 */
import { TestBed } from '@angular/core/testing';
import { FeedBeat } from '../engine/beats';
import { FeedService } from '../engine/feed';
import { Auth } from '../platform/auth';
import { SharedClock } from '../platform/shared-clock';
import { ConsentService } from '../shell/consent';
import { testBackend } from '../testing/backend';
import { FeedJournal } from './feed-journal';

it('notes how far players come, forwards only and with their consent', async () => {
  const backend = testBackend();
  TestBed.configureTestingModule({ providers: backend.providers });
  const hasConsent = vi.spyOn(TestBed.inject(ConsentService), 'hasConsent').mockResolvedValue(false);
  // The phone's own may be ahead.
  vi.spyOn(TestBed.inject(SharedClock), 'now').mockResolvedValue(1_000);
  const { uid } = await TestBed.inject(Auth).signInAnonymously();
  // The journal reads `feedSegment` from the state of this feed, so the feed has to exist before
  // anything is tracked.
  TestBed.inject(FeedService).createFeed('shb');
  const journal = TestBed.inject(FeedJournal);
  const latest = () => backend.read(`journ/shb/journ/${uid}`);
  const open = (prog: number) => journal.trackProgress('shb', { i: `b${prog}`, prog, scn: `s${prog}` } as FeedBeat);

  await open(500);
  expect(latest()).toBeNull();
  hasConsent.mockResolvedValue(true);
  await open(500);
  expect(latest()).toMatchObject({
    i: 'b500',
    prog: 500,
    at: 1_000,
    u: uid,
    feed: 'shb2',
    lang: 'EN',
    tik: 0,
    scn: 's500',
  });

  await open(300);
  // 300 lies below the 500 already noted, so neither the latest record nor a step of its own is
  // written.
  expect([latest()!['prog'], backend.read(`journ/shb/purr/300_${uid}`)]).toEqual([500, null]);
  await open(600);
  // Both paths get the same record.
  expect(latest()).toEqual(backend.read(`journ/shb/purr/600_${uid}`));
  expect(latest()).toMatchObject({ prog: 600 });
});
