/** What the cameras on the walls see: the Pellingham Hotel in one night, and the farms around Fennick. */
import { Place, rough, stripes, tiles } from '../lib/place.js';
import { random } from '../lib/random.js';

const W = 240;
const H = 288;

/** Stands at x, z and looks where it is turned; 0 is away from us. */
function person(place, x, z, shade, turn) {
  const [s, c] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
  const at = (side, up, ahead) => [x + side * c + ahead * s, up, z - side * s + ahead * c];
  place.pole(at(0, 0, 0), at(0, 1.42, 0.04), 0.24, shade, { end: 0.17 });
  place.ball(...at(0, 1.4, 0.03), [0.23, 0.13, 0.15], shade, { turn });
  place.ball(...at(0, 1.66, 0.08), [0.11, 0.14, 0.13], 0.5);
  place.ball(...at(0, 1.71, 0.04), [0.125, 0.12, 0.135], 0.05);
  for (const side of [-1, 1]) place.pole(at(side * 0.23, 1.38, 0.02), at(side * 0.2, 1, 0.3), 0.06, shade);
  return at;
}

function chair(place, x, z, turn, shade) {
  const [s, c] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
  place.box(x, 0.42, z, 0.42, 0.05, 0.42, shade, { turn });
  place.box(x - 0.2 * s, 0.45, z - 0.2 * c, 0.42, 0.5, 0.04, shade, { turn });
  for (const [i, j] of [
    [-1, -1],
    [1, -1],
    [-1, 1],
    [1, 1],
  ]) {
    const [a, b] = [i * 0.18, j * 0.18];
    place.pole([x + a * c + b * s, 0, z - a * s + b * c], [x + a * c + b * s, 0.42, z - a * s + b * c], 0.018, shade);
  }
}

/** Four walls, a floor, and a ceiling above the camera. */
function room(place, { width, depth, height = 3, floor = 0.3, wall = 0.4, ceiling = 0.5 }) {
  place.box(0, -0.1, depth / 2, width, 0.1, depth, floor).box(0, height, depth / 2, width, 0.1, depth, ceiling);
  for (const side of [-1, 1]) place.box(side * (width / 2 + 0.05), 0, depth / 2, 0.1, height, depth, wall);
  return place.box(0, 0, depth + 0.05, width, height, 0.1, wall).box(0, 0, -0.05, width, height, 0.1, wall);
}

/** A late guest at the front desk, and nobody behind it. */
function desk(scale) {
  const place = new Place();
  room(place, { width: 5, depth: 5, height: 3.2, floor: tiles(0.62, 0.06, 0.55), wall: stripes(0.36, 0.28, 0.3) });
  place.box(0.1, 0, 3.4, 3, 1.05, 0.5, 0.14).box(0.1, 1.05, 3.35, 3.2, 0.06, 0.66, 0.34);
  // Eleven rooms, twelve keys.
  place.box(0.1, 1.5, 4.95, 2.1, 1.3, 0.06, 0.08);
  for (let i = 0; i < 12; i++) {
    const [x, y] = [-0.68 + (i % 4) * 0.52, 2.56 - Math.floor(i / 4) * 0.42];
    place.ball(x, y, 4.88, 0.06, 1).box(x, y - 0.27, 4.9, 0.07, 0.2, 0.03, 1);
  }
  place.pole([-1, 1.11, 3.4], [-1, 1.5, 3.4], 0.02, 0.5);
  place.pole([-1, 1.46, 3.4], [-1, 1.74, 3.4], 0.26, 1, { end: 0.13, glow: 1.2 });
  place.lamp(-1, 1.42, 3.4, 0.45, { size: 0.1 }).lamp(-1, 1.95, 3.6, 0.7, { size: 0.1 });
  place.pole([0.95, 1.11, 3.3], [0.95, 1.13, 3.3], 0.12, 0.2).ball(0.95, 1.13, 3.3, [0.1, 0.09, 0.1], 1);
  guest(place, 0.1, 2.65, -4);
  suitcase(place, 0.62, 0, 2.5, 70);
  return place.film('camera desk', W, H, scale, { from: [-1.2, 2.95, 0.1], to: [0.05, 1.2, 3.3], wide: 78, night: 1.2 });
}

/** In a hat and a long coat. */
function guest(place, x, z, turn) {
  const at = person(place, x, z, 0.1, turn);
  place.pole(at(0, 1.74, 0.05), at(0, 1.765, 0.05), 0.24, 0.2).pole(at(0, 1.76, 0.05), at(0, 1.9, 0.05), 0.14, 0.2, { end: 0.12 });
}

function suitcase(place, x, y, z, turn) {
  const [s, c] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
  place.box(x, y, z, 0.72, 0.48, 0.22, 0.26, { turn });
  for (const side of [-0.22, 0.22]) place.box(x + side * c, y, z - side * s, 0.055, 0.49, 0.235, 0.9, { turn });
  place.pole([x - 0.11 * c, y + 0.54, z + 0.11 * s], [x + 0.11 * c, y + 0.54, z - 0.11 * s], 0.025, 0.04);
}

/** The top floor. There is no Room 12. */
function corridor(scale) {
  const place = new Place();
  const wall = stripes(0.5, 0.4, 0.36);
  place.box(0, -0.1, 6, 3, 0.1, 14, 0.12).box(0, 0, 6, 1.2, 0.01, 14, 0.42).box(0, 2.8, 6, 3, 0.1, 14, 0.4);
  place.box(-1.55, 0, 6, 0.1, 2.8, 14, wall).box(1.55, 0, 6, 0.1, 2.8, 14, wall).box(0, 0, 11.5, 3, 2.8, 0.1, 0.4);
  for (const z of [2.4, 4.6, 6.8, 9])
    for (const side of [-1, 1]) {
      place.box(side * 1.49, 0, z, 0.06, 2.15, 1.05, 0.7).box(side * 1.46, 0.02, z, 0.06, 2.05, 0.85, 0.1);
      place.ball(side * 1.4, 1, z + 0.3, 0.045, 1);
    }
  place.box(1.42, 0.01, 4.6, 0.02, 0.05, 0.85, 1, { glow: 6 });
  for (const z of [4.3, 4.6, 4.9]) place.lamp(1.32, 0.05, z, 0.28, { size: 0.02 });
  for (const z of [3, 7, 11]) place.lamp(0, 2.6, z, 0.4);
  return place.film('camera corridor', W, H, scale, { from: [-0.6, 2.6, 0.2], to: [0.15, 0.35, 4.6], wide: 88, night: 1.2 });
}

/** The kitchen, while the butter burns. */
function kitchen(scale) {
  const place = new Place();
  room(place, { width: 4.6, depth: 4.6, height: 3, floor: tiles(0.42, 0.2, 0.4), wall: 0.6 });
  place.box(0.3, 0, 4.25, 2.2, 0.9, 0.7, 0.12).box(0.3, 0.9, 4.25, 2.24, 0.03, 0.72, 0.4);
  for (const x of [-0.25, 0.35, 0.95]) place.box(x, 0.25, 3.89, 0.46, 0.42, 0.02, 0.5);
  place.box(0.3, 2, 4.35, 1.4, 0.9, 0.5, 0.5);
  for (const [x, size] of [
    [-1.7, 0.17],
    [-1.35, 0.14],
    [-1.05, 0.11],
  ]) {
    place.pole([x, 1.75, 4.5], [x, 1.75, 4.56], size, 0.16).box(x, 1.85, 4.55, 0.03, 0.35, 0.02, 0.16);
  }
  // The pan burns.
  place.pole([0.75, 0.93, 4.05], [0.75, 1, 4.05], 0.22, 0.04).pole([0.62, 0.98, 3.9], [0.36, 1.02, 3.55], 0.025, 0.04);
  place.ball(0.75, 1.15, 4.05, [0.17, 0.2, 0.17], 1, { glow: 2 });
  for (const [x, top, wide] of [
    [0.74, 1.75, 0.13],
    [0.62, 1.5, 0.09],
    [0.87, 1.42, 0.09],
  ])
    place.pole([x, 1.15, 4.05], [x + 0.02, top, 4.05], wide, 1, { end: 0.01, glow: 2 });
  place.lamp(0.75, 1.4, 3.75, 0.9, { size: 0.12 });
  const at = person(place, -0.12, 3.3, 0.85, 40);
  place.pole(at(0, 1.74, 0.06), at(0, 1.98, 0.05), 0.12, 1).ball(...at(0, 2.02, 0.05), [0.19, 0.12, 0.19], 1);
  // The table with the toast.
  place.box(-0.9, 0.82, 1.75, 1.3, 0.06, 0.8, 0.34).box(-0.9, 0, 1.75, 1.1, 0.82, 0.6, 0.14);
  place.pole([-0.8, 0.88, 1.75], [-0.8, 0.9, 1.75], 0.24, 1).box(-0.84, 0.9, 1.78, 0.2, 0.04, 0.2, 0.3, { turn: 20 });
  place.lamp(0, 2.9, 2, 1.2, { size: 0.2 });
  return place.film('camera kitchen', W, H, scale, { from: [-1.7, 2.75, 0.2], to: [0.3, 0.95, 3.6], wide: 80, night: 1 });
}

/** The lift has stopped where nobody called it. Inside stands a plate of toast. */
function lift(scale) {
  const place = new Place();
  place.box(0, -0.1, 2, 5, 0.1, 5, tiles(0.5, 0.16, 0.5)).box(0, 3.2, 2, 5, 0.1, 5, 0.4);
  for (const side of [-1, 1]) {
    place.box(side * 1.75, 0, 3.1, 2.1, 3.2, 0.2, 0.3).box(side * 0.78, 0, 3, 0.16, 2.4, 0.3, 0.6);
    place.box(side * 2.5, 0, 1.5, 0.1, 3.2, 4, 0.3);
    place.box(side * 0.75, 0, 3.9, 0.06, 2.3, 1.5, 0.6);
  }
  place.box(0, 2.3, 3.1, 1.5, 0.9, 0.2, 0.3).box(0, 2.3, 3, 1.72, 0.14, 0.3, 0.6);
  place.box(0, -0.04, 3.9, 1.5, 0.05, 1.5, 0.5).box(0, 0, 4.65, 1.5, 2.3, 0.06, 0.7).box(0, 2.3, 3.95, 1.5, 0.05, 1.5, 0.7);
  // The gate is pushed to one side.
  for (let i = 0; i < 5; i++) place.pole([-0.68 + i * 0.07, 0, 3.1], [-0.68 + i * 0.07, 2.3, 3.1], 0.014, 0.1);
  // The dial with the floors.
  place.pole([0, 2.75, 3], [0, 2.75, 2.96], 0.3, 0.95).box(0, 2.4, 2.97, 0.7, 0.35, 0.1, 0.3);
  place.pole([0, 2.78, 2.94], [0.17, 2.95, 2.94], 0.018, 0.02);
  place.pole([0.1, 0.01, 3.75], [0.1, 0.04, 3.75], 0.24, 1).box(0.07, 0.04, 3.72, 0.2, 0.05, 0.2, 0.25, { turn: 30 });
  place.lamp(0, 2.15, 3.9, 1.5, { size: 0.2 });
  return place.film('camera lift', W, H, scale, { from: [-1.3, 2.9, -0.6], to: [0, 1.05, 3.2], wide: 74, night: 1.3 });
}

/** Down the middle of the stairs. */
function stairs(scale) {
  const place = new Place();
  const [outer, inner] = [2.1, 0.95];
  for (let floor = 0; floor < 4; floor++) {
    for (let side = 0; side < 4; side++) {
      const turn = side * 90;
      const [s, c] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
      const put = (a, b) => [a * c + b * s, -a * s + b * c];
      const base = -3 * floor - side * 0.75;
      const middle = (outer + inner) / 2;
      for (let step = 0; step < 6; step++) {
        const [x, z] = put(-inner + (step + 0.5) * ((2 * inner) / 6), middle);
        place.box(x, base - (step + 1) * 0.125 - 0.12, z, (2 * inner) / 6, 0.12, outer - inner, step % 2 ? 0.55 : 0.42, { turn });
      }
      const [x, z] = put(middle, middle);
      place.box(x, base - 0.87, z, outer - inner, 0.12, outer - inner, 0.6);
      const rail = (a, up) => [put(a, inner)[0], base + up, put(a, inner)[1]];
      place.pole(rail(-inner, 0.85), rail(inner, 0.1), 0.05, 0.08);
      for (let i = 0; i < 5; i++) {
        const a = -inner + (i + 0.5) * ((2 * inner) / 5);
        const drop = (-0.75 * (i + 0.5)) / 5;
        place.pole(rail(a, 0.85 + drop), rail(a, drop), 0.014, 0.08);
      }
    }
    place.lamp(0, -3 * floor - 1, 0, 0.5, { size: 0.1 });
  }
  for (const side of [-1, 1]) place.box(side * 2.2, -14, 0, 0.1, 18, 4.6, 0.3).box(0, -14, side * 2.2, 4.6, 18, 0.1, 0.3);
  place.box(0, -13, 0, 4.4, 0.1, 4.4, tiles(0.9, 0.1, 0.5));
  place.lamp(0, -10.5, 0, 9, { size: 0.1 });
  return place.film('camera stairs', W, H, scale, { from: [0.25, 2.3, -0.25], to: [0, -5, 0.05], wide: 92, night: 1.2 });
}

/** The front steps. Somebody has put down a suitcase. */
function entrance(scale) {
  const place = new Place({ sky: 0.05, haze: 0.06 });
  place.box(0, -0.9, 8, 60, 0.1, 60, rough(0.16, 0.4, 0.6)).box(0, -0.82, 10, 1.7, 0.03, 14, 0.55);
  for (let i = 0; i < 5; i++) place.box(0, -0.16 * (i + 1), 1.2 + i * 0.17, 2.5 + i * 0.16, 0.15, 2 + i * 0.34, 0.6);
  place.box(0, 0, 1.35, 1.3, 0.02, 0.8, 0.08);
  for (const side of [-1, 1]) {
    place.pole([side * 1.35, -0.8, 3], [side * 1.35, 1.2, 3], 0.05, 0.06).ball(side * 1.35, 1.38, 3, 0.2, 1, { glow: 4 });
    place.lamp(side * 1.35, 1.38, 3, 1.5, { size: 0.15 });
    place.box(side * 1.25, -0.85, 6.6, 0.4, 2, 0.4, 0.5).ball(side * 1.25, 1.35, 6.6, 0.24, 0.5);
    for (let i = 0; i < 14; i++) {
      const x = side * (1.6 + i * 0.3);
      place.pole([x, -0.85, 6.6], [x, 0.85, 6.6], 0.025, 0.03);
    }
    place.box(side * 3.6, 0.55, 6.6, 4.4, 0.05, 0.05, 0.03);
  }
  suitcase(place, 0.05, 0.02, 1.5, 20);
  return place.film('camera entrance', W, H, scale, { from: [-0.35, 2.5, -0.5], to: [0.05, -0.1, 2.35], wide: 88, night: 1.3 });
}

/** Breakfast is laid. One candle burns already. */
function diningRoom(scale) {
  const place = new Place();
  room(place, { width: 6, depth: 6.6, height: 3, floor: stripes(0.2, 0.14, 0.3), wall: 0.35 });
  for (const [x, z, lit] of [
    [-1.4, 1.9],
    [1.25, 1.8],
    [0, 3.5, true],
    [-1.9, 5],
    [1.9, 5.1],
  ]) {
    place.pole([x, 0.15, z], [x, 0.76, z], 0.62, 0.9, { end: 0.56 });
    for (const turn of [45, 135, 225, 315]) {
      const angle = (turn * Math.PI) / 180;
      chair(place, x - 0.85 * Math.sin(angle), z - 0.85 * Math.cos(angle), turn, 0.07);
      place.pole([x - 0.34 * Math.sin(angle), 0.765, z - 0.34 * Math.cos(angle)], [x - 0.34 * Math.sin(angle), 0.775, z - 0.34 * Math.cos(angle)], 0.13, 0.3);
    }
    if (!lit) continue;
    place.pole([x, 0.77, z], [x, 1.08, z], 0.035, 1).ball(x, 1.17, z, [0.04, 0.09, 0.04], 1, { glow: 9 });
    place.lamp(x, 1.45, z, 1.3, { size: 0.04 });
  }
  return place.film('camera dining', W, H, scale, { from: [-0.4, 2.85, 0.15], to: [0, 0.45, 3.2], wide: 98, night: 1.2 });
}

/** The laundry. One sheet dries standing. */
function laundry(scale) {
  const place = new Place();
  room(place, { width: 4.4, depth: 3.9, height: 2.8, floor: tiles(0.4, 0.14, 0.4), wall: 0.4 });
  for (const x of [-1.62, -0.82, -0.02, 0.78, 1.58]) {
    place.box(x, 0, 3.5, 0.74, 1.05, 0.7, 0.75).box(x, 0.88, 3.14, 0.72, 0.13, 0.02, 0.25);
    place.pole([x, 0.47, 3.15], [x, 0.47, 3.1], 0.27, 0.3).pole([x, 0.47, 3.11], [x, 0.47, 3.07], 0.2, 0.02);
  }
  const [x, z] = [0.15, 2];
  place.ball(x, 1.52, z, [0.17, 0.21, 0.17], 1).pole([x, 1.05, z], [x, 1.5, z], 0.3, 1, { end: 0.14 });
  place.pole([x, 0.02, z], [x, 1.06, z], 0.42, 1, { end: 0.3 });
  for (let i = 0; i < 9; i++) {
    const [s, c] = [Math.sin((i / 9) * 2 * Math.PI), Math.cos((i / 9) * 2 * Math.PI)];
    place.pole([x + 0.44 * s, 0, z + 0.44 * c], [x + 0.22 * s, 1.15, z + 0.22 * c], 0.1, 1, { end: 0.05 });
  }
  for (const side of [-1, 1]) place.ball(x - 0.05 + side * 0.065, 1.56, z - 0.15, [0.035, 0.055, 0.035], 0);
  place.pole([-1.25, 0, 1.7], [-1.25, 0.5, 1.7], 0.28, 0.2, { end: 0.38 }).ball(-1.25, 0.5, 1.7, [0.34, 0.2, 0.34], 0.9);
  place.lamp(-0.8, 2.6, 1.4, 1.8, { size: 0.15 });
  return place.film('camera laundry', W, H, scale, { from: [-0.9, 2.5, 0.1], to: [0.1, 0.75, 2.2], wide: 86, night: 0.8 });
}

/** It looks where it is turned; 0 is away from us. */
function fox(place, x, z, turn) {
  const [s, c] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
  const at = (side, up, ahead) => [x + side * c + ahead * s, up, z - side * s + ahead * c];
  const coat = 0.42;
  place.ball(...at(0, 0.42, 0), [0.1, 0.115, 0.4], coat, { turn }).ball(...at(0, 0.42, 0.19), [0.1, 0.14, 0.2], coat, { turn });
  for (const [side, ahead] of [
    [-0.07, 0.3],
    [0.06, 0.17],
    [-0.07, -0.2],
    [0.06, -0.32],
  ])
    place.pole(at(side, 0, ahead + 0.02), at(side, 0.38, ahead), 0.025, 0.03, { end: 0.055 });
  place.pole(at(0, 0.44, 0.24), at(0, 0.64, 0.42), 0.11, coat, { end: 0.075 });
  place.ball(...at(0, 0.66, 0.45), [0.105, 0.09, 0.11], coat, { turn });
  place.pole(at(0, 0.64, 0.5), at(0, 0.6, 0.7), 0.065, 0.85, { end: 0.02 }).ball(...at(0, 0.61, 0.7), 0.024, 0);
  for (const side of [-1, 1]) {
    place.pole(at(side * 0.06, 0.71, 0.42), at(side * 0.1, 0.88, 0.4), 0.06, 0.08, { end: 0.004 });
    place.ball(...at(side * 0.05, 0.68, 0.55), 0.02, 1, { glow: 6 });
  }
  // A brush with a white tip.
  place.pole(at(0, 0.44, -0.34), at(0, 0.36, -0.6), 0.04, coat, { end: 0.12 }).ball(...at(0, 0.35, -0.66), [0.125, 0.125, 0.17], coat, { turn });
  place.pole(at(0, 0.34, -0.74), at(0, 0.3, -1.02), 0.115, 0.95, { end: 0.01 });
}

const meadow = rough(0.3, 0.25, 0.7);

/** The edge of the wood, and who comes out of it. */
function woodPath(scale) {
  const place = new Place({ sky: 0.04, haze: 0.06 });
  const chance = random(31);
  place.box(0, -0.1, 10, 60, 0.1, 60, rough(0.2, 0.2, 0.8)).box(0.1, -0.02, 8, 1, 0.03, 24, rough(0.6, 0.3, 0.4));
  for (let i = 0; i < 30; i++) {
    const side = i % 2 ? 1 : -1;
    const z = 2.6 + i * 0.36;
    const x = 0.1 + side * chance.between(0.95, 1.3 + i * 0.16);
    const lean = chance.around(0, 0.3);
    place.pole([x, -0.1, z], [x + lean, 7, z], chance.between(0.1, 0.2), rough(0.5, 0.12, 0.6), { end: 0.07 });
    for (let n = 0; n < 2; n++) {
      const y = chance.between(1.4, 3);
      const tip = [x + chance.around(0, 1.2), y + 0.8, z + chance.around(0, 0.5)];
      place.pole([x + (lean * y) / 7, y, z], tip, 0.035, 0.4, { end: 0.008 });
    }
  }
  fox(place, 0.14, 2.25, 248);
  return place.film('camera wood', W, H, scale, { from: [-0.1, 1.65, 0], to: [0.12, 0.5, 2.2], wide: 70, night: 3.4 });
}

/** The hen-house. All are there, and all are awake. */
function henHouse(scale) {
  const place = new Place();
  room(place, { width: 3.4, depth: 3, height: 2.3, floor: rough(0.6, 0.06, 0.6), wall: stripes(0.3, 0.24, 0.28) });
  const hen = (x, y, z, shade, turn) => {
    const [s, c] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
    const at = (up, ahead) => [x + ahead * s, y + up, z + ahead * c];
    place.ball(...at(0.17, 0), [0.14, 0.15, 0.2], shade, { turn });
    place.pole(at(0.2, 0.1), at(0.38, 0.17), 0.09, shade, { end: 0.05 }).ball(...at(0.4, 0.18), 0.06, shade);
    place.pole(at(0.4, 0.23), at(0.38, 0.3), 0.022, 0.9, { end: 0.003 }).ball(...at(0.47, 0.17), [0.015, 0.035, 0.04], 0.1, { turn });
    place.pole(at(0.2, -0.13), at(0.42, -0.29), 0.09, shade, { end: 0.03 });
  };
  const shades = [0.9, 0.16, 0.9, 0.5, 0.9, 0.16, 0.9];
  [
    [1.25, 2.45, [-1.2, -0.72, -0.2, 0.34, 0.85, 1.32]],
    [0.62, 1.85, [-0.95, -0.35, 0.6, 1.15]],
  ].forEach(([y, z, places], row) => {
    place.pole([-1.7, y - 0.03, z], [1.7, y - 0.03, z], 0.035, 0.5);
    places.forEach((x, i) => hen(x, y, z, shades[(i + row * 3) % 7], 180 + ((i * 53 + row * 31) % 70) - 35));
  });
  hen(0.15, 0, 1.2, 0.9, 150);
  for (const [x, z] of [
    [-0.5, 1.25],
    [-0.36, 1.3],
    [-0.43, 1.16],
  ])
    place.ball(x, 0.05, z, [0.05, 0.05, 0.065], 1);
  place.lamp(0.7, 2.1, 1, 1.3);
  return place.film('camera hens', W, H, scale, { from: [-0.5, 2.05, 0.12], to: [0.05, 0.9, 2.1], wide: 84, night: 1.1 });
}

/** The churchyard. Somebody has dug, and gone to fetch something. */
function churchyard(scale) {
  const place = new Place({ sky: 0.06, haze: 0.07 });
  place.box(0, -0.1, 10, 60, 0.1, 60, meadow);
  const stone = (x, z, height, turn, shade = 0.6) => {
    const [s, c] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
    place.box(x, -0.05, z, 0.62, height, 0.13, rough(shade, 0.2, 0.3), { turn, tilt: turn / 3 });
    place.pole([x - 0.065 * s, height - 0.05, z - 0.065 * c], [x + 0.065 * s, height - 0.05, z + 0.065 * c], 0.31, shade);
  };
  [
    [-1.5, 3, 0.75, 8],
    [1.35, 3.1, 0.7, -9],
    [-0.25, 4.7, 0.85, 3],
    [-1.9, 5.2, 0.7, -6],
    [1.5, 5.3, 0.9, 7],
    [-0.8, 7.2, 0.8, 5],
    [0.9, 7.5, 0.75, -8],
    [2.9, 7.6, 0.8, 4],
    [-2.9, 7.8, 0.9, -4],
  ].forEach(one => stone(...one));
  place.box(3, 0, 4.2, 0.14, 1.5, 0.14, 0.5).box(3, 0.95, 4.2, 0.75, 0.14, 0.14, 0.5);
  // The hole, the heap, the spade and the lantern.
  place.box(-0.1, 0, 3, 0.85, 0.012, 1.7, 0.005).ball(0.85, 0, 2.3, [0.42, 0.28, 0.6], rough(0.2, 0.1, 0.7));
  place.pole([0.75, 0.1, 2.35], [0.95, 1.15, 2.5], 0.022, 0.7).pole([0.86, 1.15, 2.5], [1.04, 1.15, 2.5], 0.025, 0.7);
  place.box(-0.8, 0, 2.5, 0.2, 0.04, 0.2, 0.1).box(-0.8, 0.04, 2.5, 0.13, 0.22, 0.13, 1, { glow: 5 });
  place.pole([-0.8, 0.26, 2.5], [-0.8, 0.38, 2.5], 0.13, 0.1, { end: 0.02 });
  place.lamp(-0.8, 0.4, 2.4, 1.1, { size: 0.05 });
  return place.film('camera churchyard', W, H, scale, { from: [0.3, 2.7, -0.4], to: [0, 0.1, 3.3], wide: 80, night: 3 });
}

/** The barn. The tractor has one eye open. */
function barn(scale) {
  const place = new Place();
  room(place, { width: 6, depth: 6, height: 3.6, floor: rough(0.3, 0.2, 0.6), wall: stripes(0.26, 0.18, 0.5) });
  const [x, z] = [0, 3.1];
  for (const side of [-1, 1]) {
    place.pole([x + side * 0.72, 0.75, z + 0.9], [x + side * 1.14, 0.75, z + 0.9], 0.75, 0.06);
    place.pole([x + side * 0.7, 0.75, z + 0.9], [x + side * 1.16, 0.75, z + 0.9], 0.4, 0.75);
    place.pole([x + side * 0.5, 0.4, z - 0.95], [x + side * 0.76, 0.4, z - 0.95], 0.4, 0.06);
    place.pole([x + side * 0.48, 0.4, z - 0.95], [x + side * 0.78, 0.4, z - 0.95], 0.2, 0.75);
    place.box(x + side * 0.93, 1.5, z + 0.9, 0.46, 0.06, 1.2, 0.5);
    for (const back of [0.45, 1.35]) place.pole([x + side * 0.58, 1.3, z + back], [x + side * 0.55, 2.45, z + back], 0.035, 0.4);
    place.pole([x + side * 0.21, 1.08, z - 1.33], [x + side * 0.21, 1.08, z - 1.2], 0.11, 0.2, { glow: side < 0 ? 5 : 0 });
  }
  place.box(x, 0.65, z - 0.35, 0.66, 0.72, 1.75, 0.55).box(x, 0.72, z - 1.235, 0.5, 0.5, 0.02, 0.08);
  place.box(x, 0.6, z + 0.9, 1.2, 0.75, 0.9, 0.4).box(x, 2.45, z + 0.9, 1.35, 0.07, 1.15, 0.6);
  place.pole([x + 0.2, 1.35, z - 0.6], [x + 0.2, 2, z - 0.6], 0.04, 0.08);
  place.lamp(x - 0.25, 1.05, z - 2.1, 0.8, { size: 0.05 });
  for (const [bx, by, bz, turn] of [
    [-2.3, 0, 4.6, 5],
    [-2.25, 0.5, 4.7, -6],
    [-2.35, 1, 4.6, 3],
    [-2.3, 0, 3.4, -4],
    [-2.35, 0.5, 3.5, 8],
    [2.3, 0, 4.9, 6],
    [2.35, 0.5, 4.8, -5],
  ])
    place.box(bx, by, bz, 0.9, 0.48, 1.1, rough(0.75, 0.05, 0.4), { turn });
  return place.film('camera barn', W, H, scale, { from: [1.9, 3.1, 0.15], to: [-0.15, 0.95, 3.1], wide: 86, night: 2.6 });
}

/** The last bus has gone. */
function busStop(scale) {
  const place = new Place({ sky: 0.04, haze: 0.07 });
  place.box(0, -0.2, 10, 60, 0.1, 60, rough(0.14, 0.1, 0.3)).box(0, -0.1, 5.6, 30, 0.1, 3, tiles(0.42, 0.36, 0.6));
  for (let i = -5; i < 6; i++) place.box(i * 2.2, -0.1, 2.1, 1.2, 0.01, 0.13, 0.9);
  place.box(0, 0, 6.2, 3, 2.2, 0.05, 0.32).box(0, 2.25, 5.6, 3.3, 0.09, 1.6, 0.5).box(0, 0.45, 5.85, 2.2, 0.07, 0.4, 0.7);
  for (const side of [-1, 1]) {
    place.box(side * 1.48, 0, 5.7, 0.05, 2.2, 1.1, 0.3).pole([side * 0.9, 0, 5.85], [side * 0.9, 0.45, 5.85], 0.03, 0.1);
  }
  place.box(0, 2.17, 5.6, 1.2, 0.06, 0.12, 1, { glow: 5 }).lamp(0, 2.1, 5.5, 2.6, { size: 0.15 });
  place.pole([2.15, 0, 4.9], [2.15, 2.5, 4.9], 0.035, 0.5).pole([2.15, 2.55, 4.92], [2.15, 2.55, 4.87], 0.3, 0.9);
  // Whoever waits here does not look out for the bus.
  person(place, -0.35, 5.45, 0.08, 8);
  for (let i = 0; i < 9; i++) place.pole([-8 + i * 2.1, -0.1, 9.5], [-8 + i * 2.1, 3.5 + ((i * 37) % 5) * 0.5, 9.5], 1.3, 0.1, { end: 0.01 });
  return place.film('camera bus', W, H, scale, { from: [-1.1, 3.3, 0.6], to: [0, 1, 5.4], wide: 64, night: 3 });
}

/** The scarecrow keeps watch over the pumpkins, and one of them over him. */
function pumpkinField(scale) {
  const place = new Place({ sky: 0.06, haze: 0.06 });
  const chance = random(12);
  place.box(0, -0.1, 10, 60, 0.1, 60, (x, y, z) => meadow(x, y, z) * (0.6 + 0.4 * Math.sin(x * 5)));
  const [x, z] = [0, 3.6];
  place.pole([x, 0, z], [x, 1.9, z], 0.04, 0.4).pole([x - 0.85, 1.42, z], [x + 0.85, 1.5, z], 0.035, 0.4);
  place.pole([x, 0.62, z], [x, 1.52, z], 0.34, 0.32, { end: 0.17 });
  for (const side of [-1, 1]) place.pole([x + side * 0.1, 1.45, z], [x + side * 0.68, 1.42 + side * 0.03, z], 0.1, 0.32, { end: 0.13 });
  place.ball(x, 1.72, z, [0.15, 0.18, 0.15], 0.8);
  place.pole([x, 1.8, z], [x + 0.02, 1.83, z], 0.3, 0.08).pole([x, 1.82, z], [x + 0.05, 2.12, z], 0.17, 0.08, { end: 0.08 });
  place.ball(x + 0.72, 1.6, z, [0.12, 0.08, 0.07], 0.02).ball(x + 0.6, 1.68, z, 0.05, 0.02);
  for (let i = 0; i < 22; i++) {
    const [px, pz] = [(i % 2 ? 1 : -1) * chance.between(0.55, 3), 1.9 + i * 0.28];
    const size = chance.between(0.17, 0.3);
    const ribs = (a, b, c) => 0.5 + 0.16 * Math.cos(9 * Math.atan2(a - px, c - pz));
    place.ball(px, size * 0.7, pz, [size, size * 0.8, size], ribs).pole([px, size * 1.4, pz], [px + 0.03, size * 1.4 + 0.1, pz], 0.025, 0.2);
  }
  const face = (turn, lift) => {
    const [t, l] = [turn, lift].map(degrees => (degrees * Math.PI) / 180);
    return [0.1 + 0.4 * Math.cos(l) * Math.sin(t), 0.3 + 0.34 * Math.sin(l), 2.2 - 0.4 * Math.cos(l) * Math.cos(t)];
  };
  place.ball(0.1, 0.3, 2.2, [0.42, 0.36, 0.42], (a, b, c) => 0.2 + 0.08 * Math.cos(9 * Math.atan2(a - 0.1, c - 2.2)));
  place.pole([0.1, 0.62, 2.2], [0.15, 0.78, 2.2], 0.04, 0.2);
  for (const turn of [-36, 8]) place.ball(...face(turn, 38), 0.08, 1, { glow: 2.4 });
  for (const turn of [-50, -38, -26, -14, -2, 10, 22]) {
    place.ball(...face(turn, -4 + 0.012 * (turn + 14) ** 2), 0.042, 1, { glow: 2.4 });
  }
  place.lamp(0, 0.25, 1.35, 0.3, { size: 0.1 });
  return place.film('camera field', W, H, scale, { from: [-0.5, 2.5, 0], to: [0, 0.95, 3.1], wide: 72, night: 3.4 });
}

/** The playground. There is no wind. */
function playground(scale) {
  const place = new Place({ sky: 0.05, haze: 0.05 });
  place.box(0, -0.1, 10, 60, 0.1, 60, meadow).box(0.1, -0.02, 4, 3.6, 0.03, 2.6, rough(0.7, 0.1, 0.25));
  const top = 2.3;
  place.pole([-1.5, top, 4], [1.7, top, 4], 0.05, 0.85);
  for (const x of [-1.5, 1.7]) for (const side of [-1, 1]) place.pole([x, 0, 4 + side * 0.75], [x, top, 4], 0.045, 0.85);
  // One hangs, the other is on its way up.
  for (const [x, swing] of [
    [-0.6, 0],
    [0.8, -62],
  ]) {
    const [s, c] = [Math.sin((swing * Math.PI) / 180), Math.cos((swing * Math.PI) / 180)];
    const [y, z] = [top - 1.8 * c, 4 + 1.8 * s];
    for (const side of [-0.23, 0.23]) place.pole([x + side, top, 4], [x + side, y, z], 0.016, 0.9);
    place.pole([x - 0.28, y, z], [x + 0.28, y, z], 0.07, 0.06);
  }
  place.pole([3.4, 0, 8], [3.4, 4, 8], 0.05, 0.2).ball(3.4, 4, 8, 0.2, 1, { glow: 3 }).lamp(3.2, 3.9, 7.8, 14, { size: 0.1 });
  for (let i = 0; i < 12; i++) place.pole([-7 + i * 1.4, 0, 10.5], [-7 + i * 1.4, 1.1, 10.5], 0.06, 0.4);
  place.box(0, 0.85, 10.5, 20, 0.08, 0.05, 0.4).box(0, 0.4, 10.5, 20, 0.08, 0.05, 0.4);
  return place.film('camera playground', W, H, scale, { from: [-1.5, 2.7, -0.5], to: [0.25, 1, 4], wide: 76, night: 4.5 });
}

/** The lane at the farm gate. Somebody is coming. */
function farmGate(scale) {
  const place = new Place({ sky: 0.07, haze: 0.075 });
  place.box(0, -0.1, 20, 90, 0.1, 90, meadow).box(0, -0.02, 14, 2.6, 0.03, 40, rough(0.42, 0.3, 0.3)).box(0, 0, 14, 0.5, 0.02, 40, meadow);
  for (const side of [-1, 1]) {
    place.box(side * 1.65, -0.1, 4, 0.24, 1.5, 0.24, 0.55);
    for (let i = 0; i < 12; i++) place.ball(side * (2.3 + (i % 3) * 0.2), 0.3, 4.6 + i * 1.3, [0.7, 0.8, 0.9], rough(0.2, 0.1, 0.8));
  }
  for (const y of [0.2, 0.42, 0.64, 0.86, 1.1]) place.box(0, y, 4, 3.1, 0.08, 0.05, 0.85);
  for (const x of [-1.5, 0, 1.5]) place.box(x, 0.15, 3.97, 0.09, 1.05, 0.05, 0.85);
  place.pole([-1.45, 0.25, 3.94], [0, 1.1, 3.94], 0.04, 0.85);
  place.box(0, 0.3, 11.5, 1.8, 0.65, 3.4, 0.004).box(0, 0.95, 12, 1.5, 0.55, 1.8, 0.004);
  for (const side of [-1, 1]) place.ball(side * 0.62, 0.68, 9.75, 0.16, 1, { glow: 14 }).lamp(side * 0.62, 0.75, 9.4, 7, { size: 0.1 });
  return place.film('camera gate', W, H, scale, { from: [-0.5, 2.9, 0], to: [0, 0.85, 5.2], wide: 66, night: 3.2 });
}

const camera = (name, draw) => ({
  file: `content/media/images/gridreset_cam_${name}.jpg`,
  draw,
  kilobytes: 16,
  finish: { grain: 0.03, vignette: 0.5 },
});

export default [
  camera('hu1_1', desk),
  camera('hu1_2', corridor),
  camera('hu1_3', kitchen),
  camera('hu1_4', lift),
  camera('hu1_5', stairs),
  camera('hu1_6', entrance),
  camera('hu1_7', diningRoom),
  camera('hu1_8', laundry),
  camera('ha3_1', woodPath),
  camera('ha3_2', henHouse),
  camera('ha3_3', churchyard),
  camera('ha3_4', barn),
  camera('ha3_5', busStop),
  camera('ha3_6', pumpkinField),
  camera('ha3_7', playground),
  camera('ha3_8', farmGate),
];
