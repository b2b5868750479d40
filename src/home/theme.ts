/** Owns the look of the whole app: light or dark, the accent colours, and the colours of a chat over a wallpaper. */
import { inject, Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { SystemBars, SystemBarsStyle } from '@capacitor/core';
import { VariasService } from '../shell/variables/varias';
import { later } from '../platform/later';
import { liveFields } from '../platform/live-fields';
import { InstanceService } from '../shell/instance';
import { coverUntil } from '../shell/launch-cover';
import { HomescreenService } from './homescreen';
import { INSTANCE_THEMES, Styles, ThemeName, THEMES } from './themes';

const DAY_BEGINS = 6;
/**
 * The range mode is light from 6:00 up to, but not including, 22:00.
 */
const NIGHT_BEGINS = 22;
const MINUTE_MS = 60_000;
const RESUME_WAIT_MS = 10_000;

/** The slots of an app palette; a chat palette has the same on its own properties. */
const PALETTE_SLOTS = [
  'positive-1',
  'positive-2',
  'positive-3',
  'positive-4',
  'warning-1',
  'warning-2',
  'warning-3',
  'danger-1',
  'danger-2',
  'danger-3',
  'neutral-1',
  'neutral-2',
  'neutral-3',
];

@Injectable({ providedIn: 'root' })
export class ThemeService extends liveFields({ activeThemeName: 'green' as ThemeName, feedPageNeedsRefresh: false }) {
  private readonly instance = inject(InstanceService);
  private readonly varias = inject(VariasService);
  private readonly homescreen = later(() => HomescreenService);

  /**
   * Empty while no pack has set colours. setTheme hands it back to setPalette, so a pack's colours
   * outlast a change of theme.
   */
  customPalette: readonly string[] = [];
  /**
   * The one pending switch of the range mode; setTheme cancels it.
   */
  private timeout_switchMode: ReturnType<typeof setTimeout> | undefined;
  private watchesRange = false;

  /**
   * What the next frame will write, by property name; null takes the property off.
   */
  private queuedStyles: Record<string, string | null> = {};
  private writeIsQueued = false;

  constructor() {
    super();
    document.body.classList.add('blm-no-move');
    // The launch picture stays until the stored mode has been read and its theme set; before that
    // activeThemeName is only the default "green".
    coverUntil(this.applyMode());
  }

  setTheme(name: ThemeName): void {
    this.activeThemeName = name;
    // Spread last, the styles of the instance win over the theme where both set the same property.
    this.write({ ...THEMES[name], ...INSTANCE_THEMES[this.instance.instance] });
    // The phone's clock and signs stand over the app's own colours.
    void SystemBars.setStyle({ style: name === 'day' ? SystemBarsStyle.Light : SystemBarsStyle.Dark });
    void this.varias.keepHere('stt_theme', name);
    // A switch planned earlier must not undo the theme that is set now.
    clearTimeout(this.timeout_switchMode);
    // The theme has just queued its own colours, so the pack's must be queued after them to win.
    // An empty palette changes nothing.
    this.setPalette(this.customPalette);
    this.homescreen().setIconsToTheme(name === 'green');
  }

  setThemeRange(): void {
    const now = new Date();
    const { theme, switchInMinutes } = rangeAt(now.getHours(), now.getMinutes());
    this.setTheme(theme);
    // Has to come after setTheme, which would clear it. At 21:30 it waits 30 * 60,000 ms and then
    // goes dark.
    this.timeout_switchMode = setTimeout(
      () => this.setTheme(theme === 'day' ? 'green' : 'day'),
      switchInMinutes * MINUTE_MS,
    );
  }

  setThemeDependent(): void {
    // Cleared here as well, because the return below can leave before setTheme does it.
    clearTimeout(this.timeout_switchMode);
    try {
      const dark = matchMedia('(prefers-color-scheme: dark)');
      // A browser that does not know the question has no answer either.
      if (dark.media === 'not all') return;
      this.setTheme(dark.matches ? 'green' : 'day');
    } catch (error) {
      console.error(error);
    }
  }

  startWatchingRange(): void {
    // A second call would add a second listener, and each resume would then be handled twice.
    if (this.watchesRange) return;
    this.watchesRange = true;
    void App.addListener('resume', () => this.watchRange());
  }

  async toggleTheme(): Promise<void> {
    // The theme to leave is read from the variable that setTheme keeps; a value other than "day"
    // or "green" changes nothing.
    const theme = await this.varias.getVariable('stt_theme');
    const mode = await this.varias.getVariable('stt_darkmode');
    if (theme === 'day') {
      // Only a fixed or unset mode is turned round. "range" and "dependent" stay stored, so the
      // toggle holds until one of them is applied again.
      if (!mode || mode === 'never') await this.varias.keepHere('stt_darkmode', 'always');
      this.setTheme('green');
    } else if (theme === 'green') {
      if (!mode || mode === 'always') await this.varias.keepHere('stt_darkmode', 'never');
      this.setTheme('day');
    }
  }

  /** 13 or 14 colours without "#"; anything else changes nothing. */
  setPalette(palette: readonly string[]): void {
    // The empty palette that setTheme passes while no pack is on ends here too.
    if (!Array.isArray(palette) || palette.length < 13 || palette.length > 14) return;
    this.customPalette = palette;
    this.write({
      ...slots('--blm-color-', palette),
      '--blm-bubble-bg': `#${palette[0]}`,
      '--blm-hero-icons': colour(palette[13], `#${palette[0]}`),
    });
  }

  async resetPalette(): Promise<void> {
    if (!this.customPalette.length) return;
    // Emptied before the mode is applied; otherwise setTheme would queue the pack's colours once
    // more.
    this.customPalette = [];
    await this.applyMode();
  }

  /** At least 13 colours without "#". */
  setChatPalette(palette: readonly string[]): void {
    // Indexes 0 to 12 fill the slots and 13 to 17 the properties named below; those may be missing
    // or "none" and then get a fallback.
    if (!palette || palette.length < 13) return;
    const first = `#${palette[0]}`;
    this.write({
      ...slots('--blm-wp-color-', palette),
      '--blm-wp-bubble-bg': colour(palette[13], first),
      '--blm-wp-text-color': colour(palette[14], first),
      '--blm-wp-bg-theme': colour(palette[15], '#101010'),
      '--blm-wp-text-contrast': colour(palette[16], 'rgba(255,255,255,.7)'),
      '--blm-wp-text-default': colour(palette[17], '#111111'),
    });
  }

  resetChatPalette(): void {
    // Must name each property that setChatPalette writes, or a colour of the last chat would stay
    // behind.
    const names = [
      ...PALETTE_SLOTS.map(slot => `--blm-wp-color-${slot}`),
      ...['bubble-bg', 'text-color', 'bg-theme', 'text-contrast', 'text-default'].map(name => `--blm-wp-${name}`),
    ];
    this.write(Object.fromEntries(names.map(name => [name, null])));
  }

  private async applyMode(): Promise<void> {
    const mode = await this.varias.getVariable('stt_darkmode');
    // Any mode not named here, an unset one included, ends up dark.
    if (mode === 'range') this.setThemeRange();
    else if (mode === 'dependent') this.setThemeDependent();
    else this.setTheme(mode === 'never' ? 'day' : 'green');
  }

  private watchRange(): void {
    // The mode is read after the wait, so a change made in those ten seconds counts.
    setTimeout(async () => {
      if ((await this.varias.getVariable('stt_darkmode')) === 'range') this.setThemeRange();
    }, RESUME_WAIT_MS);
  }

  /** Everything that changes between two frames lands in one. */
  private write(styles: Record<string, string | null>): void {
    // For the same property the later value wins, which is what lets setTheme lay a palette over a
    // theme.
    Object.assign(this.queuedStyles, styles);
    if (this.writeIsQueued) return;
    this.writeIsQueued = true;
    // The classes follow activeThemeName as it is when the frame comes, so two changes in a row
    // show only the last.
    requestAnimationFrame(() => {
      this.writeIsQueued = false;
      const root = document.documentElement;
      root.classList.toggle('theme-day', this.activeThemeName === 'day');
      root.classList.toggle('ion-palette-dark', this.activeThemeName !== 'day');
      for (const [name, value] of Object.entries(this.queuedStyles)) root.style.setProperty(name, value);
      this.queuedStyles = {};
    });
  }
}

/** The theme of the range mode, and how long it lasts. */
export function rangeAt(hour: number, minute: number): { theme: ThemeName; switchInMinutes: number } {
  const isDay = hour >= DAY_BEGINS && hour < NIGHT_BEGINS;
  // After 22:00 the end lies on the next day, so 24 is added: at 23 it is 30, at 2 it is 6.
  const end = isDay ? NIGHT_BEGINS : hour < DAY_BEGINS ? DAY_BEGINS : DAY_BEGINS + 24;
  return { theme: isDay ? 'day' : 'green', switchInMinutes: (end - hour) * 60 - minute };
}

/**
 * Expects at least 13 colours, which both callers check; a shorter list would give "#undefined".
 */
function slots(prefix: string, palette: readonly string[]): Styles {
  return Object.fromEntries(PALETTE_SLOTS.map((slot, index) => [prefix + slot, `#${palette[index]}`]));
}

function colour(slot: string | undefined, otherwise: string): string {
  return slot && slot !== 'none' ? `#${slot}` : otherwise;
}
