/** All that lies in the backend about one community story, as it changes. For the page that shows it. */
import { computed, inject } from '@angular/core';
import type { StoredBeat } from '../../engine/beats';
import { CommunityFeedDocument, communityPath } from '../../engine/community-feeds';
import { loading, watching } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { Documents, isPathSegment } from '../../platform/documents';
import { projectPlace } from '../../studio/places';
import type { ProjectCredit } from '../../studio/records';
import { STORY_COMMENTS } from '../comments/story-comments';
import { storyCardPlace } from '../places';
import type { CommunityStoryEntry } from '../records';
import { Categories } from './categories';
import { readingLanguage } from './story-facts';

/**
 * Either may be missing in the backend; `loadCast` passes on only those with an `n`.
 */
export interface CastMember {
  n?: string;
  im?: string;
}

/** Without an id nothing is read. */
export function followStory(storyId: () => string | null) {
  // `inject` works only while Angular creates something, so `followStory` has to be called from a
  // constructor or a field.
  const documents = inject(Documents);
  const categories = inject(Categories);
  const localization = inject(LocalizationService);

  // `heard` stands for the two callbacks, for a new value and for a failure, passed on as they
  // are.
  const entry = watching<CommunityStoryEntry | null, string>(
    (id, ...heard) => documents.watch(storyCardPlace(id), ...heard),
    storyId,
  );
  const feed = watching<CommunityFeedDocument | null, string>(
    (id, ...heard) => documents.watch(communityPath(id), ...heard),
    storyId,
  );
  // Credits without an `n` do not count, so a list of nothing but those leads to the credits of
  // the project.
  const ownCredits = computed(() => (entry.value()?.crd ?? []).filter(({ n }) => n));
  // Waits for the card, as only that tells whether the project has to be asked at all.
  const projectCredits = loading(
    id => documents.list<ProjectCredit>(projectPlace(id, 'credits')),
    () => (entry.value() && !ownCredits().length ? storyId() : null),
  );
  const cast = loading(
    language => loadCast(documents, storyId()!, language),
    () => readingLanguage(entry.value() ?? {}, localization.lang) || null,
  );
  // The titles are the same for each story; the id is the key only so that nothing is read without
  // one.
  const categoryTitles = loading(() => categories.loadTitles(), storyId);
  const commentCount = watching<number, string>((id, changed, failed) => {
    // Shared by the count and the watched list, so that both look at the same approved comments.
    const where = [['prj', '==', id] as const, ['st', '==', 'approved'] as const];
    // With a new comment they are counted anew.
    const newest = { where, orderBy: 'at', descending: true, limit: 1 };
    // A count may still be under way when the watching stops; its answer is then dropped and
    // cannot reach the next story.
    let isWanted = true;
    const count = () =>
      documents.count(STORY_COMMENTS, { where }).then(
        found => isWanted && changed(found),
        error => isWanted && failed(error),
      );
    // Only the newest comment is watched, as a sign that something changed. What it says is
    // ignored.
    const stop = documents.watchList(STORY_COMMENTS, newest, () => void count(), failed);
    return () => {
      isWanted = false;
      stop();
    };
  }, storyId);

  // Names are trimmed before the check, so one made of blanks is left out.
  const credits = computed(() => {
    if (ownCredits().length) return ownCredits();
    const ofProject = (projectCredits.value() ?? []).map(({ data }) => ({ n: data.n?.trim(), cr: data.cr?.trim() }));
    return ofProject.filter(({ n }) => n);
  });
  return {
    state: computed(() => (storyId() === null ? 'empty' : entry.state())),
    reload: entry.reload,
    /** With the credits of its project, where it has none of its own. */
    story: computed((): CommunityStoryEntry | null => {
      const card = entry.value();
      // The feed's `uat` goes before the card's, which serves until the feed is there.
      return card ? { ...card, crd: credits(), uat: feed.value()?.uat ?? card.uat } : null;
    }),
    cast: computed(() => cast.value() ?? []),
    commentCount: computed(() => commentCount.value() ?? 0),
    categoryTitle: (id: string) => categoryTitles.value()?.get(id) ?? id,
  };
}

/** Of its first chat. */
async function loadCast(documents: Documents, storyId: string, language: string): Promise<CastMember[]> {
  const beats = communityPath(storyId, 'beats');
  // The lowest `prog` is the first chat, so one entry is enough.
  const [first] = await documents.list<StoredBeat>(beats, { orderBy: 'prog', limit: 1 });
  const scene = first?.data.scn;
  // The scene's name becomes part of a path, so one that is missing or unfit ends here with an
  // empty cast.
  if (!isPathSegment(scene)) return [];
  const place = communityPath(storyId, 'scenes', scene, 'langs', language);
  const found = await documents.get<{ info?: { cnts?: CastMember[] } }>(place);
  return (found?.info?.cnts ?? []).filter(({ n }) => n);
}
