/** Looks after all texts that the app shows, before they are painted: English ones are marked, long words divided. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { markEnglish } from './english-texts';
import { withoutBrokenWords } from './long-words';

/** Then what came hidden is to be seen, or what long lists leave out while it is far away. */
const LOOK_AGAIN_AT = [
  'ionViewDidEnter',
  'ionModalWillPresent',
  'ionModalDidPresent',
  'contentvisibilityautostatechange',
];

@Injectable({ providedIn: 'root' })
export class ShownTexts {
  private readonly changed = new Set<Node>();
  private frame = 0;

  constructor() {
    const observer = new MutationObserver(changes => {
      for (const { target, addedNodes } of changes) this.add(...(addedNodes.length ? addedNodes : [target]));
    });
    observer.observe(document.body, { subtree: true, childList: true, characterData: true });
    observer.observe(document.documentElement, { attributeFilter: ['lang'] });
    const all = () => this.add(document.body);
    const entered = ({ target }: Event) => this.add(target as Node);
    addEventListener('resize', all);
    document.fonts.addEventListener('loadingdone', all);
    for (const event of LOOK_AGAIN_AT) document.addEventListener(event, entered, { capture: true });
    inject(DestroyRef).onDestroy(() => {
      observer.disconnect();
      cancelAnimationFrame(this.frame);
      removeEventListener('resize', all);
      document.fonts.removeEventListener('loadingdone', all);
      for (const event of LOOK_AGAIN_AT) document.removeEventListener(event, entered, { capture: true });
    });
  }

  private add(...nodes: Node[]): void {
    for (const node of nodes) this.changed.add(node);
    this.frame ||= requestAnimationFrame(() => this.look());
  }

  private look(): void {
    this.frame = 0;
    const texts = new Set([...this.changed].filter(node => node.isConnected).flatMap(textsIn));
    this.changed.clear();
    for (const element of new Set([...texts].map(text => text.parentElement!))) markEnglish(element);
    // All are measured before the first one changes.
    const mended = [...texts].map(text => [text, withoutBrokenWords(text)] as const);
    for (const [text, data] of mended) if (data !== text.data) text.data = data;
  }
}

function textsIn(node: Node): Text[] {
  const walker = document.createTreeWalker(node, NodeFilter.SHOW_TEXT);
  const texts = node instanceof Text ? [node] : [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  return texts.filter(text => text.data.trim() && isDrawn(text.parentElement!));
}

/** To measure what is left out, the browser would have to lay it out after all. */
function isDrawn(element: Element): boolean {
  const isDrawn = element.checkVisibility?.({ contentVisibilityAuto: true }) ?? true;
  // Without a box of its own it is drawn all the same.
  return isDrawn || getComputedStyle(element).display === 'contents';
}
