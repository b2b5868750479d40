/**
 * How an item lies on its page: its width, its tilt, its tape, and where it first lands. Chance comes from the keys of
 * the page and the item, so both look the same on every device. Nothing of it is stored but the place.
 */
import { ScrapbookEntry } from './entries';

export const SCRAPBOOK_FONTS = ['pen', 'marker', 'type', 'script', 'sticky', 'tape'] as const;
export const CAPTION_FONTS = ['pen', 'marker', 'type', 'script'] as const;
export const TITLE_STYLES = [
  'marker',
  'pen',
  'type',
  'ink',
  'poster',
  'oldprint',
  'western',
  'boldserif',
  'label',
  'masking',
  'stamp',
  'italic',
] as const;

const LIGHT_PAPERS = ['cream', 'kraft', 'graph', 'lined', 'blush'];
const DARK_PAPERS = [
  'pitch',
  'soot',
  'album',
  'midnight',
  'bookcloth',
  'cedar',
  'lake',
  'slate',
  'chipboard',
  'oxblood',
  'plum',
  'flannel',
];
export const PAPERS: readonly { id: string; dark: boolean }[] = [
  ...LIGHT_PAPERS.map(id => ({ id, dark: false })),
  ...DARK_PAPERS.map(id => ({ id, dark: true })),
];
/** Names of earlier books. */
const PAPER_ALIASES: Readonly<Record<string, string>> = {
  black: 'album',
  night: 'midnight',
  forest: 'bookcloth',
  chalk: 'slate',
};

export interface PieceLook {
  /** In percent of the page. */
  width: number;
  /** Degrees, clockwise. */
  angle: number;
  tapes: TapeStrip[];
  /** Mirrors the print of a person. */
  flip: boolean;
}

export interface TapeStrip {
  /** Where its middle sits, in percent of the piece's width. */
  left: number;
  /** Pixels from the upper edge; `AT_FOOT` is the lower edge. */
  top: number;
  angle: number;
  width: number;
  look: number;
}

export const AT_FOOT = -999;

/** A part of the page that is covered already, in pixels. */
export interface TakenArea {
  x: number;
  y: number;
  w: number;
  h: number;
  words: boolean;
}

export function paperOf(paper: string | undefined): string {
  if (!paper) return 'cream';
  return Object.hasOwn(PAPER_ALIASES, paper) ? PAPER_ALIASES[paper] : paper;
}

export function isDarkPaper(paper: string | undefined): boolean {
  return DARK_PAPERS.includes(paperOf(paper));
}

type Draw = () => number;
type Range = readonly [lo: number, hi: number];

/** The same text gives the same numbers from 0 to below 1. */
export function seededRandom(text: string): Draw {
  let state = 0x6a09e667 ^ text.length;
  for (let unit = 0; unit < text.length; unit++) {
    state = Math.imul(state ^ text.charCodeAt(unit), 0xcc9e2d51);
    state = (state << 13) | (state >>> 19);
  }
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), state | 1);
    t = (t + Math.imul(t ^ (t >>> 7), t | 61)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  };
}

function between(draw: Draw, [lo, hi]: Range): number {
  return lo + draw() * (hi - lo);
}

const WIDTHS: Readonly<Record<string, Range>> = {
  photo: [38, 44],
  badge: [22, 27],
  story: [24, 28],
  face: [24, 28],
  link: [55, 60],
  song: [42, 48],
  message: [52, 60],
  post: [48, 54],
  person: [60, 64],
};
const WORDS_WIDTHS: Readonly<Record<string, Range>> = { marker: [56, 68], sticky: [40, 46], tape: [50, 70] };
const OTHER_WIDTH: Range = [50, 60];

const TILTS: Readonly<Record<string, number>> = {
  badge: 6,
  story: 6,
  face: 6,
  text: 1.6,
  message: 1.6,
  post: 1.6,
  link: 1.6,
};
const OTHER_TILT = 2.6;

export function lookOf(pageKey: string, entry: ScrapbookEntry): PieceLook {
  const seed = `${pageKey}:${entry.key}`;
  const draw = seededRandom(seed);
  const width = between(draw, own(WIDTHS, entry.kind) ?? own(WORDS_WIDTHS, entry.font) ?? OTHER_WIDTH);
  const sign = draw() < 0.5 ? -1 : 1;
  const most = own(TILTS, entry.kind) ?? OTHER_TILT;
  const angle = sign * between(draw, [0.3 * most, most]);
  return { width, angle, tapes: tapesOf(seededRandom(`${seed}:tape`), entry), flip: draw() < 0.5 };
}

function own<T>(table: Readonly<Record<string, T>>, key: string | undefined): T | undefined {
  return key !== undefined && Object.hasOwn(table, key) ? table[key] : undefined;
}

const UNTAPED = ['badge', 'story', 'face', 'message', 'song', 'post', 'link'];
const UNTAPED_FONTS = ['marker', 'sticky', 'tape'];

function tapesOf(draw: Draw, { kind, font }: ScrapbookEntry): TapeStrip[] {
  const strip = (left: Range, top: number, angle: Range, width: Range): TapeStrip => ({
    left: between(draw, left),
    top,
    angle: between(draw, angle),
    width: between(draw, width),
    look: Math.floor(4 * draw()),
  });
  if (UNTAPED.includes(kind)) return [];
  if (kind === 'text') {
    return font && UNTAPED_FONTS.includes(font) ? [] : [strip([38, 56], -12, [-6, 6], [64, 84])];
  }
  const way = draw();
  if (way < 0.34) return [strip([40, 52], -13, [-7, 7], [64, 80])];
  const first = strip([2, 6], -6, [-42, -34], [52, 62]);
  const isAbove = way < 0.67;
  return [first, strip([94, 98], isAbove ? -6 : AT_FOOT, isAbove ? [34, 42] : [-42, -34], [52, 62])];
}

/**
 * Where a new piece of w × h pixels lands on a page of W × H, in percent: free of the others if it can be, of their words
 * above all, and on alternating sides from top to bottom.
 */
export function spotFor(
  pageKey: string,
  entry: ScrapbookEntry,
  index: number,
  count: number,
  w: number,
  h: number,
  W: number,
  H: number,
  taken: readonly TakenArea[],
): { x: number; y: number } {
  const draw = seededRandom(`${pageKey}:${entry.key}:place`);
  const hasMarker = entry.kind === 'text' && entry.font === 'marker';
  const [freeX, freeY] = [Math.max(0, W - w), Math.max(0, H - h)];
  const isLeft = (index % 2 === 0) === seededRandom(pageKey)() < 0.5;
  const preferredX = freeX * between(draw, isLeft ? [0, 0.2] : [0.8, 1]);
  const preferredY = count > 1 ? (freeY * index) / (count - 1) : 0.1 * freeY;
  const [stepX, stepY] = [Math.max(6, 0.04 * W), Math.max(6, 0.025 * H)];

  let best = { x: preferredX, y: preferredY, score: Infinity };
  for (let y = 0; y <= freeY + 0.5; y += stepY) {
    for (let x = 0; x <= freeX + 0.5; x += stepX) {
      let overlap = 0;
      for (const area of taken) {
        const across = Math.min(x + w, area.x + area.w) - Math.max(x, area.x);
        const down = Math.min(y + h, area.y + area.h) - Math.max(y, area.y);
        if (across > 0 && down > 0) overlap += across * down * (area.words || hasMarker ? 8 : 1);
      }
      const away = ((x - preferredX) / W) ** 2 + ((y - preferredY) / H) ** 2;
      const score = 4 * overlap + 3 * w * h * away + 0.02 * w * h * draw();
      if (score < best.score) best = { x, y, score };
    }
  }
  return { x: W ? (best.x / W) * 100 : 0, y: H ? (best.y / H) * 100 : 0 };
}
