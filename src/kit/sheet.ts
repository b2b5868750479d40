/** A page that lies over another one and closes with a cross. At an address of its own, it leads back. */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { LocalizationService } from '../localization/localization';
import { NavigationService } from '../shell/navigation';
import { VibrationService } from '../shell/vibration';
import { IconComponent } from './icon';

/**
 * The corner has no height, so the cross takes no room and lies beside the heading. It is 44px
 * wide and 16px from the edge, which makes 60px: the 76px that the heading keeps free on its right
 * leave 16px between them. An empty title leaves out the heading, and its room with it.
 */
@Component({
  selector: 'blm-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IconComponent],
  template: `
    <ion-content>
      <div class="corner">
        <button type="button" [attr.aria-label]="texts.close" (click)="leave()"><blm-icon name="xmark" /></button>
      </div>
      @if (title()) {
        <h1>{{ title() }}</h1>
      }
      <ng-content />
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    ion-content {
      --padding-top: calc(var(--inset-top) + 16px);
      --padding-bottom: calc(var(--inset-bottom) + 2rem);
    }
    h1 {
      min-height: 44px;
      margin: 0;
      padding: 6px 76px 1.25rem 20px;
      font-size: min(1.75rem, 11vw);
      font-weight: 700;
      line-height: 1.2;
      letter-spacing: -0.02em;
      overflow-wrap: anywhere;
      hyphens: auto;
    }
    .corner {
      position: sticky;
      // Below the padding of the page, wherever it is scrolled to.
      top: 0;
      z-index: 1;
      height: 0;
    }
    button {
      position: absolute;
      right: calc(var(--inset-right) + 16px);
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: 50%;
      background: var(--blm-bg-more);
      box-shadow: 0 2px 8px rgb(0 0 0 / 25%);
      color: var(--blm-contrast-text);
      font-size: 20px;
    }
  `,
})
export class SheetComponent {
  /**
   * The search for the modal around the sheet starts from here.
   */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly navigation = inject(NavigationService);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly title = input('');
  /** What the cross does in place of closing: a form that is stored, or a choice that goes with it. */
  readonly finish = input<(() => unknown) | null>(null);

  /**
   * The result reaches only whoever opened a modal. At an address of its own there is no modal
   * around the sheet, so the way back is taken and the result is dropped.
   */
  close(result?: unknown): void {
    const modal = this.host.nativeElement.closest('ion-modal');
    if (modal) void modal.dismiss(result);
    else void this.navigation.pop();
  }

  /**
   * Only the cross comes through here. A function in `finish` replaces closing altogether, so it
   * has to call `close` itself if the sheet is to go; code that calls `close` directly passes
   * `finish` by.
   */
  protected leave(): void {
    void this.vibration.click();
    const finish = this.finish();
    if (finish) finish();
    else this.close();
  }
}
