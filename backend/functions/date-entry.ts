/** Everybody's list of what is published begins with the newest: nothing stands there before its time. */
import { compare, timestamp } from '../../src/platform/documents/values.ts';
import type { WrittenJob } from './index.ts';

/** Phones' clocks are wrong, and whoever dates a story ahead would hide all others until then. */
export const dateEntry: WrittenJob = ({ at, data }) =>
  data.transaction(async transaction => {
    const path = ['cugc', 'catalogue', 'catalogue', at['entry']];
    const entry = await transaction.get<{ crat?: unknown }>(path);
    const now = new Date();
    if (entry && compare(entry.crat ?? null, timestamp(now.getTime())) > 0) transaction.update(path, { crat: now });
  });
