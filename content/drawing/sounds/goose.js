/** What is heard at a bus stop without a bus. */
import { breath, filter, spoken, swell, Track } from '../lib/sound.js';
import { wind } from './lake.js';

/** A goose says what she thinks: a reed that breaks from one note into the next. */
function honk(track, at, { length = 0.42, pitch = 290, level = 1 } = {}) {
  // The phase is summed up sample by sample, because the pitch changes on the way: worked out from
  // t, it would jump where the note breaks.
  let phase = 0;
  const air = breath(17);
  const throat = filter('band', i => 900 + 500 * Math.sin((i / 44100 / length) * Math.PI), 1.6);
  const beak = filter('band', 2300, 2.2);
  track.add(
    at,
    length,
    (t, i) => {
      // At 38 percent of its length the note leaps, with the default pitch from 290 to about 441
      // hertz.
      const broken = t > length * 0.38 ? 1.52 : 1;
      phase += (pitch * broken * (1 + 0.03 * Math.sin(t * 190))) / 44100;
      const reed = 2 * (phase % 1) - 1 + 0.25 * air();
      return (throat(reed, i) + 0.7 * beak(reed, i)) * swell(t, length, 0.03, 0.16);
    },
    { level },
  );
}

export function film() {
  const track = new Track(12);
  wind(track, { level: 0.4, seed: 21 }).level(0.16);
  const whisper = new Track(12);
  for (const [at, words] of [
    [2.1, "she's been here since six"],
    [9.9, 'sorry'],
  ]) {
    const voice = spoken(words, { voice: 'en-gb+whisper', speed: 160, pitch: 60 });
    whisper.add(at, voice.length / 44100, (_, i) => voice[i], { pan: 0.2 });
  }
  whisper.through(() => filter('band', 1900, 0.45)).level(0.34);
  // The goose has a track of its own, so that the room is added to neither wind nor whisper.
  const bird = new Track(12);
  honk(bird, 9);
  honk(bird, 11.1, { length: 0.22, pitch: 250, level: 0.35 });
  bird.room({ wet: 0.2, seconds: 0.9, dark: 2600 }).level(0.6);
  return track.mixIn(whisper).mixIn(bird).fade(0.3, 0.5).level(0.55);
}

/**
 * sound.js walks through the default export of each script in this folder, so the list has to
 * exist even when it is empty.
 */
export default [];
