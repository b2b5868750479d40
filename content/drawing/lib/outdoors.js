/** What stands in gardens, streets and on the festival's ground. */
import { ball, blob, box, cloth, flakes, glow, group, lamp, lathe, metal, plain, plate, print, rough, sheet, skin, tube, wood } from './solids.js';
import { random } from './random.js';

const { PI, sin, cos } = Math;

/** Grass, as blades on a field from left, near to right, far; `height` tells how high the ground is. */
export function grass(name, [left, near, right, far], count, { tall = 0.07, tints = ['#5d6e36', '#74803c', '#4a5c30'], height = () => 0 } = {}) {
  const chance = random(name);
  // One set of flakes for each tint, since a set has a single look. The count is split and
  // rounded: 100 blades in three tints make 99.
  return tints.map(tint =>
    flakes(
      Array.from({ length: Math.round(count / tints.length) }, () => {
        // The exponent crowds the blades towards the near edge, where gaps would show: a draw of
        // 0.5 becomes 0.33, so half of them stand in the nearest third.
        const [x, y] = [chance.between(left, right), near + (far - near) * chance() ** 1.6];
        const [h, w, lean] = [tall * chance.between(0.5, 1.3), tall * 0.05, chance.around(0, tall * 0.5)];
        const z = height(x, y);
        // A blade is one triangle, two feet on the ground and a leaning tip. Both feet take the
        // height of the middle between them.
        return [[x - w, y, z], [x + w, y, z], [x + lean, y + chance.around(0, tall * 0.2), z + h]];
      }),
      plain(tint, 0.8),
    ),
  );
}

/** Fallen leaves; `on` gives each a place. */
export function leaves(name, count, on, { size = 0.03, tints = ['#b8641f', '#8c3d16', '#c99a2e', '#7a2f1c'] } = {}) {
  const chance = random(name);
  return tints.map(tint =>
    flakes(
      Array.from({ length: Math.round(count / tints.length) }, () => {
        // The callback gets the same generator, so how often it draws also changes the turn and
        // size of the leaves that follow.
        const [x, y, z] = on(chance);
        const a = chance() * 2 * PI;
        const [s, up] = [size * chance.between(0.6, 1.2), size * chance.between(0.1, 0.5)];
        // Four corners around the place: one end and one side lie a few millimetres above the
        // ground, the opposite ones are lifted, so the leaf looks curled and does not coincide
        // with the ground.
        return [[x + s * cos(a), y + s * sin(a), z + 0.003], [x - s * 0.5 * sin(a), y + s * 0.5 * cos(a), z + up * 0.4], [x - s * cos(a), y - s * sin(a), z + up], [x + s * 0.5 * sin(a), y - s * 0.5 * cos(a), z + 0.004]];
      }),
      plain(tint, 0.7),
    ),
  );
}

/**
 * Built along the x axis from 0 and then turned into place. Only the start gives a height; a third
 * value in the end point is ignored, so the fence runs level.
 */
export function fence(from, to, { tint = '#c9c4ad', tall = 0.9, gap = 0.13, skip = () => false } = {}) {
  const long = Math.hypot(to[0] - from[0], to[1] - from[1]);
  const turn = (Math.atan2(to[1] - from[1], to[0] - from[0]) * 180) / PI;
  // Rounded, so the last picket may stop a little short or reach past the end: 2 m at 0.13 gives
  // 15 pickets, the last centred at 1.885.
  const count = Math.round(long / gap);
  const picket = [[-0.04, 0], [0.04, 0], [0.04, tall - 0.06], [0, tall], [-0.04, tall - 0.06]];
  // Skipped pickets leave their gap open while both rails run on through it. The rails sit behind
  // the pickets at the full length.
  return group(
    [
      ...Array.from({ length: count }, (_, i) => (skip(i) ? [] : [plate([(i + 0.5) * gap, 0, 0], [picket], 0.02, wood(tint, 'y', { depth: 0.75 }))])).flat(),
      ...[0.22, tall - 0.25].map(z => box([long / 2, 0.03, z], [long, 0.03, 0.06], wood(tint, 'x', { depth: 0.75 }))),
    ],
    [from[0], from[1], from[2] ?? 0],
    { turn },
  );
}

/** A fir of ragged storeys. */
export function fir(tall, seed = 1, { tint = '#2c4a3c' } = {}) {
  const chance = random(seed * 31 + 7);
  const look = rough(tint, { size: 9, depth: 0.5, bump: 1 });
  const parts = [tube([[0, 0, 0], [0, 0, tall * 0.9]], [tall * 0.022, tall * 0.004], wood('#4a3524', 'z'))];
  const storeys = 9;
  for (let i = 0; i < storeys; i++) {
    // Runs from 0 to 8/9 and not to 1, so the top storey still has a width: for a fir 10 tall the
    // radius falls from 2.12 to about 0.4.
    const t = i / storeys;
    const r = tall * 0.2 * (1 - t) ** 0.9 + tall * 0.012;
    const z = tall * (0.14 + 0.8 * t);
    // Four rings make one storey, from the wide brim up to a near point. The top storey closes at
    // about 0.95 of the height, above the trunk's end at 0.9.
    const rows = [1, 0.62, 0.25, 0.02].map((w, k) =>
      Array.from({ length: 26 }, (_, j) => {
        // Adding the storey's number turns it by one radian against the one below, so that the
        // tips do not stand in columns.
        const a = (j / 26) * 2 * PI + i;
        // Only the brim is ragged: even points reach out and hang lower, odd ones are drawn in to
        // 0.78. The number of points must stay even, or two tips meet where the ring closes.
        const reach = r * w * (k === 0 ? (j % 2 ? 0.78 : chance.between(0.95, 1.15)) : 1);
        return [reach * cos(a), reach * sin(a), z + tall * [-0.02 - (j % 2 ? 0 : 0.02), 0.03, 0.085, 0.15][k] * (1 - t * 0.4)];
      }),
    );
    parts.push(skin(rows, look, { closed: true }));
  }
  return parts;
}

/** A tree without leaves, or with the last ones. */
export function tree(tall, seed = 1, { tint = '#4a3a2c', leaf, spread = 0.55, depth = 5 } = {}) {
  const chance = random(seed * 977 + 3);
  const bark = wood(tint, 'z', { bump: 0.8 });
  const parts = [];
  const tips = [];
  // Draws one limb in two halves, the second slightly bent, and calls itself for those that grow
  // from its end. With depth 5 there are six generations, and between 32 and 243 tips.
  const branch = (at, way, long, thick, left) => {
    const bend = way.map(value => value + chance.around(0, 0.18));
    const middle = at.map((value, i) => value + way[i] * long * 0.5);
    const end = middle.map((value, i) => value + bend[i] * long * 0.5);
    // The limb thins to 0.62 of its start and the next begins at 0.6, so the joints show no step.
    // Change both together.
    parts.push(tube([at, middle, end], [thick, thick * 0.8, thick * 0.62], bark));
    if (!left) {
      tips.push(end);
      return;
    }
    // The condition draws a new number before every pass. Two limbs are certain, and the third
    // comes with a chance of 0.35; drawing once before the loop would give every seed another
    // tree.
    for (let i = 0; i < (chance() < 0.35 ? 3 : 2); i++) {
      const a = chance() * 2 * PI;
      const wide = spread * chance.between(0.6, 1.3);
      // Limbs spread less in depth than sideways, and the added 0.12 pulls them upwards again.
      const next = [bend[0] + wide * cos(a), bend[1] + wide * 0.7 * sin(a), bend[2] * 0.85 + 0.12];
      const size = Math.hypot(...next);
      // The direction is brought back to length 1, otherwise the limbs would grow longer with
      // every generation's spread.
      branch(end, next.map(value => value / size), long * chance.between(0.62, 0.85), thick * 0.6, left - 1);
    }
  };
  // The height is a measure and not a limit: a trunk of 0.3 and limbs shrinking by some 0.735 each
  // time would add up to about 0.95 of it if all went straight up.
  branch([0, 0, 0], [0, 0, 1], tall * 0.3, tall * 0.035, depth);
  if (leaf) {
    // Leaves hang around the tips alone, 44 to each. Their places are fixed before the tints are
    // dealt out, so that every tint picks from the same list.
    const list = tips.flatMap(([x, y, z]) => Array.from({ length: 44 }, () => [x + chance.around(0, tall * 0.06), y + chance.around(0, tall * 0.06), z + chance.around(0, tall * 0.05)]));
    // One tint or a list of them will do. Leaves are dealt in turn: with two tints the first gets
    // leaves 0, 2, 4 and the second 1, 3, 5.
    [].concat(leaf).forEach((one, k, all) =>
      parts.push(
        flakes(
          list.filter((_, i) => i % all.length === k).map(([x, y, z]) => {
            const s = tall * 0.011 * chance.between(0.7, 1.4);
            const w = s * 0.5;
            const a = chance() * 2 * PI;
            return [[x - s * cos(a), y, z - s * sin(a)], [x + w * sin(a), y - w, z - w * cos(a)], [x + s * cos(a), y, z + s * sin(a)], [x - w * sin(a), y + w, z + w * cos(a)]];
          }),
          plain(one, 0.7),
        ),
      ),
    );
  }
  return parts;
}

/** A rope from point to point that sags, and what hangs from it: `each(i)` gives the things, their top at 0. */
export function hung(from, to, count, each, { sag = 0.25, rope = '#2c2620', thick = 0.006 } = {}) {
  // The term 4t(1 - t) is 0 at both ends and 1 in the middle, so the rope hangs lowest there by
  // exactly the sag; at a quarter of the way it is three quarters of that.
  const at = t => [0, 1, 2].map(i => from[i] + (to[i] - from[i]) * t - (i === 2 ? sag * 4 * t * (1 - t) : 0));
  // Things hang half a step in from the ends: four of them at 1/8, 3/8, 5/8 and 7/8. They use the
  // rope's own curve, so they stay on it whatever the sag.
  return [
    tube(Array.from({ length: 9 }, (_, i) => at(i / 8)), thick, plain(rope)),
    ...Array.from({ length: count }, (_, i) => group(each(i), at((i + 0.5) / count))),
  ];
}

/**
 * Everything lies below 0, as hung expects: the socket down to one size, the glass overlapping it
 * slightly and ending at 2.9 sizes.
 */
export const bulb = (tint = '#ffc46e', lit = 7, size = 0.028) => [tube([[0, 0, 0], [0, 0, -size]], size * 0.4, plain('#20201c')), ball([0, 0, -size * 1.9], size, glow(tint, lit), { ghost: true })];

/**
 * A pennant with its upper edge at 0 and its point down, ready to hang from a rope.
 */
export const flag = (tint, size = 0.16) => plate([0, 0, 0], [[-size * 0.45, 0], [size * 0.45, 0], [0, -size]], 0.003, cloth(tint));

/** A wooden market stall with a striped roof; 2 m wide, its counter 0.9 m high. */
export function stall({ tints = ['#a8382a', '#e6dcc0'], wide = 2, deep = 1, board = '#8a6138', lit = 26 } = {}) {
  const post = wood('#6d4a2c', 'z');
  const parts = [];
  // The back posts are taller than the front ones, which lets the roof fall towards the customer.
  for (const x of [-wide / 2, wide / 2]) for (const [y, z] of [[0, 2.05], [deep, 2.4]]) parts.push(box([x, y, 0], [0.07, 0.07, z], post));
  // Six boards of 0.138 at steps of 0.145 leave narrow gaps and end at 0.863, just under the
  // counter at 0.87.
  for (let i = 0; i < 6; i++) parts.push(box([0, -0.03, i * 0.145], [wide, 0.03, 0.138], wood(board, 'x', { depth: 0.6 })));
  parts.push(box([0, 0.16, 0.87], [wide + 0.16, 0.5, 0.04], wood('#a87a48', 'x', { worn: 0.4 })));
  parts.push(box([0, deep, 0], [wide, 0.03, 2.3], wood('#5f432a', 'z', { depth: 0.6 })), box([0, deep - 0.14, 1.35], [wide, 0.26, 0.03], wood('#7d5832', 'x')));
  // The roof is 0.2 wider than the stall, and the stripes share that width: 2 m gives ten stripes
  // of 0.22.
  const stripes = Math.round(wide / 0.2);
  for (let i = 0; i < stripes; i++) {
    const [a, b] = [-wide / 2 - 0.1 + (i * (wide + 0.2)) / stripes, -wide / 2 - 0.1 + ((i + 1) * (wide + 0.2)) / stripes];
    const look = cloth(tints[i % tints.length]);
    const edge = Array.from({ length: 7 }, (_, k) => a + ((b - a) * k) / 6);
    // Four rows run from the back edge to the hem. The last follows half a sine wave, 1.91 high in
    // the middle of a stripe and 1.96 at its sides, so neighbours meet without a step.
    parts.push(skin([edge.map(x => [x, deep + 0.1, 2.5]), edge.map(x => [x, 0.4, 2.3]), edge.map(x => [x, -0.32, 2.1]), edge.map((x, k) => [x, -0.34, 1.96 - 0.05 * sin((PI * k) / 6)])], look));
  }
  // Without lit there is neither lamp nor bulb. The value sets the lamp's power only; the visible
  // bulb keeps its own glow of 9.
  if (lit) parts.push(lamp([0, 0.25, 1.95], '#ffb765', lit, { soft: 0.08 }), group(bulb('#ffd08a', 9, 0.05), [0, 0.2, 2.2]));
  return parts;
}

/**
 * Post, glass and hood are stacked by heights that must agree: at 2.9 the glass goes from 2.52 to
 * 2.78, where the hood begins. The glass glows, but no lamp is placed here.
 */
export const lampPost = ({ tall = 2.9, lit = 9, tint = '#1f2b2c' } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.12, 0], [0.11, 0.12], [0.05, 0.2], [0.035, 0.4], [0.03, tall - 0.45], [0.05, tall - 0.42], [0.03, tall - 0.38]], plain(tint, 0.4)),
  lathe([0, 0, tall - 0.38], [[0.06, 0], [0.11, 0.26]], plain('#ffcf86', 0.8, { glow: lit })),
  lathe([0, 0, tall - 0.12], [[0.15, 0], [0.13, 0.03], [0.05, 0.1], [0.001, 0.16]], plain(tint, 0.4)),
];

/**
 * The width moves boards and legs together, while heights are fixed. On each side one tube is
 * front leg, seat rail and back support in one, the other is the rear leg.
 */
export const parkBench = ({ tint = '#7a5230', wide = 1.4 } = {}) => [
  ...[0, 0.13, 0.26].map(y => box([0, y, 0.42], [wide, 0.11, 0.03], wood(tint, 'x'))),
  ...[0.56, 0.7].map(z => box([0, 0.34, z], [wide, 0.03, 0.11], wood(tint, 'x'))),
  ...[-1, 1].flatMap(s => [tube([[s * wide * 0.4, -0.04, 0], [s * wide * 0.4, -0.02, 0.42], [s * wide * 0.4, 0.3, 0.41], [s * wide * 0.4, 0.38, 0.82]], 0.018, metal('#2a3232', 0.5)), tube([[s * wide * 0.4, 0.34, 0], [s * wide * 0.4, 0.28, 0.42]], 0.018, metal('#2a3232', 0.5))]),
];

/** The front of a narrow old house, `wide` by `tall`; windows are [x, z, width, height, lit]. It stands on its place, facing us. */
export function houseFront({ wide = 3, tall = 5, tint = '#8a7a5c', roof = '#4a3530', gable = true, windows = [], door, frame = '#d5cdb4' } = {}) {
  const peak = gable ? wide * 0.55 : 0;
  const white = wood(frame, 'z', { depth: 0.88 });
  // Wall and gable are one outline. Without a gable the peak is 0, and its point falls on the
  // straight upper edge.
  const parts = [plate([0, 0.1, 0], [[-wide / 2, 0], [wide / 2, 0], [wide / 2, tall], [0, tall + peak], [-wide / 2, tall]], 0.2, rough(tint, { size: 5, depth: 0.82, bump: 0.3 }))];
  if (gable) {
    // A house 3 wide has a peak of 1.65, so each half of the roof tilts by about 48 degrees; the
    // extra 0.25 in length makes the eaves.
    const slope = (Math.atan2(peak, wide / 2) * 180) / PI;
    const long = Math.hypot(peak, wide / 2) + 0.25;
    for (const s of [-1, 1]) parts.push(box([s * (wide / 4 + 0.04), 0.3, tall + peak / 2 + 0.02], [long, 1, 0.07], rough(roof, { size: 9, depth: 0.6 }), { turn: [0, s * slope, 0] }));
  } else parts.push(box([0, 0.25, tall], [wide + 0.3, 1, 0.2], rough(roof, { size: 9 })));
  // The height z is the lower edge of the pane. Lit is 0 for a dark window, 2 for a paler light
  // and any other value for a warm one.
  for (const [x, z, w, h, lit = 0] of windows) {
    // The wall has no opening: the pane lies 12 mm in front of it, and the frame further forward
    // still. Smaller y is nearer to us.
    parts.push(sheet([x, -0.012, z + h / 2], [w, h], lit ? plain(lit === 2 ? '#ffe0a0' : '#ffb45c', 0.8, { glow: 2 }) : plain('#1a2a30', 0.05)));
    parts.push(box([x, -0.02, z - 0.06], [w + 0.2, 0.12, 0.06], white), box([x, -0.02, z + h], [w + 0.16, 0.06, 0.08], white));
    parts.push(...[-1, 1].map(s => box([x + (s * w) / 2, -0.02, z], [0.06, 0.05, h], white)), box([x, -0.02, z], [0.035, 0.03, h], white), box([x, -0.02, z + h * 0.55], [w, 0.03, 0.035], white));
  }
  // A door is its x and its tint; the size is fixed, so the wall must be higher than about 2.2.
  if (door) parts.push(box([door[0], -0.02, 0], [0.95, 0.06, 2.1], wood(door[1], 'z', { worn: 0.4 })), ...[-1, 1].map(s => box([door[0] + s * 0.52, -0.03, 0], [0.1, 0.1, 2.16], white)), box([door[0], -0.04, 2.1], [1.24, 0.14, 0.12], white), ball([door[0] + 0.36, -0.09, 1], 0.035, metal('#d8a94e')));
  return parts;
}

/**
 * The round top is a half circle of 13 points whose radius, 0.26, is half the width, so it runs
 * smoothly into the sides. The stone must therefore be taller than 0.26; at 0.8 the curve starts
 * at 0.54.
 */
export const gravestone = ({ tint = '#7d8480', tall = 0.8, cross = false } = {}) =>
  cross
    ? [plate([0, 0, 0], [[[-0.07, 0], [0.07, 0], [0.07, tall * 0.55], [0.25, tall * 0.55], [0.25, tall * 0.72], [0.07, tall * 0.72], [0.07, tall], [-0.07, tall], [-0.07, tall * 0.72], [-0.25, tall * 0.72], [-0.25, tall * 0.55], [-0.07, tall * 0.55]]], 0.1, rough(tint, { size: 8 }), { rounded: 0.012 })]
    : [plate([0, 0, 0], [[[-0.26, 0], [0.26, 0], ...Array.from({ length: 13 }, (_, i) => [0.26 * cos((i * PI) / 12), tall - 0.26 + 0.26 * sin((i * PI) / 12)])]], 0.12, rough(tint, { size: 8 }), { rounded: 0.014 })];

/** A scarecrow with a pumpkin or a sack for a head. */
export const scarecrow = (head, { coat = '#6b4a2c', shirt = '#a8452a' } = {}) => [
  tube([[0, 0.02, 0], [0, 0.02, 1.5]], 0.03, wood('#5a4028', 'z')),
  tube([[-0.72, 0.02, 1.28], [0.72, 0.02, 1.3]], 0.022, wood('#5a4028', 'x')),
  blob([0, 0, 0], [[[0, 0, 1.3, 0.1], [0, 0, 1.05, 0.15], [0, 0, 0.66, 0.19]], [[-0.1, 0, 1.3, 0.085], [-0.6, 0, 1.28, 0.075]], [[0.1, 0, 1.3, 0.085], [0.6, 0, 1.3, 0.075]]], 0.018, cloth(coat)),
  lathe([0, 0, 1.32], [[0.12, 0], [0.13, 0.03], [0.1, 0.07]], cloth(shirt)),
  ...[-1, 1].flatMap(s => Array.from({ length: 9 }, (_, i) => tube([[s * 0.64, 0, 1.29], [s * 0.78, 0.05 * sin(i * 2), 1.29 + 0.06 * cos(i * 2.4)]], 0.005, plain('#d0a850')))),
  group(head, [0, 0, 1.42]),
];

/**
 * The tint is a print because relit in hide.js changes the glow only of ghost parts whose look
 * holds a picture.
 */
export const sky = (at, size, tint) => sheet(at, size, print(8, 8, `<rect width="8" height="8" fill="${tint}"/>`, { glow: 1 }), { ghost: true });

/** Somebody on their way, seen from behind; 1.7 m tall. */
export function walker({ coat = '#2f4448', legs = '#1d2426', hair = '#4a2c1c', hat, scarf, child = false } = {}) {
  // Coat with arms, legs, then neck and head. The feet are set at different depths, which makes a
  // stride.
  const parts = [
    blob([0, 0, 0], [[[0, 0, 1.36, 0.1], [0, 0, 1.15, 0.165], [0, 0, 0.72, 0.17]], [[-0.17, 0, 1.3, 0.07], [-0.235, -0.03, 0.86, 0.052]], [[0.17, 0, 1.3, 0.07], [0.235, -0.03, 0.86, 0.052]]], 0.018, cloth(coat)),
    blob([0, 0, 0], [[[-0.08, 0, 0.7, 0.085], [-0.085, 0.02, 0.07, 0.055]], [[0.08, 0, 0.7, 0.085], [0.085, -0.04, 0.07, 0.055]]], 0.018, cloth(legs)),
    blob([0, 0, 0], [[[0, 0, 1.42, 0.055], [0, 0, 1.56, 0.1]]], 0.014, rough(hair, { size: 30 })),
  ];
  if (hat) parts.push(lathe([0, 0, 1.6], [[0.112, 0], [0.11, 0.05], [0.07, 0.1], [0.001, 0.115]], cloth(hat)), ball([0, 0, 1.73], 0.03, cloth(hat)));
  if (scarf) parts.push(lathe([0, 0, 1.38], [[0.11, 0], [0.13, 0.035], [0.1, 0.08]], cloth(scarf)));
  // Scaling comes last, so hat and scarf shrink with the body; a child is about 1.1 m tall.
  return group(parts, [0, 0, 0], { scale: child ? 0.66 : 1 });
}

/** Cobbles on the ground, in sheets of two metres; around x = 0, from near to far. */
export function cobbles([left, near, right, far], { tint = ['#7c8078', '#6a706b', '#8a8b7e', '#5d6562'], joint = '#2c3333' } = {}) {
  // The fixed name makes the pattern independent of the area asked for.
  const chance = random('cobbles');
  let stones = '';
  for (let r = 0; r < 16; r++)
    for (let c = -1; c < 12; c++) {
      // Odd rows shift by half a stone. Columns start at -1 and run past 800, so that the shifted
      // rows leave no bare strip at the edges.
      const x = c * 73 + (r % 2) * 36 + chance.around(0, 4);
      stones += `<rect x="${x.toFixed(1)}" y="${(r * 50 + chance.around(2, 2)).toFixed(1)}" width="${chance.between(60, 69).toFixed(1)}" height="${chance.between(41, 46).toFixed(1)}" rx="13" fill="${chance.pick(tint)}"/>`;
    }
  const look = print(800, 800, `<rect width="800" height="800" fill="${joint}"/>${stones}`, { rough: 0.5 });
  const parts = [];
  // Whole sheets only: a width of 5 takes three and covers 6. All share one look, 400 units to the
  // metre, and are turned to lie flat.
  for (let x = left; x < right; x += 2) for (let y = near; y < far; y += 2) parts.push(sheet([x + 1, y + 1, 0], [2, 2], look, { turn: [-90, 0, 0] }));
  return parts;
}
