import { Routes } from '@angular/router';
import { notHere } from '../shell/not-here';

export const localizationRoutes: Routes = [notHere('language', 'Language')];
