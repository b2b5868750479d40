import { inject } from '@angular/core';
import { CanMatchFn, Router, Routes } from '@angular/router';

const loadChat = () => import('./chat-page').then(m => m.ChatPage);

/** A browser that reloads "/chat/?sceneId=…" drops the slash: with a scene the chat opens all the same. */
const hasScene: CanMatchFn = () => !!inject(Router).currentNavigation()?.extractedUrl.queryParams['sceneId'];

export const chatRoutes: Routes = [
  { path: 'chat/:sceneId', loadComponent: loadChat },
  { path: 'chat', loadComponent: loadChat, canMatch: [hasScene] },
  { path: 'image', loadComponent: () => import('../kit/pictures/image-page').then(m => m.ImagePage) },
  { path: 'profile', loadComponent: () => import('./contacts/profile-page').then(m => m.ContactProfilePage) },
];
