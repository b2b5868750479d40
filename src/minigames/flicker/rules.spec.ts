/*
 * Pins down how level ids are read, where zones lie and when a trace passes, against the real
 * symbols and presets. Each test that draws builds its own tracer, so no ink carries over; within
 * a test, strokes add up until `reset` or `rebuild`. The sweep over all symbols joins the parts:
 * the parsed level sets the zones, the tracer's limits and the score to reach.
 */
import { pointInZones, resamplePath } from './geometry';
import { parseFlickerLevelId, pickZones } from './rules';
import { passes, StrokeTracer } from './stroke-tracer';
import { type SymbolId, SYMBOLS, SYMBOL_TIERS } from './symbols';

const ALL = Object.keys(SYMBOLS) as SymbolId[];
/**
 * The defaults repeat the easy preset's values by hand, and the sample counts below rest on them.
 */
const traced = (symbol: SymbolId, tolerance = 0.05, offBudget = 0.8) =>
  new StrokeTracer(SYMBOLS[symbol], tolerance, offBudget);

// Numbers out of range move to the nearest bound: time5 gives 10, flashes25 gives 20. Zero flashes
// stay 0 and don't fall back to the preset's 2.
it.each([
  [null, { symbol: 'circle', difficulty: 'easy', timeLimit: 40, pass: 60, flashes: 5, fadeMs: 0 }],
  ['HA1_4_flicker_Spiral_easy_1', { symbol: 'spiral', difficulty: 'easy' }],
  ['a_circle_time_triangle_nonsense', { symbol: 'triangle', timeLimit: 40 }],
  ['a_time5_pass10_flashes25', { timeLimit: 10, pass: 20, flashes: 20 }],
  ['a_time999_pass99_flashes0_hard', { timeLimit: 180, pass: 95, flashes: 0, flashMs: 600 }],
  ['a_blind', { fadeMs: 250, flashes: 5, zonesAlways: true, tolerance: 0.05 }],
])('reads the level %s', (id, level) => {
  expect(parseFlickerLevelId(id)).toMatchObject(level);
});

it('has 53 symbols in three tiers', () => {
  const { simple, medium, detailed } = SYMBOL_TIERS;
  expect([simple.length, medium.length, detailed.length]).toEqual([15, 20, 18]);
  expect([...simple, ...medium, ...detailed].toSorted()).toEqual(ALL.toSorted());
});

it('lets the hardest level of each symbol be won by whoever traces it well', () => {
  const failed = ALL.filter(symbol => {
    const level = parseFlickerLevelId(`${symbol}_nightmare`);
    const zones = pickZones(level);
    const tracer = traced(symbol, level.tolerance, level.offBudget);
    // A hand that drifts a little to and fro, and draws the last stroke first and backwards.
    const ink = SYMBOLS[symbol].paths
      .map(stroke => resamplePath(stroke, 0.004))
      .map(stroke => stroke.map(([x, y], i) => [x + 0.015 * Math.sin(i / 20), y + 0.015 * Math.cos(i / 27)] as const))
      .map(stroke => stroke.toReversed())
      .toReversed();
    tracer.rebuild(ink);
    // The drift is at most about 0.021, within the tolerance of 0.034 and short of the 0.055 that
    // generated zones keep from the drawing.
    return zones.length < 7 || ink.flat().some(point => pointInZones(point, zones)) || !passes(tracer.result(), level);
  });
  expect(failed).toEqual([]);
});

it('gives a symbol the same zones every time, and fewer are the first of them', () => {
  const zones = pickZones({ symbol: 'circle', zoneCount: 7 });
  expect(zones.slice(4).map(zone => zone.map(value => value.toFixed(2)).join(' '))).toEqual([
    '0.26 0.50 0.11 0.11',
    '0.71 0.83 0.11 0.11',
    '0.14 0.80 0.11 0.11',
  ]);
  expect(pickZones({ symbol: 'circle', zoneCount: 5 })).toEqual(zones.slice(0, 5));
});

describe('a trace', () => {
  it('is lost with too much ink astray, until it is wiped away', () => {
    const tracer = traced('circle');
    // The ring has 201 points, and 0.8 times as many samples may go astray.
    tracer.beginStroke([0.05, 0]);
    tracer.addPoint([0.05, 0.995]);
    tracer.beginStroke([0.95, 0]);
    tracer.addPoint([0.95, 0.595]);
    expect(tracer.lost).toBe(false);
    // 201 points times 0.8 allow 160.8 samples: strokes of 0.995 and 0.595 stay below that, and
    // 0.01 more goes over.
    tracer.addPoint([0.95, 0.605]);
    expect(tracer.lost).toBe(true);
    tracer.reset();
    expect([tracer.lost, tracer.result()]).toEqual([
      false,
      { coverage: 0, accuracy: 0, score: 0, weakest: 0, marks: [] },
    ]);
  });

  it('covers nothing with dots, with strokes across the symbol, or between two strokes', () => {
    const tracer = traced('gravecross');
    // Each dot is a stroke that gets no second point. They lie on the symbol, hence full accuracy
    // without coverage.
    for (const y of [0.1, 0.2, 0.4, 0.5, 0.6]) tracer.beginStroke([0.5, y]);
    tracer.beginStroke([0.46, 0.5]);
    tracer.addPoint([0.54, 0.5]);
    expect(tracer.result()).toMatchObject({ coverage: 0, accuracy: 1, score: 0, weakest: 0 });
  });

  it('does not pass while a piece of the symbol is missing', () => {
    const level = parseFlickerLevelId('hourglass');
    const tracer = traced('hourglass');
    const [, ...rest] = SYMBOLS.hourglass.paths;
    tracer.rebuild(rest);
    // The easy level asks for 60, so the score alone would let this pass.
    expect(tracer.result().score).toBeGreaterThan(90);
    expect(passes(tracer.result(), level)).toBe(false);
  });
});
