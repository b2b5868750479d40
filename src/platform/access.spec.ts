/** Who may read and write which documents, on both backends. */
import { describe, expect, it, vi } from 'vitest';
import { any, anyone, elsewhere, isIn, isListedIn } from '../../backend/access/conditions.ts';
import { BACKENDS } from '../testing/hosted/backend';
import { Documents, increment } from './documents';

/**
 * Turns the outcome of a request into a string that a table can hold: "ok", or the code of the
 * error. What the request delivers is dropped, so "ok" means only that it was allowed.
 */
const answered = (work: Promise<unknown>) =>
  work.then(
    () => 'ok',
    error => error.code,
  );

describe.each(BACKENDS)('%s', (_, open) => {
  it('gives players the content to read and their own trees to write', async () => {
    const backend = await open({ documents: { 'feed/kst': { v: 1 } } });
    const { documents, auth } = backend.player;
    const { uid } = await auth.signInAnonymously();
    const stranger = backend.newPlayer();
    await stranger.auth.signInAnonymously();
    const nobody = backend.newPlayer();

    // Only the first ME in a path is replaced, and with the first player's uid whoever asks later.
    // That makes the path foreign to the other two players: "journ/kst/purr/100_ME" ends in "100_"
    // and that uid for all three.
    const at = (path: string) => path.replace('ME', uid).split('/');
    const set = (path: string, data: object) => (by: Documents) => by.set(at(path), data);
    const get = (path: string) => (by: Documents) => by.get(at(path));
    const list = (path: string) => (by: Documents) => by.list(at(path));
    const [ok, no] = ['ok', 'permission-denied'];

    // Each row holds a request and what it brings the owner of the uid, another signed-in player
    // and somebody not signed in, in this order. The three merges belong together: a count may
    // grow by 1 at the hand of anybody signed in, but neither by 2 nor along with a further field.
    const cases: [(by: Documents) => Promise<unknown>, own: string, stranger: string, nobody: string][] = [
      [get('feed/kst'), ok, ok, ok],
      [list('contexts'), ok, ok, ok],
      [set('feed/kst', { v: 2 }), no, no, no],
      [set('feed/new', { v: 2 }), no, no, no],
      [set('sync/ME/vars_s/stt_lang', { v: 'EN' }), ok, no, no],
      [list('sync/ME/vars_s'), ok, no, no],
      [get('users/ME'), ok, no, no],
      [set('journ/kst/journ/ME', { prog: 1 }), ok, no, no],
      [set('journ/kst/purr/100_ME', { prog: 1 }), ok, no, no],
      [by => by.merge(at('journ/lkh/spinoffs/kst'), { count: increment(1) }), ok, ok, no],
      [by => by.merge(at('journ/lkh/spinoffs/kst'), { count: increment(2) }), no, no, no],
      [by => by.merge(at('journ/lkh/spinoffs/kst'), { count: increment(1), more: 1 }), no, no, no],
      [by => by.add(['sync_auid'], {}), ok, ok, ok],
      [list('sync_auid'), no, no, no],
      [set('sync_x/device', { u: uid }), ok, no, no],
      [get('sync_x/device'), ok, ok, ok],
      [list('sync_x'), no, no, no],
      [set('coop/ABCD', {}), no, no, no],
      [get('counters/session'), no, no, no],
    ];
    // The rows share one backend and the requests wait for each other, so what a row writes is
    // there for the rows after it. The row's number goes into the message, as three bare codes
    // would not tell which request went wrong.
    for (const [i, [work, ...expected]] of cases.entries()) {
      const results = [];
      for (const player of [documents, stranger.documents, nobody.documents])
        results.push(await answered(work(player)));
      expect(results, `case ${i}`).toEqual(expected);
    }
  });

  it('ends watches that the next player may not have', async () => {
    const backend = await open();
    const { documents, auth } = backend.player;
    const { uid } = await auth.signInAnonymously();
    // The watch begins while the player may still read the list. Its last callback gets the error
    // that ends it; if the watch simply went silent, this promise would stay open and the test
    // would run into its time limit.
    const ended = new Promise<string>(resolve =>
      documents.watchList(
        ['sync', uid, 'vars_s'],
        {},
        () => {},
        ({ code }) => resolve(code),
      ),
    );
    await auth.signOut();
    expect(await ended).toBe('permission-denied');
  });

  it('lets a line ask another document, and a list ask for what is allowed, as long as that holds', async () => {
    // The same condition serves two paths: a project asks it of its own fields, a scene asks it of
    // the project it lies in. The scenes written below have neither an author nor others of their
    // own.
    const authors = any(isIn('author'), isListedIn('others'));
    const features = [
      {
        documents: {
          'projects/{project}': { read: authors, write: isIn('author') },
          'projects/{project}/scenes/{scene}': { read: elsewhere('projects/{project}', authors) },
          'titles/{title}': { read: anyone, write: isIn('author') },
        },
      },
    ];
    const backend = await open({ features });
    const [ada, bea] = [backend.player, backend.newPlayer()];
    const { uid: author } = await ada.auth.signInAnonymously();
    const { uid: other } = await bea.auth.signInAnonymously();
    const project = ['projects', 'fog'];
    // The features name no write rule for scenes, so this one is put in through the backend and
    // not by a player.
    await backend.write('projects/fog/scenes/a', { t: 'A' });

    // Bea may not create a project in Ada's name, while Ada may create the same one in her own.
    expect(await answered(bea.documents.set(project, { author }))).toBe('permission-denied');
    expect(await answered(ada.documents.set(project, { author, others: [other] }))).toBe('ok');
    // Being the author before the change is not enough: the project would name somebody else
    // afterwards, and that is refused.
    expect(await answered(ada.documents.update(project, { author: other }))).toBe('permission-denied');
    // A missing document is reported as such, not as a lack of permission.
    expect(await answered(ada.documents.update(['titles', 'none'], { author }))).toBe('not-found');
    // Refused although the only project is Ada's own: a list is allowed when its filter already
    // guarantees the condition, not when the documents happen to meet it. With the filter on the
    // author in the next line it passes.
    expect(await answered(ada.documents.list(['projects']))).toBe('permission-denied');
    expect(await ada.documents.list(['projects'], { where: [['author', '==', author]] })).toHaveLength(1);

    const scenes = [...project, 'scenes'];
    const heard = vi.fn();
    // Bea may watch the scenes only because the project lists her among the others.
    const ended = new Promise(resolve => bea.documents.watchList(scenes, {}, heard, ({ code }) => resolve(code)));
    await backend.quiet();
    expect(heard).toHaveBeenCalledOnce();
    // This takes Bea's permission away without touching any scene, so the watch has to notice a
    // change in a document that it does not watch itself.
    await ada.documents.update(project, { others: [] });
    // The hosted project looks again when there is something to tell.
    await backend.write('projects/fog/scenes/b', { t: 'B' });
    expect(await ended).toBe('permission-denied');
  });
});
