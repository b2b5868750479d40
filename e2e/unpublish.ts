/** One hosted project serves all journeys: another one may have published the story already. */
import type { RunningBackend } from '../backend/server.ts';

const PUBLISHED = ['catalogue/catalogue', 'episodes/episodes', 'feeds/feeds', 'feeds/catalogue'];

export async function unpublish(story: string, { data }: Pick<RunningBackend, 'data'>): Promise<void> {
  const traces = PUBLISHED.map(folder => `cugc/${folder}/${story}`.split('/'));
  await data.write(...traces.map(path => ({ type: 'delete' as const, path })));
}
