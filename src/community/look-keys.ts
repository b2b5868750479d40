/** The names of the looks that a community story can have. The first stands in for what is missing. */
export const TITLE_FONTS = [
  ...['gothic', 'cinzel', 'playfair', 'josefin', 'dancing', 'elite'],
  ...['creepster', 'orbitron', 'rye', 'bangers', 'marker', 'abril'],
] as const;

export const COLOR_KEYS = [
  ...['russet', 'sage', 'pine', 'blue', 'storm', 'orange', 'gold'],
  ...['rose', 'crimson', 'violet', 'indigo', 'plum', 'graphite'],
] as const;
