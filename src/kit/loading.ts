/**
 * What a screen reads before it can show it. It begins by itself, and anew when it is about something else:
 *
 *     readonly albumId = input.required<string>();
 *     protected readonly album = loading(id => this.albums.read(id), this.albumId);
 *
 *     <blm-loading [of]="album" />
 *     @if (album.value(); as album) { … }
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ErrorHandler,
  inject,
  input,
  Signal,
  signal,
  untracked,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LocalizationService } from '../localization/localization';
import { whyRefused } from '../localization/refusals';
import { DocumentError, Stop } from '../platform/documents';
import { SignalService } from '../shell/signal';
import { CardButton } from './card-button';
import { NoticeComponent } from './notice';

const ANSWERED_WITHIN_MS = 10_000;

/** A list without entries is empty, and so is a document that does not exist. */
export type LoadingState = 'loading' | 'failed' | 'empty' | 'ready';

export interface Loading<T> {
  readonly state: Signal<LoadingState>;
  readonly value: Signal<T | undefined>;
  /** Why it could not be read the last time. */
  readonly error?: Signal<unknown>;
  /** Reads it anew. What is there stays until the answer comes, and if none comes. */
  reload(): Promise<void>;
  /** The same for the way back into a page: the first time it is being read already. */
  refresh(): void;
}

export function loading<T>(read: () => Promise<T>): Loading<T>;
/** While there is nothing to read it for, it waits. */
export function loading<T, About>(
  read: (about: About) => Promise<T>,
  about: () => About | null | undefined,
): Loading<T>;
export function loading<T, About>(
  read: (about: About) => Promise<T>,
  about: () => About | null | undefined = () => true as About,
): Loading<T> {
  return watching<T, About>((subject, changed, failed) => {
    let isWanted = true;
    read(subject).then(
      value => isWanted && changed(value),
      error => isWanted && failed(error),
    );
    return () => (isWanted = false);
  }, about);
}

/** For what goes on changing: `watching((id, ...heard) => documents.watch<Album>(['albums', id], ...heard), this.albumId)`. */
export function watching<T, About>(
  watch: (about: About, changed: (value: T) => void, failed: (error: unknown) => void) => Stop,
  about: () => About | null | undefined,
): Loading<T> {
  const errors = inject(ErrorHandler);
  const network = inject(SignalService);
  const subject = computed(about);
  const answer = signal<{ value: T } | 'awaited' | 'failed'>('awaited');
  const state = computed(() => stateOf(answer()));
  const lastError = signal<unknown>(undefined);
  const nothing = () => {};
  let stop: Stop = nothing;

  const reload = () =>
    new Promise<void>(answered => {
      stop();
      stop = nothing;
      const wanted = subject();
      if (wanted === null || wanted === undefined) return answered();
      if (answer() === 'failed') answer.set('awaited');
      const changed = (value: T) => {
        answer.set({ value });
        answered();
      };
      const failed = (error: unknown) => {
        if (!(error instanceof DocumentError)) errors.handleError(error);
        lastError.set(error);
        if (state() !== 'ready') answer.set('failed');
        answered();
      };
      const end = watch(wanted, changed, failed);
      // A watch waits until there is a connection, and what comes late is shown. The player is told before.
      const unanswered = () => answer() === 'awaited' && failed(new DocumentError('unavailable'));
      const late = setTimeout(unanswered, ANSWERED_WITHIN_MS);
      stop = () => {
        clearTimeout(late);
        end();
        answered();
      };
    });

  effect(() => {
    subject();
    answer.set('awaited');
    void untracked(reload);
  });
  effect(() => {
    if (network.connected && untracked(state) === 'failed') void untracked(reload);
  });
  inject(DestroyRef).onDestroy(() => stop());

  return {
    state,
    value: computed(() => {
      const found = answer();
      return typeof found === 'string' ? undefined : found.value;
    }),
    error: lastError,
    reload,
    refresh: () => void (state() !== 'loading' && reload()),
  };
}

function stateOf(answer: { value: unknown } | 'awaited' | 'failed'): LoadingState {
  if (answer === 'awaited') return 'loading';
  if (answer === 'failed') return 'failed';
  const value = answer.value ?? [];
  return Array.isArray(value) && !value.length ? 'empty' : 'ready';
}

/** Stands in place of what is not there yet. Inside goes an outline of what is to come. */
@Component({
  selector: 'blm-loading',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonSpinner, CardButton, NoticeComponent],
  template: `
    @switch (of().state()) {
      @case ('loading') {
        <div role="status" [attr.aria-label]="texts.loading">
          <ng-content><ion-spinner /></ng-content>
        </div>
      }
      @case ('failed') {
        <blm-notice icon="cloud" [text]="refused() || failed() || texts.unreachable">
          <blm-card-button color="--POSITIVE" (click)="of().reload()">{{ texts.tryAgain }}</blm-card-button>
        </blm-notice>
      }
      @case ('empty') {
        @if (empty()) {
          <blm-notice [icon]="icon()" [text]="empty()" />
        }
      }
    }
  `,
  styles: `
    :host,
    [role='status'] {
      display: contents;
    }
    ion-spinner {
      display: block;
      width: 2rem;
      height: 2rem;
      margin: 20vh auto;
      // What comes at once needs no sign.
      animation: appear 0.3s 0.25s both;
    }
    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class LoadingComponent {
  protected readonly texts = inject(LocalizationService).texts;

  readonly of = input.required<Pick<Loading<unknown>, 'state' | 'reload'> & Partial<Loading<unknown>>>();
  /** The connection was there, and the backend has said no. */
  protected readonly refused = computed(() => whyRefused(this.of().error?.(), this.texts));
  /** What it says when it could not be read, and when there is nothing. */
  readonly failed = input('');
  readonly empty = input('');
  readonly icon = input('image');
}
