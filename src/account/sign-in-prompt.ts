/** Invites players to keep their progress safe with an account: again after a day, then after two, and so on. */
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { MolertsService } from '../alerts/molerts';
import { VariasService } from '../shell/variables/varias';
import { LocalizationService } from '../localization/localization';
import { Auth } from '../platform/auth';
import { KeyValueStore } from '../platform/key-value-store';
import { DeviceService } from '../shell/device';
import { InstanceService } from '../shell/instance';
import { NavigationService } from '../shell/navigation';
import { UserService } from './user';

const DAY_MS = 86_400_000;
const BOOTS_BEFORE_PROMPT = 2;

@Injectable({ providedIn: 'root' })
export class SignInPrompt {
  private readonly auth = inject(Auth);
  private readonly store = inject(KeyValueStore);
  private readonly varias = inject(VariasService);
  private readonly instance = inject(InstanceService);
  private readonly device = inject(DeviceService);
  private readonly molerts = inject(MolertsService);
  private readonly navigation = inject(NavigationService);
  private readonly localization = inject(LocalizationService);
  private readonly router = inject(Router);
  private readonly user = inject(UserService);

  /** `force` asks also those who have hardly begun. The continuation is for who stays signed out. */
  async do_promptAuthentication(force: boolean, continuation: () => unknown): Promise<void> {
    const goOn = () => (this.user.currentUser ? undefined : continuation());
    if (isAccountPage(this.router.url)) {
      // Who has found the way is not asked, least of all over the form.
      await this.accountPageLeft();
      await goOn();
      return;
    }
    if (!(await this.isTimeToAsk(force))) {
      await continuation();
      return;
    }
    const by = (way: () => Promise<unknown>) => () => void way().finally(goOn);
    await this.device.getPlatform();
    await this.localization.complete();
    await this.molerts.suggestSignIn({
      byPassword: by(() => this.visitAccountPage()),
      byGoogle: by(() => this.user.authenticateWithExternalProvider('google.com')),
      byApple: by(() => this.user.authWithApple()),
      denied: () => void continuation(),
      showGoogle: this.auth.knowsProviders,
      showApple: this.auth.knowsProviders && this.device.operatingSystem !== 'android',
    });
  }

  /** Completes at once for who is elsewhere. */
  async accountLeft(): Promise<void> {
    if (isAccountPage(this.router.url)) await this.accountPageLeft();
  }

  private async isTimeToAsk(force: boolean): Promise<boolean> {
    if (!force && this.instance.spinoff) return false;
    if (!force && (await this.varias.getCount('sys_boot')) < BOOTS_BEFORE_PROMPT) return false;
    const [count, last] = await this.store.getMany<number>(['countAuthRequest', 'lastAuthRequest']);
    const asked = count ?? 0;
    const now = Date.now();
    if (now - (last ?? 0) < asked * DAY_MS) return false;
    void this.store.write({ countAuthRequest: asked + 1, lastAuthRequest: now });
    return true;
  }

  /** Opens the account page and completes when the player has left it. */
  private visitAccountPage(): Promise<unknown> {
    const left = this.accountPageLeft();
    this.navigation.pushAccount();
    return left;
  }

  private accountPageLeft(): Promise<unknown> {
    return firstValueFrom(
      this.router.events.pipe(
        filter(event => event instanceof NavigationEnd && !isAccountPage(event.urlAfterRedirects)),
      ),
    );
  }
}

const isAccountPage = (url: string) => url.includes('account');
