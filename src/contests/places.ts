/** Where the records of contests and challenges lie. */
import type { DocumentPath } from '../platform/documents';
import { authorPlace } from '../studio/places.ts';

/**
 * Without `below` this is the contest itself, with `items` the list of its first lines, and with
 * `items` and `EN` those in one language.
 */
export const presetPlace = (presetId: string, ...below: string[]): DocumentPath => [
  ...['cugc', 'presets', 'presets', presetId],
  ...below,
];

/**
 * Here the player comes before the contest, in submissions the contest before the player.
 */
export const contributionsPlace = (uid: string, presetId: string, ...below: string[]): DocumentPath => [
  ...['cugc', 'contributions', uid, presetId, 'contributions'],
  ...below,
];

/** The mark that a player takes part. */
export const markerPlace = (presetId: string, uid: string): DocumentPath => ['cugc', 'submissions', presetId, uid];

/**
 * For contest `lamp`, player `june` and entry `fog` this gives
 * `cugc/submissions/lamp/june/submissions/fog`.
 */
export const submissionPlace = (presetId: string, uid: string, entryId: string): DocumentPath => [
  ...markerPlace(presetId, uid),
  ...['submissions', entryId],
];

/**
 * The path ends in the player's id, so there is one place for each player and entry.
 */
export const votePlace = (entryId: string, uid: string): DocumentPath => [
  ...['cugc', 'votes', 'votes', entryId],
  ...['votes', uid],
];

export const reportsPlace = (presetId: string, entryId: string): DocumentPath => [
  ...['cugc', 'reports', 'presets', presetId],
  ...['submissions', entryId, 'reports'],
];

/** What a player has submitted to a challenge. */
export const submissionCopyPlace = (uid: string, challengeId: string, ...below: string[]) =>
  authorPlace(uid, 'public', 'exports', 'challenges', challengeId, 'submissions', ...below);
