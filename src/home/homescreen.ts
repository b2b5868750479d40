/** The simulated phone's home screen: which applets there are, and where the player was last. */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../engine/varias';
import { liveFields } from '../platform/live-fields';
import { EventsService } from '../shell/events';

@Injectable({ providedIn: 'root' })
export class HomescreenService extends liveFields({ isExpanded: false }) {
  private readonly events = inject(EventsService);
  private readonly varias = inject(VariasService);

  toggleExpanded(): void {
    this.isExpanded = !this.isExpanded;
    this.events.publish('homescreen:expandedChanged');
  }

  async getLastUsedAppletRoute(): Promise<string | null> {
    return (await this.varias.getVariable('homescreen_last_used_applet_route')) as string | null;
  }

  setIconsToTheme(_isDark: boolean): void {}
}
