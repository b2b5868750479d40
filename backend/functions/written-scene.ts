/** Whether something is a scene as the studio writes it: authors can also write by other means, and of any kind. */
import type { Scene } from '../../src/engine/story-format.ts';

type Entry = Record<string, unknown>;

export function isScene(value: unknown): value is Scene {
  if (!isEntry(value) || !isEntry(value['info']) || !leadsOn(value['info'])) return false;
  return areEntries(value['messages']) && value['messages'].every(isLine);
}

function isLine(line: Entry): boolean {
  const { i, t = '', p } = line;
  if (typeof i !== 'string' || typeof t === 'object' || !leadsOn(line)) return false;
  return !Array.isArray(p) || (areEntries(p) && p.every(leadsOn));
}

const leadsOn = ({ n = [] }: Entry) => areEntries(n);

const areEntries = (value: unknown): value is Entry[] => Array.isArray(value) && value.every(isEntry);

const isEntry = (value: unknown): value is Entry =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
