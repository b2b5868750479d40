/** The town's weather for the coming days, as a post brings it. A tap opens all of it. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { WeatherService } from '../../applets/weather/weather';
import { WxGlyph } from '../../applets/weather/wx-glyph';
import { LocalizationService } from '../../localization/localization';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import type { SocialPost } from '../posts';
import { forecastOf } from './forecast';

/**
 * The whole card is one button, and nothing is drawn while forecast() is falsy. Chance of rain is
 * written from NOTABLE upwards: 30 is shown, 29 leaves its span empty, but the span itself stays
 * in the column. Temperatures go through weather.temp, while place, length and colour of each bar
 * come ready from forecastOf.
 */
@Component({
  selector: 'app-post-weather',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [WxGlyph],
  template: `
    @if (forecast(); as forecast) {
      <button type="button" [class]="forecast.sky" (click)="openWeather()">
        <span class="head">
          <span class="town"
            >{{ texts.weather_title }} · <span lang="en">{{ texts.weather_town }}</span></span
          >
          <span class="range">{{ forecast.range }}</span>
        </span>
        <span class="days">
          @for (day of forecast.days; track $index) {
            <span class="day">
              <span class="label">{{ day.label }}</span>
              <wx-glyph [cond]="day.cond" />
              <span class="precip">{{ day.precip >= NOTABLE ? percent(day.precip) : '' }}</span>
              <strong>{{ weather.temp(day.hi) }}°</strong>
              <span class="track">
                <i [style.bottom.%]="day.from" [style.height.%]="day.length" [style.background]="day.gradient"></i>
              </span>
              <span>{{ weather.temp(day.lo) }}°</span>
            </span>
          }
        </span>
      </button>
    }
  `,
  styleUrl: './post-weather.scss',
})
export class PostWeather {
  private readonly navigation = inject(NavigationService);
  private readonly vibration = inject(VibrationService);
  protected readonly weather = inject(WeatherService);
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * The template calls this as a member of the component, so it has to work without the service as
   * its "this".
   */
  protected readonly percent = inject(LocalizationService).percent;
  /** Percent. */
  protected readonly NOTABLE = 30;

  readonly post = input.required<SocialPost>();
  /** The language in which the feed is read. */
  readonly lang = input('EN');

  /**
   * Runs again when the post or the language input changes. The language goes in lower case, so
   * 'DE' becomes 'de', and an empty one becomes 'en'. A post may lack wx, and that is passed on as
   * it is.
   */
  protected readonly forecast = computed(() => forecastOf(this.post().wx, this.lang().toLowerCase() || 'en'));

  protected openWeather(): void {
    // Not awaited, so the page opens without waiting for the vibration.
    void this.vibration.click();
    this.navigation.navigateRoot('/applets/weather');
  }
}
