/** The player's picture. It stays on the device. */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { BOTTOM_SHEET } from '../../kit/bottom-sheet';
import { Sheets } from '../../kit/open-sheet';
import { LocalizationService } from '../../localization/localization';
import { KeyValueStore } from '../../platform/key-value-store';
import { PhotoLibrary } from '../../platform/phone/photo-library';
import { DataService } from '../../shell/data';
import { EventsService } from '../../platform/events';
import { IabService } from '../../shell/iab';
import { InstanceService } from '../../shell/instance';

/**
 * Keeps the player's picture in two places: in memory as data.userPic and on the device under one
 * key of the key-value store. Loading fills memory from the device, and the edit sheet only
 * answers with a choice, which then leads to taking or deleting. Both of these change the two
 * places and publish userPicChanged once memory holds the new value, so a listener can read it
 * there.
 */
const STORED = 'userPic';
const QUALITY = 90;

export type PictureChoice = 'take' | 'delete';

@Injectable({ providedIn: 'root' })
export class PersonalizationService {
  private readonly data = inject(DataService);
  private readonly store = inject(KeyValueStore);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly sheets = inject(Sheets);
  private readonly photos = inject(PhotoLibrary);
  private readonly iab = inject(IabService);
  private readonly instance = inject(InstanceService);
  private readonly ask = inject(Ask);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  constructor() {
    void this.loadUserPicture();
  }

  /**
   * The constructor, the edit sheet and ProfileLook all call this, so reads may overlap. The ??=
   * keeps a picture that was set while the read was under way. A failed read counts as no picture,
   * and the next call tries again.
   */
  async loadUserPicture(): Promise<void> {
    if (this.data.userPic) return;
    const stored = await this.store.get<string>(STORED).catch(() => null);
    this.data.userPic ??= stored;
  }

  /**
   * The sheet gets the picture once, as an input, so loading has to finish first. The answer is
   * awaited after ach_pic is written, which therefore does not depend on what the player chooses.
   * Closing without a choice matches neither branch.
   */
  async editUserPicture(): Promise<void> {
    await Promise.all([this.loadUserPicture(), this.localization.complete()]);
    const choice = this.sheets.open<PictureChoice>(
      () => import('./profile-picture-page').then(m => m.ProfilePicturePage),
      { ...BOTTOM_SHEET, label: this.texts.userPic_header, inputs: { picture: this.data.userPic } },
    );
    void this.varias.keepHere('ach_pic', true);
    const action = await choice;
    if (action === 'take') await this.takeUserPicture();
    if (action === 'delete') this.deleteUserPicture();
  }

  async takeUserPicture(): Promise<void> {
    try {
      if (!(await this.photos.mayOpen())) return await this.sayDenied();
      const address = await this.photos.choose({ quality: QUALITY, edit: true });
      // What cannot be drawn is no picture.
      await drawable(address);
      // Keeps what follows the first comma: "data:image/png;base64,QUJD" becomes "QUJD". Without a
      // comma indexOf gives -1, the slice starts at 0 and the whole text stays.
      const picture = address.slice(address.indexOf(',') + 1);
      await this.store.set(STORED, picture);
      this.data.userPic = picture;
      this.events.publish('userPicChanged');
    } catch {
      // Who leaves the library without a picture keeps the one they have.
    }
  }

  deleteUserPicture(): void {
    this.data.userPic = null;
    void this.store.remove(STORED).catch(() => {});
    this.events.publish('userPicChanged');
  }

  private async sayDenied(): Promise<void> {
    const { error, enableCameraPhotoPermissions, notNow, openSettings } = this.texts;
    // A function as replacement puts the name in literally; in a plain string, signs such as "$&"
    // would be read as patterns.
    const message = enableCameraPhotoPermissions.replaceAll('[appName]', () => this.instance.name);
    if (await this.ask.confirm({ header: error, message, yes: openSettings, no: notNow }))
      await this.iab.openSettings();
  }
}

/**
 * decode() rejects when the image cannot be drawn, which sends takeUserPicture to its catch before
 * anything is stored.
 */
async function drawable(address: string): Promise<void> {
  const picture = new Image();
  picture.src = address;
  await picture.decode();
}
