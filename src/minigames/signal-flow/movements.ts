/** How tiles swing while they turn or refuse to, and how the glow swells. Angles are radians, times milliseconds. */
const QUARTER = Math.PI / 2;
const SLOWS_BY_SECOND = 21;
const STILL = 0.012;
const REFUSAL_MS = 260;
const REFUSAL_SWING = 0.06;

export class BoardMovements {
  /** By cell. A tile that was just turned still stands a quarter turn back. */
  private readonly spins = new Map<number, number>();
  private readonly refusals = new Map<number, number>();
  private pulse: { from: number; strength: number; duration: number } | null = null;

  spin(cell: number): void {
    this.spins.set(cell, (this.spins.get(cell) ?? 0) - QUARTER);
  }

  refuse(cell: number, now: number): void {
    if (!this.refusals.has(cell)) this.refusals.set(cell, now);
  }

  pulseGlow(strength: number, duration: number, now: number): void {
    this.pulse = { from: now, strength, duration };
  }

  /** Moves everything on. False once all is still. */
  step(seconds: number, now: number): boolean {
    const slowed = Math.exp(-SLOWS_BY_SECOND * Math.min(0.05, Math.max(0.001, seconds)));
    for (const [cell, angle] of this.spins) {
      if (Math.abs(angle * slowed) < STILL) this.spins.delete(cell);
      else this.spins.set(cell, angle * slowed);
    }
    for (const [cell, from] of this.refusals) if (now - from >= REFUSAL_MS) this.refusals.delete(cell);
    if (this.pulse && now - this.pulse.from >= this.pulse.duration) this.pulse = null;
    return this.spins.size > 0 || this.refusals.size > 0 || !!this.pulse;
  }

  angles(now: number): ReadonlyMap<number, number> {
    const angles = new Map(this.spins);
    for (const [cell, from] of this.refusals) {
      const p = Math.min(1, Math.max(0, (now - from) / REFUSAL_MS));
      angles.set(cell, (angles.get(cell) ?? 0) + Math.sin(3 * Math.PI * p) * (1 - p) * REFUSAL_SWING);
    }
    return angles;
  }

  /** By how much the glow is wider than at rest. */
  glowBoost(now: number): number {
    if (!this.pulse) return 0;
    const p = Math.min(1, (now - this.pulse.from) / this.pulse.duration);
    return this.pulse.strength * (1 - p) ** 2;
  }
}
