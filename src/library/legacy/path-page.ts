/** The chapters of Kestrine in their order. Each leads to a chat, a post or a writing challenge. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { EngineService } from '../../engine/engine';
import { VarValue } from '../../engine/story-format';
import { progressKey } from '../../engine/story-variables';
import { KESTRINE } from '../../engine/story-worlds';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { loading, LoadingComponent } from '../../kit/loading';
import { IconComponent } from '../../kit/icon';
import { Sheets } from '../../kit/open-sheet';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Documents } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { Chapter, inLanguage, PathEntry, PathItem, toChapters } from './chapters';

/** What an earlier version of the app has kept. */
const EARLIER_PROGRESS = 'sys_lkhapp_prog';
/**
 * Goes along with the challenge id when the challenge page is pushed; it differs from the segment
 * lkh1 under which path and items are read.
 */
const CHALLENGE_FEED = 'lkh';
/**
 * Heights of the post's sheet as fractions of the screen. It starts at the second, 0.75, can be
 * pulled up to 1, and the 0 lets it be dragged shut. The starting height is taken from this list
 * because it has to be one of its values.
 */
const POST_STOPS = [0, 0.75, 0.95, 1];

/**
 * Path entries and progress are loaded separately and meet in chapters, from which the rows are
 * drawn. Closed chapters keep a working button, because the tap is what tells the player why
 * nothing opens; the row differs in its class alone.
 */
@Component({
  selector: 'app-path',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LoadingComponent, PageComponent],
  template: `
    <blm-page [title]="texts.chapters">
      <blm-loading [of]="path" />
      <ol>
        @for (chapter of chapters(); track chapter.id) {
          <li [class]="chapter.isOpen ? '--POSITIVE' : '--LEAST'">
            <button type="button" (click)="openItem(chapter)">
              <span class="number">{{ chapter.number }}</span>
              <span class="words">
                <span class="title">{{ chapter.title }}</span>
                <span class="kind">{{ chapter.kind }}</span>
              </span>
              <blm-icon name="chevron-right" />
            </button>
          </li>
        }
      </ol>
    </blm-page>
  `,
  styleUrl: './path-page.scss',
})
export class PathPage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly varias = inject(VariasService);
  private readonly engine = inject(EngineService);
  private readonly navigation = inject(NavigationService);
  private readonly vibration = inject(VibrationService);
  private readonly sheets = inject(Sheets);
  private readonly ask = inject(Ask);
  private readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;

  /**
   * Names both the feed and the document in it that holds the path, as in feed/lkh1/simp/lkh1.
   * Items are read from the same feed.
   */
  readonly feedSegment = 'lkh1';
  /** Null until the player has begun. */
  readonly progress = signal<VarValue>(null);
  protected readonly path = loading(() => this.readPath());
  /**
   * Progress that is null or not a number counts as 0, so the list can be drawn before the
   * variables have arrived. The same goes for the path, which is an empty list until it is read.
   */
  protected readonly chapters = computed(() =>
    toChapters(this.path.value() ?? [], Number(this.progress()) || 0, this.localization.lang),
  );

  /**
   * Runs at each entry, not just the first, so a chapter finished in a chat shows its effect when
   * the player comes back.
   */
  async ionViewWillEnter(): Promise<void> {
    this.path.refresh();
    const [current, earlier] = await this.varias.getVariables([progressKey(KESTRINE.feed), EARLIER_PROGRESS]);
    // Falls back when the current value is null or undefined, not when it is 0: a current 0 wins
    // over an earlier 100.
    this.progress.set(current ?? earlier);
  }

  /**
   * The order of the checks decides what the player hears: no progress gives silence, a missing
   * item the unknown error, and a closed chapter its own message. A closed chapter whose item is
   * missing thus reports the error, not the lock.
   */
  async openItem(chapter: Chapter): Promise<void> {
    void this.vibration.click();
    if (this.progress() === null) return;
    // A failed read becomes null and is treated like an item that does not exist.
    const item = await this.documents.get<PathItem>(['feed', this.feedSegment, 'items', chapter.id]).catch(() => null);
    if (!item) return this.refuse(this.texts.unknownError);
    if (!chapter.isOpen) return this.refuse(this.texts.chapterNotUnlockedYet);
    // The types exclude each other, so at most one branch runs. An item of another type, such as
    // bot, does nothing.
    if (item.ty === 'chat') await this.openChat(item);
    if (item.ty === 'post') await this.openPost(item);
    if (item.ty === 'challenge') this.navigation.pushCUGC_challenge(item.chall!, CHALLENGE_FEED);
  }

  private async openChat({ pid, cid }: PathItem): Promise<void> {
    if (pid && cid) await this.engine.openEchoOrTell({ projectId: pid, sceneId: cid, source: 'official' });
  }

  private async openPost(item: PathItem): Promise<void> {
    // Picks the texts in the player's language before they are handed over: with German chosen, a
    // post with only a German title shows Lampe above the untranslated For sale.
    const { i, t, n, txt, cov, pic, cta, lnk, rcts } = inLanguage(item, this.localization.lang);
    // The post page is imported when a post is opened, which keeps it out of the code loaded with
    // this page. The keys under inputs must match the input names of PostDetailPage.
    await this.sheets.open(() => import('./post-page').then(m => m.PostDetailPage), {
      label: t ?? '',
      cssClass: 'BLM__MOLERT',
      breakpoints: POST_STOPS,
      initialBreakpoint: POST_STOPS[1],
      expandToScroll: false,
      inputs: {
        asModal: true,
        itemId: i,
        title: t,
        name: n,
        message: txt,
        imageSrc: cov,
        picSrc: pic,
        cta,
        linkSrc: lnk,
        rcts,
      },
    });
  }

  private refuse(message: string): Promise<void> {
    return this.ask.tell({ subHeader: this.texts.error, message });
  }

  /**
   * A missing document or one without entries gives an empty path. A failed read is not caught
   * here, so it reaches the loading helper as a rejection.
   */
  private async readPath(): Promise<readonly PathEntry[]> {
    const { feedSegment } = this;
    const path = await this.documents.get<{ simp?: PathEntry[] }>(['feed', feedSegment, 'simp', feedSegment]);
    return path?.simp ?? [];
  }
}
