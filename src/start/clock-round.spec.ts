/** The clock goes round: what the hours, the days and the weeks change in the game. */
import { TestBed } from '@angular/core/testing';
import { writeRadio } from '../../content/catalogue/radio.ts';
import { WeatherService } from '../applets/weather/weather';
import type { RadioProgramme } from '../audio/radio/programme';
import { RadioStation } from '../audio/radio/station';
import { cornerLabel } from '../community/showcase/card-words';
import { ThemeService } from '../home/theme';
import { LocalizationService } from '../localization/localization';
import { awardsOf } from '../studio/awards';
import { twoAuthors } from '../studio/testing/two-authors';
import { testBackend } from '../testing/backend';

const SECOND_MS = 1_000;
const HOUR_MS = 3_600 * SECOND_MS;
const DAY_MS = 24 * HOUR_MS;
const HOURS = Array.from({ length: 24 }, (_, hour) => hour);
/**
 * Months count from 0, so this is 4 July 2025 in local time. An hour of 24 rolls over to midnight
 * of the 5th.
 */
const atHour = (hour: number, minute = 0) => new Date(2025, 6, 4, hour, minute);

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
});

it('has the same weather for everybody at each hour, and between two hours what lies between them', () => {
  TestBed.configureTestingModule({ providers: testBackend().providers });
  const weather = TestBed.inject(WeatherService);
  const seen = HOURS.map(hour => weather.now(atHour(hour)));
  const temps = seen.map(({ temp }) => Math.round(temp)).join(' ');
  expect(temps).toBe('59 58 56 55 54 54 54 55 57 59 62 65 68 70 72 72 72 71 70 69 67 65 63 61');
  expect(seen.slice(0, 5).map(({ cond }) => cond)).toEqual(['overcast', 'drizzle', 'drizzle', 'rain', 'rain']);
  expect(HOURS.filter(hour => seen[hour].night)).toEqual([0, 1, 2, 3, 4, 5, 22, 23]);
  // Each half hour has to lie midway between its neighbours; for 23 h the next one is midnight of
  // the following day.
  for (const [hour, { temp }] of seen.entries()) {
    const next = weather.now(atHour(hour + 1)).temp;
    expect(weather.now(atHour(hour, 30)).temp).toBeCloseTo((temp + next) / 2);
  }
});

it('stays light past 22 h for who wants that, though it would have gone dark before', async () => {
  vi.setSystemTime(atHour(21, 30));
  const theme = TestBed.inject(ThemeService);
  await vi.advanceTimersByTimeAsync(0);
  // Each choice is made at 21:30 and looked at an hour later, at 22:30, with 22 h in between.
  const themeAfter = async (choose: () => void) => {
    vi.setSystemTime(atHour(21, 30));
    choose();
    await vi.advanceTimersByTimeAsync(HOUR_MS);
    return theme.activeThemeName;
  };
  expect(await themeAfter(() => theme.setThemeRange())).toBe('green');
  // Chooses the range and then a fixed theme: the change at 22 h must not come through any more.
  const changesHerMind = () => {
    theme.setThemeRange();
    theme.setTheme('day');
  };
  expect(await themeAfter(changesHerMind)).toBe('day');
});

it.each(['EN', 'DE'] as const)('has on air what the cards announce (%s)', async language => {
  const path = `radio/lkhr/langs/${language}`;
  const programme = writeRadio(language, new Set(), '')[path] as RadioProgramme;
  // The test sets no language, so the programme lies under the EN path in both runs.
  TestBed.configureTestingModule({
    providers: testBackend({ documents: { 'radio/lkhr/langs/EN': programme } }).providers,
  });
  const station = TestBed.inject(RadioStation);
  const announced = (programme.shows ?? []).flatMap(({ id, airtime }) => {
    // Reads the first two times of the card as hours of the day: 10 pm gives 22, and 24 without a
    // half gives 0.
    const [start, end] = [...airtime!.matchAll(/(\d+)(?: ([ap])m)?/g)].map(
      ([, hour, half]) => (Number(hour) % 24) + (half === 'p' ? 12 : 0),
    );
    // Counts from the start, so that a show may run past midnight. From 22 to 2 it lasts 4 hours:
    // hour 1 is 3 after the start and belongs to it, hour 2 is 4 after and does not.
    return HOURS.filter(hour => (hour - start + 24) % 24 < (end - start + 24) % 24).map(hour => [hour, id] as const);
  });
  const cards = new Map(announced);
  for (const hour of HOURS) {
    // The last minute, since a show has to fill its whole hour.
    vi.setSystemTime(atHour(hour, 59));
    // The hour stands on both sides so that a failure names it. An hour that no card announces
    // must have no show.
    expect([hour, (await station.radio_getCurrentShow())?.id]).toEqual([hour, cards.get(hour)]);
  }
});

it('calls a story new for two weeks', () => {
  const { texts } = TestBed.inject(LocalizationService);
  const published = Date.now();
  // Two places call a story new, its card and its awards, and they have to agree.
  const isNew = (crat: number) => [
    cornerLabel({ id: 'tale', t: 'Tale', crat } as never, texts, Date.now()) === texts.spinoffs_new,
    awardsOf({ id: 'tale', crat, msgc: 1_000 } as never, Date.now()).some(({ code }) => code === 'new'),
  ];
  expect(isNew(published)).toEqual([true, true]);
  vi.setSystemTime(published + 13 * DAY_MS);
  expect(isNew(published)).toEqual([true, true]);
  vi.setSystemTime(published + 21 * DAY_MS);
  expect(isNew(published)).toEqual([false, false]);
});

it('shows who types for as long as they type, and not much longer', async () => {
  const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
  const { ada, bea } = await twoAuthors(testBackend(), [], 0, pass);
  ada.desk.inputText.set('The lake');
  for (let second = 0; second < 60; second++) {
    await ada.presence.logTyping();
    await pass(SECOND_MS);
    // Looked at each second, so a notice that goes out for a moment fails the test.
    expect([second, bea.presence.typingMessage()]).toEqual([second, expect.stringContaining('Mara')]);
  }
  // After this, 13 seconds have gone by since typing was last logged: one in the loop and twelve
  // here.
  await pass(12 * SECOND_MS);
  expect(bea.presence.typingMessage()).toBe('');
});
