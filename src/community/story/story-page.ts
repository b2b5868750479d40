/**
 * All of one community story: a poster that fills the first screen, and below it what the story is about and how to begin
 * it. It is a page at its own address, and a sheet over the showcase.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ScrollCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import type { StoredBeat } from '../../engine/beats';
import { CommunityFeedDocument, communityPath } from '../../engine/community-feeds';
import { BOTTOM_SHEET } from '../../kit/bottom-sheet';
import { wantsLessMotion } from '../../kit/canvas';
import { LkhHoldDirective } from '../../kit/hold';
import { IconComponent } from '../../kit/icon';
import { loading, LoadingComponent, watching } from '../../kit/loading';
import { Sheets } from '../../kit/open-sheet';
import { LocalizationService } from '../../localization/localization';
import { Documents, isPathSegment } from '../../platform/documents';
import { mediaUrl } from '../../platform/media';
import { FEATURES } from '../../shell/features';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { projectPlace } from '../../studio/places';
import type { ProjectCredit } from '../../studio/records';
import { STORY_COMMENTS } from '../comments/story-comments';
import { CommunityCover } from '../cover';
import { creditLine, StoryKeeper } from '../credits';
import { badgesOf, colorOf } from '../looks';
import { storyCardPlace } from '../places';
import type { CommunityStoryEntry } from '../records';
import { UgcBetaNoteComponent } from '../showcase/beta-note';
import { CommunityTitle } from '../title';
import { Categories, categoryIcon } from './categories';
import { Laurel } from './laurel';
import { descriptionOf, factsOf, readingLanguage } from './story-facts';

interface CastMember {
  n?: string;
  im?: string;
}

const TO_TOP_MS = 400;
const TO_START_MS = 500;
/** What stands above the Start button when a tap on the poster has led there. */
const ABOVE_START_PX = 90;
/** The bar gets a ground when this much of the poster is left. */
const POSTER_LEFT_PX = 120;
const ABOVE_SHEET_PX = 28;

@Component({
  selector: 'app-ugc-story',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CommunityCover,
    CommunityTitle,
    IconComponent,
    IonContent,
    Laurel,
    LkhHoldDirective,
    LoadingComponent,
    UgcBetaNoteComponent,
  ],
  templateUrl: './story-page.html',
  styleUrl: './story-page.scss',
  host: {
    class: 'ion-page',
    '[class.as-sheet]': 'asSheet()',
    '[style.--accent]': 'color().accent',
    '[style.--timber]': 'color().timber',
    '(click)': 'feel($event)',
  },
})
export class UgcStoryPage {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly documents = inject(Documents);
  private readonly categories = inject(Categories);
  private readonly keeper = inject(StoryKeeper);
  private readonly navigation = inject(NavigationService);
  private readonly sheets = inject(Sheets);
  private readonly vibration = inject(VibrationService);
  private readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;
  private readonly content = viewChild(IonContent);
  private readonly startButton = viewChild<ElementRef<HTMLElement>>('start');

  /** Given where it lies over another screen. */
  readonly sheetStoryId = input('');
  private readonly addressed = inject(ActivatedRoute).snapshot.paramMap.get('storyId') ?? '';

  protected readonly enabled = FEATURES.communityStoriesEnabled;
  protected readonly asSheet = computed(() => !!this.sheetStoryId());
  readonly storyId = computed(() => this.sheetStoryId() || this.addressed);
  /** An id that cannot be one belongs to no story. */
  private readonly readId = computed(() => (this.enabled && isPathSegment(this.storyId()) ? this.storyId() : null));

  // What is read

  private readonly entry = watching<CommunityStoryEntry | null, string>(
    (id, ...heard) => this.documents.watch(storyCardPlace(id), ...heard),
    this.readId,
  );
  private readonly feed = watching<CommunityFeedDocument | null, string>(
    (id, ...heard) => this.documents.watch(communityPath(id), ...heard),
    this.readId,
  );
  private readonly approved = watching<number, string>(
    (id, changed, failed) =>
      this.documents.watchList(
        STORY_COMMENTS,
        {
          where: [
            ['prj', '==', id],
            ['st', '==', 'approved'],
          ],
        },
        found => changed(found.length),
        failed,
      ),
    this.readId,
  );
  private readonly projectCredits = loading(
    id => this.documents.list<ProjectCredit>(projectPlace(id, 'credits')),
    () => (this.entry.value() && !this.ownCredits().length ? this.readId() : null),
  );
  private readonly categoryTitles = loading(() => this.categories.loadTitles(), this.readId);
  private readonly castMembers = loading(
    place => this.loadCast(...(JSON.parse(place) as [string, string])),
    () => {
      const language = this.entry.value() && readingLanguage(this.entry.value()!, this.localization.lang);
      return language ? JSON.stringify([this.readId(), language]) : null;
    },
  );

  // What is shown

  protected readonly shown = {
    reload: this.entry.reload,
    state: computed(() => (this.readId() === null ? 'empty' : this.entry.state())),
  };
  private readonly ownCredits = computed(() => (this.entry.value()?.crd ?? []).filter(({ n }) => n));
  protected readonly credits = computed(() => {
    const ofProject = (this.projectCredits.value() ?? []).map(({ data }) => ({
      n: data.n?.trim(),
      cr: data.cr?.trim(),
    }));
    return this.ownCredits().length ? this.ownCredits() : ofProject.filter(({ n }) => n);
  });
  protected readonly story = computed((): CommunityStoryEntry | null => {
    const entry = this.entry.value();
    return entry ? { ...entry, crd: this.credits(), uat: this.feed.value()?.uat ?? entry.uat } : null;
  });
  protected readonly authors = computed(() => this.story() && creditLine({ ...this.story(), crd: [] }, this.texts));
  protected readonly color = computed(() => colorOf(this.story()?.col));
  protected readonly badges = computed(() => badgesOf(this.story() ?? {}, this.texts, true));
  protected readonly facts = computed(() => factsOf(this.story() ?? {}, this.localization.lang, this.texts));
  protected readonly description = computed(() => descriptionOf(this.story() ?? {}, this.localization.lang));
  protected readonly cast = computed(() => this.castMembers.value() ?? []);
  protected readonly commentCount = computed(() => this.approved.value() ?? 0);

  protected readonly headerCollapsed = signal(false);
  protected readonly categoryIcon = categoryIcon;

  constructor() {
    // A link leads here, too.
    hideSplash();
  }

  protected categoryTitle(id: string): string {
    return this.categoryTitles.value()?.get(id) ?? id;
  }

  protected avatarUrl({ im = '' }: CastMember): string {
    return !im || /^https?:\/\//.test(im) ? im : mediaUrl('contacts', im);
  }

  private async loadCast(storyId: string, language: string): Promise<CastMember[]> {
    const beats = communityPath(storyId, 'beats');
    const [first] = await this.documents.list<StoredBeat>(beats, { orderBy: 'prog', limit: 1 });
    const scene = first?.data.scn;
    if (!isPathSegment(scene)) return [];
    const place = communityPath(storyId, 'scenes', scene, 'langs', language);
    const found = await this.documents.get<{ info?: { cnts?: CastMember[] } }>(place);
    return (found?.info?.cnts ?? []).filter(({ n }) => n);
  }

  // What the player can do

  protected scroll({ detail }: ScrollCustomEvent): void {
    const posterLeft = POSTER_LEFT_PX + (this.asSheet() ? ABOVE_SHEET_PX : 0);
    this.headerCollapsed.set(detail.scrollTop > Math.max(0, innerHeight - posterLeft));
  }

  protected scrollToTop(): void {
    void this.content()?.scrollToTop(moving(TO_TOP_MS));
  }

  protected async revealStart(): Promise<void> {
    const area = await this.content()?.getScrollElement();
    const button = this.startButton()?.nativeElement;
    if (!area || !button) return;
    const below = button.getBoundingClientRect().top - area.getBoundingClientRect().top;
    const top = Math.max(0, below + area.scrollTop - ABOVE_START_PX);
    await this.content()!.scrollToPoint(0, top, moving(TO_START_MS));
  }

  protected keepStory(): void {
    void this.keeper.keepStory(this.story()!);
  }

  protected play(): void {
    if (this.story()?.l !== true) return;
    if (this.asSheet()) this.pop();
    void this.navigation.navigateRoot(`/applets/feed/${encodeURIComponent(this.storyId())}`);
  }

  protected openComments(): void {
    void this.sheets.open(() => import('../comments/ugc-comments-page').then(m => m.UgcCommentsPage), {
      ...BOTTOM_SHEET,
      label: this.texts.ugc_comments,
      inputs: { storyId: this.storyId() },
    });
  }

  protected pop(): void {
    if (this.asSheet()) void this.element.closest('ion-modal')?.dismiss();
    else void this.navigation.pop();
  }

  /** Every control can be felt. */
  protected feel({ target }: Event): void {
    if ((target as Element).closest('button')) void this.vibration.click();
  }
}

const moving = (durationMs: number) => (wantsLessMotion() ? 0 : durationMs);
