/** Looks after all texts that the app shows, before they are painted: English ones are marked, long words divided. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { markEnglish } from './english-texts';
import { withoutBrokenWords } from './long-words';

/** Then what came hidden is to be seen. */
const ENTERED = ['ionViewDidEnter', 'ionModalWillPresent', 'ionModalDidPresent'];
/** Then it is what long lists leave out while it is far away. */
const NEAR = 'contentvisibilityautostatechange';

@Injectable({ providedIn: 'root' })
export class ShownTexts {
  private readonly changed = new Set<Node>();
  /** As they stood when they were measured. Lists that change their order bring them again. */
  private measured = new WeakMap<Text, string>();
  private frame = 0;

  constructor() {
    const observer = new MutationObserver(changes => {
      // Each language divides words in its own way.
      if (changes.some(({ type }) => type === 'attributes')) this.measured = new WeakMap();
      for (const { target, addedNodes } of changes) this.add(...(addedNodes.length ? addedNodes : [target]));
    });
    observer.observe(document.body, { subtree: true, childList: true, characterData: true });
    observer.observe(document.documentElement, { attributeFilter: ['lang'] });
    const all = () => this.addAnew(document.body);
    const written = ({ fontfaces }: FontFaceSetLoadEvent) => this.addAnew(...elementsIn(fontfaces));
    const entered = ({ target }: Event) => this.addAnew(target as Node);
    const near = ({ target }: Event) => this.add(target as Node);
    addEventListener('resize', all);
    document.fonts.addEventListener('loadingdone', written);
    for (const event of ENTERED) document.addEventListener(event, entered, { capture: true });
    document.addEventListener(NEAR, near, { capture: true });
    inject(DestroyRef).onDestroy(() => {
      observer.disconnect();
      cancelAnimationFrame(this.frame);
      removeEventListener('resize', all);
      document.fonts.removeEventListener('loadingdone', written);
      for (const event of ENTERED) document.removeEventListener(event, entered, { capture: true });
      document.removeEventListener(NEAR, near, { capture: true });
    });
  }

  private addAnew(...nodes: Node[]): void {
    this.measured = new WeakMap();
    this.add(...nodes);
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
    const mended = [...texts]
      .map(text => [text, placeOf(text)] as const)
      .filter(([text, place]) => this.measured.get(text) !== place)
      .map(([text, place]) => {
        this.measured.set(text, place);
        return [text, withoutBrokenWords(text)] as const;
      });
    for (const [text, data] of mended) if (data !== text.data) text.data = data;
  }
}

/** That are written in one of these typefaces. Their words take another room now, all others stand as they stood. */
function elementsIn(faces: readonly FontFace[]): Element[] {
  const families = new Set(faces.map(({ family }) => family.replaceAll('"', '')));
  const texts = textsIn(document.body);
  const elements = new Set(texts.map(text => text.parentElement!));
  return [...elements].filter(element => {
    const wanted = getComputedStyle(element).fontFamily.replaceAll('"', '').split(', ');
    return wanted.some(family => families.has(family));
  });
}

function textsIn(node: Node): Text[] {
  const walker = document.createTreeWalker(node, NodeFilter.SHOW_TEXT);
  const texts = node instanceof Text ? [node] : [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  return texts.filter(text => text.data.trim() && isDrawn(text.parentElement!));
}

/** What a text says, and the room that it has. */
function placeOf(text: Text): string {
  return `${text.parentElement!.offsetWidth} ${text.data}`;
}

/** To measure what is left out, the browser would have to lay it out after all. */
function isDrawn(element: Element): boolean {
  const isDrawn = element.checkVisibility?.({ contentVisibilityAuto: true }) ?? true;
  // Without a box of its own it is drawn all the same.
  return isDrawn || getComputedStyle(element).display === 'contents';
}
