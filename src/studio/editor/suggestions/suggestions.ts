/**
 * Asks a language model for further answers, ways and pictures, and accepts or discards what was suggested. There is no
 * model yet: each request is prepared whole, and then only written to the console.
 */
import { inject } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { LocalizationService } from '../../../localization/localization';
import { Overlays } from '../../../platform/overlays';
import { EventsService } from '../../../platform/events';
import { NavigationService } from '../../../shell/navigation';
import { SignalService } from '../../../shell/signal';
import { Graph } from '../../item-graph';
import type { StudioItem } from '../../records';
import { Composing } from '../composing';
import { EditorDesk } from '../desk';
import type { Suggested } from '../scene-works';
import { readSamples, shadow_compileLinearDialog, type ModelMessage } from './requests';
import { InputField } from '../screen/input-field';
import {
  findFollowingItem,
  findPreviousItem,
  hasOwnAnswer,
  isSuggested,
  placeholderOf,
  realOptionOf,
  type Entry,
} from './walks';

const PROMPTS = 'assets/prompts/editor';
const TOAST_MS = 3_000;
// A scene that is done makes way for the next one.
const LEAVES_AFTER_MS = 5_000;
/**
 * All three delays count from the same moment, so they must keep this order: the editor closes at
 * 5 seconds, the next one opens at 8, and the event goes out at 14, six seconds after that.
 */
const OPENS_AFTER_MS = 8_000;
const GOES_ON_AFTER_MS = 14_000;

/**
 * Has to be created in an injection context, as its fields call `inject`. The graph and the
 * contacts are taken once, at creation, so the walks describe the scene as it was then, whereas
 * `waiting` reads the desk anew.
 */
export class Suggestions {
  private readonly desk = inject(EditorDesk);
  private readonly composing = inject(Composing);
  private readonly field = inject(InputField);
  private readonly navigation = inject(NavigationService);
  private readonly events = inject(EventsService);
  private readonly overlays = inject(Overlays);
  private readonly signal = inject(SignalService);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  private readonly graph = new Graph(this.desk.pathway());
  private readonly contacts = this.desk.mirror()?.contactsById ?? {};

  /**
   * If the focused line is not a waiting decision, the list is empty and nothing is fetched or
   * shown.
   */
  async shadow_createAlternativeOptionForFocusedItem(instructions = ''): Promise<void> {
    await this.createAlternativeOptions(
      this.waiting().filter(({ i }) => i === this.desk.focusedStepId()),
      instructions,
    );
  }

  async shadow_createAlternativeOptionWithInput(): Promise<void> {
    const instructions = await this.askInstructions();
    if (instructions) await this.shadow_createAlternativeOptionForFocusedItem(instructions);
  }

  /**
   * The cut comes before decisions with an unknown speaker are dropped, so fewer than `max`
   * requests may go out.
   */
  async shadow_createAlternativeOptions(max: number): Promise<void> {
    console.log(this.desk.path(), this.desk.pathway());
    await this.createAlternativeOptions(this.waiting().slice(0, max));
  }

  /** Then the next scene has its turn, where the storyboard has left a list of them. */
  async shadow_createAlternativeOptionForAllItems(): Promise<void> {
    const decisions = this.waiting();
    console.log(decisions);
    // False only if the prompts could not be read. A scene without waiting decisions counts as
    // finished, so it does not hold up the scenes after it.
    if (!(await this.createAlternativeOptions(decisions))) return;
    console.log('All branchings have been received!');
    const next = this.desk.project.store_incompleteScenes?.find(({ done }) => !done);
    if (!next) return;
    // Marked in the shared list before the timers start, so that the next run picks the scene
    // after this one.
    next.done = true;
    const projectId = this.desk.projectId();
    setTimeout(() => this.navigation.pop(), LEAVES_AFTER_MS);
    setTimeout(() => this.navigation.pushCUGC_editor(projectId, next.id), OPENS_AFTER_MS);
    setTimeout(() => this.events.publish('shadow_createAlternativeOptionForAllItems'), GOES_ON_AFTER_MS);
  }

  shadow_createAlternativePath(): void {
    console.warn('Alternative-path generation is disabled.');
  }

  async shadow_createAlternativePathWithInput(): Promise<void> {
    if (await this.askInstructions()) this.shadow_createAlternativePath();
  }

  /** A picture for the moment at which the player decides. */
  async shadow_requestImage(): Promise<void> {
    const decision = this.desk.focused();
    if (!decision?.spl) return;
    const prompts = await this.readPrompts('suggestImage');
    if (!prompts) return;
    // Built as for a further answer, so here too the "OPTION 2" mark stands behind the decision.
    const content = this.dialogueAround(decision, decision.n);
    this.aiInvocationDisabled('invokeReviewModel', 'claude-sonnet-4-20250514', [
      { role: 'system', content: prompts[0] },
      { role: 'user', content },
    ]);
  }

  shadow_test(): void {
    const messages: ModelMessage[] = [
      { role: 'user', content: 'Hello, who are you? What is your exact model number?' },
    ];
    this.aiInvocationDisabled('invokeTestModel', 'gpt-4.1', messages);
    this.aiInvocationDisabled('invokeBranchModel', 'gemini-2.5-flash', messages);
    this.aiInvocationDisabled('invokeReviewModel', 'claude-opus-4-20250514', messages);
  }

  /** The line itself, and all that was suggested before and behind it without a gap. */
  async acceptPreviousAndFollowingSuggestions(item: StudioItem): Promise<void> {
    const [before, behind] = this.suggestedAround(item);
    const others = [...before, ...behind].map(({ item: { i }, option }) => ({ id: i, optionId: option?.i }));
    await this.desk.change('accept', { id: item.i, others });
  }

  /** The same lines go. Where they begin with an answer, it waits for a text again. */
  async deletePreviousAndFollowingSuggestions(item: StudioItem): Promise<void> {
    const stored = this.graph.find(item.i);
    if (!stored) return;
    const [before, behind] = this.suggestedAround(item);
    // For a decision this is its first suggested answer, whichever one is shown. A plain line has
    // none.
    const own: Entry = { item: stored, option: stored.o?.find(({ sugg }) => sugg) };
    // The lines before come nearest first. Reversed, the run reads from start to end, and its
    // first entry is where the suggestions begin.
    const run = [...before.reverse(), own, ...behind];
    const [first] = run;
    // A decision at the front without a suggested answer has nothing to give back, so nothing is
    // discarded, not even what follows it.
    if (first.item.spl && !first.option) return;
    // Plain lines go whole, and so do decisions inside the run whose answers are all suggested or
    // placeholders. A decision that opens the run or has an answer of its own stays and loses only
    // the suggested one. For "Psst", a fork with "Go" and a suggested "Stay", then "Why?", this
    // gives the ids of both lines, and the fork's id with that of "Stay".
    const suggested = run.flatMap(({ item: { i: id, ...held }, option }): Suggested[] => {
      const keepsDecision = id === first.item.i || hasOwnAnswer({ i: id, ...held });
      if (!held.spl || !keepsDecision) return [{ id }];
      return option?.sugg ? [{ id, optionId: option.i }] : [];
    });
    await this.desk.change('discard', { suggested });
  }

  private suggestedAround({ i, n }: StudioItem): [before: Entry[], behind: Entry[]] {
    const unbroken = (entries: Entry[]) => {
      const end = entries.findIndex(entry => !isSuggested(entry));
      return end < 0 ? entries : entries.slice(0, end);
    };
    // A way may lead back to the line it started from, which must not count twice.
    const behind = findFollowingItem(this.graph, n).filter(({ item }) => item.i !== i);
    return [unbroken(findPreviousItem(this.graph, i)), unbroken(behind)];
  }

  /** Decisions with one answer that has a text, and one that waits for it. */
  private waiting(): StudioItem[] {
    // Only the exact text "Option 2" counts as waiting. "Yes" and "No" together do not qualify,
    // but an answer that still reads "Option 1" passes as a real one.
    return this.desk.pathway().filter(item => placeholderOf(item) && realOptionOf(item));
  }

  /** Answers whether all requests went out. */
  private async createAlternativeOptions(decisions: readonly StudioItem[], instructions = ''): Promise<boolean> {
    // Without a known speaker the decision's own words would be missing from the dialogue, and the
    // mark would stand there alone.
    const known = decisions.filter(decision => this.contacts[realOptionOf(decision)?.c ?? '']);
    if (!known.length) return true;
    const prompts = await this.readPrompts('createAlternativeOption', 'createAlternativeOption_samples');
    if (!prompts) return false;
    const [system, samples] = prompts;
    for (const decision of known) {
      // Follows the written answer, whichever one the author has on show.
      const dialogue = this.dialogueAround(decision, realOptionOf(decision)?.n);
      const content = instructions ? `${dialogue}\n\n=> ${instructions}` : dialogue;
      await this.showWorking();
      this.aiInvocationDisabled('invokeBranchModel', 'gemini-2.5-pro', [
        { role: 'system', content: system },
        ...readSamples(samples),
        { role: 'user', content },
      ]);
    }
    return true;
  }

  private dialogueAround(decision: StudioItem, next: string | null | undefined): string {
    // The walk goes backwards from the decision, but the dialogue is told from the start.
    const previous = findPreviousItem(this.graph, decision.i).reverse();
    return shadow_compileLinearDialog(decision, previous, findFollowingItem(this.graph, next), this.contacts);
  }

  /**
   * Every request ends here. The spec reads the messages as the fourth argument of the warning, so
   * their place matters.
   */
  private aiInvocationDisabled(functionName: string, model: string, messages: readonly ModelMessage[]): void {
    console.warn('AI invocation is disabled.', functionName, model, messages);
  }

  /**
   * All files or none, in the order of the names. `fetch` does not reject on an error status,
   * hence the look at `ok`; either kind of failure ends in the alert and null.
   */
  private async readPrompts(...names: string[]): Promise<string[] | null> {
    try {
      const files = await Promise.all(names.map(name => fetch(`${PROMPTS}/${name}.txt`)));
      // The inner `await` matters: without it, a body that fails to load would reject past the
      // `catch`, and no alert would come.
      if (files.every(({ ok }) => ok)) return await Promise.all(files.map(file => file.text()));
    } catch (error) {
      console.warn('[studio]', error);
    }
    this.signal.alertNoConnection(this.texts.signal_blank);
    return null;
  }

  private askInstructions(): Promise<string | null> {
    return this.ask.askText({ header: 'Instructions', placeholder: 'Enter instructions' });
  }

  private async showWorking(): Promise<void> {
    const toast = await this.overlays.createToast({
      cssClass: 'BLM__TOAST',
      color: 'primary',
      message: 'Working...',
      duration: TOAST_MS,
      position: 'bottom',
      positionAnchor: this.field.composer,
    });
    await toast.present();
  }
}
