/*
 * Maps the studio's paths to its pages. Each page is imported only when its route is first opened,
 * so none of them weighs on the start of the app. The paths hold no parameters: which project,
 * scene or contact is meant has to reach a page by another way. There is no redirect or wildcard
 * either, so an unknown path is left to whatever configuration includes this list.
 */
import { Routes } from '@angular/router';

/**
 * Every import names its file as a literal, which lets the bundler cut a chunk for it, and `then`
 * picks the class by its exported name. "nothing" and "quest_overview" open the same page from the
 * same module, which is loaded once for both.
 */
export const studioRoutes: Routes = [
  { path: 'quest_scenes', loadComponent: () => import('./storyboard/scenes-page').then(m => m.ScenesPage) },
  { path: 'quest_editor', loadComponent: () => import('./editor/editor-page').then(m => m.EditorPage) },
  { path: 'quest_chat', loadComponent: () => import('./chat/studio-chat-page').then(m => m.StudioChatPage) },
  { path: 'sequencer', loadComponent: () => import('./sequencer/sequencer-page').then(m => m.SequencerPage) },
  { path: 'nothing', loadComponent: () => import('./pages/overview/overview-page').then(m => m.OverviewPage) },
  { path: 'quest_overview', loadComponent: () => import('./pages/overview/overview-page').then(m => m.OverviewPage) },
  { path: 'quest_projects', loadComponent: () => import('./pages/projects/projects-page').then(m => m.ProjectsPage) },
  { path: 'quest_project', loadComponent: () => import('./pages/project/project-page').then(m => m.ProjectPage) },
  { path: 'quest_contacts', loadComponent: () => import('./pages/contacts/contacts-page').then(m => m.ContactsPage) },
  {
    path: 'quest_contacts-opro',
    // Angular compares whole path segments, so "quest_contacts" does not catch this path although
    // it begins the same way. The order of the two entries does not matter.
    loadComponent: () => import('./pages/contacts/contacts-opro-page').then(m => m.ContactsOproPage),
  },
  { path: 'quest_contact', loadComponent: () => import('./pages/contacts/contact-page').then(m => m.ContactPage) },
  {
    path: 'quest_canoncontacts',
    loadComponent: () => import('./pages/contacts/canoncontacts-page').then(m => m.CanoncontactsPage),
  },
  {
    path: 'contactpics',
    // Lies with the blank and the meta page in the placeholder folder, but is a module of its own.
    loadComponent: () => import('./pages/placeholder/contactpics-page').then(m => m.ContactpicsPage),
  },
  { path: 'quest_metadata', loadComponent: () => import('./pages/metadata/metadata-page').then(m => m.MetadataPage) },
  { path: 'quest_drafting', loadComponent: () => import('./pages/drafting/drafting-page').then(m => m.DraftingPage) },
  {
    path: 'quest_scenesarchive',
    loadComponent: () => import('./pages/scenesarchive/scenesarchive-page').then(m => m.ScenesarchivePage),
  },
  { path: 'quest_music', loadComponent: () => import('./pages/music/musics-page').then(m => m.MusicsPage) },
  { path: 'quest_collabs', loadComponent: () => import('./pages/team/collabs-page').then(m => m.CollabsPage) },
  { path: 'quest_rights', loadComponent: () => import('./pages/rights/rights-page').then(m => m.RightsPage) },
  { path: 'quest_covers', loadComponent: () => import('./pages/covers/covers-page').then(m => m.CoversPage) },
  {
    path: 'quest_selectproject',
    // Path and folder need not agree: the page lies under "picker", and navigation knows only the
    // path. Moving the file changes this import, renaming the path changes every link to it.
    loadComponent: () => import('./pages/picker/selectproject-page').then(m => m.SelectprojectPage),
  },
  { path: 'context', loadComponent: () => import('./pages/context/context-page').then(m => m.ContextPage) },
  {
    path: 'instructions',
    loadComponent: () => import('./pages/instructions/instructions-page').then(m => m.InstructionsPage),
  },
  { path: 'briefing', loadComponent: () => import('./pages/briefing/briefing-page').then(m => m.BriefingPage) },
  {
    path: 'objectives',
    // Shares a folder with the instructions, yet has its own route and is loaded separately.
    loadComponent: () => import('./pages/instructions/objectives-page').then(m => m.ObjectivesPage),
  },
  { path: 'card', loadComponent: () => import('./pages/card/card-page').then(m => m.CardPage) },
  { path: 'digest', loadComponent: () => import('./pages/digest/digest-page').then(m => m.DigestPage) },
  { path: 'images', loadComponent: () => import('./pages/images/images-page').then(m => m.ImagesPage) },
  { path: 'blank', loadComponent: () => import('./pages/placeholder/blank-page').then(m => m.BlankPage) },
  { path: 'meta', loadComponent: () => import('./pages/placeholder/meta-page').then(m => m.MetaPage) },
];
