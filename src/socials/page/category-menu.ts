/** Lets the player choose whose posts the feed shows. A tap beside it, the back button and Escape close it. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { onBack } from '../../kit/back';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { SOCIALS_CATEGORIES, SocialsCategory } from '../posts';

/**
 * Holds no choice of its own: the active categories come in as an input, and each tap goes out as
 * an event for the parent to act on. The host covers the whole area around the menu, which is how
 * a tap beside it is caught.
 */
@Component({
  selector: 'app-category-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { '(click)': 'closeBeside($event)' },
  template: `
    <div #menu role="group" tabindex="-1" [attr.aria-label]="texts.socials_filterTitle">
      <h2>{{ texts.socials_filterTitle }}</h2>
      @for (id of categories; track id) {
        <button type="button" role="checkbox" [attr.aria-checked]="active().includes(id)" (click)="toggle(id)">
          <span class="box"><blm-icon name="check" /></span>
          {{ nameOf(id) }}
        </button>
      }
      @if (active().length < categories.length) {
        <button type="button" class="all" (click)="showAll()">{{ texts.socials_filterAll }}</button>
      }
    </div>
  `,
  styles: `
    // What lies beside the menu must not open by the tap that closes it.
    :host {
      position: absolute;
      inset: 0;
      z-index: 20;
    }
    div {
      position: absolute;
      top: calc(var(--inset-top) + 3.25rem);
      right: 12px;
      width: min(17rem, 100% - 24px);
      max-height: calc(100% - var(--inset-top) - var(--dock-room) - 4rem);
      padding: 0.5rem;
      overflow: auto;
      border-radius: 1.25rem;
      background: var(--blm-bg-more);
      box-shadow:
        inset 0 0 0 1px var(--card-edge),
        var(--card-shadow);
      outline: none;
      transform-origin: 90% 0;
      animation: drop 0.2s cubic-bezier(0.2, 0.9, 0.3, 1);
    }
    h2 {
      margin: 0.5rem 12px 0.25rem;
      color: var(--quiet-text);
      font-size: 0.8125rem;
      font-weight: 600;
    }
    button {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      min-height: 46px;
      padding: 0.25rem 12px;
      border-radius: 0.875rem;
      text-align: start;
      overflow-wrap: anywhere;
      hyphens: auto;

      &:active {
        background: var(--blm-item-active);
      }
    }
    .box {
      display: grid;
      flex: none;
      place-items: center;
      width: 22px;
      height: 22px;
      border-radius: 7px;
      box-shadow: inset 0 0 0 1.5px var(--card-line);
      color: transparent;
      font-size: 12px;
    }
    [aria-checked='true'] .box {
      background: #d3293f;
      box-shadow: none;
      color: #fff;
    }
    .all {
      justify-content: center;
      margin-top: 0.25rem;
      font-weight: 650;
    }
    @keyframes drop {
      from {
        opacity: 0;
        transform: scale(0.94) translateY(-6px);
      }
    }
    @media (prefers-reduced-motion: reduce) {
      div {
        animation: none;
      }
    }
  `,
})
export class CategoryMenu {
  private readonly localization = inject(LocalizationService);
  private readonly vibration = inject(VibrationService);
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  protected readonly texts = this.localization.texts;
  protected readonly categories = SOCIALS_CATEGORIES;
  private readonly menu = viewChild.required<ElementRef<HTMLElement>>('menu');

  /**
   * The check marks and the button for all are drawn from this. A changed choice has to arrive as
   * a new array, because a signal input does not notice a change inside the same one.
   */
  readonly active = input.required<readonly SocialsCategory[]>();
  readonly toggled = output<SocialsCategory>();
  readonly allShown = output<void>();
  readonly closed = output<void>();

  constructor() {
    // The first function says whether the menu wants the back action, and it does for as long as
    // it exists.
    onBack(
      () => true,
      () => this.closed.emit(),
    );
    // Who uses the keys would have to pass the whole feed.
    const before = document.activeElement;
    // The menu element exists only after the first render. Its `tabindex` of -1 lets it take focus
    // from code without becoming a stop for the Tab key.
    afterNextRender(() => this.menu().nativeElement.focus({ preventScroll: true }));
    inject(DestroyRef).onDestroy(() => {
      // Focus is on the body when the focused element has gone, or still inside the menu when it
      // has not been removed yet. If the player has moved focus elsewhere, it is left there.
      const isOurs = document.activeElement === document.body || this.host.contains(document.activeElement);
      // What had focus before the menu opened gets it back, without the feed jumping to it.
      if (isOurs && before instanceof HTMLElement) before.focus({ preventScroll: true });
    });
  }

  protected nameOf(id: SocialsCategory): string {
    // A category without a translated name gets an empty label.
    return this.localization.find(`socials_cat_${id}`) ?? '';
  }

  protected toggle(id: SocialsCategory): void {
    void this.vibration.click();
    // The check mark does not change here. It follows once the parent passes in a new `active`.
    this.toggled.emit(id);
  }

  protected showAll(): void {
    void this.vibration.click();
    this.allShown.emit();
  }

  protected closeBeside({ target }: Event): void {
    // Clicks on the buttons bubble up to the host too, but their target is the inner element. Only
    // a tap on the bare host closes the menu.
    if (target === this.host) this.closed.emit();
  }
}
