/** Short sounds, several at once. Their elements are kept for the next time. */
import { ShortSound } from './advanced-audio';
import { audioElement, discard } from './player';

const MESSAGE_ASSET = 'sounds/receiveMessage.mp3';
const MAX_SOUNDS = 4;
const STARTS_WITHIN_MS = 8_000;
const LONGEST_SOUND_MS = 30_000;

interface SoundSlot {
  /** The asset or address that it plays. */
  key: string;
  audio: HTMLAudioElement;
  /** From a request until the sound has ended. */
  busy: boolean;
  timer?: ReturnType<typeof setTimeout>;
}

export class WebSoundPool {
  /** The oldest first. */
  private sounds: SoundSlot[] = [];

  /**
   * Makes the element ahead without marking it busy, so the first play() finds it free.
   */
  preloadMessage(): void {
    if (!this.sounds.some(({ key }) => key === MESSAGE_ASSET)) this.create(MESSAGE_ASSET);
  }

  play({ asset, url }: ShortSound): void {
    if (asset && asset !== MESSAGE_ASSET) throw new Error('Unsupported bundled sound');
    const key = asset || url;
    if (!key) throw new Error('Missing asset or url');
    const slots = this.sounds.filter(sound => sound.key === key);
    // What is still loading will sound for both requests.
    if (slots.some(({ busy, audio }) => busy && audio.readyState < HTMLMediaElement.HAVE_CURRENT_DATA)) return;

    // A key whose elements all sound gets a further one, so the same sound can overlap itself.
    const slot = slots.find(({ busy }) => !busy) ?? this.create(key);
    slot.busy = true;
    this.armTimeout(slot, STARTS_WITHIN_MS);
    slot.audio.play().catch(() => this.release(slot));
  }

  stopAll(): void {
    for (const slot of [...this.sounds]) this.release(slot);
  }

  private create(key: string): SoundSlot {
    // The fifth element pushes out the oldest, even one that still sounds.
    if (this.sounds.length >= MAX_SOUNDS) this.release(this.sounds[0]);
    const audio = audioElement(key === MESSAGE_ASSET ? `assets/${key}` : key, {
      ended: () => {
        // An ended sound stays in the pool for reuse; its timer would otherwise throw it out.
        clearTimeout(slot.timer);
        slot.busy = false;
      },
      failed: () => this.release(slot),
    });
    // Once it sounds, the 8 seconds allowed for starting give way to 30 for the whole sound.
    audio.onplaying = () => this.armTimeout(slot, LONGEST_SOUND_MS);
    const slot: SoundSlot = { key, audio, busy: false };
    this.sounds.push(slot);
    return slot;
  }

  private armTimeout(slot: SoundSlot, delayMs: number): void {
    clearTimeout(slot.timer);
    slot.timer = setTimeout(() => this.release(slot), delayMs);
  }

  /**
   * May run twice for one slot, since discarding an element rejects a play() that is still
   * waiting. The second time finds nothing to remove.
   */
  private release(slot: SoundSlot): void {
    clearTimeout(slot.timer);
    discard(slot.audio);
    this.sounds = this.sounds.filter(sound => sound !== slot);
  }
}
