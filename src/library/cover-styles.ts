/** Remembers which covers the player wants to see of each series. Every picture follows at once. */
import { inject, Injectable, signal } from '@angular/core';
import { VariasService } from '../shell/variables/varias';
import { SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { CoverStyle } from './story-pictures';

/**
 * This key holds the choice for all series and is also the start of the key of a single one: a
 * series with the id own gets pref_coverStyle_own.
 */
const FOR_ALL = 'pref_coverStyle';

@Injectable({ providedIn: 'root' })
export class CoverStyles {
  private readonly varias = inject(VariasService);
  private readonly chosen = signal<Readonly<Record<string, CoverStyle | undefined>>>({});

  /** Reads what was chosen, here or on another phone. */
  async load(stories: readonly SpinoffInfo[]): Promise<void> {
    const keys = [FOR_ALL, ...stories.filter(({ ty }) => ty === 'series').map(variableFor)];
    const values = await this.varias.getVariables(keys);
    // The values are matched to the keys by position, so both lists must keep the same order.
    this.chosen.set(Object.fromEntries(keys.map((key, at) => [key, toStyle(values[at])])));
  }

  chosenFor(story: SpinoffInfo): CoverStyle | undefined {
    // A choice for this very series wins over the one for all; undefined means that neither was
    // made.
    return this.chosen()[variableFor(story)] ?? this.chosen()[FOR_ALL];
  }

  choose(series: SpinoffInfo, style: CoverStyle): void {
    // The signal changes before the variable is written, so pictures do not wait for storage. It
    // needs a new object, since a signal ignores one that is identical.
    this.chosen.update(chosen => ({ ...chosen, [variableFor(series)]: style }));
    void this.varias.setVariable(variableFor(series), style);
  }
}

function variableFor({ id }: SpinoffInfo): string {
  return `${FOR_ALL}_${id}`;
}

/**
 * Any other stored value counts as no choice, so chosenFor goes on to the general one.
 */
function toStyle(value: unknown): CoverStyle | undefined {
  return value === 'photo' || value === 'illustrated' ? value : undefined;
}
