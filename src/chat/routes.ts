import { Routes } from '@angular/router';
import { hasScene } from './has-scene';

const loadChat = () => import('./chat-page').then(m => m.ChatPage);

export const chatRoutes: Routes = [
  { path: 'chat/:sceneId', loadComponent: loadChat },
  { path: 'chat', loadComponent: loadChat, canMatch: [hasScene] },
  { path: 'image', loadComponent: () => import('./image-page').then(m => m.ImagePage) },
  { path: 'profile', loadComponent: () => import('./profile-page').then(m => m.ContactProfilePage) },
];
