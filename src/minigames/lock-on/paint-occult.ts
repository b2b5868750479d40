/** A séance: wavy rings, each ridden by a spirit, watched by an eye. */
import { drawnAngle, isHot, MARK, offsetOf, TURN } from './rings';
import { arc, glow, isOpen, LockOnScene } from './picture';

const PALE = '205 238 255';
const LAVENDER = '150 130 200';
const CRIMSON = '255 90 110';
/**
 * The outermost ring has 6 waves, so each gets 40 points; inner rings have more waves and so fewer
 * points for each.
 */
const STEPS = 240;

/**
 * Place is a fraction of the page and r a fraction of the scene's s, so fog survives a resize.
 * Here s sets the pace of the drift and p its phase.
 */
interface Fog {
  x: number;
  y: number;
  r: number;
  s: number;
  p: number;
}

/**
 * Unlike fog, s is here a radius in scene units. The speed v counts page heights a second.
 */
interface Mote {
  x: number;
  y: number;
  v: number;
  p: number;
  s: number;
}

const u = Math.random;

/** Keeps its fog and its motes while the game is open. */
export function occultPainter(): (scene: LockOnScene) => void {
  const fog: Fog[] = Array.from({ length: 7 }, () => ({
    x: 0.3 + 0.4 * u(),
    y: 0.3 + 0.4 * u(),
    r: 0.16 + 0.12 * u(),
    s: 0.02 + 0.03 * u(),
    p: TURN * u(),
  }));
  const motes: Mote[] = Array.from({ length: 40 }, () => ({
    x: u(),
    y: u(),
    v: 0.005 + 0.015 * u(),
    p: TURN * u(),
    s: 0.5 + 1.2 * u(),
  }));
  // The closure only reads fog and motes: each frame works out their places from t. Keep one
  // painter for a whole game, since a new one scatters them afresh.
  return scene => {
    paintAir(scene, fog, motes);
    paintCircle(scene);
    scene.state.rings.forEach((_, n) => paintRing(scene, n));
    if (isOpen(scene.state)) paintWindow(scene);
    paintEye(scene);
    paintHub(scene);
    for (const { x, y, life, size } of scene.particles) {
      scene.brush.fillStyle = `rgb(${PALE} / ${0.8 * life})`;
      arc(scene.brush, x, y, size * life + 0.3);
      scene.brush.fill();
    }
  };
}

function paintAir({ brush, width, height, s, t }: LockOnScene, fog: readonly Fog[], motes: readonly Mote[]): void {
  for (const blob of fog) {
    // Swings by 8 percent of the width, once in about 21 to 52 seconds. The height uses another
    // rate, so the blob does not just slide along a line.
    const x = (blob.x + 0.08 * Math.sin(6 * blob.s * t + blob.p)) * width;
    const y = (blob.y + 0.06 * Math.cos(5 * blob.s * t + blob.p)) * height;
    glow(brush, x, y, blob.r * s, LAVENDER, 0.07);
  }
  for (const mote of motes) {
    // Motes rise and come back at the bottom. A remainder keeps its sign in JavaScript, hence the
    // added 1: y = 0.2, v = 0.01 and t = 50 give -0.3, which becomes 0.7.
    const y = (((mote.y - mote.v * t) % 1) + 1) % 1;
    brush.fillStyle = `rgb(${PALE} / ${0.15 + 0.15 * Math.sin(2 * t + mote.p)})`;
    arc(brush, (mote.x + 0.01 * Math.sin(0.4 * t + mote.p)) * width, y * height, mote.s);
    brush.fill();
  }
}

function paintCircle({ brush, cx, cy, R, state: { pulse } }: LockOnScene): void {
  brush.lineWidth = 1;
  brush.strokeStyle = `rgb(${PALE} / ${0.1 + 0.4 * pulse})`;
  for (const radius of [1.08, 1.13]) {
    arc(brush, cx, cy, radius * R);
    brush.stroke();
  }
  const point = (n: number, radius: number) => {
    const angle = MARK + (n / 7) * TURN;
    return [cx + radius * Math.cos(angle), cy + radius * Math.sin(angle)] as const;
  };
  brush.strokeStyle = `rgb(${PALE} / ${0.06 + 0.2 * pulse})`;
  brush.beginPath();
  // Steps of three sevenths draw a star in one stroke, visiting 0, 3, 6, 2, 5, 1, 4. On an empty
  // path the first lineTo acts as a moveTo.
  for (let n = 0; n < 7; n++) brush.lineTo(...point(3 * n, 1.08 * R));
  brush.closePath();
  brush.stroke();
  brush.fillStyle = `rgb(${PALE} / ${0.3 + 0.6 * pulse})`;
  for (let n = 0; n < 7; n++) {
    arc(brush, ...point(n, 1.105 * R), 2.2);
    brush.fill();
  }
  if (pulse > 0) {
    brush.strokeStyle = `rgb(${PALE} / ${0.5 * pulse})`;
    brush.lineWidth = 2;
    // The pulse falls from 1 to 0 after a hit, so this circle grows from 0.75 R to 1.15 R while it
    // fades.
    arc(brush, cx, cy, R * (1.15 - 0.4 * pulse));
    brush.stroke();
  }
}

const radiusOf = ({ R, band }: LockOnScene, n: number) => R - n * band - 0.4 * band;

function paintRing(scene: LockOnScene, n: number): void {
  const { brush, cx, cy, band, state, t, p } = scene;
  const ring = state.rings[n];
  const isActive = n === state.active && isOpen(state);
  const r = radiusOf(scene, n);
  // 0 at the mark, 1 on the opposite side, in either direction.
  const far = Math.abs(offsetOf({ angle: drawnAngle(ring) })) / Math.PI;
  // The active ring smooths out as its spirit nears the mark, from 0.23 of a band down to 0.03,
  // which helps to time the tap. A locked ring goes flat as it settles.
  const calm = ring.locked ? 0.2 * (1 - ring.lockT) : isActive ? 0.03 + 0.2 * far ** 0.7 : 0.08;
  const swing = band * calm * (1 + 1.2 * ring.missT);
  const pace = t * (2.2 + 0.4 * n) * (isActive ? 1.6 : 0.6);

  brush.save();
  const [alpha, width, blur] = ring.locked
    ? [0.75 + 0.25 * p, 1.6, 10 + 14 * p]
    : isActive
      ? [0.9, 2, 12]
      : [0.38, 1.2, 0];
  brush.strokeStyle = ring.missT > 0 ? `rgb(${CRIMSON} / ${0.4 + 0.5 * ring.missT})` : `rgb(${PALE} / ${alpha})`;
  brush.lineWidth = width;
  brush.shadowColor = `rgb(${PALE})`;
  brush.shadowBlur = blur;
  brush.beginPath();
  // The last step repeats the first. Both sines go through whole numbers of waves in a turn, so
  // the ends meet without a notch.
  for (let step = 0; step <= STEPS; step++) {
    const f = (step / STEPS) * TURN;
    // The second factor moves between 0.2 and 1, making the waves taller in some places than in
    // others.
    const wave = Math.sin(f * (6 + 2 * n) + pace + ring.seed) * (0.6 + 0.4 * Math.sin(3 * f - t + ring.seed));
    const radius = r + swing * wave;
    brush.lineTo(cx + radius * Math.cos(f), cy + radius * Math.sin(f));
  }
  brush.closePath();
  brush.stroke();
  brush.restore();
  // The spirit glides with its ring onto the mark and vanishes once lockT reaches 1.
  if (!ring.locked || ring.lockT < 1) paintSpirit(scene, n, r, isActive);
}

function paintSpirit({ brush, cx, cy, band, state }: LockOnScene, n: number, r: number, isActive: boolean): void {
  const ring = state.rings[n];
  const angle = drawnAngle(ring);
  const q = (isActive ? 0.32 : 0.16) * band;
  const at = (where: number) => [cx + r * Math.cos(where), cy + r * Math.sin(where)] as const;
  if (isActive) {
    for (let k = 1; k <= 10; k++) {
      brush.fillStyle = `rgb(${PALE} / ${0.18 * (1 - k / 11)})`;
      // The tail lies against the direction of turning and swaps sides when the ring reverses. Its
      // ten dots shrink and fade over 0.45 radians.
      arc(brush, ...at(angle - ring.dir * 0.045 * k), 0.6 * q * (1 - k / 12));
      brush.fill();
    }
  }
  glow(brush, ...at(angle), 1.8 * q, PALE, isActive ? 0.85 : 0.5);
  if (isActive) glow(brush, ...at(angle), 0.7 * q, '255 255 255', 1);
}

function paintWindow(scene: LockOnScene): void {
  const { brush, cx, cy, band, state } = scene;
  const ring = state.rings[state.active];
  if (!ring) return;
  const hot = isHot(state);
  // Cap and shadow would otherwise carry over to the eye and the hub.
  brush.save();
  brush.lineCap = 'round';
  brush.lineWidth = 0.55 * band;
  brush.strokeStyle = `rgb(${PALE} / ${hot ? 0.5 : 0.16})`;
  if (hot) {
    brush.shadowColor = `rgb(${PALE})`;
    brush.shadowBlur = 26;
  }
  arc(brush, cx, cy, radiusOf(scene, state.active), MARK - ring.zone / 2, MARK + ring.zone / 2);
  brush.stroke();
  brush.restore();
}

/**
 * The eye shows how close the player is: it opens as the target nears the mark, stays wide open
 * through a win and nearly shuts on a loss.
 */
function paintEye({ brush, cx, cy, R, s, state, p }: LockOnScene): void {
  const L = 0.07 * s;
  const ring = state.rings[state.active];
  // Falls to 0 at two zone widths from the mark. At the edge of a hit, half a zone away, it is
  // 0.75, which opens the eye to about 0.81.
  const seen = ring && isOpen(state) ? Math.max(0, 1 - Math.abs(offsetOf(ring)) / (2 * ring.zone)) : 0;
  const E = isOpen(state) ? 0.25 + 0.75 * seen : p > 0 || state.phase === 'solving' ? 1 : 0.15;
  const y = cy - 1.27 * R;
  const lid = 0.75 * L * E;
  brush.save();
  brush.strokeStyle = `rgb(${PALE} / ${0.5 + 0.5 * E})`;
  brush.lineWidth = 1.5;
  brush.shadowColor = `rgb(${PALE})`;
  brush.shadowBlur = 14 * E;
  brush.beginPath();
  brush.moveTo(cx - L, y);
  // A curve reaches half as high as its point.
  brush.quadraticCurveTo(cx, y - 2 * lid, cx + L, y);
  brush.quadraticCurveTo(cx, y + 2 * lid, cx - L, y);
  for (let lash = -2; lash <= 2; lash++) {
    const angle = MARK + lash * 0.32;
    // Roots sink with the square of the distance, following the lid's curve: the outer lashes
    // start at 0.44 of its height. The 3 keeps all of them clear of the line.
    const root = lid * (1 - 0.14 * lash * lash) + 3;
    brush.moveTo(cx + lash * 0.36 * L, y - root);
    brush.lineTo(cx + lash * 0.36 * L + 0.28 * L * Math.cos(angle), y - root + 0.28 * L * Math.sin(angle));
  }
  brush.stroke();
  brush.fillStyle = `rgb(${PALE} / ${0.4 + 0.6 * E})`;
  arc(brush, cx, y, 0.24 * L * E + 1);
  brush.fill();
  brush.restore();
}

function paintHub({ brush, cx, cy, hub, t, p }: LockOnScene): void {
  // Breathes faintly during play; the win swells it to three times the hub.
  glow(brush, cx, cy, hub * (1 + 2 * p), PALE, 0.12 + 0.75 * p + 0.05 * Math.sin(2 * t));
  brush.strokeStyle = `rgb(${PALE} / 25%)`;
  brush.lineWidth = 1;
  arc(brush, cx, cy, 0.7 * hub);
  brush.stroke();
}
