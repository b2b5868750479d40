/** A screen that stands at an address of its own, and also lies over another one. */
import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input, viewChild } from '@angular/core';
import { PageComponent } from '../../kit/page';
import { SheetComponent } from '../../kit/sheet';

/** For inputs that an opener fills: at the screen's own address they are missing, or anything. */
export const givenList = <T>(value: readonly T[]): readonly T[] => (Array.isArray(value) ? value : []);

@Component({
  selector: 'app-page-or-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, PageComponent, SheetComponent],
  template: `
    @if (asModal()) {
      <blm-sheet [title]="title()" [finish]="finish()"><ng-container [ngTemplateOutlet]="inside" /></blm-sheet>
    } @else {
      <blm-page [title]="title()"><ng-container [ngTemplateOutlet]="inside" /></blm-page>
    }
    <ng-template #inside><ng-content /></ng-template>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PageOrSheet {
  readonly title = input.required<string>();
  readonly asModal = input(false, { transform: booleanAttribute });
  /** What the cross of the sheet does in place of closing. */
  readonly finish = input<(() => unknown) | null>(null);
  private readonly sheet = viewChild(SheetComponent);

  /** With what the opener gets. */
  close(result?: unknown): void {
    this.sheet()?.close(result);
  }
}
