/** The looks in which a scene can be shown. Each has a marker, which the page carries for all that stands in it. */
import { SceneInfo } from '../engine/story-format';

export const LOOK_MARKERS = {
  hacking: '--HACK',
  surveillance: '--SRV',
  transcript: '--TRANSCRIPT',
  themed: '--THEME',
  plain: '',
} as const;

export type Look = keyof typeof LOOK_MARKERS;

/** `hasWallpaper`: of the main contact. */
export function lookOf({ hck, srv, stt }: Partial<SceneInfo>, hasWallpaper: boolean): Look {
  if (hck) return 'hacking';
  if (srv) return 'surveillance';
  if (stt) return 'transcript';
  return hasWallpaper ? 'themed' : 'plain';
}
