/** Plays music, clips and short sounds. */
import { Injectable } from '@angular/core';

/**
 * Provided in root, so whoever injects it shares one instance; the async methods resolve without a
 * value, so callers only await them.
 */
@Injectable({ providedIn: 'root' })
export class HifiService {
  sound_play(_soundId: string): void {}
  async ambient_switch(_trackId: string, _options?: { loop?: boolean; persist?: boolean }): Promise<void> {}
  async ambient_setChoice(_trackId: string, _channelKey: string): Promise<void> {}
  async cleanup(): Promise<void> {}
}
