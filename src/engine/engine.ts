import { Injectable } from '@angular/core';

/** Plays stories. */
@Injectable({ providedIn: 'root' })
export class EngineService {}
