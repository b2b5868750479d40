import { Routes } from '@angular/router';
import { notHere } from '../shell/not-here';

export const socialsRoutes: Routes = [
  notHere('applets/socials', 'Socials'),
];
