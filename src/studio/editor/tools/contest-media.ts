/** What an entry to a contest can be given beside its text: music, and pictures of the contest's gallery. */
import { inject, Injectable } from '@angular/core';
import { Sheets } from '../../../kit/open-sheet';
import { LocalizationService } from '../../../localization/localization';
import { Documents } from '../../../platform/documents';
import type { StudioItem, StudioMusic } from '../../records';
import { Composing } from '../composing';
import { EditorDesk } from '../desk';
import { InputField } from '../screen/input-field';

/**
 * Lets the author pick a track or a gallery picture in a sheet and puts it into the scene. Music
 * goes straight to the scene, while a picture becomes a line whose place depends on the input
 * mode: added at the end, inserted, or put over the line being edited. `replaceImage` just starts
 * editing and then takes the same way as `placeImage`. Lines of a contact marked `driv` get no
 * picture.
 */
interface GalleryPicture {
  /** A file name. */
  src?: string;
}

/**
 * Marked as current in the sheet when the scene has no track; it is not stored unless chosen.
 */
const USUAL_MUSIC = 'wasteland1';

@Injectable()
export class ContestMedia {
  private readonly desk = inject(EditorDesk);
  private readonly composing = inject(Composing);
  private readonly field = inject(InputField);
  private readonly documents = inject(Documents);
  private readonly sheets = inject(Sheets);
  private readonly texts = inject(LocalizationService).texts;

  async selectMusic(): Promise<void> {
    const currentTrack = this.desk.live.scene()?.mu?.i ?? USUAL_MUSIC;
    const track = await this.sheets.open<Partial<StudioMusic>>(
      () => import('../../pages/music/musics-page').then(m => m.MusicsPage),
      { label: this.texts.backgroundMusic, inputs: { asModal: true, presetMode: true, currentTrack } },
    );
    if (track?.i && track.t) await this.setMusic(track.i, track.t);
  }

  setMusic = (i: string, t: string) => this.desk.live.updateScene({ mu: { i, t } });

  async replaceImage(item: StudioItem): Promise<void> {
    this.composing.startEditing(item, null, false);
    await this.placeImage();
  }

  /** As the next line, between two, or in place of the one that is being edited. */
  async placeImage(): Promise<void> {
    const { desk, composing } = this;
    const picture = await this.choosePicture();
    // Read after the sheet has closed, so it is the mode at the time the picture is placed.
    const mode = desk.inputMode();
    if (!picture) {
      // Closing the sheet ends an edit, as `replaceImage` may have begun it just for this. The
      // other modes stay as they are.
      if (mode !== 'editing') return;
      composing.resetInput();
      return this.field.focus();
    }
    if (desk.mirror()?.contactsById[desk.selectedContact()]?.driv) return;
    const m = `IMG: ${picture}`;
    if (mode === 'creating') await composing.addStep('text', m);
    else if (mode === 'inserting') await composing.finishInserting('text', m);
    else await this.becomePicture(desk.editingStepId(), { m, isImage: true, imageId: picture });
  }

  private async becomePicture(id: string, picture: Partial<StudioItem>): Promise<void> {
    const { desk } = this;
    const item = desk.getStep(id);
    // The line may have gone or become a fork while the sheet was open, so it is looked up anew by
    // its ID.
    if (!item || item.spl || item.sys || desk.mirror()?.contactsById[item.c ?? '']?.driv) return;
    this.composing.resetInput();
    await desk.change('setLine', { id, fields: picture });
  }

  /** Answers its id. */
  private async choosePicture(): Promise<string | undefined> {
    const presetId = this.desk.presetId();
    const place = ['cugc', 'presets', 'presets', presetId];
    // A preset that cannot be read gives an empty gallery, and the sheet opens all the same.
    const preset = await this.documents.get<{ gal?: GalleryPicture[] }>(place).catch(() => null);
    const chosen = await this.sheets.open<{ image: GalleryPicture }>(
      () => import('../../pages/images/images-page').then(m => m.ImagesPage),
      { label: this.texts.editor_image, inputs: { asModal: true, images: preset?.gal ?? [], presetId } },
    );
    // Everything before the first dot: "boat.v2.jpg" gives "boat". Without a `src` there is no
    // picture.
    return chosen?.image.src?.split('.')[0];
  }
}
