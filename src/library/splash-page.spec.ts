/*
 * Checks where the splash screen sends a player, depending on stored variables and a waiting link,
 * and whether the launch cover is lifted on the way. Each case stores its variables, opens its
 * link, creates the component and then reads the address that the router ended on.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { VariasService } from '../shell/variables/varias';
import { ConsentService } from '../shell/consent';
import { DeepLinkService } from '../shell/deep-link';
import { SplashPage } from './splash-page';

/**
 * Stands behind every address, so that a navigation succeeds without the real screens.
 */
@Component({ template: '' })
class Anywhere {}

const LAST_USED = 'homescreen_last_used_applet_route';
const KESTRINE = '/applets/feed/kst';

describe('the first screen', () => {
  const hideCover = vi.fn();

  beforeEach(() => {
    window.__hideBootSplash = hideCover;
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', component: Anywhere }])] });
  });
  afterEach(() => {
    delete window.__hideBootSplash;
    vi.restoreAllMocks();
    hideCover.mockClear();
  });

  // The component decides as soon as it is constructed, so variables and link have to be in place
  // before. The router starts at '/', and leaving it marks the end of the decision.
  async function start(variables: Record<string, unknown>, link = ''): Promise<string> {
    const varias = TestBed.inject(VariasService);
    for (const [key, value] of Object.entries(variables)) await varias.keepHere(key, value);
    if (link) TestBed.inject(DeepLinkService).open(`https://larkmoorhills.example/play/${link}`);
    TestBed.createComponent(SplashPage);
    const router = TestBed.inject(Router);
    await vi.waitFor(() => expect(router.url).not.toBe('/'));
    return router.url;
  }

  it.each([
    ['nobody has played here', {}, ''],
    ['a link waits', {}, 'support'],
    ['only another story was played', { sys_prog_hu1: 1, [LAST_USED]: '/applets/spinoff/hu1' }, ''],
  ])('leads to the first steps under the cover: %s', async (_, variables, link) => {
    expect(await start(variables, link)).toBe('/onboarding');
    expect(hideCover).not.toHaveBeenCalled();
    // The link is still there to be claimed: the way to the first steps must not use it up.
    expect(TestBed.inject(DeepLinkService).claim()).toBe(link ? `/${link}` : null);
  });

  it.each([
    [{ sys_prog_kst: 100 }, '', KESTRINE],
    [{ sys_prog_shb: 100, [LAST_USED]: '/applets/radio' }, '', '/applets/radio'],
    [{ sys_prog_lkh: 100, [LAST_USED]: '/applets/feed/lkh' }, '', KESTRINE],
    [{ sys_prog_kst: 100, [LAST_USED]: '/applets' }, '', KESTRINE],
    [{ sys_prog_kst: 100, [LAST_USED]: '/settings' }, '', KESTRINE],
    [{ sys_prog_kst: 0, sys_restarted_kst: 1 }, '', KESTRINE],
    [{ sys_prog_kst: 100, [LAST_USED]: '/applets/radio' }, 'coop/duo/ABCD', '/coop/duo/ABCD'],
    [{ sys_prog_kst: 100, [LAST_USED]: '/applets/radio' }, '/', '/applets/radio'],
  ])('brings back who has played: %o %s', async (variables, link, address) => {
    // A waiting link wins over the last used route, but a bare '/' counts as none. Progress of 0
    // with the restart mark still counts as having played.
    expect(await start(variables, link)).toBe(address);
    expect(hideCover).toHaveBeenCalled();
  });

  it('does not keep a player waiting for consent that cannot be asked for', async () => {
    const failure = new Error('no consent');
    // Has to be replaced before start(), because the constructor goes straight on to the consent
    // prompts.
    vi.spyOn(TestBed.inject(ConsentService), 'showConsentBannerIfNeeded').mockRejectedValue(failure);
    const log = vi.spyOn(console, 'error').mockImplementation(() => {});
    expect(await start({ sys_prog_kst: 1 })).toBe(KESTRINE);
    expect(log).toHaveBeenCalledWith('Error showing consent prompts:', failure);
  });
});
