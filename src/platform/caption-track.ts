/** Captions for the phone's own video player, which shows nothing of the page. */
import { CaptionsResult } from './captions';

const TRACK_LOADS_MS = 1_200;

export interface CaptionTrack {
  /** Only in the phone's own player are the captions the track's business. */
  sync(enabled: boolean): void;
  release(): void;
}

/** Completes when the film can start. The player lists the track under its label. */
export async function attachCaptionTrack(
  video: HTMLVideoElement,
  { captions, language }: CaptionsResult,
  { kind, label }: Pick<HTMLTrackElement, 'kind' | 'label'> = { kind: 'subtitles', label: language },
): Promise<CaptionTrack> {
  const address = URL.createObjectURL(new Blob([captionsToVtt(captions)], { type: 'text/vtt' }));
  const element = document.createElement('track');
  Object.assign(element, { kind, label, srclang: language.toLowerCase(), src: address });
  const loaded = new Promise<void>(resolve => {
    const timer = setTimeout(resolve, TRACK_LOADS_MS);
    const settle = () => {
      clearTimeout(timer);
      resolve();
    };
    element.addEventListener('load', settle);
    element.addEventListener('error', settle);
  });
  video.append(element);
  // A track that is off is not even loaded.
  element.track.mode = 'hidden';
  await loaded;
  return {
    sync: enabled => (element.track.mode = enabled && fillsTheScreen(video) ? 'showing' : 'hidden'),
    release: () => {
      element.remove();
      URL.revokeObjectURL(address);
    },
  };
}

export function captionsToVtt(captions: readonly string[]): string {
  const cues = captions.map((text, second) =>
    text.trim()
      ? `${second + 1}\n${vttTime(second)} --> ${vttTime(second + 1)}\n${text.replace(/[\r\n]+/g, ' ')}\n\n`
      : '',
  );
  return `WEBVTT\n\n${cues.join('')}`;
}

function vttTime(seconds: number): string {
  const parts = [Math.floor(seconds / 3_600), Math.floor(seconds / 60) % 60, seconds % 60];
  return `${parts.map(part => String(part).padStart(2, '0')).join(':')}.000`;
}

function fillsTheScreen(video: HTMLVideoElement & { webkitDisplayingFullscreen?: boolean }): boolean {
  return document.fullscreenElement === video || !!video.webkitDisplayingFullscreen;
}
