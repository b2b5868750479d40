/** Knows the story worlds and which of them each applet shows. */
import { inject, Injectable } from '@angular/core';
import { Documents } from '../platform/documents';
import { worldOf } from './story-worlds';
import { VariasService } from '../shell/variables/varias';

/** The applets that show a world's content: photos, achievements, socials, contests and themes. */
export type ContextFlag = 'pho' | 'ach' | 'soc' | 'con' | 'thm';

export interface ContextInfo extends Partial<Record<ContextFlag, boolean>> {
  id: string;
  /** Title. */
  t: string;
  /** Order. */
  ord?: number;
}

const CURRENT = {
  pho: 'current_photos_context',
  ach: 'current_achievements_context',
  soc: 'current_socials_context',
  con: 'current_contests_context',
  thm: 'current_themes_context',
} satisfies Record<ContextFlag, string>;

const LAST_USED = 'last_used_context';
const FLAGS = Object.keys(CURRENT) as ContextFlag[];

const LAST_ORDER = 999;

@Injectable({ providedIn: 'root' })
export class ContextService {
  private readonly documents = inject(Documents);
  private readonly varias = inject(VariasService);

  availableContexts: readonly ContextInfo[] = [];
  currentContext: ContextInfo | null = null;
  private readonly currentByFlag: Partial<Record<ContextFlag, ContextInfo>> = {};
  private loading: Promise<void> | null = this.load();

  /** Who asks after a failed try brings about another one. */
  get ready(): Promise<void> {
    return (this.loading ??= this.load());
  }

  async getAvailableContexts(flag: ContextFlag): Promise<ContextInfo[]> {
    await this.ready;
    return this.availableContexts.filter(context => context[flag]);
  }

  async getContextById(id: string): Promise<ContextInfo | undefined> {
    await this.ready;
    const wanted = worldOf(id)?.context ?? id;
    return this.availableContexts.find(context => context.id === wanted);
  }

  async getCurrentFor(flag: ContextFlag): Promise<ContextInfo | null> {
    const [first] = await this.getAvailableContexts(flag);
    const remembered = this.currentByFlag[flag] ?? (await this.findRemembered(flag)) ?? first;
    // The player may have chosen meanwhile.
    return (this.currentByFlag[flag] ??= remembered) ?? null;
  }

  /** False, and nothing changes, when the context is not for that applet. */
  async setCurrentFor(flag: ContextFlag, id: string): Promise<boolean> {
    const context = await this.getContextById(id);
    return context?.[flag] ? this.setCurrentContext(context.id) : false;
  }

  /** Makes a world current in every applet that has content for it. */
  async setCurrentContext(id: string): Promise<boolean> {
    const context = await this.getContextById(id);
    if (!context) return false;
    this.currentContext = context;
    void this.varias.keepHere(LAST_USED, context.id);
    for (const flag of FLAGS.filter(name => context[name])) {
      this.currentByFlag[flag] = context;
      await this.varias.keepHere(CURRENT[flag], context.id);
    }
    return true;
  }

  getCurrentPhotosContext = () => this.getCurrentFor('pho');
  setCurrentPhotosContext = (id: string) => this.setCurrentFor('pho', id);
  getCurrentAchievementsContextAsync = () => this.getCurrentFor('ach');
  setCurrentAchievementsContext = (id: string) => this.setCurrentFor('ach', id);
  getCurrentSocialsContext = () => this.getCurrentFor('soc');
  setCurrentSocialsContext = (id: string) => this.setCurrentFor('soc', id);
  getCurrentContestsContext = () => this.getCurrentFor('con');
  setCurrentContestsContext = (id: string) => this.setCurrentFor('con', id);
  getCurrentThemesContext = () => this.getCurrentFor('thm');
  setCurrentThemesContext = (id: string) => this.setCurrentFor('thm', id);

  private async load(): Promise<void> {
    try {
      const found = await this.documents.list<Omit<ContextInfo, 'id'>>(['contexts']);
      this.availableContexts = found
        .map(({ id, data }) => ({ ...data, id }))
        .sort((a, b) => (a.ord ?? LAST_ORDER) - (b.ord ?? LAST_ORDER));
    } catch (error) {
      console.error('[contexts]', error);
      this.loading = null;
    }
  }

  /** A context that was taken away, or has nothing for the applet any more, is passed over. */
  private async findRemembered(flag: ContextFlag): Promise<ContextInfo | null> {
    for (const variable of [CURRENT[flag], LAST_USED]) {
      const context = await this.getContextById(String(await this.varias.getVariable(variable)));
      if (context?.[flag]) return context;
    }
    return null;
  }
}
