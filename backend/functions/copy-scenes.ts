/** Keeps a copy of each scene on which authors work, once a day, so that they can go back to it. */
import type { WrittenJob } from './index.ts';

const DAY_MS = 86_400_000;

export const copyScene: WrittenJob = async ({ at, document, data }) => {
  // Whoever empties a scene by mistake finds it in the last copy.
  if (!document) return;
  const place = ['trove', 'scenes', at['project'], at['scene']];
  const last = await data.get<{ at: number }>(place);
  const now = Date.now();
  if (last && Math.floor(last.at / DAY_MS) === Math.floor(now / DAY_MS)) return;
  const items = await data.list([...['cugc', 'projects', 'projects', at['project'], 'scenes', at['scene']], 'items']);
  if (!items.length) return;
  await data.write({ type: 'set', path: place, data: { at: now, items: items.map(item => item.data) } });
};
