/** What a deleted account takes along in the hosted project: all that the table of access says. */
import { expect, it, vi } from 'vitest';
import { ACCESS, FEATURES } from '../../../backend/access/index.ts';
import { forgetPlayer } from '../../../hosted/functions/forget-player.ts';
import { HAS_ENGINE } from '../../testing/hosted/engine';
import { hostedProject } from '../../testing/hosted/project';

/** One document for each way in which a line of the table belongs to a player. */
function documentsOf(uid: string, friend: string): [path: string, data: object][] {
  // A rule with several places gives one document for each, and a rule with neither `foundBy` nor
  // `leavesWith` gives none.
  return FEATURES.flatMap(({ documents }) => Object.entries(documents)).flatMap(([path, rule]) =>
    [rule.foundBy ?? rule.leavesWith ?? []].flat().map((place): [string, object] => {
      // A place is either a part of the path, such as `{friend}`, or a field, such as `a.u`. For a
      // field, `{uid}` in the path stands for the player.
      const own = /^\{(\w+)\}$/.exec(place)?.[1] ?? 'uid';
      // Other names get the player's ID attached, so `{run}` becomes 'run-of-ada' and the
      // documents of two accounts stay apart.
      const named = path.replaceAll(/\{(\w+)\}/g, (_, name) =>
        name === own ? uid : name === 'uid' || name === 'friend' ? friend : `${name}-of-${uid}`,
      );
      const below = named.split('/').length % 2 ? 'list/one' : 'one';
      // The fields are built from the inside out: `a.u` gives `{ a: { u: 'ada' } }`.
      return [
        named.replace('**', below),
        place.split('.').reduceRight<unknown>((data, name) => ({ [name]: data }), uid) as object,
      ];
    }),
  );
}

it.runIf(HAS_ENGINE)('finds every document that goes with an account, and leaves those of others', async () => {
  // Bea and Dan are only the friends in these documents. The last one belongs to both Ada and Cy,
  // so it must outlive Ada's account.
  const all = new Map([
    ...documentsOf('ada', 'bea'),
    ...documentsOf('cy', 'dan'),
    ['coop/ada-and-cy', { a: { u: 'cy' }, b: { u: 'ada' } }] as const,
  ]);
  const project = await hostedProject({ documents: Object.fromEntries(all) });
  const deleteFiles = vi.fn();
  await forgetPlayer('ada', { ...project, deleteFiles });

  for (const [path, data] of all) {
    const at = path.split('/');
    const fields = data as Record<string, unknown>;
    // What should be left is the document without the player's share if there is such a form,
    // otherwise null if it leaves with the player, and otherwise the unchanged fields.
    const left = ACCESS.without('ada', at, fields) ?? (ACCESS.leavesWith('ada', at, fields) ? null : fields);
    expect(await project.data.get(at), path).toEqual(left);
  }
  // This expectation is written out, so it holds independently of what `ACCESS` works out above.
  expect(await project.data.get(['coop', 'ada-and-cy'])).toMatchObject({ a: { u: 'cy' }, b: { u: '' } });
  expect(deleteFiles.mock.calls).toEqual([['support/ada']]);
});
