/** A sheet to note what lies behind a task, and what is to be done. What is typed lasts while the page is open. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PageComponent } from '../../../kit/page';

@Component({
  selector: 'app-instructions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: `
    <blm-page title="Instructions">
      <textarea aria-label="Background" placeholder="Background eingeben..." [value]="background() ?? ''"></textarea>
      <textarea
        aria-label="Instructions"
        placeholder="Instructions eingeben..."
        [value]="instructions() ?? ''"
      ></textarea>
    </blm-page>
  `,
  styles: `
    @use '../../desk';

    textarea {
      @include desk.field;
      width: calc(100% - 32px);
      min-height: 7.5rem;
      margin: 0.5rem 16px 1rem;
      line-height: 1.5;

      &::placeholder {
        color: var(--card-text);
      }
    }
  `,
})
export class InstructionsPage {
  readonly background = input<string>();
  readonly instructions = input<string>();
}
