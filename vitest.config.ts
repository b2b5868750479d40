import { defineConfig } from 'vitest/config';

export default defineConfig({
  // The time ends what hangs. A busy machine is slow and still right.
  test: { environment: 'jsdom', testTimeout: 120_000 },
});
