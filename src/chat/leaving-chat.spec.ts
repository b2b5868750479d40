/*
 * Checks where cards, links and the info button lead, and in which order. The conversation,
 * engine, browser and navigation are fakes built in `start`; they write each call into the shared
 * list `asked`, which the tests compare as a whole. `start` has to run before anything is
 * injected. Timers are fake, so the delay before the info screen passes only when a test advances
 * it.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { EngineService } from '../engine/engine';
import { CardType, ContentCard, Message, SceneInfo } from '../engine/story-format';
import { IabService } from '../shell/iab';
import { NavigationService } from '../shell/navigation';
import { Cards } from './cards';
import { Conversation } from './conversation';
import { LeavingChat } from './leaving-chat';
import { ChatLinks } from './chat-links';

/** What the chat asked of others, in its order: "pushLink /support". */
let asked: string[];

beforeEach(() => {
  vi.useFakeTimers();
  // Emptied here, since the fakes of every test write to the same variable.
  asked = [];
});

// The product id is encoded, so `mug&size=1` stays one value, `mug%26size%3D1`, and adds no
// parameter of its own. An ad without a link and a card of unknown type open nothing.
it.each<[ContentCard, string[]]>([
  [{ t: 'immerch', i: 'mug&size=1' }, ['create https://emberlace.example/shop?product=mug%26size%3D1']],
  [{ t: 'routeLink', li: '/applets/weather' }, ['pushLink /applets/weather']],
  [{ t: 'showEpisode', i: 'hu1' }, ['pop', 'STB_start hu1']],
  [{ t: 'showSeason', i: 'kst' }, ['pop']],
  [{ t: 'showSet', i: 'kst' }, ['pop']],
  [{ t: 'openBrowser', i: 'https://example.org' }, ['create https://example.org']],
  [{ t: 'openSystem', i: 'https://example.org' }, ['create https://example.org']],
  [{ t: 'openAd', i: 'kettle', li: 'https://example.org' }, ['create https://example.org']],
  [{ t: 'openAd', i: 'kettle' }, []],
  [{ t: 'holiday' as CardType, i: 'https://example.org' }, []],
])('opens what a card offers: %o', async (cdi, expected) => {
  start();
  await TestBed.inject(Cards).getContent({ cdi } as Message);
  expect(asked).toEqual(expected);
});

// With `rol` the route is opened instead of the text, unless `syl` is set too: then the text is
// the address again.
it.each<[Partial<Message>, string]>([
  [{ t: 'https://example.org' }, 'create https://example.org'],
  [{ t: 'Complaints', rol: true, rou: '/support' }, 'pushLink /support'],
  [{ t: 'https://example.org', syl: true, rol: true, rou: '/support' }, 'create https://example.org'],
])('opens a link, and only then sets its variables: %o', async (link, opened) => {
  start();
  await TestBed.inject(ChatLinks).openLink({ i: 'm1', scn: 'tale', lnk: true, ...link } as Message);
  expect(asked).toEqual([opened, 'MSG_openLink tale m1']);
});

// Help comes first even though its scene is also marked `ugc`. An episode passes its storyboard id
// twice; a scene passes its project, or its own id where it has none.
it.each<[string, Partial<SceneInfo>, string[]]>([
  ['help', { i: 'hlp_1', stb: 'echo', ugc: true }, ['pushSupport']],
  ['an episode by players', { i: 's1', stb: 'moor', ugc: true }, ['pushCUGC_content moor moor episode']],
  ['a scene by players', { i: 's1', stb: 'echo', prj: 'p1', ugc: true }, ['pushCUGC_content p1 s1 echo']],
  ['a scene of no project', { i: 's1', stb: 'echo', ugc: true }, ['pushCUGC_content s1 s1 echo']],
  ['an official story', { i: 's1', stb: 'ha1' }, []],
])('leaves, and then tells about %s', async (_, info, expected) => {
  // The branch for scenes by players writes to the console, which is kept quiet here.
  vi.spyOn(console, 'log').mockReturnValue();
  start(info);
  await TestBed.inject(LeavingChat).pushInfo();
  // Before the timer has run, leaving is all that has happened.
  expect(asked).toEqual(['pop']);
  // Exactly the delay that `pushInfo` sets; a longer one there would make this fail.
  await vi.advanceTimersByTimeAsync(300);
  expect(asked).toEqual(['pop', ...expected]);
});

function start({ i = '', stb, ...info }: Partial<SceneInfo> = {}): void {
  // Builds one async recorder for each name. A call with `moor`, `moor` and `episode` is noted as
  // the name and its arguments with spaces between them.
  const note = (...names: string[]) =>
    Object.fromEntries(
      names.map(name => [name, async (...args: string[]) => void asked.push([name, ...args].join(' '))]),
    );
  // Derives both flags from the ids: the prefix `hlp_` makes a scene help, and a storyboard other
  // than `echo` makes it an episode.
  const conversation = {
    scene: signal({ info: { i, stb, ...info } }),
    isZerur: signal(i.startsWith('hlp_')),
    isEpisode: signal(stb !== 'echo'),
  };
  TestBed.configureTestingModule({
    providers: [
      LeavingChat,
      { provide: Conversation, useValue: conversation },
      { provide: EngineService, useValue: note('STB_start', 'MSG_openLink') },
      { provide: IabService, useValue: note('create') },
      { provide: NavigationService, useValue: note('pop', 'pushLink', 'pushSupport', 'pushCUGC_content') },
    ],
  });
}
