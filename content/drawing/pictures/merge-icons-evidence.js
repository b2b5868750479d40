/** What is found and what the laboratory makes of it: the merge game's third and fifth chains. */
import { chain } from '../lib/chains.js';
import { disc, line, oval, TINT, turned } from '../lib/icon.js';
import { letters } from '../lib/lettering.js';
import { path, rect } from '../lib/shapes.js';

/**
 * The text is set by letters and its d becomes an ordinary path, so the icon carries outlines and
 * needs no font when it is shown. The marker's numeral passes x 46, close to the middle of a front
 * face that runs from 14 to about 79 near its foot.
 */
const word = (text, x, y, size, tint, face = 'oswald 700') =>
  path(letters(text, { x, y, size, face, anchor: 0.5 }).d, tint);

/** Stripes as on a barrier, within a shape that clips them. */
const stripes = (id, shape, tint) =>
  `<clipPath id="${id}">${shape}</clipPath><g clip-path="url(#${id})">${[-40, -16, 8, 32, 56, 80, 104].map(x => path(`M${x} 110L${x + 40} -10H${x + 52}L${x + 12} 110Z`, tint)).join('')}</g>`;

/** The lines of a fingertip: loops around a heart, open at the foot. */
const fingertip = (x, y, tint, width) => {
  // Up the left side, over the top and down the right. The ends of the arc are 2r apart and its
  // horizontal radius is r, so it is exactly half an ellipse, rising 1.14r above y. With r 25.5
  // and y 44 the top is at about 15 and both feet at 60.
  const loop = (r, foot) =>
    line(`M${x - r} ${y + foot}V${y}A${r} ${r * 1.14} 0 0 1 ${x + r} ${y}V${y + foot}`, tint, width);
  // The radii grow by 8.5 while the print is drawn 5 wide, which leaves 3.5 between ridges; a
  // wider line would soon close the gaps. The feet shorten outwards, 27, 24, 16, so the lower edge
  // curves up like a fingertip.
  return line(`M${x} ${y}V${y + 22}`, tint, width) + loop(8.5, 27) + loop(17, 24) + loop(25.5, 16);
};

/**
 * Drawn upright, with its waist near y 58. The shoe print turns it by 14 and turns the tread by
 * the same amount, so the bars stay square to the sole. Four chevrons fall on the broad front and
 * three bars on the heel, leaving the waist bare.
 */
const SOLE =
  'M50 4C66 4 74 20 71 36C69 46 65 50 66 58C68 76 64 96 50 96S32 76 34 58C35 50 31 46 29 36C26 20 34 4 50 4Z';
/**
 * Used twice by the tape, as the gold shape and as the clip for its stripes, so the two edges
 * agree. The black given to the clip is never seen, because a clip path uses only the geometry.
 */
const TAIL = 'M56 78L98 70V89L60 96Z';

/**
 * Each recipe draws on t and returns it, and the order of its calls matters: later shapes must
 * cover earlier ones, as the tape's ring covers the root of its tail. The ring's arcs stop 0.1
 * short of their start because SVG draws nothing for an arc whose two ends coincide. Its eight
 * dark wedges span about 21 degrees each and turn in steps of 45 about the ring's centre, 46 54,
 * so dark and gold come out nearly equal.
 */
const clues = {
  'tape.png': t =>
    t
      .solid(path(TAIL, TINT.gold), { round: 4 })
      .print(stripes('tail', path(TAIL, '#000'), TINT.night))
      .solid('<path fill-rule="evenodd" d="M46 12A42 42 0 1 1 45.9 12ZM46 36A18 18 0 1 0 46.1 36Z" fill="#eabb5c"/>', {
        round: 11,
      })
      .print(
        [0, 45, 90, 135, 180, 225, 270, 315]
          .map(a => turned(a, path('M46 12A42 42 0 0 1 61 15L53 37A18 18 0 0 0 46 36Z', TINT.night), 46, 54))
          .join(''),
      )
      .solid('<path fill-rule="evenodd" d="M46 33A21 21 0 1 1 45.9 33ZM46 39A15 15 0 1 0 46.1 39Z" fill="#efe3c8"/>', {
        round: 3,
        lift: 0.5,
      }),
  'evidencemarker.png': t =>
    t
      .solid(path('M62 16L92 82L74 90L54 20Z', '#a87a2c'), { round: 3 })
      .solid(path('M34 16Q35 12 39 12H59Q63 12 64 16L78 86Q79 91 74 91H18Q13 91 14 86Z', TINT.gold), {
        round: 5,
        gloss: 0.4,
      })
      .print(word('1', 46, 78, 62, TINT.night)),
  'fingerprint.png': t =>
    t
      .solid(turned(-7, rect(16, 6, 68, 88, TINT.paper, 4)), { round: 3 })
      .print(turned(-7, fingertip(50, 44, TINT.ink, 5)))
      .print(turned(-7, line('M30 85H70', '#b7a67f', 3.4))),
  'glass.png': t =>
    t
      .glass(path('M12 70L30 8L58 24L50 58Z', '#9fd0d2'), { round: 4, tint: 0.6, gloss: 1.4 })
      .glass(path('M62 20L90 44L70 66L56 56Z', '#9fd0d2'), { round: 4, tint: 0.55, gloss: 1.4, lift: 1 })
      .glass(path('M24 92L36 66L66 74L84 92Z', TINT.lake), { round: 4, tint: 0.6, gloss: 1.4, lift: 1 })
      .print(line('M33 18L24 52M70 34L64 52M42 75L36 86', '#f3fbf8', 3.4), { opacity: 0.85 }),
  'lock.png': t =>
    t
      .solid(line('M28 48V32A22 22 0 0 1 72 32V48', TINT.steel, 11), { round: 6, gloss: 1 })
      .solid(rect(14, 44, 72, 50, TINT.brass, 11), { round: 12, gloss: 0.7 })
      .print(rect(14, 53, 72, 4, '#a87a33') + rect(14, 82, 72, 4, '#a87a33'))
      .print(disc(50, 66, 7, TINT.night) + path('M46 68H54L57 80H43Z', TINT.night)),
  'fabricthread.png': t => {
    // The loose thread goes down first so that the lower flange, which reaches x 74 at y 84, hides
    // its end at 72 84.
    t.solid(line('M70 68C92 60 98 78 88 90S64 96 72 84', TINT.red, 4), { round: 3 });
    t.solid(oval(42, 84, 32, 11, TINT.wood), { round: 6 });
    t.solid(path('M20 26H64V78Q42 88 20 78Z', TINT.red), { round: 20 });
    // Each winding runs from 18 to 66, two units past the reel's sides at 20 and 64, so the
    // strands seem to go round it. The curve sags 4.5 below its start at the middle.
    t.print([34, 42, 50, 58, 66, 74].map(y => line(`M18 ${y}Q42 ${y + 10} 66 ${y - 2}`, '#94313a', 2.4)).join(''));
    // The upper flange must follow the thread, since it covers the straight top edge at y 26. The
    // statements above drop their results, so the drawing relies on t itself being changed by each
    // call.
    return t
      .solid(oval(42, 22, 32, 12, TINT.wood), { round: 6 })
      .print(oval(42, 21, 8, 3.4, TINT.bark))
      .solid(line('M94 8L66 66', TINT.steel, 4.4), { round: 2, gloss: 1 })
      .print(line('M92.5 11L89 18', TINT.night, 1.6));
  },
  'shoeprint.png': t =>
    t
      .solid(path('M10 24Q8 8 26 7L76 5Q92 6 92 22L94 78Q93 94 76 94L22 96Q7 94 8 78Z', '#b59669'), { round: 7 })
      .solid(turned(14, path(SOLE, '#5e442e')), { round: 6, high: -0.8, lift: 0, gloss: 0 })
      .print(
        turned(
          14,
          [16, 25, 34, 43].map(y => line(`M37 ${y + 4}L50 ${y - 2}L63 ${y + 4}`, '#b59669', 4)).join('') +
            [70, 79, 88].map(y => line(`M41 ${y}H59`, '#b59669', 4)).join(''),
        ),
      ),
  'bloodstain.png': t =>
    t
      .solid(
        path(
          'M44 18C56 10 60 24 66 28C74 32 88 24 90 36S74 48 76 56S92 70 82 78S64 70 58 74S52 94 42 92S38 76 30 74S10 80 9 68S24 56 23 48S8 34 18 27S34 26 44 18Z',
          '#b23a3a',
        ),
        { round: 9, gloss: 1 },
      )
      .solid(
        disc(73, 13, 6, '#b23a3a') +
          disc(90, 55, 4, '#b23a3a') +
          disc(18, 90, 5.5, '#b23a3a') +
          disc(64, 91, 4.5, '#b23a3a') +
          disc(28, 11, 4, '#b23a3a'),
        { round: 6, gloss: 1 },
      ),
  'bulletcasing.png': t => {
    // One casing, drawn lying along the x axis with its origin near the middle: rim at the left,
    // mouth at the right. Both casings share these measurements and differ only in turn and place.
    const casing = (turn, x, y) => {
      // SVG applies the rightmost transform first, so the casing turns about its own origin and is
      // then moved. With turn -28 at 54 30, the mouth's centre at 31 0 lands near 81 15, pointing
      // up to the right.
      const at = content => `<g transform="translate(${x} ${y}) rotate(${turn})">${content}</g>`;
      t.solid(at(rect(-32, -14, 62, 28, TINT.brass, 2)), { round: 13, gloss: 0.9 });
      t.solid(at(rect(-42, -15.5, 8, 31, TINT.gold, 2.5)), { round: 12, gloss: 0.9, lift: 0.5 });
      // The rim ends at -34 and the body starts at -32; this dark groove, from -35 to -31.5,
      // bridges the gap and so must come after both.
      t.print(at(rect(-35, -12, 3.5, 24, '#8a6426')));
      t.solid(at(oval(31, 0, 6, 14, TINT.gold)), { round: 2.5, lift: 0 });
      return t.print(at(oval(31.5, 0, 3.8, 11, '#4a3418')));
    };
    casing(-28, 54, 30);
    return casing(16, 46, 72);
  },
  'chalk.png': t =>
    t
      .solid(path('M4 20Q4 6 18 6H82Q96 6 96 20V80Q96 94 82 94H18Q4 94 4 80Z', '#5a747a'), { round: 6 })
      .print(
        line(
          'M46 32C36 28 38 12 50 12S64 28 54 32L58 36L76 22Q84 20 84 28L64 48L62 60L78 82Q78 90 69 88L52 68L36 88Q26 90 28 80L40 60V48L20 54Q12 50 18 44L40 37Z',
          '#f4efe0',
          5,
        ),
      )
      .solid(turned(-30, rect(66, 78, 26, 9, TINT.white, 4), 79, 82), { round: 5 }),
};

const violet = '#a67be8';
/**
 * The outline is centred on 0 0 and is the same left and right, which lets the dental mould mirror
 * a tooth by negating its turn. Size is applied first, then the turn, then the move.
 */
const tooth = (x, y, turn, size = 1) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${path('M-7 -6Q-8 -10 0 -10T7 -6L6 6Q5 10 0 10T-6 6Z', TINT.white)}</g>`;

/**
 * Contents are drawn before the vessel around them: the blood before the vial, the swab before its
 * tube. The label and caps then go over the glass. In the lamp's beam the gradient runs from upper
 * right to lower left of the shape and ends fully transparent, so the light fades with distance.
 */
const forensics = {
  'glove2.png': t =>
    t
      .solid(
        path(
          'M28 94Q24 94 25 88L28 66C20 58 8 50 9 43Q11 37 18 41L31 51L25 20Q25 13 31 13T38 19L43 42L43 10Q44 4 50 4T56 10L57 42L63 15Q65 9 71 11T75 19L70 46L78 32Q82 27 87 30T88 39C82 54 76 64 71 70L73 88Q74 94 70 94Z',
          '#7fc0c4',
        ),
        { round: 11, gloss: 0.6 },
      )
      .solid(rect(23, 84, 53, 10, '#a5d8d8', 5), { round: 4, lift: 0.5 }),
  'swab2.png': t =>
    t
      .solid(turned(42, rect(47, 18, 6.5, 58, TINT.wood, 3)), { round: 4 })
      .solid(turned(42, rect(39, -8, 22, 34, TINT.white, 11)), { round: 12 })
      .print(turned(42, path('M39 2Q46 8 61 -1V3Q61 -8 50 -8T39 3Z', '#dc8a83')), { blur: 1 })
      .glass(turned(42, path('M36 46H64V96Q64 109 50 109T36 96Z', '#cfe6e4')), { round: 9, tint: 0.34 })
      .solid(turned(42, rect(32, 41, 36, 11, TINT.teal, 3)), { round: 6 }),
  'uvlight3.png': t =>
    t
      .glow(path('M36 44L16 62L38 84L56 64Z', violet), { bloom: 5, strength: 0.6 })
      .shine(
        `<linearGradient id="uv" x1="0.9" y1="0.1" x2="0.1" y2="0.9"><stop offset="0" stop-color="#d9c2ff"/><stop offset="0.5" stop-color="${violet}" stop-opacity="0.8"/><stop offset="1" stop-color="${violet}" stop-opacity="0"/></linearGradient><path d="M37 39L4 56Q6 88 44 96L61 63Z" fill="url(#uv)"/>`,
        { halo: 0, strength: 1 },
      )
      .solid(turned(45, rect(39, -16, 22, 50, TINT.slate, 6)), { round: 12, gloss: 0.8 })
      .print(turned(45, line('M40 -4H60M40 3H60M40 10H60', TINT.ink, 2.4)))
      .solid(turned(45, path('M39 30H61L69 48V58H31V48Z', TINT.ink)), { round: 14, gloss: 0.8 })
      .shine(turned(45, rect(32, 56, 36, 6, '#e0ccff', 3)), { bloom: 3 }),
  'bloodvial2.png': t =>
    t
      .solid(path('M35 44H65V78Q65 92 50 92T35 78Z', TINT.red), { round: 12, gloss: 0 })
      .print(oval(50, 44, 15, 3.5, '#e97a6e'))
      .glass(path('M31 18H69V80Q69 97 50 97T31 80Z', '#d6ebe6'), { round: 7, tint: 0.06 })
      .solid(rect(34, 54, 32, 22, TINT.cream, 2), { round: 3, lift: 0.4 })
      .print(line('M40 61H60M40 68H54', TINT.slate, 3))
      .solid(rect(26, 3, 48, 20, TINT.plum, 6), { round: 10, gloss: 0.5 })
      .print(line('M35 9V17M43 9V17M51 9V17M59 9V17M67 9V17', '#6a4a66', 2.4)),
  'petri2.png': t =>
    t
      .solid(oval(50, 60, 46, 34, '#8fb3b3'), { round: 5, gloss: 0.8 })
      .solid(oval(50, 54, 46, 34, '#c8dedb'), { round: 4, lift: 0, gloss: 0.8 })
      .solid(oval(50, 55, 38, 27, '#eed9a0'), { round: 4, high: -0.6, lift: 0 })
      .solid(disc(36, 46, 9, TINT.moss) + disc(60, 62, 11, TINT.moss) + disc(64, 42, 6, TINT.moss), {
        round: 8,
        lift: 0.7,
      })
      .solid(
        disc(41, 66, 5.5, TINT.brick) +
          disc(50, 44, 4, TINT.brick) +
          disc(76, 54, 4.5, TINT.brick) +
          disc(24, 58, 4, TINT.brick),
        { round: 5, lift: 0.5 },
      )
      .print(line('M17 40Q27 27 44 25', '#fffdf2', 3.4), { opacity: 0.8 }),
  'poison2.png': t =>
    t
      .solid(path('M38 22H62V34C78 40 88 52 88 70Q88 95 66 95H34Q12 95 12 70C12 52 22 40 38 34Z', '#5e8a58'), {
        round: 24,
        gloss: 1,
      })
      .solid(rect(34, 17, 32, 9, '#7aa870', 4), { round: 5, lift: 0.5 })
      .solid(path('M39 3H61L59 18H41Z', TINT.crust), { round: 7 })
      .print(
        path(
          'M50 43C65 43 72 52 71 62C70 69 65 70 64 73L63 82H37L36 73C35 70 30 69 29 62C28 52 35 43 50 43Z',
          TINT.cream,
        ),
      )
      .print(
        disc(42, 61, 5.5, '#33522f') +
          disc(58, 61, 5.5, '#33522f') +
          path('M50 66L53 72H47Z', '#33522f') +
          line('M45 77V82M50 77V82M55 77V82', '#33522f', 1.8),
      ),
  'balistic2.png': t => {
    // Each pair holds the centre and the height of the tip. The bases share one level, so the
    // middle round, starting 18 higher, has a longer case: 40 to 90 against 58 to 90.
    for (const [x, top] of [
      [20, 26],
      [50, 8],
      [80, 26],
    ]) {
      t.solid(
        path(
          `M${x - 11} ${top + 34}C${x - 11} ${top + 14} ${x - 4} ${top} ${x} ${top}S${x + 11} ${top + 14} ${x + 11} ${top + 34}Z`,
          TINT.copper,
        ),
        { round: 11, gloss: 0.9 },
      );
      // The case starts two units above the bullet's flat end and is one unit wider on either
      // side, so it hides that edge. It has to be drawn after the bullet.
      t.solid(path(`M${x - 12} ${top + 32}H${x + 12}V90H${x - 12}Z`, TINT.brass), { round: 11, gloss: 0.9, lift: 0.5 });
      t.solid(rect(x - 13.5, 88, 27, 7, TINT.gold, 2), { round: 8, lift: 0.3, gloss: 0.9 });
    }
    return t;
  },
  'dentalmold2.png': t => {
    t.solid('<path d="M8 26Q8 12 22 12H78Q92 12 92 26V58C92 82 74 94 50 94S8 82 8 58Z" fill="#8fb7b4"/>', { round: 8 });
    t.solid(line('M25 32V54C25 72 36 78 50 78S75 72 75 54V32', '#d98a86', 25), { round: 9 });
    // The left half of the arch as x, y and turn, from the open end down to the front. The turn
    // falls from 90 to 15 as the gum line bends, keeping the teeth in step with the curve.
    const row = [
      [25, 27, 90],
      [24.5, 41, 90],
      [26.5, 55, 68],
      [33, 67, 45],
      [43, 74.5, 15],
    ];
    const left = row.map(([x, y, a]) => tooth(x, y, a, 0.83)).join('');
    // Mirrored about x 50: a tooth at 33 67 turned 45 gets its partner at 67 67 turned -45.
    // Changing a row entry therefore moves both sides.
    const right = row.map(([x, y, a]) => tooth(100 - x, y, -a, 0.83)).join('');
    return t.solid(left + right, { round: 5, lift: 0.9, gloss: 0.7 });
  },
  'xray2.png': t => {
    t.solid(rect(8, 4, 84, 92, TINT.steel, 7), { round: 5, gloss: 0.7 });
    t.print(rect(15, 11, 70, 78, '#1b3038', 3));
    // Each path holds a left and a right rib starting beside the spine. The index n pushes the
    // outer ends apart by one unit per rib, so the first pair ends at 25 and 75 and the fourth at
    // 22 and 78.
    const ribs = [28, 39, 50, 61]
      .map((y, n) =>
        line(
          `M47 ${y}C${36 - n} ${y - 7} ${25 - n} ${y + 1} ${25 - n} ${y + 11}M53 ${y}C${64 + n} ${y - 7} ${75 + n} ${y + 1} ${75 + n} ${y + 11}`,
          '#cdf0f0',
          4.4,
        ),
      )
      .join('');
    // Blocks 5.5 high at steps of 8 leave gaps of 2.5. They span x 46 to 54 and follow the ribs in
    // the string, which covers the rib ends at 47 and 53.
    const spine = [16, 24, 32, 40, 48, 56, 64, 72, 80].map(y => rect(46, y, 8, 5.5, '#e8fbf8', 2)).join('');
    return t.shine(ribs + spine + line('M30 80Q50 92 70 80', '#cdf0f0', 5), { bloom: 3.5, halo: 0.8, strength: 1 });
  },
  'dna2.png': t => {
    const [steps, turns, wide] = [40, 1.25, 23];
    // Gives x, y and depth for step n of a strand; a positive depth counts as the near side. At
    // phase 0, step 0 is at 73 13 and step 8, a quarter turn on, is at 50 28 with depth 1.
    const at = (n, phase) => {
      const a = (n / steps) * turns * 2 * Math.PI + phase;
      return [50 + wide * Math.cos(a), 13 + (75 * n) / steps, Math.sin(a)];
    };
    const part = (phase, front, tint) => {
      let d = '';
      for (let n = 0; n < steps; n++) {
        const [a, b] = [at(n, phase), at(n + 1, phase)];
        // The sum is compared with zero first and that answer with front, so each segment belongs
        // to exactly one of the two passes. At phase 0, segments 0 to 15 are in front, 16 to 31
        // behind and 32 to 39 in front again.
        if (a[2] + b[2] > 0 === front)
          d += `M${a[0].toFixed(1)} ${a[1].toFixed(1)}L${b[0].toFixed(1)} ${b[1].toFixed(1)}`;
      }
      return line(d, tint, 12);
    };
    // The strands are half a turn apart, so at any step they share a height and lie mirrored about
    // x 50, where the two halves of a rung meet. Step 12 runs from about 33.7 to 66.3 at y 35.5.
    const rungs = [3, 7, 12, 20, 24, 28, 36].map((n, i) => {
      const [a, b] = [at(n, 0), at(n, Math.PI)];
      return (
        line(`M${a[0]} ${a[1]}H${50}`, i % 2 ? TINT.gold : TINT.rose, 5) +
        line(`M50 ${a[1]}H${b[0]}`, i % 2 ? TINT.leaf : TINT.cream, 5)
      );
    });
    const lean = content => turned(18, content);
    // Far segments, rungs, then near segments: this order makes the strands wind round each other.
    // All three layers need the same lean or the rungs would leave their strands.
    return t
      .solid(lean(part(0, false, '#37797b') + part(Math.PI, false, '#a8543f')), { round: 5 })
      .solid(lean(rungs.join('')), { round: 3, lift: 0.8 })
      .solid(lean(part(0, true, '#62b3b0') + part(Math.PI, true, '#dc7759')), { round: 5, gloss: 0.7 });
  },
};

export default [...chain(clues), ...chain(forensics)];
