/** Shows what the makers have to say to everybody. */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class PushService {}
