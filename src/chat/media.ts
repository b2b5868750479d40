/** Shows the pictures of the conversation and plays its sounds. What sounds just now, the audio service tells. */
import { inject, Injectable, signal } from '@angular/core';
import { HifiService, isMusicChannel } from '../sound/hifi';
import { Message, Picture, Snippet } from '../engine/story-format';
import { Sheets } from '../kit/open-sheet';
import { LocalizationService } from '../localization/localization';
import { mediaUrl } from '../platform/media';
import { VibrationService } from '../shell/vibration';
import { ImageViewer } from '../kit/pictures/image-viewer';

@Injectable({ providedIn: 'root' })
export class Media {
  private readonly hifi = inject(HifiService);
  private readonly imageViewer = inject(ImageViewer);
  private readonly sheets = inject(Sheets);
  private readonly texts = inject(LocalizationService).texts;
  private readonly vibration = inject(VibrationService);

  private readonly missing = signal<ReadonlySet<string>>(new Set());

  /** It could not be played. Another tap tries again. */
  isMissing(soundId: string | undefined): boolean {
    return this.missing().has(soundId ?? '');
  }

  tapImage(picture: Picture): void {
    void this.vibration.click();
    void this.showImage(picture);
  }

  async showImage({ imgDsp, imgId }: Picture): Promise<void> {
    await this.imageViewer.show(`${imgDsp || imgId}.jpg`);
  }

  /** Plays the recording; another tap pauses it, and the next one goes on. */
  toggleAud({ audId }: Pick<Message, 'audId'>): Promise<void> {
    return this.toggleClip(audId);
  }

  /** `fraction`: 0 is the beginning, 1 the end. */
  seekAud({ audId = '' }: Pick<Message, 'audId'>, fraction: number): Promise<void> {
    return this.hifi.aud_seekTo(fraction * this.hifi.aud_durationById(audId));
  }

  async toggleSnippet({ snipId, song }: Snippet): Promise<void> {
    if (!song) return this.toggleClip(snipId);
    void this.vibration.click();
    await this.hifi.ambient_switch(snipId);
  }

  toggleMusic(snippet: Snippet): Promise<void> {
    void this.vibration.click();
    return this.playSongAsBackground(snippet);
  }

  /** A song that the scene offers as its music stays; any other plays once. */
  async playSongAsBackground({ snipId, songCh }: Snippet): Promise<void> {
    if (!snipId) return;
    if (this.hifi.ambient_isPlayingById(snipId)) return this.hifi.ambient_stop();
    this.setMissing(snipId, false);
    const stays = isMusicChannel(songCh);
    if (stays) await this.hifi.ambient_setChoice(snipId, songCh);
    await this.hifi.ambient_switch(snipId, { loop: stays, persist: stays });
    if (this.hifi.state.ambient.trackId !== snipId) await this.checkFile('music', snipId);
  }

  /** The shop lies over the chat. */
  async openAlbumInStore({ albId }: Snippet): Promise<void> {
    void this.vibration.click();
    await this.sheets.open(() => import('../audio/recordstore/musicstore-page').then(m => m.MusicstorePage), {
      label: this.texts.music_viewAlbum,
      inputs: { asModal: true, openAlbumId: albId },
      cssClass: 'MUSICSTORE__MODAL',
    });
  }

  private async toggleClip(clipId: string | undefined): Promise<void> {
    if (!clipId) return;
    void this.vibration.click();
    this.setMissing(clipId, false);
    await this.hifi.clip_toggle(clipId);
    if (this.hifi.clip_getCurrentClipId() !== clipId) await this.checkFile('clips', clipId);
  }

  /** It did not come to sound. Perhaps something else took its place, and the file is there. */
  private async checkFile(folder: string, soundId: string): Promise<void> {
    const found = await fetch(mediaUrl(folder, `${soundId}.mp3`), { method: 'HEAD' }).catch(() => null);
    this.setMissing(soundId, !found?.ok);
  }

  private setMissing(soundId: string, isMissing: boolean): void {
    if (isMissing === this.isMissing(soundId)) return;
    const others = [...this.missing()].filter(id => id !== soundId);
    this.missing.set(new Set(isMissing ? [...others, soundId] : others));
  }
}
