/**
 * The project that a page is about, from its address or from who opened it:
 *
 *     protected readonly project = openProject(['contacts', 'scenes'], this.projectId);
 *
 *     @for (contact of project.mirror()?.contacts; track contact.id) { … }
 *
 * Without a project, or with one that is closed to the player, the page says so and leads back.
 */
import { computed, DestroyRef, effect, inject, Signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { isPathSegment } from '../../platform/documents';
import { ClosedProjects } from '../closed-projects';
import { ProjectService } from '../model/project';
import type { ProjectMirror, ProjectPart } from '../model/project-mirror';

export interface OpenProject {
  readonly id: Signal<string>;
  readonly mirror: Signal<ProjectMirror | undefined>;
  /** All that the page reads has arrived. */
  readonly isReady: Signal<boolean>;
  readonly isAdmin: Signal<boolean>;
  /** May write everywhere in the project. */
  readonly isEditor: Signal<boolean>;
}

type FurtherPart = Exclude<ProjectPart, 'doc' | 'role'>;

const SYNC = {
  authors: 'syncAuthors',
  credits: 'syncCredits',
  contexts: 'syncContexts',
  contacts: 'syncContacts',
  scenes: 'syncScenes',
  challenges: 'syncChallenges',
  collections: 'syncCollections',
  draftings: 'syncDraftings',
  chat: 'syncChat',
  catalogue: 'syncCatalogue',
} as const satisfies Record<FurtherPart, keyof ProjectService>;

/** `given`: the project of a page that lies over another one. */
export function openProject(parts: readonly FurtherPart[] = [], given: () => string = () => ''): OpenProject {
  const project = inject(ProjectService);
  const closedProjects = inject(ClosedProjects);
  const page = inject(DestroyRef);
  const address = toSignal(inject(ActivatedRoute).queryParamMap);

  const id = computed(() => given() || (address()?.get('projectId') ?? ''));
  const mirror = computed(() => (isPathSegment(id()) ? project.projects[id()] : undefined));
  const role = computed(() => mirror()?.role);
  const isClosed = computed(() => !isPathSegment(id()) || !!mirror()?.isClosed);

  effect(() => {
    const projectId = id();
    if (!isPathSegment(projectId)) return;
    untracked(() => {
      project.syncProject(projectId);
      for (const part of parts) project[SYNC[part]](projectId);
      closedProjects.forget(project.projects[projectId]);
    });
  });
  effect(() => {
    if (isClosed()) untracked(() => closedProjects.leave(page, mirror()));
  });

  return {
    id,
    mirror,
    isReady: computed(() => !!mirror()?.has('doc', 'role', ...parts)),
    isAdmin: computed(() => role() === 'admin'),
    isEditor: computed(() => role() === 'admin' || role() === 'collab'),
  };
}
