/** The launch cover: a town in the fog, one window lit, somebody on the way there. */
import { Picture } from '../lib/picture.js';
import { random } from '../lib/random.js';
import {
  birds,
  church,
  firs,
  hill,
  house,
  kestrel,
  path,
  reeds,
  ridgeLine,
  walker,
  windowPane,
} from '../lib/shapes.js';

/**
 * Works from back to front, from sky and far ridge through town, wood and last trees to the walker
 * and the framing firs, with fog between the grounds. Keep that order when adding a layer. Smaller
 * y is higher up.
 */
export function splash(scale) {
  const p = new Picture('splash', 1080, 1920, scale);
  p.sky(
    [
      [0, '#0f1c20'],
      [0.22, '#22393c'],
      [0.42, '#5d7f7c'],
      [0.56, '#a9bfb4'],
      [0.7, '#8fa9a2'],
      [1, '#45605d'],
    ],
    { cloud: 0.2, size: 500 },
  );
  const far = ridgeLine({ y: 860, rise: 150, size: 700, seed: 4 });
  p.paint(hill(far, '#64837f'), { blur: 2, sink: { from: 800, to: 1060, colour: '#9db6ac' } });
  p.fog('#b2c6ba', { at: 960, depth: 90, thick: 0.7 });

  // The town climbs the hill in the middle.
  const chance = random(21);
  // Gives the ground's height at x: about 881 at the crest (x 560), about 1059 at x 250.
  const slope = x => 1130 - 250 * Math.exp(-(((x - 560) / 300) ** 2)) + Math.abs(x - 540) * 0.05;
  let town = '';
  const panes = [];
  // Each row holds a drop below the slope and a fill. Farthest comes first, since later shapes in
  // the string cover earlier ones.
  const rows = [
    [0, '#4c6a67'],
    [45, '#3f5c5a'],
    [95, '#32504f'],
  ];
  for (const [down, fill] of rows) {
    // Nearer rows are narrower: x runs from 250 to 880 at drop 0, but from 345 to 842 at drop 95.
    // Spacing, sizes, houses and lit windows share one `chance`, so an extra draw changes
    // everything after it.
    for (let x = 250 + down; x < 880 - down * 0.4; x += chance.between(46, 82)) {
      const size = chance.between(40, 62) + down * 0.14;
      const built = house(x, slope(x) + down, size, chance, {
        tall: chance.between(0.9, 1.6),
        roof: chance.between(0.6, 0.95),
      });
      town += path(built.d, fill);
      // Drop 0 is falsy, so the farthest row stays dark.
      if (down) panes.push(...built.windows.filter(() => chance() < 0.2));
    }
    // Added after the farthest row, so that the two nearer rows can overlap the church's foot.
    if (!down) town += path(church(575, slope(575) + 6, 108), '#47645f');
  }
  p.paint(hill(x => slope(x) + 12, '#46635f') + town, { blur: 0.5, sink: { from: 900, to: 1290, colour: '#a3baaf' } });
  p.shine(panes.map(pane => windowPane(pane, '#f0c98a', chance.between(0.3, 0.8))).join(''), {
    strength: 0.7,
    bloom: 5,
    halo: 0.5,
  });
  // One light burns in the tower.
  p.shine(windowPane([591, 850, 9, 17], '#ffd08a'), { strength: 1.5, bloom: 9, halo: 1.1 });
  // Repeats the tower pane's 591, 850; neither follows the church if that is moved.
  p.glow(591, 850, 190, '#f2b566', 0.22);
  p.fog('#b7cabd', { at: 1190, depth: 70, thick: 0.75, layer: 1 });

  const wood = ridgeLine({ y: 1330, rise: 70, size: 420, seed: 9 });
  p.paint(hill(wood, '#3f5d5a') + path(firs(wood, { height: 120, gap: 0.17, seed: 3 }), '#3f5d5a'), {
    blur: 0.8,
    sink: { from: 1230, to: 1440, colour: '#9fb7ac' },
  });
  p.fog('#a8beb2', { at: 1420, depth: 75, thick: 0.85, layer: 2 });
  p.paint(kestrel(730, 640, 86, '#20353a', { turn: 8 }) + path(birds(330, 760, 9, 4, 6), '#2b4448'));

  // The way there, between the last trees.
  const near = x => 1560 + 0.00052 * (x - 560) ** 2 * -1 + 30 * Math.sin(x / 190);
  // Keeps the firs out of the gap where the walker goes.
  const open = x => x > 330 && x < 790;
  p.paint(hill(near, '#1f3436') + path(firs(near, { height: 300, gap: 0.2, seed: 6, skip: open }), '#1f3436'), {
    sink: { from: 1470, to: 1800, colour: '#7f9b94', most: 0.75 },
  });
  p.fog('#93aca3', { at: 1640, depth: 70, thick: 0.6, layer: 3 });
  p.glow(588, 1650, 330, '#f0ab58', 0.5, { flat: 1.25 });
  const front = x => 1725 - 22 * Math.sin((x + 90) / 210);
  const grass = path(reeds(front, { height: 26, gap: 5, seed: 8, heads: 0, to: 1100 }), '#0d1a1c');
  // `front` is about 1724 at x 560, so 1722 sets the walker on the ground. The lamp's glow and
  // flame have their own fixed coordinates and must be moved along.
  p.paint(hill(front, '#0d1a1c') + grass + walker(560, 1722, 170, { fill: '#0d1a1c', hair: 'hood', lamp: 1 }));
  p.shine('<ellipse cx="585.5" cy="1659" rx="5" ry="6.5" fill="#ffdca0"/>', { strength: 1.6, bloom: 8, halo: 1.4 });
  const frame = x => 1850 - 0.0001 * (x - 540) ** 2;
  const edge = x => x > 190 && x < 900;
  p.paint(path(firs(frame, { height: 830, gap: 0.13, seed: 15, skip: edge }), '#070f11'), { blur: 2.2 });
  // Rooted at 1930, just below the 1920 high picture, so the stems' feet don't show.
  p.paint(
    path(
      reeds(() => 1930, { height: 110, gap: 8, seed: 3, heads: 0.06 }),
      '#060c0e',
    ),
    { blur: 1.2 },
  );
  return p;
}

export default [{ file: 'src/assets/img/splash/lkh_splashscreen-fog.jpg', draw: splash, kilobytes: 230 }];
