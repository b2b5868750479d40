/*
 * Drives the home screen by touch and checks what outlasts a gesture, a theme switch or a detour.
 * The first test drags a favourite with raw touch events, then walks through the unfolded phone
 * and reloads to see that the new order was kept. The second reads the browser's running
 * animations right after a switch to light mode, and the third counts on a single step back
 * leading home. Each test opens its own page and shares no state with the others.
 */
import { expect, test } from './app.ts';

test('a finger arranges the favourites, unfolds the phone and finds its way back from the lowest row', async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 560 });
  await page.goto('/applets');
  const favourites = page.getByRole('group', { name: 'Favourites' }).getByRole('button');
  await expect(favourites).toHaveText(['Kestrine', 'Murmurwell', 'Socials', 'Radio', 'More']);

  const browser = await page.context().newCDPSession(page);
  // Raw touches go through the DevTools protocol, because a drag needs start, move and end as
  // separate steps. Called without points, as for touchEnd, it sends the empty list that the
  // protocol expects there. The cast merely satisfies the type.
  const touch = (type: string, ...touchPoints: { x: number; y: number }[]) =>
    browser.send('Input.dispatchTouchEvent', { type: type as 'touchStart', touchPoints });
  const middle = async (name: string) => {
    const { x, y, width } = (await favourites.filter({ hasText: name }).boundingBox())!;
    return { x: x + width / 2, y: y + 20 };
  };
  // Both places are measured before the finger goes down, while the row is still at rest.
  const [from, to] = [await middle('Kestrine'), await middle('Socials')];
  await touch('touchStart', from);
  // The move has to wait for this text: sent earlier, it could arrive before the icon is held, and
  // nothing would be dragged.
  await expect(page.getByText('Kestrine is picked up')).toBeAttached();
  await touch('touchMove', to);
  await touch('touchEnd');
  // Kestrine goes from place 0 to place 2, where Socials was, and Murmurwell and Socials each move
  // up by one.
  await expect(favourites).toHaveText(['Murmurwell', 'Socials', 'Kestrine', 'Radio', 'More']);

  await favourites.last().tap();
  await page.getByRole('button', { name: 'Close' }).tap();
  // A ratio of 1 asks for the whole icon, so a row that is still partly pushed out of view fails.
  await expect(favourites.first()).toBeInViewport({ ratio: 1 });
  await favourites.last().tap();
  await page.getByRole('button', { name: 'Themes' }).tap();
  await expect(page).toHaveURL(/\/applets\/themes$/);
  await page.reload();
  await expect(favourites.nth(2)).toHaveText('Kestrine');
});

test('light and dark change in one step, without colours that lag behind', async ({ page }) => {
  await page.goto('/applets/themes');
  await expect(page.getByRole('heading', { name: 'Fog Lamp' })).toBeVisible();
  const lagging = await page.getByRole('button', { name: 'Light Mode' }).evaluate(async (button: HTMLElement) => {
    button.click();
    // The first callback runs before its frame is styled. By the second, a frame has been drawn,
    // so transitions that the click set off are in the list.
    for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
    // Keeps CSS transitions of properties that end in "color", such as background-color, and
    // returns the tag names so that a failure tells which elements lag.
    return document
      .getAnimations()
      .filter(animation => animation instanceof CSSTransition && /color$/.test(animation.transitionProperty))
      .map(({ effect }) => (effect as KeyframeEffect).target?.tagName);
  });
  // Makes sure that the switch took place. Otherwise an empty list would prove nothing.
  await expect(page.locator('app-homescreen.light')).toBeVisible();
  expect(lagging).toEqual([]);
});

test("the phone's back button doesn't lead into what the player has left by the screen's own", async ({ page }) => {
  await page.goto('/applets');
  await page.getByRole('button', { name: 'Kestrine' }).first().tap();
  for (let visit = 0; visit < 2; visit++) {
    await page.getByRole('button', { name: 'Settings' }).first().tap();
    await expect(page).toHaveURL(/\/settings$/);
    await page.locator('app-settings').getByRole('button', { name: 'Back' }).tap();
    await expect(page).toHaveURL(/\/applets\/feed\/kst$/);
  }
  // After two visits to the settings, one step back has to reach the home screen. An entry left
  // over from either visit would be met here first.
  await page.goBack();
  await expect(page).toHaveURL(/\/applets$/);
});
