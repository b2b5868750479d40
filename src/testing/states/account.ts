/*
 * Signs a player in with a name and 25 tickets.
 */
import type { State } from './index';

export const account = {
  signedIn: { email: 'mara@example.org', variables: { usr_name: 'Mara', sys_tickets: 25 } },
} satisfies Record<string, State>;
