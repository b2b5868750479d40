import { Injectable } from '@angular/core';

/** Opens cards that several screens share. */
@Injectable({ providedIn: 'root' })
export class ModalsService {}
