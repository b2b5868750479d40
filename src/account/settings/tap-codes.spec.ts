import { TestBed } from '@angular/core/testing';
import { NotificationsService } from '../../alerts/notifications';
import { VariasService } from '../../shell/variables/varias';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { DataService } from '../../shell/data';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { RateService } from '../../shell/rate';
import { OpenScreen, openScreen } from '../../testing/screen';
import { SettingsPage } from './settings-page';

let screen: OpenScreen<SettingsPage>;
let said: string[];
let done: string[];

beforeEach(async () => {
  said = [];
  done = [];
  vi.stubGlobal('alert', (text: string) => said.push(text));
  const note = (name: string) => async () => void done.push(name);
  vi.spyOn(TestBed.inject(NotificationsService), 'requestPermission').mockImplementation(note('permission'));
  vi.spyOn(TestBed.inject(NotificationsService), 'test').mockImplementation(note('test'));
  vi.spyOn(TestBed.inject(RateService), 'rate').mockImplementation(note('rate'));
  vi.spyOn(TestBed.inject(IabService), 'openSettings').mockImplementation(note('settings'));
  // Notes the address itself, so the tests also see where the navigation leads.
  vi.spyOn(TestBed.inject(NavigationService), 'navigateForward').mockImplementation(url => void done.push(url));
  // One of the codes says this value aloud, which is why "kst_2" turns up in the table.
  TestBed.inject(DataService).feed_feedSegment = 'kst_2';
  screen = await openScreen(SettingsPage);
});

/** "0" is a tap on the heading, "1" one on the line beneath. */
async function tap(code: string): Promise<void> {
  const heading = screen.all('h2').find(({ textContent }) => textContent === 'App-Info')!;
  const build = screen.all('button').find(({ textContent }) => textContent!.includes('Build'))!;
  // The whole code is clicked without pauses; the page gets time to react only after the last
  // digit.
  for (const digit of code) (digit === '0' ? heading : build).click();
  await screen.settle();
}

// Two of the codes share their first eight taps, 10100101, and the ninth decides between them. The
// last row is only the beginning of a longer code and must do nothing.
it.each([
  ['10101011', ['/quest_projects'], []],
  ['11011', ['permission'], ['Notifications: Request Permission']],
  ['10001011', ['rate'], ['Rate: Request']],
  ['1010010110', ['settings'], ['Browser: Open Settings']],
  ['101001010', [], ['kst_2']],
  ['1111010100', [], ['Screenshot mode: ON']],
  ['110', [], []],
])('%s does %j and says %j', async (code, actions, messages) => {
  await tap(code);
  expect([done, said]).toEqual([actions, messages]);
});

it('tests the notifications only when no further tap follows', async () => {
  vi.useFakeTimers();
  await tap('111101');
  await vi.advanceTimersByTimeAsync(700);
  // This tap comes before the waiting time is over and calls the test off. The long pause after it
  // shows that it doesn't happen later either.
  await tap('0');
  await vi.advanceTimersByTimeAsync(2_000);
  expect(done).toEqual([]);
  // The sequence grows on: it has become the beginning of another code.
  await tap('100');
  // 111101, 0 and 100 add up to 1111010100, so neither the pause nor the cancelled test has
  // cleared the sequence.
  expect(said).toEqual(['Screenshot mode: ON']);
  await tap('111101');
  // 700 milliseconds were too short above; 800 are enough.
  await vi.advanceTimersByTimeAsync(800);
  expect([done, said.at(-1)]).toEqual([['test'], 'Notifications: Test']);
});

it('shows the developers’ tools until the same code hides them', async () => {
  const store = TestBed.inject(KeyValueStore) as MemoryStore;
  // Written straight into the store, so the list of variables has something to leave out.
  store.values.set('auidSecret', 'f00');
  await tap('1100111');
  await screen.settle();
  expect(said).toEqual(['Debug mode: ON']);
  expect(screen.text()).toContain('Simulation');
  await screen.tap('Variablen');
  expect(screen.text()).toContain('var_dev_debugMode');
  expect(screen.text()).not.toContain('auidSecret');
  await screen.tap('var_dev_debugMode');
  expect(said.at(-1)).toBe('true');
  await tap('1100111');
  expect(said.at(-1)).toBe('Debug mode: OFF');
  expect(screen.text()).not.toContain('Simulation');
  // Switching off stores false and doesn't remove the variable.
  expect(await TestBed.inject(VariasService).getVariable('dev_debugMode')).toBe(false);
});

it('opens a game at seven quick taps on the chat', async () => {
  vi.useFakeTimers();
  const chat = screen.all('h2').find(({ textContent }) => textContent === 'Chat')!;
  for (let i = 0; i < 6; i++) chat.click();
  // A pause of 2,100 milliseconds makes the count start again. Otherwise the first tap of the next
  // loop would be the seventh.
  await vi.advanceTimersByTimeAsync(2_100);
  for (let i = 0; i < 6; i++) {
    chat.click();
    // Pauses of 1,900 milliseconds keep the count, although the six together take over eleven
    // seconds: what matters is the time since the last tap, not since the first.
    await vi.advanceTimersByTimeAsync(1_900);
  }
  expect(done).toEqual([]);
  chat.click();
  expect(done).toEqual(['/applets/halloweek']);
});
