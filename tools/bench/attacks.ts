/** How long others wait while somebody attacks the backend. */
import { attackedBackend } from '../attacked-backend.ts';
import { attackFrom, ATTACKS } from '../attacks.ts';

/** Before and after each attack others are watched for so long. */
const CALM_MS = 600;

const game = await attackedBackend();
for (const [number, [what, attack]] of Object.entries(ATTACKS).entries()) {
  await game.longestWait();
  await pause(CALM_MS);
  const began = performance.now();
  const answers = await attack(game.address, attackFrom(number));
  const seconds = ((performance.now() - began) / 1000).toFixed(1);
  await pause(CALM_MS);
  const { ms } = await game.longestWait();
  console.log(`${what}: others wait ${ms.toFixed(0)} ms at most, in ${seconds} s; ${game.memoryMb().toFixed(0)} MB`);
  for (const [answer, times] of Object.entries(answers)) console.log(`    ${times} × ${answer}`);
}
game.end();
process.exit();

function pause(ms: number): Promise<void> {
  return new Promise(resolve => setTimeout(resolve, ms));
}
