/**
 * The town's weather. Nobody measures it: every day follows from its date alone, so that all phones show the same sky on
 * the same day. Degrees are Fahrenheit, speeds miles an hour, lengths miles and inches, times local hours.
 */
import { clamp } from '../../kit/clamp';

export const CONDITIONS = {
  // How much cloud stands for each, where a day is pinned to it.
  clear: 0.15,
  partly: 0.38,
  overcast: 0.53,
  fog: 0.42,
  drizzle: 0.65,
  rain: 0.78,
  heavy: 0.95,
  storm: 0.95,
  flurries: 0.65,
  snow: 0.8,
  sleet: 0.8,
} as const;
export type Condition = keyof typeof CONDITIONS;
/**
 * Whatever is missing here counts as wet in `buildDay`, so a new dry condition has to be added
 * here as well as above.
 */
const DRY: readonly Condition[] = ['clear', 'partly', 'overcast', 'fog'];

interface WeatherHour {
  hour: number;
  temp: number;
  cond: Condition;
  night: boolean;
  /** In percent. */
  precip: number;
}

export interface WeatherDay {
  /** Days since 1970. */
  index: number;
  /** Its local midnight. */
  date: Date;
  cond: Condition;
  hi: number;
  lo: number;
  pressure: number;
  trend: 'rising' | 'falling' | 'steady';
  /**
   * In percent; a multiple of five unless the day's chance is pinned.
   */
  precipChance: number;
  precipAmount: number;
  wind: number;
  /** Where the wind comes from, in degrees. */
  windDir: number;
  humidity: number;
  visibility: number;
  sunrise: number;
  sunset: number;
  /** From one new moon to the next, 0 to 1. */
  moonAge: number;
  lake: number;
  lakeSurface: 'calm' | 'ripples' | 'choppy' | 'rough';
  lakeIce: 'open' | 'shore' | 'frozen';
  /**
   * Twenty-four once `buildDay` returns, and the position is the local hour: `hours[15]` belongs
   * to three in the afternoon.
   */
  hours: readonly WeatherHour[];
}

/** What the makers have decided about a day. The rest stays as it would be. */
export interface DayOverride {
  sky?: Condition;
  hi?: number;
  lo?: number;
  wind?: number;
  chance?: number;
}
export type Pins = ReadonlyMap<number, DayOverride>;

const DAY_MS = 86_400_000;
const YEAR = 365.25;
const LATITUDE = (47.9 * Math.PI) / 180;
/**
 * A new moon, 2000-01-06 at 18:14 UTC, from which the moon's age is counted.
 */
const NEW_MOON_MS = 947_182_440_000;
/**
 * Twenty hours: a day's moon is taken as it stands at 20:00 UTC.
 */
const EVENING_MS = 72_000_000;
const MONTH = 29.530588853;
const WARMEST_HOUR = 15;

const toFives = (value: number) => 5 * Math.round(value / 5);
/** Slow at both ends. */
const ease = (t: number) => (1 - Math.cos(Math.PI * clamp(t, 0, 1))) / 2;

/** The day on the player's own calendar. */
export function indexOf(date: Date): number {
  // The local year, month and day go through Date.UTC, so neither the time zone nor a 23-hour day
  // shifts the count: 2025-01-01 at 23:59 local time gives 20089 on every phone.
  return Math.round(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY_MS);
}

/** Chance from 0 to below 1 that falls the same way everywhere. */
export function hash(x: number, channel: number): number {
  // Math.imul keeps the products to 32 bits and `>>> 0` makes them unsigned, so the result is the
  // same in every engine. Changing a constant here redraws the weather of all dates.
  let a = (Math.imul(x, 374761393) + Math.imul(channel, 668265263)) >>> 0;
  a = Math.imul(a ^ (a >>> 13), 1274126177) >>> 0;
  return ((a ^ (a >>> 16)) >>> 0) / 2 ** 32;
}

/** A smooth curve through chances, from -1 to 1. */
export function wave(x: number, period: number, channel: number): number {
  // Between two neighbouring multiples of `period` the curve runs from one hashed value to the
  // next, flat at both ends. At x = 10 with period 5, k is 2 and f is 0, so the result is exactly
  // the value hashed for 2.
  const k = Math.floor(x / period);
  const f = x / period - k;
  const [a, b] = [2 * hash(k, channel) - 1, 2 * hash(k + 1, channel) - 1];
  return a + (b - a) * f * f * (3 - 2 * f);
}

function pressureAt(x: number): number {
  // One slow swing and two quicker, smaller ones. Each has its own channel, so that they do not
  // rise and fall together.
  return clamp(29.84 + 0.58 * wave(x, 5.3, 11) + 0.26 * wave(x, 2.1, 12) + 0.07 * wave(x, 0.9, 13), 28.78, 30.82);
}

function calendar(index: number) {
  // The index stands for UTC midnight, so only the UTC getters give its date back. Months count
  // from 0, and so does `ofYear`: January 1 is 0.
  const date = new Date(index * DAY_MS);
  const [year, month, day] = [date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate()];
  return { year, month, day, ofYear: index - Math.round(Date.UTC(year, 0, 1) / DAY_MS) };
}

/** Highest when `peak` is the day of the year, from -1 to 1. */
const season = (ofYear: number, peak: number) => Math.cos((2 * Math.PI * (ofYear - peak)) / YEAR);

/** Cloud, pressure and temperatures: all that the days around ask for. */
function outline(index: number, pin: DayOverride = {}) {
  // Day 205 is late July: `summer` is 1 there and near -1 half a year away.
  const summer = season(calendar(index).ofYear, 205);
  const bias = 0.06 - 0.1 * summer;
  let pressure = pressureAt(index + 0.5);
  // Low pressure brings cloud: 0.23 inches below 29.8 add 0.2. The bias runs from -0.04 at the
  // height of summer to 0.16 in the depth of winter.
  let cloud = clamp(0.5 - (pressure - 29.8) / 1.15 + bias + 0.16 * wave(index, 1.3, 21), 0, 1);
  if (pin.sky) {
    cloud = CONDITIONS[pin.sky];
    // The cloud formula solved for pressure, without its wave, so that the barometer suits a
    // pinned sky. A storm (0.95) at the height of summer gives 29.8 + 1.15 * (0.5 - 0.04 - 0.95),
    // about 29.24.
    pressure = clamp(29.8 + 1.15 * (0.5 + bias - cloud), 28.78, 30.82);
  }
  const anomaly = 7 * wave(index, 6.5, 31) + 3 * wave(index, 2.4, 32);
  const [usualHigh, usualLow] = [56.5 + 20.5 * summer, 37.5 + 12.5 * summer];
  const high = usualHigh + anomaly - cloud * (4 + 5 * Math.max(0, summer));
  // Cloud keeps the night warm and a clear sky cools it, but an unpinned night stays at least 5
  // degrees below the computed high.
  const low = Math.min(usualLow + 0.7 * anomaly + 4 * cloud - 2 * (1 - cloud), high - 5);
  const hi = pin.hi ?? high;
  // The low never passes the high, whichever of them is pinned: with the high pinned to 40, a
  // computed low of 55 becomes 40.
  const lo = Math.min(pin.lo ?? low, hi);
  return { summer, pressure, cloud, usual: (usualHigh + usualLow) / 2, hi: Math.round(hi), lo: Math.round(lo) };
}

const mean = ({ hi, lo }: { hi: number; lo: number }) => (hi + lo) / 2;

/**
 * Neighbouring days are only outlined, never built, so one day does not set off a chain of others.
 * Their pins count too: a pinned cold spell can freeze the lake of a later, unpinned day.
 */
export function buildDay(index: number, pins: Pins): WeatherDay {
  const pin = pins.get(index) ?? {};
  const { month, day, ofYear } = calendar(index);
  const around = (other: number) => outline(other, pins.get(other));
  const { summer, pressure, cloud, usual, hi, lo } = around(index);
  // A pinned sky settles the matter both ways; otherwise the month's fog chance is drawn against
  // the day's own hash.
  const isFoggy = pin.sky ? pin.sky === 'fog' : cloud < 0.62 && hash(index, 41) < fogChance(month, day);
  const cond = pin.sky ?? conditionOf(index, cloud, summer, mean({ hi, lo }), isFoggy);
  const isWet = !DRY.includes(cond);

  // Taken from the unpinned curve, midnight to midnight: a pinned sky moves the pressure but not
  // the trend.
  const tendency = pressureAt(index + 1) - pressureAt(index);
  // A wet day with cloud 0.78 gets 45 + 140 * 0.18 = 70.2, shown as 70; a dry one with 0.38 gets
  // 9.1, shown as 10.
  const chance = isWet ? Math.min(95, 45 + 140 * (cloud - 0.6)) : Math.max(0, 70 * (cloud - 0.25));
  const breeze = Math.round((3 + 21 * cloud ** 1.7 + 4 * hash(index, 51)) * (cond === 'fog' ? 0.35 : 1));
  const wind = pin.wind === undefined ? breeze : Math.round(pin.wind);
  // Clear days lean to 285 degrees, roughly west-northwest, and fully clouded ones to 215,
  // southwest, with up to 55 either way.
  const bearing = 285 - 70 * cloud + 55 * wave(index, 2.2, 53);
  const { sunrise, sunset } = sunOn(ofYear, month, day);
  // In whole and part months since the reference new moon; the part is the age. On 2000-01-06 it
  // is 1 hour 46 minutes, or about 0.0025 of a month.
  const moon = (index * DAY_MS + EVENING_MS - NEW_MOON_MS) / DAY_MS / MONTH;
  const lakeIce = iceOn(index, around);

  const built: WeatherDay = {
    index,
    date: new Date(new Date(index * DAY_MS).getUTCFullYear(), month, day),
    cond,
    hi,
    lo,
    pressure,
    trend: tendency > 0.07 ? 'rising' : tendency < -0.07 ? 'falling' : 'steady',
    precipChance: pin.chance === undefined ? toFives(chance) : Math.round(pin.chance),
    precipAmount: isWet ? Math.max(0.02, (2.3 * (cloud - 0.55)) ** 2 * (0.7 + 0.7 * hash(index, 43))) : 0,
    wind,
    windDir: ((bearing % 360) + 360) % 360,
    humidity: humidityOf(index, cond, cloud, summer),
    visibility: visibilityOf(index, cond, cloud, isWet),
    sunrise,
    sunset,
    moonAge: moon - Math.floor(moon),
    lake: lakeTemperature(index, ofYear, lakeIce, usual, around),
    lakeSurface: wind < 5 ? 'calm' : wind < 12 ? 'ripples' : wind < 20 ? 'choppy' : 'rough',
    lakeIce,
    hours: [],
  };
  // The hours need the finished day, and also the high before and the low after it, so that the
  // temperature runs on across both midnights.
  return { ...built, hours: buildHours(built, cloud, isWet, around(index - 1).hi, around(index + 1).lo) };
}

function fogChance(month: number, day: number): number {
  // Months count from 0, so 9 is October, the foggiest, above all from the 24th on.
  if (month === 9) return day >= 24 ? 0.78 : 0.5;
  if (month === 8 || month === 10) return 0.3;
  return month === 11 || month < 2 ? 0.14 : 0.05;
}

/**
 * Cloud decides first between dry and wet, at 0.6; only then does the day's mean temperature
 * choose between frozen and liquid.
 */
function conditionOf(index: number, cloud: number, summer: number, warmth: number, isFoggy: boolean): Condition {
  if (cloud < 0.6) {
    if (isFoggy) return 'fog';
    return cloud < 0.3 ? 'clear' : cloud < 0.47 ? 'partly' : 'overcast';
  }
  if (warmth <= 35.5 && cloud < 0.7) return 'flurries';
  // The lighter flurries are already gone, so cloud is at least 0.7 here. A high of 38 and a low
  // of 30 average 34, which is sleet.
  if (warmth <= 35.5) return warmth <= 31.5 ? 'snow' : 'sleet';
  if (cloud < 0.87) return cloud < 0.7 ? 'drizzle' : 'rain';
  // `summer` exceeds 0.25 from about early May to early October; seven in ten of the heaviest days
  // then turn to storms.
  return summer > 0.25 && hash(index, 42) < 0.7 ? 'storm' : 'heavy';
}

function humidityOf(index: number, cond: Condition, cloud: number, summer: number): number {
  if (cond === 'fog') return Math.round(96 + 3 * hash(index, 61));
  return Math.round(Math.min(97, 48 + 46 * cloud + 6 * hash(index, 61) - 6 * Math.max(0, summer)));
}

function visibilityOf(index: number, cond: Condition, cloud: number, isWet: boolean): number {
  // Three bands: 0.2 to 0.7 miles in fog, 1.5 to 4 in snow or downpour, 5 to 10 in other wet
  // weather. Dry days depend on cloud alone and reach 40.
  if (cond === 'fog') return 0.2 + 0.5 * hash(index, 62);
  if (['snow', 'heavy', 'storm'].includes(cond)) return 1.5 + 2.5 * hash(index, 62);
  return isWet ? 5 + 5 * hash(index, 62) : 16 + 24 * (1 - cloud);
}

function sunOn(ofYear: number, month: number, day: number): { sunrise: number; sunset: number } {
  // The sun's declination in radians, lowest ten days before the year begins.
  const tilt = ((-23.44 * Math.PI) / 180) * Math.cos((2 * Math.PI * (ofYear + 10)) / YEAR);
  // Half the length of daylight in hours: with no tilt, acos(0) gives exactly 6. The clamp keeps
  // acos from returning NaN.
  const half = (12 / Math.PI) * Math.acos(clamp(-Math.tan(LATITUDE) * Math.tan(tilt), -1, 1));
  // With months from 0, 212 is March 12 and 1004 is November 4. Between them solar noon falls an
  // hour later by the clock, on the same dates every year and without asking the phone's time
  // zone.
  const date = month * 100 + day;
  const noon = date >= 212 && date <= 1004 ? 13.15 : 12.15;
  return { sunrise: noon - half, sunset: noon + half };
}

type Around = (index: number) => { hi: number; lo: number };

/** By the frost of the weeks before. */
function iceOn(index: number, around: Around): WeatherDay['lakeIce'] {
  // Adds up the degrees below freezing, going back at most 60 days and stopping at the first mean
  // of 38 or more. Means from 32 to 38 add nothing but do not end the spell. Two days at 20 make
  // 24, shore ice; six make 72, frozen.
  let frost = 0;
  for (let back = 0; back < 60; back++) {
    const warmth = mean(around(index - back));
    if (warmth >= 38) break;
    frost += Math.max(0, 32 - warmth);
  }
  return frost >= 70 ? 'frozen' : frost >= 18 ? 'shore' : 'open';
}

function lakeTemperature(
  index: number,
  ofYear: number,
  ice: WeatherDay['lakeIce'],
  usual: number,
  around: Around,
): number {
  // Peaks at 67 degrees on day 226, three weeks after the air.
  const water = 48.5 + 18.5 * season(ofYear, 226);
  if (ice === 'frozen') return 32;
  if (ice === 'shore') return clamp(water, 33, 36);
  // This day and the six before it. Twelve percent of their distance from the season's usual mean
  // reaches the water: a week ten degrees too warm adds 1.2.
  const week = Array.from({ length: 7 }, (_, back) => mean(around(index - back)));
  return Math.max(33, water + 0.12 * (week.reduce((sum, warmth) => sum + warmth) / 7 - usual));
}

function buildHours(
  day: WeatherDay,
  cloud: number,
  isWet: boolean,
  highBefore: number,
  lowAfter: number,
): WeatherHour[] {
  const { index, cond, hi, lo, sunrise, sunset, precipChance } = day;
  // The low comes shortly after sunrise, but not before 4 or after 8 o'clock.
  const coldest = clamp(sunrise + 0.3, 4, 8);
  return Array.from({ length: 24 }, (_, hour) => {
    let temp: number;
    // Cooling began at 15:00 the day before, nine hours before midnight, hence the 9. With the
    // coldest hour at 6, midnight is 9/15 of the way: from 70 down to 50 it has reached about 57.
    if (hour < coldest) temp = highBefore + (lo - highBefore) * ease((hour + 9) / (coldest + 9));
    else if (hour <= WARMEST_HOUR) temp = lo + (hi - lo) * ease((hour - coldest) / (WARMEST_HOUR - coldest));
    else temp = hi + (lowAfter - hi) * ease((hour - WARMEST_HOUR) / (coldest + 9));

    // The hours are numbered through all days, so a shower or a gap can last past midnight. The
    // same value steers both the sky and the chance of rain below.
    const chance = (wave(24 * index + hour, 5, 91) + 1) / 2;
    let precip = isWet
      ? toFives(Math.min(95, precipChance * (0.45 + 0.75 * chance)))
      : toFives(precipChance * chance * 0.8);
    let sky = isWet ? wetHour(cond, hour, chance, temp) : dryHour(cond, chance);
    // Fog lifts from 11 o'clock until an hour after sunset, and those hours carry no chance of
    // rain.
    if (cond === 'fog' && hour >= 11 && hour < sunset + 1) {
      sky = cloud < 0.4 ? 'partly' : 'overcast';
      precip = 0;
    }
    // `wetHour` shows these hours as merely overcast, so their chance is held to 30 percent.
    if (isWet && chance < 0.3) precip = Math.min(30, precip);
    return { hour, temp, cond: sky, night: hour < sunrise - 0.2 || hour >= sunset + 0.2, precip };
  });
}

function dryHour(cond: Condition, chance: number): Condition {
  if (cond === 'partly') return chance < 0.35 ? 'clear' : chance > 0.8 ? 'overcast' : 'partly';
  return cond === 'clear' && chance > 0.82 ? 'partly' : cond;
}

function wetHour(cond: Condition, hour: number, chance: number, temp: number): Condition {
  let sky = cond;
  // A lull comes before everything else, whatever the kind of wet day.
  if (chance < 0.3) return 'overcast';
  if (cond === 'heavy' && chance < 0.55) sky = 'rain';
  else if (cond === 'storm' && (hour < 13 || hour > 21)) sky = chance < 0.6 ? 'overcast' : 'rain';
  else if (cond === 'rain' && chance < 0.45) sky = 'drizzle';
  else if (cond === 'snow' && chance < 0.45) sky = 'flurries';
  // Only liquid kinds are checked against the hour's temperature; snow, flurries, sleet and storms
  // stay as they are even in a milder hour.
  if (!['rain', 'drizzle', 'heavy'].includes(sky)) return sky;
  return temp <= 32 ? 'snow' : temp <= 35 ? 'sleet' : sky;
}

/** With the wind, the cold feels colder. */
export function feels(temp: number, wind: number): number {
  // The wind chill formula is meant for cold air and some wind; outside that the plain temperature
  // stands. At 30 degrees and 10 miles an hour it gives about 21.
  if (temp > 50 || wind < 3) return temp;
  return 35.74 + 0.6215 * temp - 35.75 * wind ** 0.16 + 0.4275 * temp * wind ** 0.16;
}
