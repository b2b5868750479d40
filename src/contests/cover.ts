/**
 * The picture of a contest or an entry, in colours that follow from its id and also stand in for it. What stands on it
 * goes inside:
 *
 *     <app-contest-cover [id]="entry.id" [file]="entry.cov"><h2>{{ entry.t }}</h2></app-contest-cover>
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { looksOf } from '../studio/lettering/look-keys';
import { colorOf } from '../community/looks';
import { SoftPicture } from '../kit/soft-picture';
import { mediaUrl } from '../platform/media';

@Component({
  selector: 'app-contest-cover',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SoftPicture],
  templateUrl: '../community/cover.html',
  styleUrl: '../community/cover.scss',
  host: { '[style.--accent]': 'color().accent', '[style.--timber]': 'color().timber' },
})
export class ContestCover {
  readonly id = input.required<string>();
  /** In `images/`, without its ending. */
  readonly file = input<string>();
  /** Fetches the picture before it comes into sight. */
  readonly eager = input(false, { transform: booleanAttribute });

  protected readonly picture = computed(() => this.file() && mediaUrl('images', `${this.file()}.jpg`));
  protected readonly color = computed(() => colorOf(looksOf(this.id()).col));
}
