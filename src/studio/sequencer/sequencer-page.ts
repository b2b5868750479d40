/**
 * The makers' writing tool: puts key sentences into a character's voice, builds the skeleton of a dialogue from them, which
 * is then written elsewhere, and turns an episode into text files.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { Ask } from '../../kit/ask';
import { oneAtATime } from '../../kit/one-at-a-time';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Overlays } from '../../platform/overlays';
import { SETTINGS } from '../../platform/settings';
import { TextClipboard } from '../../platform/text-clipboard';
import { DataService } from '../../shell/data';
import { openProject } from '../pages/open-project';
import { choosePattern, writePrompt, writeSequence } from './dialogue';
import { EpisodeFiles } from './episode-files';
import { rewriteLines, writeRequest, type CharacterLine } from './rewriting';
import { WORDS } from './words';

/**
 * Shorter than the five minutes that a request may take. An answer that comes after the cover has
 * gone is still taken.
 */
const COVERED_AT_MOST_MS = 60_000;
const SAID_FOR_MS = 1_000;

@Component({
  selector: 'app-sequencer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  templateUrl: 'sequencer-page.html',
  styleUrl: 'sequencer-page.scss',
})
export class SequencerPage implements ViewWillEnter {
  private readonly files = inject(EpisodeFiles);
  private readonly clipboard = inject(TextClipboard);
  private readonly overlays = inject(Overlays);
  private readonly ask = inject(Ask);
  private readonly data = inject(DataService);
  private readonly asker = inject(DestroyRef);
  private readonly texts = inject(LocalizationService).texts;

  protected readonly words = WORDS;
  /**
   * Read once, when the page is made; an address set later is not noticed.
   */
  protected readonly hasService = !!SETTINGS.rewriteService;

  readonly contactName = signal('Hesper Quill');
  /** What the character's style file is called. */
  readonly contactIdentifier = computed(() => this.contactName().toLowerCase().replaceAll(' ', ''));
  readonly chapterTitle = signal('');
  readonly outline = signal('');
  readonly genericLinesInput = signal('');
  readonly characterLines = signal<readonly CharacterLine[]>([]);
  readonly completeDialogSequence = signal('');

  constructor() {
    openProject(['contacts', 'scenes']);
  }

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  /**
   * A missing style is told, but the work goes on with an empty one. Without a service the
   * finished request goes to the console and the lines stay as they are.
   */
  readonly rewriteSentences = oneAtATime(() =>
    this.try(async () => {
      // The name is typed by hand and becomes part of an address. "Hesper Quill" gives
      // `hesperquill`, while a slash becomes `%2F` and cannot lead into another folder.
      const character = encodeURIComponent(this.contactIdentifier());
      const style = await readAsset(`context/rewrite_style_${character}.txt`);
      if (!style) await this.tell(WORDS.noCharacter);
      const request = writeRequest(style, this.genericLinesInput());
      if (!this.hasService) {
        console.warn('REWRITE REQUEST', request);
        return this.tell(WORDS.notSent);
      }
      // Set only after the answer has come, so a failure leaves the earlier lines in place.
      this.characterLines.set(await this.covered(() => rewriteLines(request)));
    }),
  );

  /** Leaves it on the clipboard, as a prompt for whoever completes the dialogue. */
  readonly createSequence = oneAtATime(() =>
    this.try(async () => {
      const lines = this.characterLines();
      const patterns = lines.map(({ weight }) => {
        const name = choosePattern(weight, Math.random());
        // `Math.random()` stays below 1, so a known weight always finds a name. An unknown one
        // ends the work here, before anything is read or replaced.
        if (!name) throw new Error(WORDS.noPattern(weight));
        return name;
      });
      // `Promise.all` keeps the order, whichever file comes first. `writeSequence` relies on it,
      // as it matches lines and patterns by their place.
      const texts = await Promise.all(patterns.map(name => readAsset(`patterns/${name}.txt`)));
      // The time serves as the first id, so that sequences do not share any. With 40 ids, one made
      // at 1000 uses 1000 to 1039; the next one must begin at 1040 or later.
      const sequence = writeSequence(lines, texts, this.contactName(), Date.now());
      // Kept before it is copied, so that `copyDialogSequence` can try again if the clipboard
      // fails.
      this.completeDialogSequence.set(writePrompt(this.chapterTitle(), this.outline(), sequence));
      await this.copy(WORDS.sequenceCopied);
    }),
  );

  copyDialogSequence(): Promise<void> {
    return this.copy(WORDS.dialogCopied);
  }

  readonly downloadFile = oneAtATime(() => this.files.downloadFile());
  readonly test_createEpisodeVectorDoc = oneAtATime(() => this.files.test_createSceneDocs());

  /**
   * Copies what was last built, and confirms it with an alert that closes by itself after a
   * second. If the clipboard refuses, only the error is told.
   */
  private async copy(said: string): Promise<void> {
    if (!(await this.clipboard.write(this.completeDialogSequence()))) return this.tell(WORDS.noClipboard);
    const { success: subHeader, ok } = this.texts;
    const alert = await this.overlays.showAlert({ subHeader, message: said, buttons: [ok] });
    setTimeout(() => void alert.dismiss(), SAID_FOR_MS);
  }

  /**
   * Work begins once the cover is up, and the cover goes whether the work succeeds or fails. The
   * result or the error is passed on, so the caller still has to catch it.
   */
  private async covered<T>(work: () => Promise<T>): Promise<T> {
    const cover = await this.overlays.createLoading({
      spinner: 'crescent',
      message: this.texts.oneMomentPlease,
      duration: COVERED_AT_MOST_MS,
    });
    await cover.present();
    return work().finally(() => cover.dismiss());
  }

  /**
   * Turns whatever fails inside into a message for the author. Errors thrown on purpose, such as
   * `noPattern`, take the same way as a lost connection or a request that ran out of time.
   */
  private async try(work: () => Promise<void>): Promise<void> {
    await work().catch((error: Error) => this.tell(error.message));
  }

  private tell(message: string): Promise<void> {
    return this.ask.tell({ subHeader: this.texts.error, message, asker: this.asker });
  }
}

/** Empty where there is none. */
async function readAsset(path: string): Promise<string> {
  // `fetch` does not fail for a missing file; it only says so in `ok`. Without this check the text
  // of the error page would be taken for the asset.
  const response = await fetch(`assets/${path}`);
  return response.ok ? response.text() : '';
}
