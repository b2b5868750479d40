/**
 * How far the screens of a shop are scrolled. They take turns in one page, and each is found again where it was left:
 *
 *     private readonly content = viewChild(IonContent, { read: ElementRef });
 *     private readonly scroll = shopScroll(this.content);
 *
 *     this.underScroll = this.scroll.offset();
 *     this.route.set(album);
 *     this.scroll.to(0);
 */
import { afterNextRender, ElementRef, inject, Injector, Signal } from '@angular/core';

type Content = ElementRef<HTMLIonContentElement> | undefined;

export interface ShopScroll {
  /** In pixels. */
  offset(): number;
  /** Once the screen that was chosen is drawn; without any movement. */
  to(offset: number): void;
}

export function shopScroll(content: Signal<Content>): ShopScroll {
  const injector = inject(Injector);
  let area: HTMLElement | undefined;
  afterNextRender(async () => (area = await content()?.nativeElement.getScrollElement?.()));
  return {
    offset: () => area?.scrollTop ?? 0,
    to: offset => afterNextRender(() => area && (area.scrollTop = offset), { injector }),
  };
}
