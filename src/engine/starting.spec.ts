/*
 * Checks how scenes start, start over and open with lines already in place, by playing tiny
 * stories through a `StoryPlayer`. Each case builds its own scenes and player, acts through the
 * engine or `play`, and compares the scene's records, the lines said and the variables. Lines get
 * ids by their place, `m1` for the first, so links and effects must be renumbered when a line is
 * put in between. A pause `p` counts minutes, while `wait` takes milliseconds.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { EventsService } from '../platform/events';
import { StoryPlayer } from './testing/story-player';
import { aScene, asks, says, sceneOf, to } from './testing/tiny-stories';

describe('a scene', () => {
  it('starts once', async () => {
    const player = new StoryPlayer({ scenes: [aScene(says('Hi', { p: 60 }))] });
    const scene = await player.engine.startScene('tale');
    const startedAt = scene!.info.startedAt;
    // Time has to pass here, or a second start would leave the same `startedAt` and go unnoticed.
    await player.wait(60_000);
    expect(await player.engine.startScene('tale')).toBe(scene);
    expect(scene!.info.startedAt).toBe(startedAt);
    expect(await player.engine.startScene('missing')).toBeNull();
    // An array must match in length too, so neither the second start nor the missing scene has
    // added an entry.
    expect(player.engine.echoesRegistry).toMatchObject([{ i: 'tale', running: true, startedAt }]);
  });

  it('plays as its author wrote it when it is started again', async () => {
    const effects = { eff: true, e_mm: true, e_mm_i: 'm2', e_mm_t: 'Gone', e_hm: true, e_hm_i: 'm3' };
    const written = aScene(
      says('You have [tickets] tickets, [tickets]!'),
      says('Look', { t_f: 'Look, you' }),
      says('Never mind'),
      asks({ 'I see': { n: [to('m5')], ...effects }, No: 'end' }),
      says('Later', { p: 60 }),
    );
    const player = new StoryPlayer({ scenes: [written], variables: { sys_tickets: 7 } });
    await player.play('tale', ['I see']);
    const scene = (await player.engine.getCachedScene('tale'))!;
    expect(scene.messages.slice(0, 4)).toMatchObject([
      { t: 'You have 7 tickets, [tickets]!' },
      { t: 'Gone' },
      { e_va: true },
      { t: 'I see', used: true, posI: 0 },
    ]);
    // The variant goes with the old text, or some players would still read "Look, you".
    expect(scene.messages[1].t_f).toBeUndefined();
    expect(scene.completed).toBe(true);

    await player.engine.startScene('tale', { anew: true, queue: false });
    expect(scene.messages).toEqual(written.messages);
    expect(scene.completed).toBeUndefined();
    expect((await player.play('tale', ['No'])).said.slice(-4).map(({ text }) => text)).toEqual([
      'You have 7 tickets, [tickets]!',
      'Look',
      'Never mind',
      'No',
    ]);
  });

  it('drops what still waited when it is started again', async () => {
    const scene = aScene(says('One', { p: 60, vars: [{ key: 'said', val: '+1' }] }));
    const player = new StoryPlayer({ scenes: [scene] });
    await player.engine.startScene('tale');
    const withdrawn = vi.fn();
    TestBed.inject(EventsService).subscribe('lineWithdrawn', withdrawn);
    await player.wait(50 * 60_000);
    await player.engine.startScene('tale', { anew: true });
    // This is 80 minutes after the first start but only 30 after the second, so a line left over
    // from the first would have been said by now.
    await player.wait(30 * 60_000);
    expect((await player.played()).said).toEqual([]);
    await player.wait(60 * 60_000);
    // The line has come once, 60 minutes after the second start; had both come, "+1" would have
    // counted to 2.
    expect((await player.played()).variables).toMatchObject({ said: 1 });
    expect(withdrawn).toHaveBeenCalledWith({ sceneId: 'tale', messageId: 'm1' });
  });

  it('begins with what stands there already', async () => {
    const scene = sceneOf(
      { i: 'entry', pres: 'preset' },
      says('Found', { pres: true, vars: [{ key: 'found', val: true }] }),
      asks({ 'By whom?': 'm3', Bye: 'end' }, { pres: true }),
      says('By me', { pres: true }),
      says('And now?'),
    );
    const player = new StoryPlayer({ scenes: [scene] });
    const { messages } = (await player.engine.startScene('entry'))!;
    // The decision is answered with its first option and takes that text. The last `pres` line,
    // `m3`, is not said at once but waits as the place where the story goes on.
    expect(messages.map(({ t, sent, read }) => [t, !!sent, !!read])).toEqual([
      ['Found', true, true],
      ['By whom?', true, false],
      ['By me', false, false],
      ['And now?', false, false],
    ]);
    // Lines said at once are a millisecond apart by position, which keeps their order.
    expect(messages[1].at).toBe(messages[0].at! + 1);
    expect((await player.play('entry')).said.map(({ text }) => text)).toEqual(['By me', 'And now?']);
    expect(player.varias.vars['found']).toBe(true);
  });

  it('of a feed that is read again has marks of its own', async () => {
    const player = new StoryPlayer({
      scenes: [sceneOf({ i: 'beat', feed: 'kst' }, says('Hi'))],
      variables: { sys_replay_kst: 1234 },
    });
    expect((await player.play('beat')).variables).toMatchObject({
      scn_beat_std: true,
      ech_beat_std: true,
      ech_beat_cmp: true,
      ech_rpl_1234_beat_std: true,
      ech_rpl_1234_beat_cmp: true,
    });
  });
});
