/** Begins a project. */
import { inject, Injectable } from '@angular/core';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { oneAtATime } from '../../kit/one-at-a-time';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Functions } from '../../platform/functions';
import { NavigationService } from '../../shell/navigation';
import { SignalService } from '../../shell/signal';
import { Storing } from './storing';

/**
 * Creating is the work of a cloud function; this class guards the call and decides what follows.
 * An absent user ends it silently, a missing connection with an alert.
 */
@Injectable({ providedIn: 'root' })
export class NewProject {
  private readonly auth = inject(Auth);
  private readonly functions = inject(Functions);
  private readonly navigation = inject(NavigationService);
  private readonly signal = inject(SignalService);
  private readonly loading = inject(LoadingOverlay);
  private readonly storing = inject(Storing);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  /** Opens the new project, unless the caller has other plans with it. */
  readonly create = oneAtATime(async (opens = true, made: (id: string) => unknown = () => {}): Promise<void> => {
    if (!this.auth.user()) return;
    if (!this.signal.connected) return this.signal.alertNoConnection(this.texts.signal_blank);
    // Stays empty unless the function has delivered an id, and so tells below whether there is a
    // project to open.
    let id = '';
    await this.loading.during(true, this.texts.oneMomentPlease, () =>
      this.storing.store(async () => {
        // Read at the moment of the call, so a language changed since this service was made is the
        // one that counts.
        const { lang } = this.localization;
        const { status, data } = await this.functions.call<{ id: string }>('cugc_createProject', { lang });
        // An answer without an id counts as a failure. Throwing inside the stored work treats it
        // like a call that failed by itself.
        if (!data?.id) throw new Error(`No project was made: ${status}`);
        id = data.id;
      }),
    );
    if (!id) return;
    if (opens) this.navigation.pushCUGC_project(id);
    // Comes after the navigation and is awaited, so create is not finished before the caller's own
    // work is.
    await made(id);
  });
}
