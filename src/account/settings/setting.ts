/** One line of the settings: what it is about, how it stands, and a sign of what a tap does. Hears its ordinary click. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '../../kit/icon';

@Component({
  selector: 'app-setting',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button
      type="button"
      [class]="on() ? '--POSITIVE' : tone()"
      [attr.role]="on() === undefined ? null : 'checkbox'"
      [attr.aria-checked]="on()"
    >
      <blm-icon class="topic" [name]="icon()" />
      <span class="words">
        {{ name() }}
        @if (state()) {
          <small>{{ state() }}</small>
        }
      </span>
      <ng-content />
      @if (on() !== undefined) {
        <span class="box">
          @if (on()) {
            <blm-icon name="check" />
          }
        </span>
      } @else if (leadsTo()) {
        <blm-icon class="sign" [name]="SIGNS[leadsTo()!]" />
      }
    </button>
  `,
  styleUrl: './setting.scss',
})
export class Setting {
  protected readonly SIGNS = { screen: 'chevron-right', choice: 'chevron-down', web: 'arrow-up-right-from-square' };

  readonly icon = input.required<string>();
  readonly name = input.required<string>();
  readonly state = input<string>();
  readonly tone = input<'--POSITIVE' | '--WARNING' | '--DANGER'>();
  /** Draws a box with a tick, or an empty one. */
  readonly on = input<boolean>();
  readonly leadsTo = input<'screen' | 'choice' | 'web'>();
}
