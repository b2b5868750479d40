/*
 * Checks the clock arithmetic of rangeAt, then runs ThemeService against the real document and
 * reads the custom properties off its root element. The stored variables have to be in place
 * before the service is injected, because its constructor reads the mode at once. The service
 * writes styles in an animation frame, so the tests wait for a frame before they look at them.
 */
import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../platform/key-value-store';
import { hideSplash } from '../shell/launch-cover';
import { VariasService } from '../shell/variables/varias';
import { rangeAt, ThemeService } from './theme';
import { THEMES } from './themes';

describe('rangeAt', () => {
  // The rows stand on both sides of each switch. At 23:30 the night ends at hour 30, so (30 - 23)
  // * 60 - 30 = 390 minutes are left.
  it.each([
    [21, 59, 'day', 1],
    [22, 0, 'green', 480],
    [23, 30, 'green', 390],
    [5, 30, 'green', 30],
    [6, 0, 'day', 960],
  ])('at %i:%i shows %s… for %i minutes', (hour, minute, theme, switchInMinutes) => {
    expect(rangeAt(hour, minute)).toEqual({ theme, switchInMinutes });
  });
});

describe('ThemeService', () => {
  // Thirteen different colours, 000000 to 00000c, so that a value tells which slot it came from.
  const PALETTE = Array.from({ length: 13 }, (_, index) => `00000${index.toString(16)}`);
  const style = (name: string) => document.documentElement.style.getPropertyValue(name);
  // Asked for after the service has queued its own callback, this one runs later in the same frame
  // and finds the styles written.
  const frame = () => new Promise(resolve => requestAnimationFrame(resolve));

  async function start(variables: Record<string, string> = {}): Promise<ThemeService> {
    await TestBed.inject(KeyValueStore).write(
      Object.fromEntries(Object.entries(variables).map(([key, value]) => [`var_${key}`, value])),
    );
    const theme = TestBed.inject(ThemeService);
    // The constructor cannot be awaited, so its first theme is recognised by the background it
    // leaves.
    await vi.waitFor(() => expect(style('--blm-bg')).toBe(THEMES[theme.activeThemeName]['--blm-bg']));
    // Who switches to the other one asks which it is.
    await vi.waitFor(async () =>
      expect(await TestBed.inject(VariasService).getVariable('stt_theme')).toBe(theme.activeThemeName),
    );
    return theme;
  }

  it('is dark until the player says otherwise, and toggles', async () => {
    const theme = await start();
    expect(theme.activeThemeName).toBe('green');
    await theme.toggleTheme();
    await frame();
    expect(theme.activeThemeName).toBe('day');
    expect(document.documentElement.classList).toContain('theme-day');
  });

  it('keeps the launch picture until the colours are known', async () => {
    await TestBed.inject(KeyValueStore).set('var_stt_darkmode', 'never');
    const theme = TestBed.inject(ThemeService);
    const shown: string[] = [];
    // Records the theme at the moment the picture goes. Going too early would record "green", the
    // value the field starts with.
    window.__hideBootSplash = () => shown.push(theme.activeThemeName);
    hideSplash();
    await vi.waitFor(() => expect(shown).toEqual(['day']));
    delete window.__hideBootSplash;
  });

  it("keeps a pack's colours through a change of theme, and gives the build's back", async () => {
    const theme = await start({ stt_darkmode: 'never' });
    // The day value. The reset returns to it although "green" was set in between, since setTheme
    // leaves the stored mode "never" alone.
    const own = style('--blm-color-positive-1');
    theme.setPalette(PALETTE);
    theme.setTheme('green');
    await frame();
    expect(style('--blm-color-positive-1')).toBe('#000000');
    expect(style('--blm-hero-icons')).toBe('#000000');
    // Twelve colours are one too few, so the thirteen from before stay.
    theme.setPalette(PALETTE.slice(1));
    expect(theme.customPalette).toHaveLength(13);
    await theme.resetPalette();
    await frame();
    expect(style('--blm-color-positive-1')).toBe(own);
  });

  it('fills what a chat palette leaves open', async () => {
    const theme = await start();
    // Index 13 is given, index 14 is "none" and falls back to the first colour, and index 15 is
    // absent and gets the fixed default.
    theme.setChatPalette([...PALETTE, 'abcdef', 'none']);
    await frame();
    expect(style('--blm-wp-bubble-bg')).toBe('#abcdef');
    expect(style('--blm-wp-text-color')).toBe('#000000');
    expect(style('--blm-wp-bg-theme')).toBe('#101010');
    theme.resetChatPalette();
    await frame();
    expect(style('--blm-wp-bubble-bg')).toBe('');
  });
});
