/*
 * Plays minigames to their end, inside a story, from their own menu and from the list of levels.
 * The story tests share openGame, which fills the store, opens a chat and enters the game behind a
 * given answer. Winning takes hints, a look at the pictures on the board, or solutions read from
 * the content. The last group plays nothing through: on a low, wide screen it measures whether
 * games fit their page and their buttons can be reached.
 */
import { readFileSync } from 'node:fs';
import type { BrowserContext, Page } from '@playwright/test';
import { fillStore } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';

/** Begins the chat in which each answer leads to a wait with games, and opens the first game. */
async function openGame(context: BrowserContext, address: string, answer: string): Promise<Page> {
  const variables = { var_stt_lang: 'EN', var_dev_debugMode: 'true', var_usr_name: 'Wren' };
  // The store is filled before the page is opened, so that the story finds the name and the
  // language when it starts.
  await fillStore(context, address, { ...variables, gridreset_tutorial_seen: true });
  const page = await context.newPage();
  await page.goto('/applets/feed/kst');
  await page.locator('[data-feed-anchor-id=kst_sampler_games]').tap();
  await page.getByRole('button', { name: answer }).tap();
  await playToContinue(page);
  return page;
}

/**
 * Enters the game from the dialog that holds up the story. After a defeat the same dialog comes
 * back, so the first test calls this a second time.
 */
async function playToContinue(page: Page): Promise<void> {
  await page.getByRole('dialog', { name: 'Play to continue' }).getByRole('button', { name: 'Play to continue' }).tap();
}

test('a story waits behind a game that is lost, is offered again, and goes on once it is won', async ({
  context,
  backend,
}) => {
  const page = await openGame(context, backend.address, 'The lamps');
  const game = page.locator('app-gridreset-game');
  // There are seven moves, and who switches the same lamps on and off wastes them.
  for (let move = 0; move < 7; move++) await game.locator('.cell').first().tap();
  // The lost game has to be gone before the next one is entered, or the hints below could be asked
  // of the old board.
  await expect(game).toHaveCount(0);
  await playToContinue(page);

  const hint = game.getByRole('button', { name: 'Hint' });
  // There are as many hints as moves to make.
  for (const left of [2, 1, 0]) {
    await hint.tap();
    await expect(hint).toContainText(String(left));
    await game.locator('[aria-describedby=gridreset-hint]').tap();
  }
  await expect(game).toHaveCount(0);
  // This line stands behind the game in the chat, so it shows that the win let the story go on.
  await expect(page.locator('app-chat-line', { hasText: 'I can hear my own screws' })).toBeVisible();
});

test('pairs are found and filed by keys alone', async ({ context, backend }) => {
  // openGame fills the same store again with entries of its own, which don't include this one.
  await fillStore(context, backend.address, { memory_tutorial_seen: true });
  const page = await openGame(context, backend.address, 'The evidence');
  const game = page.locator('app-memory-game');
  const cells = game.locator('.board-cell');
  // Whoever knows what lies where goes straight to the first thing that is pinned.
  const findPair = () =>
    game.evaluate(element => {
      const pictureIn = (place: Element) => place.querySelector('img')?.src;
      // A place is still open as long as it isn't marked fulfilled. The loop below asks four
      // times, once for each pair to be filed, so there is one to find.
      const wanted = pictureIn(element.querySelector('.target:not(.fulfilled)')!);
      const cards = [...element.querySelectorAll('.board-cell')];
      // Gives the positions of the first two cards with the wanted picture: if cells 3 and 7 show
      // it, the result is [3, 7].
      return cards.flatMap((cell, n) => (pictureIn(cell) === wanted ? [n] : [])).slice(0, 2);
    });
  for (const filed of [1, 2, 3, 4]) {
    // Cards and pins that were filed are replaced first.
    await expect(game.locator('.anim-vanish, .fading, .fulfilled')).toHaveCount(0);
    const pair = await findPair();
    // These locators go by position and are looked up anew at each use, so they hold only while
    // the cards stay where they are.
    const [one, other] = pair.map(cell => cells.nth(cell));
    // Once to turn the two, once to pick one up and put it on the other. Each step is seen before the next.
    for (const card of [one, other]) {
      await card.press('Enter');
      await expect(card).toHaveClass(/is-open/);
    }
    await one.press('Enter');
    await expect(one).toHaveClass(/picked/);
    await other.press('Enter');
    // After the fourth pair the game closes, so 4/4 might be gone before it could be read.
    if (filed < 4) await expect(game).toContainText(`${filed}/4`);
  }
  await expect(game).toHaveCount(0);
  await expect(page.locator('app-chat-line', { hasText: 'I feel like the ark' })).toBeVisible();
});

test('who has won two levels of signal flow closes the second, and is back in the menu', async ({ page }) => {
  // The path is relative, so the tests have to be started from the folder that contains content.
  const levels = JSON.parse(readFileSync('content/documents/signal-flow.json', 'utf8')) as Record<
    string,
    { solution: string }
  >;
  // The page of the first level can stay in the document behind the second, so the board is looked
  // for on the visible page alone.
  const game = page.locator('.ion-page:not(.ion-page-hidden) app-signal-flow-board');
  const solve = async (id: string) => {
    // A solution is itself JSON inside a string and lists the number of taps for each tile. [0, 2,
    // 1] would leave tile 0 alone, tap tile 1 twice and tile 2 once. It relies on the board's
    // buttons standing in the order of its tiles.
    const turns = JSON.parse(levels[`signal-flow/${id}`].solution) as number[];
    for (const [tile, count] of turns.entries()) {
      for (let turn = 0; turn < count; turn++) await game.getByRole('button').nth(tile).tap();
    }
  };
  await page.goto('/applets/signal-flow');
  await page.locator('.levels button').first().tap();
  await solve('signal_1');
  await page.getByRole('button', { name: 'Next Level' }).tap();
  // Waits for the second level's address, so that its solution isn't tapped into the first board.
  await expect(page).toHaveURL(/signal_2$/);
  await solve('signal_2');
  await expect(page.getByRole('dialog', { name: 'ON AIR' })).toBeVisible();
  await page.locator('.ion-page:not(.ion-page-hidden)').getByRole('button', { name: 'Close' }).tap();
  // One Close has to lead to the menu, although two levels were opened on the way.
  await expect(page).toHaveURL(/\/applets\/signal-flow$/);
  await expect(page.locator('.levels button').first()).toBeVisible();
});

/** What is pushed out of sight when something else comes into it, though no finger could bring it back. */
function whatMoves(page: Element): string[] {
  // The list grows while the loop walks it, so it climbs from the frame through slots, parents and
  // shadow hosts up to the root element, where there is no parent or host left.
  const around = [page];
  for (const element of around) {
    const parent = element.assignedSlot ?? element.parentElement ?? (element.getRootNode() as ShadowRoot).host;
    if (parent) around.push(parent);
  }
  return around
    .filter(element => {
      // The browser limits the value to what the element can scroll. One whose content fits reads
      // back 0 and is dropped; one with 30 pixels too many reads back 30 and is reported. Setting
      // it to 0 again keeps the later measurements true.
      element.scrollTop = 100;
      const moved = element.scrollTop;
      element.scrollTop = 0;
      return moved;
    })
    .map(({ tagName, className }) => `${tagName} ${className}`);
}

test.describe('on a phone that lies on its side', () => {
  test.use({ viewport: { width: 740, height: 360 } });

  /** By the game's name in the list of levels, with the level that fills its page most, and what begins it. */
  const GAMES = [
    ['decrypt', 'decrypt_43'],
    ['signal-flow', 'signal_60'],
    ['hidden-object', 'porch_morning', 'START SEARCHING'],
    ['memory', 'Hard sample', 'START'],
    ['sequence', 'Hard sample', 'START'],
    ['merge', 'Free play'],
    ['flicker', 'circle'],
    ['gridreset', 'Nightmare'],
    ['lockon', 'Nightmare'],
    ['secondlook', 'Nightmare (porch)'],
  ];
  // Makes one test per game. Entries with two items leave start undefined, and their games begin
  // without a further tap.
  for (const [game, level, start] of GAMES) {
    test(`all of ${game} can be seen and reached`, async ({ context, backend }) => {
      const seen = ['dc', 'decrypt', 'merge', 'flicker', 'gridreset', 'lockon'].map(name => [
        `${name}_tutorial_seen`,
        true,
      ]);
      await fillStore(context, backend.address, { var_stt_lang: 'EN', ...Object.fromEntries(seen) });
      const page = await context.newPage();
      await page.goto(`/minigame-levels?game=${game}`);
      await page
        .getByRole('region', { name: /levels/ })
        .getByRole('button', { name: level })
        .first()
        .tap();
      const frame = page.locator('.MINIGAME__MODAL > .ion-page');
      if (start) await frame.getByRole('button', { name: start }).tap();
      // A second button shows that the game itself has been drawn. Measured earlier, an empty
      // frame would pass.
      await expect(frame.getByRole('button').nth(1)).toBeVisible();
      await expect(frame.locator('app-tutorial-card')).toHaveCount(0);
      expect(await frame.evaluate(whatMoves)).toEqual([]);
      // all() doesn't wait but takes the buttons that are there now, hence the checks before it.
      // The ratio of 0.99 leaves room for fractions of a pixel.
      for (const button of await frame.getByRole('button').all()) await expect(button).toBeInViewport({ ratio: 0.99 });
      // Counts pictures that hang more than 4 pixels below the element two levels up. With that
      // element ending at 200, a picture ending at 204 passes and one at 205 counts. Games without
      // such pictures give 0.
      const overhanging = frame.locator('app-merge-picture img, app-memory-picture img').evaluateAll(pictures => {
        const bottomOf = (element: Element) => element.getBoundingClientRect().bottom;
        // Some hang at a slant.
        return pictures.filter(picture => bottomOf(picture) > bottomOf(picture.parentElement!.parentElement!) + 4)
          .length;
      });
      expect(await overhanging).toBe(0);
      await expectNoBarrier(page);
    });
  }
});
