/** How a published episode reaches the community's readers. */
import { describe, expect, it, vi } from 'vitest';
import { APPROVING, WHEN_WRITTEN } from '../../backend/functions/index.ts';
import { sceneOf, says, to } from '../engine/testing/tiny-stories';
import { BACKENDS, type Open } from '../testing/hosted/backend';
import type { CommunityFeatured } from './records';

/**
 * The default choice of the makers: one story at the top and no slots, so that whatever else
 * appears in the slots was put there by the release.
 */
const PICKS = { EN: { hero: 'pick', slots: [] } };

/**
 * Opens a backend with one picked story in the catalogue and the functions that answer writes.
 * `publish` then acts as a studio for the story `fog`, and `card` reads what the showcase holds of
 * it.
 */
async function aCommunity(open: Open, picks: { EN: CommunityFeatured } = PICKS) {
  const card = { t: 'Pick', l: true, priv: false, lang: 'EN', langs: ['DE'], crat: 1 };
  const backend = await open({
    documents: { 'editor/picks': picks, 'cugc/feeds/featured/EN': picks.EN, 'cugc/feeds/catalogue/pick': card },
    whenWritten: { ...WHEN_WRITTEN, ...APPROVING },
  });
  // Writes two scenes and then the episode. Calling it again with the same `v` writes over that
  // version, and `more` replaces fields of the episode.
  const publish = async (v: string, forks = false, more: object = {}) => {
    // A condition on the way from the first scene to the second is what makes the story fork.
    const conds = forks ? [{ key: 'told', val: 'true', equ: true }] : [];
    const scenes = [
      sceneOf({ i: 'fog_a', stb: 'fog', s: true, t: 'A', n: [{ n: 'fog_b', conds }] }, says('Hello')),
      sceneOf({ i: 'fog_b', stb: 'fog', t: 'B', n: [to('end')] }, says('Bye')),
    ];
    // The scenes come first, because writing the episode sets off the release, which has to find
    // them in place.
    for (const scene of scenes) {
      await backend.write(`cugc/episodes/episodes/fog/versions/${v}/scenes/${scene.info.i}`, scene);
    }
    const info = { i: 'fog', n: 'Fog', v, l: true, lang: 'EN', msgc: 2, athrs: [{ n: 'Ada' }], ...more };
    await backend.write('cugc/episodes/episodes/fog', info);
  };
  return { backend, publish, card: () => backend.read('cugc/feeds/catalogue/fog') };
}

describe.each(BACKENDS)('%s', (_, open) => {
  it('makes a chat of each scene in a row, and one chat of a story that forks', async () => {
    const { backend, publish, card } = await aCommunity(open);
    await publish('1');
    // Beats are numbered in hundreds: two scenes in a row make beats 100 and 200, so `pmax` is
    // 200.
    await expect.poll(card).toMatchObject({ t: 'Fog', l: true, priv: false, pmax: 200, athrs: [{ n: 'Ada' }] });
    const beat = (id: number) => backend.read(`cugc/feeds/feeds/fog/beats/${id}`);
    expect([beat(100), beat(200)]).toMatchObject([
      { scn: 'fog_a', txt: 'Hello ' },
      { scn: 'fog_b', end: true },
    ]);
    expect(backend.read('cugc/feeds/feeds/fog/scenes/fog_b/langs/EN')).toMatchObject({ info: { t: 'B' } });
    const { tf, crat, uat } = card()! as { tf: string; crat: number; uat: number };

    // A forking story becomes a single chat named after the story, at beat 100. Beat 200 of the
    // first version has to go, while the font and the date of creation stay.
    await publish('2', true);
    await expect.poll(() => beat(200)).toBeNull();
    expect(beat(100)).toMatchObject({ scn: 'fog', end: true });
    expect(card()).toMatchObject({ pmax: 100, tf, crat });
    // By this phones know that they have to read it again.
    const updated = card()!['uat'];
    expect(updated).toBeGreaterThan(uat);
    const scene = (name: string, language: string) =>
      backend.read(`cugc/feeds/feeds/fog/scenes/${name}/langs/${language}`);
    await expect.poll(() => scene('fog_b', 'EN')).toBeNull();

    // The same version in another language: its chat is written under DE and the one under EN is
    // removed. `uat` does not move this time.
    await publish('2', true, { lang: 'DE' });
    await expect.poll(() => scene('fog', 'DE')).toBeTruthy();
    await expect.poll(() => scene('fog', 'EN')).toBeNull();
    expect(card()).toMatchObject({ uat: updated });
  });

  it('shows the newest behind what the makers have picked, as long as it is open to all', async () => {
    const { backend, publish, card } = await aCommunity(open);
    const featured = () => backend.read('cugc/feeds/featured/EN');
    await publish('1');
    // The pick stays ahead of the new story, and a private story has to drop out of the slots
    // again.
    await expect.poll(featured).toEqual({ hero: 'pick', slots: ['pick', 'fog'], sections: [] });
    await publish('1', false, { priv: true });
    await expect.poll(featured).toEqual({ hero: 'pick', slots: ['pick'], sections: [] });
    await publish('1', false, { l: false });
    await expect.poll(card).toMatchObject({ l: false });
  });

  it('gives the newest a section of their own where the makers have made sections', async () => {
    const crime = { g: 'crime', ids: ['pick'] };
    // With sections instead of slots, the newest are added behind as a section and the makers' own
    // is left as it was.
    const { backend, publish } = await aCommunity(open, { EN: { hero: 'pick', sections: [crime] } });
    await publish('1');
    const sections = () => backend.read('cugc/feeds/featured/EN')?.['sections'];
    await expect.poll(sections).toEqual([crime, { g: 'New', ids: ['fog'] }]);
  });

  it('lets no story stand before all others because it is dated ahead', async () => {
    const { backend } = await aCommunity(open);
    const entry = 'cugc/catalogue/catalogue/fog';
    const seconds = () => (backend.read(entry)!['crat'] as { seconds: number }).seconds;
    // 82,800,000 ms are 23 hours ahead. The stored date has to be pulled back to less than an hour
    // from now.
    await backend.write(entry, { t: 'Fog', crat: new Date(Date.now() + 82_800_000) });
    await expect.poll(seconds).toBeLessThan(Date.now() / 1000 + 3_600);
    const yesterday = new Date(Date.now() - 86_400_000);
    await backend.write(entry, { t: 'Fog', crat: yesterday });
    // A date in the past must stay as it is, so there is no change to poll for. The pause gives
    // the function time to do something wrong.
    await new Promise(resolve => setTimeout(resolve, 100));
    expect(seconds()).toBe(Math.floor(yesterday.getTime() / 1000));
  });

  it('lets nothing into the showcase that would break it', async () => {
    const { publish, card } = await aCommunity(open);
    // Each field has a wrong type, and the card must show an empty value of the right one in its
    // place, or no field at all.
    await publish('1', false, { n: 7, msgc: 'many', athrs: 'nobody', meta: { tgs: 'rain', spo: [null], ind: {} } });
    await expect.poll(card).toMatchObject({ t: '', msgc: 0, athrs: [], tgs: [], spo: [] });
    expect(card()).not.toHaveProperty('wrn');

    const long = 'x'.repeat(5_000);
    // 60 tags of 5,000 letters would be 300,000 letters. The card keeps 50 tags, and all of it
    // together has to stay below 20,000.
    const tags = Array.from({ length: 60 }, () => long);
    const meta = { tgs: tags, spo: tags.map(t => ({ t })), ind: long };
    await publish('2', false, { n: long, d: long, athrs: tags.map(n => ({ n })), meta });
    await expect.poll(() => card()!['tgs']).toHaveLength(50);
    expect(JSON.stringify(card()).length).toBeLessThan(20_000);
  });

  it('leaves readers the last version that fits, and takes that away with the story', async () => {
    const { backend, publish, card } = await aCommunity(open);
    await publish('1');
    await expect.poll(card).toMatchObject({ v: '1', l: true });
    const scenes = ['cugc', 'episodes', 'episodes', 'fog', 'versions', '2', 'scenes'];
    // Two scenes of 600,000 letters each. As the story forks, they would have to share one chat,
    // which is too much, so version 2 cannot be released.
    for (const name of ['c', 'd']) {
      const scene = sceneOf({ i: `fog_${name}`, stb: 'fog', s: true }, says('x'.repeat(600_000)));
      await backend.write([...scenes, scene.info.i].join('/'), scene);
    }
    await publish('2', true, { priv: true });
    // The version stays at 1 while `priv` is taken over: who may see a story changes even when its
    // new text does not fit. Beat 200 proves that the chats are still those of version 1, since
    // version 2 would have just one.
    await expect.poll(card).toMatchObject({ v: '1', l: true, priv: true });
    expect(backend.read('cugc/feeds/feeds/fog/beats/200')).toMatchObject({ scn: 'fog_b' });
    await publish('2', true, { l: false });
    await expect.poll(card).toMatchObject({ v: '1', l: false });
  });

  it('measures a story that forks as the studio does, whatever stands beside its lines', async () => {
    const { backend, publish, card } = await aCommunity(open);
    const scenes = ['cugc', 'episodes', 'episodes', 'fog', 'versions', '1', 'scenes'];
    for (const i of ['fog_c', 'fog_d']) {
      // The lines of both scenes come to 980,000 letters, and the `d` beside them to 40,000 more.
      // The release has to go through all the same.
      const scene = sceneOf({ i, stb: 'fog', s: true, d: 'x'.repeat(20_000) }, says('x'.repeat(490_000)));
      await backend.write([...scenes, i].join('/'), scene);
    }
    await publish('1', true);
    await expect.poll(card).toMatchObject({ v: '1', l: true });
  });

  it('shows all of a story or nothing of it, however many portions it comes in', async () => {
    // No function answers writes here. The test calls the release itself, so that it can hand in a
    // data store that it watches.
    const backend = await open({ whenWritten: {} });
    const write = async (v: string, names: string[], lang: string) => {
      const folder = `cugc/episodes/episodes/fog/versions/${v}/scenes`;
      for (const [place, i] of names.entries()) {
        // Each scene leads to the next one in `names` and the last to the end. Only the first, at
        // place 0, is marked as a start. At 400,000 letters each, four scenes make 1,600,000,
        // which is meant to need several portions.
        const n = [to(names[place + 1] ?? 'end')];
        await backend.write(`${folder}/${i}`, sceneOf({ i, s: !place, n }, says('x'.repeat(400_000))));
      }
      await backend.write('cugc/episodes/episodes/fog', { i: 'fog', n: 'Fog', v, lang });
    };
    /** Each chat that readers are led to. */
    const found = async () => {
      // Follows the way of a reader: the card gives the language, the beats give the scenes, and
      // each scene is looked up in that language. One that is not there yields false, which would
      // show up in the joined text.
      const lang = (await backend.data.get(['cugc', 'feeds', 'catalogue', 'fog']))?.['lang'];
      const beats = await backend.data.list<{ scn: string }>(['cugc', 'feeds', 'feeds', 'fog', 'beats']);
      const place = (scn: string) => ['cugc', 'feeds', 'feeds', 'fog', 'scenes', scn, 'langs', String(lang)];
      return Promise.all(beats.map(async ({ data }) => !!(await backend.data.get(place(data.scn))) && data.scn));
    };
    const seen = new Set<string>();
    const { data } = backend;
    // Inherits everything from the real store and replaces `transaction` alone. After each one it
    // notes what a reader would find at that moment.
    const watched = Object.assign(Object.create(data), {
      transaction: async (work: Parameters<typeof data.transaction>[0]) => {
        const answer = await data.transaction(work);
        seen.add((await found()).join());
        return answer;
      },
    });
    const release = () => WHEN_WRITTEN['cugc/episodes/episodes/{project}']({ at: { project: 'fog' }, data: watched });
    await write('1', ['a', 'b', 'c', 'd'], 'EN');
    await release();
    await write('2', ['e', 'b', 'a'], 'DE');
    await release();
    // The set drops repeats and keeps the order of first sight. A state between the versions, such
    // as a missing chat or scenes of both, would appear as a further entry.
    expect([...seen]).toEqual(['', 'a,b,c,d', 'e,b,a']);
    // Scene `a` is part of both versions, but its English text has to go once the story is in
    // German.
    for (const gone of ['a/langs/EN', 'd/langs/EN'])
      expect(backend.read(`cugc/feeds/feeds/fog/scenes/${gone}`)).toBeNull();
  });
});

describe('what no studio has written', () => {
  // A sound scene, of which each case below spoils one part, so that a failure points to that
  // part.
  const odd = sceneOf({ i: 'fog_odd', s: true }, says('Hello'));
  const line = odd.messages[0];
  /** Each takes the place of the story's first scene. */
  const SCENES: Record<string, object> = {
    'lines that are no list': { ...odd, messages: 'Hello' },
    'a line that is none': { ...odd, messages: [null, line] },
    // Once for each way that leads there, it would fill the memory.
    'an id that is none': { ...odd, messages: [{ ...line, i: [0] }] },
    'a text that is none': { ...odd, messages: [{ ...line, t: { toString: 1 } }] },
    'ways that are none': { ...odd, messages: [{ ...line, n: [null] }] },
    'answers that are none': { ...odd, messages: [{ ...line, d: true, p: [null] }] },
    'scenes behind it that are no list': { ...odd, info: { ...odd.info, n: 'fog_b' } },
  };

  it.each(Object.entries(SCENES))('%s: the story is shown without it', async (_, scene) => {
    // The spy lets calls through and counts them. That nothing was logged shows that the odd scene
    // was passed over and did not end in an error.
    const told = vi.spyOn(console, 'error');
    const { backend, publish, card } = await aCommunity(BACKENDS[0][1]);
    await backend.write('cugc/episodes/episodes/fog/versions/1/scenes/fog_odd', scene);
    await publish('1');
    // 200 stands for the two sound scenes of `publish`. The odd one, though marked as a start,
    // adds no beat.
    await expect.poll(card).toMatchObject({ pmax: 200 });
    expect(told).not.toHaveBeenCalled();
  });

  // The last case relies on a control character taking six characters once it is written as JSON:
  // 50 entries of 1,000 become 300,000.
  const EPISODES: Record<string, object> = {
    'a version that is none': { v: { toString: 1 } },
    'a version that leads elsewhere': { v: 'a/b' },
    'more of a cast than a chat can hold': {
      cnts: Array.from({ length: 50 }, () => ({ id: '\u0001'.repeat(500), im: '\u0001'.repeat(500) })),
    },
  };

  it.each(Object.entries(EPISODES))('%s: readers keep what they had', async (_, more) => {
    const told = vi.spyOn(console, 'error');
    const { backend, publish, card } = await aCommunity(BACKENDS[0][1]);
    await publish('1');
    await expect.poll(card).toMatchObject({ v: '1', priv: false });
    // At 990,000 letters this scene leaves little room for anything beside it, such as a large
    // cast in the same chat.
    const long = sceneOf({ i: 'fog_a', s: true, n: [to('fog_b')] }, says('x'.repeat(990_000)));
    await backend.write('cugc/episodes/episodes/fog/versions/2/scenes/fog_a', long);
    // `more` comes last and may replace `v`, so the first two cases do not point to version 2 at
    // all. In each case `priv` must reach the card while the version stays at 1.
    await backend.write('cugc/episodes/episodes/fog', { i: 'fog', v: '2', priv: true, ...more });
    await expect.poll(card).toMatchObject({ v: '1', priv: true });
    expect(told).not.toHaveBeenCalled();
  });

  it('an id that all lines would name, and marks that are none', async () => {
    const { backend, publish, card } = await aCommunity(BACKENDS[0][1]);
    // The long id would fill a chat if it were repeated at each line. The object given as `msgc`
    // cannot be turned into a number, because neither of its two conversions is a function, and
    // trying to would throw. The card has to show 0.
    await publish('1', true, { i: 'x'.repeat(400_000), msgc: { toString: 1, valueOf: 1 } });
    await expect.poll(card).toMatchObject({ msgc: 0, pmax: 100 });
    expect(backend.read('cugc/feeds/feeds/fog/beats/100')).toMatchObject({ scn: 'fog' });
  });
});
