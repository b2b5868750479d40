/**
 * Places built of simple solids, as a camera on the wall sees them. Light is followed from the lens back to the lamps, so
 * shadows and dim corners come by themselves. Measures are metres: x to the right, y up, z away from us.
 */
import { Picture } from './picture.js';
import { clouds, random } from './random.js';

const NEAR = 0.002;

const minus = (a, b) => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
const cross = (a, b) => [a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]];
const unit = a => {
  const length = Math.hypot(...a) || 1;
  return a.map(value => value / length);
};

/** Three directions at right angles, the last one as given. */
function axes(forward) {
  const side = unit(cross(Math.abs(forward[1]) > 0.99 ? [0, 0, 1] : [0, 1, 0], forward));
  return [side, cross(forward, side), forward];
}

/** A solid lies in a frame of its own, around a middle; `reach` is the radius of the ball that holds it. */
class Solid {
  constructor(kind, middle, frame, sizes, reach, shade, { glow = 0 } = {}) {
    this.kind = kind;
    [this.x, this.y, this.z] = middle;
    [[this.ax, this.ay, this.az], [this.bx, this.by, this.bz], [this.cx, this.cy, this.cz]] = frame;
    [this.w, this.h, this.d] = sizes;
    this.reach = reach * reach;
    this.shade = shade;
    this.glow = glow;
  }

  /** How far along a ray it is hit, if nearer than `limit`; the normal then lies in `hit`, in the solid's frame. */
  meet(o, v, limit, hit) {
    const [rx, ry, rz] = [o.x - this.x, o.y - this.y, o.z - this.z];
    const along = rx * v.x + ry * v.y + rz * v.z;
    const off = rx * rx + ry * ry + rz * rz - this.reach;
    if (off > 0 && (along > 0 || along * along < off)) return limit;
    const ox = rx * this.ax + ry * this.ay + rz * this.az;
    const oy = rx * this.bx + ry * this.by + rz * this.bz;
    const oz = rx * this.cx + ry * this.cy + rz * this.cz;
    const dx = v.x * this.ax + v.y * this.ay + v.z * this.az;
    const dy = v.x * this.bx + v.y * this.by + v.z * this.bz;
    const dz = v.x * this.cx + v.y * this.cy + v.z * this.cz;
    if (this.kind === 0) return this.meetBox(ox, oy, oz, dx, dy, dz, limit, hit);
    if (this.kind === 1) return this.meetBall(ox, oy, oz, dx, dy, dz, limit, hit);
    return this.meetCone(ox, oy, oz, dx, dy, dz, limit, hit);
  }

  meetBox(ox, oy, oz, dx, dy, dz, limit, hit) {
    const [ix, iy, iz] = [1 / dx, 1 / dy, 1 / dz];
    const [kx, ky, kz] = [Math.abs(ix) * this.w, Math.abs(iy) * this.h, Math.abs(iz) * this.d];
    const [x, y, z] = [-ox * ix - kx, -oy * iy - ky, -oz * iz - kz];
    const into = Math.max(x, y, z);
    const out = Math.min(x + 2 * kx, y + 2 * ky, z + 2 * kz);
    if (into > out || into < NEAR || into >= limit) return limit;
    hit.x = into === x ? -Math.sign(dx) : 0;
    hit.y = into === y && !hit.x ? -Math.sign(dy) : 0;
    hit.z = !hit.x && !hit.y ? -Math.sign(dz) : 0;
    return into;
  }

  meetBall(ox, oy, oz, dx, dy, dz, limit, hit) {
    const [ux, uy, uz] = [ox / this.w, oy / this.h, oz / this.d];
    const [vx, vy, vz] = [dx / this.w, dy / this.h, dz / this.d];
    const a = vx * vx + vy * vy + vz * vz;
    const b = ux * vx + uy * vy + uz * vz;
    const root = b * b - a * (ux * ux + uy * uy + uz * uz - 1);
    if (root < 0) return limit;
    const t = (-b - Math.sqrt(root)) / a;
    if (t < NEAR || t >= limit) return limit;
    hit.x = (ux + vx * t) / this.w;
    hit.y = (uy + vy * t) / this.h;
    hit.z = (uz + vz * t) / this.d;
    return t;
  }

  /** w: radius at the start; h: at the end; d: half of its length. */
  meetCone(ox, oy, oz, dx, dy, dz, limit, hit) {
    const { w, h, d } = this;
    const grows = (h - w) / (2 * d);
    const radius = w + grows * (oz + d);
    let best = limit;
    const a = dx * dx + dy * dy - grows * grows * dz * dz;
    const b = ox * dx + oy * dy - grows * dz * radius;
    const root = b * b - a * (ox * ox + oy * oy - radius * radius);
    if (root > 0 && a !== 0) {
      const wide = Math.sqrt(root);
      for (const t of [(-b - wide) / a, (-b + wide) / a]) {
        const z = oz + dz * t;
        if (t < NEAR || t >= best || Math.abs(z) > d || w + grows * (z + d) < 0) continue;
        best = t;
        hit.x = ox + dx * t;
        hit.y = oy + dy * t;
        hit.z = -grows * (w + grows * (z + d));
      }
    }
    for (const [end, size] of [
      [-d, w],
      [d, h],
    ]) {
      const t = (end - oz) / dz;
      if (t < NEAR || t >= best || (ox + dx * t) ** 2 + (oy + dy * t) ** 2 > size * size) continue;
      best = t;
      hit.x = hit.y = 0;
      hit.z = Math.sign(end);
    }
    return best;
  }
}

export class Place {
  solids = [];
  lamps = [];

  /** Outside: how bright the sky is, and how soon the distance vanishes in haze. */
  constructor({ sky = 0, haze = 0 } = {}) {
    this.sky = sky;
    this.haze = haze;
  }

  /** It stands on x, y, z, and may be turned around its upright middle, or tilted; both in degrees. */
  box(x, y, z, width, height, depth, shade, { turn = 0, tilt = 0, ...more } = {}) {
    const [t, r] = [(turn * Math.PI) / 180, (tilt * Math.PI) / 180];
    const side = [Math.cos(t), 0, -Math.sin(t)];
    const back = [Math.sin(t), 0, Math.cos(t)];
    const up = [-side[0] * Math.sin(r), Math.cos(r), -side[2] * Math.sin(r)];
    const sizes = [width / 2, height / 2, depth / 2];
    const frame = [cross(up, back), up, back];
    const middle = [x, y + height / 2, z];
    this.solids.push(new Solid(0, middle, frame, sizes, Math.hypot(...sizes), shade, more));
    return this;
  }

  ball(x, y, z, sizes, shade, { turn = 0, ...more } = {}) {
    const all = Array.isArray(sizes) ? sizes : [sizes, sizes, sizes];
    const t = (turn * Math.PI) / 180;
    const frame = [
      [Math.cos(t), 0, -Math.sin(t)],
      [0, 1, 0],
      [Math.sin(t), 0, Math.cos(t)],
    ];
    this.solids.push(new Solid(1, [x, y, z], frame, all, Math.max(...all), shade, more));
    return this;
  }

  /** From one point to another; a second radius makes it a cone. */
  pole(from, to, radius, shade, { end = radius, ...more } = {}) {
    const way = minus(to, from);
    const half = Math.hypot(...way) / 2;
    const middle = from.map((value, i) => (value + to[i]) / 2);
    const sizes = [radius, end, half];
    this.solids.push(new Solid(2, middle, axes(unit(way)), sizes, Math.hypot(half, Math.max(radius, end)), shade, more));
    return this;
  }

  /** Gives light, and cannot be seen. `size` softens its shadows. */
  lamp(x, y, z, strength, { size = 0.08 } = {}) {
    this.lamps.push({ x, y, z, strength, size });
    return this;
  }

  /** The picture of a camera at `from`; `wide` is what it sees from corner to corner, in degrees. */
  film(name, width, height, scale, { from, to, wide = 105, night = 0.5, samples = 60 }) {
    const p = new Picture(name, width, height, scale);
    const chance = random(p.seed);
    const [right, up, ahead] = axes(unit(minus(to, from)));
    const lens = { x: from[0], y: from[1], z: from[2] };
    // The small lamps around a night camera's lens.
    const lamps = [...this.lamps, { ...lens, y: lens.y + 0.04, strength: night, size: 0.02 }];
    const corner = Math.hypot(p.width, p.height) / 2;
    const ray = { x: 0, y: 0, z: 0 };
    for (let row = 0, i = 0; row < p.height; row++) {
      for (let column = 0; column < p.width; column++, i += 3) {
        let sum = 0;
        for (let n = 0; n < samples; n++) {
          const u = (column + chance() - p.width / 2) / corner;
          const v = (p.height / 2 - row - chance()) / corner;
          // Such lenses bend straight lines outwards.
          const off = Math.hypot(u, v) || 1e-6;
          const angle = (off * wide * Math.PI) / 360;
          const [s, c] = [Math.sin(angle) / off, Math.cos(angle)];
          ray.x = ahead[0] * c + (right[0] * u + up[0] * v) * s;
          ray.y = ahead[1] * c + (right[1] * u + up[1] * v) * s;
          ray.z = ahead[2] * c + (right[2] * u + up[2] * v) * s;
          sum += this.look(lens, ray, lamps, chance, 0);
        }
        p.light[i] = p.light[i + 1] = p.light[i + 2] = sum / samples;
      }
    }
    return p.glare();
  }

  /** The light that comes from where a ray leads. */
  look(o, v, lamps, chance, depth) {
    const hit = { x: 0, y: 0, z: 0 };
    const normal = { x: 0, y: 0, z: 0 };
    let far = 1e3;
    let solid;
    for (const one of this.solids) {
      const t = one.meet(o, v, far, hit);
      if (t >= far) continue;
      far = t;
      solid = one;
      Object.assign(normal, hit);
    }
    if (!solid) return this.sky;
    const clear = Math.exp(-far * this.haze);
    const veil = this.sky * (1 - clear);
    if (solid.glow && depth === 0) return solid.glow * clear + veil;

    const at = { x: o.x + v.x * far, y: o.y + v.y * far, z: o.z + v.z * far };
    let nx = normal.x * solid.ax + normal.y * solid.bx + normal.z * solid.cx;
    let ny = normal.x * solid.ay + normal.y * solid.by + normal.z * solid.cy;
    let nz = normal.x * solid.az + normal.y * solid.bz + normal.z * solid.cz;
    const length = (nx * v.x + ny * v.y + nz * v.z > 0 ? -1 : 1) * Math.hypot(nx, ny, nz);
    nx /= length;
    ny /= length;
    nz /= length;

    let light = 0;
    for (const lamp of lamps) light += this.shine(lamp, at, nx, ny, nz, chance);
    if (depth < 2) {
      // Whatever else is lit here lights this point, too: one way of many, chosen by chance.
      const turn = 2 * Math.PI * chance();
      const lift = 2 * chance() - 1;
      const flat = Math.sqrt(1 - lift * lift);
      const way = { x: nx + flat * Math.cos(turn), y: ny + lift, z: nz + flat * Math.sin(turn) };
      const long = Math.hypot(way.x, way.y, way.z) || 1;
      way.x /= long;
      way.y /= long;
      way.z /= long;
      // A way that ends close to a lamp must not leave a white speck.
      light += Math.min(0.8, this.look(at, way, lamps, chance, depth + 1));
    }
    const shade = typeof solid.shade === 'function' ? solid.shade(at.x, at.y, at.z) : solid.shade;
    return shade * light * clear + veil;
  }

  /** What a lamp gives to a point, unless something stands between. */
  shine(lamp, at, nx, ny, nz, chance) {
    const dx = lamp.x + (chance() - 0.5) * 2 * lamp.size - at.x;
    const dy = lamp.y + (chance() - 0.5) * 2 * lamp.size - at.y;
    const dz = lamp.z + (chance() - 0.5) * 2 * lamp.size - at.z;
    const far = Math.hypot(dx, dy, dz);
    const way = { x: dx / far, y: dy / far, z: dz / far };
    const straight = nx * way.x + ny * way.y + nz * way.z;
    if (straight <= 0) return 0;
    const light = (lamp.strength * straight) / (far * far + 0.05);
    if (light < 0.0005) return 0;
    const hit = { x: 0, y: 0, z: 0 };
    const limit = far - 0.01;
    return this.solids.some(solid => !solid.glow && solid.meet(at, way, limit, hit) < limit) ? 0 : light;
  }
}

/** Floors and walls that are not plain; each gives the shade of a point. */
export const tiles =
  (one, other, size) =>
  (x, y, z) =>
    (Math.floor(x / size + 0.01) + Math.floor(z / size + 0.01)) % 2 ? one : other;

export const stripes = (one, other, size) => (x, y, z) => (((x + z) / size) % 1 + 1) % 1 < 0.5 ? one : other;

export const rough =
  (shade, size, depth = 0.5) =>
  (x, y, z) =>
    shade * (1 - depth + 2 * depth * clouds((x + y * 0.7) / size, (z - y * 0.7) / size, 3, 4));
