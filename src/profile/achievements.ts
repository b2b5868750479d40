import { Injectable } from '@angular/core';

/** Badges and their rewards. */
@Injectable({ providedIn: 'root' })
export class AchievementsService {}
