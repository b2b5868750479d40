/** Variables that are worked out whenever they are read, and never stored: the build, and where it runs. */
import { inject, Injectable } from '@angular/core';
import { DeviceService } from '../device';
import { InstanceService } from '../instance';
import { LibertyService } from './pwa';
import { VarValue } from './variable-values';

const NAMED_BUILDS = ['lkhapp', 'tinselapp', 'drfglapp', 'duskapp'];
const PHONES = ['ios', 'android'];

@Injectable({ providedIn: 'root' })
export class ComputedVariables {
  private readonly instance = inject(InstanceService);
  private readonly device = inject(DeviceService);
  private readonly liberty = inject(LibertyService);

  /**
   * The entries are functions, so values are worked out at reading time from the platform that
   * `get` hands in. A browser on an Android phone has the platform `web` but the operating system
   * `android`, so both `plat_android` and `plat_desktop` are false there.
   */
  private readonly variables = new Map<string, (platform: string) => VarValue>([
    ['sys_instance', () => (NAMED_BUILDS.includes(this.instance.instance) ? this.instance.instance : 'cinderapp')],
    ['plat_pwa', () => this.liberty.isInstalled()],
    ['plat_cordova', platform => PHONES.includes(platform)],
    ['plat_android', platform => platform === 'android'],
    ['plat_ios', platform => platform === 'ios'],
    ['plat_desktop', platform => platform === 'web' && !PHONES.includes(this.device.operatingSystem)],
  ]);

  has(key: string): boolean {
    return this.variables.has(key);
  }

  /**
   * Ask `has` first: for a key that is not in the map there is no function to call, and the
   * promise rejects.
   */
  async get(key: string): Promise<VarValue> {
    return this.variables.get(key)!(await this.device.getPlatform());
  }
}
