/** Announces messages while the app is closed. */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class NotificationsService {}
