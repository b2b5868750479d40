/** The dock: a row of applets at the foot of the screen, and all of them when it is drawn up. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavigationService } from '../shell/navigation';
import { HomescreenService } from './homescreen';

const APPLETS = [
  { title: 'Home', route: '/applets' },
  { title: 'Kestrine', route: '/applets/feed/kst' },
  { title: 'Stories', route: '/applets/stories' },
  { title: 'Settings', route: '/applets/settings' },
];

@Component({
  selector: 'app-homescreen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <nav aria-label="Applets">
      @for (applet of applets; track applet.route) {
        <button type="button" (click)="open(applet.route)">{{ applet.title }}</button>
      }
    </nav>
  `,
  styles: `
    nav {
      display: flex;
      gap: 0.5rem;
      padding: 0.75rem 1rem calc(0.75rem + var(--inset-bottom));
      overflow-x: auto;
    }
    button {
      flex: 1 0 auto;
      min-height: 3rem;
      padding: 0 0.875rem;
      border-radius: 0.875rem;
      background: var(--blm-bg-less);
      color: var(--blm-contrast-text);
      font: inherit;
    }
  `,
})
export class HomescreenComponent {
  private readonly navigation = inject(NavigationService);
  private readonly homescreen = inject(HomescreenService);
  protected readonly applets = APPLETS;

  protected open(route: string): void {
    if (this.homescreen.isExpanded) this.homescreen.toggleExpanded();
    this.navigation.navigateRoot(route);
  }
}
