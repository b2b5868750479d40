/** As whom the author may write here, and who else is writing. */
import { computed, DestroyRef, effect, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import { USER_CONTACT } from '../../engine/story-format';
import { LocalizationService } from '../../localization/localization';
import { Documents } from '../../platform/documents';
import { SharedClock } from '../../platform/shared-clock';
import type { FellowRight, StudioContact } from '../records';
import { EditorDesk } from './desk';

/**
 * An author's own mark is renewed at the earliest after 8 seconds and counts for 10, which leaves
 * 2 seconds for the new one to arrive before the old one lapses.
 */
const OWN_MARK_MS = 8_000;
const MARK_LASTS_MS = 10_000;
const LOOKS_AGAIN_MS = 1_000;
const MOST_FALLBACKS = 3;

@Injectable()
export class WritingPresence {
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly desk = inject(EditorDesk);
  private readonly texts = inject(LocalizationService).texts;

  private readonly ownContacts = signal<ReadonlySet<string>>(new Set());
  /** Nothing until it has been heard. */
  private readonly right = signal<FellowRight | null | undefined>(undefined);
  /**
   * A signal, because a computed value doesn't notice time passing: typingMessage is worked out
   * again when this is set.
   */
  private readonly now = signal(Date.now());
  /**
   * By this device's clock; 0 means that no mark is standing. It is compared only with the same
   * clock.
   */
  private lastMark = 0;

  readonly accessAllContacts = computed(() => {
    const role = this.desk.mirror()?.role;
    return role === 'admin' || role === 'collab' || !!this.right()?.allc;
  });

  /**
   * Ids without a contact in the project drop out here. If none is left, the author counts as
   * having chosen nobody.
   */
  private readonly chosen = computed(() => {
    const contacts = this.desk.mirror()?.contacts ?? [];
    return contacts.filter(({ id }) => this.ownContacts().has(id));
  });

  /** Until the author has chosen anybody, they get who speaks here already. */
  readonly noOwnContacts = computed(() => !this.chosen().length);

  /**
   * Stays empty until scene, cast and role have arrived, so that no fallback is offered too early.
   * Speakers come in the order in which they first appear on the path: toby, mara, toby gives
   * toby, mara. Without access to all contacts, only those whose flw names this author are
   * offered.
   */
  private readonly suggested = computed((): readonly StudioContact[] => {
    const { live, mirror, pathway, author } = this.desk;
    const contacts = mirror()?.contacts ?? [];
    if (!live.hasArrived() || !mirror()?.has('contacts', 'role')) return [];
    if (this.accessAllContacts()) {
      const ids = new Set(pathway().flatMap(({ c, o = [] }) => [c, ...o.map(option => option.c)]));
      const speakers = [...ids].flatMap(id => contacts.find(contact => contact.id === id) ?? []);
      return speakers.length ? speakers : contacts.slice(0, MOST_FALLBACKS);
    }
    return contacts.filter(({ flw = [] }) => flw.some(({ aid }) => aid === author.uid)).slice(0, MOST_FALLBACKS);
  });

  /** Nobody goes because the first line was somebody else's. */
  private readonly offered = linkedSignal<readonly StudioContact[], readonly StudioContact[]>({
    source: this.suggested,
    // Joins the earlier offer and the new suggestion, each id once and the earlier first: mara,
    // pym, toby and then user gives all four. Contacts are looked up again, so removed ones
    // vanish. An empty suggestion clears the offer.
    computation: (suggested, before) => {
      if (!suggested.length) return [];
      const ids = new Set([...(before?.value ?? []), ...suggested].map(({ id }) => id));
      return [...ids].flatMap(id => this.desk.mirror()?.contactsById[id] ?? []);
    },
  });

  /** Answers are the player's, unless the author gives them to somebody else. */
  readonly player = computed(() =>
    this.accessAllContacts() && !this.desk.presetMode()
      ? this.desk.mirror()?.contacts.find(({ id }) => id === USER_CONTACT)
      : undefined,
  );
  /** The player, while one of their answers waits for its text. */
  private readonly answering = computed(() => (this.desk.last()?.placeholderOption ? this.player() : undefined));
  /**
   * Who was selected before an answer switched to the player; empty when there is nobody to return
   * to.
   */
  private spokeBefore = '';

  readonly elligibleContacts = computed(() => {
    const contacts = this.noOwnContacts() ? this.offered() : this.chosen();
    const player = this.answering();
    return !player || contacts.some(({ id }) => id === player.id) ? contacts : [...contacts, player];
  });

  /** Somebody has to give the author a character. Before cast and rights have arrived, nobody knows. */
  readonly hasNobody = computed(
    () =>
      this.right() !== undefined && !!this.desk.mirror()?.has('contacts', 'role') && !this.elligibleContacts().length,
  );

  /**
   * Two names are joined, as in "Mara & Pym"; from three on, the general text is used without
   * names.
   */
  readonly typingMessage = computed(() => {
    const { uid } = this.desk.author;
    const others = this.desk.live.typings().filter(({ id, at }) => id !== uid && at > this.now() - MARK_LASTS_MS);
    const names = others.map(({ n }) => n);
    const { isTyping, areTyping, multipleTyping } = this.texts;
    if (names.length > 2) return multipleTyping;
    return names.length ? `${names.join(' & ')} ${names.length === 1 ? isTyping : areTyping}` : '';
  });

  constructor() {
    effect(onCleanup => {
      const { uid } = this.desk.author;
      const { live } = this.desk;
      const sceneId = live.sceneId();
      if (!uid || !sceneId || live.isClosed()) return;
      // Untracked, so that only what is read above starts the watches anew, not whatever place()
      // reads.
      const place = untracked(() => live.place('authors', uid));
      // If the list fails, the contacts heard last stay. If the right fails, it becomes null,
      // which counts as heard, so hasNobody can still decide.
      const lost = () => {};
      const stops = [
        this.documents.watchList(
          [...place, 'contacts'],
          {},
          found => this.ownContacts.set(new Set(found.map(({ id }) => id))),
          lost,
        ),
        this.documents.watch<FellowRight>(
          place,
          right => this.right.set(right),
          () => this.right.set(null),
        ),
      ];
      onCleanup(() => stops.forEach(stop => stop()));
    });
    // A new line is written as somebody who may speak here. One that is corrected stays with whoever says it.
    effect(() => {
      const contacts = this.elligibleContacts();
      const { selectedContact, inputMode } = this.desk;
      if (inputMode() === 'editing' || contacts.some(({ id }) => id === selectedContact())) return;
      selectedContact.set(contacts[0]?.id ?? '');
    });
    effect(() => {
      const isAnswering = !!this.answering();
      const { selectedContact, inputMode } = this.desk;
      if (inputMode() !== 'creating') return;
      // Untracked, so an author who picks another speaker for an answer isn't switched back to the
      // player at once.
      const speaks = untracked(selectedContact);
      if (isAnswering && speaks !== USER_CONTACT) {
        this.spokeBefore = speaks;
        selectedContact.set(USER_CONTACT);
      } else if (!isAnswering && this.spokeBefore) {
        // Returns to the earlier speaker only if the player is still selected; a choice made in
        // the meantime stays.
        if (speaks === USER_CONTACT) selectedContact.set(this.spokeBefore);
        this.spokeBefore = '';
      }
    });
    const clock = setInterval(() => {
      // Time has to move only while a message is shown, because only then can a mark lapse.
      if (untracked(this.typingMessage)) this.now.set(Date.now());
    }, LOOKS_AGAIN_MS);
    // Since the interval leaves the time alone while nothing is shown, it is brought up to date
    // when marks arrive. Otherwise lapsed ones could still pass as fresh.
    effect(() => {
      this.desk.live.typings();
      this.now.set(Date.now());
    });
    inject(DestroyRef).onDestroy(() => clearInterval(clock));
  }

  /** Others see who is being written as, not who writes. */
  async logTyping(): Promise<void> {
    const { desk } = this;
    const now = Date.now();
    if (!desk.inputText() || now < this.lastMark + OWN_MARK_MS) return;
    // Set before anything is awaited, so that further keystrokes don't send a second mark. A
    // failed write isn't repeated until the 8 seconds are over.
    this.lastMark = now;
    const { uid } = desk.author;
    const n = desk.mirror()?.contactsById[desk.selectedContact()]?.n ?? 'Somebody';
    // The date is for other devices to judge, so it comes from the shared clock and not from this
    // one.
    const at = await this.clock.now();
    await this.documents.set(desk.live.place('typings', uid), { id: uid, n, at }).catch(() => {});
  }

  async unlogTyping(): Promise<void> {
    if (!this.lastMark) return;
    this.lastMark = 0;
    await this.documents.delete(this.desk.live.place('typings', this.desk.author.uid)).catch(() => {});
  }

  selectContact({ id }: StudioContact): void {
    this.desk.selectedContact.set(id);
    // While a mark is recent, it is written again at once with the new name. An older one is left
    // to the next call of logTyping().
    if (Date.now() > this.lastMark + OWN_MARK_MS) return;
    this.lastMark = 0;
    void this.logTyping();
  }
}
