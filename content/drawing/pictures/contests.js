/** Covers of writing contests, and of the entries with which they begin. */
import { image } from '../lib/files.js';
import { boards } from '../lib/interior.js';
import { Picture } from '../lib/picture.js';
import { MOODS, skyOf } from '../lib/scenery.js';
import { firs, group, hill, path, rect, stroke } from '../lib/shapes.js';

/** Titles stand on the lower half. */
const RAISED = 130;
/**
 * This moves shapes, not lights: a glow takes bare coordinates and has to subtract RAISED itself,
 * as the one at 640 does below.
 */
const raised = content => group(content, `translate(0 ${-RAISED})`);

/** Nine windows on a street. Eight are dark, and in the ninth somebody is glad to see us. */
function waving(scale) {
  const mood = MOODS.night;
  const p = new Picture('contest_waving', 1080, 1350, scale);
  const [wall, roof, pane] = ['#14262d', '#0b171c', '#1d353c'];
  p.sky(skyOf(mood, 0.6), { cloud: 0.25 });
  // As y grows downwards, the ridge swings between 500 and 620. Hill and firs take the same
  // function, so the trees stand on the slope.
  const up = x => 560 - 60 * Math.sin((x + 200) / 240);
  p.paint(hill(up, mood.far) + path(firs(up, { height: 130, gap: 0.2, seed: 9 }), mood.far), { blur: 1.4 });
  p.fog(mood.fog, { at: 620, depth: 70, thick: 0.6 });
  p.glow(540, 640 - RAISED, 560, mood.glow, 0.4);
  p.paint(raised(path('M-20 1500V520L120 400L300 560V1500ZM780 1500V600L940 470L1100 600V1500Z', wall)), { blur: 1 });
  p.paint(raised(path('M250 1500V470L540 190L830 470V1500Z', wall) + rect(660, 210, 62, 170, wall)));
  p.paint(raised(path('M214 496L540 170L866 496L838 520L540 226L242 520Z', roof) + rect(648, 198, 86, 20, roof)));
  // Two columns of two panes on either side make the eight. The house in the middle gets none
  // here, as its window is lit separately.
  const dark = [
    ...[60, 180].flatMap(x => [650, 880].map(y => rect(x, y, 64, 104, pane))),
    ...[860, 980].flatMap(x => [700, 930].map(y => rect(x, y, 64, 104, pane))),
  ];
  p.paint(raised(dark.join('')), { opacity: 0.8, blur: 0.6 });

  // The light comes after the walls and before curtains, figure and frame, which therefore stand
  // dark against it.
  p.shine(raised(rect(390, 500, 300, 390, mood.lamp, 4)), { strength: 0.95, bloom: 12, halo: 0.45 });
  p.paint(raised(path('M390 500H470C462 640 440 780 400 890H390ZM690 500H610C618 640 640 780 680 890H690Z', '#8a5a2c')), {
    blur: 3,
    opacity: 0.75,
  });
  const arms = 'M506 722C458 706 436 664 462 600M574 722C622 706 648 656 620 584';
  const body = 'M462 892C462 800 476 738 504 706C528 694 552 694 576 706C604 738 618 800 618 892Z';
  const [somebody, head] = ['#1b1712', '<ellipse cx="540" cy="656" rx="31" ry="38" fill="#1b1712"/>'];
  // Body, head, neck and arms share one colour and one blurred layer, so they melt into a single
  // outline without seams.
  p.paint(raised(path(body, somebody) + head + rect(527, 684, 26, 24, somebody) + stroke(arms, somebody, 27)), { blur: 2.2 });
  // The frame comes last and hides loose ends: the figure reaches down to 892, and the sill covers
  // 886 to 910.
  p.paint(raised(stroke('M390 560H690', roof, 9) + rect(372, 886, 336, 24, roof, 3) + rect(378, 486, 324, 16, roof, 3)));

  // Below is the bakery, which opens at five.
  const stripes = Array.from({ length: 8 }, (_, i) => rect(300 + i * 60, 1050, 60, 96, i % 2 ? '#5b6a68' : '#3a2a2b'));
  // Eight stripes of 60 make an awning from 300 to 780, which ends up 130 higher than written
  // here.
  p.paint(raised(stripes.join('')), { opacity: 0.75, blur: 0.8 });
  p.fog(mood.fog, { at: 1270, depth: 130, thick: 0.85, layer: 3 });
  // We look out between our own curtains.
  return p.paint(path('M-20 -20H150C110 420 120 900 60 1370H-20ZM1100 -20H930C970 420 960 900 1020 1370H1100Z', '#04090b'), {
    blur: 14,
  });
}

/** On its hook again, as if nothing had happened. One sleeve is still swinging, and the top button is missing. */
function coat(scale) {
  const p = new Picture('contest_coat', 1080, 1350, scale);
  boards(p, { wide: 180, tint: '#5f7672', upright: true, seed: 5, contrast: 0.35 });
  p.paint(rect(0, 330, 1080, 66, '#4f4436'));
  const left = 'M470 452C404 470 372 520 362 600L330 900C328 926 392 934 398 908L430 690Z';
  const right = 'M610 452C690 462 742 510 770 584L872 850C880 876 822 902 806 880L664 690Z';
  const body = 'M486 430H594C640 462 664 560 668 700L704 1120C650 1150 430 1150 376 1120L412 700C416 560 440 462 486 430Z';
  // The shadow reuses the three outlines of the coat, so a change of its cut changes the shadow
  // too. It has to lie beneath the cloth.
  p.paint(path(`${left}${right}${body}`, '#0d1614'), { blur: 26, opacity: 0.55 });
  // The body is laid over the sleeves and covers their inner edges, which saves an exact fit at
  // the shoulders.
  p.paint(path(left, '#4c7458') + path(right, '#55805f') + path(body, '#5d8a68'));
  p.paint(path('M486 430L540 560L594 430C570 410 510 410 486 430Z', '#2e4636') + stroke('M540 560V1138', '#35533f', 7));
  p.paint(path('M486 430L450 520L532 590L540 560ZM594 430L630 520L548 590L540 560Z', '#6d9b77'));
  p.paint(stroke('M420 830H500M580 830H660', '#35533f', 8));
  // The buttons sit 120 apart. The next place upwards would be 620, and there the loose thread
  // hangs, from 622 to 660.
  const buttons = [740, 860, 980].map(y => `<circle cx="574" cy="${y}" r="17" fill="#d8c08a"/>`);
  p.paint(`${buttons.join('')}${stroke('M574 622C566 634 584 642 572 660', '#d8c08a', 4)}`);
  p.paint(stroke('M540 362V400C540 430 572 428 572 404', '#d8b46a', 13));
  // Somebody has left the kitchen light on.
  p.lit(1010, 640, 620, '#ffc27a', { ambient: '#1e3038', strength: 1.5 });
  // The centre lies 40 beyond the right edge, so the picture shows the spill of the light and not
  // its source.
  return p.glow(1120, 640, 560, '#f0a850', 0.5);
}

/** It has taken off its shoes. */
function shoes(scale) {
  const p = new Picture('contest_minutes', 1080, 1350, scale);
  // Wall and floor meet at 440. The skirting board, from 396 to 446, is painted after both and
  // hides the seam.
  boards(p, { bottom: 440, wide: 190, tint: '#5d6b44', upright: true, seed: 8, contrast: 0.3 });
  boards(p, { top: 440, wide: 120, tint: '#8a6a4c', seed: 3 });
  p.paint(rect(0, 396, 1080, 50, '#3f4a30'));
  // A shoe is drawn around its own origin at the height of the ground, and the translation sets it
  // down. The order matters: the sole and the dark opening go over the leather, and the laces over
  // both.
  const shoe = (x, y) =>
    `<g transform="translate(${x} ${y})">` +
    path('M-118 -150C-90 -164 -40 -164 -14 -150C0 -106 40 -78 104 -66C142 -58 156 -34 152 0H-122C-128 -50 -130 -104 -118 -150Z', '#4f7a72') +
    path('M-126 -6H156V18H-126Z', '#1d1612') +
    path('M-110 -148C-88 -132 -40 -132 -20 -146C-40 -162 -90 -162 -110 -148Z', '#14201e') +
    stroke('M-8 -122L22 -140M14 -100L46 -118M38 -84L70 -100', '#ecd9ae', 7) +
    stroke('M18 -138C40 -190 76 -170 44 -122M20 -138C-6 -186 -40 -170 8 -128', '#ecd9ae', 6) +
    '</g>';
  const pair = [
    [376, 600],
    [668, 650],
  ];
  // The offsets follow the shape of the shoe: its sole ends 18 below the origin and runs from -126
  // to 156, so its middle lies about 14 to the right. The first shadow is centred on 390, 618.
  const shadows = pair.map(([x, y]) => `<ellipse cx="${x + 14}" cy="${y + 18}" rx="170" ry="20" fill="#120b07"/>`);
  p.paint(shadows.join(''), { blur: 11, opacity: 0.75 });
  // The second shoe stands lower and so nearer, and being painted later it would cover the first
  // where they meet.
  p.paint(pair.map(([x, y]) => shoe(x, y)).join(''));
  p.lit(540, 520, 400, '#ffcf86', { ambient: '#2c3626', strength: 1.9, flat: 1.2 });
  return p.glow(540, 420, 520, '#e6b25c', 0.3);
}

export default [image('contest_waving', waving), image('contest_coat', coat), image('contest_minutes', shoes)];
