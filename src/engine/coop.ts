import { Injectable } from '@angular/core';

/** Stories that two players share. */
@Injectable({ providedIn: 'root' })
export class CoopService {}
