/** Players who write stories. */
import { sampleProject } from '../../studio/testing/sample-project.ts';
import type { State } from './index.ts';

export const studio: Record<string, State> = {
  author: { email: 'wren@example.com', documents: sampleProject },
};
