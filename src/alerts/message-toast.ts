/** Tells the player of messages that arrive in another chat than the open one: once for each chat, one after the other. */
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { HifiService } from '../sound/hifi';
import { Message, Scene } from '../engine/story-format';
import { KESTRINE } from '../engine/story-worlds';
import { HomescreenService } from '../home/homescreen';
import { iconFile } from '../kit/icon-names';
import { LocalizationService } from '../localization/localization';
import { Overlays } from '../platform/overlays';
import { DataService } from '../shell/data';
import { unlessMissingCode } from '../shell/missing-code';
import { NavigationService } from '../shell/navigation';
import { VibrationService } from '../shell/vibration';
import { isSpoken, MessageTexts } from '../engine/message-texts';

const SHOWN_MS = 2_000;
const GATHERED_MS = 300;
const VIBRATION_MS = 100;
const LONGEST_TEXT = 15;
const HOME = `/applets/feed/${KESTRINE.feed}`;

/** Counts as the browser does, but never leaves half of an emoji. */
function shorten(text: string): string {
  if (text.length <= LONGEST_TEXT) return text;
  return text.slice(0, LONGEST_TEXT).replace(/[\uD800-\uDBFF]$/, '') + '...';
}

@Injectable({ providedIn: 'root' })
export class MessageToast {
  private readonly data = inject(DataService);
  private readonly homescreen = inject(HomescreenService);
  private readonly navigation = inject(NavigationService);
  private readonly navController = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly vibration = inject(VibrationService);
  private readonly hifi = inject(HifiService);
  private readonly messageTexts = inject(MessageTexts);
  private readonly texts = inject(LocalizationService).texts;

  /** The latest message of each chat that is still to be told of. */
  private readonly untold = new Map<string, readonly [Scene, Message]>();
  private isTelling = false;

  toast(scene: Scene, message: Message): void {
    if (!isSpoken(message)) return;
    this.untold.set(scene.info.i, [scene, message]);
    void this.tell();
  }

  private async tell(): Promise<void> {
    if (this.isTelling) return;
    this.isTelling = true;
    try {
      // After a night away many messages come at once.
      await new Promise(resolve => setTimeout(resolve, GATHERED_MS));
      // What comes meanwhile takes its turn, too.
      for (const [sceneId, [scene, message]] of this.untold) {
        this.untold.delete(sceneId);
        if (await this.isSeen(message)) continue;
        void this.vibration.vibrate(VIBRATION_MS);
        void this.hifi.sound_play('receiveMessage');
        const toast = await this.doToast(scene, message).catch(unlessMissingCode);
        await toast?.onDidDismiss();
      }
    } finally {
      this.isTelling = false;
    }
  }

  async doToast(scene: Scene, message: Message): Promise<HTMLIonToastElement> {
    const toast = await this.overlays.createToast({
      cssClass: 'BLM__TOAST',
      position: 'top',
      duration: SHOWN_MS,
      header: message.c?.n,
      message: shorten(await this.messageTexts.written(message)),
      buttons: [
        { icon: iconFile('xmark'), side: 'start', role: 'cancel', htmlAttributes: { 'aria-label': this.texts.close } },
        { text: this.texts.open, side: 'end', handler: () => void this.openChat(scene.info.i) },
      ],
    });
    await toast.present();
    return toast;
  }

  private async isSeen(message: Message): Promise<boolean> {
    switch (this.data.page_main) {
      case 'simulation':
      case 'mockup': // It is being filmed.
        return true;
      case 'chat':
        return this.data.page_sceneId === message.scn;
      case 'start': {
        const onScreen = await this.data.getVariable('boot_property');
        return onScreen !== null && message.scn.startsWith(String(onScreen));
      }
      default:
        return false;
    }
  }

  /** The way back from the chat leads to where the player was last. */
  private async openChat(sceneId: string): Promise<void> {
    await this.navController.navigateRoot((await this.homescreen.getLastUsedAppletRoute()) || HOME);
    this.navigation.setRoot(true);
    await this.navigation.openChat(sceneId, { progNext: true });
  }
}
