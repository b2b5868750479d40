import { Injectable } from '@angular/core';

/** Stories as feeds of beats. */
@Injectable({ providedIn: 'root' })
export class FeedService {}
