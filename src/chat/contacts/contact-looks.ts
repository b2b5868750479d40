/** How the player wants a contact to look: another portrait, and a wallpaper for the chat with its colours. */
import { inject, Injectable } from '@angular/core';
import { ContactRef, Scene, VarValue } from '../../engine/story-format';
import { writtenName } from '../../engine/trust';
import { VariasService } from '../../shell/variables/varias';
import { CustomizeService } from '../../home/customize';
import { chosenLook, readArt, ThemeAsset, writeArt } from '../../home/looks';
import { TelemetryService } from '../../shell/telemetry';

@Injectable({ providedIn: 'root' })
export class ContactLooks {
  private readonly varias = inject(VariasService);
  private readonly customize = inject(CustomizeService);
  private readonly telemetry = inject(TelemetryService);

  /** Before this, nothing is known of what the player chose, and what the story of the scene has hung up. */
  async load(contactIds: readonly string[], scene?: Scene): Promise<void> {
    await this.varias.getVariables(contactIds.flatMap(id => [portraitKey(id), wallpaperKey(id), hungKey(id, scene)]));
  }

  /** A file of the folder "contacts". Who reads it follows it. */
  portraitOf(contact: ContactRef): string | null {
    return chosenLook(this.varias.vars[portraitKey(contact.i)] as VarValue) ?? chosenLook(contact.im);
  }

  /** A file of the folder "wallpapers", and the colours of the chat. Who reads it follows it. */
  wallpaperOf(contactId: string, scene?: Scene | null): { src: string; palette: string[] } | null {
    const { vars } = this.varias;
    // Who has taken the wallpaper down wants none.
    return readArt((vars[wallpaperKey(contactId)] ?? vars[hungKey(contactId, scene)]) as VarValue);
  }

  async choosePortrait(contactId: string): Promise<void> {
    const choice = await this.customize.pickAsset('avatars', contactId);
    const key = portraitKey(contactId);
    if (choice?.action === 'remove') await this.varias.keepHere(key, null);
    else if (choice?.type === 'avatar') await this.keep(key, choice.asset.src, choice.asset);
  }

  async chooseWallpaper(contactId: string): Promise<void> {
    const choice = await this.customize.pickAsset('wallpapers');
    const key = wallpaperKey(contactId);
    if (choice?.action === 'remove') await this.varias.keepHere(key, null);
    else if (choice?.type === 'wallpaper') await this.keep(key, writeArt(choice.asset), choice.asset);
  }

  private async keep(key: string, value: string, { themeId }: ThemeAsset): Promise<void> {
    this.telemetry.verify(`thm_set_${themeId}`, true);
    const writes = [
      { key, val: value, noSync: true },
      { key: 'ach_theme', val: true, noSync: true },
    ];
    await this.varias.writeTogether(writes);
  }
}

function portraitKey(contactId: string): string {
  return `avatar_${contactId}`;
}

function wallpaperKey(contactId: string): string {
  return `wp_${contactId}`;
}

/** Stories hang up wallpapers, too; those of players only in their own chats. */
function hungKey(contactId: string, scene?: Scene | null): string {
  const key = `wallpaper_${contactId}`;
  return scene ? writtenName(scene, key) : key;
}
