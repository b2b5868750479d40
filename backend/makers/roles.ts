/**
 * Who may do more than players:
 *
 *     npm run roles                          who has which role
 *     npm run roles -- PLAYER editor         gives one
 *     npm run roles -- PLAYER editor --take  takes it back
 *
 * PLAYER is what stands at the lower end of that player's settings, below the version.
 */
import { parseArgs } from 'node:util';
import { isPathSegment } from '../../src/platform/documents.ts';
import type { Data } from '../../src/platform/documents/values.ts';
import { ROLES } from '../access/roles.ts';
import { Refusal } from '../refusal.ts';
import type { MakersTask } from './index.ts';
import { OPTIONS } from './options.js';
import { plain } from './plain.ts';

/** Hosted projects have longer ones. */
const WHOLE_ID_LENGTH = 20;

export const roles: MakersTask = async ({ words, data }) => {
  const { positionals, values } = parseArgs({ args: words, allowPositionals: true, options: OPTIONS.roles });
  const [player, role, ...rest] = positionals;
  if (player === undefined) {
    const all = await data.list(['roles']);
    return all.map(({ id, data: held }) => `${plain(id)}  ${namesOf(held)}`).join('\n') || 'Nobody has a role.';
  }
  if (player.length < WHOLE_ID_LENGTH)
    throw new Refusal('invalid-argument', `${player} is only the beginning of a player's id: write all of it.`);
  if (!isPathSegment(player) || !ROLES.some(name => name === role) || rest.length)
    throw new Refusal('invalid-argument', `Name a player and one of these roles: ${ROLES.join(', ')}.`);
  await data.write({ type: 'merge', path: ['roles', player], data: { [role]: !values.take } });
  return values.take ? 'Taken back.' : 'Given.';
};

const namesOf = (held: Data) => ROLES.filter(role => held[role] === true).join(', ') || 'none';
