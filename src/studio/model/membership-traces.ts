/** All that shows somebody as an author of a project. It goes in one step when they leave, decline or are removed. */
import type { Documents, Write } from '../../platform/documents';
import { authorPlace, exportOf, projectPlace } from '../places';
import { type MemberRole, ROLE_FOLDERS } from '../records';

const ALL = Object.keys(ROLE_FOLDERS) as MemberRole[];

export async function withoutMember(
  documents: Documents,
  projectId: string,
  uid: string,
  roles: readonly MemberRole[] = ALL,
): Promise<Write[]> {
  // Their public page also shows scenes of the project that were published alone.
  const shown = await documents.list(authorPlace(uid, 'public', 'exports', 'exports'));
  const stories = shown.filter(({ id }) => id === projectId || id.startsWith(`${projectId}_`));
  return [
    authorPlace(uid, 'projects', projectId),
    authorPlace(uid, 'invites', projectId),
    ...stories.map(({ id }) => exportOf(uid, id)),
    ...roles.map(role => projectPlace(projectId, ROLE_FOLDERS[role], uid)),
  ].map((path): Write => ({ type: 'delete', path }));
}
