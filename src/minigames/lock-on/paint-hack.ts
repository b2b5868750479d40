/** A terminal breach: rings of dashes with one open port each, under a chevron. */
import { drawnAngle, isHot, MARK, TURN } from './rings';
import { arc, glow, isOpen, LockOnScene, ray } from './picture';

const GREEN = '45 255 126';
const LIGHT = '225 255 238';
const CRIMSON = '255 61 90';
const PINK = '255 120 140';
const CYAN = '80 255 230';

/**
 * Paints from back to front, so each call covers the ones before it: grid, bezel, rings, window,
 * hub, padlock, then the win wave and the sparks. Only the strokes that need a special state
 * change it, and they put it back before the next painter runs.
 */
export function paintHack(scene: LockOnScene): void {
  const { brush } = scene;
  brush.lineCap = 'butt';
  paintGrid(scene);
  paintBezel(scene);
  scene.state.rings.forEach((_, n) => paintRing(scene, n));
  if (isOpen(scene.state)) paintWindow(scene);
  paintHub(scene);
  paintPadlock(scene);
  const { cx, cy, hub, R, p, particles } = scene;
  // The wave runs only inside the win, not at its ends. At p = 0.5 it is halfway from the hub to
  // 1.2 R and its alpha has fallen to 0.4.
  if (p > 0 && p < 1) {
    brush.strokeStyle = `rgb(${GREEN} / ${0.8 * (1 - p)})`;
    brush.lineWidth = 2;
    arc(brush, cx, cy, hub + (1.2 * R - hub) * p);
    brush.stroke();
  }
  // Crossing sparks add up to a brighter green. The mode is put back below, or the tinted strips
  // of the glitch would be added as light too.
  brush.globalCompositeOperation = 'lighter';
  brush.lineWidth = 1.5;
  for (const { x, y, vx, vy, life } of particles) {
    brush.strokeStyle = `rgb(${GREEN} / ${life})`;
    brush.beginPath();
    brush.moveTo(x, y);
    // The streak points back along the path, 0.05 of the velocity long: a spark moving at 200
    // trails 10 units.
    brush.lineTo(x - 0.05 * vx, y - 0.05 * vy);
    brush.stroke();
  }
  brush.globalCompositeOperation = 'source-over';
  // The glitch comes last because it copies what is already on the canvas.
  if (scene.state.shake > 0) paintGlitch(scene);
}

function paintGrid({ brush, width, height, cx, cy, s, R, t }: LockOnScene): void {
  // Used as a stroke style, this one gradient fades every grid line with its distance from the
  // centre, to nothing at 0.75 s.
  const light = brush.createRadialGradient(cx, cy, 0, cx, cy, 0.75 * s);
  light.addColorStop(0, `rgb(${GREEN} / 0.07)`);
  light.addColorStop(1, `rgb(${GREEN} / 0)`);
  brush.strokeStyle = light;
  brush.lineWidth = 1;
  brush.beginPath();
  // Starting at the remainder makes one line pass through the centre: with cx = 400 the first is
  // at 8, and 14 steps of 28 later one falls on 400.
  for (let x = cx % 28; x < width; x += 28) {
    brush.moveTo(x, 0);
    brush.lineTo(x, height);
  }
  for (let y = cy % 28; y < height; y += 28) {
    brush.moveTo(0, y);
    brush.lineTo(width, y);
  }
  brush.stroke();

  // Browsers without conic gradients simply get no radar sweep. As this leaves the function,
  // anything that must always be painted belongs above it.
  if (!brush.createConicGradient) return;
  // The start angle grows by 1.1 radians a second, so the beam goes round in about 5.7 seconds. It
  // is brightest at that angle and fades out over the next 12 percent of a turn.
  const sweep = brush.createConicGradient(1.1 * t, cx, cy);
  sweep.addColorStop(0, `rgb(${GREEN} / 0.13)`);
  sweep.addColorStop(0.12, `rgb(${GREEN} / 0)`);
  sweep.addColorStop(1, `rgb(${GREEN} / 0)`);
  brush.fillStyle = sweep;
  arc(brush, cx, cy, 1.16 * R);
  brush.fill();
}

function paintBezel({ brush, cx, cy, R }: LockOnScene): void {
  const C = 1.16 * R;
  brush.lineWidth = 1;
  for (const [radius, alpha] of [
    [C, 0.28],
    [C + 5, 0.08],
  ]) {
    brush.strokeStyle = `rgb(${GREEN} / ${alpha})`;
    arc(brush, cx, cy, radius);
    brush.stroke();
  }
  // Those that look alike are one path, as each costs a call.
  const kinds = [
    { isOfKind: (tick: number) => tick % 15 === 0, length: 9, alpha: 0.55, width: 1.4 },
    { isOfKind: (tick: number) => tick % 15 !== 0 && tick % 5 === 0, length: 5, alpha: 0.3, width: 1 },
    { isOfKind: (tick: number) => tick % 5 !== 0, length: 2.5, alpha: 0.14, width: 1 },
  ];
  // The three tests exclude each other, so no tick is drawn twice. Ticks are 2 degrees apart: tick
  // 30 is long, tick 35 medium and tick 37 short.
  for (const { isOfKind, length, alpha, width } of kinds) {
    brush.strokeStyle = `rgb(${GREEN} / ${alpha})`;
    brush.lineWidth = width;
    brush.beginPath();
    for (let tick = 0; tick < 180; tick++) {
      if (isOfKind(tick)) ray(brush, cx, cy, (tick / 180) * TURN, C - length, C);
    }
    brush.stroke();
  }
  brush.strokeStyle = `rgb(${GREEN} / 0.45)`;
  brush.lineWidth = 1.5;
  for (const x of [-1, 1]) {
    for (const y of [-1, 1]) {
      // The signs x and y choose the corner, and subtracting the arm along them turns both arms of
      // the bracket inwards.
      const [px, py, arm] = [cx + 1.28 * R * x, cy + 1.28 * R * y, 0.14 * R];
      brush.beginPath();
      brush.moveTo(px - arm * x, py);
      brush.lineTo(px, py);
      brush.lineTo(px, py - arm * y);
      brush.stroke();
    }
  }
}

/**
 * Both the ring and its hit window take their radius from here, so they stay on one line. With R =
 * 120 and a band of 30, the first two rings lie at 106.5 and 76.5.
 */
const radiusOf = ({ R, band }: LockOnScene, n: number) => R - n * band - 0.45 * band;

function paintRing(scene: LockOnScene, n: number): void {
  const { brush, cx, cy, state, t, p } = scene;
  const ring = state.rings[n];
  const G = radiusOf(scene, n);
  const isActive = n === state.active && isOpen(state);
  const colour = ring.missT > 0 ? CRIMSON : GREEN;
  // The port is drawn narrower than the zone that counts as a hit. For the narrowest zone of 8
  // degrees, 0.6 would leave 4.8, so the floor of 0.14 radians keeps it at about 8.
  const port = Math.max(0.6 * ring.zone, 0.14);
  const middle = drawnAngle(ring);

  brush.strokeStyle = `rgb(${colour} / 0.07)`;
  brush.lineWidth = 1;
  arc(brush, cx, cy, G);
  brush.stroke();

  if (ring.locked) {
    // Flares to 0.8 when locked, sinks to 0.3 as lockT reaches 1, and rises to 0.8 again with the
    // win. The cap matters when both overlap.
    brush.strokeStyle = `rgb(${GREEN} / ${Math.min(1, 0.3 + 0.5 * (1 - ring.lockT) + 0.5 * p)})`;
    brush.lineWidth = 1.2;
    arc(brush, cx, cy, G, middle + port / 2, middle - port / 2 + TURN);
    brush.stroke();
    paintPortEdges(scene, G, middle, port, 5, `rgb(${LIGHT} / 0.9)`, 1.2);
    return;
  }

  // The pattern of segments goes round twice: 18 segments give 36 dashes, which share what the
  // port leaves of the circle.
  const count = 2 * ring.segs.length;
  const step = (TURN - port) / count;
  if (isActive) brush.globalCompositeOperation = 'lighter';
  for (let dash = 0; dash < count; dash++) {
    const { w, b } = ring.segs[dash % ring.segs.length];
    // A dash starts 0.12 into its place and fills at most 0.76 of it, so a gap remains even at w =
    // 1. With w = 0.5 it covers 0.38.
    const from = middle + port / 2 + (dash + 0.12) * step;
    const to = from + 0.76 * step * w;
    const isBright = isActive && b > 0.85;
    brush.lineWidth = isActive ? (isBright ? 5 : 3) : 2;
    brush.strokeStyle = `rgb(${colour} / ${isActive ? 0.25 + 0.55 * b : 0.14 + 0.16 * b})`;
    arc(brush, cx, cy, G, from, to);
    brush.stroke();
    if (!isBright) continue;
    brush.lineWidth = 1;
    brush.strokeStyle = `rgb(${colour} / 0.35)`;
    arc(brush, cx, cy, G + 6, from, to);
    brush.stroke();
  }
  // Ends the additive mode of the active ring, so that the port edges and the rings after it are
  // painted normally.
  brush.globalCompositeOperation = 'source-over';

  if (!isActive) return paintPortEdges(scene, G, middle, port, 7, `rgb(${GREEN} / 0.35)`, 1);
  paintPortEdges(scene, G, middle, port, 7, `rgb(${ring.missT > 0 ? PINK : LIGHT})`, 2);
  const [x, y] = [cx + G * Math.cos(middle), cy + G * Math.sin(middle)];
  glow(brush, x, y, 16, colour, 0.6);
  brush.fillStyle = `rgb(${LIGHT})`;
  // The radius swings between 1 and 4, a little over once a second.
  arc(brush, x, y, 2.5 + 1.5 * Math.sin(9 * t));
  brush.fill();
}

function paintPortEdges(
  { brush, cx, cy }: LockOnScene,
  radius: number,
  middle: number,
  port: number,
  reach: number,
  style: string,
  width: number,
): void {
  brush.strokeStyle = style;
  brush.lineWidth = width;
  brush.beginPath();
  for (const side of [-1, 1]) ray(brush, cx, cy, middle + (side * port) / 2, radius - reach, radius + reach);
  brush.stroke();
}

/**
 * The window stands still at the mark while the ring turns beneath it. It spans the whole zone and
 * brightens by the same limit that tapRing uses, so bright means that a tap would hit.
 */
function paintWindow(scene: LockOnScene): void {
  const { brush, cx, cy, R, state } = scene;
  const ring = state.rings[state.active];
  if (!ring) return;
  const J = radiusOf(scene, state.active);
  const C = 1.16 * R;
  const hot = isHot(state);
  const [from, to] = [MARK - ring.zone / 2, MARK + ring.zone / 2];
  brush.strokeStyle = `rgb(${GREEN} / ${hot ? 0.3 : 0.08})`;
  brush.lineWidth = 12;
  arc(brush, cx, cy, J, from, to);
  brush.stroke();
  brush.strokeStyle = `rgb(${GREEN} / ${hot ? 0.9 : 0.4})`;
  brush.lineWidth = 1.2;
  // The band is 12 wide, so it ends 6 from its middle line; rails at 9 leave a narrow gap on both
  // sides.
  for (const side of [-9, 9]) {
    arc(brush, cx, cy, J + side, from, to);
    brush.stroke();
  }
  brush.strokeStyle = `rgb(${GREEN} / ${hot ? 0.6 : 0.25})`;
  brush.lineWidth = 1;
  brush.setLineDash([3, 4]);
  brush.beginPath();
  for (const edge of [from, to]) ray(brush, cx, cy, edge, J + 10, C - 12);
  brush.stroke();
  // A dash pattern stays on the context until it is replaced, and would break up the chevron
  // below.
  brush.setLineDash([]);

  const tip = cy - C - 10;
  brush.strokeStyle = `rgb(${hot ? LIGHT : GREEN})`;
  brush.lineWidth = 2;
  brush.beginPath();
  brush.moveTo(cx - 9, tip - 9);
  brush.lineTo(cx, tip);
  brush.lineTo(cx + 9, tip - 9);
  brush.stroke();
}

function paintHub({ brush, cx, cy, hub, t }: LockOnScene): void {
  brush.lineWidth = 1;
  for (const [radius, dashes, alpha, turn] of [
    [1.05 * hub, [2, 6], 0.45, 0.5 * t],
    [0.85 * hub, [14, 10], 0.25, -0.8 * t],
  ] as const) {
    brush.strokeStyle = `rgb(${GREEN} / ${alpha})`;
    brush.setLineDash([...dashes]);
    // Each circle is complete; only its starting angle moves, which makes the dashes crawl, the
    // two circles in opposite directions.
    arc(brush, cx, cy, radius, turn, turn + TURN);
    brush.stroke();
  }
  brush.setLineDash([]);
}

function paintPadlock({ brush, cx, cy, hub, t, p }: LockOnScene): void {
  const b = 0.34 * hub;
  const colour = p > 0 ? LIGHT : GREEN;
  brush.save();
  brush.translate(cx, cy + 0.3 * b);
  brush.shadowColor = `rgb(${GREEN})`;
  brush.shadowBlur = 10 + 20 * p;
  brush.strokeStyle = brush.fillStyle = `rgb(${colour})`;
  brush.lineWidth = Math.max(1.5, 0.22 * b);
  // The inner save confines the lift and the turn to the shackle, so the body drawn after it stays
  // in place.
  brush.save();
  // It swings open about its right foot.
  brush.translate(0.62 * b, -0.7 * b - 0.3 * b * p);
  brush.rotate(0.9 * p);
  brush.beginPath();
  brush.moveTo(0, 0);
  brush.lineTo(0, -0.35 * b);
  // Runs anticlockwise, over the top, from above the right foot to above the left one, 1.24 b
  // away.
  brush.arc(-0.62 * b, -0.35 * b, 0.62 * b, 0, Math.PI, true);
  brush.lineTo(-1.24 * b, 0);
  brush.stroke();
  brush.restore();
  brush.fillRect(-b, -0.7 * b, 2 * b, 1.4 * b);
  brush.shadowBlur = 0;
  brush.fillStyle = `rgb(4 20 11 / ${0.6 + 0.3 * Math.sin(5 * t)})`;
  brush.fillRect(-1.5, -0.32 * b, 3, 0.64 * b);
  brush.restore();
}

/**
 * Shifts random strips of the finished picture sideways, by up to 13 units at full shake, and
 * tints them. A later strip may copy an earlier one.
 */
function paintGlitch({ brush, width, height, state }: LockOnScene): void {
  const { canvas } = brush;
  // The source of drawImage is measured in canvas pixels, its target in scene units. A canvas of
  // 1600 over a width of 800 gives 2, and only the source values are multiplied by it.
  const ratio = canvas.width / width;
  for (let slice = 0; slice < 6; slice++) {
    const y = Math.random() * height;
    const tall = 2 + 14 * Math.random();
    const aside = 26 * (Math.random() - 0.5) * state.shake;
    brush.drawImage(canvas, 0, y * ratio, canvas.width, tall * ratio, aside, y, width, tall);
    brush.fillStyle = `rgb(${slice % 2 ? CYAN : CRIMSON} / ${0.16 * state.shake})`;
    brush.fillRect(0, y, width, tall);
  }
}
