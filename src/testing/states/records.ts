/** A player who has taken some records home. */
import type { State } from './index.ts';

export const records = {
  records: {
    email: 'mara@example.org',
    variables: { usr_name: 'Mara', musicstore_last_album: 'wharf_coffee', musicstore_last_track: 2 },
    stored: { var_musicstore_owned: () => JSON.stringify(['kst_low_water', 'wharf_coffee', 'attic_tape']) },
  },
} satisfies Record<string, State>;
