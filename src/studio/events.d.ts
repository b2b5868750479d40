/** What this room tells over the event bus. */
import type { SceneIndicators } from './editor/indicators';

export type ProjectChange = `${string}_role` | `${string}_contacts` | `${string}_scenes`;

declare module '../platform/events' {
  interface Channels {
    /** "<project>_role" and the like: what the author may do there, its people or its scenes have changed. */
    [change: ProjectChange]: undefined;
    parseScene: undefined;
    shadow_createAlternativeOptionForAllItems: undefined;
    'editor-scene-indicators': SceneIndicators;
  }
}
