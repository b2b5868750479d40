/*
 * Drives NavigationService against a fake NavController, so the tests see whether it asks for
 * forward, root or pop while the real router never moves. What pop resolves to decides the path:
 * true means a screen was left, false that nothing lies beneath. Root status is checked apart from
 * that, by handing plain objects to screenEnters as the outlet would.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { EventsService } from '../platform/events';
import { DataService } from './data';
import { NavigationService } from './navigation';

describe('NavigationService', () => {
  const controller = { navigateForward: vi.fn(), navigateRoot: vi.fn(), navigateBack: vi.fn(), pop: vi.fn() };

  beforeEach(() => {
    vi.clearAllMocks();
    // Set anew each time, as tests switch it to false and clearing the calls may keep that.
    controller.pop.mockResolvedValue(true);
    TestBed.configureTestingModule({ providers: [{ provide: NavController, useValue: controller }] });
  });

  it('shows one chat at a time, with its whole query', async () => {
    const navigation = TestBed.inject(NavigationService);
    TestBed.inject(DataService).page_main = 'chat';
    await navigation.pushChat('kst_1', true);
    expect(controller.pop).toHaveBeenCalledOnce();
    expect(controller.navigateForward).toHaveBeenCalledWith('/chat/', {
      queryParams: {
        sceneId: 'kst_1',
        progNext: 'true',
        viaHistory: 'false',
        purrInfo: 'null',
        historySourceSceneId: 'null',
      },
    });

    // Opened by a link, it has nothing beneath it.
    controller.pop.mockResolvedValue(false);
    // The open chat cannot be left, so the next one replaces it as a root; the forward count stays
    // at one.
    await navigation.pushChat('kst_2');
    expect(controller.navigateForward).toHaveBeenCalledOnce();
    expect(controller.navigateRoot.mock.lastCall).toMatchObject(['/chat/', { queryParams: { sceneId: 'kst_2' } }]);

    // The router leads nobody to where they are.
    const again = vi.fn();
    TestBed.inject(EventsService).subscribe('chatOpenedAgain', again);
    // The address is the same before and after, as the fake leads nowhere, so the service
    // publishes the event.
    await navigation.pushChat('kst_2');
    expect(again).toHaveBeenCalledOnce();
  });

  it('is at its root only where a screen was opened as one, however the player comes back to it', () => {
    const navigation = TestBed.inject(NavigationService);
    const [settings, account] = [{}, {}];
    navigation.screenEnters({});
    expect(navigation.isRoot).toBe(false);
    navigation.navigateRoot('/applets/settings');
    // Uses up the pending root call, so settings is remembered as a root and the account after it
    // is not.
    navigation.screenEnters(settings);
    expect(navigation.isRoot).toBe(true);
    navigation.pushAccount();
    navigation.screenEnters(account);
    navigation.pushSupport();
    navigation.screenEnters({});
    // The phone's back button and its swipe ask nobody here.
    navigation.screenEnters(account);
    expect(navigation.isRoot).toBe(false);
    navigation.screenEnters(settings);
    expect(navigation.isRoot).toBe(true);
  });

  it('leads to the last applet where nothing lies beneath', async () => {
    controller.pop.mockResolvedValue(false);
    // No root was opened before, so pop falls back to this stored route.
    await TestBed.inject(DataService).setVariable('homescreen_last_used_applet_route', '/applets/feed/kst', true);
    await TestBed.inject(NavigationService).pop();
    expect(controller.navigateRoot).toHaveBeenCalledWith('/applets/feed/kst', undefined);
  });
});
