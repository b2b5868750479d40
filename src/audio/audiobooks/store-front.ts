/** How the bookshop greets at this hour, and which book it recommends today. */
import { hourOf, isOpen, lineOfDay } from '../shop/opening-hours';
import { BookstoreMeta } from './books';

const DAY_MS = 86_400_000;
const NOON = 12;
const EVENING = 17;

export interface Banner {
  line: string;
  sub: string;
  open: boolean;
}

/** All over the world at the same moment. */
export const dayNumber = (now: Date): number => Math.floor(now.getTime() / DAY_MS);

export function bannerOf({ shop, banner }: BookstoreMeta, now: Date): Banner {
  const open = isOpen(shop.hours, now);
  const hour = hourOf(now);
  const lines = !open ? banner.closed : hour < NOON ? banner.morning : hour < EVENING ? banner.day : banner.evening;
  return { line: lineOfDay(lines, dayNumber(now)), sub: banner.sub, open };
}
