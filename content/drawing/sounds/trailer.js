/** What one hears in the trailer of Sallowreach: the water, a match, a breath, and bells that answer. */
import { breath, filter, note, swell, Track } from '../lib/sound.js';
import { noise } from '../lib/random.js';
import { ANSWERS, LIT, OUT, SECONDS } from '../pictures/trailer.js';
import { bell, lap, wind } from './lake.js';

/**
 * Builds three layers, each with its own room and level, and mixes them at the end: water without
 * a room, match and breath close by, bells far off. LIT, OUT and ANSWERS come from the picture, so
 * the sounds move with it.
 */
export function trailer() {
  const track = new Track(SECONDS);
  wind(track, { level: 0.5, seed: 21 });
  for (let i = 0; i < 15; i++)
    lap(track, 0.3 + i * 0.82 + noise(i, 2, 5) * 0.5, { level: 0.34, seed: 500 + i, pan: noise(i, 7, 2) - 0.5 });
  // Done before the other layers are mixed in, so only wind and water are dulled.
  track.through(() => filter('low', 3000)).level(0.2);

  const close = new Track(SECONDS);
  const match = breath(71);
  // The pitch of the scratch falls from 4400 towards 2600 as the match catches.
  const scratch = filter('band', i => 2600 + 1800 * Math.exp(-i / 9000), 0.9);
  // A quick burst over a low, steady hiss, starting a quarter of a second before the light.
  close.add(
    LIT - 0.25,
    1.5,
    (t, i) => scratch(match(), i) * (0.9 * Math.exp(-t * 7) + 0.16) * swell(t, 1.5, 0.02, 1.1),
  );
  const air = breath(72);
  const blown = filter('band', i => 900 - 500 * Math.min(1, i / 20000), 0.8);
  close.add(OUT - 0.35, 0.8, (t, i) => blown(air(), i) * swell(t, 0.8, 0.25, 0.4), { level: 1.5 });
  close.room({ wet: 0.12, seconds: 0.5 }).level(0.32);

  const far = new Track(SECONDS);
  far.add(LIT + 0.2, 4, bell(note('D4'), { slow: 1.3 }), { level: 0.5 });
  // Each bell is given the rest of the track to ring out.
  ['A4', 'D#5', 'C5'].forEach((pitch, i) =>
    far.add(ANSWERS[i], SECONDS - ANSWERS[i], bell(note(pitch), { slow: 1.4 }), {
      level: 0.42,
      pan: [-0.6, 0.6, -0.2][i],
    }),
  );
  far.add(10.1, SECONDS - 10.1, bell(note('D2'), { slow: 2 }), { level: 1.1 });
  far.room({ wet: 0.6, seconds: 3.4, dark: 2200 }).level(0.4);
  return track.mixIn(close).mixIn(far).fade(0.8, 0.9).level(0.6);
}

/**
 * Lists no files; the sound is reached through trailer().
 */
export default [];
