/** The emblems of the games that shorten a wait, each in a box of 56 by 56. */
import type { LevelType } from '../../minigames/frame/level-types';
import { arc, around, box, card, circle, dashedCircle, grid, line, spiral, star, ticks } from './drawing';

/** "front" hides what lies behind it. */
type Stroke = 'line' | 'dim' | 'thin' | 'wide' | 'front' | 'fill';
/**
 * The first entry becomes the class of the path and the second its `d`. A stroke without a rule in
 * the emblem's styles, such as 'line', keeps the plain outline.
 */
export type Shape = readonly [stroke: Stroke, path: string];

/**
 * Three of these fill the box evenly: they begin at 8.5, 22.5 and 36.5, and the last ends at 47.5,
 * which leaves 8.5 on both sides and gaps of 3.
 */
const square = (column: number, row: number) => box(8.5 + column * 14, 8.5 + row * 14, 11, 11, 2.5);
/**
 * Wider and less rounded than `square`, with the same gap of 3. Three run from 7 to 49, so the
 * margin is 7 all round.
 */
const key = (column: number, row: number) => box(7 + column * 15, 7 + row * 15, 12, 12, 1);
/**
 * Centres at 11.5, 28 and 44.5 put the middle one at the centre of the emblem. With the radius of
 * 5.5 the dots reach from 6 to 50.
 */
const dot = (column: number, row: number) => circle(11.5 + column * 16.5, 11.5 + row * 16.5, 5.5);
/**
 * Made for three columns and two rows inside the screen of `reset_cam`. The rows span 12.5 to
 * 34.5, which leaves 5 above and below within its box from 7.5 to 39.5.
 */
const pane = (column: number, row: number) => box(11 + column * 12, 12.5 + row * 12, 10, 10, 1);

/**
 * Order matters within an entry: the lines of `chain` run to the centres of its circles, and the
 * circles hide those ends because they come later. Where `line` or `thin` and `fill` share a grid,
 * their marks complement each other, as in `reset_hack`, so a cell changed in one must change in
 * the other. Parts on a turned card are moved by hand: in `keepsakes` the picture sits 2.8 above
 * the card's centre, and turned by 8 degrees that gives 33.4 and 27.2. `satisfies` makes a missing
 * game a type error and still keeps the exact keys.
 */
export const EMBLEMS = {
  hacking: [
    ['line', [21, 28, 35].map(at => line([at, 7], [at, 15]) + line([at, 41], [at, 49])).join('')],
    ['line', [21, 28, 35].map(at => line([7, at], [15, at]) + line([41, at], [49, at])).join('')],
    ['front', box(15, 15, 26, 26, 4)],
    ['fill', box(22.5, 22.5, 11, 11, 2)],
  ],
  frequency: [
    ['dim', circle(28, 28, 22)],
    ['front', circle(28, 28, 15.5)],
    ['fill', star(28, 28.5, 9.5, 4.2, 5)],
  ],
  merge: [
    ['thin', 'M20 17C28 17 25 27 32 29M20 41C28 41 25 33 32 31'],
    ['front', card(13.5, 16, 13, 17, 2.5, -8)],
    ['front', card(13.5, 41, 13, 17, 2.5, 8)],
    ['front', card(40, 32, 17, 23, 3)],
    ['fill', star(41, 11, 7, 2, 4)],
    ['dim', line([36, 29], [44, 29]) + line([36, 35], [41, 35])],
  ],
  broadcast: [
    ['line', arc(28, 49, 20.5, -76, 76)],
    ['front', circle(8.5, 43, 4.5) + circle(28, 28.5, 4.5) + circle(47.5, 43, 4.5)],
    ['thin', arc(28, 12, 8.5, 50, 130) + arc(28, 12, 8.5, 230, 310)],
    ['dim', arc(28, 12, 14, 55, 125) + arc(28, 12, 14, 235, 305)],
    ['fill', circle(28, 12, 4)],
  ],
  intercept: [
    [
      'dim',
      box(7, 9, 8, 8, 1) + box(21, 15, 6, 6, 1) + box(33, 40, 8, 8, 1) + box(44, 28, 5, 5, 1) + box(8, 27, 5, 5, 1),
    ],
    ['wide', line([11, 45], [24, 45], [24, 31], [38, 31], [38, 12])],
    ['wide', line([31, 17.5], [38, 10], [45, 17.5])],
    ['fill', circle(11, 45, 5)],
  ],
  memory: [
    ['line', card(20, 28, 21, 31, 3, -14)],
    ['front', card(34, 29, 21, 31, 3, 10)],
    ['fill', star(34, 29, 8, 5.2, 2, 10)],
  ],
  keepsakes: [
    ['line', card(21, 25, 24, 29, 2, -14)],
    ['front', card(33, 30, 25, 30, 2, 8)],
    ['fill', card(33.4, 27.2, 17.5, 16.5, 1, 8)],
  ],
  interrogation: [
    ['line', line([28, 4], [28, 12])],
    ['front', 'M23.5 12h9c5 3 9 8 10 15h-29c1-7 5-12 10-15z'],
    ['fill', 'M22.5 27h11a5.5 5.5 0 0 1-11 0z'],
    ['line', line([28, 38.5], [28, 49]) + line([18, 36.5], [12.5, 46]) + line([38, 36.5], [43.5, 46])],
  ],
  recall: [
    ['line', grid('xxx x.x xxx', square)],
    ['fill', grid('... .x. ...', square)],
  ],
  chain: [
    ['line', line([11, 44], [11, 28], [28, 28]) + line([28, 28], [45, 28], [45, 12])],
    ['front', circle(11, 44, 5.5) + circle(28, 28, 5.5)],
    ['fill', circle(45, 12, 6.5)],
  ],
  flicker: [
    ['dim', circle(28, 28, 22.5)],
    ['line', spiral(28, 28, 16.5, 2.6)],
    ['fill', circle(28, 28, 3.5)],
  ],
  reset_hack: [
    ['line', grid('.x. x.x x..', key)],
    ['fill', grid('x.x .x. .xx', key)],
  ],
  reset_radio: [
    ['line', grid('x.x .x. .xx', dot)],
    ['fill', grid('.x. x.x x..', dot)],
  ],
  reset_cam: [
    ['front', box(6, 7.5, 44, 32, 4)],
    ['line', line([28, 40], [28, 48]) + line([18, 48.5], [38, 48.5])],
    ['thin', grid('.x. x.x', pane)],
    ['fill', grid('x.x .x.', pane)],
  ],
  reset_occult: [
    ['front', circle(28, 28, 22.5)],
    ['thin', circle(28, 28, 18)],
    ['fill', [[28, 28] as const, ...around(28, 28, 10, 4)].map(([x, y]) => circle(x, y, 3.2)).join('')],
  ],
  lockon_hack: [
    ['line', dashedCircle(28, 28, 19.5, 8, 0.55)],
    ['thin', ticks(28, 28, 22.5, 25.5, 4, 45)],
    ['line', 'M22.5 27v-4a5.5 5.5 0 0 1 11 0v4'],
    ['fill', box(18.5, 26, 19, 14, 3)],
  ],
  lockon_safe: [
    ['front', circle(28, 28, 22)],
    ['thin', ticks(28, 28, 14.5, 18, 12)],
    ['line', circle(28, 28, 8.5)],
    ['wide', line([28, 28], around(28, 28, 15.5, 1, 45)[0])],
    ['fill', circle(28, 28, 4)],
  ],
  lockon_occult: [
    ['front', 'M14 14C19 7 37 7 42 14 37 21 19 21 14 14z'],
    ['thin', line([28, 5], [28, 2.5]) + line([17, 7], [15.5, 4.8]) + line([39, 7], [40.5, 4.8])],
    ['fill', circle(28, 14, 3.5)],
    ['front', circle(28, 37, 11.5)],
    ['thin', arc(28, 37, 7, -80, -10)],
    ['wide', line([19, 50.5], [37, 50.5])],
  ],
  secondlook: [
    ['line', box(17, 8, 32, 26, 3)],
    ['front', box(7, 20, 34, 28, 3)],
    ['line', line([7.5, 43], [17, 33], [24, 40], [30, 34], [40.5, 43.5])],
    ['fill', circle(31, 27.5, 3.2)],
  ],
  hidden_object: [
    ['wide', line([36.5, 36.5], [47.5, 47.5])],
    ['front', circle(24, 24, 16.5)],
    ['thin', ticks(24, 24, 6, 12, 4)],
    ['fill', circle(24, 24, 2.8)],
  ],
} satisfies Record<LevelType, readonly Shape[]>;
