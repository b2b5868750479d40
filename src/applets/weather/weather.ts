/** The weather of every day, with what the makers have pinned, in the player's units. */
import { inject, Injectable } from '@angular/core';
import { Documents } from '../../platform/documents';
import { liveFields } from '../../platform/live-fields';
import { buildDay, Condition, CONDITIONS, DayOverride, feels, indexOf, Pins, WeatherDay } from './days';
import { IMPERIAL, METRIC, Units, usesFahrenheit } from './units';

/** `radio/weather` */
export interface WeatherOverrides {
  /** "C" for high, low and wind in metric units. */
  units?: string;
  /** By date: "2026-10-05". */
  days?: Record<string, unknown>;
}

export interface WeatherNow {
  temp: number;
  feels: number;
  cond: Condition;
  night: boolean;
  /** With its minutes: 6.5 is half past six. */
  hour: number;
}

/**
 * Has to stand above the class, whose `extends` clause reads it as soon as the module is
 * evaluated.
 */
const STORED_UNITS = 'wx_units';
const STORED_PINS = 'wx_overrides';
const KEPT_DAYS = 60;
const DAY_MS = 86_400_000;

/**
 * One instance serves the whole app. `today`, `week` and `now` all go through `day`, which builds
 * each day on demand and keeps it; changing the units leaves these days untouched, because
 * conversion happens only in the small methods below.
 */
@Injectable({ providedIn: 'root' })
export class WeatherService extends liveFields({
  pins: new Map() as Pins,
  /** Celsius and kilometres. */
  metric: (read(STORED_UNITS) || (usesFahrenheit(languages()) ? 'F' : 'C')) === 'C',
}) {
  private readonly documents = inject(Documents);
  private readonly days = new Map<number, WeatherDay>();
  /**
   * The pins that the kept days were built with.
   */
  private keptFor: Pins | null = null;
  private loading: Promise<boolean> | null = null;

  constructor() {
    super();
    try {
      // Restores the pins of the last run, so that days are right before the document arrives.
      // Unreadable text leaves the service without pins.
      this.setOverrides(JSON.parse(read(STORED_PINS) ?? '{}'));
    } catch {
      // The next read brings them again.
    }
  }

  get units(): Units {
    return this.metric ? METRIC : IMPERIAL;
  }

  temp = (f: number) => this.units.temp(f);
  speed = (mph: number) => this.units.speed(mph);
  dist = (miles: number) => this.units.dist(miles);
  press = (inches: number) => this.units.press(inches);
  amount = (inches: number) => this.units.amount(inches);

  setMetric(metric: boolean): void {
    // Once stored, the choice outranks the phone's languages at the next start.
    this.metric = metric;
    write(STORED_UNITS, metric ? 'C' : 'F');
  }

  day(index: number): WeatherDay {
    const { pins } = this;
    // Pins are compared by identity, so they must be replaced by a new map and never changed in
    // place, or old days would stay. All days go at once, since a pin also affects its neighbours;
    // past 60 they go to limit memory.
    if (this.keptFor !== pins || this.days.size > KEPT_DAYS) this.days.clear();
    this.keptFor = pins;
    let day = this.days.get(index);
    if (!day) this.days.set(index, (day = buildDay(index, pins)));
    return day;
  }

  today(now = new Date()): WeatherDay {
    return this.day(indexOf(now));
  }

  week(count = 7, now = new Date()): WeatherDay[] {
    const first = indexOf(now);
    return Array.from({ length: count }, (_, n) => this.day(first + n));
  }

  now(now = new Date()): WeatherNow {
    const today = this.today(now);
    const [hour, minutes] = [now.getHours(), now.getMinutes() / 60];
    const current = today.hours[hour];
    // After 23 o'clock the next hour is the first of tomorrow.
    const next = today.hours[hour + 1] ?? this.day(today.index + 1).hours[0];
    // At 6:30, between 50 and 54 degrees, this gives 52. Condition and night are not blended but
    // hold for the full hour.
    const temp = current.temp + (next.temp - current.temp) * minutes;
    return { temp, feels: feels(temp, today.wind), cond: current.cond, night: current.night, hour: hour + minutes };
  }

  /** Once a run. Answers whether anything has changed. */
  loadOverrides(): Promise<boolean> {
    // Callers share one promise, so the document is read once. A failure answers false, keeps the
    // pins in force and is not tried again in this run.
    return (this.loading ??= this.readOverrides().catch(() => false));
  }

  /**
   * Replaces all pins rather than adding to them. Units apply to the whole document and mean
   * Fahrenheit when absent; entries with an impossible date or without an object are dropped.
   */
  setOverrides({ units = 'F', days = {} }: WeatherOverrides): void {
    const isMetric = String(units).toUpperCase() === 'C';
    const pins = Object.entries(days ?? {}).flatMap(([date, day]) => {
      const index = indexOfDate(date);
      return index === null || !day || typeof day !== 'object' ? [] : [[index, pinOf(day, isMetric)] as const];
    });
    this.pins = new Map(pins);
  }

  private async readOverrides(): Promise<boolean> {
    // A document that is not there counts as one without days, so pins from an earlier run are
    // lifted.
    const found = (await this.documents.get<WeatherOverrides>(['radio', 'weather'])) ?? { days: {} };
    const text = JSON.stringify(found);
    // Compared as text: equal content leaves the map, and with it the built days, in place.
    if (text === read(STORED_PINS)) return false;
    write(STORED_PINS, text);
    this.setOverrides(found);
    return true;
  }
}

/** Null for a day that no calendar has. */
function indexOfDate(text: string): number | null {
  if (!/^\d{4}-\d{2}-\d{2}$/.test(text)) return null;
  const time = Date.parse(`${text}T00:00:00Z`);
  // An impossible date such as 2026-02-30 is either rejected by the parser or rolled over into
  // March; turning it back into text exposes the second case.
  return !Number.isNaN(time) && new Date(time).toISOString().startsWith(text) ? Math.round(time / DAY_MS) : null;
}

function pinOf(day: object, isMetric: boolean): DayOverride {
  const { sky, high, low, wind, chance } = day as Record<string, unknown>;
  // Fields come unchecked from the document. Whatever is not a number becomes undefined, for which
  // `buildDay` uses its own value, while a 0 counts as a real pin.
  const number = (value: unknown, convert: (value: number) => number) =>
    typeof value === 'number' ? convert(value) : undefined;
  // 20 degrees Celsius become 9 * 20 / 5 + 32 = 68.
  const degrees = (value: number) => (isMetric ? (9 * value) / 5 + 32 : value);
  return {
    sky: typeof sky === 'string' && Object.hasOwn(CONDITIONS, sky) ? (sky as Condition) : undefined,
    hi: number(high, degrees),
    lo: number(low, degrees),
    wind: number(wind, value => (isMetric ? value / 1.609 : value)),
    chance: number(chance, value => Math.min(100, Math.max(0, value))),
  };
}

function languages(): readonly string[] {
  return navigator.languages?.length ? navigator.languages : [navigator.language ?? ''];
}

function read(key: string): string | null {
  try {
    // Reaching local storage can throw where the browser blocks it; that then counts as nothing
    // stored.
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

function write(key: string, value: string): void {
  try {
    // Throws when storage is full or blocked. The value in memory is set separately, so the choice
    // still applies until the app closes.
    localStorage.setItem(key, value);
  } catch {
    // It holds for this run.
  }
}
