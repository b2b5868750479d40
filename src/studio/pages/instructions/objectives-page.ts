/** What is to be done, and what of it is done. */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ModalController } from '../../../platform/modal-controller';
import { IconComponent } from '../../../kit/icon';
import { SheetComponent } from '../../../kit/sheet';

/**
 * Objectives have no id, so the list tracks them by position. One without `completed` counts as
 * open.
 */
export interface Objective {
  instruction: string;
  completed?: boolean;
  /** Draws the eye to it. */
  justSolved?: boolean;
}

/**
 * `completed` puts the check into the box and names it "Erledigt" for screen readers. `justSolved`
 * makes the text fade in and out, and the check beat if there is one; with `justSolved` alone, the
 * box stays empty and only the text moves. Where reduced motion is preferred, the text stands
 * still.
 */
@Component({
  selector: 'app-objectives',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SheetComponent, IconComponent],
  template: `
    <blm-sheet title="Objectives" [finish]="close">
      <ul>
        @for (objective of objectives(); track $index) {
          <li [class.--POSITIVE]="objective.completed" [class.just-solved]="objective.justSolved">
            <span class="box" role="img" [attr.aria-label]="objective.completed ? 'Erledigt' : 'Offen'">
              @if (objective.completed) {
                <blm-icon name="check" [animation]="objective.justSolved ? 'beat' : ''" />
              }
            </span>
            <span class="instruction">{{ objective.instruction }}</span>
          </li>
        }
      </ul>
    </blm-sheet>
  `,
  styles: `
    @use '../../../styles/card';

    ul {
      display: grid;
      gap: 1.125rem;
      margin: 0 20px;
      padding: 0;
      font-family: var(--blm-font-signature), sans-serif;
      font-size: 1.0625rem;
      line-height: 1.4;
      list-style: none;
    }
    li {
      display: flex;
      gap: 0.875rem;
      color: var(--tone-ink, inherit);
    }
    .box {
      display: grid;
      flex: none;
      place-items: center;
      box-sizing: border-box;
      width: 1.4em;
      height: 1.4em;
      border: 2px solid;
      border-radius: 0.3em;
    }
    .instruction {
      flex: 1;
      min-width: 0;
      @include card.long-words;
    }
    .just-solved .instruction {
      animation: fade 1s ease-in-out infinite;
    }
    @keyframes fade {
      50% {
        opacity: 0.35;
      }
    }
    @media (prefers-reduced-motion: reduce) {
      .just-solved .instruction {
        animation: none;
      }
    }
  `,
})
export class ObjectivesPage {
  /**
   * Asked only at the moment of closing, for whichever modal is on top then. If there is none,
   * `?.` ends the call without an error.
   */
  private readonly modals = inject(ModalController);
  readonly objectives = input<readonly Objective[]>();

  /** At an address of its own, the page stays. */
  protected close = async () => (await this.modals.getTop())?.dismiss();
}
