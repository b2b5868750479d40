/** What players wrote, without anything that a terminal would obey. */
export function plain(text: unknown): string {
  return String(text ?? '').replace(/[^\P{Cc}\n]/gu, '');
}
