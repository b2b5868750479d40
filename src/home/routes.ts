import { Routes } from '@angular/router';
import { notHere } from '../shell/not-here';

export const homeRoutes: Routes = [
  notHere('applets', 'Home'),
  notHere('theme', 'Theme'),
  notHere('themes', 'Themes'),
  notHere('applets/themes', 'Themes'),
  notHere('assets', 'Pictures'),
  notHere('wallpapers', 'Wallpapers'),
  notHere('schemes', 'Schemes'),
  notHere('gender', 'Gender'),
];
