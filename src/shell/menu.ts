import { Injectable } from '@angular/core';
import { liveFields } from '../platform/live-fields';

/** Whether the wide layout gives the screen its full width. */
@Injectable({ providedIn: 'root' })
export class MenuService extends liveFields({ isFullscreen: false }) {}
