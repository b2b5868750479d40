/**
 * What must hold on every screen, and the eyes that see it. They open in the page, before the app, and know nothing of any
 * room: so they find what lies between two of them.
 */
import type { Page } from '@playwright/test';

/** What would break the game, and how long it may last before it counts. */
export const BREAKS = {
  'cannot be tapped': 1_500,
  'cannot be answered': 2_500,
  'no way on': 15_000,
  'no way back': 1_500,
  'a dock over a chat': 1_000,
  'still loading': 15_000,
  'a torn picture': 1_000,
  'wider than the screen': 500,
  'said twice': 600,
  'words for machines': 300,
  'heard from a page that was left': 4_000,
} satisfies Record<string, number>;

export type Break = keyof typeof BREAKS;

/** What can be tapped now. */
export interface Control {
  /**
   * The middle of the control, in pixels of the visible part of the page: where a finger would go.
   */
  x: number;
  y: number;
  /** Where it stands and what it says. */
  name: string;
  /**
   * What it says to the player, cut to 50 letters; may be empty.
   */
  label: string;
  kind: 'answer' | 'notice' | 'back' | 'dock' | 'link' | 'other';
  /** What a field takes. */
  types?: string;
}

export interface Eyes {
  controls(): Control[];
  /**
   * Only what is broken at this very moment, with kinds that found nothing left out. How long it
   * lasts is for `lastingBreaks` to judge.
   */
  breaks(): Partial<Record<Break, string[]>>;
}

declare global {
  interface Window {
    eyes: Eyes;
  }
}

/** All that is broken now, and stays so for longer than it may. Without a connection much may be missing. */
export async function lastingBreaks(page: Page, isOffline: boolean): Promise<[Break, string][]> {
  const look = () => page.evaluate(() => window.eyes.breaks());
  const lasting: [Break, string][] = [];
  // Only what the first look finds is followed. What breaks during the waiting is left to the next
  // call.
  const seen = Object.entries(await look()) as [Break, string[]][];
  for (const [what, found] of seen) {
    if (isOffline && ['still loading', 'a torn picture'].includes(what)) continue;
    let left = found;
    // Each kind has its own time, which starts when its turn comes, so several kinds wait one
    // after the other. The loop ends early once nothing is left of what was found.
    for (const end = Date.now() + BREAKS[what]; left.length && Date.now() < end;) {
      await page.waitForTimeout(300);
      const now = (await look())[what] ?? [];
      // Findings are compared by their words, and one that is missing in a single look is dropped
      // for good. So a page that is too wide "by 12 px" and then "by 14 px" counts as mended.
      left = left.filter(one => now.includes(one));
    }
    lasting.push(...left.map((one): [Break, string] => [what, one]));
  }
  return lasting;
}

/** Runs in the page, and so it brings along all that it needs. */
export function openEyes(): void {
  const OVERLAYS = 'ion-modal, ion-alert, ion-action-sheet, ion-popover, ion-loading';
  const CONTROLS =
    'button, a[href], input, textarea, select, ion-item[button], ion-toggle, ion-button, [tabindex="0"][role], ' +
    ['button', 'tab', 'radio', 'switch', 'checkbox'].map(role => `[role=${role}]`).join(', ');
  /** Laid there by the player, over each other if they like. */
  const ARRANGED = 'app-piece';
  const LOADERS = 'ion-spinner, ion-loading, ion-skeleton-text, [role=status][aria-label], [aria-busy=true]';
  /** Music, records and books go on while one looks elsewhere. */
  const PLAYS_ON = /^\/(media\/(music|radio|recordstore|bookstore)|assets\/sounds)\//;
  // Finds names and placeholders that were never filled in, such as `undefined`, `{name}`, `%s` or
  // `some_key`, with up to 40 letters on both sides to show where. A name with an underscore is
  // let pass right behind "IMG: ".
  const FOR_MACHINES =
    /.{0,40}(\bundefined\b|\[object|\bNaN\b|\{\{|\}\}|\bnull\b|Invalid Date|\$\{|(?<!IMG: )\b[a-z][a-zA-Z0-9]*_[a-zA-Z]\w*\b|\[[a-z]\w*\]|%[sd]\b|\{[a-z]\w*\}).{0,40}/g;

  // Climbs the tree as it is drawn: from slotted content to its slot, and from the top of a shadow
  // root to its host. `parentElement` alone would stop at the border of a component.
  const parentOf = (element: Element): Element | null => {
    const root = element.getRootNode();
    return element.assignedSlot ?? element.parentElement ?? (root instanceof ShadowRoot ? root.host : null);
  };
  // Like `contains`, but across shadow roots. An element is within itself, and null is within
  // nothing.
  const isWithin = (outer: Element, inner: Element | null): boolean => {
    for (let one = inner; one; one = parentOf(one)) if (one === outer) return true;
    return false;
  };
  const middleOf = (element: Element) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    return { x: left + width / 2, y: top + height / 2, width, height };
  };
  // Judged by the middle alone, so a control that is half outside may still count. What is smaller
  // than 4 pixels either way does not.
  const isOnScreen = (element: Element) => {
    const { x, y, width, height } = middleOf(element);
    return width >= 4 && height >= 4 && x >= 1 && y >= 1 && x <= innerWidth - 1 && y <= innerHeight - 1;
  };
  const isShown = (element: Element) =>
    !element.closest('.ion-page-hidden') &&
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true });
  const all = <One extends HTMLElement>(selector: string) => [...document.querySelectorAll<One>(selector)];

  /** What a finger there would reach. */
  const under = (x: number, y: number): Element | null => {
    // The document answers with the host of a component only, so the search goes on in each open
    // shadow root. One that answers with its own host would keep it going forever, hence the
    // break.
    let found = document.elementFromPoint(x, y);
    for (let inner = found; inner;) {
      found = inner;
      inner = found.shadowRoot?.elementFromPoint(x, y) ?? null;
      if (inner === found) break;
    }
    return found;
  };
  // A hit on something inside the control counts, and so does one on its label, as a tap there
  // goes to the control.
  const isReached = (element: Element) => {
    const { x, y } = middleOf(element);
    const hit = under(x, y);
    const label = hit?.closest('label');
    return isWithin(element, hit) || !!(label && (label.control === element || label.contains(element)));
  };
  /** Whether one could scroll there and tap it. The page looks afterwards as before. */
  const canBeReached = (element: Element) => {
    if (isOnScreen(element) && isReached(element)) return true;
    const before: [Element, number, number][] = [];
    // scrollIntoView may move any of the surrounding elements, so all their positions are noted
    // first. It has to be instant: a smooth scroll would still be under way when the next line
    // looks.
    for (let one = parentOf(element); one; one = parentOf(one)) before.push([one, one.scrollLeft, one.scrollTop]);
    element.scrollIntoView({ block: 'center', inline: 'center', behavior: 'instant' });
    const answer = isReached(element);
    for (const [one, left, top] of before) {
      if (one.scrollLeft !== left || one.scrollTop !== top) one.scrollTo({ left, top, behavior: 'instant' });
    }
    return answer;
  };

  /** A menu or a player that was opened over the whole page covers it on purpose. */
  const isLaidOver = (cover: Element | null, control: Element) => {
    // Climbs from the cover up to the first element that holds the control too, and looks for one
    // with more than 80 % of the screen's area. At 390 by 844 a cover of 390 by 700 is enough, one
    // of 390 by 600 is not.
    for (let one = cover; one && !isWithin(one, control); one = parentOf(one)) {
      const { width, height } = one.getBoundingClientRect();
      if (width * height > 0.8 * innerWidth * innerHeight) return true;
    }
    return false;
  };

  const labelOf = (element: Element) => {
    const { innerText, placeholder } = element as HTMLInputElement;
    const icon = element.querySelector('blm-icon')?.getAttribute('name');
    // The first that is not empty wins, the icon's name last, so that a button with nothing but a
    // picture can still be told from others.
    const text = element.getAttribute('aria-label') || innerText || placeholder || icon || '';
    return text.trim().replace(/\s+/g, ' ').slice(0, 50);
  };
  const placeOf = (element: Element | null | undefined) => {
    const names: string[] = [];
    for (let one = element ?? null; one && names.length < 4; one = parentOf(one)) {
      // Of what surrounds the element only components are named, up to four names in all, its own
      // included. That keeps the path short and still tells the room.
      if (one !== element && !one.tagName.includes('-')) continue;
      // The first class that does not come from the frameworks, as theirs say nothing about the
      // place.
      const [name] = [...one.classList].filter(name => !/^(ng-|ion-|md$|ios$|hydrated|sc-)/.test(name));
      names.push(one.tagName.toLowerCase() + (name ? `.${name}` : ''));
    }
    return names.join(' in ') || 'nothing';
  };

  const overlays = () => all(OVERLAYS).filter(one => !one.classList.contains('overlay-hidden') && isShown(one));
  /** What has to be closed first. Toasts and bars leave the rest of the screen alone. */
  const onTop = () => {
    // Only a `focusTrap` of exactly false lets an overlay off; one without such a field still
    // blocks what lies behind it.
    const modal = overlays().filter(overlay => (overlay as HTMLIonModalElement).focusTrap !== false);
    return modal.at(-1) ?? all('[aria-modal=true]').findLast(isShown);
  };

  /** What the player takes for something to tap: nothing under a question, nothing that is switched off. */
  const offered = () => {
    const top = onTop();
    // A search in the document does not enter shadow roots, where a toast has its buttons. They
    // are offered even while a question is open.
    const notices = all('ion-toast').flatMap(toast => [...(toast.shadowRoot?.querySelectorAll('button') ?? [])]);
    const rest = all(CONTROLS).filter(
      control =>
        !(control as HTMLButtonElement).disabled &&
        !control.closest('[inert], [aria-hidden=true], [aria-disabled=true], [role=log]') &&
        getComputedStyle(control).pointerEvents !== 'none' &&
        (!top || isWithin(top, control)),
    );
    return [...notices, ...rest].filter(isShown);
  };

  // The first rule that fits decides: a "No" among the options of a decision is an 'answer',
  // though its label alone would make it 'back'.
  const kindOf = (control: HTMLElement): Control['kind'] => {
    const root = control.getRootNode();
    if (control.closest('app-decision-options')) return 'answer';
    if (root instanceof ShadowRoot && root.host.tagName === 'ION-TOAST') return 'notice';
    if (/^https?:/.test(control.getAttribute('href') ?? '')) return 'link';
    if (control.closest('.homescreen-overlay-content')) return 'dock';
    const leadsBack = control.querySelector('blm-icon[name=arrow-left], blm-icon[name=xmark]');
    // The word has to stand whole at the beginning: "Close chat" leads back, "Nothing" does not.
    return leadsBack || /^(back|close|cancel|not now|ok|done|no)\b/i.test(labelOf(control)) ? 'back' : 'other';
  };

  /** Sounds that have begun, and on which page. */
  const begun = new Map<HTMLMediaElement, string>();
  // The browser's own `play` is kept and called with the same element, and its promise handed on,
  // so the app notices no difference. Noting the elements here also finds sounds that are not in
  // the document.
  const { play } = HTMLMediaElement.prototype;
  HTMLMediaElement.prototype.play = function () {
    begun.set(this, location.pathname);
    return play.call(this);
  };

  const LOOKS: Record<Break, () => string[]> = {
    'cannot be tapped': () =>
      offered().flatMap(control => {
        // The cover is looked up before `canBeReached` scrolls, so that the message names what lay
        // there at first. Controls off the screen are no fault here.
        const { x, y } = middleOf(control);
        const cover = under(x, y);
        if (!isOnScreen(control) || control.closest(ARRANGED) || canBeReached(control)) return [];
        if (isLaidOver(cover, control)) return [];
        return [`"${labelOf(control)}" (${placeOf(control)}) lies under ${placeOf(cover)}`];
      }),
    'cannot be answered': () => {
      // Answers that are visible but switched off or covered are taken along, since those are what
      // makes a question impossible to answer.
      const answers = all('app-decision-options button').filter(
        answer => offered().includes(answer) || isShown(answer),
      );
      // While something else has to be closed first, the question may wait. Otherwise one answer
      // within reach is enough.
      const isAsked = answers.length && !onTop() && !document.querySelector('ion-router-outlet[inert]');
      return isAsked && !answers.some(canBeReached) ? [answers.map(labelOf).join(' / ')] : [];
    },
    // What has gone to rest wakes under a finger.
    'no way on': () =>
      all(CONTROLS).some(control => control.checkVisibility()) ? [] : [document.body.innerText.trim().slice(0, 80)],
    'no way back': () => {
      // The last page that is shown counts as the current one. Without any there is nothing to
      // report.
      const page = all('ion-router-outlet > .ion-page').findLast(isShown);
      const isClosed = page?.querySelector('.over-dock') && !page.querySelector('ion-header blm-icon[name=arrow-left]');
      const hasDock = !!document.querySelector('.homescreen-overlay-content');
      // The dock makes room for the keyboard.
      const isTyping = !!document.activeElement?.matches('input, textarea');
      return isClosed && !hasDock && !isTyping && !onTop() ? [placeOf(page)] : [];
    },
    'a dock over a chat': () =>
      location.pathname.startsWith('/chat') && document.querySelector('.homescreen-overlay-content')
        ? ['the dock']
        : [],
    'still loading': () =>
      all(LOADERS)
        .filter(loader => isOnScreen(loader) && isShown(loader))
        .map(placeOf),
    'a torn picture': () =>
      [...document.images]
        .filter(({ complete, naturalWidth, src }) => complete && !naturalWidth && src && !src.startsWith('data:'))
        .filter(image => isOnScreen(image) && isShown(image))
        .map(image => `${new URL(image.src).pathname} in ${placeOf(image)}`),
    'wider than the screen': () => {
      // Up to 2 pixels are let pass.
      const wide = Math.max(document.documentElement.scrollWidth, document.body.scrollWidth) - innerWidth;
      return wide > 2 ? [`by ${wide} px`] : [];
    },
    'said twice': () => {
      const words = overlays().map(({ tagName, innerText }) => `${tagName}: ${innerText.trim().slice(0, 100)}`);
      // Reports the second of two overlays with the same tag and the same first 100 letters. The
      // length includes the tag: behind "ION-ALERT: " at least 10 letters must follow, so empty
      // ones are not compared.
      return words.filter((one, at) => one.length > 20 && words.indexOf(one) !== at);
    },
    'words for machines': () => {
      const attributes = ['placeholder', 'aria-label', 'alt', 'title'];
      const hidden = all(attributes.map(name => `[${name}]`).join(', '))
        .filter(isShown)
        .flatMap(element => attributes.map(name => element.getAttribute(name) ?? ''));
      // The pattern's dots stop at a line break, so the words around a finding never come from the
      // next attribute. The set keeps a text that stands there twice from being reported twice.
      return [...new Set([document.body.innerText, ...hidden].join('\n').match(FOR_MACHINES) ?? [])];
    },
    'heard from a page that was left': () =>
      [...begun]
        .filter(([sound, page]) => !sound.paused && !sound.ended && !sound.muted && page !== location.pathname)
        .map(([sound, page]) => `${new URL(sound.currentSrc || sound.src).pathname} from ${page}`)
        .filter(name => !PLAYS_ON.test(name)),
  };

  window.eyes = {
    // Only what a finger reaches now, without scrolling: a caller can tap at `x` and `y` as they
    // are, as long as the page does not move.
    controls: () =>
      offered()
        .filter(control => isOnScreen(control) && isReached(control))
        .map(control => ({
          ...middleOf(control),
          label: labelOf(control),
          name: `${placeOf(control)} "${labelOf(control)}"`,
          kind: kindOf(control),
          types: control.matches('input, textarea') ? (control as HTMLInputElement).type : undefined,
        })),
    breaks() {
      // All looks are taken in one go, before the page can change between them.
      const found = Object.entries(LOOKS).map(([what, look]) => [what, look()] as const);
      return Object.fromEntries(found.filter(([, broken]) => broken.length));
    },
  };
}
