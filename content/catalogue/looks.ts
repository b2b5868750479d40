/** Packs of pictures and colours that a player can give to the phone. */
import type { Catalogue } from './index.ts';
import { people } from './people.ts';

/** Colours in the order of the app's palette: positive, warning, danger, neutral, hero icons. */
const FOG = '7f9aa3#48636c#c3d3d6#27404a#f2cf7a#b9a878#f7ebcb#b5483f#6e2f2d#eab0a6#6a8794#35606f#dfe9ec#f0d9a4';
const LANTERN = 'b98a5e#7d5a3c#ecd5b4#4a3424#f6c65b#c7a45c#fbeecb#b84a32#70301f#f0b49c#8a7f8f#574d61#ece6ee#f9dfa6';
const MOSS = '7c9a72#4d6b47#ccdcc1#2c4329#e6cf6d#b5a866#f5efc9#b2583f#6b3425#ecb8a1#7d8f8a#46615a#e3ece6#e9d9a0';

interface Pack {
  readonly id: string;
  readonly name: string;
  readonly context: string;
  readonly colours: string;
  readonly heroes: readonly string[];
  readonly wallpapers: readonly string[];
  readonly portraits: readonly string[];
}

const packs: readonly Pack[] = [
  {
    id: 'kst_fog',
    name: 'Fog Lamp',
    context: 'lkh',
    colours: FOG,
    heroes: ['kst_fog_ridge', 'kst_fog_pier'],
    wallpapers: ['kst_fog_ridge', 'kst_fog_water', 'kst_fog_reeds'],
    portraits: ['tobin', 'ilka', 'hesper', 'brandt', 'corvin', 'mara'],
  },
  {
    id: 'kst_lantern',
    name: 'Lantern Night',
    context: 'lkh',
    colours: LANTERN,
    heroes: ['kst_lantern_water'],
    wallpapers: ['kst_lantern_water', 'kst_lantern_sky'],
    portraits: ['tobin', 'ilka', 'mara'],
  },
  {
    id: 'shb_moss',
    name: 'Moss and Brass',
    context: 'shb',
    colours: MOSS,
    heroes: ['shb_moss_garden'],
    wallpapers: ['shb_moss_stones', 'shb_moss_ferns'],
    portraits: ['ottilie', 'thewell', 'bram'],
  },
];

/** What stories alone hang up, with the colours of the chat. */
const HUNG_UP: Readonly<Record<string, string>> = { hu1_corridor: LANTERN, glz_street: FOG, far_light: MOSS };

/** A wallpaper with its colours, as the player's choice is kept. */
export function wallpaper(name: string): string | undefined {
  const colours = HUNG_UP[name] ?? packs.find(({ wallpapers }) => wallpapers.includes(name))?.colours;
  return colours && `${name}.jpg#${chatColours(colours)}`;
}

export const writeLooks: Catalogue = () => ({ 'themes/themes2': { themes: packs.map(writePack) } });

function writePack(pack: Pack): unknown {
  const look = pack.id.split('_')[1];
  return {
    i: pack.id,
    n: pack.name,
    con: pack.context,
    hrs: pack.heroes.map(name => ({ src: `${name}.jpg`, pal: pack.colours })),
    wps: pack.wallpapers.map(name => ({ src: `${name}.jpg`, pal: chatColours(pack.colours) })),
    avs: pack.portraits.map(id => ({
      i: id,
      n: people[id].EN,
      pics: [{ src: `${id}_${look}.jpg` }],
    })),
  };
}

/** A chat also names its bubble, its text, its background and the texts on both. */
function chatColours(colours: string): string {
  const app = colours.split('#');
  return [...app.slice(0, 13), app[3], 'ffffff', '101418', 'e8eef0', '15191c'].join('#');
}
