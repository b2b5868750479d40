/** A player who has lived in town for a while, and likes to show it. */
import { readFileSync } from 'node:fs';
import { encodeUserText } from '../../profile/me/user-text.ts';
import type { State } from './index.ts';

const DAY_MS = 86_400_000;

/**
 * Strings are encoded as they are, everything else as JSON. A string put through `JSON.stringify`
 * as well would arrive with quotation marks around it.
 */
const text = (value: unknown) => encodeUserText(typeof value === 'string' ? value : JSON.stringify(value));

/**
 * The days since `usr_init` are counted back from the moment this module loads, not from when the
 * state is used.
 */
export const profile: Record<string, State> = {
  wellKnown: {
    variables: {
      usr_name: 'Wilhelmina',
      usr_init: Date.now() - 143 * DAY_MS,
      sys_reputation: 1340,
      me_view: 12,
      me_plate: 'welcome',
      me_frame: 'rope',
      me_status: text("Can't talk, text only"),
      me_people: text([
        { k: 'friend', p: 'friend', c: 'tobin' },
        { k: 'crush', p: 'crush' },
        { k: 'secret', p: 'secret', c: 'bellwether' },
        { k: 'call_1', p: 'call', c: 'hesper' },
        { k: 'own_1', l: 'Would count lanterns with me', c: 'ottilie' },
      ]),
      me_album: text({
        food: 'Pancakes',
        drink: 'Tea, four minutes',
        season: 'Autumn',
        motto: 'Better late than never',
        hate: 'People who say that the door sticks',
        story: 'kst',
        storyT: 'Kestrine',
        storyC: '/media/images/icon_homescreen_lkh_v12.jpg',
        song: { t: 'Low Water', a: 'The Plumb Line', c: 'icon_shb_notitle.jpg', al: 'kst_low_water' },
      }),
      ech_kst_hello_cmp: true,
      ech_kst_goodnight_cmp: true,
    },
    stored: {
      // The picture is read only when this is called, so a missing file does not disturb the other
      // states. Its path starts from this module, not from the working directory, and the result
      // is bare base64 without a `data:` prefix.
      userPic: () =>
        readFileSync(new URL('../../../content/media/contacts/ilka_lantern.jpg', import.meta.url), 'base64'),
    },
  },
};
