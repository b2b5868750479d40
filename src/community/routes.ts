/*
 * Maps the addresses of the community area to pages, each brought in by a dynamic import instead
 * of being bundled up front. The one entry without a page, `start`, takes a shared address: the
 * router runs `sharedStory`, which reads the query and answers with the place to go on to.
 * `quest_content` is thus reached either directly or by way of that redirect.
 */
import { inject } from '@angular/core';
import { RedirectFunction, Router, Routes } from '@angular/router';

/**
 * `applets/ugc` may stand before `applets/ugc/:storyId`: a route without children has to use up
 * the whole address, so one with an id goes on to the next entry.
 */
export const communityRoutes: Routes = [
  { path: 'quest_catalogue', loadComponent: () => import('./catalogue/catalogue-page').then(m => m.CataloguePage) },
  { path: 'quest_content', loadComponent: () => import('./catalogue/content-page').then(m => m.ContentPage) },
  { path: 'quest_comments', loadComponent: () => import('./comments/comments-page').then(m => m.CommentsPage) },
  { path: 'start', redirectTo: sharedStory },
  { path: 'quest_author', loadComponent: () => import('./author/author-page').then(m => m.AuthorPage) },
  { path: 'quest_profile', loadComponent: () => import('./placeholder/profile-page').then(m => m.ProfilePage) },
  { path: 'quest_friends', loadComponent: () => import('./friends/friends-page').then(m => m.FriendsPage) },
  { path: 'quest_friendslist', loadComponent: () => import('./friends/friendslist-page').then(m => m.FriendslistPage) },
  { path: 'quest_applies', loadComponent: () => import('./placeholder/applies-page').then(m => m.AppliesPage) },
  { path: 'quest_invites', loadComponent: () => import('./placeholder/invites-page').then(m => m.InvitesPage) },
  { path: 'quest_collections', loadComponent: () => import('./series/collections-page').then(m => m.CollectionsPage) },
  { path: 'quest_collection', loadComponent: () => import('./series/collection-page').then(m => m.CollectionPage) },
  {
    path: 'quest_collectionadmin',
    loadComponent: () => import('./series/collectionadmin-page').then(m => m.CollectionadminPage),
  },
  {
    path: 'applets/ugc',
    data: { dock: true },
    loadComponent: () => import('./showcase/applet-page').then(m => m.UgcAppletPage),
  },
  { path: 'applets/ugc/:storyId', loadComponent: () => import('./story/story-page').then(m => m.UgcStoryPage) },
];

/** The address that readers give to others. */
function sharedStory({ queryParams: { story: contentId } }: Parameters<RedirectFunction>[0]) {
  // `/start?story=abc` leads to `/quest_content?contentId=abc`, a missing or empty `story` to
  // `/splash`. `inject` works here because the router calls redirect functions in an injection
  // context.
  return contentId ? inject(Router).createUrlTree(['/quest_content'], { queryParams: { contentId } }) : '/splash';
}
