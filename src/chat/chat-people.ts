/** Opens who somebody is, and lets the player choose how their chat looks. */
import { effect, inject, Injectable, signal } from '@angular/core';
import { ContactRef, USER_CONTACT } from '../engine/story-format';
import { Sheets } from '../kit/open-sheet';
import { ThemeService } from '../home/theme';
import { onDemand } from '../platform/later';
import { cssUrl, mediaUrl } from '../platform/media';
import { InstanceService } from '../shell/instance';
import { ContactLooks } from './contacts/contact-looks';
import { Conversation, PARTNER_PICTURE } from './conversation';

/**
 * The wallpaper is worked out anew from the scene's main contact and the stored choice. An effect
 * paints it on the document, so a choice made through `selectWallpaper` gets to the screen without
 * a further call. Taps on people end in the profile sheet, the player's own picture or nothing,
 * depending on the contact and the kind of instance.
 */
@Injectable()
export class ChatPeople {
  private readonly conversation = inject(Conversation);
  private readonly looks = inject(ContactLooks);
  private readonly sheets = inject(Sheets);
  private readonly instance = inject(InstanceService);
  private readonly theme = inject(ThemeService);

  private readonly personalization = onDemand(() =>
    import('../profile/me/personalization').then(m => m.PersonalizationService),
  );

  /** Who has hung one need not be told of it. */
  readonly hintWallpaper = signal(true);

  /** The wallpaper of a chat that nobody has played. */
  readonly staged = signal<{ src: string; palette: string[] } | null>(null);

  constructor() {
    // `loadWallpaper` reads its signals through the `wallpaper` getter inside this effect, and so
    // runs again when one of them changes.
    effect(() => this.loadWallpaper());
  }

  /** The wallpaper of the main contact, and its colours. */
  get wallpaper() {
    const main = this.conversation.info()?.sc;
    // A staged wallpaper wins, even where the scene has no main contact.
    if (this.staged()) return this.staged();
    return main ? this.looks.wallpaperOf(main.i, this.conversation.scene()) : null;
  }

  loadWallpaper(): void {
    const wallpaper = this.wallpaper;
    if (!wallpaper) return;
    this.hintWallpaper.set(false);
    const picture = cssUrl(mediaUrl('wallpapers', wallpaper.src));
    // Set on the root element, so that the whole document can inherit it.
    document.documentElement.style.setProperty('--blm-chat-wallpaper', `${picture} no-repeat center center / cover`);
    this.theme.setChatPalette(wallpaper.palette);
  }

  async selectWallpaper(): Promise<void> {
    const main = this.conversation.info()?.sc;
    if (main) await this.looks.chooseWallpaper(main.i);
  }

  async pushContact(contact: ContactRef): Promise<void> {
    const { isDemo, feed, spinoff } = this.instance;
    // The order counts: in a demo nothing opens, not even the player's own picture. Otherwise that
    // one opens everywhere, while other contacts need a feed or a spinoff.
    if (isDemo || contact.im === PARTNER_PICTURE) return;
    if (contact.i === USER_CONTACT) return (await this.personalization()).editUserPicture();
    if (feed || spinoff) await this.presentProfile(contact);
  }

  async presentMainProfile(): Promise<void> {
    const main = this.conversation.info()?.sc;
    // The partner is no contact of the story.
    if (main?.im === PARTNER_PICTURE) await this.selectWallpaper();
    else if (main) await this.presentProfile(main);
  }

  async presentProfile(contact: ContactRef): Promise<void> {
    // Ids are compared, as the contact may be another object than the one in the scene's info.
    const isSuper = contact.i === this.conversation.info()?.sc?.i;
    await this.sheets.open(() => import('./contacts/profile-page').then(m => m.ContactProfilePage), {
      label: contact.n ?? '',
      inputs: { contact, isSuper, feedId: this.conversation.feedId() },
    });
  }
}
