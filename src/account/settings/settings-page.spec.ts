/*
 * Opens the whole settings screen on a store in memory and a test backend, and checks what the
 * player reads and what ends up stored. `open` prepares the services and returns `openPage`
 * separately, so a test can still put spies and other settings in place before the page is
 * constructed. Questions to the player go to a scripted `Ask`: tests queue replies in `answers`
 * and find what was asked in `asked`. The last table needs no screen and checks the line of text
 * for the support directly.
 */
import { TestBed } from '@angular/core/testing';
import { Restarting } from '../../engine/app-restart';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { TrackingPermission } from '../../platform/phone/tracking-permission';
import { ConsentService } from '../../shell/consent';
import { IabService } from '../../shell/iab';
import { InstanceService } from '../../shell/instance';
import { testBackend } from '../../testing/backend';
import { pretendPhone } from '../../testing/phone';
import { openScreen } from '../../testing/screen';
import { CouponService } from '../coupon';
import { ProgressSync } from '../sync/progress-sync';
import { UserService } from '../user';
import { buildLine } from './build-line';
import { SettingsPage } from './settings-page';

// Accounts rest here: nobody is signed in by the app itself, and nothing is synchronised.
beforeEach(() => {
  vi.spyOn(UserService.prototype, 'bootUser').mockResolvedValue();
  vi.spyOn(ProgressSync.prototype, 'resume').mockResolvedValue();
});

/**
 * Must run before anything is injected, because the testing module can't be configured once an
 * injector exists. The variables are given as stored text, without their prefix.
 */
async function open(variables: Record<string, string> = {}) {
  const backend = testBackend();
  // The store holds variables under a prefix: `stt_sound` goes in as `var_stt_sound`.
  const store = new MemoryStore(Object.entries(variables).map(([key, value]) => [`var_${key}`, value]));
  const asked: { words: object; choices: string[] }[] = [];
  const answers: (string | null)[] = [];
  // Records the offered names in their order and takes the next queued reply. An empty queue means
  // null, the same as a player who cancels, so a test without answers changes nothing.
  const choose = async (words: object, choices: object) => {
    asked.push({ words, choices: Object.values(choices) });
    return answers.shift() ?? null;
  };
  // Only a queued "yes" agrees. Anything else, also an empty queue, declines.
  const confirm = async (words: object) => {
    asked.push({ words, choices: [] });
    return answers.shift() === 'yes';
  };
  TestBed.configureTestingModule({
    providers: [
      ...backend.providers,
      { provide: KeyValueStore, useValue: store },
      { provide: Ask, useValue: { choose, confirm } },
    ],
  });
  const varias = TestBed.inject(VariasService);
  return { backend, store, asked, answers, varias, openPage: () => openScreen(SettingsPage) };
}

it('takes over the name that was typed when the player leaves its field', async () => {
  const { varias, openPage } = await open();
  const screen = await openPage();
  // Leaves the first field of the page and returns what is stored afterwards, so each call shows
  // whether that visit wrote something.
  const leave = async () => {
    screen.all('.field input')[0].dispatchEvent(new Event('blur'));
    await screen.settle();
    return varias.getVariable('usr_name');
  };
  // Nothing was typed, so the variable stays unset instead of becoming an empty string.
  expect(await leave()).toBeNull();
  await screen.enter('Name', 'Ada');
  expect(await leave()).toBe('Ada');
  // A story may give another one meanwhile.
  await varias.setVariable('usr_name', 'Bea');
  // Lets the new value reach the field. The field had no unsaved text left, so it now shows "Bea".
  await screen.settle();
  // The spy still calls through, so it counts the writes without preventing them.
  const write = vi.spyOn(varias, 'setVariable');
  expect(await leave()).toBe('Bea');
  expect(write).not.toHaveBeenCalled();
  await screen.enter('Name', 'Cleo');
  // Now the stored name changes while "Cleo" is typed but not saved. What the player typed stays
  // in the field and wins on leaving.
  await varias.keepHere('usr_name', 'Dora');
  await screen.settle();
  expect(await leave()).toBe('Cleo');
  await screen.enter('Name', '');
  // An emptied field differs from "Cleo" and is saved as an empty name, unlike the untouched field
  // at the start, which left null.
  expect(await leave()).toBe('');
});

it('takes over the name that is being typed when the player goes to another app', async () => {
  const { varias, openPage } = await open();
  const screen = await openPage();
  await screen.enter('Name', 'Ada');
  // The event alone is enough, as the page doesn't ask whether it was hidden or shown.
  document.dispatchEvent(new Event('visibilitychange'));
  await screen.settle();
  expect(await varias.getVariable('usr_name')).toBe('Ada');
});

it('offers a neutral form only in languages that have one, and still says who chose it', async () => {
  const { varias, asked, answers, openPage } = await open();
  const screen = await openPage();
  await screen.tap('Grammatical Gender');
  // No reply was queued, so this counts as cancelled and the next line still finds null.
  expect(asked.pop()!.choices).toEqual(['female', 'male', 'Cancel']);
  expect(await varias.getVariable('usr_gender')).toBeNull();

  // The page is already open. The change takes effect because the language is read anew at each
  // tap.
  vi.spyOn(TestBed.inject(LocalizationService), 'lang', 'get').mockReturnValue('PT');
  answers.push('third');
  await screen.tap('Grammatical Gender');
  expect(asked.pop()!.choices).toEqual(['female', 'male', 'gender-neutral', 'Cancel']);
  expect(await varias.getVariable('usr_gender')).toBe('third');
  expect(screen.text()).toContain('Grammatical Gender gender-neutral');
});

it('shows how the game looks and sounds, and changes it', async () => {
  const { varias, answers, openPage } = await open({ stt_sound: 'false' });
  const screen = await openPage();
  expect(screen.text()).toContain('Dark mode Always on');
  const ticks = () => screen.all('[role=checkbox]').map(box => box.getAttribute('aria-checked'));
  // In the order music, sound, vibration. Only sound was stored, as the text "false"; the other
  // two show their defaults. One tap on each then turns all three round.
  expect(ticks()).toEqual(['true', 'false', 'true']);
  for (const name of ['Music', 'Sound', 'Vibration']) await screen.tap(name);
  expect(ticks()).toEqual(['false', 'true', 'false']);
  answers.push('never');
  await screen.tap('Dark mode Always on');
  expect(screen.text()).toContain('Dark mode Always off');
  // The choice "never" and the theme it leads to are different things: the theme is stored as
  // "day".
  expect(await varias.getVariable('stt_theme')).toBe('day');
});

it('forgets who plays on a factory reset, and leaves the copy in the account', async () => {
  const { backend, store, answers, openPage } = await open({ sys_tickets: '25' });
  const { auth } = backend.player;
  const { uid } = await auth.signUp('ada@example.org', 'secret');
  const copy = `sync/${uid}/vars_s/sys_tickets`;
  // Puts a copy into the account that differs from nothing on the device: 25 tickets in both
  // places, so the end of the test can tell which of them was deleted.
  await backend.write(copy, { v: 25 });
  const screen = await openPage();
  // A real reload would end the test page, so the call is only recorded.
  const reload = vi.spyOn(TestBed.inject(Restarting), 'reload').mockImplementation(() => {});
  const reset = () => screen.tap('Factory reset Delete all progress and settings?');
  // The first round has no queued reply and therefore declines. The player must still be signed in
  // after it.
  await reset();
  expect(auth.user()?.uid).toBe(uid);
  answers.push('yes');
  await reset();
  // The reload is the sign that the reset has run through; the store and the player are looked at
  // only after it.
  await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce());
  expect(auth.user()).toBeNull();
  expect(await store.keys()).toEqual([]);
  expect(backend.read(copy)).toEqual({ v: 25 });
});

it('hands over a promo code as it was typed, also none', async () => {
  const { openPage } = await open();
  Object.assign(TestBed.inject(InstanceService), { feed: false });
  const redeem = vi.spyOn(TestBed.inject(CouponService), 'redeem').mockResolvedValue();
  const screen = await openPage();
  await screen.enter('Enter code', 'LAMPLIGHT');
  await screen.tap('Redeem');
  // The first tap emptied the field, so the second hands over an empty string. The page passes it
  // on and doesn't judge it.
  await screen.tap('Redeem');
  expect(redeem.mock.calls).toEqual([['LAMPLIGHT'], ['']]);
});

it('keeps the preview build free of accounts, names and promises', async () => {
  const { openPage } = await open();
  // Has to happen before the page opens, as the page reads `isPreview` once, when it is
  // constructed.
  Object.assign(TestBed.inject(InstanceService), { instance: 'mossapp', variant: 'drfgl', feed: false });
  const text = (await openPage()).text();
  for (const gone of ['Sign In', 'General', 'Redeem', 'Language', 'Privacy', 'Terms']) expect(text).not.toContain(gone);
  for (const there of ['Support', 'Music', 'Dark mode', 'Factory reset']) expect(text).toContain(there);
});

it('asks for nothing in a browser', async () => {
  const { openPage } = await open();
  const text = (await openPage()).text();
  // "Privacy Settings" must be gone while "Privacy Policy" stays, which is why the full names are
  // compared and not just "Privacy".
  for (const gone of ['Privacy Settings', 'Notifications']) expect(text).not.toContain(gone);
  expect(text).toContain('Privacy Policy');
});

describe('after a change of the consent', () => {
  // A hint needs both: the phone denies tracking and the player agreed to marketing. The second
  // case lacks the denial, the third the agreement, and each alone gives none.
  const cases = [
    { status: 'denied', agreed: ['marketing'], hints: 1 },
    { status: 'authorized', agreed: ['marketing'], hints: 0 },
    { status: 'denied', agreed: [], hints: 0 },
  ] as const;

  it.each(cases)('$status and $agreed: $hints hints at the phone’s own switch', async ({ status, agreed, hints }) => {
    pretendPhone('ios');
    const { asked, answers, openPage } = await open();
    const consent = TestBed.inject(ConsentService);
    vi.spyOn(TestBed.inject(TrackingPermission), 'getStatus').mockResolvedValue(status);
    const openSettings = vi.spyOn(TestBed.inject(IabService), 'openSettings').mockResolvedValue();
    vi.spyOn(consent, 'hasConsent').mockImplementation(async purpose =>
      (agreed as readonly string[]).includes(purpose),
    );
    vi.spyOn(consent, 'getConsentStatus').mockResolvedValue({ given: true });
    vi.spyOn(consent, 'showBanner').mockResolvedValue();
    // Plays the part of the consent service's list of listeners, so the test can see who is
    // registered and call them itself.
    const listeners = new Set<(preferences: never) => void>();
    vi.spyOn(consent, 'onConsentChange').mockImplementation(listener => void listeners.add(listener));
    vi.spyOn(consent, 'removeConsentChangeListener').mockImplementation(listener => void listeners.delete(listener));
    const screen = await openPage();
    // Twice, as the first visit changed nothing.
    await screen.tap('Privacy Settings');
    await screen.tap('Privacy Settings');
    // Two visits to the banner must not leave two listeners, or one change would raise the
    // question twice.
    expect(listeners.size).toBe(1);
    answers.push('yes');
    // The listener gets no preferences and has to ask `hasConsent` instead. Removing itself during
    // this loop is allowed, as a Set can be changed while it is iterated.
    for (const listener of listeners) listener(undefined as never);
    await vi.waitFor(() => expect(listeners.size).toBe(0));
    // The queued "yes" makes each question lead to the phone's settings, so both numbers are the
    // same. Without a hint the reply stays unused.
    expect(asked).toHaveLength(hints);
    expect(openSettings).toHaveBeenCalledTimes(hints);
  });
});

// The digits depend on both values: "web" gives 01111010 on ios but only zeros on mac. An unknown
// platform also gets a full line of eight digits.
it.each([
  ['android', 'android', 'android 10100101'],
  ['ios', 'ios', 'ios 10101010'],
  ['web', 'ios', 'web 01111010'],
  ['web', 'mac', 'web 00000000'],
  ['unknown', 'unknown', 'unknown 00000000'],
] as const)('tells the support what it runs on: %s on %s', (platform, operatingSystem, line) => {
  expect(buildLine('lkhapp', { platform, operatingSystem }, 1)).toBe(`lkhapp - ${line} - 1`);
});
