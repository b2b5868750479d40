/** Rooms and tables in lamplight: what the people of the stories photograph. */
import { image, PROFILE } from '../lib/files.js';
import { boards, candle, deskLamp, paper } from '../lib/interior.js';
import { letters } from '../lib/lettering.js';
import { Picture } from '../lib/picture.js';
import { clouds, random } from '../lib/random.js';
import { lantern, MOODS } from '../lib/scenery.js';
import {
  church,
  firs,
  group,
  hill,
  house,
  lampHouse,
  path,
  rect,
  ridgeLine,
  stroke,
  windowPane,
} from '../lib/shapes.js';

/**
 * The pictures are laid out in these units whatever the scale. Backdrops and foreground shapes
 * often run from -10 to 1090 or 1400, past the edges, so that blurring them leaves no pale rim.
 */
const W = 1080;
const H = 1350;
const chat = (name, scale) => new Picture(name, W, H, scale);
/**
 * Paints the given shapes blurred and shifted. It does not recolour them, so callers pass a copy
 * that is already black or nearly so. The shift is wrapped around any turn the shapes carry, so x
 * and y are measured on the picture and not along the turned object.
 */
const shadow = (p, shapes, { x = 14, y = 22, blur = 16, opacity = 0.6 } = {}) =>
  p.paint(group(shapes, `translate(${x} ${y})`), { blur, opacity });

/** The drawer of a repair shop, from above: what people once carried about. */
function drawer(scale) {
  const p = chat('kst_drawer', scale);
  // The one generator feeds the phones, places, cables and stacking order in turn, so adding,
  // removing or moving a draw changes what comes after it.
  const chance = random(17);
  boards(p, { tint: '#6f5138', wide: 190, seed: 4 });
  // The inside of the drawer serves twice: dark as its own shadow, then recoloured by replacing
  // its exact colour string. If the colour here changes, the string in that replace has to change
  // too.
  const box = rect(110, 250, 860, 880, '#1a120d', 14);
  shadow(p, box, { blur: 40, opacity: 0.8 });
  p.paint(
    rect(96, 236, 888, 908, '#8a6544', 16) +
      box.replace('#1a120d', '#2b211b') +
      rect(96, 1144, 888, 92, '#9c7550', 10) +
      rect(440, 1176, 200, 26, '#cdb27a', 13),
  );
  // The noise is stretched fifty times further along x than along y, which draws it out into
  // horizontal wood grain on the front board.
  p.stain(rect(96, 1144, 888, 92, '#000', 10), (x, y) => 0.75 + 0.4 * clouds(x / 300, y / 6, 3, 3));
  const tints = ['#39464a', '#5b676a', '#7c8a8a', '#2c3539', '#8b7f6f', '#54463d', '#3f5b57', '#a3a294', '#6d4038'];
  // Builds a phone around its own centre at 0,0, so that one transform can place and turn it. Kind
  // 0 has a screen and keys, kind 1 adds an antenna, kind 2 is a slab with one round button. The
  // silhouette and the face come back apart because the shadow needs the silhouette alone.
  const phone = kind => {
    const tint = chance.pick(tints);
    const w = chance.between(104, 128);
    const h = chance.between(224, 262);
    const screen =
      rect(-w / 2 + 15, -h / 2 + 26, w - 30, h * 0.32, '#151e20', 6) +
      path(
        `M${-w / 2 + 15} ${-h / 2 + 26}h${(w - 30) * 0.6}l${-w * 0.36} ${h * 0.32}h${-(w - 30) * 0.13}Z`,
        '#fff',
        'fill-opacity="0.07"',
      );
    // Twelve keys in three columns. For a phone 120 wide the pitch is 30 and a key 25, leaving
    // gaps of 5. The rows start at 55% of the height and the last ends at about 92%, so the keys
    // stay on the body for any height.
    let keys = '';
    for (let r = 0; r < 4; r++)
      for (let c = 0; c < 3; c++)
        keys += rect(
          -w / 2 + 17 + (c * (w - 30)) / 3,
          -h / 2 + h * 0.55 + r * h * 0.1,
          (w - 30) / 3 - 5,
          h * 0.066,
          '#d5d8ce',
          5,
          'fill-opacity="0.6"',
        );
    const antenna = kind === 1 ? rect(w / 2 - 26, -h / 2 - 44, 13, 52, tint, 6) : '';
    const slab =
      kind === 2
        ? rect(-w / 2 + 7, -h / 2 + 20, w - 14, h - 44, '#11181a', 5) +
          `<circle cx="0" cy="${h / 2 - 12}" r="7" fill="#11181a"/>`
        : screen + keys;
    return { shape: antenna + rect(-w / 2, -h / 2, w, h, tint, 22), face: slab };
  };
  // Twenty-four places in six columns and four rows, each nudged a little. The rows are 222 apart
  // and a phone is at least 224 tall, so the rows crowd into one another like a full drawer.
  const places = [];
  for (let r = 0; r < 4; r++)
    for (let c = 0; c < 6; c++)
      places.push([188 + c * 141 + chance.around(0, 22), 356 + r * 222 + chance.around(0, 22)]);
  // The order of the places is the order of painting, so mixing them keeps the phones from
  // overlapping row by row.
  places.sort(() => chance() - 0.5);
  // The cables are painted before the phones and so lie beneath them.
  let cable = '';
  for (let i = 0; i < 3; i++)
    cable += stroke(
      `M${chance.between(130, 500)} ${chance.between(280, 1000)}C${chance.between(200, 900)} ${chance.between(280, 1100)} ${chance.between(200, 900)} ${chance.between(280, 1100)} ${chance.between(500, 950)} ${chance.between(280, 1100)}`,
      '#12100f',
      9,
    );
  p.paint(cable);
  for (const [x, y] of places) {
    // Kind 0 stands in the list twice: on an even pick, half the phones have plain keypads and a
    // quarter are of each other kind.
    const one = phone(chance.pick([0, 0, 1, 2]));
    const turn = `translate(${x} ${y}) rotate(${chance.around(0, 26)})`;
    // Painted just before its own phone, so the shadow falls on the phones already laid down. The
    // pattern blackens fills written as lower-case hex; a tint given in capitals or as rgb() would
    // keep its colour.
    shadow(p, group(one.shape.replaceAll(/fill="#[0-9a-f]+"/g, 'fill="#000"'), turn), {
      x: 8,
      y: 15,
      blur: 9,
      opacity: 0.75,
    });
    p.paint(group(one.shape + one.face, turn), { blur: 0.4 });
    // A soft glint near the top edge. It fits the smallest phone, whose half width is 52 and half
    // height 112.
    p.paint(group(stroke('M-46 -104H40', '#fff', 5), turn), { blur: 2.5, opacity: 0.22 });
  }
  p.lit(330, 330, 480, '#ffc585', { ambient: '#3f5358', strength: 1.75 });
  // The lamp is painted after the light on the drawer, so its dark body covers the glow instead of
  // being tinted by it. The glow and the bright mouth of the shade are placed from lamp.light and
  // follow the lamp if it moves.
  const lamp = deskLamp(60, 330, 430, '#0a1012');
  p.glow(lamp.light[0] + 10, lamp.light[1] + 40, 300, MOODS.night.glow, 0.6);
  p.shine(
    path(
      `M${lamp.light[0] - 84} ${lamp.light[1] + 8}L${lamp.light[0] + 84} ${lamp.light[1] - 22}L${lamp.light[0] + 46} ${lamp.light[1] + 34}L${lamp.light[0] - 46} ${lamp.light[1] + 46}Z`,
      '#ffe6b4',
    ),
    { strength: 1.5, bloom: 20, halo: 0.9 },
  );
  return p.paint(lamp.body, { blur: 2 });
}

function glove(scale) {
  const p = chat('kst_glove', scale);
  boards(p, { tint: '#5f6d6a', wide: 214, seed: 9, gap: 8, contrast: 0.7 });
  // Anchor of the torch, its lens and the glow. The pool of light on the glove has its own fixed
  // centre and must be moved by hand if the torch moves.
  const [lx, ly] = [820, 420];
  // A mitten with four fingers, knitted in rows.
  const hand =
    'M300 1010C280 900 262 820 232 742C214 690 268 662 296 708L342 800C334 690 306 570 300 492C296 434 362 430 372 486L412 690C410 600 398 480 402 416C406 360 470 362 474 418L492 690C500 610 506 520 522 458C536 408 594 420 588 474C576 560 572 650 570 716C588 668 604 612 624 568C648 524 698 548 684 596C654 712 640 820 634 910C630 960 626 990 622 1020Z';
  const cuff = 'M286 1000H636L652 1180C560 1204 370 1204 272 1180Z';
  const turn = 'translate(24 30) rotate(-9 480 800)';
  // The shadow falls to the lower left, away from the torch at the upper right.
  shadow(p, group(path(hand + cuff, '#000'), turn), { x: -34, y: 30, blur: 20, opacity: 0.85 });
  p.paint(group(path(hand, '#b9b4a2') + path(cuff, '#8d3f35'), turn));
  // Makes a brightness function for wool. The sine of v repeats about every 23 pixels and gives
  // the rows; the sine of u bends each row into loops about 24 pixels wide. Strength sets how deep
  // the loops look, and the slow noise adds worn patches.
  const knit = strength => (x, y) => {
    const [u, v] = [x + y * 0.16, y - x * 0.16];
    const loop = Math.sin(v / 3.6 + Math.abs(Math.sin(u / 7.5)) * 2.2);
    return 0.82 + strength * loop + 0.3 * (clouds(x / 50, y / 50, 5, 3) - 0.5);
  };
  p.stain(group(path(hand, '#000'), turn), knit(0.17));
  // Ribs instead of loops: plain waves about 44 pixels apart, swinging between 0.47 and 1.03 in
  // brightness.
  p.stain(group(path(cuff, '#000'), turn), (x, y) => 0.75 + 0.28 * Math.sin((x + y * 0.16) / 7));
  // The torch lies beside it and shines past.
  const torch = group(
    rect(-150, -34, 250, 68, '#20292b', 16) +
      path('M96 -36L166 -62V62L96 36Z', '#2c3739') +
      rect(-60, -44, 54, 14, '#a53d2f', 5),
    `translate(${lx + 30} ${ly - 80}) rotate(118)`,
  );
  shadow(p, torch.replaceAll(/fill="#[0-9a-f]+"/g, 'fill="#000"'), { x: 24, y: 20, blur: 14, opacity: 0.8 });
  // The light comes before the torch is painted, so the torch keeps its own dark colours.
  p.lit(600, 690, 330, '#ffce92', { ambient: '#33474d', strength: 1.9, flat: 0.9 });
  p.paint(torch);
  // The lens sits on the wide end of the torch: the point 166,0 of its drawing, turned by 118
  // degrees and moved to 850,340, lands at about 772,487, which is where this ellipse is centred.
  p.paint(
    group('<ellipse cx="0" cy="0" rx="13" ry="60" fill="#fff0c8"/>', `translate(${lx - 48} ${ly + 67}) rotate(118)`),
    { blur: 3 },
  );
  p.glow(lx - 52, ly + 76, 230, MOODS.night.glow, 0.9);
  return p;
}

/** An open book from above: two pages, columns of figures in a careful hand. */
function openBook(p, { top = 250, bottom = 1130, left = 70, right = 1010, tint = '#d8ccab', cover = '#3c2a22' } = {}) {
  // The fold. Both pages are drawn as mirror curves about it, and it is returned so that callers
  // can place things relative to the spine.
  const middle = (left + right) / 2;
  const shape = `M${left} ${top + 30}C${left + 150} ${top - 26} ${middle - 110} ${top - 20} ${middle} ${top + 26}C${middle + 110} ${top - 20} ${right - 150} ${top - 26} ${right} ${top + 30}V${bottom}C${right - 150} ${bottom - 50} ${middle + 110} ${bottom - 44} ${middle} ${bottom + 8}C${middle - 110} ${bottom - 44} ${left + 150} ${bottom - 50} ${left} ${bottom}Z`;
  shadow(p, path(shape, '#000'), { x: 10, y: 34, blur: 30, opacity: 0.85 });
  p.paint(rect(left - 22, top + 8, right - left + 44, bottom - top + 22, cover, 12) + path(shape, tint));
  // Shades the paper by its distance from the fold. At the fold the two terms leave 0.38 × 0.86 ×
  // 1.04, about a third of the paper's brightness; the dark crease fades within some tens of
  // pixels, and the slow cosine then makes the page swell to its brightest about 377 pixels out.
  p.stain(path(shape, '#000'), (x, y) => {
    const fold = Math.abs(x - middle);
    return paper(5)(x, y) * (1 - 0.62 * Math.exp(-fold / 34)) * (1 - 0.14 * Math.cos(fold / 120)) * 1.04;
  });
  return middle;
}

/** The lake of September and the first days of October, as the story tells it. The last night is a Friday. */
const LEVELS = [
  ...[38.7, 38.7, 38.7, 38.8, 38.8, 38.8, 38.8, 38.9, 38.9, 38.9, 38.9, 39.0, 39.0, 39.0, 39.2, 39.3, 39.5],
  ...[39.7, 39.9, 40.1, 40.3, 40.5, 40.7, 40.8, 41.0, 41.2, 41.5, 41.8, 42.1, 42.4, 42.7, 43.0, 43.2, 43.5],
];

function logbook(scale) {
  const p = chat('kst_logbook', scale);
  const chance = random(61);
  boards(p, { tint: '#6b4e37', wide: 220, seed: 12 });
  const middle = openBook(p, {});
  let ink = '';
  let rules = '';
  for (const [start, wide] of [
    [116, 380],
    [582, 380],
  ]) {
    // Seventeen rows on each of two pages make 34 nights, which is exactly the length of LEVELS.
    // More rows would read past its end and fail on toFixed.
    for (let r = 0; r < 17; r++) {
      const y = 340 + r * 44;
      rules += `M${start} ${y + 9}H${start + wide}`;
      // The start of the page tells left from right: row 0 is night 0 on the left page and night
      // 17 on the right.
      const night = r + (start > 500 ? 17 : 0);
      // Wraps after thirty days: night 29 is written "30.", night 30 is "1." and the last, night
      // 33, is "4."
      const day = `${1 + (night % 30)}.`;
      // Each cell is a text and its offset from the start of the page. Nights 20 to 25, dated 21
      // to 26, say rain whatever the generator would give, and take no draw from it for the
      // weather.
      const cells = [
        [day, 8],
        ['03:07', 82],
        [LEVELS[night].toFixed(1), 212],
        [night > 19 && night < 26 ? 'rain' : chance.pick(['fog', 'calm', 'fog', 'rain', 'wind']), 296],
      ];
      // The outlines of the whole log gather in one path and are painted once. The small shifts in
      // x and y keep the hand from looking typeset.
      for (const [text, at] of cells)
        ink += letters(text, {
          x: start + at + chance.around(0, 2),
          y: y + chance.around(0, 1.6),
          size: 33,
          face: 'caveat 500',
        }).d;
    }
    // Upright rules between the columns. They lie in the gaps between the offsets 8, 82, 212 and
    // 296 used for the cells, so the two sets of numbers belong together.
    for (const at of [70, 198, 282]) rules += `M${start + at} 300V1068`;
  }
  p.paint(stroke(rules, '#7d9a9c', 1.6), { opacity: 0.55 });
  p.paint(path(ink, '#26323d'), { opacity: 0.9, blur: 0.3 });
  // Rings the last level, 43.5. Its cell begins at 582 + 212 = 794 on the baseline 340 + 16 × 44 =
  // 1044. The ring has fixed coordinates and does not follow changes to the rows or columns.
  p.paint(
    `<ellipse cx="834" cy="1029" rx="45" ry="25" fill="none" stroke="#9d2f28" stroke-width="5" transform="rotate(-5 834 1029)"/>`,
    { opacity: 0.8, blur: 0.6 },
  );
  p.lit(400, 470, 520, '#ffc888', { ambient: '#3c4a4c', strength: 1.6 });
  p.glow(250, 60, 420, MOODS.night.glow, 0.55);
  // A pencil, and the foot of the lamp at the edge.
  p.paint(
    group(
      rect(-190, -9, 330, 18, '#b5772f') +
        path('M140 -9L178 0L140 9Z', '#e0c79a') +
        path('M164 -3.4L178 0L164 3.4Z', '#20262a') +
        rect(-214, -9, 26, 18, '#7d3d2f'),
      `translate(${middle + 210} 1232) rotate(-13)`,
    ),
  );
  return p.paint(path('M-60 -40H330C330 70 240 128 130 128S-60 70 -60 -40Z', '#0b1011'), { blur: 7 });
}

function postcard(scale) {
  const p = chat('kst_low_larkmoor', scale);
  boards(p, { tint: '#4f5c5a', wide: 260, seed: 3, contrast: 0.6 });
  // The view on the card is a picture of its own, made at the same scale as the outer one so that
  // it stays as sharp once set into it.
  const view = new Picture('low larkmoor', 860, 620, p.scale);
  const ink = '#5a4632';
  view.sky(
    [
      [0, '#b79c72'],
      [0.5, '#dcc697'],
      [1, '#d5bd8b'],
    ],
    { cloud: 0.2, size: 200 },
  );
  const slopes = [
    [270, '#b79f74', 1, 1],
    [330, '#97805b', -1, 2],
  ];
  // The two slopes lean against each other to make a valley. Leaving out the noise, the first runs
  // from about 89 at the left edge to 451 at the right, and the second falls the other way.
  for (const [y, tint, side, seed] of slopes) {
    const line = x => y + side * (x - 430) * 0.42 - 30 * (clouds(x / 160, 2, seed, 4) - 0.5);
    view.paint(hill(line, tint, { width: 860 }) + path(firs(line, { to: 900, height: 44, gap: 0.3, seed }), tint), {
      blur: 0.8,
      sink: { from: y, to: y + 230, colour: '#d8c291' },
    });
  }
  const chance = random(31);
  // The ground is highest at x 430 and drops away with the square of the distance: about 12 pixels
  // lower at x 190.
  const ground = x => 452 + 0.0002 * (x - 430) ** 2;
  let town = path(church(470, 446, 130), '#77603f');
  // Houses follow at uneven steps, with a gap of 62 on either side of x 470 left for the church.
  for (let x = 190; x < 720; x += chance.between(52, 84))
    if (Math.abs(x - 470) > 62)
      town += path(
        house(x, ground(x) - chance.between(0, 18), chance.between(50, 66), chance, { tall: 1 }).d,
        chance.pick(['#6c5538', '#80694a', '#775f41']),
      );
  view.paint(town + hill(ground, '#8f7853', { width: 860 }), { blur: 0.5 });
  const lane =
    'M410 640C430 560 520 540 486 500C470 480 452 470 462 456H476C480 474 520 492 540 520C566 566 520 600 530 640Z';
  view.paint(path(lane, '#d3bc8a'), { blur: 1.5 });
  // The nearest firs stand below the lower edge of the view so that their tops reach into it. The
  // skip between 250 and 650 keeps the lane and the town in sight.
  view.paint(
    path(
      firs(() => 640, { to: 900, height: 120, gap: 0.22, seed: 8, skip: x => x > 250 && x < 650 }),
      ink,
    ),
    { blur: 0.8 },
  );
  view.shine(windowPane([336, 428, 11, 15], '#ffe9a8'), { strength: 1.3, bloom: 9, halo: 1.3 });
  const card = 'translate(92 322) rotate(-3.2)';
  // The card is 900 by 690 and the view 860 by 620, set in at 20,18. That leaves a narrow border
  // and a strip of 52 at the bottom for the greeting.
  const outer = rect(0, 0, 900, 690, '#e3d8bb', 5);
  shadow(p, group(outer.replace('#e3d8bb', '#000'), card), { x: 14, y: 26, blur: 24, opacity: 0.8 });
  p.paint(group(outer, card));
  // The view has to be encoded before it can be embedded, so this function returns a promise of
  // the picture. What belongs on top of the view waits inside then; painted outside it, it would
  // come before the image and be covered.
  return view
    .develop({ grain: 0.03, vignette: 0.25 })
    .png()
    .toBuffer()
    .then(png => {
      const name = letters('Greetings from Low Larkmoor', {
        x: 450,
        y: 666,
        size: 34,
        face: 'im-fell-english 400 italic',
        anchor: 0.5,
      }).d;
      p.paint(
        group(
          `<image x="20" y="18" width="860" height="620" xlink:href="data:image/png;base64,${png.toString('base64')}"/>` +
            path(name, '#5a4632'),
          card,
        ),
        { blur: 0.3 },
      );
      // The stain covers the border and the view alike, so both age as one sheet. The creases and
      // the lamplight follow it.
      p.stain(group(rect(0, 0, 900, 690, '#000'), card), (x, y) => paper(9, 0.3)(x, y) * 1.06);
      p.paint(group(stroke('M640 0L705 88M0 540L60 690', '#fff6da', 3), card), { opacity: 0.45, blur: 0.7 });
      return p.lit(470, 560, 520, '#ffcf95', { ambient: '#3a4a4e', strength: 1.5 });
    });
}

function letter(scale) {
  const p = chat('kst_letter', scale);
  boards(p, { tint: '#6e4a34', wide: 240, seed: 21 });
  // A blotter, and on it the envelope.
  p.paint(rect(60, 420, 960, 1000, '#2d4a3e', 10));
  // Noise this fine, the same in both directions, reads as felt and not as wood.
  p.stain(rect(60, 420, 960, 1000, '#000'), (x, y) => 0.85 + 0.3 * clouds(x / 5, y / 5, 3, 2));
  // The envelope is drawn around its own centre, and this places and tilts it. The flap, seams,
  // stain and seal reuse it, so the whole letter moves by changing this line.
  const turn = 'translate(540 800) rotate(-7)';
  const envelope = rect(-350, -225, 700, 450, '#ddd2b6', 6);
  shadow(p, group(envelope.replace('#ddd2b6', '#000'), turn), { x: 12, y: 26, blur: 22, opacity: 0.85 });
  p.paint(group(envelope, turn));
  p.paint(group(path('M-350 -225L-20 34Q0 48 20 34L350 -225Z', '#e8dfc6'), turn));
  p.paint(group(stroke('M-348 -222L-20 38Q0 52 20 38L348 -222M-348 222L-70 0M348 222L70 0', '#6d5c40', 5), turn), {
    blur: 3.5,
    opacity: 0.5,
  });
  p.stain(group(envelope, turn), paper(14, 0.3));
  const wax = 'M-6 -62C34 -70 62 -40 60 -6C66 32 36 66 2 62C-36 68 -66 34 -60 -2C-66 -36 -38 -62 -6 -62Z';
  // The extra shift comes after the turn in the string and so runs along the tilted envelope. It
  // sets the seal at 0,40, right over the tip of the flap, which ends at about 0,41.
  shadow(p, group(path(wax, '#000'), `${turn} translate(0 40)`), { x: 4, y: 8, blur: 6, opacity: 0.6 });
  p.paint(
    group(
      path(wax, '#8e2a25') +
        `<circle r="42" fill="#7a211e"/>` +
        group(path('M-20 22L-13 -16H13L20 22ZM-13 -20C-10 -34 10 -34 13 -20Z', '#a53c33'), 'scale(1.05)'),
      `${turn} translate(0 40)`,
    ),
  );
  p.paint(group(stroke('M-46 -22C-38 -42 -18 -52 2 -52', '#e99a86', 6), `${turn} translate(0 40)`), {
    blur: 2,
    opacity: 0.7,
  });
  p.lit(610, 620, 440, '#ffc485', { ambient: '#34444a', strength: 1.8 });
  // Flipped, the lamp stands at the right, and the pool of light lies to its left over the
  // envelope.
  const lamp = deskLamp(900, 450, 560, '#0b1113', { flip: -1 });
  p.glow(lamp.light[0], lamp.light[1] + 40, 380, MOODS.night.glow, 0.7);
  p.shine(
    path(
      `M${lamp.light[0] - 104} ${lamp.light[1] - 26}L${lamp.light[0] + 108} ${lamp.light[1] + 12}L${lamp.light[0] + 56} ${lamp.light[1] + 58}L${lamp.light[0] - 58} ${lamp.light[1] + 42}Z`,
      '#ffe6b4',
    ),
    { strength: 1.5, bloom: 22, halo: 0.9 },
  );
  return p.paint(lamp.body, { blur: 1 });
}

function wheel(scale) {
  const p = chat('kst_wheel', scale);
  p.paint(rect(0, 0, W, H, '#56646a'));
  const chance = random(3);
  let stones = '';
  // Lays courses of stone until the height is filled. Each course starts up to 160 pixels outside
  // the left edge, so the upright joints do not line up. Blocks are inset by 5 on each side, and
  // the wall colour beneath shows as joints about 10 wide.
  for (let y = 0, r = 0; y < H; r++) {
    const h = chance.between(96, 130);
    for (let x = -chance.between(0, 160); x < W;) {
      const w = chance.between(150, 270);
      // Grey between 76 and 108; the additions to green and blue cool it a little.
      const tone = Math.round(92 + chance.between(-16, 16));
      stones += rect(x + 5, y + 5, w - 10, h - 10, `rgb(${tone},${tone + 10},${tone + 12})`, 12);
      x += w;
    }
    y += h;
  }
  p.paint(stones, { blur: 1.2 });
  p.stain(rect(0, 0, W, H, '#000'), (x, y) => 0.45 + 1 * clouds(x / 60, y / 44, 6, 5));
  const [x, y] = [500, 640];
  // Five spokes 72 degrees apart, the first at 12 degrees. They reach out to 268, which lies
  // inside the rim's band from 255 to 301, so no gap shows where they meet.
  const spokes = [0, 1, 2, 3, 4]
    .map(i => group(rect(-15, -268, 30, 268, '#7a5344', 6), `rotate(${i * 72 + 12})`))
    .join('');
  const iron = group(
    `<circle r="278" fill="none" stroke="#7a5344" stroke-width="46"/>${spokes}<circle r="66" fill="#6a4639"/><circle r="27" fill="#3b2a25"/>`,
    `translate(${x} ${y})`,
  );
  // This pattern takes any six-digit colour and not just fills, because the rim is drawn as a
  // stroke and would otherwise keep its colour in the shadow.
  shadow(p, iron.replaceAll(/#[0-9a-f]{6}/g, '#000000'), { x: -44, y: 46, blur: 16, opacity: 0.8 });
  p.paint(iron);
  // Makes the rim look round. The brightness peaks at 1.25 on radius 272 and sinks to about 0.44
  // at the outer edge, 301; spokes and hub get a flat 0.9. The parameters are px and py because x
  // and y already name the hub.
  p.stain(iron, (px, py) => {
    const distance = Math.hypot(px - x, py - y);
    const round = distance > 240 ? 0.65 + 0.6 * Math.cos((distance - 272) / 15) : 0.9;
    return round * (0.55 + 0.8 * clouds(px / 14, py / 14, 8, 4));
  });
  // A plate of enamel: sixty-one turns, this way round.
  const plate = 'translate(866 330) rotate(2)';
  shadow(p, group(rect(-118, -82, 236, 164, '#000', 12), plate), { x: -14, y: 14, blur: 9, opacity: 0.7 });
  // The border is a rectangle without fill, given its stroke by rewriting fill="none" in the
  // markup. This relies on rect writing the attribute in exactly that form.
  p.paint(
    group(
      `${rect(-118, -82, 236, 164, '#cfcbb8', 12)}${rect(-106, -70, 212, 140, 'none', 8).replace('fill="none"', 'fill="none" stroke="#7d2c25" stroke-width="6"')}${path(letters('61', { x: -92, y: 40, size: 108, face: 'oswald 600' }).d, '#7d2c25')}${stroke('M66 -34A36 36 0 1 0 88 6', '#7d2c25', 10)}${path('M52 -52L84 -36L56 -14Z', '#7d2c25')}`,
      plate,
    ),
  );
  p.stain(
    group(rect(-118, -82, 236, 164, '#000', 12), plate),
    (px, py) => 0.55 + 0.6 * clouds(px / 30, py / 30, 12, 4),
  );
  // The lantern comes in pieces so they can be layered: its light falls on the wall first, then
  // come the frame, the shining glass and last the wires, which must stand dark in front of the
  // glass.
  const lamp = lantern(842, 1190, 400, '#0a0f11');
  p.lit(...lamp.light, 430, '#ffbf78', { ambient: '#34474e', strength: 2.1 });
  p.glow(...lamp.light, 430, MOODS.night.glow, 0.6);
  p.paint(path('M-10 1180H1090V1400H-10Z', '#0b1113') + lamp.frame);
  p.shine(lamp.glass('#ffd894'), { strength: 1.3, bloom: 20, halo: 0.9 });
  p.paint(lamp.wires);
  return p.paint(path('M-10 1230Q500 1200 1090 1240V1400H-10Z', '#070c0e'), { blur: 5 });
}

function telescope(scale) {
  const mood = MOODS.night;
  const p = chat('kst_telescope', scale);
  p.sky(
    [
      [0, '#101f28'],
      [0.35, '#2c4a55'],
      [0.62, '#6d8f92'],
      [1, '#8fa9a4'],
    ],
    { cloud: 0.25 },
  );
  p.dust('#e6eeea', { count: 60, size: 2, area: [250, 200, 830, 560], strength: 0.8 });
  // The distant ridge with a hump under the tower: leaving out the noise, it is at 694 for x 752
  // and back to about 755 at 120 pixels to either side.
  const far = x => 790 - 96 * Math.exp(-(((x - 752) / 120) ** 2)) - 16 * clouds(x / 60, 3, 7, 3);
  // Set 6 pixels below the ridge line so that no light shows under its foot. The firs leave 44
  // pixels free on both sides of it.
  const tower = lampHouse(752, far(752) + 6, 74, '#3c5b60');
  p.glow(...tower.light, 190, mood.glow, 0.95);
  const ridge =
    hill(far, '#3c5b60') +
    path(firs(far, { height: 46, gap: 0.26, seed: 3, skip: x => Math.abs(x - 752) < 44 }), '#3c5b60');
  p.paint(tower.body + ridge, { blur: 0.6, sink: { from: 770, to: 900, colour: '#8fa9a4' } });
  p.fog('#93aca6', { at: 890, depth: 44, thick: 0.7 });
  p.shine(tower.lamp('#ffe0a4'), { strength: 1.8, bloom: 9, halo: 1.4 });
  // The attic: slanting roof, one round-headed window.
  const room = 'M-10 -10H1090V1400H-10ZM250 960V430C250 250 400 150 540 150S830 250 830 430V960Z';
  // The even-odd rule cuts the inner outline out of the wall, so the landscape shows through the
  // window. What is outdoors must therefore be painted before this, and the wall then hides
  // whatever glow spreads beyond the opening.
  p.paint(path(room, '#131d20', 'fill-rule="evenodd"'));
  p.stain(path(room, '#000', 'fill-rule="evenodd"'), (x, y) => {
    // Dark seams about 8 pixels wide every 118, leaning opposite ways on the two sides of x 540
    // like a pitched roof. The 4000 keeps the sum positive, since the remainder of a negative
    // number would be negative and upset the spacing.
    const board = Math.abs(((x + (x < 540 ? -1 : 1) * y * 0.35 + 4000) % 118) - 59) > 55 ? 0.5 : 1;
    // Night light spilling in around the window: a factor of 3.4 at 540,600, falling to about 1.36
    // at 330 pixels to the side.
    const spill = 1 + 2.4 * Math.exp(-Math.hypot((x - 540) / 330, (y - 600) / 500) * 1.9);
    return board * spill * (0.75 + 0.5 * clouds(x / 40, y / 300, 4, 3));
  });
  p.paint(path('M530 150H550V960H530ZM250 560H830V578H250ZM226 950H854V1000H226Z', '#0b1315'));
  const tube = group(
    rect(-250, -42, 330, 84, '#0a1113', 10) +
      rect(70, -54, 170, 108, '#0a1113', 12) +
      rect(-300, -24, 60, 48, '#0a1113', 6) +
      rect(-160, -74, 130, 22, '#0a1113', 8),
    'translate(452 880) rotate(-22)',
  );
  p.paint(tube + path('M438 900H480L712 1400H668ZM438 900H480L242 1400H198ZM444 900H474L482 1400H436Z', '#0a1113'), {
    blur: 0.8,
  });
  // Edge light on the tube. It repeats the tube's transform as a literal, so the two must change
  // together.
  p.paint(group(stroke('M-236 -30H70M84 -42H228', '#b9cfce', 5), 'translate(452 880) rotate(-22)'), {
    blur: 2,
    opacity: 0.45,
  });
  return p.paint(
    path('M-10 1180C90 1150 210 1180 250 1400H-10ZM1090 1120C960 1130 900 1220 880 1400H1090Z', '#060b0d'),
    { blur: 8 },
  );
}

/** A small iron stove with its fire seen through the door. */
function stove(p, x, y, size, { fire = true } = {}) {
  // The stove is drawn in units of a hundredth of its size, with its feet at 0. So x is its middle
  // and y the floor line it stands on.
  const s = size / 100;
  const at = content => group(content, `translate(${x} ${y}) scale(${s})`);
  const iron = '#10171a';
  p.paint(
    at(
      rect(-8, -230, 16, 140, iron) +
        rect(-46, -100, 92, 12, iron, 3) +
        rect(-40, -90, 80, 76, iron, 5) +
        path('M-36 -16H-26L-30 0H-38ZM36 -16H26L30 0H38Z', iron),
    ),
  );
  if (fire) {
    p.shine(at(rect(-25, -70, 50, 38, '#ff9d3f', 5)), { strength: 1.15, bloom: 15, halo: 0.8 });
    p.shine(
      at(
        path('M-16 -33C-22 -46 -10 -50 -12 -62C-2 -56 -3 -48 2 -46C2 -52 8 -56 8 -62C20 -50 20 -40 14 -33Z', '#ffe9a6'),
      ),
      { strength: 1.1, bloom: 3 * s, halo: 0.4 },
    );
    // The bars come after the flames so that they stand dark in front of them.
    p.paint(at(rect(-14, -72, 3, 42, iron) + rect(-1.5, -72, 3, 42, iron) + rect(11, -72, 3, 42, iron)));
  }
  // The middle of the fire door, which spans 70 to 32 units above the floor. The callers here work
  // out the same point themselves as 0.51 of the size, because they need it for the light before
  // the stove is painted.
  return [x, y - 51 * s];
}

function kettle(scale) {
  const p = chat('kst_kettle', scale);
  p.paint(rect(0, 0, W, H, '#8b8f82'));
  // A round room: courses of stone that bend, a narrow window.
  p.stain(rect(0, 0, W, H, '#000'), (x, y) => {
    // Zero in the middle and 1 at the side edges. It lifts the courses by up to 44 pixels towards
    // the sides, narrows the blocks and darkens the wall to 0.45, and together these make the flat
    // wall look curved.
    const bend = ((x - 540) / 540) ** 2;
    const at = y + bend * 44;
    const course = Math.floor(at / 88);
    // Courses are 88 high with joints of 7. The upright joints come every 168, and odd courses
    // shift by 84, half a block.
    const joint = at % 88 < 7 || (x * (1 + bend * 0.4) + (course % 2) * 84 + 2000) % 168 < 7;
    return (joint ? 0.5 : 0.86) * (1 - 0.55 * bend) * (0.65 + 0.6 * clouds(x / 40, y / 30, 8, 4));
  });
  const floor = 1130;
  p.paint(path(`M-10 ${floor + 60}Q540 ${floor - 60} 1090 ${floor + 60}V1400H-10Z`, '#5c4634'));
  const fire = [520, floor + 10 - 0.51 * 440];
  // First light, for the wall and floor alone. The window and the stove are painted later, and the
  // wide, weak light at the end draws the whole room together.
  p.lit(fire[0], fire[1] - 40, 440, '#ffb56c', { ambient: '#34474e', strength: 1.75 });
  p.paint(
    path('M800 250Q800 190 850 190T900 250V520H800Z', '#4f7884') +
      path('M846 190H854V520H846ZM800 360H900V368H800ZM784 516H916V540H784Z', '#101a1d'),
    { blur: 1 },
  );
  p.glow(...fire, 430, MOODS.night.glow, 0.5);
  stove(p, 520, floor + 10, 440);
  // Height of the stove's top plate, 100 units above its feet: 1140 - 440 = 700. The kettle is
  // drawn with its base at 0 and so stands on the plate. If the stove's size changes, the 4.4 here
  // has to follow.
  const top = floor + 10 - 4.4 * 100;
  const pot = 'M-96 0C-112 -66 -76 -116 -6 -118S104 -70 88 0ZM74 -78L150 -122L164 -104L88 -30ZM-20 -128H8V-114H-20Z';
  p.paint(
    group(
      path(pot, '#7a8a86') +
        stroke('M-78 -70C-120 -190 100 -200 66 -84', '#10171a', 11) +
        `<circle cx="-6" cy="-136" r="12" fill="#10171a"/>`,
      `translate(500 ${top})`,
    ),
  );
  // A bright upright band at x 470 makes the pot look round, and the second term warms its
  // underside from 50 pixels above the plate downwards. Both are in picture coordinates, so the
  // band does not follow the pot sideways.
  p.stain(
    group(path(pot, '#000'), `translate(500 ${top})`),
    (x, y) => 0.3 + 0.9 * Math.exp(-(((x - 470) / 44) ** 2)) + 0.55 * Math.max(0, (y - top + 50) / 60),
  );
  const steam = `M660 ${top - 120}C700 ${top - 180} 640 ${top - 230} 690 ${top - 300}S650 ${top - 420} 720 ${top - 500}`;
  // One path painted twice, wide and soft and then narrow and clearer, gives the steam a core.
  p.paint(stroke(steam, '#e9efe8', 44), { blur: 22, opacity: 0.36 });
  p.paint(stroke(steam, '#f4f4ea', 14), { blur: 9, opacity: 0.34 });
  const cup = 'M-44 0L-52 -74H52L44 0Z';
  p.paint(
    rect(150, 1010, 190, 26, '#14191a', 4) +
      path('M170 1036H190V1250H170ZM300 1036H320V1250H300Z', '#14191a') +
      group(path(cup, '#c9c2ab') + stroke('M50 -60C84 -60 84 -22 47 -22', '#c9c2ab', 9), 'translate(236 1010)'),
  );
  return p.lit(fire[0], fire[1] - 60, 760, '#ffe3c0', { ambient: '#5a6a70', strength: 0.95 });
}

function dog(scale) {
  const p = chat('kst_dog', scale);
  boards(p, { top: 0, bottom: 760, upright: true, wide: 150, tint: '#5d5045', seed: 5 });
  boards(p, { top: 760, wide: 116, tint: '#6e543f', seed: 8 });
  // The middle of the fire door of the stove painted below: 800 - 275.4, about 525.
  const fire = [800, 800 - 0.51 * 540];
  p.lit(fire[0] - 20, fire[1] + 60, 470, '#ffae62', { ambient: '#2c3d43', strength: 1.9 });
  p.glow(...fire, 480, MOODS.night.glow, 0.6);
  stove(p, 800, 800, 540);
  p.paint(
    '<ellipse cx="520" cy="1130" rx="500" ry="104" fill="#7a3b33"/><ellipse cx="520" cy="1126" rx="440" ry="84" fill="none" stroke="#c79a5f" stroke-width="10"/>',
    { blur: 1.5 },
  );
  p.lit(700, 960, 560, '#ffc58a', { ambient: '#66757a', strength: 1.1 });
  p.paint('<ellipse cx="520" cy="1150" rx="430" ry="30" fill="#140c0a"/>', { blur: 14, opacity: 0.75 });
  // It lies on its side of the rug, the long muzzle on its paws, towards the warmth.
  const coat = '#9c693b';
  const tail = 'M150 1090C70 1100 40 1040 62 990C74 964 104 972 100 1000C94 1038 124 1050 176 1040Z';
  const body = 'M130 1136C92 1040 130 920 260 888C360 864 470 880 560 916C620 940 660 990 668 1050V1140H160Z';
  const haunch = 'M140 1140C110 1040 170 960 262 966C356 972 392 1060 360 1140Z';
  const paws = 'M560 1092H850C890 1092 900 1140 862 1144H560ZM210 1112H420C452 1112 456 1146 424 1148H210Z';
  const head =
    'M540 944C556 888 620 862 686 880C740 894 764 934 790 966C830 984 884 996 908 1018C932 1042 916 1078 880 1084C800 1098 700 1102 636 1084C570 1066 526 1010 540 944Z';
  const ear =
    'M596 896C640 884 668 916 668 972C668 1030 648 1084 614 1088C572 1092 556 1020 564 962C568 930 578 902 596 896Z';
  // Paints one part of the coat and then shades that part alone. The noise is longer across than
  // down, like lying hair, and from x 380 on the coat brightens towards the stove, by 0.3 at x
  // 920. The dog is painted after both lights, so this slope is what lights it.
  const fur = (d, tint, light) => {
    p.paint(path(d, tint));
    p.stain(
      path(d, '#000'),
      (x, y) => light + 0.35 * clouds(x / 40, y / 16, 4, 3) + 0.3 * Math.max(0, (x - 380) / 540),
    );
  };
  // From back to front: each part covers the joins of the ones before it, and the collar goes over
  // the finished head and ear.
  fur(tail, coat, 0.5);
  fur(body, coat, 0.5);
  fur(haunch, '#a97545', 0.5);
  fur(paws, '#bd8c59', 0.5);
  fur(head, '#b67f4a', 0.6);
  fur(ear, '#6d4526', 0.6);
  p.paint(stroke('M548 1010C570 1064 620 1092 660 1096', '#8a2f28', 20), { blur: 0.6 });
  p.paint(
    stroke('M716 962C730 978 754 978 768 966', '#2a180e', 9) +
      stroke('M908 1052C870 1066 820 1066 784 1050', '#5a3720', 6) +
      '<ellipse cx="904" cy="1022" rx="27" ry="22" fill="#140c0a"/>' +
      stroke('M806 1100V1140M838 1100V1140', '#6d4526', 5),
    { blur: 0.8 },
  );
  p.paint(stroke('M270 886C366 864 470 880 556 914M600 890C650 868 720 884 760 926', '#ffcf94', 6), {
    blur: 3,
    opacity: 0.7,
  });
  return p;
}

function wish(scale) {
  const mood = MOODS.moss;
  const p = chat('shb_wish', scale);
  p.sky(
    [
      [0, '#1d2a20'],
      [0.4, '#45583b'],
      [0.75, '#8f9a68'],
      [1, '#6d7a50'],
    ],
    { cloud: 0.3 },
  );
  // The hill and its firs share this line, so the trees stand on its edge.
  const trees = ridgeLine({ y: 640, rise: 80, size: 300, seed: 3 });
  p.paint(hill(trees, '#5f7248') + path(firs(trees, { height: 260, gap: 0.2, seed: 4 }), '#5f7248'), {
    blur: 7,
    sink: { from: 560, to: 900, colour: '#a3a873' },
  });
  p.fog('#aab07c', { at: 850, depth: 110, thick: 0.6 });
  // Made early because the glow needs the position of the flame. The candle's body is painted
  // after the rim of the well is lit, and the flame after that.
  const light = candle(806, 1126, 190, { width: 66 });
  p.glow(...light.light, 480, mood.glow, 0.95);
  // The rim of the well.
  const chance = random(6);
  p.paint(
    '<ellipse cx="540" cy="1060" rx="560" ry="96" fill="#59614d"/><ellipse cx="540" cy="1050" rx="410" ry="58" fill="#0a0e0a"/>' +
      path('M-20 1060C100 1150 980 1150 1100 1060V1400H-20Z', '#464e3d'),
  );
  // Two rows of upright joints that follow the curve of the rim: the upper ones begin at 1145 in
  // the middle but at about 1118 for x 20. The lower ones sit 50 to the right, so the stones are
  // laid in bond.
  let joints = '';
  for (let x = 20; x < 1080; x += chance.between(90, 150))
    joints += `M${x} ${1105 + 40 * Math.cos((x - 540) / 420)}v92M${x + 50} ${1205 + 40 * Math.cos((x - 540) / 420)}v150`;
  p.paint(stroke(`${joints}M-10 1185Q540 1270 1090 1185`, '#22281e', 9), { blur: 2, opacity: 0.8 });
  p.stain(path('M-20 960H1100V1400H-20Z', '#000'), (x, y) => 0.6 + 0.75 * clouds(x / 30, y / 22, 5, 4));
  p.lit(light.light[0] - 40, light.light[1] + 20, 380, '#ffd796', { ambient: '#7d8a78', strength: 1.35 });
  p.paint(light.body);
  p.shine(light.flame, { strength: 1.5, bloom: 18, halo: 1.3 });
  // The thread ends at 452, behind the upper edge of the note, which is painted next and hides the
  // end.
  p.paint(stroke('M540 -20C536 180 546 300 540 452', '#d9cfa9', 5));
  // Folded twice, tied once.
  const note = group(
    path('M-118 -70L110 -84L124 92L-104 108Z', '#efe7cf') +
      path('M-118 -70L110 -84L8 26Z', '#fbf5e2') +
      path('M-104 108L-118 -70L-6 14Z', '#dcd2b4'),
    'translate(540 560) rotate(6)',
  );
  p.paint(note);
  // The string has the same transform as the note and must be moved along with it.
  p.paint(
    group(
      stroke('M-2 -92V112M-116 18L122 2', '#a5452f', 7) +
        stroke('M-2 10C-40 -26 -56 6 -2 12C50 -30 62 4 -2 12', '#a5452f', 6),
      'translate(540 560) rotate(6)',
    ),
  );
  return p.lit(690, 760, 700, '#ffe9c4', { ambient: '#7b8478', strength: 0.75 });
}

function office(scale) {
  const p = chat('shb_office', scale);
  const chance = random(77);
  boards(p, { tint: '#5b4a33', upright: true, wide: 120, seed: 6 });
  const spines = ['#7d6a3f', '#4a5f3f', '#6d4632', '#8a7d56', '#3f5248', '#5b3b34', '#a08f5d', '#556b52'];
  let shelves = '';
  let things = '';
  // Seven shelves 128 apart. The tallest thing is under 104 and a shelf is 15 thick, so nothing
  // reaches the board above.
  for (let r = 0; r < 7; r++) {
    const y = 96 + r * 128;
    shelves += rect(0, y, W, 15, '#3a2b1c');
    for (let x = 6; x < W;) {
      // One draw chooses what comes next: with even draws 72% books, 14% labelled boxes, 7%
      // bottles and 7% empty space. Each branch must move x on, or the loop would not end.
      const kind = chance();
      if (kind < 0.72) {
        const w = chance.between(15, 34);
        const h = chance.between(70, 104);
        things +=
          rect(x, y - h, w, h, chance.pick(spines), 2) +
          rect(x + 3, y - h + 16, w - 6, 9, '#d8c996', 0, 'fill-opacity="0.55"');
        x += w + 1.5;
      } else if (kind < 0.86) {
        const w = chance.between(46, 74);
        things +=
          rect(x + 3, y - 62, w, 62, '#b19a66', 3) +
          rect(x + 12, y - 44, w - 18, 18, '#efe4c2') +
          `<circle cx="${x + 3 + w / 2}" cy="${y - 12}" r="4" fill="#5b4426"/>`;
        x += w + 7;
      } else if (kind < 0.93) {
        things += path(`M${x + 8} ${y}V${y - 44}q0 -12 8 -14v-12h20v12q8 2 8 14V${y}Z`, '#6d8f7d');
        x += 56;
      } else x += chance.between(18, 44);
    }
  }
  p.paint(things + shelves, { blur: 0.9 });
  for (const x of [0, 352, 712, 1062]) p.paint(rect(x, 0, 18, 1000, '#33261a'));
  p.paint(rect(-10, 985, 1100, 380, '#7a5433') + rect(-10, 975, 1100, 20, '#a4764a'));
  p.stain(rect(-10, 985, 1100, 380, '#000'), (x, y) => 0.7 + 0.45 * clouds(x / 300, y / 6, 5, 3));
  const [lx, ly] = [500, 760];
  p.lit(lx, ly + 90, 420, '#ffd389', { ambient: '#34433a', strength: 1.95 });
  const shade = 'M300 742C318 612 396 574 500 574S682 612 700 742Z';
  p.glow(lx, ly + 20, 420, MOODS.moss.glow, 0.55);
  p.paint(
    rect(487, 740, 26, 240, '#b08d4c') +
      path('M400 980C400 948 450 940 500 940S600 948 600 980Z', '#b08d4c') +
      path(shade, '#2c7a55'),
  );
  // A highlight left of the middle that grows towards the lower rim, where the light comes out:
  // the last factor goes from about 0.18 at the top of the shade to 1.06 at the bottom.
  p.stain(path(shade, '#000'), (x, y) => 0.65 + 0.9 * Math.exp(-(((x - 470) / 90) ** 2)) * ((y - 540) / 190));
  p.shine(path('M316 742H684L664 764H336Z', '#ffe6ac'), { strength: 1.5, bloom: 24, halo: 1 });
  // Wishes, sorted and not.
  let sheets = '';
  // A pile built from the bottom up, 9 pixels a sheet. The squash to 0.36 makes a sheet about 19
  // high, so each covers part of the one before, and the alternating tints keep them apart.
  for (let i = 0; i < 9; i++)
    sheets += group(
      rect(-92, -26, 184, 52, i % 2 ? '#e9dfc2' : '#ddd1b0', 2),
      `translate(${830 + chance.around(0, 12)} ${978 - i * 9}) rotate(${chance.around(0, 5)}) scale(1 0.36)`,
    );
  p.paint(
    sheets +
      path(
        'M190 985V925C190 908 216 908 216 892C216 872 196 868 200 846C206 818 252 818 258 846C262 868 242 872 242 892C242 908 268 908 268 925V985Z',
        '#8d4229',
      ) +
      rect(176, 968, 106, 18, '#1c160f', 4),
  );
  p.paint(
    group(
      path('M-150 -64H150L190 64H-190Z', '#f0e7cc') +
        stroke('M-120 -34H60M-126 -10H120M-132 14H90M-138 38H30', '#8a7d5c', 4),
      'translate(500 1140)',
    ),
  );
  return p.paint(path('M-10 1290C200 1240 360 1270 420 1400H-10Z', '#0a0d09'), { blur: 9 });
}

function guestbook(scale) {
  const p = chat('hu1_guestbook', scale);
  const chance = random(19);
  boards(p, { tint: '#553a44', wide: 230, seed: 14 });
  openBook(p, { tint: '#d9c9aa', cover: '#5a2230' });
  const names = [
    'E. Farrow',
    'Mr & Mrs Pell',
    'J. Ashdown',
    'C. Whitlow',
    'A. Merrow',
    'The Misses Lunt',
    'Dr. Sorley',
    'P. Nettle',
    'H. Cray',
    'W. Dunmore',
    'I. Thorne',
  ];
  let rules = '';
  let faded = '';
  // Fifteen ruled lines. The first eleven take the faded names, one for each entry in the list;
  // the twelfth is left for the fresh ink below, and the last three stay empty.
  for (let r = 0; r < 15; r++) {
    const y = 380 + r * 46;
    rules += `M112 ${y + 9}H502M580 ${y + 9}H968`;
    const line = r + 1;
    if (line < 12) {
      faded +=
        letters(`${line}`, { x: 122, y, size: 27, face: 'im-fell-english' }).d +
        letters(names[r], { x: 176 + chance.around(0, 4), y, size: 37, face: 'caveat 500' }).d;
      if (r % 3 !== 1)
        faded += letters(chance.pick(['quiet', 'good toast', 'most restful', 'a draught']), {
          x: 600 + chance.around(0, 8),
          y,
          size: 34,
          face: 'caveat 400',
        }).d;
    }
  }
  p.paint(stroke(rules, '#9d8f83', 1.6), { opacity: 0.5 });
  p.paint(path(faded, '#77604e'), { opacity: 0.62, blur: 0.5 });
  const y = 380 + 11 * 46;
  // Painted at full strength and without blur, against 0.62 and 0.5 for the older names, so that
  // it alone looks freshly written.
  p.paint(
    path(
      letters('12', { x: 118, y, size: 29, face: 'im-fell-english' }).d +
        letters('Room 12', { x: 176, y: y + 2, size: 50, face: 'caveat 700' }).d +
        letters('still here', { x: 600, y: y + 2, size: 46, face: 'caveat 700' }).d,
      '#0f1626',
    ),
  );
  p.paint('<ellipse cx="748" cy="894" rx="7" ry="5" fill="#0f1626"/>');
  const light = candle(890, 322, 230, { width: 84, wax: '#e6dabd' });
  p.lit(light.light[0] - 190, light.light[1] + 420, 470, '#ffc98c', { ambient: '#42394a', strength: 1.75 });
  p.glow(light.light[0], light.light[1], 430, MOODS.plum.glow, 0.85);
  p.paint(
    '<ellipse cx="890" cy="326" rx="106" ry="26" fill="#a9823f"/>' +
      stroke('M990 322C1050 310 1050 372 984 344', '#a9823f', 12) +
      light.body,
  );
  p.shine(light.flame, { strength: 1.5, bloom: 20, halo: 1.3 });
  return p.paint(
    group(
      path('M0 0C40 -160 30 -300 96 -430C110 -300 92 -130 18 -6L8 60Z', '#171019'),
      'translate(180 1330) rotate(22)',
    ),
    { blur: 3 },
  );
}

function corridor(scale) {
  const p = chat('hu1_corridor', scale);
  const [vx, vy] = [540, 560];
  // One-point perspective. Depth 1 leaves a point where it is, and greater depth draws it towards
  // the vanishing point: 1140,1500 at depth 5 lands at 660,748.
  const at = (x, y, depth) => [vx + (x - vx) / depth, vy + (y - vy) / depth];
  const quad = (corners, tint) => path(`M${corners.map(corner => corner.join(' ')).join('L')}Z`, tint);
  // Walls, ceiling and floor in coordinates at depth 1. They lie outside the picture, so the
  // corridor has already begun at its edges.
  const [L, R, T, B] = [-60, 1140, -240, 1500];
  const end = 5;
  const floor = [[L, B], [R, B], at(R, B, end), at(L, B, end)];
  p.paint(quad([[L, T], [R, T], at(R, T, end), at(L, T, end)], '#4f3f52'));
  p.paint(
    quad([[L, T], at(L, T, end), at(L, B, end), [L, B]], '#8d6f83') +
      quad([[R, T], at(R, T, end), at(R, B, end), [R, B]], '#8d6f83'),
  );
  // Wallpaper: stripes that run away from us, boards below.
  let stripes = '';
  let boardsBelow = '';
  for (let i = 0; i < 26; i++) {
    // Depth grows by a constant factor, so the stripes close up as they recede. The last stripe
    // reaches about 5.06, just past the end, and the end wall painted later covers the excess.
    const near = 1.067 ** i;
    for (const x of [L, R])
      stripes += quad([at(x, T, near), at(x, T, near * 1.03), at(x, 900, near * 1.03), at(x, 900, near)], '#a58698');
  }
  for (const x of [L, R])
    boardsBelow +=
      quad([at(x, 900, 1), at(x, 900, end), at(x, B, end), at(x, B, 1)], '#5a3b46') +
      quad([at(x, 880, 1), at(x, 880, end), at(x, 906, end), at(x, 906, 1)], '#b89466');
  p.paint(stripes, { opacity: 0.5 });
  // Painted over the lower ends of the stripes, which stop at 900, behind the moulding from 880 to
  // 906.
  p.paint(boardsBelow + quad(floor, '#5b3d3c'));
  p.paint(quad([at(L, T, end), at(R, T, end), at(R, B, end), at(L, B, end)], '#6b5366'));
  const carpet = (x1, x2, tint) => quad([[x1, B], [x2, B], at(x2, B, end), at(x1, B, end)], tint);
  p.paint(carpet(190, 890, '#8a2f3c') + carpet(228, 250, '#d0a25c') + carpet(830, 852, '#d0a25c'));
  // The end: a tall window with the night in it.
  const [ex, ey] = [vx, vy + 20];
  p.paint(
    rect(ex - 42, ey - 88, 84, 150, '#243a4c', 4) +
      rect(ex - 3, ey - 88, 6, 150, '#3a2b36') +
      rect(ex - 42, ey - 20, 84, 5, '#3a2b36'),
  );
  const doors = [];
  for (const x of [L, R]) {
    for (const near of [1.24, 1.98, 3.05]) {
      // A door is 1.3 times as deep at its far side. The deepest reaches 3.965, short of the end
      // wall at 5, and the frames, slightly wider than the leaves, still clear one another.
      const far = near * 1.3;
      const frame = [at(x, 60, near * 0.965), at(x, 60, far * 1.035), at(x, B, far * 1.035), at(x, B, near * 0.965)];
      const leaf = [at(x, 110, near), at(x, 110, far), at(x, B - 12, far), at(x, B - 12, near)];
      const panel = (y1, y2) =>
        quad([at(x, y1, near * 1.05), at(x, y1, far * 0.95), at(x, y2, far * 0.95), at(x, y2, near * 1.05)], '#472c3a');
      p.paint(quad(frame, '#2c1b26') + quad(leaf, '#5e3b4b') + panel(180, 640) + panel(800, 1330));
      const knob = at(x, 770, far * 0.97);
      p.paint(`<circle cx="${knob[0]}" cy="${knob[1]}" r="${13 / near}" fill="#d2a75c"/>`);
      // The leaf is kept with its corners in the order top near, top far, bottom far, bottom near;
      // the light under the door is placed from the last two.
      doors.push(leaf);
    }
  }
  p.stain(path('M0 0H1080V1350H0Z', '#000'), (x, y) => 0.82 + 0.36 * clouds(x / 70, y / 70, 3, 4));
  // The left wall fills places 0 to 2 and the right wall 3 to 5, so 4 is the middle door on the
  // right. Changing the order of walls or depths moves the light to another door.
  const [, , far, near] = doors[4];
  // The middle of the door's lower edge, at about 808,975. The light and the glow start from here.
  const foot = [(far[0] + near[0]) / 2, (far[1] + near[1]) / 2];
  p.lit(foot[0] - 60, foot[1] - 10, 350, '#ffbd78', { ambient: '#4a4a66', strength: 1.9, flat: 1.1 });
  p.glow(foot[0] - 10, foot[1], 330, MOODS.plum.glow, 0.65, { flat: 1.7 });
  // The spill across the carpet: from the two lower corners of the door it widens to the left,
  // more on the near side than on the far one.
  p.paint(
    path(
      `M${near[0]} ${near[1]}L${far[0]} ${far[1]}L${far[0] - 190} ${far[1] + 12}L${near[0] - 420} ${near[1] + 60}Z`,
      '#ffc981',
    ),
    { blur: 20, opacity: 0.6 },
  );
  p.shine(
    path(`M${near[0]} ${near[1] + 5}L${far[0]} ${far[1] + 3}V${far[1] - 9}L${near[0]} ${near[1] - 15}Z`, '#fff0c8'),
    { strength: 1.8, bloom: 15, halo: 1.5 },
  );
  return p.paint(path('M-10 -10H60C30 400 30 900 74 1400H-10Z', '#08050a'), { blur: 14 });
}

/**
 * Each name is also written in the function it belongs to, so a renaming touches both. The
 * functions are passed and not called here; most give back the picture itself, while postcard
 * gives a promise of it.
 */
export default [
  image('kst_drawer', drawer, PROFILE),
  image('kst_glove', glove),
  image('kst_logbook', logbook, PROFILE),
  image('kst_low_larkmoor', postcard, PROFILE),
  image('kst_letter', letter),
  image('kst_wheel', wheel),
  image('kst_telescope', telescope, PROFILE),
  image('kst_kettle', kettle, PROFILE),
  image('kst_dog', dog, PROFILE),
  image('shb_wish', wish),
  image('shb_office', office, PROFILE),
  image('hu1_guestbook', guestbook),
  image('hu1_corridor', corridor),
];
