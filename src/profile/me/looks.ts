/** Views and name plates, and what is unlocked by the town's esteem. Nothing about unlocking is stored. */
import { mediaUrl } from '../../platform/media';

const VIEW_POINTS = [
  0, 10, 20, 30, 55, 80, 100, 150, 200, 250, 330, 415, 500, 660, 830, 1000, 1330, 1660, 2000, 2660, 3330, 4000, 6000,
  8000,
];

export interface ProfileView {
  id: number;
  points: number;
  src: string;
  thumbnail: string;
}

/** Behind the player's portrait. */
export const PROFILE_VIEWS: readonly ProfileView[] = VIEW_POINTS.map((points, n) => ({
  id: n + 1,
  points,
  src: mediaUrl('images', `profile_view_${n + 1}.jpg`),
  thumbnail: mediaUrl('images', `profile_view_${n + 1}_thumb.jpg`),
}));

/** How the player's name can be set. `size` is a share of what its place offers, `wide` that of a letter's height. */
export const NAME_PLATES = [
  { id: 'sign', points: 0, size: 1, wide: 0.42 },
  { id: 'welcome', points: 15, size: 0.56, wide: 0.84 },
  { id: 'neon', points: 45, size: 0.78, wide: 0.5 },
  { id: 'typewriter', points: 90, size: 0.5, wide: 0.6 },
  { id: 'onair', points: 160, size: 0.74, wide: 0.5 },
  { id: 'stamp', points: 260, size: 0.6, wide: 0.72 },
  { id: 'gazette', points: 420, size: 0.62, wide: 0.6 },
  { id: 'marker', points: 650, size: 0.62, wide: 0.66 },
  { id: 'brass', points: 1000, size: 0.46, wide: 0.92 },
  { id: 'halloweek', points: 1500, size: 0.72, wide: 0.5 },
  { id: 'lantern', points: 2500, size: 0.8, wide: 0.46 },
  { id: 'legend', points: 4000, size: 0.74, wide: 0.86 },
] as const;
export type NamePlate = (typeof NAME_PLATES)[number];

export const isUnlocked = (item: { points: number }, points: number): boolean => points >= item.points;

/** The stored choice while it is unlocked, else the first row. */
export function chosenOf<T extends { id: string; points: number }>(rows: readonly T[], id: unknown, points: number): T {
  return rows.find(row => row.id === id && isUnlocked(row, points)) ?? rows[0];
}

/** The chosen view; whoever chose none, or has lost it, sees the newest that they reached. */
export function shownView(id: unknown, points: number): ProfileView {
  const unlocked = PROFILE_VIEWS.filter(view => isUnlocked(view, points));
  return unlocked.find(view => view.id === Number(id)) ?? unlocked.at(-1) ?? PROFILE_VIEWS[0];
}
