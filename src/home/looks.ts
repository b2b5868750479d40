/**
 * The looks that players give their phone, as packs ship them and as story variables keep them: `hero_<feed>`,
 * `wp_<contact>` and `avatar_<contact>`.
 */
import { VarValue } from '../engine/story-format';
import { MAIN_FEEDS, MURMURWELL } from '../engine/story-worlds';
import type { VariableWrite } from '../shell/variables/variable-writes';

/** A hero or a wallpaper, with the colours that the app or the chat takes from it, joined by "#". */
export interface Art {
  src: string;
  pal: string;
}

export interface ThemePack {
  /** Id. */
  i: string;
  /** Name. */
  n: string;
  /** The story world that the pack belongs to. */
  con: string;
  hrs: readonly Art[];
  wps: readonly Art[];
  /** For each contact its other portraits. */
  avs: readonly { i: string; n: string; pics: readonly { src: string }[] }[];
  /** The hero that this pack sets for the run of the app. */
  heroItem?: Art;
  heroSrc?: string;
}

export interface AvatarAsset {
  themeId: string;
  src: string;
  contactId: string;
  name: string;
}

export interface ArtAsset extends Art {
  themeId: string;
}

export type ThemeAsset = AvatarAsset | ArtAsset;

/** What the picker offers. */
export type AssetType = 'avatars' | 'wallpapers' | 'heros';

/** With what the picker closes; with nothing when the player chose nothing. */
export type AssetChoice =
  | { type: 'avatar'; asset: AvatarAsset; action?: undefined }
  | { type: 'wallpaper' | 'hero'; asset: ArtAsset; action?: undefined }
  /** Back to what stands there without a choice. */
  | { type: AssetType; action: 'remove' }
  /** A whole pack was put on. */
  | { type?: undefined; action: 'apply' };

/** Wears another hero of the pack than the other feeds, where there is one. */
const OTHER_FEED = MURMURWELL.feed;

/** What a variable of the player's looks holds; null while nothing is chosen. */
export function chosenLook(value: VarValue | undefined): string | null {
  if (value === null || value === undefined || value === '' || value === 'none') return null;
  // A file name of digits alone reads as a number.
  return String(value);
}

/** "lake.jpg#aabbcc#…", as `hero_<feed>` and `wp_<contact>` keep it. */
export function writeArt({ src, pal }: Art): string {
  return `${src}#${pal}`;
}

export function readArt(value: VarValue | undefined): { src: string; palette: string[] } | null {
  const [src, ...palette] = chosenLook(value)?.split('#') ?? [];
  return src === undefined ? null : { src, palette };
}

/** Leaves out what could not be shown or put on: pictures without a file, heroes and wallpapers without colours. */
export function readPack(stored: Partial<ThemePack>): ThemePack {
  const { i = '', n = '', con = '', hrs = [], wps = [], avs = [] } = stored;
  const isWhole = ({ src, pal }: Art) => !!src && !!pal;
  return {
    i,
    n,
    con,
    hrs: hrs.filter(isWhole),
    wps: wps.filter(isWhole),
    avs: avs.map(set => ({ ...set, pics: (set.pics ?? []).filter(({ src }) => !!src) })),
  };
}

/** All that a pack changes on the phone. The contacts get its wallpapers in turn, from one drawn at random. */
export function drawLook(pack: ThemePack, hero: Art, chance: () => number): VariableWrite[] {
  const others = pack.hrs.filter(other => other !== hero);
  const look: Record<string, string | boolean> = { ach_theme: true };
  for (const feed of MAIN_FEEDS) look[`hero_${feed}`] = writeArt(hero);
  look[`hero_${OTHER_FEED}`] = writeArt(drawOne(others, chance) ?? hero);

  if (pack.wps.length) {
    const first = Math.floor(chance() * pack.wps.length);
    pack.avs.forEach((set, index) => {
      look[`wp_${set.i}`] = writeArt(pack.wps[(first + index) % pack.wps.length]);
      const portrait = drawOne(set.pics, chance);
      if (portrait) look[`avatar_${set.i}`] = portrait.src;
    });
  }
  return Object.entries(look).map(([key, val]) => ({ key, val, noSync: true }));
}

/** Takes off whatever any of the packs can set. The contacts wear again what their stories have hung up. */
export function clearLook(packs: readonly ThemePack[]): VariableWrite[] {
  const contacts = new Set(packs.flatMap(pack => pack.avs.map(({ i }) => i)));
  const keys = [...contacts].flatMap(id => [`wp_${id}`, `avatar_${id}`]);
  const heroes = MAIN_FEEDS.map(feed => `hero_${feed}`);
  return [...keys, ...heroes].map(key => ({ key, noSync: true }));
}

export function drawOne<T>(list: readonly T[], chance: () => number): T | undefined {
  return list[Math.floor(chance() * list.length)];
}
