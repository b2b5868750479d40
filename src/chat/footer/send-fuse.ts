/** A fuse that burns along the footer when the player has sent a line. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * The number in `lit` is the track key, so going from 1 straight to 2 replaces the elements and
 * their CSS animations begin anew; with an unchanged key they would run on. Burning takes 512 ms
 * and fading 400 ms, and `forwards` keeps the faded fuse unseen until `lit` falls to 0 and the
 * list is empty. The sparks share a cycle of 0.36 s, and the negative delays of 0.12 s and 0.24 s
 * start them a third apart, already on their way. With reduced motion the tip is hidden and the
 * fuse stands still until 0 removes it.
 */
@Component({
  selector: 'app-send-fuse',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `
    @for (fuse of lit() ? [{ nr: lit() }] : []; track fuse.nr) {
      <div class="burnt"></div>
      <div class="tip"><i></i><i></i><i></i></div>
    }
  `,
  styles: `
    :host {
      display: block;
      height: 3px;
      overflow: visible;
      pointer-events: none;
    }
    .burnt {
      position: relative;
      height: 3px;
      background: linear-gradient(to right, var(--look-accent) 60%, #ffe3a3);
      transform-origin: left;
      animation:
        burn 0.512s linear backwards,
        fade 0.4s 0.512s ease-in forwards;

      &::before,
      &::after {
        content: '';
        position: absolute;
        inset: 0;
        background: #8d8a86;
        opacity: 0;
        animation: cool 0.4s 0.512s forwards;
      }
      &::after {
        background: #fff;
        animation-name: flash;
      }
    }
    .tip {
      // As wide as the fuse, so that a share of it is a share of the way.
      height: 0;
      animation: run 0.512s linear both;

      &::before {
        content: '';
        position: absolute;
        top: -12px;
        left: -10px;
        width: 20px;
        height: 20px;
        border-radius: 50%;
        background: radial-gradient(circle, #fff 0 12%, #ffd27a 26%, rgb(255 140 50 / 55%) 44%, transparent 70%);
      }
    }
    i {
      position: absolute;
      top: -4px;
      left: -1px;
      width: 3px;
      height: 3px;
      border-radius: 50%;
      background: #ffd27a;
      animation: rise 0.36s linear infinite;

      &:nth-child(2) {
        --drift: 9px;
        animation-delay: -0.12s;
      }
      &:nth-child(3) {
        --drift: -3px;
        animation-delay: -0.24s;
      }
    }
    @keyframes burn {
      from {
        transform: scaleX(0);
      }
    }
    @keyframes run {
      99% {
        visibility: visible;
      }
      to {
        visibility: hidden;
        transform: translateX(100%);
      }
    }
    @keyframes rise {
      to {
        opacity: 0;
        transform: translate(var(--drift, -10px), -18px) scale(0.4);
      }
    }
    @keyframes flash {
      20% {
        opacity: 1;
      }
      50% {
        opacity: 0;
      }
    }
    @keyframes cool {
      30% {
        opacity: 0;
      }
      60%,
      to {
        opacity: 1;
      }
    }
    @keyframes fade {
      60% {
        opacity: 1;
      }
      to {
        opacity: 0;
      }
    }
    @media (prefers-reduced-motion: reduce) {
      .tip {
        display: none;
      }
      .burnt,
      .burnt::before,
      .burnt::after {
        animation: none;
      }
    }
  `,
})
export class SendFuse {
  /** Another number lights another one; 0 puts it out. */
  readonly lit = input(0);
}
