/** What somebody of the staff has to say about a record, and who it is. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { avatarInitial, avatarTint } from './avatar';
import { imageUrl } from './links';
import type { CounterNote } from './musicstore';

@Component({
  selector: 'app-counter-note',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <q>{{ note().text }}</q>
    <div class="by">
      @if (note().photo) {
        <img loading="lazy" [src]="imageUrl(note().photo)" [alt]="note().name" />
      } @else {
        <span class="avatar" aria-hidden="true" [style.--tint]="'var(' + avatarTint(note().name) + ')'">{{
          avatarInitial(note().name)
        }}</span>
      }
      <span>
        <strong>{{ note().name }}</strong>
        <small>{{ note().role }}</small>
      </span>
    </div>
  `,
  styleUrl: './counter-note.scss',
})
export class CounterNoteComponent {
  /**
   * With a photo the picture is shown; without one, the initial on its tint stands in, which is
   * hidden from screen readers because the name follows as text.
   */
  readonly note = input.required<CounterNote>();

  /**
   * A template reaches only members of its class, so the imported functions are put here for it.
   */
  protected readonly avatarInitial = avatarInitial;
  protected readonly avatarTint = avatarTint;
  protected readonly imageUrl = imageUrl;
}
