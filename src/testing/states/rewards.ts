/*
 * Turns short lists of ids into the many true variables of one far advanced player. Two helpers
 * each give an object of flags, and the state spreads them among its other variables.
 */
import type { State } from './index';

/**
 * `claimed('ach_music')` sets `ach_music` and `rew_ach_music`. `ech_shb_bram_cmp` is set without
 * this helper below, so it has no `rew_` twin.
 */
const claimed = (...ids: string[]) =>
  Object.fromEntries(
    ids.flatMap(id => [
      [id, true],
      [`rew_${id}`, true],
    ]),
  );
/**
 * `received('shb_wish')` sets `img_shb_wish`.
 */
const received = (...ids: string[]) => Object.fromEntries(ids.map(id => [`img_${id}`, true]));

export const rewards = {
  /** A player of the highest rank, in the middle of the badges and with most of the photos. */
  legend: {
    email: 'mara@example.org',
    variables: {
      usr_name: 'Mara',
      sys_tickets: 112,
      sys_reputation: 4_321,
      sys_prog_kst: 1_400,
      sys_prog_shb: 300,
      ...claimed('ach_music', 'ach_settings', 'ach_goodnight', 'ach_photos', 'ach_theme', 'ach_count'),
      ...claimed('ech_shb_form_cmp', 'ech_shb_depth_cmp'),
      ech_shb_bram_cmp: true,
      ...received(
        'kst_lamp_lit',
        'kst_figure',
        'kst_glove',
        'kst_drawer',
        'kst_gauge',
        'kst_low_larkmoor',
        'kst_letter',
      ),
      ...received('shb_office', 'shb_wish'),
    },
  },
} satisfies Record<string, State>;
