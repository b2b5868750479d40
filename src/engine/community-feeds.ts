/** Feeds that players have made: where they lie in the backend, and under which ids their scenes are kept here. */

/** `cugc/feeds/feeds/<id>` */
export interface CommunityFeedDocument {
  /** "feed" for a feed; other projects lie here, too. */
  ty?: string;
  ugc?: boolean;
  /** Released. */
  l?: boolean;
  /** Updated and created (ms). */
  uat?: number;
  crat?: number;
  /** Cover picture. */
  im?: string;
  /** The language in which its scenes were written. */
  lang?: string;
}

export function communityPath(feedId: string, ...below: string[]): string[] {
  return ['cugc', 'feeds', 'feeds', feedId, ...below];
}

export function isCommunityFeed(document: CommunityFeedDocument | null): document is CommunityFeedDocument {
  return document?.ty === 'feed' && document.ugc === true;
}

/** The id under which a scene of a community feed is kept: no other feed has it, as project ids hold no "_". */
export function communitySceneId(feedId: string, sceneId: string): string {
  return `${feedId}_${sceneId}`;
}
