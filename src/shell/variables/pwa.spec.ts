import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { LibertyService } from './pwa';

describe('an app installed from the browser', () => {
  it.each([
    [['android'], true, false],
    [['ios', 'pwa'], true, true],
    [['ios'], false, false],
    [['desktop'], false, false],
    [['desktop', 'pwa'], true, true],
  ])('on %j: %s, and %s once the browser offers to install it', (platforms: string[], installed, afterOffer) => {
    TestBed.configureTestingModule({
      providers: [{ provide: Platform, useValue: { is: (name: string) => platforms.includes(name) } }],
    });
    const liberty = TestBed.inject(LibertyService);
    expect(liberty.isInstalled()).toBe(installed);
    // Only Android listens for this, so its answer turns to false while the others keep theirs.
    window.dispatchEvent(new Event('beforeinstallprompt'));
    expect(liberty.isInstalled()).toBe(afterOffer);
  });
});
