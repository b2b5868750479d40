/** Silhouettes: hills, trees, houses, people. Each function gives SVG, the same for the same seed. */
import { clouds, random } from './random.js';

/**
 * Rounds to a tenth, which keeps the path strings short and moves a point by at most 0.05.
 */
const n = value => Math.round(value * 10) / 10;

export const path = (d, fill, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;
export const stroke = (d, tint, width) =>
  `<path d="${d}" fill="none" stroke="${tint}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
/** `r` rounds the corners. */
export const rect = (x, y, w, h, fill, r = 0, more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${fill}" rx="${r}" ${more}/>`;
export const group = (content, transform) => `<g transform="${transform}">${content}</g>`;

export const polygon = points => `M${points.map(([x, y]) => `${n(x)} ${n(y)}`).join('L')}Z`;

/** The height of a hill line at x. */
export function ridgeLine({ y, rise = 100, size = 500, seed = 1, rough = 5, slope = 0 }) {
  // y grows downwards, so a high noise value lifts the line: y 500, rise 100 and noise 0.7 give
  // 500 - 0.2 * 2 * 100 = 460. rough is the number of noise layers and must be at least 1, or
  // clouds divides 0 by 0.
  return x => y + slope * x - (clouds(x / size, seed * 3.7, seed, rough) - 0.5) * 2 * rise;
}

/** A hill from edge to edge, filled to the bottom. */
export function hill(line, fill, { width = 1080, bottom = 3000, step = 4 } = {}) {
  // Runs 20 units past both edges. step must be above 0, or the loop below never ends.
  let d = `M-20 ${bottom}`;
  for (let x = -20; x <= width + 20; x += step) d += `L${x} ${n(line(x))}`;
  return path(`${d}L${width + 20} ${bottom}Z`, fill);
}

/** A fir: a thin stem, a dense heart and hanging, ragged boughs. */
export function fir(x, y, height, chance, { lean = 0, dense = 1 } = {}) {
  // Taller firs get more boughs, up to 54 from a height of 360 on; a height of 90 gives 24. dense
  // then scales that number.
  const boughs = Math.round(Math.min(54, 14 + height / 9) * dense);
  const wide = height * chance.between(0.16, 0.23);
  const stem = height * 0.011 + 0.5;
  const middle = at => x + lean * height * (1 - at);
  const top = y - height;
  let d = polygon([
    [x - stem, y],
    [middle(0), top],
    [x + stem, y],
  ]);
  // Collect the inner points of the boughs, two for each bough and side, from which the heart is
  // drawn at the end.
  const left = [];
  const right = [];
  for (let i = 0; i < boughs; i++) {
    const t = (i + 0.4) / boughs;
    const at = 0.025 + 0.9 * t;
    const by = top + at * height;
    const bx = middle(at);
    // Boughs lengthen towards the ground, but the second factor draws the lowest ones in again, by
    // about a sixth at 0.925.
    const reach = wide * at ** 0.8 * (1 - 0.25 * at ** 6) * chance.between(0.6, 1.12) + 1;
    // At least 1.1 times height / boughs, while the boughs lie 0.9 of that apart, so neighbours
    // overlap at the stem.
    const thick = (height / boughs) * chance.between(1.1, 1.8);
    for (const side of [-1, 1]) {
      const long = reach * chance.between(0.72, 1.12);
      const drop = long * chance.between(0.3, 0.55);
      (side < 0 ? left : right).push(
        [bx + side * long * 0.55, by + drop * 0.5 + thick * 0.5],
        [bx + side * long * 0.34, by + thick * 0.4],
      );
      const edge = [
        [bx, by - thick * 0.5],
        [bx + side * long * 0.5, by + drop * 0.22 - thick * 0.1],
        [bx + side * long, by + drop],
      ];
      // The lower edge is torn into twigs.
      const twigs = Math.max(2, Math.min(7, Math.round(long / 8)));
      // Goes back from the tip towards the stem, adding for each twig a low point and then the
      // notch beside it. With 5 twigs s falls from 0.82 to 0.11; it never reaches 0, so the last
      // notch stays clear of the stem.
      for (let k = 1; k <= twigs; k++) {
        const s = 1 - k / (twigs + 0.6);
        const ex = bx + side * long * s;
        const ey = by + drop * s * s + thick * 0.4;
        edge.push([ex + side * long * 0.05, ey + thick * chance.between(0.2, 0.7)], [ex, ey]);
      }
      edge.push([bx, by + thick * 0.6]);
      // All turn the same way, or crossing shapes would cut holes.
      d += polygon(side > 0 ? edge : edge.reverse());
    }
  }
  // From the top down the right side and up the left, hence the reversal: this turns the same way
  // as the stem and the boughs.
  const outline = [[middle(0), top], ...right, ...left.reverse()];
  return d + polygon(outline);
}

/** A forest edge along a line: firs of many heights, farther ones closer together. */
export function firs(line, { from = -40, to = 1120, height = 160, spread = 0.4, gap = 0.2, seed = 1, skip } = {}) {
  // firs, bareTree, reeds and birds each scale the seed differently, so that the same small seed
  // gives them different runs of numbers.
  const chance = random(seed * 7919 + 13);
  let d = '';
  for (let x = from; x < to; x += height * gap * chance.between(0.4, 1.7)) {
    if (skip?.(x)) continue;
    const grow = 0.75 + 0.5 * clouds(x / (height * 2.5), seed, seed + 4, 2);
    d += fir(x, line(x) + height * 0.06, height * grow * chance.between(1 - spread, 1 + spread), chance, {
      lean: chance.around(0, 0.012),
    });
  }
  return d;
}

/** A leafless tree, branch by branch. */
export function bareTree(x, y, height, seed, { lean = 0, spread = 0.5, depth = 8, thick = 0.055, gravity = 0 } = {}) {
  const chance = random(seed * 104729 + 7);
  let d = '';
  // Draws one branch as three tapering pieces, then calls itself for the forks. angle is in
  // radians from straight up, positive to the right; width is half the thickness at the base; left
  // counts the levels still allowed.
  const branch = (bx, by, angle, length, width, left) => {
    const bend = chance.around(0, 0.16);
    const steps = 3;
    let px = bx;
    let py = by;
    let direction = angle;
    let w = width;
    for (let i = 0; i < steps; i++) {
      // Positive gravity turns a branch farther from the upright on the side to which it already
      // leans, so it droops; a negative value straightens it.
      direction += bend + chance.around(0, 0.1) + gravity * Math.sin(direction);
      const nx = px + (Math.sin(direction) * length) / steps;
      const ny = py - (Math.cos(direction) * length) / steps;
      const next = w * 0.88;
      const sx = Math.cos(direction);
      const sy = Math.sin(direction);
      d += `M${n(px - sx * w)} ${n(py - sy * w)}L${n(nx - sx * next)} ${n(ny - sy * next)}L${n(nx + sx * next)} ${n(ny + sy * next)}L${n(px + sx * w)} ${n(py + sy * w)}Z`;
      // Side shoots leave only the second and third piece and cost two levels, so they end sooner
      // than the forks; left > 1 keeps the count from going below 0.
      if (left > 1 && i > 0 && chance() < 0.45) {
        const side = chance() < 0.5 ? -1 : 1;
        branch(
          nx,
          ny,
          direction + side * chance.between(0.5, 1.1) * (0.6 + spread),
          length * chance.between(0.4, 0.65),
          next * 0.5,
          left - 2,
        );
      }
      px = nx;
      py = ny;
      w = next;
    }
    // A branch with no levels left is still drawn but does not fork. Each level at least doubles
    // the branches, so the default depth of 8 gives 511 or more: raise it with care.
    if (left <= 0) return;
    const forks = chance() < 0.2 ? 3 : 2;
    for (let i = 0; i < forks; i++) {
      // Two forks go to -1 and 1; of three, the middle one gets 0 and carries straight on.
      const side = forks === 2 ? (i ? 1 : -1) : i - 1;
      branch(
        px,
        py,
        direction + side * chance.between(0.22, 0.75) * (0.5 + spread),
        length * chance.between(0.66, 0.86),
        w * chance.between(0.6, 0.78),
        left - 1,
      );
    }
  };
  branch(x, y, lean, height * 0.27, height * thick * 0.5, depth);
  return d;
}

/** Grass or reeds along a line. */
export function reeds(line, { from = 0, to = 1080, height = 60, gap = 7, seed = 1, heads = 0.2, lean = 0.15 } = {}) {
  const chance = random(seed * 31 + 3);
  let d = '';
  for (let x = from; x < to; x += gap * chance.between(0.3, 1.8)) {
    // With the default height of 60 a stalk measures 12.6 to 92.4; the slow noise makes
    // neighbouring stalks rise and fall together.
    const h = height * chance.between(0.35, 1.1) * (0.6 + 0.8 * clouds(x / 130, seed, seed, 2));
    const sway = h * (lean + chance.around(0, 0.22));
    const w = chance.between(0.8, 2.2) * Math.max(0.7, height / 70);
    const y = line(x) + 6;
    d += `M${n(x - w)} ${n(y)}Q${n(x + sway * 0.2)} ${n(y - h * 0.6)} ${n(x + sway)} ${n(y - h)}Q${n(x + sway * 0.3 + w)} ${n(y - h * 0.5)} ${n(x + w)} ${n(y)}Z`;
    // This draw is made for every stalk and the head needs no others, so changing heads leaves the
    // stalks as they are.
    if (chance() < heads) {
      const cx = x + sway * 0.95;
      const cy = y - h * 0.96;
      const r = w * 1.9;
      d += `M${n(cx - r)} ${n(cy)}q0 ${n(-r * 5)} ${n(r)} ${n(-r * 5)}q${n(r)} 0 ${n(r)} ${n(r * 5)}q0 ${n(r * 1.5)} ${n(-r)} ${n(r * 1.5)}q${n(-r)} 0 ${n(-r)} ${n(-r * 1.5)}Z`;
    }
  }
  return d;
}

/** A house with a steep roof; gives its outline and the places of its windows. */
export function house(x, y, width, chance, { tall = 1, roof = 0.75, chimney = true } = {}) {
  const w = width / 2;
  const wall = width * 0.62 * tall;
  const peak = width * roof;
  const eave = width * 0.07;
  const turned = chance() < 0.4;
  let d;
  if (turned) {
    // The long side faces us: a roof with a ridge.
    d = `M${n(x - w)} ${n(y + 40)}V${n(y - wall)}h${n(-eave)}L${n(x - w * 0.72)} ${n(y - wall - peak * 0.72)}H${n(x + w * 0.72)}L${n(x + w + eave)} ${n(y - wall)}H${n(x + w)}V${n(y + 40)}Z`;
  } else {
    d = `M${n(x - w)} ${n(y + 40)}V${n(y - wall)}h${n(-eave)}L${n(x)} ${n(y - wall - peak)}L${n(x + w + eave)} ${n(y - wall)}H${n(x + w)}V${n(y + 40)}Z`;
  }
  if (chimney) {
    const cx = x + (chance() < 0.5 ? -1 : 1) * w * 0.42;
    const cw = width * 0.07;
    // Traced in the same direction as the walls, so the overlap with the roof stays filled.
    d += `M${n(cx - cw)} ${n(y - wall)}V${n(y - wall - peak * 1.02)}H${n(cx + cw)}V${n(y - wall)}Z`;
  }
  const windows = [];
  const floors = Math.max(1, Math.round(tall * 1.4));
  for (let f = 0; f < floors; f++) {
    for (const side of [-0.5, 0, 0.5]) {
      if (side === 0 && chance() < 0.5) continue;
      windows.push([x + side * w * 1.05, y - wall * ((f + 0.62) / floors), width * 0.1, width * 0.15]);
    }
  }
  if (!turned) windows.push([x, y - wall - peak * 0.28, width * 0.09, width * 0.13]);
  // top counts the full peak for both kinds, though the roof with its long side to us ends at 0.72
  // of it.
  return { d, windows, top: y - wall - peak };
}

/**
 * x, y is the centre of the pane. The opacity is rounded to tenths too, so 0.25 becomes 0.3 and
 * anything under 0.05 disappears.
 */
export function windowPane([x, y, w, h], fill, opacity = 1) {
  return `<rect x="${n(x - w / 2)}" y="${n(y - h / 2)}" width="${n(w)}" height="${n(h)}" fill="${fill}" fill-opacity="${n(opacity)}"/>`;
}

/** A church with a pointed tower. */
export function church(x, y, size) {
  // Only the building scales: the cross ends 2.03 times size above y, while the foot reaches a
  // fixed 40 units below it, into the ground.
  const s = size / 100;
  return `M${n(x - 46 * s)} ${n(y + 40)}V${n(y - 30 * s)}L${n(x - 22 * s)} ${n(y - 62 * s)}H${n(x + 4 * s)}V${n(y - 96 * s)}l${n(-3 * s)} 0L${n(x + 16 * s)} ${n(y - 178 * s)}V${n(y - 192 * s)}h${n(-5 * s)}v${n(-3 * s)}h${n(5 * s)}v${n(-8 * s)}h${n(3 * s)}v${n(8 * s)}h${n(5 * s)}v${n(3 * s)}h${n(-5 * s)}V${n(y - 178 * s)}L${n(x + 35 * s)} ${n(y - 96 * s)}h${n(-3 * s)}V${n(y + 40)}Z`;
}

/** The Kestrine: a squat lamp-house with a gallery. Its lamp room is left open for the light. */
export function lampHouse(x, y, size, fill) {
  const d =
    'M-39 40L-27 -60H-31V-68H-17V-97H-21C-18 -108 -10 -115 -1.5 -117V-125H1.5V-117C10 -115 18 -108 21 -97H17V-68H31V-60H27L39 40Z';
  const rail = 'M-30 -68V-79M-30 -78H30M30 -68V-79M-25 -68V-78M25 -68V-78';
  const body = `${path(d, fill)}<path d="${rail}" stroke="${fill}" stroke-width="1.5" fill="none"/>`;
  const panes = `<rect x="-13" y="-95" width="26" height="23" fill="{light}"/>`;
  const bars = `<path d="M-4.5 -96V-70M4.5 -96V-70M-13 -82.5H13" stroke="${fill}" stroke-width="1.5"/>`;
  const place = `translate(${n(x)} ${n(y)}) scale(${(size / 100).toFixed(4)})`;
  // light is the middle of the panes, 83.5 of the 100 drawn units up: size 110 at y 1000 puts it
  // at 908.15.
  return {
    body: group(body, place),
    lamp: light => group(panes.replace('{light}', light), place),
    bars: group(bars, place),
    light: [x, y - size * 0.835],
  };
}

/** A person seen from behind, in a long coat; the feet stand at x, y. */
export function walker(x, y, height, { fill = '#000', hair = 'short', lamp = 0, bag = false, wide = 1 } = {}) {
  const s = height / 100;
  const body =
    'M-4.2 -82.5C-9.5 -81 -13.2 -77.5 -13.8 -72L-16.6 -47.5C-16.9 -44.6 -13.6 -43.9 -12.9 -46.6L-11.2 -56.5L-14.2 -24.5C-10.4 -22.7 -7.6 -22.6 -7.2 -22.6L-7.4 -3.4C-9.4 -1.6 -9.6 0 -8.6 0.2H-1.9L-0.9 -22.4H0.9L2.2 0.2H8.9C9.8 0 9.4 -1.7 7.5 -3.4L7.5 -22.6C10.1 -22.7 12.6 -23.4 14.4 -24.5L11.4 -56.5L13 -46.6C13.7 -43.9 17 -44.6 16.7 -47.5L13.9 -72C13.3 -77.5 9.5 -81 4.2 -82.5Z';
  const head = '<ellipse cx="0" cy="-91" rx="5.7" ry="7.2"/><path d="M-2.6 -87h5.2v7h-5.2z"/>';
  const hairs = {
    short: '<path d="M-6.3 -90.5C-7 -100 7 -100 6.3 -90.5C6.2 -87.5 4 -85.8 0 -85.8S-6.2 -87.5 -6.3 -90.5Z"/>',
    long: '<path d="M-6.8 -91C-7.6 -101 7.6 -101 6.8 -91C7.2 -84 8.6 -77 7.8 -71.5C4 -70 -4 -70 -7.8 -71.5C-8.6 -77 -7.2 -84 -6.8 -91Z"/>',
    hat: '<path d="M-11.5 -92.6C-8 -94.4 -6.6 -94.6 -6.4 -94.8C-6.4 -101.6 -3.4 -103 0 -102C3.4 -103 6.4 -101.6 6.4 -94.8C6.6 -94.6 8 -94.4 11.5 -92.6C6 -90.4 -6 -90.4 -11.5 -92.6Z"/>',
    hood: '<path d="M-8 -80C-9.6 -92 -7.4 -100.6 0 -101.4C7.4 -100.6 9.6 -92 8 -80Z"/>',
    bun: '<path d="M-6.3 -90.5C-7 -99.5 7 -99.5 6.3 -90.5C6.2 -87.5 4 -85.8 0 -85.8S-6.2 -87.5 -6.3 -90.5Z"/><circle cx="0" cy="-99.6" r="3.6"/>',
  };
  // lamp is a side as well as a switch: 1 hangs the lantern 15 units to the right, -1 to the left,
  // and 0 leaves it out.
  const lantern = lamp
    ? `<path d="M${lamp * 15} -45v5M${lamp * 15 - 3} -40h6l1 9h-8z" stroke="${fill}" stroke-width="1"/>`
    : '';
  const satchel = bag ? '<path d="M9 -52h9v13h-9z"/><path d="M-8 -78L13 -52" stroke-width="1.2" stroke="#000"/>' : '';
  // An unknown hair gives a bare head. wide stretches sideways only, so the height stays.
  return `<g transform="translate(${n(x)} ${n(y)}) scale(${(s * wide).toFixed(4)} ${s.toFixed(4)})" fill="${fill}">${path(body, fill)}${head}${hairs[hair] ?? ''}${lantern}${satchel}</g>`;
}

/** A kestrel hovering, its wings up and its tail spread. */
export function kestrel(x, y, span, fill, { turn = 0, opacity = 1 } = {}) {
  // The wing tips lie at -50 and 50, so span is the full width, and turn pivots on the point x, y
  // between the wings.
  const d =
    'M0 -6C-4 -8 -8 -12 -13 -20C-20 -31 -33 -40 -50 -44C-45 -40 -42 -37 -40 -34.5L-45.5 -36.4L-37.4 -30L-42.6 -31L-34 -25L-38.8 -25.4L-29.6 -19.4L-33.6 -19.2C-25 -13 -16 -6 -8.4 4C-6.4 8 -5.4 12 -5 16L-8.6 35C-5.6 36.6 -2.6 37.2 0 37.2S5.6 36.6 8.6 35L5 16C5.4 12 6.4 8 8.4 4C16 -6 25 -13 33.6 -19.2L29.6 -19.4L38.8 -25.4L34 -25L42.6 -31L37.4 -30L45.5 -36.4L40 -34.5C42 -37 45 -40 50 -44C33 -40 20 -31 13 -20C8 -12 4 -8 0 -6Z';
  const head = '<path d="M-4.4 -6.5C-5 -13 -3 -16.6 0 -16.8C3 -16.6 5 -13 4.4 -6.5L0 0Z"/>';
  return `<g transform="translate(${n(x)} ${n(y)}) rotate(${turn}) scale(${(span / 100).toFixed(4)})" fill="${fill}" opacity="${opacity}">${path(d, fill)}${head}</g>`;
}

/** A few far birds. */
export function birds(x, y, size, seed, count = 7) {
  const chance = random(seed * 17 + 5);
  let d = '';
  for (let i = 0; i < count; i++) {
    // around adds up three draws, so the birds crowd near the middle; the farthest can be 10.8 *
    // size away sideways and 5.4 * size up or down.
    const bx = x + chance.around(0, size * 6);
    const by = y + chance.around(0, size * 3);
    const s = size * chance.between(0.5, 1.1);
    const lift = chance.between(0.2, 0.55) * s;
    d += `M${n(bx - s)} ${n(by - lift)}Q${n(bx - s * 0.4)} ${n(by - lift * 1.1)} ${n(bx)} ${n(by)}Q${n(bx + s * 0.4)} ${n(by - lift * 1.1)} ${n(bx + s)} ${n(by - lift * 0.8)}Q${n(bx + s * 0.4)} ${n(by - lift * 0.75)} ${n(bx)} ${n(by + s * 0.16)}Q${n(bx - s * 0.4)} ${n(by - lift * 0.75)} ${n(bx - s)} ${n(by - lift)}Z`;
  }
  return d;
}
