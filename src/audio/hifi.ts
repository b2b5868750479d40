/** Plays music, clips and short sounds. */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class HifiService {
  sound_play(_soundId: string): void {}
}
