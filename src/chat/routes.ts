import { Routes } from '@angular/router';
import { notHere } from '../shell/not-here';
import { hasScene } from './has-scene';

export const chatRoutes: Routes = [
  notHere('chat/:sceneId', 'Chat'),
  { ...notHere('chat', 'Chat'), canMatch: [hasScene] },
  notHere('image', 'Image'),
  notHere('profile', 'Profile'),
];
