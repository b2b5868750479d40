/** An entry of a contest, for everybody: its cover, the way into it, and the votes. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { looksOf } from '../../studio/lettering/look-keys';
import { CommunityTitle } from '../../studio/lettering/title';
import { CardRow } from '../../kit/card-row';
import { FeltButtons } from '../../kit/felt-buttons';
import { IconComponent } from '../../kit/icon';
import { loading, LoadingComponent } from '../../kit/loading';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Documents, isPathSegment } from '../../platform/documents';
import { mediaUrl } from '../../platform/media';
import { NavigationService } from '../../shell/navigation';
import { pageQuery } from '../../shell/page-query';
import { PreviewLanguage } from '../../shell/preview-language';
import { ContestsService } from '../contests';
import { ContestCover } from '../cover';
import { inLanguage } from '../in-language';
import { submissionPlace } from '../places';
import type { ContestSubmission } from '../records';
import { ProblemReport } from './problem-report';
import { VoteButton } from './vote-button';

/**
 * The address gives three ids, which are the keys of two loads: the contest and the entry. The
 * views below derive from both and from the preview language. Since that language is in neither
 * key, stepping to another one changes the texts without reading anything again.
 */
@Component({
  selector: 'app-submission',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CardRow,
    CommunityTitle,
    ContestCover,
    IconComponent,
    LoadingComponent,
    PageComponent,
    ProblemReport,
    VoteButton,
  ],
  providers: [PreviewLanguage],
  templateUrl: './submission-page.html',
  styleUrl: './submission-page.scss',
  hostDirectives: [FeltButtons],
  host: { '(document:keydown)': 'previewScreenshotLanguage($event)' },
})
export class SubmissionPage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly contests = inject(ContestsService);
  private readonly navigation = inject(NavigationService);
  private readonly preview = inject(PreviewLanguage);
  protected readonly texts = inject(LocalizationService).texts;

  private readonly query = pageQuery();
  /**
   * The fallback stands inside `String`, or a missing parameter would become the word "undefined"
   * and pass for an id.
   */
  private readonly presetId = computed(() => String(this.query()['presetId'] ?? ''));
  private readonly authorId = computed(() => String(this.query()['authorId'] ?? ''));
  private readonly submissionId = computed(() => String(this.query()['submissionId'] ?? ''));

  /**
   * A preset that is not found becomes null, the same answer that `loadSubmission` gives for a
   * missing entry.
   */
  private readonly contest = loading(async id => (await this.contests.getPreset(id)) ?? null, this.presetId);
  /**
   * The three ids form one key, and a new tuple arises only when one of them changes.
   */
  protected readonly entry = loading(
    ids => this.loadSubmission(...ids),
    computed(() => [this.presetId(), this.authorId(), this.submissionId()] as const),
  );

  protected readonly preset = computed(() => {
    const contest = this.contest.value();
    const language = this.preview.language();
    // `msg` has to follow the spread to win over the one in it. With the language DE it is the DE
    // text of `mloc` if there is one, else the contest's own.
    return contest && { ...inLanguage(contest, language), msg: contest.mloc?.[language] ?? contest.msg };
  });
  protected readonly submission = computed(() => {
    const entry = this.entry.value();
    return entry && inLanguage(entry, this.preview.language());
  });
  /** As its poster in the catalogue has it. */
  protected readonly title = computed(() => ({ t: this.submission()?.t, tf: looksOf(this.submissionId()).tf }));
  /**
   * Without a contest or a picture no address is built, and the value stays falsy.
   */
  protected readonly opener = computed(() => {
    const picture = this.preset()?.mim;
    return picture && mediaUrl('contacts', picture);
  });

  constructor() {
    void this.preview.readModes();
  }

  /**
   * Ionic may show a kept page again, so both records are read anew at each entry to bring in
   * votes and changes made meanwhile.
   */
  ionViewWillEnter(): void {
    this.entry.refresh();
    this.contest.refresh();
  }

  /**
   * Hands over the entry as it was loaded, not the view in the preview language. It must be called
   * only when there is an entry, as the assertion checks nothing.
   */
  protected playSubmission(): void {
    void this.contests.playSubmission(this.entry.value()!);
  }

  protected playSubmissionInLang(language: string): void {
    void this.contests.playSubmission(this.entry.value()!, language);
  }

  protected pushGuidelines(section: string): void {
    this.navigation.pushCUGC_guidelines(section);
  }

  protected async previewScreenshotLanguage(event: KeyboardEvent): Promise<void> {
    if (this.preview.isAskedFor(event)) await this.preview.showNext();
  }

  /**
   * Gives null both for an entry that does not exist and for ids that cannot form a path.
   */
  private async loadSubmission(...ids: [string, string, string]): Promise<ContestSubmission | null> {
    // The ids come from the address and may hold anything. Checking each one first keeps a stray
    // value from leading to another place in the store.
    if (!ids.every(isPathSegment)) return null;
    const found = await this.documents.get<ContestSubmission>(submissionPlace(...ids));
    // The id is set from the address, whatever the record holds. The vote button and the problem
    // report build their paths from it.
    return found && { ...found, id: ids[2] };
  }
}
