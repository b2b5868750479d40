/** What a story or a series is called and what it is about, where its authors write it. Each text is stored alone. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SavedField } from '../../../kit/saved-field';
import type { DocumentPath } from '../../../platform/documents';

/**
 * Feeds both the field's `most` and the counter below it, so the two show the same limit.
 */
const LONGEST_DESCRIPTION = 500;

/**
 * The counter reads `text()` of the description field and not `about().d`, so it counts what the
 * field holds rather than what is stored.
 */
@Component({
  selector: 'app-title-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SavedField],
  host: { '[class.live]': 'isLive()' },
  template: `
    <blm-saved-field
      class="name"
      label="Titel"
      placeholder="..."
      [value]="about().n ?? ''"
      [save]="saveName()"
      [place]="[...place(), 'n']"
    />
    <blm-saved-field
      #description
      lines
      label="Beschreibung"
      placeholder="Beschreibung eingeben..."
      [most]="longest"
      [value]="about().d ?? ''"
      [save]="saveDescription()"
      [place]="[...place(), 'd']"
    />
    <small>{{ description.text().length }} / {{ longest }}</small>
  `,
  styles: `
    @use '../../desk';

    // A sheet of paper, on which one writes without boxes.
    :host {
      --blm-bg: transparent;
      --blm-separation-line: transparent;
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      padding: 0.375rem;
      border: 1px solid var(--card-edge);
      border-radius: 1.25rem;
      background: var(--blm-bg-more);
    }
    :host(.live) {
      border-color: var(--blm-color-positive-1);
    }
    .name {
      font-size: min(1.75rem, 11vw);
      font-weight: 700;
      line-height: 1.2;
      letter-spacing: -0.02em;
    }
    small {
      @include desk.note;
      padding: 0 0.875rem 0.375rem;
      font-size: 0.8125rem;
      text-align: end;
    }
  `,
})
export class TitleCard {
  /**
   * A missing name or description reaches its field as an empty text.
   */
  readonly about = input.required<{ n?: string; d?: string }>();
  /**
   * The path of the record itself; the template adds `n` or `d` to get the place of each text.
   */
  readonly place = input.required<DocumentPath>();
  /** Answers whether it was stored. */
  readonly save = input.required<(change: { n: string } | { d: string }, read: string) => Promise<boolean>>();
  /** Readers see it. */
  readonly isLive = input(false);

  protected readonly longest = LONGEST_DESCRIPTION;

  /**
   * Calling this signal stores nothing, it only yields the function for the field. Being computed,
   * that function stays the same until the `save` input changes; a closure made in the template's
   * place would be a new input value at each check. Storing "Nebel" where "Fog" was read calls
   * `save({ n: 'Nebel' }, 'Fog')`.
   */
  protected readonly saveName = computed(() => {
    const save = this.save();
    return (n: string, read: string) => save({ n }, read);
  });
  /**
   * The change holds `d` alone, so storing a description does not send the name along.
   */
  protected readonly saveDescription = computed(() => {
    const save = this.save();
    return (d: string, read: string) => save({ d }, read);
  });
}
