/** The weather over the town: now, in the next hours and days, and on the lake. */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import type { ScrollCustomEvent, ViewDidEnter, ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { HomescreenService } from '../../home/homescreen';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { DataService } from '../../shell/data';
import { hideSplash } from '../../shell/launch-cover';
import { VibrationService } from '../../shell/vibration';
import { Condition, WeatherDay } from './days';
import { clock, curveOf, FALLS, hourLabel, moonPath, moonPhase, skyFor, sunDot, wavesOf } from './sky';
import { tempColor } from './units';
import { WeatherService } from './weather';
import { WxGlyph } from './wx-glyph';
import { clamp } from '../../kit/clamp';

const REFRESH_MS = 60_000;
const TITLE_PX = 50;
/**
 * The current hour and the 24 after it, so the row ends at the same hour tomorrow.
 */
const HOURS = 25;
const DAYS = 10;
const TO_TOP_MS = 400;

@Component({
  selector: 'app-weather',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, IonContent, WxGlyph],
  host: { class: 'ion-page', '[class]': 'sky()' },
  templateUrl: './weather-page.html',
  styleUrls: ['./weather-page.scss', './weather-falls.scss'],
})
export class WeatherPage implements ViewDidEnter, ViewWillLeave {
  private readonly data = inject(DataService);
  private readonly vibration = inject(VibrationService);
  private readonly localization = inject(LocalizationService);
  protected readonly wx = inject(WeatherService);
  protected readonly texts = this.localization.texts;
  protected readonly percent = this.localization.percent;
  private readonly content = viewChild(IonContent);
  private refresher?: ReturnType<typeof setInterval>;

  /**
   * The one clock of the page. Setting it makes the computed values below follow, so they must
   * read this and not the system time, or they would disagree or go stale.
   */
  private readonly time = signal(new Date());
  protected readonly headerCollapsed = signal(false);
  /**
   * Until a language is known, English counts.
   */
  private readonly isEnglish = computed(() => (this.localization.lang || 'EN') === 'EN');

  protected readonly today = computed(() => this.wx.today(this.time()));
  protected readonly now = computed(() => this.wx.now(this.time()));
  protected readonly sky = computed(() => skyFor(this.now(), this.today()));
  protected readonly fall = computed(() => FALLS[this.now().cond]);
  protected readonly thisHour = computed(() => Math.floor(this.now().hour));

  protected readonly hours = computed(() => {
    const [today, now] = [this.today(), this.now()];
    const first = this.thisHour();
    const tomorrow = this.wx.day(today.index + 1);
    // At 22 o'clock, n = 2 gives 24, hour 0 of tomorrow. The highest sum is 23 + 24 = 47, so no
    // third day is needed.
    const hours = Array.from({ length: HOURS }, (_, n) => (first + n < 24 ? today : tomorrow).hours[(first + n) % 24]);
    // The first cell shows the temperature of this minute instead of the full hour's, and the
    // curve starts from it.
    const temps = hours.map(({ temp }, n) => (n ? temp : now.temp));
    // Drawn from Fahrenheit; only the cells' labels are converted, so the line has the same shape
    // in both units.
    const { ys, path } = curveOf(temps);
    const cells = hours.map((hour, n) => ({
      ...hour,
      label: n ? hourLabel(hour.hour, this.isEnglish()) : this.texts.weather_now,
      temp: this.wx.temp(temps[n]),
      y: ys[n],
    }));
    return { cells, path };
  });

  protected readonly days = computed(() => {
    const { temp } = this.now();
    // Today's bar is widened to take in the present temperature. Shortly after midnight that still
    // comes down from yesterday's high and can lie above today's; without this the dot would leave
    // the bar.
    const days = this.wx.week(DAYS, this.time()).map((day, n) => ({
      day,
      low: n ? day.lo : Math.min(day.lo, temp),
      high: n ? day.hi : Math.max(day.hi, temp),
    }));
    const lowest = Math.min(...days.map(({ low }) => low));
    // At least 1, so that equal days do not divide by zero.
    const span = Math.max(1, Math.max(...days.map(({ high }) => high)) - lowest);
    // Bars share one scale in percent. With 40 as the lowest and 80 as the highest of all, a day
    // from 50 to 70 starts at 25 and is 50 wide. Labels keep the day's own high and low.
    return days.map(({ day, low, high }, n) => ({
      index: day.index,
      label: n ? this.weekday(day) : this.texts.weather_today,
      cond: day.cond,
      precip: day.precipChance,
      lo: this.wx.temp(day.lo),
      hi: this.wx.temp(day.hi),
      left: ((low - lowest) / span) * 100,
      width: Math.max(6, ((high - low) / span) * 100),
      gradient: `linear-gradient(90deg, ${tempColor(low)}, ${tempColor(high)})`,
      dot: n ? null : clamp(((temp - low) / Math.max(1, high - low)) * 100, 0, 100),
    }));
  });

  protected readonly waves = computed(() => wavesOf(this.today().lakeSurface));
  /** The wind blows towards the west. */
  protected readonly waveLeft = computed(() => Math.sin(((this.today().windDir + 180) * Math.PI) / 180) < 0);
  /**
   * Ice all over replaces the state of the water; ice at the shore is named beside it.
   */
  protected readonly lakeTags = computed(() => {
    const { lakeIce, lakeSurface } = this.today();
    if (lakeIce === 'frozen') return [this.texts.weather_lake_frozen];
    const surface = this.texts[`weather_lake_${lakeSurface}`];
    return lakeIce === 'shore' ? [surface, this.texts.weather_lake_shoreIce] : [surface];
  });

  /**
   * Forty miles fill the bar, the most that `visibilityOf` gives, and at least 3 percent stays
   * visible.
   */
  protected readonly visibilityFill = computed(() => clamp((this.today().visibility / 40) * 100, 3, 100));
  /**
   * The scale runs from 28.8 to 30.8 inches, so 29.8 stands in the middle.
   */
  protected readonly pressureFill = computed(() => clamp(((this.today().pressure - 28.8) / 2) * 100, 0, 100));
  /**
   * Fahrenheit from 0 to 100 serves directly as a percentage, whatever units are displayed.
   */
  protected readonly feelsScale = computed(() => ({
    tick: clamp(this.now().temp, 0, 100),
    dot: clamp(this.now().feels, 0, 100),
  }));
  protected readonly sunDot = computed(() => sunDot(this.now().hour, this.today()));
  protected readonly sunrise = computed(() => clock(this.today().sunrise, this.isEnglish()));
  protected readonly sunset = computed(() => clock(this.today().sunset, this.isEnglish()));
  /**
   * The short names in `moonPhase` are the endings of text keys; renaming one there needs the
   * matching text.
   */
  protected readonly moonName = computed(() => this.texts[`weather_moon_${moonPhase(this.today().moonAge)}`]);
  protected readonly moonPath = computed(() => moonPath(this.today().moonAge));

  constructor() {
    // None of these three calls is awaited: the page can draw at once from the pins that the
    // service restored.
    void this.localization.complete();
    void inject(HomescreenService).registerAppletUsageByRoute('/applets/weather');
    void this.wx.loadOverrides();
    inject(DestroyRef).onDestroy(() => clearInterval(this.refresher));
  }

  ionViewDidEnter(): void {
    this.data.showHomescreen = true;
    // Ionic calls this on each return to the page, while the constructor runs once. Without a
    // fresh time, a page left for hours would show the old moment until the next tick.
    this.time.set(new Date());
    // Clearing first ensures that entering twice leaves only one timer running.
    clearInterval(this.refresher);
    this.refresher = setInterval(() => this.time.set(new Date()), REFRESH_MS);
    hideSplash();
  }

  ionViewWillLeave(): void {
    // Ionic can keep a page alive after it is left, so the timer must stop here and not only on
    // destruction.
    clearInterval(this.refresher);
  }

  protected condName(cond: Condition, night: boolean): string {
    // Only a clear sky has a name of its own by day; the others use one text day and night.
    return cond === 'clear' && !night ? this.texts.weather_cond_sunny : this.texts[`weather_cond_${cond}`];
  }

  protected setUnits(metric: boolean): void {
    // Choosing the current units again neither writes to storage nor vibrates.
    if (metric === this.wx.metric) return;
    this.wx.setMetric(metric);
    void this.vibration.click();
  }

  protected follow(event: ScrollCustomEvent): void {
    // Scroll events come in quick succession, but the signal notifies only when the title's 50
    // pixels are crossed.
    this.headerCollapsed.set(event.detail.scrollTop >= TITLE_PX);
  }

  protected scrollToTop(): void {
    void this.content()?.scrollToTop(TO_TOP_MS);
    void this.vibration.click();
  }

  private weekday({ date }: WeatherDay): string {
    try {
      // A malformed language tag makes this call throw a RangeError; the row then simply has no
      // weekday. The date is local midnight, so the name fits the phone's own calendar.
      return date.toLocaleDateString(this.localization.lang.toLowerCase(), { weekday: 'short' });
    } catch {
      return '';
    }
  }
}
