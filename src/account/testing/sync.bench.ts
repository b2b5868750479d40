/** Measures "Sync now" with a year of play behind the player. Run by `tools/bench/sync.ts`. */
import { testBackend } from '../../testing/backend';
import { adaHasPlayed, OwnPhone } from './own-phone';

const VARIABLES = 10_000;
const SLOW_MS = 100;

async function seconds(work: () => Promise<unknown>): Promise<string> {
  const start = performance.now();
  await work();
  return `${((performance.now() - start) / 1_000).toFixed(1)} s`;
}

function print(what: string, figure: string): void {
  process.stdout.write(`${what.padEnd(60)} ${figure}\n`);
}

it('measures', { timeout: 300_000 }, async () => {
  for (const delay of [0, SLOW_MS]) {
    const backend = testBackend();
    const phone = await adaHasPlayed(backend, { sys_tickets: '25' });
    const played = Array.from({ length: VARIABLES }, (_, n) => [`var_seen_${n}`, String(n)]);
    // Written straight into the store before the start, so the app finds a full phone and the
    // 10,000 values need not pass through it one by one.
    await phone.store.write(Object.fromEntries(played));
    phone.start();
    await phone.settled();
    // Answers slow down only once the phone has settled, so the start is not slowed by them. Both
    // syncs of a round share this delay: the first has the stored variables before it, the second
    // finds the work of the first done.
    backend.answersAfterMs = delay;
    const sync = (on: OwnPhone) => () => on.user.synchronize(on.uid, { pull: true, push: true, silent: true });
    const answers = delay ? `, answers take ${delay} ms` : '';
    print(`"Sync now" with ${VARIABLES} variables, first time${answers}`, await seconds(sync(phone)));
    print(`"Sync now" with ${VARIABLES} variables, once more${answers}`, await seconds(sync(phone)));
    backend.answersAfterMs = 0;
  }
});
