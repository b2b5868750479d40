/**
 * The player's own page: who they are in town, and who matters to them there. Each area keeps what it knows in a class of
 * its own; the sheets in which the player changes something stand in the same folder.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { Router } from '@angular/router';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { UserService } from '../../account/user';
import { HomescreenService } from '../../home/homescreen';
import { ThemeService } from '../../home/theme';
import { FeltButtons } from '../../kit/felt-buttons';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { toJpeg } from '../../platform/phone/photo-library';
import { DataService } from '../../shell/data';
import { EventsService } from '../../platform/events';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { RepIcon } from '../../alerts/rep-icon';
import { Trunk } from '../../alerts/trunk';
import { Album } from './album';
import { AlbumSection } from './album-section';
import { Facts } from './facts';
import { FramedFace } from './framed-face';
import { LockHint } from './lock-hint';
import { PROFILE_VIEWS } from './looks';
import { NamePlateComponent } from './name-plate';
import { NameSheet } from './name-sheet';
import { PersonalizationService } from './personalization';
import { PhotoSheet } from './photo-sheet';
import { ProfileLook } from './profile-look';
import { PeopleSeats } from './people-seats';
import { SeatsSection } from './seats-section';
import { StatusSheet } from './status-sheet';

const ROUTE = '/applets/me';
/** Every frame shows the photo once more, so all show a small one. */
const SMALL_PHOTO = { quality: 88, width: 480 };

/**
 * The four classes under providers are made anew for each page instance and shared with the
 * sections and sheets inside it. That is how a name typed in the name sheet reaches this page's
 * look, and why those parts cannot be created outside a page that provides the same classes.
 */
@Component({
  selector: 'app-me',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AlbumSection,
    FramedFace,
    IconComponent,
    IonContent,
    LockHint,
    NamePlateComponent,
    NameSheet,
    PhotoSheet,
    RepIcon,
    SeatsSection,
    StatusSheet,
    Trunk,
  ],
  providers: [ProfileLook, Facts, PeopleSeats, Album],
  hostDirectives: [FeltButtons],
  host: { class: 'ion-page', '[class.light]': "theme.activeThemeName === 'day'" },
  templateUrl: './me-page.html',
  styleUrl: './me-page.scss',
})
export class MePage implements ViewWillEnter, ViewWillLeave {
  private readonly data = inject(DataService);
  private readonly router = inject(Router);
  private readonly homescreen = inject(HomescreenService);
  private readonly personalization = inject(PersonalizationService);
  protected readonly navigation = inject(NavigationService);
  protected readonly theme = inject(ThemeService);
  protected readonly user = inject(UserService);
  protected readonly look = inject(ProfileLook);
  protected readonly facts = inject(Facts).facts;
  /**
   * The same instance as above: the template gets only the signal, while this one is kept to start
   * the loading.
   */
  private readonly loadFacts = inject(Facts);
  protected readonly seats = inject(PeopleSeats);
  protected readonly album = inject(Album);
  protected readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;
  protected readonly allViews = PROFILE_VIEWS;

  /**
   * One value for three sheets, so no two of them can be open together.
   */
  protected readonly sheet = signal<'photo' | 'name' | 'status' | null>(null);
  protected readonly viewsOpen = signal(false);
  protected readonly picture = signal<string | null>(null);
  /** The shown view lies on top. */
  protected readonly stack = computed(() => {
    // Three views in all: the shown one, then the first two others. With view 5 shown the ids are
    // 5, 1, 2; with view 1 they are 1, 2, 3.
    const shown = this.look.view();
    return [shown, ...PROFILE_VIEWS.filter(({ id }) => id !== shown.id).slice(0, 2)];
  });
  protected readonly account = computed(() => {
    const { texts, user } = this;
    if (!user.authenticated) return { title: texts.settings_signin, text: texts.settings_account_notLoggedIn };
    return { title: user.currentUser?.email ?? texts.settings_account, text: texts.settings_account_loggedIn };
  });

  constructor() {
    void this.localization.complete();
    void this.homescreen.registerAppletUsageByRoute(ROUTE);
    // The page's end also ends the subscription; otherwise the event would go on calling a look
    // whose page is gone.
    const listening = inject(EventsService).subscribe('reputationChanged', () => void this.look.loadStanding());
    inject(DestroyRef).onDestroy(() => listening.unsubscribe());
    effect(() => void this.shrink(this.data.userPic));
    // The dock makes room for whatever the player is choosing.
    effect(() => {
      // While a sheet is open the || stops early and the other two signals are not tracked.
      // Closing the sheet runs the effect again, and then they are read.
      const isOpen = this.sheet() !== null || this.seats.isOpen() || this.album.isOpen();
      // Untracked, so that nothing the setter may read becomes a dependency of this effect.
      untracked(() => (this.data.showHomescreen = !isOpen));
    });
  }

  /**
   * Ionic calls this on each entry, also when it shows a kept page again, so what changes between
   * visits is loaded here and not in the constructor.
   */
  async ionViewWillEnter(): Promise<void> {
    // The effect in the constructor runs only when one of its signals changes, so coming back to a
    // page with nothing open needs this line to show the dock.
    this.data.showHomescreen = true;
    this.navigation.setRoot(this.router.url.startsWith(ROUTE));
    const identity = this.look.loadIdentity();
    // The stored look is asked for only once the standing is there, because what may be shown is
    // measured against the points. If the standing fails, the look is not loaded.
    const look = this.look.loadStanding().then(() => this.look.loadLook());
    // The stories and the people come from afar.
    void Promise.allSettled([identity, look]).then(hideSplash);
    // The facts wait for the identity and are skipped if it fails. The other loads run beside
    // them, and a failure in one does not stop those already started.
    await Promise.all([
      identity.then(() => this.loadFacts.loadFacts()),
      look,
      this.seats.loadPicks(),
      this.album.loadAlbum(),
    ]);
  }

  ionViewWillLeave(): void {
    // A name that is being typed is stored however its sheet is left.
    if (this.sheet() === 'name') this.look.saveName();
    // Comes after the check above, which needs to know which sheet was open. Clearing all three
    // also lets the effect bring the dock back.
    this.sheet.set(null);
    this.seats.closePicker();
    this.album.closeAlbum();
  }

  /**
   * The hint lives in the shared look, so one left from an earlier sheet would otherwise show up
   * in the next.
   */
  protected open(sheet: 'photo' | 'name' | 'status'): void {
    this.look.dropHint();
    this.sheet.set(sheet);
  }

  /**
   * Serves every sheet, not just the one for the name. Saving is harmless for the others, as an
   * unchanged name is not written.
   */
  protected closeSheets(): void {
    this.look.saveName();
    this.look.dropHint();
    this.sheet.set(null);
  }

  protected toggleViews(): void {
    this.look.dropHint();
    this.viewsOpen.update(isOpen => !isOpen);
  }

  /**
   * The sheet is closed first, so it does not stay open behind the picture's editing.
   */
  protected changePhoto(): void {
    this.closeSheets();
    void this.personalization.editUserPicture();
  }

  /**
   * Takes the bare base64 text of the picture and turns it into a small JPEG. No picture and a
   * failed conversion both end as null, which shows the camera.
   */
  private async shrink(picture: string | null): Promise<void> {
    const small = picture && (await toJpeg(`data:image/png;base64,${picture}`, SMALL_PHOTO).catch(() => null));
    // Converting takes time, and the player may have changed the picture meanwhile. A result for
    // an older picture is dropped, so a slow conversion cannot replace a newer one.
    if (picture === this.data.userPic) this.picture.set(small);
  }
}
