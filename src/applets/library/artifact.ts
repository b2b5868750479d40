/** A document of its time: a page of a newspaper, a form, a photograph, a letter or a ledger. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ArtifactBlock } from './exhibits';
import { LibCover } from './lib-cover';

@Component({
  selector: 'lib-artifact',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LibCover],
  host: { '[class]': 'block().kind', '[class.large]': 'large()' },
  templateUrl: './artifact.html',
  styleUrl: './artifact.scss',
})
export class LibArtifact {
  readonly block = input.required<ArtifactBlock>();
  readonly large = input(false);

  /** A picture that is missing leaves a dark plate. */
  protected readonly photo = computed(() => {
    const block = this.block();
    return { title: '', era: '', cover: block.kind === 'photo' ? (block.image ?? '') : '', tone: '#1c1814' };
  });
}
