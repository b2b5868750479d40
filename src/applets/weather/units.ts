/** Degrees, speeds and lengths as the player is used to them, and the colour of a temperature. */
const FAHRENHEIT = ['US', 'PR', 'GU', 'VI', 'AS', 'MP', 'UM', 'LR', 'BZ', 'BS', 'KY', 'PW', 'FM', 'MH'];

/**
 * The stops must rise, since `tempColor` takes the first one that is not below the temperature.
 */
const RAMP: readonly (readonly [number, readonly [number, number, number]])[] = [
  [10, [122, 140, 255]],
  [28, [90, 170, 255]],
  [40, [84, 204, 232]],
  [52, [110, 214, 160]],
  [64, [200, 220, 90]],
  [74, [255, 200, 70]],
  [86, [255, 140, 56]],
  [98, [240, 80, 70]],
];

function regionOf(tag: string): string | null {
  try {
    // Intl.Locale throws on tags such as "en_US"; the pattern below still finds the US in them. A
    // numeric region such as 419 comes back as it is.
    const region = new Intl.Locale(tag).region;
    if (region) return region.toUpperCase();
  } catch {
    // Not every tag of a phone is a proper one.
  }
  return /[-_]([a-z]{2})(?=[-_]|$)/i.exec(tag)?.[1].toUpperCase() ?? null;
}

/** The first language that names a region decides. */
export function usesFahrenheit(languages: readonly string[]): boolean {
  // Tags without a region are passed over: "en" before "es-US" gives US. If none has one, the
  // answer is metric.
  const region = languages.map(regionOf).find(found => found);
  return !!region && FAHRENHEIT.includes(region);
}

const toCelsius = (f: number) => Math.round((5 * (f - 32)) / 9);

/**
 * Takes the Fahrenheit, miles and inches that `buildDay` works in. Converting happens only for
 * display, so switching units never alters a day.
 */
export interface Units {
  temp(f: number): number;
  speed(mph: number): number;
  dist(miles: number): string;
  press(inches: number): string;
  amount(inches: number): string;
  names: { speed: string; dist: string; press: string; amount: string };
}

/**
 * One decimal below ten, none from there on: 0.25 miles are "0.4" kilometres and 12.4 miles stay
 * "12".
 */
const shortLength = (length: number) => String(length < 10 ? Math.round(10 * length) / 10 : Math.round(length));

export const METRIC: Units = {
  temp: toCelsius,
  speed: mph => Math.round(1.609 * mph),
  dist: miles => shortLength(1.609 * miles),
  press: inches => String(Math.round(33.8639 * inches)),
  amount: inches => String(Math.round(25.4 * inches)),
  names: { speed: 'km/h', dist: 'km', press: 'hPa', amount: 'mm' },
};

export const IMPERIAL: Units = {
  temp: Math.round,
  speed: Math.round,
  dist: shortLength,
  press: inches => inches.toFixed(2),
  amount: inches => inches.toFixed(2),
  names: { speed: 'mph', dist: 'mi', press: 'inHg', amount: 'in' },
};

/** Of degrees Fahrenheit. */
export function tempColor(temp: number): string {
  // Gives 0 at or below the lowest stop and -1 above the highest; `at` turns these into the first
  // and the last colour.
  const next = RAMP.findIndex(([stop]) => stop >= temp);
  if (next <= 0) return colour(RAMP.at(next)![1]);
  const [[from, a], [to, b]] = [RAMP[next - 1], RAMP[next]];
  // Blends each channel by the distance between the stops: 46 lies halfway between 40 and 52, so
  // red is halfway between 84 and 110, 97.
  return colour(a.map((channel, n) => channel + ((b[n] - channel) * (temp - from)) / (to - from)));
}

const colour = (channels: readonly number[]) => `rgb(${channels.map(Math.round).join(',')})`;
