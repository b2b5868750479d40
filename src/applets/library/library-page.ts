/** The town's library and historical society, with its exhibitions. */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import type { ViewDidEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { VariasService } from '../../shell/variables/varias';
import { HomescreenService } from '../../home/homescreen';
import { onBack } from '../../kit/back';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { DataService } from '../../shell/data';
import { hideSplash } from '../../shell/launch-cover';
import { VibrationService } from '../../shell/vibration';
import { LibraryCatalogService } from './catalog';
import { ExhibitReader } from './exhibit-reader';
import { Exhibit, line, meta, monogram } from './exhibits';
import { LibCover } from './lib-cover';

/**
 * The key under which the ids of opened exhibits are kept, as a list of strings.
 */
const READ = 'library_read';
/**
 * How many exhibits go into the rail before the list takes over.
 */
const IN_RAIL = 4;

/**
 * The catalogue holds the exhibits, and this page holds what is done with them: which view is
 * open, which exhibit is in the reader, how far its pages have come, and which ones have been
 * opened. A tap goes through `open`, which either shows the notice for one that is still to come,
 * or marks the exhibit, puts it in the reader at once and lets `bring` fill in its pages.
 */
@Component({
  selector: 'app-library',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ExhibitReader, IconComponent, IonContent, LibCover, NgTemplateOutlet],
  host: { class: 'ion-page' },
  templateUrl: './library-page.html',
  styleUrl: './library-page.scss',
})
export class LibraryPage implements ViewDidEnter {
  private readonly varias = inject(VariasService);
  private readonly data = inject(DataService);
  private readonly vibration = inject(VibrationService);
  private readonly localization = inject(LocalizationService);
  private readonly injector = inject(Injector);
  protected readonly catalog = inject(LibraryCatalogService);
  protected readonly texts = this.localization.texts;
  private readonly content = viewChild(IonContent);

  protected readonly view = signal<'gallery' | 'index' | 'about'>('gallery');
  protected readonly expose = signal<Exhibit | null>(null);
  protected readonly exposeState = signal<'loading' | 'loaded' | 'failed'>('loading');
  protected readonly soonExhibit = signal<Exhibit | null>(null);
  private readonly read = signal<readonly string[]>([]);
  /**
   * Where the gallery stood when it was left, in pixels, so that `backToGallery` can return there.
   */
  private galleryScroll = 0;

  /**
   * A failed load counts only while there is no society to show. With one already there, the page
   * stays up despite the error.
   */
  protected readonly loadFailed = computed(() => this.catalog.metaError && !this.catalog.society);
  /**
   * The first exhibit flagged as featured, or else the first of all. With an empty catalogue it is
   * undefined.
   */
  protected readonly featured = computed(
    () => this.catalog.exhibits.find(({ featured }) => featured) ?? this.catalog.exhibits[0],
  );
  /**
   * The second test matters when no exhibit is flagged: the first one then stands in as featured,
   * and would otherwise appear a second time here.
   */
  private readonly others = computed(() =>
    this.catalog.exhibits.filter(exhibit => !exhibit.featured && exhibit !== this.featured()),
  );
  /**
   * With seven others, the first four are here and `listExhibits` has the remaining three. With
   * four or fewer, that list is empty.
   */
  protected readonly railExhibits = computed(() => this.others().slice(0, IN_RAIL));
  protected readonly listExhibits = computed(() => this.others().slice(IN_RAIL));

  /**
   * Exhibits that are still to come count on neither side. The opened ones are counted among the
   * catalogue's own, so a stored id that is no longer in it adds nothing: three exhibits, one of
   * them to come, and a stored `gone` give 0 of 2.
   */
  protected readonly openedLabel = computed(() => {
    const openable = this.catalog.exhibits.filter(({ soon }) => !soon);
    const opened = openable.filter(({ id }) => this.isRead(id)).length;
    return `${opened} ${this.texts.library_of} ${openable.length} ${this.texts.library_opened}`;
  });
  protected readonly allLabel = computed(() => `${this.catalog.exhibits.length} ${this.texts.library_exhibitions}`);

  protected readonly monogram = monogram;

  constructor() {
    void this.localization.complete();
    void inject(HomescreenService).registerAppletUsageByRoute('/applets/library');
    void this.catalog.loadStore();
    // The list is copied, so the signal does not share its array with the store. If reading fails,
    // the signal is left as it was.
    void this.varias
      .getArray<string>(READ)
      .then(read => this.read.set([...read]))
      .catch(() => {});
    onBack(
      () => this.view() !== 'gallery',
      () => this.backToGallery(),
    );
    // The signal itself is the condition: it holds an exhibit while the notice is open, and null
    // otherwise.
    onBack(this.soonExhibit, () => this.closeSoon());
  }

  /**
   * Ionic can keep a page alive and enter it again without running the constructor, so the
   * catalogue is asked for here too. That is how one that arrived later gets onto the page.
   */
  ionViewDidEnter(): void {
    this.data.showHomescreen = true;
    void this.catalog.loadStore();
    hideSplash();
  }

  protected isRead(id: string): boolean {
    return this.read().includes(id);
  }

  /**
   * Inside the arrow, `meta` is the imported function and not this field. The field adds the
   * texts, so the template passes just the exhibit. `line` works the same way.
   */
  protected meta = (exhibit: Exhibit) => meta(exhibit, this.texts);
  protected line = (exhibit: Exhibit) => line(exhibit, this.texts);

  protected async open(exhibit: Exhibit): Promise<void> {
    void this.vibration.click();
    if (exhibit.soon) return this.soonExhibit.set(exhibit);
    void this.mark(exhibit.id);
    // The reader opens with what is at hand, either the catalogue's copy or the entry that was
    // tapped, and does not wait for the pages.
    this.expose.set(this.catalog.exhibitSync(exhibit.id) ?? exhibit);
    await this.bring(exhibit.id);
  }

  /** The pages of the exhibit that is open. */
  protected async bring(id: string): Promise<void> {
    this.exposeState.set(this.expose()?.blocks?.length ? 'loaded' : 'loading');
    const full = await this.catalog.getExhibit(id);
    // The reader may have been closed, or another exhibit opened, during the wait. Without this
    // check a late answer would replace what is open now.
    if (this.expose()?.id !== id) return;
    if (full) this.expose.set(full);
    this.exposeState.set(full ? 'loaded' : 'failed');
  }

  protected closeSoon(): void {
    this.soonExhibit.set(null);
  }

  protected async show(view: 'index' | 'about'): Promise<void> {
    void this.vibration.click();
    // Read before the view changes, as the scroll position belongs to what is drawn now. Going
    // from the index to the about view must not overwrite it, hence the test for the gallery.
    if (this.view() === 'gallery') this.galleryScroll = (await this.content()?.getScrollElement())?.scrollTop ?? 0;
    this.view.set(view);
    this.scrollTo(0);
  }

  protected leaveView(): void {
    this.backToGallery();
    void this.vibration.click();
  }

  protected backToGallery(): void {
    this.view.set('gallery');
    this.scrollTo(this.galleryScroll);
  }

  /** By its button, which the finger feels. */
  protected dismissSoon(): void {
    this.closeSoon();
    void this.vibration.click();
  }

  /** Once the view is drawn, and has its height. */
  private scrollTo(top: number): void {
    // The injector is handed over because this runs from taps, outside an injection context, where
    // `afterNextRender` could not find one by itself.
    afterNextRender(() => void this.content()?.scrollToPoint(0, top, 0), { injector: this.injector });
  }

  /** Marks that have not been read yet are not lost. */
  private async mark(id: string): Promise<void> {
    // The mark shows at once from memory. The stored list is then read and extended, so ids from
    // earlier visits are kept.
    this.read.update(read => (read.includes(id) ? read : [...read, id]));
    // A failed read gives null and ends here without writing, so a short list never replaces a
    // longer one that could not be read.
    const stored = await this.varias.getArray<string>(READ).catch(() => null);
    if (!stored || stored.includes(id)) return;
    stored.push(id);
    // A new array, because the signal compares by identity and would not notice a push into the
    // same one. `setArray` gets just the key, so the id reaches the store through the array that
    // `getArray` handed out.
    this.read.set([...stored]);
    await this.varias.setArray(READ);
  }
}
