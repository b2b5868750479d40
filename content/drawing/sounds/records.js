/** The records of the shop: five of them, with twelve pieces. `lowlights` and `boathouse` on the radio play them, too. */
import { Band, chord, DRUM } from '../lib/band.js';
import { breath, filter, RATE, Track } from '../lib/sound.js';
import music from './music.js';

/**
 * Turns 'Am | Fmaj7' into ['Am', 'Fmaj7']. A chord's place in the list gives its starting beat, so
 * one chord too many pushes all that follow out of step with the melodies, which are set at fixed
 * beats.
 */
const bars = text => text.split('|').map(bar => bar.trim());

/** As loud as the others, whatever it is made of; single peaks give way softly. */
function mastered(track, { loud = 0.15, fadeIn = 0.02, fadeOut = 4 } = {}) {
  // The high pass and the fades come before the measuring, so that the gain fits what will be
  // heard.
  track.through(() => filter('high', 32)).fade(fadeIn, fadeOut);
  const window = RATE / 2;
  const powers = [];
  // Power is taken in steps of half a second, and a shorter piece left at the end is not counted.
  // The track must fill at least one step, or there is nothing to measure by.
  for (let from = 0; from + window <= track.length; from += window) {
    let power = 0;
    for (let i = from; i < from + window; i++) power += track.left[i] ** 2 + track.right[i] ** 2;
    powers.push(power / window / 2);
  }
  // The power four fifths up the sorted list stands for the whole piece: of 100 steps, 19 are
  // louder. So rests and quiet endings hardly drive the gain up. The comparison is needed, because
  // a plain sort would order the numbers as text.
  powers.sort((a, b) => a - b);
  // `loud` is compared with the root of the mean power. If 0.15 is asked for and the power is
  // 0.0009, the root is 0.03 and the gain 5.
  const gain = loud / Math.sqrt(powers[Math.floor(powers.length * 0.8)]);
  for (const side of [track.left, track.right])
    for (let i = 0; i < side.length; i++) {
      const x = side[i] * gain;
      // Up to 0.6 a sample passes unchanged. What goes over is bent towards a ceiling of 0.94: 1.0
      // becomes about 0.88. The curve leaves 0.6 with the same slope, so there is no kink to hear.
      const over = Math.abs(x) - 0.6;
      side[i] = over > 0 ? Math.sign(x) * (0.6 + 0.34 * Math.tanh(over / 0.34)) : x;
    }
  return track;
}

/** Comes back from the other side, each time fainter and darker. */
function echo(track, { seconds, level = 0.4, again = 0.45, dark = 2400 }) {
  const delay = Math.round(seconds * RATE);
  // One filter for each side, since a filter remembers what went through it and the sides must not
  // mix there.
  const [left, right] = [filter('low', dark), filter('low', dark)];
  const [fromLeft, fromRight] = [new Float32Array(track.length), new Float32Array(track.length)];
  // The first echo can only come after one delay; starting here also keeps `i - delay` from
  // falling below zero.
  for (let i = delay; i < track.length; i++) {
    // Each side listens to the other, to its sound and to its echo. With level 0.42 and again 0.5,
    // a tone on the left comes back on the right at 0.42, on the left at 0.21, on the right at
    // 0.105, darker by one more filter each time. `again` has to stay below 1, or the echo would
    // not die.
    fromLeft[i] = left(track.right[i - delay] * level + fromRight[i - delay] * again, i);
    fromRight[i] = right(track.left[i - delay] * level + fromLeft[i - delay] * again, i);
  }
  // The echoes are added in a second pass because the loop above reads the dry track. Added at
  // once, they would be fed back through `level` too, on top of `again`.
  for (let i = 0; i < track.length; i++) {
    track.left[i] += fromLeft[i];
    track.right[i] += fromRight[i];
  }
  return track;
}

/** An old machine: it does not run evenly, and it breathes. */
function taped(track, { wow = 0.0016, hiss = 0.004, dark = 5200 }) {
  for (const side of ['left', 'right']) {
    // The old samples stay whole in `from` while the new ones are made, as the reading point moves
    // to and fro and needs neighbours that are not yet changed.
    const from = track[side];
    track[side] = from.map((_, i) => {
      const t = i / RATE;
      // The reading point lags behind by a delay that wanders around 1.2 * `wow` seconds, about
      // 2.3 ms for a wow of 0.0019. While the lag grows the pitch sinks, and while it shrinks the
      // pitch rises. The three sines have unlike speeds, so the swaying does not soon repeat.
      const at = i - RATE * wow * (1.2 + Math.sin(2.9 * t) + 0.5 * Math.sin(7.3 * t + 1) + 0.12 * Math.sin(41 * t));
      const whole = Math.floor(at);
      // Before the first sample there is silence.
      if (whole < 0) return 0;
      // The point falls between two samples, so it takes a share of both; whole samples alone
      // would crackle as it moves.
      return from[whole] + ((from[whole + 1] ?? 0) - from[whole]) * (at - whole);
    });
  }
  // The hiss is added after the low pass and the halving, so neither touches it. Put before them,
  // it would be darker and half as loud.
  track.through(() => filter('low', dark)).level(0.5);
  return noise(track, hiss, 1800);
}

function noise(track, level, colour, seed = 5) {
  for (const side of ['left', 'right']) {
    // The sides get seeds one apart, so the noise is not the same left and right and spreads out
    // instead of sitting in the middle.
    const air = breath(seed + (side === 'left' ? 0 : 1));
    const tone = filter('band', colour, 0.35);
    const samples = track[side];
    for (let i = 0; i < samples.length; i++) samples[i] += tone(air(), i) * level;
  }
  return track;
}

/** "First Lamp" by Odile Marrow: a slow waltz for one piano. */
function firstLamp() {
  // 35 is the number of bars in `hand`: two to open, four times eight, one to close. It has to be
  // known before the band is made, because `slowing` counts its beats from the end, so change both
  // together.
  const ending = 35 * 3;
  const band = new Band({ tempo: 68, seed: 11, loose: 0.012, slowing: [[ending - 6, 1.18], [ending - 3, 1.45]] });
  const piano = band.hire('piano', { soft: 0.35 });
  const first = bars('Fmaj9 | Bbmaj9 | Fmaj9 | Bbmaj9 | Am7 | Dm7 | Gm7 | C7sus');
  const second = bars('Fmaj9 | Bbmaj9 | Fmaj9 | Bbmaj9 | Am7 | Dm7 | Gm7 | Fadd9');
  const middle = bars('Dm7 | Am7 | Bbmaj9 | F/A | Gm7 | Dm7 | Ebmaj9 | C7sus');
  // Notes come with their beats, and a dash is a rest. A tune fills 24 beats, eight bars of three,
  // which is why they enter at 6, 30, 54 and 78.
  const tunes = {
    first: '- 1 A4 1 C5 1 F5 2 E5 1 C5 3 - 1 D5 1 E5 1 C5 2 A4 1 F4 2 G4 1 Bb4 2 A4 1 G4 3',
    second: '- 1 A4 1 C5 1 F5 2 G5 1 A5 3 - 1 G5 1 F5 1 E5 2 C5 1 D5 2 F5 1 Bb4 1 D5 1 C5 1 A4 3',
    middle: 'A5 2 F5 1 E5 3 D5 2 F5 1 C5 3 Bb4 1 D5 1 F5 1 A5 2 E5 1 G5 2 D5 1 C5 3',
    last: '- 1 A4 1 C5 1 F5 2 G5 1 A5 3 - 1 G5 1 F5 1 E5 2 C5 1 D5 2 F5 1 Bb4 2 C5 1 F4 3',
  };
  const hand = ['Fmaj9', 'Bbmaj9', ...first, ...second, ...middle, ...second, 'Fadd9'];
  hand.forEach((name, i) => {
    const { bass, upper } = chord(name, 57);
    // The two opening bars and the last two are played more softly.
    const soft = i < 2 || i > 32 ? 0.3 : 0.36;
    // The bass falls on beat one and the chord on two. Both last a tenth of a beat beyond the bar,
    // so no hole opens before the next.
    piano.play(i * 3, bass, 3.1, { loud: soft + 0.06 });
    piano.play(i * 3 + 1, upper, 2.1, { loud: soft, roll: 0.018 });
  });
  piano.sing(6, tunes.first, { loud: 0.52, hold: 1.1, swell: 0.1 });
  piano.sing(30, tunes.second, { loud: 0.55, hold: 1.1, swell: 0.12 });
  piano.sing(54, tunes.middle, { loud: 0.58, hold: 1.1, swell: 0.1 });
  piano.sing(78, tunes.last, { loud: 0.46, hold: 1.1, swell: 0.1 });
  // The last two notes come on the third beat of the final bar, at 104.
  piano.play(ending - 3 + 2, 'F5 C6', 4, { loud: 0.3, roll: 0.25 });
  return mastered(band.record().room({ wet: 0.3, seconds: 2.6, dark: 3000 }), { loud: 0.12 });
}

/** "Snow on the Switchboard": the hands hardly move, and it falls and falls. */
function snow() {
  const loops = bars('Am | Fmaj7 | C/E | G | Am | Fmaj7 | Dm7 | E7sus');
  const turn = bars('Dm7 | Am7 | Fmaj9 | C/E | Dm7 | Am7 | Bm7b5 | E7b9');
  // 32 bars in all. Half the loop leads in alone, so the tune enters at beat 16; the turn begins
  // at bar 12, beat 48, and the loop comes back at bar 20, beat 80.
  const order = [...loops.slice(0, 4), ...loops, ...turn, ...loops, 'Am', 'Fmaj7', 'C/E', 'Am'];
  const last = order.length * 4;
  const band = new Band({ tempo: 80, seed: 23, loose: 0.007, slowing: [[last - 6, 1.2], [last - 2, 1.5]] });
  const piano = band.hire('piano', { soft: 0.4 });
  const far = band.hire('strings', { level: 0.34, soft: 0.5 });
  order.forEach((name, i) => {
    const { bass, upper } = chord(name, 62);
    // If the chord has only two upper notes, the lowest an octave up stands in for the third, so
    // the pattern finds all its keys.
    const [low, mid, high = upper[0] + 12] = upper;
    // The loudness makes one arch over the piece: 0.36 at the start, 0.46 at bar 16 and nearly
    // back at the end.
    const arch = 0.36 + 0.1 * Math.sin((Math.PI * i) / order.length);
    piano.play(i * 4, bass, 4, { loud: arch + 0.04 });
    // Eight half beats fill the bar. A key rings for 1.6 beats, so about three sound together.
    const pattern = [low, high, mid, high, low + 12, high, mid, high];
    pattern.forEach((key, n) => piano.play(i * 4 + n / 2, key, 1.6, { loud: arch * (n === 0 ? 0.95 : 0.78) }));
    // The strings come in with the turn and leave two bars before the end.
    if (i >= 12 && i < order.length - 2) far.play(i * 4, upper, 4.2, { loud: 0.32 });
  });
  const tune = '- 2 E5 2 A5 4 - 2 G5 1 E5 1 D5 4 - 2 E5 2 C5 3 D5 1 F5 2 E5 2 B4 4';
  piano.sing(16, tune, { loud: 0.56, swell: 0.08 });
  piano.sing(48, 'F5 2 E5 2 C5 4 A4 2 C5 2 G5 4 F5 2 E5 2 C5 2 B4 2 D5 4 B4 4', { loud: 0.6, swell: 0.1 });
  piano.sing(80, tune, { loud: 0.5, up: 12, swell: 0.06 });
  return mastered(band.record().room({ wet: 0.34, seconds: 3.2, dark: 2800 }), { loud: 0.12 });
}

/** "Nobody Turns It Off": late, and nobody wants to go first. */
function nobody() {
  const first = bars('Ebmaj9 | Cm7 | Fm7 | Bb7sus | Gm7 | C7b9 | Fm7 | Bb13');
  const second = bars('Abmaj9 | Abm6 | Gm7 | C7b9 | Fm7 | Bb13 | Ebadd9 | Ebadd9');
  // 24 bars, the second half twice. The piano sings over the first 16; from beat 64 the cello has
  // the repeat.
  const order = [...first, ...second, ...second];
  const last = order.length * 4;
  const band = new Band({ tempo: 62, seed: 31, loose: 0.014, slowing: [[last - 10, 1.12], [last - 4, 1.35]] });
  const piano = band.hire('piano', { soft: 0.35 });
  const cello = band.hire('cello', { level: 0.5, pan: 0.25, soft: 0.4 });
  order.forEach((name, i) => {
    const { bass, upper } = chord(name, 58);
    piano.play(i * 4, bass, 4, { loud: 0.42 });
    piano.play(i * 4 + 1, upper, 3, { loud: 0.34, roll: 0.03 });
    // In bars with an odd index the two top notes are touched again on beat four. The last bar is
    // such a bar too, so it has to be left out by name.
    if (i % 2 && i < order.length - 1) piano.play(i * 4 + 3, upper.slice(-2), 1, { loud: 0.28 });
  });
  piano.sing(0, 'G5 2 F5 1 D5 1 Eb5 3 - 1 C5 1 Eb5 1 Ab5 2 G5 3 F5 1', { loud: 0.56, swell: 0.1 });
  piano.sing(16, 'D5 2 F5 1 Bb5 1 G5 3 E5 1 F5 1 Ab4 1 C5 1 Eb5 1 D5 4', { loud: 0.58, swell: 0.1 });
  piano.sing(32, 'Eb5 1 G5 1 C6 2 B5 2 Ab5 1 F5 1 Bb5 3 G5 1 E5 4', { loud: 0.62, swell: 0.1 });
  piano.sing(48, 'Ab5 1 G5 1 F5 1 C5 1 D5 2 G5 1 F5 1 Eb5 4 - 4', { loud: 0.54, swell: 0.1 });
  // The cello takes up what the piano sang from beat 32, an octave lower, while the piano only
  // keeps the chords.
  cello.sing(64, 'Eb4 1 G4 1 C5 2 B4 2 Ab4 1 F4 1 Bb4 3 G4 1 E4 4', { loud: 0.55, hold: 1.03, swell: 0.15 });
  cello.sing(80, 'Ab4 1 G4 1 F4 1 C4 1 D4 2 G4 1 F4 1 Eb4 6', { loud: 0.5, hold: 1.03, swell: 0.15 });
  piano.play(last - 2, 'Bb5 D6 G6', 5, { loud: 0.28, roll: 0.3 });
  return mastered(band.record().room({ wet: 0.3, seconds: 2.8, dark: 3000 }), { loud: 0.12 });
}

/** Root, two steps between, and a half tone before the next root. */
function walk(bass, names, { beats = 4, loud = 0.62 } = {}) {
  names.forEach((name, i) => {
    const { bass: root } = chord(name);
    // The last name leads back to the first, so the list is walked as a circle.
    const { bass: next } = chord(names[(i + 1) % names.length]);
    // "m" after the root means a minor third, but "Fmaj7" has that letter too, hence the second
    // test. So Gm7 gives 3, while Fmaj7 and D7b9 give 4.
    const third = /^[A-G][#b]?m/.test(name) && !/maj/.test(name) ? 3 : 4;
    // Bm7b5 has its fifth a half tone lower. A name like D7b9 does not match and keeps 7.
    const fifth = name.includes('b5') ? 6 : 7;
    // The fourth step leads in from below if the next root lies more than four half tones up, and
    // otherwise from above. On major chords, from root 41 to 38 the bass goes 41, 45, 48, 39; from
    // 38 to 43 it goes 38, 42, 45, 42.
    const steps = [root, root + third, root + fifth, next + (next > root + 4 ? -1 : 1)];
    // In every third bar the bass climbs to the octave instead, so that the line does not run the
    // same way all the time.
    const up = i % 3 === 2 ? [root, root + fifth, root + 12, next + 1] : steps;
    up.slice(0, beats).forEach((key, n) =>
      bass.play(i * beats + n, key, 0.92, { loud: loud * (n % 2 ? 0.94 : 1) }),
    );
  });
}

/** "Second Coffee" by the Sunday Wharf Trio: it swings, but nobody gets up for it. */
function secondCoffee() {
  const a = bars('Fmaj7 | D7b9 | Gm7 | C13 | Am7 | D7b9 | Gm7 | C13');
  const b = bars('Bbmaj7 | Bm7b5 | Am7 | D7b9 | Gm7 | C13 | F6 | C13');
  // Six times eight bars, two more as a tag, then two for the last chord. Those two are cut off
  // for the walking bass and for the loop below, and `end` is their first beat, 200.
  const order = [...a, ...b, ...a, ...b, ...a, ...b, ...b.slice(4, 6), 'F6', 'F6'];
  const band = new Band({ tempo: 112, seed: 41, swing: 0.15, loose: 0.007 });
  const vibes = band.hire('vibraphone', { level: 0.78, pan: 0.25 });
  const keys = band.hire('piano', { level: 0.62, pan: -0.35, soft: 0.3 });
  const bass = band.hire('bass', { level: 0.92 });
  const drums = band.hire('brushes', { level: 0.7 });
  walk(bass, order.slice(0, -2));
  const end = (order.length - 2) * 4;
  bass.play(end, 'F2', 5, { loud: 0.6 });
  order.slice(0, -2).forEach((name, i) => {
    const { upper } = chord(name, 60);
    // The piano has four different places for its chords, one set for each bar of a group of four.
    const places = [[0.5, 2.5], [1.5], [0, 2.5], [1.5, 3.5]][i % 4];
    for (const place of places) keys.play(i * 4 + place, upper, 0.55, { loud: 0.4 });
    for (const n of [0, 1, 2, 3]) {
      // The cymbal goes long, long-short, long, long-short: the extra stroke after beats two and
      // four is moved by the band's swing. The pedal closes on two and four as well.
      drums.play(i * 4 + n, DRUM.ride, 0.5, { loud: n % 2 ? 0.58 : 0.43 });
      if (n % 2) drums.play(i * 4 + n + 0.5, DRUM.ride, 0.3, { loud: 0.35 });
      if (n % 2) drums.play(i * 4 + n, DRUM.pedalHat, 0.3, { loud: 0.49 });
      drums.play(i * 4 + n, DRUM.swish, 0.9, { loud: 0.43 });
    }
    if (i % 4 === 3) drums.play(i * 4 + 3.5, DRUM.tap, 0.3, { loud: 0.52 });
  });
  const head = {
    a: '- 1 A4 .5 C5 .5 E5 1 D5 1 C5 .5 A4 .5 F#4 2 - 1 - .5 G4 .5 Bb4 .5 D5 .5 F5 1 E5 .5 D5 .5 E5 .5 C5 .5 A4 2 - 1',
    b: '- .5 G4 .5 C5 .5 E5 .5 G5 1 E5 1 F#5 .5 Eb5 .5 C5 .5 A4 .5 Bb4 1 - 1 D5 1.5 Bb4 .5 G4 1 A4 .5 Bb4 .5 A4 3 - 1',
    c: 'D5 1.5 F5 .5 A5 1 F5 1 D5 1 A4 .5 B4 .5 D5 2 C5 1.5 E5 .5 G5 1 E5 1 F#5 1 Eb5 1 C5 1 A4 1',
    d: 'Bb4 .5 C5 .5 D5 .5 F5 .5 A5 1 G5 1 E5 1.5 C5 .5 A4 2 F4 1 A4 1 C5 1.5 D5 .5 C5 4',
    solo1: 'C5 .5 E5 .5 G5 .5 A5 .5 - 1 G5 .5 E5 .5 F#5 1 Eb5 .5 C5 .5 - 2 - .5 Bb4 .5 D5 .5 F5 .5 A5 1 G5 .5 F5 .5 E5 .5 D5 .5 C5 .5 A4 .5 Bb4 2',
    solo2: 'C5 1 - 1 E5 .5 G5 .5 C6 1 A5 .5 F#5 .5 Eb5 .5 C5 .5 - 2 Bb5 1 A5 .5 G5 .5 F5 .5 D5 .5 Bb4 1 E5 .5 F5 .5 G5 .5 A5 .5 G5 2',
  };
  // An entry lasts four bars, so entry `i` starts at beat `i * 16`. The two places without a tune
  // keep beats 96 to 128 free for the piano, and the later entries stay where they belong.
  const lines = [head.a, head.b, head.c, head.d, head.solo1, head.solo2, '', '', head.a, head.b, head.c, head.d];
  lines.forEach((line, i) => line && vibes.sing(i * 16, line, { loud: 0.62, hold: 1.2, swell: 0.08 }));
  // The piano gets eight bars, as always.
  keys.sing(96, 'F4 .5 A4 .5 D5 1 F5 1 D5 1 F5 .5 D5 .5 A4 1 - 2 E5 .5 C5 .5 A4 .5 G4 .5 E5 1 G5 1 F#5 .5 Eb5 .5 C5 .5 A4 .5 - 2', { loud: 0.7 });
  keys.sing(112, 'Bb4 .5 D5 .5 F5 .5 A5 .5 G5 1 D5 1 E5 .5 G5 .5 A5 1 - 2 C6 1 A5 .5 F5 .5 D5 1 C5 1 E5 1 - 3', { loud: 0.7 });
  // The tag repeats the start of the last line over Gm7 and C13, beats 192 to 200, and runs into
  // the closing chord.
  vibes.sing(192, 'Bb4 .5 C5 .5 D5 .5 F5 .5 A5 1 G5 1 E5 1.5 C5 .5 A4 2', { loud: 0.56, hold: 1.3 });
  vibes.play(end, 'A4 D5 G5', 6, { loud: 0.46, roll: 0.06 });
  keys.play(end, 'F3 C4 E4', 6, { loud: 0.36 });
  drums.play(end, DRUM.ride, 4, { loud: 0.58 });
  return mastered(band.record().room({ wet: 0.2, seconds: 1.3, dark: 4200 }));
}

/** "Gulls Don’t Pay": a warm afternoon on a cold lake. */
function gulls() {
  const a = bars('Am9 | Am9 | D9 | D9 | Dm7 | G13 | Cmaj9 | E7b9');
  const b = bars('Fmaj9 | Fmaj9 | Em7 | A7b9 | Dm7 | G13 | Cmaj9 | E7b9');
  const order = [...a, ...b, ...a, ...b, ...a, ...b, 'Am9', 'Am9'];
  const band = new Band({ tempo: 128, seed: 53, loose: 0.008 });
  const guitar = band.hire('nylonGuitar', { level: 0.72, pan: -0.3 });
  const lead = band.hire('flute', { level: 0.5, pan: 0.2, soft: 0.3 });
  const other = band.hire('jazzGuitar', { level: 0.74, pan: 0.25 });
  const bass = band.hire('bass', { level: 0.86 });
  const drums = band.hire('brushes', { level: 0.66 });
  // Two bars make one figure: the first begins on the beat, the second half a beat late.
  const rhythm = [[0, 1.5, 3], [0.5, 2, 3.5]];
  order.forEach((name, i) => {
    const { bass: root, upper } = chord(name, 60);
    // Only the very last bar is held. The Am9 before it still has its full rhythm, under the
    // flute's long E5 from beat 192.
    const isEnd = i >= order.length - 1;
    if (isEnd) {
      guitar.play(i * 4, upper, 6, { loud: 0.5, roll: 0.05 });
      bass.play(i * 4, root, 5, { loud: 0.6 });
      return;
    }
    for (const place of rhythm[i % 2]) guitar.play(i * 4 + place, upper, 1.1, { loud: 0.5, roll: 0.008 });
    bass.play(i * 4, root, 1.4, { loud: 0.64 });
    bass.play(i * 4 + 1.5, root + 7, 0.45, { loud: 0.5 });
    bass.play(i * 4 + 2, root + 7, 1.4, { loud: 0.6 });
    bass.play(i * 4 + 3.5, root, 0.45, { loud: 0.5 });
    // Eight strokes to the bar, with those on the beat louder than those between.
    for (let n = 0; n < 8; n++) drums.play(i * 4 + n / 2, DRUM.shaker, 0.3, { loud: n % 2 ? 0.43 : 0.64 });
    for (const place of i % 2 ? [1, 2.5] : [0, 1.5, 3]) drums.play(i * 4 + place, DRUM.tap, 0.3, { loud: 0.43 });
  });
  const tune = {
    a: 'E5 3 - 1 B4 1 C5 1 E5 1.5 D5 .5 F#5 4 - 1 E5 1 D5 1 C5 1',
    b: 'A4 1.5 C5 .5 F5 2 E5 1.5 D5 .5 B4 2 D5 1 E5 3 - 1 F5 1 D5 1 B4 1',
    c: 'C5 1.5 E5 .5 G5 2 A5 3 - 1 G5 1.5 F#5 .5 E5 2 C#5 1 E5 1 Bb5 2',
    d: 'A5 1.5 F5 .5 D5 2 E5 1.5 D5 .5 B4 2 D5 1 E5 3 - 4',
  };
  lead.sing(0, tune.a, { loud: 0.55, swell: 0.12 });
  lead.sing(16, tune.b, { loud: 0.58, swell: 0.12 });
  lead.sing(32, tune.c, { loud: 0.6, swell: 0.12 });
  lead.sing(48, tune.d, { loud: 0.55, swell: 0.12 });
  // From 64 to 128 the flute is silent and this guitar plays over the same 16 bars. The flute then
  // comes back with its four tunes, mostly a little softer.
  other.sing(64, 'E4 .5 G4 .5 B4 1 C5 .5 B4 .5 G4 1 E4 3 - 1 F#4 .5 A4 .5 C5 1 E5 1 D5 .5 C5 .5 A4 2 - 2', { loud: 0.6 });
  other.sing(80, 'F4 .5 A4 .5 C5 .5 E5 .5 D5 2 B4 .5 D5 .5 E5 1 D5 2 E5 1.5 D5 .5 B4 1 G4 1 G#4 1 B4 1 D5 1 F5 1', { loud: 0.6 });
  other.sing(96, 'A4 1.5 G4 .5 E4 1 C5 1 B4 1.5 G4 .5 E4 2 G4 .5 B4 .5 C#5 .5 E5 .5 G5 2 F5 .5 E5 .5 C#5 1 Bb4 2', { loud: 0.6 });
  other.sing(112, 'F4 1 A4 1 D5 1 C5 1 B4 1.5 A4 .5 F4 2 E4 .5 G4 .5 B4 .5 D5 .5 E5 2 - 4', { loud: 0.58 });
  lead.sing(128, tune.a, { loud: 0.52, swell: 0.12 });
  lead.sing(144, tune.b, { loud: 0.55, swell: 0.12 });
  lead.sing(160, tune.c, { loud: 0.58, swell: 0.12 });
  lead.sing(176, tune.d, { loud: 0.52, swell: 0.12 });
  lead.play(192, 'E5', 7, { loud: 0.42 });
  return mastered(band.record().room({ wet: 0.22, seconds: 1.6, dark: 4200 }));
}

/** "Chairs on the Tables": the clarinet is packed up last. */
function chairs() {
  const a = bars('Dm9 | G13 | Cmaj9 | Am7 | Dm9 | G13 | Em7 | A7b9');
  const b = bars('Dm9 | Fm6 | Em7 | A7b9 | Dm9 | G13 | Cmaj9 | Cmaj9');
  const order = [...a, ...b, ...b];
  const last = order.length * 4;
  const band = new Band({ tempo: 70, seed: 61, swing: 0.13, loose: 0.012, slowing: [[last - 8, 1.15]] });
  const keys = band.hire('epiano', { level: 0.7, pan: -0.2 });
  const reed = band.hire('clarinet', { level: 0.56, pan: 0.2, soft: 0.35 });
  const bass = band.hire('bass', { level: 0.86 });
  const drums = band.hire('brushes', { level: 0.85 });
  order.forEach((name, i) => {
    const { bass: root, upper } = chord(name, 60);
    // In the last bar keys and bass hold on, and the early return below leaves out the drums and
    // the bass steps.
    const isEnd = i === order.length - 1;
    keys.play(i * 4, upper, isEnd ? 6 : 2.4, { loud: 0.42, roll: 0.02 });
    if (!isEnd) keys.play(i * 4 + 2.5, upper, 1.4, { loud: 0.32 });
    bass.play(i * 4, root, isEnd ? 5 : 1.9, { loud: 0.58 });
    if (isEnd) return;
    bass.play(i * 4 + 2, root + (name.includes('b5') ? 6 : 7), 1.4, { loud: 0.52 });
    // A soft fourth above the root, half a beat before the bar line, leads on to the next bar.
    bass.play(i * 4 + 3.5, root + 5, 0.45, { loud: 0.4 });
    for (const n of [0, 1, 2, 3]) {
      drums.play(i * 4 + n, DRUM.swish, 0.95, { loud: n % 2 ? 0.67 : 0.52 });
      if (n % 2) drums.play(i * 4 + n, DRUM.pedalHat, 0.3, { loud: 0.43 });
    }
  });
  reed.sing(0, '- 1 A4 .5 C5 .5 F5 1 E5 1 D5 1.5 B4 .5 E5 2 - 1 G4 .5 B4 .5 D5 1 E5 1 C5 3 - 1', { loud: 0.52, swell: 0.14 });
  reed.sing(16, '- 1 A4 .5 C5 .5 F5 1 A5 1 G5 1.5 F5 .5 E5 2 D5 1.5 B4 .5 G4 1 B4 1 C#5 3 - 1', { loud: 0.55, swell: 0.14 });
  reed.sing(32, 'A5 2 F5 1 E5 1 D5 1.5 C5 .5 Ab4 2 B4 1 D5 1 G5 1.5 F5 .5 E5 3 - 1', { loud: 0.58, swell: 0.14 });
  reed.sing(48, 'F5 1 E5 1 C5 1 A4 1 B4 2 E5 1 D5 1 E5 3 - 1 - 4', { loud: 0.52, swell: 0.14 });
  // The electric piano sings here while the clarinet rests. Its chords from the loop go on
  // underneath, so the tune is played on top of them.
  keys.sing(64, 'A5 1 G5 .5 F5 .5 C5 1 E5 1 D5 1.5 C5 .5 Ab4 2 B4 .5 D5 .5 F#5 1 G5 2 E5 1 C#5 1 Bb4 2', { loud: 0.5, hold: 1.2 });
  reed.sing(80, 'F5 1 E5 1 C5 1 A4 1 B4 2 E5 1 D5 1 G4 7', { loud: 0.46, swell: 0.12 });
  return mastered(band.record().room({ wet: 0.26, seconds: 1.8, dark: 3600 }), { loud: 0.13 });
}

/** "Rope and Tar" by The Ferrymen: six to the bar, so that both arms get their turn. */
function ropeAndTar() {
  const a = bars('Dm | C | Dm | Am | F | C | Bb | Am');
  const b = bars('F | C | Gm | Dm | Bb | F | C | Dm');
  // 42 bars of six. The pieces add up to this: tune at 12 and 60, middle part at 108 and 156, tune
  // again at 204, end at 252. A bar more in one of them moves all the entries after it.
  const order = ['Dm', 'Dm', ...a, ...a.slice(0, 6), 'Am', 'Dm', ...b, ...b, ...a.slice(0, 6), 'Am', 'Dm'];
  const last = order.length * 6;
  const band = new Band({ tempo: 178, seed: 71, loose: 0.009, slowing: [[last - 9, 1.2]] });
  const guitar = band.hire('steelGuitar', { level: 0.66, pan: -0.3 });
  const box = band.hire('accordion', { level: 0.5, pan: 0.25, soft: 0.4 });
  const whistle = band.hire('flute', { level: 0.42, pan: 0.05, soft: 0.2 });
  const bass = band.hire('bass', { level: 0.8 });
  order.forEach((name, i) => {
    const { bass: root, upper } = chord(name, 57);
    const isEnd = i === order.length - 1;
    const [low, mid, high] = upper;
    if (isEnd) guitar.play(i * 6, [root + 12, ...upper], 9, { loud: 0.5, roll: 0.04 });
    else {
      // The picking starts an octave above the root, because the bass already has the root itself.
      // The loudness list goes with the keys place by place, so both need six entries.
      [root + 12, low, mid, high, mid, low].forEach((key, n) =>
        guitar.play(i * 6 + n, key, 2, { loud: [0.62, 0.42, 0.46, 0.54, 0.44, 0.42][n] }),
      );
    }
    bass.play(i * 6, root, isEnd ? 8 : 2.8, { loud: 0.56 });
    // On the fourth beat the bass changes between the root and its fifth, bar by bar.
    if (!isEnd) bass.play(i * 6 + 3, i % 2 ? root + 7 : root, 2.4, { loud: 0.48 });
    // Bar 18 is where the middle part begins; until then the accordion has only the tune.
    if (i >= 18 && !isEnd) box.play(i * 6, upper, 5.8, { loud: 0.3 });
  });
  const tune = {
    a: 'A4 2 D5 1 D5 2 E5 1 E5 2 C5 1 G4 3 F4 2 A4 1 D5 2 F5 1 E5 3 C5 2 B4 1',
    a2: 'C5 2 A4 1 F4 2 A4 1 G4 2 E4 1 C5 3 D5 2 C5 1 Bb4 2 F4 1 A4 5 - 1',
    end: 'C5 2 A4 1 F4 2 A4 1 G4 2 E4 1 G4 3 A4 2 C5 1 E5 2 C5 1 D5 5 - 1',
    b: 'A5 3 F5 2 G5 1 E5 3 C5 3 D5 2 Bb4 1 G4 2 Bb4 1 A4 5 - 1 D5 2 F5 1 Bb5 2 A5 1 A5 2 G5 1 F5 3 E5 2 F5 1 G5 2 E5 1 D5 5 - 1',
  };
  box.sing(12, tune.a + ' ' + tune.a2, { loud: 0.56, hold: 0.95, swell: 0.08 });
  box.sing(60, tune.a + ' ' + tune.end, { loud: 0.6, hold: 0.95, swell: 0.08 });
  whistle.sing(108, tune.b, { loud: 0.55, hold: 0.96, swell: 0.1 });
  whistle.sing(156, tune.b, { loud: 0.55, hold: 0.96, swell: 0.1 });
  // The second time round the accordion goes along with the whistle, note for note, an octave
  // lower.
  box.sing(156, tune.b, { loud: 0.5, up: -12, hold: 0.95 });
  box.sing(204, tune.a + ' ' + tune.end, { loud: 0.54, hold: 0.95, swell: 0.08 });
  return mastered(band.record().room({ wet: 0.2, seconds: 1.5, dark: 4000 }));
}

/** "Last Boat Out": slow, as one goes who would rather stay. */
function lastBoat() {
  const a = bars('D | Bm7 | Gadd9 | A7sus | D/F# | Gadd9 | Em7 | A7sus');
  const b = bars('Bm7 | Gadd9 | D/F# | A | Em7 | Bm7 | Gadd9 | A7sus');
  // 26 bars. Two open the piece before the cello enters at beat 8. The first part returns without
  // its last two bars, so that A7sus can fall home to D.
  const order = ['D', 'Gadd9', ...a, ...b, ...a.slice(0, 6), 'A7sus', 'D'];
  const last = order.length * 4;
  const band = new Band({ tempo: 66, seed: 83, loose: 0.011, slowing: [[last - 8, 1.12], [last - 4, 1.3]] });
  const guitar = band.hire('nylonGuitar', { level: 0.8, pan: -0.2 });
  const cello = band.hire('cello', { level: 0.62, pan: 0.15, soft: 0.35 });
  const box = band.hire('accordion', { level: 0.3, pan: 0.35, soft: 0.6 });
  order.forEach((name, i) => {
    const { bass: root, upper } = chord(name, 59);
    // A chord with only two upper notes borrows its lowest an octave higher, as in `snow`.
    const [low, mid, high = upper[0] + 12] = upper;
    if (i === order.length - 1) guitar.play(i * 4, [root, ...upper, 74], 7, { loud: 0.46, roll: 0.09 });
    else {
      // The first key is the root and rings almost through the whole bar; the others are shorter
      // and softer, so the bass is not lost among them.
      [root, low, mid, high, low + 12, high, mid, low].forEach((key, n) =>
        guitar.play(i * 4 + n / 2, key, n ? 1.6 : 3.8, { loud: n ? 0.4 : 0.5 }),
      );
    }
    // The accordion waits until the second part, at bar 10.
    if (i >= 10) box.play(i * 4, upper, 4.05, { loud: 0.34 });
  });
  cello.sing(8, 'F#4 1.5 A4 .5 D4 2 D4 1 C#4 1 B3 2 B3 1 D4 1 F#4 2 E4 4', { loud: 0.55, hold: 1.02, swell: 0.16 });
  cello.sing(24, 'A4 1.5 F#4 .5 D4 2 B3 1 D4 1 G4 2 G4 1 F#4 1 E4 1 D4 1 E4 4', { loud: 0.58, hold: 1.02, swell: 0.16 });
  cello.sing(40, 'F#4 1 B4 2 A4 1 G4 3 F#4 1 A4 2 F#4 1 D4 1 E4 4', { loud: 0.62, hold: 1.02, swell: 0.16 });
  cello.sing(56, 'G4 1.5 F#4 .5 E4 2 F#4 1.5 D4 .5 B3 2 B3 1 D4 1 G4 1 F#4 1 E4 4', { loud: 0.6, hold: 1.02, swell: 0.16 });
  // The final D4 starts at beat 100, with the last chord, and is held two beats beyond the bar.
  cello.sing(72, 'F#4 1.5 A4 .5 D4 2 D4 1 C#4 1 B3 2 B3 1 D4 1 F#4 2 E4 3 C#4 1 A3 2 D4 1 F#4 1 G4 1 F#4 1 D4 2 E4 3 C#4 1 D4 6', { loud: 0.52, hold: 1.02, swell: 0.16 });
  return mastered(band.record().room({ wet: 0.3, seconds: 2.6, dark: 3000 }), { loud: 0.13 });
}

/** "Porch Light" by Halogen Choir: something goes round it, and does not mind. */
function porchLight() {
  // A chord stands for eight beats here, so the 16 of them last 128, and `i * 8` is the start of a
  // chord. The parts enter one after another: pad, bells, bass, electric piano.
  const order = bars('Emaj9 | C#m9 | Amaj9 | F#m9 | Emaj9 | G#m7 | Amaj9 | B7sus | Emaj9 | C#m9 | Amaj9 | B7sus | Emaj9 | C#m9 | Amaj9 | Emaj9');
  const band = new Band({ tempo: 78, seed: 97, loose: 0.004 });
  const pad = band.hire('softPad', { level: 0.62, soft: 0.3 });
  const bells = band.hire('celesta', { level: 0.6, soft: 0.35 });
  const keys = band.hire('epiano', { level: 0.56, soft: 0.3 });
  const low = band.hire('bass', { level: 0.6 });
  order.forEach((name, i) => {
    const { bass, upper } = chord(name, 61);
    // The pad holds on for 0.4 beats into the next chord, so the two overlap.
    pad.play(i * 8, upper, 8.4, { loud: 0.45 });
    pad.play(i * 8, bass + 12, 8.4, { loud: 0.36 });
    if (i > 1) low.play(i * 8, bass, 6, { loud: 0.44 });
    // Five in a row that meet the bar in another place each time.
    const ring = [upper[0] + 12, upper[2] + 12, upper[1] + 12, upper[2] + 24, upper[1] + 24];
    if (i > 0 && i < order.length - 1)
      for (let n = 0; n < 16; n++) {
        // A rest now and then keeps the pattern from ticking like a clock: with i = 1 it falls on
        // n = 3 and n = 14. A skipped note still uses up its place in the ring, since the place is
        // counted from `i` and `n`.
        if ((n * 7 + i) % 11 === 0) continue;
        bells.play(i * 8 + n / 2, ring[(i * 16 + n) % 5], 0.8, { loud: 0.3 + 0.14 * Math.sin(n * 0.8 + i) });
      }
    if (i > 2) keys.play(i * 8 + 2.5, upper, 3, { loud: 0.3, roll: 0.04 });
  });
  const tune = '- 2 G#5 2 F#5 1 D#5 3 - 2 D#5 2 G#4 1 B4 3 - 2 C#5 1 E5 1 G#5 4 - 2 A5 2 G#5 1 E5 3';
  keys.sing(32, tune, { loud: 0.46, hold: 1.15 });
  keys.sing(64, tune, { loud: 0.5, hold: 1.15 });
  keys.sing(96, 'G#5 3 F#5 1 D#5 4 E5 3 D#5 1 B4 4', { loud: 0.42, hold: 1.15 });
  // The echo comes after three quarters of a beat, about 0.58 s. The 78 repeats the tempo of the
  // band, so both must change together.
  const track = echo(band.record(), { seconds: (60 / 78) * 0.75, level: 0.42, again: 0.5 });
  // The noise is added after the room, so it has no echo of its own, and before the mastering, so
  // it fades in and out with the music.
  return mastered(noise(track.room({ wet: 0.4, seconds: 4, dark: 2600 }), 0.0016, 900), { loud: 0.12, fadeIn: 2, fadeOut: 6 });
}

/** "Soft Collision": a heartbeat, a lamp, a window between them. */
function softCollision() {
  const loop = bars('Dm9 | Bbmaj9 | Fmaj9 | C/E');
  const turn = bars('Gm7 | Dm9 | Bbmaj9 | A7sus');
  // 26 bars: three loops, the turn, two loops and two bars of Dm9. The loop is heard alone first;
  // bass and drums join at bar 4, choir and bells at bar 8, beat 32.
  const order = [...loop, ...loop, ...loop, ...turn, ...loop, ...loop, 'Dm9', 'Dm9'];
  const band = new Band({ tempo: 74, seed: 103, swing: 0.08, loose: 0.005 });
  const keys = band.hire('epiano', { level: 0.74, pan: -0.15, soft: 0.3 });
  const pad = band.hire('choir', { level: 0.46, soft: 0.55 });
  const bells = band.hire('vibraphone', { level: 0.95, pan: 0.3 });
  const bass = band.hire('bass', { level: 0.82, soft: 0.3 });
  const drums = band.hire('brushes', { level: 1 });
  order.forEach((name, i) => {
    const { bass: root, upper } = chord(name, 60);
    const isEnd = i >= order.length - 2;
    keys.play(i * 4, upper, isEnd ? 4.2 : 1.6, { loud: 0.46, roll: 0.012 });
    if (!isEnd) keys.play(i * 4 + 1.75, upper.slice(1), 1.9, { loud: 0.36 });
    // This stands before the return, so the choir still sounds in the last two bars, where bass
    // and drums are gone.
    if (i >= 8) pad.play(i * 4, upper, 4.1, { loud: 0.36 });
    if (isEnd) return;
    if (i >= 4) {
      bass.play(i * 4, root, 1.3, { loud: 0.62 });
      bass.play(i * 4 + 1.75, root, 0.5, { loud: 0.48 });
      bass.play(i * 4 + 2.5, i % 2 ? root + 12 : root + 7, 1.2, { loud: 0.52 });
      // Every fourth bar has one more kick, at 1.75, together with the short bass note there.
      for (const place of i % 4 === 3 ? [0, 1.75, 2.5] : [0, 2.5]) drums.play(i * 4 + place, DRUM.kick, 0.5, { loud: 0.75 });
      for (const place of [1, 3]) drums.play(i * 4 + place, DRUM.tap, 0.5, { loud: 0.67 });
      // The hat is louder between the beats than on them.
      for (let n = 0; n < 8; n++) drums.play(i * 4 + n / 2, DRUM.closedHat, 0.2, { loud: n % 2 ? 0.46 : 0.29 });
    }
  });
  const tune = 'A5 1.5 G5 .5 E5 2 F5 1.5 D5 .5 C5 2 - 1 C5 .5 E5 .5 G5 1 A5 1 G5 2 - 2';
  bells.sing(32, tune, { loud: 0.5, hold: 1.15 });
  bells.sing(48, 'Bb5 1.5 A5 .5 F5 2 E5 1.5 C5 .5 A4 2 D5 1.5 F5 .5 C5 2 E5 2 D5 2', { loud: 0.54, hold: 1.15 });
  bells.sing(64, tune, { loud: 0.5, hold: 1.15 });
  bells.sing(80, 'A5 1.5 G5 .5 E5 2 - 4 - 1 C5 .5 E5 .5 G5 2 - 4', { loud: 0.4, hold: 1.15 });
  // Three quarters of a beat again, about 0.61 s; the 74 must stay equal to the tempo above.
  const track = echo(band.record(), { seconds: (60 / 74) * 0.75, level: 0.22, again: 0.4, dark: 1900 });
  return mastered(noise(track.room({ wet: 0.24, seconds: 2.4, dark: 2800 }), 0.0014, 1400), { fadeOut: 5 });
}

/** What was on the tape from the attic: somebody winds a music box, and lets it run down. */
function attic() {
  const a = bars('C | Am | F | G | C | Em | F | G');
  const b = bars('Am | Em | F | C | Dm | Am | F | G');
  const order = [...a, ...b, ...a.slice(0, 6), 'G', 'C'];
  const last = order.length * 3;
  // The spring runs down over the last seven bars: the marks come from beat 51 on, with factors
  // from 1.08 up to 2.8, the last one just a beat before the end.
  const slowing = [[last - 21, 1.08], [last - 15, 1.2], [last - 9, 1.45], [last - 4, 2], [last - 1, 2.8]];
  const band = new Band({ tempo: 78, seed: 113, loose: 0.013, slowing });
  const box = band.hire('musicBox', { level: 0.85 });
  order.forEach((name, i) => {
    const { upper } = chord(name, 66);
    // The chord is not struck at once but spread, one key to a beat. In the last bar only its
    // lowest key is left.
    upper.forEach((key, n) => (i < order.length - 1 || n === 0) && box.play(i * 3 + n, key, 2, { loud: 0.36 }));
  });
  const tune = 'E5 2 G5 1 C6 2 B5 1 A5 2 F5 1 G5 3 E5 2 G5 1 B5 2 G5 1 A5 1 G5 1 F5 1 D5 3';
  box.sing(0, tune, { loud: 0.56 });
  box.sing(24, 'C6 2 B5 1 G5 2 E5 1 A5 1 G5 1 F5 1 E5 3 F5 2 D5 1 E5 2 C5 1 F5 1 E5 1 C5 1 D5 3', { loud: 0.58 });
  box.sing(48, 'E5 2 G5 1 C6 2 B5 1 A5 2 F5 1 G5 3 E5 2 G5 1 B5 2 G5 1 D5 2 B4 1 C5 2', { loud: 0.52 });
  const room = band.record().room({ wet: 0.22, seconds: 1.2, dark: 2600 });
  // The tape comes after the room, so the echo sways along with the box, and before the mastering,
  // which sets the level of music and hiss together.
  return mastered(taped(room, { wow: 0.0019, hiss: 0.018, dark: 4600 }), { loud: 0.1, fadeIn: 0.4, fadeOut: 2.5 });
}

/** Known already from the story; the same file. */
const lowWater = music.find(({ file }) => file.endsWith('kst_low_water.mp3'));

/**
 * The place in a list gives the number in the file name, so an entry moved or put in between
 * renames the files after it.
 */
const RECORDS = {
  kst_low_water: [lowWater.make, ropeAndTar, lastBoat],
  marrow_lamps: [firstLamp, snow, nobody],
  wharf_coffee: [secondCoffee, gulls, chairs],
  halogen_moths: [porchLight, softCollision],
  attic_tape: [attic],
};

/** The radio plays the same files under other names. */
const PLAYLISTS = {
  lowlights: [firstLamp, porchLight, snow, chairs, nobody, lastBoat],
  boathouse: [lowWater.make, gulls, ropeAndTar, secondCoffee, softCollision],
};

/**
 * Finished tracks, kept by the function that makes them. A piece in both lists is rendered once,
 * as long as both name the very same function; a new arrow function around it would count as
 * another piece.
 */
const made = new Map();
/**
 * Nothing is rendered until the inner function is called. Later calls get the same track, already
 * `aired`, not a copy, so whoever receives it must leave it unchanged.
 */
const once = make => () => made.get(make) ?? made.set(make, make().aired()).get(make);

/**
 * `from` is the first number: 1 for the records, 0 for the radio. "Low Water" keeps the bit rate
 * that its own entry in the music list has, and the others take 96.
 */
const files = (folder, lists, from) =>
  Object.entries(lists).flatMap(([id, pieces]) =>
    pieces.map((make, i) => ({
      file: `content/media/${folder}/${id}/${id}_${i + from}.mp3`,
      make: once(make),
      kbps: make === lowWater.make ? lowWater.kbps : 96,
    })),
  );

/**
 * Twelve files for the shop and eleven for the radio; the tape from the attic is in no playlist.
 */
export default [...files('recordstore', RECORDS, 1), ...files('radio', PLAYLISTS, 0)];
