/*
 * Plays the sound and the film of a post against a pretended media element and a pretended
 * IntersectionObserver, so that time and sight move when a test says so. The helper show() opens a
 * component, replaces the playing parts of its audio or video element and reports the metadata
 * before the screen settles. From there the tests tap, move the time or report a sight, and read
 * the element's state, the text drawn and what was counted. Captions come from a test backend that
 * knows those of one sound.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { TelemetryService } from '../../shell/telemetry';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { pauseCurrentPostPlayer } from './one-player';
import { PostAudio } from './post-audio';
import { PostVideo } from './post-video';

/**
 * The index is the second: the first line holds from 0 to 1 s, nothing from 1 to 2, the last from
 * 2 to 3. The path has EN because that is the default of lang.
 */
const CAPTIONS = { 'captions/langs/EN/siren': { captions: ['(a siren)', '', '(silence)'] } };
const verify = vi.fn();
/**
 * The callbacks of the observers in the order they were made, for a test to call in the browser's
 * stead.
 */
let sights: ((entries: object[]) => void)[];

beforeEach(() => {
  verify.mockClear();
  sights = [];
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(report: (entries: object[]) => void) {
        sights.push(report);
      }
      observe() {}
      disconnect() {}
    },
  );
  Object.defineProperty(HTMLTrackElement.prototype, 'track', { configurable: true, value: {} });
  Object.assign(URL, { createObjectURL: () => 'blob:captions', revokeObjectURL: vi.fn() });
  const telemetry = { provide: TelemetryService, useValue: { verify } };
  TestBed.configureTestingModule({ providers: [...testBackend({ documents: CAPTIONS }).providers, telemetry] });
});
// Brings back the real IntersectionObserver. What was put on HTMLTrackElement and URL was not
// stubbed through vi and stays.
afterEach(() => vi.unstubAllGlobals());

it('plays one medium at a time, and starts anew at its end', async () => {
  const sound = await show(PostAudio, { aud: 'siren' });
  const film = await show(PostVideo, { vid: 'lamp' });
  await sound.tap('Play');
  sound.medium.moveTo(1.2);
  await film.tap('Play video');
  expect([sound.medium.paused, film.medium.paused]).toEqual([true, false]);
  // Being pushed aside by the film pauses the sound but keeps its place.
  expect(sound.medium.currentTime).toBe(1.2);
  pauseCurrentPostPlayer();
  expect(film.medium.paused).toBe(true);

  await sound.tap('Play');
  sound.medium.end();
  await sound.settle();
  await sound.tap('Play again');
  expect([sound.medium.paused, sound.medium.currentTime]).toEqual([false, 0]);
  // The sound was played three times and is counted once, at its first start.
  expect(verify.mock.calls).toEqual([['socials_audio_siren'], ['socials_video_lamp']]);
});

it('tells what is left, and the words of each second', async () => {
  const { tap, medium, text, settle } = await show(PostAudio, { aud: 'siren' });
  const shown = async (seconds: number) => {
    medium.moveTo(seconds);
    await settle();
    return [text('.clock'), text('.caption')];
  };
  expect(text('.clock')).toBe('1:15');
  await tap('Play');
  await settle();
  // 74.9 s are left at 0.5 and round to 75, so the clock has not moved yet. At 15.9 the 59.5 left
  // round up to a full minute. A blank caption, or a second past the last one, draws no caption
  // element.
  expect([await shown(0.5), await shown(1.5), await shown(2), await shown(15.9)]).toEqual([
    ['1:15', '(a siren)'],
    ['1:14', undefined],
    ['1:13', '(silence)'],
    ['1:00', undefined],
  ]);
  medium.end();
  await settle();
  expect(text('.clock')).toBe('1:15');
});

it('finds the place by finger and by keys', async () => {
  const { element, medium } = await show(PostAudio, { aud: 'siren' });
  const waveform = element.querySelector<HTMLElement>('.waveform')!;
  waveform.setPointerCapture = () => {};
  // A waveform from 100 to 300 px: a touch at 200 is halfway, and half of 75.4 s is 37.7.
  waveform.getBoundingClientRect = () => ({ left: 100, width: 200 }) as DOMRect;
  // A plain event will do, as the handlers read no more than clientX, the type and the target, and
  // the capture above ignores the pointer's id.
  const touch = (type: string, clientX: number) =>
    waveform.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { clientX }));
  touch('pointerdown', 200);
  expect([medium.currentTime, medium.paused]).toEqual([37.7, true]);
  // Its own time goes on under the finger.
  medium.dispatchEvent(new Event('timeupdate'));
  // Far beyond the right edge and then left of it: both are held to the ends, 75.4 and 0. Letting
  // go is what starts the sound.
  touch('pointermove', 900);
  touch('pointerup', -50);
  expect([medium.currentTime, medium.paused]).toEqual([0, false]);
  // From 0 to 2, to the end at 75.4, and 2 back from there.
  for (const key of ['ArrowRight', 'End', 'ArrowLeft']) waveform.dispatchEvent(new KeyboardEvent('keydown', { key }));
  expect(medium.currentTime).toBe(73.4);
});

it('pauses out of sight, and plays muted where sound needs a tap', async () => {
  const { tap, medium, settle } = await show(PostVideo, { vid: 'lamp' });
  const play = medium.play;
  // Refuses as a browser does that allows muted playing without a tap; the component has to mute
  // and try again.
  medium.play = async () => {
    if (!medium.muted) throw new DOMException('', 'NotAllowedError');
    await play();
  };
  await tap('Play video');
  expect([medium.paused, medium.muted]).toEqual([false, true]);
  await tap('Sound on');
  expect(medium.muted).toBe(false);
  const sight = (intersectionRatio: number) =>
    sights[0]([{ isIntersecting: true, intersectionRatio, boundingClientRect: { top: 0 } }]);
  // The film's limit is 0.35, so 0.36 plays on and 0.34 pauses. Coming back into full sight does
  // not start it again.
  sight(0.36);
  expect(medium.paused).toBe(false);
  sight(0.34);
  sight(1);
  await settle();
  expect(medium.paused).toBe(true);
});

it('frames a film as far as the feed allows, and says when it is missing', async () => {
  const { element, medium, settle, text, tap } = await show(PostVideo, { vid: 'tall' });
  Object.defineProperties(medium, { videoWidth: { value: 9 }, videoHeight: { value: 16 } });
  medium.dispatchEvent(new Event('loadedmetadata'));
  await settle();
  // 9 by 16 is 0.5625, narrower than the feed allows, so the frame stops at 0.8. The size comes
  // while the film still settles and is taken at once.
  expect(element.style.aspectRatio).toBe('0.8 / 1');
  medium.dispatchEvent(new Event('error'));
  await settle();
  expect(text('[role=status] p')).toContain('lost in the fog');
  await tap('Try again');
  expect(medium.paused).toBe(false);
});

/**
 * The medium's name serves as the post's id too, which is why the counted names end in siren and
 * lamp.
 */
async function show(part: Type<PostAudio | PostVideo>, post: { aud?: string; vid?: string }) {
  const screen = await openScreen(part, { post: { id: post.aud ?? post.vid, ...post } });
  const medium = pretendMedium(screen.element.querySelector('audio, video')!);
  await screen.settle();
  const text = (selector: string) => screen.element.querySelector(selector)?.textContent?.trim();
  return { ...screen, medium, text };
}

/** Plays, pauses and ends as browsers tell it. */
function pretendMedium(medium: HTMLMediaElement) {
  const tell = (event: string) => medium.dispatchEvent(new Event(event));
  // Playing does not move the time by itself; it changes through moveTo, end or a set currentTime.
  let [paused, time] = [true, 0];
  Object.defineProperties(medium, {
    paused: { get: () => paused },
    duration: { value: 75.4 },
    currentTime: { get: () => time, set: seconds => (time = seconds) },
  });
  Object.assign(medium, {
    play: async () => {
      paused = false;
      tell('play');
    },
    pause: () => {
      paused = true;
      tell('pause');
    },
  });
  // Without this the length would stay 0, the clock empty, and seeking would do nothing.
  tell('loadedmetadata');
  return Object.assign(medium, {
    moveTo(seconds: number) {
      time = seconds;
      tell('timeupdate');
    },
    // Pause comes before ended, as in browsers, and the time is left at the end, so playing again
    // has to rewind.
    end() {
      [paused, time] = [true, 75.4];
      tell('pause');
      tell('ended');
    },
  });
}
