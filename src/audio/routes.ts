import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const audioRoutes: Routes = [
  notHere('radio', 'Radio'),
  notHere('applets/radio', 'Radio'),
  notHere('musicstore', 'Record shop'),
  notHere('applets/musicstore', 'Record shop'),
  notHere('audiobooks', 'Audiobooks'),
  notHere('applets/audiobooks', 'Audiobooks'),
];
