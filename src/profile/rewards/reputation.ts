/** What the town thinks of the player. */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class ReputationService {}
