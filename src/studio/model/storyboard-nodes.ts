/** The nodes of a storyboard, as its authors change them together. */
import { freshId } from '../../platform/documents/values';
import type { StoryboardNode } from '../records';
import type { Form } from '../shared-steps';
import { startsOf, STORYBOARD_WORKS } from './storyboard-works';

export const NODES: Form<StoryboardNode, typeof STORYBOARD_WORKS> = {
  works: STORYBOARD_WORKS,
  ids: { next: freshId },
  read: ({ id, data }) => ({ ...(data as StoryboardNode), id }),
  store: node => node,
  startsOf,
  textsIn: ({ id }) => [id],
  asStart: (node, s) => ({ ...node, s }),
};
