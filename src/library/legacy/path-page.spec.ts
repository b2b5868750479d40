/*
 * Checks which chapters count as open at a given progress, first on toChapters alone and then
 * through a rendered PathPage. For the page, a fake backend serves one path and its items, while
 * the engine, navigation, question and sheet calls are replaced by recorders. Each tap then
 * returns what it set off, so a test compares plain lists instead of looking into spies. Variables
 * have to be stored before the page opens, since the page reads its progress on entering.
 */
import { TestBed } from '@angular/core/testing';
import { EngineService } from '../../engine/engine';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { Sheets } from '../../kit/open-sheet';
import { LocalizationService } from '../../localization/localization';
import { NavigationService } from '../../shell/navigation';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { PathEntry, toChapters } from './chapters';
import { PathPage } from './path-page';

/**
 * The id joins type and progress, so entry(150, 'post') gets post150, the name under which the
 * backend below keeps its item.
 */
const entry = (prog: number, ty = 'chat'): PathEntry => ({ i: `${ty}${prog}`, t: `At ${prog}`, ty, prog });

// Open are the chapters whose progress has been reached, plus the next one. At 300 those are 100,
// 200 and 300, and 400 follows as the fourth; at 900 there is no next one, so it stays at five.
it.each([
  [300, '1 2 3 4'],
  [50, '1'],
  [900, '1 2 3 4 5'],
  [0, '1'],
])('at a progress of %i the chapters %s are open', (progress, open) => {
  const chapters = toChapters(
    [100, 200, 300, 400, 500].map(prog => entry(prog)),
    progress,
    'EN',
  );
  expect(
    chapters
      .filter(({ isOpen }) => isOpen)
      .map(({ number }) => number)
      .join(' '),
  ).toBe(open);
});

describe('the chapter path', () => {
  // The German part has a title but no text, which lets a test see that missing fields keep their
  // untranslated value.
  const post = {
    ty: 'post',
    i: 'p',
    t: 'Lamp',
    txt: 'For sale',
    rcts: [{ rct: 'How much?', rpl: 'Ask it.' }],
    langs: { DE: { t: 'Lampe' } },
  };

  async function open(variables: Record<string, number>) {
    const simp = [
      { ...entry(100), langs: { DE: { t: 'Bei 100' } } },
      entry(150, 'post'),
      entry(200, 'challenge'),
      entry(300, 'bot'),
      entry(400, 'gone'),
      entry(500),
    ];
    // The entry at 400 has no item here, so reading it finds nothing. The bot at 300 has an item,
    // but of a type the page does not act on.
    const backend = testBackend({
      documents: {
        'feed/lkh1/simp/lkh1': { simp },
        'feed/lkh1/items/chat100': { ty: 'chat', pid: 'kst', cid: 'scene' },
        'feed/lkh1/items/post150': post,
        'feed/lkh1/items/challenge200': { ty: 'challenge', chall: 'c1' },
        'feed/lkh1/items/bot300': { ty: 'bot' },
        'feed/lkh1/items/chat500': { ty: 'chat' },
      },
    });
    TestBed.configureTestingModule({ providers: backend.providers });
    for (const [key, value] of Object.entries(variables)) await TestBed.inject(VariasService).setVariable(key, value);
    const done: unknown[] = [];
    const keep = (what: string) => (async (...rest: unknown[]) => void done.push([what, ...rest])) as never;
    vi.spyOn(TestBed.inject(EngineService), 'openEchoOrTell').mockImplementation(keep('chat'));
    vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_challenge').mockImplementation(keep('challenge'));
    vi.spyOn(TestBed.inject(Ask), 'tell').mockImplementation(keep('says'));
    vi.spyOn(TestBed.inject(Sheets), 'open').mockImplementation(
      (async (_: unknown, { inputs }: { inputs: object }) => void done.push(['post', inputs])) as never,
    );
    const screen = await openScreen(PathPage);
    // The path is read asynchronously; tapping before all six rows are there would find no button.
    await vi.waitFor(() => expect(screen.all('li')).toHaveLength(simp.length));
    // Taking everything out of done leaves it empty, so the next tap reports its own calls alone.
    const tap = async (place: number) => {
      screen.all('li button')[place].click();
      await screen.settle();
      return done.splice(0);
    };
    return { screen, tap };
  }

  it('leads to chats, posts and challenges, and says what is closed or missing', async () => {
    // At 300 the entry at 400 is the next one and open, while 500 stays closed. The tap on 400
    // therefore fails for its missing item, and the tap on 500 for being closed.
    const { screen, tap } = await open({ sys_prog_kst: 300 });
    expect(screen.text()).toContain('1.5At 150');
    expect(await tap(0)).toEqual([['chat', { projectId: 'kst', sceneId: 'scene', source: 'official' }]]);
    expect(await tap(1)).toMatchObject([['post', { asModal: true, itemId: 'p', title: 'Lamp', message: 'For sale' }]]);
    expect(await tap(2)).toEqual([['challenge', 'c1', 'lkh']]);
    expect(await tap(3)).toEqual([]);
    expect(await tap(4)).toMatchObject([['says', { message: 'Sorry. An unknown error has occurred.' }]]);
    expect(await tap(5)).toMatchObject([
      ['says', { message: 'You have not unlocked and completed this chapter yet.' }],
    ]);
  });

  it('knows the progress of earlier versions, and speaks the language of the player', async () => {
    // The current key is not set, so the page falls back to the earlier one. At 100 the post at
    // 150 is the next chapter and can be opened.
    const { screen, tap } = await open({ sys_lkhapp_prog: 100 });
    await TestBed.inject(LocalizationService).setLanguage('DE', false);
    await screen.settle();
    expect(screen.text()).toContain('Bei 100');
    expect(await tap(1)).toMatchObject([['post', { title: 'Lampe', message: 'For sale' }]]);
  });

  it('opens nothing before the story has begun', async () => {
    // Without any stored progress the page stops before reading an item, so not even a refusal is
    // recorded, although the first chapter is shown as open.
    const { tap } = await open({});
    expect(await tap(0)).toEqual([]);
  });
});
