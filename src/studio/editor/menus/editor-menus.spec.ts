/** The menus of the editor, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask, type Entry } from '../../../kit/ask';
import { projectPlace } from '../../places';
import type { StudioItem } from '../../records';
import { anEditor } from '../../testing/an-editor';
import { choose, say, set, write } from '../../testing/write-items';
import { EditorMenus } from './editor-menus';
import { ItemDetails } from './item-details';
import { Languages } from './languages';

/** Opens menus, and chooses from each what is called so. Answers what the last one offered. */
function menus() {
  const ask = TestBed.inject(Ask);
  const editorMenus = TestBed.inject(EditorMenus);
  return async (item: StudioItem, ...choices: string[]): Promise<string[]> => {
    // Stays empty when contextMenu returns without opening a menu, and so an empty answer below
    // means that none came.
    let offered: readonly Entry<string>[] = [];
    // One choice is used up per menu, so 'Special formatting', 'Narrative passage' answers the
    // first menu and then the one it opens. The spy is set anew with each call, since it has to
    // fill the offered list of that call.
    vi.spyOn(ask, 'pick').mockImplementation(async (_, entries) => {
      offered = entries;
      const choice = choices.shift();
      // With no choices left, or a text that is not on offer, the key is null: the menu closes and
      // nothing is done.
      return entries.find(({ text }) => text === choice)?.key ?? null;
    });
    await editorMenus.contextMenu(item);
    return offered.map(({ text }) => text);
  };
}

it('offers a fork other things than a line, and a contest its own', async () => {
  const { desk } = await anEditor(
    write(say('mara', 'Hm'), choose(['Go', 'Geh'], ['Stay', 'Bleib']), say('mara', 'Yes', 'Ja', { pres: true })),
  );
  const open = menus();
  // The third line was written with pres, which matters only once a preset is open.
  const [line, fork, locked] = desk.path();
  const forLines = ['Pause before this message', 'Effect', 'Branch', 'Delete message'];
  expect(await open(line)).toEqual(expect.arrayContaining(forLines));
  const offered = await open(fork);
  expect(offered).toContain('Delete path');
  for (const text of forLines) expect(offered).not.toContain(text);

  desk.presetId.set('spring');
  // A line with pres has no menu here. The fork has one, but its first tap merely moves the focus
  // to it, and the second opens the menu.
  expect(await open(locked)).toEqual([]);
  expect(await open(fork)).toEqual([]);
  expect(desk.focusedStepId()).toBe(fork.i);
  expect(await open(fork)).toContain('Delete decision');
});

it('gives a line one form at a time, and effects one after another', async () => {
  const { desk, stored } = await anEditor(write(say('mara', 'Hm', 'Hm', { sys: true, crd: true })));
  const open = menus();
  // Read from the path anew each time, so that a step starts from the line as the step before left
  // it.
  const line = () => desk.path()[0];
  await open(line(), 'Special formatting', 'Narrative passage');
  // The line began with sys and crd; choosing another form has to switch both off, not just add
  // cro.
  expect(stored(line())).toMatchObject({ cro: true, sys: false, crd: false, nar: false });
  await open(line(), 'Special formatting', 'None');
  expect(stored(line())).toMatchObject({ cro: false, sys: false });

  await open(line(), 'Effect', 'Fast Fade');
  const details = TestBed.inject(ItemDetails);
  const effects: unknown[] = [stored(line())!['eff']];
  // Four taps go once round: from e_ff over e_sf, e_vb and e_fl back to e_ff, so the last entry
  // equals the first.
  for (let taps = 0; taps < 4; taps++) {
    await details.switchEffect(line());
    effects.push(stored(line())!['eff']);
  }
  expect(effects).toEqual(['e_ff', 'e_sf', 'e_vb', 'e_fl', 'e_ff']);
});

it('lets only authors and admins say who speaks', async () => {
  const { desk, put, backend, uid, projectId } = await anEditor(
    write(say('mara', 'Hm'), say('mara', 'Well', 'Na', { ath: 'june' })),
  );
  const details = TestBed.inject(ItemDetails);
  const speakers = () => desk.path().map(({ c, sys }) => (sys ? 'system' : c));
  // While this player still counts as an admin, even the line whose ath is june can be changed.
  await details.switchContact(desk.path()[1]);
  expect(speakers()).toEqual(['mara', 'system']);

  await put(`collabs/${uid}`, { id: uid });
  await backend.player.documents.delete(projectPlace(projectId, 'admins', uid));
  // The role reaches the desk through the mirror, so the taps below must wait for it, or they
  // would still be those of an admin.
  await expect.poll(() => desk.mirror()?.role).toBe('collab');
  // Both lines are tapped, but only the first turns to system; the one whose ath is june stays as
  // the admin left it.
  for (const item of desk.path()) await details.switchContact(item);
  expect(speakers()).toEqual(['system', 'system']);
});

it('keeps a pause that is given no length, and writes names without blanks', async () => {
  const { desk, stored } = await anEditor(write(say('mara', 'Hm', 'Hm', { pau: true, minu: 5 }), set('old')));
  const details = TestBed.inject(ItemDetails);
  const [line, setting] = desk.path();
  const type = vi.spyOn(TestBed.inject(Ask), 'askText');
  // None of these gives a length: '0' is zero, '' and 'x' hold no number, and null is no text at
  // all. So minu has to stay 5.
  for (const typed of ['0', '', 'x', null]) {
    type.mockResolvedValue(typed);
    await details.editPauseMinutes(line);
    // '0' is a truthy string, so it goes to the line together with 'x', while '' and null go to
    // the setting.
    await details.editKey(typed ? line : setting);
  }
  expect(stored(line)).toMatchObject({ minu: 5 });
  type.mockResolvedValue('2.7');
  await details.editPauseMinutes(line);
  type.mockResolvedValue('saw the rain');
  await details.editKey(setting);
  // 2.7 is cut to 2, not rounded to 3, and the blanks of the name become underscores.
  expect([stored(line), stored(setting)]).toMatchObject([{ minu: 2 }, { k: 'saw_the_rain' }]);
});

it('counts what is not translated, and tidies texts before they are', async () => {
  // Four texts can be translated: Hallo, Karte on the card, Ja and Nein. Answer 5 has no text and
  // does not count. Hallo and Ja have English already, which leaves 2 for EN and 4 for each other
  // language.
  const { desk, said } = await anEditor([
    { i: '1', frs: true, m: '\n\nHallo', m_EN: 'Hello', crd: true, cdi: { h: 'Karte' }, n: '2' },
    { i: '2', spl: true, chs: '3', o: [{ i: '3', m: 'Ja', m_EN: 'Yes' }, { i: '4', m: 'Nein' }, { i: '5' }] },
  ]);
  const ask = TestBed.inject(Ask);
  const languages = TestBed.inject(Languages);
  const choices = vi.spyOn(ask, 'choose').mockResolvedValue(null);
  await languages.checkTranslations();
  expect(Object.values(choices.mock.calls[0][1])).toEqual([
    '2 EN übersetzen',
    '4 FR übersetzen',
    '4 ES übersetzen',
    '4 PT übersetzen',
    'OK',
  ]);
  await languages.setTranslation('EN');
  // Of two line breaks at the start one is left, and the English text that was there is kept.
  expect(said()).toEqual(['\nHallo', 'Ja']);
  expect(desk.getStep('1')).toMatchObject({ m_EN: 'Hello' });
});
