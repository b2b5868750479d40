/** The categories of community stories: their titles, which are read once, and their signs. */
import { inject, Injectable } from '@angular/core';
import { Documents } from '../../platform/documents';

interface StoredCategories {
  categories?: { i: string; t?: string }[];
}

const ICONS: Readonly<Record<string, string>> = {
  crime: 'magnifying-glass',
  romance: 'heart',
  horror: 'ghost',
  driftglass: 'jar',
};

export function categoryIcon(id: string): string {
  return Object.hasOwn(ICONS, id) ? ICONS[id] : 'tag';
}

@Injectable({ providedIn: 'root' })
export class Categories {
  private readonly documents = inject(Documents);
  private titles: Promise<ReadonlyMap<string, string>> | null = null;

  /** By id. After a failure the next who asks tries again. */
  loadTitles(): Promise<ReadonlyMap<string, string>> {
    this.titles ??= this.read();
    this.titles.catch(() => (this.titles = null));
    return this.titles;
  }

  private async read(): Promise<ReadonlyMap<string, string>> {
    const stored = await this.documents.get<StoredCategories>(['editor', 'categories']);
    return new Map((stored?.categories ?? []).map(({ i, t }) => [i, t || i]));
  }
}
