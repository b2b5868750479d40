/** The games that a player shares in a story for two: begin one, join a friend's, see whose turn it is. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
} from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { nameOf } from '../engine/message-texts';
import { CoopService } from '../engine/coop';
import { CoopRun, Role } from '../engine/coop/run';
import { CODE_LENGTH, readCode } from '../engine/coop/run-code';
import type { CoopStatus } from '../engine/coop/run-stories';
import { calledNote, partnerNameOf, statusText, withPartner } from '../engine/coop/words';
import { EngineService } from '../engine/engine';
import { VariasService } from '../shell/variables/varias';
import { ThemeService } from '../home/theme';
import { Ask } from '../kit/ask';
import { onBack } from '../kit/back';
import { draftOf } from '../kit/draft';
import { IconComponent } from '../kit/icon';
import { TextKey } from '../localization/english';
import { LocalizationService } from '../localization/localization';
import { SETTINGS } from '../platform/settings';
import { PersonalizationService } from '../profile/me/personalization';
import { EventsService } from '../platform/events';
import { NavigationService } from '../shell/navigation';
import { CoopCode } from './coop-lobby-code';
import { CoopFace } from './coop-lobby-face';
import { SpinoffsService } from '../engine/spinoffs/spinoffs';
import { lastUsedKey } from '../engine/story-variables';
import { Timers } from '../kit/timers';

const NOTE_MS = 4_000;
const COPIED_MS = 2_000;
/**
 * The new try is a whole refresh, so it takes in every run that is still waiting to start.
 */
const TRIES_AGAIN_AFTER_MS = 10_000;

/**
 * The keys are the messages of the errors thrown while creating or joining. Any other message gets
 * the generic text.
 */
const ERRORS: Readonly<Record<string, TextKey>> = {
  notFound: 'coop_error_notFound',
  full: 'coop_error_full',
  otherStory: 'coop_error_otherStory',
  signedOut: 'coop_error_signedOut',
};

/** No more than the field has places for. */
const codeIn = (typed: string) => readCode(typed).slice(0, CODE_LENGTH);

/**
 * Creating and joining both pass through enter, which saves the name, does the work and refreshes.
 * A refresh lists the runs, asks the engine for the status of each, and starts those whose partner
 * has arrived; a finished start lists them again. The same refresh follows a change of story and
 * the `coopChanged` event, so the screen is drawn from `runs` and `status` whoever caused the
 * change.
 */
@Component({
  selector: 'app-coop-lobby',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoopCode, CoopFace, IconComponent],
  templateUrl: './coop-lobby.html',
  styleUrl: './coop-lobby.scss',
  host: { '[class.is-light]': "theme.activeThemeName === 'day'" },
})
export class CoopLobbyComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly coop = inject(CoopService);
  private readonly engine = inject(EngineService);
  private readonly varias = inject(VariasService);
  private readonly spinoffs = inject(SpinoffsService);
  private readonly personalization = inject(PersonalizationService);
  private readonly navigation = inject(NavigationService);
  private readonly ask = inject(Ask);
  protected readonly theme = inject(ThemeService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly story = input.required<string>();
  /** From an invitation. */
  readonly code = input('');
  /** The run that stands behind the lobby. */
  readonly current = input('');
  readonly opened = output<CoopRun>();

  /**
   * Typing overwrites it, but a new invitation code replaces whatever was typed.
   */
  protected readonly typed = linkedSignal(() => codeIn(this.code()));
  /**
   * An invitation leads straight to joining. Later steps are set by hand until the code input
   * changes again.
   */
  protected readonly step = linkedSignal<'idle' | 'new' | 'join'>(() => (this.code() ? 'join' : 'idle'));
  private readonly storedName = computed(() => nameOf(this.varias.vars['usr_name']) ?? '');
  protected readonly name = draftOf(this.storedName);
  protected readonly editing = signal(false);
  protected readonly busy = signal(false);
  protected readonly error = signal('');
  protected readonly runs = signal<readonly CoopRun[]>([]);
  /**
   * A run missing here has no known status yet, and its text stays empty once it has started.
   */
  protected readonly status = signal<Readonly<Record<string, CoopStatus>>>({});
  /** What came of a call, by the code of its run. */
  protected readonly note = signal<Readonly<Record<string, string>>>({});
  protected readonly copied = signal('');
  protected readonly menuFor = signal<string | null>(null);
  protected readonly myPicture = signal('');
  protected readonly leadRoles: readonly Role[] = ['a', 'b'];
  protected readonly isComplete = computed(() => this.typed().length === CODE_LENGTH);
  /** Friends in one room may play where the browser offers neither: they read out the code. */
  protected readonly canShare = 'share' in navigator || 'clipboard' in navigator;

  /**
   * Undefined until the list of spinoffs holds the story. An entry with the same id but another
   * type does not count.
   */
  private readonly entry = computed(() =>
    this.spinoffs.spinoffs.find(({ id, ty }) => id === this.story() && ty === 'coop'),
  );
  /**
   * Codes of the runs whose start is under way. Each refresh walks over all runs and would
   * otherwise start them a second time.
   */
  private readonly starting = new Set<string>();
  /**
   * `again` means that somebody asked during a round, whose answers may already be out of date.
   */
  private refreshing: 'no' | 'yes' | 'again' = 'no';
  private readonly timers = new Timers();

  constructor() {
    const events = inject(EventsService);
    const subscriptions = [
      events.subscribe('userPicChanged', () => this.pictureChanged()),
      events.subscribe('coopChanged', () => this.refresh()),
      events.subscribe('updateStoryboardsOverview', () => this.refreshStatus()),
    ];
    inject(DestroyRef).onDestroy(() => {
      for (const subscription of subscriptions) subscription.unsubscribe();
    });
    onBack(this.menuFor, () => this.closeMenu());
    void this.readName();
    void this.pictureChanged();
    // Only the story is tracked. Signals read inside the two calls would otherwise become
    // dependencies and set off further loads.
    effect(() => {
      this.story();
      untracked(() => {
        void this.spinoffs.getSpinoffs();
        void this.refresh();
      });
    });
  }

  // The player

  protected async saveName(): Promise<boolean> {
    // Answers whether there is a name to play under. A blank one opens the field and leaves an
    // error, and enter then stops before any game is created or joined.
    const name = this.name().trim();
    this.name.set(name);
    this.editing.set(!name);
    if (!name) {
      this.error.set(this.texts.coop_error_name);
      return false;
    }
    // Written only if it differs, so an unchanged name causes no write.
    if (name !== this.storedName()) await this.varias.setVariable('usr_name', name);
    void this.coop.syncMe();
    return true;
  }

  protected async doneEditing(): Promise<void> {
    // The error stays if the name is still blank, since saveName has just set it.
    if (await this.saveName()) this.error.set('');
  }

  protected editPicture(): void {
    void this.personalization.editUserPicture();
  }

  private async readName(): Promise<void> {
    await this.varias.getVariable('usr_name');
    // Decided only after the stored name has been read; before that it could look missing and open
    // the field for nothing.
    this.editing.set(!this.name());
  }

  private async pictureChanged(): Promise<void> {
    this.myPicture.set(await this.coop.myPictureUrl());
    void this.coop.syncMe();
  }

  // Beginning and joining

  protected show(step: 'idle' | 'new' | 'join'): void {
    this.step.set(step);
    this.error.set('');
    // What was tapped is gone.
    const next = () => this.host.querySelector<HTMLElement>('.step input, .step .choice, .empty');
    // The elements of the new step exist only after the next render. This runs outside an
    // injection context, hence the injector passed by hand.
    afterNextRender(() => next()?.focus({ preventScroll: true }), { injector: this.injector });
  }

  protected typeCode(field: HTMLInputElement): void {
    this.typed.set(codeIn(field.value));
    // Written back by hand: a ninth character leaves `typed` at the same eight, so the signal
    // reports no change and the field would keep the surplus.
    field.value = this.typed();
    this.error.set('');
  }

  protected create(role: Role): Promise<void> {
    return this.enter(() => this.coop.create(this.story(), role));
  }

  protected join(): Promise<void> {
    return this.enter(async () => {
      await this.coop.join(this.typed(), this.story());
      // Reached only if joining succeeded; after a failure the code stays in the field to be
      // corrected.
      this.typed.set('');
    });
  }

  private async enter(work: () => Promise<unknown>): Promise<void> {
    if (this.busy()) return;
    // Before anything is waited for: two taps are one game.
    this.busy.set(true);
    this.error.set('');
    try {
      // Without a name this leaves early: `finally` still frees the buttons, but the step stays
      // and nothing is refreshed.
      if (!(await this.saveName())) return;
      await work();
      this.step.set('idle');
    } catch (failure) {
      this.error.set(this.explain(failure));
    } finally {
      this.busy.set(false);
    }
    // Also runs after a failure, so the list is up to date beside the error.
    await this.refresh();
  }

  private explain(failure: unknown): string {
    // The message serves as the key: an error with `full` gives the text for a full game.
    const reason = failure instanceof Error ? failure.message : String(failure);
    console.log('coop', reason);
    return this.texts[ERRORS[reason] ?? 'coop_error_generic'];
  }

  // The runs

  async refresh(): Promise<void> {
    await this.list();
    // Not awaited, so several runs can start side by side and a slow one holds up none of the
    // others.
    for (const run of this.runs()) if (run.partner && !run.started && !run.partnerLeft) void this.start(run);
  }

  /** Who asks while it runs is answered by another round. */
  async refreshStatus(): Promise<void> {
    // Three requests during one round cost a single further round, not three.
    if (this.refreshing !== 'no') {
      this.refreshing = 'again';
      return;
    }
    do {
      // Set anew for each round, so that a request made during the awaits below can be told from
      // one already answered.
      this.refreshing = 'yes';
      const status: Record<string, CoopStatus> = {};
      for (const run of this.runs()) {
        // If the engine fails for one run, its last known status stays and the others are still
        // asked.
        status[run.run] = await this.engine.COOP_status(run).catch(() => this.status()[run.run]);
      }
      // Replaced as a whole, which also drops runs that are no longer listed.
      this.status.set(status);
    } while ((this.refreshing as string) === 'again');
    // Nothing is awaited between the check above and this line, so no request can slip in and be
    // lost.
    this.refreshing = 'no';
  }

  private async list(): Promise<void> {
    // The copy is a new array, so the signal reports a change even if the service returns the same
    // one again.
    this.runs.set([...(await this.coop.list(this.story()))]);
    await this.refreshStatus();
  }

  private async start(run: CoopRun): Promise<void> {
    if (this.starting.has(run.run)) return;
    this.starting.add(run.run);
    const first = await this.engine.COOP_start(run).catch(() => null);
    // Freed before the new try is planned, or that try would be turned away at the top.
    this.starting.delete(run.run);
    const { coop_error_load: failed } = this.texts;
    // Only the loading error is taken back after a success, recognised by its text; an error about
    // a name or a code stays.
    if (!first) {
      this.error.set(failed);
      this.timers.later(() => void this.refresh(), TRIES_AGAIN_AFTER_MS);
    } else if (this.error() === failed) this.error.set('');
    // Needed after a success to show the run as started; a failed run is listed again as well.
    await this.list();
  }

  protected async open(run: CoopRun): Promise<void> {
    if (!run.started) return;
    // Remembered before leaving the lobby, so the story's last used run is already stored when the
    // route changes.
    await this.varias.keepHere(this.lastUsed, run.stb);
    this.opened.emit(run);
    this.navigation.navigateRoot(`/applets/spinoff/${encodeURIComponent(run.story)}/${encodeURIComponent(run.stb)}`);
  }

  protected async nudge(run: CoopRun): Promise<void> {
    this.closeMenu();
    // The menu closes first, since the call may take a while; its outcome then appears as a note
    // on the run.
    this.setNote(run, calledNote(await this.coop.nudge(run), run, this.texts));
    this.timers.later(() => this.setNote(run, ''), NOTE_MS);
  }

  protected async leave(run: CoopRun): Promise<void> {
    this.closeMenu();
    const { coop_leave: yes, coop_leave_confirm: message } = this.texts;
    // Of another account's game the partner cannot be told from here.
    const words = {
      subHeader: yes,
      message: this.isForeign(run) ? this.statusText(run) : withPartner(message, run, this.texts),
    };
    if (!(await this.ask.confirm({ ...words, yes, danger: true }))) return;
    await this.engine.COOP_leave(run);
    // Forgotten only if it is the run being left. With another game of this story opened last,
    // that one stays remembered.
    if ((await this.varias.getVariable(this.lastUsed)) === run.stb) {
      await this.varias.keepHere(this.lastUsed, '');
    }
    await this.refresh();
  }

  /** Where the phone has no sheet for it, the link can be pasted. */
  protected async share(run: CoopRun): Promise<void> {
    const url = this.link(run);
    try {
      // The `await` matters: without it a rejected share would leave the function instead of
      // reaching the catch and the clipboard below.
      if ('share' in navigator) return await navigator.share({ url });
    } catch {
      // The player may want to send it another way.
    }
    try {
      await navigator.clipboard.writeText(url);
    } catch {
      // With neither way open, nothing is marked as copied.
      return;
    }
    this.copied.set(run.run);
    // Clears only its own mark. If run A is copied at 0 s and run B at 1 s, A's timer at 2 s finds
    // B and leaves it.
    this.timers.later(() => this.copied.update(code => (code === run.run ? '' : code)), COPIED_MS);
  }

  protected more({ run }: CoopRun): void {
    // One code is held for all runs, so opening a second menu closes the first, and a second tap
    // on the same run closes its own.
    this.menuFor.update(open => (open === run ? null : run));
  }

  protected closeMenu(): void {
    this.menuFor.set(null);
  }

  // What stands on a run

  protected partnerName(run: CoopRun): string {
    return run.partner ? partnerNameOf(run, this.texts) : this.texts.coop_status_open;
  }

  protected partnerPicture(run: CoopRun): string {
    return this.coop.pictureOf(run.partner);
  }

  protected statusText(run: CoopRun): string {
    const status = this.status()[run.run];
    // These two come before the check for a start, because such a run may never start and would
    // otherwise say that it is loading for good.
    if (status === 'left' || this.isForeign(run)) return statusText(status, run, this.texts);
    if (!run.started) return this.texts.coop_loading;
    return status ? statusText(status, run, this.texts) : '';
  }

  /** It belongs to the account that played here before. */
  protected isForeign({ run }: CoopRun): boolean {
    return this.status()[run] === 'foreign';
  }

  protected nudgeText(run: CoopRun): string {
    return withPartner(this.texts.coop_nudge, run, this.texts);
  }

  protected leadName(role: Role): string {
    // Without a name from the entry, role a reads as the general word for a lead followed by `A`.
    return this.entry()?.leads?.[role] ?? `${this.texts.coop_lead} ${role.toUpperCase()}`;
  }

  /** Tells two games with the same friend apart. */
  protected showLead(run: CoopRun): boolean {
    const name = partnerNameOf(run, this.texts);
    // Compared by identity, so the run has to be one of the objects in `runs`. Two games with Bea
    // both show their lead; one with Bea and one with Tom show none. A run without a partner shows
    // it regardless.
    const others = this.runs().filter(other => other !== run && other.partner);
    return !run.partner || others.some(other => partnerNameOf(other, this.texts) === name);
  }

  private get lastUsed(): string {
    return lastUsedKey(this.story());
  }

  private link({ story, run }: CoopRun): string {
    const place = `coop/${encodeURIComponent(story)}/${run}`;
    // Inside the native app `location.origin` is the address of the web view, which is of no use
    // to a friend, so the configured address is taken. In a browser the path is, for example,
    // `/coop/duo/K7RMN4PQ`.
    return Capacitor.isNativePlatform() ? `${SETTINGS.appAddress}/play/${place}` : `${location.origin}/${place}`;
  }

  private setNote({ run }: CoopRun, note: string): void {
    // Builds a new object, as changing the old one in place would not notify the signal. An empty
    // note takes the text away but keeps the entry.
    this.note.update(notes => ({ ...notes, [run]: note }));
  }
}
