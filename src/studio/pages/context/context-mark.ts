/** Tells the well-known contexts apart. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IconComponent } from '../../../kit/icon';

/**
 * Keys are matched exactly, including case. Both assistants share one icon; the host class mirrors
 * that of `assistant_player`, so the two need the same entry to look like a pair.
 */
const MARKS: Readonly<Record<string, string>> = {
  genre: 'comments',
  gameplay: 'gamepad',
  assistant: 'comment-dots',
  assistant_player: 'comment-dots',
  chapters: 'list',
  location: 'location-dot',
};

@Component({
  selector: 'app-context-mark',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { '[class.mirrored]': "identifier() === 'assistant_player'" },
  template: `
    @if (mark(); as name) {
      <blm-icon [name]="name" />
    }
  `,
  styles: `
    :host {
      display: flex;
      width: 20px;
      font-size: min(1rem, 20px);
      color: var(--blm-color-positive-1);
    }
    :host(.mirrored) blm-icon {
      scale: -1 1;
    }
  `,
})
export class ContextMark {
  readonly identifier = input.required<string>();
  /**
   * A name like 'mood' finds no entry and draws no icon, but the host keeps its width of 20px.
   */
  protected readonly mark = computed(() => MARKS[this.identifier()]);
}
