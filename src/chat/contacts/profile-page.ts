/** Who a contact is, as far as the story has told. It grows as the player gets on. */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import type { ViewDidEnter, ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { CardButton } from '../../kit/card-button';
import { FeedService } from '../../engine/feed';
import { ContactRef } from '../../engine/story-format';
import { VariasService } from '../../shell/variables/varias';
import { FeltButtons } from '../../kit/felt-buttons';
import { LkhHoldDirective } from '../../kit/hold';
import { IconComponent } from '../../kit/icon';
import { NoticeComponent } from '../../kit/notice';
import { PictureComponent } from '../../kit/picture';
import { SheetComponent } from '../../kit/sheet';
import { LocalizationService } from '../../localization/localization';
import { ScrapbookService } from '../../profile/scrapbook/scrapbook';
import { IabService } from '../../shell/iab';
import { hideSplash } from '../../shell/launch-cover';
import { decodeQuery } from '../../shell/page-query';
import { isTextField } from '../../shell/screenshot-keys';
import { ImageViewer } from '../../kit/pictures/image-viewer';
import { ContactLooks } from './contact-looks';
import { ContactProfiles, EMPTY_PROFILE, ProfileEntry, ProfileHeader, STEPS } from './contact-profiles';
import { SAMPLE_CONTENT, SAMPLE_NAME, SAMPLE_SOCIALS } from './profile-sample';

/**
 * A new contact sets everything going: the effect calls `open`, which clears the header and goes
 * through `loadAnew` to `loadInfos`, where the signals that the template shows are filled. Loading
 * more and changing the language join the same path further down. The sample only covers the
 * loaded content and leaves it untouched.
 */
@Component({
  selector: 'app-profile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, IconComponent, LkhHoldDirective, NoticeComponent, PictureComponent, SheetComponent],
  templateUrl: './profile-page.html',
  styleUrl: './profile-page.scss',
  hostDirectives: [FeltButtons],
  host: { '(document:keydown)': 'previewProfileLanguage($event)' },
})
export class ContactProfilePage implements ViewWillEnter, ViewDidEnter, ViewWillLeave {
  private readonly feed = inject(FeedService);
  private readonly iab = inject(IabService);
  private readonly imageViewer = inject(ImageViewer);
  private readonly localization = inject(LocalizationService);
  private readonly looks = inject(ContactLooks);
  private readonly profiles = inject(ContactProfiles);
  private readonly scrapbook = inject(ScrapbookService);
  private readonly varias = inject(VariasService);
  protected readonly texts = this.localization.texts;

  readonly contact = input(null, { transform: readContact });
  /** The chat's main contact: the chat wears its wallpaper. */
  readonly isSuper = input(false);
  /** The feed whose progress opens the entries. */
  readonly feedId = input<string | null>(null);

  protected readonly portrait = computed(() => this.contact() && this.looks.portraitOf(this.contact()!));
  protected readonly wallpaper = computed(() => this.contact() && this.looks.wallpaperOf(this.contact()!.i));

  /**
   * Null until a reading of this contact has succeeded. It does not depend on the language, so it
   * outlasts a change of language.
   */
  private readonly header = signal<ProfileHeader | null>(null);
  private readonly told = signal(EMPTY_PROFILE);
  /**
   * Replaced and never changed in place, because it starts as the shared `STEPS` object and a
   * reading under way holds on to it.
   */
  private limits = STEPS;
  protected readonly state = signal<'loading' | 'failed' | 'ready'>('loading');

  protected readonly isDebugMode = computed(() => !!this.varias.vars['dev_debugMode']);
  protected readonly isSample = signal(false);
  protected readonly name = computed(() => this.contact()?.n || (this.isSample() ? SAMPLE_NAME : ''));
  protected readonly hasWallpaperButton = computed(() => this.isSuper() || this.isSample());
  protected readonly content = computed(() => (this.isSample() ? SAMPLE_CONTENT : this.told()));
  /** Some of it is still to be told. */
  protected readonly isGrowing = computed(() => {
    // With `infc` at 5, two quotes and one picture, this is true. While more can be loaded at once
    // it stays false, since then the player need not wait for the story.
    const { lines, pics, hasMoreInfos } = this.content();
    return !hasMoreInfos && lines.length + pics.length < (this.header()?.infc ?? 0);
  });
  protected readonly socials = computed(() => {
    const socials = this.isSample() ? SAMPLE_SOCIALS : (this.header()?.socials ?? []);
    // Keeps the first account of each label: for Photos, Photos, Films the indexes found are 0, 0
    // and 2, so the second one goes.
    return socials.filter(({ t }, index) => socials.findIndex(other => other.t === t) === index);
  });

  /**
   * Copied once when the page is created. The preview key moves it on, and it then stays as it is
   * when the contact changes.
   */
  private language = this.localization.lang;
  /**
   * The key listener sits on the whole document, so a page that stays alive behind another one
   * would react too.
   */
  private isVisible = false;

  constructor() {
    void this.varias.getVariable('dev_debugMode');
    effect(() => {
      const contact = this.contact();
      // `open` reads signals such as `feedId` and, without a feed, `header` before its first wait.
      // Tracked, they would make the effect depend on them, and setting the header would open the
      // profile again.
      if (contact) untracked(() => void this.open(contact));
    });
  }

  ionViewWillEnter(): void {
    hideSplash();
  }

  ionViewDidEnter(): void {
    this.isVisible = true;
  }

  ionViewWillLeave(): void {
    this.isVisible = false;
  }

  private async open(contact: ContactRef): Promise<void> {
    console.log('[Profile] Opening profile', contact.i, contact.n, this.language, this.feedId());
    void this.looks.load([contact.i]);
    // The header belongs to the contact before. Left in place, `loadInfos` would take it for this
    // one's.
    this.header.set(null);
    await this.loadAnew();
  }

  private loadAnew(): Promise<void> {
    // Must come before the reading, which adds to whatever `told` holds; otherwise quotes in the
    // former language would stay.
    this.told.set(EMPTY_PROFILE);
    this.limits = STEPS;
    return this.loadInfos();
  }

  protected async loadInfos(): Promise<void> {
    const { language, limits } = this;
    const contact = this.contact()!;
    // Compares the contact by identity, as `readContact` builds a new object for each new value.
    const isShown = () => language === this.language && contact === this.contact();
    this.state.set('loading');
    try {
      // Without a feed only entries open from progress 0 can show.
      const progress = this.feedId() ? await this.feed.getProgress(this.feedId()!) : 0;
      // Loading more reuses the header. It is set only once the entries have arrived, so a first
      // reading that failed asks for it again.
      const header = this.header() ?? (await this.profiles.getHeader(contact.i));
      const reading = { contactId: contact.i, language, progress, limits };
      const content = await this.profiles.read(reading, header, this.told());
      // An answer that comes after a change of contact or language is dropped before it touches
      // any signal.
      if (!isShown()) return;
      this.header.set(header);
      this.told.set(content);
      this.state.set('ready');
    } catch (error) {
      console.warn('[Profile] Entry query failed', error);
      // A failure that is out of date leaves the state to the newer reading.
      if (isShown()) this.state.set('failed');
    }
  }

  protected loadMore(): void {
    if (this.isSample()) return;
    const { infos, lines, pics } = this.limits;
    // The first step leads from 20, 4 and 9 to 40, 8 and 18. The next query starts again from the
    // latest entry and reaches further back; what is already shown gets skipped.
    this.limits = { infos: infos + STEPS.infos, lines: lines + STEPS.lines, pics: pics + STEPS.pics };
    void this.loadInfos();
  }

  protected selectAvatar(): void {
    if (this.contact()) void this.looks.choosePortrait(this.contact()!.i);
  }

  protected selectWallpaper(): void {
    if (this.contact()) void this.looks.chooseWallpaper(this.contact()!.i);
  }

  protected showImage({ pic, t }: ProfileEntry): void {
    // Entries name a picture without its ending. Those of the sample have no `pic`, so tapping
    // them does nothing.
    if (pic) void this.imageViewer.show(`${pic}.jpg`, t);
  }

  protected openLink(address: string | undefined): void {
    if (address) this.iab.create(address);
  }

  protected keepFace(): void {
    const picture = this.keptPortrait();
    if (picture) void this.scrapbook.keep(this.scrapbook.face(picture, this.name()));
  }

  protected keepPicture({ pic }: ProfileEntry): void {
    if (pic && !this.isSample()) void this.scrapbook.keep(this.scrapbook.profilePicture(pic));
  }

  protected keepLink({ t, lnk }: ProfileEntry): void {
    // The sample has a quote with a link too, so checking `lnk` alone would let it into the
    // scrapbook.
    if (lnk && !this.isSample())
      void this.scrapbook.keep(this.scrapbook.link(t, lnk, this.name(), this.keptPortrait()));
  }

  private keptPortrait(): string | null {
    const file = this.portrait();
    // A portrait given as a `data:` address holds the picture itself and is no file name, so it
    // counts as none. `keepFace` then keeps nothing, while `keepLink` still keeps the link without
    // a face.
    return this.isSample() || !file || file.startsWith('data:') ? null : file;
  }

  protected togglePlaceholder(): void {
    this.isSample.update(isSample => !isSample);
  }

  /** For developers, l shows the profile in the next language. */
  protected async previewProfileLanguage(event: KeyboardEvent): Promise<void> {
    // Everything that can be told from the event is checked before the variables are asked for.
    // `event.repeat` stops a held key from running through the languages.
    if (!this.isVisible || event.repeat || event.key?.toLowerCase() !== 'l' || isTextField(event.target)) return;
    const modes = await this.varias.getVariables(['dev_screenshotMode', 'dev_debugMode']);
    if (!modes.some(Boolean) || !this.contact()) return;
    const codes: readonly string[] = this.localization.majorLangCodes;
    // The last language leads back to the first. One that is not in the list has index -1 and
    // leads to the first as well.
    this.language = codes[(codes.indexOf(this.language) + 1) % codes.length];
    void this.localization.loadPreviewDictionary(this.language);
    await this.loadAnew();
  }
}

/** An address holds the contact as a text, and may hold anything. */
function readContact(given: unknown): ContactRef | null {
  // Without an `i` there is no contact. Other values are turned into text, so an `i` of 7 becomes
  // `'7'`, and an empty name or picture counts as missing.
  const { i, n, im } = (decodeQuery({ given })['given'] ?? {}) as Record<string, unknown>;
  return i ? { i: String(i), n: n ? String(n) : undefined, im: im ? String(im) : undefined } : null;
}
