/** What players write about a community story, and how it stands in the sheet: the newest thread first. */
import type { WrittenComment } from '../../socials/comment-thread/comment-writer';
import { CommentThread, inThreads } from '../../socials/comment-thread/threads';

export const STORY_COMMENTS = ['cugc', 'comments', 'comments'];

export interface CommunityComment extends WrittenComment {
  id: string;
  /** The story, and how it was called then. */
  prj: string;
  pt: string;
  /** The comment that this one answers. */
  re?: string;
  /** By somebody of the story's team. */
  au?: unknown;
}

export function storyThreads(
  own: readonly CommunityComment[],
  approved: readonly CommunityComment[],
  uid: string,
): CommentThread[] {
  // Of their own ones the player knows more than others.
  const comments = new Map([...approved, ...own].map(comment => [comment.id, comment]));
  const rows = [...comments.values()]
    .sort((one, other) => (one.at ?? 0) - (other.at ?? 0))
    .map(comment => ({
      key: comment.id,
      name: comment.n,
      parts: [{ text: comment.m, mention: false }],
      character: false,
      author: !!comment.au,
      mine: comment.uid === uid,
      translated: false,
      original: false,
      comment,
    }));
  return inThreads(rows).reverse();
}
