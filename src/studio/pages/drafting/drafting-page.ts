/** Where else a team works on its story: links that its members share, and tools to begin with. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { MetaService } from '../../../engine/meta';
import { Ask } from '../../../kit/ask';
import { CardRow } from '../../../kit/card-row';
import { loading } from '../../../kit/loading';
import { PageComponent } from '../../../kit/page';
import { LocalizationService } from '../../../localization/localization';
import { Documents } from '../../../platform/documents';
import { DataService } from '../../../shell/data';
import { IabService } from '../../../shell/iab';
import { SignalService } from '../../../shell/signal';
import { AuthorService } from '../../model/author';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import type { DraftingLink } from '../../records';
import { WORDS } from '../../words';
import { openProject } from '../open-project';
import { SlidingRow } from '../sliding-row';
import { LinkRow } from './link-row';

@Component({
  selector: 'app-drafting',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, CardRow, IonSpinner, SlidingRow, LinkRow],
  template: `
    @let mirror = project.mirror();
    <blm-page title="Draft-Tools">
      <p>
        Es gibt viele nützliche Tools, um im Team an Story-Entwürfen zu arbeiten. Wenn du auf einer externen Seite einen
        Workspace für euch erstellt hast, kannst du den Link hier an deine Co-AutorInnen weitergeben.
      </p>
      @if (mirror?.has('draftings')) {
        @for (link of mirror!.draftings; track link.id) {
          <app-sliding-row action="Löschen" [to]="link.t ?? ''" (acted)="deleteLink(link)">
            <app-link-row [link]="link" (click)="openLink(link)" />
          </app-sliding-row>
        }
        <blm-card-row color="--POSITIVE" icon="plus" text="Link eingeben" (click)="createLink()" />
      } @else {
        <p class="waiting" role="status"><ion-spinner /> {{ signal.connected ? texts.loading : texts.unreachable }}</p>
      }
      @if (tools.value()?.length) {
        <p>Folgende Tools haben wir selbst bereits getestet und können sie empfehlen.</p>
        @for (tool of tools.value(); track tool.l) {
          <app-link-row class="tool" [link]="tool" (click)="openLink(tool)" />
        }
      }
    </blm-page>
  `,
  styles: `
    @use '../../desk';

    p {
      margin: 0.25rem 20px 1.25rem;
      color: var(--card-text);
      line-height: 1.5;
    }
    .waiting {
      @include desk.waiting;
    }
    app-sliding-row,
    .tool,
    blm-card-row {
      margin: 0 16px 0.625rem;
    }
    blm-card-row {
      margin-block: 1.25rem 2rem;
    }
  `,
})
export class DraftingPage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly author = inject(AuthorService);
  private readonly meta = inject(MetaService);
  private readonly iab = inject(IabService);
  private readonly data = inject(DataService);
  private readonly ask = inject(Ask);
  protected readonly signal = inject(SignalService);
  protected readonly texts = inject(LocalizationService).texts;

  protected readonly project = openProject(['draftings']);
  protected readonly tools = loading(() => this.meta.getTools());
  /** What was typed and is not stored yet, for the next try. */
  private typed = { title: '', link: '' };

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
    // Ionic may show the same instance again, so the tools are fetched on each entry.
    this.tools.refresh();
  }

  /**
   * Asks for title and address, remembers them, and adds a link if both are there. Only a
   * successful `storeNowOrLater` empties the memory, so on each other way out the next dialog
   * opens with what was typed.
   */
  protected async createLink(): Promise<void> {
    // `title` and `link` are the placeholders of the two fields; the remaining words go to the
    // dialog itself.
    const { title, link, ...words } = WORDS.team.newLink;
    const entered = await this.ask.askFields(words, {
      title: { type: 'text', placeholder: title, value: this.typed.title },
      link: { type: 'text', placeholder: link, value: this.typed.link },
    });
    // A dialog that was given up leaves `typed` as it was before.
    if (!entered) return;
    // Has to come before the checks below: an address entered without a title is not stored, but
    // stands in the field next time.
    this.typed = entered;
    const { uid } = this.author;
    // The record names who shared the link, so without a `uid` nothing is added either.
    if (!entered.title || !entered.link || !uid) return;
    const record = { t: entered.title, l: entered.link, uid };
    const isSent = await this.storing.storeNowOrLater(() => this.documents.add(this.place(), record));
    // A write that is merely late counts as sent too. Were it kept here, the next try could add
    // the same link twice.
    if (isSent) this.typed = { title: '', link: '' };
  }

  /**
   * Serves the team's links and the tools alike. The scheme is added only on opening, so the row
   * goes on showing the address as it was entered.
   */
  protected openLink = ({ l }: { l: string }) => this.iab.create(withScheme(l));

  protected deleteLink({ id }: DraftingLink): void {
    void this.storing.store(() => this.documents.delete(this.place(id)));
  }

  /**
   * Without an id this is the collection that `add` writes to, with one the link to delete.
   */
  private place = (...link: string[]) => projectPlace(this.project.id(), 'draftings', ...link);
}

/** Without one, a browser would look for the address among the game's own. */
function withScheme(address: string): string {
  const plain = address.trim();
  return /^([a-z][a-z\d+.-]*:\/\/|mailto:)/i.test(plain) ? plain : `https://${plain}`;
}
