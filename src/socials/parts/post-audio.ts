/** The sound of a post. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { SocialPost } from '../posts';

@Component({
  selector: 'app-post-audio',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class PostAudio {
  readonly post = input.required<SocialPost>();
  /** The language in which the feed is read. */
  readonly lang = input('EN');
}
