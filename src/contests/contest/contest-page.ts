/** A writing contest in three views: what it is about, what the player has written for it, and what all have submitted. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { FeltButtons } from '../../kit/felt-buttons';
import { loading, LoadingComponent, LoadingState } from '../../kit/loading';
import { PageComponent } from '../../kit/page';
import { scrollAreaOf } from '../../kit/reading-place';
import { LocalizationService } from '../../localization/localization';
import { Documents, isPathSegment } from '../../platform/documents';
import { pageQuery } from '../../shell/page-query';
import { PreviewLanguage } from '../../shell/preview-language';
import { inLanguage } from '../in-language';
import { presetPlace } from '../places';
import type { ContestInfoBlock, ContestPreset } from '../records';
import { Brief } from './brief';
import { EntryCatalogue } from './entry-catalogue';
import { OwnEntries } from './own-entries';

/**
 * Loads a contest and its brief for the `presetId` in the address and joins both into one state
 * that the page can show and retry. The preview language reaches both: the brief is fetched anew
 * for it, the preset is only translated again. Changing views goes through `setViewMode`, which
 * keeps a scroll position for each, while `opened` collects the views visited so far.
 */
const VIEWS = { contest: 'contest', contributions: 'myContributions', catalogue: 'allSubmissions' } as const;
type View = keyof typeof VIEWS;

@Component({
  selector: 'app-contest',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Brief, EntryCatalogue, LoadingComponent, OwnEntries, PageComponent],
  providers: [PreviewLanguage],
  templateUrl: './contest-page.html',
  styleUrl: './contest-page.scss',
  hostDirectives: [FeltButtons],
  host: { '(document:keydown)': 'previewScreenshotLanguage($event)' },
})
export class ContestPage {
  private readonly documents = inject(Documents);
  private readonly injector = inject(Injector);
  protected readonly preview = inject(PreviewLanguage);
  protected readonly texts = inject(LocalizationService).texts;

  private readonly query = pageQuery();
  /**
   * The id becomes part of a document path, so anything that is no single path segment is treated
   * like a missing id. Both loaders then skip their reads.
   */
  protected readonly presetId = computed(() => {
    const id = String(this.query()['presetId'] ?? '');
    return isPathSegment(id) ? id : '';
  });
  /**
   * `id` comes after the stored fields, so it wins over a field of the same name. A missing
   * document stays null.
   */
  private readonly stored = loading(async id => {
    const found = id ? await this.documents.get<Omit<ContestPreset, 'id'>>(presetPlace(id)) : null;
    return found && { ...found, id };
  }, this.presetId);
  /**
   * The language is part of the key, so that changing it loads the other brief.
   */
  private readonly brief = loading(
    async ([id, language]) => {
      const place = presetPlace(id, 'infos', language);
      // No id, no document and no `infos` all end as an empty list.
      return (id && (await this.documents.get<{ infos?: ContestInfoBlock[] }>(place))?.infos) || [];
    },
    computed(() => [this.presetId(), this.preview.language()] as const),
  );

  protected readonly preset = computed(() => {
    const preset = this.stored.value();
    return preset && inLanguage(preset, this.preview.language());
  });
  protected readonly infos = computed(() => this.brief.value() ?? []);
  protected readonly contest = {
    /** One that is missing may come yet, so it can be asked for again. */
    state: computed((): LoadingState => {
      // Loading goes before failure: one failed and one still loading gives "loading", and
      // "failed" shows only once both have settled.
      const states = [this.stored.state(), this.brief.state()];
      if (states.includes('loading')) return 'loading';
      return states.every(state => state === 'ready') ? 'ready' : 'failed';
    }),
    // Both are asked for again, even if only one of them failed.
    reload: async () => void (await Promise.all([this.stored.reload(), this.brief.reload()])),
  };

  protected readonly views = Object.entries(VIEWS) as [View, (typeof VIEWS)[View]][];
  readonly viewMode = signal<View>('contest');
  /** They go on behind the one that is shown. */
  protected readonly opened = linkedSignal<View, ReadonlySet<View>>({
    source: this.viewMode,
    // On the first run there is no `before`, so the set starts with "contest" alone. Going to the
    // catalogue gives contest and catalogue, and going back adds nothing. A new set is made each
    // time, because a signal does not notice a changed one.
    computation: (view, before) => new Set([...(before?.value ?? []), view]),
  });
  /**
   * No signal, as nothing is drawn from it.
   */
  private readonly lastScrollTop: Partial<Record<View, number>> = {};
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  constructor() {
    void this.preview.readModes();
  }

  /** Each view is found again where it was left. */
  setViewMode(view: View): void {
    const area = scrollAreaOf(this.content().nativeElement);
    // Has to be read before the view changes, since the area is shared and another height can move
    // its position.
    this.lastScrollTop[this.viewMode()] = area.scrollTop;
    this.viewMode.set(view);
    // The new view must be in place before it can be scrolled, or the browser would cut the
    // position to the old height. A view not left before starts at 0. The injector is passed
    // because this runs outside an injection context.
    afterNextRender(() => (area.scrollTop = this.lastScrollTop[view] ?? 0), { injector: this.injector });
  }

  protected async previewScreenshotLanguage(event: KeyboardEvent): Promise<void> {
    if (this.preview.isAskedFor(event)) await this.preview.showNext();
  }
}
