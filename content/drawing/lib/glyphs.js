/** The signs of the applets: one family, drawn in a field of 100 by 100 with one line width and one warm spot each. */

const LINE = 6.5;

/** Colours of a sign: its lines, its quiet areas and its light. */
export const ON_DARK = { ink: '#eef3ee', soft: 'rgba(238,243,238,0.2)', lamp: '#f5b95f' };
export const ON_LIGHT = { ink: '#2b4144', soft: 'rgba(43,65,68,0.13)', lamp: '#d98a2b' };

/**
 * `more` lands among the path's attributes. A `style` given there outranks `stroke-width`, which
 * is how the wren gets thinner legs.
 */
const lines = (d, { ink }, more = '') =>
  `<path d="${d}" fill="none" stroke="${ink}" stroke-width="${LINE}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
const area = (d, fill) => `<path d="${d}" fill="${fill}"/>`;
const spot = (x, y, r, fill) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`;
/**
 * The stroke straddles the edge, so a frame reaches 3.25 beyond its numbers on each side: x 18 and
 * width 25 cover 14.75 to 46.25.
 */
const frame = (x, y, w, h, r, c) =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${c.soft}" stroke="${c.ink}" stroke-width="${LINE}"/>`;

function gear(c) {
  const teeth = 8;
  const points = [];
  for (let i = 0; i < teeth; i++) {
    const middle = (i / teeth) * 2 * Math.PI;
    // Each tooth is foot, tip, tip, foot, as angles in radians from its middle and distances from
    // the centre. Teeth stand 0.785 apart and their feet span 0.54, which leaves a gap of 0.245
    // between neighbours.
    for (const [turn, reach] of [
      [-0.27, 25.5],
      [-0.17, 35.5],
      [0.17, 35.5],
      [0.27, 25.5],
    ]) {
      // Sine for x and minus cosine for y start at the top and go clockwise, since y grows
      // downwards. The first tooth's left tip comes out as "44.0 15.0".
      points.push(
        [50 + reach * Math.sin(middle + turn), 50 - reach * Math.cos(middle + turn)].map(v => v.toFixed(1)).join(' '),
      );
    }
  }
  const d = `M${points.join('L')}Z`;
  return area(d, c.soft) + lines(d, c) + spot(50, 50, 9, c.lamp);
}

/**
 * Each entry takes a colour set with `ink`, `soft` and `lamp` and returns bare SVG shapes without
 * an `svg` element around them. Later shapes paint over earlier ones, so the order of the terms
 * matters.
 */
export const GLYPHS = {
  // The lit square has no stroke, so it is drawn at 31 to match the framed ones, which measure 25
  // + 6.5 = 31.5 with theirs.
  more: c =>
    frame(18, 18, 25, 25, 7, c) +
    frame(57, 18, 25, 25, 7, c) +
    frame(18, 57, 25, 25, 7, c) +
    `<rect x="54" y="54" width="31" height="31" rx="9" fill="${c.lamp}"/>`,
  // The shoulders' area is closed but their line stays open, so no stroke runs along the bottom.
  // The head's arc ends 0.01 beside its start, because an arc between two equal points is not
  // drawn.
  account: c =>
    area('M20 82C20 64 32 57 50 57S80 64 80 82Z', c.soft) +
    lines('M20 82C20 64 32 57 50 57S80 64 80 82', c) +
    lines('M50 18a14.5 14.5 0 1 0 .01 0Z', c) +
    spot(50, 74, 5.5, c.lamp),
  card: c =>
    frame(14, 25, 72, 50, 9, c) +
    lines('M56 44H72M56 57H68', c) +
    spot(35, 43, 7.5, c.lamp) +
    lines('M24 62C25 54 45 54 46 62', c),
  themes: c =>
    `<rect x="18" y="17" width="52" height="21" rx="6" fill="${c.lamp}"/>` +
    lines('M70 27H82V48H50V58', c) +
    frame(43, 58, 14, 26, 5, c),
  // The hills begin at 18, just under the frame's inner edge at 18.25, so no gap shows between
  // them.
  photos: c =>
    frame(15, 21, 70, 58, 10, c) +
    area('M18 70L37 48L51 62L62 52L82 70V72Q82 76 76 76H24Q18 76 18 72Z', c.ink) +
    spot(64, 38, 7.5, c.lamp),
  scrapbook: c =>
    frame(23, 15, 56, 70, 8, c) +
    lines('M36 16V84', c) +
    area('M54 12H69V43L61.5 36L54 43Z', c.lamp) +
    lines('M17 32H29M17 50H29M17 68H29', c),
  settings: gear,
  // The bubble's path stands twice, once filled and once stroked; both copies must change
  // together.
  support: c =>
    area(
      'M50 18C71 18 85 30 85 47S71 76 50 76C46 76 42 75.5 38 74.5L22 84L25.5 68C18.5 62.5 15 55.5 15 47C15 30 29 18 50 18Z',
      c.soft,
    ) +
    lines(
      'M50 18C71 18 85 30 85 47S71 76 50 76C46 76 42 75.5 38 74.5L22 84L25.5 68C18.5 62.5 15 55.5 15 47C15 30 29 18 50 18Z',
      c,
    ) +
    lines('M40.5 40C41 33.5 45 31 50 31C55.5 31 59.5 34.5 59.5 39C59.5 45.5 50 45.5 50 52', c) +
    spot(50, 63.5, 5, c.lamp),
  // The slit ends at 44 and its round cap at 47.25, under the spot that is drawn afterwards and
  // begins at 43.5.
  contests: c =>
    area('M50 14L68 50C68 58 63 67 59 72H41C37 67 32 58 32 50Z', c.soft) +
    lines('M50 16V44M50 14L68 50C68 58 63 67 59 72H41C37 67 32 58 32 50Z', c) +
    spot(50, 50, 6.5, c.lamp) +
    lines('M38 84H62', c),
  stories: c =>
    area('M50 30C40 21 27 20 14 22V74C27 72 40 73 50 82C60 73 73 72 86 74V22C73 20 60 21 50 30Z', c.soft) +
    lines('M50 30C40 21 27 20 14 22V74C27 72 40 73 50 82C60 73 73 72 86 74V22C73 20 60 21 50 30ZM50 30V82', c) +
    spot(68, 45, 7.5, c.lamp),
  // The ribbons start about 21.3 from the medal's centre, beneath its ring, which covers 19.75 to
  // 26.25. They come first so that the ring lies over their ends.
  achievements: c =>
    lines('M36 54L28 84L50 73L72 84L64 54', c) +
    `<circle cx="50" cy="38" r="23" fill="${c.soft}" stroke="${c.ink}" stroke-width="${LINE}"/>` +
    area('M50 25.5L54 33.7L63 35L56.5 41.3L58 50.3L50 46L42 50.3L43.5 41.3L37 35L46 33.7Z', c.lamp),
  radio: c =>
    lines('M31 34L66 15', c) +
    frame(13, 34, 74, 47, 10, c) +
    lines('M25 47H43M25 57.5H43M25 68H43', c) +
    `<circle cx="66" cy="57.5" r="12.5" fill="none" stroke="${c.ink}" stroke-width="${LINE}"/>` +
    spot(66, 57.5, 5, c.lamp),
  // The band runs down to 62, inside the ear pads that begin at 54; both have the same ink, so the
  // joint does not show.
  audiobooks: c =>
    lines('M17 62V50C17 31 31 17 50 17S83 31 83 50V62', c) +
    `<rect x="12" y="54" width="17" height="29" rx="7" fill="${c.ink}"/><rect x="71" y="54" width="17" height="29" rx="7" fill="${c.ink}"/>` +
    area(
      'M50 54C45.5 50 41 49.5 36.5 50V74C41 73.5 45.5 74 50 78C54.5 74 59 73.5 63.5 74V50C59 49.5 54.5 50 50 54Z',
      c.lamp,
    ),
  // The eye keeps its own dark colour in either set, while body and legs follow `ink`.
  socials: c =>
    // A wren: round, its tail in the air.
    area(
      'M13 45L26 40C28 31 36 25.5 45 26.5C53 27.5 59 33 63 38.5L79 12.5C81 10 85 12 84 15.5L77 45C77 62 65 75 48.5 75C33 75 24.5 64 24.5 51Z',
      c.ink,
    ) +
    area('M42 53C50 58.5 61 57.5 70 49C68.5 62 58 68.5 48 66C43 64.5 41 59 42 53Z', c.lamp) +
    spot(37.5, 38.5, 3.4, '#1d2b2e') +
    lines('M45 74L42 88M55 73.5L54 88', c, 'style="stroke-width:4.5"'),
};

/** A record, its label lit. */
export function record(c) {
  const grooves = [38, 32.5, 27, 21.5]
    .map(
      r => `<circle cx="50" cy="50" r="${r}" fill="none" stroke="#ffffff" stroke-opacity="0.13" stroke-width="1.5"/>`,
    )
    .join('');
  // Only the label follows the colour set. The two gleams are wedges that reach the centre, so the
  // label must come after them to cover their points.
  return `<circle cx="50" cy="50" r="43" fill="#10181a"/>${grooves}
    <path d="M50 50L20 19A43 43 0 0 1 40 8.2Z" fill="#ffffff" fill-opacity="0.16"/><path d="M50 50L80 81A43 43 0 0 1 60 91.8Z" fill="#ffffff" fill-opacity="0.12"/>
    <circle cx="50" cy="50" r="15.5" fill="${c.lamp}"/><circle cx="50" cy="50" r="3.2" fill="#10181a"/>`;
}

/** A pumpkin lantern. */
export function pumpkin() {
  // All colours are fixed here, so the lantern looks the same whichever set the signs use. The
  // face comes last, over the lighter middle rib.
  return `<path d="M47 25C46 17 50 12 57 10L61 15C56 17 54.5 20 55 26Z" fill="#5f7a5a"/>
    <path d="M50 26C42 18 28 22 20 31C8 44 10 68 22 79C30 86 41 86 50 82C59 86 70 86 78 79C90 68 92 44 80 31C72 22 58 18 50 26Z" fill="#c96f2d"/>
    <path d="M50 26C41 34 38 46 38 56C38 67 42 77 50 82C58 77 62 67 62 56C62 46 59 34 50 26Z" fill="#dd8437"/>
    <path d="M27 51L36 37L45 51ZM55 51L64 37L73 51ZM46 58L50 51.5L54 58ZM23 62C32 66 41 67.5 50 67.5S68 66 77 62C73 71 68 76 61 78L58 72.5L51.5 79L45 73L39.5 78C32 76 27 71 23 62Z" fill="#ffe2a0"/>`;
}
