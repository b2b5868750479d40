/** A message arrives: two soft taps on glass. */
import { filter, note, struck, Track } from '../lib/sound.js';

function message() {
  const track = new Track(0.75);
  const glass = [
    [1, 1, 0.13],
    [2.01, 0.22, 0.07],
    [3.98, 0.1, 0.025],
  ];
  track.add(0.01, 0.6, struck(note('D5'), glass, 0.004), { level: 0.7, pan: -0.15 });
  // The second tap comes 0.085 s after the first, a fifth higher, a little louder and from the
  // other side. It lasts until 0.695 s, just inside the 0.75 s of the track.
  track.add(0.095, 0.6, struck(note('A5'), glass, 0.004), { level: 0.8, pan: 0.15 });
  return track
    .through(() => filter('low', 5200))
    .room({ wet: 0.14, seconds: 0.6 })
    .fade(0.001, 0.25)
    .level(0.5);
}

export default [{ file: 'src/assets/sounds/receiveMessage.mp3', make: message, kbps: 96 }];
