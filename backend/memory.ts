/** What lies in memory for visitors: messages and forms that never end, answers that nobody takes up, and what they watch. */
import { MOST_BYTES_HELD, MOST_BYTES_HELD_FOR_ADDRESS } from './limits.ts';

export interface Holder {
  heldBytes(): number;
  /** Ends the line that it comes over. The app connects again by itself. */
  cut(): void;
}

export class Memory {
  private readonly crowds = new Map<string, Set<Holder>>();

  /** Counts what somebody at this address holds, until the answer is called. */
  hold(from: string, holder: Holder): () => void {
    const crowd = this.crowds.get(from) ?? new Set();
    this.crowds.set(from, crowd.add(holder));
    return () => {
      crowd.delete(holder);
      if (!crowd.size && this.crowds.get(from) === crowd) this.crowds.delete(from);
    };
  }

  /** At the end of the game. */
  cutAll(): void {
    for (const crowd of this.crowds.values()) for (const holder of crowd) holder.cut();
  }

  /** Whoever leaves the most lying goes first: at an address that holds too much, and if all together do, in the largest crowd. */
  relieve(): void {
    const crowds = Array.from(this.crowds.values(), crowd => new Sizes(crowd));
    for (const crowd of crowds) while (crowd.bytes > MOST_BYTES_HELD_FOR_ADDRESS) crowd.cutLargest();
    while (crowds.reduce((sum, { bytes }) => sum + bytes, 0) > MOST_BYTES_HELD)
      crowds.reduce((one, other) => (other.bytes > one.bytes ? other : one)).cutLargest();
  }
}

class Sizes {
  bytes = 0;
  private readonly crowd: Set<Holder>;
  private readonly sizes = new Map<Holder, number>();

  constructor(crowd: Set<Holder>) {
    this.crowd = crowd;
    for (const holder of crowd) {
      const bytes = holder.heldBytes();
      this.sizes.set(holder, bytes);
      this.bytes += bytes;
    }
  }

  cutLargest(): void {
    const [holder, bytes] = [...this.sizes].reduce((one, other) => (other[1] > one[1] ? other : one));
    this.sizes.delete(holder);
    this.bytes -= bytes;
    // Its memory is free before its line has ended.
    this.crowd.delete(holder);
    holder.cut();
  }
}
