import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const socialsRoutes: Routes = [notHere('applets/socials', 'Socials')];
