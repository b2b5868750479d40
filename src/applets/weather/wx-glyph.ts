/** A sign for a kind of weather, as large as the letters around it. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';

/**
 * These two colours are fixed, while the clouds, moon and snow below read CSS variables, so a page
 * can recolour those without touching this code.
 */
const SUN = '#ffd04a';
const RAIN = '#6cbcf0';

/**
 * The round caps matter to the callers: with them even a line of almost no length leaves a round
 * spot, which is how the snow dots are drawn.
 */
const line = (d: string, width: number, colour: string) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;
/**
 * Angles are in degrees and y grows downwards, so 90 points down and 270 up. With the sun's centre
 * 12 12, angle 0 gives M19.20 12.00L21.80 12.00, a short stroke to the right.
 */
const rays = (x: number, y: number, from: number, to: number, angles: readonly number[]) =>
  line(
    angles
      .map(degrees => {
        const [cos, sin] = [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)];
        const at = (r: number) => `${(x + r * cos).toFixed(2)} ${(y + r * sin).toFixed(2)}`;
        return `M${at(from)}L${at(to)}`;
      })
      .join(''),
    1.7,
    SUN,
  );
/** A flat base, and an arc at the right, on top and at the left. */
const cloud = (left: number, right: number, base: number, arcs: readonly number[], colour: string) => {
  // The order of the arcs is right, top, left. For left 6.6, right 17.4, base 14 and ARCS, the
  // outline runs along the base to 17.4, climbs to about 17.77 6.7, crosses to about 7.68 6.95 and
  // comes down to 6.6 14.
  const [r, t, l] = arcs;
  const width = right - left;
  return `<path fill="${colour}" d="M${left} ${base}H${right}A${r} ${r} 0 0 0 ${right + 0.1 * r} ${base - 2 * r + 0.1}A${t} ${t} 0 0 0 ${left + width * 0.1} ${base - 1.62 * l}A${l} ${l} 0 0 0 ${left} ${base}Z"/>`;
};
const ARCS = [3.7, 5.2, 4.35];
const FRONT = 'var(--wx-glyph-cloud, #f2f5f8)';
const BACK = 'var(--wx-glyph-cloud-back, #b3bfcb)';
const DARK = 'var(--wx-glyph-cloud-dark, #c3ccd6)';
const MOON = 'var(--wx-glyph-moon, #f3e7c3)';
const SNOW = 'var(--wx-glyph-snow, #fff)';
const rainCloud = cloud(6.6, 17.4, 14, ARCS, FRONT);
const raisedCloud = (colour = FRONT) => cloud(6.6, 17.4, 13, ARCS, colour);
const partlyCloud = (base: number) => cloud(9.3, 17.7, base, [3.5, 4.9, 4.1], FRONT);
/**
 * Both arcs share their ends and radius. The first takes the long way round, the second comes back
 * the short way on the same side, and the sliver between them is filled.
 */
const crescent = (x1: number, y1: number, x2: number, y2: number, r: number) =>
  `<path fill="${MOON}" d="M${x1} ${y1}A${r} ${r} 0 1 0 ${x2} ${y2}A${r} ${r} 0 0 1 ${x1} ${y1}Z"/>`;
/**
 * The lower end moves left by the slant: x 8.9 from 17 to 20.8 with slant 1.4 ends at 7.5.
 */
const streaks = (xs: readonly number[], from: number, to: number, slant: number) =>
  line(xs.map(x => `M${x} ${from}L${x - slant} ${to}`).join(''), 1.7, RAIN);
/**
 * A line of length .01 is all cap, so each place becomes a disc as wide as the stroke, 2.3.
 */
const dots = (...places: readonly (readonly [number, number])[]) =>
  line(places.map(([x, y]) => `M${x} ${y}h.01`).join(''), 2.3, SNOW);
/**
 * Three strokes cross at height 17.6, each 3.8 long. Sine gives the x part here, so a turn of 0 is
 * upright.
 */
const flake = (x: number) =>
  line(
    [0, 60, -60]
      .map(turn => {
        const [dx, dy] = [1.9 * Math.sin((turn * Math.PI) / 180), 1.9 * Math.cos((turn * Math.PI) / 180)];
        return `M${(x - dx).toFixed(2)} ${(17.6 - dy).toFixed(2)}L${(x + dx).toFixed(2)} ${(17.6 + dy).toFixed(2)}`;
      })
      .join(''),
    1.3,
    SNOW,
  );

/**
 * What comes later in a string is painted over what comes before, so the sun, the moon and the
 * back cloud must precede the cloud that hides part of them. The keys have to match what mark
 * yields.
 */
const MARKS: Readonly<Record<string, string>> = {
  sun: `<circle cx="12" cy="12" r="4.6" fill="${SUN}"/>` + rays(12, 12, 7.2, 9.8, [0, 45, 90, 135, 180, 225, 270, 315]),
  moon: crescent(9.3, 4, 20, 14.7, 8.3),
  'partly-day':
    `<circle cx="8.4" cy="8.6" r="3.7" fill="${SUN}"/>` +
    rays(8.4, 8.6, 5.2, 7, [180, 225, 270, 315]) +
    partlyCloud(20),
  'partly-night': crescent(6.8, 1.4, 13.6, 8.2, 5.3) + partlyCloud(20.4),
  overcast: cloud(10.5, 18.7, 12.5, [3, 4.2, 3.5], BACK) + cloud(6.6, 16, 19.5, ARCS, FRONT),
  fog: raisedCloud() + line('M4 16.2H20M6.5 19.4H17.5', 1.8, BACK),
  drizzle: rainCloud + streaks([8.8, 12.5, 16.2], 17.2, 18.5, 0.5) + streaks([10.5, 14.2], 20.3, 21.6, 0.5),
  rain: rainCloud + streaks([8.9, 12.7, 16.5], 17, 20.8, 1.4),
  heavy: raisedCloud(DARK) + streaks([7.4, 11, 14.6, 18.2], 15.8, 21.2, 2),
  storm: raisedCloud(DARK) + `<path fill="${SUN}" d="M13.4 13.6L8.9 18.9H11.8L10.8 22.6L15.4 17.2H12.5Z"/>`,
  flurries: rainCloud + dots([9, 17.8], [15, 17.8], [12, 20.8]),
  snow: raisedCloud() + flake(8.2) + flake(15.8) + dots([12, 21.2]),
  sleet: rainCloud + streaks([8.9, 16.5], 17, 20.2, 1.2) + dots([12.2, 17.6], [10.5, 21], [14.3, 21]),
};

@Component({
  selector: 'wx-glyph',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<svg viewBox="0 0 24 24" [innerHTML]="drawing()"></svg>',
  host: { 'aria-hidden': 'true' },
  styles: `
    :host {
      display: inline-block;
      flex: none;
      width: 1em;
      height: 1em;
      line-height: 0;
    }
    svg {
      width: 100%;
      height: 100%;
      overflow: visible;
    }
  `,
})
export class WxGlyph {
  private readonly sanitizer = inject(DomSanitizer);
  readonly cond = input('clear');
  readonly night = input(false);

  /**
   * Night changes just two conditions: clear becomes moon, and partly becomes partly-night. The
   * rest, such as rain, pass through as their own key.
   */
  private readonly mark = computed(() => {
    const [cond, night] = [this.cond(), this.night()];
    if (cond === 'clear') return night ? 'moon' : 'sun';
    return cond === 'partly' ? `partly-${night ? 'night' : 'day'}` : cond;
  });
  /** One of the drawings above, never a text from elsewhere. */
  protected readonly drawing = computed((): SafeHtml => {
    // Asking for an own key keeps inherited names such as constructor from being found. An unknown
    // condition leaves the svg empty.
    const known = Object.hasOwn(MARKS, this.mark()) ? MARKS[this.mark()] : '';
    // Angular strips SVG elements from a plain string bound to innerHTML, so the drawing must be
    // marked to get through. That rests on the text coming from MARKS alone and not from cond.
    return this.sanitizer.bypassSecurityTrustHtml(known);
  });
}
