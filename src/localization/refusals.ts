/** What a player reads when the backend has refused something. */
import { DocumentError, isOffline, LateWrite } from '../platform/documents';
import type { Texts } from './english';

const HOUR_MS = 3_600_000;

/** Nothing where it was the connection: that is said in other words, and differs from screen to screen. */
export function whyRefused(error: unknown, texts: Texts): string {
  const code = (error as { code?: unknown } | undefined)?.code;
  if (code === 'permission-denied') return texts.refused_right;
  if (code === 'resource-exhausted') {
    const { retryInMs } = error as Partial<DocumentError>;
    if (!retryInMs) return texts.refused_tooMuch;
    return texts.refused_network.replace('[x]', `${Math.ceil(retryInMs / HOUR_MS)}`);
  }
  return error instanceof DocumentError && !isOffline(error) ? texts.refused_other : '';
}

interface Words {
  header?: string;
  subHeader?: string;
  message: string;
}

/** What a player reads when nothing was written, or not yet. */
export function whyNotWritten(error: unknown, failed: Words, texts: Texts): Words {
  if (error instanceof LateWrite) return { header: texts.signal_connection, message: texts.signal_onItsWay };
  return isOffline(error) ? { ...failed, message: texts.signal_blank } : failed;
}
