/** The first letter of a name, in the colour of whoever has it. */
const TINTS: Readonly<Record<string, string>> = { rizu: '--ember', zudu: '--slate', rezuza: '--plum', dell: '--moss' };

export function avatarInitial(name?: string): string {
  return [...(name ?? '').trim()].at(0)?.toUpperCase() ?? 'L';
}

export function avatarTint(name?: string): string {
  const [first] = (name ?? '').trim().toLowerCase().split(/\s/);
  return Object.hasOwn(TINTS, first) ? TINTS[first] : '--ember';
}
