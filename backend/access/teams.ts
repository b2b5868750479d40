/** Who works on a project: its admins lead it, collabs write all of it, and fellows what is opened for them. */
import { any, exists, named } from './conditions.ts';

export const PROJECT = 'cugc/projects/projects/{project}';

export const isAdmin = named('isAdmin', exists(`${PROJECT}/admins/{me}`));
export const isEditor = named('isEditor', any(isAdmin, exists(`${PROJECT}/collabs/{me}`)));
export const isMember = named('isMember', any(isEditor, exists(`${PROJECT}/fellows/{me}`)));

/** Whom the path names has a role in the project, too. */
export const isTheirs = named(
  'isTheirs',
  any(...['admins', 'collabs', 'fellows'].map(role => exists(`${PROJECT}/${role}/{uid}`))),
);
