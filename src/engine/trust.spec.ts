/*
 * Plays stories with the source "player" and checks under which names their variables end up. What
 * such a story sets is kept as prj_, its project and the key, and its conditions read it there; of
 * the rest they see the player's name. The tests go from a single scene, through scenes linked by
 * a storyboard, to the beats of a feed, where the project comes from the feed.
 */
import { testBackend } from '../testing/backend';
import { feedService, readFeed } from './testing/feed-reader';
import { StoryPlayer } from './testing/story-player';
import { ANNA, asks, says, sceneOf, to, when } from './testing/tiny-stories';

describe('a story that a player wrote', () => {
  const byPlayer = { source: 'player' as const };

  it('keeps all that it sets to itself, marks and commands too, and reads it there', async () => {
    // Each key would mean something to the whole app or to another story if it kept its name:
    // "tickets" starts an action, and "sys_tickets" is the balance itself.
    const vars = ['tickets', 'sys_tickets', 'musicstore_owned', 'door', 'usr_name'].map(key => ({ key, val: '7' }));
    // "Rich" needs the story's own tickets, 7, as the real balance is 1. It also needs usr_name to
    // be "Robin", though the story has written "7" to its own usr_name: reading goes to the shared
    // name. "Official" asks for prj_tale_kst_honest, which nothing sets.
    const tale = sceneOf(
      { i: 'tale_1' },
      says('Take it', { vars, img: true, imgId: 'lake', n: [to('ask', when('door', 7), when('img_lake', true))] }),
      asks(
        {
          Rich: {
            snip: true,
            song: true,
            snipId: 'reel',
            songCh: 'songchoice_kst',
            conds: [when('tickets', '>=7'), when('cnt_anna', true), when('usr_name', 'Robin')],
          },
          Official: { conds: [when('kst_honest', true)] },
        },
        { i: 'ask' },
      ),
    );
    const player = new StoryPlayer({
      scenes: [{ ...tale, ...byPlayer }],
      variables: { usr_name: 'Robin', kst_honest: true, sys_tickets: 1 },
    });
    const { said, variables } = await player.play('tale_1', ['Rich']);
    expect(said.map(({ text }) => text)).toEqual(['Take it', 'Rich']);
    // The song plays, and stays out of the chats of other stories.
    expect(player.calls.map(([name]) => name).filter(name => name.startsWith('hifi'))).toEqual(['hifi.ambient_switch']);
    // The five keys of vars are joined by cnt_anna, cnt_user and img_lake, which no vars list
    // names.
    const own = Object.keys(variables).filter(key => key.startsWith('prj_tale_'));
    expect(own.sort()).toEqual(
      ['cnt_anna', 'cnt_user', 'door', 'img_lake', 'musicstore_owned', 'sys_tickets', 'tickets', 'usr_name'].map(
        key => `prj_tale_${key}`,
      ),
    );
    // Outside the project the three starting values are unchanged. Only the marks of the played
    // scene itself are added under shared names.
    const rest = Object.entries(variables).filter(([key]) => !key.startsWith('prj_'));
    expect(Object.fromEntries(rest)).toEqual({
      usr_name: 'Robin',
      kst_honest: true,
      sys_tickets: 1,
      ech_tale_1_std: true,
      ech_tale_1_cmp: true,
      scn_tale_1_std: true,
    });
  });

  it('reads it from scene to scene, and no other project does', async () => {
    // Both scenes have the storyboard "lake", so the answer is written and read as prj_lake_way,
    // and the link to lake_left opens.
    const links = ['left', 'right'].map(way => to(`lake_${way}`, when('way', way)));
    const scenes = [
      sceneOf({ i: 'lake_1', stb: 'lake', n: links }, asks({ Left: { vars: [{ key: 'way', val: 'left' }] } })),
      sceneOf({ i: 'lake_left', stb: 'lake' }, says('Here')),
      sceneOf({ i: 'other_1' }, says('Hm', { n: [to('m2', when('way', 'left')), to('end')] }), says('I saw you')),
    ].map(scene => ({ ...scene, ...byPlayer }));
    const storyboards = [{ info: { i: 'lake' }, scenes: scenes.slice(0, 2).map(({ info }) => info) }];
    const player = new StoryPlayer({ scenes, storyboards });
    await player.play('lake_1', ['Left']);
    await player.play('other_1');
    expect(player.said.map(({ text }) => text)).toEqual(['Left', 'Here', 'Hm']);
  });

  it('reads it in the beats of its feed, whatever project it says it is of', async () => {
    const feed = 'cugc/feeds/feeds/tale';
    const beat = (prog: number, more = {}) => ({
      i: `b${prog}`,
      prog,
      prj: 'tale',
      scn: `s${prog}`,
      cid: 'anna',
      ...more,
    });
    // The scenes claim the project "kst", yet "met" has to land in prj_tale_met.
    const info = { i: 'any', sc: ANNA, prj: 'kst' };
    const documents = {
      [feed]: { ty: 'feed', ugc: true, l: true, uat: 1 },
      [`${feed}/beats/a`]: beat(100),
      [`${feed}/beats/b`]: beat(200, { conds: [{ k: 'met', v: true }] }),
      [`${feed}/beats/c`]: beat(300, { conds: { any: { one: [{ key: 'kst_honest', val: true }] } } }),
      [`${feed}/scenes/s100/langs/EN`]: sceneOf(info, says('Hi', { vars: [{ key: 'met', val: true }] })),
      [`${feed}/scenes/s200/langs/EN`]: sceneOf(info, says('You again')),
    };
    const { providers } = testBackend({ documents });
    const player = new StoryPlayer({ scenes: [], variables: { kst_honest: true }, providers });
    // s200 opens because s100 has set "met". The third beat asks for kst_honest, which is true
    // only under its shared name, so reading stops at 200.
    expect(await readFeed(player, 'tale', () => 0)).toEqual(['s100', 's200']);
    expect(player.varias.vars['prj_tale_met']).toBe(true);
    expect(feedService().feeds['tale'].progress).toBe(200);
  });
});
