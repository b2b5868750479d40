/**
 * Photographs of scenes that are built of solids and lit by lamps. Blender follows the light; what its camera saw becomes
 * a picture like any other, with fog and grain. Measures are metres: x to the right, y away from us, z up.
 */
import { execFile } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';
import { colour, Picture } from './picture.js';

const run = promisify(execFile);
const CAMERA = fileURLToPath(new URL('camera.py', import.meta.url));
/** Where there is nothing but air. */
const FAR = 1000;

/**
 * A camera that looks straight ahead, so that walls stay upright. Its measures are those of the picture: `focus` pixels
 * show what is as wide as it is far, and `middle` is the point right before it.
 */
export class Camera {
  constructor(width, height, { from, focus, middle = [width / 2, height / 2] }) {
    Object.assign(this, { width, height, from, focus, middle });
  }

  /** The place that is seen at a point of the picture, `far` metres away. */
  at(px, py, far) {
    const [x, y, z] = this.from;
    return [x + ((px - this.middle[0]) / this.focus) * far, y + far, z - ((py - this.middle[1]) / this.focus) * far];
  }

  /** The place that is seen there on something level, z metres high. */
  on(px, py, z) {
    return this.at(px, py, ((this.from[2] - z) * this.focus) / (py - this.middle[1]));
  }
}

/**
 * Takes the picture. `passes`, if given, keeps what the camera knows of each pixel: `mark` and `cover`. With `windows`
 * only these rectangles are looked at.
 */
export async function photograph(name, parts, camera, options = {}) {
  const { scale = 1, samples = 16, air = '#0c1518', mist, cutout = false, fast = false, windows, passes } = options;
  const p = new Picture(name, camera.width, camera.height, scale);
  const folder = mkdtempSync(join(tmpdir(), 'photograph-'));
  try {
    const size = [p.width, p.height];
    const order = { parts: parts.flat(9), camera, air: colour(air), size, samples, cutout, fast, windows, threads: availableParallelism() };
    writeFileSync(join(folder, 'scene.json'), JSON.stringify(order));
    const words = ['-b', '--python-exit-code', '1', '--python', CAMERA, '--', join(folder, 'scene.json'), folder];
    await run('blender', words, { maxBuffer: 1e9 });
    const pass = key => {
      const bytes = readFileSync(join(folder, key));
      return new Float32Array(bytes.buffer, bytes.byteOffset, bytes.length / 4);
    };
    const [light, albedo, normal, depth, mark] = ['light', 'colour', 'normal', 'depth', 'mark'].map(pass);
    for (let i = 0; i < depth.length; i++) depth[i] = Math.min(FAR, Math.max(0.01, depth[i]));
    p.light = calm(light, albedo, normal, depth, p.width, p.height);
    if (mist) veiled(p.light, depth, mist);
    if (passes) Object.assign(passes, { mark, cover: light.filter((_, i) => i % 4 === 3) });
  } finally {
    rmSync(folder, { recursive: true });
  }
  return p;
}

/** The farther, the more air lies before it: half of what is `half` metres away. */
function veiled(light, depth, { tint, half, most = 1 }) {
  const air = colour(tint);
  for (let k = 0, i = 0; k < depth.length; k++, i += 3) {
    const amount = most * (1 - 0.5 ** (depth[k] / half));
    for (let c = 0; c < 3; c++) light[i + c] += (air[c] - light[i + c]) * amount;
  }
}

/**
 * Takes away the noise of light that was followed by chance. Neighbours share their light where they lie on one surface;
 * the colour of the surface is put aside meanwhile, so that patterns stay sharp.
 */
function calm(light, albedo, normal, depth, width, height) {
  const count = width * height;
  const ink = new Float32Array(count * 3);
  let from = new Float32Array(count * 3);
  for (let i = 0, j = 0; i < count * 3; i += 3, j += 4) {
    for (let c = 0; c < 3; c++) {
      ink[i + c] = Math.max(0.03, albedo[i + c] || 0);
      from[i + c] = Math.min(30, light[j + c]) / ink[i + c];
    }
  }
  let to = new Float32Array(count * 3);
  const bright = new Float32Array(count);
  const KERNEL = [0.375, 0.25, 0.0625];
  for (let step = 1, tolerance = 1.1; step <= 16; step *= 2, tolerance *= 0.62) {
    for (let k = 0, i = 0; k < count; k++, i += 3) bright[k] = Math.sqrt(0.3 * from[i] + 0.59 * from[i + 1] + 0.11 * from[i + 2]);
    // What is compared must not be noisy itself.
    const level = step === 1 ? mean3(bright, width, height) : bright;
    for (let y = 0, k = 0; y < height; y++) {
      for (let x = 0; x < width; x++, k++) {
        const i = k * 3;
        const [nx, ny, nz, far, here] = [normal[i], normal[i + 1], normal[i + 2], depth[k], level[k]];
        let [red, green, blue, total] = [0, 0, 0, 0];
        for (let v = -2; v <= 2; v++) {
          const sy = y + v * step;
          if (sy < 0 || sy >= height) continue;
          for (let u = -2; u <= 2; u++) {
            const sx = x + u * step;
            if (sx < 0 || sx >= width) continue;
            const q = sy * width + sx;
            const j = q * 3;
            const turned = (nx - normal[j]) ** 2 + (ny - normal[j + 1]) ** 2 + (nz - normal[j + 2]) ** 2;
            const away = (depth[q] - far) / (far * 0.02 * step);
            const other = (level[q] - here) / (tolerance * (0.12 + here));
            const tint = Math.abs(ink[j] - ink[i]) + Math.abs(ink[j + 1] - ink[i + 1]) + Math.abs(ink[j + 2] - ink[i + 2]);
            const off = turned * 7 + away * away * 0.5 + other * other * 3 + tint * 5;
            if (off > 6) continue;
            const weight = (KERNEL[Math.abs(u)] * KERNEL[Math.abs(v)]) / (1 + off + off * off * 0.5 + off * off * off * 0.17);
            red += from[j] * weight;
            green += from[j + 1] * weight;
            blue += from[j + 2] * weight;
            total += weight;
          }
        }
        to[i] = red / total;
        to[i + 1] = green / total;
        to[i + 2] = blue / total;
      }
    }
    [from, to] = [to, from];
  }
  for (let i = 0; i < from.length; i++) from[i] *= ink[i];
  return from;
}

function mean3(values, width, height) {
  const result = new Float32Array(values.length);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      let sum = 0;
      let n = 0;
      for (let v = Math.max(0, y - 1); v <= Math.min(height - 1, y + 1); v++)
        for (let u = Math.max(0, x - 1); u <= Math.min(width - 1, x + 1); u++, n++) sum += values[v * width + u];
      result[y * width + x] = sum / n;
    }
  }
  return result;
}
