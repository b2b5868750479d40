/** The note on the record shop's door: whether it is open, and who stands behind the counter. */
import { hourLabel, hourOf, hoursOn, lineOfDay } from '../shop/opening-hours';
import type { MusicstoreMeta } from './musicstore';

export interface ShopStatus {
  /** A member of the staff. */
  who: string;
  msg: string;
  isOpen: boolean;
}

type ShopSign = MusicstoreMeta['shopSign'];

/**
 * Null means there is no sign to show, which differs from a closed shop. Otherwise the checks run
 * from closed all day, to before opening, to after closing, and what remains is open.
 */
export function shopStatusAt({ shop, shopSign }: Partial<MusicstoreMeta>, time: Date): ShopStatus | null {
  if (!shopSign?.notes) return null;
  const { notes } = shopSign;
  const day = time.getDay();
  const hour = hourOf(time);
  const today = hoursOn(shop?.hours, day);
  const say = (who: string, lines: string[] | undefined, hours: Record<string, number> = {}, isOpen = false) => {
    // A name in braces without an hour stays as written, so a line may only use the hours its case
    // passes in.
    const msg = lineOfDay(lines, day).replace(/{(\w+)}/g, (braces, name: string) =>
      Object.hasOwn(hours, name) ? hourLabel(hours[name]) : braces,
    );
    return { who, msg, isOpen };
  };

  if (!today) return say(notes.closedAllDay?.who, notes.closedAllDay?.lines);
  const [open, close] = today;
  if (hour < open) return say(notes.beforeOpen?.who, notes.beforeOpen?.lines, { open });
  if (hour >= close) {
    // On Saturday this asks for day 7, which `hoursOn` wraps to Sunday. Lines with `{next}` are
    // dropped if tomorrow is closed, and the day then picks among the rest.
    const tomorrow = hoursOn(shop?.hours, day + 1);
    const lines = notes.afterClose?.lines?.filter(line => tomorrow || !line.includes('{next}'));
    return say(notes.afterClose?.who, lines, tomorrow ? { next: tomorrow[0] } : {});
  }
  const who = onShift(shopSign.shifts, day, hour);
  // Somebody without lines of their own says those of the default hand, but `who` stays the one on
  // shift.
  return say(who, notes.open?.[who] ?? notes.open?.[shopSign.shifts?.default], { close }, true);
}

function onShift(shifts: ShopSign['shifts'] | undefined, day: number, hour: number): string {
  if (!shifts) return '';
  // Comes before the evening check, so the weekend hand also stays on after `eveningFrom`.
  if (day === 0 || day === 6) return shifts.weekend;
  return hour >= shifts.eveningFrom ? shifts.evening : shifts.default;
}

/** Who is not known gets the card of the usual hand. */
export function signStaff({ staff, shifts }: Partial<ShopSign>, who: string): { initials: string; tint: string } {
  const card = staff?.[who] ?? staff?.[shifts?.default ?? ''];
  return { initials: card?.initials ?? '', tint: `--${card?.tint ?? 'ember'}` };
}
