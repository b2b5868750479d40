/*
 * Drives the rendered home screen with clicks, pointer events and keys, and reads the outcome from
 * the real HomescreenService behind it. Navigation to the root is a spy and the context service a
 * stub, so opening an applet leaves only a recorded call. Timers are fake: after an action the
 * tests call settle, which lets timers, promises and rendering catch up, before they look at the
 * DOM or the order of favourites.
 */
import { Component } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { SupportInboxService } from '../account/support-inbox';
import { ContextService } from '../engine/contexts';
import { BackButton } from '../kit/back';
import { NavigationService } from '../shell/navigation';
import { HomescreenService } from './homescreen';
import { HomescreenComponent } from './homescreen-component';

/**
 * How long the tests keep a finger down for a hold. The threshold of the row must not be longer,
 * or the drag test fails.
 */
const HOLD_MS = 450;
const COLUMN_PX = 70;

/**
 * Gives the test routes something to show, so that the router can finish a navigation.
 */
@Component({ template: '' })
class Screen {}

describe('HomescreenComponent', () => {
  let fixture: ComponentFixture<HomescreenComponent>;
  let homescreen: HomescreenService;
  let opened: ReturnType<typeof vi.fn>;
  // Shared by all tests of this block, so calls of earlier ones may remain: the assertion looks at
  // the last call only.
  const setCurrentContext = vi.fn();

  // Moves the clock by 1 ms, which also runs pending promises, and then waits for Angular to
  // render.
  const settle = async () => {
    await vi.advanceTimersByTimeAsync(1);
    await fixture.whenStable();
  };
  // Queries anew at each call, as rendering may have replaced the elements.
  const all = (selector: string) => [...fixture.nativeElement.querySelectorAll(selector)] as HTMLElement[];
  const favourite = (id: string) => all(`[data-applet=${id}]`)[0];
  const tile = (id: string) => all(`.grid .${id}`)[0];
  const ids = () => homescreen.topRowApplets.map(({ id }) => id).join(' ');
  // Aims at the middle of a column: place 2 gives x = 2 * 70 + 35 = 175. The default y lies within
  // the faked height of 90, while 200 lies beneath it.
  const point = (id: string, type: string, place: number, y = 10) => {
    const at = { clientX: place * COLUMN_PX + 35, clientY: y, pointerId: 1, bubbles: true, cancelable: true };
    favourite(id).dispatchEvent(new PointerEvent(type, at));
  };
  const tap = async (element: HTMLElement) => {
    element.click();
    await settle();
  };

  beforeEach(async () => {
    // Comes before the component is created, so that its timers are fake ones too.
    vi.useFakeTimers();
    // No real pointer with id 1 is down, and a browser's own method would throw for it.
    Element.prototype.setPointerCapture = () => {};
    // Every element claims the same box, 350 wide for five columns, so that places follow from
    // clientX without any layout.
    vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 5 * COLUMN_PX, 90));
    const screens = [
      'applets/feed/:feedId',
      'applets/radio',
      'applets/settings',
      'applets/spinoff/:id/:episodeId',
      'chat/:id',
    ];
    TestBed.configureTestingModule({
      providers: [
        { provide: ContextService, useValue: { setCurrentContext } },
        provideRouter(screens.map(path => ({ path, component: Screen }))),
      ],
    });
    homescreen = TestBed.inject(HomescreenService);
    opened = vi.spyOn(TestBed.inject(NavigationService), 'navigateRoot').mockImplementation(() => {}) as never;
    fixture = TestBed.createComponent(HomescreenComponent);
    // Lets the load that the constructor starts come to its end; until then the row is empty.
    await settle();
  });
  afterEach(() => vi.restoreAllMocks());

  it('opens applets, and reopens with the last one that can be a start', async () => {
    await homescreen.setLastUsedAppletRoute('/applets/feed/shb');
    await tap(favourite('socials'));
    expect(opened).toHaveBeenLastCalledWith('/applets/socials');
    // Socials opens but cannot be a start, so the earlier route stays.
    expect(homescreen.lastUsedAppletRoute).toBe('/applets/feed/shb');

    // The row ends with the applet that unfolds the rest.
    await tap(all('app-favourites-row button').at(-1)!);
    expect(homescreen.isExpanded).toBe(true);
    await tap(tile('settings'));
    expect(opened).toHaveBeenLastCalledWith('/applets/settings');
    expect([homescreen.isExpanded, ids()]).toEqual([false, 'kst feed socials radio expand']);
    expect(homescreen.lastUsedAppletRoute).toBe('/applets/feed/shb');

    await tap(favourite('radio'));
    expect(homescreen.lastUsedAppletRoute).toBe('/applets/radio');
  });

  it('lets a held favourite be dragged to its place, and opens nothing on release', async () => {
    point('kst', 'pointerdown', 0);
    await vi.advanceTimersByTimeAsync(HOLD_MS);
    point('kst', 'pointermove', 2);
    point('kst', 'pointermove', 4);
    point('kst', 'pointermove', 1, 200);
    await settle();
    expect(ids()).toBe('kst feed socials radio expand');
    // The drop counts as place 2, the last move that was valid: column 4 belongs to More, and y =
    // 200 is outside the row.
    point('kst', 'pointerup', 4);
    // A browser sends a click after the release, which a script has to imitate. This one must be
    // swallowed, but the tap below must open the applet again.
    favourite('kst').dispatchEvent(new MouseEvent('click', { detail: 1, bubbles: true }));
    await settle();
    expect(ids()).toBe('feed socials kst radio expand');
    expect(opened).not.toHaveBeenCalled();
    await tap(favourite('kst'));
    expect(opened).toHaveBeenCalledOnce();
  });

  it('opens an applet though another was held before, and moves favourites by keys', async () => {
    point('radio', 'pointerdown', 3);
    await vi.advanceTimersByTimeAsync(HOLD_MS);
    // No click follows this release, so the wait for one must not swallow the later tap on another
    // applet.
    point('radio', 'pointerup', 3);
    await settle();
    await vi.advanceTimersByTimeAsync(1);
    await tap(favourite('kst'));
    expect(ids()).toBe('kst feed socials radio expand');
    expect(opened).toHaveBeenCalledOnce();

    favourite('radio').dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowLeft', shiftKey: true, bubbles: true }));
    await settle();
    expect(ids()).toBe('kst feed radio socials expand');
    expect(document.activeElement).toBe(favourite('radio'));
  });

  it('takes a press that moves for a tap', async () => {
    point('kst', 'pointerdown', 0);
    // Moves before the hold time is over, which ends the hold: the order stays and the click
    // counts.
    point('kst', 'pointermove', 1);
    await vi.advanceTimersByTimeAsync(HOLD_MS);
    point('kst', 'pointerup', 1);
    await tap(favourite('kst'));
    expect(ids()).toBe('kst feed socials radio expand');
    expect(opened).toHaveBeenCalledWith('/applets/feed/kst');
    expect(setCurrentContext).toHaveBeenLastCalledWith('kst');
  });

  it('folds on the way to another page, and marks its applet; a chat belongs to the one that the app reopens with', async () => {
    // Unfolds the grid to read its marks and leaves it unfolded, so from the second call on the
    // first expectation proves that navigating folds it.
    const marked = async (url: string) => {
      await TestBed.inject(Router).navigateByUrl(url);
      expect(homescreen.isExpanded).toBe(false);
      homescreen.toggleExpanded();
      await settle();
      const marked = all('.grid [aria-current]');
      expect(all('.grid .active').map(({ parentElement }) => parentElement)).toEqual(marked);
      return marked.map(({ className }) => className);
    };
    expect(await marked('/applets/spinoff/ha1/2?x=1')).toEqual(['mirefall']);
    // No route is remembered yet, so a chat marks nothing.
    expect(await marked('/chat/1')).toEqual([]);
    await homescreen.setLastUsedAppletRoute('/applets/feed/kst');
    expect(await marked('/chat/2')).toEqual(['kst']);
  });

  it("folds at the phone's back button, which else leads back", async () => {
    const back = TestBed.inject(BackButton);
    homescreen.toggleExpanded();
    // The first press is used up by folding; the second finds nothing to fold and reports false.
    expect([back.press(), homescreen.isExpanded]).toEqual([true, false]);
    expect(back.press()).toBe(false);
  });

  it('tells of an answer from the support on its tile, and on More while that is out of sight', async () => {
    const inbox = TestBed.inject(SupportInboxService);
    await settle();
    inbox.unread$.set(true);
    homescreen.toggleExpanded();
    await settle();
    // Support is not among the default favourites, so More carries a badge as well. The row comes
    // before the grid in the document, hence this order.
    expect(all('button:has(.badge) .title').map(title => title.textContent)).toEqual(['More', 'Support']);
  });
});
