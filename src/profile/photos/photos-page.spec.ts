/*
 * Checks the photo gallery page and the service behind it against a test backend that holds a
 * handful of documents. The page tests go through one helper that opens the screen, put spies on
 * the services that a tap leads to, press buttons by their labels and compare the calls. The last
 * test leaves the page out and lets two loads of the service race.
 */
import { TestBed } from '@angular/core/testing';
import { ImageViewer } from '../../kit/pictures/image-viewer';
import { EngineService } from '../../engine/engine';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { SignalService } from '../../shell/signal';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { ScrapbookService } from '../scrapbook/scrapbook';
import { PhotosService } from './photos';
import { PhotosAppletPage } from './photos-page';

/**
 * 'lake' is received through the variable that open() stores, 'gift' through its own unl, while
 * 'boat' and 'dog' stay locked. 'dog' alone has a beat, so a tap on it asks a question first.
 */
const DOCUMENTS = {
  'contexts/lkh': { ord: 1, t: 'Kestrine', pho: true },
  'photos/lkh': {
    photos: [
      { id: 'lake', i: 1 },
      { id: 'boat', i: 2 },
      { id: 'gift', i: 3, unl: true },
      { id: 'dog', i: 4, beat: true, prj: 'kst', scn: 'kst_dog' },
    ],
  },
  'photos/shb': { photos: [{ id: 'well', i: 1 }] },
};

async function open(documents: Record<string, object> = DOCUMENTS) {
  const backend = testBackend({ documents });
  TestBed.configureTestingModule({ providers: backend.providers });
  const varias = TestBed.inject(VariasService);
  // Has to be stored before the screen opens, because loadPhotos reads the img_ variables once and
  // marks the photos from that answer.
  await varias.keepHere('img_lake', true);
  const screen = await openScreen(PhotosAppletPage);
  return { ...screen, varias };
}

it('opens and keeps what has reached the player, and tells how to get the rest', async () => {
  const { all, varias, tap } = await open();
  const show = vi.spyOn(TestBed.inject(ImageViewer), 'show').mockResolvedValue();
  const keep = vi.spyOn(TestBed.inject(ScrapbookService), 'keep').mockResolvedValue();
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  for (const photo of all('.photos button')) {
    photo.dispatchEvent(new KeyboardEvent('keydown', { key: 'ContextMenu' }));
  }
  // All four buttons got the key, yet the two locked photos must not reach the scrapbook.
  expect(keep.mock.calls.map(([{ photo }]) => photo)).toEqual(['lake', 'gift']);
  await tap('Photo 1');
  expect(show.mock.calls).toEqual([['lake.jpg']]);
  await tap('Unlock image 2');
  expect(tell.mock.calls[0][0].message).toBe(
    'Continue playing the story “Kestrine” or replay and try different choices to unlock this image.',
  );
  // Comes from opening the page, not from the taps above.
  expect(await varias.getVariable('ach_photos')).toBe(true);
});

it("opens the chat in the story's own feed", async () => {
  const { tap } = await open();
  vi.spyOn(TestBed.inject(Ask), 'choose').mockResolvedValue('openChat' as never);
  const request = vi.spyOn(TestBed.inject(EngineService), 'openEchoOrTell').mockResolvedValue();
  await tap('Unlock image 4');
  // The world is 'lkh' but the feed is 'kst': it is looked up through worldOf and not copied from
  // the context id.
  expect(request).toHaveBeenCalledExactlyOnceWith({ feedId: 'kst', projectId: 'kst', sceneId: 'kst_dog' });
});

it('says so when the chat does not open for want of a connection', async () => {
  const { tap } = await open();
  vi.spyOn(TestBed.inject(Ask), 'choose').mockResolvedValue('openChat' as never);
  const tell = vi.spyOn(TestBed.inject(SignalService), 'alertNoConnection').mockReturnValue();
  // The engine is not spied on here, so its own openEchoOrTell has to notice the flag and raise
  // the alert.
  TestBed.inject(SignalService).connected = false;
  await tap('Unlock image 4');
  expect(tell).toHaveBeenCalledOnce();
});

it('says that there is nothing yet where the only world has no photos', async () => {
  // Without a photos document loadPhotos falls back on an empty list.
  const { text } = await open({ 'contexts/lkh': DOCUMENTS['contexts/lkh'] });
  expect(text()).toContain('No photos available yet. Check back later!');
});

it('drops the photos of a world that the player has left', async () => {
  TestBed.configureTestingModule({ providers: testBackend({ documents: DOCUMENTS }).providers });
  const photos = TestBed.inject(PhotosService);
  // 'shb' is asked for last, so the answer for 'lkh' is not stored, whichever of the two arrives
  // first.
  await Promise.all([photos.loadPhotos('lkh'), photos.loadPhotos('shb')]);
  expect(photos.photos.map(({ id }) => id)).toEqual(['well']);
});
