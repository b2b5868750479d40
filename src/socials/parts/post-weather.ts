/** The town's weather for the coming days, as a post brings it. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { SocialPost } from '../posts';

@Component({
  selector: 'app-post-weather',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class PostWeather {
  readonly post = input.required<SocialPost>();
  /** The language in which the feed is read. */
  readonly lang = input('EN');
}
