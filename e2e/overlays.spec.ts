/*
 * Checks that alerts, sheets and cards neither outstay their welcome nor vanish too early. The
 * tests look at what is left on the screen after overlays close together, after a step back, and
 * after a long press has ended. The last one makes the screen low and the letters large, and
 * expects the buttons of a card to be in full view without scrolling.
 */
import { expect, test } from './app.ts';

test('the screen is open again after two alerts that close at once', async ({ page }) => {
  await page.goto('/settings');
  const screen = page.locator('ion-router-outlet');
  // The alerts are created by hand below, and present exists only once the element has been
  // defined.
  await page.waitForFunction(() => customElements.get('ion-alert'));
  await page.evaluate(async () => {
    const alerts = ['One', 'Two'].map(header => Object.assign(document.createElement('ion-alert'), { header }));
    for (const alert of alerts) {
      document.querySelector('ion-app')!.append(alert);
      // Awaiting each present lays the second alert over the first. Both are then dismissed
      // without waiting for one another, which is the case under test.
      await (alert as HTMLIonAlertElement).present();
    }
    await Promise.all(alerts.map(alert => (alert as HTMLIonAlertElement).dismiss()));
  });
  // An open overlay hides the outlet from screen readers and stops the body from scrolling. Either
  // mark left behind would keep the screen shut although no alert is visible.
  await expect(screen).not.toHaveAttribute('aria-hidden', 'true');
  await expect(page.locator('body')).not.toHaveClass(/backdrop-no-scroll/);
});

test('a sheet goes with the page that it lies over', async ({ page }) => {
  await page.goto('/applets');
  await page.getByRole('button', { name: 'More' }).tap();
  await page.getByRole('button', { name: 'Themes' }).tap();
  await page
    .getByRole('button', { name: /See all assets/ })
    .first()
    .tap();
  // The sheet has to be open before the step back, or its absence afterwards would prove nothing.
  await expect(page.locator('ion-modal h1')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/\/applets$/);
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a sheet that a held finger has opened stays when the finger lifts', async ({ page, context }) => {
  await page.goto('/applets/feed/kst');
  await page.locator('[data-feed-anchor-id=kst_goodnight]').tap();
  const line = page.locator('app-chat').getByText('soup you hate');
  await expect(page.locator('app-decision-options button').first()).toBeVisible();
  const { x, y } = (await line.boundingBox())!;
  const touches = await context.newCDPSession(page);
  // The touch starts 9 pixels inside the line's corner, so that it lands on the line and not on
  // its edge. The finger stays down until touchEnd is sent.
  await touches.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 9, y: y + 9 }] });
  await page.waitForTimeout(900);
  await touches.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  // Gives the sheet time to close by mistake. Checked at once, a sheet that is about to close
  // would still be found.
  await page.waitForTimeout(1_000);
  await page.getByRole('button', { name: 'Cancel' }).tap();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a card on a phone that lies on its side shows its buttons, with large letters, too', async ({ newPhone }) => {
  const page = await newPhone({ variables: { dev_debugMode: true } });
  await page.setViewportSize({ width: 844, height: 390 });
  await page.goto('/settings');
  // Doubles the root font size, on which sizes in rem depend. It comes after goto, as a new load
  // would drop the style.
  await page.addStyleTag({ content: 'html { font-size: 200%; }' });
  for (const [card, button] of [
    ['Sign-in sheet', 'Not now'],
    ['Wait options', 'Previous conversation'],
    ['Grammatical Gender', 'Cancel'],
  ]) {
    // The event is sent straight to the button, so it doesn't matter whether the button is in view
    // on the low screen.
    await page.getByRole('button', { name: card }).dispatchEvent('click');
    const choice = page.getByRole('button', { name: button });
    // This has to come before the tap, which would scroll a hidden button into view by itself.
    await expect(choice).toBeInViewport({ ratio: 1 });
    await choice.tap();
    await expect(choice).toHaveCount(0);
  }
});
