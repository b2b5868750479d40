/**
 * Small things with soft volume, on nothing: each part is a flat shape that is blown up like a cushion and lit by the
 * same lamp, warm and from the upper left. Things are drawn in a field of 100 by 100.
 */
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';

const FIELD = 100;
/** Drawn larger than it is kept, for smooth edges. */
const FINE = 2;

const toLinear = Float32Array.from({ length: 256 }, (_, i) => {
  const c = i / 255;
  return c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4;
});
const toScreen = c => (c <= 0.0031308 ? c * 12.92 : 1.055 * c ** (1 / 2.4) - 0.055);

const unit = v => v.map(c => c / Math.hypot(...v));
const LAMP = unit([-0.5, -0.68, 0.72]);
/** Between the lamp and the eye: what faces there, glints. */
const GLINT = unit([LAMP[0], LAMP[1], LAMP[2] + 1]);
const WARM = [1.1, 0.98, 0.82];
const COLD = [0.5, 0.68, 0.76];

export class Relief {
  /** `size`: the share of the field that the thing fills; it shrinks towards `middle`. */
  constructor(pixels, { size = 1, middle = [50, 54], turn = 0 } = {}) {
    this.pixels = pixels;
    this.width = pixels * FINE;
    this.unit = this.width / FIELD;
    const [x, y] = middle;
    this.place = `translate(${x} ${y}) rotate(${turn}) scale(${size}) translate(${-x} ${-y})`;
    /** Light with the cover multiplied in, four values a pixel. */
    this.light = new Float32Array(this.width * this.width * 4);
    this.slopes = new Float32Array(this.width * this.width * 2);
  }

  /** A body. `round`: how far from its edge it still rises; `high`: how steeply; `lift`: how far above what lies under it. */
  solid(content, { round = 10, high = 1, gloss = 0.25, lift = 1.6, shadow = 0.55, opacity = 1 } = {}) {
    const shape = this.shapes(content);
    if (lift) this.shade(shape, lift, shadow * opacity);
    this.rise(shape, round, high);
    return this.lay(shape, gloss, opacity);
  }

  /** Painted on what is there, and lit as that is. */
  print(content, { opacity = 1, gloss = 0, blur = 0 } = {}) {
    const shape = this.shapes(content);
    if (blur) soften(shape, this.width, 4, blur * this.unit);
    for (let i = 0; i < shape.length; i += 4) {
      const ground = this.light[i + 3];
      for (let c = 0; c < 4; c++) shape[i + c] *= ground;
    }
    return this.lay(shape, gloss, opacity);
  }

  /** Clear stuff: little of its own colour, and bright where it turns away. */
  glass(content, { round = 12, high = 1, gloss = 1.1, tint = 0.3, lift = 0 } = {}) {
    const shape = this.shapes(content);
    if (lift) this.shade(shape, lift, 0.3);
    this.rise(shape, round, high);
    const { light, slopes } = this;
    for (let i = 0, k = 0; i < light.length; i += 4, k += 2) {
      const cover = shape[i + 3];
      if (cover < 0.002) continue;
      const steep = Math.min(1, Math.hypot(slopes[k], slopes[k + 1]) / 2.2);
      const here = cover * (tint + (0.92 - tint) * steep ** 1.6);
      const [lamp, glint] = this.fall(k);
      const spark = Math.min(1, gloss * glint);
      for (let c = 0; c < 3; c++) {
        const value = (shape[i + c] / cover) * lamp * tone(c, lamp) * (1 + 0.5 * steep);
        light[i + c] = (light[i + c] * (1 - here) + value * here) * (1 - spark * cover) + WARM[c] * spark * cover;
      }
      light[i + 3] = 1 - (1 - light[i + 3]) * (1 - here) * (1 - spark * cover);
    }
    return this;
  }

  /** Gives light itself; `halo` spills over its surroundings, `bloom` wide. */
  shine(content, { strength = 1.15, bloom = 5, halo = 0.7 } = {}) {
    const shape = this.shapes(content);
    if (halo) this.spill(shape, bloom, halo);
    const { light } = this;
    for (let i = 0; i < light.length; i += 4) {
      const cover = shape[i + 3];
      if (!cover) continue;
      for (let c = 0; c < 3; c++) light[i + c] = light[i + c] * (1 - cover) + shape[i + c] * strength;
      light[i + 3] = cover + light[i + 3] * (1 - cover);
    }
    return this;
  }

  /** Only the light around a shape, not the shape. */
  glow(content, { bloom = 9, strength = 0.8 } = {}) {
    this.spill(this.shapes(content), bloom, strength);
    return this;
  }

  /** The finished thing, with the soft shadow that it throws on any ground. */
  done({ shadow = 0.42 } = {}) {
    const { light, width } = this;
    const under = new Float32Array(width * width);
    const [dx, dy] = [Math.round(0.9 * this.unit), Math.round(2.6 * this.unit)];
    for (let y = dy; y < width; y++)
      for (let x = dx; x < width; x++) under[y * width + x] = light[((y - dy) * width + x - dx) * 4 + 3];
    soften(under, width, 1, 2.2 * this.unit);
    const out = Buffer.alloc(this.pixels * this.pixels * 4);
    for (let y = 0, o = 0; y < this.pixels; y++) {
      for (let x = 0; x < this.pixels; x++, o += 4) {
        const sum = [0, 0, 0, 0];
        for (let v = 0; v < FINE; v++) {
          for (let u = 0; u < FINE; u++) {
            const i = (y * FINE + v) * width + x * FINE + u;
            const cover = light[i * 4 + 3];
            const dark = shadow * under[i] * (1 - cover);
            for (let c = 0; c < 3; c++) sum[c] += light[i * 4 + c] + DUSK[c] * dark;
            sum[3] += cover + dark;
          }
        }
        const cover = sum[3] / (FINE * FINE);
        if (cover < 0.004) continue;
        for (let c = 0; c < 3; c++) out[o + c] = Math.round(255 * Math.min(1, toScreen(film(sum[c] / sum[3]))));
        out[o + 3] = Math.round(255 * Math.min(1, cover));
      }
    }
    return sharp(out, { raw: { width: this.pixels, height: this.pixels, channels: 4 } });
  }

  // --- Inside ---

  shapes(content) {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${this.width}" height="${this.width}" viewBox="0 0 ${FIELD} ${FIELD}"><g transform="${this.place}">${content}</g></svg>`;
    const { pixels } = new Resvg(svg, { font: { loadSystemFonts: false } }).render();
    const drawn = new Float32Array(pixels.length);
    for (let i = 0; i < pixels.length; i += 4) {
      const cover = pixels[i + 3] / 255;
      if (!cover) continue;
      // Pixels come with the cover multiplied in.
      for (let c = 0; c < 3; c++) drawn[i + c] = toLinear[Math.min(255, Math.round(pixels[i + c] / cover))] * cover;
      drawn[i + 3] = cover;
    }
    return drawn;
  }

  /** Blows the shape up: a skin held at its edge under even pressure, tied down where it is farther in than `round`. */
  rise(shape, round, high) {
    const { width, slopes } = this;
    const size = width >> 1;
    const skin = new Float32Array(size * size);
    const held = new Float32Array(size * size);
    for (let y = 0; y < size; y++)
      for (let x = 0; x < size; x++) held[y * size + x] = shape[(y * 2 * width + x * 2) * 4 + 3];
    const tie = 1 / ((round * this.unit) / 2) ** 2;
    for (let step = 0; step < 220; step++) {
      for (let parity = 0; parity < 2; parity++) {
        for (let y = 1; y < size - 1; y++) {
          for (let x = 1 + ((y + parity) & 1), i = y * size + x; x < size - 1; x += 2, i += 2) {
            if (held[i] < 0.02) continue;
            const pulled = (skin[i - 1] + skin[i + 1] + skin[i - size] + skin[i + size] + 1) / (4 + tie);
            skin[i] = held[i] * Math.max(0, skin[i] + 1.9 * (pulled - skin[i]));
          }
        }
      }
    }
    for (let i = 0; i < skin.length; i++) skin[i] = 2 * Math.sqrt(skin[i]);
    soften(skin, size, 1, 0.35 * this.unit);
    const at = (x, y) => {
      const [gx, gy] = [Math.min(size - 1.01, Math.max(0, x / 2)), Math.min(size - 1.01, Math.max(0, y / 2))];
      const [c, r] = [Math.floor(gx), Math.floor(gy)];
      const [u, v, i] = [gx - c, gy - r, r * size + c];
      return (skin[i] * (1 - u) + skin[i + 1] * u) * (1 - v) + (skin[i + size] * (1 - u) + skin[i + size + 1] * u) * v;
    };
    for (let y = 0, i = 0, k = 0; y < width; y++) {
      for (let x = 0; x < width; x++, i += 4, k += 2) {
        const cover = shape[i + 3];
        if (cover < 0.3) continue;
        slopes[k] = high * (at(x + 1.5, y) - at(x - 1.5, y)) * 0.66;
        slopes[k + 1] = high * (at(x, y + 1.5) - at(x, y - 1.5)) * 0.66;
      }
    }
  }

  /** How much lamplight falls on a place, 1 where it lies flat; and how much of it glints. */
  fall(k) {
    const [a, b] = [-this.slopes[k], -this.slopes[k + 1]];
    const long = Math.sqrt(a * a + b * b + 1);
    const facing = (a * LAMP[0] + b * LAMP[1] + LAMP[2]) / long;
    const glint = Math.max(0, (a * GLINT[0] + b * GLINT[1] + GLINT[2]) / long);
    return [(0.3 + 0.95 * Math.max(0, facing * 0.82 + 0.18)) / 1.02, glint ** 46];
  }

  lay(shape, gloss, opacity) {
    const { light } = this;
    for (let i = 0, k = 0; i < light.length; i += 4, k += 2) {
      const cover = shape[i + 3] * opacity;
      if (cover < 0.002) continue;
      const [lamp, glint] = this.fall(k);
      for (let c = 0; c < 3; c++) {
        const value = shape[i + c] * opacity * lamp * tone(c, lamp) + WARM[c] * glint * gloss * cover;
        light[i + c] = light[i + c] * (1 - cover) + value;
      }
      light[i + 3] = cover + light[i + 3] * (1 - cover);
    }
    return this;
  }

  /** The shape's shadow on what was laid before. */
  shade(shape, lift, strength) {
    const { light, width } = this;
    const dark = new Float32Array(width * width);
    const [dx, dy] = [Math.round(lift * 0.55 * this.unit), Math.round(lift * 0.9 * this.unit)];
    for (let y = dy; y < width; y++)
      for (let x = dx; x < width; x++) dark[y * width + x] = shape[((y - dy) * width + x - dx) * 4 + 3];
    soften(dark, width, 1, lift * 0.8 * this.unit);
    for (let i = 0, k = 0; i < light.length; i += 4, k++)
      for (let c = 0; c < 3; c++) light[i + c] *= 1 - strength * dark[k] * (c === 2 ? 0.9 : 1);
  }

  spill(shape, bloom, strength) {
    const air = shape.slice();
    soften(air, this.width, 4, bloom * this.unit);
    const { light } = this;
    for (let i = 0; i < light.length; i += 4) {
      const cover = Math.min(0.85, air[i + 3] * strength);
      if (cover < 0.002) continue;
      for (let c = 0; c < 3; c++) light[i + c] += air[i + c] * strength;
      light[i + 3] = 1 - (1 - light[i + 3]) * (1 - cover);
    }
  }
}

const DUSK = [0.004, 0.012, 0.016];

/** Lit places are warm, shaded ones cold. */
const tone = (c, lamp) => {
  const warm = Math.min(1, Math.max(0, (lamp - 0.45) / 0.8));
  return COLD[c] * 1.35 + (WARM[c] - COLD[c] * 1.35) * warm;
};

/** Bright light keeps its colour a while before it turns white. */
const film = value => (value > 0.7 ? 0.7 + 0.3 * (1 - Math.exp(-(value - 0.7) / 0.3)) : value);

/** Three running means, nearly a bell. */
function soften(values, width, channels, radius) {
  const size = Math.round((Math.sqrt(4 * radius * radius + 1) - 1) / 2);
  if (size < 1) return;
  const line = new Float32Array(width);
  const mean = (start, step) => {
    for (let i = 0, at = start; i < width; i++, at += step) line[i] = values[at];
    let sum = line[0] * size;
    for (let i = 0; i < size; i++) sum += line[Math.min(width - 1, i)];
    for (let i = 0, at = start; i < width; i++, at += step) {
      sum += line[Math.min(width - 1, i + size)];
      values[at] = sum / (2 * size + 1);
      sum -= line[Math.max(0, i - size)];
    }
  };
  for (let pass = 0; pass < 3; pass++)
    for (let c = 0; c < channels; c++)
      for (let n = 0; n < width; n++) {
        mean(n * width * channels + c, channels);
        mean(n * channels + c, width * channels);
      }
}
