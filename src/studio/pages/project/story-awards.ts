/** The marks of a story, each on a medal that tells what it stands for. */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { IconComponent } from '../../../kit/icon';
import type { Award } from '../../awards';
import { WORDS } from '../../words';

/**
 * Picks just the fields the medal shows or explains. As the kind is optional, an award can be
 * passed as it is, while a caller with other marks can name their kind.
 */
export interface Medal extends Pick<Award, 'caption' | 'icon' | 'title' | 'message'> {
  /** "Award" when absent. */
  kind?: string;
}

/**
 * Tracked by position, because a medal carries no id and two may have the same caption.
 */
@Component({
  selector: 'app-story-awards',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @for (medal of awards(); track $index) {
      <button type="button" (click)="explain(medal)">
        <span><blm-icon [name]="medal.icon" /></span>
        {{ medal.caption }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: 1rem 0.5rem;
    }
    button {
      display: grid;
      gap: 0.5rem;
      justify-items: center;
      align-content: start;
      min-height: 44px;
      font-size: min(0.8125rem, 6cqi);
      font-weight: 600;
      line-height: 1.25;
      text-align: center;
      overflow-wrap: anywhere;
    }
    span {
      display: grid;
      place-items: center;
      width: 3rem;
      height: 3rem;
      border-radius: 50%;
      background: linear-gradient(155deg, #fdf0b8, #e0b04a 65%, #c08a2a);
      box-shadow:
        inset 0 0 0 3px rgb(255 255 255 / 35%),
        0 2px 5px rgb(0 0 0 / 25%);
      color: #4b3408;
      font-size: 1.25rem;
    }
    // Large letters need the room of three.
    @container (max-width: 15rem) {
      :host {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
    }
  `,
})
export class StoryAwards {
  private readonly ask = inject(Ask);

  /**
   * Shown in the order given; an empty list leaves the grid without buttons.
   */
  readonly awards = input.required<readonly Medal[]>();

  /**
   * The default applies to an absent kind; an empty string would be kept as the heading.
   */
  protected explain({ kind = 'Award', title, message }: Medal): void {
    // The medal's title goes below its kind. There is a single button and nothing to decide, so
    // the answer is dropped.
    void this.ask.choose({ header: kind, subHeader: title, message }, { cancel: WORDS.ok });
  }
}
