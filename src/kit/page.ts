/** A page with the large title that most screens share: it scrolls away, and the small one in the bar takes over. */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ScrollCustomEvent } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { LocalizationService } from '../localization/localization';
import { NavigationService } from '../shell/navigation';
import { VibrationService } from '../shell/vibration';
import { IconComponent } from './icon';

const TITLE_PX = 50;
const SCROLL_MS = 400;

@Component({
  selector: 'blm-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.over-dock]': 'isOverDock' },
  imports: [IonHeader, IonToolbar, IonButtons, IonTitle, IonContent, IconComponent],
  template: `
    <ion-header class="ion-no-border" [class.collapsed]="collapsed()">
      <ion-toolbar>
        @if (back() && !(isOverDock && navigation.isRoot)) {
          <ion-buttons slot="start">
            <button type="button" class="blm-tool" [attr.aria-label]="texts.ugc_back" (click)="leave()">
              <blm-icon name="arrow-left" />
            </button>
          </ion-buttons>
        }
        <ion-title [style.opacity]="collapsed() ? 1 : 0" aria-hidden="true" (click)="scrollToTop()"
          >{{ barTitle() || title() }}
          @if (logo()) {
            <img alt="" draggable="false" [src]="logo()" />
          }
        </ion-title>
        <ion-buttons slot="end"><ng-content select="[tool]" /></ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content [scrollEvents]="true">
      <h1 [class.unseen]="!titled()">
        {{ title() }}
        @if (logo()) {
          <img alt="" draggable="false" [src]="logo()" />
        }
      </h1>
      <ng-content />
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    ion-content {
      --padding-bottom: calc(var(--inset-bottom) + 1.5rem);
    }
    :host(.over-dock) ion-content {
      --padding-bottom: calc(var(--dock-room) + 1.5rem);
    }
    ion-toolbar {
      --background: var(--blm-bg);
      --min-height: 3rem;
    }
    ion-title {
      transition: opacity 0.15s;
    }
    .collapsed {
      border-bottom: 1px solid var(--blm-separation-line);
    }
    h1 {
      display: flex;
      align-items: center;
      min-height: 50px;
      margin: 0;
      padding: 0 20px;
      // Long words fit, however large the letters are.
      font-size: min(1.875rem, 12vw);
      font-weight: 700;
      line-height: 1.2;
      letter-spacing: -0.02em;
      hyphens: auto;
      overflow-wrap: anywhere;
    }
    .unseen {
      position: absolute;
      min-height: 0;
      clip-path: inset(50%);
    }
    img {
      width: 1.25em;
      height: 1.25em;
      margin-inline-start: 0.375em;
      border-radius: 28%;
      // The tile on which it stands among the applets.
      background: linear-gradient(#50707f, #2b3f4b);
      vertical-align: -0.25em;
    }
  `,
})
export class PageComponent {
  protected readonly navigation = inject(NavigationService);
  protected readonly isOverDock = !!inject(ActivatedRoute).snapshot.data['dock'];
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly content = viewChild.required(IonContent);

  readonly title = input.required<string>();
  /** What the bar calls it, where that differs. */
  readonly barTitle = input('');
  /** The address of a small picture behind the title. */
  readonly logo = input('');
  readonly back = input(true);
  /** What the back button does where it does not lead to the screen before. */
  readonly goBack = input<() => unknown>();
  /** False where the screen itself shows the title at its top. */
  readonly titled = input(true);
  /** How far one scrolls until the small title takes over. */
  readonly titlePx = input(TITLE_PX);

  readonly collapsed = signal(false);

  constructor() {
    // A listener in the template would have the whole screen looked through for each frame.
    inject<ElementRef<Element>>(ElementRef).nativeElement.addEventListener('ionScroll', event => {
      this.collapsed.set((event as ScrollCustomEvent).detail.scrollTop >= this.titlePx());
    });
  }

  scrollToTop(durationMs = SCROLL_MS): void {
    void this.content().scrollToTop(durationMs);
  }

  scrollToBottom(): void {
    void this.content().scrollToBottom(SCROLL_MS);
  }

  protected leave(): void {
    void this.vibration.click();
    const goBack = this.goBack();
    if (goBack) goBack();
    else void this.navigation.pop();
  }
}
