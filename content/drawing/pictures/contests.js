/** Covers of writing contests. */
import { image } from '../lib/files.js';
import { Picture } from '../lib/picture.js';
import { MOODS, skyOf } from '../lib/scenery.js';
import { firs, hill, path, rect, stroke } from '../lib/shapes.js';

/** Nine windows on a street. Eight are dark, and in the ninth somebody is glad to see us. */
function waving(scale) {
  const mood = MOODS.night;
  const p = new Picture('contest_waving', 1080, 1350, scale);
  const [wall, roof, pane] = ['#14262d', '#0b171c', '#1d353c'];
  p.sky(skyOf(mood, 0.6), { cloud: 0.25 });
  const up = x => 560 - 60 * Math.sin((x + 200) / 240);
  p.paint(hill(up, mood.far) + path(firs(up, { height: 130, gap: 0.2, seed: 9 }), mood.far), { blur: 1.4 });
  p.fog(mood.fog, { at: 620, depth: 70, thick: 0.6 });
  p.glow(540, 640, 560, mood.glow, 0.4);
  p.paint(path('M-20 1400V520L120 400L300 560V1400ZM780 1400V600L940 470L1100 600V1400Z', wall), { blur: 1 });
  p.paint(path('M250 1400V470L540 190L830 470V1400Z', wall) + rect(660, 210, 62, 170, wall));
  p.paint(path('M214 496L540 170L866 496L838 520L540 226L242 520Z', roof) + rect(648, 198, 86, 20, roof));
  const dark = [
    ...[60, 180].flatMap(x => [650, 880].map(y => rect(x, y, 64, 104, pane))),
    ...[860, 980].flatMap(x => [700, 930].map(y => rect(x, y, 64, 104, pane))),
  ];
  p.paint(dark.join(''), { opacity: 0.8, blur: 0.6 });

  p.shine(rect(390, 500, 300, 390, mood.lamp, 4), { strength: 0.95, bloom: 12, halo: 0.45 });
  p.paint(path('M390 500H470C462 640 440 780 400 890H390ZM690 500H610C618 640 640 780 680 890H690Z', '#8a5a2c'), {
    blur: 3,
    opacity: 0.75,
  });
  const arms = 'M506 722C458 706 436 664 462 600M574 722C622 706 648 656 620 584';
  const body = 'M462 892C462 800 476 738 504 706C528 694 552 694 576 706C604 738 618 800 618 892Z';
  const [somebody, head] = ['#1b1712', '<ellipse cx="540" cy="656" rx="31" ry="38" fill="#1b1712"/>'];
  p.paint(path(body, somebody) + head + rect(527, 684, 26, 24, somebody) + stroke(arms, somebody, 27), { blur: 2.2 });
  p.paint(stroke('M390 560H690', roof, 9) + rect(372, 886, 336, 24, roof, 3) + rect(378, 486, 324, 16, roof, 3));

  // Below is the bakery, which opens at five.
  const stripes = Array.from({ length: 8 }, (_, i) => rect(300 + i * 60, 1050, 60, 96, i % 2 ? '#5b6a68' : '#3a2a2b'));
  p.paint(stripes.join(''), { opacity: 0.75, blur: 0.8 });
  p.fog(mood.fog, { at: 1270, depth: 130, thick: 0.85, layer: 3 });
  // We look out between our own curtains.
  return p.paint(path('M-20 -20H150C110 420 120 900 60 1370H-20ZM1100 -20H930C970 420 960 900 1020 1370H1100Z', '#04090b'), {
    blur: 14,
  });
}

export default [image('contest_waving', waving)];
