import { join } from 'node:path';
import { defineConfig, type Plugin } from 'vitest/config';

/** What runs only in a hosted project has packages of its own. */
const hostedPackages: Plugin = {
  name: 'hosted-packages',
  enforce: 'pre',
  resolveId(id) {
    return id.startsWith('firebase-admin/') ? this.resolve(id, join(import.meta.dirname, 'hosted/package.json')) : null;
  },
};

export default defineConfig({
  plugins: [hostedPackages],
  // The time ends what hangs. A busy machine is slow and still right.
  test: {
    environment: 'jsdom',
    globalSetup: ['tools/engine-for-tests.js'],
    testTimeout: 120_000,
    hookTimeout: 120_000,
    expect: { poll: { timeout: 60_000 } },
  },
});
