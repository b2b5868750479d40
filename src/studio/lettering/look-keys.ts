/** The names of the looks that a community story can have. The first stands in for what is missing. */
export const TITLE_FONTS = [
  ...['gothic', 'cinzel', 'playfair', 'josefin', 'dancing', 'elite'],
  ...['creepster', 'orbitron', 'rye', 'bangers', 'marker', 'abril'],
] as const;

export const COLOR_KEYS = [
  ...['russet', 'sage', 'pine', 'blue', 'storm', 'orange', 'gold'],
  ...['rose', 'crimson', 'violet', 'indigo', 'plum', 'graphite'],
] as const;

/** The class that letters a title. */
export const titleFontClass = (tf: string | undefined) =>
  `--tf-${TITLE_FONTS.find(font => font === tf) ?? TITLE_FONTS[0]}`;

/** Authors have no control for their story's look: it follows from the id, and stays. */
export const looksOf = (id: string) => ({ tf: byId(id, TITLE_FONTS), col: byId(`${id}_`, COLOR_KEYS) });

function byId<T>(id: string, looks: readonly T[]): T {
  const sum = [...id].reduce((total, letter) => (total * 31 + letter.codePointAt(0)!) % 1_000_003, 7);
  return looks[sum % looks.length];
}
