/** Who may do what in a run, and what a deleted account leaves there. */
import { expect, it } from 'vitest';
import { deleteField, type Documents } from '../../platform/documents';
import { BACKENDS, type Open } from '../../testing/hosted/backend';

const RUN = ['coop', 'ABCDEFGH'];
const at = (...below: string[]) => [...RUN, ...below];
/**
 * Turns an outcome into a string, 'ok' or the code of the error, so that allowed and refused steps
 * go through the same comparison.
 */
const answered = (work: Promise<unknown>) =>
  work.then(
    () => 'ok',
    error => error.code,
  );

/**
 * Signs three players in on one backend but leaves the run uncreated. It is only returned as an
 * object with seat `a` taken by Ada and `b` null, so each test decides who writes it and when.
 */
async function aRun(open: Open) {
  const backend = await open();
  const players = [backend.player, backend.newPlayer(), backend.newPlayer()];
  const [ada, bea, cy] = await Promise.all(players.map(async ({ auth }) => (await auth.signInAnonymously()).uid));
  const run = { story: 'duo', lead: 'a', createdAt: 1, a: { u: ada, n: 'Ada' }, b: null };
  return { backend, players, uids: { ada, bea, cy }, run };
}

it.each(BACKENDS)('lets players keep to their seats (%s)', async (_, open) => {
  const { backend, players, uids, run } = await aRun(open);
  const nobody = backend.newPlayer();
  const [ok, no] = ['ok', 'permission-denied'];
  const b = { u: uids.bea, n: 'Bea' };

  // The order matters, as all steps work on the same run and build on what the earlier ones left.
  // Bea may list the variables only because her update of `b` went through before, and the second
  // create of `co_lamp` meets 'already-exists' only because the first one succeeded. A step that
  // is moved or inserted can change what later ones expect.
  const steps: [by: 'ada' | 'bea' | 'cy', work: (documents: Documents) => Promise<unknown>, expected: string][] = [
    ['bea', by => by.create(RUN, run), no],
    ['ada', by => by.create(RUN, { ...run, b }), no],
    ['ada', by => by.create(RUN, run), ok],
    ['cy', by => by.list(['coop']), no],
    ['cy', by => by.get(RUN), ok],
    ['cy', by => by.list(at('vars')), no],
    ['bea', by => by.update(RUN, { b, lead: 'b' }), no],
    ['bea', by => by.update(RUN, { a: b }), no],
    ['bea', by => by.update(RUN, { b }), ok],
    ['cy', by => by.update(RUN, { b: { u: uids.cy } }), no],
    ['ada', by => by.update(RUN, { b: deleteField() }), no],
    ['ada', by => by.update(RUN, { a: { u: uids.ada, n: 'Ada L.' } }), ok],
    ['ada', by => by.create(at('vars', 'co_lamp'), { v: true, by: 'b', at: 1 }), no],
    ['ada', by => by.create(at('vars', 'co_lamp'), { v: true, by: 'a', at: 1 }), ok],
    ['ada', by => by.create(at('vars', 'co_lamp'), { v: false, by: 'a', at: 2 }), 'already-exists'],
    ['ada', by => by.set(at('vars', 'co_lamp'), { v: false, by: 'a', at: 2 }), no],
    ['bea', by => by.delete(at('vars', 'co_lamp')), no],
    ['bea', by => by.list(at('vars')), ok],
    ['bea', by => by.set(at('vars', 'sys_tickets'), { v: 9, by: 'b', at: 1 }), no],
    ['bea', by => by.set(at('vars', '_nudge_b'), { v: true, by: 'b', at: 1 }), no],
    ['bea', by => by.set(at('vars', '_left_a'), { v: true, by: 'b', at: 1 }), no],
    ['bea', by => by.set(at('vars', '_left_b'), { v: true, by: 'b', at: 1 }), ok],
    ['bea', by => by.delete(at('vars', '_left_b')), ok],
    ['bea', by => by.set(at('seen', 'a'), { at: 1 }), no],
    ['bea', by => by.set(at('seen', 'b'), { at: 1 }), ok],
    ['cy', by => by.set(at('seen', 'b'), { at: 1 }), no],
    ['ada', by => by.delete(RUN), no],
  ];
  const names = ['ada', 'bea', 'cy'];
  // One step is awaited before the next begins. The number in the failure message counts from 0,
  // so `step 4` is the fifth entry, where Cy reads the run without holding a seat.
  for (const [n, [by, work, expected]] of steps.entries()) {
    expect(await answered(work(players[names.indexOf(by)].documents)), `step ${n}`).toBe(expected);
  }
  // Cy could read the run by its code without a seat, but she was signed in. This player never
  // signed in, and that alone is enough to be refused.
  expect(await answered(nobody.documents.get(RUN))).toBe(no);
});

it.each(BACKENDS)('forgets whose account is deleted, and keeps the run for the partner (%s)', async (_, open) => {
  const { backend, players, uids, run } = await aRun(open);
  const [ada, bea, cy] = players;
  await ada.documents.create(RUN, run);
  await bea.documents.update(RUN, { b: { u: uids.bea, n: 'Bea', p: 'cGljdHVyZQ==' } });
  await bea.auth.deleteAccount();
  // The seat is emptied but does not become null again: name and picture are gone, and the empty
  // `u` marks it as once taken.
  expect(backend.read('coop/ABCDEFGH')).toEqual({ ...run, b: { u: '', n: '', g: 'unknown' } });
  // Only a seat that is null can be taken, so a stranger can't slip into the place of a deleted
  // account.
  expect(await answered(cy.documents.update(RUN, { b: { u: uids.cy } }))).toBe('permission-denied');
});
