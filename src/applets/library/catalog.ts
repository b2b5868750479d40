/** The museum's society and exhibits, each read once a run. */
import { inject, Injectable } from '@angular/core';
import { Documents } from '../../platform/documents';
import { liveFields } from '../../platform/live-fields';
import { Exhibit, LibrarySociety } from './exhibits';

/** `library/store`: exhibits may come without their blocks. */
interface LibraryStore {
  society?: LibrarySociety;
  exhibits?: (Exhibit | null)[];
}

/** What is broken in an exhibit is left out, and the rest shows. */
function sound({ blocks, ...exhibit }: Exhibit): Exhibit {
  return Array.isArray(blocks) ? { ...exhibit, blocks: blocks.filter(block => block?.type) } : exhibit;
}

@Injectable({ providedIn: 'root' })
export class LibraryCatalogService extends liveFields({
  society: null as LibrarySociety | null,
  exhibits: [] as readonly Exhibit[],
  /** The last read has failed. */
  metaError: false,
}) {
  private readonly documents = inject(Documents);
  private readonly full = new Map<string, Exhibit>();
  private storeLoaded = false;
  private storePromise: Promise<void> | null = null;

  /** A read that fails is tried again by the next call. */
  async loadStore(): Promise<void> {
    if (this.storeLoaded) return;
    await (this.storePromise ??= this.readStore().finally(() => (this.storePromise = null)));
  }

  /** With its blocks, or null where they can't be had. */
  async getExhibit(id: string): Promise<Exhibit | null> {
    const known = this.full.get(id);
    if (known?.blocks?.length) return known;
    try {
      const exhibit = await this.documents.get<Exhibit>(['library', 'exhibits', 'exhibits', id]);
      if (exhibit) {
        this.full.set(id, sound({ ...exhibit, id }));
        return this.full.get(id)!;
      }
      console.warn(`[library] exhibit doc ${id} not found`);
    } catch (error) {
      console.warn(`[library] exhibit doc ${id} fetch failed`, error);
    }
    return known ?? null;
  }

  exhibitSync(id: string): Exhibit | undefined {
    return this.full.get(id) ?? this.exhibits.find(exhibit => exhibit.id === id);
  }

  private async readStore(): Promise<void> {
    try {
      const store = await this.documents.get<LibraryStore>(['library', 'store']);
      this.metaError = !store?.society;
      if (!store?.society) return console.warn(`[library] store doc ${store ? 'without society' : 'not found'}`);
      const listed = Array.isArray(store.exhibits) ? store.exhibits : [];
      const exhibits = listed.flatMap(exhibit => (exhibit?.id && exhibit.title ? sound(exhibit) : []));
      for (const exhibit of exhibits) if (exhibit.blocks?.length) this.full.set(exhibit.id, exhibit);
      this.exhibits = exhibits;
      this.society = store.society;
      this.storeLoaded = true;
    } catch (error) {
      this.metaError = true;
      console.warn('[library] store doc fetch failed', error);
    }
  }
}
