/** Players who write stories. */
import { authorPlace, projectPlace, publicInfoOf } from '../../studio/places.ts';
import { SAMPLE, sampleProject } from '../../studio/testing/sample-project.ts';
import type { State } from './index.ts';

/** What else lies on the author's desk: a story that was put away, and a friend's, who asks for help. */
const deskOf = (player: string): Record<string, object> => ({
  [projectPlace('ferry3').join('/')]: { id: 'ferry3', n: 'Die Fähre um drei', im: '_cugc_cov2.jpg', lang: 'DE' },
  [projectPlace('ferry3', 'admins', player).join('/')]: { id: player, n: 'Wren', crt: true },
  [authorPlace(player, 'archive', 'ferry3').join('/')]: { id: 'ferry3', im: '_cugc_cov2.jpg' },
  [projectPlace('goose9').join('/')]: { id: 'goose9', n: 'Die Gans weiß es', im: '_cugc_cov5.jpg', lang: 'DE' },
  [projectPlace('goose9', 'collabs', player).join('/')]: { id: player, n: 'Wren' },
  [authorPlace(player, 'invites', 'goose9').join('/')]: {
    id: 'goose9',
    n: 'Die Gans weiß es',
    d: 'Sie hat alles gesehen. Wir müssen sie nur noch zum Reden bringen.',
  },
});

export const studio: Record<string, State> = {
  author: {
    email: 'wren@example.com',
    documents: (player, now) => ({ ...sampleProject(player, now), ...deskOf(player) }),
  },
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
