/** Patterns of paths: `{name}` is one segment, `**` all that lies below, `*` any part of a segment. */

/** Answers what the names stand for, or null for a path that does not fit. */
export type Pattern = (path: readonly string[]) => Record<string, string> | null;

export function toPattern(path: string): Pattern {
  const text = path
    .replace('/**', '(/.*)?')
    .replaceAll(/(?<!\.)\*/g, '[^/]*')
    .replaceAll(/\{(\w+)\}/g, '(?<$1>[^/]+?)');
  const pattern = new RegExp(`^${text}$`, 's');
  return segments => {
    const match = pattern.exec(segments.join('/'));
    return match && { ...match.groups };
  };
}
