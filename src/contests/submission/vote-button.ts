/**
 * How many votes an entry has, and the button with which the player gives theirs: the first is free, each further one
 * costs a ticket.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { Ask, Words } from '../../kit/ask';
import { IconComponent } from '../../kit/icon';
import { Loading, watching } from '../../kit/loading';
import { oneAfterAnother } from '../../kit/one-after-another';
import { oneAtATime } from '../../kit/one-at-a-time';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { DocumentError, DocumentPath, Documents, serverTime, Stop } from '../../platform/documents';
import { EventsService } from '../../platform/events';
import { votePlace } from '../places';
import type { ContestSubmission, ContestVote } from '../records';

/**
 * A tap goes through `submitVote`, which decides between free and paid, then through `cast`, which
 * shows the vote at once and queues its writing, and last through `store`. The watch in `stored`
 * brings back what the backend has. The number on the screen is made of three: the total of the
 * entry, the votes of the player, and how many of those the total already contains.
 */
@Component({
  selector: 'app-vote-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button type="button" [class.voted]="votes()" (click)="submitVote()">
      <blm-icon name="heart" />
      <span class="words">
        @if (isRefused()) {
          {{ texts.settings_account_notLoggedIn }}
        } @else {
          {{ votes() ? texts.contest_voted : texts.contest_voteForIt }}
          <small>{{ votes() ? texts.voteAgain : texts.ifYouLikeThisContribution }}</small>
        }
      </span>
      <span class="total">
        {{ totalVotes() }}
        <small>{{ unit() }}</small>
      </span>
    </button>
    <p class="visually-hidden" role="status">
      @if (isRefused()) {
        {{ texts.settings_account_notLoggedIn }}
      } @else if (isTapped() && votes()) {
        {{ texts.contest_voted }}: {{ totalVotes() }} {{ unit() }}
      }
    </p>
  `,
  styleUrl: './vote-button.scss',
})
export class VoteButton {
  private readonly documents = inject(Documents);
  private readonly auth = inject(Auth);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly ask = inject(Ask);
  private readonly asker = inject(DestroyRef);
  protected readonly texts = inject(LocalizationService).texts;

  /** An entry that is there. */
  readonly of = input.required<Loading<ContestSubmission | null>>();

  private readonly entry = computed(() => this.of().value()!);
  private readonly entryId = computed(() => this.entry().id);
  private readonly uid = computed(() => this.auth.user()?.uid);
  /**
   * Null while nobody is signed in. It changes with the entry and with the player, and the watch
   * follows it.
   */
  private readonly place = computed(() => (this.uid() ? votePlace(this.entryId(), this.uid()!) : null));
  private readonly stored = watching<ContestVote | null, DocumentPath>(
    (place, ...heard) => this.follow(place, ...heard),
    this.place,
  );

  /** With those that are still on their way. */
  private readonly given = linkedSignal({ source: this.place, computation: () => 0 });
  /**
   * The larger one counts, so nothing is added twice when the store catches up: 3 given and 1
   * stored make 3, and so do 3 and 3.
   */
  protected readonly votes = computed(() => Math.max(this.stored.value()?.vts ?? 0, this.given()));
  /**
   * `lst` is the part that the entry already contains. An entry with 11, of which 1 is the
   * player's, shows 11 + 3 - 1 = 13 after two more votes.
   */
  protected readonly totalVotes = computed(
    () => (this.entry().vts ?? 0) + this.votes() - (this.stored.value()?.lst ?? 0),
  );
  protected readonly unit = computed(() => (this.totalVotes() === 1 ? this.texts.votes_one : this.texts.votes));

  /**
   * Until the first tap the status region stays silent, and a player who is not signed in sees the
   * usual invitation.
   */
  protected readonly isTapped = signal(false);
  protected readonly isRefused = computed(() => this.isTapped() && !this.uid());

  private hasAgreedToPay = false;
  private readonly inTurn = oneAfterAnother();

  /**
   * Only the decision runs one at a time. The casts are not awaited, so the next tap is free while
   * earlier votes are still being written.
   */
  protected readonly submitVote = oneAtATime(async (): Promise<void> => {
    // Before this the uid may still be missing for a player who is signed in, who would then be
    // refused.
    await this.auth.ready();
    this.isTapped.set(true);
    if (!this.place()) return;
    // The player may have voted before. A first vote would take the place of those that were paid.
    if (!this.isRead()) await this.stored.reload();
    // Without knowing the earlier votes, free and paid cannot be told apart, so nothing is cast.
    if (!this.isRead()) return this.tell({ message: this.texts.unreachable });
    if (!this.votes()) void this.cast(false);
    else if (await this.agreesToPay()) void this.buyAnotherVote();
  });

  /**
   * Empty counts as read as well: it is then known that the player has no votes here.
   */
  private isRead(): boolean {
    return ['ready', 'empty'].includes(this.stored.state());
  }

  /** Asked once for each visit. */
  private async agreesToPay(): Promise<boolean> {
    const { voteAgain: subHeader, voteAgain_info: message, makeVote: yes } = this.texts;
    // A yes is kept and skips the question from then on. A no is not kept, so the next tap asks
    // again.
    this.hasAgreedToPay ||= await this.ask.confirm({ subHeader, message, yes, asker: this.asker });
    return this.hasAgreedToPay;
  }

  private buyAnotherVote = () => this.cast(true);

  /** It counts at once, and is stored when those before it are. One that fails takes those behind it along. */
  private async cast(isPaid: boolean): Promise<void> {
    // Raised outside the queue, so several quick taps each count from the one before.
    this.given.set(this.votes() + 1);
    await this.inTurn(async () => {
      // Zero means that a vote ahead in the queue failed and took all of them back. This one is
      // dropped without a second message.
      if (!this.given()) return;
      const { notEnoughTickets, notEnoughTickets_vote_info, error, voteFailed } = this.texts;
      // Counted only when its turn has come, after the votes before it have paid. With 2 tickets
      // and three paid taps, the third finds 0 here.
      if (isPaid && (await this.varias.getCount('sys_tickets')) < 1) {
        return this.takeBack({ subHeader: notEnoughTickets, message: notEnoughTickets_vote_info });
      }
      try {
        await this.store(this.place()!, isPaid);
      } catch (failure) {
        if (!(failure instanceof DocumentError)) throw failure;
        return this.takeBack({ subHeader: error, message: voteFailed });
      }
      if (!isPaid) return;
      // The ticket goes only after the vote is stored, so a failed write costs nothing. Free votes
      // have left by now.
      await this.varias.decrementCurrency('tickets', 1);
      this.events.publish('reputation', { source: 'vote', id: this.entryId() });
    });
  }

  /**
   * Reading and writing in one transaction keeps votes from two devices from overwriting each
   * other, since the new number builds on the stored one and not on the one shown here.
   */
  private store(place: DocumentPath, isPaid: boolean): Promise<void> {
    return this.documents.transaction(async votes => {
      const before = await votes.get<ContestVote>(place);
      // A first vote starts with `lst` 0, as the backend has not yet counted it into the entry.
      if (!before?.vts) votes.set(place, { vts: 1, lst: 0, at: serverTime() });
      // Else the free vote was given on another phone just now.
      else if (isPaid) votes.update(place, { vts: before.vts + 1 });
    });
  }

  private takeBack(words: Words): void {
    // Lets the display fall back to the stored number: with 2 stored and 3 given, it shows 2
    // again.
    this.given.set(0);
    void this.tell(words);
  }

  private tell(words: Words): Promise<void> {
    return this.ask.tell({ ...words, asker: this.asker });
  }

  /** The backend moves votes into the entry when it has counted them. That is read first, so that the total never falls. */
  private follow(
    place: DocumentPath,
    changed: (votes: ContestVote | null) => void,
    failed: (error: DocumentError) => void,
  ): Stop {
    // Undefined means that nothing has been heard yet, null that there are no votes. The first
    // news therefore never counts as a change and causes no reload.
    let latest: ContestVote | null | undefined;
    const hear = async (votes: ContestVote | null) => {
      const isCounted = latest !== undefined && (votes?.lst ?? 0) > (latest?.lst ?? 0);
      latest = votes;
      // Take an entry with 10 and one new vote, shown as 11. Passing on `lst` 1 before the entry
      // is read again would give 10 + 1 - 1 = 10 for a moment.
      if (isCounted) await this.of().reload();
      // Passes on the latest news instead of its own, as more may have come in during the reload
      // and an older state must not replace it.
      changed(latest);
    };
    return this.documents.watch<ContestVote>(place, votes => void hear(votes), failed);
  }
}
