/** Sparks that run from decrypted cells to the slots that have taken them. */
import { ChangeDetectionStrategy, Component, ElementRef, inject, signal } from '@angular/core';
import { wantsLessMotion } from '../../kit/canvas';

const PARTICLE_DELAYS_MS = [0, 80, 160];

interface Spark {
  x: number;
  y: number;
  /** How far it runs. */
  toX: number;
  toY: number;
  color: string;
  delayMs: number;
  isParticle: boolean;
}

@Component({
  selector: 'app-data-beams',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (spark of sparks(); track spark) {
      <i
        [class.particle]="spark.isParticle"
        [style.left.px]="spark.x"
        [style.top.px]="spark.y"
        [style.color]="spark.color"
        [style.--way]="spark.toX + 'px ' + spark.toY + 'px'"
        [style.animation-delay.ms]="spark.delayMs"
        (animationend)="remove(spark)"
      ></i>
    }
  `,
  styles: `
    :host {
      position: absolute;
      z-index: 4;
      inset: 0;
      overflow: hidden;
      pointer-events: none;
    }
    i {
      position: absolute;
      width: 6px;
      height: 6px;
      margin: -3px;
      border-radius: 50%;
      background: currentColor;
      box-shadow: 0 0 10px 3px currentColor;
      animation: run 0.5s ease-in both;
    }
    .particle {
      width: 4px;
      height: 4px;
      margin: -2px;
      box-shadow: 0 0 6px currentColor;
    }
    @keyframes run {
      from {
        scale: 1.5;
      }
      70% {
        opacity: 1;
      }
      to {
        translate: var(--way);
        scale: 0.5;
        opacity: 0;
      }
    }
  `,
})
export class DataBeamsComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly sparks = signal<readonly Spark[]>([]);

  /** From a point of the window to the middle of an element. */
  send(from: { x: number; y: number }, to: Element, color: string): void {
    if (wantsLessMotion()) return;
    const corner = this.host.getBoundingClientRect();
    const { left, top, width, height } = to.getBoundingClientRect();
    const spark = (delayMs: number, spread: number, isParticle: boolean): Spark => ({
      x: from.x - corner.x + stray(spread),
      y: from.y - corner.y + stray(spread),
      toX: left + width / 2 - from.x + stray(spread),
      toY: top + height / 2 - from.y + stray(spread),
      color,
      delayMs,
      isParticle,
    });
    const particles = PARTICLE_DELAYS_MS.map(delay => spark(delay, 5, true));
    this.sparks.update(sparks => [...sparks, spark(0, 0, false), ...particles]);
  }

  protected remove(spark: Spark): void {
    this.sparks.update(sparks => sparks.filter(other => other !== spark));
  }
}

const stray = (most: number) => (Math.random() * 2 - 1) * most;
