/** What detectives drink and eat: the merge game's first two chains, from an empty cup to a meal in the pub. */
import { chain } from '../lib/chains.js';
import { disc, line, oval, TINT, turned } from '../lib/icon.js';
import { path, rect } from '../lib/shapes.js';

/**
 * The curve is relative to x y, the foot of the wisp: it swings left, then right, and ends
 * straight above its start, 14 times s higher. The stroke thickens with s too. Check the headroom
 * when moving one: the middle wisp of coffee3 starts at 22 with s 1.4, so it rises 19.6 and ends
 * at 2.4, almost at the top of the icon.
 */
const steam = (x, y, s = 1) =>
  line(`M${x} ${y}c${-5 * s} ${-5 * s} ${5 * s} ${-8 * s} 0 ${-14 * s}`, '#f3efe2', 3.4 * s, 'stroke-opacity="0.75"');

/**
 * The recipes work from back to front, and an open cup depends on that order: the wall, then the
 * rim's oval, then a smaller oval of coffee inside it. In the cup the rim is 28 wide from its
 * centre and the coffee 23.5, which leaves 4.5 of rim at either side. Where the vessel is clear,
 * as in latte, pot and ivbag, the drink comes first and the glass goes over it with a very low
 * tint, so the colour still shows through. Handles start under the body, which hides their ends.
 */
const drinks = {
  'emptycup.png': t =>
    t
      .solid(path('M10 42L72 20Q86 48 78 82L15 78Q5 60 10 42Z', TINT.cream), { round: 30 })
      .print(path('M25 37L42 31Q49 56 45 80L29 79Q33 58 25 37Z', TINT.teal))
      .solid(turned(8, oval(76, 51, 13, 32, TINT.white), 76, 51), { round: 3, lift: 0.5 })
      .solid(turned(8, oval(76, 51, 9, 26, '#8d7f68'), 76, 51), { round: 10, high: -0.7, lift: 0 }),
  'cup.png': t =>
    t
      .solid(path('M24 26H76L68 86Q67 91 62 91H38Q33 91 32 86Z', TINT.cream), { round: 24 })
      .print(path('M27.5 48H72.5L69.5 70H30.5Z', TINT.brick))
      .print(path('M27.5 48l5.6 11 5.6 -11 5.6 11 5.6 -11 5.6 11 5.6 -11 5.6 11 5.5 -11Z', TINT.cream))
      .solid(oval(50, 25, 28, 10, TINT.white), { round: 3, lift: 0.8 })
      .solid(oval(50, 26, 23.5, 7, TINT.coffee), { round: 4, lift: 0, gloss: 0.6 })
      .print(oval(45, 24.5, 10, 2.4, '#9a6238')),
  'togo.png': t =>
    t
      .solid(path('M26 28H74L67 90Q66.5 95 62 95H38Q33.5 95 33 90Z', TINT.cream), { round: 22 })
      .solid(path('M26.5 42H73.500L69.5 76H30.500Z', TINT.wood), { round: 18, lift: 0.8 })
      .print(path('M50 49C57 54 57 63 50 69C43 63 43 54 50 49Z', TINT.cream) + line('M50 52Q47 59 50 67', TINT.wood, 2))
      .solid(rect(21, 20, 58, 12, TINT.ink, 5), { round: 6, gloss: 0.6 })
      .solid(path('M29 21L32 9Q33 6 37 6H63Q67 6 68 9L71 21Z', TINT.ink), { round: 7, gloss: 0.6, lift: 0 })
      .print(oval(60, 9.5, 4.5, 1.6, TINT.night)),
  'espresso.png': t =>
    t
      .solid(oval(50, 80, 43, 12, TINT.white), { round: 7 })
      .print(oval(50, 79, 27, 6.5, '#c9c4b2'))
      .solid(line('M72 48C90 44 92 66 68 66', TINT.white, 7), { round: 4 })
      .solid(path('M22 38H78C78 62 70 80 58 82H42C30 80 22 62 22 38Z', TINT.white), { round: 26 })
      .print(path('M23 50H77L76 56H24Z', TINT.teal))
      .solid(oval(50, 38, 28, 9.5, TINT.white), { round: 3, lift: 0.5 })
      .solid(oval(50, 39, 23.5, 6.8, TINT.coffee), { round: 4, lift: 0, gloss: 0.5 })
      .print(oval(50, 38.6, 17, 4, '#a5693a'))
      .print(oval(50, 39, 9, 2, TINT.coffee))
      .glass(steam(50, 28, 1.3), { tint: 0.7 }),
  'latte.png': t =>
    t
      .solid(line('M60 30L76 3', TINT.steel, 4.5), { round: 3, gloss: 0.9 })
      .solid(path('M27 20H73L66 88Q65.5 92 61 92H39Q34.5 92 34 88Z', '#efdcbc'), { round: 20 })
      .print(path('M29.6 40H70.400L68 62H32Z', '#8a5636') + path('M32 60H68L65 92H35Z', '#d9b98a'))
      .print(path('M29 36H71V42Q60 46 50 42T29 42Z', '#c79a68'), { blur: 1 })
      .solid('<path d="M25 24Q22 12 36 13Q42 3 54 8Q68 4 70 14Q80 18 74 26Q62 32 50 30T25 24Z" fill="#fbf3e0"/>', {
        round: 9,
        lift: 0.8,
      })
      .print(
        disc(42, 15, 1.6, TINT.coffee) +
          disc(50, 12, 1.4, TINT.coffee) +
          disc(58, 16, 1.6, TINT.coffee) +
          disc(49, 19, 1.3, TINT.coffee),
      )
      .glass(path('M27 22H73L66 90Q65 96 60 96H40Q35 96 34 90Z', '#dcebe6'), { tint: 0.04, round: 9 }),
  'coffee3.png': t =>
    t
      .solid(line('M68 46C96 38 96 76 66 74', TINT.teal, 10), { round: 5 })
      .solid(path('M14 34H74V78Q74 93 59 93H29Q14 93 14 78Z', TINT.teal), { round: 28 })
      .print(path('M49 48A15 15 0 1 0 59 68A13 13 0 0 1 49 48Z', TINT.gold))
      .solid(oval(44, 34, 30, 10, '#6cb0ab'), { round: 3, lift: 0.6 })
      .solid(oval(44, 35, 25.5, 7.2, TINT.coffee), { round: 4, lift: 0, gloss: 0.5 })
      .glass(steam(32, 25, 1.2) + steam(45, 22, 1.4) + steam(58, 25, 1.2), { tint: 0.75 }),
  'pot.png': t =>
    t
      .solid(line('M70 32H90Q94 32 93 38L87 68Q86 72 80 72H72', TINT.ink, 8), { round: 5, gloss: 0.5 })
      .solid(path('M25 54H75C80 66 82 78 76 90Q74 94 68 94H32Q26 94 24 90C18 78 20 66 25 54Z', '#6a3519'), {
        round: 24,
        gloss: 0,
      })
      .print(path('M22 54H78V58H21Z', '#bf8250'))
      .glass(path('M32 24H68C70 42 84 56 82 76Q81 95 68 95H32Q19 95 18 76C16 56 30 42 32 24Z', '#cfe4e0'), {
        round: 7,
        tint: 0.03,
      })
      .solid(rect(27, 30, 46, 9, TINT.steel, 3), { round: 5, gloss: 0.9 })
      .solid(path('M24 24L14 14H70Q76 14 76 20V26H30Z', TINT.ink), { round: 6, gloss: 0.5 })
      .solid(rect(42, 6, 16, 10, TINT.ink, 4), { round: 5, lift: 0.5 }),
  'thermoslkh.png': t =>
    t
      .solid(line('M68 40H84Q88 40 88 45V68Q88 73 84 73H68', TINT.steel, 5.5), { round: 3, gloss: 0.9 })
      .solid(rect(26, 28, 46, 68, TINT.moss, 9), { round: 24, gloss: 0.5 })
      .solid(rect(26, 80, 46, 6, TINT.steel), { round: 20, lift: 0, gloss: 0.9 })
      .solid(rect(30, 3, 38, 24, TINT.steel, 7), { round: 18, gloss: 1 })
      .solid(rect(28, 25, 42, 7, TINT.ink, 2), { round: 14 })
      .print(
        path('M45 54H53L56 74H42Z', TINT.cream) +
          rect(44, 46, 10, 6, TINT.lamp, 1) +
          path('M42 46L49 40L56 46Z', TINT.cream) +
          rect(42, 51.5, 14, 2.4, TINT.cream),
      ),
  'energy.png': t =>
    t
      .solid(path('M28 16L34 8H66L72 16V86L66 94H34L28 86Z', TINT.night), { round: 26, gloss: 0.7 })
      .print(path('M28 62L72 34V86L66 94H34L28 86Z', TINT.plum))
      .solid(oval(50, 10, 18, 5, TINT.steel), { round: 4, lift: 0, gloss: 0.9 })
      .print(oval(50, 10.5, 13, 3, TINT.slate) + oval(53, 10, 5, 1.5, TINT.white))
      .solid(path('M30 87H70L66 94H34Z', TINT.steel), { round: 14, lift: 0, gloss: 0.8 })
      .shine(path('M58 24L34 54H48L42 80L67 46H53Z', TINT.lamp), { bloom: 4, halo: 0.6 }),
  'ivbag.png': t =>
    t
      .solid(line('M50 14V9Q50 3 56 3T62 9', TINT.steel, 4), { round: 3, gloss: 0.8 })
      .solid(line('M50 74V82Q50 95 66 94T84 78V70', TINT.wine, 4.5), { round: 3, gloss: 0.4 })
      .solid(path('M26 38H74V64Q74 74 64 74H36Q26 74 26 64Z', '#70351a'), { round: 14, gloss: 0, lift: 0 })
      .print(path('M26 36H74V41Q62 45 50 41T26 41Z', '#c98a52'))
      .glass(path('M34 10H66Q78 10 78 22V64Q78 78 64 78H36Q22 78 22 64V22Q22 10 34 10Z', '#d4e6e2'), {
        round: 6,
        tint: 0.04,
      })
      .solid(rect(44, 74, 12, 11, TINT.steel, 3), { round: 5, lift: 0.5 })
      .solid(rect(33, 46, 34, 20, TINT.cream, 3), { round: 3, lift: 0.6 })
      .print(line('M37 57H43L46 50L51 63L54 57H63', TINT.red, 3)),
};

/**
 * Centred on x y and turned about that same point, so changing the turn never shifts the crisp.
 * The mark starts 6 left of the centre, ends 6 right of it and rises 2 between. The two on the bag
 * overlap on purpose of their positions: before turning, one spans x 32 to 54 and the other 45 to
 * 67, so the later call, with the greater lift, lies on top.
 */
const crisp = (x, y, turn) =>
  turned(turn, oval(x, y, 11, 7.5, TINT.gold) + line(`M${x - 6} ${y + 1}q6 -4 12 0`, '#c98f36', 1.6), x, y);
/**
 * Here x y is the upper left corner, not the centre as in crisp. The piece is left unturned: the
 * chocolate bar turns it together with the rest, and a pivot of its own would pull the squares out
 * of their grid.
 */
const square = (x, y) => rect(x, y, 14, 12, '#6d3f2a', 2);

/**
 * Stacked food is built from the bottom up. The sandwich starts with the lower bread and ends with
 * the pick and its olive, each filling covering the upper edge of the one beneath. Small repeated
 * pieces come from rows of x, y and turn: a sprinkle is 8 by 3.4, so it is placed at x - 4 and y -
 * 1.7 and turned about x y, which keeps its centre where the row says. The chips in pubgrub do the
 * same with half sizes 11 and 3. Both rings of the donut rely on the even-odd rule for their hole.
 */
const food = {
  'chewinggum.png': t =>
    t
      .solid(turned(-38, rect(10, 38, 80, 22, TINT.rose, 4)), { round: 7 })
      .print(turned(-38, line('M62 43l6 12M70 43l6 12M78 43l6 12', '#c27772', 2.2)))
      .solid(turned(-38, path('M8 34H52L56 39L52 44L57 49L52 54L56 59L52 64H8Q5 64 5 61V37Q5 34 8 34Z', TINT.steel)), {
        round: 6,
        gloss: 0.9,
      })
      .solid(turned(-38, rect(12, 34, 30, 30, TINT.teal, 1)), { round: 8, lift: 0.5 })
      .print(turned(-38, line('M20 49H34', TINT.cream, 6))),
  'chocolatebar.png': t => {
    // The whole bar is laid out upright, and each layer is then turned by 14 with no pivot given.
    // Angle and pivot must stay alike throughout, or the squares, foil and wrapper would slide
    // apart.
    t.solid(turned(14, rect(26, 6, 48, 62, '#5a3222', 4)), { round: 5, gloss: 0.5 });
    // Three rows of three. A square is 14 by 12, so steps of 14.5 across and 14 down leave grooves
    // of 0.5 and 2 for the darker slab to show. The columns end at 71.5 on a slab that runs from
    // 26 to 74, a margin of 2.5 on both sides. Each square has its own call, so each is shaped as
    // a separate piece.
    for (const y of [9, 23, 37])
      for (const x of [28.5, 43, 57.5]) t.solid(turned(14, square(x, y)), { round: 4, lift: 0.4, gloss: 0.6 });
    // The foil's torn edge, between y 45 and 53, bites into the last row, which ends at 49, so it
    // has to follow the squares. The wrapper comes after it: it starts at 54 while the foil runs
    // on to 56, and that overlap keeps a gap from opening between them. The gold band has the
    // wrapper's full width, 21 to 79, and the wine line runs along its middle at 73.
    return t
      .solid(turned(14, path('M22 46L31 52L40 45L50 53L60 45L69 52L78 46V56H22Z', TINT.steel)), {
        round: 4,
        gloss: 0.9,
      })
      .solid(turned(14, path('M21 54H79V92Q79 95 76 95H24Q21 95 21 92Z', TINT.plum)), {
        round: 7,
        gloss: 0.4,
        lift: 0.8,
      })
      .print(turned(14, rect(21, 64, 58, 18, TINT.gold) + line('M32 73H68', TINT.wine, 6)));
  },
  'crips.png': t =>
    t
      .solid(
        path(
          'M18 10l5.3 4 5.3 -4 5.3 4 5.3 -4 5.4 4 5.4 -4 5.3 4 5.3 -4 5.4 4 5.3 -4 5.3 4 5.3 -4C80 30 82 36 82 52S80 74 82 92l-5.3 -4 -5.3 4 -5.3 -4 -5.3 4 -5.4 -4 -5.4 4 -5.3 -4 -5.3 4 -5.4 -4 -5.3 4 -5.3 -4 -5.3 4C20 74 18 70 18 52S20 30 18 10Z',
          TINT.teal,
        ),
        { round: 24, gloss: 0.7 },
      )
      .print(line('M21 20H79M21 83H79', '#3a7572', 2))
      .print(disc(50, 52, 22, TINT.cream))
      .solid(crisp(43, 56, -24), { round: 4, lift: 0.6 })
      .solid(crisp(56, 47, 18), { round: 4, lift: 0.8 }),
  'donut.png': t =>
    t
      .solid('<path fill-rule="evenodd" d="M50 12A41 39 0 1 1 49.9 12ZM50 39A13 12 0 1 0 50.1 39Z" fill="#d79a55"/>', {
        round: 14,
      })
      .solid(
        '<path fill-rule="evenodd" d="M50 14C74 13 88 30 88 50C88 60 83 58 79 66C74 76 70 70 62 78C54 86 48 76 38 80C29 82 28 72 20 67C13 62 12 56 13 48C15 28 28 15 50 14ZM50 36A16 14.5 0 1 0 50.1 36Z" fill="#d98383"/>',
        { round: 10, lift: 0.8, gloss: 0.6 },
      )
      .solid(
        [
          [28, 36, 30, TINT.cream],
          [40, 24, -30, TINT.gold],
          [60, 25, 40, TINT.teal],
          [74, 38, -10, TINT.cream],
          [77, 54, 60, TINT.gold],
          [24, 54, -50, TINT.teal],
          [36, 68, 10, TINT.gold],
          [60, 69, -40, TINT.cream],
        ]
          .map(([x, y, a, tint]) => turned(a, rect(x - 4, y - 1.7, 8, 3.4, tint, 1.7), x, y))
          .join(''),
        { round: 2, lift: 0.4 },
      ),
  'pizza.png': t =>
    t
      .solid(path('M50 96Q45 96 43 90L14 26Q50 10 86 26L57 90Q55 96 50 96Z', '#edb95a'), { round: 7 })
      .print(path('M30 40q4 12 9 20q3 -10 -3 -22ZM64 50q-3 10 -8 18q-5 -6 2 -20Z', '#f7da93'))
      .solid(path('M10 26Q8 16 18 13Q50 2 82 13Q92 16 90 26Q88 33 80 30Q50 20 20 30Q12 33 10 26Z', '#c98345'), {
        round: 9,
      })
      .solid(disc(38, 41, 9, TINT.red) + disc(61, 39, 9, TINT.red) + disc(50, 64, 9, TINT.red), {
        round: 3,
        lift: 0.5,
        gloss: 0.4,
      })
      .solid(
        turned(30, oval(50, 50, 6, 2.8, TINT.moss)) +
          turned(-40, oval(57, 78, 4.5, 2.4, TINT.moss), 57, 78) +
          turned(-20, oval(26, 34, 4, 2.2, TINT.moss), 26, 34),
        { round: 2, lift: 0.3 },
      ),
  'takeaway.png': t =>
    t
      .solid(line('M54 40L84 3M62 42L94 9', TINT.wood, 4.5), { round: 3 })
      .solid(path('M22 38Q24 26 36 30Q42 20 54 26Q68 20 72 32Q80 34 78 42H22Z', '#e9c073'), { round: 7 })
      .print(line('M28 36q6 -8 12 0t12 0t12 0t10 0M36 30q6 6 12 -1t12 2', '#c48f42', 2))
      .solid(path('M12 40H84L76 90Q75.5 94 71 94H25Q20.5 94 20 90Z', TINT.cream), { round: 7 })
      .solid(path('M12 40H30L38 94H25Q20.5 94 20 90Z', '#d9caa6'), { round: 6, lift: 0 })
      .print(path('M57 52C66 58 68 66 62 72L69 80H47L54 72C46 66 48 58 57 52Z', TINT.brick)),
  'sandwich.png': t =>
    t
      .solid(path('M8 72H92V82Q92 92 82 92H18Q8 92 8 82Z', TINT.crust), { round: 8 })
      .print(rect(13, 74, 74, 9, '#f3dfb4', 4))
      .solid(
        path('M5 70q8 -7 15 0t15 0t15 0t15 0t15 0t15 0v5q-8 8 -15 1t-15 1t-15 -1t-15 1t-15 -1t-15 0Z', TINT.leaf),
        { round: 5 },
      )
      .solid(rect(9, 60, 82, 10, TINT.red, 5), { round: 4, lift: 0.5 })
      .solid(path('M6 52H94L82 63L72 55H30L20 64Z', '#f3c557'), { round: 4 })
      .solid(path('M8 44Q8 30 20 30H80Q92 30 92 44V52Q92 55 88 55H12Q8 55 8 52Z', TINT.crust), { round: 9 })
      .print(rect(13, 44, 74, 8, '#f3dfb4', 4))
      .solid(line('M50 34V6', TINT.wood, 3.4), { round: 2 })
      .solid(disc(50, 16, 9, TINT.moss), { round: 9, lift: 0.5, gloss: 0.7 })
      .print(disc(50, 9.5, 2.6, TINT.red)),
  'salad.png': t =>
    t
      .solid(path('M14 50C4 34 16 24 26 30C24 12 42 6 50 18C60 4 78 10 76 28C90 24 96 40 86 50Z', TINT.moss), {
        round: 8,
      })
      .solid(path('M20 50C16 38 26 32 34 40C34 26 48 22 54 34C62 24 76 30 72 42L80 52Z', TINT.leaf), { round: 7 })
      .print(line('M33 30Q36 40 40 48M53 26Q51 36 52 46M70 30Q64 38 62 48', '#c5d68e', 2))
      .solid(disc(34, 45, 10, TINT.red), { round: 10, gloss: 0.8 })
      .solid(disc(66, 44, 9, TINT.white), { round: 6 })
      .print(disc(66, 44, 5, TINT.gold))
      .solid(path('M6 50H94C94 74 80 90 64 92H36C20 90 6 74 6 50Z', TINT.lake), { round: 28, gloss: 0.5 })
      .print(path('M7 58H93L91.5 65H8.500Z', TINT.cream))
      .solid(rect(5, 47, 90, 7, '#8cc0c8', 3.5), { round: 4, lift: 0.5 }),
  'sushi.png': t => {
    // One roll standing on end, with x y at the centre of its top. The wall drops by r, and the
    // arc, swept from left to right the lower way, adds a rounded foot of half r, so the lowest
    // point is y + 1.5r. Top, rice and filling follow in that order, each smaller than the last.
    // Every measure but the rounding and the small offsets grows with r; at r 21 the rice is 17.64
    // wide from its centre and leaves a dark rim of about 3.4.
    const roll = (x, y, r) =>
      t
        .solid(path(`M${x - r} ${y}V${y + r}A${r} ${r * 0.5} 0 0 0 ${x + r} ${y + r}V${y}Z`, TINT.night), {
          round: 16,
          gloss: 0.5,
        })
        .solid(oval(x, y, r, r * 0.54, TINT.night), { round: 3, lift: 0 })
        .solid(oval(x, y, r * 0.84, r * 0.42, TINT.white), { round: 4, lift: 0 })
        .print(
          oval(x - 1, y, r * 0.4, r * 0.22, '#e58a5f') + oval(x + r * 0.34, y + 0.5, r * 0.17, r * 0.13, TINT.leaf),
        );
    // The roll stands behind the rest and must be drawn first. It spans x 49 to 91 and its foot
    // reaches 59.5, well into the area of the rice and fish, which then cover it.
    roll(70, 28, 21);
    // The top of the board, narrower at the back, 14 to 86, than at the front, 5 to 95, so that it
    // seems to lie flat.
    t.solid(path('M5 80L14 68H86L95 80Z', TINT.wood), { round: 4 });
    // The front edge takes the full 5 to 95 of the board's near side and starts at 79, one unit
    // above where the top ends, so no seam shows. The feet, mirrored about x 50, tuck one to two
    // units under that edge in the same way. All three are joined into one solid and so share one
    // set of options.
    t.solid(rect(5, 79, 90, 8, '#8d5d3a', 2) + rect(14, 85, 10, 9, TINT.bark, 1) + rect(76, 85, 10, 9, TINT.bark, 1), {
      round: 4,
      lift: 0,
    });
    // The rice reaches down to about y 76, over the board's top that begins at 68, so it looks set
    // on the wood and not behind it.
    t.solid(path('M10 62Q8 52 18 52H76Q88 52 87 64V70Q84 77 74 76H22Q11 77 10 70Z', TINT.white), { round: 9 });
    // The fish is wider than the rice, 5 to 94 against 10 to 87, and hides its upper edge at 52.
    // Its own lower edge arches up in the middle and hangs at the ends, which leaves a white band
    // in view below and makes the slice seem draped.
    t.solid(path('M5 58C6 38 26 36 46 36S92 40 94 62Q92 69 84 65Q60 54 34 60Q6 68 5 58Z', '#ec8f64'), {
      round: 11,
      gloss: 0.7,
    });
    // Four pale streaks kept between y 38 and 58, within the slice. Their slant changes from left
    // to right, following its bend. The statements above ignore what they get back, so this last
    // call is also what hands t to the caller.
    return t.print(line('M24 41L17 58M40 38L35 57M56 38L54 55M72 42L73 58', '#f9d2b6', 3.4));
  },
  'pubgrub.png': t =>
    t
      .solid(line('M86 34H94Q98 34 98 39V54Q98 59 94 59H86', '#cfe0da', 5), { round: 3, gloss: 0.9 })
      .solid(path('M60 18H90L87 76H63Z', '#d9952f'), { round: 16 })
      .solid('<path d="M57 20Q54 9 64 10Q70 2 78 7Q90 4 91 13Q97 18 91 24Q84 27 78 24Q74 33 68 24Z" fill="#fbf3e0"/>', {
        round: 7,
      })
      .glass(path('M58 20H92L89 78Q89 82 85 82H65Q61 82 61 78Z', '#e8f0e8'), { tint: 0.05, round: 7 })
      .solid(oval(42, 80, 41, 14, TINT.white), { round: 6 })
      .print(oval(42, 79, 32, 9.5, '#cdd8d2'))
      .solid(
        [
          [14, 74, -60],
          [20, 66, -80],
          [26, 62, -100],
          [33, 64, -75],
          [18, 78, -30],
          [30, 74, -50],
        ]
          .map(([x, y, a]) => turned(a, rect(x - 11, y - 3, 22, 6, TINT.gold, 1.5), x, y))
          .join(''),
        { round: 3, lift: 0.6 },
      )
      .solid(path('M22 76C20 60 40 50 56 54C66 50 76 52 74 58C80 62 74 68 68 66C62 82 26 90 22 76Z', '#cf8d3e'), {
        round: 11,
        gloss: 0.4,
      })
      .print(line('M36 66q4 5 1 11M46 62q5 6 1 13M56 60q4 5 2 11', '#a7662a', 2.2))
      .solid(path('M52 84A12 12 0 0 1 75 78Z', '#f0d35e'), { round: 3, lift: 0.8 }),
};

/**
 * One flat list, with what chain makes of the drinks ahead of what it makes of the food. Spreading
 * needs chain to return something iterable, and swapping the two would change the order importers
 * receive.
 */
export default [...chain(drinks), ...chain(food)];
