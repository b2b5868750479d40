/** Shows a card as a page of its own. It takes nothing from its address, so that no link puts words into a card. */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Type } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ViewWillEnter } from '@ionic/angular';

@Component({
  selector: 'app-card-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgComponentOutlet],
  template: `<div><ng-container [ngComponentOutlet]="card" /></div>`,
  styles: `
    :host {
      background: var(--blm-bg);
    }
    // Above the dock.
    div {
      position: absolute;
      inset: 0 0 var(--dock-room);
    }
  `,
})
export class AlertCardPage implements ViewWillEnter {
  protected readonly card: Type<unknown> = inject(ActivatedRoute).snapshot.data['card'];

  ionViewWillEnter(): void {}
}
