/** How the town takes an answer: four factions, each content between two ends that it must not reach. */
import { clamp } from '../../kit/clamp.ts';

export const FACTIONS = ['tourists', 'locals', 'businesses', 'officials'] as const;
export type Faction = (typeof FACTIONS)[number];
export type Resources = Readonly<Record<Faction, number>>;

export interface HalloweekCardOption {
  readonly text: string;
  readonly faction_changes: Readonly<Partial<Record<Faction, { readonly value?: number }>>>;
  readonly result: { readonly text: string; readonly speaker: string };
}

export interface HalloweekCard {
  readonly id: string;
  readonly text: string;
  /** The left answer, and the right one. */
  readonly options: readonly [HalloweekCardOption, HalloweekCardOption];
  readonly pack?: string;
}

const MIN_RESOURCE_VALUE = 0;
export const MAX_RESOURCE_VALUE = 15;
export const STARTING_RESOURCE_VALUE = 7.5;
/** That close to an end, a faction is about to give up. */
const DANGER_STEPS = 1;

export const START = Object.fromEntries(FACTIONS.map(faction => [faction, STARTING_RESOURCE_VALUE])) as Resources;

export function afterAnswer(resources: Resources, { faction_changes: changes }: HalloweekCardOption): Resources {
  const moved = FACTIONS.map(faction => {
    const value = resources[faction] + (changes?.[faction]?.value ?? 0);
    return [faction, clamp(value, MIN_RESOURCE_VALUE, MAX_RESOURCE_VALUE)] as const;
  });
  return Object.fromEntries(moved) as Resources;
}

export type End = `${Faction}${'Low' | 'High'}`;

/** The first faction that has reached an end, and which. */
export function endOf(resources: Resources): End | null {
  for (const faction of FACTIONS) {
    if (resources[faction] <= MIN_RESOURCE_VALUE) return `${faction}Low`;
    if (resources[faction] >= MAX_RESOURCE_VALUE) return `${faction}High`;
  }
  return null;
}

export function isInDanger(value: number, max = MAX_RESOURCE_VALUE): boolean {
  return value <= MIN_RESOURCE_VALUE + DANGER_STEPS || value >= max - DANGER_STEPS;
}
