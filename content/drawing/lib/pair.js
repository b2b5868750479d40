/**
 * Two photographs of one place, between which some things have changed. The second one is the first but for these
 * changes, so that each can be copied alone and nothing shows its edge.
 */
import { photograph } from './camera.js';

/** Cells of so many pixels are compared. */
const CELL = 4;
const MARGIN = 7;

/** How large and how well it is looked at first, to find what differs. */
const FIRST_LOOK = { scale: 0.45, samples: 10 };

/** quick: the first look is all. */
export async function pair(scene, { quick = false } = {}) {
  let { spots } = scene;
  let first;
  if (quick || spots.some(({ box }) => !box)) {
    first = [await take(scene, 0, FIRST_LOOK), await take(scene, 1, FIRST_LOOK)];
    const found = differences(...first, spots.length);
    spots = spots.map((spot, i) => {
      if (spot.box) return spot;
      const [box, ...more] = rectangles(found, i + 1, first[0].p);
      if (!box && !quick) throw new Error(`${scene.id}: ${spot.id} does not show`);
      return { ...spot, box: box ?? [0, 0, 0, 0], ...(more.length && { more }) };
    });
    for (const line of doubts(found, spots, first[0].p)) console.log(`  ${line}`);
  }

  const last = { scale: 1, samples: 16 };
  const [{ p: original }, { p: changed }] = quick ? first : [await take(scene, 0, last), await take(scene, 1, last, windows(spots, scene.camera))];
  const cover = soften(spots, original);
  const [from, to] = [original.light, changed.light];
  for (let k = 0, i = 0; k < cover.length; k++, i += 3) for (let c = 0; c < 3; c++) to[i + c] = from[i + c] + (to[i + c] - from[i + c]) * cover[k];
  return { original, changed, spots };
}

/** The scene before (0) or after (1) all its changes. */
async function take({ id, camera, air, mist, finish, build, spots }, which, { scale, samples }, within) {
  const change = (name, before, after) => {
    const mark = spots.findIndex(spot => spot.id === name) + 1;
    if (!mark) throw new Error(`${id}: "${name}" is no spot`);
    return { parts: [which ? after : before].flat(9), mark };
  };
  const passes = {};
  const p = await photograph(id, build(change).flat(9), camera, { scale, samples, air, mist, passes, windows: within });
  finish?.(p);
  return { p, mark: passes.mark };
}

/** Only what has changed is photographed again, with some room around it. */
function windows(spots, { width, height }) {
  const list = spots.flatMap(boxes).map(([left, top, right, bottom]) => ({
    left: Math.max(0, left - 24),
    top: Math.max(0, top - 24),
    right: Math.min(width, right + 24),
    bottom: Math.min(height, bottom + 24),
  }));
  return joined(list, 1.15).map(({ left, top, right, bottom }) => [left, top, right, bottom]);
}

/** Those that lie close together become one, as long as that adds little. */
function joined(list, waste) {
  const kept = [...list];
  for (let i = 0; i < kept.length; i++) {
    for (let j = i + 1; j < kept.length; j++) {
      const [a, b] = [kept[i], kept[j]];
      const both = { left: Math.min(a.left, b.left), top: Math.min(a.top, b.top), right: Math.max(a.right, b.right), bottom: Math.max(a.bottom, b.bottom) };
      if (area(both) > waste * (area(a) + area(b))) continue;
      kept.splice(j, 1);
      kept[i] = both;
      i = -1;
      break;
    }
  }
  return kept;
}

const tone = value => Math.sqrt(Math.min(1.2, Math.max(0, value)));

/** For each cell: how much has changed there, and the change that it belongs to. */
function differences({ p, mark }, { p: q, mark: other }, count) {
  const [columns, rows] = [Math.ceil(p.width / CELL), Math.ceil(p.height / CELL)];
  const amount = new Float32Array(columns * rows);
  const owner = new Uint8Array(columns * rows);
  const votes = new Uint16Array(count + 1);
  for (let r = 0, cell = 0; r < rows; r++) {
    for (let c = 0; c < columns; c++, cell++) {
      votes.fill(0);
      let sum = 0;
      let n = 0;
      for (let y = r * CELL; y < Math.min(p.height, (r + 1) * CELL); y++) {
        for (let x = c * CELL; x < Math.min(p.width, (c + 1) * CELL); x++, n++) {
          const k = y * p.width + x;
          const i = k * 3;
          sum += Math.max(...[0, 1, 2].map(j => Math.abs(tone(p.light[i + j]) - tone(q.light[i + j]))));
          votes[Math.round(mark[k])]++;
          votes[Math.round(other[k])]++;
        }
      }
      amount[cell] = sum / n;
      for (let v = 1; v <= count; v++) if (votes[v] > (owner[cell] ? votes[owner[cell]] : 1)) owner[cell] = v;
    }
  }
  return { columns, rows, amount, owner };
}

/** What has changed, as few rectangles: the largest piece first. Shadows belong to the thing that they touch. */
function rectangles({ columns, rows, amount, owner }, mark, { designWidth, designHeight, scale }) {
  const seen = new Uint8Array(columns * rows);
  const pieces = [];
  for (let start = 0; start < owner.length; start++) {
    if (owner[start] !== mark || seen[start] || amount[start] < 0.02) continue;
    const piece = { left: columns, top: rows, right: 0, bottom: 0, size: 0 };
    const open = [start];
    seen[start] = 1;
    while (open.length) {
      const cell = open.pop();
      const [x, y] = [cell % columns, Math.floor(cell / columns)];
      piece.size++;
      piece.left = Math.min(piece.left, x);
      piece.right = Math.max(piece.right, x + 1);
      piece.top = Math.min(piece.top, y);
      piece.bottom = Math.max(piece.bottom, y + 1);
      for (let v = -2; v <= 2; v++) {
        for (let u = -2; u <= 2; u++) {
          const [nx, ny] = [x + u, y + v];
          const next = ny * columns + nx;
          if (nx < 0 || ny < 0 || nx >= columns || ny >= rows || seen[next]) continue;
          // A shadow counts while it is strong.
          if (owner[next] === mark ? amount[next] < 0.02 : owner[next] || amount[next] < 0.07) continue;
          seen[next] = 1;
          open.push(next);
        }
      }
    }
    pieces.push(piece);
  }
  pieces.sort((a, b) => b.size - a.size);
  const kept = pieces.filter(({ size }) => size > 4 && size > pieces[0].size * 0.04);
  const edge = (value, most) => Math.round(Math.min(most, Math.max(0, value)));
  return joined(kept, 1.35).slice(0, 5).map(({ left, top, right, bottom }) => [
    edge((left * CELL) / scale - MARGIN, designWidth),
    edge((top * CELL) / scale - MARGIN, designHeight),
    edge((right * CELL) / scale + MARGIN, designWidth),
    edge((bottom * CELL) / scale + MARGIN, designHeight),
  ]);
}

const area = ({ left, top, right, bottom }) => (right - left) * (bottom - top);
const boxes = spot => [spot.box, ...(spot.more ?? []), ...(spot.fill ?? [])];

/** 1 inside the rectangles, fading to 0 at their edges: there, both pictures are the same. */
function soften(spots, p) {
  const { scale } = p;
  const cover = new Float32Array(p.width * p.height);
  const fade = MARGIN * scale;
  for (const [x1, y1, x2, y2] of spots.flatMap(boxes).map(box => box.map(value => value * scale))) {
    for (let y = Math.max(0, Math.floor(y1)); y < Math.min(p.height, y2); y++) {
      for (let x = Math.max(0, Math.floor(x1)); x < Math.min(p.width, x2); x++) {
        // At the picture's own edge nothing needs to fade.
        const inside = Math.min(x1 <= 0 ? fade : x - x1, x2 >= p.width ? fade : x2 - x, y1 <= 0 ? fade : y - y1, y2 >= p.height ? fade : y2 - y);
        const k = y * p.width + x;
        cover[k] = Math.max(cover[k], Math.min(1, Math.max(0, inside / fade)));
      }
    }
  }
  return cover;
}

/** What a player would call unfair: a change that is cut off or hardly shows, or two in one rectangle. */
function doubts({ columns, amount, owner }, spots, { scale }) {
  const lines = [];
  const inside = (spot, x, y) => boxes(spot).some(([x1, y1, x2, y2]) => x >= x1 && x < x2 && y >= y1 && y < y2);
  spots.forEach((spot, i) => {
    let [all, kept, strong] = [0, 0, 0];
    const strangers = new Set();
    owner.forEach((mark, cell) => {
      if (!mark || amount[cell] < 0.04) return;
      const [x, y] = [((cell % columns) + 0.5) * (CELL / scale), (Math.floor(cell / columns) + 0.5) * (CELL / scale)];
      const isInside = inside(spot, x, y);
      if (mark === i + 1) {
        all++;
        if (isInside) kept++;
        if (isInside && amount[cell] > 0.1) strong++;
      } else if (isInside) strangers.add(spots[mark - 1].id);
    });
    const size = strong * (CELL / scale) ** 2;
    if (kept < all * 0.97) lines.push(`${spot.id}: only ${Math.round((100 * kept) / all)} % lies in its rectangles`);
    if (size < 900) lines.push(`${spot.id}: only ${Math.round(size)} pixels have changed clearly`);
    if (strangers.size) lines.push(`${spot.id}: its rectangles hold a piece of ${[...strangers].join(', ')}`);
  });
  return lines;
}
