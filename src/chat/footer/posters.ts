/**
 * The scenery behind the emblem of the next game: nights in the same town, in flat tones around one light.
 *
 * Each is 360 by 176. Its upper left corner stays free for the emblem, and words stand along its lower edge.
 */
import type { LevelType } from '../../minigames/frame/level-types';
import { arc, around, box, card, circle, grid, line, ticks } from './drawing';

/** From the most distant to the nearest; then lines, light that falls, and what shines itself. */
type Tone = 'far' | 'mid' | 'near' | 'trace' | 'glint' | 'beam' | 'thread' | 'lit';

/**
 * The poster component hands `hue` and `light` to its styles as `--hue` and `--light` and draws
 * `shapes` as paths. A new poster therefore needs nothing but an entry in `POSTERS`, as long as it
 * keeps to the tones below.
 */
export interface Poster {
  /** Of its night, in degrees. */
  hue: number;
  /** Of its light. */
  light: number;
  /**
   * Painted in list order, so the position in the list decides what covers what. The tone merely
   * becomes the class of the path: `reset_cam` draws a 'far' shape after the 'near' ones, because
   * it has to appear on top of them. A tone may occur more than once, which lets one poster put
   * 'lit' shapes both under and over others.
   */
  shapes: readonly (readonly [tone: Tone, path: string])[];
}

/**
 * Equal to the width of the view box in the poster component. `hills` and `wave` reach across it,
 * but many paths below have 360 written out, so a change here alone would leave those behind.
 */
const WIDTH = 360;
/**
 * The lower edge, as in the view box. y grows downwards, so the ground shapes close at this value
 * and a smaller number means a higher point.
 */
const HEIGHT = 176;

/** Soft hills through evenly spread heights. */
function hills(...tops: readonly number[]): string {
  // There is one gap fewer than there are heights: six heights give 360 / 5 = 72. It takes at
  // least two, since a single height leaves no curve and the outline folds into a line without
  // area.
  const step = WIDTH / (tops.length - 1);
  // `slice(1)` shifts the index by one, so `top` is the height at the end of a piece and
  // `tops[index]` the one at its start.
  const curve = tops.slice(1).map((top, index) => {
    const x = index * step;
    // Both control points lie halfway across, one level with the start and one level with the end.
    // The curve is therefore flat at every height, so the pieces join without a kink and no hill
    // overshoots the numbers given. For 132 and 104 with a step of 72 the first piece is C36 132
    // 36 104 72 104.
    return `C${x + step / 2} ${tops[index]} ${x + step / 2} ${top} ${x + step} ${top}`;
  });
  // Up the left edge to the first height, along the curve to the right edge, down again, and
  // closed along the bottom. The last piece ends at x = 360, so the final `V` drops straight down.
  return `M0 ${HEIGHT}V${tops[0]}${curve.join('')}V${HEIGHT}z`;
}

/** Houses with gables: where each begins, its width, and the height of its walls. */
function houses(ground: number, ...rows: readonly (readonly [x: number, width: number, height: number])[]): string {
  // Walls start at the lower edge of the poster and not at `ground`, so houses of different
  // heights have no gap beneath them. A gable rises by 0.42 of the width: with the ground at 152,
  // [38, 26, 12] has walls up to 140 and its ridge at x 51, y 129.08. The slopes are relative
  // moves that cancel out, so both walls end equally high.
  return rows
    .map(
      ([x, width, height]) =>
        `M${x} ${HEIGHT}V${ground - height}l${width / 2} ${-width * 0.42}l${width / 2} ${width * 0.42}V${HEIGHT}z`,
    )
    .join('');
}

/**
 * A line that swings evenly about `y`, from the left edge to the right edge or past it. `height`
 * is the height of the control point, and the curve itself reaches half of that: wave(64, 44, 60)
 * swings between 42 and 86.
 */
function wave(y: number, height: number, length: number): string {
  // Rounded up, so that the last wave covers the right edge even when the length does not divide
  // the width. `length` must be above 0, or the count is not finite and `repeat` throws.
  const count = Math.ceil(WIDTH / length);
  // `q` draws the first half wave upwards, and each `t` mirrors the control point before it, so
  // the halves alternate between up and down by themselves. The first two halves are written out,
  // hence the 2 taken off: a length of 60 gives 6 waves, 12 halves, 10 of them repeated. With a
  // single wave nothing is repeated.
  return `M0 ${y}q${length / 4} ${-height} ${length / 2} 0t${length / 2} 0${`t${length / 2} 0`.repeat(2 * count - 2)}`;
}

/** Lines of writing, as dashes of these lengths. */
function writing(x: number, y: number, leading: number, ...rows: readonly (readonly number[])[]): string {
  // A row lies `leading` below the one before it, the first at `y` itself. In `hacking` the
  // seventh row is at 46 + 6 * 13 = 124, and the lit box there, from 118 to 130, is placed by hand
  // to sit level with it.
  return rows
    .map((dashes, row) => {
      // Belongs to one row, so every row begins at `x` again.
      let at = x;
      // The callback moves `at` along as it goes, so the dashes have to be handled from left to
      // right.
      return dashes
        .map(dash => {
          // Kept before `at` moves on, because the dash is drawn from its own beginning and not
          // from that of the next.
          const start = at;
          at += Math.abs(dash) + 7;
          // A negative length is a blank of that size: it moves the row on but draws nothing,
          // which makes an indent. From x 142, [-14, 22, 60, 18] leaves 21 free, blank and gap
          // together, and then starts its dashes at 163, 192 and 259.
          return dash < 0 ? '' : `M${start} ${y + row * leading}h${dash}`;
        })
        .join('');
    })
    .join('');
}

/**
 * Two legs that meet at the top, two crossbars, and a pair of braces, all as open strokes.
 */
function pylon(x: number, top: number, foot: number): string {
  // Half the distance between the feet, so the proportions stay the same at any height. From 40 to
  // 134 it is 94 / 7, about 13.4, which puts the feet of a pylon at 148 near 134.6 and 161.4.
  const width = (foot - top) / 7;
  // The legs have closed in to half of `width` at half height, so the braces begin exactly on them
  // and cross to the opposite foot. The crossbars hang at fixed distances of 14 and 26 below the
  // top, whatever the height. The wires in `chain` are written out to meet their tips: for the
  // pylon at 234 the upper bar runs from about 211.7 to 256.3 at y 42, and the wires end at 213
  // and 255. Move a pylon, and its wires must move too.
  return [
    line([x - width, foot], [x, top], [x + width, foot]),
    line([x - width * 1.5, top + 14], [x + width * 1.5, top + 14]),
    line([x - width, top + 26], [x + width, top + 26]),
    line([x - width * 0.5, (top + foot) / 2], [x + width, foot]) +
      line([x + width * 0.5, (top + foot) / 2], [x - width, foot]),
  ].join('');
}

/**
 * Many shapes repeat the position of another and must move with it. In `recall` the lit window
 * uses the formula of the dark ones, so its mark at column 1, row 1 lands on the window at 233,
 * 54. In `reset_radio` the lit slider repeats the third 'far' one: 129.5 + 2 * 28 = 185.5 at
 * height 58. In `broadcast` the lit boxes stand in the middle of three houses. Shapes may run past
 * the edges, as the cards of `intercept` do at x 360, because the view box fills its frame and the
 * rest is cut off.
 */
export const POSTERS = {
  hacking: {
    hue: 175,
    light: 155,
    shapes: [
      ['mid', box(128, 14, 214, 150, 8)],
      ['far', box(128, 14, 214, 16, 4)],
      ['glint', circle(138, 22, 2.5) + circle(147, 22, 2.5)],
      [
        'trace',
        writing(
          142,
          46,
          13,
          [30, 12, 46],
          [-14, 22, 60, 18],
          [-14, 44, 14],
          [-14, -14, 30, 52],
          [-14, -14, 18, 24, 40],
          [-14, 52],
          [16, 36],
        ),
      ],
      ['lit', box(214, 118, 8, 12, 1)],
    ],
  },
  frequency: {
    hue: 285,
    light: 60,
    shapes: [
      ['far', hills(132, 104, 122, 92, 118, 100)],
      ['trace', wave(64, 44, 60) + wave(64, 26, 40)],
      ['mid', hills(150, 134, 142, 112, 130, 138)],
      ['glint', line([262, 116], [268, 34], [274, 116]) + line([264, 92], [272, 78]) + line([266, 66], [270, 54])],
      ['beam', circle(268, 32, 15)],
      ['lit', circle(268, 32, 4)],
      ['near', hills(166, 150, 164, 140, 158, 150)],
    ],
  },
  merge: {
    hue: 45,
    light: 25,
    shapes: [
      ['mid', card(150, 40, 46, 56, 2, -7) + card(312, 118, 60, 44, 2, 5) + card(196, 128, 52, 40, 2, 4)],
      ['far', card(228, 50, 56, 42, 2, 6) + card(312, 46, 42, 54, 2, -5)],
      ['trace', writing(208, 46, 8, [34], [24, 8], [30])],
      ['trace', card(312, 40, 28, 26, 1, -5)],
      ['thread', line([150, 17], [228, 33], [312, 24], [312, 99]) + line([228, 33], [196, 112])],
      [
        'lit',
        [
          [150, 16],
          [228, 32],
          [312, 23],
          [196, 111],
          [312, 98.5],
        ]
          .map(([x, y]) => circle(x, y, 3))
          .join(''),
      ],
    ],
  },
  broadcast: {
    hue: 235,
    light: 70,
    shapes: [
      [
        'trace',
        [20, 38, 56, 76, 98, 122]
          .map(radius => arc(258, 34, radius, -70, 70) + arc(258, 34, radius, 110, 250))
          .join(''),
      ],
      ['mid', hills(140, 120, 128, 104, 112, 126)],
      [
        'glint',
        line([248, 112], [258, 34], [268, 112]) +
          line([251, 88], [266, 98], [253, 72], [264, 80], [255, 58], [262, 64]),
      ],
      ['beam', circle(258, 34, 14)],
      ['lit', circle(258, 34, 4)],
      [
        'near',
        houses(
          152,
          [0, 34, 4],
          [38, 26, 12],
          [70, 40, 2],
          [118, 28, 10],
          [150, 44, 0],
          [200, 30, 8],
          [236, 36, 4],
          [280, 30, 14],
          [314, 46, 4],
        ),
      ],
      ['lit', box(213, 150, 4, 6) + box(252, 148, 4, 6) + box(293, 144, 4, 6)],
    ],
  },
  intercept: {
    hue: 200,
    light: 50,
    shapes: [
      ['mid', 'M96 176C130 130 118 96 160 70S236 44 250 0h34C268 60 214 74 190 96S150 142 140 176z'],
      [
        'far',
        card(136, 24, 40, 30, 2, -12) +
          card(186, 14, 34, 24, 2, -12) +
          card(140, 62, 26, 20, 2, -12) +
          card(296, 40, 38, 34, 2, -12) +
          card(344, 30, 36, 34, 2, -12) +
          card(248, 96, 40, 34, 2, -12) +
          card(300, 86, 38, 34, 2, -12) +
          card(350, 76, 40, 34, 2, -12) +
          card(212, 142, 44, 34, 2, -12) +
          card(264, 142, 36, 34, 2, -12) +
          card(312, 132, 38, 34, 2, -12) +
          card(360, 122, 36, 34, 2, -12),
      ],
      [
        'thread',
        'M238 170L235 157M232 148L229 135M228 127L240 124M249 122L262 119M271 117L283 114M284 106L281 93M279 84L276 71M274 62L271 50',
      ],
      ['beam', circle(268, 36, 15)],
      ['lit', circle(268, 36, 4.5)],
    ],
  },
  memory: {
    hue: 5,
    light: 40,
    shapes: [
      ['mid', card(140, 30, 48, 68, 6, 24) + card(334, 130, 50, 72, 6, -20) + card(180, 142, 50, 72, 6, 68)],
      ['far', card(214, 50, 50, 72, 6, -10) + card(296, 46, 50, 72, 6, 12)],
      ['trace', card(214, 50, 40, 62, 3, -10) + card(296, 46, 40, 62, 3, 12) + card(334, 130, 40, 62, 3, -20)],
      ['trace', card(214, 50, 20, 20, 0, 35) + card(214, 50, 11, 11, 0, 35)],
      ['lit', card(296, 46, 15, 15, 0, 57)],
    ],
  },
  keepsakes: {
    hue: 60,
    light: 75,
    shapes: [
      ['glint', 'M110 20Q230 52 360 10M110 92Q240 116 360 74'],
      ['far', card(160, 54, 38, 44, 2, 5) + card(222, 62, 38, 44, 2, -4) + card(286, 54, 38, 44, 2, -8)],
      ['near', card(160.4, 50.5, 29, 28, 1, 5) + card(221.7, 58.5, 29, 28, 1, -4) + card(285.5, 50.5, 29, 28, 1, -8)],
      ['far', 'M147 61l8-10 7 6 5-5 8 12zM208 70l9-12 7 8 4-4 8 7zM273 64l8-9 6 6 6-9 8 10z'],
      ['mid', card(196, 130, 38, 44, 2, 3) + card(258, 130, 38, 44, 2, -3)],
      ['near', card(196.2, 126.5, 29, 28, 1, 3) + card(257.8, 126.5, 29, 28, 1, -3)],
      ['beam', circle(191, 37.5, 9) + circle(254, 35, 9) + circle(322, 22, 9)],
      ['lit', circle(191, 37.5, 3) + circle(254, 35, 3) + circle(322, 22, 3)],
    ],
  },
  interrogation: {
    hue: 260,
    light: 85,
    shapes: [
      ['mid', box(126, 12, 62, 76, 2)],
      ['trace', Array.from({ length: 9 }, (_, row) => line([130, 19 + row * 8], [184, 19 + row * 8])).join('')],
      ['beam', 'M248 38L186 130H334L272 38z'],
      ['glint', line([260, 0], [260, 26])],
      ['near', 'M250 26h20c5 3 8 7 9 13h-38c1-6 4-10 9-13z'],
      ['lit', 'M252 39h16a8 8 0 0 1-16 0z'],
      ['near', 'M182 128h156v7H182zM196 135h6v41h-6zM318 135h6v41h-6z'],
      ['lit', card(252, 125.5, 26, 3, 0, 0)],
    ],
  },
  recall: {
    hue: 265,
    light: 80,
    shapes: [
      ['far', box(124, 40, 60, 140) + box(306, 30, 60, 150)],
      ['mid', box(192, 14, 106, 166)],
      ['near', grid('xxx xxx xxx xxx xxx', (x, y) => box(203 + x * 30, 26 + y * 28, 20, 19, 1))],
      [
        'near',
        grid(
          'xx xx xx xx',
          (x, y) => box(133 + x * 24, 52 + y * 26, 15, 15, 1) + box(316 + x * 24, 44 + y * 26, 15, 15, 1),
        ),
      ],
      ['lit', grid('... .x. ...', (x, y) => box(203 + x * 30, 26 + y * 28, 20, 19, 1))],
      [
        'beam',
        grid('..x ... x.. ...', (x, y) => box(203 + x * 30, 26 + y * 28, 20, 19, 1)) +
          box(133, 78, 15, 15, 1) +
          box(340, 44, 15, 15, 1),
      ],
    ],
  },
  chain: {
    hue: 30,
    light: 55,
    shapes: [
      ['far', hills(126, 110, 120, 90, 104, 84)],
      ['mid', hills(150, 138, 128, 134, 112, 118)],
      ['glint', pylon(148, 40, 134) + pylon(234, 28, 132) + pylon(328, 14, 116)],
      [
        'trace',
        'M60 76Q104 78 130 54M166 54Q196 72 213 42M255 42Q284 60 306 28M350 28L360 34M60 88Q104 90 135 66M161 66Q196 84 219 54M249 54Q284 72 313 40M343 40L360 50',
      ],
      ['lit', circle(148, 40, 2.5) + circle(234, 28, 2.5) + circle(328, 14, 3.5)],
      ['beam', circle(328, 14, 11)],
      ['near', hills(166, 158, 150, 156, 146, 150)],
    ],
  },
  flicker: {
    hue: 95,
    light: 80,
    shapes: [
      ['far', 'M212 44h56v74h-56z'],
      ['near', 'M228 66h24v52h-24z'],
      ['mid', 'M120 0L212 44V118L120 176zM360 0L268 44V118L360 176z'],
      [
        'near',
        'M140 44L166 52V146L140 162zM184 58L200 62V124L184 134zM340 44L314 52V146L340 162zM296 58L280 62V124L296 134z',
      ],
      ['trace', line([212, 118], [268, 118]) + line([212, 44], [268, 44])],
      ['lit', circle(175, 84, 2.5) + circle(305, 84, 2.5) + circle(247, 94, 1.5)],
      ['beam', circle(175, 84, 12) + circle(305, 84, 12)],
    ],
  },
  reset_hack: {
    hue: 165,
    light: 145,
    shapes: [
      ['far', hills(78, 62, 72, 50, 66, 58)],
      ['near', `M0 78H360V${HEIGHT}H0z`],
      ['beam', 'M216 78H240L249 92H213zM213 92H249L262 112H207zM249 92H285L312 112H262zM150 112H207L198 140H120z'],
      ['trace', [78, 84, 92, 112, 140].map(y => line([0, y], [360, y])).join('')],
      [
        'trace',
        Array.from({ length: 15 }, (_, index) =>
          line([60 + index * 24 - (index * 24 - 168) * 0, 78], [228 + (index * 24 - 168) * 4.6, HEIGHT]),
        ).join(''),
      ],
    ],
  },
  reset_radio: {
    hue: 320,
    light: 45,
    shapes: [
      ['mid', 'M118 8H360V176H104z'],
      ['near', grid('xxxxxxxx', x => box(136 + x * 28, 52, 5, 76, 2.5))],
      ['far', [66, 92, 58, 104, 78, 60, 96, 70].map((y, x) => box(129.5 + x * 28, y, 18, 10, 2)).join('')],
      ['lit', box(185.5, 58, 18, 10, 2)],
      ['trace', Array.from({ length: 8 }, (_, x) => circle(138.5 + x * 28, 30, 8)).join('')],
      [
        'glint',
        [-50, 20, 70, -20, 110, 0, -80, 45].map((turn, x) => ticks(138.5 + x * 28, 30, 2, 7, 1, turn)).join(''),
      ],
    ],
  },
  reset_cam: {
    hue: 150,
    light: 130,
    shapes: [
      ['mid', grid('xxxx xxx xxxx', (x, y) => box(118 + x * 62, 8 + y * 54, 56, 48, 4))],
      ['near', grid('xxxx xxx xxxx', (x, y) => box(122 + x * 62, 12 + y * 54, 48, 38, 2))],
      [
        'far',
        'M122 50l14-16 12 10 10-8 12 12v2zM246 50V34h10v-8h12v10h14v-4h12v18zM184 104V90l16-12 16 12v14zM308 104l20-18 14 10 14-6v14z',
      ],
      ['beam', box(184, 12, 48, 38, 2)],
      ['lit', 'M206 50V34a5 5 0 1 1 4 0l4 16z'],
      ['lit', circle(164, 18, 2) + circle(288, 18, 2) + circle(226, 72, 2)],
    ],
  },
  reset_occult: {
    hue: 300,
    light: 70,
    shapes: [
      ['far', hills(120, 100, 112, 88, 104, 96)],
      ['beam', 'M120 122C180 108 300 108 360 118V132C300 126 180 126 120 134z'],
      ['mid', 'M176 124l3-44 16-3 4 47zM212 120l2-36h12l4 36zM286 120l3-38 13 2 2 36zM318 124l4-50 16 4 2 46z'],
      ['mid', 'M206 84l28-5 2 8-29 4z'],
      ['near', 'M142 142l5-70 20-5 6 75zM246 138l4-56 16-3 5 59zM350 142l4-64 10-2v66z'],
      ['near', hills(154, 146, 138, 130, 136, 140)],
      ['lit', circle(258, 98, 2) + circle(156, 92, 2)],
    ],
  },
  lockon_hack: {
    hue: 215,
    light: 25,
    shapes: [
      ['mid', circle(246, 78, 96)],
      ['beam', 'M246 78L296 -4A96 96 0 0 1 338 50z'],
      ['trace', [24, 48, 72, 96].map(radius => circle(246, 78, radius)).join('')],
      ['trace', line([130, 78], [360, 78]) + line([246, 0], [246, 176])],
      ['glint', ticks(246, 78, 92, 96, 36)],
      ['far', circle(214, 52, 3.5) + circle(232, 124, 3) + circle(190, 98, 2.5)],
      ['lit', circle(292, 44, 4)],
      ['trace', box(280, 32, 24, 24, 2)],
    ],
  },
  lockon_safe: {
    hue: 80,
    light: 80,
    shapes: [
      ['mid', grid('xxx xxx xxx xxx', (x, y) => box(112 + x * 38, 8 + y * 42, 34, 38, 2))],
      [
        'glint',
        grid(
          'xxx xxx xxx xxx',
          (x, y) =>
            circle(129 + x * 38, 24 + y * 42, 2.5) + line([129 + x * 38, 27 + y * 42], [129 + x * 38, 32 + y * 42]),
        ),
      ],
      ['near', circle(304, 84, 84)],
      ['mid', circle(304, 84, 74)],
      [
        'far',
        around(304, 84, 64, 14)
          .map(([x, y]) => circle(x, y, 4))
          .join(''),
      ],
      ['near', circle(304, 84, 50)],
      ['far', circle(304, 84, 44)],
      ['glint', circle(304, 84, 16) + ticks(304, 84, 16, 34, 5, 12)],
      ['lit', circle(304, 84, 7)],
    ],
  },
  lockon_occult: {
    hue: 340,
    light: 65,
    shapes: [
      ['mid', 'M360 0H250C262 60 300 90 306 176H360z'],
      ['mid', 'M112 0H190C184 44 150 80 146 176H112z'],
      [
        'near',
        'M360 0H326C328 60 340 100 340 176H360zM290 0C294 50 318 90 322 176H328C326 90 306 50 304 0zM150 0C150 50 130 90 128 176H122C124 90 134 50 134 0z',
      ],
      ['near', 'M150 132C180 122 280 122 310 132V176H150z'],
      ['far', box(186, 92, 9, 36, 1) + box(264, 98, 9, 30, 1) + box(246, 84, 8, 42, 1)],
      ['beam', circle(190.5, 80, 20) + circle(268.5, 86, 20) + circle(250, 72, 20)],
      [
        'lit',
        'M190.5 90c-5-5-2-9 0-14 2 5 5 9 0 14zM268.5 96c-5-5-2-9 0-14 2 5 5 9 0 14zM250 82c-5-5-2-9 0-14 2 5 5 9 0 14z',
      ],
    ],
  },
  secondlook: {
    hue: 225,
    light: 75,
    shapes: [
      ['mid', box(124, 12, 108, 116, 3) + box(240, 12, 108, 116, 3)],
      ['far', 'M124 96C150 70 170 78 190 88S220 92 232 80V128H124zM240 96C266 70 286 78 306 88S336 92 348 80V128H240z'],
      ['lit', circle(206, 36, 8) + circle(322, 36, 8)],
      ['near', 'M124 114C160 100 200 108 232 104V128H124zM240 114C276 100 316 108 348 104V128H240z'],
      ['near', 'M160 108V88l11-9 11 9v20zM276 108V88l11-9 11 9v20z'],
      ['near', 'M208 106V88h3v18zM209.5 68l9 24h-18z'],
      ['lit', box(284, 92, 6, 7)],
    ],
  },
  hidden_object: {
    hue: 50,
    light: 80,
    shapes: [
      ['mid', 'M90 96L232 -14L374 96V70L232 -40L90 70zM226 -14h12v40h-12z'],
      ['far', circle(232, 50, 19)],
      ['mid', 'M230 31h4v38h-4zM213 48h38v4h-38z'],
      ['far', 'M132 176v-50h34v50zM250 176V78h32v98z'],
      ['mid', 'M136 130h26v20h-26zM136 154h26v18h-26zM254 108h24v62h-24z'],
      ['lit', circle(266, 93, 8)],
      ['near', 'M265 87h2v6l4 3-1 2-5-4zM265 108h2v36h-2zM266 142a5 5 0 1 1-.1 0z'],
      ['near', 'M140 126v-10h4v-12h-8l6-18h14l6 18h-8v12h4v10z'],
      [
        'near',
        'M190 176l2-34h-4v-5h6l-1-32h5l2 32h24l2-32h5l-1 32h6v5h-4l2 34h-5l-4-34h-22l-4 34zM193 108h38v6h-38zM194 119h36v5h-36z',
      ],
      ['near', 'M296 176v-34h44v34zM302 142v-20h30v20zM312 122c-4-22 14-22 10 0z'],
    ],
  },
} satisfies Record<LevelType, Poster>;
