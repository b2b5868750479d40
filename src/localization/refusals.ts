/** What a player reads when the backend has refused something. */
import { DocumentError, isOffline } from '../platform/documents';
import type { Texts } from './english';

/** Nothing where it was the connection: that is said in other words, and differs from screen to screen. */
export function whyRefused(error: unknown, texts: Texts): string {
  const code = (error as { code?: unknown } | undefined)?.code;
  if (code === 'permission-denied') return texts.refused_right;
  if (code === 'resource-exhausted') return texts.refused_tooMuch;
  return error instanceof DocumentError && !isOffline(error) ? texts.refused_other : '';
}
