/** The frames that can lie around the player's photo, and the reputation that each one takes. */
import { mediaUrl } from '../../platform/media';
import { FRAME_ROWS } from './frame-rows';

const ART_VERSION = 2;

export interface PhotoFrame {
  id: string;
  points: number;
  /** The photo's diameter as a share of the frame's width. */
  o: number;
  src: string;
}

export const PHOTO_FRAMES: readonly PhotoFrame[] = FRAME_ROWS.map(([id, points, o, version = ART_VERSION]) => ({
  id,
  points,
  o,
  src: `${mediaUrl('images', `profile_frame_${id}.webp`)}?v=${version}`,
}));
