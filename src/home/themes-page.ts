/** The theme packs of a story world: the player puts one on, or goes back to how the phone came. */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, signal, viewChild } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { CardButton } from '../kit/card-button';
import { ContextInfo, ContextService } from '../engine/contexts';
import { VariasService } from '../shell/variables/varias';
import { LocalizationService } from '../localization/localization';
import { hideSplash } from '../shell/launch-cover';
import { VibrationService } from '../shell/vibration';
import { ContextBarComponent } from './context-bar';
import { CustomizeService } from './customize';
import { IconComponent } from '../kit/icon';
import { loading, LoadingComponent } from '../kit/loading';
import { oneAtATime } from '../kit/one-at-a-time';
import { Sheets } from '../kit/open-sheet';
import { PageComponent } from '../kit/page';
import { SheetComponent } from '../kit/sheet';
import { drawOne, ThemePack } from './looks';
import { ThemeService } from './theme';
import { ThemeCard } from './theme-card';

@Component({
  selector: 'app-themes',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    NgTemplateOutlet,
    CardButton,
    ContextBarComponent,
    IconComponent,
    LoadingComponent,
    PageComponent,
    SheetComponent,
    ThemeCard,
  ],
  templateUrl: './themes-page.html',
  styleUrl: './themes-page.scss',
})
export class ThemesPage implements ViewWillEnter {
  private readonly customize = inject(CustomizeService);
  private readonly contexts = inject(ContextService);
  private readonly theme = inject(ThemeService);
  private readonly varias = inject(VariasService);
  private readonly sheets = inject(Sheets);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly vars = this.varias.vars;
  /**
   * Undefined while the template shows no such element, hence the optional calls on this and on
   * the sheet.
   */
  private readonly page = viewChild(PageComponent);
  private readonly sheet = viewChild(SheetComponent);

  /** Over the assets picker: nothing but the packs. */
  readonly asModal = input(false);

  /** Copies, each with the hero that its card shows this time. */
  protected readonly themes = loading(async () => {
    // As a modal the page reads no story worlds, so currentContext stays null and the packs are
    // asked for without one.
    await Promise.all([this.customize.load(), this.asModal() || this.readContexts()]);
    // Only after the wait above, since readContexts sets the story world that is used here.
    const packs = await this.customize.getThemes(this.currentContext()?.id ?? null);
    // The spread leaves the packs of the service as they are. A pack without heroes gets undefined
    // here.
    return packs.map(pack => ({ ...pack, heroItem: drawOne(pack.hrs, Math.random) }));
  });
  protected readonly currentContext = signal<ContextInfo | null>(null);
  protected readonly availableContexts = signal<readonly ContextInfo[]>([]);

  /**
   * Runs at every entry, so a page that comes back asks for its packs again.
   */
  ionViewWillEnter(): void {
    hideSplash();
    this.themes.refresh();
  }

  protected async chooseContext({ id }: ContextInfo): Promise<void> {
    // Stored first, because the reload reads the current story world back through readContexts.
    // The page scrolls up once the new order is loaded.
    await this.contexts.setCurrentThemesContext(id);
    await this.themes.reload();
    this.page()?.scrollToTop();
  }

  protected choose(mode: 'never' | 'always'): void {
    void this.vibration.click();
    // Replaces "range" and "dependent" too, so the choice holds at the next start. "never" means
    // never dark, hence "day".
    void this.varias.keepHere('stt_darkmode', mode);
    this.theme.setTheme(mode === 'never' ? 'day' : 'green');
  }

  protected open({ i, n }: ThemePack): void {
    void this.vibration.click();
    // Only the id is handed over; ThemePage loads the pack itself.
    void this.sheets.open(() => import('./theme-page').then(m => m.ThemePage), { label: n, inputs: { themeId: i } });
  }

  /**
   * A tap while an earlier one is still being carried out is dropped, so a pack is put on once.
   */
  protected readonly apply = oneAtATime(async (pack: ThemePack) => {
    void this.vibration.click();
    // Passes the hero drawn for the card, so the phone gets the picture that the player saw.
    const isOn = await this.customize.putOn(pack, pack.heroItem);
    // Stays open when the pack was not put on. Without a sheet around the packs there is nothing
    // to close.
    if (isOn) this.sheet()?.close({ action: 'apply', themeId: pack.i });
  });

  protected readonly reset = oneAtATime(async () => {
    void this.vibration.click();
    await this.customize.resetThemes();
  });

  /**
   * Both signals are set before the promise resolves, which the loader of the packs relies on.
   */
  private async readContexts(): Promise<void> {
    this.availableContexts.set(await this.contexts.getAvailableContexts('thm'));
    this.currentContext.set(await this.contexts.getCurrentThemesContext());
  }
}
