/** What players wrote, without anything that a terminal would obey. */
export function plain(text: unknown): string {
  return (typeof text === 'object' ? '' : String(text ?? '')).replace(/[^\P{Cc}\n]/gu, '');
}

/** An id in one line, as it is shown and typed. Players choose those of what they write themselves. */
export const plainId = (id: string): string => plain(id).replaceAll('\n', '');
