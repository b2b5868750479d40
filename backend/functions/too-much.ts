/**
 * Whether no document can hold what players have written, as it is too much or lies too deep. That is no fault of ours, and
 * another try would end the same way.
 */
export const isTooMuch = (error: unknown) => (error as { code?: unknown } | null)?.code === 'invalid-argument';
