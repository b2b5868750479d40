/** The writing contests that the screens of the contests have loaded. */
import { Injectable } from '@angular/core';
import { liveFields } from '../platform/live-fields';

export interface ContestListing {
  id: string;
  /** Title and teaser. */
  t: string;
  tsr?: string;
  /** Cover: a file in `images/`, without its ending. */
  cov?: string;
}

@Injectable({ providedIn: 'root' })
export class ContestsService extends liveFields({ contests: [] as readonly ContestListing[] }) {}
