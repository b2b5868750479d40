/** A hero as a wide picture, with a few of the colours that the app takes from it. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { PictureComponent } from '../kit/picture';
import { Art } from './looks';

/** One of each kind: positive, warning, danger, neutral. */
const SHOWN_SLOTS = [0, 4, 7, 10];

@Component({
  selector: 'app-hero-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PictureComponent],
  template: `
    <blm-picture folder="heros" [file]="hero().src" />
    <div class="colours" aria-hidden="true">
      @for (colour of colours(); track $index) {
        <span [style.background-color]="colour"></span>
      }
    </div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    blm-picture {
      aspect-ratio: 16 / 9;
      border-radius: inherit;
    }
    .colours {
      position: absolute;
      right: 10px;
      bottom: 10px;
      display: flex;
      gap: 3px;
      padding: 4px;
      border-radius: 12px;
      background: rgb(0 0 0 / 45%);
    }
    span {
      width: 14px;
      height: 14px;
      border-radius: 50%;
    }
  `,
})
export class HeroPicture {
  readonly hero = input.required<Art>();

  protected readonly colours = computed(() => {
    const palette = this.hero().pal.split('#');
    return SHOWN_SLOTS.map(slot => `#${palette[slot]}`);
  });
}
