/** Those who run the game read a hosted project, too: `BACKEND=hosted npm run letters`. */
import { expect, it, vi } from 'vitest';
import { MAKERS_TASKS } from '../../../backend/makers/index.ts';
import { checkIndex } from '../../../hosted/indexes.ts';
import { HAS_ENGINE } from '../../testing/hosted/engine';
import { hostedProject } from '../../testing/hosted/project';

it.runIf(HAS_ENGINE).each(Object.entries(MAKERS_TASKS))(
  '%s ask only for what the database can find',
  async (_, task) => {
    const { data } = await hostedProject();
    const list = vi.spyOn(data, 'list');
    expect(await task({ words: [], data, address: '' })).toMatch(/^No/);
    for (const [path, query = {}] of list.mock.calls) checkIndex(path, query);
  },
);
