/*
 * Exercises the service that reads, marks and pays badges, with real variables on a test backend
 * and the alerts replaced by spies. The helper writes the variables first; a test then runs a
 * check, which has to come before a claim, and reads the marks back as short words. The cases
 * cover the order in which groups open, payment, claims from another phone, late answers and
 * failed reads. The last test needs no service and shuffles plain badges.
 */
import { TestBed } from '@angular/core/testing';
import { MolertsService } from '../../alerts/molerts';
import { Ledger } from '../../shell/variables/ledger';
import { VariasService } from '../../shell/variables/varias';
import { EventsService } from '../../platform/events';
import { testBackend } from '../../testing/backend';
import { AchievementsService } from './achievements';
import { AchievementBadge, AchievementGroup, badgesOf, shuffleMarks } from './badges';

const badge = (id: string, more: Partial<AchievementBadge> = {}): AchievementBadge => ({ id, t: id, r: 2, ...more });
/**
 * Puts the badges into a single row, which marks() below relies on when it reads rows[0].
 */
const group = (id: string, ...badges: AchievementBadge[]): AchievementGroup => ({
  id,
  t: id,
  rows: [{ achs: badges }],
});
/**
 * Has to match the path that getAchievements builds, such as achievements2/lkh/langs/EN.
 */
const path = (set: string, language = 'EN') => `achievements2/${set}/langs/${language}`;

/**
 * ach_b differs twice: it is earned by reaching progress 12 instead of by a variable of its own,
 * and it pays nutrition, not tickets.
 */
const LAKE = {
  info: { t: 'Lake', d: '' },
  achievements: [
    group('one', badge('ach_a'), badge('ach_b', { prog: 12, nutrew: true })),
    group('two', badge('ach_blightmoor'), badge('ach_d')),
  ],
};
/**
 * 'lkh' has no German text, which the language test needs to see the English one used in its
 * place.
 */
const DOCUMENTS = {
  [path('lkh')]: LAKE,
  [path('shb')]: { info: { t: 'Well', d: '' }, achievements: [group('wish', badge('ach_a'))] },
  [path('shb', 'DE')]: { info: { t: 'Brunnen', d: '' }, achievements: [] },
};

async function setUp(variables: Record<string, unknown> = {}) {
  const backend = testBackend({ documents: DOCUMENTS });
  const alerts = { alert_ticketsGained: vi.fn(), alert_nutritionGained: vi.fn() };
  TestBed.configureTestingModule({
    providers: [...backend.providers, { provide: MolertsService, useValue: alerts }],
  });
  const varias = TestBed.inject(VariasService);
  for (const [key, value] of Object.entries(variables)) await varias.setVariable(key, value, true, true);
  const achievements = TestBed.inject(AchievementsService);
  const rewarded = vi.fn();
  TestBed.inject(EventsService).subscribe('reputation', rewarded);
  // Searches anew on each call, because reading a set replaces the badge objects and an old
  // reference would no longer be marked.
  const find = (id: string) => achievements.achievements.flatMap(badgesOf).find(one => one.id === id)!;
  // Gives one list for each group, such as ['open', 'claimed', '-']. Claimed is asked first, since
  // a claimed badge can be accomplished as well.
  const marks = () =>
    achievements.achievements.map(({ active, rows }) => [
      active ? 'open' : 'closed',
      ...rows[0].achs.map(one => (one.rewarded ? 'claimed' : one.accomplished ? 'earned' : '-')),
    ]);
  // Passes on the answer of claimReward: the id of the next group if this claim finished its own,
  // otherwise null.
  const claim = (id: string) => {
    const holder = achievements.achievements.find(one => badgesOf(one).includes(find(id)))!;
    return achievements.claimReward(holder, null, find(id), 'lkh');
  };
  return { achievements, alerts, backend, claim, find, marks, rewarded, varias };
}

// Each case gives the variables, the expected marks and the id of the group to show. In the
// second, progress 12 just reaches what ach_b asks for, and ach_d stays unmarked because its group
// is closed. In the third, rew_ach_a is enough without ach_a. In the fourth, ha2_std earns
// ach_blightmoor once the first group is done. In the last, the variable of a group marks all its
// badges as claimed.
it.each([
  [
    'nothing yet',
    {},
    [
      ['open', '-', '-'],
      ['closed', '-', '-'],
    ],
    'one',
  ],
  [
    'progress counts',
    { ach_a: true, sys_prog_kst: 12, ach_d: true },
    [
      ['open', 'earned', 'earned'],
      ['closed', '-', '-'],
    ],
    'one',
  ],
  [
    'claimed on another phone',
    { rew_ach_a: true },
    [
      ['open', 'claimed', '-'],
      ['closed', '-', '-'],
    ],
    'one',
  ],
  [
    'all claimed, and an episode has begun',
    { rew_ach_a: true, rew_ach_b: true, ha2_std: true },
    [
      ['open', 'claimed', 'claimed'],
      ['open', 'earned', '-'],
    ],
    'two',
  ],
  [
    'all finished',
    { rew_one: true, rew_two: true },
    [
      ['open', 'claimed', 'claimed'],
      ['open', 'claimed', 'claimed'],
    ],
    'two',
  ],
])('opens group after group: %s', async (_, variables, marked, shown) => {
  const { achievements, marks } = await setUp(variables);
  expect(await achievements.checkAchievements('lkh')).toBe(shown);
  expect(marks()).toEqual(marked);
  // Checks are counted up and down, so the flag falls when the last one ends.
  expect(achievements.checking).toBe(false);
});

it('pays each reward once and opens the next group with the last one', async () => {
  // Earns both badges of the first group, so that claiming them finishes it.
  const { achievements, alerts, claim, marks, rewarded, varias } = await setUp({ ach_a: true, sys_prog_kst: 12 });
  await achievements.checkAchievements('lkh');
  // Neither claim sees the badge marked when it starts, so the reward variable has to stop the
  // second. Both answer null: one because ach_b is still unclaimed, the other because it was not
  // paid.
  expect(await Promise.all([claim('ach_a'), claim('ach_a')])).toEqual([null, null]);
  // One reward of 2, where paying both claims would give 4.
  expect(await varias.getVariable('sys_tickets')).toBe(2);
  // Its group is still closed and the badge therefore unmarked, so the claim ends at the first
  // test.
  expect(await claim('ach_d')).toBeNull();
  expect(await claim('ach_b')).toBe('two');
  // The claim starts a new check without waiting for it, and it is this check that stores rew_one.
  await vi.waitFor(() => expect(varias.vars['rew_one']).toBe(true));
  expect(await varias.getVariable('sys_nutrition')).toBe(2);
  expect(marks()[1][0]).toBe('open');
  expect([alerts.alert_ticketsGained.mock.calls, alerts.alert_nutritionGained.mock.calls]).toEqual([[[2]], [[2]]]);
  expect(rewarded.mock.calls).toEqual([
    [{ source: 'achievement', id: 'ach_a' }],
    [{ source: 'achievement', id: 'ach_b' }],
  ]);
});

it('promises nothing for a badge that another phone has claimed meanwhile', async () => {
  const { achievements, alerts, backend, claim, find, varias } = await setUp({ ach_a: true });
  const { uid } = await backend.player.auth.signInAnonymously();
  TestBed.inject(Ledger).takeover(uid, []);
  await achievements.checkAchievements('lkh');
  // Goes straight into the account after the check has run, as a second phone would do it. The
  // badge still looks unclaimed here, so the claim has to ask the account.
  await backend.write(`sync/${uid}/vars_a/rew_ach_a`, { v: true });
  expect(await claim('ach_a')).toBeNull();
  // The badge takes on the mark although nothing was paid, so it is not offered again.
  expect([find('ach_a').rewarded, await varias.getVariable('sys_tickets')]).toEqual([true, 0]);
  expect(alerts.alert_ticketsGained).not.toHaveBeenCalled();
});

it('takes up the other story or language, and drops answers that come late', async () => {
  const { achievements } = await setUp();
  // 'shb' is wanted last, so the answer for 'lkh' is dropped even if it arrives later.
  await Promise.all([achievements.checkAchievements('lkh'), achievements.checkAchievements('shb')]);
  expect(achievements.info?.t).toBe('Well');
  await achievements.getAchievements('shb', 'DE');
  expect(achievements.info?.t).toBe('Brunnen');
  await achievements.getAchievements('lkh', 'DE');
  expect(achievements.info?.t).toBe('Lake');
});

it('does not take a failed read for an empty set', async () => {
  const { achievements, backend } = await setUp();
  backend.cut();
  await expect(achievements.checkAchievements('lkh')).rejects.toThrow();
  // The flag has to fall after a failure too, or the service would seem busy for good.
  expect(achievements.checking).toBe(false);
  backend.restore();
  // The failed read left no set marked as held, so the same request reads again instead of
  // returning early.
  expect(await achievements.checkAchievements('lkh')).toBe('one');
});

it('unfolds one badge at a time, and asks for its tutorial while it is open', async () => {
  const { achievements, find, varias } = await setUp();
  // No set is held yet, so this must do nothing. Had it kept the variable, the second call would
  // return early and leave the badge unmarked, as the check passes over closed groups.
  await achievements.accomplishAchievement('ach_d');
  await achievements.checkAchievements('lkh');
  await achievements.accomplishAchievement('ach_d');
  expect([find('ach_d').accomplished, await varias.getVariable('ach_d')]).toEqual([true, true]);
  const [one, two] = achievements.achievements;
  // Set on the held badge, since the documents above name no tutorial.
  find('ach_a').tutId = 'radio';
  await achievements.toggleBadge(two, find('ach_d'));
  await achievements.toggleBadge(one, find('ach_a'));
  // Opening ach_a in the first group has folded up ach_d in the second: the rule spans all groups,
  // not just one.
  expect([two.accordion, find('ach_d').expanded, one.accordion]).toEqual(['collapsed', false, 'ach_a']);
  expect(await varias.getVariable('tutFlow')).toBe('radio');
  await achievements.toggleBadge(one, find('ach_a'));
  expect(one.accordion).toBe('collapsed');
});

it('shuffles a third of the badges each for pictures, and puts their marks back', () => {
  // All start out as earned, so one word is enough to recognise the restored state.
  const badges = Array.from({ length: 7 }, (_, place) => badge(`b${place}`, { accomplished: true }));
  const count = () => badges.map(one => (one.rewarded ? 'claimed' : one.accomplished ? 'earned' : 'locked')).sort();
  const undo = shuffleMarks([group('one', ...badges)], Math.random);
  // Seven badges make two claimed, two earned and three locked. Chance decides which ones, so the
  // marks are sorted before they are compared.
  expect(count().join()).toBe('claimed,claimed,earned,earned,locked,locked,locked');
  undo();
  // The set folds seven equal words into one; a single mark left over would add a second.
  expect(new Set(count())).toEqual(new Set(['earned']));
});
