/*
 * Drives the onboarding page through its rendered elements, from the loading of the catalogue to
 * the screen of the chosen story. Each test calls `open`, lets time go by with `pass`, and calls
 * `layOut` before it moves between slides. Backend documents and timeouts are under the tests'
 * control, while the router and the variables are the real services, so the results are read from
 * addresses and stored values. The later tests cover a screen that fails to load and progress that
 * must survive.
 */
import { Location } from '@angular/common';
import { Component, ErrorHandler } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter, Router, withRouterConfig } from '@angular/router';
import { VariasService } from '../shell/variables/varias';
import { HomescreenService } from '../home/homescreen';
import { FurtherServices } from '../platform/further-services';
import { KeyValueStore } from '../platform/key-value-store';
import { DeepLinkService } from '../shell/deep-link';
import { testBackend } from '../testing/backend';
import { OnboardingPage } from './onboarding-page';
import { SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { SpinoffsService } from '../engine/spinoffs/spinoffs';

/**
 * Rendered for whatever address the page navigates to, so a navigation can succeed without the
 * real screens.
 */
@Component({ template: '' })
class Anywhere {}

/**
 * The title is the id in capitals, which is how the tests recognise a card.
 */
const story = (id: string, more: Partial<SpinoffInfo>): SpinoffInfo => ({ id, t: id.toUpperCase(), ...more });
/**
 * Listed out of order on purpose of the first test: "hidden" has no slot and is not offered, "kst"
 * has no `o` and counts as 0, so it comes before "shb" with 2, and "ha4" follows in the second
 * group.
 */
const STORIES = [
  story('hidden', { o: 0 }),
  story('ha4', { sl: 2, o: 1 }),
  story('shb', { ty: 'feed', sl: 1, o: 2 }),
  story('kst', { ty: 'feed', sl: 1 }),
];
const catalogue = (spinoffs: readonly SpinoffInfo[]) => ({ 'serials/stories/langs/EN': { spinoffs } });

describe('OnboardingPage', () => {
  const hideCover = vi.fn();
  let fixture: ComponentFixture<OnboardingPage>;

  beforeEach(() => {
    // Only timeouts and the clock are faked. Promises and other scheduling run as usual, which
    // `pass` relies on when it waits for imports and rendering.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    // The global that takes the launch cover away; the spy shows when the page does so.
    window.__hideBootSplash = hideCover;
    hideCover.mockClear();
  });
  afterEach(() => {
    // Ends the loading loop too, so no attempt of one test runs on into the next.
    fixture.destroy();
    delete window.__hideBootSplash;
    vi.restoreAllMocks();
  });

  // The backend and routes must be in place before the component is created, because its
  // constructor starts loading at once. `ionViewWillEnter` is called by hand, as no Ionic outlet
  // is there to do it.
  function open(spinoffs: readonly SpinoffInfo[] = STORIES) {
    const backend = testBackend({
      documents: { ...catalogue(spinoffs), 'contexts/shb': { t: 'Murmurwell', thm: true } },
    });
    // Makes a failed navigation resolve instead of reject. The page does not wait for the promise
    // of its navigation, so a rejection would go unhandled.
    const settings = withRouterConfig({ resolveNavigationPromiseOnError: true });
    const routes = provideRouter([{ path: '**', component: Anywhere }], settings);
    TestBed.configureTestingModule({ providers: [...backend.providers, routes] });
    TestBed.inject(FurtherServices).comeFrom(async () => []);
    fixture = TestBed.createComponent(OnboardingPage);
    fixture.componentInstance.ionViewWillEnter();
    return backend;
  }

  /** jsdom has no layout: here the strip is one slide wide. */
  function layOut(): void {
    const strip: HTMLElement = fixture.nativeElement.querySelector('main');
    // The page divides the scroll position by this width. At 100, going to slide 2 scrolls to 200,
    // and 200 / 100 gives 2 again; jsdom's own width of 0 would give no usable number.
    Object.defineProperty(strip, 'clientWidth', { value: 100 });
    strip.scrollTo = ((options: ScrollToOptions) => {
      strip.scrollLeft = options.left!;
      strip.dispatchEvent(new Event('scroll'));
    }) as typeof strip.scrollTo;
  }

  // Runs the timers first, then waits for the dynamic imports they may have begun, and last for
  // the rendering that follows from both.
  async function pass(ms = 50): Promise<void> {
    await vi.advanceTimersByTimeAsync(ms);
    await vi.dynamicImportSettled();
    await fixture.whenStable();
  }

  const all = (selector: string): HTMLElement[] => [...fixture.nativeElement.querySelectorAll(selector)];
  // Reads each card as its label, with "!" after the chosen one.
  const cards = () => all('.choose').map(card => card.ariaLabel + (card.ariaPressed === 'true' ? '!' : ''));

  it('offers the stories in their groups and order, the first one chosen', async () => {
    open();
    fixture.componentInstance.ionViewWillEnter();
    await pass();
    expect(cards()).toEqual(['KST!', 'SHB', 'HA4']);
    expect(hideCover).toHaveBeenCalled();
    const applets = () => all('app-applet-tile').map(({ textContent }) => textContent?.trim());
    expect(applets()).toHaveLength(17);
    // Registered after the first rendering, to show that the list of applets follows later
    // changes.
    TestBed.inject(HomescreenService).registerStoryApplets([{ id: 'raft', ty: 'coop', t: 'Raft' }]);
    await pass();
    expect(applets().at(-1)).toBe('Raft');
  });

  // The cover may stay for 8,000 ms: after 7,900 it is still there, and 200 more pass the limit
  // although no story has come.
  it('tries until there are stories, says what is wrong, and takes the cover away in time', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const backend = open([]);
    backend.cut();
    await pass(7_900);
    expect(hideCover).not.toHaveBeenCalled();
    await pass(200);
    expect(hideCover).toHaveBeenCalled();
    expect(all('[role=status]')[0].textContent).toContain('lost in the fog');
    expect(all('.continue')).toEqual([]);

    backend.restore();
    await pass(4_000);
    expect(all('[role=status]')[0].textContent).toContain('check back later');
    // A catalogue whose list is null must not end the attempts.
    backend.ship({ 'serials/stories/langs/EN': { spinoffs: null } });
    await pass(4_000);
    backend.ship(catalogue(STORIES));
    // The tap cuts the current pause short, so the short `pass` after it is enough for the stories
    // to appear.
    all('[role=status] button')[0].click();
    await pass();
    expect(cards()).toHaveLength(3);
  });

  // A feed also becomes the current context, while the other story leaves the context unset. The
  // last column is the applet that belongs to the address.
  it.each([
    ['SHB', '/applets/feed/shb', 'shb', 'feed'],
    ['HA4', '/applets/spinoff/ha4', null, 'sallowreach'],
  ])('starts %s and opens a waiting link on top', async (title, address, context, applet) => {
    open();
    await pass();
    layOut();
    const started = vi.spyOn(TestBed.inject(SpinoffsService), 'startSpinoff').mockResolvedValue();
    const used = vi.spyOn(TestBed.inject(HomescreenService), 'updateLastUsedIcons');
    const router = TestBed.inject(Router);
    const opened: string[] = [];
    // The router sends several events for one navigation, so an address is noted only when it
    // differs from the last.
    router.events.subscribe(() => opened.at(-1) !== router.url && opened.push(router.url));
    // The link arrives before the story is started and has to wait until the story's screen is
    // open.
    TestBed.inject(DeepLinkService).open('https://larkmoorhills.example/play/support');

    all('.choose')[cards().indexOf(title)].click();
    for (const slide of ['01 / 03', '02 / 03', '03 / 03']) {
      await pass();
      expect(all('.number')[0].textContent).toBe(slide);
      all('.continue')[0].click();
    }
    // One tap more than needed: it falls into the start that is under way, and the story must
    // still be started exactly once.
    all('.continue')[0].click();
    await pass(500);
    expect(opened).toEqual(['/', address, '/support']);
    const browser = TestBed.inject(Location);
    // The first step back leaves the support page. The second changes nothing, because the story
    // took the place of the onboarding page in the history.
    browser.back();
    browser.back();
    expect(browser.path()).toBe(address);
    expect(started).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ t: title }));
    const { vars } = TestBed.inject(VariasService);
    expect(vars[`sys_prog_${title.toLowerCase()}`]).toBe(1);
    expect(vars['last_used_context'] ?? null).toBe(context);
    expect(vars['homescreen_last_used_applet_route']).toBe(address);
    expect(used).toHaveBeenCalledExactlyOnceWith(applet);
  });

  it('can be left by another tap when the screen of the story does not come', async () => {
    open();
    await pass();
    layOut();
    // The first request for the screen fails and the second succeeds. Of the four taps, two move
    // through the slides, the third meets the failure and the fourth opens the story, hence two
    // loads.
    const load = vi.fn(async () => Anywhere).mockRejectedValueOnce(new TypeError('Failed to fetch'));
    const router = TestBed.inject(Router);
    router.resetConfig([{ path: 'applets/feed/kst', loadComponent: load }]);
    for (let tap = 0; tap < 4; tap++) {
      all('.continue')[0].click();
      await pass(500);
    }
    expect(load).toHaveBeenCalledTimes(2);
    expect(router.url).toBe('/applets/feed/kst');
  });

  it('leaves the progress of a story alone that was begun before', async () => {
    open();
    // Stored before the journey starts, which writes 1 only where there is no value yet.
    await TestBed.inject(VariasService).setVariable('sys_prog_kst', 700);
    await pass();
    layOut();
    for (let slide = 0; slide < 3; slide++) {
      all('.continue')[0].click();
      await pass();
    }
    await pass(500);
    expect(TestBed.inject(Router).url).toBe('/applets/feed/kst');
    expect(TestBed.inject(VariasService).vars['sys_prog_kst']).toBe(700);
  });

  it('costs nobody their progress who comes here because it cannot be read', async () => {
    open();
    const store = TestBed.inject(KeyValueStore);
    await store.set('var_sys_prog_kst', 700);
    vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    // The page cannot learn that progress exists, while the store still holds 700. Starting the
    // story must not write its first step over that.
    const read = vi.spyOn(store, 'getMany').mockRejectedValue(new Error('The connection was lost'));
    await pass();
    layOut();
    for (let slide = 0; slide < 3; slide++) {
      all('.continue')[0].click();
      await pass(500);
    }
    expect(TestBed.inject(Router).url).toBe('/applets/feed/kst');
    read.mockRestore();
    expect(await store.get('var_sys_prog_kst')).toBe(700);
  });
});
