/** The question of a post, and what the town answers. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { SocialPost } from '../posts';

@Component({
  selector: 'app-post-poll',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class PostPoll {
  readonly post = input.required<SocialPost>();
}
