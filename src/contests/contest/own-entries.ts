/** What the player has written for a contest, the name under which it is published, and a new entry. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { UserService } from '../../account/user';
import { inOrderOfArrival } from '../../community/arrival';
import { Ask } from '../../kit/ask';
import { CardButton } from '../../kit/card-button';
import { IconComponent } from '../../kit/icon';
import { LoadingComponent, watching } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Documents, Found } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { Storing } from '../../studio/model/storing';
import { ContestsService } from '../contests';
import { CugcService } from '../cugc';
import { ConfirmGuidelines } from '../guidelines/confirm-guidelines';
import { contributionsPlace } from '../places';
import type { ContestContribution, ContestPreset } from '../records';
import { OwnEntry } from './own-entry';
import { PseudonymField } from './pseudonym-field';

/**
 * Watches the player's entries for one contest and carries out what is done with them. The list
 * follows the account and `presetId` through `place`. An entry's fields steer the actions: `pub`
 * tells submitted ones from drafts, and `s_gd` must be set before a draft can be published.
 * Actions that need the whole preset fetch it through `withPreset`, as only its id is known here.
 */
@Component({
  selector: 'app-own-entries',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, IconComponent, LoadingComponent, OwnEntry, PseudonymField],
  templateUrl: './own-entries.html',
  styleUrl: './own-entries.scss',
})
export class OwnEntries {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly contests = inject(ContestsService);
  private readonly cugc = inject(CugcService);
  private readonly guidelines = inject(ConfirmGuidelines);
  private readonly storing = inject(Storing);
  private readonly navigation = inject(NavigationService);
  private readonly ask = inject(Ask);
  protected readonly user = inject(UserService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly presetId = input.required<string>();

  /**
   * While `user()` is undefined nothing is said yet, so that the invitation to sign in does not
   * flash up. A user who is there but not authenticated counts as signed out.
   */
  protected readonly isSignedOut = computed(() => this.auth.user() !== undefined && !this.user.authenticated);
  /**
   * Null as long as either the user or the contest is missing. With another account the path
   * changes, and the list with it.
   */
  private readonly place = computed(() => {
    const uid = this.auth.user()?.uid;
    return uid && this.presetId() ? contributionsPlace(uid, this.presetId()) : null;
  });
  protected readonly listed = watching<readonly Found<ContestContribution>[], readonly string[]>(
    (place, ...heard) => this.documents.watchList<ContestContribution>(place, {}, ...heard),
    this.place,
  );
  private readonly arrived = inOrderOfArrival(this.listed.value);
  /**
   * The document's id goes last, so it wins over an `id` among the stored fields. The actions
   * below build on it.
   */
  protected readonly contributions = computed(() => this.arrived().map(({ id, data }) => ({ ...data, id })));

  protected createContribution(): void {
    void this.cugc.createContribution(this.presetId());
  }

  protected pushContribution({ id }: ContestContribution): void {
    this.navigation.pushCUGC_contribution(this.presetId(), id);
  }

  /**
   * Drafts open at once. A submitted entry asks first, and a no leaves the player here.
   */
  protected async pushEditor({ prj, scn, pub }: ContestContribution): Promise<void> {
    const { editContribution: subHeader, editContribution_info: message, continue: yes } = this.texts;
    if (pub && !(await this.ask.confirm({ subHeader, message, yes }))) return;
    this.navigation.pushCUGC_editor(prj, scn, this.presetId());
  }

  /**
   * A submitted entry is played as a submission, a draft as a playtest.
   */
  protected playtestContribution(entry: ContestContribution): void {
    void (entry.pub ? this.contests.playSubmission(entry) : this.contests.playtestContribution(entry));
  }

  /** Withdraws it where it is submitted. */
  protected async publishContribution(entry: ContestContribution): Promise<void> {
    // The same action serves both ways, and withdrawing comes before the checks that only concern
    // publishing.
    if (entry.pub) return this.withPreset(preset => this.contests.revokeSubmission(preset, entry));
    // Ends here even when the guidelines are confirmed. `entry` is the copy from before and still
    // lacks `s_gd`, so publishing takes another tap with the updated entry.
    if (!entry.s_gd) {
      if (await this.guidelines.remind()) await this.confirmGuidelines(entry);
      return;
    }
    const { publishContribution: subHeader, publishContribution_info: message, publishNow: yes } = this.texts;
    // Asked before the preset is fetched, so a no costs no request.
    if (await this.ask.confirm({ subHeader, message, yes })) {
      await this.withPreset(preset => this.contests.publishContribution(preset, entry));
    }
  }

  /**
   * Only a submitted entry is shared. For a draft, a yes leads on to `publishContribution` with
   * its own steps: the guidelines if `s_gd` is missing, otherwise its question. Sharing then takes
   * another tap once `pub` is set.
   */
  protected async shareSubmission(entry: ContestContribution): Promise<void> {
    if (entry.pub) return this.contests.shareSubmission(entry.id);
    const { shareContribution: subHeader, shareContribution_info: message, publishNow: yes } = this.texts;
    if (await this.ask.confirm({ subHeader, message, yes })) await this.publishContribution(entry);
  }

  protected cloneContribution = (entry: ContestContribution) =>
    this.withPreset(preset => this.contests.cloneContribution(preset, entry));

  protected deleteContribution = (entry: ContestContribution) =>
    this.withPreset(preset => this.contests.deleteContribution(preset, entry, () => {}));

  protected pushSignIn = () => this.navigation.pushSignIn();

  private async confirmGuidelines({ id }: ContestContribution): Promise<void> {
    // Entries are listed only where `place` gives a path, hence the `!`. With the id behind it
    // this is the entry's own document, and only `s_gd` is handed over.
    await this.storing.store(() => this.documents.update([...this.place()!, id], { s_gd: true }));
  }

  /**
   * Fetches the preset for each action. If there is none, `work` does not run and the player is
   * told instead, so `work` can count on having one.
   */
  private async withPreset(work: (preset: ContestPreset) => Promise<void>): Promise<void> {
    const preset = await this.contests.getPreset(this.presetId());
    if (preset) await work(preset);
    else await this.ask.tell({ message: this.texts.unreachable });
  }
}
