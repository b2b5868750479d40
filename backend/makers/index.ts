/**
 * What those who run the game read and answer while it runs: `npm run letters`. Each task has a file of its own, a line
 * here and a command in package.json. It is given what follows the command, and answers what is printed.
 */
import type { GameData } from '../game-data.ts';
import { comments } from './comments.ts';
import { entries } from './entries.ts';
import { letters } from './letters.ts';
import { reports } from './reports.ts';
import { roles } from './roles.ts';

export interface MakersCall {
  words: string[];
  data: Pick<GameData, 'get' | 'list' | 'listAll' | 'write' | 'transaction'>;
  /** Where the game answers, for links. */
  address: string;
}

/** What is refused is said in the error. */
export type MakersTask = (call: MakersCall) => Promise<string>;

export const MAKERS_TASKS: Record<string, MakersTask> = { comments, entries, letters, reports, roles };
