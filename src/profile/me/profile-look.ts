/** How the player shows themselves: name, photo, frame, view, status, and what the town's esteem unlocks of it. */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { nameOf } from '../../engine/message-texts';
import { VariasService } from '../../shell/variables/varias';
import { ReputationService } from '../rewards/reputation';
import { draftOf } from '../../kit/draft';
import { PHOTO_FRAMES, PhotoFrame } from './frames';
import { chosenOf, isUnlocked, NAME_PLATES, NamePlate, PROFILE_VIEWS, ProfileView, shownView } from './looks';
import { PersonalizationService } from './personalization';
import { cutText, decodeUserText, encodeUserText } from './user-text';

/**
 * Turns story variables and the player's reputation into the signals that the profile shows, and
 * writes the player's choices back. Name, status, plate, frame and view are computed from the
 * variables, so the choose methods write a variable and leave the signals alone. What is unlocked
 * depends on the points, which stay 0 until loadStanding has succeeded. A tap on something locked
 * writes nothing and starts a short hint instead, whose timer is shared by views, plates and
 * frames.
 */
const HINT_MS = 3_200;
/**
 * Stands in when the rules list no ranks. It has to be above 0, since 0 in the ranks signal means
 * that the standing could not be read.
 */
const RANKS = 8;
export const STATUS_MAX = 60;
export const NAME_MAX = 20;

@Injectable()
export class ProfileLook {
  private readonly varias = inject(VariasService);
  private readonly reputation = inject(ReputationService);
  private readonly personalization = inject(PersonalizationService);

  // The standing
  readonly points = signal(0);
  readonly rankNumber = signal(1);
  private readonly rank = signal('');
  private readonly nextRank = signal('');
  readonly rankName = computed(() => this.reputation.rankName(this.rank()));
  /** Empty at the top. */
  readonly rankNext = computed(() => this.reputation.rankName(this.nextRank()));
  /** In percent. */
  readonly rankProgress = signal(0);
  /** None while the standing cannot be read. */
  readonly ranks = signal(0);

  // What the player chose, here or on another phone
  private readonly vars = this.varias.vars;
  private readonly name = computed(() => nameOf(this.vars['usr_name']) ?? '');
  /**
   * What is in the name field. It may differ from the stored name until saveName settles it.
   */
  readonly inputName = draftOf(this.name);
  /**
   * An unset variable decodes to something other than a string and shows as empty, just like
   * "none".
   */
  readonly status = computed(() => {
    const words = decodeUserText(this.vars['me_status']);
    return typeof words === 'string' && words !== 'none' ? words : '';
  });
  /**
   * Plate, frame and view read the points as well as the variable, so they are worked out again
   * when the standing arrives.
   */
  readonly namePlate = computed(() => chosenOf<NamePlate>(NAME_PLATES, this.vars['me_plate'], this.points()));
  readonly frame = computed(() => chosenOf(PHOTO_FRAMES, this.vars['me_frame'], this.points()));
  readonly view = computed(() => shownView(this.vars['me_view'], this.points()));
  readonly unlockedViews = computed(() => PROFILE_VIEWS.filter(view => this.has(view)).length);

  /** The threshold of what was tapped and is still locked. */
  readonly lockedHint = signal<number | null>(null);
  /** The view that shakes its head. */
  readonly nopeId = signal(0);
  private hint: ReturnType<typeof setTimeout> | undefined;

  /**
   * A hint may still be running when the profile goes away; its timer must not fire afterwards.
   */
  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.hint));
  }

  has(item: { points: number }): boolean {
    return isUnlocked(item, this.points());
  }

  /**
   * The variable has to be read before the field is filled, or name() could still be empty.
   */
  async loadIdentity(): Promise<void> {
    await this.personalization.loadUserPicture();
    await this.varias.getVariable('usr_name');
    this.inputName.set(this.name());
  }

  /**
   * The signals are set after both reads have succeeded. If either fails, points and rank keep
   * their earlier values and ranks alone drops to 0. Progress comes as a fraction: 0.375 becomes
   * 38.
   */
  async loadStanding(): Promise<void> {
    try {
      const [standing, rules] = await Promise.all([this.reputation.standing(), this.reputation.settings()]);
      this.points.set(standing.points);
      this.rankNumber.set(standing.rank);
      this.rank.set(standing.name);
      this.nextRank.set(standing.next?.name ?? '');
      this.rankProgress.set(Math.round(standing.progress * 100));
      this.ranks.set(rules.ranks.length || RANKS);
    } catch {
      this.ranks.set(0);
    }
  }

  async loadLook(): Promise<void> {
    await this.varias.getVariables(['me_status', 'me_plate', 'me_frame', 'me_view']);
  }

  /**
   * A locked view also hands over its id, so that this very view can shake. Choosing the view
   * already shown ends the hint but writes nothing.
   */
  chooseView(view: ProfileView): void {
    if (!this.has(view)) return this.showLocked(view.points, view.id);
    this.dropHint();
    if (view.id === this.view().id) return;
    void this.varias.setVariable('me_view', view.id);
  }

  choosePlate(plate: NamePlate): void {
    if (!this.has(plate)) return this.showLocked(plate.points);
    this.dropHint();
    void this.varias.setVariable('me_plate', plate.id);
  }

  chooseFrame(frame: PhotoFrame): void {
    if (!this.has(frame)) return this.showLocked(frame.points);
    this.dropHint();
    void this.varias.setVariable('me_frame', frame.id);
  }

  /** A blank name is never stored: the one that was there comes back. */
  async saveName(): Promise<void> {
    // With "Mia" stored, "  Mia " is trimmed and needs no write, while a field of blanks gets
    // "Mia" back.
    const name = this.inputName().trim() || this.name();
    this.inputName.set(name);
    if (name !== this.name()) await this.varias.setVariable('usr_name', name);
  }

  /**
   * The text is trimmed and cut before it is encoded: " +3 " is stored as "u:%2B3". Blank text is
   * stored as null, which clears the status.
   */
  saveStatus(typed: string): void {
    const status = cutText(typed, STATUS_MAX);
    void this.varias.setVariable('me_status', status ? encodeUserText(status) : null);
  }

  dropHint(): void {
    clearTimeout(this.hint);
    this.lockedHint.set(null);
    this.nopeId.set(0);
  }

  /**
   * Dropping the old hint first also stops its timer. Otherwise a second tap 2 seconds after the
   * first would lose its hint after 1.2 seconds instead of 3.2. A view of 0 means that none
   * shakes, as for plates and frames.
   */
  private showLocked(points: number, view = 0): void {
    this.dropHint();
    this.lockedHint.set(points);
    this.nopeId.set(view);
    this.hint = setTimeout(() => this.dropHint(), HINT_MS);
  }
}
