/*
 * Checks the card of a badge from both ends: what it offers and what it closes with, and what
 * ModalsService does with that answer. The first tests build the card through `open`, which puts
 * it inside an ion-modal element with a mocked `dismiss`, so that they can press its buttons and
 * read what was passed on. The last test draws no card: it gives the modal controller a modal that
 * has already closed, and watches which answers reach `claimReward`.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '../../platform/modal-controller';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { AchievementBadge, AchievementGroup, AchievementsService } from './achievements';
import { DeviceService } from '../../shell/device';
import { pretendPhone } from '../../testing/phone';
import { AchievementDetailModal } from './achievement-detail-modal';
import { ModalsService } from './modals';
import { NotificationsService } from '../../alerts/notifications';

/**
 * `open` spreads this into a new object, so the marks that a card sets on its badge don't leak
 * into the next test.
 */
const BADGE: AchievementBadge = { id: 'ach_owl', t: 'Night owl', d: 'Up late.', ins: 'Stay up.', r: 5 };
/**
 * Active by default, so a case has to ask for the locked state by overriding it.
 */
const GROUP: AchievementGroup = { id: 'one', t: 'One', rows: [], active: true };

async function open(badge: Partial<AchievementBadge>, group: Partial<AchievementGroup> = {}, setId = 'lkh') {
  // Awaited before the card exists, because the tests compare its wording.
  await TestBed.inject(LocalizationService).complete();
  const fixture = TestBed.createComponent(AchievementDetailModal);
  const card: HTMLElement = fixture.nativeElement;
  // A real element, so the card has a true ion-modal as its parent, with `dismiss` replaced to
  // record what it is called with.
  const modal = Object.assign(document.createElement('ion-modal'), { dismiss: vi.fn() });
  modal.append(card);
  const row = { achs: [] };
  const inputs = { achievement: { ...BADGE, ...badge }, group: { ...GROUP, ...group }, row, setId };
  // Set by name before the wait below, so the first stable picture already shows this badge and
  // group.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  // Runs of white space become one space, so line breaks in a template don't matter to the
  // comparisons.
  const texts = (selector: string) =>
    [...card.querySelectorAll(selector)].map(element => element.textContent.replace(/\s+/g, ' ').trim());
  // `buttons` is a function, so a test can read the labels again after a click has changed them.
  return { fixture, card, modal, inputs, texts, buttons: () => texts('button') };
}

describe('AchievementDetailModal', () => {
  // Each row gives the changes to the badge, the changes to the group, the status line, the button
  // labels and the number of hints. A hint is expected only while the badge is not accomplished,
  // locked or not. A reward of 1 needs the singular "Ticket".
  it.each([
    ['open', {}, {}, 'Not accomplished yet', ['OK'], 1],
    ['locked', {}, { active: false }, 'Previous badges need to be claimed first', ['OK'], 1],
    ['accomplished', { accomplished: true }, {}, 'Achievement unlocked!', ['Claim 5 Tickets'], 0],
    ['worth a single ticket', { accomplished: true, r: 1 }, {}, 'Achievement unlocked!', ['Claim 1 Ticket'], 0],
    ['worth nutrition', { accomplished: true, nutrew: true }, {}, 'Achievement unlocked!', ['Claim 5 Nutrition'], 0],
    ['claimed', { accomplished: true, rewarded: true }, {}, 'Completed', ['OK'], 0],
  ])('offers what fits a badge that is %s', async (_name, badge, group, status, actions, hints) => {
    const { texts, buttons } = await open(badge, group);
    expect(texts('.status')).toEqual([status]);
    expect(buttons()).toEqual(actions);
    expect(texts('.how')).toHaveLength(hints);
  });

  it('closes with the claim, and without one on a tap beside the card', async () => {
    const { card, modal, inputs } = await open({ accomplished: true }, {}, 'drfgl');
    expect(card.querySelector('img')!.getAttribute('src')).toBe('/media/images/ach_owl.jpg');
    // This click bubbles up to the host element as well, yet it must not close the card; only a
    // click on the host itself counts as beside it.
    card.querySelector('h2')!.click();
    expect(modal.dismiss).not.toHaveBeenCalled();
    card.click();
    card.querySelector('button')!.click();
    const { achievement, group, row } = inputs;
    // The tap beside the card comes first and carries nothing; the claim carries the badge with
    // its group and row, which the opener needs for crediting.
    expect(modal.dismiss.mock.calls).toEqual([[undefined], [{ claimReward: true, achievement, group, row }]]);
  });

  it('lets the player claim as soon as they ask for notifications', async () => {
    pretendPhone('android');
    await TestBed.inject(DeviceService).getPlatform();
    const notifications = TestBed.inject(NotificationsService);
    notifications.session_askForNotifications = true;
    // Resolves at once, so no real permission request is made.
    const ask = vi.spyOn(notifications, 'askForNotifications').mockResolvedValue();
    const { fixture, card, inputs, buttons } = await open({ id: 'ach_notifications' });
    expect(buttons()).toEqual(['Notifications', 'OK']);
    card.querySelector('button')!.click();
    // The click doesn't wait for its handler, so the test polls until the request has been made.
    await vi.waitFor(() => expect(ask).toHaveBeenCalledWith(true));
    await fixture.whenStable();
    expect(buttons()).toEqual(['Claim 5 Tickets']);
    // The mark lands on the very object that was passed in, so whoever opened the card sees it
    // too.
    expect(inputs.achievement.accomplished).toBe(true);
    expect(notifications.session_askForNotifications).toBe(false);
    expect(await TestBed.inject(VariasService).getVariable('ach_notifications')).toBe(true);
  });
});

it('credits the reward once the card has closed with a claim', async () => {
  const claim = { claimReward: true, group: GROUP, row: { achs: [] }, achievement: BADGE };
  // The cast widens the type, so that the same mock can later answer without a claim.
  const onDidDismiss = vi.fn(async () => ({ data: claim as typeof claim | undefined }));
  const modal = { onDidDismiss, present: async () => {} };
  vi.spyOn(TestBed.inject(ModalController), 'create').mockResolvedValue(modal as never);
  const credit = vi.spyOn(TestBed.inject(AchievementsService), 'claimReward');
  const modals = TestBed.inject(ModalsService);
  await modals.presentAchievementDetail(GROUP, claim.row, BADGE, 'lkh');
  // The second card closes without a claim, so a single credit must remain from two openings.
  onDidDismiss.mockResolvedValue({ data: undefined });
  await modals.presentAchievementDetail(GROUP, claim.row, BADGE, 'lkh');
  expect(credit.mock.calls).toEqual([[GROUP, claim.row, BADGE, 'lkh']]);
});
