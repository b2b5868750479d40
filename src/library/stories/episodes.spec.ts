/*
 * Covers how the episodes of a series are ordered, how far each was played, which one the player
 * goes on with and which recap lines apply. Most cases call the plain functions directly with
 * small made-up data. Only the refresh of SeriesEpisodes runs through injection, with a replaced
 * SpinoffProgress.
 */
import { TestBed } from '@angular/core/testing';
import { VarValue } from '../../engine/story-format';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { SpinoffProgress } from '../../engine/spinoffs/spinoff-progress';
import { currentEpisode, episodeList, episodePercent, inOrder } from './episode-cards';
import { detailEpisodes, featured, hasRecap } from './detail-episodes';
import { recapOf } from './recap';
import { SeriesEpisodes } from './series-episodes';

const series: SpinoffInfo = { id: 's', ty: 'series', t: 'S', bli: 's', epts: ['A', 'B', 'C', 'D', 'E'], touched: 1 };
/**
 * The first scenes are completed and the rest are not: scenes(1, 2) is one of two, or 50 percent.
 */
const scenes = (completed: number, all: number) =>
  Array.from({ length: all }, (_, at) => ({ completed: at < completed })) as never;

describe('the episodes of a series', () => {
  it('begin with the current one, and end with those that are done', () => {
    const current = currentEpisode(series, 's3');
    const order = (done: number[]) =>
      inOrder(
        episodeList(series, current).map(card => (done.includes(card.n) ? { ...card, state: 'done' } : card)),
        current,
      ).map(({ n }) => n);
    expect(order([])).toEqual([3, 4, 5, 1, 2]);
    // Behind the current 3 comes 5, which lies after it, then 2 before it. The done ones close the
    // row in the same manner, 4 ahead of 1.
    expect(order([1, 4])).toEqual([3, 5, 2, 4, 1]);
    // An id without a number falls back to the first episode, and an untouched series has no
    // current one.
    expect([currentEpisode(series, 's'), currentEpisode({ ...series, touched: 0 }, 's3')]).toEqual([1, 0]);
  });

  it('are done once they are finished, also the one that was played last', async () => {
    const playedStoryboard = async (id: string) =>
      ['s1', 's2'].includes(id) ? { info: { i: id, completed: id === 's1' }, scenes: scenes(1, 2) } : null;
    // The first refresh finds s1 played last, and later ones find s2.
    const storyboardOf = vi.fn().mockResolvedValueOnce('s1').mockResolvedValue('s2');
    const progress = { provide: SpinoffProgress, useValue: { playedStoryboard, storyboardOf } };
    TestBed.configureTestingModule({ providers: [progress] });
    const episodes = TestBed.inject(SeriesEpisodes);
    const shown = async () => {
      await episodes.refresh([series], () => true);
      return episodes.of(series).map(({ n, state, pct }) => [n, state, pct]);
    };
    const others = [3, 4, 5].map(n => [n, '', 0]);
    // Being done outweighs being played last, so no card is current here. Episode 2 is half played
    // but shows 0, because only the current one tells its percentage.
    expect(await shown()).toEqual([[2, '', 0], ...others, [1, 'done', 0]]);
    expect(await shown()).toEqual([[2, 'current', 50], ...others, [1, 'done', 0]]);
  });

  it('tell how much of one was played', () => {
    const percents = [
      [0, 0],
      [0, 30],
      [1, 3],
      [3, 3],
    ].map(([done, all]) => episodePercent({ scenes: scenes(done, all) }));
    // No scenes gives 0 without a division, whereas 0 of 30 already gives 4 through percentOf.
    expect(percents).toEqual([0, 4, 33, 100]);
  });

  it('go on with the one that was played last, or with the first that is not done', () => {
    const data = ['s1', 's2', 's3'].map((id, at) => ({ id, n: at + 1, t: id, r: [{ t: 'Recap' }] }));
    const board = (completed: boolean) => ({ info: { i: '', completed }, touched: 1, scenes: scenes(1, 2) });
    const rows = (boards: Parameters<typeof detailEpisodes>[1], lastUsed: VarValue) =>
      detailEpisodes(data, boards, lastUsed);

    const midway = rows([board(true), board(false), null], 's2');
    expect(midway.map(({ state, pct }) => [state, pct])).toEqual([
      ['done', 0],
      ['current', 50],
      ['', 0],
    ]);
    expect(featured(midway)?.id).toBe('s2');
    // The first has a recap because the second was touched. The second has none as the third was
    // not begun, and the last has no successor.
    expect([0, 1, 2].map(at => hasRecap(midway, at))).toEqual([true, false, false]);
    // s1 was played last but is done, so the first one not done is next; when all are done it is
    // the first again.
    expect(featured(rows([board(true), null, null], 's1'))?.id).toBe('s2');
    expect(featured(rows([board(true), board(true), board(true)], 's3'))?.id).toBe('s1');
    expect(featured([])).toBeUndefined();
    // The last used id comes as the number 1 and still has to match '1'.
    expect(detailEpisodes([{ id: '1', n: 1, t: '' }], [board(false)], 1)[0].state).toBe('current');
  });

  it('recall what this player did in them', async () => {
    const values: Record<string, VarValue> = { lied: true, count: 3 };
    // The text spells out its own condition, so the expected list shows which ones held.
    const when = (key: string, val: string, equ: boolean) => ({
      t: `${key} ${equ} ${val}`,
      conds: [{ key, val, equ }],
    });
    const entries = [
      { t: 'always' },
      when('lied', 'true', true),
      when('lied', 'true', false),
      when('told', 'true', false),
      when('told', '', true),
      when('count', '>=3', true),
    ];
    expect(await recapOf(entries, async key => values[key] ?? null)).toEqual([
      'always',
      'lied true true',
      'told false true',
      'told true ',
      'count true >=3',
    ]);
  });
});
