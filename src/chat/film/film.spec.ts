/*
 * Drives the film component through its buttons and the events of its video, inside a page element
 * like the one it looks for. jsdom plays nothing, so `pretendFilm` gives the video a state of its
 * own and sends the events a browser would. `show` builds one film, and a second call in the same
 * test adds another to the same page and providers. `settle` lets the fake time run on until the
 * captions are prepared.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { HifiService } from '../../sound/hifi';
import { Message } from '../../engine/story-format';
import { testBackend } from '../../testing/backend';
import { captionsToVtt } from '../../platform/caption-track';
import { Film } from './film';

/**
 * The key is the path that the captions are read from, with the language in capitals.
 */
const CAPTIONS = { 'captions/langs/EN/blink': { captions: ['(wind)', '', 'one\r\ntwo'] } };

let page: HTMLElement;

beforeEach(() => {
  vi.useFakeTimers();
  page = document.createElement('div');
  page.className = 'ion-page';
  document.body.append(page);
  // What the browser does and jsdom does not.
  HTMLDialogElement.prototype.showModal = function () {
    this.open = true;
  };
  HTMLDialogElement.prototype.close = function () {
    this.open = false;
  };
  HTMLElement.prototype.animate = vi.fn();
  // Set anew before each test, which would throw the second time if the property were not
  // configurable.
  Object.defineProperty(HTMLTrackElement.prototype, 'track', { configurable: true, value: {} });
  Object.assign(URL, { createObjectURL: () => 'blob:captions', revokeObjectURL: vi.fn() });
});
afterEach(() => page.remove());

it('runs three times, alone, and then gives the music back', async () => {
  const { video, tap, sound } = await show();
  await tap('Play video');
  expect(video.paused).toBe(false);
  expect(sound.mock.calls).toEqual([['ambient_pause'], ['clip_stopAll'], ['radio_pause'], ['album_pause']]);

  // Cleared so that the next check proves that a repeated run does not silence the other sounds a
  // second time.
  sound.mockClear();
  const runs = [video.end(), video.end()];
  expect(runs).toEqual(['plays again', 'plays again']);
  expect(sound).not.toHaveBeenCalled();
  expect(video.end()).toBe('stops');
  expect(sound.mock.calls).toEqual([['ambient_resume']]);

  // The next tap counts anew.
  await tap('Play video');
  // The third end left the video ended, and a tap on an ended film sets the count back to 1.
  expect([video.end(), video.end(), video.end()]).toEqual(['plays again', 'plays again', 'stops']);
});

it('shows the caption of the second, until the player turns them off', async () => {
  const { video, tap, text, button } = await show();
  expect(button('Toggle captions')).toBeUndefined();
  await tap('Play video');
  // The second is rounded down, so 2.99 still shows the third text, while 3 lies past the end of
  // the list and shows nothing.
  const shown = [0.5, 1.5, 2.99, 3].map(seconds => {
    video.currentTime = seconds;
    video.dispatchEvent(new Event('timeupdate'));
    TestBed.tick();
    return text('.caption');
  });
  expect(shown).toEqual(['(wind)', '', 'one\r\ntwo', '']);
  await tap('Toggle captions');
  expect(text('.caption')).toBeUndefined();
});

it('fills the screen at the same moment of the film, and plays on only if it played before', async () => {
  const { video, tap, fixture } = await show();
  const player = fixture.nativeElement.querySelector('dialog') as HTMLDialogElement;
  await tap('Play video');
  video.currentTime = 12.4;
  await tap('Watch full screen');
  expect([player.open, video.currentTime, video.paused]).toEqual([true, 12.4, false]);
  // Full screen there are no further runs: the first end already stops it.
  expect(video.end()).toBe('stops');
  await tap('Close full screen video');
  expect([player.open, video.paused]).toEqual([false, false]);

  await tap('Pause video');
  await tap('Watch full screen');
  // Opening starts even a paused film, and closing then restores the pause.
  expect(video.paused).toBe(false);
  await tap('Close full screen video');
  expect(video.paused).toBe(true);
});

it('stops when the page is left, also while it is still being prepared', async () => {
  const { fixture, video, tap, sound, button } = await show();
  // Clicked without `settle`, so the page is left while the captions are still being looked for.
  button('Play video')!.click();
  page.dispatchEvent(new Event('ionViewWillLeave'));
  await settle();
  expect(video.paused).toBe(true);

  await tap('Play video');
  await tap('Watch full screen');
  sound.mockClear();
  page.dispatchEvent(new Event('ionViewWillLeave'));
  expect(video.paused).toBe(true);
  // Leaving reaches the stop handling twice, by the pause event and directly, but the ambient
  // sound may come back only once.
  expect(sound.mock.calls).toEqual([['ambient_resume']]);
  fixture.destroy();
  expect(URL.revokeObjectURL).toHaveBeenCalledWith('blob:captions');
});

it('plays one film at a time, and the music stays silent when another takes over', async () => {
  const first = await show();
  const second = await show();
  await first.tap('Play video');
  await second.tap('Play video');
  expect([first.video.paused, second.video.paused]).toEqual([true, false]);
  // Both films use the spy of the first `show`, since the providers are set up only once in a
  // test.
  expect(first.sound).not.toHaveBeenCalledWith('ambient_resume');
});

it('plays without captions where there are none, and tells when the film is missing', async () => {
  const { video, tap, text, button } = await show({ vidId: 'silent' });
  await tap('Play video');
  expect(video.paused).toBe(false);
  expect(button('Toggle captions')).toBeUndefined();
  video.dispatchEvent(new Event('error'));
  TestBed.tick();
  expect(text('[role=status]')).toContain('lost in the fog');
});

it('writes captions for the phone’s own player', () => {
  // A blank text gets no cue, but those after it keep their number and second: the third text is
  // cue 3 and starts at 2 seconds. Line breaks become a space.
  expect(captionsToVtt(['a', ' ', 'b\r\nc'])).toBe(
    'WEBVTT\n\n1\n00:00:00.000 --> 00:00:01.000\na\n\n3\n00:00:02.000 --> 00:00:03.000\nb c\n\n',
  );
  expect(captionsToVtt([...Array(3_600).fill(''), 'late'])).toContain('01:00:00.000 --> 01:00:01.000\nlate');
});

async function show(message: Partial<Message> = {}) {
  const backend = testBackend({ documents: CAPTIONS });
  const sound = vi.fn();
  const calls = ['ambient_pause', 'ambient_resume', 'clip_stopAll', 'radio_pause', 'album_pause'];
  const hifi = Object.fromEntries(calls.map(name => [name, async () => void sound(name)]));
  // A film in the page means that the test module is already in use, and TestBed refuses to be
  // configured after that.
  if (!page.childElementCount) {
    TestBed.configureTestingModule({ providers: [...backend.providers, { provide: HifiService, useValue: hifi }] });
  }
  const fixture: ComponentFixture<Film> = TestBed.createComponent(Film);
  // Has to be in the page before the first tick, because the film looks for its page after the
  // first render and listens there for the leaving.
  page.append(fixture.nativeElement);
  fixture.componentRef.setInput('message', { i: 'm1', scn: 'scene', vid: true, vidId: 'blink', ...message });
  TestBed.tick();
  const element: HTMLElement = fixture.nativeElement;
  const video = pretendFilm(element.querySelector('video')!);
  const button = (label: string) =>
    element.querySelector<HTMLButtonElement>(`button[aria-label="${label}"]`) ?? undefined;
  const tap = async (label: string) => {
    TestBed.tick();
    button(label)!.click();
    await settle();
  };
  const text = (selector: string) => element.querySelector(selector)?.textContent?.trim();
  return { fixture, video, tap, button, text, sound };
}

/**
 * Ten steps of 200 ms make two seconds of fake time, and promises can go on between the steps.
 */
async function settle(): Promise<void> {
  // The captions' track is waited for.
  for (let step = 0; step < 10; step++) await vi.advanceTimersByTimeAsync(200);
  TestBed.tick();
}

/** A film that plays, pauses and ends as browsers tell it. */
function pretendFilm(video: HTMLVideoElement) {
  const tell = (event: string) => video.dispatchEvent(new Event(event));
  let [paused, ended, time] = [true, false, 0];
  Object.defineProperties(video, {
    paused: { get: () => paused },
    ended: { get: () => ended },
    currentTime: { get: () => time, set: seconds => (time = seconds) },
  });
  return Object.assign(video, {
    // Does nothing while the film runs, so there is no second play event, and starts from 0 after
    // an end.
    play: async () => {
      if (!paused) return;
      if (ended) time = 0;
      paused = ended = false;
      tell('play');
    },
    pause: () => {
      if (paused) return;
      paused = true;
      tell('pause');
    },
    // Sends pause before ended, as browsers do. The handlers run within the dispatch and may call
    // `play` at once, so `paused` tells afterwards whether another run has begun.
    end: () => {
      paused = ended = true;
      tell('pause');
      tell('ended');
      return paused ? 'stops' : 'plays again';
    },
  });
}
