/** Chance that falls the same way each time: numbers from a seed, and soft noise. */

export function random(seed) {
  let state = typeof seed === 'string' ? textSeed(seed) : seed >>> 0;
  const next = () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let t = state;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
  next.between = (low, high) => low + (high - low) * next();
  next.around = (middle, spread) => middle + spread * (next() + next() + next() - 1.5) * 1.2;
  next.pick = list => list[Math.floor(next() * list.length)];
  return next;
}

export function textSeed(text) {
  let hash = 2166136261;
  for (const letter of text) hash = Math.imul(hash ^ letter.codePointAt(0), 16777619);
  return hash >>> 0;
}

function corner(x, y, seed) {
  let h = Math.imul(x, 374761393) + Math.imul(y, 668265263) + Math.imul(seed, 982451653);
  h = Math.imul(h ^ (h >>> 13), 1274126177);
  return ((h ^ (h >>> 16)) >>> 0) / 4294967296;
}

/** Smooth noise from 0 to 1. */
export function noise(x, y, seed = 0) {
  const x0 = Math.floor(x);
  const y0 = Math.floor(y);
  const fx = x - x0;
  const fy = y - y0;
  const u = fx * fx * fx * (fx * (fx * 6 - 15) + 10);
  const v = fy * fy * fy * (fy * (fy * 6 - 15) + 10);
  const a = corner(x0, y0, seed);
  const b = corner(x0 + 1, y0, seed);
  const c = corner(x0, y0 + 1, seed);
  const d = corner(x0 + 1, y0 + 1, seed);
  return a + (b - a) * u + (c - a) * v + (a - b - c + d) * u * v;
}

/** Layers of noise, each finer and fainter: clouds, fog, ridges. From 0 to 1. */
export function clouds(x, y, seed = 0, octaves = 5) {
  let sum = 0;
  let strength = 0.5;
  let total = 0;
  for (let i = 0; i < octaves; i++) {
    sum += strength * noise(x, y, seed + i * 17);
    total += strength;
    strength *= 0.5;
    // Turned a little at each step, so that no grid shows.
    const turned = x * 1.6 + y * 1.2;
    y = y * 1.6 - x * 1.2 + 5.3;
    x = turned + 2.7;
  }
  return sum / total;
}
