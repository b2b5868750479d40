/** What the camera wall shows where a story has no photographs: six small night scenes and two tiles of noise. */
import { Chance, numbered } from '../frame/seeds';

/**
 * All are data URLs. `feeds` are JPEGs in the order of `SCENES`; `grain` and `stat` are PNGs,
 * which keep their transparency.
 */
export interface CameraFeedSet {
  feeds: readonly string[];
  grain: string;
  stat: string;
}

type Brush = CanvasRenderingContext2D;

/**
 * The scenes are written in pixels of this square, often with a plain 96 or 48 for its edge or
 * middle. Another size would mean redrawing them.
 */
const SIDE = 96;
const TILE = 64;

let painted: CameraFeedSet | undefined;

/** Painted once while the app runs. */
export function cameraFeeds(): CameraFeedSet {
  return (painted ??= {
    feeds: SCENES.map((paint, k) => feed(paint, numbered(1_234 + 977 * k))),
    grain: noise(255, 99),
    stat: noise(40, 7),
  });
}

/**
 * The order matters: the scene, then the darkened edges, then grey and grain over both. The grain
 * goes on with the scene's own `next`, so one more draw in a scene also changes its grain.
 */
function feed(paint: (brush: Brush, next: Chance) => void, next: Chance): string {
  const { canvas, brush } = newCanvas(SIDE);
  paint(brush, next);
  // Clear up to 28.8 pixels from the middle, then darker towards 72. The corners lie about 67.9
  // away and so get roughly 50% black.
  const vignette = brush.createRadialGradient(48, 48, 28.8, 48, 48, 72);
  vignette.addColorStop(0, 'rgb(0 0 0 / 0%)');
  vignette.addColorStop(1, 'rgb(0 0 0 / 55%)');
  fill(brush, vignette);

  const picture = brush.getImageData(0, 0, SIDE, SIDE);
  const { data } = picture;
  for (let i = 0; i < data.length; i += 4) {
    // The weights add up to 1, so brightness is kept, and the grain moves it by up to 17 either
    // way: a grey of 100 ends between 83 and 117. The pixel array clamps what falls outside 0 to
    // 255.
    data[i] = data[i + 1] = data[i + 2] = 0.3 * data[i] + 0.59 * data[i + 1] + 0.11 * data[i + 2] + 34 * (next() - 0.5);
  }
  brush.putImageData(picture, 0, 0);
  return canvas.toDataURL('image/jpeg', 0.7);
}

/**
 * `opacity` is the highest alpha out of 255, drawn anew for each pixel: 255 reaches nearly opaque,
 * 40 at most about 16%.
 */
function noise(opacity: number, seed: number): string {
  const next = numbered(seed);
  const { canvas, brush } = newCanvas(TILE);
  const picture = brush.createImageData(TILE, TILE);
  const { data } = picture;
  for (let i = 0; i < data.length; i += 4) {
    data[i] = data[i + 1] = data[i + 2] = 255 * next();
    data[i + 3] = opacity * next();
  }
  brush.putImageData(picture, 0, 0);
  return canvas.toDataURL('image/png');
}

const SCENES: readonly ((brush: Brush, next: Chance) => void)[] = [
  corridor,
  carPark,
  walkway,
  woodlandPath,
  petrolStation,
  porch,
];

function corridor(brush: Brush): void {
  fill(brush, '#1c1c1c');
  polygon(brush, '#3a3a3a', [0, 0, 96, 0, 56, 34, 40, 34]);
  polygon(brush, '#2c2c2c', [0, 96, 96, 96, 56, 47, 40, 47]);
  polygon(brush, '#484848', [0, 0, 40, 34, 40, 47, 0, 96]);
  polygon(brush, '#404040', [96, 0, 56, 34, 56, 47, 96, 96]);
  box(brush, '#0c0c0c', 40, 34, 16, 13);
  // Doors on both walls; depth runs from 0 at the viewer to 1 at the far end. At 0.46 a door
  // starts at x 18.4 and is 5.86 wide. `foot` follows the wall's lower edge, from 96 at x 0 to 47
  // at x 40, and the second polygon mirrors the first about x 48.
  for (const depth of [0.18, 0.46, 0.68]) {
    const x = 40 * depth;
    const width = 9 * (1 - depth) + 1;
    const top = (at: number) => 34 * (at / 40) + 6 * (1 - depth);
    const foot = (at: number) => 96 - 49 * (at / 40);
    polygon(brush, '#151515', [x, top(x), x + width, top(x + width), x + width, foot(x + width), x, foot(x)]);
    polygon(brush, '#121212', [
      96 - x,
      top(x),
      96 - x - width,
      top(x + width),
      96 - x - width,
      foot(x + width),
      96 - x,
      foot(x),
    ]);
  }
  // Ceiling lamps shrink with depth: the nearest is about 25.9 wide at y 4.1, the farthest about
  // 6.6 wide at y 29.2.
  for (const depth of [0.12, 0.38, 0.6, 0.76, 0.86]) {
    const width = 26 * (1 - depth) + 3;
    const y = 34 * depth;
    glow(brush, 48, y, 34 * (1 - depth) + 6, 0.34);
    box(brush, '#f4f4f4', 48 - width / 2, y, width, 3 * (1 - depth) + 1);
  }
}

function carPark(brush: Brush, next: Chance): void {
  fill(brush, '#000');
  skyline(brush, '#141414', 36, 22, next);
  const ground = brush.createLinearGradient(0, 38, 0, SIDE);
  ground.addColorStop(0, '#181818');
  ground.addColorStop(1, '#3c3c3c');
  // Covers the lower part of the skyline, which reaches down to the bottom edge.
  box(brush, ground, 0, 38, SIDE, 58);
  for (let n = 0; n < 6; n++) line(brush, 'rgb(255 255 255 / 22%)', 1, 6 + 16 * n, 58, 20 * n - 6, 96);
  glow(brush, 62, 66, 38, 0.5);
  box(brush, '#2a2a2a', 72, 14, 2, 52);
  box(brush, '#2a2a2a', 62, 13, 12, 2);
  box(brush, '#fff', 61, 14, 5, 2);
  glow(brush, 63, 15, 8, 0.9);
  box(brush, '#0d0d0d', 14, 60, 30, 13);
  box(brush, '#070707', 16, 72, 6, 3);
  box(brush, '#070707', 35, 72, 6, 3);
  box(brush, '#565656', 19, 62, 8, 4);
  box(brush, '#565656', 30, 62, 8, 4);
  box(brush, '#4a4a4a', 85, 29, 2, 7);
  box(brush, '#4a4a4a', 84.5, 26, 3, 3);
}

function walkway(brush: Brush, next: Chance): void {
  const sky = brush.createLinearGradient(0, 0, 0, 48);
  sky.addColorStop(0, '#0c0c0c');
  sky.addColorStop(1, '#3e3e3e');
  fill(brush, sky);
  skyline(brush, '#181818', 34, 14, next);
  box(brush, 'rgb(255 255 255 / 9%)', 0, 28, SIDE, 6);
  box(brush, 'rgb(255 255 255 / 12%)', 0, 36, SIDE, 7);
  box(brush, '#202020', 0, 43, SIDE, 53);
  for (let n = 0; n < 14; n++) {
    const y = 42 + 52 * next();
    box(brush, 'rgb(255 255 255 / 7%)', 90 * next(), y, 8 + 18 * next(), 1);
  }
  polygon(brush, '#7c7c7c', [28, 96, 68, 96, 52, 46, 46, 46]);
  // The gaps between planks grow by 18% each, with lines at 48, 49.2 and about 50.6, so that they
  // widen towards the viewer. The ends keep to the path's edges: 46 and 52 at y 46, 28 and 68 at y
  // 96.
  for (let y = 48, gap = 1.2; y < SIDE; y += gap, gap *= 1.18) {
    const depth = (y - 46) / 50;
    line(brush, 'rgb(0 0 0 / 45%)', 0.4 + depth, 46 - 18 * depth, y, 52 + 16 * depth, y);
  }
  for (const [x, top, foot, width] of [
    [20, 52, 96, 4],
    [72, 52, 96, 4],
    [42, 40, 55, 1.6],
    [54, 40, 55, 1.6],
  ]) {
    box(brush, '#0f0f0f', x, top, width, foot - top);
  }
}

function woodlandPath(brush: Brush, next: Chance): void {
  fill(brush, '#000');
  const ground = brush.createLinearGradient(0, 52, 0, SIDE);
  ground.addColorStop(0, '#4a4a4a');
  ground.addColorStop(1, '#8c8c8c');
  polygon(brush, ground, [24, 96, 72, 96, 51, 52, 45, 52]);
  const trees = Array.from({ length: 16 }, () => ({ x: SIDE * next(), depth: next() }));
  // Farthest first, so that nearer trunks cover those behind. At depth 0 a trunk is 15 wide, grey
  // 172 and ends at y 90; at depth 1 it is 2 wide, grey 22 and ends at y 56.
  for (const { x, depth } of trees.sort((one, other) => other.depth - one.depth)) {
    const width = 2 + 13 * (1 - depth);
    const grey = Math.round(22 + 150 * (1 - depth));
    const bark = brush.createLinearGradient(x - width / 2, 0, x + width / 2, 0);
    bark.addColorStop(0, `rgb(${grey} ${grey} ${grey})`);
    bark.addColorStop(1, `rgb(${grey / 2} ${grey / 2} ${grey / 2})`);
    box(brush, bark, x - width / 2, 0, width, 56 + 34 * (1 - depth));
  }
  for (let n = 0; n < 70; n++) box(brush, 'rgb(190 190 190 / 40%)', SIDE * next(), 74 + 22 * next(), 1 + next(), 1);
  glow(brush, 48, 80, 60, 0.16);
}

function petrolStation(brush: Brush, next: Chance): void {
  fill(brush, '#101010');
  skyline(brush, '#1d1d1d', 50, 20, next);
  box(brush, '#2e2e2e', 0, 50, SIDE, 46);
  // Comes before the pumps and the car, which therefore stand dark against it.
  glow(brush, 48, 64, 46, 0.6);
  box(brush, '#e8e8e8', 8, 10, 80, 8);
  for (const x of [16, 41, 66]) {
    box(brush, '#fff', x, 18, 14, 2);
    glow(brush, x + 7, 20, 22, 0.3);
  }
  box(brush, '#8a8a8a', 18, 18, 4, 48);
  box(brush, '#8a8a8a', 74, 18, 4, 48);
  for (const x of [28, 60]) {
    box(brush, '#1c1c1c', x, 44, 9, 20);
    box(brush, '#9a9a9a', x + 1.5, 46, 6, 5);
  }
  box(brush, '#0e0e0e', 66, 70, 30, 12);
  box(brush, '#0e0e0e', 75, 62, 12, 8);
  box(brush, '#4e4e4e', 77, 64, 8, 5);
}

function porch(brush: Brush): void {
  fill(brush, '#4c4c4c');
  for (let y = 6; y <= 64; y += 6) box(brush, '#2b2b2b', 0, y, SIDE, 1);
  box(brush, '#1a1a1a', 38, 18, 22, 46);
  for (const [x, y] of [
    [41, 22],
    [50, 22],
    [41, 32],
    [50, 32],
  ])
    box(brush, '#777', x, y, 7, 8);
  glow(brush, 66, 19, 34, 0.85);
  box(brush, '#fff', 64, 17, 4, 6);
  box(brush, '#3a3a3a', 0, 64, SIDE, 32);
  // Floorboards fan out from 6 pixels apart at the wall to 16 at the lower edge. Only `a` = 0 runs
  // straight down; the outermost leave the canvas.
  for (let a = -4; a <= 11; a++) line(brush, 'rgb(0 0 0 / 60%)', 1, 48 + 6 * a, 64, 48 + 16 * a, 96);
  box(brush, '#5e5e5e', 30, 82, 38, 5);
  box(brush, '#4e4e4e', 26, 88, 46, 8);
  // A rocking chair.
  line(brush, '#0a0a0a', 2, 10, 44, 12, 66);
  line(brush, '#0a0a0a', 2, 12, 60, 26, 60);
  line(brush, '#0a0a0a', 2, 26, 60, 26, 72);
  line(brush, '#0a0a0a', 2, 12, 60, 13, 72);
  // The arc is the lower part of a circle, reaching down to y 75. It sets no line width and relies
  // on the 2 left by the last `line`.
  brush.strokeStyle = '#0a0a0a';
  brush.beginPath();
  brush.arc(19, 54, 21, 0.2 * Math.PI, 0.8 * Math.PI);
  brush.stroke();
}

/**
 * A jagged outline, filled to the bottom. Peaks rise 0.4 to 1.2 times `teeth` above `y`: for 36
 * and 22 they lie between about y 27 and y 10. The steps are 4 to 8 wide and run past the right
 * edge, so no gap shows there.
 */
function skyline(brush: Brush, colour: string, y: number, teeth: number, next: Chance): void {
  const points = [0, SIDE, 0, y];
  for (let x = 0; x <= 102; x += 4 + 4 * next()) {
    points.push(x + 2, y - teeth * (0.4 + 0.8 * next()), x + 4, y - 1);
  }
  polygon(brush, colour, [...points, 110, SIDE]);
}

/**
 * Fills the whole canvas, but beyond `radius` the gradient stays fully transparent and changes
 * nothing.
 */
function glow(brush: Brush, x: number, y: number, radius: number, opacity: number): void {
  const light = brush.createRadialGradient(x, y, 0, x, y, radius);
  light.addColorStop(0, `rgb(255 255 255 / ${opacity})`);
  light.addColorStop(1, 'rgb(255 255 255 / 0)');
  fill(brush, light);
}

function fill(brush: Brush, style: string | CanvasGradient): void {
  box(brush, style, 0, 0, SIDE, SIDE);
}

function box(brush: Brush, style: string | CanvasGradient, x: number, y: number, width: number, height: number): void {
  brush.fillStyle = style;
  brush.fillRect(x, y, width, height);
}

function line(brush: Brush, style: string, width: number, x1: number, y1: number, x2: number, y2: number): void {
  brush.strokeStyle = style;
  brush.lineWidth = width;
  brush.beginPath();
  brush.moveTo(x1, y1);
  brush.lineTo(x2, y2);
  brush.stroke();
}

function polygon(brush: Brush, style: string | CanvasGradient, points: readonly number[]): void {
  brush.fillStyle = style;
  brush.beginPath();
  // `points` holds x and y in turn. On an empty path the first `lineTo` only sets the starting
  // point, so no `moveTo` is needed.
  for (let i = 0; i < points.length; i += 2) brush.lineTo(points[i], points[i + 1]);
  brush.closePath();
  brush.fill();
}

function newCanvas(side: number): { canvas: HTMLCanvasElement; brush: Brush } {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = side;
  return { canvas, brush: canvas.getContext('2d', { willReadFrequently: true })! };
}
