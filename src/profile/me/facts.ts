/** Four numbers of the player's time in town, each 0 when it cannot be read. */
import { computed, inject, Injectable, signal } from '@angular/core';
import { StoryRecords } from '../../engine/records';
import { VariasService } from '../../shell/variables/varias';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { LocalizationService } from '../../localization/localization';

/**
 * Whole days are counted in spans of 24 hours, not by calendar date.
 */
const DAY_MS = 86_400_000;
/**
 * A completed chat is a key such as var_ech_ann_cmp or var_scn_ann_cmp. One with rpl_ right after
 * the prefix, such as var_ech_rpl_ann_cmp, is not counted.
 */
const COMPLETED_CHAT = /^var_(ech|scn)_(?!rpl_).*_cmp$/;

export interface ProfileFact {
  value: string;
  label: string;
}

@Injectable()
export class Facts {
  private readonly varias = inject(VariasService);
  private readonly records = inject(StoryRecords);
  private readonly catalogue = inject(SpinoffsService);
  private readonly localization = inject(LocalizationService);

  /**
   * Holds bare pairs of name and number, empty until the first load; the wording is added in the
   * computed below.
   */
  private readonly counts = signal<readonly (readonly [what: string, count: number])[]>([]);
  readonly facts = computed((): readonly ProfileFact[] =>
    this.counts().map(([what, count]) => ({ value: String(count), label: this.labelOf(what, count) })),
  );

  async loadFacts(): Promise<void> {
    // All four reads start here, side by side. The keys double as the stems of the text keys in
    // labelOf, and their order is the order in which the facts appear.
    const sources = { day: this.days(), chat: this.chats(), minigame: this.minigames(), story: this.stories() };
    // Each source catches its own failure, so one that cannot be read becomes 0 and the other
    // three still arrive.
    const counts = Object.entries(sources).map(async ([what, source]) => [what, await source.catch(() => 0)] as const);
    this.counts.set(await Promise.all(counts));
  }

  private async days(): Promise<number> {
    const first = await this.varias.getVariable('usr_init');
    // The first day counts as 1: a start 36 hours ago gives floor(1.5) + 1 = 2. A start that lies
    // ahead of the phone's clock is held at day 1, and so is a missing one.
    return typeof first === 'number' ? Math.max(0, Math.floor((Date.now() - first) / DAY_MS)) + 1 : 1;
  }

  private async chats(): Promise<number> {
    return (await this.varias.returnVariables()).filter(key => COMPLETED_CHAT.test(key)).length;
  }

  private async minigames(): Promise<number> {
    const won = (await this.records.read<Record<string, unknown[]>>('minigames_completed')) ?? {};
    // Adds up the lengths of the lists: two levels in one game and one in another make 3.
    return Object.values(won).reduce((sum, levels) => sum + levels.length, 0);
  }

  private async stories(): Promise<number> {
    // The list is read only after both calls have finished, as live and touched are taken from it
    // below.
    await this.catalogue.getSpinoffs();
    await this.catalogue.refreshRunning();
    // Only an explicit false excludes a story; one without a live value still counts.
    return this.catalogue.spinoffs.filter(({ live, touched }) => live !== false && touched).length;
  }

  private labelOf(what: string, count: number): string {
    const find = (form: string) => this.localization.find(`me_stats_${form}`);
    const plural = pluralOf(this.localization.lang, count);
    const many = find(what === 'story' ? 'stories' : `${what}s`) ?? '';
    if (plural === 'one') return find(what) ?? many;
    // The few form exists for languages that have one. The || also steps over the false of a
    // failed comparison and over an empty text, which ?? would let through.
    return (plural === 'few' && find(what === 'story' ? 'stories_few' : `${what}s_few`)) || many;
  }
}

function pluralOf(language: string, count: number): string {
  try {
    // Throws a RangeError on a malformed language tag, such as one with an underscore; the catch
    // then tells only 1 from the rest.
    return new Intl.PluralRules(language.toLowerCase()).select(count);
  } catch {
    return count === 1 ? 'one' : 'other';
  }
}
