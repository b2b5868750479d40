/** A combination dial: one number after the other is turned under the index mark. */
import { drawnAngle, isHot, MARK, TURN } from './rings';
import { arc, glow, isOpen, LockOnScene, ray } from './picture';

const GOLD = '232 190 100';
const BRONZE = '150 115 50';
/**
 * Counted in graduations, of which the dial has 100.
 */
const NEAR_TARGET = 3;

/**
 * One dial serves all rings: D is the angle of its zero, and the dial and the knob's grip turn by
 * it. The layers go on from back to front, with the glow of the win behind the safe.
 */
export function paintSafe(scene: LockOnScene): void {
  const { brush, cx, cy, R, state, p, t, particles, width, height } = scene;
  const c = 1.08 * R;
  const shown = shownRing(scene);
  const ring = state.rings[shown];
  // Turns the dial so that the ring's number stands at the ring's angle. With target 25 at the
  // mark, D is -180 degrees: zero lies on the left and 25 on top. When the shown ring changes, D
  // keeps its place, because tapRing sets the next angle from the difference of the two numbers.
  const D = drawnAngle(ring) - (ring.target / 100) * TURN;

  // It ends before the picture does, which at its sides reaches to the edges of the page.
  const reach = Math.min(c * (1.25 + 0.5 * p), cy, height - cy);
  // The light starts at 1.1 c, so it needs a reach beyond that.
  if (p > 0 && reach > 1.1 * c) glow(brush, cx, cy, reach, '255 210 140', 0.5 * p, 1.1 * c);
  disc(scene, 1.17 * c, 'rgb(0 0 0 / 55%)', 3);
  paintBezel(scene, c);
  paintDial(scene, c, D);
  paintKnob(scene, c, D);

  if (state.pulse > 0) {
    brush.strokeStyle = `rgb(${GOLD} / ${0.8 * state.pulse})`;
    brush.lineWidth = 2;
    // Widens from 1.15 c to 1.23 c as the pulse runs out.
    arc(brush, cx, cy, c * (1.15 + 0.08 * (1 - state.pulse)));
    brush.stroke();
  }
  for (const { x, y, life, size, rot } of particles) {
    brush.save();
    brush.translate(x, y);
    brush.rotate(rot);
    brush.fillStyle = `rgb(255 ${200 + 50 * life} 140 / ${life})`;
    brush.fillRect(-size / 2, -size / 2, size, size);
    brush.restore();
  }
  // A red flush over everything. The page's diagonal as radius carries it past the corners.
  if (state.phase === 'failing')
    glow(brush, cx, cy, Math.hypot(width, height), '226 57 47', 0.1 + 0.08 * Math.sin(10 * t));
}

/** The number that was just locked stays until it has settled, and the last one for good. */
function shownRing({ state: { rings, active } }: LockOnScene): number {
  // At active = 0 this is undefined, and the first ring is shown.
  const before = rings[active - 1];
  // With active = 2 and ring 1 still gliding, 1 is returned; once its lockT is 1, it is 2. The
  // maximum keeps the index from going below 0.
  if (active >= rings.length || (before && before.lockT < 1)) return Math.max(0, active - 1);
  return active;
}

function disc({ brush, cx, cy }: LockOnScene, radius: number, style: string | CanvasGradient, down = 0): void {
  brush.fillStyle = style;
  arc(brush, cx, cy + down, radius);
  brush.fill();
}

/**
 * The gradient runs from the upper left to the lower right of the square around the circle, so all
 * parts shaded with it seem lit from one side.
 */
function diagonal({ brush, cx, cy }: LockOnScene, radius: number, stops: readonly [number, string][]): CanvasGradient {
  const shade = brush.createLinearGradient(cx - radius, cy - radius, cx + radius, cy + radius);
  for (const [at, colour] of stops) shade.addColorStop(at, colour);
  return shade;
}

function paintBezel(scene: LockOnScene, c: number): void {
  const { brush, cx, cy, state } = scene;
  brush.strokeStyle = diagonal(scene, c, [
    [0.1, '#a9aeb1'],
    [0.35, '#565c60'],
    [0.6, '#2b3033'],
    [0.9, '#14171a'],
  ]);
  // A stroke this wide around 1.085 c covers 1.02 c to 1.15 c, where the two dark outlines below
  // are drawn.
  brush.lineWidth = 0.13 * c;
  arc(brush, cx, cy, 1.085 * c);
  brush.stroke();
  brush.lineWidth = 1;
  for (const [radius, colour] of [
    [1.15 * c, 'rgb(0 0 0 / 70%)'],
    [1.02 * c, 'rgb(0 0 0 / 80%)'],
    [1.14 * c, 'rgb(255 255 255 / 22%)'],
  ] as const) {
    brush.strokeStyle = colour;
    arc(brush, cx, cy, radius);
    brush.stroke();
  }

  // The hit zone belongs to the active ring, not to the shown one, so the next zone already
  // appears while the last number settles.
  const ring = state.rings[state.active];
  if (ring && isOpen(state)) {
    const hot = isHot(state);
    brush.save();
    brush.strokeStyle = `rgb(${hot ? GOLD : BRONZE})`;
    brush.lineWidth = 0.05 * c;
    if (hot) {
      brush.shadowColor = `rgb(${GOLD})`;
      brush.shadowBlur = 16;
    }
    arc(brush, cx, cy, 1.085 * c, MARK - ring.zone / 2, MARK + ring.zone / 2);
    brush.stroke();
    brush.restore();
  }
  // The dark triangle goes first and sticks out around the golden one as its rim. Both point down
  // at the dial.
  for (const [apex, base, half, colour] of [
    [1.005, 1.13, 0.045, '#0c0d0e'],
    [1.025, 1.115, 0.03, `rgb(${GOLD})`],
  ] as const) {
    brush.fillStyle = colour;
    brush.beginPath();
    brush.moveTo(cx, cy - apex * c);
    brush.lineTo(cx - half * c, cy - base * c);
    brush.lineTo(cx + half * c, cy - base * c);
    brush.fill();
  }
}

function paintDial(scene: LockOnScene, c: number, D: number): void {
  const { brush, cx, cy, state } = scene;
  disc(
    scene,
    c,
    diagonal(scene, c, [
      [0, '#7b8185'],
      [1, '#1d2124'],
    ]),
  );
  brush.lineWidth = 1;
  for (const [first, colour] of [
    [0, 'rgb(255 255 255 / 22%)'],
    [1, 'rgb(0 0 0 / 55%)'],
  ] as const) {
    brush.strokeStyle = colour;
    brush.beginPath();
    // Light lines take the even places and dark ones the odd, 2.25 degrees apart, which looks like
    // a milled edge that turns with the dial.
    for (let line = first; line < 160; line += 2) ray(brush, cx, cy, D + (line / 160) * TURN, 0.9 * c, c);
    brush.stroke();
  }
  const face = brush.createRadialGradient(cx - 0.3 * c, cy - 0.35 * c, 0, cx, cy, 0.95 * c);
  face.addColorStop(0, '#2c3236');
  face.addColorStop(0.5, '#171b1e');
  face.addColorStop(1, '#0b0d0f');
  disc(scene, 0.9 * c, face);

  const target = isOpen(state) ? state.rings[state.active]?.target : undefined;
  // Measures the short way round: 98 and 1 differ by 97 but lie 3 apart. Call it only when there
  // is a target.
  const apart = (graduation: number) => {
    const distance = Math.abs(graduation - target!);
    return Math.min(distance, 100 - distance);
  };
  const angleOf = (graduation: number) => D + (graduation / 100) * TURN;
  // Every graduation fits exactly one kind: tens are longest, fives shorter, the rest shortest and
  // dimmer.
  for (const [isOfKind, inner, colour, width] of [
    [(graduation: number) => graduation % 10 === 0, 0.76, 'rgb(238 232 214 / 90%)', 2],
    [(graduation: number) => graduation % 10 === 5, 0.8, 'rgb(238 232 214 / 90%)', 1],
    [(graduation: number) => graduation % 5 !== 0, 0.835, 'rgb(214 208 190 / 55%)', 1],
  ] as const) {
    brush.strokeStyle = colour;
    brush.lineWidth = width;
    brush.beginPath();
    for (let graduation = 0; graduation < 100; graduation++) {
      if (isOfKind(graduation)) ray(brush, cx, cy, angleOf(graduation), inner * c, 0.88 * c);
    }
    brush.stroke();
  }
  for (let graduation = 0; graduation < 100; graduation += 10) {
    // Leaves room for the golden number: a target of 42 hides 40, while 44 leaves it.
    if (target !== undefined && apart(graduation) <= NEAR_TARGET) continue;
    paintNumber(scene, c, angleOf(graduation), graduation, 'rgb(236 230 212 / 92%)');
  }
  if (target !== undefined) {
    const angle = D + (target / 100) * TURN;
    brush.save();
    brush.strokeStyle = `rgb(${GOLD})`;
    brush.shadowColor = `rgb(${GOLD})`;
    brush.shadowBlur = 10;
    brush.lineWidth = 3;
    brush.beginPath();
    ray(brush, cx, cy, angle, 0.74 * c, 0.88 * c);
    brush.stroke();
    brush.restore();
    glow(brush, cx + 0.665 * c * Math.cos(angle), cy + 0.665 * c * Math.sin(angle), 0.13 * c, GOLD, 0.3);
    paintNumber(scene, c, angle, target, '#ffd98a');
  }

  brush.strokeStyle = 'rgb(255 255 255 / 14%)';
  brush.lineWidth = 1;
  arc(brush, cx, cy, 0.58 * c);
  brush.stroke();
  disc(
    scene,
    0.9 * c,
    diagonal(scene, 0.9 * c, [
      [0, 'rgb(255 255 255 / 10%)'],
      [0.46, 'rgb(255 255 255 / 3%)'],
      [0.461, 'rgb(255 255 255 / 0%)'],
    ]),
  );
}

function paintNumber({ brush, cx, cy }: LockOnScene, c: number, angle: number, value: number, colour: string): void {
  brush.save();
  brush.translate(cx + 0.665 * c * Math.cos(angle), cy + 0.665 * c * Math.sin(angle));
  // The extra quarter turn points each number's top outwards, so it reads upright under the mark,
  // where the rotation comes to 0.
  brush.rotate(angle + Math.PI / 2);
  brush.font = `600 ${Math.max(10, 0.085 * c)}px Spectral, Georgia, serif`;
  brush.textAlign = 'center';
  brush.textBaseline = 'middle';
  brush.fillStyle = colour;
  brush.fillText(String(value), 0, 0);
  brush.restore();
}

function paintKnob(scene: LockOnScene, c: number, D: number): void {
  const { brush, cx, cy, p } = scene;
  const P = 0.46 * c;
  brush.fillStyle = 'rgb(0 0 0 / 50%)';
  arc(brush, cx + 2, cy + 5, 1.02 * P);
  brush.fill();

  let metal: string | CanvasGradient = 'rgb(168 175 179)';
  // Where conic gradients are missing, the knob keeps its plain grey.
  if (brush.createConicGradient) {
    // The gleam turns at 0.3 of the dial's rate, so it does not seem painted onto the knob.
    const brushed = brush.createConicGradient(0.3 * D - 0.8, cx, cy);
    // The first and last grey are equal, which hides the seam where the gradient closes.
    const greys = ['#d4d9db', '#7d8487', '#c2c8ca', '#6a7073', '#dfe3e4', '#858c8f', '#d4d9db'];
    greys.forEach((grey, n) => brushed.addColorStop(n / (greys.length - 1), grey));
    metal = brushed;
  }
  disc(scene, P, metal);
  brush.strokeStyle = 'rgb(0 0 0 / 12%)';
  brush.lineWidth = 1;
  for (let ring = 1; ring <= 5; ring++) {
    arc(brush, cx, cy, (P * ring) / 5.5);
    brush.stroke();
  }

  brush.save();
  brush.translate(cx, cy);
  // Follows the dial, and the win adds a quarter turn as if the safe were being opened. The
  // gradient below is set in turned coordinates and goes with it.
  brush.rotate(D + (p * Math.PI) / 2);
  const grip = brush.createLinearGradient(0, -0.2 * P, 0, 0.2 * P);
  grip.addColorStop(0, '#eef1f2');
  grip.addColorStop(0.45, '#9da4a7');
  grip.addColorStop(1, '#4c5255');
  brush.fillStyle = grip;
  brush.shadowColor = 'rgb(0 0 0 / 55%)';
  brush.shadowBlur = 6;
  brush.shadowOffsetY = 2;
  brush.beginPath();
  brush.roundRect(-1.02 * P, -0.2 * P, 2.04 * P, 0.4 * P, 0.2 * P);
  brush.fill();
  brush.restore();
  // Comes after the restore, so it has neither the grip's shadow nor its rotation.
  disc(scene, 0.17 * P, '#33393c');
}
