/** The row of story worlds at the top of an applet that shows one of them. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { ContextInfo } from '../engine/contexts';
import { worldOf } from '../engine/story-worlds';
import { VibrationService } from '../shell/vibration';
import { imageUrl } from './applets';
import { ThemeService } from './theme';

/**
 * Consulted only for ids to which `worldOf` gives no icon. Several ids may share one picture.
 */
const ICONS: Readonly<Record<string, string>> = {
  thcb: 'icon_context_thcb-v3.jpg',
  thistlecomb: 'icon_context_thcb-v3.jpg',
  driftglass: 'icon_driftglass_dark.jpg',
  drfgl: 'icon_driftglass_dark.jpg',
};

/**
 * Tries the world's own icon, then the table, then a name built from the id: 'x' ends as
 * `icon_context_x.jpg`. An id known to neither still yields an address, with no check that the
 * picture exists.
 */
export function contextIconUrl(contextId: string): string {
  return imageUrl(worldOf(contextId)?.icon ?? ICONS[contextId] ?? `icon_context_${contextId}.jpg`);
}

/**
 * A single world leaves nothing to switch to, so the row is drawn from two upwards. Ids must be
 * unique because the loop tracks tiles by them. Only the current tile shows its name; the label
 * names the others for screen readers.
 */
@Component({
  selector: 'app-context-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (contexts().length > 1) {
      <div class="track">
        @for (context of contexts(); track context.id) {
          <button
            type="button"
            [attr.aria-label]="context.t"
            [attr.aria-pressed]="context.id === currentId()"
            (click)="choose(context)"
          >
            <span class="icon"><img [src]="icon(context.id)" alt="" draggable="false" /></span>
            @if (context.id === currentId()) {
              <span class="name">{{ context.t }}</span>
            }
          </button>
        }
      </div>
    }
  `,
  styleUrl: './context-bar.scss',
  host: { '[class.light]': "theme.activeThemeName === 'day'", '[style.--accent]': 'accent()' },
})
export class ContextBarComponent {
  private readonly vibration = inject(VibrationService);
  protected readonly theme = inject(ThemeService);
  /**
   * A template reaches only members of its class, so the imported function is held in a field.
   */
  protected readonly icon = contextIconUrl;

  readonly contexts = input<readonly ContextInfo[]>([]);
  /**
   * The bar never changes this itself: after a choice the old tile stays pressed until the parent
   * passes the new id.
   */
  readonly currentId = input('');
  /** Frames the current context's tile. */
  readonly accent = input('var(--blm-contrast-text)');
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly select = output<ContextInfo>();

  /** The page that holds the bar stores the choice and passes it back. */
  protected choose(context: ContextInfo): void {
    // Tapping the current world gives neither a vibration nor an event, so listeners hear of real
    // changes only.
    if (context.id === this.currentId()) return;
    void this.vibration.click();
    this.select.emit(context);
  }
}
