/** What the game tells those who run it. */
import { ERRORS_TOLD } from './limits.ts';
import { Pace } from './pace.ts';

const pace = new Pace(ERRORS_TOLD);
let hasLeftOut = false;

/** What comes seldom, such as a full disk, is always told. */
export function tell(line: string): void {
  console.error(line);
}

/** An error can come with all that a stranger sends, and would fill the disk. */
export function tellError(error: unknown): void {
  const isTold = pace.allows('');
  if (isTold) console.error(error);
  else if (!hasLeftOut) tell(`There are more errors than ${ERRORS_TOLD.most} a minute. The others are left out.`);
  hasLeftOut = !isTold;
}
