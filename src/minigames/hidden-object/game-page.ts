/** Plays a scene of hidden object: three things at a time are to be found in its pictures before the clock runs out. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  OnInit,
  signal,
  untracked,
} from '@angular/core';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { NavController } from '@ionic/angular/nav-controller';
import { IconComponent } from '../../kit/icon';
import { NoticeComponent } from '../../kit/notice';
import { Countdown } from '../frame/countdown';
import { Crosshair, Place } from '../frame/crosshair';
import { MinigamePage } from '../frame/minigame-page';
import { TutorialCard } from '../frame/tutorial-card';
import { TutorialMarks } from '../frame/tutorial-mark';
import { HoService } from './progress';
import { detectHit, fillSlots, HoTarget, MAX_TARGETS, Slots, targetsOf } from './rules';
import { HiddenObjectScene } from './scene';
import { HiddenObjectScenesService } from './scenes';
import { TargetIcon } from './target-icon';

const TUTORIAL = 'ho';
const MENU = '/applets/hidden-object';
/**
 * These three stand in for what a scene does not say itself.
 */
const STARTING_TIME = 60;
const MAX_TIME = 90;
const TIME_BONUS = 8;
/** A scene that gives no time is lost at once. */
const LEAST_TIME = 0.1;
const CRITICAL_SECONDS = 10;
const WARNING_SECONDS = 20;

const FLASH_MS = 600;
const FOUND_MARK_MS = 1_200;
const WON_AFTER_MS = 800;

interface FoundMark extends Place {
  name: string;
}

/**
 * Opening finds the scene and begins it; from then on isRunning decides whether the clock runs and
 * taps count. A tap that hits a target marks it as found, refills its slot and adds time, until
 * nothing is left to find or the countdown calls onTimeUp. The phase moves from search to won or
 * lost, and just a new beginning sets it back.
 */
@Component({
  selector: 'app-hidden-object-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Crosshair, IconComponent, IonSpinner, NoticeComponent, TargetIcon, TutorialCard],
  templateUrl: './game-page.html',
  styleUrl: './game-page.scss',
})
export class HiddenObjectGamePage extends MinigamePage implements OnInit, ViewWillEnter, ViewWillLeave {
  private readonly scenesService = inject(HiddenObjectScenesService);
  private readonly hoService = inject(HoService);
  private readonly tutorials = inject(TutorialMarks);
  private readonly navController = inject(NavController);

  readonly modalSceneId = input<string | null>(null);
  /** From the address: the scene's id, and the wait that it stands in. */
  readonly scene = input<string>();
  readonly pmg = input<string>();
  readonly mngId = input<string>();

  protected readonly played = signal<HiddenObjectScene | null>(null);
  protected readonly isMissing = signal(false);
  protected readonly phase = signal<'search' | 'won' | 'lost'>('search');
  protected readonly showTutorial = signal(false);
  protected readonly showCompletion = signal(false);
  /** A card lies over the camera. */
  protected readonly isCovered = computed(
    () => this.showTutorial() || this.showCompletion() || this.phase() === 'lost',
  );
  /**
   * Ionic can keep a page alive beneath the next one, so being out of view has to stop the clock
   * by itself.
   */
  private readonly isInView = signal(true);

  protected readonly currentImageIndex = signal(0);
  protected readonly shownImage = computed(() => this.played()?.images[this.currentImageIndex()]);
  protected readonly imageLoaded = signal(false);
  /** Width by height of the picture. */
  protected readonly ratio = signal(0.6);

  /**
   * Empty until a scene is played, which makes the counts below 0.
   */
  private readonly targets = computed(() => (this.played() ? targetsOf(this.played()!) : []));
  private readonly progress = computed(() => this.hoService.getSceneProgress(this.played()?.id ?? ''));
  private readonly unfound = computed(() =>
    this.targets().filter(
      ({ imageId, object }) => !this.hoService.isObjectFound(this.progress(), imageId, object.name),
    ),
  );
  protected readonly totalObjects = computed(() => this.targets().length);
  protected readonly foundCount = computed(() => this.totalObjects() - this.unfound().length);
  protected readonly tabs = computed(
    () =>
      this.played()?.images.map(({ id, label, objects }, index) => {
        const left = this.unfound().filter(({ imageIndex }) => imageIndex === index).length;
        return { id, label, total: objects.length, found: objects.length - left };
      }) ?? [],
  );
  /**
   * False once the whole scene is done, as there is no other picture to send the player to. It
   * needs a played scene, since without one there is no tab to read.
   */
  protected readonly isImageDone = computed(() => {
    const { found, total } = this.tabs()[this.currentImageIndex()];
    return found === total && this.unfound().length > 0;
  });
  protected readonly currentTargets = signal<Slots>([]);
  /**
   * The slot that was just refilled, or -1 for none.
   */
  protected readonly flashSlot = signal(-1);
  protected readonly lastFoundObject = signal<FoundMark | null>(null);

  protected readonly clock = new Countdown(() => this.onTimeUp());
  protected readonly timerUrgency = computed(() => {
    const seconds = this.clock.seconds();
    if (seconds <= CRITICAL_SECONDS) return 'critical';
    return seconds <= WARNING_SECONDS ? 'warning' : 'normal';
  });
  /**
   * Winning, losing, the tutorial, leaving the view and a missing scene all stop the game through
   * this one value.
   */
  private readonly isRunning = computed(
    () => !!this.played() && this.phase() === 'search' && !this.showTutorial() && this.isInView() && !this.isMissing(),
  );

  constructor() {
    super();
    effect(() => {
      const isRunning = this.isRunning();
      // Only isRunning may wake the effect, not the signals that the clock or the attempt read in
      // here.
      untracked(() => {
        if (!isRunning) return this.clock.stop();
        this.attempt.start();
        this.clock.resume();
      });
    });
    inject(DestroyRef).onDestroy(() => {
      this.clock.stop();
      // What was found does not outlast the page; the scene starts afresh the next time.
      if (this.played()) this.hoService.resetSceneProgress(this.played()!.id);
    });
  }

  ngOnInit(): void {
    void this.open();
  }

  ionViewWillEnter(): void {
    this.isInView.set(true);
  }

  ionViewWillLeave(): void {
    this.isInView.set(false);
  }

  protected switchImage(index: number): void {
    // The same picture would not load again, and imageLoaded would stay false.
    if (index === this.currentImageIndex()) return;
    this.imageLoaded.set(false);
    this.currentImageIndex.set(index);
  }

  protected showImage({ target }: Event): void {
    const { naturalWidth, naturalHeight } = target as HTMLImageElement;
    // A height of 0 would give a ratio that is no usable number, so the last one stays.
    if (naturalHeight) this.ratio.set(naturalWidth / naturalHeight);
    this.imageLoaded.set(true);
  }

  protected onImageTap(place: Place): void {
    if (!this.isRunning()) return;
    // Only things in the slots can be found; one that still waits for a slot is not hit. The
    // comparison also drops empty slots, which is why the targets below are taken as present.
    const candidates = this.currentTargets().filter(target => target?.imageIndex === this.currentImageIndex());
    const hit = detectHit(
      candidates.map(target => target!.object),
      place,
    );
    // The hit is the very object of a candidate, so identity leads back to its target; a miss
    // finds none.
    const target = candidates.find(candidate => candidate!.object === hit);
    if (target) this.onObjectFound(target, place);
  }

  protected async endTutorial(): Promise<void> {
    // Hidden before the mark is stored, so the clock does not wait for the storage.
    this.showTutorial.set(false);
    await this.tutorials.markSeen(TUTORIAL);
  }

  protected resetScene(): void {
    this.again();
    this.begin(this.played()!);
  }

  protected override goBack(): void {
    void this.leave(this.played()?.id ?? null);
  }

  protected openMenu(): void {
    void this.navController.navigateBack(MENU);
  }

  protected fail(): void {
    this.isMissing.set(true);
    // A modal closes at once, while a page stays and shows that the scene is missing.
    if (this.asModal()) this.dismiss();
  }

  private async open(): Promise<void> {
    const id = (this.asModal() ? this.modalSceneId() : this.scene()) ?? '';
    // A failed load is logged and leaves scene undefined, so it ends like an unknown id.
    const scene = await this.scenesService.find(id).catch(error => console.warn('[hidden-object]', error));
    if (!scene) {
      const known = this.scenesService.getAllScenes().map(other => other.id);
      console.warn(`[hidden-object] no playable scene for id "${id}". Available: ${known.join(', ')}`);
      return this.fail();
    }
    if (!this.asModal()) await this.readWait({ pmg: this.pmg(), mngId: this.mngId() }, scene.id);
    const isTaught = await this.tutorials.hasSeen(TUTORIAL);
    // The player may have left during the waits above, and a closed page must not begin a game.
    if (this.isClosed) return;
    // No wait lies between this and begin, so the clock cannot start before the tutorial covers
    // the scene.
    this.showTutorial.set(!isTaught);
    this.begin(scene);
  }

  private begin(scene: HiddenObjectScene): void {
    // Old finds go first, because the slots below are filled from what is still unfound.
    this.hoService.resetSceneProgress(scene.id);
    this.played.set(scene);
    this.phase.set('search');
    this.showCompletion.set(false);
    this.lastFoundObject.set(null);
    this.flashSlot.set(-1);
    this.attempt.prepare('hidden_object', scene.id);
    // Needs the played scene and its cleared progress, as unfound comes from both.
    this.currentTargets.set(fillSlots(Array<null>(MAX_TARGETS).fill(null), this.unfound(), Math.random));
    // A starting time of 0 is kept by the ?? and then raised to 0.1, so the clock still has
    // something to run down.
    this.clock.set(Math.max(LEAST_TIME, scene.startingTime ?? STARTING_TIME), scene.maxTime ?? MAX_TIME);
  }

  private onObjectFound(target: HoTarget, place: Place): void {
    const { id, timeBonus } = this.played()!;
    const { imageId, object } = target;
    void this.vibration.notification('success');
    this.clock.add(timeBonus ?? TIME_BONUS);
    const mark = { ...place, name: object.name };
    this.lastFoundObject.set(mark);
    // Clears just its own mark. If a second find follows after 500 ms, the first timer meets
    // another mark and leaves it to the second timer.
    this.later(() => this.lastFoundObject.update(last => (last === mark ? null : last)), FOUND_MARK_MS);
    // Must come before the slot is refilled and before the check for a win, since both read
    // unfound.
    this.hoService.markObjectFound(id, imageId, object.name, this.totalObjects());
    this.replaceTarget(target);
    if (!this.unfound().length) void this.win(id);
    this.count(this.hoService.incrementObjectsFound());
  }

  private replaceTarget(found: HoTarget): void {
    // The target comes from these same slots, so it has an index. This matters, as with(-1) would
    // replace the last slot.
    const slot = this.currentTargets().indexOf(found);
    // The slot is emptied first and then filled from what is left; near the end there may be
    // nothing to put in, and it stays empty.
    this.currentTargets.update(slots => fillSlots(slots.with(slot, null), this.unfound(), Math.random));
    this.flashSlot.set(slot);
    // If another slot has begun to flash in the meantime, it keeps its flash.
    this.later(() => this.flashSlot.update(flashing => (flashing === slot ? -1 : flashing)), FLASH_MS);
  }

  private async win(sceneId: string): Promise<void> {
    // Set before the first wait, so a clock that runs out during the report cannot turn the win
    // into a loss.
    this.phase.set('won');
    await this.won(sceneId);
    // The pause starts once the win is reported. A story level in a modal then closes by itself;
    // elsewhere the completion card opens.
    this.later(() => {
      void this.vibration.notification('success');
      if (this.asModal() && this.isStoryLevel()) this.dismiss();
      else this.showCompletion.set(true);
    }, WON_AFTER_MS);
    this.count(this.hoService.incrementScenesCompleted());
  }

  private onTimeUp(): void {
    // A countdown that ends after the win changes nothing.
    if (this.phase() !== 'search') return;
    this.phase.set('lost');
    void this.vibration.notification('error');
    void this.lost(this.played()!.id);
  }

  /** The game goes on where the phone cannot keep its statistics. */
  private count(counting: Promise<void>): void {
    // Counting is not waited for, so a failure is caught here rather than left as an unhandled
    // rejection.
    counting.catch(error => console.warn('[hidden-object]', error));
  }
}
