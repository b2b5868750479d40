/**
 * The scrapbook: one page of it fills the screen, and what the player has kept lies on it.
 *
 * The page only binds its areas together:
 *
 *   leaves    the pages of the book, turning them, and the place of new pieces
 *   chrome    buttons that rest out of sight
 *   hand      picks, moves, sizes and turns a piece
 *   editing   the sheets: words, title, paper, tearing a page out
 *   songs     plays the song pieces
 *   sharing   makes a picture of the page, and hands it on
 *
 * `pieces/` has a drawing for each kind of item; `papers.scss` and `lettering.scss` say what all of them lie on and are
 * written in.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { Router } from '@angular/router';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { NavController } from '@ionic/angular/nav-controller';
import { HomescreenService } from '../../home/homescreen';
import { onBack } from '../../kit/back';
import { IconComponent } from '../../kit/icon';
import { LoadingComponent } from '../../kit/loading';
import { fitOnItsSide } from '../../kit/on-its-side';
import { LocalizationService } from '../../localization/localization';
import { appLink } from '../../platform/app-link';
import { cssUrl, mediaUrl } from '../../platform/media';
import { hideSplash } from '../../shell/launch-cover';
import { VibrationService } from '../../shell/vibration';
import { Chrome } from './chrome';
import { Editing } from './editing';
import { PieceHand } from './piece-hand';
import { Leaves, LeafView, ScrapbookPiece } from './leaves';
import { PiecePeople } from './piece-people';
import { addressOf } from './pieces/link-print';
import { Piece } from './pieces/piece';
import { ScrapbookService } from './scrapbook';
import { PageSharing } from './page-sharing';
import { PaperSheet } from './sheets/paper-sheet';
import { TearSheet } from './sheets/tear-sheet';
import { TitleSheet } from './sheets/title-sheet';
import { WriteSheetCard } from './sheets/write-sheet';
import { Songs } from './songs';
import { STEP_KEYS, StepBar } from './step-bar';
import { ToolFrame } from './tool-frame';

const ROUTE = '/applets/scrapbook';
const HOME = '/applets/feed/kst';
const TAP_BELOW_PX = 10;
const SWIPE_FROM_PX = 50;
/** A swipe goes so much more sideways than up or down. */
const SWIPE_SLANT = 1.3;

@Component({
  selector: 'app-scrapbook',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    IonSpinner,
    LoadingComponent,
    PaperSheet,
    Piece,
    StepBar,
    TearSheet,
    TitleSheet,
    ToolFrame,
    WriteSheetCard,
  ],
  providers: [Chrome, Editing, PieceHand, Leaves, PiecePeople, PageSharing, Songs],
  templateUrl: './scrapbook-page.html',
  styleUrl: './scrapbook-page.scss',
  host: { '(click)': 'feel($event)' },
})
export class ScrapbookPage implements ViewWillEnter, ViewWillLeave {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly leaves = inject(Leaves);
  protected readonly chrome = inject(Chrome);
  protected readonly hand = inject(PieceHand);
  protected readonly editing = inject(Editing);
  protected readonly sharing = inject(PageSharing);
  private readonly songs = inject(Songs);
  private readonly people = inject(PiecePeople);
  private readonly scrapbook = inject(ScrapbookService);
  private readonly homescreen = inject(HomescreenService);
  private readonly vibration = inject(VibrationService);
  private readonly router = inject(Router);
  private readonly navController = inject(NavController);

  protected readonly address = addressOf(appLink(''));
  /** In an order that stays when one of them comes to lie on top: it keeps its element, and so its focus. */
  protected readonly pieces = computed(() =>
    this.leaves
      .pieces()
      .map((piece, order) => ({ piece, order }))
      .sort((a, b) => (a.piece.entry.key < b.piece.entry.key ? -1 : 1)),
  );

  // What the buttons below the page do.
  protected readonly write = () => this.editing.openWrite();
  protected readonly papers = () => this.editing.openPapers();
  protected readonly share = () => this.sharing.share();
  protected readonly previous = () => this.leaves.turnTo(this.leaves.current() - 1);
  protected readonly next = () => this.leaves.turnTo(this.leaves.current() + 1);
  protected readonly tearOut = () => this.editing.askTearOut();
  protected readonly newPage = () => this.editing.newPage();

  private returnTo = '';
  private swipe: { x: number; y: number; id: number } | null = null;

  constructor() {
    fitOnItsSide();
    void this.homescreen.registerAppletUsageByRoute(ROUTE);
    // The book changes here and on other phones, but not under the finger.
    effect(() => {
      if (this.hand.isBusy || !this.leaves.isBehind()) return;
      untracked(() => {
        this.hand.storeSteps();
        this.leaves.follow();
        this.editing.followBook();
      });
    });
    onBack(this.hand.picked, () => this.hand.pick(null));
  }

  ionViewWillEnter(): void {
    hideSplash();
    const navigation = this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation();
    const from = navigation?.previousNavigation?.finalUrl?.toString() ?? '';
    if (from && !from.startsWith(ROUTE)) this.returnTo = from;
    void this.people.loadPeople();
    this.leaves.book.refresh();
  }

  ionViewWillLeave(): void {
    void this.songs.stopSong();
    this.hand.pick(null);
    this.editing.closeSheets();
  }

  protected async close(): Promise<void> {
    if (!this.chrome.act()) return;
    const to = this.returnTo || (await this.homescreen.getLastUsedAppletRoute()) || HOME;
    void this.navController.navigateBack(to);
  }

  /** A tap on one of the buttons below, which does its work only if it could be seen. */
  protected act(work: () => unknown): void {
    if (this.chrome.act()) void work();
  }

  protected paperPicture({ paper, isDark }: LeafView): string | null {
    return isDark && paper !== 'pitch' ? cssUrl(mediaUrl('images', `scrapbook_paper_${paper}.jpg`)) : null;
  }

  protected chooseTitleStyle(leaf: LeafView, style: string): void {
    this.scrapbook.setTitleStyle(leaf.page, style);
  }

  protected choosePaper(leaf: LeafView, paper: string): void {
    this.scrapbook.setPaper(leaf.page, paper);
  }

  /** Every button is felt. What is dragged tells by itself when it was only tapped. */
  protected feel({ target }: MouseEvent): void {
    if ((target as Element).closest('button:not(.handle)')) void this.vibration.click();
  }

  /** For who hears the page. */
  protected nameOf({ entry }: ScrapbookPiece): string {
    const { from, title, caption, text } = entry;
    return [from, title, caption, text].filter(words => !!words).join(', ') || this.texts.scrapbook_pieceSheet;
  }

  protected swipeStart(event: PointerEvent): void {
    if (!this.hand.isBusy) this.swipe = { x: event.clientX, y: event.clientY, id: event.pointerId };
  }

  /** Without an event it was cancelled. */
  protected swipeEnd(event?: PointerEvent): void {
    const { swipe } = this;
    this.swipe = null;
    if (!swipe || !event || swipe.id !== event.pointerId || this.hand.isBusy) return;
    const [dx, dy] = [event.clientX - swipe.x, event.clientY - swipe.y];
    if (Math.hypot(dx, dy) < TAP_BELOW_PX) this.tapCanvas();
    else if (Math.abs(dx) >= SWIPE_FROM_PX && Math.abs(dx) >= SWIPE_SLANT * Math.abs(dy)) {
      if (this.leaves.turnTo(this.leaves.current() - Math.sign(dx))) void this.vibration.click();
    }
  }

  /** Keys of a piece that has the focus. */
  protected press(event: KeyboardEvent, piece: ScrapbookPiece): void {
    if (event.target !== event.currentTarget) return;
    const isPicked = this.hand.picked()?.entry === piece.entry;
    const step = STEP_KEYS[event.key];
    if (event.key === 'Enter' || event.key === ' ') this.hand.pick(isPicked ? null : piece);
    else if (!isPicked) return;
    else if (event.key === 'Delete' || event.key === 'Backspace') this.hand.takeOut();
    else if (step) this.hand.step(step);
    else return;
    event.preventDefault();
  }

  /** Of a screen reader, which touches nothing. */
  protected tapPiece({ detail }: MouseEvent, piece: ScrapbookPiece): void {
    if (!detail) this.hand.pick(this.hand.picked()?.entry === piece.entry ? null : piece);
  }

  private tapCanvas(): void {
    if (this.hand.picked()) this.hand.pick(null);
    else if (this.chrome.controls()) this.chrome.rest();
    else this.chrome.awake();
  }
}
