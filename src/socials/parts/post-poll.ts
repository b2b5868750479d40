/** The question of a post, and what the town answers. Only who has voted sees how it stands. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { DocumentError, Documents } from '../../platform/documents';
import { TelemetryService } from '../../shell/telemetry';
import { VibrationService } from '../../shell/vibration';
import type { SocialPost } from '../posts';
import { moveVote, PollCounts, readCounts, resultsOf, withMine } from './poll-results';

const NOT_VOTED = -1;
/** By then the vote is counted. */
const COUNTED_AFTER_MS = 2_500;

@Component({
  selector: 'app-post-poll',
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './post-poll.html',
  styleUrl: './post-poll.scss',
})
export class PostPoll {
  private readonly documents = inject(Documents);
  private readonly telemetry = inject(TelemetryService);
  private readonly vibration = inject(VibrationService);
  private readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;
  protected readonly percent = this.localization.percent;

  readonly post = input.required<SocialPost>();

  private readonly postId = computed(() => this.post().id);
  protected readonly poll = computed(() => this.post().poll ?? { q: '', o: [] });
  /**
   * Read anew from the device when the component is given another post, and overwritten by a vote
   * in between.
   */
  private readonly mine = linkedSignal(() => readVote(this.postId()));
  /**
   * Emptied with a change of post, so that one poll's numbers do not stand under another's
   * question.
   */
  private readonly counts = linkedSignal<string, readonly number[]>({ source: this.postId, computation: () => [] });

  protected readonly answered = computed(() => this.mine() >= 0);
  /** The bars grow once, when the first numbers are there. */
  protected readonly shown = signal(false);
  protected readonly options = computed(() => resultsOf(this.poll(), this.counts(), this.mine()));
  protected readonly total = computed(() => {
    const votes = this.options().reduce((sum, option) => sum + option.votes, 0);
    return compact(votes, this.localization.lang);
  });

  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    // Depends on the post alone. Were answered() tracked, the first vote would run this again, and
    // the cleanup would cancel the second look that vote() has just set.
    effect(onCleanup => {
      this.postId();
      if (untracked(this.answered)) void this.fetch();
      onCleanup(() => clearTimeout(this.timer));
    });
  }

  /**
   * The own vote is set before anything is fetched, because fetch() reckons with it. A quick
   * change of mind restarts the timer, so the second look comes after the last tap.
   */
  protected vote(index: number): void {
    const before = this.mine();
    if (index === before || !this.poll().o[index]) return;
    void this.vibration.click();
    this.mine.set(index);
    storeVote(this.postId(), index);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => void this.fetch(), COUNTED_AFTER_MS);

    // One number for each option, even before any were fetched: three options and no counts give
    // 0, 0, 0.
    const counts = this.poll().o.map((_, option) => this.counts()[option] ?? 0);
    // A first vote shows itself at once and then fetches the others' numbers, which were not asked
    // for until now. A changed vote has them already and moves one from the old option to the new;
    // fetching right away could bring back the old state.
    if (before === NOT_VOTED) {
      this.telemetry.verify(`poll_${this.postId()}_${index}`, true);
      this.counts.set(withMine(counts, index));
      void this.fetch();
    } else {
      this.telemetry.verify(`pollchg_${this.postId()}_${before}_${index}`);
      this.counts.set(moveVote(counts, before, index));
    }
  }

  /**
   * The post may change while the answer is on its way; the id kept from the start tells whether
   * it still belongs here. On a DocumentError the counts are filled up to the number of options
   * with the own vote among them; other errors are thrown on.
   */
  private async fetch(): Promise<void> {
    const postId = this.postId();
    try {
      const stored = await this.documents.get<PollCounts>(['socials2_polls', postId]);
      if (this.postId() === postId) this.counts.set(readCounts(this.poll(), stored, this.mine()));
    } catch (error) {
      if (!(error instanceof DocumentError)) throw error;
      // What is shown stays.
      this.counts.update(counts =>
        withMine(
          this.poll().o.map((_, option) => counts[option] ?? 0),
          this.mine(),
        ),
      );
    }
    // Reached after a DocumentError too, so the results also appear without a connection.
    requestAnimationFrame(() => this.shown.set(true));
  }
}

const keyOf = (postId: string) => `poll_${postId}`;

/**
 * Anything but a whole number from 0 up counts as not voted: "2" is the third option, "-3" or
 * "abc" none. Storage may be closed to the page and throw, with the same result.
 */
function readVote(postId: string): number {
  try {
    const stored = Number(localStorage.getItem(keyOf(postId)) ?? NOT_VOTED);
    return Number.isInteger(stored) && stored >= 0 ? stored : NOT_VOTED;
  } catch {
    return NOT_VOTED;
  }
}

function storeVote(postId: string, index: number): void {
  try {
    localStorage.setItem(keyOf(postId), String(index));
  } catch {
    // It counts for this view.
  }
}

/** "1.2K" */
function compact(votes: number, language: string): string {
  // 1234 becomes 1.2K in English. Intl throws on a language tag it cannot read; then the plain
  // digits are shown.
  try {
    return new Intl.NumberFormat(language.toLowerCase(), { notation: 'compact', maximumFractionDigits: 1 }).format(
      votes,
    );
  } catch {
    return String(votes);
  }
}
