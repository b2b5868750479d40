import { inject } from '@angular/core';
import { Router, Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const communityRoutes: Routes = [
  { path: 'quest_catalogue', loadComponent: () => import('./catalogue/catalogue-page').then(m => m.CataloguePage) },
  { path: 'quest_content', loadComponent: () => import('./catalogue/content-page').then(m => m.ContentPage) },
  { path: 'quest_comments', loadComponent: () => import('./comments/comments-page').then(m => m.CommentsPage) },
  // A story that somebody has shared.
  {
    path: 'start',
    redirectTo: ({ queryParams: { story: contentId } }) =>
      contentId ? inject(Router).createUrlTree(['/quest_content'], { queryParams: { contentId } }) : '/splash',
  },
  { path: 'quest_author', loadComponent: () => import('./author/author-page').then(m => m.AuthorPage) },
  notHere('quest_profile', 'Author profile'),
  { path: 'quest_friends', loadComponent: () => import('./friends/friends-page').then(m => m.FriendsPage) },
  { path: 'quest_friendslist', loadComponent: () => import('./friends/friendslist-page').then(m => m.FriendslistPage) },
  notHere('quest_applies', 'Applications'),
  notHere('quest_invites', 'Invitations'),
  notHere('quest_collections', 'Collections'),
  notHere('quest_collection', 'Collection'),
  notHere('quest_collectionadmin', 'Collection'),
  {
    path: 'applets/ugc',
    data: { dock: true },
    loadComponent: () => import('./showcase/applet-page').then(m => m.UgcAppletPage),
  },
  { path: 'applets/ugc/:storyId', loadComponent: () => import('./story/story-page').then(m => m.UgcStoryPage) },
];
