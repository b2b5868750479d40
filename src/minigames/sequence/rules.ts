/** The rules of sequence: what a level's id says, which tiles light up, and whether the player repeats them rightly. */
import { Injectable } from '@angular/core';
import { LevelId } from '../frame/level-id';
import { Chance } from '../frame/seeds';

export const SEQUENCE_LOOKS = ['interrogation', 'chain', 'recall'] as const;
export type SequenceLook = (typeof SEQUENCE_LOOKS)[number];

export interface SequenceParams {
  theme?: SequenceLook;
  cols: number;
  rows: number;
  rounds: number;
  /** How many tiles the first round lights, and how many more each further one. */
  start: number;
  step: number;
  /** Seconds. */
  timeLimit: number;
  /** Wrong taps that are forgiven; one more ends the run. */
  misses: number;
  /** From one light to the next, in ms. */
  tempo: number;
}

/** Tiles are numbered from 0 in reading order. */
export interface SequenceRound {
  /** Also the number of rounds that are done. */
  readonly index: number;
  readonly sequence: readonly number[];
  /** What the player has repeated so far. */
  readonly input: readonly number[];
}

export interface SequenceTapResult {
  round: SequenceRound;
  result: 'wrong' | 'correct' | 'complete';
}

export const SEQUENCE_DEFAULTS: Readonly<SequenceParams> = {
  cols: 3,
  rows: 4,
  rounds: 4,
  start: 3,
  step: 1,
  timeLimit: 60,
  misses: 2,
  tempo: 550,
};

const LONGEST = 20;

/** Such as "ha4_16_chain_grid3x4_rounds4_start3_time75_miss2_1". */
export function parseSequenceLevelId(levelId: string | null | undefined): SequenceParams {
  const id = new LevelId(levelId);
  const { columns, rows } = id.grid(2, 5) ?? { columns: SEQUENCE_DEFAULTS.cols, rows: SEQUENCE_DEFAULTS.rows };
  return {
    theme: id.word(SEQUENCE_LOOKS),
    cols: columns,
    rows,
    rounds: id.number('rounds', 1, 12) ?? SEQUENCE_DEFAULTS.rounds,
    start: id.number('start', 1, 12) ?? SEQUENCE_DEFAULTS.start,
    step: id.number('step', 0, 3) ?? SEQUENCE_DEFAULTS.step,
    timeLimit: id.number('time', 10, 600) ?? SEQUENCE_DEFAULTS.timeLimit,
    misses: id.number('miss', 0, 9) ?? SEQUENCE_DEFAULTS.misses,
    tempo: id.number('tempo', 200, 1_500) ?? SEQUENCE_DEFAULTS.tempo,
  };
}

export function sequenceLength({ start, step }: SequenceParams, index: number): number {
  return Math.min(LONGEST, start + step * index);
}

@Injectable({ providedIn: 'root' })
export class SequenceEngine {
  newRound(params: SequenceParams, index: number, chance: Chance = Math.random): SequenceRound {
    const tiles = params.cols * params.rows;
    const sequence: number[] = [];
    while (sequence.length < sequenceLength(params, index)) {
      const tile = Math.floor(chance() * tiles);
      // Twice in a row would look like one long light.
      if (tile !== sequence.at(-1)) sequence.push(tile);
    }
    return { index, sequence, input: [] };
  }

  tap(round: SequenceRound, tile: number): SequenceTapResult {
    if (round.sequence[round.input.length] !== tile) return { round, result: 'wrong' };
    const input = [...round.input, tile];
    return { round: { ...round, input }, result: input.length === round.sequence.length ? 'complete' : 'correct' };
  }

  /** Other tiles, for a round that went wrong. */
  redeal(params: SequenceParams, round: SequenceRound): SequenceRound {
    return this.newRound(params, round.index);
  }
}
