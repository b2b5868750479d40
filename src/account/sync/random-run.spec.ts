import { playFamily } from '../testing/family-run';
import { playAtRandom } from '../testing/random-run';

beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}));

/** `npm run bench -- phones families` plays more and longer ones. */
it.each([1, 2, 3, 4, 5, 6])('two phones of a player are the same after the random run %i', number =>
  playAtRandom(number, 500),
);

it.each([1, 2, 3, 4])('who shares a tablet with family %i has what is theirs, and nothing of the others', number =>
  playFamily(number, 50),
);
