/*
 * Plays one random game for each number from 1 to 20, each on its own backend with the shipped
 * documents.
 */
import { shippedDocuments } from '../../../content/compile';
import { testBackend } from '../../testing/backend';
import { playGame } from './testing/random-game';

it.each(Array.from({ length: 20 }, (_, n) => n + 1))(
  'game %i comes to its end on both phones, with the same answers',
  async number => {
    await playGame(testBackend({ documents: shippedDocuments() as Record<string, object> }), 'far', number);
  },
);
