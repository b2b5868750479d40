/** What somebody left behind: each thing photographed where it lay, in the light of the same lamp. */
import { disc, line, oval, TINT, turned } from '../lib/icon.js';
import { letters } from '../lib/lettering.js';
import { photograph } from '../lib/photograph.js';
import { path, rect } from '../lib/shapes.js';

/**
 * Letters are turned into an outline and drawn as a path, so a caption can be joined to other
 * shapes in one string and turned along with them. The 0.5 anchor centres the text on x, but y is
 * not its middle: '311' on the chip centred at 50 is given y 60.5 at size 29 to look centred.
 */
const word = (text, x, y, size, tint, face = 'oswald 700') =>
  path(letters(text, { x, y, size, face, anchor: 0.5 }).d, tint);

/**
 * Draws one key hanging straight down and swung by turn, shaft first and then the head over its
 * top. The bit is ready-made markup in unturned coordinates, because it is turned here with the
 * shaft. Both calls draw straight onto t, so a caller may ignore what comes back.
 */
const key = (t, turn, tint, bit) => {
  // The pivot at 40, 26 lies inside the hole of the head, whose centre is 40, 27. Keys with
  // different turns therefore fan out from the ring and stay threaded on it.
  const at = content => turned(turn, content, 40, 26);
  // The shaft runs from x 35.5 to 44.5, and the bits passed in start at x 44, so they overlap it
  // by half a unit and leave no gap. Joining them into one string makes shaft and teeth a single
  // solid.
  t.solid(at(rect(35.5, 40, 9, 50, tint, 3) + bit), { round: 4, gloss: 1 });
  // The even-odd rule cuts the inner circle out of the outer one. Each arc ends 0.1 away from
  // where it starts, since SVG leaves out an arc whose two ends are the same point. The head
  // reaches down to y 48 and the shaft begins at 40, so the lifted head covers the join.
  return t.solid(
    at(`<path fill-rule="evenodd" d="M40 16A16 16 0 1 1 39.9 16ZM40 21A6 6 0 1 0 40.1 21Z" fill="${tint}"/>`),
    { round: 5, gloss: 1, lift: 0.8 },
  );
};

/**
 * Each entry holds the surface it lies on, its turn and a function that draws it on t, in a space
 * of roughly 0 to 100 each way. Order within a drawing matters, as later shapes lie over earlier
 * ones. The entry's name also becomes its file name, so renaming one moves its picture.
 */
const things = {
  toothbrush: [
    'tiles',
    -8,
    t =>
      t
        .solid(
          turned(
            40,
            path('M44 30L45 92Q45 100 50 100T55 92L56 30Q58 20 57 6Q56 -4 50 -4T43 6Q42 20 44 30Z', TINT.teal),
          ),
          { round: 6, gloss: 0.7 },
        )
        .print(turned(40, rect(46.5, 58, 7, 30, '#a5d8d0', 3.5)))
        .solid(
          turned(
            40,
            [0, 1, 2, 3, 4].map(n => rect(36, n * 5.4 - 1, 14, 4.6, n % 2 ? TINT.lake : TINT.white, 1.5)).join(''),
          ),
          { round: 3, lift: 0.8 },
        ),
  ],
  shampoo: [
    'tiles',
    10,
    t =>
      t
        .solid(rect(38, 2, 24, 18, TINT.cream, 4), { round: 9, gloss: 0.6 })
        .solid(path('M24 34Q24 18 40 18H60Q76 18 76 34V86Q76 97 66 97H34Q24 97 24 86Z', TINT.moss), {
          round: 20,
          gloss: 0.9,
        })
        .solid(rect(30, 42, 40, 38, TINT.cream, 5), { round: 2, lift: 0.3 })
        .print(path('M50 47C62 56 62 68 50 75C38 68 38 56 50 47Z', TINT.leaf) + line('M50 52V74', TINT.cream, 2)),
  ],
  scarf: [
    'boards',
    -6,
    t => {
      // One hanging end of the scarf. The same line d serves for the wool and both sets of
      // stripes, so the stripes follow every bend.
      const end = (d, fringe) => {
        // The plain band passes no extra attributes, and without the fallback the word undefined
        // would land in the markup.
        const band = (tint, width, more) =>
          `<path d="${d}" fill="none" stroke="${tint}" stroke-width="${width}" ${more ?? ''}/>`;
        // The fringe goes down before the wool, so the band laps over the roots of the threads.
        t.solid(line(fringe, '#c2584b', 3.2), { round: 2 });
        t.solid(band('#c2584b', 25), { round: 10, gloss: 0, lift: 2.2 });
        // Both dash patterns repeat every 24 units (5 + 19 and 3.5 + 20.5), which keeps the
        // stripes in step. The negative offsets push them along: cream covers 4 to 9 and gold 12
        // to 15.5, then 28 to 33 and 36 to 39.5, measured from the fringed end where d starts.
        return t.print(
          band(TINT.cream, 25, 'stroke-dasharray="5 19" stroke-dashoffset="-4"') +
            band(TINT.gold, 25, 'stroke-dasharray="3.5 20.5" stroke-dashoffset="-12"'),
        );
      };
      end('M77 80L52 50C34 28 34 14 52 13', 'M69 88l8 11M74 84l8 11M79 80l8 11M84 76l8 11M87 72l8 11');
      // Nearly a mirror image of the first end, and drawn second so that it crosses over the
      // first, stripes included.
      return end('M23 80L48 50C66 28 68 14 48 13', 'M31 88l-8 11M26 84l-8 11M21 80l-8 11M16 76l-8 11M13 72l-8 11');
    },
  ],
  hoodie: [
    'felt',
    6,
    t =>
      t
        .solid(path('M30 22L10 38L2 80Q2 86 8 86L18 84L26 52ZM70 22L90 38L98 80Q98 86 92 86L82 84L74 52Z', '#6f8f99'), {
          round: 10,
          gloss: 0,
        })
        .solid(path('M28 22Q50 12 72 22L80 44L77 94Q50 100 23 94L20 44Z', '#7ea0a8'), {
          round: 16,
          gloss: 0,
          lift: 0.8,
        })
        .solid(path('M24 86Q50 92 76 86V95Q50 101 24 95Z', '#6f8f99'), { round: 4, lift: 0, gloss: 0 })
        .solid(path('M32 58H68L74 80H26Z', '#6f8f99'), { round: 4, lift: 0.8, gloss: 0 })
        .solid(path('M28 24C24 4 38 0 50 0S76 4 72 24C68 36 58 40 50 40S32 36 28 24Z', '#7ea0a8'), {
          round: 9,
          gloss: 0,
          lift: 1.6,
        })
        .solid(path('M35 20C34 9 42 7 50 7S66 9 65 20C62 29 56 32 50 32S38 29 35 20Z', '#33474f'), {
          round: 8,
          high: -0.8,
          lift: 0,
          gloss: 0,
        })
        .solid(line('M42 36V54M58 36V50', TINT.cream, 2.8), { round: 2 }),
  ],
  hairbrush: [
    'linen',
    34,
    t => {
      t.solid(path('M44 56H56L58 92Q58 100 50 100T42 92Z', TINT.wood), { round: 7, gloss: 0.8 });
      // The head reaches down to y 66 and covers the top of the handle, which starts at 56.
      t.solid(oval(50, 32, 27, 34, TINT.wood), { round: 8, gloss: 0.8 });
      t.solid(oval(50, 32, 20, 27, TINT.rose), { round: 12, lift: 0 });
      const pins = [];
      // A grid of pins centred on the pad, trimmed by an ellipse 2 units smaller each way than the
      // pad, which is the radius of a pin. The corner at 36, 12 gives 0.60 + 0.64 and is dropped,
      // while 43, 12 gives 0.15 + 0.64 and stays.
      for (let y = 12; y <= 52; y += 8)
        for (let x = 36; x <= 64; x += 7)
          if (((x - 50) / 18) ** 2 + ((y - 32) / 25) ** 2 < 1) pins.push(disc(x, y, 2, TINT.bark));
      // The loose hairs come last so that they lie across the pins.
      return t
        .solid(pins.join(''), { round: 2, lift: 0.8 })
        .solid(line('M38 18Q48 40 44 62M60 14Q50 34 62 50', '#4b2f20', 0.9), { round: 1, lift: 0.3 });
    },
  ],
  chip311: [
    'felt',
    -10,
    t =>
      t
        .solid(disc(50, 50, 46, TINT.wine), { round: 6, gloss: 0.6 })
        .print(
          [0, 60, 120, 180, 240, 300]
            .map(a => turned(a, path('M41 4.900A46 46 0 0 1 59 4.900L56.5 18H43.500Z', TINT.cream)))
            .join(''),
        )
        .solid(disc(50, 50, 31, TINT.cream), { round: 3, lift: 0.4 })
        .print(
          '<circle cx="50" cy="50" r="27" fill="none" stroke="#8c3a47" stroke-width="1.8"/>' +
            word('311', 50, 60.5, 29, TINT.wine),
        ),
  ],
  keys: [
    'boards',
    4,
    t => {
      // The ring goes down first, and the keys and the tag are laid over it.
      t.solid('<circle cx="40" cy="20" r="15" fill="none" stroke="#aebdbe" stroke-width="4"/>', { round: 3, gloss: 1 });
      key(t, 24, TINT.steel, rect(44, 74, 9, 5, TINT.steel, 1) + rect(44, 82, 12, 5, TINT.steel, 1));
      key(t, -28, TINT.brass, rect(44, 70, 11, 6, TINT.brass, 1) + rect(44, 80, 8, 6, TINT.brass, 1));
      // The tag shares the keys' pivot. Its hole and number are turned by the same -72 about the
      // same point, and changing one without the other would slide them off the tag.
      return t
        .solid(turned(-72, path('M34 38H46L50 46V72Q50 76 46 76H34Q30 76 30 72V46Z', TINT.brick), 40, 26), {
          round: 6,
          lift: 1,
        })
        .print(turned(-72, disc(40, 44, 2.6, TINT.night) + word('12', 40, 67, 15, TINT.cream), 40, 26));
    },
  ],
  phone: [
    'linen',
    14,
    t =>
      t
        .solid(rect(24, 0, 52, 100, TINT.night, 10), { round: 5, gloss: 0.9 })
        .shine(
          `<linearGradient id="call" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#4a6d78"/><stop offset="1" stop-color="#24404a"/></linearGradient><rect x="28" y="6" width="44" height="88" rx="6" fill="url(#call)"/>`,
          { halo: 0, strength: 1 },
        )
        .shine(
          word('3:11', 50, 32, 17, '#f3efe0', 'oswald 400') +
            rect(32, 42, 36, 13, '#ffd27a', 4) +
            rect(32, 59, 28, 11, '#cfe0dc', 4),
          { bloom: 2, halo: 0.4, strength: 1 },
        )
        .print(line('M72 64L60 72L66 82L54 90M60 72L48 76L44 94M48 76L40 72M72 76L66 82', '#e9f5f2', 1.1)),
  ],
  handbag: [
    'boards',
    -5,
    t =>
      t
        .solid(line('M28 46C26 -8 74 -8 72 46', '#7a3340', 7), { round: 4, gloss: 0.6 })
        .solid(path('M14 40Q15 34 22 34H78Q85 34 86 40L94 86Q95 95 86 95H14Q5 95 6 86Z', TINT.wine), {
          round: 13,
          gloss: 0.6,
        })
        .solid(path('M14 38Q15 33 22 33H78Q85 33 86 38L88 54Q70 68 50 68T12 54Z', '#a34956'), {
          round: 7,
          gloss: 0.6,
          lift: 1.4,
        })
        .solid(rect(42, 58, 16, 16, TINT.gold, 4), { round: 5, gloss: 1, lift: 0.8 })
        .print(rect(47, 62, 6, 8, TINT.wine, 2)),
  ],
  ticket: [
    'felt',
    -20,
    t =>
      t
        .solid(path('M2 26H98V40A10 10 0 0 0 98 60V74H2V60A10 10 0 0 0 2 40Z', TINT.gold), { round: 3 })
        .print(line('M70 29V33M70 38V42M70 47V51M70 56V60M70 65V70', '#8f6420', 2.4))
        .print(
          rect(14, 32, 50, 36, 'none', 2, 'stroke="#8f6420" stroke-width="2"') +
            word('ADMIT', 39, 48, 14.5, '#7c4a1c') +
            word('ONE', 39, 64, 14.5, '#7c4a1c') +
            turned(-90, word('0311', 84, 54, 12, '#7c4a1c'), 84, 50),
        ),
  ],
  emptyframe: [
    'boards',
    7,
    t =>
      t
        .solid('<path fill-rule="evenodd" d="M12 0H88V100H12ZM27 15V85H73V15Z" fill="#d3a04b"/>', {
          round: 7,
          gloss: 0.9,
        })
        .solid(
          [
            [19.5, 7.5],
            [80.5, 7.5],
            [19.5, 92.5],
            [80.5, 92.5],
          ]
            .map(([x, y]) => disc(x, y, 5.5, TINT.gold))
            .join(''),
          { round: 5, gloss: 1, lift: 0.5 },
        )
        .solid(rect(27, 15, 46, 70, '#38484a'), { round: 4, high: -0.7, lift: 0, gloss: 0 })
        .print(path('M27 15L73 15L73 24L27 58Z', '#ffffff'), { opacity: 0.14 })
        .print(path('M27 70L73 36V46L27 80Z', '#ffffff'), { opacity: 0.1 }),
  ],
  vinyl: [
    'linen',
    -8,
    t => {
      t.solid(disc(62, 50, 37, '#1c272b'), { round: 4, gloss: 0.7 });
      // The grooves, at radii 33, 28 and 23, fall between the label's edge at 13 and the rim at
      // 37. The wedge of light starts at the centre, so it must be printed before the label, which
      // hides its point.
      t.print(
        [33, 28, 23]
          .map(r => `<circle cx="62" cy="50" r="${r}" fill="none" stroke="#46575c" stroke-width="1.2"/>`)
          .join('') + path('M62 50L92 30A37 37 0 0 1 97 41Z', '#8aa0a4'),
        { opacity: 0.8 },
      );
      t.solid(disc(62, 50, 13, TINT.brick), { round: 3, lift: 0 }).print(disc(62, 50, 2.6, TINT.night));
      // The sleeve comes last and ends at x 60, just short of the record's centre at 62, so it
      // hides the left part of the disc and leaves the rest sticking out.
      return t
        .solid(rect(0, 12, 60, 76, TINT.plum, 2), { round: 3, lift: 2 })
        .print(
          disc(30, 44, 17, TINT.gold) +
            path('M0 62Q18 50 34 60T60 56V88H0Z', '#4a3547') +
            line('M10 79H36', TINT.cream, 3.4),
        );
    },
  ],
  flyer: [
    'boards',
    9,
    t =>
      t
        .solid(path('M14 2L86 0L88 96L62 99L50 96L12 98Z', TINT.paper), { round: 2 })
        .print(
          path('M19 7L81 5.500L82 62L19 63Z', '#35505a') +
            disc(50, 34, 19, TINT.gold) +
            path('M19 63V52L32 44L38 50L50 36L62 50L70 42L82 52V62Z', '#1d2f36') +
            rect(47, 47, 6, 8, TINT.lamp),
        )
        .print(word('TONIGHT', 50, 81, 18, TINT.brick) + line('M26 89H74', '#8c7d60', 2.6))
        .print(line('M14 50L87 47', '#ffffff', 1.4), { opacity: 0.4 }),
  ],
  plushapple: [
    'linen',
    -6,
    t =>
      t
        .solid(path('M47 20Q44 8 52 0L59 4Q53 12 55 21Z', TINT.bark), { round: 5, gloss: 0 })
        .solid(path('M56 14C64 0 84 2 90 8C84 22 66 26 56 14Z', TINT.leaf), { round: 7, gloss: 0 })
        .solid(
          path(
            'M50 24C38 12 8 16 6 48C4 76 24 98 38 98C44 98 46 95 50 95S56 98 62 98C76 98 96 76 94 48C92 16 62 12 50 24Z',
            '#cf5148',
          ),
          { round: 34, gloss: 0.15 },
        )
        .print(line('M50 24Q42 58 50 95', '#98332f', 2, 'stroke-dasharray="4 4.5"'))
        .solid(disc(32, 52, 6.5, TINT.night) + disc(68, 52, 6.5, TINT.night), { round: 6, gloss: 1, lift: 0.9 })
        .solid(line('M38 68Q50 80 62 68', TINT.night, 3.4), { round: 2, lift: 0.3 })
        .print(disc(20, 64, 6, '#e88a7a') + disc(80, 64, 6, '#e88a7a'), { blur: 2 }),
  ],
};

/**
 * Turns the table into a list of jobs, in the order written above, each pairing an output path
 * with the way to make it.
 */
export default Object.entries(things).map(([name, [on, turn, thing]]) => ({
  file: `src/assets/img/minigames/blightmoor/keepsakes/${name}.webp`,
  // Wrapped in a function so that importing the list draws nothing; a picture is made when its
  // draw is called.
  draw: () => photograph(name, { on, turn }, thing),
}));
