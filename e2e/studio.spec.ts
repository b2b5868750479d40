/** Two authors in two towns write one scene, each on their own phone, and play it to each of its ends. */
import type { Page } from '@playwright/test';
import { projectPlace } from '../src/studio/places.ts';
import { STATES } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';
import { runFast } from './fast-clock.ts';
import { tunnelFor } from './tunnel.ts';

const SCENE = '/quest_editor?projectId=umbrella7&sceneId=opening';

const speaksEnglish = { stt_lang: 'EN', stt_darkmode: 'never' };
const field = (page: Page) => page.getByRole('textbox', { name: 'Write a message...' });
/**
 * hasText looks for a part of the text and ignores case, so a few words are enough to find a line,
 * and a line typed in two pieces is found by either.
 */
const bubble = (page: Page, text: string) => page.locator('app-item-block .bubble', { hasText: text });
const answer = (page: Page, text: string) =>
  page.getByRole('group', { name: 'Decision', exact: true }).getByRole('button', { name: text });

/** The line stands, and the next one can be typed at once. */
async function write(page: Page, text: string): Promise<void> {
  // Typing adds to what the field holds and does not replace it. The checks below therefore matter
  // to the next call: if the field were not empty, two lines would become one, and without the
  // focus a person could not type on.
  await field(page).pressSequentially(text);
  await page.getByRole('button', { name: 'Send', exact: true }).tap();
  await expect(bubble(page, text)).toBeInViewport({ ratio: 1 });
  await expect(field(page)).toHaveValue('');
  await expect(field(page)).toBeFocused();
}

/**
 * Starts from the open editor and takes one choice. The caller has to leave the chat again before
 * the next playtest.
 */
async function playtest(page: Page, choice: string): Promise<void> {
  await page.getByRole('button', { name: 'Options', exact: true }).tap();
  await page.getByRole('button', { name: 'Playtest' }).tap();
  await page.locator('app-decision-options').getByRole('button', { name: choice }).tap();
}

test(
  'two authors write a scene together, fork it, join its ways and play them',
  { tag: '@hosted' },
  async ({ newPhone }) => {
    test.slow();
    // The variables come after the spread and so replace those of the state. Each author has a
    // phone of their own, and what one sees of the other has come by way of the backend.
    const wren = await newPhone({ ...STATES['author'], variables: speaksEnglish });
    const june = await newPhone({ ...STATES['coAuthor'], variables: speaksEnglish });
    for (const page of [wren, june]) {
      await page.goto(SCENE);
      await expect(bubble(page, 'Sehr geehrte')).toBeVisible();
    }

    // These words are typed but not sent, so June can see that somebody is typing. The next call
    // adds " wurde abgegeben." to them and sends both as one line, "Ihr Schatten wurde abgegeben."
    await field(wren).pressSequentially('Ihr Schatten');
    await expect(june.getByText('Fundbüro is typing...')).toBeVisible();
    await write(wren, ' wurde abgegeben.');
    await expect(bubble(june, 'Ihr Schatten wurde abgegeben.')).toBeInViewport();

    // After a decision is added, the first line written becomes the text of the chosen option, and
    // the second one is the line that follows it. June does the same below for "Option 2".
    await wren.getByRole('button', { name: 'Add a decision' }).tap();
    await write(wren, 'Ich hole ihn ab.');
    await write(wren, 'Er wartet am Schalter.');

    // June goes another way, and Wren stays on hers.
    await answer(june, 'Option 2').tap();
    await write(june, 'Wirklich meiner?');
    await write(june, 'Er sagt ja.');
    await expect(answer(wren, 'Wirklich meiner?')).toBeVisible();
    // June's option has arrived at Wren's phone, yet Wren still sees the line of her own way and
    // not June's. What she writes next therefore continues "Ich hole ihn ab."
    await expect(bubble(wren, 'Er wartet am Schalter.')).toBeVisible();
    await expect(bubble(wren, 'Er sagt ja.')).toBeHidden();
    await write(wren, 'Bitte bringen Sie Licht mit.');

    // Both ways lead to the same last line.
    const last = june.getByRole('listitem').filter({ hasText: 'Er sagt ja.' });
    // A connection starts at the last line of one way and ends at a line of the other. June starts
    // it at "Er sagt ja.", changes to the first way while it is open, and taps the line there.
    // Back on her own way, that line has to come last.
    await last.getByRole('button', { name: 'Create connection' }).tap();
    await expect(june.getByText('Connection from Er sagt ja. to ...')).toBeVisible();
    await answer(june, 'Ich hole ihn ab.').tap();
    await bubble(june, 'Bitte bringen Sie Licht mit.').tap();
    await answer(june, 'Wirklich meiner?').tap();
    await expect(june.locator('.bubble').last()).toContainText('Bitte bringen Sie Licht mit.');
    await expectNoBarrier(june);

    // The fast clock is for the playing, which waits for lines to appear, and is set before the
    // reload that starts the app again.
    await runFast(wren);
    await wren.reload();
    // Each way is told by a line of its own, and both must go on to the line that they share.
    for (const [choice, line] of [
      ['Ich hole ihn ab.', 'Er wartet am Schalter.'],
      ['Wirklich meiner?', 'Er sagt ja.'],
    ]) {
      await playtest(wren, choice);
      const chat = wren.locator('app-chat');
      await expect(chat.locator('.bubble', { hasText: line })).toBeVisible();
      await expect(chat.locator('.bubble', { hasText: 'Bitte bringen Sie Licht mit.' })).toBeVisible();
      await wren.locator('app-chat-footer').getByRole('button', { name: 'Back' }).tap();
    }
  },
);

test('a tap reaches the line on which the finger was put, though a new one moves the list meanwhile', async ({
  newPhone,
}) => {
  const wren = await newPhone({ ...STATES['author'], variables: speaksEnglish });
  await wren.goto(`/quest_editor?projectId=umbrella7&sceneId=thanks`);
  const line = bubble(wren, 'Kommen Sie bis sechs');
  await expect(line).toBeVisible();
  await wren.evaluate(() => {
    const lines = document.querySelector<HTMLElement>('app-path-list')!;
    // The list grows by 120 pixels when the finger comes down, so its lines can move before the
    // finger is lifted. once keeps this to the first touch. The line has to be marked as the
    // current one all the same.
    document.addEventListener('touchstart', () => (lines.style.paddingBottom = '120px'), { once: true });
  });
  await line.tap();
  await expect(line).toHaveAttribute('aria-current', 'true');
});

test('an author whose scene is deleted is led back to the storyboard', async ({ newPhone, backend }) => {
  const wren = await newPhone({ ...STATES['author'], variables: speaksEnglish });
  await wren.goto('/quest_scenes?projectId=umbrella7');
  await wren.getByRole('button', { name: 'Abholung' }).tap();
  await wren.getByRole('button', { name: 'Öffnen' }).tap();
  await expect(bubble(wren, 'Sie sind pünktlich.')).toBeVisible();
  // The scene is deleted in the backend directly while its editor is open, so the app learns of it
  // from outside and not by an action of its own.
  await backend.data.write({ type: 'delete', path: projectPlace('umbrella7', 'scenes', 'collect') });
  await expect(wren.getByText('Diese Szene gibt es nicht mehr')).toBeVisible();
  await wren.getByRole('button', { name: 'OK' }).tap();
  await expect(wren).toHaveURL(/quest_scenes/);
});

test('an author who is taken out of a project hears it once, and is led back to their others', async ({
  newPhone,
  backend,
}) => {
  const wren = await newPhone({ ...STATES['author'], variables: speaksEnglish });
  await wren.goto('/quest_projects');
  await wren
    .getByRole('button', { name: /Schirm Nr. 7/ })
    .first()
    .tap();
  await wren
    .getByRole('button', { name: /Szenen/ })
    .first()
    .tap();
  await wren.getByRole('button', { name: 'Abholung' }).tap();
  await wren.getByRole('button', { name: 'Öffnen' }).tap();
  await expect(bubble(wren, 'Sie sind pünktlich.')).toBeVisible();
  // Every admin of the project is taken out, in a single write, and not Wren alone. "as const"
  // keeps the type of each write the literal "delete", which map would otherwise widen to string.
  const admins = await backend.data.list(projectPlace('umbrella7', 'admins'));
  await backend.data.write(
    ...admins.map(({ id }) => ({ type: 'delete' as const, path: projectPlace('umbrella7', 'admins', id) })),
  );
  await expect(wren.getByText('Dieses Projekt gibt es nicht mehr')).toBeVisible();
  await expect(wren).toHaveURL(/quest_projects/);
  // Wren came through the project and its scenes to the editor. One alert, counted after the way
  // back, means that those screens did not each add their own.
  await expect(wren.locator('ion-alert')).toHaveCount(1);
});

test('what an author does in a tunnel is there, though they close the app in it', async ({ newPhone }) => {
  const wren = await newPhone({ ...STATES['author'], variables: speaksEnglish });
  const june = await newPhone({ ...STATES['coAuthor'], variables: speaksEnglish });
  // The tunnel belongs to Wren's context, so June's phone stays connected, and the page that Wren
  // opens later is under the same tunnel.
  const { enterTunnel, leaveTunnel } = await tunnelFor(wren.context());
  const menu = async (text: string, entry: string) => {
    await wren.getByRole('button', { name: `Options: ${text}` }).tap();
    await wren.locator('ion-action-sheet').getByRole('button', { name: entry }).tap();
    // The next menu may open while this one still goes.
    await expect(wren.locator('ion-action-sheet')).toHaveCount(0);
  };
  await wren.goto(`/quest_editor?projectId=umbrella7&sceneId=thanks`);
  // The scene has to be loaded before the connection goes, for the edits below are made to what is
  // already on the phone.
  await expect(bubble(wren, 'Für Sie liegt')).toBeVisible();
  enterTunnel();
  await menu('Kommen Sie bis sechs', 'Delete');
  // Branch opens another way beside "Für Sie liegt", and the line written next gives that way its
  // text. This is why it is looked for among the answers at the end.
  await menu('Für Sie liegt', 'Branch');
  await write(wren, 'Wir haben nichts für Sie.');
  await wren.getByRole('button', { name: /Messages in this scene/ }).tap();
  await wren.getByRole('textbox', { name: 'Title of this scene:' }).fill('Ohne Finderlohn');
  await wren.getByRole('button', { name: 'OK' }).tap();
  await expect(wren.getByTitle('Ohne Finderlohn')).toBeVisible();
  // Closing the page ends the running app but not its context, so whatever the edits left in the
  // browser's storage is there for the page opened next.
  await wren.close();

  leaveTunnel();
  const again = await wren.context().newPage();
  await again.goto(SCENE);
  await expect(bubble(again, 'Sehr geehrte')).toBeVisible();
  await again.goto(`/quest_editor?projectId=umbrella7&sceneId=thanks`);
  await june.goto(`/quest_editor?projectId=umbrella7&sceneId=thanks`);
  // Wren's new page shows that her edits outlasted the closing, and June's that they reached the
  // backend once the tunnel was left. Both look for the branch, the deleted line and the new
  // title.
  for (const page of [again, june]) {
    await answer(page, 'Wir haben nichts für Sie.').tap();
    await expect(bubble(page, 'Wir haben nichts für Sie.')).toBeVisible();
    await expect(bubble(page, 'Kommen Sie bis sechs')).toBeHidden();
    await expect(page.getByTitle('Ohne Finderlohn')).toBeVisible();
  }
});
