/**
 * The music that authors may lay under their scenes. Each kind has a recipe; a track's name gives its key, tempo,
 * harmony and tune, so that a name always sounds the same. A letter behind the number is another setting of it.
 */
import { TRACKS } from '../../../src/studio/pages/overview/offered.ts';
import { Band, chord, DRUM } from '../lib/band.js';
import { random } from '../lib/random.js';
import { breath, filter, Track } from '../lib/sound.js';
import { lap, wind } from './lake.js';

/**
 * Only a target: score() plays whole rounds of four bars, so a track comes out somewhat shorter or
 * longer than this.
 */
const SECONDS = 30;

/** Chords of a bar each, in A minor or C major; a track moves them to its key. */
const HARMONY = {
  bare: ['Am Am F Am', 'Am Em Am Dm', 'Am Am Gsus Am', 'Dm Am Dm Em'],
  still: ['Fmaj7 Am7 Cadd9 G', 'Cadd9 Fmaj9 Am7 Fmaj7', 'Am9 Fmaj7 Cmaj7 Gsus', 'Dm9 Fmaj7 Am7 Cadd9'],
  sad: ['Am F C G', 'Am Em F C', 'Am C/G F E7', 'Dm Am E7 Am'],
  odd: ['Am Bb Am G#dim', 'Am Ebmaj7 Dm E7', 'Am Fm Am Bb', 'Am G#dim Dm6 E7'],
  night: ['Am F C G', 'Am7 Fmaj7 Dm7 Em7', 'F G Am Am', 'Dm7 Am7 Fmaj7 G'],
  warm: ['C Am F G', 'C Em F C', 'G C Am F', 'C F Dm7 G'],
  jazz: ['Dm9 G13 Cmaj9 Am9', 'Fmaj7 Em7 Dm9 Cmaj7', 'Am9 Dm9 G13 Cmaj7', 'Cmaj9 Am7 Dm9 G13'],
  blues: ['A7 D7 A7 E7', 'A7 A7 D7 A7', 'Am7 Dm7 Am7 E7', 'E7 D7 A7 A7'],
  bold: ['Am F G Am', 'Am G F E7', 'Dm F Am G', 'Am C G Dm'],
  tale: ['C G/B Am F', 'Dm F C G', 'Am F C G', 'F C Dm Am'],
};

/** Bars of sixteen steps: a capital is struck harder. */
const BEATS = {
  heart: { lowTom: 'T.t.............' },
  slow: { kick: 'K.......k.......', tap: '........T.......', closedHat: 'h...h...h...h...' },
  lazy: { kick: 'K......k..k.....', tap: '....T.......T...', closedHat: 'h.h.h.h.h.h.h.hh' },
  drive: {
    kick: 'K...K...K...K...',
    clap: '....C.......C...',
    closedHat: '..h...h...h...hh',
    openHat: '..............o.',
  },
  rock: { kick: 'K.....k.K.......', tap: '....T.......T..t', closedHat: 'H.h.H.h.H.h.H.h.' },
  chase: {
    kick: 'K..k..K.K..k..K.',
    tap: '....T.......T.tt',
    closedHat: 'hhhhhhhhhhhhhhhh',
    lowTom: '..............L.',
  },
  hands: { lowConga: 'L..l..L...L.l...', highConga: '..h..h..h..h..hh', shaker: 's.s.s.s.s.s.s.s.' },
  hills: { lowTom: 'L...L.l.L...L.ll', highTom: '......h.......h.', shaker: '..s...s...s...s.' },
  tick: { closedHat: 'h...h...h...h...', shaker: '..............s.' },
};

/**
 * `parts` are played in turn, an instrument of each list: `pad` holds the chord, `bass` its root, `chain` breaks it
 * into so many notes a bar, `chop` strikes it, `tune` sings over it.
 */
const KINDS = {
  waste: {
    tempo: [56, 66],
    harmony: 'bare',
    parts: { pad: 'bowedPad sweepPad', bass: 'cello', tune: 'steelGuitar harmonica bamboo', chain: 'atmosphere' },
    chain: 4,
    air: 'wind',
    room: 4.5,
  },
  calm: {
    tempo: [54, 64],
    harmony: 'still',
    parts: { pad: 'softPad haloPad', bass: 'strings', chain: 'harp celesta kalimba epiano', tune: 'flute vibraphone' },
    chain: 8,
    room: 4.5,
  },
  deep: {
    tempo: [58, 68],
    harmony: 'bare',
    parts: { pad: 'sweepPad bowedPad', bass: 'synthBass', chain: 'echoes atmosphere' },
    beat: 'heart',
    kit: 'drums',
    chain: 4,
    low: true,
    room: 4,
  },
  sea: {
    tempo: [50, 58],
    harmony: 'still',
    parts: { pad: 'softPad strings', chain: 'harp', tune: 'accordion clarinet panFlute' },
    chain: 8,
    air: 'sea',
    room: 3.5,
  },
  space: {
    tempo: [56, 70],
    harmony: 'still',
    parts: { pad: 'haloPad sweepPad', bass: 'synthStrings', chain: 'crystal echoes', tune: 'square vibraphone' },
    chain: 8,
    room: 5,
  },
  porch: {
    tempo: [78, 96],
    harmony: 'blues',
    parts: { chain: 'steelGuitar jazzGuitar', bass: 'bass', tune: 'harmonica jazzGuitar' },
    beat: 'slow',
    kit: 'brushes',
    swing: 0.14,
    chain: 8,
    room: 1.4,
  },
  warm: {
    tempo: [76, 96],
    harmony: 'warm',
    parts: { chain: 'nylonGuitar piano', bass: 'bass', pad: 'strings softPad', tune: 'vibraphone flute celesta' },
    beat: 'tick',
    kit: 'brushes',
    chain: 8,
    room: 1.8,
  },
  lofi: {
    tempo: [70, 84],
    harmony: 'jazz',
    parts: { chop: 'epiano jazzGuitar', bass: 'bass', tune: 'vibraphone mutedTrumpet kalimba' },
    beat: 'lazy',
    kit: 'brushes',
    swing: 0.16,
    air: 'needle',
    room: 1.2,
  },
  chip: {
    tempo: [120, 140],
    harmony: 'warm',
    parts: { chain: 'square', bass: 'square', tune: 'square' },
    beat: 'tick',
    kit: 'machine',
    chain: 16,
    room: 0.6,
  },
  neon: {
    tempo: [88, 116],
    harmony: 'night',
    parts: { pad: 'synthStrings sweepPad', bass: 'synthBass', chain: 'saw square epiano', tune: 'saw square' },
    beat: 'drive',
    kit: 'machine',
    chain: 16,
    pulse: 8,
    room: 2.2,
  },
  riddle: {
    tempo: [70, 88],
    harmony: 'odd',
    parts: { chain: 'pizzicato harpsichord celesta', bass: 'cello', pad: 'strings', tune: 'clarinet vibraphone' },
    beat: 'tick',
    kit: 'brushes',
    chain: 8,
    room: 2.4,
  },
  fear: {
    tempo: [60, 76],
    harmony: 'odd',
    parts: { pad: 'tremolo bowedPad', bass: 'cello timpani', chain: 'pizzicato musicBox' },
    beat: 'heart',
    kit: 'drums',
    chain: 4,
    room: 3.2,
  },
  attic: {
    tempo: [56, 70],
    harmony: 'odd',
    parts: { chain: 'musicBox celesta', pad: 'choir haloPad', bass: 'bowedPad', tune: 'bamboo musicBox' },
    chain: 8,
    air: 'wind',
    room: 4,
  },
  run: {
    tempo: [128, 150],
    harmony: 'bold',
    parts: {
      chop: 'strings',
      bass: 'pickedBass synthBass',
      chain: 'mutedGuitar pizzicato',
      tune: 'horn trombone drivenGuitar',
    },
    beat: 'chase',
    kit: 'drums',
    chain: 16,
    pulse: 8,
    room: 1.6,
  },
  stage: {
    tempo: [58, 72],
    harmony: 'sad',
    parts: { chain: 'piano harp', pad: 'strings', bass: 'cello', tune: 'cello clarinet horn' },
    chain: 8,
    room: 2.8,
  },
  smoke: {
    tempo: [62, 74],
    harmony: 'jazz',
    parts: { chop: 'piano', bass: 'bass', tune: 'mutedTrumpet clarinet' },
    beat: 'slow',
    kit: 'brushes',
    swing: 0.18,
    room: 2,
  },
  tale: {
    tempo: [76, 92],
    harmony: 'tale',
    parts: { chain: 'harp', pad: 'strings choir', bass: 'cello', tune: 'flute horn panFlute' },
    chain: 8,
    room: 3,
  },
  town: {
    tempo: [96, 118],
    harmony: 'warm',
    parts: { chain: 'steelGuitar', bass: 'pickedBass', chop: 'piano', tune: 'vibraphone accordion flute' },
    beat: 'rock',
    kit: 'brushes',
    chain: 8,
    room: 1.3,
  },
  earth: {
    tempo: [84, 104],
    harmony: 'bold',
    parts: { bass: 'taiko', chain: 'kalimba', tune: 'panFlute bamboo', pad: 'choir' },
    beat: 'hands hills',
    kit: 'drums',
    chain: 8,
    room: 2.2,
  },
};

/** Which recipe a name goes by. */
const BY_NAME = {
  waste: /^wasteland/,
  calm: /^(ambient|default|plankton|signature)/,
  deep: /^(deep|bass|abyss)/,
  sea: /^sea/,
  space: /^universe/,
  porch: /^(blues|country)/,
  warm: /^(chill|christmas|claire|commercial)/,
  lofi: /^lofi/,
  chip: /^8bit/,
  neon: /^(synthwave|retro|driving|vintage|vibrant)/,
  riddle: /^(mystery|pandemic)/,
  fear: /^(suspense|tension|intense)/,
  attic: /^(eerie|spooky)/,
  run: /^(action|uprising)/,
  stage: /^(melancholic|drama)/,
  smoke: /^noire/,
  tale: /^fantasy/,
  town: /^indie/,
  earth: /^native/,
};

/**
 * How hard each part strikes its notes, passed with every note. The keys of these three tables are
 * the part names used in KINDS, so a new part needs an entry in each.
 */
const LOUD = { pad: 0.42, bass: 0.62, chain: 0.46, chop: 0.42, tune: 0.56 };
/**
 * Volume of the hired player in the mix, apart from how hard its notes are struck.
 */
const LEVEL = { pad: 0.62, bass: 0.8, chain: 0.6, chop: 0.6, tune: 0.66 };
/**
 * Below zero is left, above is right. Chain and chop lean apart, while pad and bass hold the
 * middle.
 */
const PAN = { pad: 0, bass: 0, chain: -0.35, chop: 0.3, tune: 0.18 };
/** They cut through everything else. */
const SHARP = ['saw', 'square', 'drivenGuitar', 'trombone', 'mutedTrumpet', 'harmonica', 'accordion', 'harpsichord'];

/** A tune of two bars that answers itself: leaps to notes of the chord, steps between them. */
function tuneOf(chance, calm) {
  // Lengths are in half beats and every rhythm adds up to 8, which is one bar of four beats. Keep
  // that sum in a new rhythm, because score() scales the answer by the sum of the motif.
  const rhythm = chance.pick(
    calm ? ['4 2 2', '3 1 4', '6 2', '2 2 4'] : ['2 1 1 2 2', '3 1 2 2', '1 1 2 1 3', '2 2 1 1 2'],
  );
  // A step is a place in the notes of the current chord, not a pitch, so the same tune fits any
  // harmony. About one note in seven is a rest, which still takes up its time.
  return rhythm
    .split(' ')
    .map(beats => ({ beats: Number(beats), step: Math.floor(chance.between(0, 4)), rests: chance() < 0.14 }));
}

/**
 * Draws all its choices from one random stream seeded by the name, so the order of the draws is
 * part of the music: a draw added or moved here changes the tracks that exist. Notes are laid into
 * the band first, then recorded, closed to a loop, given room and air, and levelled last.
 */
function score(id) {
  // "lofi2c" gives the name "lofi2" and the letter c, while "lofi2" does not match and counts as
  // its own setting a.
  const [, name, letter] = /^(.*\d)([a-e])$/.exec(id) ?? [id, id, 'a'];
  // The first pattern that matches wins. A track whose id matches none has no recipe, and making
  // it throws at kind.tempo.
  const kind = KINDS[Object.keys(BY_NAME).find(key => BY_NAME[key].test(id))];
  // Seeded without the letter, so the settings of a track start from the same draws and share key
  // and chords.
  const chance = random(name);
  // From 0 for a to 4 for e. It slows the tempo, turns the choice of instruments and decides which
  // parts are left out.
  const setting = letter.charCodeAt(0) - 97;
  // In semitones, from four down to four up, and added to every chord and bass note below.
  const shift = Math.round(chance.between(-4, 4));
  // Any lettered setting but a runs at nine tenths of the speed: 80 becomes 72.
  const tempo = chance.between(...kind.tempo) * (setting ? 0.9 : 1);
  // Four bars of four beats last 960 / tempo seconds, so this counts how many such rounds come
  // nearest to SECONDS. At tempo 120 that is 3.75, rounded to 4, which makes 16 bars and 32
  // seconds. Whole rounds let the four chords end where the loop starts again.
  const bars = Math.max(1, Math.round((SECONDS * tempo) / 960)) * 4;
  const names = chance.pick(HARMONY[kind.harmony]).split(' ');
  // The slowed tempo decides here, so a track drawn at 85 takes the calm rhythms once a letter
  // brings it down to 76.5.
  const motif = tuneOf(chance, tempo < 80);
  const answer = tuneOf(chance, tempo < 80);
  // Kits other than the machine, and kinds without a kit, get a little looseness in the playing;
  // the machine gets none.
  const band = new Band({
    tempo,
    seed: name.length * 7 + shift,
    swing: kind.swing ?? 0,
    loose: kind.kit === 'machine' ? 0 : 0.008,
  });

  // The parts draw their instruments in the order in which the recipe lists them, so reordering
  // `parts` changes the sound of a kind. Parts are filtered out only after all have drawn, which
  // keeps the later draws the same in every setting.
  const players = Object.entries(kind.parts)
    .map(([part, instruments]) => {
      const all = instruments.split(' ');
      // The setting moves on from the drawn instrument and wraps round: with three to choose from
      // and the last one drawn, setting b takes the first. A part with a single instrument keeps
      // it in all settings.
      const instrument = all[(Math.floor(chance() * all.length) + setting) % all.length];
      // Sharp instruments are hired at little more than half the level and with a higher `soft`,
      // so that they sit among the others.
      const sharp = SHARP.includes(instrument);
      return {
        part,
        player: band.hire(instrument, {
          level: LEVEL[part] * (sharp ? 0.55 : 1),
          pan: PAN[part],
          soft: sharp ? 0.5 : 0.2,
        }),
      };
    })
    // The second setting of a track sings no tune, the third leaves the chain out.
    .filter(({ part }) => !(setting === 2 && part === 'tune') && !(setting === 3 && part === 'chain'));

  // Positions are counted in beats from the start of the track, four to a bar.
  for (let bar = 0; bar < bars; bar++) {
    const at = bar * 4;
    const { bass, upper } = chord(names[bar % names.length], 60);
    const keys = upper.map(key => key + shift);
    // A root below 31 is raised by an octave: 29 becomes 41, while 31 stays.
    const low = bass + shift + (bass + shift < 31 ? 12 : 0);
    // The tune waits for the first quarter of the track: two bars out of 8, four out of 16.
    const isFirst = bar < bars / 4;
    for (const { part, player } of players) {
      const loud = LOUD[part];
      // A little shorter than the bar, so that a chord lets go before the next one is struck.
      // Kinds marked `low` hold it an octave down.
      if (part === 'pad') player.play(at, kind.low ? keys.map(key => key - 12) : keys, 3.95, { loud });
      else if (part === 'bass') {
        const pulse = kind.pulse ?? 1;
        // Without a pulse this is one note of 3.4 beats. With a pulse of 8 it is a note every half
        // beat, the fourth and eighth an octave up and every second one weaker.
        for (let i = 0; i < pulse; i++)
          player.play(at + (i * 4) / pulse, low + (pulse > 1 && i % 4 === 3 ? 12 : 0), (4 / pulse) * 0.85, {
            loud: loud * (i % 2 ? 0.8 : 1),
          });
      } else if (part === 'chain') {
        // The chord climbs on into the next octave: keys 60, 64, 67 give 60, 64, 67, 72, 76.
        const ladder = [...keys, keys[0] + 12, keys[1] + 12];
        for (let i = 0; i < kind.chain; i++) {
          // Runs up the ladder and down again without striking either end twice. Five rungs make a
          // cycle of eight: 0 1 2 3 4 3 2 1. A ladder of six takes ten notes, so with eight a bar
          // it is cut off on the way down, and each bar starts again from the bottom.
          const turn = i % (2 * ladder.length - 2);
          const key = ladder[turn < ladder.length ? turn : 2 * ladder.length - 2 - turn];
          // Each note lasts 1.6 times the gap to the next, so neighbours ring into each other.
          player.play(at + (i * 4) / kind.chain, key + (kind.low ? 0 : 12), (4 / kind.chain) * 1.6, {
            loud: loud * (i % 4 ? 0.78 : 1),
          });
        }
      } else if (part === 'chop') {
        // Fast tracks get three short strokes a bar, the others two longer ones.
        for (const beat of tempo > 120 ? [0, 1.5, 3] : [0, 2.5])
          player.play(at + beat, keys, tempo > 120 ? 0.4 : 1.3, { loud, roll: 0.01 });
      } else if (!isFirst) {
        let beat = at;
        // The chord's notes and its first an octave up; the tune's steps count along this list.
        const scale = [...keys, keys[0] + 12];
        // Three bars of motif are followed by one of answer. Odd bars sing one place higher in the
        // chord, wrapping round at its top, so the repeated motif does not stand still.
        for (const { beats, step, rests } of bar % 4 === 3 ? answer : motif) {
          // Turns half beats into beats: in "4 2 2" the sum is 8, so 4 becomes two beats.
          const length = beats / (motif.reduce((sum, { beats }) => sum + beats, 0) / 4);
          // No note starts after the bar or sounds beyond it, since the next bar has another
          // chord.
          if (!rests && beat < at + 4)
            player.play(beat, scale[(step + (bar % 2)) % scale.length] + 12, Math.min(length, at + 4 - beat) * 0.95, {
              loud,
            });
          // Rests move on too, or the notes after them would come early.
          beat += length;
        }
      }
    }
  }
  // Setting c goes without drums as well as without the tune, which leaves the quietest version.
  if (kind.beat && setting !== 2) {
    const drums = band.hire(kind.kit, { level: 0.62 });
    // The last draw from the stream, so a kind with several beats chooses among them without
    // touching the notes.
    const beats = BEATS[chance.pick(kind.beat.split(' '))];
    for (let bar = 0; bar < bars; bar++)
      for (const [drum, steps] of Object.entries(beats))
        [...steps].forEach((step, i) => {
          // Each step is a quarter of a beat. Capitals sort before small letters, so "K" is below
          // "a" and plays at 0.55, while "k" plays at 0.36.
          if (step !== '.') drums.play(bar * 4 + i / 4, DRUM[drum], 0.3, { loud: step < 'a' ? 0.55 : 0.36 });
        });
  }

  // A bar is four beats, or 240 / tempo seconds. This is the exact length of the loop, without the
  // tail of the last notes.
  const seconds = (bars * 240) / tempo;
  // The tail has to be folded in before the room is added, because the room treats the track as a
  // loop and needs its final length.
  const track = round(band.record(), seconds);
  // Larger rooms are wetter up to a limit: 1.4 gives 0.218, and 4.5 would give 0.435 but is held
  // at 0.42.
  track.room({ wet: Math.min(0.42, 0.12 + kind.room * 0.07), seconds: kind.room, dark: 3600, loop: true });
  // The air joins after the room and so stays free of its echo. It is made to the same length as
  // the loop.
  if (kind.air) track.mixIn(AIRS[kind.air](seconds, name.length).level(kind.air === 'needle' ? 0.05 : 0.07));
  // Levelling comes last, so that neither the filter nor the room or air can change how loud the
  // track ends up.
  return even(track.through(() => filter('high', 38), { loop: true }).breathe(0.9, 0.8));
}

/**
 * Backgrounds by the name in a recipe's `air`; each takes the length of the loop and a seed, and
 * returns a track of that length.
 */
const AIRS = {
  // Three seconds more than needed are made, then looped() brings the track back to the length of
  // the loop.
  wind: (seconds, seed) => wind(new Track(seconds + 3), { level: 0.4, seed, round: seconds }).looped(seconds),
  sea(seconds, seed) {
    const track = AIRS.wind(seconds, seed);
    // A wave every 2.1 seconds, each with its own seed and its own place between left and right.
    for (let at = 0; at < seconds; at += 2.1)
      lap(track, at, { level: 0.5, seed: seed + at * 10, pan: Math.sin(at), loop: true });
    return track;
  },
  // The crackle of a record: clicks of four thousandths of a second, at uneven gaps of up to half
  // a second. Its seeds are fixed, so the track's seed has no effect here.
  needle(seconds) {
    const track = new Track(seconds);
    const chance = random(5);
    const air = breath(8);
    for (let at = 0; at < seconds; at += chance.between(0.02, 0.5))
      track.add(at, 0.004, t => air() * (1 - t / 0.004), {
        level: chance(),
        pan: chance.between(-0.5, 0.5),
        loop: true,
      });
    return track;
  },
};

/** What still sounds at the end is heard over the start. */
function round(track, seconds) {
  // In samples, at 44100 a second; the track has to be recorded at that rate.
  const length = Math.round(seconds * 44100);
  for (const side of ['left', 'right']) {
    const samples = track[side];
    // The tail must be shorter than the loop itself, as anything beyond a second round falls past
    // the cut below.
    for (let i = length; i < samples.length; i++) samples[i - length] += samples[i];
    track[side] = samples.slice(0, length);
  }
  // Length and seconds are set by hand to match the shortened samples, since later steps such as
  // even() count by them.
  track.length = length;
  track.seconds = seconds;
  return track;
}

/** All as loud as each other, and none too loud for its file. */
function even(track) {
  // Both sides are measured together and share one gain, so the balance between left and right is
  // kept.
  let power = 0;
  for (const side of [track.left, track.right]) for (const x of side) power += x * x;
  // Brings the root mean square to 0.085: a track at 0.17 is halved. The track must hold some
  // sound, as silence would mean dividing by zero.
  const gain = 0.085 / Math.sqrt(power / track.length / 2);
  // tanh leaves quiet samples nearly as they are and bends loud ones, so no peak gets past 1: a
  // value of 2 comes out as 0.96.
  for (const side of ['left', 'right'])
    for (let i = 0; i < track.length; i++) track[side][i] = Math.tanh(track[side][i] * gain);
  return track;
}

/** Scenes for challenges begin with it. Authors cannot choose it. */
const FOR_CHALLENGES = 'signature3';

/**
 * One file per track id of both lists. The music is made only when `make` is called, so loading
 * the list costs little.
 */
export default [...TRACKS.tracks, ...TRACKS.membertracks]
  .flatMap(({ t }) => t.map(({ i }) => i))
  .concat(FOR_CHALLENGES)
  .map(i => ({ file: `content/media/music/${i}.mp3`, make: () => score(i), kbps: 48, hz: 24000 }));
