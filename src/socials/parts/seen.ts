/** Counts a post once for each phone, when half of it has been in sight for a second. */
import { afterNextRender, DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { TelemetryService } from '../../shell/telemetry';
import { observeInCard } from './card-sight';

const SEEN_AFTER_MS = 1_000;
const SEEN_SHARE = 0.5;

/** The door that counts leaves this mark. */
export function isPostSeen(postId: string): boolean {
  // Any stored value counts as seen. Access to localStorage can itself throw, so it stands inside
  // the try, and the post then counts as not seen.
  try {
    return localStorage.getItem(`vrf_socials_seen_${postId}`) !== null;
  } catch {
    return false;
  }
}

@Directive({ selector: '[lkhSeen]' })
export class SeenDirective {
  private readonly telemetry = inject(TelemetryService);
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;

  /** The post; an empty text counts nothing. */
  readonly lkhSeen = input.required<string>();

  constructor() {
    const destroyed = inject(DestroyRef);
    // A required input cannot be read in the constructor yet. This runs once, so a later change of
    // lkhSeen is not followed.
    afterNextRender(() => {
      const postId = this.lkhSeen();
      if (postId && !isPostSeen(postId)) destroyed.onDestroy(this.observe(postId));
    });
  }

  private observe(postId: string): () => void {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const observer = new IntersectionObserver(
      entries => {
        const isSeen = entries.some(entry => entry.isIntersecting && entry.intersectionRatio >= SEEN_SHARE);
        if (!isSeen) {
          // Leaving starts the second anew: two looks of 900 ms count nothing.
          clearTimeout(timer);
          timer = undefined;
          return;
        }
        // A further report while the post stays in sight keeps the running timer.
        timer ??= setTimeout(() => {
          this.telemetry.verify(`socials_seen_${postId}`, true);
          end();
        }, SEEN_AFTER_MS);
      },
      { threshold: [0, SEEN_SHARE] },
    );
    // The timer's callback uses this constant, which is set long before the second is over.
    const end = observeInCard(this.element, observer);
    return () => {
      // A post that is removed before its second is over is not counted.
      clearTimeout(timer);
      end();
    };
  }
}
