/** Whether a fellow may use one scene or character. The box shows what is stored, whoever has changed it. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { watching } from '../../../kit/loading';
import { Documents } from '../../../platform/documents';
import { ChoiceRow } from './choice-row';

@Component({
  selector: 'app-fellow-right',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChoiceRow],
  template: `<app-choice-row [text]="text()" [subtext]="subtext()" [checked]="isFellow()" (click)="toggle()" />`,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class FellowRight {
  private readonly documents = inject(Documents);

  readonly text = input.required<string>();
  readonly subtext = input.required<string>();
  /** Where the right lies: "cugc/projects/…". */
  readonly place = input.required<string>();
  /** Gives the right, or takes it. */
  readonly toggled = output<boolean>();

  private readonly right = watching(
    (place: string, ...heard) => this.documents.watch<object>(place.split('/'), ...heard),
    this.place,
  );
  protected readonly isFellow = computed(() => !!this.right.value());

  protected toggle(): void {
    if (this.right.value() !== undefined) this.toggled.emit(!this.isFellow());
  }
}
