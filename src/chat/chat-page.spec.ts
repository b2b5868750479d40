/*
 * Plays small stories through the chat page with the engine behind it and compares what a reader
 * would see. StoryPlayer holds the engine and what outlives the page, while Reader opens, enters,
 * leaves and destroys the page and reads its DOM. A test puts scenes on a shelf, starts one, moves
 * the time with `wait` or `sleep` and then looks at the lines, the footer or the large button. The
 * page has to be open before anything is read or pressed, and after `close` only `open` brings one
 * back.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { Answers } from '../engine/answers';
import { Scene } from '../engine/story-format';
import { Shelf, StoryPlayer } from '../engine/testing/story-player';
import { aScene, asks, BEN, says, sceneOf, to, when } from '../engine/testing/tiny-stories';
import { EventsService } from '../platform/events';
import { goTo } from '../testing/address';
import { ChatPage } from './chat-page';

const HOUR_MS = 3_600_000;

/** A reader with the chat before them. */
class Reader {
  readonly player: StoryPlayer;
  private page!: ComponentFixture<ChatPage>;
  private readonly query: Record<string, unknown>;

  constructor(shelf: Shelf, query: Record<string, unknown> = {}) {
    // The address names the first scene of the shelf unless the query says otherwise. `start` has
    // its own default, so a test whose first scene is not `tale` must pass that id there too.
    this.query = { sceneId: shelf.scenes[0].info.i, ...query };
    this.player = new StoryPlayer(shelf);
  }

  async start(sceneId = 'tale'): Promise<void> {
    // The engine has to know the scene before the page asks for it. `open` alone shows a scene as
    // far as it has already come.
    await this.player.engine.startScene(sceneId);
    await this.open();
  }

  async open(): Promise<void> {
    await goTo(this.query);
    this.page = TestBed.createComponent(ChatPage);
    this.page.autoDetectChanges();
    await this.comeBack();
  }

  async comeBack(): Promise<void> {
    // TestBed does not call the hooks of Ionic, so entering and leaving are called by hand.
    this.page.componentInstance.ionViewWillEnter();
    await this.wait(0);
  }

  /** The address names another scene while the chat is open. */
  async goTo(sceneId: string, exists = true): Promise<void> {
    // Only the address changes here; the page is neither left nor entered, so it has to notice by
    // itself. With `exists` false the engine never starts the scene.
    if (exists) await this.player.engine.startScene(sceneId);
    await goTo({ sceneId });
    await this.wait(0);
  }

  /**
   * The component lives on, as a page further down in the stack does, and `comeBack` may follow.
   */
  leave(): void {
    this.page.componentInstance.ionViewWillLeave();
  }

  close(): void {
    this.leave();
    this.page.destroy();
  }

  async wait(ms: number): Promise<void> {
    // The async form also lets promises settle between timers, so `wait(0)` is enough to finish
    // work that is waiting for no time.
    await vi.advanceTimersByTimeAsync(ms);
  }

  /** The phone sleeps: no timer fires. */
  async sleep(ms: number): Promise<void> {
    // Moves the clock and leaves the pending timers with the time they had left. A negative value
    // sets the clock back.
    vi.setSystemTime(Date.now() + ms);
    await this.wait(0);
  }

  async choose(answer: string): Promise<void> {
    const buttons = [...this.element.querySelectorAll<HTMLElement>('app-decision-options button')];
    // Compares the whole text, so a test must give the answer as the player reads it, with the
    // name filled in. An answer that is not offered fails right here.
    buttons.find(({ textContent }) => textContent.trim() === answer)!.click();
    await this.wait(100);
  }

  press(selector = 'app-main-button button'): void {
    // Does not wait, unlike `choose`: what the press sets going shows only after the next `wait`.
    this.element.querySelector<HTMLElement>(selector)!.click();
  }

  textOf(selector: string): string[] {
    return [...this.element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
  }

  /** The lines in the list; the options of an open decision stand in brackets. */
  get lines(): string[] {
    // Vanished lines are still in the DOM and have to be left out. A decision that has been
    // answered has no buttons any more, so it reads as plain text: `[Yes|No]` becomes `Yes`.
    return [...this.element.querySelectorAll('app-chat-line:not(.vanished)')].map(line => {
      const options = [...line.querySelectorAll('app-decision-options button')];
      if (options.length) return `[${options.map(({ textContent }) => textContent.trim()).join('|')}]`;
      const speaker = line.querySelector('.speaker')?.textContent ?? '';
      // Takes off the name above a line, so that expectations hold only what was said.
      return line.textContent.replace(speaker, '').trim();
    });
  }

  get footer(): string {
    return this.element.querySelector('footer')!.textContent.replace(/\s+/g, ' ').trim();
  }

  /** What the large button does. */
  get button(): string | null {
    return this.element.querySelector('app-main-button button')!.getAttribute('aria-label');
  }

  private get element(): HTMLElement {
    // Asked for anew each time, since `open` puts another page in place of the old one.
    return this.page.nativeElement;
  }
}

beforeEach(() => {
  // Fills in `scrollTo` only where the test DOM has none; without it a chat that scrolls would
  // throw.
  Element.prototype.scrollTo ??= () => {};
});

// Pauses (`p`) count in minutes, so `p: 2` is a countdown from 02:00. Lines without an `i` are
// addressed by their position: `m4` is the fourth, 'Good.'.
it('plays a scene from its first line to its end', async () => {
  const reader = new Reader({
    scenes: [aScene(says('Hi'), says('Still there?', { p: 2 }), asks({ Yes: 'm4', No: 'end' }), says('Good.'))],
  });
  await reader.start();
  await reader.wait(1_500);
  // The long wait behind it is not told yet.
  expect(reader.footer).toBe('Anna is typing...');
  await reader.wait(3_000);
  expect(reader.lines).toEqual(['Hi']);
  // A few seconds of the two minutes are gone by now; the last digit is left open so that the test
  // does not hang on the exact second.
  expect(reader.footer).toMatch(/^01:5\d$/);
  await reader.wait(120_000);
  expect(reader.lines).toEqual(['Hi', 'Still there?']);
  await reader.wait(2_000);
  expect(reader.lines).toEqual(['Hi', 'Still there?', '[Yes|No]']);
  await reader.choose('Yes');
  expect(reader.lines).toEqual(['Hi', 'Still there?', 'Yes']);
  await reader.wait(10_000);
  expect(reader.lines).toEqual(['Hi', 'Still there?', 'Yes', 'Good.']);
  // The engine sets this variable when the scene has ended; many tests below use it as the sign of
  // that.
  expect(reader.player.varias.vars['ech_tale_cmp']).toBe(true);
});

// Goes through three kinds of absence: a sleeping phone, a page that was left, and an app that was
// restarted.
it('is shown as it was when the player comes back, however long that takes', async () => {
  const reader = new Reader({
    scenes: [
      aScene(
        says('One'),
        says('Two', { p: 60 }),
        says('Three', { p: 1 }),
        says('Four', { p: 1 }),
        asks({ Yes: 'end' }),
      ),
    ],
  });
  await reader.start();
  await reader.wait(5_000);
  expect(reader.lines).toEqual(['One']);

  // After three hours all the lines are long due. Still only 'Two' is there after 1.6 seconds, and
  // the others follow one by one.
  await reader.sleep(3 * HOUR_MS);
  await reader.wait(1_600);
  expect(reader.lines).toEqual(['One', 'Two']);
  await reader.wait(5_000);
  expect(reader.lines).toEqual(['One', 'Two', 'Three', 'Four', '[Yes]']);

  reader.leave();
  await reader.wait(HOUR_MS);
  // The page was only left, so the open decision is there at once, without any wait.
  await reader.comeBack();
  expect(reader.lines).toEqual(['One', 'Two', 'Three', 'Four', '[Yes]']);

  reader.close();
  reader.player.restartApp();
  await reader.open();
  // A new page shows the lines told before at once, but the open decision comes a moment later.
  expect(reader.lines).toEqual(['One', 'Two', 'Three', 'Four']);
  await reader.wait(3_000);
  expect(reader.lines).toEqual(['One', 'Two', 'Three', 'Four', '[Yes]']);
  await reader.choose('Yes');
  await reader.wait(5_000);
  expect(reader.player.varias.vars['ech_tale_cmp']).toBe(true);
});

// The engine goes on while the page is left: the scene has ended before the player is back. The
// page must still hand out the missed lines singly, first none, then 'Two', then 'Three'.
it('shows what came in the background one line after the other, and the end after the last', async () => {
  const reader = new Reader({ scenes: [aScene(says('One'), says('Two', { p: 1 }), says('Three', { p: 1 }))] });
  await reader.start();
  await reader.wait(5_000);
  reader.leave();
  await reader.wait(HOUR_MS);
  expect(reader.player.varias.vars['ech_tale_cmp']).toBe(true);
  await reader.comeBack();
  expect(reader.lines).toEqual(['One']);
  await reader.wait(600);
  expect(reader.lines).toEqual(['One', 'Two']);
  await reader.wait(1_000);
  expect(reader.lines).toEqual(['One', 'Two', 'Three']);
});

it('has its music, but not for who has left before it begins, and takes its clips along', async () => {
  const reader = new Reader({ scenes: [sceneOf({ i: 'tale', mu: 'rain' }, says('Hi'))] });
  // Counts the starts of the music and not just whether there was one, so that a second start
  // after coming back would show.
  const began = () =>
    reader.player.calls.filter(([name, id]) => name === 'hifi.ambient_switch' && id === 'rain').length;
  await reader.start();
  reader.leave();
  await reader.wait(60_000);
  // The player left right after the start. A start that was already on its way must find that out,
  // even a minute later.
  expect(began()).toBe(0);
  expect(reader.player.calls).toContainEqual(['hifi.clip_stopAll']);
  await reader.comeBack();
  await reader.wait(60_000);
  expect(began()).toBe(1);
});

// The skipped pause is three hours long and the test waits only seconds, so nothing but the press
// can bring 'Two'.
it('skips a wait, and keeps what lies between the lines', async () => {
  const reader = new Reader({
    scenes: [
      aScene(
        says('One'),
        says('Two', { p: 180 }),
        says('Three', { p: 1 / 6 }),
        asks({ Yes: 'm5' }),
        says('Bye', { p: 60 }),
      ),
    ],
  });
  await reader.start();
  await reader.wait(5_000);
  reader.press();
  await reader.wait(2_000);
  expect(reader.lines).toEqual(['One', 'Two']);
  // `p: 1 / 6` is ten seconds. The skip shortens only the wait before 'Two'; the ten seconds
  // behind it remain, so 'Three' is still missing here and comes within the next six.
  await reader.wait(8_000);
  expect(reader.lines).toEqual(['One', 'Two']);
  await reader.wait(6_000);
  expect(reader.lines).toEqual(['One', 'Two', 'Three', '[Yes]']);
  await reader.choose('Yes');
  await reader.wait(2_000);
  reader.press();
  await reader.wait(3_000);
  expect(reader.lines).toEqual(['One', 'Two', 'Three', 'Yes', 'Bye']);
  expect(reader.player.varias.vars['ech_tale_cmp']).toBe(true);
});

// The clock falls back a day while a pause of ten minutes runs. Whoever compared only times of day
// would wait that day again; here eleven minutes have to be enough.
it('goes on when the clock is set back, behind a wait as well as before the end', async () => {
  const scenes = [aScene(says('Wait'), says('Still here?', { p: 10 }), asks({ Yes: 'end' }))];
  const reader = new Reader({ scenes });
  await reader.start();
  await reader.wait(5_000);
  await reader.sleep(-24 * HOUR_MS);
  await reader.wait(11 * 60_000);
  expect(reader.lines).toEqual(['Wait', 'Still here?', '[Yes]']);
  await reader.choose('Yes');
  // Set back a second time, now between the answer and the end of the scene, which has to come
  // within ten seconds all the same.
  await reader.sleep(-24 * HOUR_MS);
  await reader.wait(10_000);
  expect(reader.player.varias.vars['ech_tale_cmp']).toBe(true);
});

// 'Deep.' and 'Gone.' both lead back to `menu`. Each line stands in the list once: the question
// and its decision leave their old place, and the answer given before goes with them.
it('moves a question to which the story comes back to the end, and takes a new answer', async () => {
  const reader = new Reader({
    scenes: [
      aScene(
        says('What else?', { i: 'menu' }),
        asks({ Lake: 'lake', Boat: 'boat', Nothing: 'end' }),
        says('Deep.', { i: 'lake', n: [to('menu')] }),
        says('Gone.', { i: 'boat', n: [to('menu')] }),
      ),
    ],
  });
  await reader.start();
  await reader.wait(6_000);
  await reader.choose('Lake');
  await reader.wait(8_000);
  expect(reader.lines).toEqual(['Deep.', 'What else?', '[Lake|Boat|Nothing]']);
  await reader.choose('Boat');
  await reader.wait(8_000);
  const lines = ['Deep.', 'Gone.', 'What else?', '[Lake|Boat|Nothing]'];
  expect(reader.lines).toEqual(lines);

  reader.close();
  reader.player.restartApp();
  await reader.open();
  await reader.wait(3_000);
  // The order after all the moves has to be stored as well, or a restart would put the question
  // back to the top.
  expect(reader.lines).toEqual(lines);
});

// The answer adds 1 to `dived`, which makes the variable a count of how often it took effect. If
// the restart gave the stored answer again, the sum would be 2.
it('gives an answer once, though the app ends right behind it and the question has come back since', async () => {
  const scene = aScene(
    says('What else?', { i: 'menu' }),
    asks({ Lake: { n: [to('lake')], vars: [{ key: 'dived', val: '+1' }] }, Nothing: 'end' }),
    says('Deep.', { i: 'lake', n: [to('menu')] }),
  );
  const reader = new Reader({ scenes: [scene] });
  await reader.start();
  await reader.wait(6_000);
  await reader.choose('Lake');
  reader.close();
  reader.player.restartApp();
  // The engine runs for a minute without a page, long enough for the question to be open again
  // before the chat is.
  await reader.wait(60_000);
  await reader.open();
  await reader.wait(10_000);
  expect(reader.lines).toEqual(['Deep.', 'What else?', '[Lake|Nothing]']);
  expect(await reader.player.varias.getVariable('dived')).toBe(1);
});

// Both scenes belong to the storyboard `lake` and have the same speaker, so the lines of the
// second follow in the same list. Their own ids keep 'One' and 'Two' apart there.
it('goes on with the next scene of the same contact in its place', async () => {
  const next = { n: [to('lake_2')], stb: 'lake' };
  const scenes: Scene[] = [
    sceneOf({ i: 'lake_1', ...next }, says('One', { i: 'one' })),
    sceneOf({ i: 'lake_2', stb: 'lake' }, says('Two', { i: 'two' })),
  ];
  const storyboards = [{ info: { i: 'lake' }, scenes: scenes.map(({ info }) => info) }];
  const reader = new Reader({ scenes, storyboards }, { progNext: true });
  await reader.start('lake_1');
  await reader.wait(12_000);
  expect(reader.lines).toEqual(['One', 'Two']);
  reader.leave();
  await reader.comeBack();
  expect(reader.lines).toEqual(['One', 'Two']);
});

// Here BEN speaks in the second scene, so it does not go on in this list. In a story by players
// (`ugc`) the large button leads on to it; in others it leads back.
it('leads on to whoever speaks next in a story by players once its reader has read the last line', async () => {
  for (const ugc of [true, false]) {
    const info = { stb: 'lake', ugc };
    const scenes: Scene[] = [
      sceneOf({ i: 'lake_1', n: [to('lake_2')], ...info }, says('One', { i: 'one' })),
      sceneOf({ i: 'lake_2', sc: BEN, ...info }, says('Two', { i: 'two', c: BEN })),
    ];
    const storyboards = [{ info: { i: 'lake' }, scenes: scenes.map(({ info }) => info) }];
    const reader = new Reader({ scenes, storyboards }, { progNext: true });
    await reader.start('lake_1');
    await reader.wait(12_000);
    expect([reader.lines, reader.button]).toEqual([['One'], ugc ? 'Skip ahead' : 'Back']);
    reader.close();
    reader.player.restartApp();
    await reader.open();
    // Just over the second for which ButtonIcon keeps the icon it begins with; any earlier the
    // button could not show its final state.
    await reader.wait(1_100);
    expect([reader.lines, reader.button]).toEqual([['One'], ugc ? 'Skip ahead' : 'Back']);
    reader.press();
    await reader.wait(0);
    // Takes the last navigation only, since others may have been recorded before the press.
    const way = reader.player.calls.findLast(([name]) => name.startsWith('navigation.'));
    expect(way).toEqual(ugc ? ['navigation.openChat', 'lake_2', { progNext: true }] : ['navigation.pop']);
    reader.close();
    // The second round needs services of its own; without the reset it would go on with those of
    // the first.
    TestBed.resetTestingModule();
  }
});

// 'Hi' opens the fork and also sends 'Well?', which leads to the same fork a minute later. By then
// the player has chosen 'Stay'. In the end the fork is open once more at the end of the list, its
// old answer is gone, and 'Well?' is not told twice.
it('leads back to a fork that another way had reached before', async () => {
  const reader = new Reader({
    scenes: [
      aScene(
        says('Hi', { n: [to('fork'), to('both')] }),
        asks({ Stay: 'stay', Go: 'end' }, { i: 'fork' }),
        says('Good.', { i: 'stay', p: 30, n: [to('both')] }),
        says('Well?', { i: 'both', p: 1, n: [to('fork')] }),
      ),
    ],
  });
  await reader.start();
  await reader.wait(10_000);
  await reader.choose('Stay');
  await reader.wait(HOUR_MS);
  expect(reader.lines).toEqual(['Hi', 'Well?', 'Good.', '[Stay|Go]']);
});

it('offers two decisions one after the other, and passes over one that has no answer', async () => {
  // No variable `key` is set, so the only option of `locked` falls away and the decision has
  // nothing to offer.
  const noKey = { n: [to('end')], conds: [when('key', true)] };
  const reader = new Reader({
    scenes: [
      aScene(
        says('So?', { n: [to('locked'), to('tea'), to('milk')] }),
        asks({ Open: noKey }, { i: 'locked' }),
        asks({ Tea: 'end' }, { i: 'tea' }),
        asks({ Milk: 'm5' }, { i: 'milk' }),
        says('Good.', { c: BEN }),
      ),
    ],
  });
  await reader.start();
  await reader.wait(8_000);
  // 'Tea' and 'Milk' are due together, but the second is held back until the first has its answer.
  expect(reader.lines).toEqual(['So?', '[Tea]']);
  await reader.choose('Tea');
  await reader.wait(5_000);
  expect(reader.lines).toEqual(['So?', 'Tea', '[Milk]']);
  await reader.choose('Milk');
  await reader.wait(10_000);
  expect(reader.lines).toEqual(['So?', 'Tea', 'Milk', 'Good.']);
  // 'Tea' leads to the end, yet the scene is over only when the other branch is told as well.
  expect(reader.player.varias.vars['ech_tale_cmp']).toBe(true);
});

// The request itself is replaced, so nothing begins again here; the test looks only at when it is
// made and with which ids.
it('begins a beat of a feed again only when the player agrees', async () => {
  const reader = new Reader({ scenes: [sceneOf({ i: 'tale', feed: 'kst' }, says('One'))] });
  const { player } = reader;
  await reader.start();
  await reader.wait(10_000);
  const request = vi.spyOn(player.engine, 'replayEcho').mockResolvedValue(undefined as never);
  const restart = 'app-chat-header button[aria-label=Restart]';
  // Names the button with which the next dialogs are answered.
  player.alertButton = 'Cancel';
  reader.press(restart);
  await reader.wait(1_000);
  expect(request).not.toHaveBeenCalled();
  player.alertButton = 'Restart';
  reader.press(restart);
  await reader.wait(1_000);
  expect(request).toHaveBeenCalledExactlyOnceWith({ projectId: 'tale', sceneId: 'tale' });
});

// The page is neither left nor entered: the event alone has to empty the list. Afterwards the same
// decision must be open to an answer, though the same scene had one before.
it('shows a scene anew that is opened over itself, and takes answers there', async () => {
  const reader = new Reader({ scenes: [aScene(says('Hi'), asks({ Yes: 'end' }))] });
  await reader.start();
  await reader.wait(5_000);
  await reader.choose('Yes');
  await reader.player.engine.startScene('tale', { anew: true });
  TestBed.inject(EventsService).publish('chatOpenedAgain');
  await reader.wait(100);
  expect(reader.lines).toEqual([]);
  await reader.wait(5_000);
  await reader.choose('Yes');
  await reader.wait(5_000);
  expect(reader.lines).toEqual(['Hi', 'Yes']);
});

// The scene carries `source: 'player'`. Restarting it has to empty the list and tell it from the
// beginning, with 'One' coming again in its own time.
it('begins a scene by players again, which no catalogue has', async () => {
  const reader = new Reader({ scenes: [{ ...sceneOf({ i: 'pier_1' }, says('One')), source: 'player' }] });
  await reader.start('pier_1');
  await reader.wait(10_000);
  reader.player.alertButton = 'Restart Echo';
  reader.press('app-chat-header button[aria-label=Restart]');
  await reader.wait(100);
  await reader.comeBack();
  expect(reader.lines).toEqual([]);
  await reader.wait(10_000);
  expect(reader.lines).toEqual(['One']);
});

it('counts the endings of an echo, and shows none where there are none', async () => {
  // Two endings exist and the line 'Splash.' reaches `lake`, hence '1 / 2'. The text under the
  // heading is the one in `r` whose `v` names that ending.
  const info = { e: [{ i: 'boat', mte: true }, { i: 'lake' }], r: [{ v: 'lake', t: 'You got wet.' }] };
  const fall = says('Splash.', { i: 'fall', enn: 'lake', n: [to('end')] });
  const reader = new Reader({
    scenes: [sceneOf({ i: 'tale', ...info }, fall), sceneOf({ i: 'other' }, says('Bye.'))],
  });
  await reader.start();
  await reader.wait(10_000);
  expect(reader.textOf('app-end-cards h2')).toEqual(['Game Over', '1 / 2']);
  expect(reader.textOf('app-end-cards p')[0]).toBe('You got wet.');
  reader.close();
  await reader.open();
  await reader.wait(3_000);
  // Opening the finished scene again must show the same count and not add to it.
  expect(reader.textOf('app-end-cards h2')).toEqual(['Game Over', '1 / 2']);
  reader.close();

  // A scene without endings: it does end, as the variable shows, but no card appears.
  const beat = new Reader({ scenes: [aScene(says('Bye.'))] });
  await beat.start();
  await beat.wait(10_000);
  expect(beat.player.varias.vars['ech_tale_cmp']).toBe(true);
  expect(beat.textOf('app-end-cards')).toEqual([]);
});

// The three scenes are made to be mixed up: two of them share their endings and the id of their
// line. Whatever the page kept from the scene before, such as the skip button or the end cards,
// would show in the next one.
it('keeps nothing of a scene when a link leads to another one', async () => {
  const endings = { e: [{ i: 'boat', mte: true }, { i: 'lake' }], r: [] };
  const lost = says('Splash.', { i: 'lost', gmo: true, enn: 'lake', n: [to('end')] });
  const reader = new Reader({
    scenes: [
      sceneOf({ i: 'beat', feed: 'kst' }, says('One'), says('Two', { p: 3 })),
      sceneOf({ i: 'smp_tale', ...endings }, lost),
      sceneOf({ i: 'tale', ...endings }, lost),
    ],
    variables: { sys_replay_kst: 1, ech_beat_cmp: true },
  });
  await reader.start('beat');
  await reader.wait(5_000);
  // The scene counts as finished before and its feed as being replayed, and in that state the wait
  // of three minutes can be skipped.
  expect(reader.button).toBe('Skip ahead');
  await reader.goTo('smp_tale');
  await reader.wait(10_000);
  // The text of a line with `gmo` belongs to the end of the game; in the list its place stays
  // empty. For `tale` the same text is the heading of the card, as the last expectation shows.
  expect(reader.lines).toEqual(['']);
  expect(reader.textOf('app-end-cards button')).toEqual(['Restart']);
  await reader.goTo('tale');
  await reader.wait(10_000);
  expect(reader.textOf('.game-over h2')).toEqual(['Splash.']);
});

// A scene left by a link has to run on without its chat. 'Two' is due after ten minutes, so after
// one minute only the other scene has ended, and after an hour both have.
it.each(['open', 'left'])('ends a scene whose chat was %s when a link led to another one', async state => {
  const reader = new Reader({
    scenes: [aScene(says('One'), says('Two', { p: 10 })), sceneOf({ i: 'other' }, says('Three', { i: 'three' }))],
  });
  await reader.start();
  await reader.wait(5_000);
  // In this variant the address changes while the page is out of sight, and it learns of that only
  // when it is entered again.
  if (state === 'left') reader.leave();
  await reader.goTo('other');
  if (state === 'left') await reader.comeBack();
  await reader.wait(60_000);
  const { vars } = reader.player.varias;
  expect([vars['ech_tale_cmp'], vars['ech_other_cmp']]).toEqual([undefined, true]);
  await reader.wait(HOUR_MS);
  expect(vars['ech_tale_cmp']).toBe(true);
});

it('says when a link leads to a scene that is not there, and shows no other in its place', async () => {
  const reader = new Reader({ scenes: [aScene(says('One'), asks({ Yes: 'end' }))] });
  await reader.start();
  await reader.wait(10_000);
  await reader.goTo('nowhere', false);
  await reader.wait(1_000);
  // One notice and an empty list: the lines of the scene before must not stay under an address
  // that is not theirs.
  expect([reader.lines, reader.textOf('blm-notice').length]).toEqual([[], 1]);
  await reader.goTo('tale');
  await reader.wait(5_000);
  // The notice has to go again as soon as the address names a scene that exists.
  expect([reader.lines, reader.textOf('blm-notice').length]).toEqual([['One', '[Yes]'], 0]);
});

it('shows the scene that was asked for last, however long another one takes to read', async () => {
  const reader = new Reader({ scenes: [aScene(says('One')), sceneOf({ i: 'long' }, says('Two'))] });
  await reader.start();
  const { engine } = reader.player;
  // Taken before the spy is set, otherwise the replacement would call itself.
  const read = engine.getCachedScene.bind(engine);
  vi.spyOn(engine, 'getCachedScene').mockImplementation(async id => {
    if (id === 'long') await new Promise(resolve => setTimeout(resolve, 500));
    return read(id);
  });
  // `long` needs half a second to be read and `tale` is asked for before that is over. The late
  // result must be dropped, or 'Two' would take the place of 'One'.
  await reader.goTo('long');
  await reader.goTo('tale');
  await reader.wait(5_000);
  expect(reader.lines).toEqual(['One']);
});

// A pause with games (`mng`) opens its sheet by itself within the first seconds. Once the player
// has chosen to wait, only the large button brings it back.
it('offers the games of a gate by itself once, and skips the wait there', async () => {
  const games = { mng: true, mngLev: [{ id: 'a', ty: 'flicker' }] };
  const reader = new Reader({ scenes: [aScene(says('One'), says('Two', { p: 180, ...games }))] });
  await reader.start();
  await reader.wait(6_000);
  expect(reader.footer).not.toMatch(/\d:\d/);
  reader.press('app-skip-sheet .wait');
  await reader.wait(2_000);
  expect(reader.textOf('app-skip-sheet')).toEqual([]);

  reader.press();
  await reader.wait(2_000);
  // At a gate the button does not skip but opens the sheet; the pause of three hours ends only
  // with the choice made there.
  expect(reader.lines).toEqual(['One']);
  reader.press('app-skip-sheet .skip');
  await reader.wait(2_000);
  expect(reader.lines).toEqual(['One', 'Two']);
  expect(reader.textOf('app-skip-sheet')).toEqual([]);
});

it('shows what lines have done to each other, also when nobody saw them come', async () => {
  // The third line changes the two before it: the first (`m1`) gets another text, the second
  // (`m2`) disappears.
  const changes = { eff: true, e_mm: true, e_mm_i: 'm1', e_mm_t: 'Nothing to see.', e_hm: true, e_hm_i: 'm2' };
  const reader = new Reader({
    scenes: [aScene(says('The code is 1234.'), says('Oops.'), says('Edited.', { p: 1, ...changes }))],
  });
  await reader.start();
  await reader.wait(5_000);
  expect(reader.lines).toEqual(['The code is 1234.', 'Oops.']);
  reader.close();
  // The changing line arrives while there is no page. The new one has to show the result, not the
  // old texts.
  await reader.wait(HOUR_MS);
  await reader.open();
  await reader.wait(1_000);
  expect(reader.lines).toEqual(['Nothing to see.', 'Edited.']);
});

// The seed makes a fixed sequence out of waiting, sleeping, pressing, leaving and restarting, so a
// run that fails can be repeated exactly.
it.each([1, 2, 3, 4, 5, 6, 7, 8])('tells all of a story however the player comes and goes (%i)', async seed => {
  const reader = new Reader({
    scenes: [
      aScene(
        says('Hi', { n: [to('plan'), to('hungry')] }),
        says('Where to?', { i: 'plan', p: 1, n: [to('where')] }),
        asks({ Lake: 'lake', Home: 'home' }, { i: 'where' }),
        says('Cold.', { i: 'lake', p: 30, n: [to('plan')] }),
        says('Bye', { i: 'home', p: 1, n: [to('end')] }),
        says('Soup?', { i: 'hungry', c: BEN, p: 3 }),
        asks({ Soup: 'soup' }),
        says('Hot.', { i: 'soup', c: BEN, p: 2 }),
      ),
    ],
  });
  const happenings = [
    () => reader.wait(1_500),
    () => reader.wait(30_000),
    () => reader.sleep(HOUR_MS),
    async () => reader.press(),
    async () => {
      reader.leave();
      await reader.wait(10_000);
      await reader.comeBack();
    },
    async () => {
      reader.close();
      reader.player.restartApp();
      await reader.open();
    },
  ];
  await reader.start();
  let goesHome = false;
  // The limit ends a story that is stuck, so that it fails at the expectation below instead of
  // running on forever.
  for (let turn = 1; turn < 300 && !reader.player.varias.vars['ech_tale_cmp']; turn++) {
    // The remainder of 7 gives 0 to 6, and 6 falls back to 0, the short wait. With seed 1, turn 1
    // gives 2, an hour of sleep, and turn 2 gives 6, so 1.5 seconds.
    await happenings[((turn * turn * seed + turn) % 7) % happenings.length]();
    const offered = reader.lines.at(-1);
    if (offered === '[Soup]') await reader.choose('Soup');
    if (offered !== '[Lake|Home]') continue;
    // 'Lake' leads back to the same question, so choosing it every time would never end. It is
    // taken once, then 'Home'.
    await reader.choose(goesHome ? 'Home' : 'Lake');
    goesHome = true;
  }
  await reader.wait(10_000);
  // Sorted, because two branches run side by side and their lines may mix in another order with
  // each seed. 'Lake' is missing, since the question came back and got a new answer.
  expect(reader.lines.toSorted()).toEqual(['Bye', 'Cold.', 'Hi', 'Home', 'Hot.', 'Soup', 'Soup?', 'Where to?']);
});

it('asks for the name when the player chooses to say it', async () => {
  const reader = new Reader({
    scenes: [
      aScene(
        says('Who is it, [username]?', { usn: true }),
        asks({ 'I am [username].': { n: [to('hello')], usn: true }, Nobody: 'end' }),
        says('Hello, [username]!', { i: 'hello', usn: true }),
      ),
    ],
  });
  const { player } = reader;
  const asked = () => player.calls.filter(([name]) => name === 'alert').length;
  await reader.start();
  await reader.wait(10_000);
  // Without a name, a line drops its placeholder together with the comma, while an option shows
  // the word 'Name' in its place. Reading alone must not open the dialog.
  expect([reader.lines, asked()]).toEqual([['Who is it?', '[I am Name.|Nobody]'], 0]);

  player.alertButton = 'Cancel';
  await reader.choose('I am Name.');
  // Whoever cancels has not answered: the decision stays open and can be tapped again.
  expect([reader.lines.at(-1), asked()]).toEqual(['[I am Name.|Nobody]', 1]);

  // The spaces around the entry have to be cut off. The name then also appears in the line that
  // was told before it was known.
  Object.assign(player, { alertButton: 'OK', alertEntry: { text: ' Ada ' } });
  await reader.choose('I am Name.');
  await reader.wait(10_000);
  expect(reader.lines).toEqual(['Who is it, Ada?', 'I am Ada.', 'Hello, Ada!']);
});

// With a single option, cancelling must not block the story. The answer counts, and its text does
// without the name: 'It is me.'.
it('takes an answer without the name where there is no other', async () => {
  const answer = { 'It is me, [username].': { n: [to('end')], usn: true } };
  const reader = new Reader({ scenes: [aScene(says('Who is it?'), asks(answer))] });
  reader.player.alertButton = 'Cancel';
  await reader.start();
  await reader.wait(10_000);
  await reader.choose('It is me, Name.');
  expect(reader.lines.at(-1)).toBe('It is me.');
});

// Sending is replaced once by a promise that never settles. The answer can still be there
// afterwards only if it was kept before the engine confirmed anything.
it('keeps an answer although the app ends in the instant of the tap', async () => {
  const reader = new Reader({ scenes: [aScene(says('Still there?'), asks({ Yes: 'end', No: 'end' }))] });
  await reader.start();
  await reader.wait(10_000);
  // The engine does not hear of it any more.
  vi.spyOn(TestBed.inject(Answers), 'send').mockReturnValueOnce(new Promise(() => {}));
  await reader.choose('Yes');
  reader.close();
  await reader.open();
  await reader.wait(5_000);
  expect(reader.lines).toEqual(['Still there?', 'Yes']);
});

it('stages a chat that nobody has played, and keeps the own one as it was', async () => {
  const reader = new Reader({ scenes: [aScene(says('One'), asks({ Yes: 'end', No: 'end' }))] });
  await reader.start();
  await reader.wait(10_000);
  expect(reader.lines).toEqual(['One', '[Yes|No]']);
  // A copy, since the engine could hand out the very object it goes on working with, and a change
  // to that would then escape the comparison at the end.
  const before = structuredClone(await reader.player.engine.getCachedScene('tale'));
  TestBed.inject(EventsService).publish('screenshotMockRuvevoBoathouseChat');
  await vi.waitFor(() => expect(reader.lines).toHaveLength(7));
  // An hour passes to show that the staged chat does not go on by itself, and it offers no large
  // button either.
  await reader.wait(HOUR_MS);
  expect(reader.textOf('app-main-button button')).toEqual([]);
  expect(reader.lines[1]).toBe('Then show it to me.');

  reader.leave();
  await reader.comeBack();
  await reader.wait(5_000);
  // Leaving ends the staging; the own chat returns with its decision still open.
  expect(reader.lines).toEqual(['One', '[Yes|No]']);
  expect(await reader.player.engine.getCachedScene('tale')).toEqual(before);
  // Nothing of the staged chat may be stored, or it would still be there after a restart.
  expect([...reader.player.stored.keys()].filter(key => key.includes('screenshot'))).toEqual([]);
});
