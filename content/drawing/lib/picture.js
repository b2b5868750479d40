/** A picture in linear light, built from back to front: painted shapes, fog between them, lights that shine through it. */
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import { clouds, random, textSeed } from './random.js';

/**
 * Reckoned once for all byte values, as shapes() looks up three of them for each covered pixel.
 * Byte 128 becomes about 0.216, not 0.5.
 */
const toLinear = new Float32Array(256).map((_, i) => {
  const c = i / 255;
  return c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4;
});
/**
 * Takes any number, not just bytes: below 0 it stays on the straight part, and above 1 it gives
 * more than 1. Callers clip.
 */
const toScreen = c => (c <= 0.0031308 ? c * 12.92 : 1.055 * c ** (1 / 2.4) - 0.055);

/** "#rrggbb" or [r, g, b] in linear light. */
export function colour(value) {
  // An array is handed back as it is, not copied, so nobody may write to the result of colour().
  if (Array.isArray(value)) return value;
  // Needs all six digits: "#fff" would be read as 0x000fff, which is red 0, green 15, blue 255.
  const number = parseInt(value.slice(1), 16);
  return [toLinear[number >> 16], toLinear[(number >> 8) & 255], toLinear[number & 255]];
}

export function mix(a, b, amount) {
  // Both ends are brought to linear light before they are mixed. The result is an array, which
  // colour() accepts again, but which cannot stand inside SVG content.
  const [from, to] = [colour(a), colour(b)];
  return from.map((c, i) => c + (to[i] - c) * amount);
}

const smooth = (from, to, x) => {
  // Held at 0 and 1 outside the range, with no kink at either end. If `from` is the larger, the
  // curve falls instead of rising. smooth(0.28, 0.72, 0.39) has t = 0.25 and gives about 0.16.
  const t = Math.min(1, Math.max(0, (x - from) / (to - from)));
  return t * t * (3 - 2 * t);
};

export class Picture {
  /** All measures are those of the design; scale draws the same picture larger or smaller. */
  constructor(name, width, height, scale = 1) {
    this.name = name;
    // The noise and the chance in this class start from this number, mostly with an offset for
    // each use, so that clouds, dust and grain do not share one pattern. Another name means other
    // noise.
    this.seed = textSeed(name) % 100000;
    this.designWidth = width;
    this.designHeight = height;
    this.scale = scale;
    this.width = Math.round(width * scale);
    this.height = Math.round(height * scale);
    // Three values a pixel, row by row, black at first. They may rise far above 1; only develop()
    // brings them into the range of a screen.
    this.light = new Float32Array(this.width * this.height * 3);
  }

  /** Changes each pixel: change(x, y, [r, g, b]) in design measures. */
  each(change) {
    const { light, width, height, scale } = this;
    // One array serves all pixels: `change` must write into it, as what it returns is ignored, and
    // must not keep it.
    const pixel = [0, 0, 0];
    for (let y = 0, i = 0; y < height; y++) {
      for (let x = 0; x < width; x++, i += 3) {
        pixel[0] = light[i];
        pixel[1] = light[i + 1];
        pixel[2] = light[i + 2];
        change(x / scale, y / scale, pixel);
        light[i] = pixel[0];
        light[i + 1] = pixel[1];
        light[i + 2] = pixel[2];
      }
    }
    return this;
  }

  /** A sky from top to bottom: stops of [place 0..1, colour]; clouds of the given strength drift in it. */
  sky(stops, { cloud = 0.1, size = 600, stretch = 2.5 } = {}) {
    const steps = stops.map(([place, value]) => [place * this.designHeight, colour(value)]);
    const { seed } = this;
    // The same drift is used twice below: it shifts the height at which the colour is looked up,
    // and it lightens or darkens that colour.
    const haze = this.soft((x, y) => clouds(x / (size * stretch), y / size, seed + 3) - 0.5);
    return this.each((x, y, pixel) => {
      const drift = haze(x, y);
      const at = y + drift * cloud * this.designHeight;
      let k = 0;
      // Stops must be sorted from top to bottom. The search ends at the last pair, so k + 1
      // exists; with stops at 0, 300 and 600, a height of 700 stays in the second pair and
      // smooth() holds the last colour.
      while (k < steps.length - 2 && at > steps[k + 1][0]) k++;
      const [from, a] = steps[k];
      const [to, b] = steps[k + 1] ?? steps[k];
      const t = smooth(from, to, at);
      const shade = 1 + drift * cloud * 2;
      // Assigned, not blended: a sky wipes out whatever was painted before it.
      for (let c = 0; c < 3; c++) pixel[c] = (a[c] + (b[c] - a[c]) * t) * shade;
    });
  }

  /** Reckons a slow function on a coarse grid, as fog has no edges. */
  soft(value, step = 6) {
    // Two spare columns, so that the right edge still has a neighbour to blend with: a width of
    // 240 at step 6 makes 42 columns, and x = 240 falls on column 40.
    const columns = Math.ceil(this.designWidth / step) + 2;
    const rows = Math.ceil(this.designHeight / step) + 2;
    const grid = new Float32Array(columns * rows);
    for (let r = 0, i = 0; r < rows; r++) for (let c = 0; c < columns; c++, i++) grid[i] = value(c * step, r * step);
    return (x, y) => {
      // Places outside the grid take the value of its edge. The odd 1.001 keeps the whole part at
      // columns - 2 or less, so that i + 1 stays in the same row.
      const gx = Math.min(columns - 1.001, Math.max(0, x / step));
      const gy = Math.min(rows - 1.001, Math.max(0, y / step));
      const c = Math.floor(gx);
      const r = Math.floor(gy);
      const u = gx - c;
      const v = gy - r;
      const i = r * columns + c;
      return (
        (grid[i] * (1 - u) + grid[i + 1] * u) * (1 - v) + (grid[i + columns] * (1 - u) + grid[i + columns + 1] * u) * v
      );
    };
  }

  /** The pixels of vector shapes, colours in linear light, each with its cover. */
  shapes(content, blur = 0) {
    // The viewBox lets content be written in design measures at any scale. It is put in as it
    // stands, so it must be valid SVG.
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${this.width}" height="${this.height}" viewBox="0 0 ${this.designWidth} ${this.designHeight}">${content}</svg>`;
    // System fonts stay out, so that a picture does not hang on the machine that makes it.
    const { pixels } = new Resvg(svg, { font: { loadSystemFonts: false } }).render();
    const count = this.width * this.height;
    const drawn = new Float32Array(count * 4);
    for (let i = 0; i < count * 4; i += 4) {
      const cover = pixels[i + 3];
      if (!cover) continue;
      // The cover is divided out before the table is used, because the curve is not straight: a
      // value of 100 at cover 128 means a colour of 199. Then it is multiplied in again, so that
      // blurring does not drag dark edges in from empty pixels.
      const share = cover / 255;
      // Pixels come with the cover multiplied in.
      for (let c = 0; c < 3; c++) drawn[i + c] = toLinear[Math.min(255, Math.round(pixels[i + c] / share))] * share;
      drawn[i + 3] = share;
    }
    if (blur) soften(drawn, this.width, this.height, 4, blur * this.scale);
    return drawn;
  }

  /**
   * Paints vector shapes over what is there. blur: out of focus; opacity;
   * sink {from, to, colour, most}: downwards the shapes disappear in fog.
   */
  paint(content, { blur = 0, opacity = 1, sink } = {}) {
    const drawn = this.shapes(content, blur);
    const { light, width, height, scale, seed } = this;
    const veil = sink && colour(sink.colour);
    const most = sink?.most ?? 1;
    // The height goes into the seed, so that layers sinking at different heights get different
    // wisps.
    const wisps = sink && this.soft((x, y) => clouds(x / 420, y / 140, seed + Math.round(sink.from)) - 0.5);
    for (let y = 0, i = 0, j = 0; y < height; y++) {
      for (let x = 0; x < width; x++, i += 3, j += 4) {
        const cover = drawn[j + 3];
        if (cover < 0.001) continue;
        let hidden = 0;
        if (sink) {
          // Wisps move the edge of the fog by a part of its own span: from 400 to 600, noise of
          // 0.1 shifts it by 22.
          const wisp = wisps(x / scale, y / scale) * (sink.to - sink.from) * 1.1;
          hidden = most * smooth(sink.from, sink.to, y / scale + wisp);
        }
        for (let c = 0; c < 3; c++) {
          let value = drawn[j + c];
          // The veil is multiplied by the cover, since `value` already has it in. The cover itself
          // stays, so a sunken shape still hides what is behind it, but in the colour of the fog.
          if (hidden) value += (veil[c] * cover - value) * hidden;
          // `value` must not be multiplied by the cover once more. Light 0.2 under a colour of 0.8
          // at half cover becomes 0.1 + 0.4 = 0.5.
          light[i + c] = light[i + c] * (1 - cover * opacity) + value * opacity;
        }
      }
    }
    return this;
  }

  /** Fog: thickest in a band around the height `at`, as deep as `depth`, torn by noise. */
  fog(value, { at, depth, thick = 0.8, size = 420, stretch = 3, torn = 0.9, layer = 0, left, right }) {
    const tint = colour(value);
    // Two fogs at the same height look alike unless they are given different layers.
    const seed = this.seed + layer * 101 + Math.round(at);
    const cover = this.soft((x, y) => {
      const swirl = clouds(x / size / stretch, y / size, seed + 50, 3) * 1.6;
      // The first noise bends the coordinates of the second, which draws the wisps out into curls.
      const wisps = clouds(x / size / stretch + swirl, y / size + swirl * 0.6, seed);
      const band = Math.exp(-(((y - at + (swirl - 0.8) * depth * 0.8) / depth) ** 2));
      // `torn` says how much the wisps may take away: at 0.9 a tenth of the band is left in the
      // gaps, at 0 the band is whole.
      let amount = thick * band * (1 - torn + torn * smooth(0.28, 0.72, wisps));
      // `left` and `right` belong together: the fog grows from nothing at `left` to full at
      // `right`. With `left` the larger, it fades the other way.
      if (left !== undefined) amount *= smooth(left, right, x);
      return amount;
    });
    return this.each((x, y, pixel) => {
      const amount = cover(x, y);
      for (let c = 0; c < 3; c++) pixel[c] += (tint[c] - pixel[c]) * amount;
    });
  }

  /** The air around a light: a bright heart and a wide, uneven halo. */
  glow(x0, y0, reach, value, strength = 1, { flat = 1, uneven = 0.5 } = {}) {
    const tint = colour(value);
    const { seed } = this;
    const halo = this.soft((x, y) => {
      const distance = Math.hypot(x - x0, (y - y0) * flat) / reach;
      const air = 1 - uneven + uneven * 2 * clouds(x / 260, y / 160, seed + 9, 4);
      // The two parts add up to 1 in the middle; the second falls more slowly and makes the wide
      // halo. At the distance `reach` about 0.03 is left.
      return strength * air * (0.75 * Math.exp(-distance * distance * 5) + 0.25 * Math.exp(-distance * 2.2));
    }, 4);
    return this.each((x, y, pixel) => {
      const amount = halo(x, y);
      // Added, not mixed, so a glow only brightens and several of them pile up.
      for (let c = 0; c < 3; c++) pixel[c] += tint[c] * amount;
    });
  }

  /** Shapes that give light themselves, with a bloom around them. Brighter than paint can be. */
  shine(content, { strength = 1, bloom = 14, halo = 0.8, blur = 0 } = {}) {
    const sharpShapes = this.shapes(content, blur);
    // soften() works in place, so each stage needs a copy: the sharp shapes for the cover, the
    // near bloom, and the far one, which is the near one blurred again.
    const near = sharpShapes.slice();
    const { light, width, height, scale } = this;
    const count = width * height;
    soften(near, width, height, 4, bloom * scale);
    const far = near.slice();
    soften(far, width, height, 4, bloom * 4 * scale);
    for (let k = 0, i = 0, j = 0; k < count; k++, i += 3, j += 4) {
      const cover = sharpShapes[j + 3];
      for (let c = 0; c < 3; c++) {
        // The shape covers what is behind it, while its bloom is added even where the cover is 0.
        light[i + c] =
          light[i + c] * (1 - cover) + strength * (sharpShapes[j + c] + halo * (near[j + c] + 1.6 * far[j + c]));
      }
    }
    return this;
  }

  /** What is brighter than `threshold` spills over its surroundings, as in a cheap lens. */
  glare({ threshold = 0.9, reach = 5, strength = 0.3 } = {}) {
    const { light, width, height, scale } = this;
    // Capped at 4, so that one very bright lamp cannot flood the picture: a light of 10 spills 3.1
    // at the usual threshold. Each channel is judged alone.
    const near = light.map(value => Math.max(0, Math.min(4, value) - threshold));
    soften(near, width, height, 3, reach * scale);
    const far = near.slice();
    soften(far, width, height, 3, reach * 4 * scale);
    for (let i = 0; i < light.length; i++) light[i] += strength * (near[i] + far[i]);
    return this;
  }

  /** Lamplight on what is painted: things keep their colour near the lamp and fall into the dark away from it. */
  lit(x0, y0, reach, value, { ambient = '#1c2a2e', flat = 1, strength = 1, cone } = {}) {
    const tint = colour(value);
    const rest = colour(ambient);
    const fall = this.soft((x, y) => {
      const distance = Math.hypot(x - x0, (y - y0) * flat) / reach;
      // At the distance `reach` about a third of the strength is left.
      let amount = strength / (1 + distance * distance) ** 1.6;
      if (cone) {
        // Angles are in radians, measured from straight down, as y grows downwards; a positive
        // turn leans to the right.
        const off = Math.abs(Math.atan2(x - x0, y - y0) - (cone.turn ?? 0));
        amount *= 1 - smooth(cone.spread * 0.72, cone.spread * 1.12, off);
      }
      return amount;
    }, 4);
    return this.each((x, y, pixel) => {
      const amount = fall(x, y);
      // It multiplies, so black stays black. Whatever should shine by itself has to be added after
      // this step, or it is dimmed as well.
      for (let c = 0; c < 3; c++) pixel[c] *= rest[c] + tint[c] * amount;
    });
  }

  /** Texture: what lies under the shapes becomes darker or lighter by shade(x, y), 1 leaves it as it is. */
  stain(content, shade, blur = 0) {
    const where = this.shapes(content, blur);
    const { light, width, height, scale } = this;
    for (let y = 0, i = 0, j = 0; y < height; y++) {
      for (let x = 0; x < width; x++, i += 3, j += 4) {
        const cover = where[j + 3];
        if (cover < 0.01) continue;
        // The cover weakens the effect: a shade of 0.5 at half cover gives a factor of 0.75. Shade
        // is asked at each covered pixel and not through soft(), so fine patterns keep their
        // edges.
        const factor = 1 + (shade(x / scale, y / scale) - 1) * cover;
        for (let c = 0; c < 3; c++) light[i + c] *= factor;
      }
    }
    return this;
  }

  /** Beams: what is bright above `threshold` is drawn away from the point, past what stands before it. */
  rays(x0, y0, { strength = 0.6, length = 0.6, threshold = 0.3, tint = '#ffffff' } = {}) {
    // Beams are reckoned on cells of this many pixels, 4 at scale 1. Never less than 2, as every
    // second pixel is sampled in each direction.
    const step = Math.max(2, Math.round(4 * this.scale));
    const columns = Math.ceil(this.width / step);
    const rows = Math.ceil(this.height / step);
    const bright = new Float32Array(columns * rows);
    const { light, width, height, scale } = this;
    for (let r = 0; r < rows; r++) {
      for (let c = 0; c < columns; c++) {
        let sum = 0;
        let n = 0;
        for (let y = r * step; y < Math.min(height, (r + 1) * step); y += 2) {
          for (let x = c * step; x < Math.min(width, (c + 1) * step); x += 2, n++) {
            const i = (y * width + x) * 3;
            sum += 0.3 * light[i] + 0.6 * light[i + 1] + 0.1 * light[i + 2];
          }
        }
        bright[r * columns + c] = Math.min(1.2, Math.max(0, sum / n - threshold));
      }
    }
    const cx = (x0 * scale) / step;
    const cy = (y0 * scale) / step;
    const beams = new Float32Array(columns * rows);
    const samples = 72;
    for (let r = 0; r < rows; r++) {
      for (let c = 0; c < columns; c++) {
        let sum = 0;
        let weight = 1;
        let total = 0;
        for (let s = 0; s < samples; s++) {
          // Each cell walks towards the source, over the share `length` of the way, and gathers
          // the brightness that it meets. Dark things on that way leave gaps in the beam.
          const t = (s / samples) * length;
          const x = Math.round(c + (cx - c) * t);
          const y = Math.round(r + (cy - r) * t);
          if (x >= 0 && y >= 0 && x < columns && y < rows) sum += bright[y * columns + x] * weight;
          // Samples outside the picture count in the total though they add nothing, so beams grow
          // weaker when the source lies far outside. The last of the 72 weighs about a third of
          // the first.
          total += weight;
          weight *= 0.985;
        }
        beams[r * columns + c] = sum / total;
      }
    }
    soften(beams, columns, rows, 1, 1.5);
    const [red, green, blue] = colour(tint);
    for (let y = 0, i = 0; y < height; y++) {
      // A cell's value belongs to its middle, hence the halves: at step 4, pixel 5 lies at 0.875,
      // between the middles of cells 0 and 1.
      const gy = Math.min(rows - 1.001, Math.max(0, (y + 0.5) / step - 0.5));
      const r = Math.floor(gy);
      const v = gy - r;
      for (let x = 0; x < width; x++, i += 3) {
        const gx = Math.min(columns - 1.001, Math.max(0, (x + 0.5) / step - 0.5));
        const c = Math.floor(gx);
        const u = gx - c;
        const k = r * columns + c;
        const beam =
          strength *
          ((beams[k] * (1 - u) + beams[k + 1] * u) * (1 - v) +
            (beams[k + columns] * (1 - u) + beams[k + columns + 1] * u) * v);
        light[i] += red * beam;
        light[i + 1] += green * beam;
        light[i + 2] += blue * beam;
      }
    }
    return this;
  }

  /** Still water below `line`: what stands above it, upside down, darker and stirred. */
  water(line, { tint = '#20343a', deep = 0.45, ripple = 7, squash = 1, bottom = this.designHeight } = {}) {
    const { light, width, height, scale, seed } = this;
    const shade = colour(tint);
    // Mirrored from a copy, as the ripples must not pick up water that has just been written. The
    // slight blur takes the sharpness off the reflection.
    const above = light.slice();
    soften(above, width, height, 3, 1.2 * scale);
    const shore = line * scale;
    for (let y = Math.ceil(shore); y < Math.min(height, bottom * scale); y++) {
      const depth = (y - shore) / scale;
      // 0 at the shore and 1 at the lower edge of the design. Ripples grow wider and stronger with
      // it, as water does towards the viewer.
      const far = depth / (this.designHeight - line);
      for (let x = 0; x < width; x++) {
        const wave = clouds(x / scale / 90 / (1 + far * 2), depth ** 0.72 / 2.6, seed + 71, 3) - 0.5;
        const slow = clouds(x / scale / 400, depth / 60, seed + 72, 2) - 0.5;
        // Ten below the line shows what stands about ten above it; a squash of 2 would show twenty
        // and so flatten the reflection.
        const fromY = shore - (depth * squash + wave * ripple * (1 + far * 10) + 1) * scale;
        const fromX = x + (wave * 0.6 + slow * 0.5) * ripple * (1 + far * 4) * scale;
        const sx = Math.min(width - 1, Math.max(0, Math.round(fromX)));
        // Held at the shore line, so that a strong ripple cannot fetch anything from below it.
        const sy = Math.min(Math.floor(shore), Math.max(0, Math.round(fromY)));
        const from = (sy * width + sx) * 3;
        const to = (y * width + x) * 3;
        // With the usual depth the tint takes about a quarter at the shore and 0.7 at the lower
        // edge, give or take the wave.
        const dark = Math.min(1, deep * (0.55 + far) + wave * 0.25);
        for (let c = 0; c < 3; c++) light[to + c] = above[from + c] * (1 - dark) + shade[c] * dark;
      }
    }
    return this;
  }

  /** Rain or snow: short strokes, slanted, of several depths. */
  fall(value, { count = 500, length = 40, slant = 0.12, width = 1.4, opacity = 0.25 } = {}) {
    const chance = random(this.seed + 5);
    let strokes = '';
    for (let i = 0; i < count; i++) {
      // One number sets both length and thickness, so near strokes are long and thick. Strokes
      // start up to 50 outside the sides and top, so that the edges do not look empty.
      const depth = chance.between(0.4, 1.3);
      const x = chance.between(-50, this.designWidth + 50);
      const y = chance.between(-50, this.designHeight);
      const l = length * depth;
      strokes += `<path d="M${x} ${y}l${-l * slant} ${l}" stroke-width="${width * depth}" stroke-opacity="${chance.between(0.3, 1)}"/>`;
    }
    // `value` goes into the SVG text, so it must be a colour string; an array as from mix() does
    // not work here. The opacity comes on top of each stroke's own.
    return this.paint(`<g stroke="${value}" stroke-linecap="round">${strokes}</g>`, { opacity, blur: 0.6 });
  }

  /** Dust in the air, each grain a soft point. */
  dust(value, { count = 120, size = 3, area, strength = 0.5 } = {}) {
    const chance = random(this.seed + 6);
    const [left, top, right, bottom] = area ?? [0, 0, this.designWidth, this.designHeight];
    let points = '';
    for (let i = 0; i < count; i++) {
      points += `<circle cx="${chance.between(left, right)}" cy="${chance.between(top, bottom)}" r="${size * chance.between(0.3, 1)}" fill="${value}" fill-opacity="${chance.between(0.15, 0.9)}"/>`;
    }
    // Drawn as shapes but added to the light, so dust brightens what is behind it and never hides
    // it.
    const drawn = this.shapes(points, 0.8);
    for (let i = 0, j = 0; j < drawn.length; i += 3, j += 4)
      for (let c = 0; c < 3; c++) this.light[i + c] += strength * drawn[j + c];
    return this;
  }

  /** The last touch: softer highlights, darker corners, film grain. Returns screen pixels. */
  develop({ exposure = 1, vignette = 0.35, grain = 0.02, lift = 0.004, warmth = 0 } = {}) {
    const { light, width, height } = this;
    const count = width * height;
    const pixels = Buffer.alloc(count * 3);
    const chance = random(this.seed + 7);
    const speckle = new Float32Array(count);
    // A sum of three draws gathers around the middle, more like real grain than a single draw.
    for (let i = 0; i < count; i++) speckle[i] = chance() + chance() + chance() - 1.5;
    // The grain grows with the scale, but its blur does not fall below 0.56 pixels, so small
    // pictures keep soft grain.
    soften(speckle, width, height, 1, 0.7 * Math.max(0.8, this.scale));
    const warm = [1 + warmth, 1, 1 - warmth];
    for (let y = 0, i = 0, k = 0; y < height; y++) {
      const v = (y / height - 0.5) * 2;
      for (let x = 0; x < width; x++, i += 3, k++) {
        const u = (x / width - 0.5) * 2;
        // Nothing is darkened while the sum is below 0.45; the corners reach 1.9, beyond 1.75, and
        // get the full vignette.
        const corner = 1 - vignette * smooth(0.45, 1.75, u * u + v * v * 0.9);
        for (let c = 0; c < 3; c++) {
          let value = light[i + c] * exposure * corner * warm[c] + lift;
          // Up to 0.6 light is left alone; above, it bends smoothly towards 1 without reaching it,
          // so highlights keep some drawing. A light of 1 becomes about 0.85.
          if (value > 0.6) value = 0.6 + 0.4 * (1 - Math.exp(-(value - 0.6) / 0.4));
          const screen = toScreen(Math.max(0, value));
          // Grain is strongest in the middle tones, as on film.
          const strength = grain * 2.4 * (0.35 + 2.6 * screen * (1 - screen));
          // One speckle serves all three channels, so the grain is grey, not coloured. `light`
          // itself is not changed by developing.
          pixels[i + c] = Math.min(255, Math.max(0, Math.round((screen + speckle[k] * strength) * 255)));
        }
      }
    }
    return sharp(pixels, { raw: { width, height, channels: 3 } });
  }
}

/** Blurs `channels` values a pixel in place: three running means make nearly a bell. */
function soften(values, width, height, channels, radius) {
  if (radius < 0.3) return values;
  // Picks the half width at which three running means spread about as far as a bell with `radius`
  // as its standard deviation: 5 gives 5, 14 gives 14. At least 1, or nothing would be blurred.
  const size = Math.max(0, Math.round((Math.sqrt(4 * radius * radius + 1) - 1) / 2)) || 1;
  // Even the narrowest mean is too strong for a small radius. Then a single pass is made and mixed
  // with the values from before: at 0.45, half of each.
  const weak = radius < 0.9 ? radius / 0.9 : 1;
  const before = weak < 1 ? values.slice() : undefined;
  const line = new Float32Array(Math.max(width, height));
  for (let pass = 0; pass < (weak < 1 ? 1 : 3); pass++) {
    for (let c = 0; c < channels; c++) {
      // Rows first, then columns: together they blur in both directions at far less cost than a
      // square around each pixel.
      for (let y = 0; y < height; y++) mean(values, y * width * channels + c, channels, width, size, line);
      for (let x = 0; x < width; x++) mean(values, x * channels + c, width * channels, height, size, line);
    }
  }
  if (before) for (let i = 0; i < values.length; i++) values[i] = before[i] + (values[i] - before[i]) * weak;
  return values;
}

function mean(values, start, step, length, size, line) {
  // Copied first, because the results overwrite the values that later windows still need.
  for (let i = 0, at = start; i < length; i++, at += step) line[i] = values[at];
  const share = 1 / (2 * size + 1);
  // The window starts one entry short. With size 2 the sum is 2a + a + b, and the loop adds c
  // before dividing by 5. The end values are repeated beyond the line, so the picture does not
  // darken at its edges.
  let sum = line[0] * size;
  for (let i = 0; i < size; i++) sum += line[Math.min(length - 1, i)];
  for (let i = 0, at = start; i < length; i++, at += step) {
    sum += line[Math.min(length - 1, i + size)];
    values[at] = sum * share;
    // The entry that leaves is taken off after use, so the work is the same for any size.
    sum -= line[Math.max(0, i - size)];
  }
}
