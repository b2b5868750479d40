import { testBackend } from '../../testing/backend';
import { PIER } from '../testing/old-chats';
import { playAtRandom } from '../testing/random-run';

/** `npm run bench -- phones` plays longer ones. */
it.each([1, 2, 3, 4, 5, 6])('two phones of a player are the same after the random run %i', async number => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await playAtRandom(testBackend({ documents: PIER }), number, 500);
});
