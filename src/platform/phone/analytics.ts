/** Analytics events of the phone's app and of the web build. Neither service is built in, so calls are recorded. */
import { Injectable } from '@angular/core';
import { record } from './recorded';

export abstract class AnalyticsPlatform {
  abstract readonly name: string;

  async setEnabled(enabled: boolean): Promise<void> {
    record(this.name, 'setEnabled', enabled);
  }

  async logEvent(name: string, parameters: object): Promise<void> {
    record(this.name, 'logEvent', name, parameters);
  }

  async setUserProperty(name: string, value: string): Promise<void> {
    record(this.name, 'setUserProperty', name, value);
  }
}

@Injectable({ providedIn: 'root' })
export class NativeAnalytics extends AnalyticsPlatform {
  readonly name = 'nativeAnalytics';
}

@Injectable({ providedIn: 'root' })
export class WebAnalytics extends AnalyticsPlatform {
  readonly name = 'webAnalytics';
}
