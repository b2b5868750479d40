/** Who may do more than players: those who run the game give these roles, with `npm run roles`. */
import { condition, elsewhere, isNamed, named } from './conditions.ts';
import type { Access } from './index.ts';

export const ROLES = ['editor', 'maker'] as const;
export type Role = (typeof ROLES)[number];

const ROLE_NAMES = { editor: 'editsScenes', maker: 'isMaker' } satisfies Record<Role, string>;

/** The signed-in player has the role. */
export const has = (role: Role) =>
  named(
    ROLE_NAMES[role],
    elsewhere(
      'roles/{me}',
      condition(
        ({ now }) => now()?.[role] === true,
        ({ now }) => `${now}.${role} == true`,
      ),
    ),
  );

export const roles: Access = {
  documents: { 'roles/{uid}': { read: isNamed('uid'), leavesWith: '{uid}' } },
};
