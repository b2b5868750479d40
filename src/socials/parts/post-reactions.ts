/** The four reactions under a post. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { SocialPost } from '../posts';

@Component({
  selector: 'app-post-reactions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class PostReactions {
  readonly post = input.required<SocialPost>();
}
