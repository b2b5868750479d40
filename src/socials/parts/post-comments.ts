/** The last comments under a post, and the way to all of them. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { SocialPost } from '../posts';

@Component({
  selector: 'app-post-comments',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class PostComments {
  readonly post = input.required<SocialPost>();
}
