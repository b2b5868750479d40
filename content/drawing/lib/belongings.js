/** Things that belong to somebody, drawn large and simple: at the size of a chat one shape and its colour remain. */
import { disc, line, oval, TINT, turned } from './icon.js';
import { path, rect } from './shapes.js';

/**
 * Corners lie in turn on the outer and the inner circle, beginning at the top and going clockwise.
 * Five points make ten corners, 36 degrees apart: for the star below the first is 50.0 4.0, the
 * second 62.9 35.2.
 */
const star = (x, y, outer, inner, points, tint) => {
  const at = Array.from({ length: points * 2 }, (_, i) => {
    const [angle, r] = [(i * Math.PI) / points, i % 2 ? inner : outer];
    return `${(x + Math.sin(angle) * r).toFixed(1)} ${(y - Math.cos(angle) * r).toFixed(1)}`;
  });
  return path(`M${at.join('L')}Z`, tint);
};
/**
 * Repeats one piece around the middle. `draw` makes it as it stands at angle 0 and gets its index;
 * six pieces are turned by 0, 60, 120 degrees and so on.
 */
const round = (count, draw) =>
  Array.from({ length: count }, (_, i) => turned((i * 360) / count, draw(i))).join('');
/**
 * Answers markup like the other shapes, so it can be added to what is printed in the same call.
 */
const eyes = (x1, x2, y, r = 5) => disc(x1, y, r, TINT.night) + disc(x2, y, r, TINT.night);

/**
 * Each entry gets an empty icon and answers it with its layers, on a field of about 100 by 100.
 * Later layers lie on earlier ones, so the order of the calls decides what is covered. Shapes
 * joined with + share one layer and its settings.
 */
export const BELONGINGS = {
  // Two arcs between the same two points, out with radius 45 and back with 38, leave a crescent.
  // Below 34, half the distance of the points, SVG would enlarge the radius by itself.
  moon: t => t.solid(path('M62 6A45 45 0 1 0 94 66A38 38 0 1 1 62 6Z', TINT.gold), { round: 22 }),
  // A star of five has no tip straight below its middle. With the middle at 53 it reaches from 4
  // to about 93.
  star: t => t.solid(star(50, 53, 49, 22, 5, '#f2c95f'), { round: 16, gloss: 0.5 }),
  // The rays end at 22 and the disc begins at 50 − 27 = 23, so a narrow gap stays between them.
  sun: t =>
    t
      .solid(round(10, () => path('M43 22L50 2L57 22Z', '#ee9a3c')), { round: 6 })
      .solid(disc(50, 50, 27, '#f7c54a'), { round: 24 }),
  // Both halves mirror each other around x = 50: a point at 8 needs its partner at 92. Whoever
  // moves one must move the other.
  heart: t => t.solid(path('M50 92C8 62 4 40 8 26C14 8 38 6 50 26C62 6 86 8 92 26C96 40 92 62 50 92Z', TINT.red), { round: 26, gloss: 0.7 }),
  // The lightning comes first and begins at 50, while the cloud reaches down to 60. So its upper
  // end is hidden and it seems to strike out of the cloud.
  thunder: t =>
    t
      .shine(path('M56 50L34 78H48L40 99L68 70H54L62 50Z', TINT.lamp), { bloom: 4 })
      .solid(path('M24 60A20 20 0 0 1 22 22A26 26 0 0 1 70 16A21 21 0 0 1 78 60Z', '#7f95a8'), { round: 22 }),
  // One arm with two pairs of twigs is enough; turning it makes the other five.
  snowflake: t =>
    t.solid(round(6, () => line('M50 50V6M50 22L38 12M50 22L62 12M50 36L41 28M50 36L59 28', '#d9f0f7', 6.5)), { round: 4, gloss: 0.6 }),
  // The stem begins at 52, and the cap hangs down to 62 in its middle, so the cap must follow to
  // cover the joint.
  mushroom: t =>
    t
      .solid(path('M38 52H62L66 90Q66 97 50 97T34 90Z', TINT.cream), { round: 16 })
      .solid(path('M4 54C4 22 26 6 50 6S96 22 96 54Q74 62 50 62T4 54Z', TINT.red), { round: 30, gloss: 0.5 })
      .print(oval(30, 32, 8, 7, TINT.white) + oval(56, 20, 9, 6, TINT.white) + oval(74, 40, 8, 8, TINT.white) + oval(48, 46, 7, 5, TINT.white)),
  feather: t =>
    t
      .solid(path('M16 92C6 50 34 10 90 6C92 54 62 86 24 82Z', '#4aa3a6'), { round: 16 })
      .print(line('M10 98L74 22', TINT.white, 3.4) + line('M42 60L36 38M56 43L54 24M36 67L60 68M52 49L76 46', '#2d6f75', 3)),
  // All four wings are one outline that meets in the middle. The body is laid over that seam, and
  // the spots mirror each other: 22 and 78, 32 and 68.
  butterfly: t =>
    t
      .solid(path('M48 46C30 4 2 6 4 30C6 50 26 56 46 54C20 58 14 72 22 86C32 98 46 78 50 60C54 78 68 98 78 86C86 72 80 58 54 54C74 56 94 50 96 30C98 6 70 4 52 46Z', '#e58a2e'), { round: 14 })
      .print(disc(22, 28, 8, TINT.cream) + disc(78, 28, 8, TINT.cream) + disc(32, 78, 5.5, TINT.cream) + disc(68, 78, 5.5, TINT.cream))
      .solid(line('M50 34V78', TINT.night, 8), { round: 4 })
      .print(line('M49 32L38 12M51 32L62 12', TINT.night, 3)),
  // The shell covers the back of the body and therefore follows it; its spiral is printed last.
  snail: t =>
    t
      .solid(path('M4 92C10 78 30 80 50 80C70 80 74 66 76 48C77 36 94 36 94 50C94 78 86 94 66 94H10Q4 94 4 92Z', TINT.leaf), { round: 9 })
      .solid(line('M82 42L76 22M90 42L96 24', TINT.leaf, 4.5), { round: 3 })
      .solid(disc(42, 50, 34, TINT.copper), { round: 26 })
      .print(line('M42 50C48 42 58 50 52 60C44 70 26 64 26 48C26 28 52 22 66 40', '#6b3b20', 5)),
  // The wings reach down to 50 and the body begins at 32, so the body hides where they grow.
  bee: t =>
    t
      .glass(oval(36, 26, 16, 24, '#e8f6fa') + oval(64, 26, 16, 24, '#e8f6fa'), { tint: 0.65 })
      .solid(oval(50, 62, 42, 30, '#f2b732'), { round: 26 })
      .print(path('M34 35H46V91H34ZM58 33H70V90H58Z', TINT.night))
      .print(disc(18, 56, 4, TINT.night)),
  // The sails stop at 46 and 54, which leaves the mast visible between them. The hull begins at 70
  // and covers its foot at 72.
  sailboat: t =>
    t
      .solid(line('M50 4V72', TINT.bark, 4), { round: 3 })
      .solid(path('M54 8C84 30 90 50 90 64H54Z', TINT.white), { round: 16 })
      .solid(path('M46 18C24 34 14 52 12 64H46Z', TINT.red), { round: 14 })
      .solid(path('M4 70H96C90 88 82 96 72 96H28C18 96 10 88 4 70Z', '#34719a'), { round: 14 }),
  // The opening reaches from 28 to 72. A light flap covers its left half, and the right one stays
  // dark.
  tent: t =>
    t
      .solid(path('M50 10L98 90H2Z', '#e0762f'), { round: 18 })
      .solid(path('M50 34L72 90H28Z', TINT.night), { round: 10, lift: 0 })
      .print(path('M50 34L50 90H28Z', '#f4b878')),
  // Both logs are the same beam, turned 18 degrees each way around a point in its middle, so they
  // cross there. The small bright flame must follow the large one.
  campfire: t =>
    t
      .solid(turned(-18, rect(6, 80, 88, 13, TINT.wood, 6), 50, 86) + turned(18, rect(6, 80, 88, 13, TINT.bark, 6), 50, 86), { round: 6 })
      .shine(path('M50 4C56 26 84 38 78 62C74 78 62 82 50 82S24 78 22 60C20 46 32 42 34 28C42 32 42 40 44 42C50 34 52 20 50 4Z', '#f08a2c'), { bloom: 4 })
      .shine(path('M50 42C54 54 66 58 64 70C62 78 56 80 50 80S38 78 37 68C36 60 46 56 50 42Z', '#ffe08a'), { bloom: 2, halo: 0.2 }),
  // Flame and fins come first, so that the hull covers their inner edges. The red nose repeats the
  // outline of the hull down to 27; if one changes, so must the other. The pane is 3.5 smaller
  // than its frame, which leaves a ring.
  rocket: t =>
    t
      .shine(path('M40 78H60L50 100Z', '#ffb04a'), { bloom: 4 })
      .solid(path('M30 52L12 78L32 76ZM70 52L88 78L68 76Z', TINT.red), { round: 7 })
      .solid(path('M50 2C72 20 74 54 66 80H34C26 54 28 20 50 2Z', TINT.white), { round: 22 })
      .print(path('M50 2C58 8 64 17 67 27H33C36 17 42 8 50 2Z', TINT.red))
      .solid(disc(50, 44, 11, TINT.steel), { round: 4, lift: 0.5 })
      .print(disc(50, 44, 7.5, '#2c6f96')),
  // Of the ropes, which run from 62 to 80, only the piece between balloon and basket remains
  // visible, about 72 to 78.
  airship: t =>
    t
      .print(line('M34 62L42 80M66 62L58 80', TINT.bark, 2.5))
      .solid(rect(38, 78, 24, 18, TINT.wood, 4), { round: 7 })
      .solid(path('M50 2C82 2 92 26 86 42C80 58 66 66 62 72H38C34 66 20 58 14 42C8 26 18 2 50 2Z', '#d2533f'), { round: 30 })
      .print(path('M50 2C36 12 34 54 43 72H57C66 54 64 12 50 2Z', TINT.gold) + path('M22 14C12 28 20 56 38 72H34C22 62 16 54 13 40C10 28 14 20 22 14ZM78 14C88 28 80 56 62 72H66C78 62 84 54 87 40C90 28 86 20 78 14Z', TINT.gold)),
  // Gold covers the upper right and the lower left field; the other two keep the violet of the
  // kite beneath.
  kite: t =>
    t
      .solid(line('M52 68C40 78 62 84 50 98', TINT.cream, 3.4), { round: 2 })
      .solid(path('M52 2L88 34L52 70L20 34Z', '#7b5aa6'), { round: 14 })
      .print(path('M52 2L88 34H52Z', TINT.gold) + path('M52 34V70L20 34Z', TINT.gold)),
  // All three lamps glow at once. They stand 30 apart with a radius of 12, so 6 remain between
  // them.
  trafficLight: t =>
    t
      .solid(rect(26, 2, 48, 96, '#30393c', 14), { round: 14 })
      .shine(disc(50, 20, 12, '#e8483a'), { bloom: 3, halo: 0.3 })
      .shine(disc(50, 50, 12, '#f3bf42'), { bloom: 3, halo: 0.3 })
      .shine(disc(50, 80, 12, '#5fc46a'), { bloom: 3, halo: 0.3 }),
  // Drawn upright, with rungs 20 apart, and only then turned as a whole. Measures are easier to
  // change before the turn.
  ladder: t =>
    t.solid(turned(14, line('M32 2V98M68 2V98M32 18H68M32 38H68M32 58H68M32 78H68', '#e2a85c', 8)), { round: 5 }),
  // Neck, body and strings are separate layers, each drawn upright and turned by the same 28
  // degrees. With another angle one of them would slide off the others.
  violin: t =>
    t
      .solid(turned(28, rect(46, -6, 8, 60, TINT.night, 3)), { round: 4 })
      .solid(turned(28, path('M50 34C66 34 70 46 64 54C60 60 62 64 68 68C78 78 70 100 50 100S22 78 32 68C38 64 40 60 36 54C30 46 34 34 50 34Z', '#b8562a')), { round: 18, gloss: 0.7 })
      .print(turned(28, line('M48 30V86M52 30V86', TINT.cream, 1.6) + line('M38 66V76M62 66V76', TINT.night, 3) + rect(42, 82, 16, 4, TINT.night))),
  // The upper ends of the cords disappear under the skin, which reaches down to 49 in the middle.
  // The sticks must come last to lie on it.
  drum: t =>
    t
      .solid(path('M10 34H90V78Q70 94 50 94T10 78Z', '#2f7fa3'), { round: 22 })
      .print(line('M10 40L26 84L42 44L58 88L74 44L90 78', TINT.gold, 4))
      .solid(oval(50, 34, 41, 15, TINT.cream), { round: 6 })
      .solid(line('M24 4L56 30M82 2L50 28', TINT.wood, 6), { round: 3 }),
  ace: t =>
    t
      .solid(turned(-9, rect(18, 2, 64, 96, TINT.white, 8)), { round: 5 })
      .print(turned(-9, path('M50 22C58 38 76 46 74 60C72 70 60 72 54 64L58 80H42L46 64C40 72 28 70 26 60C24 46 42 38 50 22Z', TINT.night))),
  mask: t =>
    t
      .solid(path('M10 12Q50 24 90 12C94 58 82 92 50 98C18 92 6 58 10 12Z', '#f4ecd8'), { round: 28 })
      .print(path('M22 40Q32 28 44 42Q32 48 22 40ZM56 42Q68 28 78 40Q68 48 56 42Z', TINT.night) + path('M28 62Q50 72 72 62Q68 86 50 86T28 62Z', TINT.wine)),
  // The dots alternate in height by their index: 14 and 74 lie at 42, 26 and 86 at 58. The knot
  // follows and hides where the two wings meet.
  bowTie: t =>
    t
      .solid(path('M48 50L8 24Q2 22 2 30V70Q2 78 8 76ZM52 50L92 24Q98 22 98 30V70Q98 78 92 76Z', '#c23b58'), { round: 18, gloss: 0.3 })
      .print([14, 26, 74, 86].map((x, i) => disc(x, i % 2 ? 58 : 42, 4, TINT.cream)).join(''))
      .solid(rect(41, 36, 18, 28, '#9c2944', 6), { round: 8 }),
  // The band is an outline without filling, so its hole stays open: radius 27 and width 10 cover
  // 22 to 32 from the middle. The stone lies over its top.
  ring: t =>
    t
      .solid(`<circle cx="50" cy="66" r="27" fill="none" stroke="${TINT.gold}" stroke-width="10"/>`, { round: 6, gloss: 1 })
      .solid(path('M32 8H68L82 22L50 48L18 22Z', '#63c3dd'), { round: 10, gloss: 1.2 })
      .print(path('M18 22H82L50 48Z', '#3f97b8', 'fill-opacity="0.6"') + path('M40 22H60L50 48Z', '#b4ecf7')),
  shell: t =>
    t
      .solid(path('M50 94L34 84C8 72 0 44 14 26C20 12 34 8 50 8S80 12 86 26C100 44 92 72 66 84Z', '#eeb39b'), { round: 24 })
      .print(line('M50 90V12M46 88L28 16M42 86L10 36M54 88L72 16M58 86L90 36', '#b96b57', 4)),
  // One dot in the middle and one on each of the five arms.
  starfish: t =>
    t
      .solid(path('M50 2Q60 34 66 36Q96 32 97 40Q78 58 74 64Q86 94 78 96Q54 80 50 80Q46 80 22 96Q14 94 26 64Q22 58 3 40Q4 32 34 36Q40 34 50 2Z', '#ee7d4e'), { round: 14 })
      .print([[50, 50], [50, 30], [68, 46], [62, 68], [38, 68], [32, 46]].map(([x, y]) => disc(x, y, 3, '#ffd2ae')).join('')),
  // Nut and stalk both end beneath the cap, so the cap follows them; the pattern belongs on the
  // cap alone.
  acorn: t =>
    t
      .solid(path('M16 42H84C84 74 64 88 50 98C36 88 16 74 16 42Z', '#cf8f3f'), { round: 26, gloss: 0.6 })
      .solid(line('M50 16Q50 6 60 3', TINT.bark, 7), { round: 4 })
      .solid(path('M8 44C6 20 28 12 50 12S94 20 92 44Q72 52 50 52T8 44Z', '#6c4a2b'), { round: 18 })
      .print(line('M20 40L38 18M36 46L56 16M52 48L74 20M68 46L84 28', '#9a744b', 3)),
  rose: t =>
    t
      .solid(line('M50 50V98', '#4f7d45', 6), { round: 4 })
      .solid(path('M50 84C60 66 80 66 86 70C80 86 64 90 50 84Z', '#5f9450'), { round: 7 })
      .solid(path('M50 62C20 64 12 40 22 20C30 24 34 16 50 4C66 16 70 24 78 20C88 40 80 64 50 62Z', '#d3304a'), { round: 20 })
      .print(line('M34 26C40 40 60 40 66 26M26 34C34 56 66 56 74 34M44 18C46 26 54 26 56 18', '#8b1630', 4)),
  // The petals reach to 26 and the disc begins at 25, so they touch. The seeds form two rings,
  // eight of them 15 from the middle and five 7 from it.
  sunflower: t =>
    t
      .solid(round(14, () => path('M43 26Q43 8 50 0Q57 8 57 26Z', '#f4bb2c')), { round: 6 })
      .solid(disc(50, 50, 25, '#5b3820'), { round: 20 })
      .print(round(8, () => disc(50, 35, 2.6, '#a8743f')) + round(5, () => disc(50, 43, 2.4, '#a8743f'))),
  // Both stalks meet at 74 8. The leaf begins just below and covers them there, and the fruits
  // cover their lower ends.
  cherries: t =>
    t
      .solid(line('M30 62C34 36 50 16 74 8M70 68C68 40 70 20 74 8', '#5d7a39', 5), { round: 3 })
      .solid(path('M74 10C58 -2 40 4 34 14C48 24 64 22 74 10Z', TINT.leaf), { round: 8 })
      .solid(disc(28, 74, 23, '#c1203a'), { round: 20, gloss: 1 })
      .solid(disc(72, 76, 22, '#c1203a'), { round: 20, gloss: 1 }),
  // The dark ends take over corners of the outline, such as 16 10 and 96 78, and must move along
  // with them.
  banana: t =>
    t
      .solid(path('M16 10L28 6C30 50 56 70 92 66L96 78C74 98 44 96 28 74C14 56 12 32 16 10Z', '#f2cf45'), { round: 18 })
      .print(path('M16 10L28 6L28 16L16 19ZM92 66L96 78L88 82L84 67Z', '#5f4423') + line('M20 26C24 58 50 82 88 76', '#c39a25', 3)),
  lemon: t =>
    t.solid(path('M4 54Q10 46 16 40C28 18 66 14 84 36Q94 40 97 48Q94 56 86 64C70 86 32 86 18 66Q8 62 4 54Z', '#f6e04f'), { round: 28, gloss: 0.8 }),
  carrot: t =>
    t
      .solid(line('M72 30L64 4M74 28L84 2M76 30L98 16', '#6aa04a', 9), { round: 5 })
      .solid(path('M60 20C80 14 92 30 84 44C70 66 36 90 4 98C10 66 38 32 60 20Z', '#ee7f2a'), { round: 18 })
      .print(line('M48 34L58 42M34 50L46 60M66 62L56 54M24 68L32 75', '#b9561a', 3.4)),
  friedEgg: t =>
    t
      .solid(path('M46 6C68 2 74 20 86 28C102 38 98 64 84 72C74 78 76 94 54 94C36 94 34 84 20 80C0 72 2 50 12 38C20 28 22 10 46 6Z', '#fbf8ec'), { round: 10 })
      .solid(disc(52, 50, 21, '#f5a623'), { round: 18, gloss: 0.9 }),
  // The two lower scoops touch at 50, since 33 + 17 and 67 − 17 meet there. They hang down to 57
  // and so cover the rim of the cone at 48.
  iceCream: t =>
    t
      .solid(path('M26 48H74L50 99Z', '#d59a52'), { round: 12 })
      .print(line('M34 50L56 86M46 50L62 74M66 50L44 86M54 50L38 74', '#a46c2e', 2.4))
      .solid(disc(33, 40, 17, '#f3b4c4') + disc(67, 40, 17, '#f3b4c4'), { round: 16 })
      .solid(disc(50, 22, 20, '#a4d9b5'), { round: 18 }),
  lollipop: t =>
    t
      .solid(line('M58 54L76 98', TINT.white, 6), { round: 4 })
      .solid(disc(46, 36, 35, '#ec5f8a'), { round: 26, gloss: 0.9 })
      .print(line('M46 36C54 28 62 40 52 48C38 58 24 44 30 28C40 8 72 14 74 38', TINT.white, 7)),
  // The glass is laid over the wine and tinted only a little, so that the wine shows through.
  wineGlass: t =>
    t
      .solid(line('M50 56V92', '#dfeaec', 5) + oval(50, 93, 24, 5, '#dfeaec'), { round: 4, gloss: 1 })
      .solid(path('M24 26H76C76 48 64 60 50 60S24 48 24 26Z', '#8f1d3d'), { round: 18, gloss: 0.8 })
      .glass(path('M26 2H74C82 34 74 62 50 62S18 34 26 2Z', '#e9f4f6'), { tint: 0.12 }),
  pipe: t =>
    t
      .solid(path('M8 36H46V66C46 88 14 88 10 66Z', '#7a4327'), { round: 18, gloss: 0.6 })
      .solid(path('M40 72C66 78 62 44 96 40V50C74 54 76 90 38 86Z', TINT.night), { round: 6, gloss: 0.7 })
      .solid(oval(27, 37, 19, 6, '#3a2015'), { round: 4, lift: 0 })
      .glass(line('M28 30C16 20 42 14 30 2', '#eef2ee', 6), { tint: 0.8 }),
  // Both arcs of the ring run through the lower half, which gives only the part in front of the
  // planet. It is 10 wide at the ends and 7 in the middle, where it passes before the ball.
  planet: t =>
    t
      .solid(disc(50, 50, 30, '#d8955a'), { round: 28 })
      .print(path('M22 40H78V47H21ZM24 60H77V66H27Z', '#a8633a'))
      .solid(turned(-20, path('M2 50A48 14 0 0 0 98 50L88 50A38 7 0 0 1 12 50Z', '#ecd8ae')), { round: 4 }),
  // Half discs from large to small, each leaving a band of 9 of the one before: 46, 37, 28, 19.
  // The other way round the largest would cover them all. The clouds hide the feet.
  rainbow: t =>
    t
      .solid([['#d9483b', 46], ['#f0b13c', 37], ['#63ad62', 28], ['#3f84b8', 19]].map(([tint, r]) => path(`M${50 - r} 76A${r} ${r} 0 0 1 ${50 + r} 76Z`, tint)).join(''), { round: 10 })
      .solid(disc(14, 76, 13, TINT.white) + disc(28, 80, 11, TINT.white) + disc(86, 76, 13, TINT.white) + disc(72, 80, 11, TINT.white), { round: 10 }),
  fox: t =>
    t
      .solid(path('M8 6L34 24H66L92 6L94 50L50 96L6 50Z', '#df6f2a'), { round: 18 })
      .print(path('M6 50L28 46L50 74L72 46L94 50L50 96Z', '#fbf1e0') + eyes(32, 68, 46, 5.5))
      .solid(oval(50, 90, 8, 6.5, TINT.night), { round: 6, gloss: 1, lift: 0 }),
  // Head and both bulges share one layer, so that they become one body. The whites lie on the
  // bulges and leave a green rim of 7.
  frog: t =>
    t
      .solid(disc(26, 26, 19, '#67a83f') + disc(74, 26, 19, '#67a83f') + oval(50, 62, 47, 34, '#67a83f'), { round: 20 })
      .solid(disc(26, 24, 12, TINT.white) + disc(74, 24, 12, TINT.white), { round: 10, lift: 0.4 })
      .print(eyes(26, 74, 25, 6) + line('M18 64Q50 86 82 64', '#2e5a1c', 5)),
  whale: t =>
    t
      .print(line('M34 22C34 8 24 6 20 12M34 22C34 8 46 6 50 12', '#cfe9f2', 5))
      .solid(path('M4 58C4 34 24 26 44 28C66 30 72 50 80 48C84 40 76 30 80 24Q88 28 90 34Q94 26 100 26C100 46 96 54 92 60C88 82 66 90 44 88C18 88 4 78 4 58Z', '#417fb0'), { round: 24 })
      .print(path('M6 68C26 78 54 78 74 70C64 86 54 88 44 88C22 88 10 82 6 68Z', '#dcecf2') + disc(24, 54, 4.5, TINT.night)),
  // The arms begin close together, at 38, 44, 50, 56 and 62, and spread to 14 to 86 below. The
  // head reaches down to 70 and covers their beginnings at 58.
  octopus: t =>
    t
      .solid([14, 32, 50, 68, 86].map((x, i) => line(`M${38 + i * 6} 58Q${x} 70 ${x} 92`, '#a5497f', 11)).join(''), { round: 7 })
      .solid(path('M16 40C16 16 32 4 50 4S84 16 84 40C84 58 72 70 50 70S16 58 16 40Z', '#bb5a92'), { round: 28 })
      .print(disc(36, 44, 9, TINT.white) + disc(64, 44, 9, TINT.white) + eyes(37, 63, 46, 4.5)),
  turtle: t =>
    t
      .solid(oval(88, 56, 12, 10, '#a3bd5c') + oval(24, 82, 11, 8, '#a3bd5c') + oval(68, 82, 11, 8, '#a3bd5c') + path('M4 70L16 60V76Z', '#a3bd5c'), { round: 8 })
      .solid(path('M8 74C8 40 26 22 46 22S84 40 84 74Z', '#3f7f5c'), { round: 26 })
      .print(path('M46 32L60 42V58L46 66L32 58V42Z', '#85b878') + line('M60 42L76 46M60 58L70 74M32 42L16 48M32 58L22 74', '#85b878', 4) + disc(92, 53, 2.4, TINT.night)),
  // Legs and claws run in beneath the shell, which therefore follows them.
  crab: t =>
    t
      .solid(line('M26 62L6 76M24 54L2 58M74 62L94 76M76 54L98 58M30 70L18 92M70 70L82 92', '#c63a2b', 6), { round: 4 })
      .solid(path('M20 44C0 40 2 10 18 6L20 20L32 10C36 26 34 40 20 44ZM80 44C100 40 98 10 82 6L80 20L68 10C64 26 66 40 80 44Z', '#d9483a'), { round: 9 })
      .solid(oval(50, 58, 32, 23, '#e0523f'), { round: 20 })
      .print(disc(40, 48, 6, TINT.white) + disc(60, 48, 6, TINT.white) + eyes(40, 60, 48, 3)),
  wateringCan: t =>
    t
      .solid(line('M32 40C34 12 72 12 72 40', '#3d8f78', 7), { round: 4 })
      .solid(path('M36 62L10 26L4 32L-1 22L18 10L20 20L40 46Z', '#3d8f78'), { round: 6 })
      .solid(path('M34 38H88L92 92H30Z', '#4cab90'), { round: 18, gloss: 0.6 }),
  // Handle, blade and the bright edge are all turned by 34 degrees and need the same angle to stay
  // together.
  axe: t =>
    t
      .solid(turned(34, rect(45, 2, 10, 98, TINT.wood, 5)), { round: 5 })
      .solid(turned(34, path('M40 10H62C66 6 78 2 88 -2C94 14 94 32 88 48C78 44 66 40 62 34H40Z', '#bcc9cc')), { round: 10, gloss: 0.9 })
      .print(turned(34, path('M84 0L88 -2C94 14 94 32 88 48L84 46C89 30 89 14 84 0Z', TINT.white))),
  // All three pieces meet at the tip, 98 6. Their three tones, from light to grey, make the folds.
  paperPlane: t =>
    t
      .solid(path('M98 6L2 46L34 60Z', '#f6f3e6'), { round: 8 })
      .solid(path('M98 6L34 60L40 92L54 70L78 86Z', '#dcd8c6'), { round: 8 })
      .print(path('M98 6L34 60L40 92L50 66Z', '#a9ab9f')),
  globe: t =>
    t
      .solid(line('M50 84V94M28 96H72', TINT.bark, 7), { round: 4 })
      .solid(`<path d="M26 10A42 42 0 1 0 82 72" fill="none" stroke="${TINT.brass}" stroke-width="5"/>`, { round: 3, gloss: 1 })
      .solid(disc(56, 42, 34, '#3f8fc2'), { round: 30, gloss: 0.5 })
      .print(path('M36 20C50 12 60 18 58 28C52 34 54 44 44 46C36 42 28 34 36 20ZM64 40C78 36 86 46 80 58C72 68 62 66 62 56Z', '#86b25a')),
  // Eight teeth, 45 degrees apart, reach from 2 to 24 while the disc begins at 14. They stand out
  // by 12 and are rooted by 10. The hole is a dark disc, not an opening.
  gear: t =>
    t
      .solid(round(8, () => rect(41, 2, 18, 22, '#9fb0b4', 3)) + disc(50, 50, 36, '#9fb0b4'), { round: 12, gloss: 0.9 })
      .solid(disc(50, 50, 15, TINT.night), { round: 6, lift: 0 }),
  lightBulb: t =>
    t
      .shine(path('M50 4C74 4 86 22 84 40C82 56 68 60 66 74H34C32 60 18 56 16 40C14 22 26 4 50 4Z', '#ffdf7e'), { bloom: 6, halo: 0.5 })
      .print(line('M40 72L38 46L50 54L62 46L60 72', '#c07a24', 4))
      .solid(rect(34, 74, 32, 18, TINT.steel, 5) + rect(42, 90, 16, 8, TINT.ink, 4), { round: 7, gloss: 0.9 }),
  // The lower facet is partly transparent, so the colour of the stone beneath still tells; the
  // light ones cover it.
  diamond: t =>
    t
      .solid(path('M22 12H78L98 38L50 94L2 38Z', '#7a6fe0'), { round: 14, gloss: 1 })
      .print(path('M2 38H98L50 94Z', '#5547bd', 'fill-opacity="0.7"') + path('M34 38H66L50 94Z', '#b9b3ff') + path('M34 38L50 12L66 38Z', '#d9d5ff')),
  leaf: t =>
    t
      .solid(path('M50 2L60 24L78 16L74 40L96 44L78 60L84 76L56 72L52 98H48L44 72L16 76L22 60L4 44L26 40L22 16L40 24Z', '#cb4f2a'), { round: 14 })
      .print(line('M50 92V24M50 66L76 48M50 66L24 48M50 48L64 32M50 48L36 32', '#8c2e14', 3)),
  sock: t =>
    t
      .solid(path('M30 4H70V50C72 58 94 66 96 80C96 92 84 96 72 94C52 92 30 80 30 58Z', '#4b9fb0'), { round: 18 })
      .print(rect(28, 4, 44, 12, TINT.cream) + path('M30 26H70V34H30ZM30 44H70V52H31Z', TINT.cream) + path('M78 66C94 72 98 80 96 86C92 94 82 96 74 94C70 84 72 74 78 66Z', '#d9553f')),
  // Left and right wings are turned by opposite angles, and the lower pair the other way than the
  // upper. The body follows and covers where they meet.
  dragonfly: t =>
    t
      .glass(turned(-12, oval(24, 32, 24, 8, '#c9f0f4')) + turned(12, oval(76, 32, 24, 8, '#c9f0f4')) + turned(12, oval(26, 50, 22, 7, '#c9f0f4')) + turned(-12, oval(74, 50, 22, 7, '#c9f0f4')), { tint: 0.85 })
      .solid(line('M50 24V96', '#1f9a8d', 8) + disc(50, 18, 11, '#1f9a8d'), { round: 6, gloss: 0.7 })
      .print(eyes(43, 57, 14, 4)),
};
