/** The desk of one's own entry: what it is called, the way into the editor, and what is left to do before it is submitted. */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { FeltButtons } from '../../kit/felt-buttons';
import { IconComponent } from '../../kit/icon';
import { loading, LoadingComponent, LoadingState, watching } from '../../kit/loading';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { DocumentPath, Documents, isPathSegment } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { pageQuery } from '../../shell/page-query';
import { PreviewLanguage } from '../../shell/preview-language';
import { Storing } from '../../studio/model/storing';
import { ContestsService } from '../contests';
import { ConfirmGuidelines } from '../guidelines/confirm-guidelines';
import { contributionsPlace, submissionPlace } from '../places';
import type { ContestContribution, ContestSubmission } from '../records';
import { EntryField } from './entry-field';
import { EntryStatus } from './entry-status';

/**
 * What is shown has two layers: the stored entry, which is watched, and the player's own `changes`
 * on top of it. Edits and ticked steps go through `change`, which fills the upper layer first and
 * writes the document afterwards. The handlers read `contribution()!` and partly
 * `preset.value()!`, so they may run only once these are loaded.
 */
@Component({
  selector: 'app-contribution',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EntryField, EntryStatus, IconComponent, LoadingComponent, PageComponent],
  providers: [PreviewLanguage],
  templateUrl: './contribution-page.html',
  styleUrl: './contribution-page.scss',
  hostDirectives: [FeltButtons],
  host: { '(document:keydown)': 'previewScreenshotLanguage($event)' },
})
export class ContributionPage {
  private readonly documents = inject(Documents);
  private readonly auth = inject(Auth);
  private readonly contests = inject(ContestsService);
  private readonly guidelines = inject(ConfirmGuidelines);
  private readonly storing = inject(Storing);
  private readonly navigation = inject(NavigationService);
  private readonly preview = inject(PreviewLanguage);
  protected readonly texts = inject(LocalizationService).texts;

  private readonly query = pageQuery();
  private readonly presetId = computed(() => String(this.query()['presetId'] ?? ''));
  private readonly contributionId = computed(() => String(this.query()['contributionId'] ?? ''));
  /**
   * Null without a user, or while one of the ids cannot stand in a path. The places of entry and
   * submission both follow from it and are null then too.
   */
  private readonly names = computed((): [uid: string, presetId: string, id: string] | null => {
    const uid = this.auth.user()?.uid;
    const [presetId, id] = [this.presetId(), this.contributionId()];
    return uid && isPathSegment(presetId) && isPathSegment(id) ? [uid, presetId, id] : null;
  });
  protected readonly place = computed(() => this.names() && contributionsPlace(...this.names()!));

  protected readonly preset = loading(async id => (await this.contests.getPreset(id)) ?? null, this.presetId);
  private readonly stored = watching<ContestContribution | null, DocumentPath>((place, changed, failed) => {
    // Kept apart for each watch. A null before any entry means that there is none and is passed
    // on; a null after one means that it was deleted, and is held back.
    let isThere = false;
    const hear = (entry: ContestContribution | null) => {
      // One that was deleted here stays until the page has gone.
      if (entry || !isThere) changed(entry && { ...entry, id: place.at(-1)! });
      isThere ||= !!entry;
    };
    return this.documents.watch(place, hear, failed);
  }, this.place);
  /**
   * Unlike with the entry, each null is passed on here, so a submission that is withdrawn also
   * goes from the page.
   */
  protected readonly submission = watching<ContestSubmission | null, DocumentPath>(
    (place, changed, failed) =>
      this.documents.watch<ContestSubmission>(
        place,
        entry => changed(entry && { ...entry, id: place.at(-1)! }),
        failed,
      ),
    () => {
      const [uid, presetId, id] = this.names() ?? [];
      return uid ? submissionPlace(presetId!, uid, id!) : null;
    },
  );

  /** What the player has changed here. It holds until the same is changed in the stored entry. */
  private readonly changes = linkedSignal<ContestContribution | null | undefined, Partial<ContestContribution>>({
    source: this.stored.value,
    // Decides which local changes outlast a new stored entry: a key stays as long as its stored
    // value is the same as before. With `{ t: '' }` waiting, a new `d` from elsewhere leaves it
    // alone, while a new stored `t` removes it, whether it was written here or elsewhere.
    computation: (now, before) => {
      const old = before?.source;
      // For another entry, or none, the changes start empty, so that they cannot spill over from
      // the one before.
      if (!now || now.id !== old?.id) return {};
      // The cast only satisfies the type check. The key can be any field that was changed, also a
      // step.
      const isOpen = ([key]: [string, unknown]) => now[key as 't'] === old[key as 't'];
      return Object.fromEntries(Object.entries(before!.value).filter(isOpen));
    },
  });
  protected readonly contribution = computed(() => {
    const stored = this.stored.value();
    // The changes are spread last so that they win. Null and undefined pass through as they are.
    return stored && { ...stored, ...this.changes() };
  });

  protected readonly desk = {
    state: computed((): LoadingState => {
      const states = [this.preset.state(), this.stored.state()];
      if (states.every(state => state === 'ready')) return 'ready';
      // No user at all, or a user without usable ids: in both cases there is no place to watch, so
      // waiting would never end. A user that is still undefined is neither, and the desk may go on
      // loading.
      const isHopeless = this.auth.user() === null || (!!this.auth.user() && !this.names());
      // While one of the two is still loading, a failure of the other does not show yet, unless
      // the case is hopeless.
      return !isHopeless && states.includes('loading') ? 'loading' : 'failed';
    }),
    reload: async () => void (await Promise.all([this.preset.reload(), this.stored.reload()])),
  };
  /**
   * Asked in this order: without a user nothing else matters, then comes a failed read, and what
   * is left counts as not found.
   */
  protected readonly trouble = computed(() => {
    if (this.auth.user() === null) return this.texts.settings_account_notLoggedIn;
    return this.stored.state() === 'failed' ? this.texts.errorLoadingSubmission : this.texts.submissionNotFound;
  });

  constructor() {
    void this.preview.readModes();
  }

  protected readonly saveTitle = this.saving('t');
  protected readonly saveDescription = this.saving('d');

  protected pushEditor(): void {
    // Not waited for: the tick shows at once, and the editor opens while it is being stored.
    this.tick('s_ed');
    const { prj, scn } = this.contribution()!;
    this.navigation.pushCUGC_editor(prj, scn, this.presetId());
  }

  protected playtestContribution(): void {
    this.tick('s_pt');
    void this.contests.playtestContribution(this.contribution()!);
  }

  protected async confirmGuidelines(): Promise<void> {
    if (await this.guidelines.open()) this.tick('s_gd');
  }

  /** Withdraws it where it is submitted. */
  protected async publishContribution(): Promise<void> {
    const [preset, entry] = [this.preset.value()!, this.contribution()!];
    // A submitted entry is withdrawn, and one with confirmed guidelines is published. Otherwise
    // the player is reminded, and a yes only ticks the step, so submitting takes another press.
    if (entry.pub) await this.contests.revokeSubmission(preset, entry);
    else if (entry.s_gd) await this.contests.publishContribution(preset, entry);
    else if (await this.guidelines.remind()) this.tick('s_gd');
  }

  protected showInfo(section: string): void {
    this.navigation.pushCUGC_guidelines(section);
  }

  protected shareSubmission(): void {
    void this.contests.shareSubmission(this.contributionId());
  }

  protected cloneContribution(): void {
    void this.contests.cloneContribution(this.preset.value()!, this.contribution()!);
  }

  protected deleteContribution(): void {
    // The page closes only when the deletion is reported as done. If the player declines, it stays
    // open.
    void this.contests.deleteContribution(this.preset.value()!, this.contribution()!, isDeleted => {
      if (isDeleted) void this.navigation.pop();
    });
  }

  protected async previewScreenshotLanguage(event: KeyboardEvent): Promise<void> {
    // Key presses from the whole document arrive here, so the event is checked before anything
    // happens.
    if (this.preview.isAskedFor(event)) await this.preview.showNext();
  }

  /**
   * An emptied text is kept here until the player has another one, and goes with the next step. What waits still belongs to its
   * own entry.
   */
  private saving(key: 't' | 'd') {
    // Computed so that a change of place yields a new function, and each function remembers the
    // place it was made for.
    return computed(() => {
      const place = this.place();
      // A text that comes late, when the page has moved on to another entry, is answered with
      // false and not written there. An empty text gives null as its record, so it is kept in
      // `changes` and not stored.
      return async (text: string) =>
        place === this.place() && (await this.change({ [key]: text }, text ? { [key]: text } : null));
    });
  }

  private tick(step: 's_ed' | 's_pt' | 's_gd'): void {
    // With `{ t: '' }` waiting, ticking `s_pt` writes `{ t: '', s_pt: true }`. Only the tick is
    // passed as the change, so a failure takes back the tick and leaves the emptied title waiting.
    // A step that is already ticked writes nothing.
    if (!this.contribution()![step]) void this.change({ [step]: true }, { ...this.changes(), [step]: true });
  }

  /** Shows it at once, and takes it back if it could not be stored. Answers whether it was. */
  private async change(change: Partial<ContestContribution>, record: object | null): Promise<boolean> {
    // Before the wait, so that the page shows the change while it is being stored. After a success
    // it is not removed here; `changes` drops it once the stored value differs from before.
    this.changes.update(changes => ({ ...changes, ...change }));
    // Without a record there is nothing to store, and the change counts as kept.
    if (!record || (await this.storing.storeNowOrLater(() => this.documents.update(this.place()!, record))))
      return true;
    const isOther = ([key]: [string, unknown]) => !(key in change);
    // Filters the changes as they are now, after the wait, so that others made meanwhile survive
    // and only the keys of this one go.
    this.changes.update(changes => Object.fromEntries(Object.entries(changes).filter(isOther)));
    return false;
  }
}
