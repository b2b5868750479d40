/** Players who write stories. */
import { authorPlace, projectPlace, publicInfoOf } from '../../studio/places.ts';
import { SAMPLE, sampleProject } from '../../studio/testing/sample-project.ts';
import type { State } from './index.ts';

export const studio: Record<string, State> = {
  author: { email: 'wren@example.com', documents: sampleProject },
  /** Joins the project that the author has brought. */
  coAuthor: {
    email: 'june@example.com',
    documents: player => ({
      [projectPlace(SAMPLE, 'collabs', player).join('/')]: { id: player, n: 'June' },
      [authorPlace(player, 'projects', SAMPLE).join('/')]: { id: SAMPLE },
      [authorPlace(player).join('/')]: { n: 'June', d: 'Streicht am liebsten.' },
      [publicInfoOf(player).join('/')]: { id: player, n: 'June', d: 'Streicht am liebsten.' },
    }),
  },
  maker: {
    email: 'wren@example.com',
    documents: (player, now) => ({ ...sampleProject(player, now), [`roles/${player}`]: { maker: true } }),
  },
};
