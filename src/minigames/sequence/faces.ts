/** What the tiles show: a glyph, or a photo. */
import type { SequenceLook } from './rules';

/**
 * Names are split at single spaces, so a list broken over two strings needs the blank at the end
 * of the first, or two names would melt into one.
 */
const photos = (town: string, names: string) =>
  names.split(' ').map(name => `assets/img/minigames/${town}/recall/${name}.webp`);

const glyphs = (names: string) => names.split(' ').map(name => `fa-${name}`);

/**
 * Each list holds 25 names, enough for the largest grid of 5 × 5 without a repeat. Glyphs are
 * dealt in this order, so moving one changes which tile shows it; the photos are shuffled by the
 * page.
 */
export const SEQUENCE_ICONS: Readonly<Record<SequenceLook, readonly string[]>> = {
  interrogation: glyphs(
    'fingerprint folder camera phone key clock location-dot envelope car glasses money-bill passport id-card image ' +
      'comment scale-balanced briefcase lightbulb hammer ring receipt ticket book pen-fancy hourglass',
  ),
  chain: glyphs(
    'microchip server database network-wired wifi key lock bug terminal code satellite hard-drive ethernet memory ' +
      'shield-halved fingerprint cloud sitemap plug bolt file-code folder-tree laptop diagram-project tower-cell',
  ),
  recall: photos(
    'blightmoor',
    'greendoor raven cake painting cocktail tophat rabbit camaro crystalball parkbench lakehouse teacup bouquet ' +
      'nursinghome office bakery darkhouse sign pumpkins contract lasertag concert theater emptyroom demolished',
  ),
};

/** Stories that remember another town, by the first word of their levels' ids. */
const RECALL_PICTURE_SETS: Readonly<Record<string, readonly string[]>> = {
  ha4: photos(
    'sallowreach',
    'lakefog litwindow sneakers earplugs locker computer busseat lakebook tray gravestone candles smoke wardrobe ' +
      'police paint cups phone bike bonfire hood',
  ),
};

export function recallPicturesFor(levelId: string | null | undefined): readonly string[] {
  const story = (levelId ?? '').toLowerCase().split('_')[0];
  // `hasOwn` keeps an id such as "constructor_1" from finding an inherited property; unknown
  // stories and a null id get the default photos.
  return Object.hasOwn(RECALL_PICTURE_SETS, story) ? RECALL_PICTURE_SETS[story] : SEQUENCE_ICONS.recall;
}
