/*
 * Checks how contexts are ordered, chosen and remembered for each kind of content. `setUp` puts a
 * fixed list and a map of variables in place of the backend and the stored variables, and answers
 * that map so a test can see what was written.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { Documents } from '../platform/documents';
import { ContextService } from './contexts';
import { VariasService } from '../shell/variables/varias';

/**
 * Each failure is used up by one call of `list`; once none is left, the contexts are found.
 */
function setUp(stored: Record<string, string> = {}, failures: Error[] = []) {
  const variables = new Map(Object.entries(stored));
  // Listed out of order on purpose. `shb` has no `ord` and is expected between 10 and 1000, so a
  // missing value must sort neither first nor last.
  const found = [
    { id: 'late', data: { ord: 1000, soc: true } },
    { id: 'shb', data: { soc: true, ach: true } },
    { id: 'lkh', data: { ord: 10, pho: true, soc: true } },
  ];
  const list = async () => {
    const failure = failures.pop();
    if (failure) throw failure;
    return found;
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Documents, useValue: { list } },
      {
        provide: VariasService,
        useValue: {
          getVariable: async (key: string) => variables.get(key) ?? null,
          keepHere: async (key: string, value: string) => void variables.set(key, value),
        },
      },
    ],
  });
  return { contexts: TestBed.inject(ContextService), variables };
}

describe('story contexts', () => {
  it('come in their order', async () => {
    const { contexts } = setUp();
    expect((await contexts.getAvailableContexts('soc')).map(({ id }) => id)).toEqual(['lkh', 'shb', 'late']);
  });

  it('are looked for again after a start without a connection', async () => {
    // The failed attempt is expected to be logged and would otherwise clutter the output.
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const { contexts } = setUp({}, [new Error('unavailable')]);
    expect(await contexts.getAvailableContexts('pho')).toEqual([]);
    // The empty answer to the failure must not be kept. The second call asks again and finds
    // `lkh`, the only context with `pho`.
    expect(await contexts.getAvailableContexts('pho')).toHaveLength(1);
  });

  it('become current only where they have content', async () => {
    const { contexts, variables } = setUp();
    expect(await contexts.setCurrentContext('kst')).toBe(true);
    expect(await contexts.setCurrentSocialsContext('shb')).toBe(true);
    // `shb` has no `pho`, so it is refused and photos fall to `lkh`. It is the only one with
    // `ach`, which makes it the context for achievements.
    expect(await contexts.setCurrentPhotosContext('shb')).toBe(false);
    expect((await contexts.getCurrentPhotosContext())?.id).toBe('lkh');
    expect((await contexts.getCurrentSocialsContext())?.id).toBe('shb');
    expect(Object.fromEntries(variables)).toEqual({
      last_used_context: 'shb',
      current_photos_context: 'lkh',
      current_socials_context: 'shb',
      current_achievements_context: 'shb',
    });
  });

  // The applet's own choice comes first if it still exists, then the context used last, then the
  // first in order. "gone" is not in the list, so the second case falls back to `shb`.
  it.each([
    [{ current_socials_context: 'late', last_used_context: 'shb' }, 'late'],
    [{ current_socials_context: 'gone', last_used_context: 'shb' }, 'shb'],
    [{}, 'lkh'],
  ])('are remembered by %j: %s', async (stored, id) => {
    expect((await setUp(stored).contexts.getCurrentSocialsContext())?.id).toBe(id);
  });

  it('are none for an applet without content', async () => {
    // No context in the list has themes, so even a known one used last must not be answered.
    expect(await setUp({ last_used_context: 'shb' }).contexts.getCurrentThemesContext()).toBeNull();
  });
});
