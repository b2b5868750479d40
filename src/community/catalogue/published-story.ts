/** A story as its authors have published it: an episode of several scenes, or an echo, which is a single one. */
import type { Documents } from '../../platform/documents';
import { authorPlace, echoPlace, episodePlace } from '../../studio/places';
import type { ProjectMeta } from '../../studio/records';

export interface StoryPlace {
  projectId: string;
  contentId: string;
  type: string;
}

export interface PublishedStory {
  title: string;
  /** Under this id the game keeps how far its reader has come. */
  i: string;
  epi?: boolean;
  d?: string;
  im?: string;
  l?: boolean;
  msgc?: number;
  athrs?: readonly { id: string; n?: string }[];
  meta?: Partial<ProjectMeta>;
  isAuthor: boolean;
}

type Header = Omit<PublishedStory, 'title' | 'isAuthor'> & { n?: string; t?: string };

/** Nothing when it has not been published, or was withdrawn. Its authors see it even then. */
export async function readStory(documents: Documents, place: StoryPlace, uid: string): Promise<PublishedStory | null> {
  const link = uid ? documents.get(authorPlace(uid, 'projects', place.projectId)).catch(() => null) : null;
  const header = await readHeader(documents, place);
  const isAuthor = !!(await link);
  return header && (header.l || isAuthor) ? { ...header, title: header.n || header.t || '', isAuthor } : null;
}

async function readHeader(documents: Documents, { projectId, contentId, type }: StoryPlace): Promise<Header | null> {
  if (type === 'episode') return documents.get<Header>(episodePlace(contentId));
  if (type !== 'echo') return null;
  const echo = await documents.get<{ l?: boolean; info?: Header }>(echoPlace(projectId, contentId));
  return echo?.info ? { ...echo.info, n: echo.info.t, l: echo.l || echo.info.l } : null;
}
