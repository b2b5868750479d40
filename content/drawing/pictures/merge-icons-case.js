/** What is read and whom one talks to: the merge game's fourth and sixth chains, from a note to a judgement. */
import { chain } from '../lib/chains.js';
import { disc, line, oval, TINT, turned } from '../lib/icon.js';
import { letters } from '../lib/lettering.js';
import { path, rect } from '../lib/shapes.js';

/**
 * x is the middle of the text, because of the anchor, and y its baseline.
 */
const word = (text, x, y, size, tint, face = 'oswald 700') =>
  path(letters(text, { x, y, size, face, anchor: 0.5 }).d, tint);
/**
 * Lines of running text, the last one cut to 0.6 like the end of a paragraph. rows(26, 42, 48, 3,
 * 14, ...) draws at 42, 56 and 70; the first two end at x 74, the last at about 55. With a count
 * of 1 the single line is the short one.
 */
const rows = (x, y, long, count, gap, tint, width) =>
  line(
    Array.from({ length: count }, (_, n) => `M${x} ${y + n * gap}H${x + long * (n === count - 1 ? 0.6 : 1)}`).join(''),
    tint,
    width,
  );

/**
 * Keys are file names; values are functions that draw on the t they get and hand it back, on a
 * square of about 100 units. Later calls lie over earlier ones, so their order goes from the back
 * to the front. The keys stand in the order of the chain, so a new step belongs at its place, not
 * at the end.
 */
const research = {
  'stickynote.png': t =>
    t
      .solid(turned(-6, path('M14 16H86V68L66 90H14Z', '#f0cf67')), { round: 4 })
      .solid(turned(-6, path('M86 68L66 90Q68 76 66 70Q76 72 86 68Z', '#d0a33c')), { round: 3, lift: 0.6 })
      .print(turned(-6, rows(26, 42, 48, 3, 14, '#8f6c24', 5)))
      .solid(disc(48, 17, 9.5, TINT.red), { round: 9, gloss: 0.9, lift: 2 }),
  'browser2.webp': t =>
    t
      .solid(rect(4, 14, 92, 74, TINT.teal, 9), { round: 5, gloss: 0.4 })
      .print(
        disc(15, 24, 3.6, TINT.red) +
          disc(26, 24, 3.6, TINT.gold) +
          disc(37, 24, 3.6, TINT.leaf) +
          rect(48, 20, 40, 8, '#8cc4bf', 4),
      )
      .solid(rect(10, 34, 80, 48, TINT.white, 4), { round: 3, high: -0.6, lift: 0 })
      .solid(disc(50, 58, 19, TINT.lake), { round: 20, lift: 0.8, gloss: 0.5 })
      .print(
        line('M50 39V77M31 58H69M35 48H65M35 68H65', TINT.white, 2.2) +
          '<ellipse cx="50" cy="58" rx="9" ry="19" fill="none" stroke="#f1efe6" stroke-width="2.2"/>',
      ),
  'map2.png': t =>
    t
      .solid(path('M6 30L30 22V86L6 94Z', '#cfd6a4') + path('M70 22L94 30V94L70 86Z', '#c4cc98'), { round: 3 })
      .solid(path('M30 22L52 30V94L30 86Z', '#a9b87c') + path('M52 30L70 22V86L52 94Z', '#d8dcb2'), {
        round: 2,
        lift: 0,
      })
      .print(path('M6 64Q20 56 32 66T58 70T94 58V72Q70 84 56 80T30 78T6 76Z', TINT.lake))
      .print(line('M16 84L26 74M32 68L42 60M48 54L58 50', TINT.red, 4.6))
      .solid(path('M68 62C50 42 48 32 48 24A20 20 0 0 1 88 24C88 32 86 42 68 62Z', TINT.red), {
        round: 16,
        gloss: 0.8,
        lift: 2.5,
      })
      .print(disc(68, 24, 8, TINT.cream)),
  'email.png': t =>
    t
      .solid(rect(5, 20, 90, 64, TINT.paper, 6), { round: 5 })
      .print(line('M9 80L38 52M91 80L62 52', '#bba983', 3))
      .solid(path('M7 22Q50 20 93 22L57 56Q50 62 43 56Z', '#f4ead2'), { round: 4, lift: 1.2 })
      .solid(disc(50, 58, 14, TINT.brick), { round: 6, lift: 0.9, gloss: 0.5 })
      .print(word('@', 50, 65.5, 19, TINT.cream, 'oswald 600')),
  'phone.png': t => {
    t.solid(path('M26 46L34 34H66L74 46L90 84Q92 94 82 94H18Q8 94 10 84Z', TINT.plum), { round: 16, gloss: 0.6 });
    t.solid(line('M14 34C16 10 84 10 86 34', TINT.plum, 13), { round: 7, gloss: 0.8, lift: 2 });
    t.solid(rect(3, 30, 25, 17, TINT.plum, 7) + rect(72, 30, 25, 17, TINT.plum, 7), { round: 8, gloss: 0.8, lift: 1 });
    t.solid(disc(50, 67, 21, TINT.cream), { round: 5, lift: 0.8 });
    // Eight holes of the dial, 40 degrees apart from -120 to 160, turned around the dial's centre
    // at 50, 67. Nine would close the circle, so one gap of 80 degrees stays open, as on a real
    // dial.
    return t.print(
      Array.from({ length: 8 }, (_, n) => turned(n * 40 - 120, disc(50, 53, 3.8, '#5d4358'), 50, 67)).join('') +
        disc(50, 67, 6, TINT.brass),
    );
  },
  'polaroid.png': t =>
    t
      .solid(turned(9, rect(16, 5, 68, 88, TINT.white, 3)), { round: 3 })
      .print(
        turned(
          9,
          rect(23, 12, 54, 56, '#53737a') +
            path('M23 56Q38 48 52 54T77 52V68H23Z', TINT.night) +
            path('M34 58V38L50 25L66 38V58Z', '#23383f') +
            rect(44, 38, 12, 13, TINT.lamp),
        ),
      )
      .solid(turned(9, rect(36, -1, 28, 13, '#e3c987', 1)), { round: 2, lift: 0.5, opacity: 0.9 }),
  'newspaper2.png': t =>
    t
      .solid(path('M14 14L88 8V82L14 92Z', '#b9b6a6'), { round: 3 })
      .solid(path('M8 12Q8 8 12 8H80Q84 8 84 12V88Q84 92 80 92H12Q8 92 8 88Z', '#e6e1d0'), { round: 4 })
      .print(word('NEWS', 46, 31, 25, TINT.ink) + line('M15 37H77', TINT.ink, 2.4))
      .print(
        rect(15, 43, 30, 25, TINT.slate) +
          path('M15 68L27 53L35 61L39 57L45 63V68Z', TINT.ink) +
          rows(51, 45, 26, 4, 7, '#8b8b80', 3.4) +
          rows(16, 75, 60, 2, 8, '#8b8b80', 3.4),
      ),
  'microfilm.png': t => {
    // The tail of film goes in before the reel, which covers its start; the part near x 98 sticks
    // out past the reel's edge at 93.
    t.solid(path('M50 86H94Q98 86 98 90V97H50Z', TINT.ink), { round: 4 });
    t.print([60, 68, 76, 84, 92].map(x => rect(x, 90, 4, 4, TINT.gold)).join(''));
    t.solid(disc(48, 50, 45, TINT.steel), { round: 7, gloss: 0.9 });
    t.print(disc(48, 50, 38, '#8fa1a4'));
    // Five holes, a fifth of a turn apart, 23 from the hub. Neighbouring centres are 27 apart and
    // the holes 23 across, so they don't touch, and their outer edge at 34.5 stays within the
    // inner plate of 38.
    for (let n = 0; n < 5; n++)
      t.solid(turned(n * 72, disc(48, 27, 11.5, TINT.night), 48, 50), { round: 4, high: -0.8, lift: 0 });
    return t.solid(disc(48, 50, 9, TINT.brass), { round: 6, gloss: 0.9 }).print(disc(48, 50, 3, TINT.night));
  },
  'classified.png': t =>
    t
      .solid(path('M6 16Q6 11 11 11H38L46 20H89Q94 20 94 25V84H6Z', '#b98a4c'), { round: 5 })
      .solid(turned(-3, rect(13, 17, 72, 60, TINT.white, 2)), { round: 2 })
      .solid(path('M4 34Q4 30 8 30H92Q96 30 96 34L93 88Q93 93 88 93H12Q7 93 7 88Z', '#dcae68'), { round: 6 })
      .print(
        turned(
          -9,
          `<rect x="14" y="48" width="72" height="28" rx="4" fill="none" stroke="${TINT.red}" stroke-width="5"/>${word('SECRET', 50, 70, 21, TINT.red)}`,
          50,
          62,
        ),
      ),
  'archive.png': t => {
    // A folder 60 wide with a tab 7 high near its left end. The foot is fixed at 60, whatever top
    // is, because the lid and the front of the box, drawn later, cover everything from 38 down.
    const sheet = (x, top, tint) =>
      t.solid(
        path(`M${x} ${top + 7}V60H${x + 60}V${top + 7}H${x + 32}L${x + 28} ${top}H${x + 8}L${x + 4} ${top + 7}Z`, tint),
        { round: 3, lift: 0.9 },
      );
    t.solid(path('M8 40H92V60H8Z', '#6b4a30'), { round: 4 });
    // From the back to the front, with tops at 3, 12 and 22: a later sheet starts lower, so the
    // tabs behind it stay visible. Their sides, from 14 to 84, fit the box, which spans 10 to 90.
    sheet(24, 3, TINT.lake);
    sheet(14, 12, TINT.gold);
    sheet(20, 22, TINT.brick);
    return t
      .solid(path('M10 46H90L87 92Q87 96 83 96H17Q13 96 13 92Z', '#b58150'), { round: 8 })
      .solid(rect(5, 38, 90, 15, '#c99561', 4), { round: 5, lift: 1 })
      .solid(rect(29, 62, 42, 20, TINT.cream, 2), { round: 3, lift: 0.5 })
      .print(line('M36 69H64M36 76H54', TINT.slate, 3.2));
  },
};

const SKIN = '#dfa883';
/**
 * The outline runs clockwise, so tail is inserted while the pen goes from right to left along the
 * foot, and it must end back at y + h. For bubble(4, 36, 62, 44, 'H34L16 96L18 80') the foot is at
 * 80: the pen goes to x 34, out to the tip at 16, 96 and back to 18, 80. The corners take 12 each,
 * so w and h need at least 24.
 */
const bubble = (x, y, w, h, tail, tint) =>
  path(
    `M${x + 12} ${y}H${x + w - 12}Q${x + w} ${y} ${x + w} ${y + 12}V${y + h - 12}Q${x + w} ${y + h} ${x + w - 12} ${y + h}${tail}H${x + 12}Q${x} ${y + h} ${x} ${y + h - 12}V${y + 12}Q${x} ${y} ${x + 12} ${y}Z`,
    tint,
  );

const investigation = {
  'eavesdropping2.png': t =>
    t
      .solid(
        path('M30 8C56 0 74 18 70 42C68 56 58 60 56 72C54 88 44 96 33 92C22 88 26 74 22 62C14 42 8 16 30 8Z', SKIN),
        { round: 13 },
      )
      .print(line('M28 30C30 14 56 16 56 36C56 48 44 50 44 60C44 66 40 70 36 68', '#a4684a', 6.5))
      .print(line('M34 36Q44 32 42 46', '#a4684a', 5))
      .solid(line('M80 30Q88 46 80 62M90 20Q103 46 90 72', TINT.gold, 6), { round: 4 }),
  'gossip2.png': t =>
    t
      .solid(path('M6 44C20 26 34 16 42 20Q50 26 58 20C66 16 80 26 94 44C80 66 64 74 50 74S20 66 6 44Z', '#c9555a'), {
        round: 10,
        gloss: 1,
      })
      .print(line('M12 44Q32 39 50 45Q68 39 88 44', '#6b2730', 4.6))
      .solid(path('M41 98V14Q41 4 50 4T59 14V98Z', SKIN), { round: 9, gloss: 0.4, lift: 2.2 })
      .solid(path('M45 16Q45 8 50 8T55 16V20Q50 23 45 20Z', '#f2cdb4'), { round: 3, lift: 0 })
      .print(line('M45 44Q50 46 55 44M45 48Q50 50 55 48', '#b67a58', 1.8)),
  'smalltalk.png': t =>
    t
      .solid(bubble(30, 6, 66, 48, 'L86 70L70 54', TINT.teal), { round: 9, gloss: 0.4 })
      .print(line('M44 24H82M44 36H70', '#bfe0d9', 5))
      .solid(bubble(4, 36, 62, 44, 'H34L16 96L18 80', TINT.cream), { round: 9, lift: 2 })
      .solid(disc(20, 58, 5, TINT.ink) + disc(35, 58, 5, TINT.ink) + disc(50, 58, 5, TINT.ink), { round: 5, lift: 0 }),
  'following.png': t =>
    t
      .solid(path('M50 92C62 80 84 74 99 78C92 90 72 98 52 98Z', '#5d777d'), { round: 3, lift: 0, opacity: 0.7 })
      .solid(
        path('M35 72H47L44 92Q44 97 39 97H28Q26 93 33 90ZM51 72H62L67 90Q73 93 71 97H60Q56 97 55 92Z', '#3b4f56'),
        {
          round: 5,
        },
      )
      .solid(
        path(
          'M49 30C62 30 70 37 73 50L76 66Q75 72 69 71L71 80Q60 86 49 84T27 80L29 71Q23 72 22 66L25 50C28 37 36 30 49 30Z',
          '#c4955a',
        ),
        {
          round: 14,
        },
      )
      .print(line('M49 60V83M30 60H68M31 46L29 70M67 46L69 70', '#8a6236', 2.8))
      .solid(disc(49, 24, 11, TINT.bark), { round: 12 })
      .solid(path('M32 42L38 28Q49 34 60 28L66 42Q49 48 32 42Z', '#a87b46'), { round: 6, lift: 0.8 })
      .solid(oval(49, 19, 25, 6.5, '#7f979b'), { round: 5, lift: 1 })
      .solid(path('M34 18Q33 2 41 2Q49 6 57 2Q65 2 64 18Q49 22 34 18Z', '#7f979b'), { round: 10, lift: 0 })
      .print(path('M34 12Q49 17 64 12V18Q49 22 34 18Z', TINT.wine)),
  'observing.png': t =>
    t
      .solid(path('M3 52C20 26 36 18 50 18S80 26 97 52C80 76 64 84 50 84S20 76 3 52Z', TINT.white), {
        round: 12,
        gloss: 0.5,
      })
      .solid(disc(50, 51, 25, TINT.teal), { round: 12, lift: 0, gloss: 0 })
      .print(Array.from({ length: 16 }, (_, n) => turned(n * 22.5, line('M50 30V38', '#9bd0c6', 2.6), 50, 51)).join(''))
      .print(disc(50, 51, 12, TINT.night))
      .shine(disc(42, 42, 6, '#fffbee'), { halo: 0, strength: 1 })
      .solid(line('M4 50C20 24 36 15 50 15S80 24 96 50', '#8a5a48', 6.5), { round: 4, lift: 1.2 }),
  'spying.png': t => {
    t.solid(rect(38, 30, 24, 30, TINT.ink, 5), { round: 6 });
    // The two tubes are drawn around their own middle, x, in the order tube, eyepiece, rim, glass,
    // glint. The rims have a radius of 24, so they span 2 to 50 and 50 to 98 and just meet in the
    // centre, over the bridge drawn before them.
    for (const x of [26, 74]) {
      t.solid(
        path(
          `M${x - 13} 12Q${x - 13} 6 ${x - 7} 6H${x + 7}Q${x + 13} 6 ${x + 13} 12L${x + 22} 68H${x - 22}Z`,
          TINT.slate,
        ),
        { round: 16, gloss: 0.7 },
      );
      t.solid(rect(x - 14, 8, 28, 10, TINT.brass, 4), { round: 7, gloss: 0.8, lift: 0.5 });
      t.solid(disc(x, 70, 24, TINT.ink), { round: 6, gloss: 0.7 });
      t.solid(disc(x, 70, 18, '#7cc3c8'), { round: 16, gloss: 0.9, lift: 0 });
      t.print(path(`M${x - 13} 66A14 14 0 0 1 ${x + 2} 56L${x - 6} 82Q${x - 14} 76 ${x - 13} 66Z`, '#e2f6f2'), {
        opacity: 0.75,
      });
    }
    return t.solid(disc(50, 44, 7, TINT.brass), { round: 6, gloss: 0.9 });
  },
  'questioning.png': t =>
    t
      .solid(bubble(5, 5, 90, 72, 'H52L30 97L32 77', TINT.brick), { round: 12, gloss: 0.5 })
      .solid(line('M37 30C38 16 63 16 63 31C63 41 50 41 50 53', TINT.cream, 9.5) + disc(50, 66, 5.8, TINT.cream), {
        round: 5,
        lift: 1.2,
      }),
  'arrest.png': t => {
    // The stroke of 10.5 lies half outside the radius of 21, so a ring reaches 26.25 from its
    // centre. With centres at 26 and 74 the two overlap by 4.5 in the middle, which is why they go
    // into one solid call, as one piece of metal.
    const ring = x => `<circle cx="${x}" cy="62" r="21" fill="none" stroke="${TINT.steel}" stroke-width="10.5"/>`;
    // The chain comes first because its ends, at 30, 32 and 70, 32, have to vanish under the lock
    // blocks, which also cover the tops of the rings.
    t.solid(line('M30 32L40 22M44 19L56 19M60 22L70 32', TINT.slate, 8), { round: 4, gloss: 0.9 });
    t.solid(ring(26) + ring(74), { round: 5, gloss: 1.1 });
    t.solid(rect(15, 30, 25, 19, '#c7d2d1', 5) + rect(60, 30, 25, 19, '#c7d2d1', 5), { round: 6, gloss: 1, lift: 0.8 });
    // Keyholes, a disc over a slot 3 wide, centred on the lock blocks: 15 + 25 / 2 is 27.5, and 60
    // + 25 / 2 is 72.5.
    return t.print(
      disc(27.5, 38, 3, TINT.night) +
        rect(26, 38, 3, 7, TINT.night) +
        disc(72.5, 38, 3, TINT.night) +
        rect(71, 38, 3, 7, TINT.night),
    );
  },
  'interrogation.png': t =>
    t
      .shine(
        `<linearGradient id="cone" x1="0.6" y1="0" x2="0.4" y2="1"><stop offset="0" stop-color="#ffe7ae" stop-opacity="0.95"/><stop offset="1" stop-color="#ffc766" stop-opacity="0.12"/></linearGradient><path d="M16 46L52 30L66 90Q34 96 2 90Z" fill="url(#cone)"/>`,
        { halo: 0, strength: 1 },
      )
      .solid(oval(76, 88, 21, 8, TINT.moss), { round: 6, gloss: 0.6 })
      .solid(line('M76 86L88 48L56 18', TINT.brass, 6.5), { round: 4, gloss: 1 })
      .solid(disc(88, 48, 6, TINT.gold), { round: 5, gloss: 1 })
      .shine(turned(-24, oval(35, 39, 21, 7, '#fff3cc')), { bloom: 4, halo: 0.7 })
      .solid(path('M11 48C10 26 26 8 46 6Q56 4 62 14Q66 24 58 28Z', TINT.moss), { round: 16, gloss: 0.9 }),
  'conviction.png': t => {
    // y is the rim of the pan, and its strings meet 34 above it at x. They land 16 to either side,
    // inside the rim, which reaches 21. The pan is drawn after the strings and covers their ends.
    const pan = (x, y) => {
      t.solid(line(`M${x} ${y - 34}L${x - 16} ${y}M${x} ${y - 34}L${x + 16} ${y}`, TINT.brass, 2.8), { round: 2 });
      return t.solid(path(`M${x - 21} ${y}H${x + 21}Q${x + 16} ${y + 17} ${x} ${y + 17}T${x - 21} ${y}Z`, TINT.gold), {
        round: 9,
        gloss: 0.9,
      });
    };
    t.solid(path('M26 96Q26 86 38 84H62Q74 86 74 96Z', TINT.bark), { round: 7, gloss: 0.5 });
    t.solid(path('M46 16H54L57 86H43Z', TINT.brass), { round: 6, gloss: 0.9 });
    t.solid(line('M22 28Q36 16 50 20T78 18', TINT.gold, 6.5), { round: 4, gloss: 0.9, lift: 1 });
    t.solid(disc(50, 12, 8.5, TINT.gold), { round: 8, gloss: 1 });
    // The heights follow the tilted beam: its left end is at 22, 28 and the strings there meet at
    // 30; its right end is at 78, 18 and they meet at 20. Tilt the beam differently and both
    // values of y must change with it.
    pan(22, 64);
    return pan(78, 54);
  },
};

/**
 * One flat list, with the steps of the first chain before those of the second.
 */
export default [...chain(research), ...chain(investigation)];
