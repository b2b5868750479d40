import { Routes } from '@angular/router';
import { notHere } from '../kit/not-here';

export const communityRoutes: Routes = [
  notHere('quest_catalogue', 'Catalogue'),
  notHere('quest_content', 'Story'),
  notHere('quest_comments', 'Comments'),
  notHere('quest_author', 'Author'),
  notHere('quest_profile', 'Author profile'),
  notHere('quest_friends', 'Friends'),
  notHere('quest_friendslist', 'Friends'),
  notHere('quest_applies', 'Applications'),
  notHere('quest_invites', 'Invitations'),
  notHere('quest_collections', 'Collections'),
  notHere('quest_collection', 'Collection'),
  notHere('quest_collectionadmin', 'Collection'),
  notHere('applets/ugc', 'Community stories'),
  notHere('applets/ugc/:storyId', 'Community story'),
];
