/** Where the studio's records lie. */
import type { CollectionPath, DocumentPath } from '../platform/documents';

const PROJECTS = ['cugc', 'projects', 'projects'];
const AUTHORS = ['cugc', 'authors', 'authors'];

/** A project, or what lies below it: `projectPlace(id, 'scenes', sceneId, 'items')`. */
export const projectPlace = (projectId: string, ...below: string[]): DocumentPath & CollectionPath => [
  ...PROJECTS,
  projectId,
  ...below,
];

/** An author, or what lies below them: `authorPlace(uid, 'friends')`. */
export const authorPlace = (uid: string, ...below: string[]): DocumentPath & CollectionPath => [
  ...AUTHORS,
  uid,
  ...below,
];

export const publicInfoOf = (uid: string) => authorPlace(uid, 'public', 'info');
export const exportOf = (uid: string, contentId: string) => authorPlace(uid, 'public', 'exports', 'exports', contentId);

export const collectionExportOf = (uid: string, collectionId: string) =>
  authorPlace(uid, 'public', 'exports', 'collections', collectionId);

export const cataloguePlace = (contentId: string, ...below: string[]) => [
  ...['cugc', 'catalogue', 'catalogue', contentId],
  ...below,
];
export const episodePlace = (projectId: string, ...below: string[]) => [
  ...['cugc', 'episodes', 'episodes', projectId],
  ...below,
];
export const echoPlace = (projectId: string, echoId: string, ...below: string[]) => [
  ...['cugc', 'echoes', 'echoes', projectId, 'echoes', echoId],
  ...below,
];
export const collectionPlace = (collectionId: string, ...below: string[]) => [
  ...['cugc', 'collections', 'collections', collectionId],
  ...below,
];
/** Whole stories are submitted to one kind of challenge, single scenes to the other. */
export type ChallengeFolder = 'challenges' | 'lkh';
export const challengePlace = (challengeId: string, folder: ChallengeFolder = 'challenges', ...below: string[]) => [
  ...['cugc', 'challenges', folder, challengeId],
  ...below,
];
