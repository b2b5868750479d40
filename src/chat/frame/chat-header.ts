/** The head of the chat: the ways out, who is spoken to, and a new start. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { InstanceService } from '../../shell/instance';
import { VibrationService } from '../../shell/vibration';
import { AUDIO_WAVE_BARS } from '../audio-wave';
import { Conversation } from '../conversation';
import { Look } from '../look';
import { Scrolling } from '../scrolling';
import { Staged } from '../staged';

/**
 * Until the conversation has its info, only the way back is drawn in the bar. A preview loses both
 * the info and the restart button, a feed instance only the info button; the icon for restarting
 * goes by the feed of the conversation instead. The scrape and the wave stand outside the bar and
 * depend on neither.
 */
@Component({
  selector: 'app-chat-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <div class="bar">
      <button type="button" [attr.aria-label]="texts.chat_button_back" (click)="tap(left)">
        <blm-icon name="arrow-left" />
      </button>
      @if (conversation.info(); as info) {
        @if (isWhole()) {
          <button type="button" [attr.aria-label]="texts.me_title" (click)="tap(profileTapped)">
            <blm-icon name="id-card" />
          </button>
        }
        <h1>
          <button type="button" (click)="tap(titleTapped)">
            <span>{{ conversation.chatname() }}</span>
          </button>
        </h1>
        @if (!instance.isPreview && isWhole()) {
          @if (!instance.feed) {
            <button type="button" aria-label="Info" (click)="tap(infoTapped)"><blm-icon name="circle-info" /></button>
          }
          <button type="button" [attr.aria-label]="texts.restart" (click)="tap(restartTapped)">
            <blm-icon [name]="info.feed ? 'repeat' : 'hammer'" />
          </button>
        }
        @if (staged.showScreenshotPicker()) {
          <button type="button" aria-label="Screenshots" (click)="staged.openScreenshotPicker()">
            <blm-icon name="camera" />
          </button>
        }
      }
    </div>
    <div class="scrape" [class.--ACTIVE]="scrolling.headerScrape()"></div>
    @if (look() === 'transcript') {
      <div class="wave" role="img" aria-label="Live speech transcript">
        @for (height of bars; track $index) {
          <i [style.height.%]="height"></i>
        }
      </div>
    }
  `,
  styleUrl: './chat-header.scss',
})
export class ChatHeader {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly instance = inject(InstanceService);
  protected readonly conversation = inject(Conversation);
  protected readonly scrolling = inject(Scrolling);
  /**
   * Its picker is opened directly from the template, without `tap`, so that button neither
   * vibrates nor emits an output. It also decides `isWhole`: a screenshot that shows the profile
   * button counts as whole and gets the info and restart buttons back too, where the instance
   * allows them.
   */
  protected readonly staged = inject(Staged);
  private readonly vibration = inject(VibrationService);

  /**
   * Required, so it has to be bound by the parent; 'transcript' alone adds the wave.
   */
  readonly look = input.required<Look>();
  readonly left = output();
  readonly profileTapped = output();
  readonly titleTapped = output();
  readonly infoTapped = output();
  readonly restartTapped = output();

  /**
   * Heights in percent, tracked by index, so that equal heights may occur more than once.
   */
  protected readonly bars = AUDIO_WAVE_BARS;
  /** A picture of the game does without most buttons. */
  protected readonly isWhole = computed(() => !this.staged.isScreenshot() || this.staged.showScreenshotProfileButton());

  /**
   * Takes anything that can emit without a value, so one method serves all the outputs of this
   * header.
   */
  protected tap(what: { emit(): void }): void {
    // Not awaited: the output is emitted in the same turn, however long the vibration takes.
    void this.vibration.click();
    what.emit();
  }
}
