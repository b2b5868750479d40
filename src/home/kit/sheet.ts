/** A page that lies over another one and closes with a cross. At an address of its own, it leads back. */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { LocalizationService } from '../../localization/localization';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { IconComponent } from './icon';

/**
 * The button sits in the fixed slot and stays put while the content scrolls; the wide right
 * padding of the heading keeps long titles clear of it. An empty title gives no heading at all.
 * With display: contents the host has no box of its own, so ion-content is laid out as if it stood
 * directly in the parent.
 */
@Component({
  selector: 'blm-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IconComponent],
  template: `
    <ion-content>
      <button slot="fixed" type="button" [attr.aria-label]="texts.close" (click)="leave()">
        <blm-icon name="xmark" />
      </button>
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
      --padding-top: calc(var(--inset-top) + 1.25rem);
      --padding-bottom: calc(var(--inset-bottom) + 2rem);
    }
    h1 {
      min-height: 2.75rem;
      margin: 0;
      padding: 0.25rem 5rem 0.75rem 1.25rem;
      font-size: 1.75rem;
      font-weight: 700;
      line-height: 1.2;
      letter-spacing: -0.02em;
      overflow-wrap: anywhere;
    }
    button {
      top: calc(var(--inset-top) + 1rem);
      right: calc(var(--inset-right) + 1rem);
      display: grid;
      place-items: center;
      width: 2.75rem;
      min-width: 44px;
      height: 2.75rem;
      min-height: 44px;
      border-radius: 50%;
      background: var(--blm-bg-more);
      box-shadow: var(--card-shadow);
      color: var(--blm-contrast-text);
      font-size: 1.25rem;
    }
  `,
})
export class SheetComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly navigation = inject(NavigationService);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly title = input('');

  /**
   * Looks for a modal around the sheet at the time of the call, so one component serves both uses.
   * The result reaches whoever opened the modal; on a page of its own it is dropped, as pop takes
   * none.
   */
  close(result?: unknown): void {
    const modal = this.host.nativeElement.closest('ion-modal');
    if (modal) void modal.dismiss(result);
    else void this.navigation.pop();
  }

  /**
   * The cross closes without a result, so the opener of a modal gets undefined as data.
   */
  protected leave(): void {
    void this.vibration.click();
    this.close();
  }
}
