/** Texts that describe a story, each under a name of its own, for those who go on writing it. */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IconComponent } from '../../../kit/icon';
import { iconFile } from '../../../kit/icon-names';
import { PageComponent } from '../../../kit/page';
import { LocalizationService } from '../../../localization/localization';
import { Documents } from '../../../platform/documents';
import { Overlays } from '../../../platform/overlays';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import type { ProjectContext } from '../../records';
import { openProject } from '../open-project';
import { ContextBlock, type TypedContext } from './context-block';
import { ContextMark } from './context-mark';

/**
 * How long the toast stays if nobody closes it first, in milliseconds.
 */
const TOAST_MS = 1_000;

@Component({
  selector: 'app-context',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, IconComponent, ContextBlock, ContextMark],
  template: `
    <blm-page title="Context">
      @if (project.isReady() && project.mirror(); as mirror) {
        <p>Erforderlich: genre, gameplay, assistant, assistant_player</p>
        @for (context of mirror.contexts; track context.id) {
          <app-context-block
            [context]="context"
            [place]="placeOf(context.id)"
            [save]="pushContext"
            (deleted)="deleteContext(context)"
          />
        }
        <form (submit)="createContext($event)">
          <app-context-mark [identifier]="identifier()" />
          <input
            type="text"
            autocomplete="off"
            autocapitalize="off"
            spellcheck="false"
            aria-label="New context"
            placeholder="New context"
            [value]="identifier()"
            (input)="identifier.set($any($event.target).value)"
          />
          <button type="submit" aria-label="Create"><blm-icon name="plus" /></button>
        </form>
      }
    </blm-page>
  `,
  styles: `
    @use 'name';

    p {
      margin: 0 20px 1.25rem;
      color: var(--card-text);
      line-height: 1.5;
      overflow-wrap: anywhere;
    }
    app-context-block,
    form {
      margin: 0 16px 0.625rem;
    }
    form {
      @include name.row;
      padding: 0.375rem;
      border: 2px dashed var(--card-line);
      border-radius: 1rem;
    }
    button {
      flex: none;
      width: 44px;
      height: 44px;
      color: var(--blm-color-positive-1);
      font-size: 1.25rem;
    }
  `,
})
export class ContextPage {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(LocalizationService).texts;

  /**
   * The template shows the blocks and the form once the project is ready and has a mirror, so
   * nothing can be created or deleted before that.
   */
  protected readonly project = openProject(['contexts']);
  protected readonly identifier = signal('');

  /**
   * Adds a record with the typed title `t` and an empty text `d`. An empty title does nothing, and
   * the input keeps its text when storing fails.
   */
  protected async createContext(event: Event): Promise<void> {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    const t = this.identifier();
    if (!t) return;
    const isCreated = await this.write('Created', () => this.documents.add(this.placeOf(), { t, d: '' }));
    // Clears the input only if it still holds what was sent. Whoever sends "genre" and types
    // "gameplay" while it is being stored keeps "gameplay".
    if (isCreated && this.identifier() === t) this.identifier.set('');
  }

  /** What a co-author has deleted meanwhile does not come back. */
  protected pushContext = async ({ id }: ProjectContext, typed: TypedContext, read: string): Promise<boolean> => {
    // Without a mirror this is undefined, which counts as not there: nothing is stored then, and
    // the block gets false.
    const isThere = this.project.mirror()?.contexts.some(context => context.id === id);
    const isStored = !!isThere && (await this.storing.storeTexts(this.placeOf(id), typed, { t: read, d: read }));
    // Not awaited, so the block learns the result without waiting for the toast. `storeTexts`
    // takes no callback here, unlike the call in `write`, so the toast is shown from this method.
    if (isStored) void this.toast('Saved');
    return isStored;
  };

  protected deleteContext({ id }: ProjectContext): void {
    void this.write('Deleted', () => this.documents.delete(this.placeOf(id)));
  }

  /**
   * Without an id this is the place of the whole collection, where `add` puts a new record; with
   * an id it is the place of that one record.
   */
  protected placeOf(...context: string[]): readonly string[] {
    return projectPlace(this.project.id(), 'contexts', ...context);
  }

  /**
   * Hands the toast over as a callback, so `Storing` settles when "Created" or "Deleted" appears,
   * while the caller gets the boolean to act on.
   */
  private write(done: string, work: () => Promise<unknown>): Promise<boolean> {
    return this.storing.storeNowOrLater(work, () => void this.toast(done));
  }

  private async toast(header: string): Promise<void> {
    // `as const` keeps the literal type 'start', which would widen to string otherwise. The button
    // shows only an icon, so its name comes from the aria-label below.
    const close = { icon: iconFile('close-outline'), side: 'start' as const, role: 'cancel' };
    const toast = await this.overlays.createToast({
      cssClass: 'BLM__TOAST',
      position: 'top',
      header,
      duration: TOAST_MS,
      buttons: [{ ...close, htmlAttributes: { 'aria-label': this.texts.close } }],
    });
    await toast.present();
  }
}
