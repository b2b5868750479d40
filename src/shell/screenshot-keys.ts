/** Which made-up content a key puts on which screen. */
const SCREENS = [
  { path: /^\/applets\/feed\/([^/?]+)/, m: 'screenshotMockFeed', n: null },
  { path: /^\/chat(?:[/?]|$)/, m: 'screenshotMockChat', n: 'screenshotMockRuvevoBoathouseChat' },
  { path: /^\/applets\/socials(?:[/?]|$)/, m: 'screenshotMockSocials', n: 'screenshotMockSocialsUnknown' },
] as const;

export interface ScreenshotEvent {
  /** null: the key is one of ours, but puts nothing on this screen. */
  channel: (typeof SCREENS)[number]['m' | 'n'];
  payload?: { feedId: string };
}

/** Null when the key is none of ours here. A key that is typed into a text field is never looked at. */
export function screenshotEvent(event: KeyboardEvent, address: string): ScreenshotEvent | null {
  const key = typeof event.key === 'string' ? event.key.toLowerCase() : '';
  if ((key !== 'm' && key !== 'n') || isTextField(event.target)) return null;
  for (const screen of SCREENS) {
    const match = screen.path.exec(address);
    if (!match) continue;
    event.preventDefault();
    event.stopPropagation();
    return { channel: screen[key], ...(match[1] && { payload: { feedId: match[1] } }) };
  }
  return null;
}

export function isTextField(target: EventTarget | null): boolean {
  return (
    target instanceof HTMLElement && (target.matches('input, textarea, select') || target.isContentEditable === true)
  );
}
