/** The gallery of a story world: what has reached the player in colour, the rest behind fog. */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import type { ViewDidEnter } from '@ionic/angular';
import { ImageViewer } from '../../kit/pictures/image-viewer';
import { ContextInfo } from '../../engine/contexts';
import { EngineService } from '../../engine/engine';
import { worldOf } from '../../engine/story-worlds';
import { VariasService } from '../../shell/variables/varias';
import { ContextBarComponent } from '../../home/context-bar';
import { HomescreenService } from '../../home/homescreen';
import { Ask } from '../../kit/ask';
import { LkhHoldDirective } from '../../kit/hold';
import { loading, LoadingComponent } from '../../kit/loading';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { hideSplash } from '../../shell/launch-cover';
import { VibrationService } from '../../shell/vibration';
import { Launch } from '../../shell/launch';
import { NoFinds } from '../finds/no-finds';
import { findWorlds } from '../finds/worlds';
import { ScrapbookService } from '../scrapbook/scrapbook';
import { PhotosService, StoryPhoto } from './photos';

const ROUTE = '/applets/photos';

/**
 * Holds no photos of its own: the loader passes the id of the world to PhotosService and takes the
 * list from its answer. A tap goes through openPhoto and ends in the viewer, in a hint on how to
 * unlock the image, or in the chat that the photo belongs to.
 */
@Component({
  selector: 'app-photos',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ContextBarComponent, LkhHoldDirective, LoadingComponent, NoFinds, PageComponent],
  templateUrl: './photos-page.html',
  styleUrl: './photos-page.scss',
})
export class PhotosAppletPage implements ViewDidEnter {
  private readonly photos = inject(PhotosService);
  private readonly engine = inject(EngineService);
  private readonly scrapbook = inject(ScrapbookService);
  private readonly viewer = inject(ImageViewer);
  private readonly ask = inject(Ask);
  private readonly vibration = inject(VibrationService);
  private readonly launch = inject(Launch);
  private readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;
  private readonly page = viewChild.required(PageComponent);

  protected readonly worlds = findWorlds('pho');
  /**
   * loadPhotos rejects when the read fails and answers an empty list for a world without photos,
   * so the two cases stay apart.
   */
  protected readonly gallery = loading(
    () => this.worlds.read(({ id }) => this.photos.loadPhotos(id)),
    this.worlds.shown,
  );

  constructor() {
    void inject(HomescreenService).registerAppletUsageByRoute(ROUTE);
    // Opening the page is enough to earn this one. A constructor cannot wait, so the write runs on
    // in the background.
    void inject(VariasService).keepHere('ach_photos', true);
    hideSplash();
    this.launch.booted = true;
  }

  /**
   * Ionic keeps a page alive while others lie on top of it, so the constructor does not run again
   * on the way back; this hook does.
   */
  ionViewDidEnter(): void {
    this.gallery.refresh();
  }

  /**
   * Scrolls once the other world is open; if opening fails, the page stays where it is.
   */
  protected async switchContext(context: ContextInfo): Promise<void> {
    await this.worlds.open(context);
    this.page().scrollToTop();
  }

  /** The worlds stand at the top. */
  protected openContextSwitcher(): void {
    void this.vibration.click();
    this.page().scrollToTop();
  }

  /**
   * With a beat the player chooses first, and an answer other than the two handled here, such as
   * cancel, has no effect. Choosing to view still passes through showImage, so a locked photo
   * gives the hint and not the picture.
   */
  protected async openPhoto(photo: StoryPhoto): Promise<void> {
    void this.vibration.click();
    if (!photo.beat) return this.showImage(photo);
    const { photo: subHeader, viewPhotoOrOpenChat: message, cancel, openChat, viewPhoto } = this.texts;
    const choice = await this.ask.choose({ subHeader, message }, { cancel, openChat, viewPhoto });
    if (choice === 'viewPhoto') return this.showImage(photo);
    if (choice === 'openChat') await this.openChat(photo);
  }

  /**
   * Does not look at unl; the caller has to offer this for received photos only.
   */
  protected keep({ id }: StoryPhoto): void {
    void this.scrapbook.keep(this.scrapbook.photo(id));
  }

  /**
   * The photo 'lake' has thumb_lake.jpg as its small picture, while the viewer is given lake.jpg.
   */
  protected thumbnailOf({ id }: StoryPhoto): string {
    return mediaUrl('images', `thumb_${id}.jpg`);
  }

  private async showImage({ id, unl }: StoryPhoto): Promise<void> {
    if (unl) return this.viewer.show(`${id}.jpg`);
    const { unlockImage: subHeader, photos_continuePlayingStory, photos_orReplayChoices } = this.texts;
    // The title stands between two translated halves, so both must fit around it in each language:
    // “Kestrine” lands after "Continue playing the story". Without a current world an empty title
    // is quoted.
    const message =
      photos_continuePlayingStory + this.localization.quoted(this.worlds.current()?.t ?? '') + photos_orReplayChoices;
    await this.ask.tell({ subHeader, message });
  }

  private async openChat({ prj, scn }: StoryPhoto): Promise<void> {
    // Both fields are optional in the documents, and the engine needs the two together.
    if (!prj || !scn) return;
    const context = this.worlds.shown();
    // A world that worldOf does not know, or that has no feed, uses its context id as the feed.
    await this.engine.openEchoOrTell({ feedId: worldOf(context)?.feed ?? context, projectId: prj, sceneId: scn });
  }
}
