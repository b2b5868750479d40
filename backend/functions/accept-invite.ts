/** Lets a player write a story for a challenge together with whoever sent them the invitation. */
import { isPathSegment } from '../../src/platform/documents.ts';
import type { ChallengeInvite } from '../../src/contests/records.ts';
import { REFUSED } from './counting.ts';
import type { BackendFunction } from './index.ts';
import { short } from './short.ts';

const OVER = { status: 200, data: { succ: false } };

export const acceptInvite: BackendFunction = async ({ uid, body, data }) => {
  const id = body?.['invite'];
  if (!uid) return { status: 401, data: null };
  if (!isPathSegment(id)) return REFUSED;
  const n = short((await data.get<{ n?: string }>(['cugc', 'authors', 'authors', uid]))?.n);
  return data.transaction(async transaction => {
    const invite = await transaction.get<ChallengeInvite>(['cugc', 'invites', 'invites', id]);
    if (invite?.ty !== 'challenge') return OVER;
    const project = ['cugc', 'projects', 'projects', invite.prjId];
    const holds = async (role: string, player: string) => !!(await transaction.get([...project, role, player]));
    // Whoever has left the project, or may no longer give rights, no longer asks anybody in.
    if (!(await holds('admins', invite.uid))) return OVER;
    const roles = await Promise.all(['admins', 'collabs', 'fellows'].map(role => holds(role, uid)));
    if (!roles.includes(true)) {
      transaction.set([...project, 'collabs', uid], { id: uid, ...(n && { n }) });
    }
    return { status: 200, data: { succ: true, projectId: invite.prjId } };
  });
};
