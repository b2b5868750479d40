/*
 * Opens the level browser on a real screen with two things replaced: fetch, which delivers the
 * list of story levels, and the opener, which would start a game. Each test sets the game and look
 * through the address, taps through the page and checks what is listed, what the opener was given
 * and what is stored. The numbers of test levels come from the real lists, so a change to those
 * lists changes the expected counts here.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { BackButton } from '../../kit/back';
import { MinigameOpener } from '../../minigames/frame/opener';
import { KeyValueStore } from '../../platform/key-value-store';
import { TelemetryService } from '../../shell/telemetry';
import { openScreen } from '../../testing/screen';
import { MinigameLevelsPage } from './levels-page';

/**
 * One level belongs to Flicker. The types merge and detective both belong to the game 'merge',
 * which is why that game is expected to have two in stories.
 */
const LEVELS = [
  { ty: 'flicker', id: 'ha1_1_flicker_eye_easy', story: 'Mirefall', scene: 'ha1_1' },
  { ty: 'merge', id: 'kst_merge', story: 'Kestrine', scene: 'kst_letter' },
  { ty: 'detective', id: 'ha1_merge', story: 'Mirefall', scene: 'ha1_2' },
];

/**
 * The answer is a function because the body of a Response can be read only once: each fetch has to
 * get a new one.
 */
async function open(queryParams: Record<string, string>, answer = () => Response.json(LEVELS)) {
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => answer());
  const play = vi.spyOn(TestBed.inject(MinigameOpener), 'open').mockResolvedValue(null);
  // The address has to be set before the page is opened, as the page starts with the game and look
  // it finds there.
  await TestBed.inject(Router).navigate([], { queryParams });
  const screen = await openScreen(MinigameLevelsPage);
  return {
    ...screen,
    play,
    async playLevel(label: string): Promise<void> {
      const levels = screen.all('.level');
      // Compares the whole label, not a part of it, and clicks the first match. A label that is
      // not listed makes the test fail here with a TypeError.
      levels.find(level => level.querySelector('code')!.textContent === label)!.click();
      await screen.settle();
    },
  };
}

// The address would be that of the next test, too.
afterEach(() => history.replaceState(null, '', '/'));

it('lists the levels of a game by difficulty, and goes back to the games and then out', async () => {
  const screen = await open({ game: 'flicker' });
  expect(screen.text()).toContain('1 in stories · 265 test levels');
  // The heading counts all 265 test levels, but only the 53 of the difficulty shown are drawn,
  // after the one from the stories.
  expect(screen.all('.level')).toHaveLength(1 + 53);
  await screen.tap('Nightmare');
  // The device's back button leads from the levels to the list of games. Opening Flicker again
  // then still has Nightmare chosen.
  TestBed.inject(BackButton).press();
  await screen.settle();
  expect(screen.text()).toContain('Pick a game');
  await screen.tap('Flicker Trace the symbol');
  expect(screen.all('[aria-selected=true]').map(chip => chip.textContent.trim())).toEqual(['Nightmare']);
  await screen.tap('Back');
  const navigation = TestBed.inject(NavController);
  // With nothing to pop, leaving has to fall back on the settings.
  vi.spyOn(navigation, 'pop').mockResolvedValue(false);
  const leave = vi.spyOn(navigation, 'navigateBack').mockResolvedValue(true);
  await screen.tap('Back');
  expect(leave).toHaveBeenCalledExactlyOnceWith('/settings');
});

it('plays all that the chat shows as one game in one look, also without a level', async () => {
  // The look 'hacking' belongs to another game, so this also shows that a look that does not fit
  // the game does no harm.
  const { playLevel, play, text } = await open({ game: 'merge', look: 'hacking' });
  expect(text()).toContain('2 in stories · 1 test level');
  await playLevel('Free play');
  expect(play).toHaveBeenCalledWith({ id: '', ty: 'merge' }, { inputs: { debugPauseMode: true } });
});

it('keeps how a level ended, for each look, until the ticks are cleared', async () => {
  const screen = await open({ game: 'gridreset', look: 'reset_cam' });
  // The same level is won and then lost. One mark each time means that the later outcome replaces
  // the earlier one.
  for (const outcome of ['won', 'lost'] as const) {
    screen.play.mockResolvedValueOnce({ outcome });
    await screen.playLevel('Easy');
    expect(screen.all(`.${outcome} .mark`)).toHaveLength(1);
  }
  const [first, second] = screen.play.mock.calls.map(([{ id }]) => id);
  expect(first).toMatch(/^test_0000_reset_easy_s\w{4}$/);
  // The id gets a new ending for each run, so the mark cannot hang on the id that was played.
  expect(second).not.toBe(first);
  await screen.tap('Occult');
  expect(screen.all('.mark')).toHaveLength(0);
  await screen.leave();

  // A newly opened page still shows the lost level, so the result came from storage. Clearing
  // leaves an empty record there and does not remove the key.
  const later = await open({ game: 'gridreset', look: 'reset_cam' });
  expect(later.all('.lost')).toHaveLength(1);
  await later.tap('Clear ticks');
  expect([later.all('.mark').length, localStorage.getItem('minigame_levels_results')]).toEqual([0, '{}']);
});

it('counts nothing while a level is played, and counts again however that ends', async () => {
  const { page, play } = await open({ game: 'memory' });
  const telemetry = TestBed.inject(TelemetryService);
  play.mockImplementation(async () => {
    // Checked inside the opener, the only moment at which a level is running. If this failed, its
    // error would replace 'broken' and the expectation below would notice.
    expect(telemetry.testPlay).toBe(true);
    throw new Error('broken');
  });
  await expect(page.play({ key: 'a', label: 'a', detail: '', id: 'a' })).rejects.toThrow('broken');
  expect(telemetry.testPlay).toBe(false);
});

it('lets the tutorial come again with the next level', async () => {
  const store = TestBed.inject(KeyValueStore);
  await store.write({ sequence_tutorial_seen_chain: true, sequence_tutorial_seen_recall: true });
  const { tap, playLevel, text } = await open({ game: 'sequence' });
  await tap('Show tutorial again');
  expect(await store.get('sequence_tutorial_seen_chain')).toBeNull();
  // The button is found by its new words after the first tap. Playing a level then brings back the
  // old ones.
  await tap('Tutorial will show on the next level');
  await playLevel('Hard sample');
  expect(text()).toContain('Show tutorial again');
});

it('says which list it cannot read, and leaves the other one usable', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  // The first answer is no JSON, the second is the proper list. A third request would find no
  // answer and fail. The 53 test levels are there from the start, and the retry adds the one from
  // the stories.
  const answers = [() => new Response('<html>'), () => Response.json(LEVELS)];
  const screen = await open({ game: 'flicker' }, () => answers.shift()!());
  expect(screen.text()).toContain('Could not load the levels: Unexpected token');
  expect(screen.all('.level')).toHaveLength(53);
  await screen.tap('Try again');
  expect(screen.all('.level')).toHaveLength(54);
});

it('plays on where the app has no list of the stories’ levels', async () => {
  // A missing list counts as an empty one, without the message that an unreadable list brings. No
  // look is given, so the first of the game, Breach, is shown.
  const { text } = await open({ game: 'lockon' }, () => new Response('', { status: 404 }));
  expect(text()).toContain('No scene uses Breach levels yet.');
  expect(text()).toContain('Test levels 5');
});
