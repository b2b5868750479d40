/** The framework's way to open screens as cards. Its code comes with the first screen that may open one. */
import { Injectable } from '@angular/core';
// eslint-disable-next-line @typescript-eslint/no-restricted-imports
import { ModalController as FrameworkController } from '@ionic/angular/modal-controller';

@Injectable({ providedIn: 'root' })
export class ModalController extends FrameworkController {}
