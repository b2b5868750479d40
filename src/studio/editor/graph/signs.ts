/** What can be seen of a line from afar, with the signs of the storyboard. */
import { isSetting, type StudioItem } from '../../records';

/**
 * signsOf returns the icons in the order of this list, so moving a row moves its sign. The tests
 * do not exclude each other: a setting whose k begins with ach_ gets both key and trophy. Flags
 * may be missing, so what counts is whether a test gives something truthy.
 */
const SIGNS: readonly { icon: string; stands: (item: StudioItem) => unknown }[] = [
  { icon: 'pause', stands: ({ pau }) => pau },
  { icon: 'image', stands: ({ img, m }) => img || m?.startsWith('IMG: ') },
  { icon: 'music', stands: ({ m }) => m?.startsWith('SONG: ') },
  { icon: 'microphone', stands: ({ m }) => m?.startsWith('CLIP: ') },
  { icon: 'clock', stands: ({ m }) => m?.startsWith('TIME: ') },
  { icon: 'square-check', stands: ({ todo }) => todo },
  { icon: 'key', stands: isSetting },
  { icon: 'triangle-exclamation', stands: ({ imp }) => imp },
  { icon: 'trophy', stands: item => isSetting(item) && item.k?.startsWith('ach_') },
];

export function signsOf(item: StudioItem): string[] {
  return SIGNS.filter(({ stands }) => stands(item)).map(({ icon }) => icon);
}
