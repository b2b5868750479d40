/** The four reactions under a post. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Reaction, REACTIONS, SocialPost } from '../posts';
import { ReactionButton } from './reaction-button';

@Component({
  selector: 'app-post-reactions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ReactionButton],
  template: `
    @for (kind of kinds; track kind) {
      <app-reaction-button [post]="post()" [kind]="kind" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(4, 1fr);
    }
  `,
})
export class PostReactions {
  readonly post = input.required<SocialPost>();

  /**
   * The order of the keys in REACTIONS is the order of the buttons. The grid has four columns, so
   * a further kind would wrap onto a second row.
   */
  protected readonly kinds = Object.keys(REACTIONS) as Reaction[];
}
