/** How much room a thing takes, reckoned from its solids. */

const turned = ([x, y, z], turn) => {
  // A lone number turns about z alone: 90 becomes [0, 0, 90] and takes [1, 0, 0] to [0, 1, 0]. The
  // turns run x, y, z, each on the result of the one before, so their order matters.
  const [a, b, c] = (Array.isArray(turn) ? turn : [0, 0, turn]).map(value => (value * Math.PI) / 180);
  [y, z] = [y * Math.cos(a) - z * Math.sin(a), y * Math.sin(a) + z * Math.cos(a)];
  [x, z] = [x * Math.cos(b) + z * Math.sin(b), z * Math.cos(b) - x * Math.sin(b)];
  return [x * Math.cos(c) - y * Math.sin(c), x * Math.sin(c) + y * Math.cos(c), z];
};

const around = ([x, y, z], r) => [-1, 1].flatMap(i => [-1, 1].flatMap(j => [-1, 1].map(k => [x + i * r, y + j * r, z + k * r])));
const corners = (w, d, low, high) => [-w, w].flatMap(x => [-d, d].flatMap(y => [low, high].map(z => [x, y, z])));

/** Points that hold a solid, in its own frame. */
const HULLS = {
  box: ({ size: [w, d, h] }) => corners(w / 2, d / 2, 0, h),
  // Here `size` holds half measures, unlike the box, whose width and depth are halved and which
  // stands on z = 0.
  ball: ({ size: [w, d, h] }) => corners(w, d, -h, h),
  lathe: ({ profile }) => profile.flatMap(([r, z]) => corners(r, r, z, z)),
  tube: ({ points, radius }) => points.flatMap((point, i) => around(point, Array.isArray(radius) ? radius[i] : radius)),
  // Only the first outline counts; further ones add nothing to the bounds.
  plate: ({ outlines, depth }) => outlines[0].flatMap(([x, z]) => [[x, -depth / 2, z], [x, depth / 2, z]]),
  sheet: ({ size: [w, h] }) => corners(w / 2, 0, -h / 2, h / 2),
  grid: ({ rows }) => rows.flat(),
  blob: ({ chains }) => chains.flatMap(chain => chain.flatMap(([x, y, z, r]) => around([x, y, z], r))),
  mesh: ({ points }) => points,
};

/**
 * A group's children are already in its frame when its own scale, turn and shift follow, in that
 * order. Lamps take no room.
 */
function points(part) {
  const inner = part.parts ? part.parts.flat(9).flatMap(points) : part.kind === 'lamp' ? [] : HULLS[part.kind](part.shape);
  const size = [part.scale ?? 1].flat();
  const at = part.at ?? [0, 0, 0];
  return inner.map(point => turned(point.map((value, i) => value * (size[i] ?? size[0])), part.turn ?? 0).map((value, i) => value + at[i]));
}

/** From the lowest to the highest x, y and z. */
export function bounds(thing) {
  const all = [thing].flat(9).flatMap(points);
  // With no points at all, each pair is [Infinity, -Infinity].
  return [0, 1, 2].map(i => [Math.min(...all.map(point => point[i])), Math.max(...all.map(point => point[i]))]);
}
