/** A line to write in, with a button that takes it as it stands. Enter does the same. */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { draftOf } from '../../kit/draft';
import { IconComponent } from '../../kit/icon';

@Component({
  selector: 'app-text-answer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <blm-icon class="pen" name="pen" />
    <input
      type="text"
      autocomplete="off"
      spellcheck="false"
      enterkeyhint="done"
      [attr.aria-label]="placeholder()"
      [placeholder]="placeholder()"
      [maxLength]="max()"
      [value]="typed()"
      (input)="typed.set($any($event.target).value)"
      (keydown.enter)="take.click()"
    />
    <button #take type="button" [attr.aria-label]="ok()" [class.ready]="!!typed().trim()" (click)="done.emit(typed())">
      <blm-icon [name]="icon()" />
    </button>
  `,
  styleUrl: './text-answer.scss',
})
export class TextAnswer {
  readonly placeholder = input.required<string>();
  readonly max = input.required<number>();
  /** What a screen reader calls the button. */
  readonly ok = input.required<string>();
  readonly icon = input('check');
  readonly value = input('');
  readonly done = output<string>();

  protected readonly typed = draftOf(this.value);
}
