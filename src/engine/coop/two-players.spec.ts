/**
 * Two phones play one story on the real backend. On the way the connection breaks and the apps end, wherever that hurts
 * most: nobody may wait for an answer that was given.
 */
import { expect, it, vi } from 'vitest';
import { testBackend } from '../../testing/backend';
import { CoopRun } from './run';
import { DUO } from './testing/duo';
import { Phone } from './testing/phone';

async function twoPhones() {
  const backend = testBackend({ documents: DUO });
  const ada = await Phone.of(backend, 'Ada', { usr_gender: 'female' });
  const bea = await Phone.of(backend, 'Bea');
  return { backend, ada, bea };
}

/** Both are in the run, and their stories have begun. */
async function aGame() {
  const { backend, ada, bea } = await twoPhones();
  const { run: code } = await ada.coop.create('duo', 'a');
  const hers = await bea.coop.join(`${code.slice(0, 4)}-${code.slice(4)}`.toLowerCase(), 'duo');
  await vi.waitFor(async () => expect((await runOf(ada)).partner?.n).toBe('Bea'));
  const lake = (await ada.engine.COOP_start(await runOf(ada)))!;
  const shore = (await bea.engine.COOP_start(hers))!;
  return { backend, ada, bea, code, lake, shore };
}

const runOf = async (phone: Phone): Promise<CoopRun> => (await phone.coop.list('duo'))[0];
const statusOf = async (phone: Phone) => phone.engine.COOP_status(await runOf(phone));
const becomes = (phone: Phone, status: string) =>
  vi.waitFor(async () => expect(await statusOf(phone)).toBe(status), { timeout: 4_000 });

it('plays both halves to the end, and each waits once for the other', async () => {
  const { ada, bea, code, lake, shore } = await aGame();
  expect([lake, shore]).toEqual([`duoa${code}_lake`, `duob${code}_shore`]);

  expect(await bea.read(shore)).toEqual(['You hold the lamp.']);
  await becomes(bea, 'waiting');
  expect(await statusOf(ada)).toBe('playing');
  await ada.read(lake, 'Row left');
  await becomes(ada, 'waiting');
  await becomes(bea, 'playing');
  expect(await bea.read(shore, 'Light it')).toEqual([
    'You hold the lamp.',
    'They row left.',
    'Light it',
    'They have seen it.',
  ]);
  await becomes(ada, 'playing');
  expect(await ada.read(lake)).toEqual([
    'The boat is loose.',
    'Row left',
    'It is dark, and Bea has the lamp.',
    'There is the light!',
  ]);
  expect([await statusOf(ada), await statusOf(bea)]).toEqual(['done', 'done']);
  expect(await bea.varias.getVariable(`rowed~${code}`)).toBeNull();
});
