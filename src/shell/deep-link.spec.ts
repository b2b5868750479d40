/*
 * Checks which in-app address a link becomes and when the router is sent there. The table
 * exercises routeFor alone, where null means a refused link. The second test goes through open and
 * claim with a spied router, so nothing really navigates.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { DeepLinkService } from './deep-link';

describe('DeepLinkService', () => {
  // With the app's own scheme, "//s/abc" puts "s" into the host, while "s/abc" without slashes is
  // all path; both must end at the same address.
  it.each([
    ['https://any.example/s/abc', '/applets/ugc/abc'],
    ['larkmoorhills://s/abc', '/applets/ugc/abc'],
    ['larkmoorhills:s/abc', '/applets/ugc/abc'],
    ['https://any.example/play/applets/feed/kst?a=1#b', '/applets/feed/kst'],
    ['https://any.example/s/a/b', '/a/b'],
    ['https://any.example/start?story=fog', '/start?story=fog'],
    ['https://any.example/start?story=a%2Fb', null],
    ['https://any.example/s/ab%20c', '/applets/ugc/ab%20c'],
    ['https://any.example/app', '/'],
    ['https://any.example/play/', '/'],
    ['https://any.example/', null],
    ['https://any.example/x/y', null],
    ['https://any.example/s/a%2Fb', null],
    ['larkmoorhills:s/..', null],
    ['no address', null],
  ])('%s opens %s', (url, address) => {
    expect(TestBed.inject(DeepLinkService).routeFor(url)).toBe(address);
  });

  // The unknown link yields null and so does not displace "two". The first claim empties the slot
  // and switches to following at once.
  it('holds the last link until start-up claims it, then follows at once', () => {
    const links = TestBed.inject(DeepLinkService);
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    links.open('https://any.example/s/one');
    links.open('https://any.example/s/two');
    links.open('https://any.example/unknown');
    expect(navigate).not.toHaveBeenCalled();
    expect(links.claim()).toBe('/applets/ugc/two');
    expect(links.claim()).toBeNull();
    links.open('https://any.example/s/three');
    expect(navigate).toHaveBeenCalledWith('/applets/ugc/three');
  });
});
