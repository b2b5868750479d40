/*
 * Checks painting without a real canvas: a fake brush reports the colours and calls it gets.
 * `getContext` is made to return that same brush, so what goes onto a layer is reported along with
 * what goes onto the screen. The flash tests pass in their chance as a function, which makes the
 * expected times exact.
 */
import { makeCracks } from './cracks';
import { isLit, newFlash, nextFlashAt } from './flashes';
import { FLICKER_PRESETS, parseFlickerLevelId, pickZones } from './rules';
import { type FlickerScene, frame, newLayers } from './screen';
import { makeSigns } from './signs';
import { aBrush } from './testing/brush';
import { drawInk, type InkPoint, type InkStroke } from './traces';

/**
 * Colours are matched by how they begin, as the opacity behind them varies.
 */
const SYMBOL = 'rgb(226 244 234';
const ZONE = 'rgb(224 96 46 / ';
const INK = 'rgb(239 227 200';
const MARK = '#cfeadb';

/** Which of them can be seen in a picture that is drawn at `time`; the ink is drawn at 1,000. */
function seen(levelId: string, time: number, state: Partial<FlickerScene> = {}): string[] {
  const used = new Set<string>();
  const brush = aBrush(colour => used.add(colour));
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(brush);
  const params = parseFlickerLevelId(levelId);
  const square = { W: 300, H: 400, S: 258, OX: 21, OY: 71 };
  const ink = [[0.2, 0.2, 1_000] as const, [0.3, 0.2, 1_000] as const];
  // The lit parts count from the start: at 2,010 the flash is 10 ms old and lit, at 2,060 it is 60
  // ms old and between two parts.
  const flash = { start: 2_000, end: 2_800, lit: [[0, 55] as const, [95, 140] as const] };
  const score = { coverage: 1, accuracy: 1, score: 100, weakest: 1, marks: [{ x: 0, y: 0, on: true }] };
  const scene = {
    ...square,
    brush,
    phase: 'play',
    tutStep: 0,
    verdict: null,
    lastScore: score,
    flash,
    params,
  } as const;
  // Layers must be new for each picture: a layer skips content it already holds, and its colours
  // would go unreported. `glitchUntil` stays 0 because some glitch bars share the colour of zones.
  const rest = {
    zones: pickZones(params),
    strokes: [ink],
    glitchUntil: 0,
    cracks: [],
    signs: makeSigns(129),
    isStill: false,
    layers: newLayers(),
  };
  frame({ ...scene, ...rest, ...state }, time);
  return [SYMBOL, ZONE, INK, MARK].filter(colour => [...used].some(value => value.startsWith(colour)));
}

// Blind ink lasts 250 ms, so what was drawn at 1,000 shows at 1,200 and is gone at 1,250. Expected
// colours follow the order of the filter in `seen`.
it.each([
  ['the dark before a flash', 'easy', 1_100, {}, [ZONE, INK]],
  ['the dark of a harder level', 'medium', 1_100, {}, [INK]],
  ['a flash', 'medium', 2_010, {}, [SYMBOL, ZONE, INK]],
  ['the dark within a flash', 'medium', 2_060, {}, [INK]],
  ['a blind level, at first', 'blind_medium', 1_200, {}, [INK]],
  ['a blind level, a little later', 'blind_medium', 1_250, {}, []],
  ['the score', 'medium', 2_060, { phase: 'check' }, [SYMBOL, ZONE, MARK]],
  ['a trace that went astray', 'medium', 2_060, { phase: 'lost', verdict: 'off' }, [SYMBOL, ZONE, MARK]],
  ['time that has run out', 'medium', 2_060, { phase: 'lost', verdict: 'expired' }, [INK]],
  ['the intro', 'easy', 2_010, { phase: 'intro' }, []],
] as const)('shows in %s what belongs there', (_, level, time, state, expected) => {
  expect(seen(level, time, state)).toEqual(expected);
});

it('draws ink once, and wipes off what is taken back', () => {
  const drawn: unknown[] = [];
  const brush = aBrush(undefined, (name, x) => {
    if (name === 'lineTo') drawn.push(x);
    if (name === 'clearRect') drawn.push('wiped');
  });
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(brush);
  const layers = newLayers();
  const draw = (...strokes: InkStroke[]) => {
    const scene = { brush, S: 1, OX: 0, OY: 0, strokes, params: FLICKER_PRESETS.easy, layers };
    drawInk(scene as unknown as FlickerScene, 0);
    // The glow, and the line upon it.
    const half = drawn.length / 2;
    expect(drawn.slice(half)).toEqual(drawn.slice(0, half));
    // Emptying the log leaves each call with just what it added.
    return drawn.splice(0).slice(half);
  };
  const first: InkPoint[] = [1, 2, 3].map(x => [x, 0, 0]);
  const second: InkPoint[] = [5, 6].map(x => [x, 0, 0]);
  // The first point is reached without a `lineTo`, so three points give two entries.
  expect(draw(first)).toEqual([2, 3]);
  first.push([4, 0, 0]);
  expect(draw(first, second)).toEqual([4, 6]);
  expect(draw(first, second)).toEqual([]);
  // A stroke can't be lifted off ink already painted, so the layer is wiped and the rest drawn
  // again.
  expect(draw(first)).toEqual(['wiped', 2, 3, 4]);
});

it('flickers, glows and may blink, or shows one steady light', () => {
  const { easy, hard, nightmare } = FLICKER_PRESETS;
  const flickers = [
    [0, 55],
    [95, 140],
  ];
  expect(newFlash(10, nightmare, () => 0)).toEqual({ start: 10, end: 330, lit: [...flickers, [175, 320]] });
  expect(newFlash(10, easy, () => 0.7).lit).toEqual([...flickers, [175, 1_100]]);
  // Here the light blinks: the part from 175 to 175 is empty, and light returns at 220.
  expect(newFlash(10, hard, () => 0).lit).toEqual([...flickers, [175, 175], [220, 600]]);
  const steady = newFlash(10, easy, () => 0, true);
  // The start is lit and the end is not. At 80 the flash is 70 ms old, where a flickering one
  // would be dark.
  expect([9, 10, 80, 1_109, 1_110].map(now => isLit(steady, now))).toEqual([false, true, true, true, false]);
  expect(nextFlashAt(steady, easy, () => 0.5)).toBe(1_110 + 2_200);
});

it('cracks in the same way whenever it has the same size', () => {
  const cracks = makeCracks(360, 500);
  // `length` counts the points of a crack, not its size in pixels.
  expect(cracks.filter(({ length }) => length > 2)).toHaveLength(7);
  expect(cracks).toEqual(makeCracks(360, 500));
  expect(cracks).not.toEqual(makeCracks(360, 501));
});
