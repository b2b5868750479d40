/** The picture of a community story, in its colours, which also stand in for it. What stands on it goes inside. */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { colorOf, coverUrl } from './looks';
import type { CommunityStoryEntry } from './records';
import { SoftPicture } from '../kit/soft-picture';

@Component({
  selector: 'app-community-cover',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SoftPicture],
  templateUrl: './cover.html',
  styleUrl: './cover.scss',
  host: { '[style.--accent]': 'color().accent', '[style.--timber]': 'color().timber' },
})
export class CommunityCover {
  readonly story = input.required<CommunityStoryEntry>();
  /** Fetches the picture before it comes into sight. */
  readonly eager = input(false, { transform: booleanAttribute });

  protected readonly picture = computed(() => coverUrl(this.story()));
  protected readonly color = computed(() => colorOf(this.story().col));
}
