/** Carries scenes in and out as plain text. What comes in is made into whole items first, and written together. */
import { inject } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { Documents, type Write } from '../../../platform/documents';
import { Overlays } from '../../../platform/overlays';
import { TextClipboard } from '../../../platform/text-clipboard';
import { writeAll } from '../../model/batches';
import { Storing } from '../../model/storing';
import type { StudioContact, StudioItem } from '../../records';
import { Composing } from '../composing';
import { EditorDesk } from '../desk';
import type { Said } from '../scene-works';
import { WritingPresence } from '../writing-presence';
import { ListScroll } from '../screen/list-scroll';
import { branchingText } from './branching-text';
import { contactNamed, dialogueOf, readDialogue } from './dialogue';
import { readSceneFile } from './scene-file';

/** Scripts call some people by their first name only. */
const FULL_NAMES: Readonly<Record<string, string | undefined>> = { Ilka: 'Ilka Orme' };
const TOAST_MS = 2_000;
/**
 * Said both when reading gives null and when writing is refused.
 */
const UNREACHABLE = 'The clipboard cannot be reached.';

/**
 * Each way in has the same shape: get the text, turn it into lines or items, stop with a message
 * if that fails, and write last. Pasted dialogue is added behind the shown path by `append`; a
 * file replaces the scene through `replacePathwayAndSave`.
 */
export class SceneTexts {
  private readonly desk = inject(EditorDesk);
  private readonly composing = inject(Composing);
  private readonly presence = inject(WritingPresence);
  private readonly list = inject(ListScroll);
  private readonly clipboard = inject(TextClipboard);
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly overlays = inject(Overlays);
  private readonly ask = inject(Ask);

  /**
   * Looked up while the instance is made, so `desk` has to be declared above it. Without a mirror
   * there are no contacts, and no name is found.
   */
  private readonly contactsById = this.desk.mirror()?.contactsById ?? {};
  private readonly contacts = this.desk.mirror()?.contacts ?? [];

  /**
   * Takes all items of the scene with their branches, whereas `logDialog` takes the one path that
   * is shown.
   */
  copyBranching = () => this.copy('Copy Branching', branchingText(this.desk.pathway(), this.contactsById));
  logDialog = () => this.copy('Copy Dialog', dialogueOf(this.desk.path(), this.contactsById));

  /** Lines of people as whom the author may not write are left out. */
  async pasteDialog(): Promise<void> {
    const header = 'Paste Dialog';
    // Null means that the clipboard could not be read. An empty text is no such failure; it goes
    // on and ends in the message about missing lines.
    const text = await this.clipboard.read();
    if (text === null) return this.ask.tell({ header, message: UNREACHABLE });
    const speakers = this.speakers();
    // A speaker without a match gives an empty array, which `flatMap` drops. The lines around it
    // still come in.
    const said = readDialogue(text).flatMap(({ speaker, text: m }) => {
      const c = contactNamed(speaker, speakers)?.id;
      return c ? { c, m } : [];
    });
    if (said.length) return this.append(said, text);
    await this.ask.tell({ header, message: 'The clipboard holds no lines of anybody who speaks here.' });
  }

  /** Fills a scene that was begun from the clipboard: with all of it, or with nothing. */
  async parseScene(dialogue?: string): Promise<void> {
    const header = 'Clipboard';
    // A dialogue that is handed over is used even when it is empty; the clipboard is asked if
    // there is none at all.
    const text = dialogue ?? (await this.clipboard.read());
    if (text === null) return this.ask.tell({ header, message: UNREACHABLE });
    const said: Said[] = [];
    for (const { speaker, text: m, source } of readDialogue(text)) {
      // Searches all contacts, unlike `pasteDialog`, which keeps to those the author may write as.
      // A short name is replaced first, so "Ilka" is looked up as "Ilka Orme".
      const c = contactNamed(FULL_NAMES[speaker] ?? speaker, this.contacts)?.id;
      // Leaves before `append` is reached, so the lines collected so far are dropped and the scene
      // is untouched.
      if (!c) return this.ask.tell({ header, message: `Contact not found: ${source}` });
      said.push({ c, m });
    }
    if (said.length) return this.append(said, text);
    await this.ask.tell({ header, message: 'The clipboard holds no dialogue.' });
  }

  /** All items of the scene make way for those of the file. */
  async importScene(file: File): Promise<void> {
    const header = 'Import Scene';
    // A file that fails to read becomes null, apart from an empty file, which reads as '' and is
    // then refused for having no START.
    const text = await file.text().catch(() => null);
    if (text === null) return this.ask.tell({ header, message: 'The file cannot be read.' });
    const { uid: ath } = this.desk.author;
    const scene = readSceneFile(text, { ath, contacts: this.contacts, now: Date.now });
    if (!scene) {
      console.error('No START node found in imported file.');
      return this.ask.tell({ header, message: 'Invalid file format: No START node found.' });
    }
    const { items, nodeCount, missing } = scene;
    // START can exist and still say nothing, for instance when it holds just "-> DOOR". Then no
    // item carries `frs`, and the old scene must not make way for one without a beginning.
    if (!items.some(({ frs }) => frs)) return this.ask.tell({ header, message: 'The START node has no lines.' });
    // Missing targets do not stop the import: `readSceneFile` has already let their links lead to
    // `end`.
    for (const name of missing) console.warn(`Target node not found: ${name}`);
    // The toast and the log speak of success, so they wait for the writing and are skipped when
    // `store` answers no.
    if (!(await this.storing.store(() => this.replacePathwayAndSave(items)))) return;
    console.log(`Imported ${items.length} steps from ${nodeCount} nodes.`);
    const message = 'Scene imported successfully!';
    const toast = await this.overlays.createToast({
      cssClass: 'BLM__TOAST',
      position: 'top',
      message,
      duration: TOAST_MS,
    });
    await toast.present();
  }

  /** The new items come before the old ones go, so that nothing is lost on the way. */
  async replacePathwayAndSave(items: readonly StudioItem[]): Promise<void> {
    const place = (id: string) => this.desk.live.place('items', id);
    // Listed before anything is written, so that the new items are not among the old ones.
    const old = await this.documents.list(this.desk.live.place('items'));
    // An id found on both sides is written and must not be deleted afterwards. With a and b stored
    // and b and c coming in, b and c are set and a is deleted.
    const ids = new Set(items.map(({ i }) => i));
    await writeAll(this.documents, [
      ...items.map((data): Write => ({ type: 'set', path: place(data.i), data })),
      ...old.filter(({ id }) => !ids.has(id)).map(({ id }): Write => ({ type: 'delete', path: place(id) })),
    ]);
  }

  private async copy(header: string, text: string): Promise<void> {
    // Logged before the attempt, so the text can still be taken from the console if the clipboard
    // refuses it.
    console.log(text);
    if (!(await this.clipboard.write(text))) await this.ask.tell({ header, message: UNREACHABLE });
  }

  private speakers(): readonly StudioContact[] {
    const speakers = this.presence.elligibleContacts();
    // The player joins the speakers under two conditions: there is a contact with the id `user`,
    // and the author has access to all contacts.
    const player = this.contacts.find(({ id }) => id === 'user');
    return player && this.presence.accessAllContacts() ? [...speakers, player] : speakers;
  }

  /** One chain behind the shown path. Whatever the player says can then be answered in two ways. */
  private async append(said: readonly Said[], text: string): Promise<void> {
    const { desk } = this;
    if (!(await this.composing.hasRoomFor(said.length))) return;
    // In an empty scene there is no last line, and `last` is undefined. Scrolling waits for the
    // change, as the new lines are what it should reach.
    await desk.change('append', { last: desk.last()?.i, said, ath: desk.author.uid }, text);
    this.list.scrollToBottom(true);
  }
}
