/** Some who post are known by what lies behind their name. */
export type Motif = 'town' | 'radio' | 'paper';

const NAMES: Readonly<Record<string, Motif>> = { 'Larkmoor Hills': 'town', 'LKHR 94.4': 'radio' };

export function motifOf(name = ''): Motif | null {
  return NAMES[name] ?? (/gazette/i.test(name) ? 'paper' : null);
}
