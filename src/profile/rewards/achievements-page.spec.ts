/*
 * Runs the achievements album as a whole page against a test backend with two small worlds. The
 * shared helper stores one earned badge, cuts the connection if asked to, opens the page and adds
 * a reader that turns stickers into short strings. The tests then enter the page again, switch
 * worlds, tap and hold badges, and look at sets that are empty or cannot be read.
 */
import { TestBed } from '@angular/core/testing';
import { ModalsService } from './modals';
import { VariasService } from '../../shell/variables/varias';
import { PageComponent } from '../../kit/page';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { ScrapbookService } from '../scrapbook/scrapbook';
import { AchievementsAppletPage } from './achievements-page';

const badge = (id: string) => ({ id, t: id.toUpperCase(), r: 2 });
/**
 * Without badges the set has no group at all, instead of one empty group. With badges the title
 * serves as the group's id too.
 */
const set = (t: string, ...badges: string[]) => ({
  info: { t, d: '' },
  achievements: badges.length ? [{ id: t, t, rows: [{ achs: badges.map(badge) }] }] : [],
});
const LAKE = 'achievements2/lkh/langs/EN';
const WELL = 'achievements2/shb/langs/EN';
const DOCUMENTS = {
  'contexts/lkh': { ord: 1, t: 'Kestrine', ach: true },
  'contexts/shb': { ord: 2, t: 'Murmurwell', ach: true },
  [LAKE]: set('Lake', 'ach_a', 'ach_b'),
  [WELL]: set('Well', 'ach_c'),
};

async function open(documents: Record<string, object> = DOCUMENTS, isOffline = false) {
  // Switching worlds scrolls the page, which these tests have no interest in.
  vi.spyOn(PageComponent.prototype, 'scrollToTop').mockReturnValue();
  const backend = testBackend({ documents });
  TestBed.configureTestingModule({ providers: backend.providers });
  await TestBed.inject(VariasService).keepHere('ach_a', true);
  // Cut after the variable is stored and before the page loads, so that it is the reading of the
  // badges that fails.
  if (isOffline) backend.cut();
  const screen = await openScreen(AchievementsAppletPage);
  // An earned badge reads as its name and another in brackets: ACH_A next to (ACH_B).
  const stickers = () =>
    screen.all('button.sticker').map(button => {
      const name = button.querySelector('img')!.alt;
      return button.classList.contains('collected') ? name : `(${name})`;
    });
  return { ...screen, backend, stickers };
}

it('shows what was earned, also elsewhere since the last visit, and goes with the world', async () => {
  const { page, settle, stickers, tap, text } = await open();
  expect(text()).toContain('Lake1/2');
  expect(stickers()).toEqual(['ACH_A', '(ACH_B)']);
  await TestBed.inject(VariasService).keepHere('ach_b', true);
  // The album does not follow variables, so the newly kept ach_b shows up only after the refresh
  // that entering brings.
  page.ionViewDidEnter();
  await settle();
  expect(stickers()).toEqual(['ACH_A', 'ACH_B']);
  await tap('Murmurwell');
  expect(stickers()).toEqual(['(ACH_C)']);
  // The switch is remembered in a variable, not just on the page.
  expect(await TestBed.inject(VariasService).getVariable('current_achievements_context')).toBe('shb');
});

it('opens every badge on a tap, and keeps only those that were earned', async () => {
  const { all } = await open();
  const detail = vi.spyOn(TestBed.inject(ModalsService), 'presentAchievementDetail').mockResolvedValue();
  const keep = vi.spyOn(TestBed.inject(ScrapbookService), 'keep').mockResolvedValue();
  for (const sticker of all('button.sticker')) {
    sticker.click();
    // Shift+F10 is the keyboard's usual way to a context menu and takes the place of holding the
    // sticker.
    sticker.dispatchEvent(new KeyboardEvent('keydown', { key: 'F10', shiftKey: true }));
  }
  expect(detail.mock.calls.map(([, row, { id }, setId]) => [row, id, setId])).toEqual([
    [null, 'ach_a', 'lkh'],
    [null, 'ach_b', 'lkh'],
  ]);
  // ach_b got the same key but is not earned, so a single call remains.
  expect(keep.mock.calls).toEqual([[{ kind: 'badge', src: '/media/images/ach_a.png', title: 'ACH_A' }]]);
});

// The second case replaces the document of 'shb' by one without ach. That leaves a single world
// with achievements, and the message no longer names it.
it.each([
  ['one of several worlds', {}, "You haven't discovered any achievements in the context of “Kestrine” yet."],
  ['the only world', { 'contexts/shb': { t: 'Murmurwell' } }, 'You have not yet discovered any achievements.'],
])('says that there is nothing in %s', async (_, documents, words) => {
  const { text } = await open({ ...DOCUMENTS, [LAKE]: set('Lake'), ...documents });
  expect(text()).toContain(words);
});

it('does not say that there is nothing where it could not be read', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const { backend, stickers, tap, text } = await open(DOCUMENTS, true);
  expect(text()).toContain('This is lost in the fog.');
  expect(text()).not.toContain('discovered');
  backend.restore();
  // The retry has to read the set again, and ach_a still counts because it was stored before the
  // cut.
  await tap('Try again');
  expect(stickers()).toEqual(['ACH_A', '(ACH_B)']);
});
