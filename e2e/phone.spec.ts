/** What the phone itself asks of the app: its back button, and links that open the app. */
import type { Page } from '@playwright/test';
import { STATES } from '../src/testing/states/index.ts';
import { setVariables } from '../tools/set-variables.ts';
import { expect, test } from './app.ts';

// Init scripts run before the page's own scripts, so the app finds this platform name as it
// starts. The hook covers the page of this fixture; the page from newPhone gets the script again
// in its own test.
test.beforeEach(({ page }) => page.addInitScript('window.CapacitorCustomPlatform = { name: "android" }'));

type Hear = (event: unknown) => void;

/** One press. The framework does not hear the button before the browser had nothing else to do. */
const pressBack = (page: Page) =>
  page.waitForFunction(() => {
    // waitForFunction runs this body again until it returns true. Events are dispatched
    // synchronously, so when ionBackButton answers at once, isHeard is true on return and the
    // rounds end there: two deaf rounds and a heard one make one press for the app.
    let isHeard = false;
    document.addEventListener('ionBackButton', () => (isHeard = true), { once: true });
    document.dispatchEvent(new Event('backbutton'));
    return isHeard;
  });

test('it leaves a screen, and the one beneath knows that it is the first', async ({ page }) => {
  await page.goto('/applets');
  await page.getByRole('button', { name: 'More' }).tap();
  await page.getByRole('button', { name: 'Settings' }).tap();
  await expect(page).toHaveURL(/\/applets\/settings$/);
  // The locator is looked up anew at every use, so it follows whichever screen is shown. Ionic
  // keeps the screens beneath in the document, marked as hidden, and without the filter their
  // arrows would count as well.
  const arrow = page.locator('.ion-page:not(.ion-page-hidden)').getByRole('button', { name: 'Back', exact: true });
  await expect(arrow).toHaveCount(0);
  await page.getByRole('button', { name: 'Language' }).tap();
  await expect(page).toHaveURL(/\/language$/);
  await expect(arrow).toBeVisible();
  await pressBack(page);
  await expect(page).toHaveURL(/\/applets\/settings$/);
  await expect(arrow).toHaveCount(0);
});

test('it closes one overlay a press', async ({ page, context, backend }) => {
  await setVariables(context, backend.address, ['dev_debugMode=true']);
  await page.goto('/applets/settings');
  // A click sent straight to the button skips the checks of a tap, and includeHidden finds a
  // button under an open overlay. The second one lies beneath the modal by then, where a real tap
  // would not get through.
  const tap = (button: string) =>
    page.getByRole('button', { name: button, includeHidden: true }).first().dispatchEvent('click');
  await tap('Basic alert');
  await expect(page.locator('ion-modal')).toBeVisible();
  await tap('Factory reset');
  await expect(page.locator('ion-alert')).toBeVisible();
  await pressBack(page);
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expect(page.locator('ion-modal')).toBeVisible();
  await pressBack(page);
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('it leaves nobody behind while their progress is on its way', async ({ newPhone }) => {
  const page = await newPhone(STATES['signedIn']);
  await page.addInitScript('window.CapacitorCustomPlatform = { name: "android" }');
  let isSlow = false;
  // Sockets are routed if they open after this call, so it comes before goto. Setting onMessage
  // replaces the forwarding from page to backend alone: once isSlow is true, what the app sends is
  // dropped, while messages from the backend still come in.
  await page.routeWebSocket(/./, app => {
    const backend = app.connectToServer();
    app.onMessage(message => void (isSlow || backend.send(message)));
  });
  await page.goto('/applets/account');
  await page.getByRole('button', { name: /^Sync my data/ }).tap();
  isSlow = true;
  await page.getByRole('button', { name: 'Sync now' }).tap();
  const card = page.getByText('Please hold...');
  await expect(card).toBeVisible();
  await pressBack(page);
  // The card is visible before the press as well, so a check made at once would pass before a
  // wrong step back could show.
  await page.waitForTimeout(500);
  await expect(card).toBeVisible();
  await expect(page).toHaveURL(/\/applets\/account$/);
});

test('a link opens its place, also where the phone has begun the app anew on the screen that it showed', async ({
  page,
}) => {
  await page.addInitScript(() => {
    const App = { name: 'App', methods: [{ name: 'addListener' }] };
    // Plays the native half of Capacitor's App plugin: a listener for appUrlOpen becomes one on
    // window, and hear gets the detail of the event, here { url }.
    const nativeCallback = async (_plugin: string, _method: string, { eventName }: { eventName: string }, hear: Hear) =>
      window.addEventListener(eventName, event => hear((event as CustomEvent).detail));
    Object.assign(window, { Capacitor: { PluginHeaders: [App], nativeCallback } });
  });
  await page.goto('/applets/feed/kst');
  await expect(page.locator('#boot-splash')).toHaveCount(0);
  await page.evaluate(() => {
    const detail = { url: 'larkmoorhills://play/applets/weather' };
    window.dispatchEvent(new CustomEvent('appUrlOpen', { detail }));
  });
  await expect(page).toHaveURL(/\/applets\/weather$/);
});

test('a browser takes the links of the app, too', async ({ page }) => {
  await page.goto('/play/coop/duo/ABCD');
  await expect(page).toHaveURL(/\/coop\/duo\/ABCD$/);
});

test('phones learn which links open the app', async ({ request }) => {
  for (const file of ['assetlinks.json', 'apple-app-site-association']) {
    const answer = await request.get(`/.well-known/${file}`);
    expect(answer.headers()['content-type']).toBe('application/json');
    expect(JSON.stringify(await answer.json())).toContain('example.larkmoorhills.app');
  }
});
