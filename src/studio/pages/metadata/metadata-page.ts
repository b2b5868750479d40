/**
 * Where a story belongs: its worlds, its tags, and what one should have played before it. What is chosen here is laid over
 * what stands in the project, so that it outlasts what co-authors change meanwhile; it is stored when the page is left. Only
 * admins choose.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import type { ViewWillLeave } from '@ionic/angular';
import type { Cosmos } from '../../../engine/catalogue';
import { MetaService } from '../../../engine/meta';
import { Ask } from '../../../kit/ask';
import { IconComponent } from '../../../kit/icon';
import { loading, LoadingComponent } from '../../../kit/loading';
import { PageComponent } from '../../../kit/page';
import { SearchbarComponent } from '../../../kit/search-bar';
import { LocalizationService } from '../../../localization/localization';
import { DocumentError, Documents } from '../../../platform/documents';
import { NavigationService } from '../../../shell/navigation';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import type { ProjectMeta } from '../../records';
import { WORDS } from '../../words';
import { openProject } from '../open-project';
import { findSpoilers, spoilerGroups, type Spoiler } from './spoilers';

/**
 * The order of the keys is the order of the steps: `ORDER` is read from it, and `next` walks along
 * it.
 */
const STEPS = { cosmo: 'Cosmos', tags: 'Tags', spoiler: 'Spoiler' };
type Step = keyof typeof STEPS;
const ORDER = Object.keys(STEPS) as Step[];

const SCROLLS_AFTER_MS = 400;
const SCROLL_MS = 300;

@Component({
  selector: 'app-metadata',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, LoadingComponent, SearchbarComponent, IconComponent],
  templateUrl: 'metadata-page.html',
  styleUrl: 'metadata-page.scss',
})
export class MetadataPage implements ViewWillLeave {
  private readonly catalogue = inject(MetaService);
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly navigation = inject(NavigationService);
  private readonly ask = inject(Ask);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly page = viewChild.required(PageComponent);

  protected readonly project = openProject();
  protected readonly steps = ORDER.map(id => ({ id, title: STEPS[id] }));
  protected readonly mode = signal<Step>('cosmo');

  protected readonly worlds = loading(async () => shipped(await this.catalogue.getCosmos()));
  protected readonly tags = loading(async () => shipped(await this.catalogue.getTags()));
  /**
   * Only the episodes must not be empty; discoveries may be, and then add no spoilers.
   */
  protected readonly spoilers = loading(async () =>
    spoilerGroups(shipped(await this.catalogue.getEpisodes()), await this.catalogue.getDiscoveries()),
  );
  /** Null until the player searches. */
  private readonly term = signal<string | null>(null);
  /**
   * Before any search the groups are passed on untouched; after that, even an empty term goes
   * through `findSpoilers`.
   */
  protected readonly groups = computed(() => {
    const term = this.term();
    const groups = this.spoilers.value() ?? [];
    return term === null ? groups : findSpoilers(groups, term);
  });

  /**
   * Holds steps to be applied, not results. `meta` replays them over whatever the mirror has now:
   * if `lkh` was added here and a co-author stores `shb` meanwhile, the result is `shb` and `lkh`.
   */
  private readonly changes = signal<readonly ((meta: ProjectMeta) => ProjectMeta)[]>([]);
  /**
   * Null as long as nothing was typed, so the stored text shows. An emptied field is '' and does
   * replace it.
   */
  private readonly typed = signal<string | null>(null);
  protected readonly meta = computed(() => {
    // Fills in lists the project lacks, so the changes can rely on all three. `more` carries the
    // other fields along; without it they would be lost when `meta` is stored as a whole.
    const { cos = [], tgs = [], spo = [], ...more }: Partial<ProjectMeta> = this.project.mirror()?.doc.meta ?? {};
    const meta = this.changes().reduce((changed, change) => change(changed), { ...more, cos, tgs, spo });
    const ind = this.typed();
    return ind === null ? meta : { ...meta, ind };
  });

  /**
   * Ionic does not wait for this: the page is already going while `close` may still ask and store.
   */
  ionViewWillLeave(): void {
    void this.close();
  }

  protected isSpoiler = ({ id }: Spoiler) => this.meta().spo.some(({ i }) => i === id);

  /**
   * Whether to add or take out is settled now, by what the player sees, and not when the change is
   * replayed.
   */
  protected toggleCosmo({ i }: Cosmos): void {
    const toggle = toggling(this.meta().cos, i);
    this.change(meta => ({ ...meta, cos: toggle(meta.cos) }));
  }

  protected toggleTag(tag: string): void {
    const toggle = toggling(this.meta().tgs, tag);
    this.change(meta => ({ ...meta, tgs: toggle(meta.tgs) }));
  }

  /**
   * Takes an entry with this id out first and then adds the new one, so replaying it never doubles
   * a spoiler.
   */
  protected toggleSpoiler(item: Spoiler): void {
    const { id: i, title: t, kind: ty } = item;
    const added = this.isSpoiler(item) ? [] : [{ i, t, ty }];
    this.change(meta => ({ ...meta, spo: [...meta.spo.filter(spoiler => spoiler.i !== i), ...added] }));
  }

  protected updateIndividualSpoiler({ target }: Event): void {
    this.typed.set((target as HTMLTextAreaElement).value);
  }

  protected search = (term: string) => this.term.set(term);
  protected pop = () => this.navigation.pop();

  protected segmentChanged(step: Step): void {
    this.mode.set(step);
    this.page().scrollToTop(0);
  }

  /**
   * Needs a step after the present one: "cosmo" leads to "tags" and that to "spoiler", where the
   * order ends. The scrolling starts after a delay, unlike in `segmentChanged`, which jumps to the
   * top at once.
   */
  protected next(): void {
    this.mode.set(ORDER[ORDER.indexOf(this.mode()) + 1]);
    setTimeout(() => this.page().scrollToTop(SCROLL_MS), SCROLLS_AFTER_MS);
  }

  /**
   * The toggles all pass through here. Who is no admin gets a message, and `changes` stays as it
   * was, so the choice does not even show.
   */
  private change(change: (meta: ProjectMeta) => ProjectMeta): void {
    if (!this.project.isAdmin()) return void this.ask.tell(WORDS.rights);
    this.changes.update(changes => [...changes, change]);
  }

  private async close(): Promise<void> {
    const mirror = this.project.mirror();
    // Without a loaded document, or for a closed mirror or a user who is no admin, the page goes
    // without a question and without storing.
    if (!mirror?.has('doc') || mirror.isClosed || !this.project.isAdmin()) return;
    const meta = this.meta();
    // Whoever comes back before it is stored goes on with it.
    mirror.doc = { ...mirror.doc, meta };

    const { missing, answers, ...words } = WORDS.metadata;
    // Joins one sentence for each empty list, in this order. With all three filled, the message is
    // empty and no question is asked.
    const message = (['cos', 'tgs', 'spo'] as const).map(list => (meta[list].length ? '' : missing[list])).join('');
    // Only 'goOn' keeps the choice from being stored; dismissing the question gives null and
    // stores it.
    const goesOn = !!message && (await this.ask.choose({ ...words, message }, answers)) === 'goOn';
    // The new page starts without changes of its own, but finds the choice in the document of the
    // mirror, which was replaced above.
    if (goesOn) void this.navigation.pushCUGC_metadata(this.project.id());
    else await this.doClose();
  }

  private doClose(): Promise<boolean> {
    // Worked out again rather than taken from `close`, as the mirror may have changed while the
    // question was open. Replaying the changes over a document that already has them gives the
    // same entries.
    const meta = this.meta();
    // Writes `meta` alone, so a name that a co-author changed meanwhile stays.
    return this.storing.store(() => this.documents.update(projectPlace(this.project.id()), { meta }));
  }
}

/** The game ships these lists: an empty one could not be read. */
function shipped<T>(list: readonly T[]): readonly T[] {
  // Turns an empty list into a failed load, so it is not taken for a valid result.
  if (!list.length) throw new DocumentError('unavailable');
  return list;
}

/** Puts the entry into a list where the one that is shown lacks it, or takes it out. */
function toggling(shown: readonly string[], entry: string): (list: readonly string[]) => string[] {
  // Fixed when the player taps. The function returned below may run later, and more than once, on
  // other lists, and must still mean the same.
  const added = shown.includes(entry) ? [] : [entry];
  // Removing the entry before adding it avoids doubles: adding `dark` to a list that has it by now
  // leaves one `dark`, moved to the end.
  return list => [...list.filter(other => other !== entry), ...added];
}
