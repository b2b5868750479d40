import { inject, Injectable } from '@angular/core';
import { VariasService } from './varias';

/** Stories as feeds of beats. */
@Injectable({ providedIn: 'root' })
export class FeedService {
  private readonly varias = inject(VariasService);

  /** How far the player is; 0 before the first beat. */
  getProgress(feedId: string): Promise<number> {
    return this.varias.getCount(`sys_prog_${feedId}`);
  }
}
