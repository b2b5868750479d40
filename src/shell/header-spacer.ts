/** Keeps the spacers under page headers as high as their header. */
import { Injectable } from '@angular/core';

const SPACER = '.blm-header-spacer';
const HEADER = 'ion-header';

@Injectable({ providedIn: 'root' })
export class HeaderSpacerService {
  /**
   * After a rescan its keys are the headers that `sizes` observes; rescan compares old and new
   * keys to keep it so.
   */
  private spacersByHeader = new Map<Element, Set<HTMLElement>>();
  private rescanQueued = false;
  private sizes: ResizeObserver | null = null;

  start(): void {
    // The observer doubles as the mark that start has run, so a second call adds no second set of
    // observers.
    if (this.sizes) return;
    this.sizes = new ResizeObserver(entries => entries.forEach(entry => this.apply(entry.target)));
    new MutationObserver(mutations => {
      if (mutations.some(isRelevant)) this.queueRescan();
    }).observe(document.body, { childList: true, subtree: true });
    this.queueRescan();
  }

  private queueRescan(): void {
    if (this.rescanQueued) return;
    // Many changes before the next frame lead to a single rescan.
    this.rescanQueued = true;
    requestAnimationFrame(() => {
      this.rescanQueued = false;
      this.rescan();
    });
  }

  private rescan(): void {
    const found = new Map<Element, Set<HTMLElement>>();
    for (const spacer of document.querySelectorAll<HTMLElement>(SPACER)) {
      const header = headerOf(spacer);
      if (!header) spacer.style.height = '0px';
      else found.set(header, (found.get(header) ?? new Set()).add(spacer));
    }
    const before = this.spacersByHeader;
    this.spacersByHeader = found;
    for (const header of before.keys()) if (!found.has(header)) this.sizes!.unobserve(header);
    for (const header of found.keys()) {
      if (!before.has(header)) this.sizes!.observe(header);
      // Known headers are applied again, too, because a new spacer may have joined them without
      // any change in the header's size.
      this.apply(header);
    }
  }

  private apply(header: Element): void {
    const height = header.getBoundingClientRect().height;
    for (const spacer of this.spacersByHeader.get(header) ?? []) {
      // A header of 56 px and data-gap="8" give 64px. A missing or unreadable gap counts as 0.
      spacer.style.height = `${height + (Number(spacer.dataset['gap']) || 0)}px`;
    }
  }
}

function headerOf(spacer: Element): Element | null {
  // The page comes first, since a header usually stands beside ion-content and not inside it.
  const container = spacer.closest('.ion-page') ?? spacer.closest('ion-content') ?? spacer.closest('ion-modal');
  return container?.querySelector(HEADER) ?? null;
}

function isRelevant(mutation: MutationRecord): boolean {
  // Looks inside the nodes as well, because a whole page arrives or leaves as one node.
  return [...mutation.addedNodes, ...mutation.removedNodes].some(
    node =>
      node instanceof Element && (node.matches(`${HEADER}, ${SPACER}`) || !!node.querySelector(`${HEADER}, ${SPACER}`)),
  );
}
