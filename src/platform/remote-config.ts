/** Texts that the makers can change while the app is in players' hands. */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class RemoteConfig {
  /** Empty without a value. The embedded backend has none: whoever runs it changes the content. */
  async text(_key: string): Promise<string> {
    return '';
  }
}
