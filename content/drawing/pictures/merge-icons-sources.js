/** Where the merge game's things come from, each in five grades, and the cobwebs over what must be freed first. */
import { FOLDER } from '../lib/chains.js';
import { disc, icons, line, oval, TINT, turned } from '../lib/icon.js';
import { random } from '../lib/random.js';
import { path, rect } from '../lib/shapes.js';

/** A source shows its grade by the lamps that burn on it. */
function lamps(t, grade, y = 91) {
  // The strip grows with the grade: it is 20 wide for one lamp and 72 for five, where it runs from
  // 14 to 86 on a field 100 wide.
  const gap = 13;
  const wide = grade * gap + 7;
  t.solid(rect(50 - wide / 2, y - 8.5, wide, 17, TINT.night, 8.5), { round: 5, lift: 1.2, gloss: 0.5 });
  // Offsets counted from the middle of the row keep it centred on 50: three lamps stand at 37, 50
  // and 63, four at 30.5, 43.5, 56.5 and 69.5.
  const row = Array.from({ length: grade }, (_, n) => disc(50 + (n - (grade - 1) / 2) * gap, y, 4.6, TINT.lamp)).join(
    '',
  );
  return t.shine(row, { bloom: 2, halo: 0.5 });
}

/**
 * The point x, y is the middle of the cup's foot; the rim lies 14 times s above it. The end of the
 * chain is handed back, so cups can be nested in each other and inside a call of lamps.
 */
const cup = (t, x, y, s = 1) =>
  t
    .solid(path(`M${x - 8 * s} ${y - 14 * s}H${x + 8 * s}L${x + 6 * s} ${y}H${x - 6 * s}Z`, TINT.cream), { round: 8 })
    .solid(oval(x, y - 14 * s, 8 * s, 2.6 * s, TINT.coffee), { round: 3, lift: 0 });
/**
 * Each machine lets its jets end about one unit or less below the middle of the cup's rim and
 * draws the cup afterwards, so that the coffee covers the loose end. In the first machine the jet
 * stops at 58 and the rim is at 57.7.
 */
const jet = (x, from, to) => rect(x - 1.3, from, 2.6, to - from, TINT.coffee);

/**
 * The grade is the number handed to lamps and is not read from the key: 'vendinga.webp' passes 1
 * and 'vendingb.webp' passes 2. The lamps come last because their strip overlaps the foot of the
 * machine.
 */
const coffee = {
  'vendinga.webp': t => {
    t.solid(path('M22 20Q22 14 28 14H72Q78 14 78 20V40H54V70H78V82H22Z', '#8fa6a8'), { round: 8, gloss: 0.5 });
    t.print(rect(28, 21, 44, 4, TINT.ink));
    t.solid(rect(58, 40, 12, 7, TINT.ink, 2), { round: 4 }).print(jet(64, 47, 58));
    return lamps(cup(t, 64, 71, 0.95), 1);
  },
  'vendingb.webp': t => {
    t.solid(rect(26, 5, 26, 12, '#a8c8c6', 4), { round: 5, gloss: 0.9 });
    t.solid(path('M16 20Q16 12 24 12H78Q86 12 86 20V42H50V70H86V83H16Z', TINT.teal), { round: 9, gloss: 0.6 });
    t.print(
      rect(24, 20, 16, 10, TINT.lamp, 2) +
        disc(52, 25, 4, TINT.cream) +
        disc(64, 25, 4, TINT.cream) +
        disc(76, 25, 4, TINT.red),
    );
    t.solid(rect(60, 41, 18, 8, TINT.ink, 2), { round: 4 }).print(jet(66, 49, 57) + jet(72, 49, 57));
    return lamps(cup(t, 69, 71, 1.05), 2);
  },
  'vending3.webp': t => {
    // These spare cups are drawn before the machine. Their feet stand at 15 and its top begins at
    // 13, so the front hides the last two units and they seem to stand on top, further back.
    cup(cup(cup(t, 30, 15, 0.8), 50, 15, 0.8), 70, 15, 0.8);
    t.solid(rect(8, 13, 84, 30, TINT.brick, 9), { round: 9, gloss: 0.7 });
    t.solid(path('M14 42H86V72H92V84H8V72H14Z', '#8d4034'), { round: 6 });
    t.print(rect(18, 46, 64, 26, TINT.night));
    t.solid(disc(50, 28, 10, TINT.cream), { round: 4, lift: 0.7 }).print(line('M50 28L55 22', TINT.red, 2.6));
    t.print(disc(24, 28, 4.5, TINT.gold) + disc(76, 28, 4.5, TINT.gold));
    t.solid(rect(24, 43, 16, 8, TINT.steel, 3) + rect(60, 43, 16, 8, TINT.steel, 3), { round: 4, gloss: 0.9 });
    t.print(jet(32, 51, 60) + jet(68, 51, 60));
    return lamps(cup(cup(t, 32, 73), 68, 73), 3);
  },
  'vending4.webp': t => {
    t.solid(rect(13, 2, 74, 88, TINT.plum, 8), { round: 9, gloss: 0.6 });
    t.shine(rect(20, 9, 60, 20, '#ffdf9a', 3), { bloom: 3, halo: 0.45, strength: 1 });
    t.print(
      path('M34 14H50L48 26H36Z', TINT.coffee) +
        line('M50 17Q56 17 49 22', TINT.coffee, 2.4) +
        line('M60 14V25M66 14V25M72 14V25', TINT.wood, 3),
    );
    t.solid(rect(20, 36, 38, 44, TINT.night, 4), { round: 5, high: -0.7, lift: 0 });
    t.solid(rect(31, 36, 16, 9, TINT.steel, 3), { round: 4, gloss: 0.9 }).print(jet(39, 45, 60));
    // The buttons start at 36 and follow every 11 units, so the fourth ends at 76.5. The same
    // index picks the colour, so a fifth button would need a fifth colour in the list.
    t.solid(
      [0, 1, 2, 3]
        .map(n => rect(64, 36 + n * 11, 17, 7.5, [TINT.cream, TINT.gold, TINT.teal, TINT.red][n], 3))
        .join(''),
      { round: 3, lift: 0.6 },
    );
    return lamps(cup(t, 39, 77, 1.3), 4);
  },
  'vending5.webp': t => {
    t.glow(oval(50, 44, 36, 36, TINT.lamp), { bloom: 6, strength: 0.35 });
    t.solid(line('M14 30V18Q14 10 6 10M86 30V18Q86 10 94 10', TINT.gold, 5), { round: 3, gloss: 1 });
    t.solid(path('M16 40C16 16 34 10 50 10S84 16 84 40Z', TINT.gold), { round: 18, gloss: 1 });
    t.solid(path('M50 0L54 6L61 5L57 11H43L39 5L46 6Z', TINT.gold), { round: 3, gloss: 1 });
    t.solid(rect(8, 36, 84, 14, TINT.copper, 5), { round: 6, gloss: 1 });
    t.solid(path('M14 48H86V74H94V85H6V74H14Z', TINT.wine), { round: 6, gloss: 0.6 });
    t.print(rect(19, 52, 62, 22, TINT.night));
    t.solid(disc(50, 28, 10, TINT.cream), { round: 4, lift: 0.8 }).print(line('M50 28L56 23', TINT.red, 2.6));
    t.solid(rect(22, 47, 14, 9, TINT.gold, 3) + rect(43, 47, 14, 9, TINT.gold, 3) + rect(64, 47, 14, 9, TINT.gold, 3), {
      round: 4,
      gloss: 1,
    });
    t.print(jet(29, 56, 62) + jet(50, 56, 62) + jet(71, 56, 62));
    // Each cup shares its x with a jet. At full size a cup is 16 wide, so a distance of 21 leaves
    // 5 between neighbours.
    return lamps(cup(cup(cup(t, 29, 75), 50, 75), 71, 75), 5);
  },
};

/** A magnifying glass with a lens of radius `r`; `seen`: what lies under it. */
function lens(t, { r, ring, width, handle, grip, seen = '' }) {
  const [x, y] = [45, 40];
  // This is a radius inside the ring, which reaches to r + width - 1. The neck starts 2 before it
  // and therefore comes out from under the ring, which is drawn later; it runs 4 units into the
  // grip, so no gap shows at either end.
  const far = r + width / 2;
  // Neck and grip are laid out straight below the lens and then turned together about its middle,
  // which keeps them in one line whatever the radius.
  const along = content => turned(-45, content, x, y);
  t.solid(along(rect(x - 3.5, y + far - 2, 7, 12, ring, 1)), { round: 4, gloss: 1 });
  t.solid(along(rect(x - grip / 2, y + far + 6, grip, 32, handle, grip * 0.4)), { round: 8, gloss: 0.7 });
  t.solid(disc(x, y, r, '#cfe5df'), { round: 5, high: -0.4, gloss: 0, opacity: 0.8, lift: 0 });
  // What is seen must come before the glass, whose tint and shine belong on top of it.
  if (seen) t.print(seen);
  t.glass(disc(x, y, r, '#e4f4ee'), { round: 26, tint: 0.08, high: 0.6 });
  // Both ends of this glint lie about 0.67 r from the middle and its own radius is 0.68 r, so it
  // runs nearly parallel to the rim at the upper left.
  t.print(
    line(`M${x - r * 0.66} ${y - r * 0.1}A${r * 0.68} ${r * 0.68} 0 0 1 ${x - r * 0.05} ${y - r * 0.67}`, '#ffffff', 4),
    { opacity: 0.85 },
  );
  // The stroke is centred on r + width / 2 - 1, so the ring covers the outermost unit of the
  // glass. With r 22 and width 6 it reaches from 21 to 27.
  t.solid(
    `<circle cx="${x}" cy="${y}" r="${r + width / 2 - 1}" fill="none" stroke="${ring}" stroke-width="${width}"/>`,
    { round: 5, gloss: 1, lift: 0.8 },
  );
}

/**
 * Places one stud straight above the middle of the lens and turns copies of it into a full circle.
 * The radius must be that of the ring's centre line, r + width / 2 - 1: 32.5 for the fourth glass
 * and 30 for the fifth. Change a lens and its studs have to follow.
 */
const studs = (r, count, tint) =>
  Array.from({ length: count }, (_, n) => turned((n * 360) / count, disc(45, 40 - r, 3.4, tint), 45, 40)).join('');
/**
 * Drawn in fixed coordinates around 45, 40, the middle that lens uses. Its farthest end is about
 * 19 from there, so it fits under the smallest lens that shows it, which has radius 25.
 */
const print = line('M45 54V40M38 56V40A7 8 0 0 1 52 40V56M31 53V40A14 15 0 0 1 59 40V53', '#4b6b6f', 3.4);

const glass = {
  'magnifyingglass1.webp': t => {
    lens(t, { r: 22, ring: TINT.steel, width: 6, handle: TINT.wood, grip: 9 });
    return lamps(t, 1);
  },
  'magnifyingglass2.webp': t => {
    lens(t, { r: 25, ring: TINT.brass, width: 7, handle: TINT.teal, grip: 11 });
    return lamps(t, 2);
  },
  'magnifyingglass3.webp': t => {
    lens(t, { r: 27, ring: TINT.copper, width: 9, handle: TINT.brick, grip: 13, seen: print });
    return lamps(t, 3);
  },
  'magnifyingglass4.webp': t => {
    lens(t, { r: 28, ring: TINT.plum, width: 11, handle: TINT.plum, grip: 14, seen: print });
    t.solid(studs(32.5, 8, TINT.gold), { round: 4, gloss: 1, lift: 0.5 });
    return lamps(t, 4);
  },
  'magnifyingglass5.webp': t => {
    t.glow(disc(45, 40, 38, TINT.lamp), { bloom: 5, strength: 0.4 });
    // The twelve rays reach from 31 to 39 from the middle. The ring ends at 36, so drawing the
    // lens afterwards hides their flat bases and leaves the tips.
    t.solid(
      Array.from({ length: 12 }, (_, n) => turned(n * 30, path('M39 9L45 1L51 9Z', TINT.gold), 45, 40)).join(''),
      { round: 4, gloss: 1 },
    );
    lens(t, { r: 25, ring: TINT.gold, width: 12, handle: TINT.wine, grip: 15, seen: print });
    t.solid(studs(30, 6, TINT.red), { round: 4, gloss: 1, lift: 0.6 });
    return lamps(t, 5);
  },
};

/** An open laptop; `screen` is what burns on it. */
function laptop(t, { wide, top, shell, keys, screen }) {
  const [left, right] = [50 - wide / 2, 50 + wide / 2];
  t.solid(rect(left, top, wide, 68 - top, shell, 6), { round: 4, gloss: 0.6 });
  // The lit area is inset by 5 at the top and sides and always ends at 62. What is passed as
  // screen uses coordinates of the whole icon, so it has to be moved by hand when wide or top
  // changes.
  t.shine(rect(left + 5, top + 5, wide - 10, 57 - top, '#17323a', 2), { halo: 0, strength: 1 });
  t.shine(screen, { bloom: 2.5, halo: 0.5, strength: 1 });
  // The base begins at 66 and the lid ends at 68, so the overlap closes the hinge. It juts out by
  // up to 8 on each side, which leaves 3 units free beside the widest laptop.
  t.solid(
    path(
      `M${left} 66H${right}L${right + 7} 80Q${right + 8} 85 ${right + 3} 85H${left - 3}Q${left - 8} 85 ${left - 7} 80Z`,
      shell,
    ),
    { round: 5, gloss: 0.6 },
  );
  return t.print(path(`M${left + 5} 69H${right - 5}L${right - 1} 77H${left + 1}Z`, keys));
}
/**
 * Each entry of rows is the length of one line of code. Lines follow every 8 units in two colours
 * by turns, so four of them take up 28 units in height.
 */
const code = (x, y, rows) =>
  rows.map((long, n) => rect(x, y + n * 8, long, 4, n % 2 ? '#8fe0d0' : TINT.lamp, 2)).join('');

const computers = {
  'laptop1.webp': t =>
    lamps(laptop(t, { wide: 52, top: 28, shell: '#8fa6a8', keys: '#4d6367', screen: code(32, 39, [10]) }), 1),
  'laptop2.webp': t =>
    lamps(laptop(t, { wide: 62, top: 20, shell: TINT.teal, keys: '#2c5f5e', screen: code(27, 32, [24, 36, 16]) }), 2),
  'laptop3.webp': t =>
    lamps(
      laptop(t, {
        wide: 70,
        top: 12,
        shell: TINT.brick,
        keys: '#75372c',
        screen:
          code(23, 24, [14, 22, 18, 10]) +
          `<circle cx="63" cy="38" r="12" fill="none" stroke="${TINT.lamp}" stroke-width="4"/>${line('M72 47L78 53', TINT.lamp, 5)}`,
      }),
      3,
    ),
  'laptop4.webp': t => {
    // The aerials start at 12, below the edge of the lid at 8, and are drawn first so that the lid
    // covers their lower ends.
    t.solid(line('M20 12L10 2M80 12L90 2', TINT.steel, 4) + disc(10, 4, 4, TINT.red) + disc(90, 4, 4, TINT.red), {
      round: 3,
      gloss: 0.9,
    });
    const net = line('M28 28L46 40L70 24M46 40L62 50L76 42M46 40L30 50', '#8fe0d0', 3);
    // These are the points where the threads of the net end or meet, written out a second time, so
    // both lists must change together. Index 1 is the hub at 46, 40 and gets the larger, warmer
    // knot.
    const knots = [
      [28, 28],
      [46, 40],
      [70, 24],
      [62, 50],
      [76, 42],
      [30, 50],
    ]
      .map(([x, y], n) => disc(x, y, n === 1 ? 6.5 : 4.4, n === 1 ? TINT.lamp : '#8fe0d0'))
      .join('');
    return lamps(laptop(t, { wide: 78, top: 8, shell: TINT.plum, keys: '#573f53', screen: net + knots }), 4);
  },
  'laptop5.webp': t => {
    t.glow(rect(12, 6, 76, 56, TINT.lamp, 10), { bloom: 6, strength: 0.45 });
    // The middle laptop is drawn later and spans 17 to 83, so it covers the inner part of both
    // side screens. Their lines of code therefore end at 15 on the left and begin at 87 on the
    // right.
    t.solid(rect(1, 20, 26, 42, TINT.copper, 4) + rect(73, 20, 26, 42, TINT.copper, 4), { round: 4, gloss: 0.8 });
    t.shine(rect(4, 24, 18, 34, '#17323a', 2) + rect(78, 24, 18, 34, '#17323a', 2), { halo: 0, strength: 1 });
    t.shine(code(6, 29, [8, 6, 9]) + code(87, 29, [6, 8, 5]), { bloom: 2, halo: 0.5, strength: 1 });
    const eye = `<path d="M24 34Q50 8 76 34Q50 60 24 34Z" fill="none" stroke="#ffdf9a" stroke-width="4.5"/>${disc(50, 34, 9, TINT.lamp)}`;
    return lamps(laptop(t, { wide: 66, top: 3, shell: TINT.gold, keys: '#8a6426', screen: eye }), 5);
  },
};

/** Threads from one corner to all sides, held by sagging ones; `x`, `y`: the corner. */
function cobweb(seed, [x, y], from, to, count) {
  // The seed fixes the web, but so does the order of the draws: one more call of chance shifts
  // every thread after it.
  const chance = random(`cobweb ${seed}`);
  const spokes = Array.from({ length: count }, (_, n) => {
    // Angles are in radians and, as y grows downwards, run from right over down to left. Dividing
    // by count - 1 puts the first and last thread on the two limits, so count must be at least 2.
    const angle = from + ((to - from) * n) / (count - 1) + chance.around(0, 0.04);
    return { angle, long: chance.between(92, 118) };
  });
  // Yields two strings with one decimal, which suits path data; whoever wants to calculate with
  // them must turn them into numbers first.
  const at = ({ angle }, r) => [x + r * Math.cos(angle), y + r * Math.sin(angle)].map(v => v.toFixed(1));
  let rings = '';
  for (const r of [20, 40, 62, 86]) {
    for (let n = 0; n + 1 < count; n++) {
      // Only the rings at 62 and 86 can have holes. The test of r comes first, so the inner rings
      // use up no draw.
      if (r > 60 && chance() < 0.22) continue;
      const [a, b] = [at(spokes[n], r + chance.around(0, 2)), at(spokes[n + 1], r + chance.around(0, 2))];
      // The control point at 0.8 r pulls each piece towards the corner. With threads about 18
      // degrees apart its middle comes to lie near 0.89 r, about 36 for the ring at 40.
      const middle = at({ angle: (spokes[n].angle + spokes[n + 1].angle) / 2 }, r * 0.8);
      rings += `M${a.join(' ')}Q${middle.join(' ')} ${b.join(' ')}`;
    }
  }
  // The point handed out lies on the second thread at the radius of the third ring, a place where
  // something can sit in the web.
  return {
    spokes: spokes.map(spoke => `M${x} ${y}L${at(spoke, spoke.long).join(' ')}`).join(''),
    rings,
    at: at(spokes[1], 62),
  };
}

function veil(t, web) {
  // The haze is thickest in the middle and gone at half the width. The corners lie beyond that
  // radius and take the last stop, so no square edge shows.
  const dust = `<radialGradient id="dust" cx="0.5" cy="0.5" r="0.5"><stop offset="0" stop-color="#b9c6c4" stop-opacity="0.2"/><stop offset="0.7" stop-color="#b9c6c4" stop-opacity="0.16"/><stop offset="1" stop-color="#b9c6c4" stop-opacity="0"/></radialGradient><rect width="100" height="100" fill="url(#dust)"/>`;
  return t
    .shine(dust, { halo: 0, strength: 1 })
    .shine(line(web.rings, '#dfe7e2', 1.3) + line(web.spokes, '#f4f7f0', 1.7), { halo: 0, strength: 1 });
}

const webs = {
  'cobweba.webp': t => veil(t, cobweb('a', [4, 4], -0.02, Math.PI / 2 + 0.02, 6)),
  'cobwebb.webp': t => {
    const web = cobweb('b', [96, 4], Math.PI / 2 - 0.02, Math.PI + 0.02, 6);
    // Without Number the y + 1 below would join text: "63.2" would become "63.21" and not 64.2.
    const [x, y] = web.at.map(Number);
    return veil(t, web)
      .solid(
        line(
          `M${x} ${y}l-8 -4M${x} ${y}l-9 1M${x} ${y}l-7 6M${x} ${y}l8 -4M${x} ${y}l9 1M${x} ${y}l7 6`,
          TINT.night,
          1.8,
        ),
        { round: 2 },
      )
      .solid(oval(x, y + 1, 5, 6, TINT.ink), { round: 5, gloss: 0.8 });
  },
  'cobwebc.webp': t => veil(t, cobweb('c', [50, 3], -0.02, Math.PI + 0.02, 9)),
};

/**
 * Each group goes through icons by itself, and flatMap joins the results into one list.
 */
export default [coffee, glass, computers, webs].flatMap(things => icons(FOLDER, things));
