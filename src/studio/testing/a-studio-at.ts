/**
 * A studio with one of its project pages at its address:
 *
 *     const studio = await aStudioAt({ coAuthorId: 'june' });
 *     const screen = await openScreen(RightsPage);
 */
import { goTo } from '../../testing/address';
import type { TestOptions } from '../../testing/backend';
import { aStudio, type StudioDesk } from './a-studio';

export async function aStudioAt(address: Record<string, string> = {}, options?: TestOptions): Promise<StudioDesk> {
  const studio = await aStudio([], options);
  await goTo({ projectId: studio.projectId, ...address });
  return studio;
}
