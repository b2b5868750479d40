/** Hands the open page to others, as a picture. */
import { ElementRef, inject, Injectable, signal } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Directory, Filesystem } from '@capacitor/filesystem';
import { Share } from '@capacitor/share';
import { LocalizationService } from '../../localization/localization';
import { Chrome } from './chrome';
import { PieceHand } from './piece-hand';
import { LeafPicture } from './leaf-picture';
import { Keeping } from './keep/keeping';

const FILE = 'larkmoor-hills-scrapbook.png';
/**
 * The object address has to outlive the click, as the browser may still be reading from it when
 * click() returns.
 */
const RELEASED_AFTER_MS = 4_000;

@Injectable()
export class PageSharing {
  private readonly chrome = inject(Chrome);
  private readonly hand = inject(PieceHand);
  private readonly pictures = inject(LeafPicture);
  private readonly keeping = inject(Keeping);
  private readonly texts = inject(LocalizationService).texts;
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * Stays true until the picture is handed on or the failure notice is done, and turns further
   * calls away meanwhile.
   */
  readonly sharing = signal(false);
  /** The page stands as it will be in the picture. */
  readonly shooting = signal(false);

  /**
   * Clears the page of its selection and controls, draws it, then hands the picture on. Whatever
   * fails on the way ends in the one notice below.
   */
  async share(): Promise<void> {
    const leaf = this.host.querySelector<HTMLElement>('.leaf');
    if (this.sharing() || !leaf) return;
    this.sharing.set(true);
    try {
      this.hand.pick(null);
      this.chrome.rest();
      this.shooting.set(true);
      // A frame callback runs before its frame is painted, so the second one comes after the
      // changed page has been on screen.
      await nextFrame();
      await nextFrame();
      // The page goes back to normal as soon as the picture is done or has failed, not when the
      // share sheet closes.
      const picture = await this.pictures.snapshotLeaf(leaf).finally(() => this.shooting.set(false));
      if (!picture) throw new Error('no picture');
      await handOn(picture);
    } catch {
      await this.keeping.tell({
        heading: this.texts.scrapbook_shareFailed,
        text: this.texts.scrapbook_shareFailedText,
        icon: 'triangle-exclamation',
      });
    } finally {
      this.sharing.set(false);
    }
  }
}

function nextFrame(): Promise<void> {
  return new Promise(resolve => requestAnimationFrame(() => resolve()));
}

async function handOn(picture: Blob): Promise<void> {
  if (Capacitor.isNativePlatform()) return shareFromPhone(picture);
  const file = new File([picture], FILE, { type: 'image/png' });
  // Browsers without canShare, or those that refuse files, get a download instead.
  if (!navigator.canShare?.({ files: [file] })) return download(file);
  try {
    await navigator.share({ files: [file] });
  } catch (error) {
    // The player closed it; anything else, such as a tap that is too long ago, still leaves the file.
    if ((error as Error).name !== 'AbortError') download(file);
  }
}

async function shareFromPhone(picture: Blob): Promise<void> {
  // btoa wants one character per byte. Converting byte by byte avoids passing the whole picture as
  // arguments of one call, which would overflow the stack.
  const data = btoa(
    Array.from(new Uint8Array(await picture.arrayBuffer()), byte => String.fromCharCode(byte)).join(''),
  );
  // The path is the same for each page, so a new picture replaces the last one in the cache.
  const { uri } = await Filesystem.writeFile({ path: FILE, data, directory: Directory.Cache });
  try {
    await Share.share({ files: [uri] });
  } catch (error) {
    // A cancelled share ends quietly; other errors go up to share(), which shows the notice.
    if (!/cancel/i.test((error as Error).message)) throw error;
  }
}

function download(file: File): void {
  const address = URL.createObjectURL(file);
  const link = document.body.appendChild(document.createElement('a'));
  Object.assign(link, { href: address, download: file.name });
  link.click();
  link.remove();
  setTimeout(() => URL.revokeObjectURL(address), RELEASED_AFTER_MS);
}
