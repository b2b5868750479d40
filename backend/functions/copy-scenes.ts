/** Keeps a copy of each scene on which authors work, once a day, so that they can go back to it. */
import type { WrittenJob } from './index.ts';

const DAY_MS = 86_400_000;

export const copyScene: WrittenJob = ({ at, data }) =>
  data.transaction(async ({ get, set }) => {
    const place = ['trove', 'scenes', at['project'], at['scene']];
    const last = await get<{ at: number }>(place);
    const now = Date.now();
    if (last && Math.floor(last.at / DAY_MS) === Math.floor(now / DAY_MS)) return;
    const folder = ['cugc', 'projects', 'projects', at['project'], 'scenes', at['scene'], 'items'];
    // Whoever empties a scene by mistake finds it in the last copy.
    if (!(await get([...folder, at['item']]))) return;
    const items = await data.list(folder);
    set(place, { at: now, items: items.map(item => item.data) });
  });
