/** The audiobooks: a voice close by, in a small room, and a page that is turned at its end. */
import { breath, filter, swell, Track } from '../lib/sound.js';
import { reading } from '../lib/voices.js';
import { BOOKS } from '../texts/books.js';
import { wind } from './lake.js';

/** Constant, so that the size of a file tells how long it takes. */
const FORMAT = { kbps: 48, mono: true };

function page(track, at) {
  const noise = breath(6);
  const paper = filter('band', i => 1500 + i * 0.1, 1.1);
  track.add(at, 0.5, (t, i) => paper(noise(), i) * swell(t, 0.5, 0.22, 0.26), { level: 0.5 });
}

function chapter(voice, lines) {
  const said = reading(voice, lines, { before: 1, after: 2.6, gap: 0.55 });
  const track = new Track(said.seconds);
  wind(track, { level: 0.012, seed: 5 });
  page(track, said.seconds - 1.6);
  return track.mixIn(said, 0.95).room({ wet: 0.07, seconds: 0.5, dark: 2500 }).fade(0.2, 0.8).level(0.82);
}

export default Object.entries(BOOKS).flatMap(([id, recordings]) =>
  Object.entries(recordings).flatMap(([lang, { voice, chapters }]) =>
    chapters.flatMap((lines, n) =>
      lines ? [{ file: `content/media/bookstore/${id}/${id}_${lang}_${n}.mp3`, make: () => chapter(voice, lines), ...FORMAT }] : [],
    ),
  ),
);
