import { playFamily } from '../testing/family-run';
import { playAtRandom } from '../testing/random-run';

beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}));

/** `npm run bench -- phones families` plays more and longer ones. */
it.each([1, 2, 3, 4, 5, 6])('two phones of a player are the same after the random run %i', number =>
  playAtRandom(number, 500),
);

it.each([1, 2, 3, 4])('in family %i, which shares a tablet, each has what is theirs and nothing else', number =>
  playFamily(number, 50),
);
