/** Players set their clocks ahead to skip a wait. What they write then stands where it belongs, and is refused nowhere. */
import type { Timestamp } from '../src/platform/documents.ts';
import { STATES } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { unpublish } from './unpublish.ts';

const DAY_MS = 86_400_000;

// Wren's page runs two days ahead while the test and the backend keep the real time. She writes a
// letter, publishes a story and posts a comment through the pages, and then the test reads the
// stored times from the backend.
test(
  'a letter, a story and a comment bear the right time, though the clock is two days ahead',
  { tag: '@hosted' },
  async ({ newPhone, backend }) => {
    await unpublish('umbrella7', backend);
    const began = Date.now();
    const wren = await newPhone(STATES.author);
    await wren.clock.install({ time: began + 2 * DAY_MS });
    await wren.goto('/support');
    // The rehearsed database may keep from a phone what is written just as it begins to listen.
    await expect(wren.getByText('Write to us right here.')).toBeVisible();
    await wren.getByPlaceholder('Write a message').fill('Where is my umbrella?');
    await wren.getByRole('button', { name: 'Send' }).tap();
    await expect(wren.locator('app-letter-bubble', { hasText: 'Where is my umbrella?' })).toBeVisible();
    // A letter with the right time, held against the phone's own clock, would be two days old.
    // "Today" needs both to be reckoned alike.
    await expect(wren.getByText('Today')).toBeVisible();

    await wren.goto('/quest_project?projectId=umbrella7');
    await wren.getByRole('button', { name: 'Veröffentlichen Das Popcorn' }).tap();
    await wren.locator('ion-alert').getByRole('button', { name: 'Fortfahren' }).tap();
    await expect(wren.getByText('Glückwunsch!')).toBeVisible();

    await wren.goto('/applets/ugc/umbrella7');
    await wren.getByRole('button', { name: 'Comments' }).tap();
    await wren.getByRole('textbox', { name: 'Comment as Wren' }).fill('It was mine.');
    await wren.getByRole('button', { name: 'Post' }).tap();
    await expect(wren.getByText('It was mine.')).toBeVisible();

    // Takes the latest document of a folder by the given field, so a time that lies ahead would
    // come first and be caught. Times may be milliseconds or a `Timestamp` in seconds. Twelve
    // hours of difference are allowed, which leaves room for a slow run but not for the 48 hours
    // of the wrong clock.
    const rightly = async (folder: string, field: string) => {
      const found = await backend.data.list(folder.split('/'), { orderBy: field, descending: true, limit: 1 });
      const at = found[0].data[field] as number | Timestamp;
      return Math.abs((typeof at === 'number' ? at : at.seconds * 1_000) - began) < DAY_MS / 2;
    };
    expect(await rightly('csupport/threads/threads', 'lastIn')).toBe(true);
    expect(await rightly('cugc/catalogue/catalogue', 'crat')).toBe(true);
    expect(await rightly('cugc/comments/comments', 'at')).toBe(true);
  },
);
